#pragma once

#include "platform/object/Component.h"

class BtnConnector;
class InputFieldController;
class Text;

/// The dialog in which the player names a character.
class InputFieldManager : public Component {
public:
    /// Closes the dialog.
    void Initialize() { SetEnable(false); }
    void ProcStart(int _id);
    /// Handles input; call it once a frame. Returns true while the dialog is open.
    bool InputProc();
    bool IsEnabled() const { return m_enable; }

    Ref<Text> m_text;
    Ref<InputFieldController> m_ctrl;
    Ref<BtnConnector> m_hk;
    FIELDS(m_text, m_ctrl, m_hk)

protected:
    void OnCreate() override { Initialize(); }

private:
    void SetEnable(bool _enable);
    void Confirm();
    void Mes_NonUse_Yes();
    void Mes_Check_Yes();
    void Mes_Check_No() { m_check_enable = false; }

    static constexpr int CONFIRM_SLOT = 1;  // moving the cursor to this button ends the editing
    bool m_enable = false;
    bool m_check_enable = false;  // the confirmation message is open
    int m_chr_id = -1;
    bool m_backkey_repeat_cancel = false;
};
