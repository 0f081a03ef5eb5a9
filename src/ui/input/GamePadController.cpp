/*
 * Turns raw input into per-key states that the whole UI reads through static methods.
 * KeyStateUpdate asks IsActive for the state of a key and records a push, a hold or a release in
 * s_states; the getters just test those bits and the timer. KeyStateProcLast ages the previous
 * frame's states and has to run before KeyStateUpdate. A state goes from push to hold to release
 * to empty, and a key can be pushed again once it is empty.
 */
#include "ui/input/GamePadController.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "platform/input/Input.h"

namespace {

/// What drives a key: a button, or one side of an axis beyond a threshold.
struct Source {
    // One of Button and Axis has to be set before IsActive is called, as both default to -1, which
    // is no valid index.
    int Button = -1;
    int Axis = -1;  // in InputFrame::Axes
    float Sign = 1, Threshold = 0;

    bool IsActive() const {
        const InputFrame& input = Input::Now();
        if (Button >= 0) return input.Buttons[static_cast<size_t>(Button)];
        return input.Axes[static_cast<size_t>(Axis)] * Sign > Threshold;
    }
    float Amount() const { return Axis < 0 ? 0 : std::abs(Input::Now().Axes[static_cast<size_t>(Axis)]); }
};
constexpr Source Pressed(int button) { return {.Button = button}; }
// With a threshold of 0, any positive value counts as pressed.
constexpr Source Trigger(int axis) { return {.Axis = axis}; }
constexpr Source Dpad(int axis, float sign) { return {.Axis = axis, .Sign = sign}; }
constexpr Source Stick(int axis, float sign) { return {.Axis = axis, .Sign = sign, .Threshold = 0.3f}; }

using Key = GamePadController::Key;
// The offsets rely on the plain, pad and left stick directions standing in the same order in Key.
// Left is 11, so DpadOf reads 11 - 8 + 12 = 15, DpadLeft, and StickOf reads 11 - 8 + 16 = 19,
// StickLLeft.
constexpr int DIRECTIONS = 4, FIRST_DIRECTION = static_cast<int>(Key::Down);
constexpr int FIRST_DPAD = static_cast<int>(Key::DpadDown), FIRST_STICK = static_cast<int>(Key::StickLDown);

// By key; the four plain directions are driven by pad and stick together. Vertical axes grow downward.
constexpr std::array<Source, GamePadController::KEY_LENGTH> SOURCES = {
    Pressed(1),  Pressed(0),  Pressed(2),   Pressed(3),   Pressed(4),  Pressed(5),  Trigger(6),   Trigger(7),
    Source(),    Source(),    Source(),     Source(),     Dpad(5, 1),  Dpad(4, 1),  Dpad(5, -1),  Dpad(4, -1),
    Stick(1, 1), Stick(0, 1), Stick(1, -1), Stick(0, -1), Stick(3, 1), Stick(2, 1), Stick(3, -1), Stick(2, -1)};

bool IsDirection(int key) { return key >= FIRST_DIRECTION && key < FIRST_DIRECTION + DIRECTIONS; }
const Source& DpadOf(int direction) { return SOURCES[static_cast<size_t>(direction - FIRST_DIRECTION + FIRST_DPAD)]; }
const Source& StickOf(int direction) { return SOURCES[static_cast<size_t>(direction - FIRST_DIRECTION + FIRST_STICK)]; }

bool IsActive(int key) {
    if (key == static_cast<int>(Key::Cross) && Input::Now().Escape) return true;
    // The plain directions have empty entries in SOURCES, so they must not reach the lookup below.
    if (IsDirection(key)) return DpadOf(key).IsActive() || StickOf(key).IsActive();
    return SOURCES[static_cast<size_t>(key)].IsActive();
}

}  // namespace

std::array<GamePadController::sKeyState, GamePadController::KEY_LENGTH> GamePadController::s_states;

bool GamePadController::GetKeyDownClear(Key _key) {
    const bool pushed = GetKeyDown(_key);
    // HELD and the timer stay, so later readers in this frame see a held key but no press, and
    // GetKeyRepeat can still fire after RENDA_CNT.
    State(_key).m_bits &= ~PUSHED;
    return pushed;
}

bool GamePadController::GetKeyRepeat(Key _key) {
    // SINGLE blocks repeats but not the push itself.
    return Has(_key, PUSHED) || (State(_key).m_press_timer >= RENDA_CNT && !Has(_key, SINGLE));
}

void GamePadController::StopRepeatingDirections() {
    for (const Key key : {Key::Down, Key::Right, Key::Up, Key::Left}) {
        // The mark goes when the state is emptied after the key's release.
        if (Has(key, HELD)) State(key).m_bits |= SINGLE;
    }
}

float GamePadController::GetNowAxis(Key _key) {
    const int key = static_cast<int>(_key);
    if (IsDirection(key)) return std::max(DpadOf(key).Amount(), StickOf(key).Amount());
    return SOURCES[static_cast<size_t>(key)].Amount();
}

bool GamePadController::GetNowKey_Android_Back() { return Input::Now().Escape; }

bool GamePadController::PUSH_ANY_ONE() {
    return std::ranges::any_of(s_states, [](const sKeyState& state) { return (state.m_bits & PUSHED) != 0; });
}

// A key that is held during the reset counts as newly pushed at the next update.
void GamePadController::CreateInitialize() { s_states = {}; }

void GamePadController::KeyStateProcLast() {
    for (sKeyState& state : s_states) {
        if (state.m_bits & PUSHED) {
            state.m_bits &= ~PUSHED;
        } else if (state.m_bits & HELD && state.m_press_timer >= RENDA_CNT) {
            // Sets the timer back to 0.4 - 1/12, about 0.317 seconds, so that it reaches RENDA_CNT
            // again after a twelfth of a second. GetKeyRepeat is therefore true for one frame per
            // repeat.
            state.m_press_timer = RENDA_CNT - RENDA_KANKAKU;
        } else if (state.m_bits & RELEASED) {
            // Emptying the state here lets KeyStateUpdate accept a new push in the same frame.
            state = {};
        }
    }
}

void GamePadController::KeyStateUpdate(float _dt) {
    for (int key = 0; key < KEY_LENGTH; ++key) {
        sKeyState& state = s_states[static_cast<size_t>(key)];
        const bool is_active = IsActive(key);
        if (state.m_bits & (PUSHED | HELD)) {
            if (is_active) {
                state.m_press_timer += _dt;
            } else {
                // SINGLE survives into the release frame, and KeyStateProcLast clears it with the
                // rest in the next.
                state.m_bits = (state.m_bits & ~HELD) | RELEASED;
                state.m_press_timer = 0;
            }
        } else if (state.m_bits == 0 && is_active) {
            state = {PUSHED | HELD, _dt};
        }
    }
    // Whoever presses a button with a direction still held has moved far enough. A repeat in the same frame would take
    // the press, or move on from what it was meant for. The triggers do nothing, and fingers rest on them.
    const auto buttons = std::span(s_states).first<static_cast<size_t>(Key::L2)>();
    // The span ends before L2, so it covers Cross to R1. The check follows the loop because
    // directions come later in s_states: one pushed together with a button is already HELD here
    // and gets SINGLE too.
    if (std::ranges::any_of(buttons, [](const sKeyState& state) { return (state.m_bits & PUSHED) != 0; })) {
        StopRepeatingDirections();
    }
}
