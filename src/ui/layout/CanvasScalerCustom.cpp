/*
 * Both scalers share one reference size and differ only in how they choose, once at creation,
 * between matching the width and the height.
 */
#include "ui/layout/CanvasScalerCustom.h"

#include "app/base/Util.h"
#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"

COMPONENT(CanvasScalerCustom)
COMPONENT(CanvasScalerCustom_Reverse)

namespace {

constexpr float WIDE = 1.7f;

void SetScalerData(CanvasScaler& _scaler, bool _by_height) {
    _scaler.Reference = {Util::DEF_SCREEN_SIZE_W, Util::DEF_SCREEN_SIZE_H};
    _scaler.Match = _by_height ? 1 : 0;
    if (Canvas* const canvas = _scaler.Get<Canvas>()) canvas->Fit();
}

}  // namespace

void CanvasScalerCustom::OnCreate() {
    const Vec2 window = Device::WindowSize();
    // 1920 x 1200 gives 1.6 and matches the width; 1920 x 1080 gives about 1.78 and matches the
    // height.
    SetScalerData(*this, window.x / window.y >= WIDE);
}

void CanvasScalerCustom_Reverse::OnCreate() { SetScalerData(*this, Util::IsCanvasScalerWidthOrHeight()); }
