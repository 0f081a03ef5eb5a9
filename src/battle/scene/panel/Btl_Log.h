#pragma once

#include <deque>
#include <memory>

#include "battle/scene/BattlePart.h"
#include "battle/scene/panel/sLogEntry.h"

class Btl_LogNode;
class Btl_LogQuick;
class CanvasGroup;
class ScrollRectCustom;
class Template;
class UIRect;

/// The battle log: a window with the latest lines, and short captions that slide in at the right edge. Both are written
/// whether the window is open or not, one entry a frame.
class Btl_Log : public BattlePart {
public:
    static constexpr size_t LOG_LEN = 40, LOG_LEN_LOW = 20, QUICK_LOG_MAX_LEN = 4;

    /// Hides the window.
    void Initialize();
    /// Queues an entry. It is written once `ProcStart` has been called.
    void Append(sLogEntry _entry);
    void ProcStart();
    /// Queues an entry and starts writing.
    void Register(const sLogEntry& _entry);
    void SetEnable(bool _enable);
    bool IsEnable() const { return m_enable; }
    /// Scrolls the window by the held direction keys, for one frame.
    void HardkeyScroll();

    std::shared_ptr<Template> m_line_prefab, m_quick_prefab;
    Ref<CanvasGroup> m_main_log_cvs_grp;
    Ref<UIRect> m_main_log_create_space;
    Ref<ScrollRectCustom> m_main_log_scroll_rect;
    Ref<Object> m_main_log_empty, m_quick_log_create_space;
    FIELDS(m_line_prefab, m_quick_prefab, m_main_log_cvs_grp, m_main_log_create_space, m_main_log_scroll_rect,
           m_main_log_empty, m_quick_log_create_space)

private:
    Task ProcAsync();
    Task Quick_ProcAsync();
    void WriteLine(const sLogEntry& _entry, float _speed);
    void StackLines();

    bool m_enable = true;
    size_t m_log_max = LOG_LEN;
    std::deque<sLogEntry> m_temps, m_quick_temps;
    std::deque<Ref<Btl_LogNode>> m_log_list;  // the oldest first
    std::deque<Ref<Btl_LogQuick>> m_quick_proc_list;
    TaskRef m_task, m_quick_task;
};
