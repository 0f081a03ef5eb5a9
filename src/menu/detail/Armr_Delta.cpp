/*
 * Adds the passive skill to the gear card and supplies the armour's value for each step.
 */
#include "menu/detail/Armr_Delta.h"

#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/OptionalParts.h"

COMPONENT(Armr_Delta)

void Armr_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    Gear_Delta::Set_Unique_Delta(_cnt_view_left);
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int passive = load_m.Armr_GetPsvID(m_item_id);
    // An id of -1 means no skill: the part is hidden, and its old text stays unseen.
    ShowPart(m_psv_root, passive != -1);
    if (m_psv_text && passive != -1) m_psv_text->SetText(load_m.Psv_GetText(passive));
}

// Gear_Delta subtracts the base from this, so it takes it as the whole value, not the increase.
int Armr_Delta::GetEnforcedVal(int _step) const {
    return LoadDataManager::Instance()->Armr_GetEnforceAdd(m_item_id, _step);
}
