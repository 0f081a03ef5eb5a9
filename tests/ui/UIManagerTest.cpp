/*
 * Checks how presses travel from a button to whoever asks the UIManager for them. A press is
 * latched in the manager and stays until it is read, and reading takes it away. The first tests
 * request clicks directly and look at the latch; the later ones use buttons that move when pressed
 * and count the frames until the press is written.
 */
#include "ui/UIManager.h"

#include "ui/UIFixture.h"
#include "ui/button/Btn_Down.h"
#include "ui/button/Btn_Extend.h"

namespace {

class LatchTest : public UIFixture {
protected:
    using eAction = eButtonActionType;
    // The number serves as both select index and unique type; the action decides which of them a
    // click writes.
    Btn_Default& Make(eAction action, int group, int number) {
        return AddButton<Btn_Default>(*m_canvas, "button", {0, 0, 10, 10}, [=](Btn_Default& button) {
            button.ActionType = action;
            button.GroupIndex = group;
            button.SelectIndex = number;
            button.UniqueType = static_cast<eButtonUniqueType>(number);
        });
    }
    static void Click(const Btn_Default& button) { UIManager::RequestBtnClick(button.Owner()); }
    // Reading empties the latch, so a second call in a row finds -1 in all three fields.
    static void Expect(int select, int uniq, int group) {
        const UIManager::sBtnEvt evt = UIManager::Instance()->GetAllBtnEvt();
        EXPECT_EQ(evt.m_select, select);
        EXPECT_EQ(static_cast<int>(evt.m_uniq), uniq);
        EXPECT_EQ(evt.m_group, group);
    }
};

TEST_F(LatchTest, KeepsWhatWasPressedUntilItIsRead) {
    UIManager& ui = *UIManager::Instance();
    Btn_Default& select = Make(eAction::Select, 10, 4);
    const Btn_Default& other = Make(eAction::List, 11, 7);
    const Btn_Default& back = Make(eAction::Unique, 0, 2000);
    const Btn_Default& yes = Make(eAction::Yes, 3, 0);

    Expect(-1, -1, -1);
    Click(select);
    Click(back);
    // The two kinds have fields of their own and don't overwrite each other, but they share the
    // group, where the later click wins: 0 instead of 10.
    Expect(4, 2000, 0);
    Expect(-1, -1, -1);

    Click(select);
    Click(other);
    // Select and List write the same field, so 7 replaces 4.
    Expect(7, -1, 11);

    // A list's cell gets another entry while it is recycled.
    select.SelectIndex = 9;
    Click(select);
    Expect(9, -1, 10);

    Click(yes);
    // An answer shows up here by its group alone, yet this read takes it away as well, as the next
    // line shows.
    Expect(-1, -1, 3);
    EXPECT_EQ(ui.GetBtnEvt(eAction::Yes), -1);

    Click(yes);
    EXPECT_EQ(ui.GetBtnEvt(eAction::Yes, true), 1);
    // Yes and No share one answer, so asking for either of them uses it up.
    EXPECT_EQ(ui.GetBtnEvt(eAction::No), -1) << "and takes the answer away";
    EXPECT_EQ(ui.GetBtnEvt(eAction::Yes), -1);

    Click(select);
    Click(back);
    EXPECT_EQ(ui.GetBtnEvt(eAction::Default), -1);
    EXPECT_EQ(ui.GetBtnEvt(eAction::Unique), 2000);
    // Reading the unique number took nothing else: the select index 9 and the group of the last
    // click are still there.
    Expect(9, -1, 0);
}

TEST_F(LatchTest, IgnoresButtonsThatCantBeUsedOrMeanNothing) {
    Btn_Default& nameless = Make(eAction::Select, 1, -1);
    // Having been made with -1, the button stays without meaning even with this index, whereas the
    // one above, made with 4, could change to 9.
    nameless.SelectIndex = 5;
    Click(nameless);
    Expect(-1, -1, -1);

    const Btn_Default& off = Make(eAction::Select, 1, 1);
    off.Get<Button>()->Interactable = false;
    Click(off);
    Expect(-1, -1, -1);
    // An empty reference has to be accepted without a crash.
    UIManager::RequestBtnClick({});
}

TEST_F(LatchTest, ForgetsClicksWheneverPointerInputIsSwitched) {
    const Btn_Default& button = Make(eAction::Select, 1, 1);
    UIManager& ui = *UIManager::Instance();
    Click(button);
    button.Get<Btn_Default>()->ButtonLongPressProc();
    // The call itself drops the click, whichever way it switches, but the long press is kept apart
    // and remains.
    ui.SetEventSystemEnable(true);
    Expect(-1, -1, -1);
    EXPECT_EQ(ui.GetAllLongPressBtnEvt().m_select, 1);
}

// A tap by finger on the middle of a button of 100 x 100 at the lower left.
void Tap(const std::function<void(TouchPhase)>& touch) {
    touch(TouchPhase::Began);
    touch(TouchPhase::Ended);
}

class PressTest : public UIFixture {
protected:
    /// The frames after the tap's last one in which something was written.
    static std::vector<int> Writes(int frames, const std::function<void(int)>& each = {}) {
        std::vector<int> found;
        for (int frame = 0; frame < frames; ++frame) {
            // The latch is read before the frame runs, so 0 is the state right after the tap.
            // Reading also clears it, which makes one press count once.
            if (UIManager::Instance()->GetAllBtnEvt().m_select >= 0) found.push_back(frame);
            if (each) each(frame);
            Frame();
        }
        return found;
    }
    static void TapAt(Vec2 at) {
        Tap([at](TouchPhase phase) { Touch(phase, at); });
    }
};

TEST_F(PressTest, WritesAfterItsMovementAndIgnoresPressesOnTheWay) {
    Btn_Down& button = AddSelect<Btn_Down>(*m_canvas, "button", {0, 0, 100, 100}, 1);
    const Vec2 rest{20, 10};
    button.Get<UIRect>()->SetAnchored(rest);  // a layout has moved it since it was made
    TapAt({50, 50});
    float lowest = rest.y;
    const std::vector<int> writes = Writes(20, [&](int frame) {
        // Falls into the movement of the first press. Were it accepted, a second frame would
        // appear beside 6.
        if (frame == 2) UIManager::RequestBtnClick(button.Owner());
        lowest = std::min(lowest, button.Get<UIRect>()->Anchored().y);
    });
    EXPECT_EQ(writes, std::vector<int>{6});
    EXPECT_FLOAT_EQ(lowest, rest.y - Btn_Down::MOVE_DIS);
    EXPECT_EQ(button.Get<UIRect>()->Anchored(), rest);

    TapAt({50, 50});
    EXPECT_EQ(Writes(20,
                     [&](int frame) {
                         // Switching the button off halfway cancels the press, and the button must
                         // be back at its place of rest instead of staying lowered.
                         if (frame == 3) button.Owner().SetActive(false);
                     }),
              std::vector<int>());
    button.Owner().SetActive(true);
    EXPECT_EQ(button.Get<UIRect>()->Anchored(), rest);
}

TEST_F(PressTest, OneMayBeginAnewAndWritesBoth) {
    Btn_Extend& button = AddSelect<Btn_Extend>(*m_canvas, "button", {0, 0, 100, 100}, 1);
    // Lets a new press break off the running movement. The second press comes at frame 2, before
    // the first has written at frame 3, and neither may be lost.
    button.m_force_kill_anim = true;
    UIManager::RequestBtnClick(button.Owner());
    const std::vector<int> writes = Writes(20, [&](int frame) {
        if (frame == 2) UIManager::RequestBtnClick(button.Owner());
    });
    EXPECT_EQ(writes.size(), 2u);
    EXPECT_EQ(writes[0], 3);
    // Pivot and scale must be back at their starting values even though one movement was cut short
    // by the next.
    EXPECT_EQ(button.Get<UIRect>()->Pivot(), Vec2());
    EXPECT_EQ(button.Owner().Place.Scale().xy(), (Vec2{1, 1}));
}

}  // namespace
