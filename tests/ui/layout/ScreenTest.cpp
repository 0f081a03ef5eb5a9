/*
 * Checks what fits the picture to a device: the scale of the canvas, panels kept inside a safe
 * area, a zoom about a point and drawing with fewer pixels. The first three read scales and places
 * back from the objects. The last one draws real pictures and counts the changes of colour along a
 * row, so it sees the effect of the converter and not its settings.
 */
#include "platform/draw/DrawFixture.h"
#include "ui/UIFixture.h"
#include "ui/layout/CanvasScalerCustom.h"
#include "ui/layout/RectPinchi.h"
#include "ui/layout/ResolutionConverter.h"
#include "ui/layout/SetCanvasBounds.h"

namespace {

using ScreenTest = UIFixture;

TEST_F(ScreenTest, CanvasFitsEveryShape) {
    // Scale is for the plain scaler and Reverse for the other, against 1920 x 1080. At 2400 x 1080
    // they follow height and width, 1 and 2400 / 1920 = 1.25; at 1440 x 1080 width and height,
    // 0.75 and 1. At 1700 x 1000 both follow the height, about 0.926, although 1700 / 1920 is
    // smaller.
    struct Case {
        Vec2 Screen;
        float Scale, Reverse;
    };
    for (const Case& c : {Case{{1920, 1080}, 1, 1}, Case{{2400, 1080}, 1, 1.25f}, Case{{1440, 1080}, 0.75f, 1},
                          Case{{1700, 1000}, 1000 / 1080.0f, 1000 / 1080.0f}}) {
        Device::Settings settings;
        settings.WindowSize = c.Screen;
        Device::Setup(settings);
        for (const bool reverse : {false, true}) {
            Object& object = Object::Create("canvas");
            Canvas& canvas = object.Add<Canvas>();
            if (reverse) {
                object.Add<CanvasScalerCustom_Reverse>();
            } else {
                object.Add<CanvasScalerCustom>();
            }
            EXPECT_FLOAT_EQ(canvas.Scale(), reverse ? c.Reverse : c.Scale) << c.Screen.x;
            object.DestroyNow();
        }
    }
}

// Stretches a panel over the canvas, lets Bounds fit it to the area and returns its place. The
// setup has to run before ApplySafeArea, which works with the values it sets.
template <class Bounds>
Rect Fit(Object& canvas, const Rect& area, const std::function<void(Bounds&)>& setup = {}) {
    Object& panel = Object::Create("panel", &canvas);
    panel.Add<UIRect>().SetOffsets({}, {});
    Bounds& bounds = panel.Add<Bounds>();
    if (setup) setup(bounds);
    bounds.m_TargetPanels = {panel.Get<UIRect>()};
    bounds.ApplySafeArea(area);
    // With the offsets at zero again, the place that is returned comes from the anchors alone.
    panel.Get<UIRect>()->SetOffsets({}, {});
    const Rect place = panel.Get<UIRect>()->InWorld();
    panel.DestroyNow();
    return place;
}

TEST_F(ScreenTest, PanelsStayClearOfCutOuts) {
    const Rect area{96, 54, 816, 486};  // of 960 x 540
    const auto expect = [](const Rect& place, const Rect& expected) {
        EXPECT_NEAR(place.x, expected.x, 0.01f);
        EXPECT_NEAR(place.y, expected.y, 0.01f);
        EXPECT_NEAR(place.width, expected.width, 0.01f);
        EXPECT_NEAR(place.height, expected.height, 0.01f);
    };
    expect(Fit<SetCanvasBounds>(*m_canvas, area), area);
    expect(Fit<SetCanvasBounds_OnlyX>(*m_canvas, area), {96, 0, 816, 540});
    expect(Fit<SetCanvasBounds_OnlyY>(*m_canvas, area), {0, 54, 960, 486});
    // A rate of 0.5 halves the margins at the sides: 96 becomes 48 on the left and 48 becomes 24
    // on the right, which leaves 960 - 48 - 24 = 888.
    expect(Fit<SetCanvasBounds_RateX>(*m_canvas, area, [](auto& bounds) { bounds.m_rateX = 0.5f; }),
           {48, 54, 888, 486});
}

TEST_F(ScreenTest, ZoomsAboutAPoint) {
    Object& object = Object::Create("figure");
    object.Place.SetWorld({30, 10, 5});
    Object& zoomer = Object::Create("zoomer");
    zoomer.SetActive(false);
    RectPinchi& zoom = zoomer.Add<RectPinchi>();
    // The curve is a straight line, so a progress of 0.5 means half of the zoom and half of the
    // offset.
    zoom.ZoomCurve = Curve({{0, 0}, {1, 1}});
    zoom.m_targets = {object};
    zoomer.SetActive(true);
    Frame();
    zoom.SetCenterPositionAtWorld({10, 10});
    zoom.SetAddPositionAtWorld({0, 8});
    zoom.SetZoomRate(2);
    zoom.UpdatePinchi(0);
    EXPECT_EQ(object.Place.World().xy(), (Vec2{30, 10}));
    zoom.UpdatePinchi(0.5f);
    // Half way the zoom is 1.5: the distance of 20 from the centre becomes 30, so x is 10 + 30 =
    // 40, and y is 10 plus half of 8.
    EXPECT_EQ(object.Place.World().xy(), (Vec2{40, 14}));
    zoom.UpdatePinchi(1);
    EXPECT_EQ(object.Place.Scale().xy(), (Vec2{2, 2}));
    zoom.SetZoomRate(1);
    zoom.UpdatePinchi(1);
    EXPECT_EQ(object.Place.World().xy(), (Vec2{30, 18})) << "the offset stays";
}

class ReductionTest : public DrawFixture {
protected:
    /// Changes of colour along one row of pixels.
    static int Edges() {
        const Pixels picture = Draw();
        int edges = 0;
        for (int x = 1; x < picture.Width; ++x) edges += picture.At(x, 90) != picture.At(x - 1, 90);
        return edges;
    }
};

TEST_F(ReductionTest, WeakDevicesGetLargerPixels) {
    constexpr int STRIPES = 150;  // each as wide as a pixel
    // A stripe on every second pixel leaves a gap between neighbours, so each one gives two edges.
    for (int i = 0; i < STRIPES; ++i) AddBox("stripe", {static_cast<float>(i * 2) + 1.5f, 90}, {1, 90}, {1, 0, 0, 1});
    EXPECT_EQ(Edges(), STRIPES * 2);
    ResolutionConverter& converter = m_camera->Owner().Add<ResolutionConverter>();
    // The converter has to be started before the next picture, or that one would still be drawn in
    // full.
    World::RunStarts();
    // A row can't change colour more often than it has pixels, and the reduced row has WIDTH /
    // RATE of them.
    EXPECT_LE(Edges(), static_cast<int>(WIDTH / ResolutionConverter::RATE));
    converter.Hide();
    EXPECT_EQ(Edges(), STRIPES * 2);
    // It is shown again first, so that Remove has to bring back the full size from the reduced
    // state. The removal takes effect in RunDestruction.
    converter.Show();
    converter.Remove();
    World::RunDestruction();
    EXPECT_EQ(Edges(), STRIPES * 2);
}

}  // namespace
