#pragma once

#include "platform/asset/Settings.h"
#include "platform/object/Curve.h"

/// Settings of the script machine.
class EventManagerObject : public Settings {
public:
    Curve m_util_slowDonwCurve;  ///< how an eased glide of the camera runs, from 0 to 1
    FIELDS(m_util_slowDonwCurve)
};
