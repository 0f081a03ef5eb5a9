#pragma once

#include <string>

/// The ranks of prizes. The master table counts them from 1.
enum class eRarity { N, R, VR, SR, UR, Max };

/// What the gacha's screens derive from ranks and stocks.
namespace MenuGachaCtrl_Ext {

constexpr int GetValue(eRarity _e) { return static_cast<int>(_e) + 1; }
/// Returns which of the three effects announces a prize of this rank.
constexpr int GetEffectIndex(eRarity _e) { return _e == eRarity::UR ? 2 : _e >= eRarity::VR ? 1 : 0; }
const std::u16string& GetName(eRarity _e);

/// Returns the chance of `_stock` units among `_total`, as in "3.330 %". The share of one unit is cut after three
/// decimals before it is multiplied, so equal units show equal chances in every row.
std::u16string GetRateText(int _stock, int _total);
/// Returns "3 / 14".
std::u16string GetStockText(int _stock, int _max);

}  // namespace MenuGachaCtrl_Ext
