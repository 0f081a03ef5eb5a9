/*
 * Applies COMPONENT to a class that adds nothing to its base.
 */
#include "app/base/dummy_sprite.h"

COMPONENT(dummy_sprite)
