#pragma once

#include "platform/draw/Sprite.h"
#include "platform/object/Component.h"

/// Holds a picture, so that it is loaded with its object.
class LoadSpriteOnly : public Component {
public:
    std::shared_ptr<Sprite> m_sprite;
    FIELDS(m_sprite)
};
