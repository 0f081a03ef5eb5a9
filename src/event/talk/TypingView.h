#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "event/talk/MarkupTag.h"

/// A message that is being typed, split into characters and tags.
/// It gives the text to show at any typing position: no tag is cut, and every open one is closed.
class TypingView {
public:
    explicit TypingView(std::u16string_view message = {});

    struct ViewText {
        std::u16string m_textToPrint;
        float m_delay = 0;  ///< seconds before the next character, from a delay tag, or 0
        char16_t m_lastPrintedChar = 0;
        bool m_isComplete = false;  ///< nothing follows, and no tag is open
    };
    /// Returns the characters from `front` to `position`, inclusive.
    ViewText GetViewAt(size_t front, size_t position) const;

    /// Returns the text without tags. Codes stay in it until they are erased.
    const std::u16string& PlainText() const { return m_plain_text; }
    void Erase(size_t position, size_t length);
    void Insert(size_t position, std::u16string_view text);

private:
    struct PlacedTag {
        size_t Place;  // index of the character after the tag
        MarkupTag Tag;
    };
    std::vector<const MarkupTag*> ActiveTags(size_t position) const;
    void TellFaults() const;

    std::u16string m_plain_text;
    std::vector<PlacedTag> m_tags;
};
