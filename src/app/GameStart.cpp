/*
 * Builds the game: registers the desktop services, then makes the singleton prefab.
 */
#include "app/GameStart.h"

#include "app/DesktopServices.h"
#include "platform/asset/Template.h"

void BuildGame() {
    DesktopServices::Register();
    Assets::Get<Template>("Prefabs/SingletonObject")->Make();
}
