#pragma once

#include <memory>
#include <vector>

#include "battle/scene/BattlePart.h"
#include "battle/scene/staging/cViewData.h"

/// The queue of everything that a battle shows over time. A playback turns the records of the rules into commands; the
/// turn states and scripts add their own.
class BattleStaging : public BattlePart {
public:
    using Queue = std::vector<std::unique_ptr<cViewData>>;

    /// Appends an empty command. The caller calls one of its setters at once.
    cViewData& Add(sViewFlow _flow);
    const Queue& GetQueue() const { return m_view_list; }
    bool IsEmpty() const { return m_view_list.empty(); }
    /// Returns true while a command has not started, or runs and is waited for.
    bool IsHoldingTurn() const;
    /// Starts the first command. The queue never does that by itself: a turn change and the view state call this.
    void PermitHead();
    /// Plays one frame of the queue and turns the pages of the buff icons.
    void ViewDataProc();

    /// Turns the waiting records into commands: within this call, or as soon as their effects have loaded.
    void ViewCtrl_Proc();
    /// Returns true while a playback waits for effects to load.
    bool ViewCtrl_IsNowWait() const { return static_cast<bool>(m_playback); }

private:
    Task ViewCtrl_Proc_Async();
    void Buf_PageProc();

    Queue m_view_list;
    TaskRef m_playback;
    int m_eff_entry_base = 0;    // effect entries of the earlier playbacks
    float m_buf_page_timer = 0;  // battle time until the next page
};
