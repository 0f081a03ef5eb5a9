/*
 * Prepares and polls a question panel: the caller first runs Prepare, fades m_space in, enables
 * the buttons, then calls InputProc each frame.
 */
#include "app/start/PromptPanel.h"

#include "platform/interface/CanvasGroup.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"

void PromptPanel::SetActive(bool _enable) const { m_space->Owner().SetActive(_enable); }

void PromptPanel::Prepare() const {
    m_space->SetAlpha(0);
    m_space->Interactable = false;
    SetActive(true);
    m_hk->Initialize();
}

void PromptPanel::SetInteractable(bool _enable) const {
    m_space->Interactable = _enable;
    UIManager::Instance()->ResetBtnData();
}

eButtonUniqueType PromptPanel::InputProc() const {
    m_hk->KeyProc();
    // The back key is passed on as a click on m_back_btn, so it needs no result of its own.
    if (GamePadController::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(m_back_btn);
    return static_cast<eButtonUniqueType>(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique));
}
