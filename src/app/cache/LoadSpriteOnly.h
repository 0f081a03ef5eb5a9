#pragma once

#include "platform/object/Component.h"

class Sprite;

/// Holds a picture, so that it is loaded with its object.
class LoadSpriteOnly : public Component {
public:
    std::shared_ptr<Sprite> m_sprite;
    FIELDS(m_sprite)
};
