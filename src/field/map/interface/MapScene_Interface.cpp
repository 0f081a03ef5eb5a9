/*
 * Gives the map scene one entry point for each request to its on-screen controls and hands it to
 * the matching controller in m_interface. The functions that do more than forward tie controllers
 * together: opening the save screen or the map menu also hides the interface, and closing brings
 * it back through UI_ShowProc, directly for the save screen and through a callback for the map
 * menu. Showing and hiding both give way to a running character event. UI_Ctrl_Initialize has to
 * run before the map menu opens, since it hands over the scene and that callback.
 */
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/FieldSaveScreen.h"
#include "field/map/interface/MapInterface.h"
#include "field/map/interface/Map_CheckBtn.h"
#include "field/map/interface/Map_MenuBtn.h"
#include "field/map/interface/mapmenu/Map_MapMenu.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "field/map/interface/notice/Map_Item.h"
#include "field/map/interface/notice/Map_Log.h"
#include "field/map/interface/notice/Map_Tag.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Returns true while a script is in charge of whether the interface is seen.
bool IsLeftToEvent(bool input_active_skip) {
    // A character event in progress blocks in either case, while disabled input blocks only
    // callers that ask for it. With input disabled and no event running, UI_HideProc(false, false)
    // still hides the interface, but UI_HideProc(false, true) leaves it alone.
    const EventManager& evt = *EventManager::Instance();
    return evt.Chr_IsChrEventNowProc() || (input_active_skip && !evt.m_chr_input_enable);
}

}  // namespace

// The interface as a whole

void MapScene::UI_Ctrl_Initialize() {
    m_interface->m_check_btn_ctrl->Initialize();
    m_interface->m_item_ctrl->Initialize(*this);
    // Runs at the end of Map_MapMenu::Release. The menu borrows the minimap controller for its big
    // map, so the small map is put back and checked against the settings before the interface
    // shows again.
    m_interface->m_mapmenu_ctrl->Initialize(*this, [this] {
        Minimap_Replace_Min();
        Minimap_CheckSystemSetupChanged();
        UI_ShowProc(false, false);
    });
}

void MapScene::UI_HideProc(bool _fade_skip, bool _input_active_skip) {
    if (!IsLeftToEvent(_input_active_skip)) m_interface->Hide(_fade_skip);
}

// m_ui_show_cancel holds back showing but not hiding. A refused request is not remembered here, so
// the interface stays hidden until somebody asks again.
void MapScene::UI_ShowProc(bool _fade_skip, bool _input_active_skip) {
    if (!m_ui_show_cancel && !IsLeftToEvent(_input_active_skip)) m_interface->Show(_fade_skip);
}

void MapScene::UI_SetActive(bool _active) { m_interface->SetActive(_active); }
void MapScene::MapUISetActive(bool _active) { m_interface->Switch(_active); }
void MapScene::UI_Ctrl_Stop() { m_interface->StopWidgets(); }
void MapScene::UI_Ctrl_SaveLoadReset() { m_interface->m_tag_ctrl->Tag_SaveLoadReset(); }

// Buttons

void MapScene::MenuBtn_FadRegister(bool _move_enable) { m_interface->m_menu_btn_ctrl->FadRegister(_move_enable); }
void MapScene::MenuBtn_Upd() { m_interface->m_menu_btn_ctrl->Upd(); }
Object* MapScene::MenuBtn_GetObj() const { return m_interface->m_menu_btn_ctrl->GetObj(); }
void MapScene::CheckBtn_FadRegister(bool _enable) { m_interface->m_check_btn_ctrl->FadRegister(_enable); }
void MapScene::CheckBtn_Upd() { m_interface->m_check_btn_ctrl->Upd(); }
void MapScene::CheckBtn_SetAlpha() { m_interface->m_check_btn_ctrl->SetAlpha(); }
Object* MapScene::CheckBtn_GetObj() const { return m_interface->m_check_btn_ctrl->GetObj(); }

// The save screen

void MapScene::Save_SetEnable(MenuSaveController::eBackBtn _backbtn) {
    // Here and in Save_Destroy the second argument is false, so disabled input does not keep the
    // interface from leaving or returning with the save screen. A running character event still
    // does.
    m_interface->m_save_ctrl->Open(_backbtn);
    UI_HideProc(false, false);
}

void MapScene::Save_Destroy() {
    m_interface->m_save_ctrl->Close();
    UI_ShowProc(false, false);
}

bool MapScene::Save_Proc() { return m_interface->m_save_ctrl->Proc(); }
void MapScene::Save_SetFilterAlhpa(float _alpha) { m_interface->m_save_ctrl->SetFilterAlpha(_alpha); }
bool MapScene::Save_IsEnable() const { return m_interface->m_save_ctrl->IsEnable(); }

// Minimap and map menu

Map_Minimap* MapScene::Minimap_GetCtrl() const { return m_interface->m_minimap_ctrl.Get(); }

void MapScene::Minimap_Setup() {
    // The controller is initialized before anything is placed on it: first the landmarks, then the
    // icons that the character manager creates for this scene.
    Minimap_GetCtrl()->Initialize();
    Minimap_GetCtrl()->ShowLandmarks();
    CharacterManager::Instance()->Trsr_CreateMinimapIcon(*this);
    CharacterManager::Instance()->Warp_CreateMinimapIcon(*this);
}

void MapScene::Minimap_ReGenerate(bool _upd_warp_icon) {
    Minimap_GetCtrl()->Generate();
    // The warp icons are refreshed only on request, and after the map has been generated anew.
    if (_upd_warp_icon) CharacterManager::Instance()->Warp_UpdMinimapIcon(*this);
}

void MapScene::Minimap_ChangeScale() {
    // The new size goes into the save data first, because the controller is then told to look for
    // changed settings. The other way round it would still find the old size.
    SaveDataManager::Instance()->Sys_NextMinimapSize();
    Minimap_GetCtrl()->CheckSystemSetupChanged(false);
}

void MapScene::Minimap_Generate_Before() { Minimap_GetCtrl()->ForgetPicture(); }
void MapScene::Minimap_SetNeedUpd() { Minimap_GetCtrl()->SetNeedUpd(); }
void MapScene::Minimap_CheckUpd() { Minimap_GetCtrl()->CheckUpd(); }
void MapScene::Minimap_HideMap() { Minimap_GetCtrl()->HideMap(); }
void MapScene::Minimap_ShowMap() { Minimap_GetCtrl()->ShowMap(); }
void MapScene::Minimap_Replace_Min() { Minimap_GetCtrl()->Replace_Min(); }
void MapScene::Minimap_CheckSystemSetupChanged() { Minimap_GetCtrl()->CheckSystemSetupChanged(true); }
void MapScene::Minimap_PlayerIconUpd() { Minimap_GetCtrl()->PlayerIconUpd(); }
// Gives the controller's own object whether or not the map is shown, unlike CheckBtn_GetObj and
// MenuBtn_GetObj, which return null while their button is hidden.
Object* MapScene::Minimap_GetBtnObj() const { return &Minimap_GetCtrl()->Owner(); }

void MapScene::Minimap_IconCreate(int _id, Vec3 _pos, Vec2 _add_pos, int _icon_type, const std::u16string& _name,
                                  int _name_x, int _name_y) {
    // The icon lies on a flat map, so only x and y of the position are passed on. The name's
    // offset arrives in whole numbers: 12 and -8 become {12.0, -8.0}.
    const Vec2 name_offset = {static_cast<float>(_name_x), static_cast<float>(_name_y)};
    Minimap_GetCtrl()->Icons().IconCreate(_id, _pos.xy(), _add_pos, _icon_type, _name, name_offset);
}

void MapScene::Minimap_IconUpd(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type, bool) {
    Minimap_GetCtrl()->Icons().IconUpd(_id, _pos, _add_pos, _icon_type);
}

void MapScene::Minimap_IconDelete(int _id) { Minimap_GetCtrl()->Icons().IconDelete(_id); }
int MapScene::Minimap_IconSearchP(int _id) const { return Minimap_GetCtrl()->Icons().IconSearchP(_id); }

void MapScene::MapMenu_ProcStart() {
    // The leader stands still and the interface is hidden before the menu opens.
    // Map_MapMenu::Release later undoes the hiding through the callback from UI_Ctrl_Initialize.
    CharacterManager::Instance()->Player_Stop();
    UI_HideProc(false, false);
    m_interface->m_mapmenu_ctrl->ProcStart();
}

bool MapScene::MapMenu_Proc() { return m_interface->m_mapmenu_ctrl->MainProc(); }

void MapScene::MapMenu_Close() {
    // Release runs its callback without checking whether the menu was open. Without this test,
    // closing a closed menu would reset the minimap and ask for the interface to be shown.
    if (MapMenu_IsEnabled()) m_interface->m_mapmenu_ctrl->Release();
}

bool MapScene::MapMenu_IsEnabled() const { return m_interface->m_mapmenu_ctrl->IsEnabled(); }

// Banner and tags, pickup log, item window

void MapScene::Tag_Register(int _map_p, bool _is_map_load, bool _come_back_btl, bool _skip_map_name) {
    m_interface->m_tag_ctrl->Register(_map_p, _is_map_load, _come_back_btl, _skip_map_name);
}

void MapScene::Tag_Proc() { m_interface->m_tag_ctrl->Proc(); }
void MapScene::Tag_CheckNeedProc() { m_interface->m_tag_ctrl->CheckNeedProc(); }
void MapScene::Log_Register(eTrsr _trsr, int _id, int _cnt) { m_interface->m_log_ctrl->Register(_trsr, _id, _cnt); }
void MapScene::Log_TimerStopOff() { m_interface->m_log_ctrl->TimerStopOff(); }
void MapScene::Log_HardKeyProc() { m_interface->m_log_ctrl->HardKeyProc(); }
// The log receives the scene with each press, whereas the item window and the map menu receive it
// once in UI_Ctrl_Initialize.
bool MapScene::Log_BtnProc(eButtonUniqueType _btn) { return m_interface->m_log_ctrl->BtnProc(*this, _btn); }
void MapScene::Item_Register(eTrsr _trsr, int _id, bool _delta_only, int _cnt, const std::u16string& _text) {
    m_interface->m_item_ctrl->Register(_trsr, _id, _delta_only, _cnt, _text);
}
bool MapScene::Item_Proc() { return m_interface->m_item_ctrl->Proc(); }
bool MapScene::Item_IsEnable() const { return m_interface->m_item_ctrl->IsEnable(); }
