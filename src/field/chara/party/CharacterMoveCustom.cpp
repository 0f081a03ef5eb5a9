/*
 * Computes each frame's speed by a factor and clamps it between SpeedMin and SpeedMax.
 */
#include "field/chara/party/CharacterMoveCustom.h"

COMPONENT(CharacterMoveCustom)

void CharacterMoveCustom::SetMoveSpd(bool _is_move) {
    if (_is_move) {
        // Starts from at least SpeedMin, since no factor lifts a speed of zero.
        m_cur_spd = IsAxel ? std::max(m_cur_spd, SpeedMin) * AxelRate : SpeedMax;
    } else {
        m_cur_spd = IsBrake ? std::min(m_cur_spd, SpeedMax) * BrakeRate : SpeedMin;
    }
    m_cur_spd = std::max(SpeedMin, std::min(m_cur_spd, SpeedMax));
}

float CharacterMoveCustom::GetMoveSpd() const { return IsMove ? std::max(m_cur_spd, SpeedMin) : 0; }
