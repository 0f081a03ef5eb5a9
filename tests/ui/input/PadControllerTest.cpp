/*
 * Plays touches against the on-screen stick in its floating and its fixed kind. Make writes the
 * move type, pad type, size and alpha into the save data before it builds the stick, a base with a
 * lever below it. Step then sends a touch and runs MainProc once for every frame, and the tests
 * read the lever vector, the dash flag, the fade and the places of base and lever.
 */
#include "ui/input/PadController.h"

#include "platform/interface/CanvasGroup.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIFixture.h"

namespace {

/// A stick on a screen of 960 x 540 pixels with 160 of them to the inch.
class PadControllerTest : public UIFixture {
protected:
    PadController& Make(eSys_Pad type) {
        SaveDataManager& save = Object::Create("save").Add<SaveDataManager>();
        save.Sys_Initialize();
        save.Sys_SetMoveType(eSys_Move::Pad);
        save.Sys_SetPadType(type);
        save.Sys_SetPadSize(eSys_PadSize::Normal);
        save.Sys_SetPadAlpha(0);
        Object& base = Object::Create("base", m_canvas.Get());
        base.Add<UIRect>();
        base.Add<CanvasGroup>();
        Object& lever = Object::Create("lever", &base);
        // The base is off while the references are filled in, so the stick wakes with its group,
        // rect and lever known.
        base.SetActive(false);
        PadController& stick = base.Add<PadController>();
        stick.SelfGroup = base.Get<CanvasGroup>();
        stick.SelfRect = base.Get<UIRect>();
        stick.LeverRect = lever.Add<UIRect>();
        base.SetActive(true);
        Frame();
        return stick;
    }
    static void Step(PadController& stick, TouchPhase phase, Vec2 at, int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            Touch(phase, at);
            stick.MainProc();
        }
    }
    static Vec2 At(const Ref<UIRect>& rect) { return rect->Owner().Place.World().xy(); }
};

TEST_F(PadControllerTest, FloatingStickAppearsUnderTheFinger) {
    PadController& stick = Make(eSys_Pad::Float);
    AddSelect<Btn_Default>(*m_canvas, "button", {800, 0, 100, 100}, 1);
    EXPECT_LE(stick.SelfGroup->Alpha(), 0);
    // The button covers x 800 to 900 and y 0 to 100, so this finger belongs to it and the stick
    // must stay away.
    Step(stick, TouchPhase::Began, {850, 50});
    EXPECT_FALSE(stick.IsFadeIn()) << "that was a button";
    Step(stick, TouchPhase::Ended, {850, 50});
    Frame();

    Step(stick, TouchPhase::Began, {400, 300});
    EXPECT_TRUE(stick.IsFadeIn());
    EXPECT_EQ(At(stick.SelfRect), (Vec2{400, 300}));
    // 20 pixels are about 3 mm at this density: enough for a full direction, too little for a
    // dash, however long the finger stays.
    Step(stick, TouchPhase::Moved, {420, 300}, 20);
    EXPECT_EQ(stick.GetLeverVector(), (Vec2{1, 0}));
    EXPECT_FALSE(stick.IsDash());
    Step(stick, TouchPhase::Moved, {400, 200});
    EXPECT_EQ(stick.GetLeverVector(), (Vec2{0, -1}));
    EXPECT_TRUE(stick.IsDash());
    // The finger is 100 pixels below its start, but the lever stops after 10 mm, which is 160 /
    // 25.4 * 10 or about 63 pixels, near y 237.
    EXPECT_NEAR(At(stick.LeverRect).y, 300 - 160 / 25.4f * 10, 0.1f);
    Step(stick, TouchPhase::Ended, {400, 200});
    EXPECT_EQ(stick.GetLeverVector(), Vec2());
    EXPECT_TRUE(stick.IsFadeOut());
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_LE(stick.SelfGroup->Alpha(), 0);

    Step(stick, TouchPhase::Began, {5, 300});
    // The finger is 5 pixels from the edge; the middle of the base keeps three quarters of its
    // width away from it.
    EXPECT_NEAR(At(stick.SelfRect).x, stick.SelfRect->SizeDelta().x * 0.75f, 0.1f) << "it stays on the screen";
    Step(stick, TouchPhase::Moved, {5, 350}, 3);
    // Straight up from (5, 300) to (5, 350) gives exactly (0, 1). Measured from the shifted base
    // the direction would lean to the left.
    EXPECT_EQ(stick.GetLeverVector(), (Vec2{0, 1})) << "but measures from the finger";
    Step(stick, TouchPhase::Moved, {-95, 300});
    EXPECT_EQ(stick.GetLeverVector(), (Vec2{-1, 0})) << "also when a held mouse has left the window";
}

TEST_F(PadControllerTest, FixedStickIgnoresTheRightHalf) {
    PadController& stick = Make(eSys_Pad::Fixed);
    const Vec2 place = At(stick.SelfRect);
    EXPECT_LT(place.x, 200);
    EXPECT_LT(place.y, 200);
    EXPECT_GT(stick.SelfGroup->Alpha(), 0.9f);
    // x 700 is beyond 480, the middle of the screen, so the whole drag is ignored.
    Step(stick, TouchPhase::Began, {700, 300});
    Step(stick, TouchPhase::Moved, {750, 300}, 2);
    EXPECT_EQ(stick.GetLeverVector(), Vec2());
    Step(stick, TouchPhase::Ended, {750, 300});
    // The stick has to see a frame without the finger before the next touch begins.
    Frame();
    stick.MainProc();

    // This finger never moves from where it began. A direction can therefore come only from its
    // distance of 100 pixels to the middle of the base.
    Step(stick, TouchPhase::Began, {place.x, place.y + 100});
    Step(stick, TouchPhase::Stationary, {place.x, place.y + 100});
    EXPECT_NEAR(stick.GetLeverVector().y, 1, 0.001f) << "from the middle of the base";
    EXPECT_TRUE(stick.IsDash());
    EXPECT_EQ(At(stick.SelfRect), place);
    Step(stick, TouchPhase::Ended, {place.x, place.y + 100});
    EXPECT_EQ(stick.GetLeverVector(), Vec2());
    EXPECT_GT(stick.SelfGroup->Alpha(), 0.9f);
}

}  // namespace
