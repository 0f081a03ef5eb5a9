#pragma once

#include "menu/save/MenuSaveController.h"

/// Makes, runs and removes the save screen that a script opens on the field.
class FieldSaveScreen : public Component {
public:
    void Open(MenuSaveController::eBackBtn _backbtn);
    /// Runs one frame. Returns true until the player has left the screen; on the way to the title it stays true.
    bool Proc();
    void Close();
    bool IsEnable() const { return m_state != eState::Closed; }
    void SetFilterAlpha(float _alpha);

private:
    enum class eState { Closed, Open, LeavingForTitle };

    void LeaveForTitle();

    Ref<MenuSaveController> m_screen;
    eState m_state = eState::Closed;
};
