#include "field/map/MapScene.h"

// Stands in for the shop, which does not exist yet and never opens.

void MapScene::Shop_ProcStart(int) {}
bool MapScene::Shop_IsEnable() const { return false; }
bool MapScene::Shop_Proc() { return false; }
void MapScene::Panels_Initialize() {}
