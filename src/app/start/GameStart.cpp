/*
 * Gives the platform the game's name and version together with its two callbacks, BuildGame for
 * the start and CloseGame for the end.
 */
#include "app/start/GameStart.h"

#include <stdexcept>

#include "app/scene/UserSceneManager.h"
#include "app/services/DesktopServices.h"
#include "app/start/TitleScene.h"
#include "field/map/MapScene.h"
#include "platform/Program.h"
#include "platform/asset/Template.h"
#include "savedata/SaveDataManager.h"

ProgramOptions DescribeGame() {
    ProgramOptions game;
    game.Name = "emberlake";
    game.Version = "1.0.0";
    game.Build = BuildGame;
    game.Close = CloseGame;
    return game;
}

void BuildGame() {
    // Registered first, so the managers can already get these answers while they are being made.
    DesktopServices::Register();
    const auto managers = Assets::Get<Template>("Prefabs/SingletonObject");
    if (!managers) throw std::runtime_error("The game's data is incomplete: Prefabs/SingletonObject is missing");
    managers->Make();
}

Closing CloseGame() {
    // An open map alone decides how closing proceeds; the title's save below is then skipped.
    if (MapScene* map = MapScene::Current()) return map->Close_Proc();
    // The title may show the settings, which it saves when it leaves them.
    if (UserSceneManager::Instance()->GetScene<TitleScene>()) {
        SaveDataManager::Instance()->SaveLoadProc(true, SaveDataManager::FILE_SHARE);
    }
    return Closing::Ready;
}
