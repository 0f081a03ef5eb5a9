#pragma once

#include "app/base/Util_Game.h"
#include "battle/rules/BattleEnums.h"

/// A slot on one of the two sides.
struct cTgt_Temp {
    int m_p = 0;
    bool m_aly = true;

    bool operator==(const cTgt_Temp&) const = default;
};

/// Whose turn it is.
struct sActionOrder {
    int m_chr_p = -1;
    bool m_is_aly = true;
    eBtl_Act m_act = eBtl_Act::None;
    bool m_stun_stop = false;  ///< the actor sleeps this turn
    bool m_is_finish = false;

    /// Resets everything but the side.
    void Initialize() { *this = {-1, m_is_aly}; }
};

/// A lasting effect on the status or the damage of one combatant or a whole side.
struct sPsvFlg {
    // The source
    bool m_is_psv;
    bool m_user_aly;
    int m_user_p;
    int m_slot_p;  ///< the source's passive slot; for a skill, offset by its id
    int m_eff_p;
    // The target
    bool m_tgt_aly;
    int m_tgt_p;
    bool m_tgt_all;

    Util_Game::eSkl_Eff m_eff;
    int m_val_1;           ///< the status, or the kind of attack that a damage flag applies to
    int m_val_2;           ///< the amount
    int m_val_3;           ///< limit: upper if positive, lower if negative, none if 0
    int m_skl_turn;        ///< turns left, or BattleRules::PSV_FLG_SKL_TURN_INFINIT
    bool m_psv_calc_turn;  ///< from a passive, but expires like a skill's

    bool IsOn(bool _aly, int _p) const { return m_tgt_aly == _aly && (m_tgt_all || m_tgt_p == _p); }
};

/// Something to show the player. The rules record it, and the scene plays the records later by their order number.
/// What m_i1 to m_i6 mean depends on the kind:
///
///     Show_Act      1: label (eBtl_ActView)  2: what it names     3: its place      4, 5: as 1, 2  6: a second value
///     Show_Eff      1: row of EFFECT         2: DRAW_...          3: earlier ones   4: motion      5: own entry
///     Show_Num      1: amount or word        2: look (eBtl_Num)   3: earlier ones   4: effect's entry
///                   5: which hit of it       6: effect of a critical hit
///     Chr_Act_Prev  1: motion                2: own entry         3: 0 before the action, 1 after it
///     Chr_Act       1: motion                2: own entry         3: skill
///     Chr_Dmg       1: 1 for an enemy        2: 1 if it dies
///     Chr_HP_UI     1: change                2: HP_UI_...         3: 1 if only the log shows it
///     Chr_SP_UI     1: change                2: 1 for the log too 3: 1 if only the log shows it
///     Chr_Revival   1: HP, or their share
///     BlackOut      1: 0 begins, 1 ends
struct sTurnViewData {
    /// Where an effect is drawn: on its target, at the target's height in the middle of the view, in the very middle,
    /// or in the middle of the targets on one side.
    static constexpr int DRAW_ON_TGT = 0, DRAW_ONCE = 1, DRAW_IN_CENTER = 2, DRAW_ON_SIDE = 3;
    /// What accompanied a change of HP; 0 is a plain change.
    static constexpr int HP_UI_DEAD = 999, HP_UI_REVIVAL = 100, HP_UI_CR = 1, HP_UI_DODGE = -1;

    eBtl_TurnView m_proc;
    bool m_tgt_aly;
    int m_tgt_p;
    float m_delay = 0;  ///< seconds at normal speed
    int m_i1 = -1, m_i2 = -1, m_i3 = -1, m_i4 = -1, m_i5 = -1, m_i6 = -1;
    int m_proc_order = 0;
};
