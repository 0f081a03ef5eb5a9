/*
 * Builds the words for whom a skill reaches from two localized parts, the side and the extent.
 * GetName joins them, and a part that does not apply is empty.
 */
#include "battle/rules/eSkl_Range_Ext.h"

#include "app/locale/LocaleTextNames.h"

std::u16string eSkl_Range_Ext::GetTgtName(eSkl_Range _e) {
    if (_e == eSkl_Range::None) return {};
    // Whatever is neither Self nor an enemy range is named as ally, such as Aly_Rnd.
    return LocaleTextNames::GetLocaleText(IsTgtSelf(_e)  ? LocaleTextNames::SKL_TGT_SELF_ID
                                          : IsTgtEny(_e) ? LocaleTextNames::SKL_TGT_ENY_ID
                                                         : LocaleTextNames::SKL_TGT_ALY_ID);
}

std::u16string eSkl_Range_Ext::GetRangeName(eSkl_Range _e) {
    // The user alone needs no extent.
    if (_e == eSkl_Range::None || IsTgtSelf(_e)) return {};
    return LocaleTextNames::GetLocaleText(IsRangeAll(_e)      ? LocaleTextNames::SKL_RANGE_ALL_ID
                                          : GetRndCnt(_e) > 0 ? LocaleTextNames::SKL_RANGE_RND_ID
                                                              : LocaleTextNames::SKL_RANGE_SINGLE_ID);
}

std::u16string eSkl_Range_Ext::GetName(eSkl_Range _e, eLocaleLanguage _language) {
    return GetTgtName(_e) + (_language == eLocaleLanguage::EN ? u" " : u"") + GetRangeName(_e);
}
