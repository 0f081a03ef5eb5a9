#pragma once

#include "platform/object/Component.h"

/// Marks an object that holds the place of a picture. It does nothing.
class dummy_sprite : public Component {};
