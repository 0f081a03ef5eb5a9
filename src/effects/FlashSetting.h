#pragma once

#include "platform/object/Field.h"
#include "platform/object/Types.h"

/// A colour that swings between two others. A swing's overshoot is dropped: each end shows for a whole frame.
class FlashSetting {
public:
    Color DefaultColor{0.5f, 0.5f, 0.5f, 1};  ///< the colour while not blinking
    Color MaxColor{0.5f, 0.5f, 0.5f, 1}, MinColor{0.5f, 0.5f, 0.5f, 1};
    float ProcTime = 0.5f;  ///< seconds from one end to the other
    FIELDS(DefaultColor, MaxColor, MinColor, ProcTime)

    void Initialize();
    /// Advances the colour by one frame.
    void FlashProc();
    Color GetNowColor() const { return m_now_color; }

private:
    Color m_now_color;
    bool m_rising = true;
    float m_now_time = 0;  // fraction of the current swing
};
