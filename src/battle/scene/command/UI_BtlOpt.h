#pragma once

#include "platform/object/Component.h"

class ButtonDarkState;
class Image;

/// One button of the option bar.
class UI_BtlOpt : public Component {
public:
    Ref<Image> m_img;
    Ref<ButtonDarkState> m_dark;
    FIELDS(m_img, m_dark)
};
