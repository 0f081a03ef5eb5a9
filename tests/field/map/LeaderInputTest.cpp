/*
 * Checks how the leader is steered by keys, by a held finger, by the on-screen stick and by a tap
 * that sets a route. The tests run a whole Game: they choose the kind of control in the save data,
 * send touches in window coordinates, step frames and compare the leader's place or cell. Cells
 * become window points through InWindow, after the leader has been placed.
 */
#include "field/map/LeaderInput.h"

#include <gtest/gtest.h>

#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "platform/draw/SpriteRenderer.h"
#include "play/Game.h"
#include "savedata/SaveDataManager.h"

namespace {

// The tests that walk from here need free ground to the right, at least as far as the cell (16,
// 14).
constexpr Cell OPEN_GROUND = {13, 14};

class LeaderInputTest : public testing::Test {
protected:
    LeaderInputTest() { m_game.PutLeader(OPEN_GROUND); }
    Vec2 Place() const { return m_game.Leader().GetPosition(); }

    Game m_game;
    // Must stay below m_game, since members are set up in the order of their declaration and this
    // one is taken from the game.
    LeaderInput& m_input = *m_game.Field().Get<LeaderInput>();
};

TEST_F(LeaderInputTest, KeysStickAndAHeldFingerSteer) {
    SaveDataManager& save = m_game.Save();
    // Keeps the finger down for 20 frames. With equal points it is a finger that rests, with
    // different ones a stick pushed from the first towards the second.
    const auto hold_finger = [&](Vec2 from, Vec2 to) {
        m_game.Touch(TouchPhase::Began, from);
        m_game.Touch(TouchPhase::Moved, to);
        m_game.Step(20);
        m_game.Shot("field_finger");
        m_game.Touch(TouchPhase::Ended, to);
    };
    const struct {
        const char* Name;
        eSys_Move Move;
        std::function<void()> GoRight;
    } CASES[] = {
        {"keys", eSys_Move::Touch, [&] { m_game.Walk({1, 0}, 20); }},
        {"held finger", eSys_Move::Touch, [&] { hold_finger({700, 270}, {700, 270}); }},
        {"stick", eSys_Move::Pad, [&] { hold_finger({200, 200}, {300, 200}); }},
    };
    save.Sys_SetTouchType(eSys_Touch::Hold);
    for (const auto& one : CASES) {
        save.Sys_SetMoveType(one.Move);
        m_game.PutLeader(OPEN_GROUND);
        const Vec2 start = Place();
        one.GoRight();
        // Gives the leader time to come to rest, so the last check can demand that he no longer
        // moves.
        m_game.Step(30);
        EXPECT_GT(Place().x, start.x + 0.4f) << one.Name;
        EXPECT_NEAR(Place().y, start.y, 0.01f) << one.Name;
        EXPECT_FALSE(m_game.Leader().Move_IsEnable()) << one.Name;
    }
    // The steps of the cases above must fade away first, or they would pass for the footsteps
    // expected here.
    ASSERT_TRUE(m_game.Until([] { return !Game::HearsEffects(); }));
    m_game.Axis("5thAxis", 1);
    EXPECT_TRUE(m_game.Until(Game::HearsEffects, 20)) << "footsteps";
}

TEST_F(LeaderInputTest, AFingerThatRestsOnTheLeaderLetsHimStand) {
    m_game.Save().Sys_SetTouchType(eSys_Touch::Hold);
    m_game.Step(60);
    const Vec2 start = Place(), finger = m_game.InWindow(OPEN_GROUND);
    m_game.Touch(TouchPhase::Began, finger);
    m_game.Step(30);
    EXPECT_EQ(Place(), start);
}

TEST_F(LeaderInputTest, InAMapsCornerTheLeaderDoesNotFlickerOnTheWayToAHeldFinger) {
    constexpr Cell IN_THE_CORNER = {1, 30}, FINGER = {8, 29};
    constexpr int MOST_TURNS = 4, ENOUGH_FRAMES = 120;
    m_game.Save().Sys_SetTouchType(eSys_Touch::Hold);
    m_game.PutLeader(IN_THE_CORNER);
    m_game.Touch(TouchPhase::Began, m_game.InWindow(FINGER));
    // This is a reference, so it shows the new direction after each Step, while the copy taken
    // before keeps the old one.
    const ePlayDir& facing = m_game.Leader().GetAnimCtrl()->m_dir;
    int turns = 0;
    for (int frame = 0; frame < ENOUGH_FRAMES; ++frame) {
        const ePlayDir before = facing;
        m_game.Step();
        // The way is seven cells to the right and one up, which a few turns can do. Flicker
        // between two directions would add a turn in nearly every frame.
        turns += facing != before;
    }
    EXPECT_LE(turns, MOST_TURNS);
    EXPECT_EQ(m_game.LeaderCell(), FINGER);
}

TEST_F(LeaderInputTest, BeforeABushOnTheWayToTheFingerTheLeaderStandsStill) {
    constexpr Cell START = {32, 22}, FINGER = {34, 25};
    m_game.Save().Sys_SetTouchType(eSys_Touch::Hold);
    m_game.PutLeader(START);
    m_game.Step(60);
    m_game.Touch(TouchPhase::Began, m_game.InWindow(FINGER));
    m_game.Step(60);
    const Vec2 place = Place();
    // Comparing after each single frame also catches a tremble that brings him back to the same
    // place.
    for (int i = 0; i < 5; ++i) {
        m_game.Step();
        EXPECT_EQ(Place(), place);
    }
}

TEST_F(LeaderInputTest, AStickThatLeansAsideStillLeadsPastACorner) {
    constexpr Cell BESIDE_A_CORNER = {10, 27};
    constexpr Vec2 STICK = {300, 250};
    m_game.Save().Sys_SetMoveType(eSys_Move::Pad);
    m_game.PutLeader(BESIDE_A_CORNER);
    m_game.Touch(TouchPhase::Began, STICK);
    // The stick points left but leans about 20 degrees off that line. The leader must still get
    // two cells further left instead of catching on the corner.
    m_game.Touch(TouchPhase::Moved, STICK + Vec2{-85, 31});
    m_game.Step(40);
    EXPECT_LE(m_game.LeaderCell().x, BESIDE_A_CORNER.x - 2);
}

TEST_F(LeaderInputTest, ARouteBeginsWhereTheFingerIsLifted) {
    m_game.Step(180);  // the news of a quest sound
    ASSERT_FALSE(m_game.HearsEffects());
    const Cell goal = {16, 14};
    const Vec2 start = Place(), end = m_game.InWindow(goal);
    // The finger goes down on another cell than the goal, so reaching the goal proves that the
    // place of lifting counts.
    m_game.Touch(TouchPhase::Began, m_game.InWindow({12, 15}));
    m_game.Touch(TouchPhase::Moved, end);
    m_game.Step(20);
    // While the finger is down, just the moving guide follows it. Lifting swaps it for the fixed
    // guide, which stays until the leader arrives.
    EXPECT_EQ(Place(), start);
    EXPECT_TRUE(m_input.m_move_guide_moving->IsShown());

    m_game.Touch(TouchPhase::Ended, end);
    m_game.Step(6);
    m_game.Shot("field_tap");
    EXPECT_FALSE(m_input.m_move_guide_moving->IsShown());
    EXPECT_TRUE(m_input.m_move_guide_fix->IsShown());
    EXPECT_TRUE(m_game.Until(Game::HearsEffects, 20)) << "footsteps";
    m_game.Step(60);
    EXPECT_EQ(m_game.LeaderCell(), goal);
    EXPECT_FALSE(m_input.m_move_guide_fix->IsShown());
    EXPECT_FALSE(m_input.m_move_guide_fix_eff->IsShown());
}

TEST_F(LeaderInputTest, ATapAnywhereInACellLeadsToThatCell) {
    const Cell goal = {16, 14};
    for (const Vec2 corner : {Vec2{-1, -1}, Vec2{1, -1}, Vec2{-1, 1}, Vec2{1, 1}}) {
        m_game.PutLeader(OPEN_GROUND);
        // Taken from the goal to its neighbour up and to the right, so the signs fit the window's
        // axes.
        const Vec2 cell_size = m_game.InWindow({goal.x + 1, goal.y - 1}) - m_game.InWindow(goal);
        // Half a cell would be the very edge; 0.45 stays just inside each corner.
        m_game.TapAt(m_game.InWindow(goal) + corner * cell_size * 0.45f);
        m_game.Step(80);
        EXPECT_EQ(m_game.LeaderCell(), goal) << corner.x << ' ' << corner.y;
    }
}

TEST_F(LeaderInputTest, OneTapLeadsAroundAVillagerAndOneOverTheBridge) {
    const Cell elder = m_game.NpcCell(1);
    // On the first way the elder stands in the middle of the straight line, so the route must bend
    // around him. The second way leads over the bridge.
    for (const auto& [from, to] :
         {std::pair<Cell, Cell>{{elder.x + 2, elder.y}, {elder.x - 2, elder.y}}, {{26, 14}, {32, 14}}}) {
        m_game.PutLeader(from);
        m_game.TapAt(m_game.InWindow(to));
        m_game.Step(100);
        EXPECT_EQ(m_game.LeaderCell(), to);
    }
}

TEST_F(LeaderInputTest, ATouchOnAnIconSpeaksAndNeverWalks) {
    const Cell elder = m_game.NpcCell(1), below = {elder.x, elder.y + 1};
    m_game.PutLeader(below, ePlayDir::Up);
    m_game.Step(20);
    m_game.Shot("field_icon");
    const Vec2 icon = m_game.IconInWindow(elder);
    m_game.Touch(TouchPhase::Began, icon);
    // A touch that began on the icon belongs to it. Dragging it to open ground and lifting it
    // there neither speaks nor sets a route.
    m_game.Touch(TouchPhase::Moved, m_game.InWindow(OPEN_GROUND));
    m_game.Touch(TouchPhase::Ended, m_game.InWindow(OPEN_GROUND));
    m_game.Step(20);
    EXPECT_TRUE(m_game.IsFree());
    m_game.TapAt(icon);
    m_game.Step(20);
    EXPECT_FALSE(m_game.IsFree());
    // The leader hasn't left his cell, so neither the drag nor the tap was also taken as a goal.
    EXPECT_EQ(m_game.LeaderCell(), below);
}

}  // namespace
