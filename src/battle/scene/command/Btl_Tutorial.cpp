/*
 * Plays the battle tutorial as one task that darkens the screen and goes through four pages in
 * turn. For each page it copies the parts concerned, lets the cursor bounce at one copy, shows the
 * text until it is confirmed, and destroys the copies again. After the last page it sets the flag
 * that IsNeed reads and requests the turn that works out the order.
 */
#include "battle/scene/command/Btl_Tutorial.h"

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/Btl_Cmd.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/Btl_Order_node.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "event/EventManager.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/interface/Button.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/object/TimedChange.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(Btl_Tutorial)

namespace {

constexpr float FILTER_MAX_ALPHA = 180.0f / 255, FILTER_FADE_TIME = 0.15f, END_TIME = 0.25f;
constexpr float BTN_WAIT_TIME = 1, BTN_AFTER_WAIT_TIME = 0.15f;
constexpr float SCROLL_SPD = 15;
constexpr float CURSOR_MOVE_CNT = 3, CURSOR_DIS = 30, CURSOR_ANIM_SPD = 100;

/// A page's text, and how the cursor lies on its copy.
struct sPage {
    int m_text_id;
    Vec2 m_pos;
    float m_rotation;
    Vec2 m_anchor, m_pivot;
    Vec2 m_bounce;
};
// Indexed by the value of eTgt, so the rows must keep the order of that enum.
constexpr sPage PAGES[] = {
    {LocaleTextNames::TUTO_BTL_ORDER_ID, {-2.41f, -27.93f}, 0, {0, 0.5f}, {1, 0.5f}, {-1, 0}},
    {LocaleTextNames::TUTO_BTL_ACTION_ID, {0, 250}, -90, {0.5f, 1}, {0.5f, 0}, {0, -1}},
    {LocaleTextNames::TUTO_BTL_SP_ID, {0, 200}, -90, {0.5f, 1}, {0.5f, 0}, {0, -1}},
    {LocaleTextNames::TUTO_BTL_OPTION_ID, {0, -150}, 90, {1, 1}, {1, 1}, {0, -1}},
};

template <class... T>
void RemoveAll(Object& tree) {
    const auto remove = [](const auto& components) {
        for (Component* component : components) component->Owner().RemoveNow(*component);
    };
    (remove(tree.AllBelow<T>(true)), ...);
}

}  // namespace

bool Btl_Tutorial::IsNeed() { return !EventManager::Instance()->CheckFlg(ConstantName::FLG_TUTO_BTL); }

void Btl_Tutorial::Proc() {
    if (!m_task) Start(m_task, Proc_Async());
}

Task Btl_Tutorial::Proc_Async() {
    m_cvs->SetActive(true);
    co_await Util::FadeGroup(m_filter, 0, FILTER_MAX_ALPHA, FILTER_FADE_TIME);
    for (const eTgt tgt : {eTgt::Order, eTgt::Action, eTgt::SP, eTgt::Option}) {
        // The first page follows the fade directly; the later ones leave a short pause after the
        // press.
        if (tgt != eTgt::Order) co_await WaitSeconds(BTN_AFTER_WAIT_TIME);
        co_await Point_Async(tgt);
        co_await Explain_Async(tgt);
        DestroyTgt();
    }
    co_await Util::FadeGroup(m_filter, FILTER_MAX_ALPHA, 0, END_TIME);
    m_cvs->SetActive(false);
    // Set after the last page, so a tutorial that is broken off before this point is still needed.
    EventManager::Instance()->ms_EV_EF_ON(ConstantName::FLG_TUTO_BTL);
    Btl().RequestTurnChange(BattleCycle::TURN_CALC_ORDER);
}

Task Btl_Tutorial::Point_Async(eTgt _tgt) {
    const sPage& page = PAGES[static_cast<int>(_tgt)];
    Object& cursor = m_cursor->Owner();
    // As a child of the copy the cursor takes its anchor and offset from the copy's rectangle,
    // wherever that lies on the screen.
    cursor.SetParent(&Create(_tgt), Keep::Local);
    cursor.SetActive(true);
    cursor.Place.SetAngle(page.m_rotation);
    m_cursor->SetAnchors(page.m_anchor, page.m_anchor);
    m_cursor->SetPivot(page.m_pivot);

    // The whole way of the bounce: 3 times there and back over 30 units makes 180, which at 100
    // units a second takes 1.8 seconds. The window opens after that, since Proc_Async awaits this
    // task first.
    constexpr float WAY = CURSOR_MOVE_CNT * 2 * CURSOR_DIS;
    co_await TimedChange(WAY / CURSOR_ANIM_SPD, [&](float rate) {
        m_cursor->SetAnchored(page.m_pos + page.m_bounce * Util::Pingpong(rate * WAY, CURSOR_DIS));
    });
}

/// The button is locked for a moment, so that a hasty tap doesn't skip a page.
Task Btl_Tutorial::Explain_Async(eTgt _tgt) {
    m_window->SetActive(true);
    m_text->SetText(LocaleTextNames::GetLocaleText(PAGES[static_cast<int>(_tgt)].m_text_id));
    Util_Extension::UpdatePreferredSize(*m_text->GetTextCtrl(), false, true);
    // The pages share one content, so it goes back to its start in case the last page was left
    // scrolled.
    m_scroll->Content->SetAnchored({});
    m_scroll->SetVerticalScrollBarActive();
    m_hk->Initialize();

    UIManager& ui = *UIManager::Instance();
    constexpr int OK = static_cast<int>(eButtonUniqueType::Menu_Common_Yes);
    for (const Ramp lock(Clock::Now(), BTN_WAIT_TIME); ui.GetBtnEvt(eButtonActionType::Unique, true) != OK;) {
        Util_Extension::SetInteractable_Color(*m_btn, lock.Done(Clock::Now()));
        m_scroll->HardkeyScroll(false, 0, true, SCROLL_SPD, ScrollRectCustom::eKeyAxis::Vertical);
        m_hk->KeyProc();
        // The pad's button asks for a click on the same button, so a press arrives through the
        // loop's condition like a tap.
        if (GamePadController::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(m_btn->Owner());
        co_yield -1;
    }
    // Clears the confirming press, so that it isn't carried into the next page.
    ui.ResetBtnData();
    m_window->SetActive(false);
}

Object& Btl_Tutorial::Create(eTgt _tgt) {
    const BattleScene& btl = Btl();
    switch (_tgt) {
        case eTgt::Order:
            return CopyPicture(btl.Order().GetFrame());
        case eTgt::Action:
            btl.Cmd().SetCmdDarkAllOff();  // the entrance of a quest enemy leaves them dark
            // A copy takes over the look of its source at this moment, so the commands have to be
            // lit before they are copied.
            CopyPicture(btl.Cmd().GetCmd(Btl_Cmd::CMD_SKL));
            return CopyPicture(btl.Cmd().GetCmd(Btl_Cmd::CMD_ATK));
        case eTgt::SP:
            return CopyPicture(*btl.Panels().Aly_GetUI(0).m_sp_bar->Owner().Parent());
        case eTgt::Option:
            break;
    }
    CopyPicture(btl.Option().GetAutoBtn());
    CopyPicture(btl.Option().GetLogBtn());
    CopyPicture(btl.Option().GetSpdBtn());
    return CopyPicture(btl.Option().GetEscapeBtn());
}

/// The copy lies exactly over its source, and is nothing but a picture.
Object& Btl_Tutorial::CopyPicture(Object& _source) {
    Object& copy = _source.Copy(m_create_space.Get(), Keep::World);
    // Button parts left in the copy could still react to presses, and a group or canvas could
    // still alter how it is drawn.
    RemoveAll<Btl_Order_node, Btn_Default, Button, ButtonDarkState, CanvasGroup, Canvas>(copy);
    return copy;
}

void Btl_Tutorial::DestroyTgt() {
    // The cursor is a child of a copy here, so it must move out before the copies go, or it would
    // be destroyed with them and missing on the next page.
    m_cursor->Owner().SetParent(m_cvs.Get(), Keep::Local);
    m_cursor->Owner().SetActive(false);
    for (int i = 0; i < m_create_space->ChildCount(); ++i) m_create_space->ChildAt(i)->Destroy();
}
