#pragma once

#include <string>

#include "app/base/Util_Game.h"

enum class eChr_Sts : int;

/// Texts and categories of the effects of gear, quartz and materials. Some kinds also have a type: an element, a buff
/// or a range.
namespace eItemEff_Ext {

using eItemEff = Util_Game::eItemEff;

std::u16string GetSortName(eItemEff _e);
std::u16string GetName(eItemEff _eff, int _v1);
std::u16string GetShortName(eItemEff _eff, int _v1);
/// Returns one line with the amount, such as "攻撃力 +5".
std::u16string GetEqpText(eItemEff _eff, int _v1, int _v2);

/// Returns true if the effect's amount is a percentage.
bool EffectTypeIsRate(eItemEff _e);
bool EffectTypeIsNormal(eItemEff _e);
constexpr bool EffectTypeIsSpecial(eItemEff _e) { return _e == eItemEff::Skl_Buf_Turn_Add; }
constexpr bool IsStatusEffect(eItemEff _e) { return _e < eItemEff::Skl_Power_Up; }
/// Returns true if sort and filter panels offer the effect.
bool IsSortIncluding(eItemEff _e);
eChr_Sts GetStatusType(eItemEff _e);
bool IsStatus(eItemEff _e);
/// Compares two effects. The type is compared only for kinds that have one.
bool IsEqual(eItemEff _eff, int _type, eItemEff _tgt_eff, int _tgt_type);

}  // namespace eItemEff_Ext
