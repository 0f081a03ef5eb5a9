/*
 * Runs the naming dialog from its opening to the confirmed name. `ProcStart` fills the field with
 * the character's current name, then `InputProc` handles each frame. Yes opens a system message,
 * and while `m_check_enable` is set, input goes to that message alone. Its callbacks clear the
 * flag and either return to the field or close the dialog.
 */
#include "ui/InputFieldManager.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "event/window/MessageOptions.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "ui/InputFieldController.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/NoticeBackKey.h"

COMPONENT(InputFieldManager)

using LocaleTextNames::GetLocaleText;

void InputFieldManager::SetEnable(bool _enable) {
    m_enable = _enable;
    Owner().SetActive(_enable);
}

void InputFieldManager::ProcStart(int _id) {
    m_chr_id = _id;
    m_check_enable = false;
    SetEnable(true);
    m_ctrl->SetDefaultName(LoadDataManager::Instance()->Chr_GetName(_id));
    m_text->Set(GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_TEXT_ID));
    m_hk->Initialize();
}

bool InputFieldManager::InputProc() {
    if (!m_enable) return false;
    UIManager& ui = *UIManager::Instance();
    // This returns before the buttons are read, because reading would take away the presses meant
    // for the message. If an answer closes the dialog during this call, the result is still true,
    // and the next call returns false.
    if (m_check_enable) {
        ui.SysMes_InputProcess();
        return true;
    }
    NoticeBackKey(m_backkey_repeat_cancel);
    m_hk->KeyProc();
    if (m_hk->GetKeyDir() != BtnConnector::eKeyDir::None && m_hk->GetCursorP() == CONFIRM_SLOT) m_ctrl->DeSelect();
    // Reading clears the buttons' state, so it is read once and the result compared twice.
    const eButtonUniqueType pressed = ui.GetAllBtnEvt().m_uniq;
    if (pressed == eButtonUniqueType::Menu_Common_Yes) Confirm();
    if (pressed == eButtonUniqueType::Menu_Common_No) m_ctrl->Select();
    return true;
}

void InputFieldManager::Confirm() {
    m_check_enable = true;
    MessageOptions message;
    message._type = eSysMesScene::Field_UI_Skip;
    message._wait_cancel = message._use_back_filter = message._filter_touch_cancel = message._use_back_btn = true;
    if (m_ctrl->GetText().empty()) {
        message._text = GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_NOT_USE_ID);
        message._btn_cnt = 1;
        message._text_yes = GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_NOT_USE_BTN_ID);
        // Both answers lead to the same callback, so that cancelling also clears `m_check_enable`;
        // otherwise `InputProc` would keep serving a message that is gone.
        message._func_yes = message._func_no = WeakCall(this, &InputFieldManager::Mes_NonUse_Yes);
    } else {
        message._text = Util::ReplaceText(GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_CHECK_TEXT_ID), u"【名前】",
                                          m_ctrl->GetText());
        message._btn_cnt = 2;
        message._text_yes = GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_CHECK_YES_ID);
        message._func_yes = WeakCall(this, &InputFieldManager::Mes_Check_Yes);
        message._text_no = GetLocaleText(LocaleTextNames::MAP_NAME_INPUT_CHECK_NO_ID);
        message._func_no = WeakCall(this, &InputFieldManager::Mes_Check_No);
        message._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    }
    UIManager::Instance()->SysMes_Register(message);
}

void InputFieldManager::Mes_NonUse_Yes() {
    // The dialog stays open, with the character's current name back in the field.
    m_check_enable = false;
    m_ctrl->SetDefaultName(LoadDataManager::Instance()->Chr_GetName(m_chr_id));
}

void InputFieldManager::Mes_Check_Yes() {
    m_check_enable = false;
    SetEnable(false);
}
