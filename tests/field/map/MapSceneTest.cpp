/*
 * Checks the field as a whole: map changes, scripts, the menu, saving and loading, the return to
 * the title and battles. Each test starts its own Game with a map and flags, drives it by keys,
 * taps or scripts, and waits for a state or a scene before it compares. What matters mostly is
 * what is left after a change of state: the leader's place, the fade, the darkness, running
 * scripts and the autosave.
 */
#include "field/map/MapScene.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TestFolder.h"
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/UserSceneManager.h"
#include "app/start/TitleScene.h"
#include "battle/scene/IBattleScene.h"
#include "effects/FadeManager.h"
#include "effects/PostEffectUtil.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/objects/EncountController.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "platform/draw/Camera.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/file/Files.h"
#include "platform/object/Utf.h"
#include "play/Game.h"
#include "sample/Story.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/layout/ResolutionConverter.h"

using namespace Sample;

namespace {

// The slot after it is used as well, for a save file that can't be read.
constexpr int SLOT = 3;
// A place that has been written to a save and read back may differ by rounding, so it is compared
// with this tolerance.
constexpr float SAVED_PRECISION = 1e-4f;

bool IsAtTitle() { return UserSceneManager::Instance()->GetScene<TitleScene>() != nullptr; }

TEST(MapSceneTest, ANewGamePlaysItsOpeningAndThenLetsTheLeaderWalk) {
    Game game({.Opening = true});
    EXPECT_FALSE(game.IsFree());
    game.TalkThrough();
    EXPECT_EQ(game.Save().Party_GetChrIDSpecOrder(1, false), MINAMO);
    EXPECT_NE(AudioManager::Instance()->BGM_GetPlayingName(), "");
    game.Shot("field_town");
    EXPECT_TRUE(game.WalkTo({12, 15}));
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(MapSceneTest, RestingAndWalkingNeedNoMemory) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}});
    // Walks one way and back again, 25 frames each with a rest of 35. It ends about where it
    // began, so each round meets the same ground and the rounds can be compared.
    const auto pace = [&game] {
        for (const float y : {1.f, -1.f}) {
            game.Axis("6thAxis", -y);
            game.Step(25);
            game.Axis("6thAxis", 0);
            game.Step(35);
        }
    };
    for (const char16_t* map : {CAVE, WORLD, TOWN}) {
        game.GoToMap(map);
        game.TalkThrough();
        game.PutLeader(map == CAVE ? Cell{21, 31} : Cell{15, 14});
        for (int i = 0; i < 4; ++i) pace();  // until the banner has gone and all buffers have grown
        // Read right before the measured round, which does the same as the four before it. Any
        // difference is therefore memory that each round would take anew.
        const long before = AllocationCount::Allocations;
        pace();
        EXPECT_EQ(AllocationCount::Allocations, before) << Utf8(map);
    }
}

TEST(MapSceneTest, ScriptsChangeTheMapAndOpenTheMenu) {
    Game game({.Flags = {ConstantName::FLG_RIDER_DIDOZE, ConstantName::FLG_RIDER_DIDOZE_LV2, FLG_WORLD_SEEN}});
    game.Save().User_SetDefaultRider(eRider::Didoze);
    // The script names Ruro while the default rider is Didoze, and the script must win.
    game.StartScript(R"(EV_MAP_GOTO_RIDER_RURO "W00_風の国" 16 9)");
    game.WaitUntilFree();
    EXPECT_EQ(game.LeaderCell(), (Cell{16, 9}));
    EXPECT_EQ(game.Field().Rider_GetType(), eRider::Ruro);

    // The fixed arrival counts once.
    game.Save().User_SetDefaultRider(eRider::None);
    game.StartScript(R"(EV_MAP_CHANGE_2 "T00_A_風の国_風下の里" 1)");
    game.WaitUntilFree();
    EXPECT_EQ(game.LeaderCell(), (Cell{16, 27}));
    EXPECT_EQ(game.Field().Rider_GetType(), eRider::None);

    // Flag 900 is set between opening and closing, so waiting for it stops the test at a moment
    // when the menu is surely open.
    game.StartScript(
        "EV_C_INPUT_DISABLE\nEV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_EF_ON "
        "900\nEV_MENU_CLOSE\nEV_MENU_CLOSE_WAIT\nEV_C_INPUT_ENABLE");
    game.WaitFor("the menu", [&] { return game.Events().CheckFlg(900); });
    EXPECT_TRUE(game.Field().Menu_IsEnable());
    game.WaitUntilFree();

    game.StartScript("EV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_MENU_CLOSE");
    game.StartScript(R"(EV_MAP_CHANGE "W00_風の国")");  // waits for the menu's end
    game.WaitUntilFree();
    EXPECT_EQ(game.MapName(), WORLD);

    game.StartScript("EV_MAP_GOTO_TITLE");
    game.WaitFor("the title", IsAtTitle);
}

TEST(MapSceneTest, TheWindRestsUnderAQuestion) {
    Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN}});
    game.PutLeader({31, 13});  // in the west wind below the pass
    game.Back();
    // Taken while the question is open. No key is pressed in this test, so a change of place can
    // come only from the wind.
    const Vec2 place = game.Leader().GetPosition();
    game.Step(60);
    EXPECT_EQ(game.Leader().GetPosition(), place);
    game.Back();
    game.Step(90);
    // The wind blows from the west and must push him to the right again once the question is
    // closed.
    EXPECT_GT(game.Leader().GetPosition().x, place.x);
    game.GoToMap(TOWN);
    EXPECT_FALSE(LoadDataManager::Instance()->Wind_IsProc()) << "it has come along";
}

TEST(MapSceneTest, TheMenuKeyOnTheLastStepToATriggerOpensOnlyOneOfThem) {
    Game game({.Map = DUNGEON});
    const Cell stairs = game.NpcCell(Story::WAY_DOWN);
    const auto walk_up = [&] {
        game.PutLeader({stairs.x, stairs.y + 1});
        game.Axis("6thAxis", -1);
    };
    // First measures how many frames the walk takes until the stairs react. The limit ends the
    // test if they don't.
    int frames = 0;
    for (walk_up(); game.IsFree(); game.Step()) ASSERT_LT(++frames, 60);
    game.Axis("6thAxis", 0);
    // Declines the stairs, so the leader remains on this map and the walk can be repeated.
    game.TalkThrough({Story::STAY});

    // Tries the menu key around the moment of contact. If the walk took 20 frames, the key is
    // pressed after 17, 18, 19 and 20.
    for (int pressed = frames - 3; pressed <= frames; ++pressed) {
        walk_up();
        game.Step(pressed);
        game.Push(Game::TRIANGLE);
        game.Axis("6thAxis", 0);
        game.Step(60);
        // The two values must differ: either the menu or the question is open, but not both and
        // not neither.
        ASSERT_NE(game.Field().Menu_IsEnable(), UIManager::Instance()->Select_IsEnabled()) << pressed - frames;
        game.TalkThrough({Story::STAY});
        game.CloseMenu();
    }
}

TEST(MapSceneTest, TheMenuOpensInTheDarkAndLeavesTheFieldAsItWas) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}});
    // A zoom other than the usual one shows whether the menu gives back the camera as it found it.
    MoveCamera::Main()->SetZoom(2);
    const Vec2 place = game.Leader().GetPosition();
    const PostEffectUtil& darkness = *Camera::Main()->Get<PostEffectUtil>();
    game.OpenMenu();
    game.Shot("field_menu");
    EXPECT_FALSE(darkness.IsEnabled());
    // The keys belong to the menu now, and the place compared below must not have changed.
    game.Walk({0, 1}, 20);
    // Low load mode is switched on inside the menu, so its effect on the camera has to be in place
    // after closing.
    game.Save().Sys_SetLowMode(eSys_LowMode::ON);
    game.CloseMenu();
    EXPECT_EQ(game.Leader().GetPosition(), place);
    EXPECT_EQ(MoveCamera::Main()->GetZoom(), 2);
    EXPECT_TRUE(darkness.IsEnabled());
    EXPECT_TRUE(Camera::Main()->Get<ResolutionConverter>());
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 0);
    EXPECT_TRUE(game.WalkTo({22, 31}));
}

TEST(MapSceneTest, ALoadFromTheMenuChangesTheMapAndOneThatFailsChangesNothing) {
    const TestFolder folder;
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}, .Program = {.Save = folder.Root()}});
    SaveDataManager& save = game.Save();
    ASSERT_TRUE(game.WalkTo({22, 31}));
    // The amounts tell the saves apart: 111 goes into the slot, and 222 is set before the map
    // change, so the autosave made there holds 222.
    save.User_SetGold(111);
    game.Field().SaveDataCreate();
    ASSERT_TRUE(save.SaveLoadProc(true, SLOT));
    // This content can't be read as a save, so loading it must fail.
    folder.Write(SaveDataManager::CreateSaveDataFileName(SLOT + 1), "not a game");
    save.User_SetGold(222);
    game.GoToMap(TOWN);

    game.LoadFromMenu(SLOT + 1);
    // Map, gold and fade are as before, so the failed load hasn't touched the running game or left
    // it in black.
    EXPECT_EQ(game.MapName(), TOWN);
    EXPECT_EQ(save.User_GetGold(), 222);
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 0);

    // The good save was made in the cave, so this load must change the map as well as the gold.
    game.LoadFromMenu(SLOT);
    EXPECT_EQ(game.MapName(), CAVE);
    EXPECT_EQ(game.LeaderCell(), (Cell{22, 31}));
    EXPECT_EQ(save.User_GetGold(), 111);
    EXPECT_TRUE(game.WalkTo({22, 32}));

    // The autosave is still that of the last map change.
    game.LoadFromMenu(SaveDataManager::FILE_AUTO);
    EXPECT_EQ(game.MapName(), TOWN);
    EXPECT_EQ(save.User_GetGold(), 222);
}

TEST(MapSceneTest, TheBackKeyAsksAndTheTitleGoesOnFromTheSamePlace) {
    Game game;
    ASSERT_TRUE(game.WalkTo({12, 15}));
    const Vec2 place = game.Leader().GetPosition();
    game.Axis("5thAxis", 1);  // a key that is held from the same frame on
    game.Back();
    game.Step(30);
    game.Axis("5thAxis", 0);
    game.Shot("field_back_key");
    EXPECT_EQ(game.Leader().GetPosition(), place);
    game.Back();  // closes the question, and does not open it again
    game.WaitUntilFree();

    // The script starts a looping sound and then waits long, so both are still going when the
    // player leaves for the title.
    game.StartScript("EV_SE_PLAY_LOOP 127\nEV_WAIT_TIME 60");
    game.Step(10);
    game.Back();
    game.Step(20);
    game.Tap(Game::MESSAGE_YES);
    game.WaitFor("the title", IsAtTitle);
    EXPECT_EQ(CharacterManager::Instance()->NPC_GetCtrl(1), nullptr);
    EXPECT_EQ(game.Events().GetPlayingCnt(), 0) << "the script would go on in the next game";
    EXPECT_TRUE(game.Until([] { return !Game::HearsEffects(); }, 60)) << "and its sound";
    game.ChooseAtTitle("btns/continue");
    game.WaitUntilFree();
    // The title continues from what was saved on leaving, so the place has made the way through
    // the save.
    EXPECT_LT((game.Leader().GetPosition() - place).Length(), SAVED_PRECISION);
    EXPECT_TRUE(CharacterManager::Instance()->NPC_GetCtrl(1));
}

TEST(MapSceneTest, TheSettingsLeadBackToTheTitleFromTheDark) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}});
    game.OpenMenu();
    game.Field().Menu_GetCtrl()->RequestTitleBack();
    game.WaitFor("the menu's end", [&] { return !game.Field().Menu_IsEnable(); });
    // The fade already covers the picture when the menu ends. Otherwise the cave would be seen
    // without its darkness.
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 1) << "the cave lights up before the fade";
    game.WaitFor("the title", IsAtTitle);
    EXPECT_FALSE(UserCacheManager::m_light_post);
}

TEST(MapSceneTest, AGameThatCantBeSavedIsNotLeftForTheTitle) {
    // Both ways out must refuse in the same manner, so each runs through the same steps below.
    const std::pair<const char*, void (*)(Game&)> WAYS[] = {
        {"the field's question", [](Game& game) { game.Back(), game.Step(20), game.Tap(Game::MESSAGE_YES); }},
        {"the settings", [](Game& game) { game.OpenMenu(), game.Field().Menu_GetCtrl()->RequestTitleBack(); }}};
    for (const auto& [what, leave] : WAYS) {
        Game game;
        // A folder with something inside takes the name ending in ".new", so no file can be
        // written there and saving fails.
        const std::filesystem::path in_the_way = Files::DataFolder() / "SD_PRIVATE_1.sav.new/a file";
        std::filesystem::create_directories(in_the_way);
        leave(game);
        // Long enough for the change to the title to have happened if it had not been refused.
        game.Step(120);
        ASSERT_FALSE(IsAtTitle()) << what;
        if (game.Field().Menu_IsEnable()) game.CloseMenu();
        EXPECT_TRUE(game.IsFree()) << what;

        std::filesystem::remove_all(in_the_way.parent_path());
        // With the obstacle gone, the same way out must work, so the refusal has left nothing
        // behind that blocks it.
        leave(game);
        game.WaitFor("the title", IsAtTitle);
    }
}

TEST(MapSceneTest, AForcedReturnToTheTitleLeavesNothingOfAnEventBehind) {
    Game game({.Opening = true});
    game.Step(200);  // a caption waits for its tap
    MapScene& field = game.Field();
    const auto revert = [&field] {
        return field.RevertToTitleScene([&field] { return field.ChangeTitleScene(); }, 2, eEffectCtrl::Map);
    };
    // Without an entry the call does nothing and returns false. It takes RevertToTitleScene_Entry
    // first to make it go through.
    EXPECT_FALSE(revert());
    field.RevertToTitleScene_Entry();
    ASSERT_TRUE(revert());
    game.ChooseAtTitle("btns/continue");
    // Continuing must give a field that plays its event and lets the leader walk, with nothing in
    // the log.
    game.WaitFor("the field", MapScene::Current);
    game.TalkThrough();
    EXPECT_TRUE(game.WalkTo({12, 15}));
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(MapSceneTest, StepsLeadToABattleAfterWhichTheMapIsAsItWas) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}, .Encounters = true});
    CharacterManager& people = *CharacterManager::Instance();
    // Moves the person to a cell chosen by the test, so that a map built anew after the battle
    // would show by the person's place.
    people.NPC_SetPos(1, 20, 30);
    // These are compared after the battle to prove that the same objects are still there, not new
    // ones like them.
    const Ref<NPCController> npc = people.NPC_GetCtrl(1);
    const Ref<EncountController> area = people.Encnt_GetList().At(0);
    // Walks back and forth between rows 29 and 33 until an encounter takes control away. Twenty
    // turns are the limit, and the next line fails if none came.
    for (int turn = 0; turn < 20 && game.IsFree(); ++turn) game.WalkTo({22, turn % 2 ? 33 : 29});
    ASSERT_GE(game.Field().GetTurnState(), MapScene::TURN_BTL_INIT);
    const Vec2 place = game.Leader().GetPosition();
    game.Step(15);
    game.Shot("field_encounter");
    game.WaitFor("the battle", IBattleScene::Current);
    EXPECT_FALSE(npc->Owner().IsActiveInScene());

    // Gold changed during the battle marks the autosave: finding this amount in it later proves
    // that it was written afterwards.
    game.Save().User_SetGold(4321);
    game.LeaveBattle();
    game.Shot("field_after_battle");
    EXPECT_EQ(game.Leader().GetPosition(), place);
    EXPECT_TRUE(people.Emo_CanShow()) << "no icon would show over anybody";
    EXPECT_EQ(npc, people.NPC_GetCtrl(1));
    EXPECT_EQ(game.NpcCell(1), (Cell{20, 30}));
    EXPECT_EQ(area, people.Encnt_GetList().At(0));
    EXPECT_TRUE(game.WalkTo({22, 33}));
    const PostEffectUtil* darkness = Camera::Main()->Get<PostEffectUtil>();
    ASSERT_TRUE(darkness);
    // The cave's light sits at the leader's hand, so the shader's value is compared with the
    // hand's place on the screen. This comes after a walk, when a light that didn't follow would
    // be off.
    const Vec3 lantern = Camera::Main()->WorldToScreen(game.Leader().GetHand()->Place.World());
    EXPECT_NEAR(darkness->m_mat->Get<Vec4>("_LightPos_1").y, lantern.y, 1) << "its light has stayed behind";

    // Spoils the value in memory, so the amount read next can come only from the file.
    game.Save().User_SetGold(0);
    ASSERT_TRUE(game.Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
    EXPECT_EQ(game.Save().User_GetGold(), 4321);
    EXPECT_LT((game.Save().User_GetPlayerPos() - place).Length(), SAVED_PRECISION);
}

TEST(MapSceneTest, TheEncounterEffectCoversTheWidestViewOfAGlidingCamera) {
    // The window has the shape 21 to 9, which makes the view wider than the usual 16 to 9.
    Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN}, .Program = {.Window = {1260, 540}}});
    game.Field().Rider_SetupUI(eRider::Ruro, true, true);
    game.WaitUntilFree();
    // The leader glides to the right, so the camera is moving when the effect starts.
    game.Axis("5thAxis", 1);
    game.Step(60);
    game.Field().Btl_StartProc(false, true);
    game.Step(20);
    // The effect is taken to be the last mesh below the camera, so this depends on nothing being
    // added after it.
    const auto* renderer = Camera::Main()->Owner().AllBelow<MeshRenderer>(false).back();
    const Rect effect = renderer->Bounds(), view = Camera::Main()->ViewInWorld();
    EXPECT_TRUE(effect.x <= view.x && effect.Right() >= view.Right());
    EXPECT_TRUE(effect.y <= view.y && effect.Top() >= view.Top());
    EXPECT_GE(DrawEntry::LayerRank(renderer->Layer()), DrawEntry::PictureLine()) << "the cave's darkness lies over it";
}

TEST(MapSceneTest, AnEncounterEffectAloneWaitsInBlackForItsBattle) {
    Game game;
    UserCacheManager::SetEncntTbl(-1, 0, false);
    // The two arguments ask for the battle and for the effect. Here the effect runs alone, and the
    // battle follows in a call of its own.
    game.Field().Btl_StartProc(false, true);
    game.WaitFor("the end of the effect", [&] { return !game.Field().Btl_IsEffStart(); });
    game.Step(60);
    // Still black a full 60 frames after the effect has ended, so the map doesn't flash up before
    // the battle.
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 1);
    game.Field().Btl_StartProc(true, false);
    game.WaitFor("the battle", IBattleScene::Current, 60);
}

}  // namespace
