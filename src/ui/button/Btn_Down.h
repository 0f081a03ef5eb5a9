#pragma once

#include "ui/button/Btn_Animated.h"

/// Dips by ten units. The usual button of dialogs and menus.
class Btn_Down : public Btn_Animated {
public:
    static constexpr float DOWN_TIME = 0.05f, UP_TIME = 0.05f, MOVE_DIS = 10;
    void Reset() override;

protected:
    sPhases Phases() const override { return {DOWN_TIME, UP_TIME, true}; }
    void Apply(int _phase, float _rate) override;
    void Restore() override;

private:
    Vec2 m_start_pos;
};
