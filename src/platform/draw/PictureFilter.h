#pragma once

#include "platform/draw/Material.h"
#include "platform/object/Component.h"

/// A post-processing filter on a camera's object: the layers below the picture line pass through its material.
/// Several filters run in order of creation; one without a material does nothing.
/// A shade (Shader::IsShade), such as darkness, is multiplied over the picture instead, which is far cheaper.
class PictureFilter : public Component {
public:
    virtual Ref<Material> Filter() = 0;
};
