/*
 * Shows chosen skills on the skill panel of the status menu and reads back the texts it displays.
 * The fixture opens the menu on first use; a check then calls Setup and compares SP and power as
 * one string, or the effect sentence. Bonuses come from the quartz that grants the skill, from a
 * worn status quartz or from a fighter in battle. Save data and master tables are changed before
 * the Setup that has to show the change.
 */
#include "battle/rules/Chr_Aly.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "menu/skill/SkillDelta.h"

namespace {

using testing::HasSubstr;
using eItemEff = Util_Game::eItemEff;

class SkillPanelTest : public MenuFixture {
protected:
    static constexpr int FIRE_QUARTZ = 402, FIRE_SKILL = 5, STATUS_QUARTZ = 400;
    SkillDelta& Panel() {
        // R1 is pressed only on the way in, so calls in a loop stay on the same page.
        if (Menu().GetState() != eMenu::Status) {
            Open(eMenu::Status);
            Push(Key::R1);
        }
        return m_play->Get<SkillDelta>("window/delta");
    }
    // A power bonus brings its own trailing space, which is why expected strings such as "70(+2) "
    // end with one.
    std::string Facts() { return TextOf("sp_root/value") + "|" + TextOf("pow_root/value"); }
    static MasterTable& Table(std::string_view name) { return LoadDataManager::Instance()->Table(name); }
    /// Lets Aki wear a status quartz that has this one effect.
    static void Wear(eItemEff effect, int type, int amount) {
        // Row 0 belongs to item 400. All three fields are written on each call, so nothing of the
        // effect before stays in the row.
        Table("QUARTZ").Set(0, "effect.kind", static_cast<int>(effect));
        Table("QUARTZ").Set(0, "effect.type", type);
        Table("QUARTZ").Set(0, "effect.amount", amount);
        Save().Chr_SetEqp(Sample::AKI, 5, Give(STATUS_QUARTZ));
    }
};

/// The quartz grows by 3% power, 1 SP less, 6 fire power and 7% power. The skill has 70 power and costs 20 SP.
TEST_F(SkillPanelTest, NumbersGrowWithTheQuartzThatGrantsTheSkill) {
    // The list takes its element type from the first entry, so only that one spells out std::pair.
    // At level 2, 3% of 70 is 2.1 and shows as 2; at level 5, 3% and 7% together give 7.
    for (const auto& [level, facts] :
         {std::pair(1, "20|70"), {2, "20|70(+2) "}, {4, "19|70(+2) "}, {5, "19|70(+7) "}}) {
        Panel().Setup({._quartz_id = FIRE_QUARTZ - 400, ._skl_id = FIRE_SKILL, ._lv = level});
        EXPECT_EQ(Facts(), facts) << level;
    }
    EXPECT_EQ(TextOf("effect_text"), "敵全体に威力70(+7)の火の攻撃。");

    // In a battle the growth for one element counts too.
    const int record = Give(FIRE_QUARTZ);
    // Four more levels bring the quartz to level 5, so the panel has to agree with the last row
    // above.
    Save().Item_AddLevel(eItem_Type::Quartz, record, 4);
    Save().Chr_SetEqp(Sample::AKI, 4, record);
    Panel().Setup(SkillDelta::GetChrSkill(Sample::AKI, FIRE_SKILL, Chr_Aly::SKL_KIND_QUARTZ));
    EXPECT_EQ(Facts(), "19|70(+7) ");
    Chr_Aly aki(true, 0, Sample::AKI);
    aki.Sts_Initialize();
    aki.Skl_Initialize();
    Panel().Setup(aki, FIRE_SKILL, Chr_Aly::SKL_KIND_QUARTZ);
    // 10% of 70 gives 7, and the 6 fire power makes it 13.
    EXPECT_EQ(Facts(), "19|70(+13) ");
}

TEST_F(SkillPanelTest, StatusQuartzRaiseWhatTheyMatch) {
    constexpr int SLASH = 0, FIRE_SWORD = 4, HEAL = 8, SLEEP = 11;
    const struct {
        eItemEff m_effect;
        int m_type, m_amount, m_skill;
        const char *m_facts, *m_text;
    } CASES[] = {
        {eItemEff::Skl_Consume_SP_Down, 0, 99, FIRE_SKILL, "0|70", "威力70の"},
        {eItemEff::Skl_Power_Up_Elem, 3, 5, FIRE_SKILL, "20|70(+5) ", "威力70(+5)の"},
        {eItemEff::Skl_Power_Up_Elem, 2, 5, FIRE_SKILL, "20|70", "威力70の"},
        {eItemEff::Skl_Power_Up_Range, 1, 5, FIRE_SKILL, "20|70(+5) ", "威力70(+5)の"},
        {eItemEff::Skl_Power_Up_Range_Rate, 1, 10, FIRE_SKILL, "20|70(+7) ", "威力70(+7)の"},
        {eItemEff::Skl_Power_Up, 0, 5, HEAL, "10|30%", "30%回復"},
        {eItemEff::Skl_Heal_Power_Up, 0, 5, HEAL, "10|30(+5) %", "30(+5)%回復"},
        {eItemEff::Skl_Absolute_Hit, 0, 1, SLASH, "0|100", "<color=#f2443a>必中攻撃</color>"},
        {eItemEff::Skl_SubEff_Rate_Up, 0, 10, FIRE_SWORD, "0|105", "25(+10)%の確率"},
        {eItemEff::Skl_Buf_Turn_Add, -1, 1, SLEEP, "12|0", "2(+1)ターン"},
        {eItemEff::Skl_Buf_Turn_Add, 1, 1, SLEEP, "12|0", "を2ターン"},
    };
    for (const auto& [effect, type, amount, skill, facts, text] : CASES) {
        Wear(effect, type, amount);
        Panel().Setup(SkillDelta::GetChrSkill(Sample::AKI, skill, Chr_Aly::SKL_KIND_CHR));
        EXPECT_EQ(Facts(), facts) << text;
        EXPECT_THAT(TextOf("effect_text"), HasSubstr(text));
    }
}

TEST_F(SkillPanelTest, NumbersTheEffectsOfFollowUpSkillsOnAndEndsWhereTheyGoRound) {
    MasterTable& skills = Table("SKILL");
    skills.Set(4, "text", u"【置換：サブ確率1】 【置換：サブ確率3】 【置換：ターン数3】 【置換：サブ確率5】");
    // The chain runs 4, 11, 7 and back to 11. Each skill takes two numbers, so 1 belongs to skill
    // 4, 3 to skill 11 and 5 to skill 7, and the walk must stop there. The stored 103 turns of
    // skill 11 read as 3.
    skills.Set(4, "follow", 11);
    skills.Set(11, "follow", 7);
    skills.Set(7, "follow", 11);
    skills.Set(11, "effect.turns", 103);
    Panel().Setup({._skl_id = 4});
    EXPECT_EQ(TextOf("effect_text"), "25 70 3 60");
    EXPECT_FALSE(m_play->Shows("use_flg_root"));

    Panel().Setup({._skl_id = 4, ._skl_grp = Chr_Aly::SKL_KIND_NORMAL});
    EXPECT_EQ(TextOf("delta/name"), "木の剣");
    // A negative id stands for no skill: the name says so, and the effect and the cost are both
    // hidden.
    Panel().Setup({._skl_id = -1});
    EXPECT_EQ(TextOf("delta/name"), "なし");
    EXPECT_FALSE(m_play->Shows("effect_root") || m_play->Shows("sp_root"));
}

}  // namespace
