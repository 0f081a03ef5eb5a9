#pragma once

#include "app/scene/BaseScene.h"

/// Marks a game that began at the debug scene.
class DebugManager : public Component {};

/// A first scene for developers: no logos, no download check, no stored settings. Use a separate save folder.
class DebugScene : public BaseScene {
protected:
    void OnStart() override { Start(Proc_Async()); }

private:
    Task Proc_Async();
    static Task ChangeScene();
};
