/*
 * Turns a sort key into one comparable number for a row, taken from the master data, the save data
 * or the row itself.
 */
#include "quartz/list/EnforceNodeData.h"

#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

int EnforceNodeData::GetValue(eSort_Quartz _key) const {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int id = m_piece.m_id;
    switch (_key) {
        // Default has the same number as ID; what sets it apart are the blocks that
        // QuartzRows::CreateList puts in front.
        case eSort_Quartz::Default:
        case eSort_Quartz::ID:
            return load_m.Item_GetAlbum(eItem_Type::Quartz, id);
        case eSort_Quartz::Get:
            // Asked with the inventory record and not with the id, since two pieces of the same
            // quartz were obtained separately.
            return SaveDataManager::Instance()->Item_GetTakeID(eItem_Type::Quartz, m_piece.m_index);
        case eSort_Quartz::HaveCnt:
            // Valid only once the constructor of QuartzRows has filled it in; a new row has 0.
            return m_cnt;
        case eSort_Quartz::Rarity:
            return load_m.Quartz_GetRarity(id);
        case eSort_Quartz::Elem:
            return static_cast<int>(load_m.Quartz_GetElem(id));
        case eSort_Quartz::Type:
            return static_cast<int>(load_m.Quartz_GetType(id));
        case eSort_Quartz::Place:
            return static_cast<int>(load_m.Quartz_GetGetPlace(id));
        case eSort_Quartz::Level:
            return m_piece.m_level;
        case eSort_Quartz::Level_Max:
            return load_m.Quartz_GetMaxLevel(id);
        case eSort_Quartz::GetEXP:
            return m_piece.GetMaterialValue();
    }
    return 0;
}
