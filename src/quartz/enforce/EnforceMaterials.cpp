/*
 * Keeps the picked pieces as inventory indexes and reads their records afresh for each sum, so a
 * lock or a change of level counts at once.
 */
#include "quartz/enforce/EnforceMaterials.h"

#include "masterdata/LoadDataManager.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"
#include "savedata/SaveDataManager.h"

bool EnforceMaterials::Switch(int _index) {
    // The removal comes first, so that a picked piece can be put back even when it is locked or
    // the base is full.
    if (std::erase(m_use_list, _index) > 0 || QuartzPiece(_index).m_lock || IsFull()) return false;
    m_use_list.push_back(_index);
    return true;
}

void EnforceMaterials::DropLocked() {
    std::erase_if(m_use_list, [](int index) { return QuartzPiece(index).m_lock; });
}

std::vector<int> EnforceMaterials::GetIDs() const {
    std::vector<int> ids;
    for (const int index : m_use_list) ids.push_back(QuartzPiece(index).m_id);
    return ids;
}

int EnforceMaterials::GetExp() const {
    int exp = 0;
    for (const int index : m_use_list) exp += QuartzPiece(index).GetMaterialValue();
    return exp;
}

bool EnforceMaterials::IsFull() const {
    const QuartzPiece base(m_base_index);
    return base.m_exp + GetExp() >= LoadDataManager::Instance()->Quartz_GetNeedEXP(base.m_id);
}

void EnforceMaterials::Enforce() {
    SaveDataManager::Instance()->Item_GiveEXP(eItem_Type::Quartz, m_base_index, GetExp());
    // Discarding must wait until the experience has been given, because GetExp reads the records
    // of these pieces.
    for (const int index : m_use_list) QuartzSockets::Discard(index);
    Clear();
}
