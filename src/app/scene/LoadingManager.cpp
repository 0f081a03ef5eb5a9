/*
 * Plays a job behind a canvas that is made on demand. PlayFunc starts Load_Async, which fades the
 * canvas in, passes control to RunJob_Async and fades the canvas out again, while three separate
 * tasks animate the details, the caption and the chip. The gauge is computed from the fractions
 * that the job yields and the steps it counts. If a job keeps the screen up, m_skip_hide tells the
 * next one to leave out the fade-in and the restart of the animations; otherwise Release destroys
 * the canvas.
 */
#include "app/scene/LoadingManager.h"

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/locale/LocaleTextNames.h"
#include "app/scene/LoadingCanvas.h"
#include "platform/asset/Template.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"

COMPONENT(LoadingManager)
COMPONENT(LoadingCanvas)
SETTINGS(LoadingManagerObject)

namespace {

constexpr int TEXT_MAX_CNT = 2;  // one to three dots
constexpr int CHIP_RAW_CNT = 14;
// Width of one frame as a fraction of the texture. The 14 frames end at 0.984375, so a narrow
// strip at the right edge is not shown.
constexpr float CHIP_RAW_W = 0.0703125f;
constexpr float CHIP_ANIM_TIME = 0.2f;
constexpr float GAUGE_MIN = 0.01f;
constexpr float DETAIL_WAIT_TIME = 0.5f, DETAIL_FADE_TIME = 0.2f;

void EnablePointer(bool enable) {
    if (UIManager* ui = UIManager::Instance()) ui->SetEventSystemEnable(enable);
}

}  // namespace

void LoadingManager::StartJob(TaskFactory _func, int _load_cnt, bool _gauge_enable, bool _skip_after_hide) {
    InitFunc(_gauge_enable, _skip_after_hide);
    SetFunc(std::move(_func), _load_cnt);
    PlayFunc();
}

void LoadingManager::InitFunc(bool _gauge_enable, bool _skip_after_hide) {
    m_func = nullptr;
    m_proc_cnt = 0;
    m_gauge_enable = _gauge_enable;
    m_skip_after_hide = _skip_after_hide;
}

void LoadingManager::SetFunc(TaskFactory _func, int _load_cnt) {
    m_func = std::move(_func);
    // At least 1, because the gauge divides by it.
    m_proc_cnt_max = std::max(_load_cnt, 1);
}

void LoadingManager::PlayFunc(int _now_cnt, int _max_cnt) {
    // A canvas is still there if the last job kept it up or is just fading out; it is then used
    // again.
    if (!m_cvs) {
        Object& canvas = m_prefab->Make(&Owner());
        m_cvs = canvas;
        m_ctrl = canvas.Get<LoadingCanvas>();
        ResetCanvas(true);
    }
    m_text_base = LocaleTextNames::GetLocaleText(LocaleTextNames::LOAD_NOW_LOADING_ID);
    if (_now_cnt != -1 && _max_cnt != -1) {
        m_text_base = m_text_fs.Set(m_text_base).Append(u" ").Append(_now_cnt).Append(u"/").Append(_max_cnt).ToString();
    }
    m_ctrl->LoadText->Set(m_text_base);
    m_text_cnt = 0;
    if (std::exchange(m_is_hiding, false)) m_load.Stop();  // or the last job would take the screen away from this one
    Start(m_load, Load_Async());
    if (m_skip_hide) return;  // the animations are still running from the previous job
    // If a fade-out was cut short above, Release was not reached and the old animations may still
    // be running.
    StopAnimations();
    Start(m_detail_anim, LoadDetail_Async());
    Start(m_text_anim, LoadText_Async());
    Start(m_chip_anim, LoadChip_Async());
}

// Steps beyond the announced number are dropped, so the count cannot exceed the total.
void LoadingManager::AddProgress() { m_proc_cnt = std::min(m_proc_cnt + 1, m_proc_cnt_max); }

void LoadingManager::CountStep() {
    if (auto* loading = Util_Game::GetSingletonObjectComponent<LoadingManager>()) loading->AddProgress();
}

void LoadingManager::StopAnimations() {
    for (TaskRef* animation : {&m_detail_anim, &m_text_anim, &m_chip_anim}) animation->Stop();
}

void LoadingManager::Release() {
    // The animations write through m_ctrl, so they must end before it is cleared.
    StopAnimations();
    m_func = nullptr;
    m_ctrl = nullptr;
    if (!m_cvs) return;
    m_cvs->SetActive(false);
    m_cvs->Destroy();
    m_cvs = nullptr;
}

void LoadingManager::ResetCanvas(bool _is_hide) {
    if (_is_hide) m_ctrl->SelfCanvasGroup->SetAlpha(0);
    SetGauge(0);
}

void LoadingManager::SetGauge(float _rate) {
    _rate = std::clamp(_rate, GAUGE_MIN, 1.0f);
    m_ctrl->GaugeText->Set(Util::ToText(static_cast<int>(_rate * 100)));
    UIRect& front = *m_ctrl->GaugeFront;
    // Only the width changes: a rate of 0.5 on a mask 400 wide gives 200.
    front.SetSizeDelta({_rate * m_ctrl->GaugeMask->Size().x, front.SizeDelta().y});
}

Task LoadingManager::Load_Async() {
    EnablePointer(false);
    m_now_loading = true;
    m_ctrl->GaugeSpace->SetActive(m_gauge_enable);
    if (!m_skip_hide) {
        ResetCanvas(true);
        co_await Util::FadeGroup(m_ctrl->SelfCanvasGroup, 0, 1, m_so->FadeInTime, nullptr, true);
    } else if (m_gauge_enable) {
        // The screen is still visible from the previous job, so only the gauge goes back to its
        // minimum.
        ResetCanvas(false);
    }
    m_ctrl->SelfCanvasGroup->SetAlpha(1);

    if (m_func) co_await RunJob_Async();
    if (m_gauge_enable) SetGauge(1);
    // Set only now, because until here m_skip_hide has to tell how the previous job left the
    // screen.
    m_skip_hide = m_skip_after_hide;
    if (!m_skip_after_hide) {
        // From here on the job itself is over, so PlayFunc may stop this task without cutting a
        // job short.
        m_is_hiding = true;
        co_await Util::FadeGroup(m_ctrl->SelfCanvasGroup, 1, 0, m_so->FadeOutTime, nullptr, true);
        m_is_hiding = false;
        // Release does not stop m_load, so this task can call it and still reach the lines below.
        Release();
    }
    // Stays true through the fade-out, so BaseScene::IsNowSceneChange holds the new scene back
    // until the screen is gone.
    m_now_loading = false;
    EnablePointer(true);
}

/// Steps the job by hand, so that it goes on when the scene that it belongs to is replaced.
Task LoadingManager::RunJob_Async() {
    Task job = m_func();
    // The count is noted just before each step, so a step finished inside it moves the gauge even
    // if the job yields -1.
    for (int last = m_proc_cnt; job.Step(); last = m_proc_cnt) {
        const float step = std::max(job.Value(), 0.0f);
        if (m_gauge_enable && (step > 0 || m_proc_cnt != last)) {
            // With 4 steps, 1 of them counted, a fraction of 0.5 gives (0.5 + 1) / 4 = 0.375,
            // shown as 37.
            SetGauge((step + static_cast<float>(m_proc_cnt)) / static_cast<float>(m_proc_cnt_max));
        }
        co_yield -1;
    }
}

/// Caption and gauge would only flash up in a short load.
Task LoadingManager::LoadDetail_Async() {
    m_ctrl->DetailGroup->SetAlpha(0);
    for (const Ramp wait(Clock::RealTime(), DETAIL_WAIT_TIME); !wait.Done(Clock::RealTime());) co_yield -1;
    co_await Util::FadeGroup(m_ctrl->DetailGroup, 0, 1, DETAIL_FADE_TIME, nullptr, true);
}

Task LoadingManager::LoadText_Async() {
    for (;;) {
        for (Ramp wait(Clock::RealTime(), m_so->LoadTextAnimetionSpeed);;) {
            // Yields before it checks, so even a wait that is over at once gives up control.
            // Otherwise this endless loop might never return.
            co_yield -1;
            if (wait.Done(Clock::RealTime())) break;
        }
        // A count of n shows n + 1 dots. It is raised before drawing, so after the bare caption
        // come 2 dots, then 3, 1, 2 and so on.
        m_text_cnt = m_text_cnt < TEXT_MAX_CNT ? m_text_cnt + 1 : 0;
        m_text_fs.Set(m_text_base);
        for (int i = 0; i <= m_text_cnt; ++i) {
            m_text_fs.Append(LocaleTextNames::GetLocaleText(LocaleTextNames::LOAD_NOW_LOADING_PERIOD_ID));
        }
        m_ctrl->LoadText->Set(m_text_fs.View());
    }
}

Task LoadingManager::LoadChip_Async() {
    for (int frame = 0;; frame = (frame + 1) % CHIP_RAW_CNT) {
        m_ctrl->m_chip_anim->SetTexRect({static_cast<float>(frame) * CHIP_RAW_W, 0, CHIP_RAW_W, 1});
        for (Ramp wait(Clock::RealTime(), CHIP_ANIM_TIME); !wait.Done(Clock::RealTime());) co_yield -1;
    }
}
