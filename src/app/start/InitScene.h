#pragma once

#include "app/scene/BaseScene.h"

/// Prepares everything that the title needs, behind the loading screen: groups, managers, master tables, the last game.
class InitScene : public BaseScene {
protected:
    void OnStart() override { Start(Proc_Async()); }

private:
    Task Proc_Async();
    static Task ChangeScene();
    static Task ManagerLoading();
};
