#pragma once

#include <string>
#include <string_view>

/// A tag of a message, such as "<color=#FF0000>", with its brackets.
struct MarkupTag {
    std::u16string TagText;

    bool IsClosingTag() const { return TagText.size() >= 3 && TagText[1] == u'/'; }
    std::u16string_view TagType() const;
    /// Returns the text after the "=".
    std::u16string_view Parameter() const;
    std::u16string ClosingTagText() const;

    /// Returns the length of the tag that begins here, or 0 for an ordinary character.
    static size_t LengthAt(std::u16string_view text, size_t position);
};
