/*
 * Wraps the command menu: visibility, alpha, cursor and the dark state of its buttons. It starts
 * hidden, and the command code and target selection switch it on or lock parts of it.
 */
#include "battle/scene/command/Btl_Cmd.h"

#include "platform/interface/CanvasGroup.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(Btl_Cmd)

void Btl_Cmd::Initialize() {
    SetCmdEnable(false);
    m_cmd_hk->Initialize();
    SetCmdCursorEnable(false);
}

void Btl_Cmd::SetCmdEnable(bool _enable) { m_cmd_space->SetActive(_enable); }
void Btl_Cmd::SetCmdAlpha(float _alpha) { m_cmd_cvs_gp->SetAlpha(_alpha); }
float Btl_Cmd::GetCmdAlpha() const { return m_cmd_cvs_gp->Alpha(); }
void Btl_Cmd::SetCmdCursorEnable(bool _enable) { m_cmd_hk->SetCursorEnable(_enable); }
Object& Btl_Cmd::GetCmd(int _p) const { return m_cmds[_p]->Owner(); }

void Btl_Cmd::SetInteractableOther(bool _enable, int _p) {
    const auto state = _enable ? ButtonDarkState::eState::Def : ButtonDarkState::eState::Dark;
    for (int p = 0; p < GetCmdLength(); ++p) {
        // The excluded button keeps whatever state it had.
        if (p != _p) m_cmds[p]->ChangeState(state);
    }
}

void Btl_Cmd::SetInteractable(bool _enable) {
    // Locking also deactivates the objects, so the menu disappears.
    Owner().SetActive(_enable);
    SetCmdEnable(_enable);
    // No button has index -1, so none is left out.
    SetInteractableOther(_enable, -1);
}
