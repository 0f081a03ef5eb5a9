/*
 * Checks the arithmetic between a rectangle's anchors, pivot, offsets and its place in the world,
 * in both directions. A table of layouts is run under a parent at two scales, then the position
 * and the offsets are disturbed and restored. The other tests check who hears of a resize and that
 * an object gaining a rectangle stays where it was.
 */
#include "platform/interface/UIRect.h"

#include "InterfaceFixture.h"

namespace {

class UIRectTest : public InterfaceFixture {};

void ExpectNear(const Rect& a, const Rect& b) {
    EXPECT_NEAR(a.x, b.x, 0.01f);
    EXPECT_NEAR(a.y, b.y, 0.01f);
    EXPECT_NEAR(a.width, b.width, 0.01f);
    EXPECT_NEAR(a.height, b.height, 0.01f);
}

TEST_F(UIRectTest, PlacesInAParentAndBack) {
    struct Case {
        Vec2 Min, Max, Pivot, Anchored, Delta;
        Rect InParent;  // of 400 x 200, from its lower left
    };
    // The size is the span of the anchors plus the delta, and the pivot sits at the same fraction
    // of that span plus the anchored offset. In the last row the width is 200 + 20 = 220 and the
    // pivot is at x = 300, so the left edge is 300 - 220 = 80. Its lower edge is 50 - 0.25 * 240 =
    // -10.
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, {150, 75, 100, 50}},
        {{0, 1}, {0, 1}, {0, 1}, {10, -20}, {100, 50}, {10, 130, 100, 50}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {0, 0, 400, 200}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {5, -5}, {-30, -10}, {20, 0, 370, 190}},
        {{0, 0.5f}, {1, 0.5f}, {0, 0}, {0, 10}, {-100, 30}, {0, 110, 300, 30}},
        {{0.25f, 0}, {0.75f, 1}, {1, 0.25f}, {0, 0}, {20, 40}, {80, -10, 220, 240}},
    };
    for (const float scale : {1.0f, 0.25f}) {
        for (const Case& one : cases) {
            Object& parent = Add(*m_canvas, "parent", {100, 100, 400, 200});
            parent.Place.SetScale(scale);
            UIRect& rect = Object::Create("child", &parent).Add<UIRect>();
            rect.SetPivot(one.Pivot);
            rect.SetAnchors(one.Min, one.Max);
            rect.SetAnchored(one.Anchored);
            rect.SetSizeDelta(one.Delta);
            // The parent's lower left corner stays at 100, 100 while offsets and sizes shrink: at
            // a scale of 0.25 the first row starts at x = 100 + 150 * 0.25 = 137.5.
            const Rect want{100 + one.InParent.x * scale, 100 + one.InParent.y * scale, one.InParent.width * scale,
                            one.InParent.height * scale};
            ExpectNear(rect.InWorld(), want);

            const Vec3 world = rect.Owner().Place.World();
            // A wrong offset first, so that SetWorld has to work the anchored position out again.
            rect.SetAnchored({-77, 33});
            rect.Owner().Place.SetWorld(world);
            EXPECT_NEAR(rect.Anchored().x, one.Anchored.x, 0.01f);
            EXPECT_NEAR(rect.Anchored().y, one.Anchored.y, 0.01f);

            const Vec2 low = rect.OffsetMin(), high = rect.OffsetMax();
            rect.SetOffsets({1, 2}, {3, 4});
            rect.SetOffsets(low, high);
            ExpectNear(rect.InWorld(), want);
            parent.DestroyNow();
        }
    }
}

class Counter : public Component {
public:
    int Resizes = 0;

protected:
    void OnResize() override {
        ++Resizes;
        Owner().GetOrAdd<UIRect>().SetSizeDelta({5, 5});  // must not call itself
    }
};
COMPONENT(Counter)

TEST_F(UIRectTest, ResizeReachesStretchedChildrenOnly) {
    Object& parent = Add(*m_canvas, "parent", {0, 0, 400, 200});
    UIRect& wide = Object::Create("wide", &parent).Add<UIRect>();
    // Anchored across the parent's width but to its lower edge, so the parent's height has no
    // effect on its size.
    wide.SetAnchors({0, 0}, {1, 0});
    auto& stretched = wide.Owner().Add<Counter>();
    auto& fixed = Add(parent, "fixed", {0, 0, 10, 10}).Add<Counter>();
    // A move alone must not count as a resize.
    parent.Get<UIRect>()->SetAnchored({50, 50});
    parent.Get<UIRect>()->SetSizeDelta({400, 300});
    EXPECT_EQ(stretched.Resizes, 0) << "only the height has changed";
    parent.Get<UIRect>()->SetSizeDelta({500, 300});
    EXPECT_EQ(stretched.Resizes, 1);
    EXPECT_EQ(fixed.Resizes, 0);
}

TEST_F(UIRectTest, PlainObjectKeepsItsPlaceInTheWorld) {
    Object& parent = Add(*m_canvas, "parent", {100, 100, 400, 200});
    Object& plain = Object::Create("plain", &parent);
    plain.Place.SetWorld({321, 123, 4});
    plain.GetOrAdd<UIRect>();
    EXPECT_EQ(plain.Place.World(), Vec3(321, 123, 4));
}

}  // namespace
