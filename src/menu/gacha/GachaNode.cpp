/*
 * Fills one cell of the box list by joining the prize's fixed data from the master table with the
 * stock left in the save data.
 */
#include "menu/gacha/GachaNode.h"

#include "app/locale/LocaleText.h"
#include "masterdata/LoadDataManager.h"
#include "menu/detail/ItemUIDataView.h"
#include "menu/gacha/GachaPrize.h"
#include "menu/gacha/RankStars.h"
#include "savedata/SaveDataManager.h"

COMPONENT(GachaNode)

void GachaNode::Setup(int _tbl, int _entry) {
    using namespace MenuGachaCtrl_Ext;
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const sGachaPrize prize(_tbl, _entry);
    const int stock = save_m.GachaList_GetStock(_entry);
    const bool is_gone = stock <= 0;
    ItemUIDataView::SetIcon(*m_icon, prize.m_type, prize.m_row, 1, is_gone);
    m_name->Set(prize.GetName());
    SetValue(GetStockText(stock, LoadDataManager::Instance()->Gacha_GetStock(_tbl, _entry)));
    SetGray(is_gone);
    m_stars->Setup(prize.m_rarity);
    // A gone prize skips the division into shares, which would be 0 of 0 in an empty box.
    m_rate->Set(is_gone ? u"0 %" : GetRateText(stock, save_m.GachaList_GetTotalStock()));
}
