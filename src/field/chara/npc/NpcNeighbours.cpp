/*
 * Records each NPC's collision rectangle, sorted by left edge, and the greatest width, which tells
 * a search how far left to begin.
 */
#include "field/chara/npc/NpcNeighbours.h"

#include "field/chara/npc/NPCController.h"

void NpcNeighbours::Sort(const FieldList<NPCController>& _all) {
    m_sorted.clear();
    m_widest = 0;
    for (const auto& npc : _all) {
        const Rect rect = npc->Coll_GetRect();
        m_sorted.push_back({rect.x, rect.y, rect.Top(), npc.Get()});
        m_widest = std::max(m_widest, rect.width);
    }
    std::ranges::sort(m_sorted, {}, &sPlace::Left);
}
