#pragma once

#include "platform/interface/ScrollBar.h"

/// A scroll bar whose grip is easier to catch: a child "target" of the grip may be larger than it.
class ScrollBar_RectBig : public ScrollBar {
public:
    void OnPointerDown(PointerEvent& event) override;
};
