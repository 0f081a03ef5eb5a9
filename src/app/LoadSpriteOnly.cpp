#include "app/LoadSpriteOnly.h"

COMPONENT(LoadSpriteOnly)
