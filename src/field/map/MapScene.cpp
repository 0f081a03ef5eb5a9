/*
 * Runs the field one frame at a time. OnStep lets windows and scripts work first, then TurnProc
 * does one step of the current m_turn_state, then the characters move; a load, a battle or a
 * return to the title cuts the frame short. In TURN_MAIN, windows, dialogs and the back key are
 * asked in turn, and the first to claim the frame keeps the leader from walking.
 * m_ui_proc_canceled and m_backkey_repeat_cancel outlive the frame, so that a press meant for one
 * thing is not taken for another.
 */
#include "field/map/MapScene.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleTextNames.h"
#include "app/scene/UserSceneManager.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/FieldMessage.h"
#include "field/map/LeaderInput.h"
#include "field/map/load/MapLoader.h"
#include "field/map/vehicle/VehicleController.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/layout/ResolutionConverter.h"

COMPONENT(MapScene)

namespace {

// The text input field is left out on purpose: TurnMain_DialogProc handles it by a call of its
// own, and IsWindowOpen adds it separately.
bool IsDialogOpen(const UIManager& ui) { return ui.SysMes_IsEnabled() || ui.List_IsEnabled() || ui.Select_IsEnabled(); }

/// A button answers only after it has moved, and by then a talk may have begun. The press must not act once the talk is
/// over.
void ForgetFieldButtonPress() {
    UIManager& ui = *UIManager::Instance();
    const auto button = static_cast<eButtonUniqueType>(ui.GetBtnEvt(eButtonActionType::Unique, true));
    // This relies on the order of the enum: every value from Map_GotoMenu to Map_Rider_1 counts as
    // a field button. Presses outside that range stay, since an open window may still want them.
    if (button >= eButtonUniqueType::Map_GotoMenu && button <= eButtonUniqueType::Map_Rider_1) ui.ResetBtnData();
}

}  // namespace

MapScene* MapScene::Current() {
    const UserSceneManager* scenes = UserSceneManager::Instance();
    return scenes ? scenes->GetScene<MapScene>() : nullptr;
}

void MapScene::OnCreate() {
    BaseScene::OnCreate();
    m_loader = Get<MapLoader>();
    m_input = Get<LeaderInput>();
    m_vehicle = Get<VehicleController>();
    if (SaveDataManager* save = SaveDataManager::Instance())
        save->m_auto_private.Add(*this, [this] { SaveDataCreate(); });
}

void MapScene::OnStart() {
    UI_Ctrl_Initialize();
    Shop_Initialize();
    Menu_CvsAllDisable();
}

void MapScene::OnStep() {
    // A press of the back key belongs to whatever was open when it began, however long it lasts.
    m_backkey_repeat_cancel =
        GamePadController::GetNowKey_Android_Back() && (m_backkey_repeat_cancel || !IsPlayerFree());
    // The state of the back key is brought up to date before this return, so a press that begins
    // during a load stays without effect until the key is let go.
    if (Load_IsProc() || IsNowSceneChange()) return;
    if (m_loader->AfterEventPlaying()) return;

    EventManager& evt = *EventManager::Instance();
    // Shop and item window run ahead of the hold check below, so they go on working while a script
    // holds the player.
    Shop_Proc();
    Item_Proc();
    if (!Save_IsEnable()) evt.UI_Proc(true);
    if (!IsInOwnMenu()) evt.PlayEventAll();  // scripts rest while the player is in the menu

    // A script that opens the menu waits for it, so only a balloon may hold the menu's states.
    const bool is_player_stop = evt.IsPlayerStop();
    // With m_btl_eff_only the encounter effect runs on under a script that holds the input: in
    // TURN_BTL (21) IsInMenu is false, as it covers 10 to 13, so is_held is false and Btl_Proc
    // gets its turn. An ordinary battle waits until the script lets go.
    const bool is_held = IsInMenu() ? is_player_stop : IsPlayerHeld() && !m_btl_eff_only;
    is_held ? ForgetFieldButtonPress() : TurnProc();
    // A question about the stairs shall show them without the walk's goal.
    if (!IsPlayerFree()) Move_SetGuideSpriteDisable();
    // Asked again because the scripts or TurnProc may have begun a load, a battle or the way to
    // the title in this very frame. The characters must not move any more then.
    if (Load_IsProc() || m_btl_start || m_turn_state == TURN_TITLE_BACK_AFTER) return;

    CharacterManager& chr_m = *CharacterManager::Instance();
    chr_m.DoUpdate(*this, is_player_stop, evt.IsNPCStop());
    if (m_turn_state == TURN_MAIN && !is_player_stop) Minimap_PlayerIconUpd();
    evt.UpdateNextID();
}

void MapScene::TurnProc() {
    switch (m_turn_state) {
        case TURN_INIT:
            return TurnInit();
        case TURN_MAIN:
            return TurnMain();
        case TURN_MENU_INIT:
            return Menu_Proc_Init(false);
        case TURN_MENU:
            return Menu_Proc_Main();
        case TURN_MENU_FINISH_PREV:
            return Menu_Proc_FinishPrev();
        case TURN_MENU_FINISH_FAD_WAIT:
            return Menu_FinishFadWait();
        case TURN_BTL_INIT:
            return Btl_Proc_Init();
        case TURN_BTL:
            return Btl_Proc();
        // TURN_BTL_AFTER and TURN_TITLE_BACK_AFTER end up here: the job is started, and the field
        // only waits to be replaced.
        default:
            return;
    }
}

void MapScene::TurnInit() {
    if (!Load_IsProc() && !UserSceneManager::Instance()->IsNowSceneChange()) m_turn_state = TURN_MAIN;
}

void MapScene::TurnMain() {
    if (m_vehicle->EffProc()) return;
    // MapMenu_Proc stands last because it does work: it runs only if the shop, the item window and
    // the save screen are all closed. The flag set below makes the first frame after any of them
    // go to TurnMain_DialogProc, which drops the closing press.
    if (Shop_IsEnable() || Item_IsEnable() || Save_IsEnable() || MapMenu_Proc()) {
        m_ui_proc_canceled = true;
        return;
    }
    Tag_CheckNeedProc();
    if (TurnMain_DialogProc()) return;
    TurnMain_FadeButtons();
    if (TurnMain_BackKeyProc()) return;
    TurnMain_InputProc();
}

/// Returns true while a dialog has the input, and for one frame more, in which its last press is thrown away.
bool MapScene::TurnMain_DialogProc() {
    UIManager& ui = *UIManager::Instance();
    if (IsDialogOpen(ui)) {
        m_ui_proc_canceled = true;
        // A message that belongs to a script gets no input from here, but it still blocks the
        // field.
        if (ui.SysMes_IsEnabled() && !ui.SysMes_IsEvtEnabled()) ui.SysMes_InputProcess();
        return true;
    }
    // This returns before the flag is read, so a pending reset waits until the text field is done.
    if (ui.InputField_InputProc()) return true;
    if (!std::exchange(m_ui_proc_canceled, false)) return false;
    ui.ResetBtnData();
    return true;
}

void MapScene::TurnMain_FadeButtons() {
    CharacterManager& chr_m = *CharacterManager::Instance();
    // Reading also clears the flag. Unless it is set again before the next walking frame, the
    // leader counts as standing; the check flag below works the same way.
    MenuBtn_FadRegister(std::exchange(chr_m.m_player_moving, false));
    MenuBtn_Upd();
    CheckBtn_FadRegister(std::exchange(chr_m.m_player_can_check, false));
    CheckBtn_Upd();
}

/// Returns true when it has opened the question whether to return to the title.
bool MapScene::TurnMain_BackKeyProc() {
    // Once the question is open IsPlayerFree is false, so OnStep marks a key that is still held as
    // used up, and it can't ask again after a quick No.
    if (m_backkey_repeat_cancel || !GamePadController::GetNowKey_Android_Back()) return false;

    using namespace LocaleTextNames;
    MessageOptions question = FieldMessage::AskYesNo(GetLocaleText(CONFIG_TITLE_BACK_TEXT_ID), CONFIG_TITLE_BACK_YES_ID,
                                                     WeakCall(this, &MapScene::SaveAndLeaveForTitle),
                                                     CONFIG_TITLE_BACK_NO_ID, eSysMesScene::Field);
    question._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    AudioManager::Instance()->SE_Play(ConstantName::SE_CANCEL);
    UIManager::Instance()->SysMes_Register(question);
    return true;
}

/// A game that can't be saved goes on. Whoever closed the program at the title would lose what is new.
void MapScene::SaveAndLeaveForTitle() {
    if (!SaveDataManager::Instance()->Auto_All(true, true)) return;
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    // ChangeTitleScene reads this to decide whether to show the advert and wait for it, so it has
    // to be set before the request.
    m_title_back_enable_from_menu = true;
    RequestChangeTitleScene();
}

void MapScene::TurnMain_InputProc() {
    if (GamePadController::PUSH_CIRCLE_ONE()) {
        // Checking goes before getting off: the ride-off button is pressed only when there is no
        // check button. The return also ends the input of this frame.
        if (Object* check = CheckBtn_GetObj()) return UIManager::RequestBtnClick(check);
        m_vehicle->ClickRideOffButton();
    }
    // The menu's key works while the leader walks too, when its button is faded out.
    const bool is_menu_key = GamePadController::PUSH_TRIANGLE_ONE();
    // Here the key only makes the button react, or plays the sound in its place. The menu itself
    // is opened further down, by is_menu_key.
    if (is_menu_key && MenuBtn_GetObj()) UIManager::RequestBtnClick(MenuBtn_GetObj());
    if (is_menu_key && !MenuBtn_GetObj()) AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    Log_HardKeyProc();
    if (GamePadController::PUSH_L1_ONE()) UIManager::RequestBtnClick(Minimap_GetBtnObj());

    const auto button = static_cast<eButtonUniqueType>(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique));
    // The first taker wins, and walking comes last, so the leader takes no step in a frame that
    // opens the map or the menu.
    if (m_vehicle->InputProc(button) || Log_BtnProc(button)) return;
    if (button == eButtonUniqueType::Map_Minimap) return MapMenu_ProcStart();
    if (button == eButtonUniqueType::Map_GotoMenu || is_menu_key) return RequestChangeMenuScene();
    m_input->PlayerMove(button == eButtonUniqueType::Map_FrontCheck);
}

bool MapScene::IsPlayerFree() const {
    return m_turn_state == TURN_MAIN && !IsPlayerHeld() && !m_vehicle->IsStaging() && !IsWindowOpen();
}

bool MapScene::IsPlayerHeld() const {
    return EventManager::Instance()->IsInputStop() || CharacterManager::Instance()->MainPlayer_IsLed();
}

bool MapScene::IsWindowOpen() const {
    const UIManager& ui = *UIManager::Instance();
    return EventManager::Instance()->IsPlayerStop() || Item_IsEnable() || MapMenu_IsEnabled() || Shop_IsEnable() ||
           Save_IsEnable() || IsDialogOpen(ui) || ui.InputField_IsEnabled();
}

bool MapScene::MakeWay() {
    // A battle with m_btl_eff_only is no departure: Btl_Proc stops at the black screen and starts
    // no job, so the script may go on.
    const bool is_leaving = Load_IsProc() || m_turn_state == TURN_TITLE_BACK_AFTER || (m_btl_start && !m_btl_eff_only);
    if (is_leaving || IsInOwnMenu() || Item_IsEnable() || Shop_IsEnable() || m_vehicle->IsStaging()) return false;
    UIManager& ui = *UIManager::Instance();
    if (ui.SysMes_IsEnabled() && !ui.SysMes_IsEvtEnabled()) ui.SysMes_Finish(false, true);
    MapMenu_Close();
    return true;
}

void MapScene::SaveDataCreate() {
    MainPlayerController* leader = CharacterManager::Instance()->MainPlayer_GetCtrl();
    // Without a leader the save data keeps the place it already has.
    if (!leader) return;
    SaveDataManager::Instance()->User_SetPlayerData(UserCacheManager::m_map_name, leader->GetPosition(),
                                                    leader->GetAnimCtrl()->m_dir);
}

// The view at a reduced resolution

bool MapScene::Resolution_CanRegister() const { return SaveDataManager::Instance()->Sys_IsLowMode(); }

void MapScene::Resolution_Register() {
    if (m_resoluiton_ctrl) return;
    Object& camera = m_cam_main->Owner();
    // Resolution_Destroy forgets its converter at once, but the camera may still carry it. When
    // the setting goes off and on again quickly, the old one has to go before a new one is added.
    if (auto* leaving = camera.Get<ResolutionConverter>()) camera.RemoveNow(*leaving);
    m_resoluiton_ctrl = camera.Add<ResolutionConverter>();
}

void MapScene::Resolution_Destroy() {
    if (m_resoluiton_ctrl) m_resoluiton_ctrl->Remove();
    m_resoluiton_ctrl = nullptr;
}

void MapScene::Resolution_Switch(bool _enable) {
    // Only hides or shows the converter, which stays on the camera; without one this does nothing.
    if (m_resoluiton_ctrl) _enable ? m_resoluiton_ctrl->Show() : m_resoluiton_ctrl->Hide();
}

// May be called at any time: registering twice keeps the first converter, and destroying without
// one has no effect.
void MapScene::Resolution_FollowSetting() { Resolution_CanRegister() ? Resolution_Register() : Resolution_Destroy(); }
