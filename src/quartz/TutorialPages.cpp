/*
 * Shows one child at a time and turns to the next on a tap or a key. Begin shows the first page,
 * and MainProc then turns at most one page a frame. The end is reached when the page number equals
 * the number of children.
 */
#include "quartz/TutorialPages.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "quartz/TutorialBalloon.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/TouchManager.h"

COMPONENT(TutorialPages)

void TutorialPages::Begin() { ShowPage(0); }

void TutorialPages::ShowPage(int _page) {
    m_page = _page;
    for (int i = 0; i < Owner().ChildCount(); ++i) Owner().ChildAt(i)->SetActive(i == _page);
    // The turn after the last page finds no child here. For the others, Fit has to follow
    // SetActive, since it needs an active balloon.
    if (const Object* page = Owner().ChildAt(_page)) page->Get<TutorialBalloon>()->Fit();
}

bool TutorialPages::IsTurnPushed() const {
    return TouchManager::Instance()->CheckTouch(m_on_click ? eTouch::Click : eTouch::Began) ||
           GamePadController::PUSH_CIRCLE_ONE() || (m_cross_turns && GamePadController::PUSH_CROSS_ONE());
}

bool TutorialPages::MainProc() {
    // A tap that turns a page may also hit a lifted button, which must not act after the last page.
    UIManager::Instance()->ResetBtnData();
    UIManager::Instance()->ResetLongPressBtnData();
    if (!IsTurnPushed()) return false;
    AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    ShowPage(m_page + 1);
    return m_page >= Owner().ChildCount();
}
