/*
 * Resolves an entry of a gacha table into the item, count and rank that the gacha's panels show.
 */
#include "menu/gacha/GachaPrize.h"

#include <algorithm>

#include "app/base/Util.h"
#include "masterdata/LoadDataManager.h"

sGachaPrize::sGachaPrize(int _tbl, int _entry) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    m_item_id = load_m.Gacha_GetItem_ID(_tbl, _entry);
    m_type = LoadDataManager::Item_GetArrType(m_item_id);
    m_row = LoadDataManager::Item_GetArrP(m_item_id);
    m_cnt = load_m.Gacha_GetCnt(_tbl, _entry);
    // Ranks in the table are one above the enum's values; one outside the range ends up as N or
    // UR.
    m_rarity = std::clamp(static_cast<eRarity>(load_m.Gacha_GetItem_Rank(_tbl, _entry) - 1), eRarity::N, eRarity::UR);
}

std::u16string sGachaPrize::GetName() const {
    const std::u16string& name = LoadDataManager::Instance()->Item_GetName(m_type, m_row);
    return m_cnt > 1 ? name + u" x" + Util::ToText(m_cnt) : name;
}
