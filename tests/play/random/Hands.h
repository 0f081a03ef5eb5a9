#pragma once

#include <vector>

#include "platform/object/Types.h"

struct InputFrame;

/// Keys and fingers that are down for some frames each, any number of them at once.
class Hands {
public:
    /// The pad's buttons and axes, in the order of InputFrame, and the back key.
    enum class eKey {
        Circle,
        Cross,
        Square,
        Triangle,
        L1,
        R1,
        StickX,
        StickY,
        RightStickX,
        RightStickY,
        PadX,
        PadY,
        L2,
        R2,
        Back
    };

    /// Holds a key from `delay` frames on. The tilt counts for axes, of which the vertical ones are positive downward.
    void Hold(eKey key, int frames, float tilt = 1, int delay = 0);
    /// Puts a finger down, which moves evenly to `to` and lifts there after so many frames.
    void Touch(Vec2 from, Vec2 to, int frames);
    /// Releases all keys and cancels all touches, as a window does that loses the focus.
    void LetGo();

    /// Writes the keys and touches of the next frame.
    void Advance(InputFrame& input);

private:
    struct Key {
        eKey Which;
        float Tilt;
        int Delay, Frames;
    };
    struct Finger {
        int Number;
        Vec2 From, To;
        int Frames, Age = 0;
        bool IsCancelled = false;
    };

    void AdvanceKeys(InputFrame& input);
    void AdvanceFingers(InputFrame& input);

    std::vector<Key> m_keys;
    std::vector<Finger> m_fingers;
};
