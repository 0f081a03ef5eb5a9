#pragma once

#include "platform/draw/PictureFilter.h"

/// A camera filter that is applied before buttons and balloons are drawn. Without a material it does nothing.
class PostEffectUtil : public PictureFilter {
public:
    enum class ePostEffect { None = -1, Light = 0, GrayScale = 1 };

    Ref<Material> m_mat;
    ePostEffect m_effect = ePostEffect::None;  ///< lets its creator recognise this filter

    Ref<Material> Filter() override { return m_mat; }
};
