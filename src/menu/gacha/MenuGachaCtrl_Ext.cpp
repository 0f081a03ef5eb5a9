/*
 * Turns a gacha rank and its stock into the texts of the screens. The functions keep no state.
 */
#include "menu/gacha/MenuGachaCtrl_Ext.h"

#include <cmath>
#include <cstdio>

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "platform/object/Utf.h"

const std::u16string& MenuGachaCtrl_Ext::GetName(eRarity _e) {
    using namespace LocaleTextNames;
    // Indexed by the rank counted from 0, unlike GetValue, which counts from 1. `Max` has no name
    // here.
    constexpr int NAME_IDS[] = {M_GACHA_RARITY_NORMAL_ID, M_GACHA_RARITY_RARE_ID, M_GACHA_RARITY_VERY_RARE_ID,
                                M_GACHA_RARITY_SUPER_RARE_ID, M_GACHA_RARITY_ULTRA_RARE_ID};
    return GetLocaleText(NAME_IDS[static_cast<int>(_e)]);
}

std::u16string MenuGachaCtrl_Ext::GetRateText(int _stock, int _total) {
    // With 3 units in all, one unit is cut to 33.333, so a stock of 3 shows "99.999 %", not 100.
    // An empty box gives 0 instead of a division by zero.
    const float unit = _total > 0 ? std::floor(1 / static_cast<float>(_total) * 100 * 1000) / 1000 : 0;
    char text[32];
    std::snprintf(text, sizeof text, "%.3f %%", static_cast<double>(unit * static_cast<float>(_stock)));
    return *Utf16(text);
}

std::u16string MenuGachaCtrl_Ext::GetStockText(int _stock, int _max) {
    return Util::ToText(_stock) + u" / " + Util::ToText(_max);
}
