#pragma once

#include "platform/object/Component.h"

/// Makes its camera render at a lower resolution and scale up without smoothing, for slow devices.
class ResolutionConverter : public Component {
public:
    static constexpr float RATE = 1.875f;
    void Show() { SetReduction(RATE); }
    void Hide() { SetReduction(1); }
    /// Removes the reduction for good.
    void Remove();

protected:
    void OnStart() override { Show(); }
    void OnDestroy() override { Hide(); }

private:
    void SetReduction(float _rate);
};
