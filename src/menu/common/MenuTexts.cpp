/*
 * Writes numbers as menu texts by filling the tokens of localized formats, so that the wording
 * around a number comes from the locale. Only Raise puts its text together without a format.
 */
#include "menu/common/MenuTexts.h"

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"

using namespace LocaleTextNames;
using Util::ReplaceText;
using Util::ToText;

std::u16string MenuTexts::Gold(int _gold) {
    return FillText(UTIL_GOLD_FORMAT_ID, {{u"【金額】", Util::ConvSeparator_1000(_gold)}});
}

std::u16string MenuTexts::Points(int _points) {
    return FillText(UTIL_POINT_FORMAT_ID, {{u"【ポイント名】", GetLocaleText(UTIL_POINT_NAME_ID)},
                                           {u"【ポイント数】", Util::ConvSeparator_1000(_points)}});
}

std::u16string MenuTexts::Level(int _level) { return FillText(STS_LEVEL_ID, {{u"【レベル】", _level}}); }

std::u16string MenuTexts::Floor(int _floor) {
    // The name token is matched together with the space after it, so that leaving out the name
    // leaves no gap before the number.
    return FillText(MAP_NAME_ROGUE_FORMAT_ID, {{u"【名前】 ", u""}, {u"【番号】", _floor}});
}

std::u16string MenuTexts::Count(int _cnt) { return FillText(ITEM_COUNT_ID, {{u"【個数】", _cnt}}); }

std::u16string MenuTexts::Signed(int _val, bool _is_rate) {
    if (_val == 0) return {};
    const std::u16string text = FillText(_is_rate ? ITEM_EFF_FORMAT_PER_ID : ITEM_EFF_FORMAT_ID, {{u"【値】", _val}});
    // The format brings a plus sign and a negative number its own minus, so "+-5%" has to become
    // "-5%".
    return _val < 0 ? ReplaceText(text, u"+", u"") : text;
}

std::u16string MenuTexts::Raise(int _add) { return _add > 0 ? u"(+" + ToText(_add) + u")" : u""; }

std::u16string MenuTexts::NowAndMax(int _text_id, int _now, int _max) {
    return FillText(_text_id, {{u"【現在】", _now}, {u"【最大】", _max}});
}
