/*
 * Moves a colour between two ends, where m_rising picks the direction and m_now_time holds the
 * part of the swing already done.
 */
#include "effects/FlashSetting.h"

#include "platform/object/Clock.h"

void FlashSetting::Initialize() {
    m_now_color = DefaultColor;
    m_now_time = 0;
}

void FlashSetting::FlashProc() {
    const Color from = m_rising ? MinColor : MaxColor, to = m_rising ? MaxColor : MinColor;
    // A ProcTime of zero or less finishes the swing in one frame.
    m_now_time += ProcTime > 0 ? Clock::Delta() / ProcTime : 1;
    if (m_now_time < 1) {
        m_now_color = Lerp(from, to, m_now_time);
        return;
    }
    m_now_color = to;
    m_rising = !m_rising;
    m_now_time = 0;
}
