/*
 * Scrolls a view with simulated pad input or places its content directly, then checks the
 * content's anchored y, which is 0 at the top and 1500 at the end. Hold sends the pad state and
 * the scroll call together frame by frame, then lets two idle frames pass before a test reads Y.
 */
#include "ui/list/ScrollRectCustom.h"

#include "ui/UIFixture.h"
#include "ui/list/ScrollTracking.h"

namespace {

/// A text 2000 high in a view 500 high.
class ScrollRectTest : public UIFixture {
protected:
    void SetUp() override {
        UIFixture::SetUp();
        Object& view = Add(*m_canvas, "view", {0, 0, 300, 500});
        Object& content = Add(view, "content", {0, 0, 300, 2000});
        // With anchors and pivot at the upper left corner, anchored y is the distance scrolled
        // down.
        content.Get<UIRect>()->SetAnchors({0, 1}, {0, 1});
        content.Get<UIRect>()->SetPivot({0, 1});
        ScrollRectCustom& scroll = view.Add<ScrollRectCustom>();
        scroll.Viewport = view.Get<UIRect>();
        scroll.Content = content.Get<UIRect>();
        m_scroll = scroll;
        Frame();
    }
    float Y() const { return m_scroll->Content->Anchored().y; }
    void Hold(Vec2 to, int frames, ScrollRectCustom::eKeyAxis axis) {
        InputFrame input = Pad();
        input.Axes[4] = to.x;
        input.Axes[5] = -to.y;
        for (int i = 0; i < frames; ++i) {
            Frame(input);
            m_scroll->HardkeyScroll(true, 10, false, 0, axis);
        }
        Frame(Pad());
        Frame(Pad());
    }
    Ref<ScrollRectCustom> m_scroll;
};

TEST_F(ScrollRectTest, HeldKeysScrollToTheEnds) {
    using eAxis = ScrollRectCustom::eKeyAxis;
    Hold({0, -1}, 2, eAxis::Vertical);
    EXPECT_FLOAT_EQ(Y(), 400);
    // Right does nothing on the vertical axis, while with Both it scrolls down by one step of 200.
    Hold({1, 0}, 1, eAxis::Vertical);
    EXPECT_FLOAT_EQ(Y(), 400);
    Hold({1, 0}, 1, eAxis::Both);
    EXPECT_FLOAT_EQ(Y(), 600);
    Hold({0, -1}, 20, eAxis::Vertical);
    EXPECT_FLOAT_EQ(Y(), 1500);
    Hold({0, 1}, 20, eAxis::Vertical);
    EXPECT_FLOAT_EQ(Y(), 0);

    m_scroll->Content->SetSizeDelta({300, 400});
    m_scroll->SetVerticalScrollBarActive();
    Hold({0, -1}, 2, eAxis::Vertical);
    EXPECT_FLOAT_EQ(Y(), 0) << "everything is seen already";
}

TEST_F(ScrollRectTest, ShowsARectangleByTheSmallestWay) {
    for (const auto& [top, from, expected] :
         {std::tuple{700.0f, 0.0f, 300.0f}, {700, 600, 600}, {100, 600, 100}, {0, 90, 0}, {1900, 0, 1500}}) {
        // Here y counts from the bottom, so a top of 700 gives 2000 - 700 - 100 = 1200. Seen from
        // 0, the node's lower edge at 800 needs a scroll of 800 - 500 = 300.
        Object& node = Add(m_scroll->Content->Owner(), "node", {0, 2000 - top - 100, 100, 100});
        m_scroll->Content->SetAnchored({0, from});
        m_scroll->NodeShowPosMove_UseRect(*node.Get<UIRect>());
        EXPECT_FLOAT_EQ(Y(), expected) << top << " from " << from;
        node.DestroyNow();
    }
}

TEST_F(ScrollRectTest, OthersFollowTheContent) {
    Object& side = Add(*m_canvas, "side", {400, 0, 100, 100});
    Object& content = m_scroll->Content->Owner();
    // Inactive until its fields are set, so the tracking wakes with its list filled.
    content.SetActive(false);
    ScrollTracking& tracking = content.Add<ScrollTracking>();
    tracking.m_use_x = false;
    tracking.m_trackings = {side.Get<UIRect>()};
    content.SetActive(true);
    Frame();
    m_scroll->Content->SetAnchored({5, 70});
    tracking.ReSetPosition();  // a rebuilt content takes nobody along
    Frame();
    EXPECT_EQ(side.Get<UIRect>()->Anchored(), (Vec2{400, 0}));
    // From the reset place (5, 70) this is a move by (20, 100), of which the side takes y alone.
    m_scroll->Content->SetAnchored({25, 170});
    Frame();
    EXPECT_EQ(side.Get<UIRect>()->Anchored(), (Vec2{400, 100}));
}

}  // namespace
