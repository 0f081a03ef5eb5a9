#pragma once

#include <vector>

#include "menu/shop/ShopItem.h"
#include "platform/object/Component.h"

class Shop_ChrNode;
class Text;
class UI_EquipData;

/// The right half of the shop's list. Page 0 describes the selected item; for weapons and armour the further pages show
/// what it would change for each member who can wear it.
class ShopItemPages : public Component {
public:
    /// Shows another item on the present page, or on page 0 when the item doesn't have that page.
    void SetItem(const sShopItem& _item);
    /// Goes back to page 0 with the next SetItem.
    void Restart() { m_page_p = 0; }
    void NextPage();

    Ref<Object> GetChangeViewBtn() const { return m_change_view_btn; }
    Object* GetDeltaBtn() const;  ///< null while the item has no details

private:
    std::vector<int> GetWearers() const;
    void ShowPage();

    Ref<UI_EquipData> m_delta_ui;
    Ref<Object> m_status_space, m_change_view_btn;
    Ref<Text> m_change_view_text;
    std::vector<Ref<Shop_ChrNode>> m_chr_nodes;
    FIELDS(m_delta_ui, m_status_space, m_change_view_btn, m_change_view_text, m_chr_nodes)

    sShopItem m_item;
    int m_page_p = 0;
};
