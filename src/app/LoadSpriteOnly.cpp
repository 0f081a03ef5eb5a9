/*
 * Holds the COMPONENT entry for LoadSpriteOnly, with no logic beside it.
 */
#include "app/LoadSpriteOnly.h"

#include "platform/draw/Sprite.h"

COMPONENT(LoadSpriteOnly)
