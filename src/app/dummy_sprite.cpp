/*
 * Applies COMPONENT to dummy_sprite and holds no other code.
 */
#include "app/dummy_sprite.h"

COMPONENT(dummy_sprite)
