#include "ui/button/ButtonDarkState.h"

#include "platform/interface/Button.h"
#include "ui/button/ButtonDarkStateSetting.h"

COMPONENT(ButtonDarkState)
SETTINGS(ButtonDarkStateSetting)

void ButtonDarkState::OnStart() {
    for (Graphic* graphic : Owner().AllBelow<Graphic>(false)) m_targets.push_back({*graphic, graphic->GetColor()});
}

void ButtonDarkState::ChangeState(eState _state, bool _skip_interactable) {
    if (_state == m_state) return;
    m_state = _state;
    if (Button* const button = _skip_interactable ? nullptr : Owner().GetBelow<Button>()) {
        button->Interactable = _state == eState::Def;
    }
    const float dark = SelfData ? SelfData->DarkRate : ButtonDarkStateSetting().DarkRate;
    const float rate = _state == eState::Dark ? dark : 1;
    for (const auto& [graphic, color] : m_targets) {
        if (graphic) graphic->SetColor(color * Color{rate, rate, rate, 1});
    }
}
