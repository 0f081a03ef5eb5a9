/*
 * Finds a language's texts in one constant table through a shared lookup, which hands out a
 * fallback row for values outside the valid range.
 */
#include "app/locale/eLocaleLanguage.h"

namespace {

struct Names {
    std::u16string_view Language;
    std::string_view Event, Android;
};
// Indexed by the enum's value, so the rows must keep the order JP, EN, CN, TW: CN = 2 picks the
// third row, with "_cn" and "zh_CN".
constexpr Names NAMES[] = {
    {u"日本語", "_jp", "ja"}, {u"英語", "_en", "en"}, {u"簡体字", "_cn", "zh_CN"}, {u"繁体字", "_tw", "zh_TW"}};
constexpr Names NO_LANGUAGE = {u"", "_en", ""};

const Names& Of(eLocaleLanguage language) {
    return language >= eLocaleLanguage::JP && language < eLocaleLanguage::Max ? NAMES[static_cast<int>(language)]
                                                                              : NO_LANGUAGE;
}

}  // namespace

std::u16string_view eLocaleLanguageExtension::GetLanguageName(eLocaleLanguage _language) {
    return Of(_language).Language;
}
std::string_view eLocaleLanguageExtension::GetEventName(eLocaleLanguage _language) { return Of(_language).Event; }
std::string_view eLocaleLanguageExtension::GetAndroidLanguage(eLocaleLanguage _language) {
    return Of(_language).Android;
}
