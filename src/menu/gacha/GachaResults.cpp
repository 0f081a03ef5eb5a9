/*
 * Shows what a draw has brought and lets the player look at each item. Open fills the cells from
 * the draw, and ResultProc then runs each frame until it returns true. A press on a cell opens the
 * item's description, which takes over the input until it is closed.
 */
#include "menu/gacha/GachaResults.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "menu/common/ItemDetail.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/gacha/GachaDraw.h"
#include "menu/gacha/MenuGacha_ResultNode.h"
#include "platform/interface/Text.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(GachaResults)

using Key = GamePadController::Key;

void GachaResults::Open(const sGachaDraw& _draw) {
    SetEnable(true);
    // The results start with the cells, even if a description was open before.
    m_item_root->SetActive(false);
    Result_SetList(_draw);
    m_auto_sell_root->SetActive(!_draw.m_result_list_over.empty());
    m_auto_sell->Set(MenuTexts::Gold(_draw.m_result_auto_sell));
    m_btn_connecter->Initialize();
}

void GachaResults::Result_SetList(const sGachaDraw& _draw) {
    std::vector<int> left = _draw.m_result_list;
    for (const Ref<MenuGacha_ResultNode>& node : m_nodes) {
        if (left.empty()) {
            node->SetEmpty();
            continue;
        }
        // A copy is needed, since the erase below removes the element it came from.
        const int entry = left.front();
        // Entries 4, 7, 4 give a first cell with 4 twice and a second one with 7 once; the
        // remaining cells are set empty.
        const int times = static_cast<int>(std::erase(left, entry));
        // One sold piece is enough to mark the whole cell.
        node->Setup(_draw.m_tbl, entry, times, std::ranges::count(_draw.m_result_list_over, entry) > 0);
    }
}

bool GachaResults::ResultProc(ItemDetail& _detail) {
    // Back closes just the description here, so the results must not report that they were closed.
    if (m_item_root->IsActive()) {
        Delta_InputProc(_detail);
        return false;
    }
    PadShortcuts({{Key::Cross, m_back_btn}});
    m_btn_connecter->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back || uniq == eButtonUniqueType::Menu_Common_Yes) {
        SetEnable(false);
        return true;
    }
    // A cell's button number is the global item id, and a negative one means that no cell was
    // pressed.
    if (select < 0) return false;
    m_result_item_p = select;
    m_item_root->SetActive(true);
    m_delta->Setup(LoadDataManager::Item_GetArrType(select), LoadDataManager::Item_GetArrP(select));
    return false;
}

void GachaResults::Delta_InputProc(ItemDetail& _detail) {
    PadShortcuts({{Key::Cross, m_item_back_btn}, {Key::Triangle, m_delta->GetDeltaBtn()}});
    const eButtonUniqueType uniq = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    if (uniq == eButtonUniqueType::Menu_Back) m_item_root->SetActive(false);
    if (uniq != eButtonUniqueType::Menu_Item_Detail) return;
    _detail.ShowItemDetail(LoadDataManager::Item_GetArrType(m_result_item_p),
                           LoadDataManager::Item_GetArrP(m_result_item_p));
}
