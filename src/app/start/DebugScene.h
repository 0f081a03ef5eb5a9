#pragma once

#include "app/scene/BaseScene.h"

/// Marks a game that began at the debug scene.
class DebugManager : public Component {};

/// A first scene for those who build the game: no logos, no download check, no stored settings. Start with a save
/// folder of its own.
class DebugScene : public BaseScene {
protected:
    void OnStart() override { Start(Proc_Async()); }

private:
    Task Proc_Async();
    static Task ChangeScene();
};
