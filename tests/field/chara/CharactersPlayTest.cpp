/*
 * Plays the whole game through Game: a test starts it with the options it needs, places or walks
 * the leader, taps or runs scripts, and reads the outcome from the live characters, camera and
 * event flags. Game has to be built first, since Npc, IsTalking and many checks reach the managers
 * through Instance. Tests wait on a condition where the moment of an event is not fixed, and step
 * a number of frames where something has to settle.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/PostEffectUtil.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiController.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/trigger/EmotionController.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/interface/RawImage.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"
#include "play/Game.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

constexpr int ELDER = 1, CHILD = 3, FRIEND = 5, GATEKEEPER = 7, WOMAN = 8, HEN = 11, SPIRIT = 20;
constexpr int FLG_WORLD_SEEN = 519, FLG_HEN_HOME = 512;

// Dereferences what NPC_GetCtrl returns, so the character must exist. It is looked up on each
// call, which lets the loop over the dungeon's floors use it after a change of map.
NPCController& Npc(int id) { return *CharacterManager::Instance()->NPC_GetCtrl(id); }
bool IsTalking() { return HukidashiManager::Instance()->CheckNowWaiting(); }

TEST(CharactersPlayTest, TheOpeningPlaysOnTheTownAndThenThePlayerWalks) {
    Game game({.Opening = true});
    const MoveCamera& camera = *MoveCamera::Main();
    game.WaitFor("the stage", [] { return Game::Events().m_chr_event_now_proc && Npc(FRIEND).IsActive(); });
    game.Step(150);
    game.Shot("opening_1_jetty");
    // Noted while the camera still shows the jetty; the later checks measure from here that child
    // and camera have both gone down, towards smaller y.
    const Vec2 child = Npc(CHILD).GetPosition();
    const float at_jetty = camera.GetCameraRect().y;
    EXPECT_FALSE(Npc(WOMAN).IsActive());

    game.WaitFor("the grey picture", [&] {
        game.TapAt({30, 30});
        return camera.Get<PostEffectUtil>() != nullptr;
    });
    game.WaitFor("two who walk", [] { return Npc(CHILD).Move_IsMoving() && Npc(FRIEND).Move_IsMoving(); });
    game.Step(30);
    game.Shot("opening_2_grey");
    game.WaitFor("a balloon", IsTalking);
    game.Shot("opening_3_talk");
    EXPECT_LT(Npc(CHILD).GetPosition().y, child.y - 0.5f);
    EXPECT_LT(camera.GetCameraRect().y, at_jetty - 1);

    game.TalkThrough();
    game.Shot("opening_4_free");
    EXPECT_FALSE(Npc(FRIEND).IsActive());
    EXPECT_TRUE(Npc(WOMAN).IsActive());
    EXPECT_TRUE(Object::FindTag("Map/TreasureData")->GetBelow<Chara_Xml>()->IsViewEnable()) << "a chest";
    const Vec2 woman = Npc(WOMAN).GetPosition();
    game.WaitFor("the woman's walk", [&] { return Npc(WOMAN).GetPosition() != woman; });
    EXPECT_TRUE(game.WalkTo({16, 18}));
    game.Step(60);
    EXPECT_NEAR(camera.GetCameraRect().Center().y, Game::Leader().GetPosition().y, 0.01f);
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(CharactersPlayTest, VillagersGoAboutTheirBusinessAndAnswerATapOnTheirIcon) {
    Game game;
    const Vec2 child = Npc(CHILD).GetPosition(), hen = Npc(HEN).GetPosition();
    game.WaitFor("the woman at the brook", [] { return Game::NpcCell(WOMAN) == Cell{26, 14}; });
    game.WaitFor("the child's walk", [&] { return Npc(CHILD).GetPosition() != child; });
    // The hen has stood still while the others walked, so the run checked next is her answer to
    // the leader coming near.
    EXPECT_EQ(Npc(HEN).GetPosition(), hen);
    game.PutLeader({22, 22});
    game.Step(60);
    EXPECT_LT(Npc(HEN).GetPosition().y, hen.y - 0.2f);
    game.Shot("town_hen");
    game.TalkThrough();  // she has run into her pen, whose trigger waits for her
    EXPECT_TRUE(Game::Events().CheckFlg(FLG_HEN_HOME));

    const EmotionController& icon = *Npc(ELDER).Owner().GetBelow<EmotionController>();
    game.PutLeader({11, 11}, ePlayDir::Right);
    game.Step(60);
    game.Shot("town_icon_near");
    EXPECT_EQ(icon.GetSpriteAlpha(), EmotionController::HALF_ALPHA);
    // Works out the icon's place in the window anew for each tap, because the leader is moved
    // between the taps and the camera goes with him.
    const auto tap_icon = [&] {
        game.TapAt(MoveCamera::Main()->CameraObject().WorldToScreen(icon.GetSpriteBounds().Center()).xy());
        game.Step(20);
    };
    tap_icon();
    game.Shot("town_icon_ahead");
    // At (11, 11) the leader faces away from the elder, so the tap turns him round and starts no
    // talk. From (10, 10) he already faces down, and the same tap makes the elder speak.
    EXPECT_EQ(Game::Leader().GetAnimCtrl()->m_dir, ePlayDir::Left);
    EXPECT_TRUE(Game::IsFree());
    game.PutLeader({10, 10}, ePlayDir::Down);
    game.Step(60);
    game.Shot("town_icon_behind");
    EXPECT_GT(icon.GetSpriteBounds().y, Game::Leader().GetPosition().y + 0.25f) << "it hides nobody's face";
    tap_icon();
    game.WaitFor("his words", IsTalking, 600);
    game.Shot("town_talk");
    EXPECT_FALSE(icon.IsNowShow());
    game.TalkThrough();
    game.Step(20);
    EXPECT_TRUE(icon.IsNowShow());
}

TEST(CharactersPlayTest, ALeaderWhoWasSentOffWalksAroundWhoeverStepsInTheWay) {
    constexpr Cell START = {14, 20}, GOAL = {14, 24};
    Game game;
    game.PutLeader(START);
    game.TapAt(Game::InWindow(GOAL));
    // The gatekeeper steps in after the tap, two rows into the straight way from row 20 to row 24.
    Npc(GATEKEEPER).Move_SetPosition(Util_Game::ConvertGridToMapCoordinate(14, 22) + Vec2{0.18f, 0.12f});
    game.Step(120);
    EXPECT_EQ(Game::LeaderCell(), GOAL);
}

TEST(CharactersPlayTest, AScriptsWalkWaitsForWhoeverIsLeavingItsGoal) {
    Game game;
    game.PutLeader({14, 20});
    const std::string gatekeeper = std::to_string(GATEKEEPER);
    // The order of the commands makes the case: the leader is sent to (14, 23) while the
    // gatekeeper still stands there, and the slowed gatekeeper sets out for (17, 23) a little
    // later. EV_PLAYER_MOVE_WAIT must still come to an end, or the leader would not be free again.
    game.StartScript("EV_C_POS " + gatekeeper + " 14 23\nEV_C_MOVE_SPEED " + gatekeeper +
                     " 0.4\nEV_PLAYER_MOVE 14 23\nEV_WAIT_TIME 0.1\nEV_C_MOVE " + gatekeeper +
                     " 17 23\nEV_PLAYER_MOVE_WAIT");
    game.WaitUntilFree();
    EXPECT_EQ(Game::LeaderCell().y, 23);
}

TEST(CharactersPlayTest, AMemberWhoIsNotShownSpeaksFromTheLeadersPlace) {
    Game game;
    // 101 is the member with id 1, as scripts add 100 to a member's id. The balloon takes exactly
    // the leader's position, hence no tolerance below.
    game.StartScript(R"(EV_TALK_NPC 101 1 0 "ミナモ" "うん。%w")");
    const Vec2 balloon = Object::FindFirst<HukidashiController>()->Owner().Place.World().xy();
    EXPECT_EQ(balloon, game.Leader().GetPosition());
}

TEST(CharactersPlayTest, TheHomecomingWalksTheLeaderAndShowsASpiritThatIsGoneAfterwards) {
    Game game({.Flags = {Sample::FLG_LORD_BEATEN}});
    // Taps just while a balloon waits, so that no stray tap sends the leader walking. The goal is
    // checked after the tap in every poll.
    const auto tap_until = [&](const std::string& what, const std::function<bool()>& reached) {
        game.WaitFor(what, [&] {
            if (IsTalking()) game.TapAt({30, 30});
            return reached();
        });
    };
    game.WaitFor("the child's call", IsTalking);
    EXPECT_EQ(Game::LeaderCell(), (Cell{11, 13}));
    EXPECT_EQ(Game::Leader().GetAnimCtrl()->GetAction(), eFixActionType::Idle);
    // Npc dereferences the spirit from the first poll on, so its controller must be there before
    // it is fully visible.
    tap_until("the spirit", [] { return Npc(SPIRIT).GetAlpha() == 1; });
    game.WaitFor("its words", IsTalking);
    game.Shot("home_spirit");
    EXPECT_LT(Npc(SPIRIT).Owner().Child("shadow")->Place.Local().xy().Length(), 0.1f) << "its shadow has come home";

    const Chara_Xml& leader = *Game::Leader().Get<Chara_Xml>();
    tap_until("Aki's joy", [&] { return !leader.IsActionUsable(); });
    game.Step(12);
    game.Shot("home_joy");
    game.TalkThrough();
    EXPECT_TRUE(leader.IsActionUsable());
    EXPECT_TRUE(leader.IsAnimRunning()) << "he would glide";
    // Asks the manager directly, as Npc would dereference the null that is expected here.
    EXPECT_FALSE(CharacterManager::Instance()->NPC_GetCtrl(SPIRIT));
    EXPECT_TRUE(game.WalkTo({16, 18}));
}

TEST(CharactersPlayTest, AQuestionShowsThePortraitOfWhoeverAsksIt) {
    Game game;
    game.TalkTo(ELDER);
    game.WaitFor("his question", [&] {
        // Comes before the tap, so the poll ends as soon as the choice opens and no further tap
        // falls on it.
        if (UIManager::Instance()->Select_IsEnabled()) return true;
        if (IsTalking()) game.TapAt({30, 30});
        return false;
    });
    game.Step(40);
    game.Shot("town_question");
    const auto sheet = Npc(ELDER).Get<Chara_Xml>()->GetXmlData()->GetTexture();
    EXPECT_TRUE(std::ranges::any_of(game.Find("Canvas_Select").AllBelow<RawImage>(false),
                                    [&](const RawImage* image) { return image->MainTexture() == sheet; }));
}

TEST(CharactersPlayTest, TheGatekeeperMakesRoomAndWalkingTakesNoMemory) {
    Game game({.Location = 1});
    EXPECT_EQ(Game::LeaderCell(), (Cell{16, 27}));
    EXPECT_NE(Game::NpcCell(GATEKEEPER), Game::LeaderCell());
    game.Walk({0, -1}, 20);
    game.Shot("town_gate");

    // Only the characters' share of the frame: the test's own loop allocates.
    CharacterManager& chr = *CharacterManager::Instance();
    const Vec2 start = Game::Leader().GetPosition();
    long allocations = 0;
    for (int frame = 0; frame < 240; ++frame) {
        game.Step();
        // Read after game.Step, so what the step itself allocates stays out. The characters are
        // then updated once more, with the direction set again for that update.
        const long before = AllocationCount::Allocations;
        chr.SetMainPlayerMoveDirection({0, 1}, false);
        chr.DoUpdate(Game::Field(), false, false);
        allocations += AllocationCount::Allocations - before;
    }
    // Without this a leader who is stuck could allocate nothing and pass for the wrong reason.
    EXPECT_GT(Game::Leader().GetPosition().y, start.y + 1);
    EXPECT_EQ(allocations, 0);
}

TEST(CharactersPlayTest, WindPushesAStandingLeaderIntoAnEncounter) {
    constexpr int MEADOW = 0, FEW_STEPS = 10;
    Game game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN}, .Encounters = true, .Prepare = [] {
                   MasterTable& encounters = LoadDataManager::Instance()->Table("ENCOUNT");
                   // Minimum and maximum become equal, which leaves no range between them for the
                   // number of steps.
                   for (const char* steps : {"steps_min", "steps_max"}) encounters.Set(MEADOW, steps, FEW_STEPS);
               }});
    const Cell in_the_pass{33, 13};
    game.PutLeader(in_the_pass);
    const Vec2 start = Game::Leader().GetPosition();
    game.Step(120);
    EXPECT_GT((Game::Leader().GetPosition() - start).Length(), 0.05f);
    game.Shot("world_wind");
    // The wind moves the leader from his cell, so each round puts him back and gives him up to 120
    // frames more; 60 rounds bound the wait at 7200 frames. No direction is held, so the pushes
    // alone must count as steps.
    for (int round = 0; round < 60 && !UserCacheManager::Instance()->m_now_encnt_proc; ++round) {
        game.PutLeader(in_the_pass);
        game.Until([] { return UserCacheManager::Instance()->m_now_encnt_proc; }, 120);
    }
    EXPECT_TRUE(UserCacheManager::Instance()->m_now_encnt_proc);
}

TEST(CharactersPlayTest, TheSandstormComesAndGoesWithTheLeader) {
    Game game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN}});
    const auto shown = [] { return Object::FindTag("Map/EffectData")->AllBelow<SpriteAnimPlayer>(false).size(); };
    // The map may show animations of its own, so the storm is counted as one more than at the
    // start.
    const size_t elsewhere = shown();
    for (const Cell cell : {Cell{42, 22}, Cell{48, 24}}) {
        game.PutLeader(cell);
        game.Step(80);
        game.Shot("world_sands_" + std::to_string(cell.x));
        EXPECT_EQ(shown(), elsewhere + 1) << "the storm in the middle takes the place of the haze around it";
    }
    game.PutLeader({20, 16});
    game.Step(80);
    EXPECT_EQ(shown(), elsewhere);
}

TEST(CharactersPlayTest, TheSprayFollowsTheLeaderOrAnActorAndPlaysAgainAndAgain) {
    Game game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN}});
    game.PutLeader({24, 33});
    game.Step(90);
    const SpriteAnimPlayer& spray = game.Get<SpriteAnimPlayer>("weather_spray_Control");
    const auto distance_to = [&spray](Vec2 place) { return (spray.Owner().Place.World().xy() - place).Length(); };
    // The reference to the spray is held across the battle, so the same object has to outlive it
    // and still follow the leader.
    game.StartBattle(0);
    game.LeaveBattle();
    game.Walk({1, 0}, 30);
    EXPECT_LT(distance_to(Game::Leader().GetPosition()), 0.001f);

    game.StartScript(
        "EV_C_CREATE 100 0 20 34 0\nEV_C_CREATE_WAIT\nEV_C_SET_EFF_TRAKING_NPC\nEV_C_MOVE 100 18 34\n"
        "EV_C_MOVE_WAIT 100");
    game.WaitUntilFree();
    EXPECT_LT(distance_to(Npc(100).GetPosition()), 0.001f);
    game.StartScript("EV_C_SET_EFF_TRAKING_PLAYER");
    EXPECT_LT(distance_to(Game::Leader().GetPosition()), 0.001f);

    game.Step(500);  // longer than one play
    EXPECT_TRUE(game.Until([&] { return spray.IsPlaying(); }, 2));
}

TEST(CharactersPlayTest, AnEventThatLeavesTheLeaderOnAWarpStillEnds) {
    Game game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN}});
    game.Step(120);  // no warp works before the loading screen has gone
    // The script sets the leader down on the warp at (20, 14) in the middle of an event. The event
    // has to end and the map has to change, and the walk in the town then proves that control came
    // back.
    game.StartScript("EV_C_EV_INIT\nEV_C_EV_INIT_WAIT\nEV_PLAYER_POS 20 14\nEV_C_EV_END\nEV_C_EV_END_WAIT");
    game.WaitFor("the town", [] { return Game::MapName() == Sample::TOWN && Game::IsFree(); }, 600);
    EXPECT_TRUE(game.WalkTo({16, 24}));
}

TEST(CharactersPlayTest, EveryFifthFloorShowsItsBossInPlaceOfTheExit) {
    using namespace ConstantName;
    Game game({.Map = Sample::DUNGEON});
    game.TalkThrough();
    for (int floor = 1; floor <= 6; ++floor) {
        // Asserted, since the checks below depend on the floor. It also shows that the reload at
        // the end of the last round raised the level by one.
        ASSERT_EQ(Game::Save().Rogue_GetLevel(), floor);
        const bool has_boss = floor == 5;
        EXPECT_EQ(Npc(ROGUE_NPC_ID_EXIT).IsActive(), !has_boss) << floor;
        EXPECT_EQ(Game::Events().CheckFlg(FLG_ROGUE_EXIT), !has_boss) << floor;
        EXPECT_EQ(Game::Events().CheckFlg(FLG_ROGUE_BOSS_ALIVE), has_boss) << floor;
        EXPECT_FALSE(Game::Events().CheckFlg(FLG_ROGUE_BOSS_DEAD)) << "the next boss would not come";
        if (has_boss) EXPECT_TRUE(Npc(ROGUE_NPC_ID_BOSS).IsActive());
        // Sets the flag on floor 5 and clears it elsewhere. On floor 6 the check above must find
        // it clear, which shows that the change of floor resets it.
        Game::Events().ms_EV_EF_SET(FLG_ROGUE_BOSS_DEAD, has_boss);  // it is beaten
        Game::Field().Load_RequestMapChange(Sample::DUNGEON, -1, false, true, true, false);
        game.TalkThrough();
    }
}

}  // namespace
