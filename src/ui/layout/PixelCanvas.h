#pragma once

#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"

/// Makes the canvas of an object count in window pixels, so that touches and places agree.
inline void CountInPixels(Object& _on) {
    Canvas* const canvas = _on.Get<Canvas>() ? _on.Get<Canvas>() : _on.GetAbove<Canvas>();
    if (!canvas) return;
    canvas->Owner().GetOrAdd<CanvasScaler>().Reference = Device::WindowSize();
    canvas->Fit();
}
