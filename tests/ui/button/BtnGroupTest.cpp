/*
 * Drives grouped select buttons, the dark state and the hold-to-repeat button with simulated
 * clicks, touches and frames. The fixture puts one BtnGroupCtrl on a row; the tests add buttons
 * below that row and read the outcome from the select value kept by UIManager, where -1 means that
 * nothing was selected. Growing, refusing and repeating are all measured in frames, so the number
 * of frames run before an expectation is part of what it checks.
 */
#include "app/scene/FPSManager.h"
#include "ui/UIFixture.h"
#include "ui/button/BtnGroupCtrl.h"
#include "ui/button/Btn_ExtendHold.h"
#include "ui/button/Btn_Tab.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/button/Button_Press.h"

namespace {

class BtnGroupTest : public UIFixture {
protected:
    void SetUp() override {
        UIFixture::SetUp();
        m_row = Add(*m_canvas, "row", {0, 0, 900, 200});
        m_row->Add<BtnGroupCtrl>();
    }
    static int Read() { return UIManager::Instance()->GetAllBtnEvt().m_select; }
    // Raises the total frame count by one after each frame, so that code which measures time by
    // that counter sees it move together with the frames.
    static void Wait(int frames) {
        for (int i = 0; i < frames; ++i) {
            Frame();
            ++FPSManager::m_total_frame_cnt;
        }
    }
    Ref<Object> m_row;
};

TEST_F(BtnGroupTest, PushedTabGrowsOverTheOthersAndWritesAtOnce) {
    std::vector<Btn_Tab*> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs.push_back(&AddSelect<Btn_Tab>(*m_row, std::to_string(i), {static_cast<float>(i) * 100, 0, 100, 130}, i));
    }
    // Tabs are authored 130 high; 130 is also the height of a pushed tab, while 100 is the height
    // of one that rests.
    const auto height = [&tabs](size_t i) { return tabs[i]->Get<UIRect>()->SizeDelta().y; };
    Wait(5);
    UIManager::RequestBtnClick(tabs[0]->Owner());
    EXPECT_EQ(Read(), 0);
    // Index 2 is the last of the three siblings, so the push has moved tab 0 behind the others in
    // the order, which lays it over them.
    EXPECT_EQ(m_row->ChildAt(2), &tabs[0]->Owner());
    Wait(1);
    // One frame after the first push this click is refused: nothing is selected and tab 0 keeps
    // its 130. After eight more frames the same click goes through.
    UIManager::RequestBtnClick(tabs[1]->Owner());
    EXPECT_EQ(Read(), -1) << "so soon it doesn't count";
    Wait(8);
    EXPECT_FLOAT_EQ(height(0), 130);
    EXPECT_FLOAT_EQ(height(1), 100);
    UIManager::RequestBtnClick(tabs[1]->Owner());
    EXPECT_EQ(Read(), 1);
    Wait(8);
    EXPECT_FLOAT_EQ(height(0), 100);
    EXPECT_FLOAT_EQ(height(1), 130);

    // With skipping on, the tab has its full height without a single frame between, and nothing is
    // written to the select value.
    tabs[2]->SetSkipTime(true);
    tabs[2]->BtnProc_SkipEvt();
    EXPECT_EQ(Read(), -1);
    EXPECT_FLOAT_EQ(height(2), 130);
    // A tab that has left the group is asked nothing any more.
    tabs[0]->Owner().DestroyNow();
    // Tab 0 is gone from the group by now, yet this push must still reach tab 2 and shrink it to
    // 100.
    UIManager::RequestBtnClick(tabs[1]->Owner());
    Wait(8);
    EXPECT_FLOAT_EQ(height(2), 100);
}

TEST_F(BtnGroupTest, ScreenMayBeginOnAnotherTabThanAuthored) {
    Object& row = Add(*m_canvas, "screen", {0, 0, 900, 200});
    // The row stays inactive until all tabs exist and have their m_first_push, so the group starts
    // with the finished set.
    row.SetActive(false);
    row.Add<BtnGroupCtrl>();
    std::vector<Btn_Tab*> tabs;
    for (int i = 0; i < 3; ++i) {
        tabs.push_back(&AddButton<Btn_Tab>(row, std::to_string(i), {0, 0, 100, 130}, [i](Btn_Tab& tab) {
            tab.ActionType = eButtonActionType::Select;
            tab.m_first_push = i == 0;
        }));
    }
    row.SetActive(true);
    // Tab 0 is marked as the first push, but tab 2 is pushed before any frame has run and has to
    // win.
    tabs[2]->BtnProcCancelSE();
    Wait(8);
    EXPECT_FLOAT_EQ(tabs[0]->Get<UIRect>()->SizeDelta().y, 100);
    EXPECT_FLOAT_EQ(tabs[2]->Get<UIRect>()->SizeDelta().y, 130);
}

TEST_F(BtnGroupTest, HeldButtonStaysLargeUntilAnotherIsPushed) {
    Btn_ExtendHold& one = AddSelect<Btn_ExtendHold>(*m_row, "one", {0, 0, 100, 100}, 1);
    Btn_ExtendHold& two = AddSelect<Btn_ExtendHold>(*m_row, "two", {200, 0, 100, 100}, 2);
    Wait(1);
    UIManager::RequestBtnClick(one.Owner());
    // Unlike a tab, this button writes only after it has grown: -1 right after the click, 1 three
    // frames later.
    EXPECT_EQ(Read(), -1);
    Wait(3);
    EXPECT_EQ(Read(), 1);
    EXPECT_EQ(one.Owner().Place.Scale().xy(), Btn_ExtendHold::EXTEND_SCALE);
    UIManager::RequestBtnClick(one.Owner());
    EXPECT_EQ(Read(), 1) << "it is grown already";
    // A push requested by code, without a click, also makes the other button shrink back to scale
    // 1.
    two.RequestStatePush(true);
    Wait(4);
    EXPECT_EQ(one.Owner().Place.Scale().xy(), (Vec2{1, 1}));
    EXPECT_EQ(two.Owner().Place.Scale().xy(), Btn_ExtendHold::EXTEND_SCALE);
}

TEST_F(BtnGroupTest, DarkButtonCantBeUsed) {
    Btn_Default& button = AddSelect<Btn_Default>(*m_row, "button", {0, 0, 100, 100}, 1);
    const Color color{0.8f, 0.6f, 0.4f, 0.5f};
    button.Get<Image>()->SetColor(color);
    ButtonDarkState& dark = button.Owner().Add<ButtonDarkState>();

    dark.ChangeState(ButtonDarkState::eState::Dark);
    // Green falls from 0.6 to 0.3. Red over blue was 0.8 / 0.4 = 2 and must now be above 2.1, so
    // the channels aren't all scaled alike.
    const Color shaded = button.Get<Image>()->GetColor();
    EXPECT_FLOAT_EQ(shaded.g, 0.3f);
    EXPECT_GT(shaded.r / shaded.b, 0.8f / 0.4f + 0.1f) << "warmer than it was";
    EXPECT_FALSE(button.Get<Button>()->IsUsable());
    dark.ChangeState(ButtonDarkState::eState::Def);
    // The whole colour is compared, so returning to Def has to bring back exactly what was set
    // before.
    EXPECT_EQ(button.Get<Image>()->GetColor(), color);
    EXPECT_TRUE(button.Get<Button>()->IsUsable());
}

TEST_F(BtnGroupTest, HeldPressTellsAgainAndAgain) {
    // Frames lists when m_OnPointerDown is expected, counted from the touch. Loop tells first at
    // 60 and then every 30 frames; with Skip it tells at 0 already.
    struct Case {
        Button_Press::eAction Action;
        bool Skip;
        std::vector<int> Frames;
    };
    for (const Case& c : {Case{Button_Press::eAction::None, false, {}}, Case{Button_Press::eAction::Once, false, {60}},
                          Case{Button_Press::eAction::Loop, false, {60, 90, 120}},
                          Case{Button_Press::eAction::Loop, true, {0, 30, 60, 90, 120}}}) {
        Object& object = Add(*m_canvas, "hold", {400, 300, 100, 100});
        object.Add<Image>();
        Button_Press& button = object.Add<Button_Press>();
        button.m_Action = c.Action;
        button.m_NextSkipWait = c.Skip;
        std::vector<int> held;
        int frame = 0, released = 0;
        // The lambda holds frame by reference, so it notes the value that the loop below has
        // reached when the event comes.
        button.m_OnPointerDown.Add(button, [&] { held.push_back(frame); });
        button.m_OnPointerUp.Add(button, [&] { ++released; });
        Frame();
        frame = 0;
        Touch(TouchPhase::Began, {450, 350});
        // The last pass is frame 123, late enough for the event at 120 and too early for one at
        // 150.
        for (frame = 1; frame < 124; ++frame) Touch(TouchPhase::Stationary, {450, 350});
        // A finger that leaves goes on holding, a window that loses the focus doesn't.
        Touch(TouchPhase::Moved, {10, 350});
        EXPECT_EQ(released, 0);
        World::TellFocus(false);
        EXPECT_EQ(released, 1);
        Touch(TouchPhase::Ended, {10, 350});
        EXPECT_EQ(released, 1);
        EXPECT_EQ(held.size(), c.Frames.size());
        // The sizes are compared above; the smaller one limits the index here, so a wrong number
        // of events fails without reading past an end. Each may be one frame off.
        for (size_t i = 0; i < std::min(held.size(), c.Frames.size()); ++i) EXPECT_NEAR(held[i], c.Frames[i], 1);
        object.DestroyNow();
        // Focus is given back, or the next case would begin in a window without it.
        World::TellFocus(true);
    }
}

}  // namespace
