/*
 * Lowers the button from its stored position and raises it again.
 */
#include "ui/button/Btn_Down.h"

#include "platform/interface/UIRect.h"

COMPONENT(Btn_Down)

void Btn_Down::Reset() { m_start_pos = Owner().GetOrAdd<UIRect>().Anchored(); }

void Btn_Down::Apply(int _phase, float _rate) {
    // Rises to 1, then falls to 0; halfway through either phase the button is 5 units down.
    const float down = _phase == 0 ? _rate : 1 - _rate;
    Get<UIRect>()->SetAnchored({m_start_pos.x, m_start_pos.y - MOVE_DIS * down});
}

void Btn_Down::Restore() { Get<UIRect>()->SetAnchored(m_start_pos); }
