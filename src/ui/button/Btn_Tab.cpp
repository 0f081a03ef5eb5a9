/*
 * Grows a tab when it is pushed and shrinks it when another of its group is. The press methods
 * differ in sound and in writing the latch, and meet in Push, which limits repeated presses, pulls
 * the others back and starts Move_Async. A tab has separate tasks for pushing and pulling, and
 * starting either stops the other. The height starts from its present value, while the icon, text
 * and shade go through Way::At.
 */
#include "ui/button/Btn_Tab.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/scene/FPSManager.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"

COMPONENT(Btn_Tab)

namespace {

constexpr float MOVE_TIME = 0.1f;

/// What changes between pulled and pushed.
struct Way {
    float Pull, Push;
    /// Returns the value at `rate` of the animation, never moving back from `now`.
    float At(bool push, float rate, float now, bool initialize) const {
        const float to = push ? Push : Pull, value = Lerp(push ? Pull : Push, to, rate);
        if (initialize) return value;
        // An interrupted or finished move does not jump back. An icon at 112 that is pushed again
        // stays there while the value climbs from 96, until the rate passes 0.5; a tab already
        // pulled back stays at 96 when it is pulled again.
        return to > (push ? Pull : Push) ? std::max(now, value) : std::min(now, value);
    }
};
constexpr Way HEIGHT{100, 130}, ICON_Y{10, 25}, ICON_SIZE{96, 128}, TEXT_Y{-15, -30}, TEXT_SIZE{30, 34}, SHADE{1, 0};

}  // namespace

void Btn_Tab::OnCreate() {
    Btn_Default::OnCreate();
    if (m_first_push) {
        SetAlign();
    } else {
        SetHeight(HEIGHT.Pull);
    }
    // Sets the values outright, whatever the template holds.
    SetExtendAction(m_first_push, 1, true);
}

void Btn_Tab::OnDisable() {
    m_push.Stop();
    m_pull.Stop();
}

void Btn_Tab::ButtonProc() {
    UIManager::ClearSelectedObject();
    if (!SelfEvent || m_push) return;
    Push(true);
}

void Btn_Tab::BtnProcCancelSE() {
    if (!SelfEvent || m_push) return;
    // PlaySE runs inside Push, so SeCancel needs to be set only for that call and then gets its
    // old value back.
    const bool was_silent = std::exchange(SeCancel, true);
    Push(true);
    SeCancel = was_silent;
}

void Btn_Tab::BtnProc_SkipEvt() {
    UIManager::ClearSelectedObject();
    if (!SelfEvent || m_push) return;
    Push(false);
}

void Btn_Tab::Push(bool _write) {
    if (!m_skip_time) {
        const int frame = FPSManager::m_total_frame_cnt;
        // The limit is shared by all tabs. A push in frame 100 sets it to 103, so presses in
        // frames 101 and 102 are dropped before they pull anything back.
        if (frame < s_next_frame) return;
        s_next_frame = frame + SKIP_FRAME;
    }
    if (m_func_pull) m_func_pull();
    m_pull.Stop();
    PlaySE();
    Start(m_push, Move_Async(true, _write));
}

void Btn_Tab::RunPullAnim() {
    if (!SelfEvent) return;
    m_push.Stop();
    // A pull already under way is left to finish rather than restarted.
    if (!m_pull) Start(m_pull, Move_Async(false, false));
}

Task Btn_Tab::Move_Async(bool _push, bool _write) {
    if (_write) SelfEvent();
    if (_push) SetAlign();
    const float from = Get<UIRect>()->SizeDelta().y, to = _push ? HEIGHT.Push : HEIGHT.Pull;
    for (const Ramp ramp(Clock::Now(), m_skip_time ? 0 : MOVE_TIME);; co_yield -1) {
        const float rate = ramp.Rate(Clock::Now());
        SetHeight(Lerp(from, to, rate));
        SetExtendAction(_push, rate, false);
        // Tested after the values are applied, so the end state is set before the task finishes.
        if (rate >= 1) break;
    }
}

void Btn_Tab::SetAlign() {
    if (m_skip_align) return;
    // The others move to the front of the sibling order first, then this tab goes last.
    if (m_func_align) m_func_align();
    Owner().SetLast();
}

void Btn_Tab::SetHeight(float _height) { Util_Extension::SetSizeDeltaH(Owner().GetOrAdd<UIRect>(), _height); }

void Btn_Tab::SetExtendAction(bool _extend, float _rate, bool _initialize) {
    if (m_icon) {
        const float size = ICON_SIZE.At(_extend, _rate, m_icon->SizeDelta().x, _initialize);
        m_icon->SetSizeDelta({size, size});
        Util_Extension::SetAnchoredPositionY(*m_icon, ICON_Y.At(_extend, _rate, m_icon->Anchored().y, _initialize));
    }
    if (m_shade) Util_Extension::SetAlpha(*m_shade, SHADE.At(_extend, _rate, m_shade->GetColor().a, _initialize));
    if (m_text) {
        UIRect& place = m_text->Place();
        const auto now = static_cast<float>(m_text->Size());
        Util_Extension::SetAnchoredPositionY(place, TEXT_Y.At(_extend, _rate, place.Anchored().y, _initialize));
        // The font size is a whole number: 30 to 34 at a rate of 0.3 is 31.2, cut to 31.
        m_text->SetSize(static_cast<int>(TEXT_SIZE.At(_extend, _rate, now, _initialize)));
    }
}
