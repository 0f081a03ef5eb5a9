/*
 * Looks the open battle up in the scene manager, tolerating a missing manager.
 */
#include "battle/scene/IBattleScene.h"

#include "app/scene/UserSceneManager.h"

IBattleScene* IBattleScene::Current() {
    const UserSceneManager* scenes = UserSceneManager::Instance();
    return scenes ? scenes->GetScene<IBattleScene>() : nullptr;
}
