/*
 * Checks that taps and finger moves leave effects on a layer and that a saved setting turns them
 * off. The effects are children of the layer beside their template, so the test counts the active
 * children after each touch or frame.
 */
#include "ui/input/TouchEffect.h"

#include "platform/draw/Texture.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIFixture.h"

namespace {

TEST_F(UIFixture, TapsAndWaysOfAFingerSparkle) {
    SaveDataManager& save = Object::Create("save").Add<SaveDataManager>();
    save.Sys_Initialize();
    save.Sys_SetTapEffect(0);
    Object& layer = Add(*m_canvas, "layer", {0, 0, 960, 540});
    Add(layer, "effect", {0, 0, 10, 10}).Add<Image>();
    layer.SetActive(false);
    layer.Add<TouchEffect>().m_template = layer.Child("effect")->Get<Image>();
    layer.SetActive(true);
    const auto seen = [&layer] {
        int count = 0;
        for (int i = 0; i < layer.ChildCount(); ++i) count += layer.ChildAt(i)->IsActive();
        return count;
    };
    Frame();
    // The template is a child too, so zero also means that it has been hidden itself.
    EXPECT_EQ(seen(), 0);
    Touch(TouchPhase::Began, {100, 100});
    EXPECT_EQ(seen(), 0);
    for (int i = 1; i <= 3; ++i) Touch(TouchPhase::Moved, {100, 100 + static_cast<float>(i)});
    EXPECT_EQ(seen(), 3) << "one a frame";
    Touch(TouchPhase::Ended, {100, 103});
    EXPECT_EQ(seen(), 4);
    // Child 0 is the template and children 1 to 3 came from the moves, so child 4 is the effect of
    // the release, shown larger.
    EXPECT_EQ(layer.ChildAt(4)->Place.World().xy(), (Vec2{100, 103}));
    EXPECT_GT(layer.ChildAt(4)->Place.Scale().x, 1.4f);
    // After 17 frames all four have ended, those of the moves and that of the tap.
    for (int i = 0; i < 17; ++i) Frame();
    EXPECT_EQ(seen(), 0);
    save.Sys_SetTapEffect(1);
    Touch(TouchPhase::Began, {100, 100});
    Touch(TouchPhase::Ended, {100, 100});
    EXPECT_EQ(seen(), 0) << "the player has switched them off";
}

}  // namespace
