/*
 * Plays the save icon as a task that steps through the sheet and then disables the canvas and the
 * object. A restart stops the running task first, so two never move the same icon.
 */
#include "ui/SaveWriteIconController.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/RawImage.h"
#include "platform/object/Clock.h"

COMPONENT(SaveWriteIconController)

void SaveWriteIconController::OnCreate() { SetEnable(false); }

void SaveWriteIconController::SetEnable(bool _enable) {
    m_cvs->SetEnabled(_enable);
    Owner().SetActive(_enable);
}

void SaveWriteIconController::ProcStart() {
    Stop();
    SetEnable(true);
    Start(m_proc, Icon_Async());
}

void SaveWriteIconController::Stop() {
    m_proc.Stop();
    Util_Extension::SetAlpha(*m_icon, 0);
}

Task SaveWriteIconController::Icon_Async() {
    Util_Extension::SetAlpha(*m_icon, 1);
    // Nine frames of 0.2 seconds take about 1.8 seconds. Frame 2 starts at 2 * 0.109375 = 0.21875
    // of the sheet's width.
    for (int frame = 0; frame < RAW_LEN; ++frame) {
        m_icon->SetTexRect({static_cast<float>(frame) * RAW_W, 0, RAW_W, 1});
        for (const double next = Clock::Now() + SHOW_TIME; Clock::Now() < next;) co_yield -1;
    }
    Util_Extension::SetAlpha(*m_icon, 0);
    SetEnable(false);
}
