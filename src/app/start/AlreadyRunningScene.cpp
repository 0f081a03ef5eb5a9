/*
 * Shows one notice, opaque and open to input from the start without a fade, and quits on its Yes
 * button.
 */
#include "app/start/AlreadyRunningScene.h"

#include "platform/device/Device.h"
#include "platform/interface/CanvasGroup.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(AlreadyRunningScene)

void AlreadyRunningScene::OnStart() {
    m_notice.Prepare();
    m_notice.m_space->SetAlpha(1);
    m_notice.SetInteractable(true);
}

void AlreadyRunningScene::OnStep() {
    if (m_notice.InputProc() == eButtonUniqueType::Menu_Common_Yes) Device::Quit();
}
