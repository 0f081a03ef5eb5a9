#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "platform/object/Component.h"

class AStarManager;

/// Finds a route over the cells of the current map, for tap-to-move. It lives on the persistent object.
/// A search ends inside the call and allocates nothing. The route is published in the static lists, so only one
/// character can follow a route at a time.
class AStar : public Component {
public:
    struct sPoint {
        int m_x = 0, m_y = 0;
        bool operator==(const sPoint&) const = default;
    };

    static inline std::vector<sPoint> ROOTS;    ///< the route's cells, from its end back to its start
    static inline int ROOT_INDEX = -1;          ///< where the start stands in ROOTS
    static inline std::vector<Vec2> ROOTS_POS;  ///< the points to walk to, in order; filled by CreateRootsPos
    static inline int ROOT_POS_INDEX = -1;      ///< how many of them count

    AStar();
    ~AStar() override;

    /// Prepares for a map. Both lists hold one entry a cell, row by row from the top. No cell is occupied yet.
    void CacheCreate(int _map_w, int _map_h, std::vector<bool> _map_colls, std::span<const int16_t> _map_steps);
    /// Forgets that the last search succeeded.
    void Reset() { m_root_success = false; }
    void StopAnalyzing() {}  ///< a search never outlasts its call

    /// Searches a route between two cells. When the goal can't be reached, the route ends as near to it as it gets.
    /// `_coll_skip` enters blocked cells, `_step_skip` ignores heights, `umi_enable` passes between land and coast.
    /// `_large_mode` changes nothing: whoever searches for a large vehicle closes what is too narrow for it before.
    void RootSearch(int _sx, int _sy, int _gx, int _gy, bool _coll_skip, bool _step_skip, bool umi_enable,
                    bool _large_mode);
    bool CheckSuccess() const { return m_root_success; }
    /// Fills ROOTS_POS with the route, its start left out. Without a route it holds `_goal` alone.
    void CreateRootsPos(Vec2 _goal) const;

    void ResetObjectColls();
    /// Marks cells as occupied for the next searches. `_pos` is the world point of their upper left corner.
    void SetObjectColl(Vec2 _pos, int _size_w, int _size_h);

private:
    std::unique_ptr<AStarManager> m_ctrl;  // null before the first map
    bool m_root_success = false;
};
