/*
 * Checks where canvases stand on the window and which of them lies on top. Nothing is drawn: the
 * tests ask the pointer's hit search what is found at a window position, so layout, scale, camera
 * and order are all judged by the same question. The canvases either fill the window, stand in the
 * world before a camera or lie inside another canvas.
 */
#include "platform/interface/Canvas.h"

#include "InterfaceFixture.h"
#include "platform/draw/Camera.h"

namespace {

class CanvasTest : public InterfaceFixture {
protected:
    // The hits are sorted with the topmost first, so the front one is what a finger would touch.
    // An empty string means that nothing was hit.
    static std::string TopAt(Vec2 window_pos) {
        std::vector<PointerHit> hits;
        PointerInput::HitAll(window_pos, hits);
        return hits.empty() ? "" : hits.front().Target->Name;
    }
    static Object& AddImage(Object& parent, std::string_view name, const Rect& place) {
        Object& made = Add(parent, name, place);
        made.Add<Image>();
        return made;
    }
    static Camera& AddCamera(Vec2 at, float half_height) {
        Object& object = Object::Create("camera");
        object.Tag = "MainCamera";
        object.Place.SetWorld(at);
        auto& camera = object.Add<Camera>();
        camera.SetHalfHeight(half_height);
        return camera;
    }
};

TEST_F(CanvasTest, FillsTheWindowOrTheViewOfItsCamera) {
    Camera& camera = AddCamera({5, -3}, 1.3714f);
    for (const bool has_camera : {false, true}) {
        Object& top = Object::Create("top");
        auto& canvas = top.Add<Canvas>();
        auto& scaler = top.Add<CanvasScaler>();
        if (has_camera) canvas.SetCamera(camera);
        Frame();
        EXPECT_NEAR(top.Get<UIRect>()->Size().x, 1920, 0.1f);
        EXPECT_NEAR(top.Get<UIRect>()->Size().y, 1080, 0.1f);
        EXPECT_FLOAT_EQ(canvas.Scale(), 0.5f);
        // At a scale of 0.5 the image covers the window from 950,530 to 960,540: x 955 is inside
        // it and x 945 just left of it.
        AddImage(top, "corner", {1900, 1060, 20, 20});
        EXPECT_EQ(TopAt({955, 535}), "corner");
        EXPECT_EQ(TopAt({945, 535}), "");
        camera.Owner().Place.SetWorld({50, 30});
        camera.SetHalfHeight(3);
        Frame();
        EXPECT_EQ(TopAt({955, 535}), "corner") << "it follows the camera";
        scaler.Reference = {960, 960};
        // Match 1 goes by the height alone, so the canvas becomes 960 units high whatever the
        // width of the window.
        scaler.Match = 1;
        Frame();
        EXPECT_NEAR(top.Get<UIRect>()->Size().y, 960, 0.1f);
        // Without this the corner of the first canvas could still answer for the second one.
        top.DestroyNow();
    }
}

TEST_F(CanvasTest, WorldCanvasMovesAndIsZoomedWithTheWorld) {
    // A half height of 270 shows 540 units on 540 pixels, one to one, with the camera's place at
    // 480,270. The panel then covers 480 to 490 across. Half of that height doubles it to 500, so
    // 497 hits and 503 misses.
    Camera& camera = AddCamera({100, 100}, 270);
    Object& top = Object::Create("top");
    {
        Assembly assembly;
        top.Add<UIRect>();
        top.Add<Canvas>().World = true;
    }
    top.Place.SetWorld({100, 100});
    AddImage(top, "panel", {0, 0, 10, 10}).Get<UIRect>()->SetAnchored({50, 50});  // the middle of the canvas
    EXPECT_EQ(TopAt({485, 275}), "panel");
    camera.SetHalfHeight(135);
    EXPECT_EQ(TopAt({497, 287}), "panel");
    EXPECT_EQ(TopAt({503, 275}), "");
    camera.Owner().DestroyNow();
    EXPECT_EQ(TopAt({485, 275}), "") << "nobody sees it";
}

TEST_F(CanvasTest, InnerCanvasIsDrawnWithItsParentUntilItOverrides) {
    Object& inner = AddImage(*m_canvas, "inner", {0, 0, 100, 100});
    auto& canvas = inner.Add<Canvas>();
    AddImage(*m_canvas, "later", {0, 0, 100, 100});
    EXPECT_EQ(TopAt({50, 50}), "later");
    // An order alone changes nothing for an inner canvas; it counts once the override is set, and
    // stops counting when that is taken back.
    canvas.SetOrder(5);
    EXPECT_EQ(TopAt({50, 50}), "later");
    canvas.SetOverride(true);
    EXPECT_EQ(TopAt({50, 50}), "inner");
    m_canvas->Add<CanvasGroup>().BlocksPointer = false;
    EXPECT_EQ(TopAt({50, 50}), "") << "groups reach through inner canvases";
    m_canvas->Get<CanvasGroup>()->BlocksPointer = true;
    canvas.SetOverride(false);
    EXPECT_EQ(TopAt({50, 50}), "later");
    m_canvas->Child("later")->SetActive(false);
    EXPECT_EQ(TopAt({50, 50}), "inner");
    // With "later" switched off only "inner" was left, so an empty result shows that a disabled
    // canvas takes its own image with it.
    canvas.SetEnabled(false);
    EXPECT_EQ(TopAt({50, 50}), "");
}

}  // namespace
