/*
 * Runs the vehicle menu, whose one set of buttons serves two modes: Sel boards a vehicle and
 * DefSetup chooses the default one. Setup relabels everything for a mode, and InputProc reads the
 * presses and switches modes, changes the default or asks for confirmation. A confirmed choice
 * goes through Ride to the callback from Initialize. Going back leads from DefSetup to Sel, and
 * from Sel out of the menu.
 */
#include "field/map/interface/mapmenu/RiderUIController.h"

#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/FieldMessage.h"
#include "field/map/MapScene.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(RiderUIController)

using namespace LocaleTextNames;

namespace {

const std::u16string& GetBtnName(eRider rider) {
    // A vehicle that is not released gets a placeholder instead of its name. eRider::None also
    // ends here, so past this line only Didoze and Ruro remain.
    if (!RiderUIController::IsRelease(rider)) return GetLocaleText(MAP_MENU_RIDER_RIDER_HIDE_ID);
    return GetLocaleText(rider == eRider::Ruro ? MAP_MENU_RIDER_BTN_SKY_ID : MAP_MENU_RIDER_BTN_DIDOZE_ID);
}

}  // namespace

bool RiderUIController::IsRelease(eRider _rider) {
    const SaveDataManager& save = *SaveDataManager::Instance();
    return (_rider == eRider::Didoze && save.User_IsDidozeRelease()) ||
           (_rider == eRider::Ruro && save.User_IsRuroRelease());
}

/// The sea vehicle has no room among the people of a village.
bool RiderUIController::IsCanUse(eRider _rider) {
    const eMap_Type map = UserCacheManager::m_map_type;
    // With both released, a dungeon allows Didoze but not Ruro.
    return IsRelease(_rider) && (_rider == eRider::Ruro ? map == eMap_Type::World : map != eMap_Type::Town);
}

bool RiderUIController::IsCanUseWhich() { return IsCanUse(eRider::Didoze) || IsCanUse(eRider::Ruro); }

void RiderUIController::Initialize(std::function<void(eRider)> _func_rider, std::function<void()> _func_back) {
    m_func_rider = std::move(_func_rider);
    m_func_back = std::move(_func_back);
}

void RiderUIController::SetEnable(bool _enable) {
    Owner().SetActive(_enable);
    // Each opening starts in Sel, whatever mode the menu was closed in.
    if (_enable) Setup(eProc::Sel, eRider::None);
}

void RiderUIController::Setup(eProc _proc, eRider _cursor) {
    m_proc = _proc;
    const bool choosing_default = _proc == eProc::DefSetup;
    m_head_text->Set(GetLocaleText(choosing_default ? MAP_MENU_RIDER_HEAD_DEFAULT_ID : MAP_MENU_RIDER_TOP_ID));
    m_def_setup_btn->Interactable = !choosing_default;
    // Stays at -1 when no button belongs to _cursor, as with eRider::None, and leaves the starting
    // place to the connector.
    int cursor_slot = -1;
    for (int slot = 0; slot < std::ssize(m_btns); ++slot) {
        Button& button = *m_btns[static_cast<size_t>(slot)];
        const auto rider = static_cast<eRider>(button.Get<Btn_Default>()->SelectIndex);
        const bool is_default = rider == SaveDataManager::Instance()->User_GetDefaultRider();
        // A default may be chosen anywhere once the vehicle is released: in a town Didoze can
        // become the default although it cannot be boarded there.
        button.Interactable = choosing_default ? IsRelease(rider) : IsCanUse(rider);
        // While choosing, the current default offers to be released, because pressing it again
        // clears it in ToggleDefault. The mark below shows the default in the other mode.
        button.Owner().Child("text")->Get<Text>()->Set(
            choosing_default && is_default ? GetLocaleText(MAP_MENU_RIDER_BTN_DEFAULT_RELEASE_ID) : GetBtnName(rider));
        button.Owner().Child("picture")->SetActive(IsRelease(rider));
        button.Owner().Child("default_mark")->SetActive(is_default && !choosing_default);
        if (rider == _cursor) cursor_slot = slot;
    }
    // The connector is set up after the loop, when it is settled which buttons are usable.
    m_hk->Initialize(cursor_slot);
    m_hk->SetCursorEnable(true);
}

bool RiderUIController::InputProc(MapScene& _map) {
    // False lets the map menu go on to its own buttons. While this menu is open each path returns
    // true, so the map menu does not act on the same press.
    if (!Owner().IsActive()) return false;
    m_hk->KeyProc();
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back && m_proc == eProc::DefSetup) {
        Setup(eProc::Sel, eRider::None);
    } else if (uniq == eButtonUniqueType::Menu_Back) {
        SetEnable(false);
        m_func_back();
    } else if (group != BTN_GP || select < 0) {
        // Presses from other groups and frames without a selection end here, before the index is
        // read as a vehicle.
        return true;
    } else if (select == BTN_DEF_SETUP) {
        // This index is not a vehicle, so it is handled before the cast to eRider.
        Setup(eProc::DefSetup, eRider::None);
    } else if (const auto rider = static_cast<eRider>(select); m_proc == eProc::DefSetup) {
        ToggleDefault(rider);
    } else if (_map.Rider_CheckRide(rider)) {
        // The scene has the last word on boarding. If it refuses, no question is asked and the
        // menu stays as it is.
        Confirm(rider);
    }
    return true;
}

void RiderUIController::ToggleDefault(eRider _rider) {
    SaveDataManager& save = *SaveDataManager::Instance();
    // With Ruro as the default, pressing Ruro clears it and pressing Didoze replaces it. Setup
    // then reads the new value from the save data and puts the cursor on the pressed vehicle.
    save.User_SetDefaultRider(save.User_GetDefaultRider() == _rider ? eRider::None : _rider);
    Setup(eProc::Sel, _rider);
}

void RiderUIController::ShowCursor() { m_hk->SetCursorEnable(true); }

void RiderUIController::Confirm(eRider _rider) {
    MessageOptions question = FieldMessage::AskYesNo(
        FillText(MAP_MENU_RIDER_RIDE_MSG_ID, {{u"【置換：乗物】", GetBtnName(_rider)}}), MAP_MENU_RIDER_RIDE_YES_ID,
        std::bind_front(WeakCall(this, &RiderUIController::Ride), _rider), UTIL_CANCEL_ID);
    question._filter_touch_cancel = false;
    question._func_util = WeakCall(this, &RiderUIController::ShowCursor);
    // The map menu runs the message window before InputProc, so this menu rests while the question
    // is open. Its cursor returns through _func_util.
    m_hk->SetCursorEnable(false);
    UIManager::Instance()->SysMes_Register(question);
}
