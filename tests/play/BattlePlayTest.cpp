/*
 * Plays battles through the real screens, with taps, keys and scripts, and checks turn states, hit
 * points, texts and saved values. Most tests rewrite rows of the enemy or encounter tables in
 * Prepare, before the battle reads them, so that neither luck nor a quick death decides the
 * outcome. Then they step the game to a known state, act, and look at the result. They share no
 * game: each test opens its own, and some tests open several one after another. An empty log at
 * the end means that nothing complained on the way.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <random>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/UserSceneManager.h"
#include "app/start/TitleScene.h"
#include "battle/rules/Chr_Eny.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/event/BattleEnemyChange.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/Btl_Order_node.h"
#include "battle/scene/panel/EnemyUIController.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiController.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "play/BattleGame.h"
#include "play/Texts.h"
#include "savedata/SaveColumns.h"
#include "savedata/SaveDataManager.h"

namespace {

using enum BattleCycle::eTurn;
using namespace Sample;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* ATTACK = "cmd_space/attack";
constexpr const char* SKILL = "cmd_space/skill";
constexpr const char* BACK = "over_windows/back_btn";
constexpr const char* YES = Game::MESSAGE_YES;
constexpr const char* NO = Game::MESSAGE_NO;
// Tests refer to these by their place: the lantern is enemy 2, the bats are 1 and 3.
const std::vector<int> CROWD = {DEWDROP, BAT, LANTERN, BAT, DEWDROP};
constexpr int LORD = 4, LORD_AWAKENED = 5, KEEPER = 10, KEEPER_ABLAZE = 12;

BattleScene& Btl() { return BattleGame::Btl(); }
MasterTable& Table(std::string_view name) { return LoadDataManager::Instance()->Table(name); }
int HP(bool is_aly, int p) { return Btl().GetChr(is_aly, p).Sts_HP_Get(); }

/// Enemies that last, never dodge and are too slow to get a turn.
void MakeDummies() {
    // Stops before the Lord, so the bosses keep their own values. With dodge at 0 a blow must take
    // HP, and tests can rely on that.
    for (int id = 0; id < LORD; ++id) {
        Table("ENEMY").Set(id, "HP", 5000);
        Table("ENEMY").Set(id, "SPD", 1);
        Table("ENEMY").Set(id, "dodge", 0);
        Table("ENEMY").Set(id, "passive", -1);
    }
}

// Unlike the dummies, these keep their speed and attack, so they still take turns and move on the
// order gauge.
void MakeLasting() {
    for (const int id : {DEWDROP, BAT}) Table("ENEMY").Set(id, "HP", 5000);
}

// Enemies that act early and fell an ally in one blow, for tests that need a defeat.
void MakeDeadly() {
    for (const int id : {DEWDROP, BAT}) {
        Table("ENEMY").Set(id, "AT", 5000);
        Table("ENEMY").Set(id, "SPD", 300);
    }
}

// Pushes the axis down and lets it go. Both halves get two frames: without the release, a second
// call would look like one long push.
void PressDown(BattleGame& game) {
    game.Axis("6thAxis", 1);
    game.Step(2);
    game.Axis("6thAxis", 0);
    game.Step(2);
}

// Commands

TEST(BattlePlayTest, TapsSelectAndConfirmATarget) {
    BattleGame game({.Enemies = CROWD, .Prepare = MakeDummies});
    game.WaitForCommand();
    game.Shot("battle_command");
    game.Press(ATTACK);
    // Looks at the targets and goes back first, to see that nothing is left of the choice.
    game.Press(BACK);
    EXPECT_EQ(game.State(), TURN_CMD);
    EXPECT_FALSE(game.Shows(BACK));

    game.Press(ATTACK);
    game.Press("enemy_cursor_2");
    EXPECT_EQ(game.State(), TURN_TGT_SEL) << "the first tap only selects";
    game.Shot("battle_target");
    const int full = HP(false, 2);
    game.Press("enemy_cursor_2");
    game.WaitForCommand();
    EXPECT_LT(HP(false, 2), full);
    // Enemy 0 still has its full HP, so the blow went to the chosen enemy and not to the first in
    // the row.
    EXPECT_EQ(HP(false, 0), Btl().GetChr(false, 0).Sts_HP_GetMax());
    EXPECT_FALSE(Btl().Panels().GetChrUI(false, 0).IsHide()) << "the others' plates come back after the blow";

    // The next ally finds the same enemy selected, and the attack button confirms it.
    const int hurt = HP(false, 2);
    game.Press(ATTACK);
    game.Press(ATTACK);
    game.WaitForCommand();
    EXPECT_LT(HP(false, 2), hurt);
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(BattlePlayTest, ThePadReachesEveryCommand) {
    // Aki fights alone against enemies that are too slow to act, so each command belongs to the
    // same actor and what Aki did last can be asked afterwards.
    BattleGame game({.Enemies = CROWD, .Party = {AKI}, .Prepare = MakeDummies, .Program = {.Pad = true}});
    game.WaitForCommand();
    game.PressKey(Game::CIRCLE);
    PressDown(game);
    EXPECT_EQ(Btl().Targets().GetChoice(false), 2);
    const int full = HP(false, 2);
    game.PressKey(Game::CIRCLE);
    game.WaitForCommand();
    EXPECT_LT(HP(false, 2), full);

    // The second skill of the list; going back from its targets opens the list as it was.
    constexpr int TRIPLE_THRUST = 6;
    // Full SP, so that the price of the skill can't get in the way.
    Btl().Actor().m_sp = Btl().Actor().m_sp_max;
    PressDown(game);
    game.Shot("battle_pad_command");
    game.PressKey(Game::CIRCLE);
    PressDown(game);
    game.Step(20);
    game.Shot("battle_skills");
    game.PressKey(Game::CIRCLE);
    ASSERT_EQ(game.State(), TURN_TGT_SEL);
    game.PressKey(Game::CROSS);
    EXPECT_TRUE(game.Shows("skl_ui/window"));
    // The first press picks the skill that is still marked in the list, the second confirms the
    // target.
    game.PressKey(Game::CIRCLE);
    game.PressKey(Game::CIRCLE);
    game.WaitForCommand();
    // The wait has led to Aki's next command, and the actor still knows the skill of the action
    // before it.
    EXPECT_EQ(Btl().Actor().Act_GetSklID(), TRIPLE_THRUST);

    // The log opens with SQUARE and must close with CROSS as well as with the key that opened it.
    for (const int close : {Game::CROSS, Game::SQUARE}) {
        game.PressKey(Game::SQUARE);
        EXPECT_TRUE(Btl().Log().IsEnable());
        EXPECT_FALSE(game.Shows(ATTACK));
        game.Shot("battle_log");
        game.PressKey(close);
        EXPECT_FALSE(Btl().Log().IsEnable());
        EXPECT_TRUE(game.Shows(ATTACK));
    }

    game.PressKey(Game::R1);
    EXPECT_TRUE(game.Shows("check_space/yes"));
    game.PressKey(Game::CROSS);
    EXPECT_FALSE(game.Shows("check_space/yes"));
    game.PressKey(Game::TRIANGLE);
    EXPECT_EQ(Btl().GetBtlSpdCnt(), 1);
    game.PressKey(Game::L1);
    EXPECT_TRUE(Btl().Option().IsAutoON());
}

TEST(BattlePlayTest, ASkillWaitsUntilItCanBeUsedAndRaisesTheFallen) {
    constexpr int REKINDLE_TEACHER = 630, AKI_SLOT = 0;
    // Children count from 0, so this is the third entry of the skill list.
    constexpr const char* REKINDLE = "skl_ui/window/list/view/content/2";
    BattleGame game({.Party = {AKI, MINAMO}, .Prepare = [] {
                         MakeDummies();
                         // The item goes into the bag before the battle begins, so that the skill
                         // it brings is in the list from the start.
                         Game::Save().Item_Add(eItem_Type::Matl, REKINDLE_TEACHER, 1);
                     }});
    // Lets whoever comes first make a plain attack until Minamo is to command, and then fills the
    // SP. The second press of the attack button confirms the target that is already selected.
    const auto wait_for_minamo = [&] {
        for (game.WaitForCommand(); Btl().Actor().GetID() != MINAMO; game.WaitForCommand()) {
            game.Press(ATTACK);
            game.Press(ATTACK);
        }
        Btl().Actor().m_sp = Btl().Actor().m_sp_max;
    };
    wait_for_minamo();
    game.Press(SKILL);
    game.Press(REKINDLE);
    // The first press marks the skill and the second tries to use it. The state must stay at the
    // command, with the list open.
    game.Press(REKINDLE);
    EXPECT_EQ(game.State(), TURN_CMD) << "nobody has fallen";
    EXPECT_TRUE(game.Shows(REKINDLE));
    game.Shot("battle_skill_unusable");
    game.Press(BACK);

    // Fells Aki directly, with no attacker, as the dummies never would.
    Btl().GetChr(true, AKI_SLOT).Calc_Dmg(Btl(), nullptr, 9999, false, false, true, 0);
    // Minamo spends this turn on an attack, so the skill is tried at a command that begins with
    // Aki already fallen.
    game.Press(ATTACK);
    game.Press(ATTACK);
    wait_for_minamo();
    ASSERT_FALSE(Btl().IsChrAlive(true, AKI_SLOT));
    game.Press(SKILL);
    game.Press(REKINDLE);
    game.Press(REKINDLE);
    ASSERT_EQ(game.State(), TURN_TGT_SEL);
    EXPECT_EQ(Btl().Targets().GetChoice(true), AKI_SLOT);
    game.Shot("battle_fallen");
    // One tap is enough, because the fallen ally was selected from the start, as the check above
    // found.
    game.Press("ally_cursor_0");
    game.WaitForCommand();
    EXPECT_TRUE(Btl().IsChrAlive(true, AKI_SLOT));
    game.Shot("battle_revived");
}

TEST(BattlePlayTest, ASkillsRangeSaysWhoCanBeChosen) {
    constexpr int FOR_ONESELF = 48, FOR_A_WHOLE_SIDE = 25;
    BattleGame game({.Party = {AKI, MINAMO}, .Prepare = MakeDummies});
    game.WaitForCommand();
    // In a party of two the slots are 0 and 1, so 1 minus one's own slot is the other's.
    const std::string other = "ally_cursor_" + std::to_string(1 - Btl().Actor().m_chr_p);
    // The attack button uses the actor's normal skill. Exchanging that skill tries out a range
    // without a way through the skill list.
    Btl().Actor().m_skl_id_normal = FOR_ONESELF;
    game.Press(ATTACK);
    EXPECT_FALSE(game.Get<Button>(other).Interactable);
    game.Press(BACK);
    Btl().Actor().m_skl_id_normal = FOR_A_WHOLE_SIDE;
    game.Press(ATTACK);
    game.Press("enemy_cursor_1");
    // A skill for one target would still be waiting here for its second tap.
    EXPECT_NE(game.State(), TURN_TGT_SEL) << "one press is enough";
}

TEST(BattlePlayTest, AutoModePrefersTheMarkedEnemyUntilItIsSwitchedOff) {
    BattleGame game({.Party = {AKI}, .Level = 1, .Prepare = MakeDummies});
    game.WaitForCommand();
    game.Press("opt_space/auto");
    game.Press("enemy_cursor_1");
    EXPECT_EQ(Btl().m_cmd_auto_tgt_p, 1);
    game.Shot("battle_auto");
    // Waits for the order to be worked out, so that no blow is under way while the HP are read.
    game.WaitForState(TURN_CALC_ORDER);
    const int others = HP(false, 0) + HP(false, 2), marked = HP(false, 1);
    game.WaitFor("three more turns", [] { return Btl().GetTurnCnt(true, 0) == 5; });
    // The marked enemy alone took damage: the sum of the other two is what it was several turns
    // ago.
    EXPECT_EQ(HP(false, 0) + HP(false, 2), others);
    EXPECT_LT(HP(false, 1), marked);

    // Takes the marked enemy off the field without a blow. The frame after it lets the battle
    // notice.
    Btl().GetChr(false, 1).Vanish();
    game.Step();
    EXPECT_EQ(Btl().m_cmd_auto_tgt_p, -1) << "no mark stays on the fallen";
    game.Press("enemy_cursor_0");
    EXPECT_EQ(Btl().m_cmd_auto_tgt_p, 0);
    game.Press("opt_space/auto");
    EXPECT_EQ(Btl().m_cmd_auto_tgt_p, -1);
    // The state must hold for 60 frames: with auto mode off, the battle waits for the player
    // again.
    game.WaitForCommand();
    game.Step(60);
    EXPECT_EQ(game.State(), TURN_CMD);
}

TEST(BattlePlayTest, NoFaceLeapsOnTheOrderGaugeAndWhoeverWasGivenATurnComesFirst) {
    constexpr int TIME_THIEF = 60, AFTER_YOU = 61, WINDBORNE = 68, TURNS = 3;
    // How far along the gauge a face may move between two looks before it counts as a leap.
    constexpr float LEAP = 100;
    // The enemies must last through three turns of the first ally for each of three skills, and
    // still move on the gauge.
    BattleGame game({.Prepare = MakeLasting});
    game.WaitForCommand();
    std::map<const Chr_Root*, Vec2> last;
    // Each skill in turn becomes the normal attack of all allies, so that auto mode makes much use
    // of it.
    for (const int skill : {TIME_THIEF, AFTER_YOU, WINDBORNE}) {
        for (const auto& ally : Btl().m_alys) ally->m_skl_id_normal = skill;
        const int end = Btl().GetChr(true, 0).GetTurnCnt() + TURNS;
        // The condition does the checking as well as the waiting: it is asked again while the
        // battle goes on, and compares each face with its place at the last look.
        game.AutoUntil([&] {
            Btl().ForEachChr([&](const Chr_Root& chr) {
                const Vec2 at = Btl().Order().GetNode(chr.m_is_aly, chr.m_chr_p).Get<UIRect>()->Anchored();
                // insert leaves an entry that is already there alone and returns it. At first
                // sight of a fighter it stores the present place, so the first comparison is with
                // itself.
                Vec2& before = last.insert({&chr, at}).first->second;
                // Faces that are off the line at either look are left out, since a jump to or from
                // the track is no movement along it.
                const bool is_on_track = at.y == 0 && before.y == 0;
                if (is_on_track) EXPECT_LT(std::abs(at.x - before.x), LEAP) << "after skill " << skill;
                before = at;
                // A counter beyond the permit value means that this fighter is entitled to act.
                // While the action is carried out its face must stand at 0, the front of the
                // gauge.
                const bool waits = chr.m_acter_proc_counter > Chr_Root::ACT_PERMIT_VALUE;
                if (waits && game.State() == TURN_CALC_PROC_MAIN) EXPECT_EQ(at.x, 0) << "others seem to act before it";
            });
            return Btl().GetChr(true, 0).GetTurnCnt() == end;
        });
    }
}

TEST(BattlePlayTest, WaitingForThePlayerNeedsNoMemory) {
    BattleGame game({.Prepare = MakeDummies});
    game.WaitForCommand();
    // Three screens that wait for the player: the choice of a target, the command menu after going
    // back, and the skill list.
    for (const char* button : {ATTACK, BACK, SKILL}) {
        game.Press(button);
        game.Step(240);  // until the mark of the tap and the captions have gone
        const long before = AllocationCount::Allocations;
        game.Step(60);
        // Compares the counter of allocations over one second of waiting, in which it must not
        // move at all.
        EXPECT_EQ(AllocationCount::Allocations, before) << button;
    }
}

TEST(BattlePlayTest, TheTutorialShowsFourPagesOnce) {
    constexpr const char* OK = "tuto_ctrl/cvs/window/btn";
    BattleGame game({.Tutorial = true, .Program = {.Pad = true}});
    // The loop goes through the pages in order and checks that each shows its own title. The page
    // number serves the names of the pictures alone.
    for (int page = 1; const char* title : {"行動レール", "通常攻撃とスキル", "スキルとSPゲージ", "オプション"}) {
        game.WaitFor("a page", [&] { return game.Shows(OK); });
        EXPECT_THAT(TextOf("tuto_ctrl/cvs/window/panel/view/content"), HasSubstr(title));
        game.Press(OK);
        // A press right after the page appears must not close it. After 60 more frames the same
        // button works.
        EXPECT_TRUE(game.Shows(OK)) << "the button is locked at first";
        game.Step(60);
        game.Shot("battle_tutorial_" + std::to_string(page++));
        // With no tutorial over it, this key would switch auto mode on.
        game.PressKey(Game::L1);
        EXPECT_FALSE(Btl().Option().IsAutoON()) << "the keys of the covered option bar rest";
        game.Press(OK);
    }
    game.WaitForCommand();
    // The option cleared this flag at the start, so it is the tutorial that has set it. This is
    // what keeps it from being shown again.
    EXPECT_TRUE(Game::Events().CheckFlg(ConstantName::FLG_TUTO_BTL));
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(BattlePlayTest, TheTutorialShowsLitCommandsWhenAQuestEnemyHasCome) {
    BattleGame game({.Encounter = ENC_LORD, .Tutorial = true});
    // The Lord speaks before the tutorial begins, so its balloon has to be tapped away before a
    // page can come.
    game.WaitFor("the Lord's line", [] { return !BattleGame::WaitingLine().empty(); });
    game.TapAnywhere();
    game.WaitFor("the first page", [&] { return game.Shows("tuto_ctrl/cvs/window/btn"); });
    game.Step(60);
    game.Press("tuto_ctrl/cvs/window/btn");
    game.WaitFor("the second page", [&] { return game.Shows("tuto_ctrl/cvs/window/btn"); });
    game.Shot("battle_tutorial_lord");
    // The picture of the command must have the default colour, without any darkening over it.
    EXPECT_EQ(game.Get<Image>("tuto_ctrl/cvs/create_space/attack").GetColor(), Color());
}

// Endings

TEST(BattlePlayTest, AVictoryPaysAndLeadsBackToTheField) {
    // Three enemies give 3 x 150 = 450 experience and 3 x 7 = 21 gold. The encounter's own values,
    // 200 and 300, count as percentages, which makes 900 and 63.
    constexpr int DROP = 600, EXP_EACH = 150, GOLD_EACH = 7;
    BattleGame game({.Level = 1, .Prepare = [] {
                         for (const int id : {DEWDROP, BAT}) {
                             Table("ENEMY").Set(id, "exp", EXP_EACH);
                             Table("ENEMY").Set(id, "gold", GOLD_EACH);
                             Table("ENEMY").Set(id, "drop", DROP);
                             Table("ENEMY").Set(id, "drop_rate", 100);
                         }
                         // The bag is full of the very thing that the enemies will surely drop,
                         // which leads to the message about the limit at the end.
                         Game::Save().Item_Add(eItem_Type::Matl, DROP, 9999);
                     }});
    const Vec3 place = UserCacheManager::m_playerPrevPosition;
    const int gold = Game::Save().User_GetGold();
    game.WaitForCommand();
    // The row is known once the battle is open, and it is early enough to change it now, as the
    // pay is worked out after the victory.
    Table("ENCOUNT").Set(Btl().m_encnt_tbl_id, "exp", 200);
    Table("ENCOUNT").Set(Btl().m_encnt_tbl_id, "gold", 300);
    game.Press("opt_space/spd");
    game.AutoUntil(TURN_RESULT_PROC);
    game.Step(110);
    game.Shot("battle_result");
    EXPECT_EQ(TextOf("gold/value"), "63 G");
    EXPECT_EQ(TextOf("chrs/0/exp"), "+900");

    const std::vector<std::string> messages = game.LeaveResult();
    // Kagari is listed twice on purpose: two different messages have to name her, since one
    // message can't satisfy two matchers.
    EXPECT_THAT(messages, testing::IsSupersetOf({HasSubstr("アキ"), HasSubstr("ミナモ"), HasSubstr("カガリ"),
                                                 HasSubstr("カガリ"), HasSubstr("イワオ")}));
    EXPECT_THAT(messages.back(), HasSubstr("所持数が最大"));
    EXPECT_EQ(Game::Save().User_GetGold(), gold + 63);
    EXPECT_GT(Game::Save().Chr_GetLv(IWAO), 1);
    // Compares x and y with the place stored when the battle began.
    EXPECT_EQ(Game::Leader().Owner().Place.World().xy(), place.xy());
    game.Shot("battle_back_on_the_field");

    // A second battle shows that the chosen speed is kept from one fight to the next.
    game.StartBattle(BattleGame::AddArena({DEWDROP}));
    game.WaitForCommand();
    EXPECT_EQ(Btl().GetBtlSpdCnt(), 1);
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(BattlePlayTest, ADefeatOffersTheSameEnemiesOrTheTitle) {
    BattleGame game({.Enemies = CROWD, .Party = {AKI}, .Prepare = MakeDeadly});
    // The gold of the beginning, to which the way back to the title must return at the end.
    const int gold = Game::Save().User_GetGold();
    const auto lose = [&] {
        game.AutoUntil(TURN_GAMEOVER);
        game.Step(90);
    };
    lose();
    game.Shot("battle_defeat");
    const auto enemies = UserCacheManager::m_encnt_eny_ids;
    Table("ENCOUNT").Set(Btl().m_encnt_tbl_id, "enemy.rate", 0, 1);  // a new roll would show
    game.Press("window/title");
    game.Shot("battle_defeat_question");
    // The question takes the place of the choices, and answering no brings them back.
    EXPECT_FALSE(game.Shows("window/retry"));
    game.Press(NO);
    game.Step(20);
    EXPECT_TRUE(game.Shows("window/retry"));
    game.Press("window/retry");
    // Tap and not Press: Press would step on for 12 frames, and the moment in which the question
    // closes would be missed.
    game.Tap(YES);
    EXPECT_TRUE(game.Until([&] { return !game.Shows(YES); }, 60));
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 1) << "the battlefield would light up once more";
    // The retry starts the battle over, so the party is alive again and the enemies of the first
    // fight, noted above, must be there.
    game.WaitForState(TURN_CALC_PROC_ACT_COUNT);
    EXPECT_EQ(UserCacheManager::m_encnt_eny_ids, enemies);
    EXPECT_TRUE(Btl().IsChrAlive(true, 0));
    EXPECT_NE(AudioManager::Instance()->BGM_GetPlayingName(), "");
    EXPECT_TRUE(game.Until(Game::HearsEffects)) << "the way into the fight had muted them";

    // This gold is never saved. If it were still there at the title, the defeat would have kept
    // what the lost game had gained.
    Game::Save().User_AddGold(1000);
    lose();
    game.Press("window/title");
    game.Press(YES);
    game.WaitFor("the title", [&] { return game.Shows("main/touch"); });
    // Looks at the prompt in the first frame in which it shows, when a slow fade has hardly begun.
    EXPECT_LT(game.Get<CanvasGroup>("main/touch").Alpha(), 0.1f) << "the prompt pops up";
    EXPECT_EQ(Game::Save().User_GetGold(), gold);
}

TEST(BattlePlayTest, AfterADefeatContinueGoesOnWithTheGameThatWasLoaded) {
    // Two amounts that tell the two saves apart: 222 goes into the slot and 111 into the autosave.
    constexpr int SLOT = SaveDataManager::FILE_SLOT_LAST, GOLD_LOADED = 222, GOLD_BEFORE = 111;
    const TestFolder folder;
    {
        BattleGame game({.Party = {AKI}, .Prepare = MakeDeadly, .Program = {.Save = folder.Root()}}, 5);
        // The slot is written while the gold is 222. The amount then changes to 111, and going to
        // a map puts that into the autosave.
        Game::Save().User_SetGold(GOLD_LOADED);
        game.Field().SaveDataCreate();
        ASSERT_TRUE(Game::Save().SaveLoadProc(true, SLOT));
        Game::Save().User_SetGold(GOLD_BEFORE);
        game.GoToMap(TOWN);

        // Loading the slot brings 222 back. After the defeat, continuing must not fall back on the
        // 111 of the autosave.
        game.LoadFromMenu(SLOT);
        game.StartBattle(BattleGame::AddArena({DEWDROP}));
        game.AutoUntil(TURN_GAMEOVER);
        game.Step(90);
        game.Press("window/title");
        game.Press(YES);
        game.ChooseAtTitle("btns/continue");
        game.WaitUntilFree();
        EXPECT_EQ(Game::Save().User_GetGold(), GOLD_LOADED);
    }
    // Starts the game anew on the same folder and reads the gold once the title is there. The
    // first game has been closed by the end of its block, and each call opens and closes one more.
    const auto gold_after_restart = [&] {
        Play play({.Save = folder.Root()});
        EXPECT_TRUE(play.Until([&] { return play.Shows("main/touch"); }));
        return Game::Save().User_GetGold();
    };
    EXPECT_EQ(gold_after_restart(), GOLD_LOADED);
    // With the slot's file spoilt, the start has to take the autosave, which shows what is in it.
    folder.Write(SaveDataManager::CreateSaveDataFileName(SLOT), "not a game");
    EXPECT_EQ(gold_after_restart(), GOLD_BEFORE) << "the autosave was not touched";
}

TEST(BattlePlayTest, ADefeatThatTheStoryAllowsReturnsToTheField) {
    BattleGame game({.Party = {AKI}, .Flags = {ConstantName::FLG_BTL_GAMEOVER_SKIP}, .Prepare = MakeDeadly});
    // The flag leads past the game over: the battle goes straight to its finish and then back to
    // the field.
    game.AutoUntil(TURN_FINISH);
    EXPECT_NEAR(game.Find("world/zoom").Place.Scale().x, 0.87f, 0.001f) << "the picture recedes, whoever fell last";
    game.WaitUntilFree();
}

TEST(BattlePlayTest, EscapeFollowsTheEncounter) {
    constexpr int ENC_NO_ESCAPE = ENC_FISH;
    constexpr const char* MESSAGE = "esc_ctrl/cvs/window/text";
    // The row of the fish gets the mark that forbids escape, so one game can go through three
    // kinds of encounter.
    BattleGame game({.Prepare = [] { Table("ENCOUNT").Set(ENC_NO_ESCAPE, "escape", 1); }});
    int questions = 0;
    // Opens the question at the next command, checks its wording and agrees.
    const auto ask = [&](const char* question) {
        game.WaitForCommand();
        game.Press("opt_space/escape");
        EXPECT_THAT(TextOf(MESSAGE), HasSubstr(question));
        game.Shot("battle_escape_" + std::to_string(++questions));
        game.Press("check_space/yes");
    };
    // Covers the end of a successful escape: the message, the button below it, and the walk back
    // to the field.
    const auto get_away = [&] {
        EXPECT_EQ(TextOf(MESSAGE), "戦闘から逃げた！");
        game.Shot("battle_escaped");
        game.Press("result_space/ok");
        EXPECT_TRUE(game.Shows("result_space/ok")) << "the battle lights up before the fade";
        game.WaitUntilFree();
    };
    ask("戦闘から逃げても");
    get_away();
    game.StartBattle(ENC_GOLDEN_DEW);
    ask("倒すまでは再戦できます");
    get_away();
    game.StartBattle(ENC_NO_ESCAPE);
    game.WaitForCommand();
    // CROSS would have been harmless, but CIRCLE is the key that agrees. The question must not
    // take it so soon after it has opened.
    game.PressKey(Game::R1);
    game.PressKey(Game::CIRCLE);
    EXPECT_EQ(game.State(), TURN_CMD) << "two hasty presses don't surrender";
    // Here the same button asks about giving up, and agreeing counts as a defeat.
    ask("降参しても");
    EXPECT_TRUE(game.Shows("esc_ctrl/cvs/filter")) << "the battle lights up before the defeat darkens it";
    game.WaitForState(TURN_GAMEOVER);
}

TEST(BattlePlayTest, ADungeonRunGoesOnAfterADefeatAndEndsAfterItsLastBoss) {
    constexpr int LAST_LEVEL = 50;
    BattleGame game({.Map = DUNGEON});
    game.WaitForCommand();
    // Ends the battle as lost at once. In the dungeon the story then speaks and the run goes on.
    Btl().TurnChange_Lose(true);
    game.WaitFor("a word on the defeat", [] { return !BattleGame::WaitingLine().empty(); });
    game.TalkThrough();

    SaveDataManager& save = Game::Save();
    while (save.Rogue_GetLevel() < LAST_LEVEL - 1) save.Rogue_Setup(true);
    // The loop above stops at level 49, and this change of map leads to the fiftieth and last.
    Game::Field().Load_RequestMapChange(DUNGEON, -1, false, true, true, false);
    game.WaitUntilFree();
    ASSERT_EQ(save.Rogue_GetLevel(), LAST_LEVEL);
    // The boss is read from the save before the fight and compared with the enemy that appears,
    // whichever was drawn.
    const int boss = save.Rogue_GetBossID(0);
    UserCacheManager::SetEncntTbl(-1, save.Rogue_GetBossTblIndex(), true);
    Game::Field().Btl_StartProc(false, false);
    game.WaitForState(TURN_CALC_ORDER);
    EXPECT_EQ(Btl().GetChr(false, 0).GetID(), boss);
    Btl().TurnChange_Win(true);
    game.WaitForState(TURN_RESULT_PROC);
    game.LeaveResult();
    // Beating the last boss ends the run, so the party is no longer in the dungeon.
    EXPECT_EQ(Game::MapName(), CAVE);
}

TEST(BattlePlayTest, AnIgnitedBombGoesOffOutOfTurn) {
    BattleGame game({.Party = {AKI}, .Prepare = MakeDummies});
    game.WaitForCommand();
    // Opens the targets first. The bomb is then set while Aki's command is still open, and the
    // second press lets the battle go on.
    game.Press(ATTACK);
    Chr_Root& carrier = Btl().GetChr(false, 2);
    carrier.Buf_Add(Btl(), Util_Game::eBuf::Bad_Bomb, Chr_Root::BUF_RST_SKIP + 5, 100, false, &Btl().Actor(), false, 0);
    // The dummy would not get a turn in which the status could run down, so its turns are taken
    // away by hand.
    carrier.Buf_TurnLost(Util_Game::eBuf::Bad_Bomb);
    game.Press(ATTACK);
    game.WaitForCommand();
    // The carrier has lost HP and its status without having had a turn, so the bomb did not wait
    // for one.
    EXPECT_EQ(carrier.GetTurnCnt(), 0);
    EXPECT_LT(carrier.Sts_HP_Get(), carrier.Sts_HP_GetMax());
    EXPECT_FALSE(carrier.Buf_Enable(Util_Game::eBuf::Bad_Bomb));
}

TEST(BattlePlayTest, WhoeverAStatusKillsFallsAfterTheNumber) {
    for (const auto status : {Util_Game::eBuf::Bad_Poison, Util_Game::eBuf::Bad_Bomb}) {
        BattleGame game({.Enemies = {DEWDROP, DEWDROP}});
        game.WaitForCommand();
        Chr_Root& victim = Btl().GetChr(false, 0);
        // With 1 HP left, whatever the status takes is deadly.
        victim.Sts_HP_Set(1);
        victim.Buf_Add(Btl(), status, Chr_Root::BUF_RST_SKIP + 1, 5000, false, &Btl().Actor(), false, 0);
        // Twice the permit value puts the victim ahead in the order, so its status takes effect
        // soon.
        victim.Sts_Acter_Proc_Counter_Set(2 * Chr_Root::ACT_PERMIT_VALUE);
        const CharaUIController& panel = Btl().Panels().GetChrUI(false, 0);
        game.AutoUntil([&] { return panel.IsHide(); });
        // When the panel hides, its number must have come down to 0. A fall before the number
        // would leave the old value in it.
        EXPECT_EQ(panel.HP_GetCurVal(), 0) << static_cast<int>(status);
    }
}

TEST(BattlePlayTest, ASkippedResultStillPays) {
    BattleGame game({.Flags = {ConstantName::FLG_BTL_SKIP_RESULT}});
    const int gold = Game::Save().User_GetGold();
    game.AutoUntil(TURN_WIN_RESULT_SKIP);
    // Waits for either outcome and then asks which it was, so a result screen that shows up fails
    // the check and not the wait.
    game.WaitFor("the end", [&] { return game.State() == TURN_FINISH || game.Shows("gold/value"); });
    EXPECT_EQ(game.State(), TURN_FINISH);
    game.WaitUntilFree();
    EXPECT_GT(Game::Save().User_GetGold(), gold);
}

TEST(BattlePlayTest, TheBackKeyActsOnceForEachPress) {
    BattleGame game({.Prepare = MakeDummies});
    game.WaitForCommand();
    // These are the four things that can be opened from the command menu, each with a back button.
    for (const char* button : {ATTACK, SKILL, "opt_space/log", "opt_space/escape"}) {
        game.Press(button);
        EXPECT_TRUE(game.Shows(BACK)) << button;
        game.Back(60);
        // A press that counted twice would close the window and then open the question about
        // escape, which has a back button as well.
        EXPECT_FALSE(game.Shows(BACK)) << button;
    }
    // With nothing open, the same key leads to that question.
    game.Back(60);
    EXPECT_TRUE(game.Shows("check_space/yes"));
}

/// Taps and keys at random, on narrow and wide screens. Whatever they open, the battle must go on to an end.
TEST(BattlePlayTest, RandomInputNeverJamsABattle) {
    // Seed 1 plays an arena on the wide screen, seed 2 the Lord on the narrow one. The seed goes
    // to the game and to the dice, so a run that fails can be repeated.
    for (uint64_t seed = 1; seed <= 2; ++seed) {
        SCOPED_TRACE(seed);
        const Vec2 window = seed % 2 == 0 ? Vec2{720, 540} : Vec2{1200, 540};
        BattleGame game({.Encounter = seed == 1 ? -1 : ENC_LORD,
                         .Level = 7,
                         .Flags = {FLG_LORD_THANKED},
                         .Program = {.Window = window, .Pad = true, .Seed = seed}});
        std::mt19937 dice(seed);
        // A whole number from 0 up to one below the limit, so a tap always lands inside the
        // window.
        const auto below = [&](float limit) { return static_cast<float>(dice() % static_cast<unsigned>(limit)); };
        // Stops early once the battle is finishing or has closed, which State reports as -1. A
        // battle that is still open after 6000 inputs fails the check below.
        for (int input = 0; input < 6000 && game.State() != TURN_FINISH_AFTER && game.State() != -1; ++input) {
            // Twelve kinds: two go down, three tap somewhere, and 8 and the key R1 confirm
            // instead. The rest press the key with that number.
            switch (const unsigned kind = dice() % 12) {
                case 6:
                case 7:
                    PressDown(game);
                    break;
                case Game::R1:  // would end most battles at once
                case 8:
                    game.Push(Game::CIRCLE);
                    break;
                case 9:
                case 10:
                case 11:
                    game.TapAt({below(window.x), below(window.y)});
                    break;
                default:
                    game.Push(static_cast<int>(kind));
            }
            // From 0 to 5 frames, so some inputs arrive before the last one has been dealt with.
            game.Step(static_cast<int>(dice() % 6));
        }
        EXPECT_THAT(game.State(), testing::AnyOf(TURN_FINISH_AFTER, -1));
        EXPECT_THAT(game.Log(), IsEmpty());
    }
}

// Scripted moments

TEST(BattlePlayTest, TheLordIsIntroducedChangesAndSetsItsFlag) {
    // The Lord has nothing to say at the end, so here it repeats its last line.
    constexpr int EV_LORD_CHANGE = 1;
    const auto prepare = [] { LoadDataManager::Instance()->Table("ENCOUNT").Set(ENC_LORD, "end", EV_LORD_CHANGE); };
    // So strong a party fells it in one blow, and still has to meet what it changes into.
    constexpr int STRONG = 99;
    BattleGame game({.Encounter = ENC_LORD, .Level = STRONG, .Flags = {FLG_LORD_THANKED}, .Prepare = prepare});
    game.WaitForState(TURN_QUEST_EFF_AFTER);
    game.Step(30);
    game.Shot("battle_lord_entrance");
    const Object& camera = Btl().Camera().GetCamera().Owner();
    // The camera starts far to the left for the entrance and has to be back in the middle once the
    // Lord speaks.
    EXPECT_LT(camera.Place.World().x, -100);

    game.WaitFor("its first line", [] { return !BattleGame::WaitingLine().empty(); });
    game.Step(200);
    game.Shot("battle_lord_line");
    const auto& panel = static_cast<EnemyUIController&>(Btl().Panels().GetChrUI(false, 0));
    const auto balloons = HukidashiManager::Instance()->Owner().AllBelow<HukidashiController>(false);
    // Balloons that are closed are in the list too, so the open one has to be searched for.
    const auto open = std::ranges::find_if(balloons, &HukidashiController::IsActive);
    ASSERT_NE(open, balloons.end());
    // The upper edge of the balloon must lie below the lower edge of the name plate.
    EXPECT_LT((*open)->m_window->Place().InWorld().Top(), panel.m_plate->InWorld().y) << "it hides the Lord's name";
    EXPECT_EQ(camera.Place.World().xy(), Vec2{});
    Btl().ForEachChr(
        [](const Chr_Root& chr) { EXPECT_EQ(chr.Sts_Acter_Proc_Counter_Get(), 0) << "the balloon holds the fight"; });
    game.TapAnywhere();
    game.WaitForCommand();
    game.Press("opt_space/auto");

    // How long it takes to bring the Lord down depends on the fight, so this wait gets a much
    // higher limit than usual.
    game.WaitFor("the change", [] { return Btl().EnemyChange().IsChanging(); }, 20'000);
    game.Step(55);
    game.Shot("battle_lord_change");
    game.WaitFor("its second line", [] { return !BattleGame::WaitingLine().empty(); });
    game.Shot("battle_lord_awakened");
    const UIRect& face = game.Get<UIRect>("eny_parent/enemy_face");
    // The full width of the gauge is its far end, where a fighter with an empty counter stands.
    EXPECT_EQ(face.Anchored().x, face.ParentRect()->Size().x) << "it begins anew, so its face would leap there later";
    const Chr_Root& awakened = Btl().GetChr(false, 0);
    EXPECT_EQ(awakened.GetID(), LORD_AWAKENED);
    EXPECT_LE(awakened.Sts_HP_Get(), awakened.Sts_HP_GetMax());
    // One line and no more is expected on the way to the victory.
    EXPECT_THAT(game.AutoUntil(TURN_RESULT_PROC), ElementsAre(HasSubstr("思い出した")));

    game.WaitFor("the last line", [] { return !BattleGame::WaitingLine().empty(); });
    game.Shot("battle_lord_end");
    // The flag has to wait: it is still off while the last line is open, and on once the result
    // has been left.
    EXPECT_FALSE(Game::Events().CheckFlg(FLG_LORD_BEATEN));
    game.TapAnywhere();
    game.LeaveResult();
    EXPECT_TRUE(Game::Events().CheckFlg(FLG_LORD_BEATEN));
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(BattlePlayTest, TheKeeperRisesAgainWithFullHP) {
    BattleGame game({.Encounter = ENC_KEEPER, .Level = 25});
    game.WaitForCommand();
    game.Press("opt_space/auto");
    game.WaitFor("the change", [] { return Btl().EnemyChange().IsChanging(); }, 20'000);
    const auto body_alpha = [] {
        return SpriteEffectManager::Instance()->GetAlpha(Btl().Effects().GetBody(false, 0), eEffectCtrl::Btl);
    };
    // Two looks, after 30 and after 60 frames: the body is first fully visible and then gone.
    game.Step(30);
    EXPECT_EQ(body_alpha(), 1) << "the darkness has only begun to rise";
    game.Step(30);
    game.Shot("battle_keeper_change");
    EXPECT_EQ(body_alpha(), 0);
    // The old id still holds while the body is out of sight. The exchange comes later, before the
    // line is spoken.
    EXPECT_EQ(Btl().GetChr(false, 0).GetID(), KEEPER);
    game.WaitFor("its line", [] { return !BattleGame::WaitingLine().empty(); });
    game.Shot("battle_keeper_ablaze");
    const Chr_Root& keeper = Btl().GetChr(false, 0);
    EXPECT_EQ(keeper.GetID(), KEEPER_ABLAZE);
    EXPECT_EQ(keeper.Sts_HP_Get(), keeper.Sts_HP_GetMax());
    EXPECT_THAT(game.AutoUntil(TURN_RESULT_PROC), ElementsAre(HasSubstr("底の火")));
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(BattlePlayTest, AChangeKillsAndSummonsOtherEnemies) {
    BattleGame game({.Enemies = CROWD, .Prepare = MakeDummies});
    game.WaitForCommand();
    // Enemy 2, the lantern, is set up as one that is yet to be summoned, so that the change has
    // somebody to call.
    Btl().GetEny(2).SummonSetup();
    Btl().GetChr(false, 0).Sts_HP_Set(77);
    CharaUIController& panel = Btl().Panels().GetChrUI(false, 0);
    // The status is written straight into the list, past the usual way of adding one, so the panel
    // must be told to draw it.
    Btl().GetChr(false, 0).m_bufs[1][0].Set(Util_Game::eBuf::Bad_Poison, 4, false);
    panel.Buf_Update();
    // Kept until the change comes: two kills for the two bats, with the summoning of the lantern
    // between them.
    Btl().EnyChange_SetAft(eEnyChange_Aft::Kill, BAT);
    Btl().EnyChange_SetAft(eEnyChange_Aft::Summon, LANTERN);
    Btl().EnyChange_SetAft(eEnyChange_Aft::Kill, BAT);
    Btl().EnyChange_Start(0, LORD);
    game.WaitFor("the end of the change", [] { return !Btl().EnemyChange().IsChanging(); });
    game.Shot("battle_change_afts");
    std::vector<bool> alive, seen;
    for (int p = 0; p < Btl().GetChrCnt(false); ++p) {
        alive.push_back(Btl().IsChrAlive(false, p));
        // A body counts as seen while it has any alpha. The comparison below asks that the living
        // show and the fallen don't.
        seen.push_back(SpriteEffectManager::Instance()->GetAlpha(Btl().Effects().GetBody(false, p), eEffectCtrl::Btl) >
                       0);
    }
    EXPECT_THAT(alive, ElementsAre(true, false, true, false, true));
    EXPECT_EQ(seen, alive);
    EXPECT_EQ(Btl().GetChr(false, 0).GetID(), LORD);
    // The 77 HP from before are kept, so the new shape does not heal.
    EXPECT_EQ(HP(false, 0), 77);
    EXPECT_THAT(panel.m_buff_space->AllBelow<Text>(false), IsEmpty()) << "its statuses have gone with the old shape";
}

TEST(BattlePlayTest, TheLordAwakensStrongHoweverLittleABlowHasLeft) {
    BattleGame game({.Encounter = ENC_LORD, .Flags = {FLG_LORD_THANKED}});
    // Comes back at the first command without touching auto mode. That leaves time to set the HP
    // before anybody strikes.
    game.AutoUntil(TURN_CMD);
    Chr_Root& lord = Btl().GetChr(false, 0);
    lord.Sts_HP_Set(100);
    // This call switches auto mode on and follows the fight until the second form has come.
    game.AutoUntil([&] { return lord.GetID() == LORD_AWAKENED; });
    // The rate is a share of the full HP. With 100 HP carried over as they were, it would be far
    // lower.
    EXPECT_GT(lord.Sts_HP_GetRate(), 0.7f) << "the climax would be over at once";
}

TEST(BattlePlayTest, TheLordFelledAtOnceGetsUpWithTheStrengthOfItsSecondForm) {
    constexpr int DEADLY = 5000;
    BattleGame game({.Encounter = ENC_LORD, .Flags = {FLG_LORD_THANKED}});
    game.AutoUntil(TURN_CMD);
    // Added to the attack of the whole party, so that the first blow already kills.
    for (const auto& ally : Btl().m_alys) ally->Sts_Atk_AddDef(DEADLY);
    const Chr_Root& lord = Btl().GetChr(false, 0);
    game.AutoUntil([&] { return lord.GetID() == LORD_AWAKENED; });
    // The HP must equal the amount of healing that was noted for the Lord.
    EXPECT_EQ(lord.Sts_HP_Get(), lord.GetReceiveHeal()) << "the number that was seen as it got up";
}

TEST(BattlePlayTest, OnlyTheLivingChangeTheirShape) {
    BattleGame game({.Prepare = MakeDummies});  // two dewdrops and a bat
    game.WaitForCommand();
    const auto fell = [](int p) { Btl().GetChr(false, p).Vanish(); };
    const auto end_of_change = [&] {
        game.WaitFor("the change", [] { return Btl().EnemyChange().IsChanging(); });
        game.WaitFor("its end", [] { return !Btl().EnemyChange().IsChanging(); });
    };
    fell(0);
    // Names the enemy by its id: whoever is a Dewdrop turns into number 4, the Lord. The first
    // Dewdrop has fallen, so the second has to be found.
    game.StartScript("EV_BATTLE_ENEMY_CHANGE_ID 0 4");
    // The script leaves its orders with the battle, and this plays them.
    Btl().CalcSkl_EvtPlay();
    end_of_change();
    EXPECT_EQ(Btl().GetChr(false, 0).GetID(), DEWDROP);
    EXPECT_EQ(Btl().GetChr(false, 1).GetID(), LORD);

    Btl().EnyChange_Start(2, LORD);
    fell(2);  // by a later blow of the action that called for the change
    game.WaitFor("the end", [] { return !Btl().EnemyChange().IsChanging(); });
    // The change still comes to an end, so the battle doesn't hang, but the bat stays what it was.
    EXPECT_EQ(Btl().GetChr(false, 2).GetID(), BAT);
}

TEST(BattlePlayTest, KeptEventsPlayInTheirOrder) {
    constexpr int EFFECT = 20, CHAIN = 7, WAIT = 150;
    BattleGame game({.Prepare = MakeDummies});
    game.WaitForCommand();
    Object& space = game.Find("eff_view_space");
    // Counts the children before any effect is there, so that what is added can be told from what
    // belongs to the space.
    const int idle = space.ChildCount();
    // The first and third entries share a chain, so they must start together although the wait
    // stands between them. The last effect has no chain and comes after the wait.
    Btl().EvtKeep_Register(IBattleScene::EVT_KEEP_EFF, EFFECT, false, 0, CHAIN);
    Btl().EvtKeep_Register(IBattleScene::EVT_KEEP_WAIT, WAIT, true, 0, IBattleScene::NO_CHAIN);
    Btl().EvtKeep_Register(IBattleScene::EVT_KEEP_EFF, EFFECT, false, 1, CHAIN);
    Btl().EvtKeep_Register(IBattleScene::EVT_KEEP_EFF, EFFECT, true, IBattleScene::SCREEN_CENTRE,
                           IBattleScene::NO_CHAIN);

    const auto frame_with = [&](int effects) {
        // Waits until the count leaves the value it had: idle + 2 when the effects are to end,
        // otherwise idle. The check after it then asks for the exact number, so effects that start
        // one by one are noticed.
        game.WaitFor("effects", [&] { return space.ChildCount() != idle + (effects == 0 ? 2 : 0); });
        EXPECT_EQ(space.ChildCount(), idle + effects);
        return Clock::Frame();
    };
    frame_with(2);
    const long chain_ended = frame_with(0);
    // The wait is given in hundredths of a second: 150 make 1.5 seconds, or 90 frames, give or
    // take 3.
    EXPECT_NEAR(frame_with(1) - chain_ended, WAIT * 60 / 100, 3);
}

TEST(BattlePlayTest, AnEndThatIsForcedBeforeTheFirstTurnHolds) {
    BattleGame game({.Prepare = MakeDummies});
    // As a begin script does it: the opening goes on and asks for its own next state afterwards.
    game.WaitForState(TURN_CMD_INIT_PREV);
    Btl().TurnChange_Win(true);
    // This later request must not replace the forced victory.
    Btl().RequestTurnChange(TURN_CMD_INIT_ALY);
    game.WaitForState(TURN_RESULT_PROC, 120);
    game.Step(110);
    game.Shot("battle_result_empty");
    // Nobody was beaten, so there is nothing to report.
    EXPECT_THAT(game.LeaveResult(), IsEmpty());
}

TEST(BattlePlayTest, ABeginScriptCanEndTheBattleAfterItsLines) {
    BattleGame game({.Encounter = ENC_LORD, .Party = {AKI}, .Flags = {FLG_LORD_THANKED}});
    game.StartScript("EV_BATTLE_LOSE");  // runs together with the Lord's begin script
    game.WaitFor("its first line", [] { return !BattleGame::WaitingLine().empty(); });
    game.TapAnywhere();
    // The order to lose is held back while the Lord speaks and has to take effect soon after the
    // tap.
    game.WaitForState(TURN_FINISH, 300);
    // The battle ended before anybody had a turn.
    Btl().ForEachChr([](const Chr_Root& chr) { EXPECT_EQ(chr.GetTurnCnt(), 0); });
    EXPECT_FALSE(Game::Events().CheckFlg(FLG_LORD_BEATEN));
}

TEST(BattlePlayTest, AScriptChangesThePanelsAndFindsItsSpeakers) {
    // Aki stands second here, so an order for Aki that went by the first place would hit Minamo.
    BattleGame game({.Party = {MINAMO, AKI}, .Prepare = MakeDummies});
    game.WaitForCommand();
    const int hp = HP(true, 1);
    game.StartScript(R"(
        EV_BATTLE_SET_DATA 0 0 0 1 -50    # Aki loses 50 HP
        EV_BATTLE_SET_DATA 0 0 1 0 7      # and has 7 SP left
        EV_BATTLE_SET_DATA 3 2 10 0 20    # the second Dewdrop keeps a fifth
        EV_TALK_BTL 0 0 0 0 "a"/"a" "by id%w%F"/"x"
        EV_TALK_BTL 0 3 0 0 "a"/"a" "absent%w%F"/"x"
        EV_TALK_BTL 3 9 1 0 "a"/"a" "stand-in%w%F"/"x"
    )");
    Btl().CalcSkl_EvtPlay();
    EXPECT_EQ(Btl().Panels().GetChrUI(true, 1).HP_GetCurVal(), hp - 50);
    // Both Dewdrops have the same full HP, so the untouched one gives the measure: 5000 / 5 =
    // 1000.
    EXPECT_EQ(Btl().Panels().GetChrUI(false, 1).HP_GetCurVal(), HP(false, 0) / 5);
    EXPECT_EQ(Btl().Panels().Aly_GetUI(1).m_sp_text->Get(), u"7");
    EXPECT_FLOAT_EQ(Btl().Order().GetNode(false, 1).m_hp_gauge->Fill(), 0.2f);

    // Three lines were sent and two are awaited. The one whose speaker is absent must be passed
    // over, or it would be found in place of the last.
    for (const char* line : {"by id", "stand-in"}) {
        game.WaitFor(line, [] { return !BattleGame::WaitingLine().empty(); });
        EXPECT_THAT(BattleGame::WaitingLine(), HasSubstr(line));
        game.TapAnywhere();
        game.WaitFor("the balloon to close", [] { return BattleGame::WaitingLine().empty(); });
    }
}

TEST(BattlePlayTest, WhoeverHasJustJoinedHasAPortrait) {
    // Iwao is not in the party when the game starts, so the pictures can't have been fetched along
    // with the others.
    BattleGame game(GameOptions{.Party = {AKI}}, 5);
    game.StartScript("EV_PARTY_CHARA_ENTRY " + std::to_string(IWAO) + "\nEV_PARTY_ADD " + std::to_string(IWAO));
    game.WaitUntilFree();
    game.StartBattle(BattleGame::AddArena({DEWDROP}));
    game.WaitForCommand();
    // Looks for any picture below each ally's panel; an empty panel would mean that the portrait
    // was not loaded.
    for (const int ally : {0, 1})
        EXPECT_FALSE(Btl().Panels().Aly_GetUI(ally).m_anim_root->AllBelow<Graphic>(false).empty()) << ally;
    game.LeaveBattle();
}

TEST(BattlePlayTest, TheSheetsOfABossAreLoadedBeforeTheFight) {
    BattleGame game({.Encounter = ENC_LORD, .Flags = {FLG_LORD_THANKED}, .Program = {.Measured = true}});
    game.WaitForState(TURN_INIT);
    // Already in the first state no effect may still be loading, or it would hold up the fight
    // later.
    EXPECT_FALSE(Btl().Effects().ViewCtrl_Eff_IsLoading());
}

TEST(BattlePlayTest, MissingPicturesDoNotStopABattle) {
    // Puts names that don't exist in the place of an effect, an enemy and a party member, and a
    // number for a missing picture into the background.
    BattleGame game({.Party = {AKI, MINAMO}, .Prepare = [] {
                         LoadDataManager& tables = *LoadDataManager::Instance();
                         Table("EFFECT").Set(tables.Skl_GetEffID(0), "address", u"Effects/nowhere_Control");
                         Table("ENEMY").Set(DEWDROP, "effect", u"enemy_nobody_Control");
                         Table("CHARA_STATUS").Set(MINAMO, "effect", u"chara_nobody_Control");
                         Table("BTL_BG").Set(0, "layer.picture", 99);
                     }});
    game.WaitForCommand();
    game.Shot("battle_missing");
    game.AutoUntil(TURN_RESULT_PROC);
    // The log has to name the three missing sheets. Further messages may stand beside them, so the
    // background is not asked for.
    EXPECT_THAT(game.Log(),
                testing::IsSupersetOf({HasSubstr("nowhere"), HasSubstr("enemy_nobody"), HasSubstr("chara_nobody")}));
    game.LeaveResult();
}

}  // namespace
