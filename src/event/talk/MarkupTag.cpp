/*
 * Finds a tag by its brackets and cuts it into type, parameter and closing form by position,
 * without a list of known tags.
 */
#include "event/talk/MarkupTag.h"

std::u16string_view MarkupTag::TagType() const {
    // Needs both brackets; an opening tag and its closing tag give the same type.
    std::u16string_view type = std::u16string_view(TagText).substr(1, TagText.size() - 2);
    while (type.starts_with(u'/')) type.remove_prefix(1);
    return type.substr(0, type.find(u'='));
}

std::u16string_view MarkupTag::Parameter() const {
    const size_t value = TagText.find(u'=');
    if (value == std::u16string::npos) return {};
    return std::u16string_view(TagText).substr(value + 1, TagText.size() - value - 2);
}

std::u16string MarkupTag::ClosingTagText() const {
    return IsClosingTag() ? TagText : u"</" + std::u16string(TagType()) + u">";
}

size_t MarkupTag::LengthAt(std::u16string_view text, size_t position) {
    if (position >= text.size() || text[position] != u'<') return 0;
    // Without a ">" the "<" is an ordinary character.
    const size_t end = text.find(u'>', position);
    return end == std::u16string_view::npos ? 0 : end + 1 - position;
}
