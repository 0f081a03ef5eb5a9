#pragma once

#include "platform/interface/CanvasScaler.h"

/// Fits a canvas of 1920 x 1080 into screens of any shape. Only from 17:10 up to 16:9 a little of both sides is cut
/// off.
class CanvasScalerCustom : public CanvasScaler {
protected:
    void OnCreate() override;
};

/// Scales a canvas to cover the whole screen, so that its longer side sticks out.
class CanvasScalerCustom_Reverse : public CanvasScaler {
protected:
    void OnCreate() override;
};
