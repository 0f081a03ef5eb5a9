/*
 * Leads the leader of a random play to something worth examining. Begin() picks a goal on the
 * present map, and Continue() is then called again and again: it gives one input to Hands and
 * returns how many frames to wait before the next call. It ends the errand by examining the goal,
 * or drops it when the map has changed or the patience has run out. The goal is held until then,
 * which is what IsUnderWay() reports.
 */
#include "play/random/Errand.h"

#include <cstdlib>

#include "field/chara/CharacterManager.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/objects/TreasureController.h"
#include "field/map/objects/WarpContlloer.h"
#include "play/Elements.h"
#include "play/random/Dice.h"
#include "play/random/Hands.h"
#include "sample/Story.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int PATIENCE = 30;    // inputs and waits without coming nearer
constexpr int SEEKS_EXIT = 30;  // percent of the errands
constexpr int STEP_FRAMES = 6, CHECK_BUTTON_FRAMES = 15;
constexpr Cell SIDES[] = {{0, 0}, {0, 1}, {-1, 0}, {1, 0}, {0, -1}, {0, 2}};  // the last over a counter

int Distance(Cell a, Cell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

/// In a dungeon the way down is also where its Keeper stands.
std::vector<Cell> Exits() {
    if (Game::MapName() == Sample::DUNGEON) return {Game::NpcCell(Story::WAY_DOWN)};
    std::vector<Cell> exits;
    for (const auto* one : Elements::AllActive<WarpContlloer>()) exits.push_back(Game::CellAt(one->GetRect().Center()));
    return exits;
}

std::vector<Cell> ThingsToExamine() {
    std::vector<Cell> goals;
    for (const auto* one : Elements::AllActive<EventController>())
        goals.push_back(Game::CellAt(one->GetCollRect().Center()));
    for (const auto* one : Elements::AllActive<TreasureController>()) {
        goals.push_back(Game::CellAt(one->Coll_GetRect().Center()));
    }
    return goals;
}

void StepTowards(Hands& hands, Cell cell) {
    const Cell here = Game::LeaderCell();
    if (cell.x != here.x) hands.Hold(Hands::eKey::PadX, STEP_FRAMES, cell.x > here.x ? 1 : -1);
    if (cell.y != here.y) hands.Hold(Hands::eKey::PadY, STEP_FRAMES, cell.y > here.y ? 1 : -1);
}

bool WalksByTaps() {
    return Game::Save().Sys_IsEqualMoveType(eSys_Move::Touch) && Game::Save().Sys_IsEqualTouchType(eSys_Touch::Click);
}

}  // namespace

void Errand::Begin(Dice& dice) {
    const std::vector<Cell> goals = dice.Percent(SEEKS_EXIT) ? Exits() : ThingsToExamine();
    if (goals.empty()) return;
    constexpr int OTHERS_LOOKED_AT[] = {0, 1, 20};
    m_goal = dice.OneOf(goals);
    // Draws 0, 1 or 20 further goals and keeps the nearest, so the choice ranges from an even one
    // to almost surely the closest. A goal 5 cells away replaces one at 12; an equal one doesn't.
    for (int others = dice.OneOf(OTHERS_LOOKED_AT); others > 0; --others) {
        const Cell other = dice.OneOf(goals);
        if (Distance(other, Game::LeaderCell()) < Distance(*m_goal, Game::LeaderCell())) m_goal = other;
    }
    m_map = Game::MapName();
    m_patience = PATIENCE;
    // Lets the first route count as headway, whatever its length.
    m_shortest_route = SIZE_MAX;
}

int Errand::Continue(Hands& hands, Dice& dice) {
    // From 30 the patience allows 30 calls without headway, and the 31st gives up. A route shorter
    // than all before fills it up again.
    if (m_map != Game::MapName() || --m_patience < 0) {
        m_goal.reset();
        return 1;
    }
    // A search would overwrite the route that the leader is following.
    if (CharacterManager::Instance()->MainPlayer_CheckTgtEnable()) return STEP_FRAMES;
    const Cell here = Game::LeaderCell();
    std::vector<Cell> route = Distance(here, *m_goal) > 1 ? FindRoute(*m_goal) : std::vector<Cell>();
    std::erase(route, here);
    // The route is empty beside the goal, but also when no way was found; then the button is
    // pressed from where the leader stands.
    if (route.empty()) return Examine(hands);
    if (route.size() < m_shortest_route) {
        m_shortest_route = route.size();
        m_patience = PATIENCE;
    }

    const std::optional<Cell> target = WalksByTaps() && dice.Percent(80) ? Game::FarthestTap(route) : std::nullopt;
    if (target) {
        hands.Touch(Game::InWindow(*target), Game::InWindow(*target), 1);
    } else {
        // The route is listed from its far end, so its last cell is the next to enter.
        StepTowards(hands, route.back());
    }
    return STEP_FRAMES;
}

std::vector<Cell> Errand::FindRoute(Cell goal) {
    for (const Cell side : SIDES) {
        const Cell beside = {goal.x + side.x, goal.y + side.y};
        // An empty route tells the caller that the leader is already in place, so no better side
        // is sought.
        if (beside == Game::LeaderCell()) return {};
        if (std::vector<Cell> route = Game::RouteTo(beside); !route.empty()) return route;
    }
    return {};
}

int Errand::Examine(Hands& hands) {
    StepTowards(hands, *m_goal);
    hands.Hold(Hands::eKey::Circle, 1, 1, STEP_FRAMES + CHECK_BUTTON_FRAMES);
    m_goal.reset();
    // The button's delay of 21 frames puts the press in the 22nd, and the wait of 23 covers it.
    return STEP_FRAMES + CHECK_BUTTON_FRAMES + 2;
}
