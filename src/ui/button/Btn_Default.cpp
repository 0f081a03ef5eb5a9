/*
 * Gets a button's events from UIManager at creation and runs them, with their sounds, on a press
 * or a long press.
 */
#include "ui/button/Btn_Default.h"

#include "app/audio/AudioManager.h"
#include "ui/UIManager.h"

COMPONENT(Btn_Default)

void Btn_Default::OnCreate() {
    UIManager* const ui = UIManager::Instance();
    if (!ui) return;
    // Only an empty event is registered, so one saved before creation is kept.
    if (!SelfEvent) ui->BtnEvtRegister(*this);
    if (!SelfLongPressEvent) ui->BtnEvtLongPressRegister(*this);
}

void Btn_Default::OnDestroy() {
    SelfEvent = nullptr;
    SelfLongPressEvent = nullptr;
}

void Btn_Default::ButtonProc() {
    UIManager::ClearSelectedObject();
    // Without an event, the press ends here and makes no sound either.
    if (!SelfEvent) return;
    SelfEvent();
    // Played after the event, so a sound changed by the event already applies.
    PlaySE();
}

void Btn_Default::ButtonLongPressProc() {
    UIManager::ClearSelectedObject();
    if (!SelfLongPressEvent) return;
    SelfLongPressEvent();
    PlayLongPressSE();
}

void Btn_Default::PlaySE() const {
    AudioManager* const audio = AudioManager::Instance();
    if (audio && !SeCancel) audio->SE_Play(SeName, SeForceStop);
}

void Btn_Default::PlayLongPressSE() const {
    AudioManager* const audio = AudioManager::Instance();
    if (audio && !SeCancel) audio->SE_Play(SeNameLongPress, SeForceStop);
}
