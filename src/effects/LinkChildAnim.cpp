/*
 * Drives one swing shared by a set of buttons. ResetRequest gathers them with their resting
 * positions and directions, fills in AnimData if it is missing and starts an outward phase. OnStep
 * then turns the clock into a fraction between 0 and 1 and has Move place the buttons.
 */
#include "effects/LinkChildAnim.h"

#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "ui/button/ButtonArrowSetting.h"
#include "ui/layout/ILinkChildAnim.h"

COMPONENT(LinkChildAnim)

namespace {

constexpr float PHASE_END = 0.001f;
constexpr float MIDDLE_MIN = 0.4f, MIDDLE_MAX = 0.6f;

// A pivot near the middle of its height swings sideways, so {1, 0.5} gives {1, 0}; others swing
// vertically, so {0.5, 0} gives {0, -1}.
Vec2 DirectionOf(Vec2 pivot) {
    if (pivot.y > MIDDLE_MIN && pivot.y < MIDDLE_MAX) return {pivot.x >= pivot.y ? 1.0f : -1.0f, 0};
    return {0, pivot.y >= pivot.x ? 1.0f : -1.0f};
}

/// Returns the fraction of a phase that is left, from 1 to 0; 0 for a phase of no length.
float LeftOf(double end, float seconds) {
    return seconds > 0 ? std::clamp(static_cast<float>(end - Clock::Now()) / seconds, 0.0f, 1.0f) : 0;
}

}  // namespace

std::vector<ILinkChildAnim*> LinkChildAnim::FindElements() const {
    if (!m_use_tgt) return Owner().AllBelow<ILinkChildAnim>(true);
    std::vector<ILinkChildAnim*> found;
    for (const Ref<Object>& target : m_tgts) {
        if (ILinkChildAnim* one = target ? target->Get<ILinkChildAnim>() : nullptr) found.push_back(one);
    }
    return found;
}

void LinkChildAnim::ResetRequest() {
    if (!AnimData) AnimData = std::make_shared<ButtonArrowSetting>();
    m_elements.clear();
    for (ILinkChildAnim* one : FindElements()) {
        const UIRect& rect = *one->GetUIRect();
        m_elements.push_back({one, rect.Anchored(), DirectionOf(rect.Pivot())});
    }
    m_is_push = true;
    m_temp_time = Clock::Now() + static_cast<double>(AnimData->MoveFrontTime);
}

void LinkChildAnim::OnStep() {
    if (m_skip_proc) return;
    const bool phase = m_is_push;
    const float left = LeftOf(m_temp_time, phase ? AnimData->MoveFrontTime : AnimData->MoveBackTime);
    if (left < PHASE_END) {
        // This frame still draws the ending phase, as `phase` holds the old value, so the buttons
        // get to the end before they turn.
        m_is_push = !phase;
        m_temp_time = Clock::Now() + static_cast<double>(phase ? AnimData->MoveBackTime : AnimData->MoveFrontTime);
    }
    for (Element& element : m_elements) Move(element, phase, phase ? 1 - left : left);
}

void LinkChildAnim::Move(Element& _element, bool _phase, float _value) const {
    if (!_element.One) return;
    if (_element.One->NowAnimProc()) {
        // Noted on the first paused frame, because the shared phase goes on changing during the
        // pause.
        if (!_element.IsOut) _element.OutPhase = _phase;
        _element.IsOut = true;
        return;
    }
    const bool back_where_it_left =
        _phase == _element.OutPhase && (_phase ? _value >= _element.Value : _value <= _element.Value);
    // A button that left at 0.4 on the way out stays put until an outward phase has reached 0.4 or
    // more.
    if (_element.IsOut && !back_where_it_left) return;
    _element.IsOut = false;
    _element.Value = _value;
    _element.One->GetUIRect()->SetAnchored(_element.Rest + _element.Direction * (_value * AnimData->MoveDistance));
}
