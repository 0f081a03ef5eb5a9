/*
 * Builds an interface text in the current language by replacing one token after another in a copy,
 * so the shared text table stays unchanged.
 */
#include "app/locale/FillText.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"

sTextToken::sTextToken(std::u16string_view _token, int _value) : sTextToken(_token, Util::ToText(_value)) {}

std::u16string FillText(int _text_id, std::initializer_list<sTextToken> _tokens) {
    std::u16string text = LocaleTextNames::GetLocaleText(_text_id);
    for (const sTextToken& token : _tokens) text = Util::ReplaceText(text, token.m_token, token.m_value);
    return text;
}
