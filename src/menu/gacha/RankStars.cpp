/*
 * Shows as many stars as the rank's value: SR has the value 4, so the first four marks are on and
 * the others off.
 */
#include "menu/gacha/RankStars.h"

#include "menu/gacha/MenuGachaCtrl_Ext.h"

COMPONENT(RankStars)

void RankStars::Setup(eRarity _rarity) {
    int left = MenuGachaCtrl_Ext::GetValue(_rarity);
    for (const Ref<Object>& mark : m_marks) mark->SetActive(left-- > 0);
}
