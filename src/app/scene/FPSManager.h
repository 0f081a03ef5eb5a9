#pragma once

#include <memory>

#include "app/scene/FPSManagerObject.h"
#include "platform/object/Component.h"

/// Sets how often the game draws and how fast its time runs, and counts the play time.
class FPSManager : public Component {
public:
    int GetFPS() const { return m_prev_frame_cnt; }
    void UpdateSyncCnt();
    void UpdateTargetFrameRate();
    void UpdateTimeScale();

    /// Frames since the start. Goes back to 0 after 999,999.
    static inline int m_total_frame_cnt = 0;
    /// Sets the mark from which frames are counted in a debugger.
    static void FrameCntStart();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnStep() override;
    void OnPause(bool _pause) override;

private:
    void CountPlayTime();
    void CountFrames();

    std::shared_ptr<FPSManagerObject> m_self;
    eFpsSyncType m_sync_type = eFpsSyncType::Sync;
    int m_frame_cnt = 0, m_prev_frame_cnt = 0;  // since the last full second, and in the one before
    double m_next_time = 0;                     // the end of this second
    float m_duration = 0;                       // play time that is not yet in the save state
    bool m_resume = false;                      // set on resuming, so that time in the background is not counted
};
