/*
 * Checks how combatants are built from the tables and the save data. Most tests fill rows, create
 * a character or a whole side, and read the finished statuses, names or ids. Allies also draw on
 * what the save data holds for them, so entries and equipment have to be in place before Chr_Aly
 * is constructed. Enemies come from their table alone, until a dungeon run adds growth.
 */
#include "app/locale/LocaleManager.h"
#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"
#include "battle/rules/Chr_Eny.h"
#include "savedata/SaveDataManager.h"

using eItemEff = Util_Game::eItemEff;

TEST_F(BattleFixture, AllyBringsWhatItWears) {
    // Each id leads to row 0 of its own table, the row that is filled below.
    constexpr int ARMOUR = 100, RING = 200, QUARTZ = 400, MATERIAL = 600, LEVEL = 3;
    const auto eff = [](eItemEff e) { return static_cast<int>(e); };
    for (const char* table : {"ARMOR", "RING", "QUARTZ", "QUARTZ_GROW", "MATERIAL"}) Data().Table(table).Resize(2);
    // The fixture has already taken skill 0, so these are skills 1 and 2, while the passive is the
    // first one and gets id 0. That 0 is a real passive; an empty place reads as -1.
    const int learned = Skill({}), spark = Skill({{"SP", 10}}), guarding = Passive({});
    Set("CHARA_SKL", 0, {{"id", 0}, {"character", 0}, {"skill", learned}});
    Set("ARMOR", 0, {{"passive", guarding}, {"value", 7}});
    // A ring against sleep, and against every harmful state
    Set("RING", 0, {{"effect.kind", eff(eItemEff::Buf_Rst), 0}, {"effect.type", 11, 0}, {"effect.amount", 5, 0}});
    Set("RING", 0, {{"effect.kind", eff(eItemEff::Buf_Rst), 1}, {"effect.type", 134, 1}, {"effect.amount", 20, 1}});
    Set("MATERIAL", 0, {{"effect", eff(eItemEff::Heal_Plus)}, {"amount", 3}});
    // A quartz with one skill, which it makes cheaper and stronger as it grows
    Set("QUARTZ", 0, {{"effect.kind", spark, 0}, {"effect.kind", -1, 1}, {"growth", 0}, {"level", 10}});
    Set("QUARTZ_GROW", 0, {{"step.effect", eff(eItemEff::Skl_Consume_SP_Down), 0}, {"step.amount", 4, 0}});
    Set("QUARTZ_GROW", 0, {{"step.effect", eff(eItemEff::Skl_Power_Up), 1}, {"step.amount", 6, 1}});
    // The amount is large on purpose. Level 3 reaches only the first two steps, so a step too many
    // would give a power of 106 and not 6.
    Set("QUARTZ_GROW", 0, {{"step.effect", eff(eItemEff::Skl_Power_Up), 2}, {"step.amount", 100, 2}});

    SaveDataManager& save = *SaveDataManager::Instance();
    save.Chr_SetEntry(0, false);
    save.ChrSkl_SetLearn(0);
    save.Chr_SetEqp(0, 1, save.Item_Add(eItem_Type::Armr, ARMOUR, 1));
    save.Chr_SetEqp(0, 2, save.Item_Add(eItem_Type::Ring, RING, 1));
    const int record = save.Item_Add(eItem_Type::Quartz, QUARTZ, 1);
    // Adds the difference, so the quartz ends at level 3 whatever level a new one starts with.
    save.Item_AddLevel(eItem_Type::Quartz, record, LEVEL - save.Item_GetLevel(eItem_Type::Quartz, record));
    save.Chr_SetEqp(0, 4, record);
    save.Item_Add(eItem_Type::Matl, MATERIAL, 2);
    save.ItemEff_SetNeedUpd();

    const Chr_Aly chr(true, 0, 0);  // as menus build it, without a battle
    // The defence of 100 from the table plus the 7 of the armour.
    EXPECT_EQ(chr.m_df_def, 107);
    EXPECT_EQ(chr.Psv_GetID(0), guarding);
    EXPECT_EQ(chr.Psv_GetID(1), -1);
    // Materials work without being worn, and each piece counts: 2 times 3.
    EXPECT_EQ(chr.Sts_GetItemVal(eItemEff::Heal_Plus, -1), 6);
    // The special and the general resistance add up, 5 + 20. Poison gets only the general one, and
    // a debuff isn't among the harmful states it covers.
    EXPECT_EQ(chr.Sts_GetItemVal(eItemEff::Buf_Rst, static_cast<int>(eBuf::Bad_Sleep)), 25);
    EXPECT_EQ(chr.Sts_GetItemVal(eItemEff::Buf_Rst, static_cast<int>(eBuf::Bad_Poison)), 20);
    EXPECT_EQ(chr.Sts_GetItemVal(eItemEff::Buf_Rst, static_cast<int>(eBuf::Debuf_Atk)), 0);

    EXPECT_EQ(chr.Skl_GetIDs(), (std::vector{learned, spark}));
    // Runs parallel to the ids: the learned skill comes first, then the one from the quartz.
    EXPECT_EQ(chr.Skl_GetGroups(), (std::vector{Chr_Aly::SKL_KIND_CHR, Chr_Aly::SKL_KIND_QUARTZ}));
    EXPECT_EQ(chr.Sts_Get_SklEff(Chr_Aly::SKL_KIND_QUARTZ, eItemEff::Skl_Consume_SP_Down, 0), 4);
    EXPECT_EQ(chr.Sts_Get_SklEff(Chr_Aly::SKL_KIND_QUARTZ, eItemEff::Skl_Power_Up, 0), 6);
    // The quartz improves only the skill it brings, not the ones the character has learned.
    EXPECT_EQ(chr.Sts_Get_SklEff(Chr_Aly::SKL_KIND_CHR, eItemEff::Skl_Power_Up, 0), 0);
}

TEST_F(BattleFixture, StatusQuartzChangesTheSkillsOfItsWearer) {
    constexpr int QUARTZ = 400, AMOUNT = 7;
    Data().Table("QUARTZ").Resize(1);
    SaveDataManager& save = *SaveDataManager::Instance();
    save.Chr_SetEntry(0, false);
    save.Chr_SetEqp(0, 4, save.Item_Add(eItem_Type::Quartz, QUARTZ, 1));
    using enum Util_Game::eItemEff;
    for (const auto& [e, type] :
         {std::pair(Skl_Power_Up, 0), std::pair(Skl_Power_Up_Rate, 0), std::pair(Skl_Power_Up_Elem, 3),
          std::pair(Skl_Power_Up_Elem_Rate, 3), std::pair(Skl_Power_Up_Range, 1), std::pair(Skl_Power_Up_Range_Rate, 1),
          std::pair(Skl_SubEff_Rate_Up, 0), std::pair(Skl_Buf_Turn_Add, -1), std::pair(Skl_Consume_SP_Down, 0)}) {
        // The same row is rewritten on each pass, and the character has to be built anew
        // afterwards to pick up the changed effect.
        Set("QUARTZ", 0,
            {{"quartz", static_cast<int>(eQuartz_Category::Status)},
             {"effect.kind", static_cast<int>(e)},
             {"effect.type", type},
             {"effect.amount", AMOUNT}});
        EXPECT_EQ(Chr_Aly(true, 0, 0).Sts_Get_QuartzBonus(e, type), AMOUNT) << static_cast<int>(e);
    }
}

TEST_F(BattleFixture, EnemiesOfOneKindCarryLetters) {
    for (int id = 0; id < 2; ++id) Data().Table("ENEMY").Set(id, "name", id == 0 ? u"Slime" : u"Bat");
    const auto names = [&] {
        // The -1 leaves a gap that yields no enemy, so five slots give four names. The gap doesn't
        // use up a letter either: the third slime is C.
        m_btl.Eny_Create({0, 1, 0, -1, 0});
        std::vector<std::u16string> names;
        for (const auto& chr : m_btl.m_enys) names.push_back(chr->m_self_name);
        return names;
    };
    EXPECT_EQ(names(), (std::vector<std::u16string>{u"SlimeA", u"Bat", u"SlimeB", u"SlimeC"}));
    // The names are made when the enemies are created, so the lambda has to create them again for
    // the new language.
    LocaleManager::m_now_language = eLocaleLanguage::EN;
    EXPECT_EQ(names(), (std::vector<std::u16string>{u"Slime A", u"Bat", u"Slime B", u"Slime C"}));
}

TEST_F(BattleFixture, OnlyFourFightAndOnlyThoseWhoCan) {
    Set("CHARA_STATUS", 1, {{"kind", 1}});
    // Character 1 is turned away by its kind and takes up no place, so 4 still gets in. Character
    // 5 comes after the four places are filled.
    m_btl.Aly_Create(std::vector{0, 1, 2, 3, 4, 5});
    std::vector<int> ids;
    for (const auto& chr : m_btl.m_alys) ids.push_back(chr->m_self_id);
    EXPECT_EQ(ids, (std::vector{0, 2, 3, 4}));
}

TEST_F(BattleFixture, EnemyChangesInItsPlace) {
    // The passive sits in the fourth column with the ones before it unset, to show that gaps are
    // closed when passives are read.
    Set("ENEMY", 1, {{"HP", 50}, {"passive", Passive({}), 3}});
    Begin(1, 1);
    Eny(0).Buf_Add(m_btl, eBuf::Buf_Atk, 3, 0, false, nullptr, false, 0);
    Eny(0).EnyChangeID(1, false);
    EXPECT_EQ(Eny(0).m_hp, 100) << "kept, though the new form has less";
    EXPECT_EQ(Eny(0).Sts_HP_GetMax(), 50);
    EXPECT_EQ(Eny(0).Psv_GetID(0), 0) << "moved up from the fourth column";
    EXPECT_FALSE(Eny(0).Buf_Enable(eBuf::Buf_Atk));
}

TEST_F(BattleFixture, EnemiesGrowInADungeonRun) {
    Data().Table("GROW.enemies").Resize(1);
    Set("GROW.enemies", 0, {{"HP", 30}});
    // Growth rows count from 1, so this 1 means row 0 of GROW.enemies.
    Set("ENEMY", 0, {{"growth.row", 1}, {"growth.percent", 200}});
    Begin(1, 1);
    // The growth cells are already filled, but outside a run they change nothing.
    EXPECT_EQ(Eny(0).m_hp, 100);
    SaveDataManager::Instance()->Rogue_Setup(false);
    // The single draw is the level. The growth replaces the table's 100 HP: 30 * 5 = 150, 35 %
    // more is 202.5, the half is dropped, and 200 percent of 202 makes 404.
    const Rolls level({5});
    Begin(1, 1);
    EXPECT_EQ(Eny(0).m_hp, 404) << "30 for each of 5 levels, 35 % more, doubled";
}
