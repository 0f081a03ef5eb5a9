#pragma once

#include "platform/asset/Settings.h"
#include "platform/object/Curve.h"

/// Settings of the script machine.
class EventManagerObject : public Settings {
public:
    Curve m_util_slowDonwCurve;  ///< easing of a camera glide, from 0 to 1
    FIELDS(m_util_slowDonwCurve)
};
