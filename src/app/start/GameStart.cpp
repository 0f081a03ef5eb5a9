#include "app/start/GameStart.h"

#include <stdexcept>

#include "app/services/DesktopServices.h"
#include "field/map/MapScene.h"
#include "platform/Program.h"
#include "platform/asset/Template.h"

void BuildGame() {
    DesktopServices::Register();
    const auto managers = Assets::Get<Template>("Prefabs/SingletonObject");
    if (!managers) throw std::runtime_error("The game's data is incomplete: Prefabs/SingletonObject is missing");
    managers->Make();
}

Closing CloseGame() {
    MapScene* map = MapScene::Current();
    return map ? map->Close_Proc() : Closing::Ready;
}
