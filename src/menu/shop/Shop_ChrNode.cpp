/*
 * Compares a shop item with the gear a member wears by asking the save data for the same status
 * twice, once with the item's row in the gear set, and showing the signed difference.
 */
#include "menu/shop/Shop_ChrNode.h"

#include "menu/common/MenuTexts.h"
#include "menu/common/PartyFigure.h"
#include "menu/shop/ShopItem.h"
#include "menu/status/TextNode.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Shop_ChrNode)

void Shop_ChrNode::SetUp(int _chr_id, const sShopItem& _item) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    // Any type but Wpn counts as armour here.
    const bool is_weapon = _item.m_type == eItem_Type::Wpn;
    const eChr_Sts status = is_weapon ? eChr_Sts::AT : eChr_Sts::DF;
    sEqpSet gear;
    (is_weapon ? gear.m_wpn : gear.m_armr) = _item.m_row;
    const int change = save_m.Chr_Sts_GetVal(_chr_id, status, true, gear) - save_m.Chr_Sts_GetVal(_chr_id, status);

    m_sts_name->Set(TextNode::GetStatusName(status));
    m_sts_val->Set(change == 0 ? u"0" : MenuTexts::Signed(change));
    m_sts_val->SetColor(TextNode::GetChangeColor(change));
    PartyFigure::Show(*m_anim_root, m_create_space, _chr_id);
}
