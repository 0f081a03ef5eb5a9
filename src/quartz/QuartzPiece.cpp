/*
 * Copies one inventory record into plain members on construction, so an existing object does not
 * follow later changes to the save data and has to be built anew.
 */
#include "quartz/QuartzPiece.h"

#include "masterdata/LoadDataManager.h"
#include "masterdata/QuartzLevel.h"
#include "savedata/SaveDataManager.h"

QuartzPiece::QuartzPiece(int _index) : m_index(_index) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    m_id = save_m.Item_GetID(eItem_Type::Quartz, _index);
    m_level = save_m.Item_GetLevel(eItem_Type::Quartz, _index);
    m_exp = save_m.Item_GetEXP(eItem_Type::Quartz, _index, true);
    m_lock = save_m.Item_IsLock(eItem_Type::Quartz, _index);
}

// A level above the maximum counts as the maximum too.
bool QuartzPiece::IsMaxLevel() const { return m_level >= LoadDataManager::Instance()->Quartz_GetMaxLevel(m_id); }

int QuartzPiece::GetMaterialValue() const { return QuartzLevel::GetMaterialValue(m_id, m_exp); }
