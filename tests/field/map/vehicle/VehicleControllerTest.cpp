/*
 * Checks both vehicles of the world map: where they may be boarded, where they can go, where they
 * let the leader off, and what becomes of them in battles, menus, scripts, saves and map changes.
 * Each fixture test starts on the meadow with the flags of both vehicles set. Board and GetOff act
 * as the player would and return the refusal that was shown, and ExpectRiding then compares the
 * save, the field, the leader's picture, the camera and the button. One separate test covers the
 * ground check by itself.
 */
#include "field/map/vehicle/VehicleController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/data/MapDataObject.h"
#include "field/map/vehicle/VehicleGround.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"
#include "play/Game.h"
#include "play/Texts.h"
#include "savedata/SaveDataManager.h"

using namespace ConstantName;
using namespace Sample;

namespace {

constexpr int FLG_PEAKS_SEEN = 515;
constexpr Cell MEADOW = {14, 16}, RIVER = {10, 16}, SEA = {9, 10}, ISLAND = {12, 6}, PEAK = {31, 10};
constexpr Cell VILLAGE = {20, 14}, CAVE_MOUTH = {34, 9}, PIT = {40, 22};
constexpr int BEFORE_THE_CAVE = 1;  // a location
constexpr float WORLD_ZOOM = 2.5f, FLIGHT_ZOOM = 1.7f, FLIGHT_HEIGHT = 0.41f;

class VehicleControllerTest : public testing::Test {
protected:
    VehicleControllerTest() { m_game.PutLeader(MEADOW); }

    /// Returns the refusal, or nothing when the vehicle was boarded.
    std::string Board(eRider rider) {
        // The check comes first, and the vehicle is set up only if it agrees. Tests that call
        // Rider_SetupUI themselves skip both this check and the waiting in Settle, so they can
        // break into a take-off.
        if (m_game.Field().Rider_CheckRide(rider)) m_game.Field().Rider_SetupUI(rider, true, false);
        return Settle();
    }
    std::string GetOff() {
        m_game.Tap("ride_off_btn");
        return Settle();
    }
    std::string Settle() {
        // The message needs some frames to appear and has to be read before TalkThrough closes it.
        // The last frames let the change of vehicle finish.
        m_game.Step(20);
        const std::string refusal = Message();
        m_game.TalkThrough();
        m_game.Step(15);
        return refusal;
    }
    /// Checks everything that shows what the leader rides.
    void ExpectRiding(eRider rider, float ground_zoom = WORLD_ZOOM) {
        // The zoom given by the caller matters only on the ground, since a flight has its own.
        // Towns and caves use 3.5, so tests that end there must pass it.
        const UserCacheManager& cache = *UserCacheManager::Instance();
        const Chara_Xml& graphic = *m_game.Leader().Get<Chara_Xml>();
        const bool flies = rider == eRider::Ruro;
        EXPECT_EQ(m_game.Save().User_GetRiderType(), rider);
        EXPECT_EQ(m_game.Field().Rider_GetType(), rider);
        EXPECT_EQ(graphic.GetXmlData(), rider == eRider::None
                                            ? cache.PartyXmls_Get(0)
                                            : cache.Rider_GetXml(rider, m_game.Save().User_GetDidozeLevel()));
        EXPECT_FLOAT_EQ(MoveCamera::Main()->GetZoom(), flies ? FLIGHT_ZOOM : ground_zoom);
        EXPECT_FLOAT_EQ(graphic.CreateChildObject().Place.Local().y, flies ? FLIGHT_HEIGHT : 0);
        EXPECT_EQ(m_game.Shows("ride_off_btn"), rider != eRider::None);
    }
    /// Returns true if that music plays once the one before has faded out.
    bool Hears(int music) {
        // The name is compared repeatedly because the new music starts only after the old one has
        // faded.
        const std::string name = BgmNames::GetFileName(music);
        return m_game.Until([&] { return AudioManager::Instance()->BGM_GetPlayingName() == name; }, 120);
    }

    Game m_game{
        {.Map = WORLD, .Flags = {FLG_WORLD_SEEN, FLG_PEAKS_SEEN, FLG_LAMP_TAKEN, FLG_RIDER_DIDOZE, FLG_RIDER_RURO}}};
};

TEST(VehicleGroundTest, TheFirstPointThatRefusesDecides) {
    using enum VehicleGround::eVerdict;
    // Points are judged in order. On the world map {4, 0, -1} meets the peak's 0 first and gives
    // OnPeak, while {-1, 0, 4} fails on its first point and gives TooTight. Heights 8 and 9 fit
    // only where the sea is allowed, and outside the world map 0 is ordinary ground.
    const struct {
        std::vector<int> Steps;
        bool IsWorldMap, AllowSea;
        VehicleGround::eVerdict Verdict;
    } CASES[] = {
        {{4, 5, 4}, true, false, Fits},     {{4, 5, 6}, true, false, TooTight}, {{4, -1, 4}, true, true, TooTight},
        {{8, 9, 9}, true, false, TooTight}, {{8, 9, 9}, true, true, Fits},      {{8, 8, 8}, true, false, TooTight},
        {{0, 0, 1}, false, false, Fits},    {{4, 0, -1}, true, false, OnPeak},  {{-1, 0, 4}, true, false, TooTight},
    };
    // The pointer difference prints the index of the failing case.
    for (const auto& one : CASES)
        EXPECT_EQ(VehicleGround::Check(one.Steps, one.IsWorldMap, one.AllowSea), one.Verdict) << &one - CASES;
}

TEST_F(VehicleControllerTest, TheSeaVehicleCrossesWaterFromItsSecondLevel) {
    ASSERT_EQ(Board(eRider::Didoze), "");
    ExpectRiding(eRider::Didoze);
    // Without the level flags the water stops the vehicle, although the same key is held for long
    // enough to go further.
    m_game.Walk({-1, 0}, 120);
    EXPECT_EQ(m_game.LeaderCell().x, 12);  // the river begins in the next column
    ASSERT_EQ(GetOff(), "");

    // The flags are set while the leader is on foot, and he boards again afterwards. The flight
    // test sets only the second of them and can use the sea as well, so that is the one that opens
    // the water.
    m_game.Events().ms_EV_EF_ON(FLG_RIDER_DIDOZE_LV1);
    m_game.Events().ms_EV_EF_ON(FLG_RIDER_DIDOZE_LV2);
    m_game.PutLeader(MEADOW);
    ASSERT_EQ(Board(eRider::Didoze), "");
    ASSERT_TRUE(m_game.WalkTo(RIVER)) << m_game.LeaderCell();
    EXPECT_EQ(GetOff(), "ここでは降りられません");
    ASSERT_TRUE(m_game.WalkTo(SEA)) << m_game.LeaderCell();
    m_game.Step(60);
    m_game.Shot("field_sea");
    EXPECT_EQ(GetOff(), "ここでは降りられません");
    // A refused exit must leave everything as it was, including the picture and the button.
    ExpectRiding(eRider::Didoze);
    ASSERT_TRUE(m_game.WalkTo(RIVER) && m_game.WalkTo(MEADOW)) << m_game.LeaderCell();
    EXPECT_EQ(GetOff(), "");
    ExpectRiding(eRider::None);
}

TEST_F(VehicleControllerTest, TheSeaVehicleFindsWaysThatAreWideEnough) {
    constexpr Cell NORTH_OF_THE_MILL = {15, 17}, SOUTH_OF_THE_MILL = {15, 20};
    constexpr Cell ROAD = {24, 17}, UNDER_THE_SIGN = {29, 17}, IN_THE_CORNER = {23, 33};
    constexpr Cell BESIDE_A_ROCK = {30, 19}, TOO_NARROW = {25, 14};
    constexpr Cell ROCK_BESIDE_THE_WAY_OUT = {20, 34}, SIDE_OF_THE_WAY_OUT = {20, 35};
    ASSERT_EQ(Board(eRider::Didoze), "");
    m_game.PutLeader(NORTH_OF_THE_MILL);
    // Start and goal lie in the same column with the mill in between, so a straight push would get
    // stuck; the tap has to find a way round that is wide enough for the vehicle.
    m_game.TapAt(Game::InWindow(SOUTH_OF_THE_MILL));
    m_game.Step(240);
    EXPECT_EQ(m_game.LeaderCell(), SOUTH_OF_THE_MILL);
    m_game.PutLeader(ROAD);
    m_game.TapAt(Game::InWindow(UNDER_THE_SIGN));
    m_game.Step(240);
    m_game.TapAt(Game::InWindow(BESIDE_A_ROCK));
    m_game.Step(120);
    EXPECT_EQ(m_game.LeaderCell(), BESIDE_A_ROCK);
    ASSERT_TRUE(m_game.WalkTo({27, 16})) << m_game.LeaderCell();
    m_game.TapAt(Game::InWindow(TOO_NARROW));
    // No place is checked here, only that the leader gives up his target within the time instead
    // of pushing against the walls.
    EXPECT_TRUE(m_game.Until([] { return !Game::Leader().Tgt_IsEnable(); }, 90)) << "it pushes on and on";
    ASSERT_TRUE(m_game.WalkTo({34, 12})) << m_game.LeaderCell();
    for (const Cell before_the_cave : {Cell{34, 12}, {34, 11}}) {
        // Taps four rows above the cave mouth and one row below it, rows 5 and 10, must not lead
        // inside, from either starting cell. Only the tap on the mouth itself does so afterwards.
        for (const int from_cave : {-4, 1}) {
            m_game.PutLeader(before_the_cave);
            m_game.TapAt(Game::InWindow({CAVE_MOUTH.x, CAVE_MOUTH.y + from_cave}));
            m_game.Step(120);
            ASSERT_EQ(m_game.MapName(), WORLD) << "the cave is not meant " << before_the_cave << ' ' << from_cave;
        }
    }
    m_game.TapAt(Game::InWindow(CAVE_MOUTH));
    EXPECT_TRUE(m_game.Until([] { return Game::MapName() == CAVE; }, 300));
    m_game.WaitUntilFree();
    m_game.PutLeader(IN_THE_CORNER);
    // Leaves the corner diagonally, down and to the right, and the next line proves that the
    // vehicle did not get wedged there.
    m_game.Walk({1, -1}, 60);
    EXPECT_TRUE(m_game.WalkTo({20, 30})) << m_game.LeaderCell();
    // The two taps are one row apart: row 34 is rock and must keep the leader in the cave, while
    // row 35 counts as the way out.
    m_game.TapAt(Game::InWindow(ROCK_BESIDE_THE_WAY_OUT));
    m_game.Step(120);
    ASSERT_EQ(m_game.MapName(), CAVE);
    m_game.TapAt(Game::InWindow(SIDE_OF_THE_WAY_OUT));
    EXPECT_TRUE(m_game.Until([] { return Game::MapName() == WORLD; }, 300));
}

TEST_F(VehicleControllerTest, TheSkyVehicleFliesOverEverythingAndLandsWhereThereIsRoom) {
    ASSERT_EQ(Board(eRider::Ruro), "");
    ExpectRiding(eRider::Ruro);
    ASSERT_TRUE(m_game.WalkTo(PEAK));
    m_game.Step(60);
    m_game.Shot("field_flight");
    m_game.Walk({0, 1}, 120);
    EXPECT_EQ(m_game.LeaderCell().y, 3) << "further north it would leave the picture";
    // The tap aims at row 1, beyond the northern limit, so the flight has to end in the right
    // column on row 3 and drop its target there.
    m_game.TapAt(Game::InWindow({PEAK.x - 5, 1}));
    m_game.Until([] { return !Game::Leader().Tgt_IsEnable(); }, 60);
    EXPECT_EQ(m_game.LeaderCell(), (Cell{PEAK.x - 5, 3}));
    ASSERT_TRUE(m_game.WalkTo(PEAK));
    EXPECT_EQ(GetOff(), "ここでは降りられません");
    EXPECT_EQ(Board(eRider::Didoze), "ここで乗ることはできません");
    ASSERT_TRUE(m_game.WalkTo({20, 14}));  // the village's warp does not take it
    m_game.PutLeader(ISLAND);              // above a chest
    EXPECT_EQ(GetOff(), "ここでは降りられません");
    EXPECT_FALSE(m_game.Shows("check_btn")) << "nobody opens a chest from the sky";
    m_game.PutLeader(RIVER);
    EXPECT_EQ(GetOff(), "ここでは降りられません");
    m_game.PutLeader(SEA);
    // Over water, before the second level, the sea vehicle is refused with the message about
    // narrow places, and the leader stays in the air.
    EXPECT_THAT(Board(eRider::Didoze), testing::HasSubstr("狭い通路や壁際"));
    ExpectRiding(eRider::Ruro);

    // With this flag the leader can change from one vehicle to the other over the open sea, in
    // both directions, without touching land.
    m_game.Events().ms_EV_EF_ON(FLG_RIDER_DIDOZE_LV2);
    EXPECT_EQ(Board(eRider::Didoze), "");
    ExpectRiding(eRider::Didoze);
    EXPECT_EQ(Board(eRider::Ruro), "");
    ExpectRiding(eRider::Ruro);
    m_game.PutLeader(MEADOW);
    m_game.Push(Game::CIRCLE);
    // The circle button has to do the same as the button on the screen.
    EXPECT_EQ(Settle(), "");
    ExpectRiding(eRider::None);
}

TEST_F(VehicleControllerTest, TheSkyVehicleComesBackFromTheEdgeOfTheMap) {
    m_game.PutLeader({22, 1});
    ASSERT_EQ(Board(eRider::Ruro), "");
    EXPECT_EQ(m_game.LeaderCell(), (Cell{22, 3})) << "it takes off into the picture";
    m_game.PutLeader(MEADOW);
    ASSERT_EQ(GetOff(), "");

    m_game.PutLeader({60, 20});
    m_game.Walk({1, 0}, 120);
    // Taken on foot at the eastern end, where a walker gets further than a flight may. Boarding
    // must therefore pull the leader back to the west, and pushing east again must not move him.
    const float edge = m_game.Leader().GetPosition().x;
    ASSERT_EQ(Board(eRider::Ruro), "");
    const float in_the_sky = m_game.Leader().GetPosition().x;
    EXPECT_LT(in_the_sky, edge) << "the ship takes off into the picture";
    m_game.Walk({1, 0}, 30);
    EXPECT_NEAR(m_game.Leader().GetPosition().x, in_the_sky, 0.01f);
    // Puts the flying leader outside the limits of the flight on purpose. A tap further inside has
    // to bring him back instead of leaving him stuck there.
    m_game.Leader().Move_SetPosition({edge, m_game.Leader().GetPosition().y});  // as in older saves
    m_game.TapAt(Game::InWindow({56, 16}));
    m_game.Until([] { return !Game::Leader().Tgt_IsEnable(); }, 60);
    EXPECT_EQ(m_game.LeaderCell(), (Cell{56, 16}));
    EXPECT_EQ(GetOff(), "");
    ExpectRiding(eRider::None);
}

TEST_F(VehicleControllerTest, AFlightOutlastsABattleAndTheMenuButNotAMapChange) {
    m_game.Save().User_SetDefaultRider(eRider::Ruro);
    m_game.GoToMap(WORLD);
    ExpectRiding(eRider::Ruro);
    // The default vehicle and the kept one are the same here, and having both must still end in
    // one proper flight.
    m_game.Field().Load_RequestMapChange(WORLD, 0, false, false, false,
                                         true);  // keeps the vehicle, and has the default too
    m_game.WaitUntilFree();
    ExpectRiding(eRider::Ruro);
    m_game.StartBattle(0);
    m_game.LeaveBattle();
    ExpectRiding(eRider::Ruro);
    // The flight's music has to return after the battle, and landing further down has to bring
    // back the map's own.
    EXPECT_TRUE(Hears(BGM_RURO));
    m_game.OpenMenu();
    m_game.CloseMenu();
    m_game.PutLeader(MEADOW);
    ASSERT_EQ(GetOff(), "");
    ExpectRiding(eRider::None);
    EXPECT_TRUE(Hears(LoadDataManager::Instance()->Map_GetBGM(UserCacheManager::m_map_data_p, false)));

    ASSERT_EQ(Board(eRider::Ruro), "");
    EXPECT_TRUE(Hears(BGM_RURO));
    m_game.GoToMap(TOWN);
    ExpectRiding(eRider::None, 3.5f);
}

TEST_F(VehicleControllerTest, AScriptEndsAFlightAtAnyMoment) {
    ASSERT_EQ(Board(eRider::Ruro), "");
    m_game.StartScript("EV_PLAYER_RIDER_OFF_2");
    // After this command only the picture is compared: the leader looks as he does on foot. The
    // next command has to restore the whole flight.
    EXPECT_EQ(m_game.Leader().Get<Chara_Xml>()->GetXmlData(), UserCacheManager::Instance()->PartyXmls_Get(0));
    m_game.StartScript("EV_PLAYER_RIDER_REVERT");
    ExpectRiding(eRider::Ruro);

    m_game.PutLeader(ISLAND);  // above a chest
    // The player's own button refuses to land above a chest, but a script may do it. The leader
    // then stands on a blocked cell and must still be able to walk off it.
    m_game.StartScript("EV_PLAYER_RIDER_OFF");
    ExpectRiding(eRider::None);
    m_game.Walk({0, -1}, 30);
    EXPECT_NE(m_game.LeaderCell(), ISLAND);

    m_game.Field().Rider_SetupUI(eRider::Ruro, true, false);
    // These 30 frames end within the take-off, which is not yet half done after 45. The script has
    // to win, and the take-off must not put the leader back into the air later on.
    m_game.Step(30);
    m_game.StartScript("EV_PLAYER_RIDER_OFF");
    m_game.Step(120);
    ExpectRiding(eRider::None);
    m_game.OpenMenu();
}

TEST_F(VehicleControllerTest, OnlyTheThirtyFourthWarpTakesAFlyingLeader) {
    auto& warps = UserCacheManager::Instance()->GetMapData(WORLD, false)->m_warp_datas;
    // Fills all 34 places with a warp to the cave in column 15, then turns the last one into a
    // warp to the town in column 18. Flying east from column 13, the leader crosses the first 33
    // before he gets to the last, so ending up in the town shows that they ignored him.
    warps.assign(34, {.m_coll_rect = {15, 16, 1, 1}, .m_goto_map_name = CAVE, .m_icn_add = {}});
    warps.back() = {.m_coll_rect = {18, 16, 1, 1}, .m_goto_map_name = TOWN, .m_icn_add = {}};
    // The warps are changed in the cached map data before this command loads the map again.
    m_game.StartScript("EV_MAP_GOTO_RIDER_RURO \"" + Utf8(WORLD) + "\" 13 16");
    m_game.WaitUntilFree();
    ExpectRiding(eRider::Ruro);
    m_game.Walk({1, 0}, 90);
    m_game.WaitUntilFree();
    EXPECT_EQ(m_game.MapName(), TOWN);
    ExpectRiding(eRider::None, 3.5f);
}

TEST_F(VehicleControllerTest, TheSeaVehicleGoesThroughDoorsAndWaitsOutsideTheVillage) {
    m_game.PutLeader({VILLAGE.x - 2, VILLAGE.y + 3});
    ASSERT_EQ(Board(eRider::Didoze), "");
    // Starts at column 18, two to the left of the gate, and goes up until something stops it. The
    // long push to the right then passes the gate and must not count as entering.
    m_game.Walk({0, 1}, 60);
    m_game.Walk({1, 0}, 120);
    ASSERT_EQ(m_game.MapName(), WORLD) << "it only passes the gate";
    EXPECT_GT(m_game.LeaderCell().x, VILLAGE.x + 1);
    // The result is not checked, since the map changes on the way and the goal cell belongs to the
    // old one.
    m_game.WalkTo(VILLAGE);
    m_game.WaitUntilFree();
    ASSERT_EQ(m_game.MapName(), TOWN);
    ExpectRiding(eRider::None, 3.5f);

    m_game.GoToMap(WORLD, BEFORE_THE_CAVE);
    ASSERT_EQ(Board(eRider::Didoze), "");
    // With a fourfold scale each frame covers more time and so a longer way. It must be set back
    // before the wait, because the scale belongs to the whole clock and not to this test's game.
    Clock::SetScale(4);  // as on a slow machine, where it stops further away from the walls
    m_game.Walk({0, 1}, 60);
    Clock::SetScale(1);
    m_game.WaitUntilFree();
    ASSERT_EQ(m_game.MapName(), CAVE);
    ExpectRiding(eRider::Didoze, 3.5f);
}

TEST_F(VehicleControllerTest, TheSeaVehicleCanBeCalledAtTheEdgeOfAPit) {
    constexpr Cell SOUTH_OF_IT = {PIT.x, PIT.y + 1};
    constexpr Vec2 OVER_ITS_RIM = {9.878f, -5.398f};  // as far as in older saves
    m_game.Events().ms_EV_EF_ON(FLG_LORD_BEATEN);
    m_game.PutLeader(SOUTH_OF_IT, ePlayDir::Up);
    ASSERT_EQ(Board(eRider::Didoze), "");
    // Overwrites only the saved position, after boarding and before saving, so that loading puts
    // the vehicle there. The x of 9.878 lies in column 41, just past the pit's right edge at 41 *
    // 0.24 = 9.84, and the y lies in the pit's own row 22.
    m_game.Save().User_SetPlayerPos(OVER_ITS_RIM);
    ASSERT_TRUE(m_game.Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST));
    m_game.LoadFromMenu(SaveDataManager::FILE_SLOT_LAST);
    m_game.Step(10);
    ASSERT_TRUE(m_game.IsFree());
    ExpectRiding(eRider::Didoze);
    // Left, right and down all lead away from the pit and must not drop the leader into it. Only
    // the push upwards at the end may do that.
    for (const Vec2 away : {Vec2{-1, 0}, Vec2{1, 0}, Vec2{0, -1}}) {
        m_game.PutLeader(SOUTH_OF_IT, ePlayDir::Up);
        m_game.Walk(away, 30);
        ASSERT_TRUE(m_game.IsFree()) << away.x << " " << away.y;
    }
    m_game.PutLeader(SOUTH_OF_IT, ePlayDir::Up);
    EXPECT_TRUE(m_game.WalkTo({PIT.x + 3, PIT.y})) << "a tap leads away from it too";
    m_game.PutLeader(SOUTH_OF_IT, ePlayDir::Up);
    m_game.Walk({0, 1}, 30);
    EXPECT_TRUE(m_game.Until([] { return Game::MapName() == CAVE; }, 300));
}

TEST_F(VehicleControllerTest, TheUsualVehicleHasRoomWhereverTheWorldIsEntered) {
    m_game.Save().User_SetDefaultRider(eRider::Didoze);
    // If an arrival were too tight the leader would come out on foot, so finding him in the
    // vehicle proves that there is room at each of the three places.
    for (const int location : {0, BEFORE_THE_CAVE, 2}) {
        m_game.GoToMap(WORLD, location);
        ExpectRiding(eRider::Didoze);
    }
}

TEST_F(VehicleControllerTest, AScriptWaitsUntilTheLeaderHasTakenOff) {
    constexpr int HALF_A_TAKE_OFF = 45;
    ASSERT_EQ(Board(eRider::Didoze), "");
    // Changes from one vehicle to the other, and the script begins before the change is complete.
    // The talk may only go on from a finished flight, which is why the full check follows it.
    m_game.Field().Rider_SetupUI(eRider::Ruro, true, false);
    m_game.Step(HALF_A_TAKE_OFF);
    m_game.StartScript(R"(EV_TALK_PLAYER 100 0 "" "Up!%w%F")");
    m_game.TalkThrough();
    ExpectRiding(eRider::Ruro);

    ASSERT_EQ(GetOff(), "");
    m_game.Field().Rider_SetupUI(eRider::Ruro, true, false);
    m_game.Step(HALF_A_TAKE_OFF);
    // Here the map itself changes during the take-off. The player must get control back in the
    // cave, and the minimap has to be on the screen again.
    m_game.StartScript("EV_MAP_CHANGE_2 \"" + Utf8(CAVE) + "\" 0");
    m_game.WaitFor("the cave", [this] { return m_game.MapName() == CAVE && m_game.IsFree(); });
    EXPECT_TRUE(m_game.Shows("minimap_ctrl"));
}

TEST_F(VehicleControllerTest, TheSeaVehicleStaysOnUnlessTheArrivalIsTooTight) {
    ASSERT_EQ(Board(eRider::Didoze), "");
    m_game.GoToMap(CAVE);
    ExpectRiding(eRider::Didoze, 3.5f);

    // One cell below the coast
    UserCacheManager::Instance()->GetMapData(WORLD, false)->m_locat_datas = {{.m_pos_x = 14, .m_pos_y = 12}};
    // The map now has a single place of arrival, too close to the coast for the vehicle. The
    // leader comes out on foot, and the walk to the meadow shows that he is not shut in.
    m_game.GoToMap(WORLD);
    ExpectRiding(eRider::None);
    EXPECT_TRUE(m_game.WalkTo(MEADOW));
}

}  // namespace
