#pragma once

#include "platform/object/Component.h"

/// Marks an object as a placeholder for a picture. It does nothing.
class dummy_sprite : public Component {};
