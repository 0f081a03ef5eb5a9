/*
 * Evaluates a curve by finding the first key later than the given time and blending towards it
 * from the key before.
 */
#include "platform/object/Curve.h"

#include "platform/object/Types.h"

float Curve::At(float time) const {
    if (m_keys.empty()) return 0;
    if (time <= m_keys.front().Time) return m_keys.front().Value;
    for (size_t i = 1; i < m_keys.size(); ++i) {
        const Key& to = m_keys[i];
        // Passing equal times too keeps the divisor below above zero, even when two keys share a
        // time.
        if (time >= to.Time) continue;
        const Key& from = m_keys[i - 1];
        const float t = (time - from.Time) / (to.Time - from.Time);
        return Lerp(from.Value, to.Value, m_smooth ? Eased(t) : t);
    }
    return m_keys.back().Value;
}
