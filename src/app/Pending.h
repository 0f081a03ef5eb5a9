#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/object/Object.h"


/// What the code already asks of parts of the game that do not stand yet, under their real names.
/// When one stands, its entry goes and the callers use the real operation. Tests set the variables.
namespace Pending {

// MenuConfigController: opens the settings on their screen
inline void MenuConfigController_Initialize(Object& /*_screen*/, std::function<void()> /*_func_back*/) {}


}  // namespace Pending
