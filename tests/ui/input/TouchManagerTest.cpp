/*
 * Checks how TouchManager sorts the life of a finger into began, touch, click, release and ended.
 * Each test plays one finger frame by frame and asks CheckTouch after every step; a rect limits
 * the question to a region, and a true flag leaves out a touch that is on the interface.
 */
#include "ui/input/TouchManager.h"

#include "ui/UIFixture.h"

namespace {

class TouchManagerTest : public UIFixture {
protected:
    static TouchManager& Touches() { return *TouchManager::Instance(); }
};

TEST_F(TouchManagerTest, TellsClicksFromOtherEnds) {
    // Frames is how long the finger rests and Way how many pixels it then moves. A way of 25 still
    // clicks and one of 26 doesn't; 36 resting frames are too long for a click.
    struct Case {
        const char* Name;
        int Frames;
        float Way;
        TouchPhase End;
        bool Clicks;
    };
    for (const Case& c :
         {Case{"tap", 1, 0, TouchPhase::Ended, true}, Case{"held too long", 36, 0, TouchPhase::Ended, false},
          Case{"short way", 3, 25, TouchPhase::Ended, true}, Case{"long way", 3, 26, TouchPhase::Ended, false},
          Case{"taken away", 1, 0, TouchPhase::Cancelled, false}}) {
        SCOPED_TRACE(c.Name);
        Touch(TouchPhase::Began, {100, 100});
        EXPECT_TRUE(Touches().CheckTouch(eTouch::Began));
        // The first frame is Began alone; Touch is true from the next frame on.
        EXPECT_FALSE(Touches().CheckTouch(eTouch::Touch));
        for (int i = 0; i < c.Frames; ++i) Touch(TouchPhase::Stationary, {100, 100});
        EXPECT_TRUE(Touches().CheckTouch(eTouch::Touch));
        if (c.Way > 0) Touch(TouchPhase::Moved, {100 + c.Way, 100});
        Touch(c.End, {100 + c.Way, 100});
        EXPECT_EQ(Touches().CheckTouch(eTouch::Click), c.Clicks);
        EXPECT_TRUE(Touches().CheckTouch(eTouch::Release));
        // The finger ends between x 100 and 126 at y 100, inside the first rect and left of the
        // second.
        EXPECT_TRUE(Touches().CheckTouch(eTouch::Ended, Rect{90, 90, 60, 60}));
        EXPECT_FALSE(Touches().CheckTouch(eTouch::Ended, Rect{200, 90, 60, 60}));
        Frame();
        // Release lasts one frame, after which id 0 is no longer active.
        EXPECT_FALSE(Touches().CheckTouch(eTouch::Release));
        EXPECT_FALSE(Touches().CheckTouchIDActive(0));
    }
}

TEST_F(TouchManagerTest, TouchOnTheInterfaceIsOneUntilItLeaves) {
    AddSelect<Btn_Default>(*m_canvas, "button", {0, 0, 100, 100}, 1);
    Touch(TouchPhase::Began, {50, 50});
    EXPECT_TRUE(Touches().CheckTouch(eTouch::Began));
    EXPECT_FALSE(Touches().CheckTouch(eTouch::Began, true));
    Touch(TouchPhase::Moved, {80, 50});
    // x 80 is still on the button, which ends at 100. Only at 180 does the touch count for the
    // question that leaves out the interface.
    EXPECT_FALSE(Touches().CheckTouch(eTouch::Touch, true));
    Touch(TouchPhase::Moved, {180, 50});
    EXPECT_TRUE(Touches().CheckTouch(eTouch::Touch, true));
    // A second finger is nobody's.
    Touch(TouchPhase::Began, {300, 300}, 1);
    EXPECT_FALSE(Touches().CheckTouch(eTouch::Began));
}

}  // namespace
