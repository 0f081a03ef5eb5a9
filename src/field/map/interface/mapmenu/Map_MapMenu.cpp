/*
 * Runs the map menu from opening to leaving. ProcStart activates it, borrows the minimap
 * controller for the big map and sets up the panels and buttons. MainProc then offers each frame's
 * input to the message window, the warp list, the vehicle menu and finally the menu's own buttons.
 * Going back, escaping, warping and boarding all pass through Release, which runs the callback
 * from Initialize, so Initialize has to come first.
 */
#include "field/map/interface/mapmenu/Map_MapMenu.h"

#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "effects/FadeManager.h"
#include "field/map/FieldMessage.h"
#include "field/map/MapScene.h"
#include "field/map/interface/mapmenu/MapDetails.h"
#include "field/map/interface/mapmenu/RiderUIController.h"
#include "field/map/interface/mapmenu/WarpUIController.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuMessage.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(Map_MapMenu)

using namespace LocaleTextNames;

void Map_MapMenu::Initialize(MapScene& _map, std::function<void()> func_release) {
    m_map = _map;
    m_func_release = std::move(func_release);
    // The position is remembered once, since LayOutPanels measures its shift from it. Shifting
    // from the current position would add up with each opening.
    m_delta_base_position = m_details->Get<UIRect>()->Anchored();
    // Both submenus receive ShowCursor as their way back, because MainProc switches the root
    // cursor off when it opens them.
    m_warp_ctrl->Initialize([this](int warp_p) { Warp(warp_p); }, [this] { ShowCursor(); });
    m_rider_ctrl->Initialize([this](eRider rider) { Ride(rider); }, [this] { ShowCursor(); });
}

bool Map_MapMenu::IsEscapeMode() { return UserCacheManager::m_map_type == eMap_Type::Dungeon; }

void Map_MapMenu::ProcStart() {
    const LoadDataManager& load = *LoadDataManager::Instance();
    Owner().SetActive(true);
    // The big map has to be in place before LayOutPanels, which reads its width.
    m_map->Minimap_GetCtrl()->Replace_BigSetup(*m_big_map, LIMIT);
    LayOutPanels();
    m_details->Setup(UserCacheManager::m_map_id);
    m_escape_text->Set(GetLocaleText(IsEscapeMode() ? MAP_MENU_BTN_ESCAPE_ID : MAP_MENU_BTN_WARP_ID));
    // The same button serves both modes, so its label and its availability are chosen by the same
    // test.
    m_escape_btn->Interactable = IsEscapeMode() ? load.Esc_IsCanUse() : load.Warp_IsCanUse();
    m_rider_btn->Interactable = RiderUIController::IsCanUseWhich();
    m_root_btn_connector->Initialize();
    ShowCursor();
}

/// The details move up to a narrow map, so that the two stay side by side in the middle of the screen.
void Map_MapMenu::LayOutPanels() {
    const float map = m_big_map->Get<UIRect>()->Size().x;
    const float width = std::max(map, m_btn_space->Size().x), spare = LIMIT.x - width;
    m_map_rt->SetSizeDelta({width, m_map_rt->SizeDelta().y});
    // With a gap of 50, a map 800 wide leaves 480 to spare, and the details move left by (480 +
    // 50) / 2 = 265. A map of the full 1280 leaves nothing, and they move right by 25 instead.
    const float shift = (spare + (spare > 0 ? m_space_map_and_delta : -m_space_map_and_delta)) / 2;
    m_details->Get<UIRect>()->SetAnchored(m_delta_base_position - Vec2{shift, 0});
}

void Map_MapMenu::ShowCursor() {
    // With neither button usable there is nothing for the cursor to stand on.
    m_root_btn_connector->SetCursorEnable(m_escape_btn->Interactable || m_rider_btn->Interactable);
}

bool Map_MapMenu::MainProc() {
    if (!IsEnabled()) return false;
    // The first of these that is open takes the frame, so the buttons below do not react to a
    // press meant for a window on top.
    if (MenuMessage::MainProc() || m_warp_ctrl->InputProc() || m_rider_ctrl->InputProc(*m_map)) return true;

    m_root_btn_connector->KeyProc();
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        Release();
    } else if (select == BTN_RIDER) {
        m_root_btn_connector->SetCursorEnable(false);
        m_rider_ctrl->SetEnable(true);
    } else if (select == BTN_WARP) {
        m_root_btn_connector->SetCursorEnable(false);
        IsEscapeMode() ? AskEscape() : m_warp_ctrl->SetEnable(true);
    }
    // The frame that closes the menu still returns true. The next call returns false.
    return true;
}

void Map_MapMenu::Release() {
    // The submenus are closed too, or they would still be open at the next ProcStart. The callback
    // comes last, when the menu is already inactive and the interface can return.
    m_warp_ctrl->SetEnable(false);
    m_rider_ctrl->SetEnable(false);
    Owner().SetActive(false);
    m_func_release();
}

void Map_MapMenu::AskEscape() {
    const std::u16string name = LoadDataManager::Instance()->Map_GetName(UserCacheManager::m_map_data_p);
    MessageOptions question =
        FieldMessage::AskYesNo(FillText(MENU_ESCAPE_TEXT_ID, {{u"【マップ名】", name}}), MENU_ESCAPE_YES_BTN_ID,
                               WeakCall(this, &Map_MapMenu::Escape), MENU_ESCAPE_NO_BTN_ID, eSysMesScene::Menu);
    // The cursor starts on "no", so a hasty confirmation does not leave the dungeon.
    question._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    question._func_util = WeakCall(this, &Map_MapMenu::ShowCursor);
    UIManager::Instance()->SysMes_Register(question);
}

void Map_MapMenu::Escape() { LeaveFor(UserCacheManager::m_escapeMapName, UserCacheManager::m_escapeLocationIndex); }

void Map_MapMenu::Warp(int _warp_p) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    // A row of the warp table names a map by id and a location on it, while the change of map
    // needs the resource name.
    LeaveFor(load.Map_GetResNameFromID(load.Warp_GetMap(_warp_p)), load.Warp_GetLocale(_warp_p));
}

void Map_MapMenu::LeaveFor(const std::u16string& _map_name, int _location) {
    // Or the place that the player leaves would light up between this screen and the loading screen.
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    // The callback in Release puts the small map back before Minimap_ShowMap is called on it.
    Release();
    m_map->Minimap_ShowMap();
    m_map->Load_RequestMapChange(_map_name, _location, false, false, true, false);
}

void Map_MapMenu::Ride(eRider _rider) {
    Release();
    // Choosing the vehicle that the leader already rides only closes the menu.
    if (_rider != SaveDataManager::Instance()->User_GetRiderType()) m_map->Rider_SetupUI(_rider, true, false);
}
