#pragma once

#include "platform/object/FieldText.h"

/// Which part of the latch a button writes. List writes as Select does.
enum class eButtonActionType { Default, Yes, No, Select, Unique, List };
ENUM(eButtonActionType, Default, Yes, No, Select, Unique, List)
