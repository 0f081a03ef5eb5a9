/*
 * Builds a scene's template path from the directory and the name stored for the kind's value.
 */
#include "app/scene/eUserSceneKind.h"

std::string eUserSceneKindExtension::GetPath(eUserSceneKind _kind) {
    for (const EnumEntry& entry : EnumEntries(_kind)) {
        if (entry.Value == static_cast<int64_t>(_kind)) return SCENE_DIRECTORY_PATH + std::string(entry.Name);
    }
    return "";
}
