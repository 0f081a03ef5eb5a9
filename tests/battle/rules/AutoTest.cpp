/*
 * Checks what the automatic side of the battle decides: which skill, on whom, and whether it
 * counts as an attack or a skill. A test sets up the tables and the fighters, names the actor in
 * m_act_order, calls Auto_Calc and reads m_auto_skl_id, m_auto_tgt_p and m_auto_act; nothing is
 * carried out. The party decides by levels for each kind of behaviour, the enemies by scripted
 * rules and by conditions on their skills, and both fall back to the normal attack.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"
#include "event/EventManager.h"

namespace {

constexpr int NORMAL = 0, ATK = 1, HEAL = 2, REVIVAL = 3, CURE = 4, JAM = 5, DISPEL = 6, ASSIST = 7, TYPE_LEN = 7;

class AutoTest : public BattleFixture {
protected:
    /// A skill of each type; the ids follow the types from 1 on.
    AutoTest() {
        // Type 0 becomes skill 1, which is ATK, and type 6 becomes skill 7, ASSIST. The constants
        // hold only while these are the first skills added; tests that add more get later ids.
        for (int type = 0; type < TYPE_LEN; ++type) {
            const bool is_own = type != ATK - 1 && type != JAM - 1 && type != DISPEL - 1;
            Skill(
                {{"type", type}, {"SP", 10}, {"range", static_cast<int>(is_own ? eSkl_Range::Aly : eSkl_Range::Eny)}});
        }
    }
    void Level(eBtl_AI type, int level) { Set("CHARA_STATUS", 0, {{"ai", level, static_cast<int>(type)}}); }
    void Decide(bool is_second = false) {
        m_btl.m_act_order = {0, true};
        m_btl.Auto_Calc(is_second, false);
    }
};

}  // namespace

TEST_F(AutoTest, FromSituationToSkillAndTarget) {
    struct sCase {
        const char* m_name;
        std::function<void()> m_setup;
        int m_skl_id, m_tgt_p;
        std::vector<int> m_rolls = {};
    };
    const auto harm = [this](Chr_Root& chr, eBuf e) { chr.Buf_Add(m_btl, e, 109, 0, false, nullptr, false, 0); };
    // Level 1 heals an ally at 25 of 100 HP but not at 60; level 3 heals at 60 and level 4 not
    // even at 10. A roll of 29 lets level 2 assist and 30 does not. The silent case has to stay
    // last, since it changes the CURE row and nothing sets it back.
    const sCase CASES[] = {
        {"nothing to do but attack", [] {}, ATK, 0},
        {"badly hurt", [&] { Aly(1).m_hp = 25; }, HEAL, 1},
        {"the most hurt of two", [&] { Aly(1).m_hp = 25, Aly(2).m_hp = 10; }, HEAL, 2},
        {"the most hurt stands first", [&] { Aly(1).m_hp = 10, Aly(2).m_hp = 25; }, HEAL, 1},
        {"the dead are not healed",
         [&] {
             Kill(Aly(1)), Aly(2).m_hp = 25,
                           Aly(0).m_skls.erase(std::ranges::find(Aly(0).m_skls, REVIVAL, &Chr_Root::sSklSlot::m_id));
         },
         HEAL, 2},
        {"hurt, but not for this level", [&] { Aly(1).m_hp = 60; }, ATK, 0},
        {"hurt, with a higher level", [&] { Aly(1).m_hp = 60, Level(eBtl_AI::Heal, 3); }, HEAL, 1},
        {"the highest level never heals", [&] { Aly(1).m_hp = 10, Level(eBtl_AI::Heal, 4); }, ATK, 0},
        {"dead", [&] { Kill(Aly(2)); }, REVIVAL, 2},
        {"dead, without SP", [&] { Kill(Aly(2)), Aly(0).m_sp = 0; }, NORMAL, 0},
        {"debuffed", [&] { harm(Aly(2), eBuf::Debuf_Atk); }, CURE, 2},
        {"assists", [&] { Level(eBtl_AI::Assist, 2), Aly(1).m_at_def = 900; }, ASSIST, 1, {29}},
        {"assists rarely", [&] { Level(eBtl_AI::Assist, 2); }, ATK, 0, {30}},
        {"holds back when winning", [&] { Level(eBtl_AI::Assist, 3), Eny(0).m_hp = 30; }, ATK, 0, {30}},
        {"target with a buff", [&] { harm(Eny(0), eBuf::Buf_Atk); }, DISPEL, 0},
        {"jams", [&] { Level(eBtl_AI::Jamming, 4); }, JAM, 0},
        {"silent", [&] { harm(Aly(0), eBuf::Bad_Silence), Set("SKILL", CURE, {{"auto", 0}}); }, NORMAL, 0},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        // Levels stand in the table, not in the fighters, so a level from the case before would
        // still count.
        for (const eBtl_AI type : {eBtl_AI::Heal, eBtl_AI::Assist, eBtl_AI::Jamming, eBtl_AI::Atk}) Level(type, 1);
        Begin(3, 1);
        Eny(0).m_spd_def = 400;  // as strong as the three together
        for (int id = ATK; id <= ASSIST; ++id) Aly(0).m_skls.push_back({id, Chr_Aly::SKL_KIND_CHR, id});
        c.m_setup();
        const Rolls rolls(c.m_rolls);
        Decide();
        EXPECT_EQ(m_btl.m_auto_skl_id, c.m_skl_id);
        EXPECT_EQ(m_btl.m_auto_tgt_p, c.m_tgt_p);
        EXPECT_EQ(m_btl.m_auto_act, c.m_skl_id == NORMAL ? eAct::Attack : eAct::Skl);
    }
}

TEST_F(AutoTest, ChoiceOfTheAttackTarget) {
    Begin(1, 3);
    Kill(Eny(0));
    Eny(2).m_hp = 40;  // rated 2, so tried first, with 50 + 2 x 3 %
    {
        const Rolls rolls({55});
        EXPECT_EQ(m_btl.Auto_GetAtkTgt(Aly(0), false), 2);
    }
    {
        // 56 fails against the chance of 56; the next enemy is then taken with 49, which is below
        // the plain 50.
        const Rolls rolls({56, 49});
        EXPECT_EQ(m_btl.Auto_GetAtkTgt(Aly(0), false), 1);
    }
    // A marked enemy is taken whatever chance says. Once it is dead the mark goes back to -1 and
    // the normal choice returns.
    m_btl.m_cmd_auto_tgt_p = 1;
    EXPECT_EQ(m_btl.Auto_GetAtkTgt(Aly(0), false), 1) << "the player marked it";
    Kill(Eny(1));
    EXPECT_EQ(m_btl.Auto_GetAtkTgt(Aly(0), false), 2);
    EXPECT_EQ(m_btl.m_cmd_auto_tgt_p, -1);
}

TEST_F(AutoTest, NobodyAimsAtTheDead) {
    Begin(3, 3);
    for (const bool is_aly : {true, false}) {
        // Only the middle place lives on both sides, so 1 is right whether the actor picks a
        // friend or a foe.
        for (const int dead : {0, 2}) Kill(m_btl.GetChr(is_aly, dead));
    }
    // No rolls are fixed here; thirty rounds give chance room to go wrong.
    for (int round = 0; round < 30; ++round) {
        for (const bool is_aly : {true, false}) {
            m_btl.m_act_order = {1, is_aly};
            m_btl.Auto_Calc(false, false);
            EXPECT_EQ(m_btl.m_auto_tgt_p, 1);
            EXPECT_EQ(m_btl.TgtSel_GetRndTgt(is_aly, false), 1) << "a skill that picks its target by chance";
        }
    }
}

TEST_F(AutoTest, ScriptedRuleComesFirst) {
    // The rule reads: when the weakest on the actor's own side has at most half its HP, use HEAL
    // on it. For an enemy that side is the enemies, hence the target 1 although the party has one
    // member.
    Set("ACT_FLG", 1,
        {{"target", static_cast<int>(eTgt::Aly_HP_Min)},
         {"condition", static_cast<int>(ePsv_Flg::HP_Down)},
         {"value", 50}});
    Set("ENEMY", 0, {{"act.condition", 1}, {"act.skill", HEAL}, {"act.target", static_cast<int>(eTgt::Aly_HP_Min)}});
    Begin(1, 2);
    m_btl.m_act_order = {0, false};
    m_btl.Auto_Calc(false, false);
    EXPECT_EQ(m_btl.m_auto_skl_id, NORMAL);
    Eny(1).m_hp = 50;
    m_btl.Auto_Calc(false, false);
    EXPECT_EQ(m_btl.m_auto_skl_id, HEAL);
    EXPECT_EQ(m_btl.m_auto_tgt_p, 1);
}

TEST_F(AutoTest, EnemySkills) {
    const int first = Skill({}), last = Skill({});
    // Gaps in the row: the ban stands beside the second skill.
    Set("ENEMY", 0, {{"skill.id", first, 1}, {"skill.id", last, 3}, {"skill.forbidden", 1, 3}});
    Set("ACT_FLG", 1,
        {{"target", static_cast<int>(eTgt::Self)}, {"condition", static_cast<int>(ePsv_Flg::HP_Down)}, {"value", 50}});
    Begin(1, 1);
    m_btl.m_act_order = {0, false};
    // At full HP both skills are open and the later one is taken. At 40 the condition of the ban,
    // 50 or less, holds and leaves only the first.
    m_btl.Auto_Calc(false, false);
    EXPECT_EQ(m_btl.m_auto_skl_id, last);
    Eny(0).m_hp = 40;
    m_btl.Auto_Calc(false, false);
    EXPECT_EQ(m_btl.m_auto_skl_id, first);
}

TEST_F(AutoTest, WhenAnEnemyMayUseASkill) {
    using enum Chr_Root::eSkl_UseFlg;
    struct sCase {
        Chr_Root::eSkl_UseFlg m_flg;
        // What the value means depends on the condition. For Always, 100 lets the skill through
        // and 0 does not; for Flg, a minus sign asks for an event flag that is off; the HP limits
        // include the value itself, so 40 HP fit both Hp_Over 40 and Hp_Under 40.
        int m_val;
        bool m_may;
    };
    // The enemy is on its third turn, has 40 of 100 HP and is poisoned; the last one has fallen. So has the first
    // member of the party; the second has a defence buff.
    const sCase CASES[] = {
        {Always, 100, true},      {Always, 0, false},        {Flg, 7, true},           {Flg, -7, false},
        {Turn_0, 1, true},        {Turn_0, 2, false},        {Turn_0, 0, false},       {Turn_1, 3, true},
        {Turn_1, 2, false},       {Turn_2, 3, true},         {Turn_2, 4, false},       {Turn_3, 3, true},
        {Turn_3, 2, false},       {Turn_3, 4, false},        {Hp_Over, 40, true},      {Hp_Over, 41, false},
        {Hp_Under, 40, true},     {Hp_Under, 39, false},     {Buf, 13, true},          {Buf, 11, false},
        {Buf_Not, 11, true},      {Buf_Not, 13, false},      {Dead_Over, 1, true},     {Dead_Over, 2, false},
        {Dead_Under, 1, true},    {Dead_Under, 0, false},    {Aly_Hp_Over, 100, true}, {Aly_Hp_Over, 101, false},
        {Aly_Hp_Under, 40, true}, {Aly_Hp_Under, 39, false}, {Aly_Buf_Bad, 0, true},   {Aly_Alive, 1, true},
        {Aly_Alive, 0, false},    {Eny_Buf, 1, true},        {Eny_Buf, 0, false},      {Eny_Buf_Not, 0, true},
        {Eny_Buf_Not, 1, false},  {Eny_Buf_Good, 0, true},   {Eny_Alive, 5, true},     {Eny_Alive, 6, false},
    };
    Set("ENEMY", 0, {{"skill.id", ATK}, {"album", 5}});
    Begin(2, 3);
    m_btl.m_act_order = {0, false};
    EventManager::Instance()->ms_EV_EF_ON(7);
    Eny(0).m_hp = 40;
    Eny(0).SetTurnCnt(3);
    const auto lay = [this](Chr_Root& chr, eBuf e) { chr.Buf_Add(m_btl, e, 109, 0, false, nullptr, false, 0); };
    lay(Eny(0), eBuf::Bad_Poison);
    lay(Aly(1), eBuf::Buf_Def);
    Kill(Aly(0));
    Kill(Eny(2));
    // The 2 is the place of the fallen enemy and not a count: Dead_Over holds with 1 but not with
    // 2.
    m_btl.AddEnyDeadCnt(2);
    for (const sCase& c : CASES) {
        // The condition is read anew at each decision, so one battle serves the whole table.
        Set("ENEMY", 0, {{"skill.use", static_cast<int>(c.m_flg)}, {"skill.use_value", c.m_val}});
        m_btl.Auto_Calc(false, false);
        EXPECT_EQ(m_btl.m_auto_skl_id == ATK, c.m_may)
            << "condition " << static_cast<int>(c.m_flg) << " with " << c.m_val;
    }
}
