/*
 * Checks how LinkChildAnim moves the arrows below its object along one shared curve, 20 units out
 * in 0.1 s and back in the same time. Arrow is a minimal child whose flag stands for an animation
 * of its own; while it is set, the arrow stays where it is. The rounded places of the right arrow
 * are joined into one string, so a failure shows the whole path.
 */
#include "effects/LinkChildAnim.h"

#include "effects/EffectFixture.h"
#include "platform/interface/UIRect.h"
#include "ui/button/ButtonArrowSetting.h"
#include "ui/layout/ILinkChildAnim.h"

namespace {

class Arrow : public Component, public ILinkChildAnim {
public:
    bool IsBusy = false;
    bool NowAnimProc() const override { return IsBusy; }
    UIRect* GetUIRect() const override { return &Owner().GetOrAdd<UIRect>(); }
};

class LinkChildAnimTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        m_screen = &Object::Create("screen");
        m_right = AddArrow({1, 0.5f});
    }
    Ref<Arrow> AddArrow(Vec2 pivot) const {
        Arrow& arrow = Object::Create("arrow", m_screen).Add<Arrow>();
        arrow.GetUIRect()->SetPivot(pivot);
        arrow.GetUIRect()->SetAnchored({});
        return arrow;
    }
    void Begin() {
        m_anim = m_screen->Add<LinkChildAnim>();
        m_anim->AnimData = std::make_shared<ButtonArrowSetting>();
        ASSERT_TRUE(m_anim->AnimData);
        Step();
    }
    static Vec2 PlaceOf(const Ref<Arrow>& arrow) { return arrow->GetUIRect()->Anchored(); }
    /// Where the right arrow stands after each of these times.
    std::string Places(std::initializer_list<float> seconds) {
        std::string places;
        for (const float time : seconds) {
            Step(time);
            places += std::to_string(std::lround(PlaceOf(m_right).x)) + " ";
        }
        return places;
    }

    Object* m_screen = nullptr;
    Ref<Arrow> m_right;
    Ref<LinkChildAnim> m_anim;
};

TEST_F(LinkChildAnimTest, OutwardAndBack) {
    // The pivot gives the direction: 1 leads to positive and 0 to negative values on its axis, and
    // a centred pivot goes to the right.
    const Ref<Arrow> left = AddArrow({0, 0.5f}), up = AddArrow({0.5f, 1}), down = AddArrow({0.5f, 0}),
                     middle = AddArrow({0.5f, 0.5f});
    Begin();
    EXPECT_EQ(Places({0.05f, 0.05f, 0.05f, 0.05f, 0.025f}), "10 20 10 0 5 ");
    EXPECT_NEAR(PlaceOf(left).x, -5, 0.01f);
    EXPECT_NEAR(PlaceOf(up).y, 5, 0.01f);
    EXPECT_NEAR(PlaceOf(down).y, -5, 0.01f);
    EXPECT_NEAR(PlaceOf(middle).x, 5, 0.01f);
}

TEST_F(LinkChildAnimTest, BusyOneJoinsAgainWhereItLeft) {
    Begin();
    EXPECT_EQ(Places({0.05f}), "10 ");
    m_right->IsBusy = true;
    // The curve runs on to 16 meanwhile. Another 0.01 s takes it to 18, past the 10 where the
    // arrow stopped, so the arrow joins it there.
    EXPECT_EQ(Places({0.03f}), "10 ");
    m_right->IsBusy = false;
    // The rest of the way out would do, since it is further out than where it left.
    EXPECT_EQ(Places({0.01f}), "18 ");
    m_right->IsBusy = true;
    Places({0.01f});
    EXPECT_EQ(Places({0.05f}), "18 ");
    m_right->IsBusy = false;
    // The curve stands at 0, 10 and 16 after the first three steps, below the arrow's 18, so the
    // arrow waits; at 19 it is carried along again.
    EXPECT_EQ(Places({0.05f, 0.05f, 0.03f, 0.015f}), "18 18 18 19 ") << "on the way back it waits";
}

TEST_F(LinkChildAnimTest, SwitchedOffItRests) {
    Begin();
    EXPECT_EQ(Places({0.05f}), "10 ");
    m_anim->SetEnabled(false);
    EXPECT_EQ(Places({1}), "10 ");
    m_anim->SetEnabled(true);
    // The time spent switched off counts, but no further than the end of the way out: 20, not the
    // 12 that 0.06 s would give.
    EXPECT_EQ(Places({0.01f, 0.05f}), "20 10 ");
    m_right->Owner().DestroyNow();
    // A step has to cope with an arrow that is gone.
    Step(0.1f);
}

}  // namespace
