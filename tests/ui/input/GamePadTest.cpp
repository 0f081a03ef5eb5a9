/*
 * Checks how raw axes, buttons and the escape key become keys that are held, pushed or repeating.
 * Each Frame call feeds one input state and the questions after it are about that frame. The PUSH
 * calls ending in ONE tell the first frame of a push, the plain PUSH calls its repeats too, and
 * the PRESS calls the whole time a key is held.
 */
#include "ui/UIFixture.h"
#include "ui/input/GamePadController.h"

namespace {

using GamePadTest = UIFixture;
using Pad = GamePadController;

TEST_F(GamePadTest, HeldKeyRepeatsAfterItsFirstWait) {
    std::vector<int> pushed, repeating;
    int held = 0;
    InputFrame input;
    input.Axes[5] = 0.01f;  // a direction pad counts as soon as it leaves its middle
    for (int frame = 0; frame < 60; ++frame) {
        input.Axes[6] = frame % 7 == 0 ? 0.11f : 0;  // a finger rests on a trigger
        Frame(input);
        if (Pad::PUSH_DOWN_ONE()) pushed.push_back(frame);
        if (Pad::PUSH_DOWN()) repeating.push_back(frame);
        held += Pad::PRESS_DOWN();
    }
    EXPECT_EQ(pushed, std::vector<int>{0});
    // The first repeat comes 23 frames after the push and the others every 5 frames; the next
    // would be at 63, after the loop.
    EXPECT_EQ(repeating, (std::vector<int>{0, 23, 28, 33, 38, 43, 48, 53, 58}));
    EXPECT_EQ(held, 60);
    Frame();
    EXPECT_TRUE(Pad::GetKeyUp(Pad::Key::Down));
    EXPECT_FALSE(Pad::PRESS_DOWN());
    Frame(input);
    EXPECT_TRUE(Pad::PUSH_DOWN_ONE());

    // Only the repeating stops: the direction still counts as pressed, and a release followed by a
    // new push is told again.
    Pad::StopRepeatingDirections();
    for (int frame = 0; frame < 60; ++frame) {
        Frame(input);
        EXPECT_FALSE(Pad::PUSH_DOWN());
        EXPECT_TRUE(Pad::PRESS_DOWN());
    }
    Frame();
    Frame(input);
    EXPECT_TRUE(Pad::PUSH_DOWN());
}

TEST_F(GamePadTest, AButtonEndsTheRepeatingOfAHeldDirection) {
    for (int held = 30; held < 36; ++held) {  // the direction repeats every few frames
        InputFrame input;
        input.Axes[5] = 1;
        for (int frame = 0; frame < held; ++frame) Frame(input);
        input.Buttons[0] = true;
        // Thirty frames are longer than the first wait of 23, so a repeat that merely started over
        // would be caught.
        for (int frame = 0; frame < 30; ++frame) {
            Frame(input);
            EXPECT_EQ(Pad::PUSH_CIRCLE_ONE(), frame == 0) << held;
            EXPECT_FALSE(Pad::PUSH_DOWN()) << held << " frames and " << frame;
        }
        EXPECT_TRUE(Pad::PRESS_DOWN()) << "it still leads a walk";
        // The empty frames release both keys, so the next length begins with a fresh push.
        Frame();
        Frame();
    }
}

TEST_F(GamePadTest, KnowsItsSources) {
    InputFrame input;
    input.Escape = true;
    input.Axes[1] = 0.25f;  // a stick has a dead middle
    Frame(input);
    EXPECT_TRUE(Pad::PUSH_CROSS_ONE());
    EXPECT_TRUE(Pad::GetNowKey_Android_Back());
    EXPECT_FALSE(Pad::PRESS_DOWN());

    input = {};
    input.Axes[0] = 0.8f;
    input.Buttons[0] = true;
    Frame(input);
    EXPECT_TRUE(Pad::PRESS_RIGHT());
    EXPECT_FLOAT_EQ(Pad::AXIS_LEFT(), 0.8f) << "amounts have no direction";
    // This question uses the push up: asked again in the same frame it is false, while the key
    // still counts as pressed.
    EXPECT_TRUE(Pad::PUSH_CIRCLE_ONE_CLEAR());
    EXPECT_FALSE(Pad::PUSH_CIRCLE_ONE());
    EXPECT_TRUE(Pad::PRESS_CIRCLE());
}

TEST_F(GamePadTest, NotEverythingIsAController) {
    const std::vector<std::pair<std::string, bool>> cases = {
        {"", false}, {"uinput-fpc", false}, {"Virtual", false}, {"Keyboard", true}};
    for (const auto& [name, counts] : cases) {
        InputFrame input;
        // The empty name in front makes sure that more than the first entry is looked at.
        input.Controllers = {"", name};
        Frame(input);
        EXPECT_EQ(GamePadManager::m_hardkey_enable, counts) << name;
    }
}

}  // namespace
