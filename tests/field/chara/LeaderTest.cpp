/*
 * Walks the leader over small maps and measures where he ends, how fast he goes, which way he
 * faces and what trails him: followers, lantern and camera. Stage builds a map with its people and
 * chests, Walk or StepOfOneFrame holds a direction for some frames, and the position is compared
 * with the one At gives for a cell. A frame lasts a sixtieth of a second, so a step times 60 is a
 * speed. Rows count downwards while y grows upwards.
 */
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "field/chara/FieldFixture.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/party/FollowController.h"
#include "field/chara/party/SubPlayerController.h"
#include "field/map/objects/TreasureController.h"
#include "field/map/route/AStar.h"

namespace {

class LeaderTest : public FieldFixture {
protected:
    /// Also puts the leader on 'L', a person on 'N' and a chest on 'C'. On '!' the leader stands inside a person.
    void Stage(const std::vector<std::string>& rows) {
        UseMap(rows);
        Vec2 start = At(0, 0);
        for (int y = 0; y < std::ssize(rows); ++y) {
            for (int x = 0; x < std::ssize(rows[y]); ++x) {
                const char cell = rows[y][x];
                if (cell == 'L' || cell == '!') start = At(x, y);
                // The id tells the cell: row 1, column 2 gives 102, the number by which a test
                // further down looks its person up.
                if (cell == 'N' || cell == '!') AddNpc(Person(y * 100 + x, x, y));
                if (cell == 'C') AddChest(At(x, y));
            }
        }
        // Comes last, because PlaceLeader ends with CheckStartContain, and the person of a '!'
        // must already stand there by then.
        PlaceLeader(start);
    }
    // The tests that draw a 'C' call LoadTables beforehand.
    void AddChest(Vec2 place) {
        Object& chest = Characters->GetTrsrData().Make(Object::FindTag("Map/TreasureData").Get());
        chest.Get<TreasureController>()->Register(0, -1, Sheet("XmlAnim_Other/other_roguelike"), {}, false, 1);
        chest.Place.SetWorld(place);
    }
    void Ride(eRider rider) { SaveDataManager::Instance()->User_SetRiderEnable(rider != eRider::None, rider); }
    // Walk lets go of the direction after its frame, but the next call takes it up before another
    // frame runs, so speed goes on building from call to call.
    Vec2 StepOfOneFrame(Vec2 direction, bool runs = false) {
        const Vec2 before = m_leader->GetPosition();
        Walk(direction, 1, runs);
        return m_leader->GetPosition() - before;
    }
};

TEST_F(LeaderTest, GainsSpeedRunsAndNeverJumps) {
    // Each frame multiplies the speed by 1.2, from 0.6 to 0.72 and 0.864; the next would be 1.037
    // and is cut to the walking limit of 0.9.
    for (const float speed : {0.6f, 0.72f, 0.864f, 0.9f, 0.9f})
        EXPECT_NEAR(StepOfOneFrame(RIGHT).x * 60, speed, 0.001f);
    EXPECT_NEAR(StepOfOneFrame(RIGHT, true).x * 60, 1.8f, 0.001f);
    EXPECT_THAT(StepOfOneFrame({1, -0.7f}) * 60, IsNear(Util::UnitVector2RightDown() * 0.9f, 0.001f));

    Clock::SetScale(30);
    // At scale 30 the step would be 0.9 / 60 * 30 = 0.45. It is held at 0.12, so a long frame
    // cannot make him leap over what lies between.
    EXPECT_NEAR(StepOfOneFrame(RIGHT).x, 0.12f, 0.0001f);
    Clock::SetScale(1);

    EXPECT_EQ(StepOfOneFrame({}), Vec2());
    EXPECT_TRUE(m_leader->Move_IsEnable()) << "it brakes";
    Frame(2);
    EXPECT_FALSE(m_leader->Move_IsEnable());
}

TEST_F(LeaderTest, VehiclesAreFaster) {
    PlaceLeader(At(2, 4));
    // Five frames bring him to the full 0.9, so the next step shows the vehicle's factor alone.
    Walk(RIGHT, 5);
    Ride(eRider::Didoze);
    EXPECT_NEAR(StepOfOneFrame(RIGHT).x * 60, 0.9f * 1.125f, 0.001f);
    Events.ms_EV_EF_ON(ConstantName::FLG_RIDER_DIDOZE_LV1);
    EXPECT_NEAR(StepOfOneFrame(RIGHT).x * 60, 0.9f * 1.25f, 0.001f);
    Ride(eRider::Ruro);
    EXPECT_NEAR(StepOfOneFrame(RIGHT, true).x * 60, 0.8f * 2 * 2, 0.001f);
}

TEST_F(LeaderTest, StopsAtWhatBlocksIt) {
    LoadTables();
    // A '.' has level 4: from it 5 lets him on, while 6 and 2 stop him, being two levels off. In
    // "L567" each step climbs by one, so he reaches the last cell. The three rides end 0.06 to the
    // left of a cell's position.
    const struct {
        const char* What;
        std::vector<std::string> Map;
        Vec2 Direction;
        Vec2 End;
        eRider Rider = eRider::None;
        bool IsSeaworthy = false;
    } cases[] = {
        {"left edge", {"..L.."}, LEFT, At(0, 0)},
        {"lower edge", {"L", ".", "."}, DOWN, At(0, 2)},
        {"wall", {"L..#."}, RIGHT, At(2, 0)},
        {"one level at a time", {"L567"}, RIGHT, At(3, 0)},
        {"two levels up", {"L.66"}, RIGHT, At(1, 0)},
        {"two levels down", {"L.22"}, RIGHT, At(1, 0)},
        {"person", {"L..N."}, RIGHT, At(2, 0)},
        {"chest", {"L..C."}, RIGHT, At(2, 0)},
        {"out of a person, and only out of that one", {"!..N."}, RIGHT, At(2, 0)},
        {"along a wall", {"####", "L..."}, {1, 1}, At(3, 1)},
        {"sea on foot", {"L899"}, RIGHT, At(0, 0)},
        {"flying",
         {"......", "......", "......", "......", ".L#N9.", "......"},
         RIGHT,
         At(5, 4) - Vec2{0.06f, 0},
         eRider::Ruro},
        {"boat before the sea", {"..8899", ".L8899", "..8899"}, RIGHT, At(1, 1) - Vec2{0.06f, 0}, eRider::Didoze},
        {"boat on the sea", {"..8899", ".L8899", "..8899"}, RIGHT, At(5, 1) - Vec2{0.06f, 0}, eRider::Didoze, true},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.What);
        Ride(one.Rider);
        Events.ms_EV_EF_SET(ConstantName::FLG_RIDER_DIDOZE_LV2, one.IsSeaworthy);
        Stage(one.Map);
        // The first boat must come to rest 0.06 left of the cell it is drawn on. From 0.1 left it
        // has 0.04 to go, more than the tolerance of 0.025, so a boat that does not move fails.
        if (one.Rider == eRider::Didoze) PlaceLeader(m_leader->GetPosition() - Vec2{0.1f, 0});
        Walk(one.Direction, 100);
        EXPECT_THAT(m_leader->GetPosition(), IsNear(one.End, 0.025f));
    }
}

TEST_F(LeaderTest, WalksOutOfAWallAndNotBackIn) {
    // Without an 'L' he starts on the first cell, inside the wall. He may walk out to the right,
    // but on the way back the wall in column 1 stops him at column 2.
    Stage({"##..#."});
    Walk(RIGHT, 100);
    EXPECT_THAT(m_leader->GetPosition(), IsNear(At(3, 0), 0.02f));
    Walk(LEFT, 100);
    EXPECT_THAT(m_leader->GetPosition(), IsNear(At(2, 0), 0.02f));
}

TEST_F(LeaderTest, SlipsIntoADoorThatIsNearEnough) {
    for (const auto& [aside, gets_through] : {std::pair{0.05f, true}, {-0.15f, true}, {0.18f, true}, {0.3f, false}}) {
        Stage({".....", "##.##", ".....", "....."});
        PlaceLeader(At(2, 3) + Vec2{aside, 0});
        Walk(UP, 150);
        EXPECT_EQ(m_leader->GetPosition().y > At(2, 1).y, gets_through) << aside;
    }
}

TEST_F(LeaderTest, SlipsIntoAGapBesideACliff) {
    // A 6 or 7 is too high to step on from the floor of level 4, so it bounds the gap as a wall
    // does. The last gap climbs to 5 between two cliffs of 7.
    for (const char* gap : {"66.##", "##.66", "77577"}) {
        for (const float aside : {-0.05f, -0.02f, 0.02f, 0.05f}) {
            Stage({gap, gap, ".....", "....."});
            PlaceLeader(At(2, 3) + Vec2{aside, 0});
            Walk(UP, 150);
            EXPECT_GT(m_leader->GetPosition().y, At(2, 1).y) << gap << " " << aside;
        }
    }
}

TEST_F(LeaderTest, WalksARouteAroundPeopleAndChestsAndGivesUpABlockedOne) {
    LoadTables();
    Stage({"L.N..", "..C..", "....."});
    Managers.Tag = "SingletonObject";
    AStar& finder = Managers.Add<AStar>();
    // The finder is given bare ground of level 4; people and chests come in through CreateObjColls
    // before each search.
    finder.CacheCreate(5, 3, std::vector<bool>(15), std::vector<int16_t>(15, 4));
    // The order matters: obstacles first, then the search over cells, then the places made from
    // its result, and Tgt_Register last to set the leader going.
    const auto set_out = [&](int from_x, int to_x) {
        Characters->CreateObjColls(finder);
        finder.RootSearch(from_x, 0, to_x, 0, false, false, false, false);
        finder.CreateRootsPos(At(to_x, 0));
        m_leader->Tgt_Register();
    };
    set_out(0, 4);
    ASSERT_TRUE(Until([&] { return !m_leader->Tgt_IsEnable(); }, 100));
    EXPECT_THAT(m_leader->GetPosition(), IsAt(At(4, 0)));

    set_out(4, 0);
    AddNpc(Person(9, 2, 2));  // steps into the only gap
    Frame(100);
    // The route was laid before the person came. He goes on trying for a while, then gives up on
    // the side he came from, right of column 2.
    EXPECT_TRUE(m_leader->Tgt_IsEnable());
    ASSERT_TRUE(Until([&] { return !m_leader->Tgt_IsEnable(); }, 400));
    EXPECT_GT(m_leader->GetPosition().x, At(2, 0).x);

    Stage({"!....", ".....", "....."});
    set_out(0, 4);
    ASSERT_TRUE(Until([&] { return !m_leader->Tgt_IsEnable(); }, 100));
    EXPECT_THAT(m_leader->GetPosition(), IsAt(At(4, 0))) << "a route leads out of a person too";

    for (const float overhang : {0.005f, 0.02f, 0.09f}) {  // of a person who stands between two cells
        Stage({"L....", "..N..", "....."});
        // The person of row 1, column 2 is pushed up a little into row 0, along which the straight
        // way runs.
        Characters->NPC_GetTransform(102)->Place.SetWorld(At(2, 1) + Vec2{0, overhang});
        set_out(0, 4);
        ASSERT_TRUE(Until([&] { return !m_leader->Tgt_IsEnable(); }, 400));
        EXPECT_THAT(m_leader->GetPosition(), IsAt(At(4, 0))) << overhang;
    }

    Stage({"L....", ".....", "....."});
    auto& speed = *m_leader->Get<CharacterMoveCustom>();
    speed.SpeedMin = speed.SpeedMax = 1.1f;  // no whole number of steps for a cell
    set_out(0, 4);
    for (int frame = 0; frame < 20; ++frame) {
        const Vec2 before = m_leader->GetPosition();
        Frame();
        // A route is walked at twice 1.1, or 0.0367 a frame. Reaching a cell's position within a
        // step must not cut it short, so the rest of the step has to go into the next stretch.
        EXPECT_NEAR((m_leader->GetPosition() - before).Length(), 2 * 1.1f / 60, 0.0005f) << frame;
    }

    AStar::ROOT_POS_INDEX = 0;
    m_leader->Tgt_Register();
    EXPECT_FALSE(m_leader->Tgt_IsEnable());
}

TEST_F(LeaderTest, APushCountsAsWalking) {
    for (int i = 0; i < 5; ++i) m_leader->Move_Update(true, {0.1f, 0});
    EXPECT_THAT(m_leader->GetPosition(), IsAt(At(0, 0) + Vec2{0.5f, 0}));
    // The five pushes add up to 0.5. The first question uses up the distance gathered, so the
    // second gets a no.
    EXPECT_TRUE(m_leader->CheckMoveDistanceOverOneChipSize());
    EXPECT_FALSE(m_leader->CheckMoveDistanceOverOneChipSize());
}

TEST_F(LeaderTest, FacesEightWaysOnBothKindsOfSheet) {
    using enum ePlayDir;
    const struct {
        ePlayDir Way, OnFour;
        int NumberOnFour;
    } cases[] = {{Down, Down, 0}, {Down_Right, Down, 0}, {Right, Right, 1}, {Up_Right, Up, 2},
                 {Up, Up, 2},     {Up_Left, Up, 2},      {Left, Left, 3},   {Down_Left, Down, 0}};
    const auto& eight = *m_leader->Get<Chara_Xml>();
    auto& four = *AddNpc(Person(1, 9, 9)).Get<Chara_Xml>();
    for (const auto& [way, on_four, number_on_four] : cases) {
        SCOPED_TRACE(static_cast<int>(way));
        PlaceLeader(At(4, 4));
        Walk(eAnimDirExtension::GetVector(way), 2);
        EXPECT_EQ(eight.m_dir, way);
        // The eight-way sheet counts its walk from 8 and its standing from 0. The four-way sheet
        // counts its walk from 4 and folds slanting ways into up or down: Up_Left gives 4 + 2 = 6.
        EXPECT_EQ(eight.GetCtrl()->GetAnimationNumber(), 8 + static_cast<int>(way));
        Frame();
        EXPECT_EQ(eight.GetCtrl()->GetAnimationNumber(), static_cast<int>(way));

        four.SetAnimationFromDirection(eAnimDirExtension::GetVector(way), eFixActionType::Move, false);
        EXPECT_EQ(four.m_dir, on_four);
        EXPECT_EQ(four.GetCtrl()->GetAnimationNumber(), 4 + number_on_four);
    }
}

TEST_F(LeaderTest, TwoFollowersKeepTheirDistanceAroundACornerAndObeyScripts) {
    std::vector<BaseCharacterController*> chain = {m_leader.Get()};
    for (int i = 0; i < 2; ++i) {
        Object& object = Object::Create("follower");
        object.Add<FollowController>();
        object.Add<Chara_Xml>().Initialize(Sheet("XmlAnim_8/chara_main_02"), 0, 1);
        auto& follower = object.Add<SubPlayerController>();
        follower.m_coll_rect_skip = true;
        chain.back()->Follow_GetCtrl()->SetFollowTarget(&follower);
        chain.push_back(&follower);
    }
    Frame();
    Characters->Player_PartyFollowInitialize();
    Walk(RIGHT, 70);
    const Vec2 corner = m_leader->GetPosition();
    Walk(DOWN, 35);
    const float past_corner = corner.y - m_leader->GetPosition().y;
    ASSERT_GT(past_corner, 0.4f);
    EXPECT_THAT(chain[1]->GetPosition(), IsNear(m_leader->GetPosition() + Vec2{0, 0.4f}, 0.002f));
    // The second follower is 0.8 behind along the path, not in a straight line. With the leader
    // 0.5 past the corner, he stands 0.3 left of it.
    EXPECT_THAT(chain[2]->GetPosition(), IsNear(corner - Vec2{0.8f - past_corner, 0}, 0.01f));

    // Scripts call a member of the party by 100 plus its id.
    LoadTables();
    SaveDataManager& save = *SaveDataManager::Instance();
    save.Priv_Initialize(false);
    for (int id = 0; id < 3; ++id) {
        save.Chr_SetEntry(id, false);
        save.Party_EntryByPos(id, id);
    }
    AddNpc(Person(ELDER, 9, 2));
    const auto facing = [&chain](size_t position) { return chain[position]->GetAnimCtrl()->m_dir; };
    RunToEnd("EV_C_DIR_NPC_2 101 3\nEV_PLAYER_DIR_NPC 101");
    EXPECT_EQ(facing(0), ePlayDir::Up);
    EXPECT_EQ(facing(1), ePlayDir::Right);
    // 100 is the leader, whom this command leaves alone, and 103 names nobody in a party of ids 0
    // to 2; neither may upset the script.
    RunToEnd("EV_C_DIR_PLAYER_2 101\nEV_C_DIR_NPC_2 100 3\nEV_C_DIR_PLAYER_2 103");
    EXPECT_EQ(facing(0), ePlayDir::Up) << "the leader is no follower";
    EXPECT_EQ(facing(1), ePlayDir::Down);

    EXPECT_GT(RunToEnd("EV_PLAYER_PARTY_CALL"), 20);
    EXPECT_THAT(chain[2]->GetPosition(), IsAt(m_leader->GetPosition()));
    RunToEnd("EV_PLAYER_POS_TO_NPC_2 3\nEV_PLAYER_PARTY_SHOW");
    EXPECT_THAT(chain[2]->GetPosition(), IsAt(At(9, 2)));
    EXPECT_FALSE(Characters->Player_CheckPartyExist());
}

TEST_F(LeaderTest, NoSeamBetweenTilesLiesOnThePixelsCentres) {
    MoveCamera& camera = *MoveCamera::Main();
    for (const float zoom : {1.7f, 2.5f, 3.5f}) {
        camera.SetZoom(zoom);
        const float pixel = camera.GetCameraRect().height / Device::WindowSize().y;
        for (const float shift : {0.0f, 0.25f, 0.5f, 0.75f}) {
            camera.ResetCamera(At(8, 5) + Vec2{shift, shift} * pixel);
            Frame(1);
            for (int line = 0; line < 16; ++line) {
                const float place = static_cast<float>(line) * CELL;
                const Vec2 seam = camera.CameraObject().WorldToScreen({place, -place}).xy();
                for (const float at : {seam.x, seam.y}) {
                    // A pixel's colour is taken at its centre, at a fraction of 0.5. A seam right
                    // there would leave it to rounding which tile is drawn.
                    EXPECT_GT(std::abs(at - std::floor(at) - 0.5f), 0.001f) << zoom << " " << shift << " " << line;
                }
            }
        }
    }
}

TEST_F(LeaderTest, ATurnSwingsTheLanternRound) {
    const auto hand = [this] { return m_leader->GetHand()->Place.Local().xy(); };
    Walk(RIGHT, 60);
    const Vec2 right = hand();
    Walk(LEFT, 1);
    EXPECT_LT((hand() - right).Length(), 0.1f) << "its light would leap";
    Walk(LEFT, 30);
    // Once the swing is over, the hand has arrived at the mirror image of its place on the right.
    EXPECT_THAT(hand(), IsNear(Vec2{-right.x, right.y}, 0.001f));
}

TEST_F(LeaderTest, TheCameraLagsAndStaysInsideTheMap) {
    MoveCamera& camera = *MoveCamera::Main();
    camera.SetTrakingTarget(&m_leader->Owner());
    UseMap(std::vector<std::string>(5, std::string(60, '.')));  // wider than the view, and lower
    PlaceLeader(At(30, 1));
    camera.SetTrakingPosition();
    Walk(RIGHT, 60);
    // He leads the camera by what he covers in 0.15 seconds: 0.9 * 0.15 = 0.135.
    EXPECT_NEAR(m_leader->GetPosition().x - camera.GetCameraRect().Center().x, 0.9f * 0.15f, 0.02f);
    // Five rows are lower than the view, so the camera stays at their middle, 2.5 cells down.
    EXPECT_NEAR(camera.GetCameraRect().Center().y, -2.5f * CELL, 0.001f);
    Frame(90);
    EXPECT_NEAR(camera.GetCameraRect().Center().x, m_leader->GetPosition().x, 0.001f);
    // At the edge it comes to rest as softly as behind somebody who stops.
    float last = 0, fastest = 0, hardest_brake = 0;
    for (int frame = 0; frame < 300; ++frame) {
        const float before = camera.GetCameraRect().Center().x;
        Walk(RIGHT, 1, true);
        const float step = camera.GetCameraRect().Center().x - before;
        fastest = std::max(fastest, step);
        // exchange hands back the step of the frame before, so this is the loss from one frame to
        // the next: a step of 0.030 followed by one of 0.024 counts as 0.006.
        hardest_brake = std::max(hardest_brake, std::exchange(last, step) - step);
    }
    EXPECT_LT(hardest_brake, 0.2f * fastest);
    EXPECT_NEAR(camera.GetCameraRect().Right(), 60 * CELL, 0.001f);
    EXPECT_THAT(camera.GetCameraRect().Size(), IsAt({4.876191f, 2.742857f}));
    camera.SetZoom(2.5f);
    EXPECT_THAT(MoveCamera::Get_16_9_Aspect_Rate(), IsAt({1, 1}));
}

}  // namespace
