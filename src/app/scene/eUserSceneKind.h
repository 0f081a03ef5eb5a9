#pragma once

#include <string>

#include "platform/object/FieldText.h"

enum class eUserSceneKind { Logo = 0, Debug = 1, Init = 2, Map = 3, Battle = 4, Title = 5, Menu = 6, DownLoad = 7 };
ENUM(eUserSceneKind, Logo, Debug, Init, Map, Battle, Title, Menu, DownLoad)

namespace eUserSceneKindExtension {

constexpr const char* SCENE_DIRECTORY_PATH = "unique/Scenes/";

/// Returns the path of a scene's template; empty for an invalid kind.
std::string GetPath(eUserSceneKind _kind);

}  // namespace eUserSceneKindExtension
