#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "event/talk/MarkupTag.h"

/// A message while it is typed: its characters, and its tags, which have no place among the characters.
/// Answers what is to be seen when typing stands at a character. A tag is never cut, and every open one is closed.
class TypingView {
public:
    explicit TypingView(std::u16string_view message = {});

    struct ViewText {
        std::u16string m_textToPrint;
        float m_delay = 0;  ///< seconds before the next character, from a delay tag; 0 is none
        char16_t m_lastPrintedChar = 0;
        bool m_isComplete = false;  ///< nothing follows, and no tag is open
    };
    /// The characters from `front` to `position`, that one included.
    ViewText GetViewAt(size_t front, size_t position) const;

    /// Without tags; codes stay in it until they are taken out.
    const std::u16string& PlainText() const { return m_plain_text; }
    void Erase(size_t position, size_t length);
    void Insert(size_t position, std::u16string_view text);

private:
    struct PlacedTag {
        size_t Place;  // the character that it stands before
        MarkupTag Tag;
    };
    std::vector<const MarkupTag*> ActiveTags(size_t position) const;
    void TellFaults() const;

    std::u16string m_plain_text;
    std::vector<PlacedTag> m_tags;
};
