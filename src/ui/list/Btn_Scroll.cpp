/*
 * A press moves the list's cursor to this cell, runs the action and then sends the guide here.
 */
#include "ui/list/Btn_Scroll.h"

#include "platform/interface/Button.h"
#include "platform/interface/UIRect.h"
#include "ui/UIManager.h"
#include "ui/list/Parent_BtnScroll.h"
#include "ui/list/ScrollCustom.h"

COMPONENT(Btn_Scroll)

void Btn_Scroll::OnCreate() {
    Btn_Default::OnCreate();
    m_ctrl = Owner().GetAbove<Parent_BtnScroll>();
}

UIRect& Btn_Scroll::GetRect() const { return Owner().GetOrAdd<UIRect>(); }
Button* Btn_Scroll::GetBtn() const { return Get<Button>(); }

void Btn_Scroll::ButtonProc() {
    UIManager::ClearSelectedObject();
    // Without an action there is no move and no sound.
    if (!SelfEvent) return;
    if (ScrollCustom* list = Owner().GetAbove<ScrollCustom>()) list->SetCursor(this);
    // Members are still used after this call, so the action must leave the cell alive.
    SelfEvent();
    if (m_ctrl) m_ctrl->RequestMove(GetRect(), m_skip_cursor_anim);
    PlaySE();
}
