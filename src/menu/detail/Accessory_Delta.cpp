/*
 * Adds the effect lines to the card of the base class. The index in both lists is also the effect
 * slot in the item data, so the text parts must be listed in slot order.
 */
#include "menu/detail/Accessory_Delta.h"

#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Text.h"

COMPONENT(Accessory_Delta)

void Accessory_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    UI_EquipData_Delta::Set_Unique_Delta(_cnt_view_left);
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const eItem_Type type = GetItemType();
    for (size_t i = 0; i < m_sub_op_name.size(); ++i) {
        const int slot = static_cast<int>(i);
        const bool is_rate = eItemEff_Ext::EffectTypeIsRate(load_m.Item_GetEff(type, m_item_id, slot));
        m_sub_op_name[i]->Set(load_m.Item_GetEff_Name(type, m_item_id, slot));
        // A value of 5 reads "+5%" for a rate and "+5" otherwise; 0 leaves the text empty.
        m_sub_op_val.at(i)->Set(MenuTexts::Signed(load_m.Item_GetEff_Val(type, m_item_id, slot), is_rate));
    }
}
