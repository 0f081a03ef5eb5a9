/*
 * Checks how raw SDL events become the state of one frame: touches, controller buttons and axes,
 * typed text and the wheel. Most tests build events by hand, feed them to a reader and then ask
 * for the next frame, so several events can fall into one frame or none at all. The controller
 * test instead attaches a virtual device and takes its events from SDL's own queue. The argument
 * of NextFrame says whether a text is being written, which changes what the keys mean.
 */
#include "platform/input/InputReader.h"

#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/object/Utf.h"

namespace {

constexpr Vec2 WINDOW{101, 51};

SDL_Event Finger(uint32_t type, int finger, float x, float y) {
    SDL_Event event{};
    event.tfinger = {type, 0, 7, finger, x, y, 0, 0, 1, 0};
    return event;
}
// A which of 0 stands for a real mouse. SDL_TOUCH_MOUSEID marks the mouse event that SDL makes up
// from a finger, which the reader has to tell apart.
SDL_Event Button(uint32_t type, int x, int y, uint8_t button = SDL_BUTTON_LEFT, uint32_t which = 0) {
    SDL_Event event{};
    event.button = {type, 0, 0, which, button, SDL_PRESSED, 1, 0, x, y};
    return event;
}
SDL_Event Key(SDL_Scancode key, bool down) {
    SDL_Event event{};
    event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.keysym.scancode = key;
    return event;
}
SDL_Event Typed(const char* text) {
    SDL_Event event{};
    event.text.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, text, sizeof event.text.text);
    return event;
}
SDL_Event FocusLost() {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    return event;
}

// Writes the touches in the order of the frame, rounded to whole pixels, so that one string
// comparison covers number, phase, place and order. PHASES is indexed by the value of TouchPhase
// and must keep the same order as that enum.
std::string Told(const InputFrame& frame) {
    static constexpr const char* PHASES[] = {"began", "moved", "still", "ended", "cancelled"};
    std::string text;
    for (const Touch& touch : frame.Touches) {
        text += std::to_string(touch.Finger) + " " + PHASES[static_cast<int>(touch.Phase)] + " " +
                std::to_string(std::lround(touch.Pos.x)) + "," + std::to_string(std::lround(touch.Pos.y)) + "; ";
    }
    return text;
}

TEST(InputReaderTest, TouchesOfEachFrame) {
    constexpr auto DOWN = SDL_FINGERDOWN, MOVE = SDL_FINGERMOTION, UP = SDL_FINGERUP;
    // One reader goes through the rows in turn, so each row starts from the fingers the rows
    // before it left down and cannot be moved alone. SDL's finger ids are mapped to the lowest
    // free number: once 40 has left, 42 becomes 0 while 41 stays 1. A finger that comes and goes
    // within one frame is spread over two: it begins at 0,50, and its end at 50,50 is told in the
    // next frame, though that one has no events.
    const struct {
        const char* What;
        std::vector<SDL_Event> Events;
        const char* Touches;
    } frames[] = {
        {"nothing yet", {}, ""},
        {"one finger, y upward", {Finger(DOWN, 40, 0.1f, 0)}, "0 began 10,50; "},
        {"a second one", {Finger(DOWN, 41, 1, 1)}, "0 still 10,50; 1 began 100,0; "},
        {"the last move counts",
         {Finger(MOVE, 40, 0.2f, 0), Finger(MOVE, 40, 0.3f, 0)},
         "0 moved 30,50; 1 still 100,0; "},
        {"the first one leaves", {Finger(UP, 40, 0.3f, 0)}, "0 ended 30,50; 1 still 100,0; "},
        {"its number is free again", {Finger(DOWN, 42, 0, 0)}, "0 began 0,50; 1 still 100,0; "},
        {"both leave", {Finger(UP, 41, 1, 1), Finger(UP, 42, 0, 0)}, "0 ended 0,50; 1 ended 100,0; "},
        {"a short tap begins", {Finger(DOWN, 43, 0, 0), Finger(UP, 43, 0.5f, 0)}, "0 began 0,50; "},
        {"and ends a frame later", {}, "0 ended 50,50; "},
        {"the left mouse button is a finger",
         {Button(SDL_MOUSEBUTTONDOWN, 20, 10), Button(SDL_MOUSEBUTTONDOWN, 1, 1, SDL_BUTTON_RIGHT)},
         "0 began 20,40; "},
        {"a finger that SDL repeats as a mouse counts once",
         {Finger(DOWN, 44, 0, 0), Button(SDL_MOUSEBUTTONDOWN, 0, 0, SDL_BUTTON_LEFT, SDL_TOUCH_MOUSEID)},
         "0 still 20,40; 1 began 0,50; "},
        {"another window comes to the front", {FocusLost()}, "0 cancelled 20,40; 1 cancelled 0,50; "},
        {"late events of lost fingers are nothing", {Finger(MOVE, 44, 0, 0), Button(SDL_MOUSEBUTTONUP, 20, 10)}, ""},
    };
    InputReader reader(WINDOW);
    for (const auto& [what, events, touches] : frames) {
        for (const SDL_Event& event : events) reader.Feed(event);
        EXPECT_EQ(Told(reader.NextFrame(false)), touches) << what;
    }
}

TEST(InputReaderTest, TheKeyboardIsAControllerUnlessItWrites) {
    InputReader reader(WINDOW);
    reader.Feed(Key(SDL_SCANCODE_RETURN, true));
    reader.Feed(Key(SDL_SCANCODE_RETURN, false));
    reader.Feed(Key(SDL_SCANCODE_UP, true));
    // The reader keeps this frame and fills it anew on each call, so the checks below see the
    // result of the latest NextFrame even where its return value is dropped.
    const InputFrame& frame = reader.NextFrame(false);
    EXPECT_EQ(frame.Controllers, std::vector<std::string>{"Keyboard"});
    EXPECT_TRUE(frame.Buttons[0]) << "a push shorter than a frame still counts";
    EXPECT_EQ(frame.Axes[5], -1) << "up is negative";
    reader.NextFrame(false);
    EXPECT_FALSE(frame.Buttons[0]);
    EXPECT_EQ(frame.Axes[5], -1);

    // Up is still held from above, but while a text is written the axis goes back to rest.
    reader.NextFrame(true);
    EXPECT_EQ(frame.Axes[5], 0);
    // The letter comes from the text event alone: the press of C adds nothing, or there would be
    // two. Backspace and Return send no text in SDL, so their key presses become \b and \n, and
    // Escape sets its own flag.
    for (const SDL_Event& event : {Key(SDL_SCANCODE_C, true), Typed("cさ"), Key(SDL_SCANCODE_BACKSPACE, true),
                                   Key(SDL_SCANCODE_RETURN, true), Key(SDL_SCANCODE_ESCAPE, true)}) {
        reader.Feed(event);
    }
    reader.NextFrame(true);
    EXPECT_EQ(frame.Typed, u"cさ\b\n");
    EXPECT_TRUE(frame.Escape);
    reader.Feed(Key(SDL_SCANCODE_DOWN, true));
    reader.NextFrame(true);
    // Up was never released, yet it does not cancel out Down: the result is 1, not 0.
    EXPECT_EQ(frame.Axes[5], 1) << "or nobody could leave the field by key";
    reader.NextFrame(false);
    EXPECT_EQ(frame.Buttons, (std::array<bool, 10>{})) << "the Return that ended the editing is still down";
    // A held key sends further presses marked as repeats. Taking one for a new push would press
    // button 0 with the Return that ended the text.
    SDL_Event repeat = Key(SDL_SCANCODE_RETURN, true);
    repeat.key.repeat = 1;
    reader.Feed(repeat);
    reader.NextFrame(false);
    EXPECT_FALSE(frame.Buttons[0]) << "and repeats";
    EXPECT_EQ(frame.Typed, u"");
}

TEST(InputReaderTest, ADesktopsShortcutsPressNothing) {
    const std::tuple<SDL_Scancode, SDL_Keymod, SDL_Scancode> shortcuts[] = {
        {SDL_SCANCODE_LALT, KMOD_LALT, SDL_SCANCODE_RETURN}, {SDL_SCANCODE_RALT, KMOD_RALT, SDL_SCANCODE_F4},
        {SDL_SCANCODE_LCTRL, KMOD_LCTRL, SDL_SCANCODE_C},    {SDL_SCANCODE_RCTRL, KMOD_RCTRL, SDL_SCANCODE_ESCAPE},
        {SDL_SCANCODE_LGUI, KMOD_LGUI, SDL_SCANCODE_LEFT},
    };
    for (const auto& [modifier, mod, key] : shortcuts) {
        InputReader reader(WINDOW);
        SDL_Event pushed = Key(key, true);
        pushed.key.keysym.mod = mod;
        // The modifier is let go before the frame is asked for, while the key itself stays down.
        // The press therefore has to be dropped by the modifier state it carries, not by what is
        // held at the end of the frame.
        for (const SDL_Event& event : {Key(modifier, true), pushed, Key(modifier, false)}) reader.Feed(event);
        const InputFrame& frame = reader.NextFrame(false);
        EXPECT_THAT(frame.Buttons, testing::Each(false)) << SDL_GetScancodeName(key);
        EXPECT_THAT(frame.Axes, testing::Each(0)) << SDL_GetScancodeName(key);
        EXPECT_FALSE(frame.Escape);
    }
}

TEST(InputReaderTest, AControllerComesWorksAndGoes) {
    // SDL drops controller input while no window of the program has the focus, and this test opens
    // none. The hint has to be set before SDL_Init to be sure to count.
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    ASSERT_EQ(SDL_Init(SDL_INIT_GAMECONTROLLER), 0) << SDL_GetError();
    // With false the keyboard is not listed as a controller, so the list can hold one entry below
    // and be empty after the device is gone.
    InputReader reader(WINDOW, false);
    // Hands over all that SDL has queued before it ends the frame. Attaching and detaching the
    // device reach the reader only by this way, as events.
    const auto pump = [&]() -> const InputFrame& {
        for (SDL_Event event; SDL_PollEvent(&event);) reader.Feed(event);
        return reader.NextFrame(false);
    };
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    EXPECT_EQ(pump().Controllers.size(), 1u);
    SDL_Joystick* joystick = SDL_JoystickOpen(device);
    SDL_JoystickSetVirtualButton(joystick, SDL_CONTROLLER_BUTTON_B, 1);
    SDL_JoystickSetVirtualButton(joystick, SDL_CONTROLLER_BUTTON_DPAD_LEFT, 1);
    // Half of the full 32767, so about 0.5. The 1000 on the other stick is about 0.03 and must
    // come out as exactly 0.
    SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_LEFTY, 16384);
    SDL_JoystickSetVirtualAxis(joystick, SDL_CONTROLLER_AXIS_RIGHTX, 1000);
    const InputFrame& frame = pump();
    EXPECT_TRUE(frame.Buttons[1]);
    EXPECT_EQ(frame.Axes[4], -1);
    EXPECT_NEAR(frame.Axes[1], 0.5f, 0.01f);
    EXPECT_EQ(frame.Axes[2], 0) << "a stick at rest is never quite at rest";
    SDL_JoystickClose(joystick);
    SDL_JoystickDetachVirtual(device);
    EXPECT_TRUE(pump().Controllers.empty());
    SDL_Quit();
}

TEST(InputReaderTest, TheWheelTurnsAsTheDesktopIsSet) {
    InputReader reader(WINDOW);
    SDL_Event event{};
    event.type = SDL_MOUSEWHEEL;
    // SDL marks a wheel turned round by the desktop's settings as flipped. The value has already
    // been turned then, so it must pass unchanged: turning it again would undo the user's choice.
    event.wheel.direction = SDL_MOUSEWHEEL_FLIPPED;
    event.wheel.preciseY = -1.5f;
    reader.Feed(event);
    EXPECT_EQ(reader.NextFrame(false).Wheel, -1.5f);
}

}  // namespace

TEST(InputReader, PointerCountsFromThePictureInAWindowOfAnotherSize) {
    InputReader reader({100, 50});
    SDL_Event resized{};
    resized.window = {SDL_WINDOWEVENT, 0, 0, SDL_WINDOWEVENT_SIZE_CHANGED, 0, 0, 0, 200, 300};
    reader.Feed(resized);  // twice as large, with bars of 100 above and below
    // The picture is 200 x 100 here, in rows 100 to 199. Column 60 is halved to 30, and row 179
    // lies 20 above the lowest row of the picture, which is halved to 10.
    reader.Feed(Button(SDL_MOUSEBUTTONDOWN, 60, 179));
    EXPECT_EQ(Told(reader.NextFrame(false)), "0 began 30,10; ");
}
