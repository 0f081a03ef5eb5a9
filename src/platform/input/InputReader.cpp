/*
 * Collects SDL events between frames and turns them into one InputFrame. Feed sorts each event:
 * touches go into a queue, keys and pad buttons set switches, pad axes overwrite their last value,
 * and typed text and wheel turns add up. NextFrame then reads all of that into m_frame and returns
 * a reference to it, whose contents the next call overwrites. Keyboard and pads share the same
 * buttons and axes through tables of Meaning. While text is edited, new key presses other than
 * arrows and back keys do not reach the switches.
 */
#include "platform/input/InputReader.h"

#include <SDL_events.h>
#include <SDL_gamecontroller.h>
#include <SDL_keyboard.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "platform/device/Device.h"
#include "platform/object/Utf.h"

namespace {

// Targets from here on become an index in InputFrame::Axes by subtracting this: TRIGGER_R is 17
// and gives 7. A smaller target is itself the index in Buttons.
constexpr int FIRST_AXIS = 10;  // smaller targets are buttons
enum eTarget {
    CONFIRM,
    BACK,
    WEST,
    NORTH,
    SHOULDER_L,
    SHOULDER_R,
    STICK_L_X = FIRST_AXIS,
    STICK_L_Y,
    STICK_R_X,
    STICK_R_Y,
    PAD_X,
    PAD_Y,
    TRIGGER_L,
    TRIGGER_R
};

constexpr InputReader::Meaning KEYS[] = {
    {SDL_SCANCODE_V, CONFIRM},     {SDL_SCANCODE_RETURN, CONFIRM}, {SDL_SCANCODE_KP_ENTER, CONFIRM},
    {SDL_SCANCODE_SPACE, CONFIRM}, {SDL_SCANCODE_C, BACK},         {SDL_SCANCODE_BACKSPACE, BACK},
    {SDL_SCANCODE_DELETE, BACK},   {SDL_SCANCODE_Z, WEST},         {SDL_SCANCODE_X, NORTH},
    {SDL_SCANCODE_Q, SHOULDER_L},  {SDL_SCANCODE_F1, SHOULDER_L},  {SDL_SCANCODE_E, SHOULDER_R},
    {SDL_SCANCODE_F3, SHOULDER_R}, {SDL_SCANCODE_1, TRIGGER_L},    {SDL_SCANCODE_F2, TRIGGER_L},
    {SDL_SCANCODE_3, TRIGGER_R},   {SDL_SCANCODE_F4, TRIGGER_R},   {SDL_SCANCODE_D, PAD_X},
    {SDL_SCANCODE_RIGHT, PAD_X},   {SDL_SCANCODE_A, PAD_X, -1},    {SDL_SCANCODE_LEFT, PAD_X, -1},
    {SDL_SCANCODE_S, PAD_Y},       {SDL_SCANCODE_DOWN, PAD_Y},     {SDL_SCANCODE_W, PAD_Y, -1},
    {SDL_SCANCODE_UP, PAD_Y, -1},
};
constexpr InputReader::Meaning PAD_BUTTONS[] = {
    {SDL_CONTROLLER_BUTTON_A, CONFIRM},
    {SDL_CONTROLLER_BUTTON_B, BACK},
    {SDL_CONTROLLER_BUTTON_X, WEST},
    {SDL_CONTROLLER_BUTTON_Y, NORTH},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, SHOULDER_L},
    {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, SHOULDER_R},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, PAD_X},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, PAD_X, -1},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, PAD_Y},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, PAD_Y, -1},
};
constexpr std::array PAD_AXES{STICK_L_X, STICK_L_Y, STICK_R_X, STICK_R_Y, TRIGGER_L, TRIGGER_R};  // in SDL's order

constexpr float FULL_TILT = 32767;
constexpr float AT_REST = 0.1f;  // dead zone: worn sticks and triggers never report exactly 0
constexpr char KEYBOARD[] = "Keyboard";
// Has the form of a finger's key. FeedFinger drops events with SDL_MOUSE_TOUCHID, which is also
// -1, so no finger can share it.
constexpr std::pair<int64_t, int64_t> MOUSE{-1, 0};

}  // namespace

InputReader::InputReader(Vec2 window, bool keyboard_is_controller)
    : m_window(window), m_has_keyboard(keyboard_is_controller) {}
InputReader::~InputReader() = default;

void InputReader::Switches::Set(int number, bool down) {
    Held[number] = down;
    // Pushed outlasts the release, until the next frame has been read, so that a quick tap leaves
    // a trace.
    if (down) Pushed.set(number);
}

void InputReader::Feed(const SDL_Event& event) {
    if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        m_real_window = {static_cast<float>(event.window.data1), static_cast<float>(event.window.data2)};
    }
    FeedFinger(event);
    FeedMouse(event);
    FeedPad(event);
    // The event is a union: these fields mean something only for key events, so each use below
    // also depends on the type.
    const SDL_Keysym& key = event.key.keysym;
    // A held key only repeats to delete text. A repeated Return would end an editing, or confirm once it has ended.
    const bool counts = !event.key.repeat || (m_editing && key.scancode == SDL_SCANCODE_BACKSPACE);
    const bool is_shortcut = (key.mod & (KMOD_ALT | KMOD_CTRL | KMOD_GUI)) != 0;  // of the desktop: the game has none
    if (event.type == SDL_KEYDOWN && counts && !is_shortcut) FeedKey(key.scancode, true);
    if (event.type == SDL_KEYUP) FeedKey(key.scancode, false);
    if (event.type == SDL_TEXTINPUT && m_editing) m_typed += Utf16(event.text.text).value_or(u"");
    const bool lost_focus = event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST;
    // The release may go to another window, which would leave a finger down for good.
    if (lost_focus || event.type == SDL_APP_WILLENTERBACKGROUND) CancelTouches();
}

// SDL also reports fingers as a mouse and the mouse as a finger; ignore those duplicates.

void InputReader::FeedFinger(const SDL_Event& event) {
    const SDL_TouchFingerEvent& finger = event.tfinger;
    const auto feed = [&](TouchPhase phase) {
        if (finger.touchId == SDL_MOUSE_TOUCHID) return;
        // SDL gives fingers as fractions of the window: 1 in a window 1280 wide becomes pixel
        // 1279.
        FeedTouch({finger.touchId, finger.fingerId}, phase, Vec2{finger.x, finger.y} * (m_real_window - Vec2{1, 1}));
    };
    if (event.type == SDL_FINGERDOWN) feed(TouchPhase::Began);
    if (event.type == SDL_FINGERMOTION) feed(TouchPhase::Moved);
    if (event.type == SDL_FINGERUP) feed(TouchPhase::Ended);
}

void InputReader::FeedMouse(const SDL_Event& event) {
    const auto feed = [&](TouchPhase phase, const auto& mouse) {
        if (mouse.which == SDL_TOUCH_MOUSEID) return;
        FeedTouch(MOUSE, phase, {static_cast<float>(mouse.x), static_cast<float>(mouse.y)});
    };
    const bool left = event.button.button == SDL_BUTTON_LEFT;
    if (event.type == SDL_MOUSEBUTTONDOWN && left) feed(TouchPhase::Began, event.button);
    if (event.type == SDL_MOUSEMOTION) feed(TouchPhase::Moved, event.motion);
    if (event.type == SDL_MOUSEBUTTONUP && left) feed(TouchPhase::Ended, event.button);
    if (event.type == SDL_MOUSEWHEEL) {
        m_wheel += event.wheel.preciseY;  // already reversed where the desktop scrolls naturally
        m_frame.WheelPos = InPicture({static_cast<float>(event.wheel.mouseX), static_cast<float>(event.wheel.mouseY)});
    }
}

void InputReader::FeedPad(const SDL_Event& event) {
    // Here the number is a device index; in the other events it is the instance id, under which
    // OpenPad files the pad.
    if (event.type == SDL_CONTROLLERDEVICEADDED) OpenPad(event.cdevice.which);
    if (event.type == SDL_CONTROLLERDEVICEREMOVED) m_pads.erase(event.cdevice.which);
    if (event.type == SDL_CONTROLLERBUTTONDOWN || event.type == SDL_CONTROLLERBUTTONUP) {
        const auto pad = m_pads.find(event.cbutton.which);
        if (pad != m_pads.end()) pad->second.Buttons.Set(event.cbutton.button, event.cbutton.state == SDL_PRESSED);
    }
    if (event.type == SDL_CONTROLLERAXISMOTION) {
        const auto pad = m_pads.find(event.caxis.which);
        if (pad != m_pads.end()) pad->second.Axes.at(event.caxis.axis) = event.caxis.value / FULL_TILT;
    }
}

void InputReader::FeedTouch(FingerKey from, TouchPhase phase, Vec2 from_upper_left) {
    m_touch_events.push_back({from, phase, InPicture(from_upper_left)});
}

Vec2 InputReader::InPicture(Vec2 from_upper_left) const {
    // If the picture takes {160, 0, 1600, 900} of a window of 1920 by 900 and m_window is 1280
    // wide, the point (260, 799) becomes (260, 100) from the lower left, (100, 100) within the
    // picture and (80, 80) after scaling by 0.8.
    const Rect shown = Device::Fit(m_window, m_real_window);
    const Vec2 from_lower_left{from_upper_left.x, m_real_window.y - 1 - from_upper_left.y};
    return (from_lower_left - Vec2{shown.x, shown.y}) * (m_window.x / shown.width);
}

void InputReader::CancelTouches() {
    // A copy, since the loop adds to the list it comes from. A finger whose Began still waits is
    // not in m_fingers yet, so it needs its cancellation from here; Apply drops the surplus ones.
    const std::vector<TouchEvent> waiting = m_touch_events;
    for (const TouchEvent& event : waiting) m_touch_events.push_back({event.From, TouchPhase::Cancelled, event.Pos});
    for (const Finger& finger : m_fingers)
        m_touch_events.push_back({finger.From, TouchPhase::Cancelled, finger.Now.Pos});
}

void InputReader::FeedKey(int scancode, bool down) {
    if (m_editing && down) {
        if (scancode == SDL_SCANCODE_BACKSPACE) m_typed += u'\b';
        if (scancode == SDL_SCANCODE_RETURN || scancode == SDL_SCANCODE_KP_ENTER) m_typed += u'\n';
    }
    const bool is_back_key = scancode == SDL_SCANCODE_ESCAPE || scancode == SDL_SCANCODE_AC_BACK;
    // Arrows still work while editing, so that the player can leave a field whose Return does nothing. Other keys count
    // only from their next press, or the key that ends the editing would also confirm something.
    const bool is_arrow = scancode >= SDL_SCANCODE_RIGHT && scancode <= SDL_SCANCODE_UP;
    // A release always counts, or a key let go during editing would seem held afterwards.
    if (!m_editing || is_back_key || is_arrow || !down) m_keys.Set(scancode, down);
}

void InputReader::OpenPad(int index) {
    // A shared_ptr calls its own deleter even for null, hence the check.
    const std::shared_ptr<SDL_GameController> device(SDL_GameControllerOpen(index), [](SDL_GameController* pad) {
        if (pad) SDL_GameControllerClose(pad);
    });
    if (!device) return;
    const char* name = SDL_GameControllerName(device.get());
    const int32_t id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device.get()));
    m_pads[id] = {device, name ? name : "", {}, {}};
}

const InputFrame& InputReader::NextFrame(bool editing) {
    // Forget the keys held when editing starts, such as one that opened the field; they would
    // otherwise go on counting.
    if (editing && !m_editing) m_keys = {};
    m_editing = editing;
    // ReadKeyboard and ReadPads only add to these, so they must start from zero.
    m_frame.Buttons = {};
    m_frame.Axes = {};
    ReadTouches();
    ReadKeyboard();
    ReadPads();
    m_frame.Wheel = std::exchange(m_wheel, 0.0f);
    m_frame.Typed = m_typed;
    m_typed.clear();
    return m_frame;
}

void InputReader::ReadTouches() {
    // A finished finger has been shown for one frame and goes now, which frees its number.
    std::erase_if(m_fingers, [](const Finger& finger) {
        return finger.Now.Phase == TouchPhase::Ended || finger.Now.Phase == TouchPhase::Cancelled;
    });
    for (Finger& finger : m_fingers) finger.Now.Phase = TouchPhase::Stationary;
    size_t waiting = 0;
    // A tap that begins and ends between two frames gives Began in the first and Ended in the
    // second; its end stays in the queue meanwhile. Waiting events move to the front of the queue
    // in their old order.
    for (const TouchEvent& event : m_touch_events) {
        if (!Apply(event)) m_touch_events[waiting++] = event;
    }
    m_touch_events.resize(waiting);

    m_frame.Touches.clear();
    for (const Finger& finger : m_fingers) m_frame.Touches.push_back(finger.Now);
    std::ranges::sort(m_frame.Touches, {}, &Touch::Finger);
}

/// Applies a touch event. Returns false if it has to wait for the next frame.
bool InputReader::Apply(const TouchEvent& event) {
    const auto finger = std::ranges::find(m_fingers, event.From, &Finger::From);
    if (finger == m_fingers.end()) {
        // Only a Began creates a finger. Mouse moves without a button and repeated cancellations
        // are dropped here.
        if (event.Phase == TouchPhase::Began) {
            m_fingers.push_back({event.From, {TouchPhase::Began, event.Pos, FreeNumber()}});
        }
        return true;
    }
    Touch& now = finger->Now;
    // Several moves in one frame merge into the last position. Another phase holds back all later
    // events of the finger until the next frame, so that none overtakes it.
    if (now.Phase != TouchPhase::Stationary && now.Phase != TouchPhase::Moved) return false;
    now = {event.Phase, event.Pos, now.Finger};
    return true;
}

int InputReader::FreeNumber() const {
    // With numbers 0 and 2 taken, the result is 1.
    int number = 0;
    while (std::ranges::any_of(m_fingers, [&](const Finger& finger) { return finger.Now.Finger == number; })) ++number;
    return number;
}

void InputReader::ReadKeyboard() {
    m_frame.Escape = m_keys.IsOn(SDL_SCANCODE_ESCAPE) || m_keys.IsOn(SDL_SCANCODE_AC_BACK);
    // The back keys above work even where the keyboard does not count as a controller.
    if (m_has_keyboard) ReadSwitches(m_keys, KEYS);
    m_keys.Pushed.reset();
}

void InputReader::ReadPads() {
    m_frame.Controllers.resize(m_pads.size() + (m_has_keyboard ? 1 : 0));
    auto name = m_frame.Controllers.begin();
    if (m_has_keyboard) *name++ = KEYBOARD;
    for (auto& [id, pad] : m_pads) {
        *name++ = pad.Name;
        ReadSwitches(pad.Buttons, PAD_BUTTONS);
        pad.Buttons.Pushed.reset();
        // Axes keep their last value between events, so a stick held still is set again in each
        // frame.
        for (size_t i = 0; i < pad.Axes.size(); ++i) Tilt(PAD_AXES[i], pad.Axes[i]);
    }
}

void InputReader::ReadSwitches(const Switches& switches, std::span<const Meaning> meanings) {
    for (const Meaning& meaning : meanings) {
        if (!switches.IsOn(meaning.Source)) continue;
        if (meaning.Target >= FIRST_AXIS) {
            Tilt(meaning.Target, meaning.Value);
        } else {
            m_frame.Buttons[static_cast<size_t>(meaning.Target)] = true;
        }
    }
}

/// Sets an axis. Among several devices, the one that is pushed furthest wins.
void InputReader::Tilt(int target, float value) {
    float& now = m_frame.Axes[static_cast<size_t>(target - FIRST_AXIS)];
    // Values up to 0.1 are ignored. After 0.5, a value of -0.8 replaces it, but a following 0.8
    // does not, since equal tilts keep the first.
    if (std::abs(value) > std::max(AT_REST, std::abs(now))) now = value;
}
