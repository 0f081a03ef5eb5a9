/*
 * Holds the route lists that others walk along and leaves the search itself to a grid built for
 * each map. CacheCreate comes first, then occupied cells are marked, RootSearch writes the cells
 * from end to start, and CreateRootsPos turns them round into world points. The lists keep their
 * size between searches, so the index beside each tells how much of it counts.
 */
#include "field/map/route/AStar.h"

#include "app/base/Util_Game.h"
#include "field/map/route/AStarManager.h"

COMPONENT(AStar)

AStar::AStar() = default;
AStar::~AStar() = default;

void AStar::CacheCreate(int _map_w, int _map_h, std::vector<bool> _map_colls, std::span<const int16_t> _map_steps) {
    m_ctrl = std::make_unique<AStarManager>(_map_w, _map_h, std::move(_map_colls), _map_steps);
    const auto cells = static_cast<size_t>(_map_w * _map_h);
    ROOTS.assign(cells, {});
    ROOTS_POS.assign(cells, {});
    Reset();
}

void AStar::RootSearch(int _sx, int _sy, int _gx, int _gy, bool _coll_skip, bool _step_skip, bool umi_enable, bool) {
    Reset();
    if (!m_ctrl || _gx < 0 || _gy < 0) return;
    const int end = m_ctrl->Search({_sx, _sy}, {_gx, _gy}, {_coll_skip, _step_skip, umi_enable});
    if (end == AStarManager::NO_CELL) return;
    ROOT_INDEX = -1;
    // No cell comes up twice on the way back through the parents, so a list with one entry a cell
    // can't overflow.
    for (int cell = end; cell != AStarManager::NO_CELL; cell = m_ctrl->GetParent(cell)) {
        ROOTS[static_cast<size_t>(++ROOT_INDEX)] = m_ctrl->GetPoint(cell);
    }
    m_root_success = true;
}

void AStar::CreateRootsPos(Vec2 _goal) const {
    if (!m_root_success) {
        if (ROOTS_POS.empty()) ROOTS_POS.emplace_back();
        ROOTS_POS[0] = _goal;
        ROOT_POS_INDEX = 1;
        return;
    }
    // With four cells ROOT_INDEX is 3, so three points come from entries 2, 1 and 0, and the start
    // in entry 3 is left out.
    ROOT_POS_INDEX = std::max(ROOT_INDEX, 1);  // a route of one cell leads to the middle of that cell
    for (int i = 0; i < ROOT_POS_INDEX; ++i) {
        const sPoint cell = ROOTS[static_cast<size_t>(ROOT_POS_INDEX - 1 - i)];
        ROOTS_POS[static_cast<size_t>(i)] = Util_Game::ConvertGridToMapCoordinate(cell.m_x, cell.m_y);
    }
}

void AStar::ResetObjectColls() {
    if (m_ctrl) m_ctrl->ResetObjectColls();
}

void AStar::SetObjectColl(Vec2 _pos, int _size_w, int _size_h) {
    constexpr float NUDGE = 0.00001f;  // a corner on a cell border belongs to the cell after it
    const float x = _pos.x + NUDGE, y = NUDGE - _pos.y;
    // Tested before the cast, which rounds towards zero and would turn -0.5 into cell 0.
    if (!m_ctrl || x < 0 || y < 0) return;
    m_ctrl->SetObjectColl({static_cast<int>(x / Util_Game::CELL_SIZE), static_cast<int>(y / Util_Game::CELL_SIZE)},
                          _size_w, _size_h);
}
