#include "battle/rules/BattleFixture.h"

namespace {

constexpr int SELF = 1;  // the slot of the user in the table below

}  // namespace

TEST_F(BattleFixture, TargetKinds) {
    // Four allies and four enemies; slot 3 of each side is dead. HP falls from slot 0 to slot 2.
    // The user is an ally or enemy in slot 1; its skill was aimed at the other side's slots 0 and 3.
    using enum eBtl_Tgt;
    struct sCase {
        eTgt m_e;
        std::vector<int> m_own, m_other;  // slots on the user's side and on the other one
        std::vector<int> m_rolls = {};
        eBtl_SklTgt m_skl_tgt = eBtl_SklTgt::Main;
    };
    const sCase CASES[] = {
        {None, {}, {}},
        {Self, {SELF}, {}},
        {Self_Killer, {}, {}},
        {Self_AtkTgt, {}, {2}},
        {Tgt, {}, {0}},
        {Tgt_Adjacent_Both, {}, {0, 1, 2}},
        {Tgt_Adjacent, {}, {1, 2}},
        {Tgt_Rnd_2, {}, {0}, {0, 0}},
        {Tgt, {2}, {}, {}, eBtl_SklTgt::Sub},
        {Aly_All, {0, 1, 2}, {}},
        {Aly_Dead, {3}, {}},
        {Aly_HP_Min_2, {2, 1}, {}},
        {Aly_Rnd, {2}, {}, {2}},
        {Aly_Rnd_SelfOther, {2}, {}, {1}},
        {Aly_Self_Other, {0, 2}, {}},
        {Aly_BtlPow_Max, {0}, {}},
        {Eny_Alive, {}, {0, 1, 2}},
        {Eny_Dead_All, {}, {3}},
        {Eny_HP_Max, {}, {0}},
        {Eny_HP_Min, {}, {2}},
        {Eny_Rnd, {}, {1}, {1}},
        {Flg, {}, {}},
    };
    Begin(4, 4);
    for (const bool is_aly : {true, false}) {
        for (int p = 0; p < 4; ++p) m_btl.GetChr(is_aly, p).m_hp = 90 - p * 20;
        Kill(m_btl.GetChr(is_aly, 3));
    }
    for (const bool is_aly : {true, false}) {
        Chr_Root& user = m_btl.GetChr(is_aly, SELF);
        user.SetSelfAtkTgt(m_btl.GetChr(!is_aly, 2));
        m_btl.CalcTgt_Skl_Add(is_aly, SELF, !is_aly, 0, 0);
        m_btl.CalcTgt_Skl_Add(is_aly, SELF, !is_aly, 3, 0);
        m_btl.CalcTgt_Skl_Add(is_aly, SELF, is_aly, 2, 1);
        for (const sCase& c : CASES) {
            SCOPED_TRACE(testing::Message()
                         << "kind " << static_cast<int>(c.m_e) << " for an " << (is_aly ? "ally" : "enemy"));
            m_btl.CalcTgt_Reset(eBtl_TgtList::Psv_Flg);
            const Rolls rolls(c.m_rolls);
            m_btl.CalcTgt_Add(eBtl_TgtList::Psv_Flg, 0, c.m_e, c.m_skl_tgt, user, -1);
            std::vector<int> own, other;
            for (const cTgt_Temp& tgt : m_btl.CalcTgt_Get(eBtl_TgtList::Psv_Flg, 0)) {
                (tgt.m_aly == is_aly ? own : other).push_back(tgt.m_p);
            }
            EXPECT_EQ(own, c.m_own);
            EXPECT_EQ(other, c.m_other);
        }
    }
}

TEST_F(BattleFixture, AllHaveToSatisfyACondition) {
    Begin(1, 3);
    Eny(1).m_hp = 10;
    const auto cnt = [&](eTgt e) {
        m_btl.CalcTgt_Reset(eBtl_TgtList::Skl_Flg);
        m_btl.CalcTgt_IsFlg(eBtl_TgtList::Skl_Flg, 0, e, eBtl_SklTgt::All, ePsv_Flg::HP_Up, 50, 5, Aly(0), -1);
        return m_btl.CalcTgt_GetLength(eBtl_TgtList::Skl_Flg, 0);
    };
    EXPECT_EQ(cnt(eTgt::Eny_Alive), 2);
    EXPECT_EQ(cnt(eTgt::Eny_Alive_All), 0);
}
