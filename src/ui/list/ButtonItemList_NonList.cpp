/*
 * A press and a call of RequestStatePush share one path, the action first and then the guide; only
 * the press makes a sound.
 */
#include "ui/list/ButtonItemList_NonList.h"

#include "platform/interface/UIRect.h"
#include "ui/UIManager.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(ButtonItemList_NonList)

void ButtonItemList_NonList::OnCreate() {
    Btn_Default::OnCreate();
    ListCtrl = Owner().GetAbove<Parent_BtnScroll>();
}

void ButtonItemList_NonList::ButtonProc() {
    UIManager::ClearSelectedObject();
    // RequestStatePush tests this too, but its return alone would not stop the sound.
    if (!SelfEvent) return;
    RequestStatePush(false);
    PlaySE();
}

void ButtonItemList_NonList::RequestStatePush(bool _skip_anim) {
    if (!SelfEvent) return;
    SelfEvent();
    if (ListCtrl) ListCtrl->RequestMove(Owner().GetOrAdd<UIRect>(), _skip_anim);
}
