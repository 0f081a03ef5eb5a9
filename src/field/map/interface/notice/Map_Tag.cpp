#include "field/map/interface/notice/Map_Tag.h"

#include "app/base/Util_Game.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/map/interface/notice/MapNameController.h"
#include "field/map/interface/notice/QuestTags.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Map_Tag)

namespace {
constexpr int ROOT_CHECK_FRAMES = 17;  // also a short rest between the end of a fade or a talk and the banner
}

void Map_Tag::Register(int _map_p, bool _is_map_load, bool _is_btl_after, bool _skip_map_name) {
    KillTask();
    // News that a map's first script announces must not take the place of a banner that has not been seen yet.
    if (!_is_map_load && m_name_enable && !m_name_started) return;
    m_name_started = false;
    // A refresh of the tags passes for a return from battle. It plays the banner again where that was on.
    m_is_btl_after = _is_btl_after && (!m_name_enable || m_is_btl_after);
    const bool is_same_place = _is_map_load && !SaveDataManager::Instance()->Rogue_IsEnable() &&
                               LoadDataManager::Instance()->Map_IsTagSkip(m_map_p, _map_p);
    m_name_enable = !m_is_btl_after && !_skip_map_name && !is_same_place;
    m_map_p = _map_p;
}

void Map_Tag::Proc() {
    m_need_proc_temp = !IsRunning();
    if (m_need_proc_temp) return;
    KillTask();
    Start(m_root_task, RootProc_Async());
}

void Map_Tag::CheckNeedProc() {
    if (m_need_proc_temp) Proc();
}

void Map_Tag::Stop() {
    if (m_root_task) m_need_proc_temp = true;
    KillTask();
}

void Map_Tag::KillTask() {
    for (TaskRef* task : {&m_root_task, &m_name_task, &m_qst_task}) task->Stop();
    m_name_ctrl->Hide();
    m_qst_ctrl->Hide();
}

bool Map_Tag::IsProcWaiting() {
    const EventManager& evt = *EventManager::Instance();
    const auto* loading = Util_Game::GetSingletonObjectComponent<LoadingManager>();
    return evt.Chr_IsChrEventNowProc() || evt.IsPlaying() || FadeManager::Instance()->IsFading() ||
           UserSceneManager::Instance()->IsNowSceneChange() || (loading && loading->IsNowLoading());
}

Task Map_Tag::RootProc_Async() {
    while (IsProcWaiting()) {
        for (int frame = 0; frame < ROOT_CHECK_FRAMES; ++frame) co_yield -1;
    }
    m_name_started = true;
    if (m_name_enable) Start(m_name_task, m_name_ctrl->Proc_Async(LoadDataManager::Instance()->Map_GetName(m_map_p)));
    Start(m_qst_task, m_qst_ctrl->Proc_Async());
}
