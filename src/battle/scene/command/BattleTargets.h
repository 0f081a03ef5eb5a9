#pragma once

#include <array>

#include "battle/scene/BattlePart.h"

class BtnConnector;
class CanvasGroup;
class Chr_Root;

/// Whom an ally's action is aimed at. The first press on a target selects it and a second one confirms it; a whole side
/// or a random target needs one press. In auto mode the player may mark an enemy instead, which the allies then prefer.
class BattleTargets : public BattlePart {
public:
    /// The slots that the pad reaches from an enemy.
    struct sLinks {
        int m_up = 0, m_down = 0, m_left = 0, m_right = 0;
    };
    static sLinks Eny_CalcHardkeyMove(int _eny_cnt, int _p);

    /// Links the marks to the cursors of the combatants, once those exist.
    void Initialize();

    /// Lets the player choose the targets of a skill for one of Btl_Cmd's commands.
    void TgtSel_Open(int _cmd, int _skl_id);
    /// Runs one frame of the selection.
    void TgtSel_Update();
    /// Returns the slot that is selected on a side. It is kept from one selection to the next.
    int GetChoice(bool _is_aly) const { return m_choice[_is_aly]; }

    /// Runs one frame of the mark of auto mode.
    void AutoTgt_Proc();
    /// Forgets the marked enemy, when auto mode is switched.
    void AutoTgt_Reset();

    Ref<BtnConnector> m_tgt_sel_aly_hk, m_tgt_sel_eny_hk, m_tgt_sel_eny_hk_auto;
    Ref<CanvasGroup> m_eny_auto_cursor;
    FIELDS(m_tgt_sel_aly_hk, m_tgt_sel_eny_hk, m_tgt_sel_eny_hk_auto, m_eny_auto_cursor)

private:
    void Link(BtnConnector& _hk, bool _is_aly);
    BtnConnector& Mark() const { return m_tgt_aly ? *m_tgt_sel_aly_hk : *m_tgt_sel_eny_hk; }
    bool TgtSel_IsSelAll() const { return m_tgt_sel_all || m_tgt_sel_rnd; }
    bool IsSelectable(const Chr_Root& _chr) const;
    void TgtSel_SetSelFirst();
    void TgtSel_SetupUI(bool _enable);
    void ShowEnemies(bool _single_out);
    void TgtSel_HardKey_Proc();
    void Select(int _p);
    void Confirm();
    void Cancel();
    /// Returns the slot of a side whose cursor has this button id, or -1.
    int SlotOf(bool _is_aly, int _btn) const;

    void AutoTgt_Press(int _p);
    void AutoTgt_Clear();

    int m_cmd_sel_prev = -1;
    bool m_tgt_aly = false, m_tgt_sel_self_only = false, m_tgt_sel_all = false, m_tgt_sel_rnd = false;
    bool m_tgt_sel_dead_only = false;
    std::array<int, 2> m_choice{};  // the enemies first
};
