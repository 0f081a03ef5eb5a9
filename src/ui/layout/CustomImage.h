#pragma once

#include "platform/interface/MeshModifier.h"
#include "platform/object/Component.h"

/// Slants the plain image on the same object by moving its top or bottom edge to the right.
class CustomImage : public Component, public MeshModifier {
public:
    bool isLeft = false;  ///< the bottom edge moves
    int angle = 30;       ///< degrees
    void Modify(Mesh& mesh) override;
    FIELDS(isLeft, angle)
};
