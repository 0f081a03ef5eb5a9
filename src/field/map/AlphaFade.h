#pragma once

#include "platform/object/Clock.h"
#include "platform/object/Types.h"

/// The fade of a button on the field. It starts from the alpha reached, so a fade that is reversed takes less time.
class AlphaFade {
public:
    static constexpr float FULL_TIME = 0.15f;  ///< seconds from 0 to 1

    void Start(float _from, float _to) {
        m_from = _from;
        m_to = _to;
        m_ramp = Ramp(Clock::Now(), SHORTEST_TIME + FULL_TIME * std::abs(_to - _from));
        m_running = true;
    }
    void Stop() { m_running = false; }
    bool IsRunning() const { return m_running; }
    bool IsFadingIn() const { return m_running && m_to > 0; }
    bool IsFadingOut() const { return m_running && m_to <= 0; }
    /// Returns the alpha of this frame. The fade stops when that is its last one.
    float Step() {
        m_running = !m_ramp.Done(Clock::Now());
        return Lerp(m_from, m_to, m_ramp.Rate(Clock::Now()));
    }

private:
    static constexpr float SHORTEST_TIME = 0.001f;

    Ramp m_ramp;
    float m_from = 0, m_to = 0;
    bool m_running = false;
};
