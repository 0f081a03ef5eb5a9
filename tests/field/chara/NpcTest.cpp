/*
 * Checks how people on the map walk: wandering inside areas, following a route, fleeing from the
 * leader, making room for him, and keeping clear of each other. Each test builds a MapDataNPC
 * record, adds the person with AddNpc, runs frames and compares positions. Records count in cells
 * with rows going down, while world positions have y going up, so row 4 lies at a negative y.
 */
#include "field/chara/FieldFixture.h"

using namespace Use_Tools_MapTool;

namespace {

class NpcTest : public FieldFixture {
protected:
    // Turns a standing person into one that walks by itself within the given areas, which are in
    // cells.
    static MapDataNPC Wanderer(int x, int y, std::vector<CellRect> areas) {
        MapDataNPC record = Person(1, x, y);
        record.m_move_ctrl.m_enable = true;
        record.m_move_ctrl.m_can_move_rects = std::move(areas);
        return record;
    }
    // Builds on Wanderer without areas. The two lists are read together: xs[i] and ys[i] make one
    // point of the route.
    static MapDataNPC OnRoute(int x, int y, std::vector<int> xs, std::vector<int> ys) {
        MapDataNPC record = Wanderer(x, y, {});
        record.m_move_ctrl.m_move_type = eNPC_AutoMoveType::Fixed;
        record.m_move_ctrl.m_fix_roots_x = std::move(xs);
        record.m_move_ctrl.m_fix_roots_y = std::move(ys);
        return record;
    }
    /// Returns where its next walk ends.
    Vec2 NextStop(const NPCController& npc) {
        EXPECT_TRUE(Until([&] { return npc.Move_IsMoving(); }, 120));
        EXPECT_TRUE(Until([&] { return !npc.Move_IsMoving(); }, 300));
        return npc.GetPosition();
    }
};

TEST_F(NpcTest, WandersInsideItsAreaAndPauses) {
    MapDataNPC record = Wanderer(4, 4, {{3, 3, 4, 3}});
    record.m_move_ctrl.m_can_dis_max = 2;
    record.m_move_ctrl.m_interval_min = record.m_move_ctrl.m_interval_max = 0.1f;
    const NPCController& npc = AddNpc(record);
    // The same area in world units: rows 3 to 5 reach from -3 down to -6 cells, and y names the
    // lower edge.
    const Rect area{3 * CELL, -6 * CELL, 4 * CELL, 3 * CELL};
    for (int walk = 0; walk < 12; ++walk) {
        const Vec2 start = npc.GetPosition(), way = NextStop(npc) - start;
        EXPECT_TRUE(area.Contains(npc.Coll_GetRect().Center()));
        // A walk follows one axis and is one or two cells long, since m_can_dis_max is 2. The
        // bounds leave a hundredth of a cell for rounding.
        EXPECT_TRUE(way.x == 0 || way.y == 0);
        EXPECT_THAT(way.Length(), testing::AllOf(testing::Gt(0.99f * CELL), testing::Lt(2.01f * CELL)));
        // The pause of 0.1 seconds is six frames at 60 a second, so after five the person must
        // still stand.
        Frame(5);
        EXPECT_FALSE(npc.Move_IsMoving());
    }
}

TEST_F(NpcTest, WalksItsRouteRoundAndWaitsForTheLeader) {
    const NPCController& npc = AddNpc(OnRoute(5, 2, {2, 6, 6}, {2, 2, 6}));
    const NPCController& without_route = AddNpc(OnRoute(8, 8, {}, {}));
    // The person starts one cell from the route's second point, and its first walk ends at the
    // third. From there the route wraps round to the first point.
    for (const Vec2 stop : {At(6, 6), At(2, 2), At(6, 2)}) EXPECT_THAT(NextStop(npc), IsAt(stop));
    EXPECT_THAT(without_route.GetPosition(), IsAt(At(8, 8)));

    // The leader stands on the way from (6, 2) to (6, 6). The person halts in the cell before him
    // and finishes the walk once he has gone.
    PlaceLeader(At(6, 5));
    Frame(120);
    EXPECT_THAT(npc.GetPosition(), IsNear(At(6, 4), 0.03f));
    PlaceLeader(At(0, 0));
    EXPECT_THAT(NextStop(npc), IsAt(At(6, 6)));

    Frame(3);
    const Vec2 before = npc.GetPosition();
    // The call holds the person still for eleven frames, and it moves on the twelfth.
    Characters->Npc_AllEvtAfterWait();
    Frame(11);
    EXPECT_EQ(npc.GetPosition(), before);
    Frame();
    EXPECT_NE(npc.GetPosition(), before);
}

TEST_F(NpcTest, WalksOnWhileTheLeaderPressesAgainstIt) {
    MapDataNPC record = OnRoute(4, 4, {4, 6}, {4, 4});
    record.m_move_ctrl.m_speed = 0.3f;
    const NPCController& npc = AddNpc(record);
    PlaceLeader(At(3, 4) + Vec2{0.009f, 0});  // no further, or the leader would stand in it
    EXPECT_THAT(NextStop(npc), IsAt(At(6, 4)));
}

TEST_F(NpcTest, ACrowdOfAllSizesNeverWalksIntoEachOther) {
    std::vector<const NPCController*> crowd;
    for (int id = 1; id <= 16; ++id) {
        // Spreads the crowd over every other column and row: id 1 gets (3, 1), id 4 gets (1, 3)
        // and id 16 gets (1, 9). The free cell between neighbours leaves room for those that are
        // two cells wide, so nobody overlaps at the start.
        MapDataNPC record = Wanderer(id * 2 % 8 + 1, id * 2 / 8 * 2 + 1, {{0, 0, 10, 10}});
        record.m_self_id = id;
        record.m_move_ctrl.m_can_dis_max = 5;
        if (id % 5 == 0) record.m_coll_rect = {0, 0, 2, 1};
        crowd.push_back(&AddNpc(record));
    }
    int walks = 0;
    for (int frame = 0; frame < 900; ++frame) {
        Frame();
        for (const NPCController* one : crowd) {
            walks += one->Move_IsMoving();
            for (const NPCController* other : crowd) {
                ASSERT_FALSE(one != other && one->Coll_GetRect().Overlaps(other->Coll_GetRect())) << frame;
            }
        }
    }
    // Without this the test would also pass if everybody stood still. It counts each person in
    // each frame, so 14400 is the most it could reach.
    EXPECT_GT(walks, 1000);
}

TEST_F(NpcTest, FleesFromTheLeaderWhereverThereIsAWay) {
    const struct {
        const char* What;
        std::vector<CellRect> Areas;
        int LeaderX;
        Vec2 End;
    } cases[] = {
        {"the leader is far", {{0, 0, 9, 9}}, 1, At(4, 4)},
        {"straight away", {{0, 0, 9, 9}}, 2, At(6, 4)},
        {"to the one side that is open", {{4, 4, 1, 5}}, 2, At(4, 5)},
        {"cornered", {{4, 4, 1, 1}}, 2, At(4, 4)},
    };
    for (const auto& [what, areas, leader_x, end] : cases) {
        SCOPED_TRACE(what);
        UseMap(std::vector<std::string>(10, ".........."));
        MapDataNPC record = Wanderer(4, 4, areas);
        record.m_move_ctrl.m_esc_enable = record.m_move_ctrl.m_esc_other_stop = true;
        record.m_move_ctrl.m_esc_start_dis = 3;
        // Only the case that ends at (6, 4) may flee two cells, the others one.
        record.m_move_ctrl.m_esc_can_move_dis = end == At(6, 4) ? 2 : 1;
        record.m_move_ctrl.m_esc_interval = 5;
        NPCController& npc = AddNpc(record);
        npc.Move_SetPosition(At(4, 4) + Vec2{0, 0.01f});  // clear of the line between two rows
        // In the first case the leader is a hair more than three cells away, just beyond
        // m_esc_start_dis. In the others he is one and a half cells away.
        PlaceLeader(At(leader_x, 4) + Vec2{leader_x == 2 ? CELL / 2 : -0.01f, 0});
        Frame(90);
        EXPECT_THAT(npc.GetPosition(), IsNear(end, 0.03f));
    }
}

TEST_F(NpcTest, StepsAsideWhenTheLeaderArrivesOnTopOfIt) {
    MapDataNPC with_second_place = Person(1, 4, 4);
    with_second_place.m_use_sub_pos = true;
    with_second_place.m_sub_pos_x = 7;
    MapDataNPC elsewhere = with_second_place;
    elsewhere.m_pos_y = 6;
    const struct {
        const char* What;
        MapDataNPC Record;
        Vec2 End;
    } cases[] = {
        {"the last free area", Wanderer(4, 4, {{0, 0, 2, 2}, {6, 6, 2, 2}, {4, 4, 1, 1}}), {7 * CELL, -7 * CELL}},
        {"the first free point", OnRoute(4, 4, {4, 1, 2, 3}, {4, 1, 2, 3}), At(2, 2)},
        {"its second place", with_second_place, At(7, 0)},
        {"no second place", Person(1, 4, 4), At(4, 4)},
        {"not in the way", elsewhere, At(4, 6)},
    };
    for (const auto& [what, record, end] : cases) {
        UseMap(std::vector<std::string>(10, ".........."));
        AddNpc(Person(2, 1, 1));
        NPCController& npc = AddNpc(record);
        PlaceLeader(At(4, 4));
        npc.Coll_CheckStartup(m_leader->Coll_GetRect());
        EXPECT_THAT(npc.GetPosition(), IsAt(end)) << what;
    }
}

TEST_F(NpcTest, KeepsItsSizeWhileHiddenAndABridgeOpensTheCellsBelowIt) {
    UseMap({".#..N.", ".#...."});
    NPCController& person = AddNpc(Person(1, 4, 0));
    person.SetActive(false, false);
    // The tested rectangle lies at the world's origin, far from column 4. An overlap would mean
    // that hiding had cost the person its place or size.
    EXPECT_FALSE(person.Coll_GetRect().Overlaps({0, -1, 2, 1}));
    person.SetActive(true, false);

    MapDataNPC bridge = Person(2, 1, 1);
    bridge.m_coll_rect = {0, 0, 2, 3};
    bridge.m_coll_map_through = true;
    AddNpc(bridge);
    // Column 1 is wall in both rows, so the leader can pass only where the bridge lies. He then
    // stops in column 3, before the person shown again in column 4.
    Walk(RIGHT, 100);
    EXPECT_NEAR(m_leader->GetPosition().x, At(3, 0).x, 0.02f);
}

}  // namespace
