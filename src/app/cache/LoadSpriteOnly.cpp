/*
 * Applies COMPONENT to the class that holds one sprite reference.
 */
#include "app/cache/LoadSpriteOnly.h"

#include "platform/draw/Sprite.h"

COMPONENT(LoadSpriteOnly)
