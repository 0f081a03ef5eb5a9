#pragma once

#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class ButtonDarkState;
class CanvasGroup;

/// The command menu: attack and skill. BattleCommands reads its buttons.
class Btl_Cmd : public Component {
public:
    static constexpr int CMD_ATK = 0, CMD_SKL = 1;
    enum class eCmd_Reset { Hide, Pos_X, Pos_Y, Pos_Origin };

    void Initialize();
    void SetCmdEnable(bool _enable);
    /// `Hide` makes the menu transparent, the others opaque.
    void ResetCmd(eCmd_Reset _e) { SetCmdAlpha(_e == eCmd_Reset::Hide ? 0 : 1); }
    void SetCmdAlpha(float _alpha);
    float GetCmdAlpha() const;
    /// Lights or darkens every command but `_p`; -1 means all. A dark command can't be pressed.
    void SetInteractableOther(bool _enable, int _p);
    void SetCmdDarkAllOff() { SetInteractableOther(true, -1); }
    /// Shows the menu with all commands lit, or hides it.
    void SetInteractable(bool _enable);
    void SetCmdCursorEnable(bool _enable);
    int GetCmdLength() const { return static_cast<int>(m_cmds.size()); }
    Object& GetCmd(int _p) const;
    BtnConnector& GetBtnConnector() const { return *m_cmd_hk; }

    Ref<CanvasGroup> m_cmd_cvs_gp;
    Ref<Object> m_cmd_space;
    std::vector<Ref<ButtonDarkState>> m_cmds;
    Ref<BtnConnector> m_cmd_hk;
    FIELDS(m_cmd_cvs_gp, m_cmd_space, m_cmds, m_cmd_hk)
};
