#pragma once

#include "platform/asset/Settings.h"
#include "platform/object/Curve.h"

/// Settings that the static tables need.
class LoadDataAsset : public Settings {
public:
    std::vector<Curve> m_wind_curves;  ///< strength of a wind over one of its cycles
    float m_wind_corr = 0.001f;        ///< how far a wind at full strength pushes in a frame
    FIELDS(m_wind_curves, m_wind_corr)
};
