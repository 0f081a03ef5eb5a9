/*
 * Plays the game through its input and scripts, and checks what the field's interface shows:
 * banner, tags, buttons, minimap, log, item windows and save screen. Each test starts a Game of
 * its own, brings about a situation, steps a number of frames and looks up elements by their
 * paths. Timing is part of what is tested, so the numbers of steps are not arbitrary: they fall
 * before, during or after a fade or a wait. Shots are taken along the way and decide nothing.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/Utf.h"
#include "play/Elements.h"
#include "play/Game.h"
#include "play/Texts.h"
#include "sample/Story.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Counted in frames, as Step takes them.
constexpr int SECOND = 60;
constexpr int FLG_QUEST_DEW = 522, FLG_QUEST_DEW_DONE = 523;
constexpr int FLAME_SWORD = 8, FIRE_CRYSTAL = 401, DEW_SHARD = 600;
constexpr const char* YES = Game::MESSAGE_YES;
constexpr Cell LAKE_CHEST = {16, 4}, LANTERN = {14, 10};

TEST(FieldInterface, TheNameOfTheTownPlaysOnceTheOpeningIsOver) {
    Game game({.Opening = true});
    game.TalkThrough();
    ASSERT_TRUE(game.Until([&] { return game.Shows("name_ctrl/name"); }, SECOND));
    EXPECT_EQ(TextOf("name_ctrl/name"), "風下の里");
    game.Step(45);
    game.Shot("interface_banner");
    EXPECT_TRUE(game.Shows("minimap_ctrl") && game.Shows("menu_btn_ctrl"));
    game.Step(2 * SECOND);
    EXPECT_FALSE(game.Shows("name_ctrl/name"));

    // Coming back from a battle is not an arrival and shows no name, whereas the change of map
    // after it does.
    game.StartBattle(0);
    game.LeaveBattle();
    EXPECT_FALSE(game.Until([&] { return game.Shows("name_ctrl/name"); }, SECOND)) << "no banner after a battle";
    game.GoToMap(Sample::CAVE);
    game.TalkThrough();
    EXPECT_TRUE(game.Until([&] { return game.Shows("name_ctrl/name"); }, SECOND));
}

TEST(FieldInterface, EachFloorOfTheDungeonIsNamed) {
    Game game({.Map = Sample::DUNGEON});
    for (const std::string floor : {"第1階", "第2階"}) {
        ASSERT_TRUE(game.Until([&] { return game.Shows("name_ctrl/name"); }, 2 * SECOND)) << floor;
        EXPECT_THAT(TextOf("name_ctrl/name"), HasSubstr(floor));
        // Moves on only after the check, so the second pass finds the banner of the second floor.
        game.StartScript("EV_MAP_ROGUE_LIKE_NEXT");
        game.WaitUntilFree();
    }
}

TEST(FieldInterface, QuestNewsShowOnce) {
    Game game({.Flags = {FLG_QUEST_DEW, FLG_QUEST_DEW_DONE}});
    // Repeats the whole way from the save data to the tag. The second call finds the same flags
    // still set, so only the memory of what was shown can keep the tag away.
    const auto refresh = [&] {
        game.Save().Qst_Upd();
        game.Field().Tag_Register(1, false, true, true);
        game.Field().Tag_Proc();
        game.Step(SECOND / 2);
    };
    refresh();
    game.Shot("interface_tags");
    EXPECT_THAT(TextOf("qst_ctrl/0/text"), HasSubstr("解放"));
    game.Step(2 * SECOND);
    EXPECT_FALSE(game.Shows("qst_ctrl/0"));
    refresh();
    EXPECT_FALSE(game.Shows("qst_ctrl/0"));
}

TEST(FieldInterface, TheMenuButtonMakesWayWhileTheLeaderWalks) {
    Game game;
    game.Axis("5thAxis", 1);
    game.Step(15);
    EXPECT_FALSE(game.Shows("menu_btn_ctrl"));
    // After the stick is let go, the button is still hidden at 10 frames and has to take a tap at
    // 40.
    game.Axis("5thAxis", 0);
    game.Step(10);
    EXPECT_FALSE(game.Shows("menu_btn_ctrl")) << "it waits a moment";
    game.Step(SECOND / 2);
    game.Tap("menu_btn_ctrl");
    EXPECT_TRUE(game.Until([&] { return game.Field().Menu_IsEnable(); }, SECOND));
}

TEST(FieldInterface, DuringATalkATapOnAButtonTurnsThePage) {
    constexpr int GATEKEEPER = 7;
    Game game;
    for (const char* button : {"minimap_ctrl", "menu_btn_ctrl", "check_btn"}) {
        game.TalkTo(GATEKEEPER);
        game.Step(10);
        // Ten taps are a limit for a talk that does not end. The taps go to the place of a button,
        // which must not react while the talk holds the player.
        for (int taps = 0; taps < 10 && game.Events().IsPlayerStop(); ++taps) {
            game.TapAt(Elements::Middle(game.Find(button)));
            game.Step(10);
        }
        // Leaves time for a menu or map that a tap might have opened by mistake; the leader would
        // then not be free.
        game.Step(SECOND);
        ASSERT_TRUE(game.IsFree()) << button;
    }
}

TEST(FieldInterface, TheCheckButtonSuitsEveryWindow) {
    for (const Vec2 window : {Vec2{320, 180}, {960, 540}, {1920, 1080}}) {
        Game game({.Program = {.Window = window}});
        game.PutLeader({LANTERN.x, LANTERN.y + 1}, ePlayDir::Up);
        ASSERT_TRUE(game.Until([&] { return game.Shows("check_btn"); }, SECOND));
        const UIRect& button = game.Get<UIRect>("check_btn");
        // The size in canvas units times the canvas scale gives pixels. In a window 540 high, the
        // button must measure between 65 and 91 of them.
        const float share = button.Size().y * button.Owner().GetAbove<Canvas>()->Scale() / window.y;
        EXPECT_TRUE(share > 0.12f && share < 0.17f) << window.y << ": " << share;
    }
}

TEST(FieldInterface, NoCheckButtonFollowsWhoeverLeavesThroughAQuestion) {
    const struct {
        GameOptions Where;
        Cell Asks;
        int Answer;
    } EXITS[] = {
        {{.Map = Sample::CAVE, .Location = 1, .Flags = {Sample::FLG_LORD_BEATEN, Story::FIRE_FREED}}, {15, 2}, 1},
        {{.Flags = {Story::SWIMMER, 201, 202, Story::QUEST_DEW_DONE, Story::WORLD_SEEN}}, {12, 7}, 0}};
    // Each exit needs its own flags, the cell that asks and the number of the answer that leads
    // out.
    for (const auto& [where, asks, answer] : EXITS) {
        Game game(where);
        game.Examine(asks);
        game.WaitFor("the question", [] { return UIManager::Instance()->Select_IsEnabled(); });
        game.Step(SECOND / 2);
        game.Tap("Canvas_Select/group/layout/" + std::to_string(answer));
        // Until returns as soon as the button shows, so even a brief appearance within the five
        // seconds counts.
        const bool follows = game.Until([&] { return game.Shows("check_btn"); }, 5 * SECOND);
        if (follows) game.Shot("interface_check_follows");
        EXPECT_FALSE(follows) << asks;
        // Without a change of map the missing button would prove nothing.
        EXPECT_NE(Game::MapName(), where.Map);
    }
}

TEST(FieldInterface, TheMinimapMakesWayForABalloon) {
    Game game;
    const CanvasGroup& minimap = game.Get<CanvasGroup>("minimap_ctrl");
    const std::string line = "EV_TALK " + std::to_string(Story::HEN) + " 1 \"\" \"Cluck! Cluck!%rCluck!%rCluck!%w\"\n";
    const auto alpha_beside = [&](Cell speaker) {
        CharacterManager::Instance()->NPC_SetPos(Story::HEN, speaker.x, speaker.y);
        // The line is said twice, so that one tap turns to the second balloon instead of ending
        // the talk.
        game.StartScript(line + line);
        game.Step(SECOND);
        return minimap.Alpha();
    };
    game.PutLeader({11, 13});
    EXPECT_EQ(alpha_beside({11, 11}), 1);
    game.TalkThrough();
    // With the leader at (11, 13), a speaker four cells to the west gets a balloon where the
    // minimap is, while one two cells above does not.
    EXPECT_EQ(alpha_beside({7, 13}), 0);
    game.Shot("interface_balloon");
    game.TapAnywhere();
    // The minimap has to stay away in the gap between the balloons too, or it would flicker with
    // each page.
    EXPECT_FALSE(game.Until([&] { return minimap.Alpha() > 0; }, SECOND)) << "between two lines";
    game.TalkThrough();
    game.Step(SECOND);
    EXPECT_EQ(minimap.Alpha(), 1);
}

TEST(FieldInterface, AFadeThatIsReversedNeverJumps) {
    Game game;
    const CanvasGroup& group = game.Get<CanvasGroup>("map_ui_group");
    game.Field().UI_HideProc(false, false);
    game.Step(4);
    EXPECT_FALSE(group.BlocksPointer);
    float alpha = group.Alpha();
    // Caught in the middle of fading out. The pointer is let through from the start of the fade,
    // not from its end.
    EXPECT_NEAR(alpha, 0.55f, 0.1f);
    game.Field().UI_ShowProc(false, false);
    for (int frame = 0; frame < 17; ++frame) {
        // exchange stores the present alpha and returns that of the frame before, so each frame is
        // compared with the last. A fade that began anew at 0 would fall below 0.55 and fail at
        // once.
        EXPECT_GE(group.Alpha(), std::exchange(alpha, group.Alpha()));
        game.Step();
    }
    EXPECT_TRUE(group.Alpha() == 1 && group.BlocksPointer);

    // With this flag set, the call to show is ignored. No frame passes before the check, so hiding
    // with true as first argument has to work at once.
    game.Field().m_ui_show_cancel = true;
    game.Field().UI_HideProc(true, false);
    game.Field().UI_ShowProc(true, false);
    EXPECT_EQ(group.Alpha(), 0);
}

TEST(FieldInterface, AChestFromTheCheckButtonToTheItemWindow) {
    Game game({.Program = {.Pad = true}});
    const int icon = Map_Minimap::ICON_ID_TRSR_DEF;
    // The search gives an index, or -1 for none. The icon is there while the chest is closed and
    // gone once it has been opened.
    EXPECT_GE(game.Field().Minimap_IconSearchP(icon), 0);
    EXPECT_FALSE(game.Shows("check_btn"));
    game.PutLeader({LAKE_CHEST.x, LAKE_CHEST.y + 1}, ePlayDir::Up);
    game.Walk({0, 1}, 10);
    game.Step(SECOND);
    game.Shot("interface_check");
    game.Tap("check_btn");
    game.Step(SECOND / 2);
    game.Shot("interface_log");
    EXPECT_FALSE(game.Shows("check_btn"));
    EXPECT_EQ(game.Field().Minimap_IconSearchP(icon), -1);
    const LoadDataManager& tables = *LoadDataManager::Instance();
    EXPECT_THAT(TextOf("log_btn/name"), HasSubstr(Utf8(tables.Item_GetName(tables.Trsr_GetItemID(0)))));

    game.Tap("log_btn");
    // Five seconds in the window and five after it: the log survives the first and not the second,
    // so its time runs only while the window is closed.
    game.Step(5 * SECOND);
    game.Shot("interface_item_detail");
    EXPECT_TRUE(game.Shows("item_ctrl/delta_space") && game.Shows("log_btn")) << "the log's clock stands still";
    game.Back();
    game.Step(5 * SECOND);
    EXPECT_TRUE(game.IsFree()) << "the back key closes the window and asks nothing more";
    EXPECT_FALSE(game.Shows("log_btn"));
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(FieldInterface, AQueuedFindCutsTheLogShort) {
    Game game;
    game.Field().Log_Register(eTrsr::Item, DEW_SHARD, 3);
    game.Step(SECOND);
    game.Field().Log_Register(eTrsr::Bill_Point, 1100, 1);
    // The first find is still shown 10 frames after the second was registered and replaced by
    // frame 40, without its full time having passed.
    game.Step(10);
    EXPECT_THAT(TextOf("log_btn/name"), HasSubstr("× 3"));
    game.Step(SECOND / 2);
    game.Shot("interface_log_points");
    EXPECT_EQ(TextOf("log_btn/text"), "1,100 Pを手に入れた");
    game.Push(Game::SQUARE);
    EXPECT_FALSE(game.Field().Item_IsEnable()) << "points have no details";
    game.Field().Log_Register(eTrsr::Gold, 2500, 1);
    // With nothing queued behind it, an entry stays for more than four seconds and is gone after
    // six.
    game.Step(4 * SECOND);
    EXPECT_EQ(TextOf("log_btn/text"), "2,500 Gを手に入れた");
    EXPECT_TRUE(game.Shows("log_btn"));
    game.Step(2 * SECOND);
    EXPECT_FALSE(game.Shows("log_btn"));
}

TEST(FieldInterface, AGiftLeadsFromTheQuickViewToItsSkillAndBack) {
    Game game({.Program = {.Pad = true}});
    game.StartScript("EV_MAP_ITEM_GET 1 " + std::to_string(FLAME_SWORD) + " 2\nEV_MAP_ITEM_GET_WAIT");
    game.Step(10);
    game.Shot("interface_item_quick");
    EXPECT_THAT(TextOf("quick_space/quick_name"), HasSubstr("× 2"));
    const auto push = [&](int button) {
        game.Push(button);
        game.Step(15);
    };
    // The windows form a stack: triangle goes from the quick view to the weapon and on to its
    // skill, cross goes back one step at a time. At the quick view cross does nothing, and circle
    // ends it.
    push(Game::CROSS);
    EXPECT_TRUE(game.Shows("quick_space")) << "only OK closes it";
    push(Game::TRIANGLE);
    game.Shot("interface_item_weapon");
    push(Game::TRIANGLE);
    game.Shot("interface_item_skill");
    EXPECT_TRUE(game.Shows("item_ctrl/item_detail/skl_delta_root"));
    push(Game::CROSS);
    EXPECT_TRUE(game.Shows("delta_space"));
    push(Game::CROSS);
    EXPECT_TRUE(game.Shows("quick_space"));
    push(Game::CIRCLE);
    EXPECT_TRUE(game.IsFree());
}

TEST(FieldInterface, TheFieldDoesNotFlashUpBetweenTwoGifts) {
    Game game({.Program = {.Pad = true}});
    const std::string gift = "EV_MAP_ITEM_GET 1 " + std::to_string(FLAME_SWORD);
    game.StartScript(gift + " 1\nEV_MAP_ITEM_GET_WAIT\n" + gift + " 2\nEV_MAP_ITEM_GET_WAIT");
    game.Step(10);
    // Set on the input directly, so that the loop also sees the very first frame after the press.
    // A gap of a single frame is what it looks for.
    game.NextInput().Buttons[Game::CIRCLE] = true;
    const auto is_second = [] { return TextOf("quick_space/quick_name").ends_with("× 2"); };
    for (int frame = 0; frame < 60 && !is_second(); ++frame) {
        game.Step();
        ASSERT_TRUE(game.Shows("item_ctrl/quick_space")) << "in frame " << frame;
    }
    EXPECT_TRUE(is_second());
}

TEST(FieldInterface, AGiftThatFindsNoRoomIsSold) {
    constexpr int SEED_OF_LIFE = 630, FIRST_QUARTZ = 400;
    Game game;
    SaveDataManager& save = Game::Save();
    // With 98 swords, a gift of two leaves one too many: 98 + 2 = 100, and one is sold.
    save.Item_Add(eItem_Type::Wpn, FLAME_SWORD, 98);
    save.Item_Add(eItem_Type::Matl, SEED_OF_LIFE, 99);
    // Takes one quartz after the other, 90 of each, until the next has no free space. A gift of
    // two fire crystals then finds no room at all.
    for (int id = FIRST_QUARTZ; save.Item_CalcFreeSpace(eItem_Type::Quartz, id) > 0; ++id) {
        save.Item_Add(eItem_Type::Quartz, id, 90);
    }
    const struct {
        int Id, Count, Sold;
        const char* Text;
    } cases[] = {{FLAME_SWORD, 2, 1, "売却されました"},
                 {FIRE_CRYSTAL, 2, 2, "売却されました"},
                 {SEED_OF_LIFE, 1, 0, "これ以上持つことが出来ません"},  // nobody buys it
                 {DEW_SHARD, 1, 0, "を手に入れた！"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Text);
        const eItem_Type kind = LoadDataManager::Item_GetArrType(c.Id);
        const int price = LoadDataManager::Instance()->Item_GetSell(kind, LoadDataManager::Item_GetArrP(kind, c.Id));
        // Read anew for each case, since the sales before have raised it.
        const int gold = save.User_GetGold();
        game.StartScript("EV_MAP_ITEM_GET 1 " + std::to_string(c.Id) + " " + std::to_string(c.Count) +
                         "\nEV_MAP_ITEM_GET_WAIT");
        game.Step(10);
        EXPECT_THAT(TextOf("quick_space/quick_text"), HasSubstr(c.Text));
        // For the sword the gold grows by one price, for the crystals by two. The last two cases
        // sell nothing, one because the item has no buyer and the other because it fits.
        EXPECT_EQ(save.User_GetGold(), gold + c.Sold * price);
        game.TalkThrough();
    }
}

TEST(FieldInterface, AQuartzFromTheLogOpensItsOwnPopup) {
    Game game;
    game.Field().Log_Register(eTrsr::Item, FIRE_CRYSTAL, 1);
    game.Step(SECOND / 2);
    game.Push(Game::SQUARE);
    game.Step(SECOND / 2);
    game.Shot("interface_item_quartz");
    // The same button that opens the item window for other finds leads to a popup of its own for a
    // quartz.
    EXPECT_TRUE(game.Field().QuartzDelta_IsEnable());
    game.Back();
    game.Step(5 * SECOND);
    EXPECT_TRUE(game.IsFree());
    EXPECT_FALSE(game.Shows("log_btn"));
}

TEST(FieldInterface, TheMinimapFollowsTheLeaderAndTheSettings) {
    Game game;
    const auto rect = [&](const char* path) { return game.Get<UIRect>(path).InWorld(); };
    const auto leader = [&] { return game.Find("player_icon").Place.World().xy(); };
    // Far from the edges the leader's icon is in the middle of the window, and the picture moves
    // below it.
    game.PutLeader({19, 17});
    game.Step(SECOND);
    EXPECT_LT((leader() - rect("minimap_ctrl").Center()).Length(), 0.01f);

    // Near the lower right corner the picture stops at the edges of the window and the icon leaves
    // the middle instead. World y grows upwards while rows count downwards, so row 29 lies below
    // the centre.
    game.PutLeader({40, 29});
    game.Step(SECOND);
    const Rect window = rect("minimap_ctrl"), picture = rect("minimap_ctrl/mask/img");
    EXPECT_NEAR(picture.Right(), window.Right(), 0.001f) << "the picture stops at the map's edge";
    EXPECT_NEAR(picture.y, window.y, 0.001f);
    EXPECT_TRUE(window.Contains(leader()) && leader().x > window.Center().x && leader().y < window.Center().y);

    game.Save().Sys_SetMinimapSize(eSys_MinimapSize::Big);
    game.Save().Sys_SetMinmapAlpha(30);
    // The new settings are taken over when the menu is closed. The setting counts transparency in
    // percent: 30 leaves an alpha of 1 - 0.3 = 0.7.
    game.OpenMenu();
    game.CloseMenu();
    EXPECT_EQ(game.Get<UIRect>("minimap_ctrl").Size(), (Vec2{480, 270}));
    EXPECT_FLOAT_EQ(game.Get<CanvasGroup>("minimap_ctrl").Alpha(), 0.7f);
    game.Shot("interface_minimap_big");
}

TEST(FieldInterface, TheMinimapIsDrawnAgainOnlyWhenAScriptHasChangedIt) {
    Game game;
    // A new sprite means that the map was drawn again.
    const auto picture = [&] { return game.Get<MapView>("minimap_ctrl").GetSprite(); };
    const auto redraws = [&](const std::string& script) {
        const auto before = picture();
        game.StartScript(script);
        game.Step(5);
        game.WaitUntilFree();
        return picture() != before;
    };
    // Puts a line between the commands that open and close an event, each followed by its wait.
    const auto in_event_frame = [](const std::string& line) {
        return "EV_C_EV_INIT\nEV_C_EV_INIT_WAIT\nEV_C_EV_START\nEV_C_EV_START_WAIT\n" + line +
               "\nEV_C_EV_AFTER\nEV_C_EV_AFTER_WAIT\nEV_C_EV_END\nEV_C_EV_END_WAIT";
    };
    EXPECT_TRUE(redraws(in_event_frame("EV_C_SET_MINIMAP 1")));
    EXPECT_FALSE(redraws("EV_C_ACTIVE_OFF 12"));
    EXPECT_TRUE(redraws("EV_MINIMAP_UPDATE"));
}

TEST(FieldInterface, TheLanternOpensTheSaveScreen) {
    Game game;
    game.Examine(LANTERN);
    game.WaitFor("the save screen", [&] { return game.Field().Save_IsEnable(); });
    game.Step(SECOND / 2);
    game.Shot("interface_save");
    EXPECT_FALSE(game.Shows("minimap_ctrl"));
    for (const char* button : {"slots/slot_1", YES, YES, "save/root/panel_back_btn/back_btn"}) {
        // Skips a button that is not there, so the loop also works if the screen asks for fewer
        // confirmations.
        if (game.Shows(button)) game.Tap(button);
        game.Step(SECOND);
    }
    // The slots on the screen and the files are numbered differently: slot_1 is file 2.
    EXPECT_TRUE(game.Save().IsSaveDataLoadable(2));
    game.WaitUntilFree();
    game.Step(SECOND / 2);
    EXPECT_TRUE(game.Shows("minimap_ctrl"));
}

TEST(FieldInterface, AfterTheEndingTheAutosaveHoldsThePlaceWhereTheGameGoesOn) {
    Game game({.Map = Sample::CAVE});
    game.TalkThrough();
    // The script runs in the cave, and the save screen it opens is left without saving. The
    // autosave made on the way to the title must nevertheless name the town.
    game.StartScript(
        "EV_MAP_SAVE_CLEAR_OVERWRITE\nEV_AUTO_SAVE_AFTER_ENABLE\nEV_MAP_SAVE_UI_ON 2\nEV_MAP_SAVE_UI_WAIT");
    game.Step(SECOND);
    game.Tap("save/root/panel_back_btn/back_btn");
    game.Step(SECOND);
    game.Tap(YES);
    game.WaitFor("the title", [] { return !MapScene::Current(); });
    game.Step(2 * SECOND);
    // Loads the file into the running game, so that the map is read from what was written and not
    // from what was left in memory.
    ASSERT_TRUE(game.Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
    EXPECT_EQ(LoadDataManager::Instance()->Map_GetResNameFromID(game.Save().User_GetMapID()), Sample::TOWN);
}

}  // namespace
