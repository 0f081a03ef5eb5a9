// What lies off the story's road: commands, defeat and escape in battle, the vehicles, signs and doors

#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/picture/BattleNumberRoot.h"
#include "field/map/MapScene.h"
#include "platform/device/Device.h"
#include "play/Elements.h"
#include "play/tour/Tour.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;
using enum BattleCycle::eTurn;
using enum GamePadController::Key;

namespace {

constexpr int STRONG = 40;  // a level at which every battle is short

// Expects a battle that waits for a command, and leaves it waiting for the next one, with one
// attack made and the log closed again.
void GiveCommands(Tourist& you) {
    you.Look("battle_commands");
    you.Choose("cmd_space/skill");
    you.Look("battle_skills", u"消費SP");
    you.Choose("over_windows/back_btn");
    you.Choose("cmd_space/attack");
    you.Look("battle_target");
    // The first press opened the choice of a target, and the same button now confirms it.
    you.Press("cmd_space/attack");
    you.Step(20);
    you.Look("battle_attack");
    you.WaitForCommand();
    you.Choose("opt_space/spd");
    you.Choose("opt_space/log");
    you.Look("battle_log", u"のダメージ");
    you.Choose("over_windows/back_btn");
}

/// Attacks until it is this member's turn.
void WaitForTheTurnOf(Tourist& you, int member) {
    // Whoever else has the turn attacks: one press for the command, one for the target already
    // selected. The loop ends with the battle waiting for this member's command, as CastASkill
    // needs it.
    for (you.WaitForCommand(); BattleGame::Btl().Actor().GetID() != member; you.WaitForCommand()) {
        you.Press("cmd_space/attack");
        you.Press("cmd_space/attack");
    }
}

/// Casts the first skill of the member's list on the selected target.
void CastASkill(Tourist& you, int member, std::u16string_view skill, const std::string& name, bool on_an_ally) {
    constexpr const char* FIRST_SKILL = "skl_ui/window/list/view/content/0";
    const std::string target = on_an_ally ? "ally_cursor_0" : "enemy_cursor_0";
    // Index 0 is also the one that the cursor in target points to, so the health read here is that
    // of whoever the skill hits.
    const auto health = [&] { return BattleGame::Btl().GetChr(on_an_ally, 0).Sts_HP_Get(); };
    WaitForTheTurnOf(you, member);
    const int before = health();
    you.Choose("cmd_space/skill");
    you.Look(name + "_list", skill);
    you.ChooseRow(FIRST_SKILL, target);
    you.Look(name + "_target");
    you.Press(target);
    // The press may have done no more than select the target. Only if the battle still asks for
    // one does it take a second press to confirm.
    if (BattleGame::State() == TURN_TGT_SEL) you.Press(target);
    you.Step(15);
    you.Look(name + "_call", skill);
    // The number over the target shows that the skill has taken effect. Comparing health before
    // that could find it unchanged.
    you.WaitFor("the skill's number", [] { return !Elements::AllActive<BattleNumberRoot>().empty(); }, 300);
    you.Step(10);
    you.Look(name);
    // The difference is turned round for an ally, so that success is above 0 both ways: an enemy
    // who goes from 50 to 38 gives 12, and so does an ally who goes from 38 to 50.
    EXPECT_GT(on_an_ally ? health() - before : before - health(), 0);
}

// Counts on the escape succeeding, and returns when the leader is free on the map again.
void Escape(Tourist& you) {
    you.Choose("opt_space/escape");
    you.Look("battle_escape_question");
    you.Choose("check_space/yes");
    you.Look("battle_escaped", u"逃げた");
    you.Choose("result_space/ok");
    you.WaitUntilFree();
}

TEST_F(Tour, CommandsEscapeANewSkillDefeatAndRetry) {
    constexpr Cell BY_THE_GATE = {20, 16}, MEADOW = {24, 16}, LAIR = {12, 7};
    Tourist& you = StartSaved(
        "4_battles",
        {.Map = WORLD, .Location = 0, .Flags = {WORLD_SEEN, ConstantName::FLG_TUTO_BTL}, .Encounters = true});
    you.LookForTrouble(MEADOW, BY_THE_GATE);
    GiveCommands(you);
    // Read before the escape, for the comparison after it.
    const int gold = Game::Save().User_GetGold();
    Escape(you);
    EXPECT_EQ(Game::MapName(), WORLD);
    EXPECT_EQ(Game::Save().User_GetGold(), gold) << "only a victory pays";

    std::vector<std::string> messages;
    you.SetTopic("new_skill");
    // Stops at the first victory whose result brings messages. If twelve fights bring none, the
    // list stays empty and the expectation below fails.
    for (int fights = 0; fights < 12 && messages.empty(); ++fights) {
        you.LookForTrouble(MEADOW, BY_THE_GATE);
        you.AutoUntil(TURN_RESULT_PROC);
        messages = you.LeaveResult();
    }
    EXPECT_THAT(messages, testing::Contains(testing::HasSubstr("新しいスキル")));

    // Two beginners are no match for the Lord, who lets them go.
    Game::Events().ms_EV_EF_ON(ConstantName::FLG_CANCEL_ENCNT);
    you.Leave({34, 9}, CAVE);
    you.Look("cave_without_oil");
    you.Examine(LAIR);
    you.Listen("lord");
    you.AutoUntil(TURN_FINISH);
    // The map is back, but the leader is not yet free, because the Lord still has something to
    // say.
    you.WaitFor("the cave", [] { return MapScene::Current() && !Game::IsFree(); });
    you.Listen("lord_too_strong");
    EXPECT_TRUE(you.HasRead(u"里へもどろう"));

    // A Keeper doesn't.
    you.StartBattle(ENC_KEEPER);
    you.AutoUntil(TURN_GAMEOVER);
    you.Step(90);
    you.Look("defeat", u"敗北");
    you.Back();
    you.Step(20);
    you.Look("toast", u"バックキー");
    // The toast has to be gone before the retry, or it would still be in the pictures that follow.
    you.WaitFor("the toast to go", [] { return Device::ToastText().empty(); });
    you.Choose("window/retry");
    you.Look("retry_question");
    you.Choose(Game::MESSAGE_YES);
    you.WaitForCommand();
    // The party fell in the lost fight, so a living first member shows that the retry began it
    // anew.
    EXPECT_TRUE(BattleGame::Btl().IsChrAlive(true, 0));
    // In this fight the button offers to give up instead of to flee, and a yes leads to the defeat
    // screen again.
    you.Choose("opt_space/escape");
    you.Look("battle_give_up_question", u"降参");
    you.Choose("check_space/yes");
    you.WaitForState(TURN_GAMEOVER);
    you.Step(90);
    you.Choose("window/title");
    you.Look("give_up_question");
    you.Choose(Game::MESSAGE_YES);
    you.OpenTitleMenu();
    you.Choose("btns/continue");
    you.WaitUntilFree();
    // After the way over the title the story must stand where it did: losing to the Lord does not
    // count as beating him.
    EXPECT_FALSE(IsOn(FLG_LORD_BEATEN));
}

TEST_F(Tour, SkillsByHandAtSea) {
    constexpr Cell RIVER = {13, 16}, LAKE[] = {{13, 9}, {16, 9}};
    Tourist& you = StartSaved("11_skills",
                              {.Map = WORLD,
                               .Location = 0,
                               .Flags = {WORLD_SEEN, SWIMMER, SWIMMER + 1, SWIMMER + 2, ConstantName::FLG_TUTO_BTL}},
                              4);
    you.OpenMap();
    you.Choose("rider_btn");
    you.Choose("btns/sea");
    you.Choose(Game::MESSAGE_YES);
    you.WaitUntilFree();
    you.Look("swimmer_on_land");
    // The river is the way into the lake. The second walk is tried only if the first arrives.
    EXPECT_TRUE(you.WalkTo(RIVER) && you.WalkTo(LAKE[0]));
    // Random battles are let in only now, so that none interrupts the walk to the lake.
    Game::Events().ms_EV_EF_OFF(ConstantName::FLG_CANCEL_ENCNT);
    you.LookForTrouble(LAKE[1], LAKE[0]);
    // The table of encounters shows that the fight came from the water and not from the land
    // beside it.
    EXPECT_EQ(BattleGame::Btl().m_encnt_tbl_id, ENC_FISH);
    you.Look("battle_at_sea");
    CastASkill(you, AKI, u"追い風斬り", "skill_on_an_enemy", false);
    // Hurts the first ally beforehand. At full health the healing would add nothing, and
    // CastASkill expects a gain above 0.
    BattleGame::Btl().GetChr(true, 0).Calc_Dmg(BattleGame::Btl(), nullptr, 20, false, false, true, 0);
    CastASkill(you, MINAMO, u"いやしの水", "skill_on_an_ally", true);
}

TEST_F(Tour, BySeaAndSky) {
    constexpr int ISLAND_CHEST = 8, DESERT_CHEST = 10;
    constexpr Cell ISLAND = {14, 6}, PEAKS = {44, 6}, DESERT = {40, 25};
    Tourist& you = StartSaved("8_vehicles", {.Flags = {WORLD_SEEN, QUEST_DEW_DONE, AIRSHIP}});
    you.OpenMap();
    you.Look("map_of_the_town", u"風下の里");
    you.Choose("mapmenu_ctrl/back_btn");
    you.TalkTo(FERRYMAN);
    you.Listen("ferryman");
    you.Arrive(WORLD);
    you.WaitUntilFree();
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    you.Look("at_sea");
    // Open water is no place to land, so the game must refuse and the party must still be aboard
    // afterwards.
    you.Choose("ride_off_btn");
    you.Look("no_landing", u"降りられません");
    you.Choose(Game::MESSAGE_YES);
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    EXPECT_TRUE(you.WalkTo(ISLAND));
    GetOff(you);
    EXPECT_TRUE(OpenChest(you, ISLAND_CHEST));
    you.LookAt("log_btn", "island_chest");
    you.Choose("log_btn");
    you.Look("found_quartz", u"重力の石");
    // Closes the window with a key of the gamepad, where the other steps use buttons on the
    // screen.
    you.PushKeys({Cross});
    you.WaitUntilFree();

    you.OpenMap();
    you.Choose("rider_btn");
    you.Look("vehicles");
    you.Choose("def_setup_btn");
    you.Look("vehicle_default");
    // In SkillsByHandAtSea one press leads to the question. Here def_setup_btn has put the choice
    // of a default before it, so the first press settles that and the second calls the vehicle.
    you.Choose("btns/sky");
    you.Choose("btns/sky");
    you.Look("vehicle_question");
    you.Choose(Game::MESSAGE_YES);
    you.WaitUntilFree();
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Ruro);
    you.SetTopic("peaks");
    Travel(you, PEAKS);
    you.Look("in_the_sky");
    Travel(you, DESERT);
    GetOff(you);
    EXPECT_TRUE(OpenChest(you, DESERT_CHEST));
    you.Look("desert");
}

TEST_F(Tour, SignsDoorsAndAMonsterChest) {
    constexpr int MONSTER_CHEST = 5, POINTS_CHEST = 3, ITS_POINTS = 1100;
    constexpr Cell PIT_FROM_BELOW = {10, 2}, PIT = {40, 22}, TOWN_DOOR = {20, 14};
    Tourist& you = StartSaved("10_doors",
                              {.Map = CAVE,
                               .Location = 0,
                               .Flags = {FLG_LAMP_TAKEN, WORLD_SEEN, FLG_LORD_BEATEN, FIRE_FREED, FLG_LORD_THANKED,
                                         ConstantName::FLG_TUTO_BTL}},
                              STRONG);
    you.ReadSign({24, 29}, u"ぬしの間は");

    you.SetTopic("monster_chest");
    EXPECT_TRUE(OpenChest(you, MONSTER_CHEST));
    // This chest holds a fight instead of a find, and the table of encounters below tells which
    // one.
    you.WaitForCommand();
    EXPECT_EQ(BattleGame::Btl().m_encnt_tbl_id, ENC_GOLDEN_DEW);
    you.Choose("opt_space/escape");
    you.Look("battle_sure_escape_question");
    // Saying no must lead back into the battle, which is then won in the normal way.
    you.Choose("check_space/no");
    you.Win();
    // Read after the victory, so that nothing gained in the fight gets into the difference. With
    // 200 points here, 1300 are expected after the chest.
    const int points = Game::Save().Sys_GetBillPoint();
    EXPECT_TRUE(OpenChest(you, POINTS_CHEST));
    you.LookAt("log_btn", "chest_of_points");
    EXPECT_EQ(Game::Save().Sys_GetBillPoint(), points + ITS_POINTS);

    you.Leave(PIT_FROM_BELOW, WORLD);
    you.Look("the_pit");
    // Goes down the pit and comes out again, so that the link between the two maps is used in both
    // directions.
    you.Leave(PIT, CAVE);
    you.Leave(PIT_FROM_BELOW, WORLD);
    you.ReadSign({35, 22}, u"この先、砂の原");
    you.ReadSign({29, 16}, u"西：風下の里");
    you.Leave(TOWN_DOOR, TOWN);
    you.LookAt("name_ctrl/name", "town_gate");
    you.ReadSign({18, 26}, u"南の門");
    you.TalkTo(FARMER);
    you.Listen("farmer");
    you.ReadSign({37, 29}, u"風の宝");
    you.ReadSign({13, 7}, u"灯台への渡し");
}

}  // namespace
