#pragma once

#include "field/chara/party/BaseCharacterMove.h"

/// A speed that grows and falls by a factor each frame, between two bounds.
class CharacterMoveCustom : public BaseCharacterMove {
public:
    void SetMoveSpd(bool _is_move) override;
    float GetMoveSpd() const override;
    bool IsMinSpd() const override { return m_cur_spd <= SpeedMin; }

    float SpeedMax = 0.8f, SpeedMin = 0.8f;
    float AxelRate = 1.2f, BrakeRate = 0.8f;
    bool IsAxel = true, IsBrake = true;
    FIELDS(SpeedMax, SpeedMin, AxelRate, BrakeRate, IsAxel, IsBrake)
};
