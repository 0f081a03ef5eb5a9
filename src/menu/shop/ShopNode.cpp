/*
 * Sets up a cell of the shop's list: ItemNode shows the item, and the price or the refusal to sell
 * is added here.
 */
#include "menu/shop/ShopNode.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/shop/ShopItem.h"

COMPONENT(ShopNode)

void ShopNode::Setup(const sShopItem& _item) {
    ItemNode::Setup(_item.m_type, _item.m_row);
    // Row -1 comes from an empty list and has no price.
    if (_item.m_row < 0) return;
    const bool is_refused = _item.m_price == sShopItem::NOT_FOR_SALE;
    SetValue(is_refused ? LocaleTextNames::GetLocaleText(LocaleTextNames::SHOP_BTN_CANT_SELL_ID)
                        : Util::ConvSeparator_1000(_item.m_price));
    SetGray(is_refused);
}
