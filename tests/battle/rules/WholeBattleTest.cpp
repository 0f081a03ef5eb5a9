/*
 * Fights forty complete battles with made-up skills, passives and characters, so that attacks,
 * healing, revival, ailments, counters and follow-ups meet in many combinations. The tables are
 * filled first, because the battles are created from them. The seed picks both the random numbers
 * and the line-up of enemies, so a battle that fails can be repeated.
 */
#include "battle/rules/AutoBattle.h"
#include "savedata/SaveDataManager.h"

TEST_F(BattleFixture, WholeBattles) {
    const auto eff = [](eSkl_Eff e) { return static_cast<int>(e); };
    const int FLG = static_cast<int>(eTgt::Flg), TGT = static_cast<int>(eTgt::Tgt);
    const int ALY = static_cast<int>(eSkl_Range::Aly), ALL = static_cast<int>(eSkl_Range::Eny_All);
    const int ALWAYS = static_cast<int>(ePsv_Flg::Always);
    // Adds a side effect to an existing skill and returns its id, so that it can wrap Skill()
    // inside the lists below.
    const auto with = [&](int id, eSkl_Eff e, int rate, int turns, int val) {
        Set("SKILL", id,
            {{"effect.kind", eff(e)},
             {"effect.target", FLG},
             {"effect.condition_target", TGT},
             {"effect.rate", rate},
             {"effect.turns", turns},
             {"effect.value1", val}});
        return id;
    };
    // One skill for each job of a party: striking all enemies, several hits on one, healing,
    // revival and a stronger attack.
    const std::vector<int> own = {
        Skill({{"value", 70}, {"range", ALL}, {"element", 3}, {"SP", 20}}),
        Skill({{"value", 40}, {"hits", 3}, {"hit_rate", 80}, {"SP", 10}}),
        Skill({{"type", 1}, {"calc", eff(eSkl_Eff::B_HP_Heal)}, {"value", 30}, {"range", ALY}, {"SP", 10}}),
        Skill({{"type", 2}, {"calc", eff(eSkl_Eff::B_Revival)}, {"value", 50}, {"range", ALY}, {"SP", 30}}),
        with(Skill({{"type", 6}, {"calc", 0}, {"range", 11}, {"SP", 15}}), eSkl_Eff::A_Buf_Atk, 100, 3, 0),
    };
    const int chain = Skill({{"value", 50}, {"follow", 0}, {"follow_condition", 101}, {"follow_value", 1}});
    // Rates between 50 and 80 % let each ailment both strike and fail over the forty battles.
    const std::vector<int> theirs = {with(Skill({{"value", 80}}), eSkl_Eff::A_Poison, 60, 3, 0),
                                     with(Skill({{"type", 4}, {"calc", 0}}), eSkl_Eff::A_Stun, 50, 2, 0),
                                     with(Skill({{"value", 60}}), eSkl_Eff::A_Bomb, 80, 2, 150), chain};
    // Answers a hit in about half of the cases by striking back at whoever attacked.
    const int counter = Passive({{"timing", static_cast<int>(ePsv_Tim::Action_Eny)},
                                 {"timing_value", 1},
                                 {"condition.kind", static_cast<int>(ePsv_Flg::Atk_Get)},
                                 {"effect.rate", 50},
                                 {"effect.kind", eff(eSkl_Eff::B_Dmg)},
                                 {"effect.value1", 50},
                                 {"effect.target", static_cast<int>(eTgt::Self_AtkTgt)}});
    const int rises = Passive({{"timing", static_cast<int>(ePsv_Tim::Dead)},
                               {"condition.kind", ALWAYS},
                               {"count", 1},
                               {"effect.kind", eff(eSkl_Eff::B_Revival)},
                               {"effect.target", 3},
                               {"effect.rate", 100},
                               {"effect.value1", 50}});
    std::vector<int> party;
    for (int id = 0; id < 4; ++id) {
        Set("CHARA_STATUS", id, {{"HP", 120}, {"AT", 40}, {"DF", 15}, {"CR", 5}, {"CR_AT", 50}, {"dodge", 5}});
        // Each ally gets its own setting, 1 for the first up to 4 for the last, so the party does
        // not act alike.
        for (int type = 1; type < 5; ++type) Set("CHARA_STATUS", id, {{"ai", id + 1, type}});
        SaveDataManager::Instance()->Chr_SetEntry(id, false);
        party.push_back(id);
    }
    for (int id = 0; id < 5; ++id) {
        // Speeds run from 35 to 39, so no two different kinds of enemy are equally fast.
        Set("ENEMY", id, {{"HP", 80}, {"AT", 26}, {"DF", 10}, {"SPD", 35 + id}, {"CR", 5}, {"CR_AT", 50}});
        for (int k = 0; k < 4; ++k) Set("ENEMY", id, {{"skill.id", theirs[k], k}, {"skill.use_value", 70, k}});
        for (int k = 0; k < 4; ++k) Set("ENEMY", id, {{"skill.use", 0, k}, {"ai", 3, k + 1}});
    }
    Set("ENEMY", 1, {{"passive", counter}});
    Set("ENEMY", 2, {{"passive", rises}});

    int won = 0;
    constexpr int BATTLES = 40;
    // Stops after the first battle with a failure, so its messages are not buried under those of
    // later ones.
    for (int seed = 0; seed < BATTLES && !HasFailure(); ++seed) {
        AutoBattle btl;
        btl.Aly_Create(party);
        for (const auto& chr : btl.m_alys) {
            // The skills are added to the created characters, so this has to follow Aly_Create()
            // and come before the fight.
            for (const int id : own) chr->m_skls.push_back({id, Chr_Aly::SKL_KIND_CHR, id});
        }
        // Seed 0 fills all five places, seed 1 leaves the third and fourth empty, seed 2 only the
        // fourth and seed 3 only the third. The enemy that revives is thus met in every second
        // battle.
        btl.Eny_Create({0, 1, seed % 2 == 0 ? 2 : -1, seed % 3 == 0 ? 0 : -1, 4});
        won += Play(btl, static_cast<uint64_t>(seed)) ? 1 : 0;
    }
    // Only asks for one victory, so changes in balance do not break the test, but a party that can
    // never win does.
    EXPECT_GT(won, 0);
}
