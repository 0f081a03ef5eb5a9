#pragma once

#include <array>

#include "app/base/Util_Game.h"
#include "battle/rules/BattleEnums.h"

/// What a combatant is about to do, and to whom.
class cActData {
public:
    static constexpr int TGT_P_LEN = 25;

    cActData() { Initialize(); }

    /// Clears the targets and keeps everything else.
    void Initialize() { m_tgts_p.fill(-1); }
    /// Adds a target, unless the list is full.
    void AddTgt(int _p);
    int GetTgtLen() const;

    eBtl_Act m_act = eBtl_Act::None;
    int m_skl_id = -1;
    int m_skl_group = -1;
    bool m_atk_normal = false;
    bool m_is_psv = false;
    bool m_tgt_aly = false;
    std::array<int, TGT_P_LEN> m_tgts_p;
    int m_skl_val = -1;
    Util_Game::eSkl_Eff m_skl_eff = Util_Game::eSkl_Eff::None_0;
    bool m_can_dead_sel = false;
};
