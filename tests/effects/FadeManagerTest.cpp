/*
 * Drives a FadeManager with time fed by hand and checks what has to agree: the range it reports,
 * the cover it enables and tints, and the actions it runs when a fade ends. Range 0 is the open
 * screen and 1 the covered one. The actions append their letter to one string, which shows both
 * which of them ran and in what order.
 */
#include "effects/FadeManager.h"

#include "effects/EffectFixture.h"
#include "effects/FadeSetting.h"

namespace {

class FadeManagerTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        m_fade = Object::Create("manager").Add<FadeManager>();
        m_cover = m_fade->Owner().GetBelow<FadeSetting>();
        Step();
        ASSERT_TRUE(m_cover);
    }
    FadeManager::Action Call(std::string name) {
        return [this, name] { m_called += name; };
    }
    /// A fade takes its first step inside the call, and no second one in the same frame.
    static void EndFrame() { Step(); }
    // The material's value runs the other way: a range of 0.3 is written as 0.7. At 0 the cover
    // has to be disabled as well.
    void ExpectRange(float range) const {
        EXPECT_NEAR(m_fade->GetRange(), range, 1e-5f);
        EXPECT_EQ(m_cover->IsEnabled(), range > 0);
        EXPECT_NEAR(m_cover->GetMaterial()->Get<float>("_Range"), 1 - range, 1e-5f);
    }

    Ref<FadeManager> m_fade;
    Ref<FadeSetting> m_cover;
    std::string m_called;
};

TEST_F(FadeManagerTest, NoTimeEndsInsideTheCall) {
    ExpectRange(0);
    m_fade->FadeOut(0, Call("a"), Color{0.5f, 0, 0, 1});
    ExpectRange(1);
    EXPECT_EQ(m_called, "a");
    EXPECT_FALSE(m_fade->IsFading());
    EXPECT_EQ(m_cover->GetColor(), (Color{0.5f, 0, 0, 1}));
    m_fade->FadeIn(0);
    ExpectRange(0);
}

TEST_F(FadeManagerTest, SameDirectionOnlyAddsItsAction) {
    m_fade->FadeOut(1, Call("a"));
    EndFrame();
    Step(0.5f);
    // Its 0.2 s are ignored. The running fade keeps its 1 s, so 0.5 + 0.25 gives 0.75, and both
    // actions wait for that one end.
    m_fade->FadeOut(0.2f, Call("b"));
    Step(0.25f);
    ExpectRange(0.75f);
    EXPECT_EQ(m_called, "");
    Step(0.25f);
    ExpectRange(1);
    EXPECT_EQ(m_called, "ab");
    EXPECT_FALSE(m_fade->IsFading());
}

TEST_F(FadeManagerTest, OtherDirectionTakesOverWithoutAJump) {
    m_fade->FadeOut(1, Call("a"));
    EndFrame();
    Step(0.5f);
    // Taking over drops the action of the replaced fade, so no "a" turns up at the end.
    m_fade->FadeIn(1, Call("b"));
    EndFrame();
    ExpectRange(0.5f);
    Step(0.25f);
    ExpectRange(0.5f);  // its curve stands at 0.75 and would darken the screen again
    Step(0.5f);
    ExpectRange(0.25f);
    Step(0.25f);
    ExpectRange(0);
    EXPECT_EQ(m_called, "b");
}

TEST_F(FadeManagerTest, PartOfTheWay) {
    m_fade->FadeOut(1, nullptr, {}, 0.3f, 0.6f);
    ExpectRange(0.3f);
    EndFrame();
    Step(1);
    ExpectRange(0.6f);
    // This curve starts at 0 and reaches 0.5 after half a second, below the 0.6 already there, so
    // the range doesn't go back.
    m_fade->FadeOut(1);
    EndFrame();
    Step(0.5f);
    ExpectRange(0.6f);
    m_fade->StopFadeOut();
    Step(1);
    ExpectRange(0.6f);
    EXPECT_FALSE(m_fade->IsFading());
}

TEST_F(FadeManagerTest, ActionsMayFade) {
    m_fade->FadeOut(0.5f, [this] {
        m_called += "a";
        // The FadeIn below replaces this fade before its action gets a turn, though a fade of no
        // time otherwise ends inside the call.
        m_fade->FadeOut(0, Call("never"));
        m_fade->FadeIn(0.5f, Call("b"));
    });
    EndFrame();
    Step(0.5f);
    EXPECT_EQ(m_called, "a");
    ExpectRange(1);
    Step(0.25f);
    ExpectRange(0.5f);
    Step(0.25f);
    ExpectRange(0);
    EXPECT_EQ(m_called, "ab");
}

TEST_F(FadeManagerTest, AScriptThatWaitsAsLongAsItFadesGoesOnInTheDark) {
    m_fade->FadeOut(0);
    m_fade->FadeIn(0);
    m_fade->FadeOut(0.1f);
    EndFrame();
    // The step is exactly as long as the fade, and that has to count as its end.
    Step(0.1f);
    ExpectRange(1);
}

TEST_F(FadeManagerTest, SwitchedOffDirectionsDoNothing) {
    m_fade->m_skip_out = true;
    m_fade->FadeOut(0, Call("a"));
    ExpectRange(0);
    EXPECT_EQ(m_called, "");
}

}  // namespace
