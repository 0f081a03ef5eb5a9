/*
 * Looks up texts by number in a static table that has a Japanese column and one for everything
 * else.
 */
#include "app/LocaleTextNames.h"

#include "app/LocaleManager.h"

namespace {

struct LocaleTextRow {
    int Id;
    std::u16string Japanese, Other;
};

const LocaleTextRow* Find(int _id) {
    static const LocaleTextRow ROWS[] = {
#include "app/LocaleTexts.inc"
    };
    static_assert(std::size(ROWS) == LocaleTextNames::TEXT_LENGTH);
    // The row is picked by position and its Id is not compared, so the rows must stand in the
    // order of their numbers.
    return _id < 0 || _id >= LocaleTextNames::TEXT_LENGTH ? nullptr : &ROWS[_id];
}

}  // namespace

const std::u16string& LocaleTextNames::GetLocaleText(int _id, int _language) {
    // Static, because the function returns a reference that must outlive the call.
    static const std::u16string NONE;
    const LocaleTextRow* row = Find(_id);
    if (!row) return NONE;
    return _language == static_cast<int>(eLocaleLanguage::JP) ? row->Japanese : row->Other;
}

const std::u16string& LocaleTextNames::GetLocaleText(int _id) {
    return GetShownText(_id, LocaleManager::m_now_language);
}

const std::u16string& LocaleTextNames::GetShownText(int _id, eLocaleLanguage _language) {
    const std::u16string& text = GetLocaleText(_id, _language);
    return text.empty() ? GetLocaleText(_id, eLocaleLanguage::JP) : text;
}
