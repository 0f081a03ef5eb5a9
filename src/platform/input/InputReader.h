#pragma once

#include <array>
#include <bitset>
#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "platform/input/Input.h"

union SDL_Event;
struct _SDL_GameController;

/// Turns SDL's events into one InputFrame per frame.
/// The left mouse button acts as a finger, and on a desktop the keyboard acts as a controller.
class InputReader {
public:
    /// What a key or a controller's button stands for: a button, or an axis pushed all the way.
    struct Meaning {
        int Source, Target;
        float Value = 1;
    };

    explicit InputReader(Vec2 window, bool keyboard_is_controller = true);
    ~InputReader();

    void Feed(const SDL_Event& event);
    /// Tells the window's real size, until SDL reports another.
    void SetRealWindow(Vec2 size) { m_real_window = size; }
    /// Returns the input fed since the last frame. A tap shorter than a frame begins in this one and ends in the next.
    /// While `editing`, keys type text, and only the arrows still navigate.
    const InputFrame& NextFrame(bool editing);

private:
    /// Keys or buttons. A push shorter than a frame counts as held in that frame.
    struct Switches {
        std::bitset<512> Held, Pushed;
        void Set(int number, bool down);
        bool IsOn(int number) const { return Held[number] || Pushed[number]; }
    };
    struct Pad {
        std::shared_ptr<_SDL_GameController> Device;
        std::string Name;
        Switches Buttons;
        std::array<float, 6> Axes{};
    };
    using FingerKey = std::pair<int64_t, int64_t>;  // device and finger
    struct TouchEvent {
        FingerKey From;
        TouchPhase Phase;
        Vec2 Pos;
    };
    struct Finger {
        FingerKey From;
        Touch Now;
    };

    void FeedFinger(const SDL_Event& event);
    void FeedMouse(const SDL_Event& event);
    void FeedPad(const SDL_Event& event);
    void FeedTouch(FingerKey from, TouchPhase phase, Vec2 from_upper_left);
    /// Converts a position in the real window to game pixels, which count from the lower left.
    Vec2 InPicture(Vec2 from_upper_left) const;
    void FeedKey(int scancode, bool down);
    void CancelTouches();
    void OpenPad(int index);
    bool Apply(const TouchEvent& event);
    int FreeNumber() const;
    void ReadTouches();
    void ReadKeyboard();
    void ReadPads();
    void ReadSwitches(const Switches& switches, std::span<const Meaning> meanings);
    void Tilt(int target, float value);

    const Vec2 m_window;  // the size that the game draws at
    Vec2 m_real_window = m_window;
    const bool m_has_keyboard;
    bool m_editing = false;
    std::vector<TouchEvent> m_touch_events;
    std::vector<Finger> m_fingers;
    Switches m_keys;
    std::map<int32_t, Pad> m_pads;
    std::u16string m_typed;
    float m_wheel = 0;
    InputFrame m_frame;
};
