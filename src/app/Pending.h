#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/object/Object.h"

class FieldTileMap;
class Texture;

/// What the code already asks of parts of the game that do not stand yet, under their real names.
/// When one stands, its entry goes and the callers use the real operation. Tests set the variables.
/// What only scripts need stands in PendingScenes.h.
namespace Pending {

// CharacterManager
inline void CharacterManager_NPC_AlwaysPassable_Add(FieldTileMap&) {}
inline int CharacterManager_GetLeaderStep() { return 4; }  // FieldTileMap::GetStep at the leader
inline void CharacterManager_AllDestroyRootObject() {}
inline int CharacterManager_GetLeaderEncntList() { return -1; }  // the row of the first encounter area below the leader
inline void CharacterManager_Add() {}                            // Add<CharacterManager> to the persistent object
inline Object* (*CharacterManager_NPC_GetTransform)(int) = [](int) -> Object* { return nullptr; };
/// MainPlayer_GetTransform for 0, SubPlayer_GetTransform(place - 1) for the others
inline Object* (*CharacterManager_PartyTransform)(int) = [](int) -> Object* { return nullptr; };
inline Object* (*CharacterManager_MainPlayer_GetHand)() = []() -> Object* { return nullptr; };

// MoveCamera: what the field camera sees; none without one
inline std::optional<Rect> MoveCamera_GetCameraRect;

/// The portrait and its part of the texture; none for an id without a character
inline std::pair<std::shared_ptr<Texture>, Rect> CharacterManager_NPC_GetRawImageData(int, int) { return {}; }

// MenuConfigController: opens the settings on their screen
inline void MenuConfigController_Initialize(Object& /*_screen*/, std::function<void()> /*_func_back*/) {}


}  // namespace Pending
