/*
 * Builds the candidates for one gear slot and draws their cells. An entry's group tells who wears
 * the piece: 0 for nobody, otherwise the character's number plus one.
 */
#include "menu/equip/EquipScroll.h"

#include "masterdata/LoadDataManager.h"
#include "menu/common/AlbumOrder.h"
#include "menu/common/ItemNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(EquipScroll)

void EquipScroll::Register(eItem_Type _type, int _chr_id) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const auto worn_by = [_type](int chr) {
        return SaveDataManager::Instance()->Chr_Eqp_GetID(chr, static_cast<int>(_type));
    };
    const bool is_weapon = _type == eItem_Type::Wpn;
    m_item_type = _type;

    std::vector<sListEntry> entries;
    // Taking off is offered only while something is worn.
    if (!is_weapon && worn_by(_chr_id) >= 0) entries.push_back({sEqpSet::EQP_NONE, 0});
    for (int other = 0; !is_weapon && other < load_m.Chr_GetLength(); ++other) {
        // Character 2 gives group 3, which GetWearer turns back into 2. Two wearers of the same
        // row make two entries, told apart by the group.
        if (other != _chr_id && worn_by(other) >= 0) entries.push_back({worn_by(other), other + 1});
    }
    for (const int row : AlbumOrder::GetFreeRows(_type)) {
        if (!is_weapon || load_m.Chr_IsGoodWpn(_chr_id, row)) entries.push_back({row, 0});
    }
    Rebuild(std::move(entries));
}

void EquipScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<ItemNode>()->Setup(m_item_type, _entry.m_index, GetWearer(_entry));
}
