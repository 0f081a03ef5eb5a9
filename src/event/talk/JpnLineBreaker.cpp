/*
 * Puts line breaks into a text before it is shown. SetText keeps the unbroken text, so OnResize
 * can lay it out again without the breaks of the old width. GetFormatedText measures the pieces
 * from GetWordList one after another and starts a new line before a piece that would cross the
 * edge.
 */
#include "event/talk/JpnLineBreaker.h"

#include "app/base/Util.h"
#include "event/talk/MarkupTag.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"

COMPONENT(JpnLineBreaker)

namespace {

constexpr std::u16string_view NO_LINE_START =
    u",)]｝、）〕〉》」』】〙〗〟’”｠»ァィゥェォッャュョヮヵヶっぁぃぅぇぉっゃゅょゎ‐゠–〜ー?!！？‼⁇⁈⁉・:;%";
constexpr std::u16string_view NO_LINE_END = u"(（[｛〔〈《「『【〘〖〝‘“｟«";
constexpr std::u16string_view WORD_CHARS = u"abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789=/().,'";
constexpr std::u16string_view TAG_STARTS = u"csbi/";
constexpr std::u16string_view HANGING_STOPS[] = {u"。", u"."};
constexpr char16_t BREAK = u'\n', NONE = 0;
constexpr float ROUNDING = 0.01f;  // tolerance, so that a text fits a rectangle of its own width

bool Has(std::u16string_view characters, char16_t c) { return c != NONE && characters.find(c) != characters.npos; }

/// Returns true if a line may break between `ch` and `next`.
bool EndsWord(char16_t prev, char16_t ch, char16_t next) {
    // A line break thus becomes a piece of its own, or ends a piece that starts with tags, and
    // GetFormatedText sets the width back to 0 there.
    if (ch == BREAK || next == BREAK) return true;
    if (Has(NO_LINE_START, next) || Has(NO_LINE_END, ch)) return false;
    // A space is no word character, so it stays with the word behind it: "big dog" gives "big" and
    // " dog".
    const bool is_behind_bracket = Has(NO_LINE_END, prev) && !Has(WORD_CHARS, ch);
    return is_behind_bracket || !Has(WORD_CHARS, next);
}

size_t TagAt(std::u16string_view text, size_t at) {
    // A "<" before any other character counts as ordinary text, even if a ">" follows.
    return at + 1 < text.size() && Has(TAG_STARTS, text[at + 1]) ? MarkupTag::LengthAt(text, at) : 0;
}

/// Returns the first position from `at` on where no tag begins.
size_t BehindTags(std::u16string_view text, size_t at) {
    while (const size_t tag = TagAt(text, at)) at += tag;
    return at;
}

}  // namespace

void JpnLineBreaker::SetText(const std::u16string& _text) {
    m_text = _text;
    if (Text* ctrl = GetTextCtrl()) ctrl->Set(GetFormatedText(*ctrl, m_text));
}

Text* JpnLineBreaker::GetTextCtrl() {
    if (m_text_ctrl) return m_text_ctrl.Get();
    const std::vector<Text*> texts = Owner().AllBelow<Text>(true);
    m_text_ctrl = texts.empty() ? nullptr : texts.front();
    return m_text_ctrl.Get();
}

void JpnLineBreaker::OnResize() {
    if (!m_text.empty()) SetText(m_text);
}

std::vector<std::u16string_view> JpnLineBreaker::GetWordList(std::u16string_view _text) {
    std::vector<std::u16string_view> words;
    size_t begin = 0;
    char16_t prev = NONE;
    // A tag belongs to the text after it, and the characters on both sides of it count as neighbours.
    for (size_t i = BehindTags(_text, 0); i < _text.size();) {
        const size_t behind = BehindTags(_text, i + 1);
        if (EndsWord(prev, _text[i], behind < _text.size() ? _text[behind] : NONE)) {
            words.push_back(_text.substr(begin, i + 1 - begin));
            begin = i + 1;
        }
        prev = _text[i];
        i = behind;
    }
    // Something is left over when the text ends with tags or with an opening bracket.
    if (begin < _text.size()) words.push_back(_text.substr(begin));
    return words;
}

std::u16string JpnLineBreaker::GetFormatedText(Text& _ctrl, std::u16string_view _text) {
    // The control must not wrap by itself, or its breaks would mix with the ones set here.
    _ctrl.SetWrap(false);
    const float most = _ctrl.Place().Size().x + ROUNDING;
    std::u16string formated;
    float width = 0;
    for (std::u16string_view word : GetWordList(_text)) {
        const float own = _ctrl.PreferredWidth(word);
        width = word.ends_with(BREAK) ? 0 : width + own;
        const bool may_hang =
            std::ranges::find(HANGING_STOPS, word.substr(BehindTags(word, 0))) != std::end(HANGING_STOPS);
        // At most 100, a piece of 20 after 90 moves to the next line. A piece of 120 at the start
        // of a line stays there, since a break before it would gain nothing.
        if (width > most && width > own && own > 0 && !may_hang) {
            formated += BREAK;
            width = own;
        }
        formated += word;
    }
    // Because a space leads its word, a broken line would otherwise begin with it.
    return CURRENT_ENGLISH ? Util::ReplaceText(formated, u"\n ", u"\n") : formated;
}
