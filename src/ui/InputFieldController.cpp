/*
 * Filters what is typed into a name field. `CheckWord` cleans the text whenever it differs from
 * the last accepted one, and `EditEnd` applies the length limit and the default name, then runs
 * the same filter.
 */
#include "ui/InputFieldController.h"

#include "app/base/Util.h"
#include "app/base/Util_Bytes.h"
#include "platform/object/Utf.h"
#include "ui/InputField_Custom.h"

COMPONENT(InputField_Custom)
COMPONENT(InputFieldController)

namespace {

constexpr std::u16string_view DEL_WORDS[] = {u"\n", u"\t", u"%", u"<", u">", u"【", u"】", u"NAME_", u" ", u"　"};

/// Returns true for characters that the game's texts cannot hold: surrogates, and one letter that Shift_JIS lacks.
bool IsUnusable(char16_t _c) { return IsSurrogate(_c) || _c == u'ゔ'; }

}  // namespace

void InputFieldController::SetText(const std::u16string& _text) { m_input->Set(_text); }
const std::u16string& InputFieldController::GetText() const { return m_input->Get(); }
void InputFieldController::Select() { m_input->StartEdit(); }
void InputFieldController::DeSelect() { m_input->EndEdit(); }

void InputFieldController::SetDefaultName(const std::u16string& _name) {
    // The default name also counts as already checked, so `CheckWord` leaves it as it is.
    m_def_name = m_prev_word = _name;
    SetText(_name);
}

void InputFieldController::CheckWord() {
    if (GetText() == m_prev_word) return;
    std::u16string text = GetText();
    for (const std::u16string_view word : DEL_WORDS) text = Util::ReplaceText(text, word, u"");
    std::erase_if(text, IsUnusable);
    // Remembered before it is set, so that a further call with the cleaned text returns at once.
    // "A<B" becomes "AB" here.
    m_prev_word = Util::RemoveUnusableByShiftjis(text);
    SetText(m_prev_word);
}

void InputFieldController::EditEnd() {
    std::u16string text = GetText();
    // A limit of 5 keeps the first five characters; a limit of 0 empties the text and so brings
    // back the default name.
    if (m_limit_word_length >= 0) text = text.substr(0, static_cast<size_t>(m_limit_word_length));
    SetText(text.empty() ? m_def_name : text);
    CheckWord();
}
