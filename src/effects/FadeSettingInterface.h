#pragma once

#include "platform/object/Types.h"

/// What FadeManager needs of the cover on its canvas.
class FadeSettingInterface {
public:
    virtual ~FadeSettingInterface() = default;
    virtual float GetRange() const = 0;
    virtual void SetRange(float _range) = 0;  ///< 0 is clear, 1 covered
    virtual void SetFadeColor(Color _color) = 0;
};
