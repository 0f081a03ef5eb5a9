/*
 * Splits a message into plain text and tags, and builds the string to show for a typing position.
 * A tag is kept with the index of the character after it; Erase and Insert shift these places
 * along with the text, so they stay in ascending order. The constructor also logs faulty tags but
 * keeps them. GetViewAt writes the tags before the front as well, without their characters, so
 * that formatting opened there still applies to the text in view.
 */
#include "event/talk/TypingView.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "app/base/Util.h"
#include "platform/device/Log.h"
#include "platform/object/Utf.h"

namespace {

constexpr std::u16string_view DELAY = u"delay", COLOR = u"color";
constexpr std::u16string_view INVISIBLE_TAG = u"<color=#00000000>", INVISIBLE_END = u"</color>";

std::optional<float> ParseDelay(std::u16string_view parameter) {
    const std::string text = Utf8(parameter);
    float seconds = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seconds);
    // The whole parameter must be a number: "0.5" is accepted, "0.5s" and an empty one are not.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return seconds;
}

void EraseInvisible(std::u16string& text) {
    for (size_t from = text.find(INVISIBLE_TAG); from != std::u16string::npos; from = text.find(INVISIBLE_TAG)) {
        const size_t end = text.find(INVISIBLE_END, from);
        if (end == std::u16string::npos) return;
        text.erase(from, end + INVISIBLE_END.size() - from);
    }
}

}  // namespace

TypingView::TypingView(std::u16string_view message) {
    for (size_t i = 0; i < message.size();) {
        const size_t length = MarkupTag::LengthAt(message, i);
        if (length == 0) {
            m_plain_text += message[i++];
            continue;
        }
        // For "a<b>c" the plain text is "ac" and the tag has place 1.
        m_tags.push_back({m_plain_text.size(), {std::u16string(message.substr(i, length))}});
        i += length;
    }
    TellFaults();
}

void TypingView::TellFaults() const {
    std::vector<std::u16string_view> open;
    for (const auto& [place, tag] : m_tags) {
        if (!tag.IsClosingTag()) {
            open.push_back(tag.TagType());
            if (tag.TagType() == DELAY && !ParseDelay(tag.Parameter())) {
                Log::Line("message: the delay of " + Utf8(tag.TagText) + " is no number of seconds");
            }
            continue;
        }
        const std::u16string_view innermost = open.empty() ? u"nothing" : open.back();
        if (innermost != tag.TagType()) Log::Line("message: " + Utf8(tag.TagText) + " closes " + Utf8(innermost));
        // A closing tag of the wrong type also takes one off, just as in ActiveTags, which goes by
        // order and not by type.
        if (!open.empty()) open.pop_back();
    }
}

std::vector<const MarkupTag*> TypingView::ActiveTags(size_t position) const {
    std::vector<const MarkupTag*> active;
    for (const auto& [place, tag] : m_tags) {
        // The places ascend, so no later tag can matter. A tag directly before the character at
        // the position is included.
        if (place > position) break;
        if (!tag.IsClosingTag()) {
            active.push_back(&tag);
        } else if (!active.empty()) {
            active.pop_back();
        }
    }
    return active;
}

TypingView::ViewText TypingView::GetViewAt(size_t front, size_t position) const {
    ViewText view;
    const size_t end = std::min(position + 1, m_plain_text.size());
    std::u16string& text = view.m_textToPrint;
    size_t shown = std::min(front, end);
    for (const auto& [place, tag] : m_tags) {
        // For "a<b>c</b>", position 0 gives "a" and position 1 gives "a<b>c", whose closing tag is
        // added further down.
        if (place > position) break;
        if (place > shown) text += m_plain_text.substr(shown, place - shown);
        shown = std::max(shown, place);
        if (tag.TagType() != DELAY) text += tag.TagText;
    }
    text += m_plain_text.substr(shown, end - shown);

    const std::vector<const MarkupTag*> active = ActiveTags(position);
    for (const MarkupTag* tag : active) {
        // The innermost delay wins. One that is no number gives 0, and Quillpen then uses its own
        // delay.
        if (tag->TagType() == DELAY) view.m_delay = ParseDelay(tag->Parameter()).value_or(0);
    }
    // The last tag opened is closed first, which keeps the nesting right.
    for (auto tag = active.rbegin(); tag != active.rend(); ++tag) {
        if ((*tag)->TagType() != DELAY) text += (*tag)->ClosingTagText();
    }
    text = Util::ReplaceText(text, u"%r", u"\n");
    // Must follow the closing tags, so that an invisible stretch that is only partly typed has an
    // end to be found.
    EraseInvisible(text);

    if (end > 0) view.m_lastPrintedChar = m_plain_text[end - 1];
    const bool tags_follow = std::ranges::any_of(
        m_tags, [&](const PlacedTag& tag) { return tag.Place > position && tag.Tag.TagType() != COLOR; });
    // Past the last character it is always complete, since a tag that is never closed would stay active for ever.
    view.m_isComplete =
        position >= m_plain_text.size() || (active.empty() && end == m_plain_text.size() && !tags_follow);
    return view;
}

void TypingView::Erase(size_t position, size_t length) {
    m_plain_text.erase(position, length);
    for (PlacedTag& tag : m_tags) {
        // The minimum keeps a tag from sliding in front of the erased stretch: erasing 2
        // characters at 2 moves a tag from 5 to 3, and one from 3 to 2.
        if (tag.Place > position) tag.Place -= std::min(length, tag.Place - position);
    }
}

void TypingView::Insert(size_t position, std::u16string_view text) {
    m_plain_text.insert(position, text);
    for (PlacedTag& tag : m_tags) {
        // A tag exactly at the position stays in front of the inserted text.
        if (tag.Place > position) tag.Place += text.size();
    }
}
