#pragma once

#include <string>

#include "app/base/Util_Game.h"

enum class eChr_Sts : int;

/// Texts and classes of what gear, quartz and materials do. Some kinds have a type besides: an element, a buff, a
/// range.
namespace eItemEff_Ext {

using eItemEff = Util_Game::eItemEff;

std::u16string GetSortName(eItemEff _e);
std::u16string GetName(eItemEff _eff, int _v1);
std::u16string GetShortName(eItemEff _eff, int _v1);
/// One line with the amount, such as "攻撃力 +5".
std::u16string GetEqpText(eItemEff _eff, int _v1, int _v2);

bool EffectTypeIsRate(eItemEff _e);  ///< its amount is a percentage
bool EffectTypeIsNormal(eItemEff _e);
constexpr bool EffectTypeIsSpecial(eItemEff _e) { return _e == eItemEff::Skl_Buf_Turn_Add; }
constexpr bool IsStatusEffect(eItemEff _e) { return _e < eItemEff::Skl_Power_Up; }
bool IsSortIncluding(eItemEff _e);  ///< sort and filter panels offer it
eChr_Sts GetStatusType(eItemEff _e);
bool IsStatus(eItemEff _e);
/// The type counts only for kinds that have one.
bool IsEqual(eItemEff _eff, int _type, eItemEff _tgt_eff, int _tgt_type);

}  // namespace eItemEff_Ext
