#pragma once

#include "field/map/AlphaFade.h"
#include "platform/object/Component.h"

/// The button with which the player gets off a vehicle. It is hidden until the leader rides.
class RideOffButton : public Component {
public:
    void SetEnable(bool _enable, bool _need_ui_fad);

protected:
    void OnStep() override;

private:
    AlphaFade m_fade;
};
