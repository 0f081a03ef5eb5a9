#pragma once

#include "battle/rules/Chr_Root.h"

/// An enemy. Its values come from the enemy table, during a dungeon run grown to the level of the floor.
class Chr_Eny : public Chr_Root {
public:
    static constexpr int SKL_LEN = 4;

    /// `_all_ids` is the encounter's list and `_encnt_p` this enemy's index in it. Enemies of one kind get letters.
    Chr_Eny(bool _user_aly, int _user_p, int _chr_id, const std::array<int, 5>& _all_ids, int _encnt_p);

    int GetEncP() const { return m_encnt_p; }
    /// Returns true if a script shows its defeat instead of the usual effect.
    bool IsSkipDeadStaging() const;
    /// Makes it absent until it is called in.
    void SummonSetup();
    int GetAutoAI(eBtl_AI _type) const override;
    void Sts_Initialize() override;
    void Psv_Initialize() override;
    void Skl_Initialize() override;
    bool Skl_CantUse(BattleRules& _btl, int _skl_id) override;

protected:
    bool Skl_IsCanUse_Tbl(BattleRules& _btl, int _skl_id, bool _skip_rnd) override;
    int Skl_Pick(BattleRules& _btl, const std::vector<int>& _usable, eSkl_Type _type, bool _is_second) override;

private:
    /// Returns the skill's index among the four in the enemy table, or -1.
    int Skl_GetTblP(int _skl_id) const;

    int m_encnt_p;
};
