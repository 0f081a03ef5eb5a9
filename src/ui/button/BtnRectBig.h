#pragma once

#include "platform/interface/Graphic.h"

/// Draws nothing and takes the pointer: the invisible part of a button that a finger needs.
class BtnRectBig : public Graphic {
protected:
    void BuildMesh(Mesh&) override {}
};
