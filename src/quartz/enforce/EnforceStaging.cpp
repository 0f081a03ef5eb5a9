/*
 * Plays the animation of an enforce as a chain of tasks: the icons are prepared, they circle into
 * the base, and the base shrinks and bursts. Both the natural end and a skip go through Finish,
 * which hides the animation and runs the callback. The icons outlive a run, so that the next one
 * can use them again, until Hide has them destroyed.
 */
#include "quartz/enforce/EnforceStaging.h"

#include <algorithm>
#include <cmath>

#include "app/audio/AudioManager.h"
#include "platform/asset/Template.h"
#include "platform/interface/UIRect.h"
#include "platform/object/TimedChange.h"
#include "quartz/QuartzIcons.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(EnforceStaging)

namespace {

constexpr int SE_ORBIT = 128, SE_BURST = 95;
constexpr float ORBIT_TIME = 4, SHRINK_TIME = 0.25f, HOLD_TIME = 0.5f, BURST_TIME = 0.1f, REST_TIME = 1;
constexpr float ORBIT_SPEED = 3;     // radians a second
constexpr float ORBIT_LAG = 0.125f;  // seconds from one icon to the next
constexpr float SHRUNK_SCALE = 0.5f, BURST_SCALE = 1.5f;

}  // namespace

void EnforceStaging::Play(int _base_id, std::vector<int> _mat_ids, std::function<void()> _func_end) {
    // A removal from an earlier Hide may still be running, and would destroy icons that the new
    // run is about to use.
    m_removal.Stop();
    m_func_end = std::move(_func_end);
    m_panel->SetActive(true);
    m_anim_root->SetActive(true);
    m_mat_root->SetActive(false);
    // The last run leaves the glow on and the base scaled, so both go back to their start here.
    m_glow->SetActive(false);
    m_base_root->Place.SetScale(1);
    m_base_icons->Setup(_base_id);
    // Materials beyond the limit are merely not drawn.
    _mat_ids.resize(std::min(_mat_ids.size(), ENFORCE_MAT_LIMIT));
    Start(m_staging, Enforce_Staging(std::move(_mat_ids)));
}

Task EnforceStaging::Enforce_Staging(std::vector<int> _mat_ids) {
    // The last enforce may have left icons, which serve again.
    for (; m_enforce_mat_list.size() > _mat_ids.size(); m_enforce_mat_list.pop_back()) {
        m_enforce_mat_list.back()->Owner().Destroy();
    }
    for (size_t i = 0; i < _mat_ids.size(); ++i) {
        // Reached when the icons left from earlier have run out, so a new one joins the end of the
        // list.
        if (i == m_enforce_mat_list.size()) {
            m_enforce_mat_list.emplace_back(m_mat_prefab->Make(m_mat_root.Get()).Get<QuartzIcons>());
        }
        m_enforce_mat_list[i]->Setup(_mat_ids[i]);
        // Spreads the work over the frames. Nobody sees the icons gather, as their root stays
        // hidden until Orbit.
        co_yield -1;
    }
    co_await Orbit();
    co_await ScaleBase(1, SHRUNK_SCALE, SHRINK_TIME);
    co_await WaitSeconds(HOLD_TIME);
    m_glow->SetActive(true);
    co_await ScaleBase(1, BURST_SCALE, BURST_TIME);
    AudioManager::Instance()->SE_Play(SE_BURST);
    co_await WaitSeconds(REST_TIME);
    Finish();
}

Task EnforceStaging::Orbit() {
    m_mat_root->SetActive(true);
    AudioManager::Instance()->SE_Play(SE_ORBIT);
    const float start_radius = m_mat_start->Anchored().Length();  // the base stands at the origin
    co_await TimedChange(ORBIT_TIME, [&](float rate) {
        // Halfway the first icon has turned 0.5 * 4 * 3 = 6 radians, and its radius is half the
        // start.
        float angle = rate * ORBIT_TIME * ORBIT_SPEED;
        for (const Ref<QuartzIcons>& icon : m_enforce_mat_list) {
            icon->Get<UIRect>()->SetAnchored(Vec2{std::cos(angle), std::sin(angle)} * (start_radius * (1 - rate)));
            // Each icon stands 0.125 * 3 = 0.375 radians ahead of the one before it.
            angle += ORBIT_LAG * ORBIT_SPEED;
        }
    });
    m_mat_root->SetActive(false);
}

Task EnforceStaging::ScaleBase(float _from, float _to, float _seconds) {
    // The values are captured by copy, because this function returns before the task has run and
    // its parameters are gone by then.
    return TimedChange(_seconds, [=, this](float rate) { m_base_root->Place.SetScale(std::lerp(_from, _to, rate)); });
}

void EnforceStaging::KeyProc() {
    PadShortcuts({{GamePadController::Key::Circle, m_skip_btn}, {GamePadController::Key::Cross, m_skip_btn}});
    // Without a running task there is nothing to skip, so a press after the end cannot finish the
    // run twice.
    if (UIManager::Instance()->GetAllBtnEvt().m_uniq != eButtonUniqueType::Menu_Back || !m_staging) return;
    m_staging.Stop();
    // Not the rest: the loop of a vehicle goes on behind the menu.
    for (const int sound : {SE_ORBIT, SE_BURST}) AudioManager::Instance()->SE_RegisterFadeOut(sound, 0);
    Finish();
}

void EnforceStaging::Finish() {
    m_anim_root->SetActive(false);
    // The member is emptied before the call, so the callback may start another run without its new
    // callback being lost.
    if (const std::function<void()> func = std::exchange(m_func_end, nullptr)) func();
}

void EnforceStaging::Hide() {
    m_panel->SetActive(false);
    Start(m_removal, Enforce_DestroyMaterial());
}

Task EnforceStaging::Enforce_DestroyMaterial() {
    while (!m_enforce_mat_list.empty()) {
        m_enforce_mat_list.back()->Owner().Destroy();
        m_enforce_mat_list.pop_back();
        co_yield -1;
    }
}
