/*
 * Fills each panel by its position in m_equ, which serves as the slot number, so the list must
 * keep the order of the slots.
 */
#include "menu/detail/Equip_Delta.h"

#include "menu/detail/UI_EquipData.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Equip_Delta)

void Equip_Delta::Setup(int _chr_id) {
    int slot = 0;
    for (const Ref<UI_EquipData>& panel : m_equ) {
        panel->Setup(static_cast<eEqp>(slot), SaveDataManager::Instance()->Chr_Eqp_GetID(_chr_id, slot));
        ++slot;
    }
}
