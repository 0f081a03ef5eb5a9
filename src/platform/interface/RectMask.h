#pragma once

#include "platform/object/Component.h"

/// Clips drawing and hits of all graphics below to its rectangle. Masks intersect.
class RectMask final : public Component {
public:
    Vec4 Inset;  ///< left, bottom, right, top
    Rect InWorld() const;
    FIELDS(Inset)
};
