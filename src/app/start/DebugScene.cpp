/*
 * Waits until the running scene change is over, then starts a job that adds DebugManager to the
 * singleton root and goes on to Init.
 */
#include "app/start/DebugScene.h"

#include "app/base/Util_Game.h"
#include "app/scene/LoadingManager.h"
#include "platform/scene/Scenes.h"

COMPONENT(DebugScene)
COMPONENT(DebugManager)

Task DebugScene::Proc_Async() {
    while (IsNowSceneChange()) co_yield -1;
    StartJob(ChangeScene, 2, false, true);
}

Task DebugScene::ChangeScene() {
    Util_Game::GetSingletonObjectRoot()->Add<DebugManager>();
    LoadingManager::CountStep();
    co_await ChangeScene_Async(eUserSceneKind::Init, SceneMode::Single);
}
