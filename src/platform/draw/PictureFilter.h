#pragma once

#include "platform/draw/Material.h"
#include "platform/object/Component.h"

/// On a camera's object: its picture, up to the picture line, passes through this material.
/// Several work in order of creation; one without a material changes nothing.
/// A shade (Shader::IsShade), such as darkness, is multiplied over the picture instead, which costs far less.
class PictureFilter : public Component {
public:
    virtual Ref<Material> Filter() = 0;
};
