#pragma once

#include "platform/object/FieldText.h"

/// What an item panel can show. The items have the numbers of the inventory's kinds; a passive skill has another one.
enum class eEqp : int { None = -1, Wpn, Armr, Ring, Boots, Quartz, Matl, Psv };
ENUM(eEqp, None, Wpn, Armr, Ring, Boots, Quartz, Matl, Psv)
