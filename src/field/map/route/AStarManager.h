#pragma once

#include "field/map/route/AStar.h"

/// The node grid of one map and the best-first search over it. A cell is named by its index, x + width * y.
/// A diagonal move costs as much as a straight one and never cuts a corner. A node keeps the first way found to it.
class AStarManager {
public:
    static constexpr int NO_CELL = -1;
    struct Options {
        bool m_coll_skip = false, m_step_skip = false, m_umi_enable = false;
    };

    AStarManager(int _width, int _height, std::vector<bool> _colls, std::span<const int16_t> _steps);

    /// Returns the cell where the route ends: the goal, or else the nearest cell reached, or NO_CELL.
    int Search(AStar::sPoint _start, AStar::sPoint _goal, Options _options);
    /// Returns the cell before this one on the route; NO_CELL at its start.
    int GetParent(int _cell) const { return NodeAt(_cell).m_parent; }
    AStar::sPoint GetPoint(int _cell) const { return {_cell % m_width, _cell / m_width}; }

    void ResetObjectColls() { m_obj_colls.assign(m_obj_colls.size(), false); }
    void SetObjectColl(AStar::sPoint _corner, int _size_w, int _size_h);

private:
    struct Node {
        bool m_opened = false;
        int m_cost = 0;          // moves from the start
        int m_cost_virtual = 0;  // Manhattan distance to the goal
        int m_parent = NO_CELL;
        int Score() const { return m_cost + m_cost_virtual; }
    };

    const Node& NodeAt(int _cell) const { return m_nodes[static_cast<size_t>(_cell)]; }
    int StepAt(int _cell) const { return m_steps[static_cast<size_t>(_cell)]; }
    int DistanceToGoal(int _cell) const;
    bool CanEnter(int _cell, int _from) const;
    bool CanClimb(int _from_step, int _to_step) const;
    /// Puts a cell on the open list unless it has been there. Returns false when the cell can't be entered.
    bool OpenNode(int _cell, int _from);
    void OpenAround(int _cell);
    /// Takes the cell with the lowest score, then the lowest cost, off the open list.
    int TakeBestOpen();
    int FindNearestPicked(int _start) const;

    int m_width, m_height;
    std::vector<bool> m_map_colls, m_obj_colls;
    std::vector<int16_t> m_steps;
    std::vector<Node> m_nodes;
    std::vector<int> m_open, m_picked;
    AStar::sPoint m_goal;
    Options m_options;
};
