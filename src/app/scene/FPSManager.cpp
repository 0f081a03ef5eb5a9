/*
 * Applies the sync, frame rate and time scale settings at the start, then counts play time and
 * frames in every step. The settings come from the asset list, or from defaults if it has none.
 * OnCreate must run before the Update methods, which read m_self unchecked.
 */
#include "app/scene/FPSManager.h"

#include "app/base/AssetObjectList.h"
#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "platform/device/Device.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/button/Btn_Tab.h"

namespace {

constexpr int TOTAL_FRAME_MAX = 999999;

}  // namespace

COMPONENT(FPSManager)
SETTINGS(FPSManagerObject)

void FPSManager::OnCreate() {
    const AssetObjectList* list = Util_Game::GetAssetObjectList();
    if (list) m_self = list->GetData<FPSManagerObject>();
    if (!m_self) m_self = std::make_shared<FPSManagerObject>();
}

void FPSManager::OnStart() {
    m_sync_type = m_self->SyncTypeAndroid;
    UpdateSyncCnt();
    UpdateTargetFrameRate();
    UpdateTimeScale();
    m_next_time = Clock::RealTime() + 1;
}

void FPSManager::UpdateSyncCnt() { Device::SetSync(static_cast<int>(m_sync_type)); }

void FPSManager::UpdateTargetFrameRate() {
    if (m_sync_type == eFpsSyncType::NonSync) Device::SetTargetRate(m_self->TargetFrameRate);
}

void FPSManager::UpdateTimeScale() { Clock::SetScale(m_self->GameSpeed); }

// Keeps a mark that is already set, so pausing again before the next step does not lose it.
void FPSManager::OnPause(bool _pause) { m_resume = m_resume || !_pause; }

void FPSManager::OnStep() {
    CountPlayTime();
    CountFrames();
}

void FPSManager::CountPlayTime() {
    if (std::exchange(m_resume, false)) return;
    m_duration += Clock::RealDelta();
    if (m_duration < 1) return;
    const int seconds = static_cast<int>(m_duration);
    // The fraction is carried over: 1.25 s saves 1 and leaves 0.25.
    m_duration -= static_cast<float>(seconds);
    if (SaveDataManager* save = SaveDataManager::Instance()) save->User_AddPlayTime(seconds);
}

void FPSManager::CountFrames() {
    ++m_frame_cnt;
    if (Clock::RealTime() >= m_next_time) {
        m_prev_frame_cnt = std::exchange(m_frame_cnt, 0);
        // Moves on from the planned time, not from now, so lateness does not add up. After a stall
        // of several seconds, the next steps each close one second until it has caught up.
        m_next_time += 1;
    }
    if (++m_total_frame_cnt <= TOTAL_FRAME_MAX) return;
    m_total_frame_cnt = 0;
    Btn_Tab::ResetProcFrame();
}

void FPSManager::FrameCntStart() { Util::m_frame = m_total_frame_cnt; }
