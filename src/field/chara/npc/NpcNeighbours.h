#pragma once

#include <vector>

#include "field/chara/FieldList.h"
#include "field/chara/motion/FieldGeometry.h"

class NPCController;

/// All NPCs by their places, so that one who walks is tested only against those nearby and not against a whole crowd.
class NpcNeighbours {
public:
    void Sort(const FieldList<NPCController>& _all);
    void Clear() { m_sorted.clear(); }
    bool Empty() const { return m_sorted.empty(); }
    /// Returns whether the test holds for any NPC that may overlap the rectangle. Nobody may have gone further than
    /// REACH since the last Sort.
    template <class Test>
    bool Any(const Rect& _rect, Test _test) const {
        const float from = _rect.x - m_widest - REACH, to = _rect.Right() + REACH;
        for (auto at = std::ranges::lower_bound(m_sorted, from, {}, &sPlace::Left); at != m_sorted.end(); ++at) {
            if (at->Left > to) return false;
            if (at->Low <= _rect.Top() + REACH && at->High >= _rect.y - REACH && _test(*at->Npc)) return true;
        }
        return false;
    }

    static constexpr float REACH = 2 * FieldGeometry::CHR_MOVE_DIS_MAX;

private:
    struct sPlace {
        float Left, Low, High;
        const NPCController* Npc;
    };
    std::vector<sPlace> m_sorted;  // by Left
    float m_widest = 0;
};
