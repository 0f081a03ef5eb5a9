/*
 * Spreads out from the start cell over the grid until it picks the goal or has no open cell left.
 * Search clears the nodes and both lists, then alternates between TakeBestOpen and OpenAround,
 * which passes each neighbour through OpenNode and CanEnter. An opened node remembers the cell it
 * was reached from, and that chain is the route. Marks of occupied cells outlast a search until
 * they are reset.
 */
#include "field/map/route/AStarManager.h"

#include "field/map/data/FieldTileMapSerializeData.h"

namespace {

using Steps = FieldTileMapSerializeData;

bool IsClose(int a, int b) { return std::abs(a - b) < Steps::STEP_SURPASS_NUMBER; }

}  // namespace

AStarManager::AStarManager(int _width, int _height, std::vector<bool> _colls, std::span<const int16_t> _steps)
    : m_width(_width), m_height(_height), m_map_colls(std::move(_colls)), m_steps(_steps.begin(), _steps.end()) {
    const auto cells = static_cast<size_t>(_width * _height);
    // Lists that are too short are filled up: missing cells count as passable and get the initial
    // step.
    m_map_colls.resize(cells);
    m_obj_colls.resize(cells);
    m_steps.resize(cells, Steps::STEP_INIT_NUMBER);
    m_nodes.resize(cells);
    // A cell is opened and picked at most once, so neither list outgrows this during a search.
    m_open.reserve(cells);
    m_picked.reserve(cells);
}

// The corner must not be negative, since only the right and lower edges are clipped here.
void AStarManager::SetObjectColl(AStar::sPoint _corner, int _size_w, int _size_h) {
    for (int y = _corner.m_y; y < std::min(_corner.m_y + _size_h, m_height); ++y) {
        for (int x = _corner.m_x; x < std::min(_corner.m_x + _size_w, m_width); ++x) {
            m_obj_colls[static_cast<size_t>(y * m_width + x)] = true;
        }
    }
}

int AStarManager::Search(AStar::sPoint _start, AStar::sPoint _goal, Options _options) {
    if (_start.m_x < 0 || _start.m_y < 0 || _start.m_x >= m_width || _start.m_y >= m_height) return NO_CELL;
    m_goal = _goal;
    m_options = _options;
    std::ranges::fill(m_nodes, Node());
    m_open.clear();
    m_picked.clear();

    // A blocked start stays unopened with cost 0 and no parent, so its neighbours cost 1 and their
    // chains still end at it.
    const int start = _start.m_x + m_width * _start.m_y;
    // A leader who stands on a blocked cell can still leave it.
    if (!OpenNode(start, start)) OpenAround(start);
    while (!m_open.empty()) {
        const int cell = m_picked.emplace_back(TakeBestOpen());
        if (GetPoint(cell) == m_goal) return cell;
        OpenAround(cell);
    }
    return FindNearestPicked(start);
}

int AStarManager::DistanceToGoal(int _cell) const {
    const AStar::sPoint point = GetPoint(_cell);
    return std::abs(m_goal.m_x - point.m_x) + std::abs(m_goal.m_y - point.m_y);
}

bool AStarManager::CanClimb(int _from_step, int _to_step) const {
    const bool shore = std::min(_from_step, _to_step) == Steps::STEP_INIT_NUMBER &&
                       std::max(_from_step, _to_step) == Steps::STEP_KAIGAN;
    return m_options.m_step_skip || (m_options.m_umi_enable && shore) || IsClose(_from_step, _to_step);
}

bool AStarManager::CanEnter(int _cell, int _from) const {
    if (_cell < 0 || _cell >= m_width * m_height) return false;
    const auto index = static_cast<size_t>(_cell);
    if (!m_options.m_coll_skip && m_map_colls[index]) return false;
    // The start comes with itself as origin, which spares it the tests for occupants and height.
    return _cell == _from || (!m_obj_colls[index] && CanClimb(StepAt(_from), StepAt(_cell)));
}

bool AStarManager::OpenNode(int _cell, int _from) {
    if (!CanEnter(_cell, _from)) return false;
    Node& node = m_nodes[static_cast<size_t>(_cell)];
    // True for a cell opened earlier too, because OpenAround asks whether the way to it is free,
    // not whether it is new.
    if (node.m_opened) return true;
    const bool is_start = _cell == _from;
    node = {true, is_start ? 0 : NodeAt(_from).m_cost + 1, DistanceToGoal(_cell), is_start ? NO_CELL : _from};
    m_open.push_back(_cell);
    return true;
}

void AStarManager::OpenAround(int _cell) {
    // Index arithmetic would wrap at the side edges: on a map 10 wide, cell 9 plus 1 is cell 10,
    // the first of the next row. CanEnter catches steps above or below the map.
    const int column = _cell % m_width;
    const bool right = column < m_width - 1 && OpenNode(_cell + 1, _cell);
    const bool left = column > 0 && OpenNode(_cell - 1, _cell);
    const bool down = OpenNode(_cell + m_width, _cell);
    const bool up = OpenNode(_cell - m_width, _cell);
    const auto open_diagonal = [&](int sideways, int upright) {
        const int corner = _cell + sideways + upright, step = StepAt(corner);
        // The corner must be close in height to both cells beside the diagonal, besides being
        // enterable from this one.
        const bool level = IsClose(step, StepAt(_cell + sideways)) && IsClose(step, StepAt(_cell + upright));
        if (m_options.m_step_skip || level) OpenNode(corner, _cell);
    };
    if (up && right) open_diagonal(1, -m_width);
    if (up && left) open_diagonal(-1, -m_width);
    if (down && right) open_diagonal(1, m_width);
    if (down && left) open_diagonal(-1, m_width);
}

int AStarManager::TakeBestOpen() {
    const auto rank = [&](int cell) { return std::pair(NodeAt(cell).Score(), NodeAt(cell).m_cost); };
    // Among equals the first is taken, and erasing keeps the order, so the cell opened earliest
    // wins.
    const auto best = std::ranges::min_element(m_open, {}, rank);
    const int cell = *best;
    m_open.erase(best);
    return cell;
}

/// Only cells that were picked before the search began to take long detours count.
int AStarManager::FindNearestPicked(int _start) const {
    int distance = DistanceToGoal(_start);
    // At distance 5 an opened start has score 5, which gives a limit of 10; a blocked start has
    // score 0 and gives 5.
    const int score_limit = distance + NodeAt(_start).Score();
    int nearest = NodeAt(_start).m_opened ? _start : NO_CELL;
    for (const int cell : m_picked) {
        if (NodeAt(cell).Score() > score_limit) break;
        if (DistanceToGoal(cell) >= distance) continue;
        nearest = cell;
        distance = DistanceToGoal(cell);
    }
    return nearest;
}
