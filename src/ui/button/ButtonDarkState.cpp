/*
 * Shades the graphics below a button by multiplying their first recorded colours, so that repeated
 * changes do not add up.
 */
#include "ui/button/ButtonDarkState.h"

#include "platform/interface/Button.h"
#include "ui/button/ButtonDarkStateSetting.h"

COMPONENT(ButtonDarkState)
SETTINGS(ButtonDarkStateSetting)

namespace {

/// Red fades least and blue most, so that paper turns brown instead of grey.
Color Shade(float rate) { return {std::pow(rate, 0.7f), rate, std::pow(rate, 1.35f), 1}; }

}  // namespace

void ButtonDarkState::ChangeState(eState _state, bool _skip_interactable) {
    if (_state == m_state) return;
    m_state = _state;
    if (Button* const button = _skip_interactable ? nullptr : Owner().GetBelow<Button>()) {
        button->Interactable = _state == eState::Def;
    }
    // Read before the first shading and then kept; reading again in the dark state would take
    // shaded colours for the original ones.
    if (m_targets.empty()) {
        for (Graphic* graphic : Owner().AllBelow<Graphic>(true)) m_targets.push_back({*graphic, graphic->GetColor()});
    }
    const float dark = SelfData ? SelfData->DarkRate : ButtonDarkStateSetting().DarkRate;
    // A rate of 0.5 gives about 0.62 red, 0.5 green and 0.39 blue.
    const Color shade = _state == eState::Dark ? Shade(dark) : Color();
    for (const auto& [graphic, color] : m_targets) {
        if (graphic) graphic->SetColor(color * shade);
    }
}
