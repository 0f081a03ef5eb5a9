/*
 * Shows a shop item on a cycle of pages: its details first, then comparisons for the members who
 * can wear it. Choosing an item or turning the page changes the state; ShowPage then works out the
 * wearers and the number of pages anew and fills the view from them.
 */
#include "menu/shop/ShopItemPages.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/shop/Shop_ChrNode.h"
#include "platform/interface/Text.h"
#include "savedata/BattleMembers.h"

COMPONENT(ShopItemPages)

namespace {

/// The button names the page that its next press shows.
std::u16string GetButtonText(int _page, int _compare_pages) {
    using namespace LocaleTextNames;
    // The last page leads back to page 0. With 2 comparison pages the button offers 1 of 2, then 2
    // of 2, then the details.
    if (_page == _compare_pages) return GetLocaleText(SHOP_BTN_EQUIP_DELTA_ID);
    return FillText(SHOP_BTN_EQUIP_COMPARE_ID, {{u"【次】", _page + 1}, {u"【ページ数】", _compare_pages}});
}

}  // namespace

void ShopItemPages::SetItem(const sShopItem& _item) {
    m_item = _item;
    ShowPage();
}

void ShopItemPages::NextPage() {
    ++m_page_p;
    ShowPage();
}

Object* ShopItemPages::GetDeltaBtn() const { return m_delta_ui->GetDeltaBtn(); }

// Empty for an empty list and for goods other than weapons and armour. Armour keeps each battle
// member; a weapon drops those it doesn't suit.
std::vector<int> ShopItemPages::GetWearers() const {
    const bool is_weapon = m_item.m_type == eItem_Type::Wpn;
    if (m_item.m_row < 0 || (!is_weapon && m_item.m_type != eItem_Type::Armr)) return {};
    std::vector<int> members = GetBattleMembers();
    if (is_weapon)
        std::erase_if(members, [&](int id) { return !LoadDataManager::Instance()->Chr_IsGoodWpn(id, m_item.m_row); });
    return members;
}

void ShopItemPages::ShowPage() {
    const std::vector<int> wearers = GetWearers();
    // Rounds up: 5 wearers on 4 nodes give (5 + 4 - 1) / 4 = 2 pages, no wearers give 0. It needs
    // at least one node.
    const int compare_pages = static_cast<int>((wearers.size() + m_chr_nodes.size() - 1) / m_chr_nodes.size());
    // Closes the cycle after the last page, and also catches a new item with fewer pages than the
    // one before.
    if (m_page_p > compare_pages) m_page_p = 0;
    m_change_view_btn->SetActive(compare_pages > 0);
    m_change_view_text->Set(GetButtonText(m_page_p, compare_pages));

    const bool is_record = m_item.m_record >= 0;
    m_delta_ui->Setup(m_item.m_type, is_record ? m_item.m_record : m_item.m_row, false, is_record);
    m_status_space->SetActive(m_page_p > 0);
    if (m_page_p == 0) return;

    m_delta_ui->GetInfoSpace()->SetActive(false);
    size_t wearer = static_cast<size_t>(m_page_p - 1) * m_chr_nodes.size();
    for (const Ref<Shop_ChrNode>& node : m_chr_nodes) {
        node->Owner().SetActive(wearer < wearers.size());
        if (wearer < wearers.size()) node->SetUp(wearers[wearer++], m_item);
    }
}
