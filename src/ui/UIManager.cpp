/*
 * Carries button presses to the screens and connects the shared interface to saving, language and
 * pointer input. `RegisterEvent` gives a button a function that writes to one of two latches, for
 * normal and long presses, and `TakeAll` or `TakePart` later hands the result to a screen and
 * clears it. Parts of a latch are written independently, so several can be pending at once, but
 * they share one group number, that of the last press.
 */
#include "ui/UIManager.h"

#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleUIInterface.h"
#include "platform/interface/PointerInput.h"
#include "savedata/SaveDataManager.h"
#include "ui/InputFieldManager.h"
#include "ui/SaveWriteIconController.h"
#include "ui/button/Btn_Default.h"

COMPONENT(UIManager)

void UIManager::OnCreate() {
    // An instance that fails this check does not set up the caption.
    if (!CheckInstance()) return;
    Telop_Initialize();
}

void UIManager::OnStart() {
    SaveDataManager* save_m = SaveDataManager::Instance();
    if (!save_m) return;
    // The icon is optional and is looked up at each autosave, not when subscribing.
    save_m->m_auto_begin.Add(*this, [this] {
        if (m_save_write_icon) m_save_write_icon->ProcStart();
    });
}

void UIManager::UtilUI_LocaleSetup() {
    if (!LocaleManager::Instance()) return;
    for (LocaleUIInterface* one : Owner().AllBelow<LocaleUIInterface>(true)) {
        one->UpdateLocale(LocaleManager::m_now_language);
    }
}

// The latch

UIManager::sBtnEvt UIManager::TakeAll(sBtnTemp& _btns) {
    // The result is built before the latch is cleared. If a select button with index 3 in group 1
    // and then a unique button in group 2 were pressed, it holds 3, that identity and group 2.
    const sBtnEvt evt = {_btns.m_is_select ? _btns.m_ret_select : -1,
                         _btns.m_is_uniq ? _btns.m_ret_uniq : eButtonUniqueType::None, _btns.m_group};
    _btns.Initialize();
    return evt;
}

int UIManager::TakePart(sBtnTemp& _btns, eButtonActionType _action, bool _skip_clear) {
    // The copy keeps the values that the cases clear before they return.
    const sBtnTemp now = _btns;
    switch (_action) {
        case eButtonActionType::Default:
            break;
        case eButtonActionType::Yes:
        case eButtonActionType::No:
            // Yes and no share one flag, and asking for either clears it. With a no pending,
            // asking for yes returns -1 and drops the no, so a caller that asks for both must pass
            // `_skip_clear` the first time.
            if (!_skip_clear) _btns.m_is_yes_no = false;
            return now.m_is_yes_no && now.m_ret_yes_no == (_action == eButtonActionType::Yes) ? 1 : -1;
        case eButtonActionType::Select:
        case eButtonActionType::List:
            if (!_skip_clear) _btns.m_is_select = false;
            return now.m_is_select ? now.m_ret_select : -1;
        case eButtonActionType::Unique:
            if (!_skip_clear) _btns.m_is_uniq = false;
            return now.m_is_uniq ? static_cast<int>(now.m_ret_uniq) : -1;
    }
    return -1;
}

void UIManager::BtnEvtRegister(Btn_Default& _btn) { RegisterEvent(_btn, m_btns, _btn.SelfEvent); }

void UIManager::BtnEvtLongPressRegister(Btn_Default& _btn) {
    RegisterEvent(_btn, m_btns_long_press, _btn.SelfLongPressEvent);
}

void UIManager::RegisterEvent(Btn_Default& _btn, sBtnTemp& _btns, std::function<void()>& _event) {
    const auto write = [&_btn, &_btns, &_event](auto part) {
        // The button is captured by reference and read when pressed, so a later change of its
        // index, identity or group takes effect. Which part of the latch is written is settled
        // here, by the action type at registration.
        _event = [&_btn, &_btns, part] {
            _btns.m_group = _btn.GroupIndex;
            part(_btn, _btns);
        };
    };
    switch (_btn.ActionType) {
        case eButtonActionType::Default:
            return;
        case eButtonActionType::Yes:
        case eButtonActionType::No:
            write([](const Btn_Default& btn, sBtnTemp& btns) {
                btns.m_is_yes_no = true;
                btns.m_ret_yes_no = btn.ActionType == eButtonActionType::Yes;
            });
            return;
        case eButtonActionType::Select:
        case eButtonActionType::List:
            // A negative index would look like the -1 that means no press, so such a button is not
            // connected and ends up as `Default` below.
            if (_btn.SelectIndex < 0) break;
            write([](const Btn_Default& btn, sBtnTemp& btns) {
                btns.m_is_select = true;
                btns.m_ret_select = btn.SelectIndex;
            });
            return;
        case eButtonActionType::Unique:
            if (_btn.UniqueType == eButtonUniqueType::None) break;
            write([](const Btn_Default& btn, sBtnTemp& btns) {
                btns.m_is_uniq = true;
                btns.m_ret_uniq = btn.UniqueType;
            });
            return;
    }
    _btn.ActionType = eButtonActionType::Default;
}

// Pointer input

void UIManager::RequestBtnClick(Ref<Object> _target) { PointerInput::Click(_target.Get()); }
void UIManager::RequestBtnDown(Ref<Object> _target) { PointerInput::Press(_target.Get()); }
void UIManager::RequestBtnUp(Ref<Object> _target) { PointerInput::Release(_target.Get()); }

void UIManager::SetEventSystemEnable(bool _enable) {
    PointerInput::SetEnabled(_enable);
    // Clearing keeps a press made before the switch from being read after it.
    ResetBtnData();
}

bool UIManager::GetEventSystemEnable() { return PointerInput::IsEnabled(); }
bool UIManager::CheckSelectedObject() { return bool(PointerInput::Selected()); }
void UIManager::ClearSelectedObject() { PointerInput::Select(nullptr); }

// Typing a name

void UIManager::InputField_ProcStart(int _id) { m_input_field_ctrl->ProcStart(_id); }
// Without the optional dialog this returns false, as for a closed one.
bool UIManager::InputField_InputProc() { return m_input_field_ctrl && m_input_field_ctrl->InputProc(); }
