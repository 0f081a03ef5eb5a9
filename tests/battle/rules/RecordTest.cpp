/*
 * Checks what the battle records for the display: labels, effects, numbers, gauges and black-outs,
 * each as an entry at the end of m_turn_views. The tests register something and then look at the
 * last entry or at the number of entries, since a repeated request often adds none. Times are
 * delays that place one entry behind another.
 */
#include "battle/rules/BattleFixture.h"

namespace {

class RecordTest : public BattleFixture {
protected:
    using eActView = eBtl_ActView;
    using eNum = eBtl_Num;

    const sTurnViewData& Last() { return m_btl.m_turn_views.back(); }
    size_t Count() { return m_btl.m_turn_views.size(); }
};

}  // namespace

TEST_F(RecordTest, LabelsStandBehindEachOtherAndOnlyOnce) {
    const auto add = [this](int p, eActView e, int id) { m_btl.TurnView_Add_ActView(true, p, e, id, 0, 0, 0); };
    add(0, eActView::Skl, 5);
    add(0, eActView::Skl, 5);
    EXPECT_EQ(Count(), 1);
    add(0, eActView::Skl, 6);
    EXPECT_FLOAT_EQ(Last().m_delay, 0.7f);
    // The delays add up for one character: 0.7 for the second label, 1.9 for the third. Unlike the
    // skill label above, a repeated resistance is kept.
    add(0, eActView::Buf_Resist, 11);
    EXPECT_FLOAT_EQ(Last().m_delay, 1.9f);
    add(0, eActView::Buf_Resist, 11);
    EXPECT_EQ(Count(), 4) << "each resisted buff has its own";
    // Another ally has a line of labels of its own, which starts at 0 again.
    add(1, eActView::Guard, -1);
    EXPECT_FLOAT_EQ(Last().m_delay, 0);
}

TEST_F(RecordTest, EffectsAndTheirNumbers) {
    // Returns the number of the effect, or -1 if none was registered: for the id -1, or for an
    // effect drawn once for all that is already there. A refused one uses up no number, so the
    // next gets 1.
    const auto effect = [this](int p, int id, bool one_draw) {
        return m_btl.ViewCtrl_Eff_Register(false, p, id, one_draw, false, false, -1, 0.25f, 4);
    };
    EXPECT_EQ(effect(0, -1, false), -1);
    EXPECT_EQ(effect(0, 20, true), 0);
    EXPECT_EQ(effect(1, 20, true), -1) << "drawn once for all";
    EXPECT_EQ(effect(0, 21, false), 1);
    EXPECT_FLOAT_EQ(Last().m_delay, 0.75f);

    const auto number = [this](int val, eNum e, bool is_cr) {
        m_btl.ViewCtrl_Num_Register(false, 0, val, e, 1, 0, is_cr, 0, -1, 4);
        return std::pair(Last().m_i1, static_cast<eNum>(Last().m_i2));
    };
    EXPECT_EQ(number(12, eNum::Dmg, true), std::pair(12, eNum::Dmg_Big));
    // A miss is recorded as -999 whatever value was passed, and a critical hit changes the kind to
    // Dmg_Big.
    EXPECT_EQ(number(0, eNum::Miss, false), std::pair(-999, eNum::Miss));
    EXPECT_FLOAT_EQ(Last().m_delay, 0.5f);
}

TEST_F(RecordTest, GaugesAndReactions) {
    m_btl.ViewCtrl_Add_ChrDmg(true, 0, 1, false);
    m_btl.ViewCtrl_Add_ChrDmg(true, 0, 2, true);
    EXPECT_EQ(Count(), 1);
    m_btl.ViewCtrl_Add_HpUI(true, 0, -5, 1, true, false, false, true);
    EXPECT_EQ(Last().m_i2, 999) << "death comes before everything else";
    EXPECT_EQ(Last().m_i3, 0);
    m_btl.ViewCtrl_Add_HpUI(true, 0, -5, 1, true, true, false, false);
    EXPECT_EQ(Last().m_i2, 1);
    EXPECT_EQ(Last().m_i3, 1) << "not the first for this gauge";
    // The second beginning is dropped, so three calls add two entries: 1 + 2 + 2 = 5.
    for (const bool is_begin : {true, true, false}) m_btl.TurnView_AddBlackOut(false, 0, is_begin, 0);
    EXPECT_EQ(Count(), 5);
}
