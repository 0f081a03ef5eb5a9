#pragma once

#include "app/base/Util_Game.h"

/// Routes for the leader: prepares the path finder for the present map and its people, and runs it.
///
/// The course of a tap: LeaderInput asks for a route. `Search` marks what it has to lead around
/// (CharacterManager_Route.cpp), and AStar finds the cells. The leader walks from one to the next
/// (BaseCharacterController_Route.cpp), and CharacterManager::Warp_IsCollPlayer takes him through a door at the end.
namespace RouteSearch {

/// Leads from where somebody stands in a cell to its middle.
constexpr Vec2 HALF_CELL_UP = {0, Util_Game::CELL_SIZE / 2};

/// What a route may cross.
struct Options {
    bool CollSkip = false;   ///< blocked cells
    bool StepSkip = false;   ///< any difference of height
    bool UmiEnable = false;  ///< the step between land and coast
    bool LargeMode = false;
};

/// Returns the options for the way in which the leader travels now: on foot or on a vehicle.
Options OptionsOfVehicle();

/// Tells the path finder which cells of the loaded map are blocked. Cells under a bridge that is shown are not.
void CacheCreate();
/// Searches from the leader's cell to the cell of `_goal`, around NPCs, chests and the ways to other maps. A cell that
/// can't be reached gets a route to one nearby.
void Search(Vec2 _goal, const Options& _options);
bool IsSuccess();
/// Returns whether the route leaves the cell that it begins in.
bool LeadsOn();
/// Returns whether the route leads into the cell of that point.
bool EndsIn(Vec2 _goal);
/// Turns the route into the points of the world that the leader walks to.
void PosListCreate(Vec2 _goal);
void StopAnalyzing();
/// Returns the centre of the cell that a point lies in.
Vec2 GetCellCentre(Vec2 _pos);

}  // namespace RouteSearch
