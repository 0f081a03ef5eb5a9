#include "menu/common/MenuTexts.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"

using namespace LocaleTextNames;
using Util::ReplaceText;
using Util::ToText;

std::u16string MenuTexts::Gold(int _gold) {
    return ReplaceText(GetLocaleText(UTIL_GOLD_FORMAT_ID), u"【金額】", Util::ConvSeparator_1000(_gold));
}

std::u16string MenuTexts::Points(int _points) {
    const std::u16string named =
        ReplaceText(GetLocaleText(UTIL_POINT_FORMAT_ID), u"【ポイント名】", GetLocaleText(UTIL_POINT_NAME_ID));
    return ReplaceText(named, u"【ポイント数】", Util::ConvSeparator_1000(_points));
}

std::u16string MenuTexts::Level(int _level) {
    return ReplaceText(GetLocaleText(STS_LEVEL_ID), u"【レベル】", ToText(_level));
}

std::u16string MenuTexts::Count(int _cnt) {
    return ReplaceText(GetLocaleText(ITEM_COUNT_ID), u"【個数】", ToText(_cnt));
}

std::u16string MenuTexts::Signed(int _val, bool _is_rate) {
    if (_val == 0) return {};
    const std::u16string& format = GetLocaleText(_is_rate ? ITEM_EFF_FORMAT_PER_ID : ITEM_EFF_FORMAT_ID);
    const std::u16string text = ReplaceText(format, u"【値】", ToText(_val));
    return _val < 0 ? ReplaceText(text, u"+", u"") : text;
}

std::u16string MenuTexts::Raise(int _add) { return _add > 0 ? u"(+" + ToText(_add) + u")" : u""; }

std::u16string MenuTexts::NowAndMax(int _text_id, int _now, int _max) {
    return ReplaceText(ReplaceText(GetLocaleText(_text_id), u"【現在】", ToText(_now)), u"【最大】", ToText(_max));
}
