/*
 * Runs the slot list for three uses: saving, loading and selecting a slot. `m_proc` chooses the
 * texts and what a confirmed slot does. A second press on a slot leads either to the check
 * question, for a slot in use, or to a system message. Yes then ends in SaveWriting, in
 * CallWithFile, which hands the file number to the caller's callback, or in a change to the gacha
 * menu. `m_select_p` is the slot that all these steps share.
 */
#include "menu/save/MenuSaveController.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "app/scene/UserSceneManager.h"
#include "app/services/AdvertManager.h"
#include "event/window/MessageOptions.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "menu/save/Save_Slot.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(MenuSaveController)

using namespace LocaleTextNames;

struct MenuSaveController::sTexts {
    int m_top, m_desc;
    int m_check, m_check_yes;    // for a slot in use
    int m_dialog, m_dialog_yes;  // for an empty one
};

const MenuSaveController::sTexts& MenuSaveController::Texts() const {
    // One row for each value of eProc, in its order. Selecting has no check texts (-1), as
    // Slot_Proc sends it straight to the dialog.
    static constexpr sTexts TEXTS[] = {
        {SAVE_HEADER_SAVE_TEXT_ID, SAVE_DESC_SAVE_TEXT_ID, SAVE_CHECK_SAVE_TEXT_ID, SAVE_BUTTON_SAVE_ID,
         SAVE_DIALOG_SAVE_TEXT_ID, SAVE_DIALOG_SAVE_OK_BUTTON_ID},
        {SAVE_HEADER_LOAD_TEXT_ID, SAVE_DESC_LOAD_TEXT_ID, SAVE_CHECK_LOAD_TEXT_ID, SAVE_BUTTON_LOAD_ID,
         SAVE_DIALOG_LOAD_TEXT_ID, SAVE_DIALOG_LOAD_BUTTON_ID},
        {SAVE_HEADER_SELECT_TEXT_ID, SAVE_DESC_SELECT_TEXT_ID, -1, -1, SAVE_DIALOG_SELECT_TEXT_ID, UTIL_OK_ID},
    };
    return TEXTS[static_cast<int>(m_proc)];
}

const std::u16string& MenuSaveController::GetSlotName(int _slot) {
    static const std::u16string s_none;
    // The names' ids must follow one another from the autosave on: slot 2 uses SAVE_AUTO_SLOT_ID +
    // 2. A slot out of range, such as -1, has an empty name.
    return _slot >= 0 && _slot < SLOT_LENGTH ? GetLocaleText(SAVE_AUTO_SLOT_ID + _slot) : s_none;
}

std::u16string MenuSaveController::WithSlotName(int _text_id) const {
    return FillText(_text_id, {{u"【スロット】", GetSlotName(m_select_p)}});
}

void MenuSaveController::Initialize(eProc _proc, eBackBtn _back_func_type, std::function<void()> _func_end,
                                    FileAction _func_load, FileAction _func_carry_over) {
    MenuBaseController::Initialize(-1, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    // Has to be set before Check_SetEnable below, which sets the top texts by it.
    m_proc = _proc;
    m_back_func_type = _back_func_type;
    m_func_end = std::move(_func_end);
    m_func_load = std::move(_func_load);
    m_func_carry_over = std::move(_func_carry_over);
    m_self_canvas->SetEnabled(true);
    CarryOver_SetEnable(false);
    Check_SetEnable(false);

    // The autosave can be loaded, but the player can neither save to it nor select it.
    const bool shows_auto = m_proc == eProc::Load;
    m_slots[SLOT_AUTO]->Owner().SetActive(shows_auto);
    for (int slot = 0; slot < SLOT_LENGTH; ++slot) m_slots[slot]->Setup(slot);
    m_top_layout->RunLayout();
    const int last_used = SaveDataManager::Instance()->Sys_GetSaveSlotP();
    // With the autosave hidden the lowest slot is 1, so a stored slot of 0 puts the cursor on 1
    // instead of on a hidden row.
    m_connector->Initialize(std::clamp(last_used, shows_auto ? SLOT_AUTO : 1, SLOT_LENGTH - 1));
    // Selection and cursor start together, so one press on that slot is enough to confirm it.
    m_select_p = m_connector->GetCursorP();
    ShowCursorRow();
}

void MenuSaveController::OnOpen() {
    // From the pause menu, back returns to the top without a question, and no carry-over action is
    // given. The callbacks hold their own copy of the menu's reference, so they do not reach
    // through this screen.
    Initialize(
        m_menu->m_save_e, eBackBtn::None, [menu = m_menu] { menu->ChangeMenu(eMenu::Top); },
        [menu = m_menu](int file) { menu->RequestLoad(file); });
}

void MenuSaveController::Destroy() {
    MenuBaseController::Destroy();
    m_func_end = nullptr;
    m_func_load = nullptr;
}

void MenuSaveController::SetFilterAlpha(float _alpha) { Util_Extension::SetAlpha(*m_filter, _alpha); }

void MenuSaveController::SetTopText() {
    MenuBaseController::SetTopText(Texts().m_top, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_desc_text->Set(FillText(Texts().m_desc, {{u"【ショップ】", GetLocaleText(M_TOP_BTN_SHOP_ID)}}));
}

bool MenuSaveController::MainProc() {
    UIManager& ui_m = *UIManager::Instance();
    // The layers take input from the top down: advert, system message, check question, then the
    // slot list. Each one returns early, so a press cannot reach the layer beneath it in the same
    // call.
    if (AdvertManager::Instance()->Check_Advert_ViewFlag()) return false;
    if (ui_m.SysMes_IsEnabled()) {
        ui_m.SysMes_InputProcess();
        return false;
    }
    // Stands before the branch so that it serves both the list and the check question. The press
    // becomes a click on the back button, which is then read as Menu_Back.
    if (GamePadController::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(m_back_btn);
    if (m_check_enable) {
        Check_Proc();
        return false;
    }

    m_connector->KeyProc();
    // Only after a key press, or a finger could never scroll away from the cursor.
    if (m_connector->GetKeyDir() != BtnConnector::eKeyDir::None) ShowCursorRow();
    const eButtonUniqueType btn = ui_m.GetAllBtnEvt().m_uniq;
    if (btn == eButtonUniqueType::Menu_Back) Back_Proc();
    if (btn >= eButtonUniqueType::Menu_Common_Slot_0 && btn <= eButtonUniqueType::Menu_Common_Slot_3) {
        // The slot buttons must stay consecutive in the enum: Slot_2 minus Slot_0 is slot 2.
        Slot_Proc(static_cast<int>(btn) - static_cast<int>(eButtonUniqueType::Menu_Common_Slot_0));
    }
    return false;
}

void MenuSaveController::ShowCursorRow() {
    const int row = m_connector->GetCursorP();
    // -1 means that the cursor is on no row, and there is nothing to scroll to.
    if (row != -1) m_scroll->NodeShowPosMove_UseRect(*m_slots[row]->Get<UIRect>());
}

void MenuSaveController::Slot_Proc(int _slot) {
    // The first press on a slot only moves the selection; a press on the slot already selected
    // goes on.
    const bool is_move = std::exchange(m_select_p, _slot) != _slot;
    if (AudioManager* audio_m = AudioManager::Instance()) audio_m->SE_Play(ConstantName::GetSE_Cursor(is_move));
    if (is_move) return;
    // A slot in use is asked about in the check view, where its contents are shown. Selecting
    // overwrites nothing here, so it uses the plain dialog even for such a slot.
    if (m_proc != eProc::Select && SaveDataManager::Instance()->Slot_IsExist(_slot, false)) {
        Check_SetEnable(true);
    } else {
        Dialog_SetEnable();
    }
}

// Dialogs

void MenuSaveController::Dialog_Register(int _text_id, int _yes_id, std::function<void()> _func_yes, int _btn_cnt) {
    MessageOptions options = MenuMessage::CautiousQuestion(WithSlotName(_text_id), _yes_id, std::move(_func_yes));
    options._btn_cnt = _btn_cnt;
    UIManager::Instance()->SysMes_Register(options);
}

void MenuSaveController::Back_Proc() {
    // Use a copy: the callback may destroy the screen that owns it.
    const auto end = [self = Ref(this), func = m_func_end] {
        if (self && func) func();
    };
    if (m_back_func_type == eBackBtn::None) return end();
    const bool is_title = m_back_func_type == eBackBtn::Dialog_GotoTitle;
    const auto end_game = [end] {
        end();
        // `end` may have destroyed the screen by now, so this line reaches the flag through the
        // manager and uses no member.
        SaveDataManager::Instance()->m_user_clear_overwrite = false;
    };
    Dialog_Register(is_title ? SAVE_TITLE_LOG_TEXT_ID : SAVE_BACK_LOG_TEXT_ID,
                    is_title ? SAVE_TITLE_LOG_YES_TEXT_ID : SAVE_BACK_LOG_YES_TEXT_ID, end_game);
}

void MenuSaveController::Dialog_SetEnable() {
    using namespace ConstantName;
    if (m_proc == eProc::Load) {
        // An empty slot cannot be loaded, so this is a notice with one button and no action.
        Dialog_Register(Texts().m_dialog, Texts().m_dialog_yes, {}, 1);
    } else {
        Dialog_Register(Texts().m_dialog, Texts().m_dialog_yes,
                        WeakCall(this, &MenuSaveController::Diglog_Func_Save_Yes));
    }
    // Yes has the sound of a finished save only when it writes; a notice or a selection gets the
    // usual one.
    UIManager::Instance()->SysMes_SetBtnSE(m_proc == eProc::Save ? SE_SAVE_COMPLETE : SE_CURSOR_CONFIRM, SE_CANCEL);
}

// Handles the yes for saving to an empty slot and for selecting one. Loading registers no action
// for its notice and does not come here.
void MenuSaveController::Diglog_Func_Save_Yes() {
    if (m_proc == eProc::Save) return SaveWriting();
    // The slot is stored before the gacha opens, so it is already the current one there. Without a
    // menu only the number is kept.
    SaveDataManager::Instance()->Sys_SetSaveSlotP(m_select_p);
    if (m_menu) m_menu->ChangeMenu(eMenu::Gacha, true);
}

// The question before a slot in use is overwritten or loaded

void MenuSaveController::Check_SetEnable(bool _enable) {
    m_check_enable = _enable;
    // List and check view are never shown together. Closing needs no more than this switch, so it
    // returns before the slot's data is read.
    m_top_space->SetActive(!_enable);
    m_check_space->SetActive(_enable);
    SetTopText();
    if (!_enable) return;
    SaveDataManager& save_m = *SaveDataManager::Instance();
    // Carry-over is offered on the title screen alone, and only for a slot that holds clear data.
    const bool can_carry_over =
        UserSceneManager::Instance()->GetNowOpenScene() == eUserSceneKind::Title && save_m.Slot_IsClearData(m_select_p);
    m_take_over_btn->SetActive(can_carry_over);
    // The loaded game will save there soon. Only a slot saved at the same moment holds what the autosave does.
    const bool is_other_than_auto = save_m.Slot_GetPlayTime(m_select_p) != save_m.Slot_GetPlayTime(SLOT_AUTO);
    // The warning shows when loading, if there is a loadable autosave whose play time differs.
    // With 5000 in both the slot and the autosave it stays hidden.
    m_check_autosave->SetActive(m_proc == eProc::Load && is_other_than_auto &&
                                save_m.IsSaveDataLoadable(SaveDataManager::FILE_AUTO));
    m_check_slot->Setup(m_select_p);
    m_check_top_text->Set(WithSlotName(Texts().m_check));
    m_check_yes_text->Set(GetLocaleText(Texts().m_check_yes));
    // The question's own layout runs before the one around it, which can then use its final size.
    m_check_question->RunLayout();
    m_check_layout->RunLayout();
    // Comes last, after the carry-over button was shown or hidden, so the cursor starts among the
    // buttons that are really there.
    m_check_connector->Initialize();
}

void MenuSaveController::Check_Proc() {
    // The carry-over question lies on top of the check question and takes the keys while it is
    // open. Both use the same yes, no and back buttons, so this flag tells which one is answered.
    const bool is_carry_over = m_check_carry_over_proc;
    (is_carry_over ? m_check_carry_over_connector : m_check_connector)->KeyProc();
    const eButtonUniqueType btn = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    switch (btn) {
        case eButtonUniqueType::Menu_Back:
        case eButtonUniqueType::Menu_Common_No:
            // Steps back by one level: from carry-over to the check question, from there to the
            // list.
            is_carry_over ? CarryOver_SetEnable(false) : Check_SetEnable(false);
            break;
        case eButtonUniqueType::Menu_Save_Carry_Over:
            CarryOver_SetEnable(true);
            break;
        case eButtonUniqueType::Menu_Common_Yes:
            if (is_carry_over) {
                // Closed before the callback runs, which may destroy the screen. The check
                // question beneath stays open, so it is what the player sees if the file cannot be
                // loaded and a notice appears.
                CarryOver_SetEnable(false);
                CallWithFile(m_func_carry_over);
                break;
            }
            // Closed first for the same reason: after the load callback this screen may be gone.
            Check_SetEnable(false);
            m_proc == eProc::Save ? SaveWriting() : CallWithFile(m_func_load);
            break;
        default:
            break;
    }
}

void MenuSaveController::CarryOver_SetEnable(bool _enable) {
    m_check_carry_over_proc = _enable;
    m_check_carry_over_space->SetActive(_enable);
    if (_enable) m_check_carry_over_connector->Initialize();
}

// Files

void MenuSaveController::SaveWriting() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    save_m.m_auto_private();
    save_m.User_OverwriteClearData();
    // Slot 2 is written to FILE_AUTO + 2. The shared file follows only if that worked, and both
    // must succeed for the save to count.
    const bool is_saved = save_m.SaveLoadProc(true, SaveDataManager::FILE_AUTO + m_select_p) &&
                          save_m.SaveLoadProc(true, SaveDataManager::FILE_SHARE);
    // The row is refreshed even after a failure, as the slot's file may have been written before
    // the shared one failed.
    m_slots[m_select_p]->Setup(m_select_p);
    if (!is_saved) return Dialog_Register(CONSOLE_SAVE_MOUNT_ERROR_ID, UTIL_OK_ID, {}, 1);
    // A failed save has already returned with its notice, so the advert follows only a successful
    // one, and not where back leads to the title.
    if (m_back_func_type != eBackBtn::Dialog_GotoTitle) AdvertManager::Instance()->Advert_View_Save();
}

// Runs a callback with the selected slot's file number, for loading and for carry-over. A file
// that cannot be loaded gives a notice instead, and the callback is not called. An empty callback
// does nothing.
void MenuSaveController::CallWithFile(const FileAction& _func) {
    const int file = SaveDataManager::FILE_AUTO + m_select_p;
    if (!SaveDataManager::Instance()->IsSaveDataLoadable(file)) {
        return Dialog_Register(CONSOLE_SAVE_MOUNT_ERROR_ID, UTIL_OK_ID, {}, 1);
    }
    // Call a copy: the callback may destroy the screen that owns it.
    if (const FileAction func = _func) func(file);
}
