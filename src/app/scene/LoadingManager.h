#pragma once

#include <functional>
#include <memory>
#include <string>

#include "app/base/FastString.h"
#include "app/scene/LoadingManagerObject.h"
#include "platform/object/Component.h"

class LoadingCanvas;
class Template;

/// Runs one loading job at a time behind the loading screen, with pointer input off. Get it with
/// `Util_Game::GetSingletonObjectComponent<LoadingManager>`. It is persistent, so a job survives a scene change.
/// A job is a task that yields the fraction of its current step, or -1, and calls AddProgress after each step. A job
/// that is a member of a scene keeps running after the scene is destroyed, but must then not use the scene's
/// references.
class LoadingManager : public Component {
public:
    using TaskFactory = std::function<Task()>;

    /// Starts a job of `_load_cnt` steps. With `_skip_after_hide` the screen stays up for the next job.
    void StartJob(TaskFactory _func, int _load_cnt, bool _gauge_enable, bool _skip_after_hide = false);

    // StartJob in three calls, which must be made in this order and in one frame

    void InitFunc(bool _gauge_enable, bool _skip_after_hide);
    void SetFunc(TaskFactory _func, int _load_cnt);
    /// Starts the job. With both numbers given, the caption shows them as "1/3".
    void PlayFunc(int _now_cnt = -1, int _max_cnt = -1);

    /// Counts one finished step of the job.
    void AddProgress();
    /// Calls AddProgress if a manager exists.
    static void CountStep();
    bool IsNowLoading() const { return m_now_loading; }
    bool IsCanvasExist() const { return bool(m_cvs); }
    /// Removes the loading screen immediately.
    void Release();

    std::shared_ptr<LoadingManagerObject> m_so;
    std::shared_ptr<Template> m_prefab;
    FIELDS(m_so, m_prefab)

protected:
    void OnDestroy() override { m_func = nullptr; }

private:
    Task Load_Async();
    Task RunJob_Async();
    Task LoadDetail_Async();
    Task LoadText_Async();
    Task LoadChip_Async();
    void StopAnimations();
    void ResetCanvas(bool _is_hide);
    void SetGauge(float _rate);

    Ref<Object> m_cvs;
    Ref<LoadingCanvas> m_ctrl;
    bool m_now_loading = false;
    bool m_skip_hide = false;  // the screen is up already
    bool m_skip_after_hide = false;
    TaskFactory m_func;
    int m_proc_cnt = 0, m_proc_cnt_max = 1;
    bool m_gauge_enable = true;
    TaskRef m_load;
    bool m_is_hiding = false;  // the job is done, and the screen fades out
    TaskRef m_detail_anim, m_text_anim, m_chip_anim;
    int m_text_cnt = 0;
    std::u16string m_text_base;
    FastString m_text_fs;
};
