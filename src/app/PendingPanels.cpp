#include "field/map/MapScene.h"

// Stands in for the shop and for the filter, sort and quartz panels, which do not exist yet: none of them ever opens.

void MapScene::Shop_ProcStart(int) {}
bool MapScene::Shop_IsEnable() const { return false; }
void MapScene::Filter_SetEnable(bool, int, const std::vector<int>&, bool) {}
void MapScene::Filter_Release() {}
void MapScene::Filter_Reset(Action, Action) {}
int MapScene::Filter_Proc() { return -1; }
bool MapScene::Filter_IsEnable() const { return false; }
FilterUIController* MapScene::Filter_GetCtrl() const { return nullptr; }
void MapScene::Sort_SetEnable(bool, int) {}
void MapScene::Sort_Release() {}
void MapScene::Sort_Reset(Action) {}
void MapScene::Sort_FuncRegister(Action) {}
int MapScene::Sort_Proc() { return -1; }
bool MapScene::Sort_IsEnable() const { return false; }
int MapScene::Sort_GetOrder() const { return -1; }
bool MapScene::Sort_IsOrderAsc() const { return false; }
SortUIController* MapScene::Sort_GetCtrl() const { return nullptr; }
void MapScene::QuartzDelta_Initialize(bool, bool) {}
void MapScene::QuartzDelta_SetEnable(bool, int, int, int, bool, bool, bool, int, int) {}
void MapScene::QuartzDelta_Arrow_SetEnable(bool) {}
void MapScene::QuartzDelta_FuncRegister(Action, Action, std::function<void(bool)>) {}
void MapScene::QuartzDelta_RegisterUnique(int, const std::u16string&, Action, bool) {}
void MapScene::QuartzDelta_Release() {}
int MapScene::QuartzDelta_Proc() { return -1; }
bool MapScene::QuartzDelta_IsEnable() const { return false; }
int MapScene::QuartzDelta_GetSaveIndex() const { return -1; }
int MapScene::QuartzDelta_GetSaveGroup() const { return -1; }
int MapScene::QuartzDelta_GetSaveID() const { return -1; }
void MapScene::QuartzBonus_SetEnable(bool, const std::vector<int>&, const std::vector<int>&, const std::vector<int>&) {}
void MapScene::QuartzBonus_Reset() {}
int MapScene::QuartzBonus_Proc() { return -1; }
bool MapScene::QuartzBonus_IsEnable() const { return false; }
Quartz_BonusController* MapScene::QuartzBonus_GetCtrl() const { return nullptr; }
bool MapScene::Shop_Proc() { return false; }
void MapScene::Panels_Initialize() {}
