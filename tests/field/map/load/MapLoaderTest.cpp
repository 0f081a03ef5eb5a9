/*
 * Loads maps inside a whole running Game, by warps, direct map changes, saved games and battles,
 * and checks where the leader arrives, which objects the map then holds and what was logged. A
 * test about saves changes the save data, writes it with SaveLoadProc(true, ...) or Auto_All, and
 * reads it back through LoadFromMenu or through a second Game that starts from the file. That
 * second Game needs the first one's scope to have ended and the same TestFolder as its save root.
 * Managers are reached as singletons, so what a helper returns belongs to the map loaded at that
 * moment.
 */
#include "field/map/load/MapLoader.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TestFolder.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/load/Arrival.h"
#include "field/map/objects/EncountController.h"
#include "field/map/objects/TreasureController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/SpriteRenderer.h"
#include "play/Game.h"
#include "sample/Story.h"
#include "savedata/SaveDataManager.h"

using namespace Sample;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

CharacterManager& People() { return *CharacterManager::Instance(); }
std::vector<TreasureController*> Chests() {
    return Object::FindTag("Map/TreasureData")->AllBelow<TreasureController>(true);
}
// Needs a map that has an image effect: without one the root has no child to take.
SpriteRenderer& ImageEffect() { return *People().GetImgEffRoot()->ChildAt(0)->Get<SpriteRenderer>(); }

TEST(MapLoaderTest, WarpsLeadThereAndBackAndTheObjectsAreUsedAgain) {
    Game game({.Map = WORLD, .Location = 1, .Flags = {FLG_WORLD_SEEN, FLG_LAMP_TAKEN}});
    game.Shot("field_world");
    // Both are held across two warps. The last map's first warp must then be this very object,
    // which shows that the objects are filled with new data rather than made anew.
    const Ref<Object> warps = Object::FindTag("Map/WarpData"), first_warp = warps->ChildAt(0);
    const auto drawn_on = [](const std::u16string& map) {
        return std::ssize(UserCacheManager::Instance()->GetMapData(map, false)->m_warp_datas);
    };
    ASSERT_EQ(warps->ChildCount(), drawn_on(WORLD));
    game.WalkTo({34, 9});
    // Catches the fade about halfway, while the load is still going on.
    game.Step(15);
    EXPECT_NEAR(FadeManager::Instance()->GetRange(), 0.5f, 0.1f);
    game.WaitUntilFree();
    game.Shot("field_cave");
    EXPECT_EQ(game.MapName(), CAVE);
    EXPECT_EQ(game.LeaderCell(), (Cell{22, 33}));
    EXPECT_EQ(game.Leader().GetAnimDirection(), (Vec2{0, 1}));
    EXPECT_TRUE(UserCacheManager::m_light_post);
    EXPECT_EQ(warps->ChildCount(), drawn_on(CAVE));
    EXPECT_EQ(People().GetImgEffRoot()->ChildCount(), 0);

    game.Walk({0, -1}, 40);
    game.WaitUntilFree();
    EXPECT_EQ(game.MapName(), WORLD);
    EXPECT_EQ(game.Leader().GetAnimDirection(), (Vec2{0, -1}));
    EXPECT_FALSE(UserCacheManager::m_light_post);
    EXPECT_EQ(warps->ChildCount(), drawn_on(WORLD));
    EXPECT_EQ(first_warp, warps->ChildAt(0));
    EXPECT_EQ(Object::FindTag("Map/NpcData")->ChildCount(), 0);

    // The pit is a warp only once the Lord is beaten.
    game.PutLeader({40, 22});
    EXPECT_FALSE(game.Field().Load_IsProc());
    game.TalkThrough();
    // The leader already stands on the pit, so setting the flag has to start the warp without
    // another step onto the cell.
    game.Events().ms_EV_EF_ON(FLG_LORD_BEATEN);
    game.Step(2);
    EXPECT_TRUE(game.Field().Load_IsProc());
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(MapLoaderTest, PeopleOfTheLastMapSpeakTheLinesOfTheNewOne) {
    constexpr int FLG_IWAO_JOINED = 508, WANDERER = 1;
    Game game({.Flags = {FLG_LAMP_TAKEN}});
    game.GoToMap(CAVE);
    game.TalkTo(WANDERER);
    EXPECT_EQ(game.Events().GetFileName(0), u"ev_EmberCave");
    game.TalkThrough();
    EXPECT_TRUE(game.Events().CheckFlg(FLG_IWAO_JOINED));
    game.GoToMap(TOWN);
    game.Shot("field_town_again");
    // The same number as WANDERER in the cave, so lines left over from that map would show up
    // here.
    game.TalkTo(1);
    EXPECT_EQ(game.Events().GetEventerName(0), u"TALK_ELDER");
}

TEST(MapLoaderTest, TheFirstRuleThatAppliesGivesTheArrival) {
    Game game;
    MapLoader::MapData map;
    // Each entry is column, row, direction and location number. Number 2 occurs twice on purpose:
    // the earlier entry has to win.
    map.m_locat_datas = {{3, 4, ePlayDir::Left, 1}, {5, 6, ePlayDir::Up, 2}, {7, 8, ePlayDir::Right, 2}};
    game.Save().User_SetPlayerData(TOWN, {1, -1}, ePlayDir::Up_Left);
    UserCacheManager::m_playerPrevPosition = {2, -2};
    UserCacheManager::m_playerPrevDirection = ePlayDir::Down_Left;
    const Vec2 first = Util_Game::ConvertGridToMapCoordinate(3, 4),
               second = Util_Game::ConvertGridToMapCoordinate(5, 6);
    // The saved point, the point before the battle and the entrances all differ, so a result tells
    // which rule gave it. Location -1 or an unknown 3 falls back to the first entrance, and 2
    // gives cell (5, 6). ComeBackBtl outranks a location, and UseSaveData outranks ComeBackBtl, as
    // the last case sets both and expects {1, -1}.
    const struct {
        MapLoadRequest Request;
        Vec2 Position;
        ePlayDir Direction;
    } CASES[] = {
        {{.MapName = {}, .Location = -1}, first, ePlayDir::Left},
        {{.MapName = {}, .Location = 2}, second, ePlayDir::Up},
        {{.MapName = {}, .Location = 3}, first, ePlayDir::Left},
        {{.MapName = {}, .Location = 2, .ComeBackBtl = true}, {2, -2}, ePlayDir::Down_Left},
        {{.MapName = {}, .ComeBackBtl = true, .UseSaveData = true}, {1, -1}, ePlayDir::Up_Left},
    };
    for (const auto& one : CASES) {
        const Arrival arrival = Arrival::Choose(one.Request, map);
        EXPECT_EQ(arrival.Position.xy(), one.Position) << &one - CASES;
        EXPECT_EQ(arrival.Direction, one.Direction) << &one - CASES;
    }

    // A saved point counts up to the map's very edge, and not beyond it.
    const FieldTileMap& tiles = *FieldTileMap::Instance();
    // With no other rule in the request, a result equal to the first entrance means that the saved
    // point was turned down.
    const auto arrival_from = [&](Vec2 saved) {
        game.Save().User_SetPlayerPos(saved);
        return Arrival::Choose({.MapName = {}, .UseSaveData = true}, map).Position.xy();
    };
    const Vec2 last = Util_Game::ConvertGridToMapCoordinate(tiles.Width() - 1, tiles.Height() - 1);
    // Rows grow downward while y grows upward, so taking from y goes beyond the last row. A shift
    // of 0.015 is still accepted; a whole cell to the right or below is not, nor is a point left
    // of and above the map.
    EXPECT_NE(arrival_from(last - Vec2{0, 0.015f}), first) << "as far as a vehicle gets";
    EXPECT_EQ(arrival_from(last + Vec2{Util_Game::CELL_SIZE, 0}), first);
    EXPECT_EQ(arrival_from(last - Vec2{0, Util_Game::CELL_SIZE}), first);
    EXPECT_EQ(arrival_from({-1, 1}), first);
}

TEST(MapLoaderTest, ALeaderWhoWasSavedInsideAWallArrivesAtTheEntrance) {
    const struct {
        const char16_t* Map;
        Cell Saved;
        // Whether the saved cell is kept; if not, the leader must stand where GoToMap had put him
        // on the same map.
        bool Stays;
        eRider Rider = eRider::None;
    } CASES[] = {
        {TOWN, {29, 13}, true},  // the bridge, which the map's script shows over the blocked river
        {CAVE, {40, 1}, false},
        {WORLD, {2, 2}, true, eRider::Ruro},
        {DUNGEON, {1, 1}, false},  // its rock is no blocked tile, but too low to climb out of
    };
    Game game({.Flags = {FLG_LAMP_TAKEN, FLG_WORLD_SEEN, ConstantName::FLG_RIDER_RURO}});
    for (const auto& one : CASES) {
        game.GoToMap(one.Map);
        game.TalkThrough();
        // Must be read before the saved position is changed, as it is what the cases that do not
        // stay are compared with.
        const Cell entrance = game.LeaderCell();
        game.Save().User_SetRiderEnable(one.Rider != eRider::None, one.Rider);
        game.Save().User_SetPlayerPos(Util_Game::ConvertGridToMapCoordinate(one.Saved.x, one.Saved.y));
        ASSERT_TRUE(game.Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST));
        game.LoadFromMenu(SaveDataManager::FILE_SLOT_LAST);
        EXPECT_EQ(game.LeaderCell(), one.Stays ? one.Saved : entrance) << &one - CASES;
    }
}

/// A later version of the game may lay other things onto the floor of a saved run.
TEST(MapLoaderTest, APartyThatWasSavedWhereAThingNowLiesWalksOff) {
    Game game({.Map = DUNGEON});
    game.TalkThrough();
    const Cell start = game.LeaderCell();
    const FieldTileMap& tiles = *FieldTileMap::Instance();
    const auto is_blocked = [&](Cell cell) { return tiles.TopColl(cell.x, cell.y) != TileColl::Passable; };
    const auto& steps = tiles.MapData()->m_tiles_step;
    Cell thing;
    // Tiles are stored row by row: with a width of 40, index 85 is column 5, row 2. A step above
    // zero rules out the low rock, so a blocked cell that has one holds a thing lying on the
    // floor. The last such cell is used.
    for (int i = 0; i < static_cast<int>(steps.size()); ++i) {
        const Cell cell = {i % tiles.Width(), i / tiles.Width()};
        if (steps[static_cast<size_t>(i)] > 0 && is_blocked(cell)) thing = cell;
    }
    ASSERT_TRUE(is_blocked(thing));
    game.Save().User_SetPlayerPos(Util_Game::ConvertGridToMapCoordinate(thing.x, thing.y));
    ASSERT_TRUE(game.Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST));
    game.LoadFromMenu(SaveDataManager::FILE_SLOT_LAST);
    // The load leaves the leader on the blocked cell instead of sending him to the entrance, and
    // from there he must still be able to walk away.
    ASSERT_EQ(game.LeaderCell(), thing);
    EXPECT_TRUE(game.WalkTo(start));
}

TEST(MapLoaderTest, ALeaderWhoWasSavedCloseAgainstACliffOrWallIsNeitherStuckNorLetThrough) {
    constexpr float HAIR = 4e-6f, TO_THE_BORDER = 0.01f;  // from the middle of a cell
    Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN}});
    // A place where the leader may stand, while the saved one, which has fewer digits, touches what lies to the west.
    const auto find_place = [&](bool at_wall) -> std::optional<Vec2> {
        FieldTileMap& tiles = *FieldTileMap::Instance();
        // Start and end are the same point, so this asks whether he can stand there, not whether
        // he can move.
        const auto is_free = [&](Vec2 place) { return !game.Leader().Coll_IsCollision(place, place); };
        for (int cell = 0; cell < tiles.Width() * tiles.Height(); ++cell) {
            const Vec2 middle = Util_Game::ConvertGridToMapCoordinate(cell % tiles.Width(), cell / tiles.Width());
            // Places the leader 0.01 left of the middle, less a hair of 0.000004. A saved
            // coordinate with fewer digits can lose that hair and end up touching the obstacle.
            const Vec2 place = middle + Vec2{HAIR - TO_THE_BORDER, 0};
            const Vec2 west = middle + Vec2{-1, 0.5f} * Util_Game::CELL_SIZE;
            // More than a probe: the search returns right after a match, so the save data still
            // holds the found place when the test writes the file.
            game.Save().User_SetPlayerPos(place);
            // Four things must hold: the west side is of the wanted kind, the exact place is free,
            // so is the spot half a cell to the east, which leaves room to walk off, and the place
            // read back from the save is not free.
            if (RectMoveTest::IsWall(tiles, west) == at_wall && is_free(place) &&
                is_free(middle + Vec2{Util_Game::CELL_SIZE / 2, 0}) && !is_free(game.Save().User_GetPlayerPos())) {
                return place;
            }
        }
        return std::nullopt;
    };
    for (const bool at_wall : {false, true}) {
        SCOPED_TRACE(at_wall ? "wall" : "cliff");
        const std::optional<Vec2> place = find_place(at_wall);
        ASSERT_TRUE(place);
        ASSERT_TRUE(game.Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST));
        game.LoadFromMenu(SaveDataManager::FILE_SLOT_LAST);
        // Pushing west must not carry him through, so x may change by less than 0.01; walking east
        // must then move him further than that, which shows that he is not stuck.
        game.Walk({-1, 0}, 3);
        EXPECT_NEAR(game.Leader().GetPosition().x, place->x, TO_THE_BORDER);
        game.Walk({1, 0}, 5);
        EXPECT_GT(game.Leader().GetPosition().x, place->x + TO_THE_BORDER);
    }
}

TEST(MapLoaderTest, AnAutosaveThatFailsIsToldToThePlayer) {
    // Declared before the Game so that it is destroyed after it, and the folder outlives the game
    // that saves into it.
    const TestFolder folder;
    Game game({.Flags = {FLG_LAMP_TAKEN, FLG_WORLD_SEEN}, .Program = {.Save = folder.Root()}});
    for (const int file : {SaveDataManager::FILE_AUTO, SaveDataManager::FILE_SHARE}) {
        game.GoToMap(TOWN);
        // Gives the toast of the previous round time to vanish, so that the one expected below is
        // known to be new.
        game.Step(150);
        EXPECT_FALSE(game.Shows("toast/panel"));
        const std::filesystem::path path = folder.Root() / SaveDataManager::CreateSaveDataFileName(file);
        std::filesystem::remove(path);
        // A folder with something in it takes the file's name, so the autosave can neither write
        // the file nor put another in its place. It is removed at the end of the round, or the
        // next trip to the town would fail to save too.
        std::filesystem::create_directories(path / "in the way");
        game.GoToMap(WORLD);
        EXPECT_TRUE(game.Shows("toast/panel")) << file;
        EXPECT_EQ(Device::ToastText(), u"セーブデータの読み書きに失敗しました");
        game.Shot("field_autosave_failed");
        std::filesystem::remove_all(path);
    }
}

TEST(MapLoaderTest, WhatCannotBeLoadedIsLeftOut) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}, .Prepare = [] {
                   // Three names that lead nowhere: a person's animation, a map effect and the
                   // encounter effect. Each must cost one log entry and its own object alone, so
                   // person 2 still appears and the battle at the end can start without its
                   // effect.
                   UserCacheManager::Instance()->GetMapData(CAVE, false)->m_npc_datas.at(0).m_anim_ctrl.m_res_name =
                       u"XmlAnim_4_nobody";
                   LoadDataManager& tables = *LoadDataManager::Instance();
                   tables.Table("MAP_EFF").Set(1, "effect", u"no_fog");
                   tables.Table("EFFECT").Set(ConstantName::EFF_ENCNT, "address", u"Effects_no_swirl");
               }});
    ASSERT_TRUE(game.IsFree());
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 0);
    EXPECT_EQ(People().NPC_GetCtrl(1), nullptr);
    EXPECT_NE(People().NPC_GetCtrl(2), nullptr);
    EXPECT_THAT(game.Log(),
                testing::UnorderedElementsAre(HasSubstr("nobody"), HasSubstr("no_fog"), HasSubstr("no_swirl")));
    game.StartBattle(0);
}

TEST(MapLoaderTest, WithoutTheMapTheGameReturnsToTheTitleAndKeepsItsAutosave) {
    Game game;
    game.Save().User_SetGold(999);
    game.GoToMap(u"nowhere");
    game.WaitFor("the title", [&] { return game.Shows("main/touch"); });
    EXPECT_THAT(game.Log(), testing::Contains(HasSubstr("nowhere")));
    // Reads the autosave back over the current data. Gold of 999 would mean that the failed load
    // had overwritten the file.
    ASSERT_TRUE(game.Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
    EXPECT_NE(game.Save().User_GetGold(), 999);
}

TEST(MapLoaderTest, ADungeonFloorComesBackAsItWasSaved) {
    const TestFolder folder;
    const PlayOptions program = {.Save = folder.Root()};
    struct Floor {
        int Level;
        std::vector<int16_t> Steps;
        std::vector<std::pair<Vec2, bool>> Chests;
        Cell Leader;
        Cell Exit;
        bool operator==(const Floor&) const = default;
    };
    // Uses nothing but static calls and singletons, so it describes whichever game is running, the
    // first or the one started from the file.
    const auto look = [] {
        Floor floor = {Game::Save().Rogue_GetLevel(),
                       FieldTileMap::Instance()->MapData()->m_tiles_step,
                       {},
                       Game::LeaderCell(),
                       Game::NpcCell(1000)};
        for (const auto* chest : Chests())
            floor.Chests.emplace_back(chest->Owner().Place.World().xy(), chest->IsClosed());
        return floor;
    };
    Floor saved;
    {
        Game game({.Map = DUNGEON, .Program = program});
        game.TalkThrough();
        const Floor first = look();
        EXPECT_EQ(People().Encnt_GetList().At(0)->GetCtrlP(), EncountController::ROGUE_CHECKER);
        // The exit may answer with a remark before it offers the way down, so it is visited until
        // the level changes, at most five times.
        for (int remarks = 0; remarks < 5 && game.Save().Rogue_GetLevel() == first.Level; ++remarks) {
            game.WalkTo(first.Exit);
            game.TalkThrough({Story::GO_DOWN});
        }
        game.Shot("field_dungeon");
        ASSERT_GT(Chests().size(), 1u);
        // An opened chest and a leader away from his arrival point make this floor differ from a
        // freshly built one, so a load that only rebuilt it would be noticed.
        Chests().front()->SetOpen();
        game.TalkThrough();
        game.Walk({1, 1}, 15);
        saved = look();
        EXPECT_EQ(saved.Level, first.Level + 1);
        EXPECT_NE(saved.Steps, first.Steps);
        EXPECT_FALSE(saved.Chests.front().second);
        game.Save().Auto_All(true, true);

        game.LoadFromMenu(SaveDataManager::FILE_AUTO);
        EXPECT_TRUE(look() == saved);
    }
    Game game({.LoadFile = SaveDataManager::FILE_AUTO, .Program = program});
    EXPECT_TRUE(look() == saved);
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(MapLoaderTest, ASavedRunBringsBackTheGameFromWhichItBegan) {
    constexpr int NORMAL_SLOT = 2, RUN_SLOT = 3;
    const TestFolder folder;
    {
        Game game({.Flags = {FLG_LAMP_TAKEN}, .Party = {KAGARI, AKI}, .Program = {.Save = folder.Root()}});
        SaveDataManager& save = game.Save();
        save.User_SetGold(777);
        ASSERT_TRUE(save.SaveLoadProc(true, NORMAL_SLOT));
        game.GoToMap(DUNGEON);
        game.StartScript("EV_MAP_ROGUE_LIKE_START");  // begins anew within the run
        game.TalkThrough();
        ASSERT_TRUE(save.SaveLoadProc(true, RUN_SLOT));

        // Leaves the run for the older save and begins another run with 888 gold. The run slot is
        // then loaded over it, and must bring its own past of 777 gold with it rather than keep
        // what the other run remembered.
        game.LoadFromMenu(NORMAL_SLOT);
        EXPECT_EQ(game.MapName(), TOWN);
        EXPECT_FALSE(save.Rogue_IsEnable());
        save.User_SetGold(888);
        game.GoToMap(DUNGEON);  // another run, from another game
        game.LoadFromMenu(RUN_SLOT);
        save.Auto_All(true, true);
    }
    Game game({.LoadFile = SaveDataManager::FILE_AUTO, .Program = {.Save = folder.Root()}});
    // Leaving the run restores the game from before it. This works from an autosave in a new Game,
    // so that earlier state has to be part of the saved file.
    game.WalkTo(game.NpcCell(Story::WAY_DOWN));
    game.TalkThrough({Story::GO_UP});
    EXPECT_EQ(game.MapName(), CAVE);
    EXPECT_EQ(game.Save().User_GetGold(), 777);
    EXPECT_EQ(game.Save().Party_GetChrIDSpecOrder(0, false), KAGARI);
}

TEST(MapLoaderTest, ImageEffectsCoverTheirRectangleOrTheView) {
    Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN}});
    game.PutLeader({46, 22});
    game.Step(90);
    game.Shot("field_desert");
    // The effect covers a fixed rectangle of cells of 0.24: its left edge at column 44 gives
    // 10.56, its top at row 20 gives -4.8, and 14 by 10 cells give 3.36 by 2.4.
    const Rect desert = ImageEffect().Bounds();
    EXPECT_NEAR(desert.x, 44 * 0.24f, 1e-3f);
    EXPECT_NEAR(desert.Top(), -20 * 0.24f, 1e-3f);
    EXPECT_NEAR(desert.width, 14 * 0.24f, 1e-3f);
    EXPECT_NEAR(desert.height, 10 * 0.24f, 1e-3f);

    game.GoToMap(DUNGEON);
    game.TalkThrough();
    // Checked on arrival and again after a battle. The walk comes first each time, so the mist has
    // to have followed the view.
    for (const bool after_battle : {false, true}) {
        if (after_battle) game.StartBattle(0);
        if (after_battle) game.LeaveBattle();
        game.Walk({1, 0}, 10);
        // The mist is 5% wider than the view and shares its centre, so no bare edge shows.
        const Rect mist = ImageEffect().Bounds(), view = Camera::Main()->ViewInWorld();
        EXPECT_NEAR(mist.width, view.width * 1.05f, 1e-3f);
        EXPECT_NEAR((mist.Center() - view.Center()).Length(), 0, 1e-3f);
        const Vec4 hole = ImageEffect().Shared()->Get<Vec4>("_HolePos");
        EXPECT_LT((Vec2{hole.x, hole.y} - game.InWindow(game.LeaderCell())).Length(), 40);
        EXPECT_EQ(ImageEffect().Shared()->Get<float>("_HoleSize"), 200);  // in a window that is 540 pixels high
    }

    game.GoToMap(TOWN);  // the end of the run brings the flags from before it back
    game.Events().ms_EV_EF_ON(ConstantName::FLG_CANCEL_EDIT);
    game.GoToMap(WORLD);
    // With that flag set, the world map that had the desert effect above must have none.
    EXPECT_EQ(People().GetImgEffRoot()->ChildCount(), 0);
    EXPECT_THAT(Chests(), testing::IsEmpty());
}

}  // namespace
