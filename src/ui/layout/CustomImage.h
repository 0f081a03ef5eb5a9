#pragma once

#include "platform/interface/MeshModifier.h"
#include "platform/object/Component.h"

/// Slants the plain image beside it to the right: at its top edge, or at its bottom edge.
class CustomImage : public Component, public MeshModifier {
public:
    bool isLeft = false;  ///< the bottom edge moves
    int angle = 30;       ///< degrees
    void Modify(Mesh& mesh) override;
    FIELDS(isLeft, angle)
};
