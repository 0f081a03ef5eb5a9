/*
 * Runs each skill, quartz and passive of the sample game through real battles and checks that it
 * has an effect, ends where it should and matches its text. Most tests set up a hurt party with
 * Begin(), act once through Use() and compare the number lists that State() makes of everyone.
 * Luck replaces the random source where chances must not matter; other tests try a row of seeds
 * instead. The longer tests drive an AutoBattle, either step by step or through Play().
 */
#include "battle/rules/AutoBattle.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "masterdata/MasterFixture.h"
#include "platform/object/Utf.h"
#include "savedata/SaveColumns.h"

namespace {

/// Every chance comes true, or with bad luck none that is below 100 %.
class Luck : public RandomSource {
public:
    // m_is_good is declared first and therefore set before Replace() makes this object the active
    // source. Replace() hands back the former source, which the destructor puts back, so nested
    // objects must end in reverse order.
    explicit Luck(bool is_good = true) : m_is_good(is_good), m_before(Random::Replace(this)) {}
    ~Luck() override { Random::Replace(m_before); }
    // Int(0, 100) gives 0 with good luck and 99 with bad luck, the largest value below b.
    int Int(int a, int b) override { return m_is_good ? a : b - 1; }
    float Float(float a, float b) override { return m_is_good ? a : b; }

private:
    bool m_is_good;
    RandomSource* m_before;
};

class SampleSkillTest : public SampleGame {
protected:
    using eBuf = Util_Game::eBuf;

    /// Everyone is hurt and carries something that a skill may want: an ally lies on the ground.
    void Begin(TestBattle& btl) {
        // The target lists are initialised before anyone is created, and both sides have to exist
        // before the loop below can hurt them.
        btl.CalcTgt_Initialize();
        btl.Aly_Create(std::vector{0, 1, 2, 3});
        btl.Eny_Create({0, 0, 0, -1, -1});
        for (const bool is_aly : {true, false}) {
            for (const auto& chr : btl.GetSide(is_aly)) {
                // A third of the maximum leaves room for healing to show in State().
                chr->m_hp = chr->Sts_HP_GetMax() / 3;
                chr->SetTurnCnt(3);
                chr->Sts_Acter_Proc_Counter_Set(50);
                // Only the user in slot 0 skips the ailments, so nothing added here can keep it
                // from acting; its HP and counters are already set by then.
                if (is_aly && chr->m_chr_p == 0) continue;  // the user is fit for it
                for (const eBuf e : {eBuf::Buf_Spd, eBuf::Debuf_Def, eBuf::Bad_Poison, eBuf::Bad_Bomb}) {
                    chr->Buf_Add(btl, e, 4, 100, false, nullptr, false, 0);
                }
                if (is_aly) chr->Buf_Add(btl, eBuf::Bad_Sleep, 4, 100, false, nullptr, false, 0);
            }
        }
        // Has to follow the loop, which gives everybody a third of their HP and would undo the
        // zero.
        btl.GetChr(true, 3).m_hp = 0;
        btl.GetChr(true, 3).m_is_alive = false;
    }

    // Makes a battle comparable with ==: two counts for the whole battle, six numbers for each
    // character and two for each buff. A buff that comes, goes or changes its remaining turns
    // therefore counts as a difference, even when HP and SP stay the same.
    static std::vector<int> State(TestBattle& btl) {
        const std::vector<eBtl_ActView> labels = btl.Labels();
        // The staging moves the counters that a label tells of.
        std::vector<int> state = {static_cast<int>(btl.m_psv_flg_list.size()),
                                  static_cast<int>(std::ranges::count(labels, eBtl_ActView::Act_Counter))};
        for (const bool is_aly : {true, false}) {
            for (const auto& chr : btl.GetSide(is_aly)) {
                state.insert(state.end(),
                             {chr->m_hp, chr->Sts_SP_Get(), chr->Sts_Atk_Get(btl, true, true, 0), chr->GetTurnCnt(),
                              chr->CanReact(), static_cast<int>(chr->Sts_Acter_Proc_Counter_Get())});
                for (const auto& group : chr->Buf_Get()) {
                    for (const Chr_Root::sBuf& buf : group) state.insert(state.end(), {int(buf.m_type), buf.m_turn});
                }
            }
        }
        return state;
    }

    /// Lets the first ally use a skill on somebody who needs it, and returns what has become of everyone.
    std::vector<int> Use(TestBattle& btl, int skill, int group, eBtl_Act act) {
        const eSkl_Range range = Tables.Skl_GetRange(skill);
        // Skills for the dead go to slot 3, the ally that Begin() has laid down. Those for oneself
        // go to slot 0, and the rest to slot 1 of whichever side the range asks for.
        const int target = Tables.Skl_IsTgtDeadOnly(skill) ? 3 : range == eSkl_Range::Self ? 0 : 1;
        // The action must be set before the targets are reset and the attack is calculated, since
        // both work on what slot 0 is about to do.
        btl.Calc_SetChrAct_Atk(btl.GetChr(true, 0), skill, group, false, !eSkl_Range_Ext::IsTgtEny(range), target, act);
        btl.CalcTgt_Skl_Reset(true, 0);
        bool skip_calc = false;
        btl.Calc_Act_Attack(btl.GetChr(true, 0), skip_calc);
        return State(btl);
    }
};

TEST_F(SampleSkillTest, EverySkillDoesSomething) {
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    // All three enemies share id 0, so this one row covers them. Without dodging, no skill can
    // seem useless merely because it missed.
    Set("ENEMY", 0, {{"dodge", 0}, {"HP", 2000}});
    const Luck luck;
    for (int skill = 0; skill < Tables.Skl_GetLength(); ++skill) {
        // A new battle for each skill keeps the effects of one from showing up in the next.
        TestBattle btl;
        Begin(btl);
        btl.m_turn_views.clear();
        const std::vector<int> before = State(btl);
        EXPECT_NE(Use(btl, skill, -1, eBtl_Act::Attack), before) << "skill " << skill;
    }
}

// Plays two turns twice over, once with the skill in both turns and once with it in the first
// only. Equal end states mean that the second use was wasted, and that must be so exactly when the
// skill's text contains the warning phrase.
TEST_F(SampleSkillTest, OnlySupportThatSaysSoIsWastedTwiceInARow) {
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    const Luck luck;
    for (int skill = 0; skill < Tables.Skl_GetLength(); ++skill) {
        if (Tables.Skl_GetType(skill) != eSkl_Type::Assist) continue;
        const auto after_two_turns = [&](bool is_used_again) {
            TestBattle btl;
            Begin(btl);
            // The first turn always uses the skill; the second does so only when the caller asks,
            // yet it runs the same turn steps either way.
            for (const bool is_used : {true, is_used_again}) {
                btl.GetChr(true, 0).TurnCntAdd(1);
                // State() includes CanReact(), so a reaction left over from the turn before would
                // blur the comparison.
                for (const auto& chr : btl.GetSide(true)) chr->SetReact(false);
                if (is_used) Use(btl, skill, -1, eBtl_Act::Attack);
                btl.PsvFlg_SklTurnProc(true, 0);
                // Buffs are updated in both turns whether or not the skill was used, so the two
                // runs differ only by the second use.
                for (const auto& chr : btl.GetSide(true)) chr->Buf_TurnUpdate(btl, 0, false);
            }
            return State(btl);
        };
        const bool says_so = Utf8(Tables.Skl_GetText(skill)).find("続けて使うと") != std::string::npos;
        // Works in both directions: a wasted repeat without the phrase fails, and so does the
        // phrase on a skill whose repeat still changes something.
        EXPECT_EQ(after_two_turns(true) == after_two_turns(false), says_so) << "skill " << skill;
    }
}

TEST_F(SampleSkillTest, NobodyRegainsZeroSP) {
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    Set("ENEMY", 0, {{"dodge", 0}, {"HP", 200'000}});
    // Bad luck brings out the low results, where a small gain of SP could be cut down to zero.
    const Luck bad(false);
    for (int skill = 0; skill < Tables.Skl_GetLength(); ++skill) {
        TestBattle btl;
        Begin(btl);
        btl.m_turn_views.clear();
        Use(btl, skill, -1, eBtl_Act::Attack);
        for (const sTurnViewData& view : btl.m_turn_views) {
            // Skills that show no change of SP pass without a check.
            if (view.m_proc == eBtl_TurnView::Chr_SP_UI) EXPECT_GT(view.m_i1, 0) << "skill " << skill;
        }
    }
}

TEST_F(SampleSkillTest, TrainingIsRefusedOnceItAddsNothing) {
    constexpr int TRAIN = 62, MASTER_STONE = 429, SOCKET = 4, GROUP = Chr_Aly::SKL_KIND_QUARTZ, SP = 100;
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    Save.Chr_SetEqp(0, SOCKET, Save.Item_Add(eItem_Type::Quartz, MASTER_STONE, 1));
    TestBattle btl;
    Begin(btl);
    Chr_Root& user = btl.GetChr(true, 0);
    const auto attack = [&] { return user.Sts_Atk_Get(btl, true, true, 0); };
    // Taken after Begin(), which gives the user no buffs, so this is the base for the limit
    // checked at the end.
    const int untrained = attack();
    // SP is refilled before every check, so the loop ends because training is refused and not
    // because SP has run out.
    for (user.m_sp = SP; btl.Skl_IsCanUse(btl, user, TRAIN, GROUP) == eBtl_SklCant::None; user.m_sp = SP) {
        const int before = attack();
        Use(btl, TRAIN, GROUP, eBtl_Act::Skl);
        // An assertion rather than an expectation: a use that adds nothing stops the test here,
        // where the loop might otherwise never end.
        ASSERT_GT(attack(), before);
    }
    // The limit is 60 % above the start, cut off to a whole number: an attack of 33 may reach 52,
    // from 5280 / 100.
    EXPECT_EQ(attack(), untrained * 160 / 100);
}

TEST_F(SampleSkillTest, TextsTellEveryChance) {
    for (int skill = 0; skill < Tables.Skl_GetLength(); ++skill) {
        for (const int effect : {0, 1}) {
            const int rate = Tables.Skl_Eff_GetRate(skill, effect);
            // An effect that never or always happens has no chance to tell.
            if (rate == 0 || rate == 100) continue;
            // Effects count from 0 but the placeholders in the text from 1, so effect 0 needs the
            // one that ends in 1.
            EXPECT_THAT(Utf8(Tables.Skl_GetText(skill)),
                        testing::HasSubstr("【置換：サブ確率" + std::to_string(effect + 1) + "】"))
                << "skill " << skill;
        }
    }
}

// Holds two copies of each quartz one level apart and looks for a seed with which their skills end
// differently. A single seed would not do, because a level may only raise a chance, and that shows
// only when a roll falls between the old rate and the new one.
TEST_F(SampleSkillTest, EveryLevelOfAQuartzChangesItsSkills) {
    constexpr int FIRST_ID = 400, SOCKET = 4, SP = 60;
    constexpr uint64_t SEEDS = 400;
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    Set("ENEMY", 0, {{"dodge", 0}, {"HP", 2000}});
    // Joins the states after both skills of the quartz, so a level counts as soon as either of
    // them changes.
    const auto use_all = [&](int row, int piece, uint64_t seed) {
        Save.Chr_SetEqp(0, SOCKET, piece);
        std::vector<int> states;
        for (const int slot : {0, 1}) {
            const int skill = Tables.Quartz_GetSkillID(row, slot);
            if (skill < 0) continue;
            TestBattle btl;
            Begin(btl);
            btl.GetChr(true, 0).Sts_SP_Add(SP);
            // Seeded right before the skill, so both copies meet the same random numbers and only
            // their level can make a difference.
            Random::Seed(seed);
            const std::vector<int> state = Use(btl, skill, Chr_Aly::SKL_KIND_QUARTZ, eBtl_Act::Skl);
            states.insert(states.end(), state.begin(), state.end());
        }
        return states;
    };
    for (int row = 0; row < Tables.Item_GetArrayLength(eItem_Type::Quartz); ++row) {
        if (Tables.Quartz_IsStatus(row)) continue;
        const int piece = Save.Item_Add(eItem_Type::Quartz, FIRST_ID + row, 1);
        const int next = Save.Item_Add(eItem_Type::Quartz, FIRST_ID + row, 1);
        // The second copy rises before the comparison and the first one after it, so at level 3
        // the pair stands at 2 and 3.
        for (int level = 2; level <= Tables.Quartz_GetMaxLevel(row); ++level) {
            Save.Item_AddLevel(eItem_Type::Quartz, next, 1);
            uint64_t seed = 0;
            while (seed < SEEDS && use_all(row, piece, seed) == use_all(row, next, seed)) ++seed;
            // The search stops at the first seed that shows a difference; reaching 400 means that
            // none did.
            EXPECT_LT(seed, SEEDS) << "quartz " << row << ", level " << level;
            Save.Item_AddLevel(eItem_Type::Quartz, piece, 1);
        }
    }
}

// Four fast allies repeat the same quartz skill for 200 commands against one enemy, which must
// still get more than 20 turns. This catches skills whose delays or stuns can be chained without
// end.
TEST_F(SampleSkillTest, NoSkillTakesAnEnemysTurnsForGood) {
    constexpr int FIRST_ID = 400, SOCKET = 4, GROUP = Chr_Aly::SKL_KIND_QUARTZ, LORD = 4, SPEED = 30, SP = 100;
    constexpr int TURNS = 200;
    const std::vector<int> party = {0, 1, 2, 3};
    for (const int id : party) Save.Chr_SetEntry(id, false);
    // Huge HP and no attack keep both sides standing, so the battle lasts until all commands are
    // given.
    Set("ENEMY", LORD, {{"HP", 9'999'999}, {"AT", 0}, {"split", 0}});
    for (int row = 0; row < Tables.Item_GetArrayLength(eItem_Type::Quartz); ++row) {
        if (Tables.Quartz_GetMaxLevel(row) == 0 || Tables.Quartz_IsStatus(row)) continue;
        for (const int id : party) {
            Save.Chr_SetEqp(id, SOCKET, Save.Item_Add(eItem_Type::Quartz, FIRST_ID + row, 1));
        }
        for (const int slot : {0, 1}) {
            const int skill = Tables.Quartz_GetSkillID(row, slot);
            if (skill < 0) continue;
            AutoBattle btl;
            btl.Aly_Create(party);
            btl.Eny_Create({LORD, -1, -1, -1, -1});
            const Chr_Root& enemy = btl.GetChr(false, 0);
            for (const auto& chr : btl.GetSide(true)) chr->Sts_Spd_AddDef(SPEED);
            Random::Seed(1);
            // All four use the skill whenever that is allowed, and never lack SP.
            for (int turns = 0; turns < TURNS;) {
                // Everything between two commands is left to Step(); only a turn that waits for a
                // command counts towards TURNS.
                if (btl.m_turn != BattleCycle::TURN_CMD_INIT) {
                    btl.Step();
                    continue;
                }
                ++turns;
                Chr_Root& user = btl.Actor();
                user.Sts_SP_Add(SP);
                btl.ForEachChr([](Chr_Root& chr) { chr.m_hp = chr.Sts_HP_GetMax(); });
                // When the skill is refused the ally strikes normally, so each command still uses
                // up a turn.
                const bool can_use =
                    user.Skl_IsHas(skill) && btl.Skl_IsCanUse(btl, user, skill, GROUP) == eBtl_SklCant::None;
                const int used = can_use ? skill : user.Skl_GetNormalID();
                btl.Calc_SetChrAct_Atk(user, used, GROUP, false, !eSkl_Range_Ext::IsTgtEny(Tables.Skl_GetRange(used)),
                                       0, can_use ? eBtl_Act::Skl : eBtl_Act::Attack);
                btl.Calc_Initialize();
                // Takes the battle past the command phase to the calculation; otherwise the loop
                // would find the same actor waiting again.
                btl.RequestTurnChange(BattleCycle::TURN_CALC_PROC_PREV, false);
            }
            EXPECT_GT(enemy.GetTurnCnt(), TURNS / 10) << "skill " << skill;
        }
    }
}

TEST_F(SampleSkillTest, AutoModeHealsMinamoOnlyWhileSomebodyElseStrikes) {
    constexpr int MINAMO = 1, HEALING_WATER = 8, LORD = 4;
    Save.Chr_SetEntry(MINAMO, false);
    Tables.ChrSkl_UpdLearn();
    for (const bool is_alone : {false, true}) {
        TestBattle btl;
        btl.CalcTgt_Initialize();
        btl.Aly_Create(std::vector{0, MINAMO});
        btl.Eny_Create({LORD, -1, -1, -1, -1});
        // The only difference between the two runs is whether the other ally is alive, so the
        // choice of skill must depend on that.
        btl.GetChr(true, 0).m_is_alive = !is_alone;
        btl.GetChr(true, 1).m_hp = btl.GetChr(true, 1).Sts_HP_GetMax() / 2;
        // Slot 1 of the allies is the one to act, which is the hurt healer.
        btl.m_act_order = {1, true};
        btl.Auto_Calc(false, false);
        EXPECT_EQ(btl.m_auto_skl_id == HEALING_WATER, !is_alone);
    }
}

// Gives one passive at a time to the armour and fights until it has fired for some ally, for at
// most 300 battles. Silent passives are collected rather than reported at once, so a failure lists
// them all.
TEST_F(SampleSkillTest, EveryPassiveSkillFiresInSomeBattle) {
    constexpr int LEVEL = 5, BATTLES_MAX = 300, FLG_LORD_BEATEN = 501, TURN = 5;
    for (int id = 0; id < 4; ++id) {
        Save.Chr_SetEntry(id, false);
        Save.m_chr_sh[id][CHR_SH_LV] = LEVEL;
    }
    Save.Item_Add(eItem_Type::Matl, 630, 1);  // teaches to raise the fallen
    Tables.ChrSkl_UpdLearn();
    Events.ms_EV_EF_ON(FLG_LORD_BEATEN);
    std::vector<int> silent;
    const int encounters = Tables.Encnt_Tbl_GetLength();
    for (int passive = 0; passive < Tables.Psv_GetLength(); ++passive) {
        for (const int armour : {0, 1}) Set("ARMOR", armour, {{"passive", passive}});
        // These battles are short.
        if (Tables.Psv_GetTim(passive) == ePsv_Tim::Turn_From) Set("PASSIVE", passive, {{"timing_value", TURN}});
        bool has_fired = false;
        for (int battle = 0; battle < BATTLES_MAX && !has_fired; ++battle) {
            std::array<int, BattleRules::ENY_MAX> enemies;
            for (int p = 0; p < BattleRules::ENY_MAX; ++p) {
                // Walks the encounter table from its last row backwards and wraps round: with 100
                // rows, battles 0 and 100 both use row 99, though with different seeds.
                enemies[p] = Tables.Encnt_Tbl_GetEnyID(encounters - 1 - battle % encounters, p);
            }
            AutoBattle btl;
            btl.Aly_Create(std::vector{0, 1, 2, 3});
            btl.Eny_Create(enemies);
            Play(btl, static_cast<uint64_t>(battle));
            // One ally is enough, and the count is read after the battle, so it does not matter
            // when the passive fired.
            for (const auto& chr : btl.GetSide(true)) has_fired |= chr->Psv_GetCnt(0) > 0;
        }
        if (!has_fired) silent.push_back(passive);
    }
    EXPECT_THAT(silent, testing::IsEmpty());
}

}  // namespace
