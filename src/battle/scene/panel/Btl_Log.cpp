/*
 * Writes each battle entry twice, as a line of the window and as a caption. `Append` puts a copy
 * into two queues, and two separate tasks empty them, each at its own pace. The window makes lines
 * up to its limit and then reuses the oldest, while captions are made and destroyed one by one.
 */
#include "battle/scene/panel/Btl_Log.h"

#include "app/base/Util_Extension.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/panel/Btl_LogNode.h"
#include "battle/scene/panel/Btl_LogQuick.h"
#include "platform/asset/Template.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(Btl_Log)

namespace {

constexpr float NODE_SPACE = 15, QUICK_LOG_NODE_SPACE = 5, KEY_SCROLL_STEP = 15;
constexpr float QUICK_LOG_RISE_TIME = 0.6f;  // divided by the battle speed

/// Puts lines or captions below each other and returns the lower end of the stack.
template <class List>
float Stack(const List& _list, float _space, float _top = 0) {
    // Heights of 30 and 40 with a space of 15 give the tops 0 and 45 and return 100, so the space
    // after the last one is included.
    float top = _top;
    for (const auto& one : _list) {
        one->SetTop(top);
        top += one->GetHeight() + _space;
    }
    return top;
}

}  // namespace

void Btl_Log::Initialize() {
    m_log_max = SaveDataManager::Instance()->Sys_IsLowMode() ? LOG_LEN_LOW : LOG_LEN;
    SetEnable(false);
    StackLines();
}

void Btl_Log::SetEnable(bool _enable) {
    m_enable = _enable;
    // The window is only made transparent and lets the pointer through, so lines can still be
    // written and stacked while it is closed.
    m_main_log_cvs_grp->SetAlpha(_enable ? 1 : 0);
    m_main_log_cvs_grp->BlocksPointer = _enable;
}

void Btl_Log::HardkeyScroll() {
    m_main_log_scroll_rect->HardkeyScroll(false, 0, true, KEY_SCROLL_STEP, ScrollRectCustom::eKeyAxis::Vertical);
}

void Btl_Log::Register(const sLogEntry& _entry) {
    Append(_entry);
    ProcStart();
}

void Btl_Log::Append(sLogEntry _entry) {
    // The name is taken now and not when the line is written, so a later change of name does not
    // alter entries that still wait.
    _entry.m_chr_name = Btl().GetChr(_entry.m_is_aly, _entry.m_chr_p).GetName();
    m_temps.push_back(_entry);
    m_quick_temps.push_back(_entry);
}

void Btl_Log::ProcStart() {
    // A running task finds new entries by itself, since its loop tests the queue again each frame.
    // It reads the battle speed only at its start.
    if (!m_task) Start(m_task, ProcAsync());
    if (!m_quick_task) Start(m_quick_task, Quick_ProcAsync());
}

Task Btl_Log::ProcAsync() {
    const float speed = Btl().GetBtlSpd();
    while (!m_temps.empty()) {
        // A full window waits until its oldest line has arrived, and then uses it again.
        if (m_log_list.size() < m_log_max || !m_log_list.front()->IsMoving()) {
            WriteLine(m_temps.front(), speed);
            m_temps.pop_front();
        }
        co_yield -1;
    }
}

void Btl_Log::WriteLine(const sLogEntry& _entry, float _speed) {
    if (m_log_list.size() < m_log_max) {
        m_log_list.emplace_back(m_line_prefab->Make(&m_main_log_create_space->Owner()).Get<Btl_LogNode>());
    } else {
        // Moves the oldest line to the end, which keeps the list in order from old to new without
        // making another object.
        m_log_list.push_back(m_log_list.front());
        m_log_list.pop_front();
    }
    m_log_list.back()->Setup(_entry, !m_enable, _speed);
    // Has to follow `Setup`, which fits the line to its text, as the stack is built from these
    // heights.
    StackLines();
}

void Btl_Log::StackLines() {
    m_main_log_empty->SetActive(m_log_list.empty());
    Util_Extension::SetSizeDeltaH(*m_main_log_create_space, Stack(m_log_list, NODE_SPACE));
    m_main_log_scroll_rect->SetVerticalScrollBarActive();
    Util_Extension::SetAnchoredPositionY(*m_main_log_create_space, m_main_log_scroll_rect->Hidden().y);
}

Task Btl_Log::Quick_ProcAsync() {
    const float speed = Btl().GetBtlSpd();
    // The others rise to the place of one that has gone.
    float way = 0;
    Ramp rise;
    while (!m_quick_temps.empty() || !m_quick_proc_list.empty()) {
        // All live equally long, so the oldest one ends first.
        while (!m_quick_proc_list.empty() && !m_quick_proc_list.front()->IsMoving()) {
            // Adds the gone caption to what is left of the running rise, so that nothing jumps. If
            // `way` is 45 and half risen, 22.5 is left. When a caption 40 high goes, the new way
            // is 22.5 + 40 + 5 = 67.5, just where the next one stands.
            way = way * (1 - rise.Rate(Clock::Now())) + m_quick_proc_list.front()->GetHeight() + QUICK_LOG_NODE_SPACE;
            rise = Ramp(Clock::Now(), QUICK_LOG_RISE_TIME / speed);
            m_quick_proc_list.front()->Owner().Destroy();
            m_quick_proc_list.pop_front();
        }
        // With nobody left to rise, the next caption starts at the top and not below a gap.
        if (m_quick_proc_list.empty()) way = 0;
        // Entries beyond the limit stay queued until the oldest caption has ended.
        if (!m_quick_temps.empty() && m_quick_proc_list.size() < QUICK_LOG_MAX_LEN) {
            Btl_LogQuick& caption = *m_quick_prefab->Make(m_quick_log_create_space.Get()).Get<Btl_LogQuick>();
            caption.Setup(m_quick_temps.front(), speed);
            m_quick_temps.pop_front();
            m_quick_proc_list.emplace_back(caption);
        }
        Stack(m_quick_proc_list, QUICK_LOG_NODE_SPACE, way * (1 - rise.Rate(Clock::Now())));
        co_yield -1;
    }
}
