#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

/// A token of an interface text, and the words or the number to put in its place.
struct sTextToken {
    sTextToken(std::u16string_view _token, std::u16string_view _value) : m_token(_token), m_value(_value) {}
    sTextToken(std::u16string_view _token, int _value);
    std::u16string_view m_token;
    std::u16string m_value;
};

/// Returns an interface text with its tokens replaced in their order, so an earlier value may bring in later tokens.
std::u16string FillText(int _text_id, std::initializer_list<sTextToken> _tokens);
