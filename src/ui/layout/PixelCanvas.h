#pragma once

#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"

/// Makes an object's canvas use window pixels as units, so that touches and positions agree.
inline void CountInPixels(Object& _on) {
    Canvas* const canvas = _on.Get<Canvas>() ? _on.Get<Canvas>() : _on.GetAbove<Canvas>();
    if (!canvas) return;
    canvas->Owner().GetOrAdd<CanvasScaler>().Reference = Device::WindowSize();
    canvas->Fit();
}
