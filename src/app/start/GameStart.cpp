#include "app/start/GameStart.h"

#include "app/services/DesktopServices.h"
#include "platform/asset/Template.h"

void BuildGame() {
    DesktopServices::Register();
    Assets::Get<Template>("Prefabs/SingletonObject")->Make();
}
