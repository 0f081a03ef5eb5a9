#pragma once

#include "menu/common/EntryScroll.h"
#include "menu/shop/ShopItem.h"

/// The goods of one kind in album order: what the shop sells, or what the party owns and nobody wears.
/// An entry is a global item id; quartz are sold piece by piece, so there it is an inventory record.
class ShopScroll : public EntryScroll {
public:
    static constexpr int BTN_GP_LIST = 10;

    /// Sets whose goods the other operations mean.
    void SetShop(int _shop_p, bool _is_buy);
    bool CheckExistItem(eItem_Type _type) const { return !CreateItemList(_type).empty(); }
    void Register(eItem_Type _type);
    sShopItem GetSelectedItem() const { return GetItem(m_list_type, GetSelected().m_index); }

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    std::vector<int> CreateItemList(eItem_Type _type) const;
    sShopItem GetItem(eItem_Type _type, int _index) const;

    eItem_Type m_list_type = eItem_Type::Wpn;
    int m_shop_p = -1;
    bool m_is_buy = true;
};
