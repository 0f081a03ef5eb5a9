#include "field/map/route/RouteSearch.h"

#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/route/AStar.h"
#include "field/map/vehicle/VehicleController.h"
#include "field/map/vehicle/VehicleGround.h"
#include "savedata/SaveDataManager.h"

using RouteSearch::HALF_CELL_UP;
using Util_Game::CELL_SIZE;

namespace {

constexpr float PROBE_INSET = CELL_SIZE / 8;

AStar& PathFinder() { return Util_Game::GetSingletonObjectRoot()->GetOrAdd<AStar>(); }

/// Returns the cell that the point lies in. Rounding to the next one would send a tap past what it hit.
AStar::sPoint CellOf(Vec2 pos) { return {static_cast<int>(pos.x / CELL_SIZE), static_cast<int>(-pos.y / CELL_SIZE)}; }

Vec2 CentreOf(AStar::sPoint cell) { return Util_Game::ConvertGridToMapCoordinate(cell.m_x, cell.m_y) + HALF_CELL_UP; }

/// Probes the cell near its upper left and its lower right corner.
bool IsBlocked(FieldTileMap& map, int column, int row) {
    const Vec2 corner = Util_Game::ConvertGridToMapCoordinate(column, row, true);
    for (const float inset : {PROBE_INSET, CELL_SIZE - PROBE_INSET}) {
        if (map.GetAutotileCollisionAtPosition(corner + Vec2{inset, -inset}, true) != TileColl::Passable) return true;
    }
    return false;
}

/// Returns what a tap means. In a wall it also means the door beside it.
Rect AreaOf(AStar::sPoint goal) {
    const float reach = IsBlocked(*FieldTileMap::Instance(), goal.m_x, goal.m_y) ? 2 * CELL_SIZE : 0;
    return FieldGeometry::Around(CentreOf(goal), {reach, reach});
}

/// Returns the cell that a vehicle is sent to by a tap on this one. No way leads it into a narrow door, unless that is
/// its goal. The wall above the door's middle stands for it.
AStar::sPoint GoalOfVehicle(AStar::sPoint tapped) {
    const CharacterManager& chr_m = *CharacterManager::Instance();
    if (const auto door = chr_m.Warp_Find(CentreOf(tapped))) return CellOf(*door);
    if (!IsBlocked(*FieldTileMap::Instance(), tapped.m_x, tapped.m_y)) return tapped;
    const auto door_below = chr_m.Warp_Find(CentreOf({tapped.m_x, tapped.m_y + 1}));
    return door_below && CellOf(*door_below).m_x == tapped.m_x ? CellOf(*door_below) : tapped;
}

/// Returns whether a vehicle, which needs two by two, fits between the cell and the next ones to the right and below.
bool HasRoomForVehicle(const MainPlayerController& leader, AStar::sPoint cell) {
    const Vec2 corner = Util_Game::ConvertGridToMapCoordinate(cell.m_x, cell.m_y, true);
    const Vec2 middle = corner + Vec2{CELL_SIZE, -CELL_SIZE - leader.CollRectLarge().height / 2};
    return !leader.Coll_IsCollision(middle, middle);
}

/// The goal stays open: it may be a door, which a vehicle enters by touch.
void CloseNarrowCells(AStar& finder, const MainPlayerController& leader, AStar::sPoint goal) {
    const FieldTileMap& map = *FieldTileMap::Instance();
    for (int row = 0; row < map.Height(); ++row) {
        for (int column = 0; column < map.Width(); ++column) {
            if (AStar::sPoint{column, row} == goal || HasRoomForVehicle(leader, {column, row})) continue;
            finder.SetObjectColl(Util_Game::ConvertGridToMapCoordinate(column, row, true), 1, 1);
        }
    }
}

/// Returns the cell that a route begins in. A vehicle begins in the upper left one of those that it lies on, from which
/// it certainly has its room, even in a corner.
AStar::sPoint StartOf(const MainPlayerController& leader, bool is_large) {
    if (!is_large) return CellOf(leader.GetPosition() + HALF_CELL_UP);
    return CellOf(leader.Coll_GetRect().Center() + Vec2{-CELL_SIZE, CELL_SIZE} / 2);
}

}  // namespace

RouteSearch::Options RouteSearch::OptionsOfVehicle() {
    const SaveDataManager& save = *SaveDataManager::Instance();
    const bool flies = save.User_GetRiderType() == eRider::Ruro, is_large = save.User_GetRiderType() == eRider::Didoze;
    return {flies, flies, is_large && save.User_IsDidozeReleaseLevel(VehicleGround::SEA_LEVEL), is_large};
}

void RouteSearch::CacheCreate() {
    FieldTileMap* map = FieldTileMap::Instance();
    if (!map || !map->MapData()) return;
    map->AlwaysPassable_Reset();  // a bridge may have been shown in this very frame
    std::vector<bool> blocked;
    for (int row = 0; row < map->Height(); ++row) {
        for (int column = 0; column < map->Width(); ++column) blocked.push_back(IsBlocked(*map, column, row));
    }
    PathFinder().CacheCreate(map->Width(), map->Height(), std::move(blocked), map->MapData()->m_tiles_step);
}

void RouteSearch::Search(Vec2 _goal, const Options& _options) {
    CharacterManager& chr_m = *CharacterManager::Instance();
    const MainPlayerController* leader = chr_m.MainPlayer_GetCtrl();
    if (!leader) return StopAnalyzing();
    const AStar::sPoint start = StartOf(*leader, _options.LargeMode);
    AStar::sPoint goal = CellOf(_options.CollSkip ? FieldGeometry::Nearest(VehicleController::GetSky(), _goal) : _goal);
    if (_options.LargeMode) goal = GoalOfVehicle(goal);
    AStar& finder = PathFinder();
    chr_m.CreateObjColls(finder);
    if (!_options.CollSkip) chr_m.Warp_CreateColls(finder, AreaOf(goal), _options.LargeMode);
    if (_options.LargeMode) CloseNarrowCells(finder, *leader, goal);
    finder.RootSearch(start.m_x, start.m_y, goal.m_x, goal.m_y, _options.CollSkip, _options.StepSkip,
                      _options.UmiEnable, _options.LargeMode);
}

bool RouteSearch::IsSuccess() { return PathFinder().CheckSuccess(); }
bool RouteSearch::LeadsOn() { return AStar::ROOT_INDEX > 0; }
bool RouteSearch::EndsIn(Vec2 _goal) { return IsSuccess() && AStar::ROOTS[0] == CellOf(_goal); }
void RouteSearch::PosListCreate(Vec2 _goal) { PathFinder().CreateRootsPos(_goal); }
void RouteSearch::StopAnalyzing() { PathFinder().Reset(); }

Vec2 RouteSearch::GetCellCentre(Vec2 _pos) { return CentreOf(CellOf(_pos)); }
