#pragma once

#include "battle/rules/Chr_Root.h"

/// A party member as a fighter. All its values come from the save state. Menus build one without a battle, to show
/// skills with what the quartz adds to them.
class Chr_Aly : public Chr_Root {
public:
    /// Groups of skills: the normal attack, learned skills, and from `SKL_KIND_QUARTZ` on one for each socket.
    static constexpr int SKL_KIND_NORMAL = 1000, SKL_KIND_CHR = 100, SKL_KIND_QUARTZ = 10;

    Chr_Aly(bool _user_aly, int _user_p, int _chr_id);

    bool IsSelectableCmd() const { return m_is_alive; }
    int GetAutoAI(eBtl_AI _type) const override;
    void Sts_Initialize() override;
    void Psv_Initialize() override;
    void Skl_Initialize() override;
    bool Skl_CantUse(BattleRules& _btl, int _skl_id) override;
    std::vector<int> Skl_GetGroups() const;
    /// Returns the first slot of a group, or -1 if there is none.
    int Skl_GetP(int _grp) const;

    int Sts_GetItemVal(eItemEff _e, int _type) const override;
    /// Adds an item's effect, if it is one that matters in battle. A type from 130 on adds to each buff kind of that
    /// group.
    void Status_AddItemVal(eItemEff _e, int _type, int _val);
    int Sts_Get_QuartzBonus(eItemEff _e, int _type) const override;
    /// Returns a skill's bonus, including the growth of the quartz that it comes from.
    int Sts_Get_SklEff(int _grp, eItemEff _e, int _type) const override;

protected:
    bool Skl_IsAutoAllowed(int _skl_id) const override;
    int Skl_Pick(BattleRules& _btl, const std::vector<int>& _usable, eSkl_Type _type, bool _is_second) override;

private:
    static constexpr int RANGE_LEN = 2;  // one target, a whole side
    static constexpr int ELEM_LEN = static_cast<int>(eElem::Max);
    static constexpr int BUF_LEN = static_cast<int>(eBuf::None);
    static constexpr int BUF_TURN_LEN = 3;  // any buff, harmful ones, helpful ones

    void Sts_SetItemVal();
    void Skl_Add(int _id, int _grp);
    int* ItemVal(eItemEff _e, int _type);

    // Gear
    int m_item_heal_up = 0, m_item_dispel = 0, m_item_blood = 0, m_item_auto_heal = 0, m_item_boss = 0;
    std::array<int, ELEM_LEN + 1> m_item_elem_rst{};
    std::array<int, BUF_LEN> m_item_buf_rst{};
    // Quartz
    int m_bonus_skl_pow_up = 0, m_bonus_skl_pow_up_rate = 0;
    std::array<int, RANGE_LEN> m_bonus_skl_pow_up_range{}, m_bonus_skl_pow_up_range_rate{};
    std::array<int, ELEM_LEN> m_bonus_skl_pow_up_elem{}, m_bonus_skl_pow_up_elem_rate{};
    int m_bonus_skl_sub_rate_up = 0;
    std::array<int, BUF_TURN_LEN> m_bonus_buf_turn_add{};
    int m_bonus_consume_sp_minus = 0;
    bool m_bonus_absolute_hit = false;
};
