#include "field/map/RouteSearch.h"

#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/data/AStar.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/vehicle/VehicleGround.h"
#include "savedata/SaveDataManager.h"

using Util_Game::CELL_SIZE;

namespace {

constexpr Vec2 HALF_CELL_UP = {0, CELL_SIZE / 2};
constexpr float PROBE_INSET = CELL_SIZE / 8;

AStar& PathFinder() { return Util_Game::GetSingletonObjectRoot()->GetOrAdd<AStar>(); }

/// Returns the cell that the point lies in. Rounding to the next one would send a tap past what it hit.
AStar::sPoint CellOf(Vec2 pos) { return {static_cast<int>(pos.x / CELL_SIZE), static_cast<int>(-pos.y / CELL_SIZE)}; }

/// Probes the cell near its upper left and its lower right corner.
bool IsBlocked(FieldTileMap& map, int column, int row) {
    const Vec2 corner = Util_Game::ConvertGridToMapCoordinate(column, row, true);
    for (const float inset : {PROBE_INSET, CELL_SIZE - PROBE_INSET}) {
        if (map.GetAutotileCollisionAtPosition(corner + Vec2{inset, -inset}, true) != TileColl::Passable) return true;
    }
    return false;
}

/// Closes the cells from which a vehicle, which needs two by two, doesn't fit between the next ones to the right and
/// below. The goal stays open, and so do doors, since it enters them by touch.
void CloseNarrowCells(AStar& finder, const CharacterManager& chr_m, AStar::sPoint goal) {
    const MainPlayerController& leader = *chr_m.MainPlayer_GetCtrl();
    const Vec2 size = leader.CollRectLarge().Size();
    const FieldTileMap& map = *FieldTileMap::Instance();
    for (int row = 0; row < map.Height(); ++row) {
        for (int column = 0; column < map.Width(); ++column) {
            const Vec2 corner = Util_Game::ConvertGridToMapCoordinate(column, row, true);
            const Vec2 middle = corner + Vec2{CELL_SIZE, -CELL_SIZE - size.y / 2};
            const bool is_goal = column == goal.m_x && row == goal.m_y;
            if (is_goal || !leader.Coll_IsCollision(middle, middle)) continue;
            const Vec2 centre = corner + Vec2{CELL_SIZE, -CELL_SIZE} / 2;
            if (!chr_m.Warp_IsOverlaped({centre.x, centre.y, 0, 0})) finder.SetObjectColl(corner, 1, 1);
        }
    }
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
    const AStar::sPoint start = CellOf(leader->GetPosition() + HALF_CELL_UP), goal = CellOf(_goal);
    AStar& finder = PathFinder();
    chr_m.CreateObjColls(finder);
    if (_options.LargeMode) CloseNarrowCells(finder, chr_m, goal);
    finder.RootSearch(start.m_x, start.m_y, goal.m_x, goal.m_y, _options.CollSkip, _options.StepSkip,
                      _options.UmiEnable, _options.LargeMode);
}

bool RouteSearch::IsSuccess() { return PathFinder().CheckSuccess(); }
bool RouteSearch::EndsIn(Vec2 _goal) { return IsSuccess() && AStar::ROOTS[0] == CellOf(_goal); }
void RouteSearch::PosListCreate(Vec2 _goal) { PathFinder().CreateRootsPos(_goal); }
void RouteSearch::StopAnalyzing() { PathFinder().Reset(); }

Vec2 RouteSearch::GetCellCentre(Vec2 _pos) {
    const AStar::sPoint cell = CellOf(_pos);
    return Util_Game::ConvertGridToMapCoordinate(cell.m_x, cell.m_y) + HALF_CELL_UP;
}
