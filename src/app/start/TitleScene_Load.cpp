/*
 * Opens the load and options screens over the title and carries out the chosen way into the game.
 * While a screen is open the menu's canvas, its cursor and the news are off, and the close
 * callbacks given to the screen's controller turn them on again. For the map, Load_Prepare first
 * settles whether the saved state or a fresh one is used, and only then does the scene change.
 */
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "app/services/VesmorNews.h"
#include "app/start/TitleScene.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/config/MenuConfigController.h"
#include "menu/save/MenuSaveController.h"
#include "platform/asset/Template.h"
#include "platform/interface/Canvas.h"
#include "platform/scene/Scenes.h"
#include "savedata/SaveDataManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

// The screens that the title opens, and the way into the game

Object* TitleScene::Screen_Open(UserCacheManager::eUICanvas _e) {
    const std::shared_ptr<Template> screen = UserCacheManager::Instance()->UICanvas_Get(_e);
    if (!screen) return nullptr;
    m_screen = screen->Make();
    m_screen_ctrl = m_screen->Get<MenuBaseController>();
    // Main_Proc could not run a screen without a controller, so it is destroyed and counts as not
    // opened. The cursor and the news are still untouched here and need no restoring.
    if (!m_screen_ctrl) {
        Screen_Close();
        return nullptr;
    }
    m_btn_hk->SetCursorEnable(false);
    m_main_cvs->SetEnabled(false);
    m_vesmor_news->Hide();
    return m_screen.Get();
}

// Also called from OnDestroy, perhaps with no screen open or the canvas already gone, hence the
// checks. The members are not reset, so Main_Proc relies on a Ref testing false once its object is
// destroyed.
void TitleScene::Screen_Close() {
    if (m_screen) m_screen->DestroyNow();  // ends its controller too
    if (m_main_cvs) m_main_cvs->SetEnabled(true);
}

void TitleScene::Load_Open() {
    Object* screen = Screen_Open(UserCacheManager::eUICanvas::Save);
    auto* controller = screen ? screen->Get<MenuSaveController>() : nullptr;
    if (!controller) return;
    const auto close = [this] {
        Screen_Close();
        m_btn_hk->SetCursorEnable(true);
        m_vesmor_news->Show(true);
    };
    // If the file cannot be read, stay on this screen and leave the running game unchanged.
    const auto load = [this](eLoad type) {
        return [this, type](int file) {
            if (SaveDataManager::Instance()->SaveLoadProc(false, file)) Main_GotoMap(type);
        };
    };
    // The two load callbacks differ only in the type they pass on: Continue keeps the state just
    // read, while CarryOver makes Load_Prepare initialize it with the carry-over flag set.
    controller->Initialize(MenuSaveController::eProc::Load, MenuSaveController::eBackBtn::None, close,
                           load(eLoad::Continue), load(eLoad::CarryOver));
}

void TitleScene::Option_Open() {
    Object* screen = Screen_Open(UserCacheManager::eUICanvas::Config);
    auto* controller = screen ? screen->Get<MenuConfigController>() : nullptr;
    if (!controller) return;
    controller->Initialize([this] {
        SaveDataManager::Instance()->Auto_All(false, true);  // no game is running that would save the settings later
        Screen_Close();
        m_btn_hk->SetCursorEnable(true);
        m_btn_layout->RunLayout();
        m_btn_hk->Initialize();
        m_vesmor_news->Show(true);
    });
}

/// Prepares the game state and returns the map to start on.
std::u16string TitleScene::Load_Prepare(bool& _use_save_data) {
    SaveDataManager& save = *SaveDataManager::Instance();
    const bool is_first_play = save.Priv_IsFirstPlay();
    const int map_id = save.User_GetMapID();
    // Continue alone is not enough: on a first play, or with a map ID of -1, the code falls
    // through to the fresh start on the first map.
    _use_save_data = m_load_type == eLoad::Continue && !is_first_play && map_id != -1;
    if (_use_save_data) return LoadDataManager::Instance()->Map_GetResNameFromID(map_id);

    save.Priv_Initialize(m_load_type == eLoad::CarryOver);
    save.Priv_FirstPlaySetup(false);
    save.Gacha_SetFirst();
    return ConstantName::MAP_FIRST_NAME;
}

Task TitleScene::Load_MapLoad_Async() {
    m_vesmor_news->RequestDestroy();
    AudioManager::Instance()->BGM_Stop();
    bool use_save_data = false;
    const std::u16string map_name = Load_Prepare(use_save_data);

    // The map data is loaded through the new scene's MapScene, so the scene change comes first,
    // followed by a wait until that object exists.
    co_await ChangeScene_Async(eUserSceneKind::Map, SceneMode::Single);
    while (!MapScene::Current()) co_yield -1;
    co_await MapScene::Current()->Load_MapData(map_name, -1, false, use_save_data, nullptr, true);
}
