/*
 * Fills one row of the overview from two sources: what is left comes from the save data, the full
 * amount from the master table.
 */
#include "menu/gacha/MenuGacha_TopNode.h"

#include "masterdata/LoadDataManager.h"
#include "menu/gacha/MenuGachaCtrl_Ext.h"
#include "menu/gacha/RankStars.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(MenuGacha_TopNode)

void MenuGacha_TopNode::Setup(eRarity _rarity, int _tbl) {
    using namespace MenuGachaCtrl_Ext;
    SaveDataManager& save_m = *SaveDataManager::Instance();
    // Both lookups count ranks from 1, hence GetValue. The chance is a share of what is left, so
    // it shifts as the box empties.
    const int stock = save_m.GachaList_GetTotalRankStock(GetValue(_rarity));
    m_stars->Setup(_rarity);
    m_name->Set(GetName(_rarity));
    m_stock->Set(GetStockText(stock, LoadDataManager::Instance()->Gacha_GetRankStock(_tbl, GetValue(_rarity))));
    m_rate->Set(GetRateText(stock, save_m.GachaList_GetTotalStock()));
}
