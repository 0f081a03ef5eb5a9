/*
 * Keeps a battle's drops and builds the list rows from them by index.
 */
#include "battle/scene/ending/Ret_ItemScroll.h"

#include "battle/scene/ending/Ret_Item.h"

COMPONENT(Ret_ItemScroll)

void Ret_ItemScroll::Register(std::vector<BattleRewards::sDrop> _drops) {
    RemoveList();
    m_drops = std::move(_drops);
    if (m_drops.empty()) m_drops.push_back({-1, 0});
    // Comes after m_drops is set, since the list takes its length from there.
    CreateList();
    SetScrollBarActive();
}

void Ret_ItemScroll::SetNodeUnique(int _index, Object& _node) {
    _node.Get<Ret_Item>()->Setup(m_drops[_index].m_item_id, m_drops[_index].m_cnt);
}
