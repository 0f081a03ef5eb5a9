#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "ui/button/eButtonActionType.h"
#include "ui/sBtnTemp.h"

class Btn_Default;
class Canvas;
class CanvasGroup;
class Image;
class InputFieldManager;
class ListController;
class SaveWriteIconController;
class SelectController;
class SysMesController;
class Text;
class Texture;
class UIRect;
enum class eIconKind : int;
enum class eSysMesAlign;
struct MessageOptions;

/// The interface that outlives every scene: the latch through which all buttons reach the screens, the switch for
/// pointer input, and the dialogs that any scene may open.
/// Buttons never call screens. A press, by finger, pad or cursor, writes the button's identity into the latch. In its
/// step a screen first turns key presses into RequestBtnClick on its own buttons, then runs its cursor, then reads the
/// latch once. While a dialog is open it must not read the latch, or it would swallow the dialog's presses.
class UIManager : public SingletonBehaviour<UIManager> {
public:
    // The latch. Reading it clears it.

    struct sBtnEvt {
        int m_select = -1;
        eButtonUniqueType m_uniq = eButtonUniqueType::None;
        int m_group = -1;
    };
    /// Returns the whole latch and drops a pending yes or no: `const auto [select, uniq, group] = ...`
    sBtnEvt GetAllBtnEvt() { return TakeAll(m_btns); }
    sBtnEvt GetAllLongPressBtnEvt() { return TakeAll(m_btns_long_press); }
    /// Returns one part of the latch: the select index, the identity's number, or 1 for the yes or no asked for.
    /// Returns -1 if that part was not written.
    int GetBtnEvt(eButtonActionType _action, bool _skip_clear = false) {
        return TakePart(m_btns, _action, _skip_clear);
    }
    int GetLongPressBtnEvt(eButtonActionType _action, bool _skip_clear = false) {
        return TakePart(m_btns_long_press, _action, _skip_clear);
    }
    int GetBtnGroup() const { return m_btns.m_group; }
    int GetLongPressBtnGroup() const { return m_btns_long_press.m_group; }
    void ResetBtnData() { m_btns.Initialize(); }
    void ResetLongPressBtnData() { m_btns_long_press.Initialize(); }
    /// These connect a new button to the latch, or reset its action type if it lacks the index or identity for it.
    void BtnEvtRegister(Btn_Default& _btn);
    void BtnEvtLongPressRegister(Btn_Default& _btn);

    // These press a button from code, immediately. An unusable button ignores a click; an empty target does nothing.

    static void RequestBtnClick(Ref<Object> _target);
    static void RequestBtnDown(Ref<Object> _target);
    static void RequestBtnUp(Ref<Object> _target);

    // All pointer input

    /// Turns pointer input on or off, and clears the latch either way.
    void SetEventSystemEnable(bool _enable);
    static bool GetEventSystemEnable();
    static bool CheckSelectedObject();
    static void ClearSelectedObject();

    // A question with answers, and a list of answers

    bool Select_IsEnabled() const;
    void Select_Resister(bool _evt, const std::u16string& _ques, std::shared_ptr<Texture> _tex, const Rect& _tex_rect,
                         const std::vector<std::u16string>& _selects, bool _is_left);
    /// Returns the chosen answer, or -1.
    int Select_InputProcess();
    bool List_IsEnabled() const;
    void List_Register(const std::vector<std::u16string>& _title, const std::vector<int>& _block, int _now_pos);
    void List_SetEnable(bool _enable);
    /// Returns the chosen row, the last one for back, or -1.
    int List_InputProcess();
    int List_Jump(int _block_p) const;
    int List_Back() const;
    int List_Release() const { return List_Back(); }

    // The system message: set the options for the next one, call SysMes_Register, adjust the open one if needed, then
    // call SysMes_InputProcess each frame until it returns true.

    bool SysMes_IsEnabled() const;
    bool SysMes_IsEvtEnabled() const;
    void SysMes_Fad_Register(bool _fade_in, bool _fade_out, float _in_time = -1, float _out_time = -1);
    void SysMes_MultiText_Register(int _page_cnt);
    void SysMes_MultiText_Register(int _page, const std::u16string& _text);
    void SysMes_Icon_Register(int _id, eIconKind _type, const std::u16string& _text, bool _above);
    void SysMes_SetEvtEnable(bool _enable);
    void SysMes_SetTextAlign(eSysMesAlign _align);
    void SysMes_Register(const MessageOptions& _options);
    void SysMes_SetBtnSE(int _yes, int _no);
    void SysMes_SetFilterEnable(bool _enable);
    /// Keeps the pad's back key from pressing any of the message's buttons.
    void SysMes_SetHKBackBtnSkip();
    bool SysMes_InputProcess();
    bool SysMes_Finish(bool _run_yes, bool _run_no);

    /// Immediately closes the dialogs that scripts have opened, for when nothing waits for their answers any more.
    void CloseEvtDialogs();

    // Typing a name

    void InputField_ProcStart(int _id);
    bool InputField_IsEnabled() const;
    /// Handles input; call it once a frame. Returns true while the dialog is open.
    bool InputField_InputProc();

    // The caption: a text in a window that a tap closes

    /// Shows a caption. `_place` is in fractions of the screen. Alignment 0 is left, 2 centre, anything else right.
    void Telop_Show(const std::u16string& _text, const Rect& _place, const std::optional<Color>& _color, bool _evt,
                    int _horizontal_align);
    /// Updates the caption; call it once a frame. Returns true when it begins to close.
    bool Telop_Proc();
    /// Makes the caption close after a time instead of on a tap.
    void Telop_SetHideTime(float _time);
    void Telop_SetEnable(bool _enable);
    void Telop_SetColor(Color _color);

    /// Applies the current language to all localised parts of the dialogs.
    void UtilUI_LocaleSetup();

    OPTIONAL(m_save_write_icon, m_sel_ctrl, m_sysmes_ctrl, m_input_field_ctrl, m_list_ctrl)

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    static sBtnEvt TakeAll(sBtnTemp& _btns);
    static int TakePart(sBtnTemp& _btns, eButtonActionType _action, bool _skip_clear);
    void RegisterEvent(Btn_Default& _btn, sBtnTemp& _btns, std::function<void()>& _event);

    void Telop_Initialize();
    Task Telop_Proc_Active(bool _fade_in, float _time);
    void ShowTapImg(bool _show);
    void BlinkTapImg();

    sBtnTemp m_btns, m_btns_long_press;
    Ref<SaveWriteIconController> m_save_write_icon;
    Ref<SelectController> m_sel_ctrl;
    Ref<SysMesController> m_sysmes_ctrl;
    Ref<InputFieldManager> m_input_field_ctrl;
    Ref<ListController> m_list_ctrl;

    Ref<Canvas> m_telop_canvas;
    Ref<Object> m_telop_window;
    Ref<Image> m_telop_tap_img;
    Color m_telop_color;  // of a caption that is given none
    TaskRef m_telop_fade;
    double m_telop_waitTime = 0, m_telop_auto_hide_time = 0;
    bool m_telop_auto_hide = false, m_telop_tap_fade_sign = true;
    bool m_backkey_repeat_cancel = false;  // the back key's notice was shown for this press
};
