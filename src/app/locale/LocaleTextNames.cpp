/*
 * Holds the interface texts in Japanese and one other language and finds them by id. The constant
 * source table is turned into strings once, and the lookups return references into those rows.
 * GetShownText adds the fallback to Japanese, which the lookup for the current language also uses.
 */
#include "app/locale/LocaleTextNames.h"

#include <iterator>
#include <string_view>
#include <vector>

#include "app/locale/LocaleManager.h"

namespace {

/// Plain data: a table of strings that each need a constructor call takes the compiler minutes.
struct LocaleTextSource {
    int Id;
    std::u16string_view Japanese, Other;
};
constexpr LocaleTextSource SOURCES[] = {
#include "app/locale/LocaleTexts.inc"
};
// Checks only the number of rows. An id is used as a position, so LocaleTexts.inc must also list
// its rows in id order, without gaps.
static_assert(std::size(SOURCES) == LocaleTextNames::TEXT_LENGTH);

struct LocaleTextRow {
    explicit LocaleTextRow(const LocaleTextSource& _source) : Japanese(_source.Japanese), Other(_source.Other) {}
    std::u16string Japanese, Other;
};

const LocaleTextRow* Find(int _id) {
    // Built on the first lookup and never changed afterwards, so pointers and references to its
    // rows stay valid.
    static const std::vector<LocaleTextRow> ROWS(std::begin(SOURCES), std::end(SOURCES));
    return _id < 0 || _id >= LocaleTextNames::TEXT_LENGTH ? nullptr : &ROWS[static_cast<size_t>(_id)];
}

}  // namespace

const std::u16string& LocaleTextNames::GetLocaleText(int _id, int _language) {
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
    // An entry without a translation shows its Japanese text instead of nothing. An unknown id is
    // empty in both languages and stays empty.
    return text.empty() ? GetLocaleText(_id, eLocaleLanguage::JP) : text;
}
