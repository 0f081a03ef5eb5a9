#pragma once

#include "platform/draw/PictureFilter.h"

/// On a camera: passes its picture through a material, before buttons and balloons are drawn. Without one the picture
/// stays as it is.
class PostEffectUtil : public PictureFilter {
public:
    enum class ePostEffect { None = -1, Light = 0, GrayScale = 1 };

    Ref<Material> m_mat;
    ePostEffect m_effect = ePostEffect::None;  ///< tells those who put it there which one is theirs

    Ref<Material> Filter() override { return m_mat; }
};
