#pragma once

#include "platform/object/Component.h"

/// On a camera: draws its picture smaller and enlarges it with hard pixel edges, for weak devices.
class ResolutionConverter : public Component {
public:
    static constexpr float RATE = 1.875f;
    void Show() { SetReduction(RATE); }
    void Hide() { SetReduction(1); }
    void Remove();  ///< for good

protected:
    void OnStart() override { Show(); }
    void OnDestroy() override { Hide(); }

private:
    void SetReduction(float _rate);
};
