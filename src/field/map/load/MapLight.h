#pragma once

/// The darkness of a map that has lights. It is two components with one material: PostEffectLight on the persistent
/// object, which keeps the lights through a battle, and a filter on the main camera, which shows them.
namespace MapLight {

/// Sets up the lights of the present map, or removes the darkness when it has none. The leader must exist.
void Load(bool _come_back_btl);
void Destroy();
void StopForBattle();
/// Switches the camera's filter, which must not darken the menu.
void SetShown(bool _shown);

}  // namespace MapLight
