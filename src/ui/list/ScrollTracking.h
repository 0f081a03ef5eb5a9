#pragma once

#include <vector>

#include "platform/object/Component.h"

class UIRect;

/// Makes other rectangles follow this one as it scrolls.
class ScrollTracking : public Component {
public:
    std::vector<Ref<UIRect>> m_trackings;
    bool m_use_x = true, m_use_y = true;
    /// Takes the current position as the new origin. Call it after rebuilding the content.
    void ReSetPosition();
    FIELDS(m_use_x, m_use_y)
    OPTIONAL(m_trackings)

protected:
    void OnCreate() override { ReSetPosition(); }
    void OnStart() override { ReSetPosition(); }
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Followers; }

private:
    Vec2 m_prev_pos;
};
