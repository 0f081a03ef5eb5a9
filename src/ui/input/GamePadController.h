#pragma once

#include <array>

#include "platform/object/FieldText.h"

/// The pad that every screen reads: 24 keys, whatever device drives them.
/// Use PUSH_ for directions (pressed now, or repeating while held until a button is pressed) and _ONE for confirm and
/// cancel (pressed now).
/// The phone's back key is Cross too; GetNowKey_Android_Back tells whether it is held.
class GamePadController {
public:
    enum class Key {
        Cross,   ///< back
        Circle,  ///< confirm
        Square,
        Triangle,
        L1,
        R1,
        L2,
        R2,
        Down,  ///< the four directions: pad or left stick
        Right,
        Up,
        Left,
        DpadDown,
        DpadRight,
        DpadUp,
        DpadLeft,
        StickLDown,
        StickLRight,
        StickLUp,
        StickLLeft,
        StickRDown,
        StickRRight,
        StickRUp,
        StickRLeft,
        Max
    };
    friend ENUM(Key, Cross, Circle, Square, Triangle, L1, R1, L2, R2, Down, Right, Up, Left, DpadDown, DpadRight,
                DpadUp, DpadLeft, StickLDown, StickLRight, StickLUp, StickLLeft, StickRDown, StickRRight, StickRUp,
                StickRLeft);
    static constexpr int KEY_LENGTH = static_cast<int>(Key::Max);
    static constexpr float RENDA_CNT = 0.4f;           ///< seconds until a held key repeats
    static constexpr float RENDA_KANKAKU = 1.0f / 12;  ///< seconds between repeats

    static bool GetKeyDown(Key _key) { return Has(_key, PUSHED); }
    /// Returns true if the key went down in this frame, and consumes that press.
    static bool GetKeyDownClear(Key _key);
    static bool GetKey(Key _key) { return Has(_key, HELD); }
    static bool GetKeyUp(Key _key) { return Has(_key, RELEASED) && !Has(_key, PUSHED); }
    static bool GetKeyRepeat(Key _key);
    /// Directions that are held now don't repeat until they are pressed anew. Without this, a key that leads somebody
    /// about would also move the cursor of a window that opens meanwhile.
    static void StopRepeatingDirections();
    /// Returns how far a key is pushed, from 0 to 1.
    static float GetNowAxis(Key _key);
    static bool GetNowKey_Android_Back();

    static bool PRESS_KEY(Key _key) { return GetKey(_key); }
    static bool PRESS_LEFT() { return GetKey(Key::Left); }
    static bool PRESS_RIGHT() { return GetKey(Key::Right); }
    static bool PRESS_UP() { return GetKey(Key::Up); }
    static bool PRESS_DOWN() { return GetKey(Key::Down); }
    static bool PRESS_DPadLEFT() { return GetKey(Key::DpadLeft); }
    static bool PRESS_DPadRIGHT() { return GetKey(Key::DpadRight); }
    static bool PRESS_DPadUP() { return GetKey(Key::DpadUp); }
    static bool PRESS_DPadDOWN() { return GetKey(Key::DpadDown); }
    static bool PRESS_StickR_LEFT() { return GetKey(Key::StickRLeft); }
    static bool PRESS_StickR_RIGHT() { return GetKey(Key::StickRRight); }
    static bool PRESS_StickR_UP() { return GetKey(Key::StickRUp); }
    static bool PRESS_StickR_DOWN() { return GetKey(Key::StickRDown); }
    static bool PRESS_CIRCLE() { return GetKey(Key::Circle); }
    static bool PRESS_TRIANGLE() { return GetKey(Key::Triangle); }
    static bool PRESS_SQUARE() { return GetKey(Key::Square); }
    static bool PRESS_L1() { return GetKey(Key::L1); }
    static bool PRESS_L2() { return GetKey(Key::L2); }
    static bool PRESS_R1() { return GetKey(Key::R1); }
    static bool PRESS_R2() { return GetKey(Key::R2); }

    static bool PUSH_LEFT() { return GetKeyRepeat(Key::Left); }
    static bool PUSH_RIGHT() { return GetKeyRepeat(Key::Right); }
    static bool PUSH_UP() { return GetKeyRepeat(Key::Up); }
    static bool PUSH_DOWN() { return GetKeyRepeat(Key::Down); }
    static bool PUSH_CIRCLE() { return GetKeyRepeat(Key::Circle); }
    static bool PUSH_CROSS() { return GetKeyRepeat(Key::Cross); }
    static bool PUSH_SQUARE() { return GetKeyRepeat(Key::Square); }
    static bool PUSH_TRIANGLE() { return GetKeyRepeat(Key::Triangle); }
    static bool PUSH_R1() { return GetKeyRepeat(Key::R1); }
    static bool PUSH_R2() { return GetKeyRepeat(Key::R2); }
    static bool PUSH_L1() { return GetKeyRepeat(Key::L1); }
    static bool PUSH_L2() { return GetKeyRepeat(Key::L2); }

    static bool PUSH_LEFT_ONE() { return GetKeyDown(Key::Left); }
    static bool PUSH_RIGHT_ONE() { return GetKeyDown(Key::Right); }
    static bool PUSH_UP_ONE() { return GetKeyDown(Key::Up); }
    static bool PUSH_DOWN_ONE() { return GetKeyDown(Key::Down); }
    static bool PUSH_CIRCLE_ONE() { return GetKeyDown(Key::Circle); }
    static bool PUSH_CIRCLE_ONE_CLEAR() { return GetKeyDownClear(Key::Circle); }
    static bool PUSH_CROSS_ONE() { return GetKeyDown(Key::Cross); }
    static bool PUSH_SQUARE_ONE() { return GetKeyDown(Key::Square); }
    static bool PUSH_TRIANGLE_ONE() { return GetKeyDown(Key::Triangle); }
    static bool PUSH_R1_ONE() { return GetKeyDown(Key::R1); }
    static bool PUSH_R2_ONE() { return GetKeyDown(Key::R2); }
    static bool PUSH_L1_ONE() { return GetKeyDown(Key::L1); }
    static bool PUSH_L2_ONE() { return GetKeyDown(Key::L2); }
    static bool PUSH_RSTICK_LEFT_ONE() { return GetKeyDown(Key::StickRLeft); }
    static bool PUSH_RSTICK_RIGHT_ONE() { return GetKeyDown(Key::StickRRight); }
    static bool PUSH_ANY_ONE();
    static bool UP_SQUARE() { return GetKeyUp(Key::Square); }

    static float AXIS_LEFT() { return GetNowAxis(Key::Left); }
    static float AXIS_RIGHT() { return GetNowAxis(Key::Right); }
    static float AXIS_UP() { return GetNowAxis(Key::Up); }
    static float AXIS_DOWN() { return GetNowAxis(Key::Down); }

    // GamePadManager runs these

    static void CreateInitialize();
    static void KeyStateProcLast();
    static void KeyStateUpdate(float _dt);

private:
    enum { PUSHED = 1, HELD = 2, RELEASED = 4, SINGLE = 8 };
    struct sKeyState {
        int m_bits = 0;
        float m_press_timer = 0;
    };
    static bool Has(Key _key, int _bit) { return (State(_key).m_bits & _bit) != 0; }
    static sKeyState& State(Key _key) { return s_states[static_cast<size_t>(_key)]; }
    static std::array<sKeyState, KEY_LENGTH> s_states;
};
