/*
 * Holds the queue of view commands, plays it frame by frame and fills it from the records of the
 * rules. `ViewCtrl_Proc` starts a task that waits for effects, takes the records and has a
 * playback append commands through `Add`. `ViewDataProc` then plays them and passes the permission
 * to start from one command to the next.
 */
#include "battle/scene/staging/BattleStaging.h"

#include <algorithm>

#include "battle/scene/BattleScene.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/staging/TurnViewPlayback.h"
#include "platform/object/Clock.h"

COMPONENT(BattleStaging)

namespace {

constexpr float BUF_CHANGE_TIME = 3;

}  // namespace

// Commands are allocated one by one, so a reference to one stays valid when the vector grows, even
// while `ViewDataProc` is playing it.
cViewData& BattleStaging::Add(sViewFlow _flow) {
    return *m_view_list.emplace_back(std::make_unique<cViewData>(Btl(), _flow));
}

bool BattleStaging::IsHoldingTurn() const { return !std::ranges::all_of(m_view_list, &cViewData::IsTurnProcessBack); }

void BattleStaging::PermitHead() {
    if (!IsEmpty()) m_view_list.front()->PermitPlay();
}

void BattleStaging::ViewDataProc() {
    // What a command appends waits for the next frame.
    bool is_free = false;
    for (size_t i = 0, cnt = m_view_list.size(); i < cnt; ++i) {
        cViewData& command = *m_view_list[i];
        // A command that lets the queue go on frees the next one within the same frame. The first
        // gets no permission here.
        if (is_free) command.PermitPlay();
        is_free = command.Play();
    }
    std::erase_if(m_view_list, [](const auto& command) { return command->IsDestorySelf(); });
    Buf_PageProc();
}

void BattleStaging::Buf_PageProc() {
    // The timer runs in battle time: at speed 2 a page lasts 1.5 real seconds instead of 3.
    m_buf_page_timer -= Clock::Delta() * Btl().GetBtlSpd();
    if (m_buf_page_timer >= 0) return;
    m_buf_page_timer = BUF_CHANGE_TIME;
    for (const bool is_aly : {true, false}) {
        for (const auto& panel : Btl().Panels().GetSide(is_aly)) panel->Buf_SpriteProc();
    }
}

void BattleStaging::ViewCtrl_Proc() {
    BattleScene& btl = Btl();
    btl.ForEachChr([&](Chr_Root& chr) { btl.Buf_Upd_ViewProc(chr, btl.m_turn_proc_order); });
    // A playback that waits for its effects takes the new records along.
    if (!btl.m_turn_views.empty() && !m_playback) Start(m_playback, ViewCtrl_Proc_Async());
}

Task BattleStaging::ViewCtrl_Proc_Async() {
    while (Btl().Effects().ViewCtrl_Eff_IsLoading()) co_yield -1;
    // The records are taken after the wait, so those added meanwhile are included, and the list is
    // left empty so that none is translated twice.
    TurnViewPlayback playback(Btl(), std::exchange(Btl().m_turn_views, {}), m_eff_entry_base);
    playback.Translate();
    // The next playback numbers its effects from 0 again. If this one used entries 0 to 2, the
    // base grows by 3 and the two cannot be confused.
    m_eff_entry_base += playback.GetEffEntryCnt();
}
