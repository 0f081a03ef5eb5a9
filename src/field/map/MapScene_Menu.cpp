/*
 * Takes the field into the menu and back in phases, with m_turn_state holding the phase and m_menu
 * the values that must outlast it. Menu_Proc_Init starts a fade, Menu_Proc_Main sets the menu up
 * behind it and runs it, Menu_Proc_FinishPrev fades its canvas out, and Menu_Finish frees it and
 * restores the field. Leaving for the title or a load goes from Menu_Proc_Main straight to
 * Menu_Finish. Load_Register and Menu_SetMapChange just note a request, which Menu_Finish carries
 * out.
 */
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/map/LeaderInput.h"
#include "field/map/MapScene.h"
#include "field/map/load/MapLight.h"
#include "field/map/load/MapLoader.h"
#include "field/map/route/RouteSearch.h"
#include "field/map/vehicle/VehicleController.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadController.h"

// Opening and closing the menu

namespace {

constexpr float MENU_GOTO_FADE_TIME = 0.25f, MENU_BACK_FADE_TIME = 0.125f, MENU_CVS_FAD_OUT_TIME = 0.2f;
constexpr float MENU_CAM_DEF_ZOOM = 3.5f;
constexpr float MENU_UNDER_ALPHA_LIMIT = 0.529f;

}  // namespace

void MapScene::RequestChangeMenuScene() {
    m_turn_state = TURN_MENU_INIT;
    // One more step could reach a trigger, whose question would then open on top of the menu.
    CharacterManager::Instance()->Player_Stop();
}

void MapScene::Menu_Proc_Init(bool _is_evt) {
    UIManager::Instance()->SetEventSystemEnable(false);
    CharacterManager::Instance()->Player_Stop();
    // The setup is left to Menu_Proc_Main, because the field stays visible until the fade started
    // below has ended.
    m_menu.NeedsSetup = true;
    m_menu_need_fad = false;
    m_menu_evt_proc = _is_evt;
    m_turn_state = TURN_MENU;
    FadeManager::Instance()->FadeOut(MENU_GOTO_FADE_TIME);
    Resolution_Switch(false);
    UserCacheManager& cache = *UserCacheManager::Instance();
    // Begun here so that it can overlap with the fade; Menu_Proc_Main waits for both.
    if (cache.MenuBG_IsNeedLoad(Rider_GetType())) cache.MenuBG_Load();
}

void MapScene::Menu_Proc_Main() {
    if (m_menu.NeedsSetup) {
        if (FadeManager::Instance()->IsFading() || !UserCacheManager::Instance()->MenuBG_IsFinish()) return;
        Menu_Setup();
    }
    // Called again on each pass while a fade holds up the closing below, so Menu_Finish is reached
    // on a pass where it returns true once more.
    if (!m_menu_ctrl->TurnProc()) return;
    if (m_title_back_enable || m_menu.Load) {
        // The menu stays until the fade has covered it, or the field would light up once more.
        if (!FadeManager::Instance()->IsFading()) Menu_Finish();
        return;
    }
    m_menu.ClosingTime = 0;
    m_turn_state = TURN_MENU_FINISH_PREV;
}

void MapScene::Menu_Setup() {
    m_menu.NeedsSetup = false;
    m_menu_ctrl = Owner().GetOrAdd<MenuScene>();
    m_menu_ctrl->Initialize(this);
    MoveCamera& camera = *m_cam_main->Get<MoveCamera>();
    // Must be read before the next line replaces it; Menu_RestoreField puts it back.
    m_menu.FieldZoom = camera.GetZoom();
    camera.SetZoom(MENU_CAM_DEF_ZOOM);
    MapLight::SetShown(false);
    RouteSearch::StopAnalyzing();
    Move_PadReset();
    UI_SetActive(false);
    // The last closing may have left the top canvas at alpha 0.
    Menu_SetAlpha(1);
    Load_Disable();
}

/// Waits for the graphics of a party that the menu has changed, then fades the top canvas out. The menu stays until a
/// fade that has begun covers it.
void MapScene::Menu_Proc_FinishPrev() {
    UserCacheManager& cache = *UserCacheManager::Instance();
    // The phase stays the same, so each pass asks again until nothing is left to load.
    if (cache.PartyXmls_IsNeedLoad()) return cache.PartyXmls_Load();
    CharacterManager::Instance()->Player_AllAnimSetting(false, false, false);
    if (m_menu.ClosingTime < MENU_CVS_FAD_OUT_TIME) {
        // The cap makes the last step land on alpha 0 and ends this branch: at 0.15 s, a step of
        // 0.1 s gives 0.2 and not 0.25, which would make the alpha -0.25.
        m_menu.ClosingTime = std::min(m_menu.ClosingTime + Clock::Delta(), MENU_CVS_FAD_OUT_TIME);
        return Menu_SetAlpha(1 - m_menu.ClosingTime / MENU_CVS_FAD_OUT_TIME);
    }
    if (FadeManager::Instance()->IsFading()) return;
    Menu_Finish();
    // Menu_Finish may have moved the phase on, as a refused load does through Menu_FadeBack, and
    // that phase must not be overwritten.
    if (m_menu_need_fad && m_turn_state == TURN_MAIN) Menu_FadeBack();
}

void MapScene::Menu_FadeBack() {
    FadeManager::Instance()->FadeIn(MENU_BACK_FADE_TIME, nullptr, FadeManager::NIGHT);
    m_turn_state = TURN_MENU_FINISH_FAD_WAIT;
}

void MapScene::Menu_FinishFadWait() {
    if (!FadeManager::Instance()->IsFading()) m_turn_state = TURN_MAIN;
}

void MapScene::Menu_Finish() {
    m_menu_evt_proc = false;
    // Set before the requests below, so that a phase they choose stays in force.
    m_turn_state = TURN_MAIN;
    std::exchange(m_menu_ctrl, nullptr)->Free();
    SpriteEffectManager::Instance()->DataClear(eEffectCtrl::Menu);
    Resolution_Switch(true);
    if (std::exchange(m_title_back_enable, false)) return RequestChangeTitleScene();

    Menu_RestoreField();
    // Both requests are taken out before either is acted on, so neither is left for the next
    // closing. With both present, the map change wins.
    const auto load = std::exchange(m_menu.Load, std::nullopt);
    if (const auto change = std::exchange(m_menu.Change, std::nullopt)) {
        Load_RequestMapChange(change->MapName, change->Location, true, false, true, false);
    } else if (load) {
        Menu_StartLoad(*load);
    }
}

/// Shows the field again, with the settings that may have changed in the menu.
void MapScene::Menu_RestoreField() {
    m_cam_main->Get<MoveCamera>()->SetZoom(m_menu.FieldZoom);
    MapLight::SetShown(true);
    MapLoader::SetMapChipAnimCancel();
    Resolution_FollowSetting();
    UI_SetActive(true);
    Menu_CvsAllDisable();
    Minimap_Replace_Min();
    Minimap_CheckSystemSetupChanged();
    if (Pad()) Pad()->ChangeSetup();
    CheckBtn_SetAlpha();
}

/// A file that can't be read leaves the running game as it is.
void MapScene::Menu_StartLoad(const MenuHandOver::PendingLoad& _load) {
    SaveDataManager& save = *SaveDataManager::Instance();
    // Has to stay ahead of the ride-off and Priv_Initialize below, which already alter the running
    // game.
    if (_load.UseSaveData && !save.IsSaveDataLoadable(_load.FileIndex)) return Menu_FadeBack();

    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    MapLoadRequest request = {.MapName = _load.MapName, .Location = _load.Location};
    if (_load.UseSaveData) {
        m_vehicle->MapChangeRideOff();
        save.Priv_Initialize(false);
        save.SaveLoadProc(false, _load.FileIndex);
        UI_Ctrl_SaveLoadReset();
        request.UseSaveData = !_load.NewGame;
        // The map ID is read after SaveLoadProc and so belongs to the loaded file; the name given
        // in _load is dropped.
        request.MapName = _load.NewGame ? ConstantName::MAP_FIRST_NAME
                                        : LoadDataManager::Instance()->Map_GetResNameFromID(save.User_GetMapID());
    }
    // Must follow SaveLoadProc, or the file would be read over the fresh start.
    if (_load.UseSaveData && _load.NewGame) {
        save.Priv_Initialize(true);
        save.Priv_FirstPlaySetup(false);
    }
    EventManager::Instance()->DeleteAllEventer();
    m_loader->StartWithoutJob(std::move(request));
}

void MapScene::Load_Register(bool _use_save_data, int _file_index, const std::u16string& _map_name, int _locat_index,
                             bool _newgame) {
    m_menu.Load = {_use_save_data, _file_index, _map_name, _locat_index, _newgame};
}

void MapScene::Menu_SetMapChange(const std::u16string& _name, int _locate) { m_menu.Change = {_name, _locate}; }

// Does nothing before Menu_Setup or after Menu_Finish, when there is no menu.
void MapScene::Menu_RequestFinish() {
    if (m_menu_ctrl) m_menu_ctrl->FinishMenu();
}

void MapScene::Menu_SetAlpha(float _alpha) { m_menu_top_canvas->Get<CanvasGroup>()->SetAlpha(_alpha); }
void MapScene::Menu_SetOverCanvasEnable(bool _enable) { m_menu_over_canvas->SetEnabled(_enable); }
// Scales the alpha, so 1 gives 0.529 and 0.5 gives 0.2645, and keeps the rest of the image's
// colour.
void MapScene::Menu_SetUnderAlpha(float _alpha) {
    m_menu_under_img->SetColor(m_menu_under_img->GetColor().WithAlpha(_alpha * MENU_UNDER_ALPHA_LIMIT));
}

void MapScene::Menu_CvsAllDisable() {
    for (const Ref<Canvas>& canvas : {m_menu_under_canvas, m_menu_over_canvas, m_menu_top_canvas})
        canvas->SetEnabled(false);
}
