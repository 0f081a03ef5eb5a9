/*
 * Gives the interface calls of MapScene and LoadDataManager bodies that do nothing or return a
 * fixed answer. No state is kept between calls, so a show, create or register call has no effect
 * on what a later query returns.
 */
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"

// Stands in for the interface of the field, which does not exist yet: the field runs without buttons and windows.

void MapScene::UI_HideProc(bool, bool) {}
void MapScene::UI_ShowProc(bool, bool) {}
void MapScene::UI_SetActive(bool) {}
void MapScene::MapUISetActive(bool) {}
void MapScene::UI_Ctrl_Stop() {}
void MapScene::UI_Ctrl_SaveLoadReset() {}
void MapScene::Save_SetEnable(MenuSaveController::eBackBtn) {}
// Returns false at every call, so a loop that waits for true would not end.
bool MapScene::Save_Proc() { return false; }
void MapScene::Save_Destroy() {}
// The spelling has to match the declaration in MapScene, or this does not compile.
void MapScene::Save_SetFilterAlhpa(float) {}
bool MapScene::Save_IsEnable() const { return false; }
void MapScene::Minimap_Generate_Before() {}
void MapScene::Minimap_Setup() {}
void MapScene::Minimap_ReGenerate(bool) {}
void MapScene::Minimap_SetNeedUpd() {}
void MapScene::Minimap_CheckUpd() {}
void MapScene::Minimap_HideMap() {}
void MapScene::Minimap_ShowMap() {}
void MapScene::Minimap_Replace_Min() {}
void MapScene::Minimap_CheckSystemSetupChanged() {}
void MapScene::Minimap_IconCreate(int, Vec3, Vec2, int, const std::u16string&, int, int) {}
void MapScene::Minimap_IconUpd(int, Vec2, Vec2, int, bool) {}
void MapScene::Minimap_IconDelete(int) {}
// Gives -1 for whatever number is asked, since Minimap_IconCreate records no icon that could be
// found.
int MapScene::Minimap_IconSearchP(int) const { return -1; }
// Null at every call, so callers must test the result before they use it.
Map_Minimap* MapScene::Minimap_GetCtrl() const { return nullptr; }
bool MapScene::MapMenu_IsEnabled() const { return false; }
void MapScene::Tag_Register(int, bool, bool, bool) {}
void MapScene::Tag_Proc() {}
void MapScene::Log_Register(eTrsr, int, int) {}
void MapScene::Item_Register(eTrsr, int, bool) {}
bool MapScene::Item_IsEnable() const { return false; }
void MapScene::UI_Ctrl_Initialize() {}
void MapScene::UI_Ctrl_Destroy() {}
void MapScene::MenuBtn_FadRegister(bool) {}
void MapScene::MenuBtn_Upd() {}
// Null even after MenuBtn_FadRegister, which creates no button.
Object* MapScene::MenuBtn_GetObj() const { return nullptr; }
void MapScene::CheckBtn_FadRegister(bool) {}
void MapScene::CheckBtn_Upd() {}
void MapScene::CheckBtn_SetAlpha() {}
Object* MapScene::CheckBtn_GetObj() const { return nullptr; }
Object* MapScene::Minimap_GetBtnObj() const { return nullptr; }
void MapScene::Minimap_PlayerIconUpd(bool) {}
void MapScene::MapMenu_ProcStart() {}
bool MapScene::MapMenu_Proc() { return false; }
void MapScene::Tag_CheckNeedProc() {}
void MapScene::Log_HardKeyProc() {}
bool MapScene::Log_BtnProc(eButtonUniqueType) { return false; }
bool MapScene::Item_Proc() { return false; }
// The scene comes in by reference but is left untouched, so no icon reaches Minimap_IconCreate
// from here.
void LoadDataManager::MapIcon_Create(MapScene&, int, bool) const {}
void LoadDataManager::MapIcon_Update(MapScene&, int, bool) const {}
