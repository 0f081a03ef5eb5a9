#pragma once

#include <functional>
#include <string>
#include <vector>

#include "menu/MenuBaseController.h"

class BtnConnector;
class DirectionalLayoutGroupCustom;
class Image;
class Save_Slot;
class ScrollRectCustom;

/// Saves to a slot, loads one, or chooses the one in which the box gacha saves. The first press selects a row, a second
/// one on the same row confirms it.
class MenuSaveController : public MenuBaseController {
public:
    enum class eProc { Save, Load, Select };
    /// The confirmation that the back button shows.
    enum class eBackBtn { None, Dialog_Close, Dialog_GotoTitle };
    /// Called with the number of a file that can be read.
    using FileAction = std::function<void(int _fileNumber)>;
    static constexpr int SLOT_AUTO = 0;

    void Initialize(eProc _proc, eBackBtn _back_func_type, std::function<void()> _func_end, FileAction _func_load = {},
                    FileAction _func_carry_over = {});
    bool MainProc() override;
    void Destroy() override;
    /// Sets the opacity of the backdrop that darkens the scene.
    void SetFilterAlpha(float _alpha);
    /// Returns a slot's name; slot 0 is the autosave. The name is empty for an invalid slot.
    static const std::u16string& GetSlotName(int _slot);

    FIELDS(m_top_space, m_desc_text, m_slots, m_filter, m_connector, m_scroll, m_top_layout, m_check_space,
           m_check_question, m_check_top_text, m_check_autosave, m_check_slot, m_check_yes_text, m_check_connector,
           m_check_layout, m_take_over_btn, m_check_carry_over_space, m_check_carry_over_connector)

protected:
    void OnOpen() override;

private:
    struct sTexts;
    const sTexts& Texts() const;
    std::u16string WithSlotName(int _text_id) const;
    void SetTopText();

    void ShowCursorRow();
    void Slot_Proc(int _slot);
    void Back_Proc();

    void Dialog_Register(int _text_id, int _yes_id, std::function<void()> _func_yes, int _btn_cnt = 2);
    /// Opens the dialog for an empty slot.
    void Dialog_SetEnable();
    void Diglog_Func_Save_Yes();

    void Check_SetEnable(bool _enable);
    void Check_Proc();
    void CarryOver_SetEnable(bool _enable);

    void SaveWriting();
    /// Calls `_func` with the selected file if it can be read; otherwise shows an error.
    void CallWithFile(const FileAction& _func);

    Ref<Object> m_top_space;
    Ref<Text> m_desc_text;
    std::vector<Ref<Save_Slot>> m_slots;
    Ref<Image> m_filter;
    Ref<BtnConnector> m_connector;
    Ref<ScrollRectCustom> m_scroll;
    Ref<DirectionalLayoutGroupCustom> m_top_layout;

    Ref<Object> m_check_space;
    Ref<DirectionalLayoutGroupCustom> m_check_question;
    Ref<Text> m_check_top_text;
    Ref<Object> m_check_autosave;  // warns that the autosave will be overwritten
    Ref<Save_Slot> m_check_slot;
    Ref<Text> m_check_yes_text;
    Ref<BtnConnector> m_check_connector;
    Ref<DirectionalLayoutGroupCustom> m_check_layout;
    Ref<Object> m_take_over_btn;
    Ref<Object> m_check_carry_over_space;
    Ref<BtnConnector> m_check_carry_over_connector;

    std::function<void()> m_func_end;
    FileAction m_func_load, m_func_carry_over;
    eProc m_proc = eProc::Save;
    eBackBtn m_back_func_type = eBackBtn::None;
    int m_select_p = -1;
    bool m_check_enable = false, m_check_carry_over_proc = false;
};
