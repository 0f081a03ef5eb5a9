#include <span>

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "platform/interface/Text.h"

// The word wrap works on message codes: "%r" ends a line, "%c" a page, "%w" waits for a tap, "%F" closes the balloons.
// It adds codes of its own, none of which is left in the end: "%s" a space that never breaks, "%M" the end of a
// sentence, "%R" and "%C" line and page breaks that the wrap makes, "%j" a join without width, "%N" a marker that goes
// together with the wait after it, "%L" a line break that was asked for. "%h" is a mode that each new line repeats,
// "%is:...f" to "%ie" a span that no page break may cut.

namespace {

using Text16 = std::u16string;
using View16 = std::u16string_view;

constexpr int LINE_WIDTH = 299;
constexpr int JOIN_WIDTH = 200;  // a sentence that ends further to the right draws the next one to it
constexpr int CODE_LENGTH = 2;
constexpr int PAGE_LINES = 3;

struct Replacement {
    View16 From, To;
};

constexpr Replacement PREPARE[] = {
    {u"%S%w%c　%F", u"%S%w%c%F"},
    {u"%w%c%S　", u"%w%c%S"},
    {u"%r", u" "},
    {u" %w ", u" %w"},
    {u", ", u",%s"},
    {u"Mr. ", u"Mr.%s"},
    {u"Ms. ", u"Ms.%s"},
    {u"... ", u"...%M"},
    {u". ", u".%M"},
    {u"! ", u"!%M"},
    {u"? ", u"?%M"},
    {u"...%w%c", u"...%M%w%c"},
    {u".%w%c", u".%M%w%c"},
    {u"!%w%c", u"!%M%w%c"},
    {u"?%w%c", u"?%M%w%c"},
};
constexpr Replacement PREPARE_END[] = {{u"%F%M", u"%F"}, {u"%w%M", u"%w"}, {u"  ", u" "}, {u"%L", u"%r"}};

/// A line that breaks right after a sentence becomes a new page.
constexpr Replacement BREAKS[] = {{u". %R", u".%w%c"}, {u".%R", u".%w%c"}, {u"! %R", u"!%w%c"}, {u"!%R", u"!%w%c"},
                                  {u"? %R", u"?%w%c"}, {u"?%R", u"?%w%c"}, {u"%R", u"%r"}};

constexpr Replacement PAGES[] = {
    {u".%s", u". "},        {u",%s", u", "},        {u"!%s", u"! "},      {u"?%s", u"? "},
    {u"...%s", u"... "},    {u"%s", u" "},          {u"%j", u" "},        {u".  ", u". "},
    {u",  ", u", "},        {u"!  ", u"! "},        {u"?  ", u"? "},      {u"...  ", u"... "},
    {u"%%", u"%"},          {u"%F%C", u"%F"},       {u"%FC", u"%F"},      {u"%c", u"%w%c"},
    {u"%C", u"%w%c"},       {u"%w%c%w%c", u"%w%c"}, {u"%w%w%c", u"%w%c"}, {u"%w%F%w%c", u"%w%F"},
    {u"%w%c%w%F", u"%w%F"}, {u"%w%c%F", u"%w%F"},   {u"%w%w", u"%w"},     {u"%w%c%w%c", u"%w%c"},
    {u"%w%r%w%c", u"%w%c"}, {u"%w%w", u"%w"},       {u"%w%c%w", u"%w%c"}, {u"%r ", u"%r"},
    {u"%c ", u"%c"},        {u"%c%r", u"%c"},
};
constexpr Replacement MARKERS[] = {
    {u"%N%w%c", u""}, {u"%N%w", u""}, {u"%N %w", u""}, {u"%N%h%w", u""}, {u"%cisc:", u"%c%isc:"}};

void ReplaceAll(Text16& text, std::span<const Replacement> list) {
    for (const auto& [from, to] : list) text = Util::ReplaceText(text, from, to);
}

bool Has(const Text16& text, View16 what, size_t from, size_t until) {
    const size_t found = text.find(what, from);
    return found != text.npos && found < until;
}

/// Lays a message out twice: flowing, where a sentence goes on in the line of the one before, and by sentences, where
/// each may begin a page. At the end of a sentence it takes the one that suits the lines left on the page.
class Layout {
public:
    Layout(Text16 text, const std::function<float(View16)>& width) : m_text(std::move(text)), m_width(width) {}

    Text16 Run() {
        m_space = Width(u" ");
        for (size_t i = 0; i < m_text.size();) i += Step(i);
        Finish();
        return std::move(m_out);
    }

private:
    int Width(View16 text) const { return static_cast<int>(m_width(text)); }
    bool IsShort() const { return IsShort(m_lines, m_prev_lines); }
    static bool IsShort(int lines, int prev_lines) {
        return lines + prev_lines < PAGE_LINES - 1 || (prev_lines == 0 && lines < PAGE_LINES) ||
               (prev_lines == 1 && lines < PAGE_LINES - 1);
    }

    /// Processes the text at `i`. Returns the number of characters consumed.
    size_t Step(size_t i) {
        const char16_t now = m_text[i];
        if (now == u'<') {
            const size_t end = m_text.find(u'>', i);
            if (end == m_text.npos) return 1;
            AddToWord(View16(m_text).substr(i, end + 1 - i), 0);
            return end + 1 - i;
        }
        const size_t code = now == u'%' ? CodeLength(i) : 0;
        if (code == 0 && now != u' ') {
            AddToWord({&m_text[i], 1}, Width({&m_text[i], 1}));
            return 1;
        }
        if (code == 0) {
            Break(u" ", m_space, u' ');
            return 1;
        }
        const char16_t kind = m_text[i + 1];
        if (kind == u's') {
            AddToWord(u"%s", m_space);
        } else if (kind == u'j') {
            AddToWord(u"%j", 0);
            m_flow_width = m_sentence_width = 0;
        } else if (kind == u'M' && m_join) {
            AddToWord(u" ", m_space);
        } else if (kind == u'M') {
            EndSentence();
        } else {
            Break(View16(m_text).substr(i, code), 0, kind);
        }
        return code;
    }

    /// Returns the length of the code at `i`, or 0 if the "%" begins no code.
    size_t CodeLength(size_t i) const {
        if (i + 1 >= m_text.size()) return 0;
        if (m_text[i + 1] != u'i' || i + 2 >= m_text.size()) return CODE_LENGTH;
        if (m_text[i + 2] == u'e') return CODE_LENGTH + 1;
        if (m_text[i + 2] != u's') return CODE_LENGTH;
        const size_t end = m_text.find(u":f", i);
        return end == m_text.npos ? 0 : end + 2 - i;
    }

    void AddToWord(View16 text, int width) {
        m_flow_word += text;
        m_sentence_word += text;
        m_flow_word_width += width;
        m_sentence_word_width += width;
    }

    /// Puts a line break before the pending words where they don't fit any more, unless they are the first in their
    /// line. Returns the widths including them.
    std::pair<int, int> FitWords(int space) {
        int flow = m_flow_width + m_flow_word_width + space,
            sentence = m_sentence_width + m_sentence_word_width + space;
        if (flow > LINE_WIDTH && m_flow_width > 0) {
            m_flow += m_mode ? u"%R%h" : u"%R";
            flow = m_flow_word_width;
            ++m_lines;
            m_join = false;
        }
        if (sentence > LINE_WIDTH && m_sentence_width > 0) {
            m_sentence += m_mode ? u"%R%h" : u"%R";
            sentence = m_sentence_word_width;
        }
        return {flow, sentence};
    }

    void Break(View16 token, int space, char16_t kind) {
        const auto [flow, sentence] = FitWords(space);
        const bool new_line = kind == u'R' || kind == u'r' || kind == u'c';
        if (kind == u'R') token = m_mode ? u"%C%h" : u"%C";
        if (kind == u'h') m_mode = true;
        if (kind == u'r') ++m_lines;
        if (kind == u'c') {
            m_lines = m_prev_lines = 0;
            m_mode = false;
        }
        m_flow.append(m_flow_word).append(token);
        m_sentence.append(m_sentence_word).append(token);
        ClearWords();
        m_flow_width = new_line ? 0 : flow;
        m_sentence_width = new_line ? 0 : sentence;
        if (new_line) m_join = false;
    }

    void EndSentence() {
        const auto [flow, sentence] = FitWords(0);
        const int all_lines = m_lines + m_prev_lines;
        const bool is_short = IsShort();
        m_sentence_width = 0;
        if (is_short && flow > JOIN_WIDTH && m_flow_word.find_first_of(u".,!?") != m_flow_word.npos) {
            m_flow_word += u' ';
            m_flow_word_width += m_space;
            // Never give a single word a page of its own.
            const bool is_alone = m_sentence.empty();
            if (is_alone) m_sentence_width = m_sentence_word_width + m_space;
            m_sentence.append(m_sentence_word).append(is_alone ? u" " : u"%w%c");
            m_sentence_word.clear();
            m_sentence_word_width = 0;
            m_prev_lines = all_lines;
            m_join = true;
            return;
        }
        if (is_short) {
            m_out.append(m_flow).append(m_flow_word).append(u" ");
            m_flow_width = flow;
            m_prev_lines = all_lines;
        } else {
            if (!m_out.empty()) m_out += u"%c";
            m_out.append(m_sentence).append(m_sentence_word).append(m_mode ? u"%h" : u"");
            m_flow_width = sentence;
            m_prev_lines = m_lines;
            m_lines = 0;
        }
        ClearWords();
        m_flow.clear();
        m_sentence.clear();
        m_join = false;
    }

    void Finish() {
        if (m_flow_width + m_flow_word_width > LINE_WIDTH && m_flow_word != u" " && !m_flow.empty()) {
            m_flow += u"%r";
            ++m_lines;
        }
        const bool is_short = IsShort();
        if (!m_out.empty()) m_out += is_short ? u" " : u"%c";
        m_out += is_short ? m_flow + m_flow_word : m_sentence + m_sentence_word;
    }

    void ClearWords() {
        m_flow_word.clear();
        m_sentence_word.clear();
        m_flow_word_width = m_sentence_word_width = 0;
    }

    const Text16 m_text;
    const std::function<float(View16)>& m_width;
    int m_space = 0;
    Text16 m_out;
    Text16 m_flow, m_flow_word;  // the word is the pending text that no break may split
    Text16 m_sentence, m_sentence_word;
    int m_flow_width = 0, m_flow_word_width = 0;
    int m_sentence_width = 0, m_sentence_word_width = 0;
    int m_lines = 0, m_prev_lines = 0;  // of this sentence and of those before it on the page
    bool m_mode = false, m_join = false;
};

/// Inserts page breaks, so that a page has at most three lines.
void BreakPages(Text16& text) {
    size_t start = 0, next = 0, marker = 0;
    int count = 0;
    const size_t rounds = text.size();
    for (size_t round = 0; round < rounds && next < text.size(); ++round) {
        const size_t found = std::min(text.find(u"%r", next), text.find(u"%C", next));
        if (found != text.npos) marker = found;
        next = marker + CODE_LENGTH;
        if (++count < PAGE_LINES) continue;
        count = 0;
        const bool is_line = text.compare(marker, CODE_LENGTH, u"%r") == 0;
        if (is_line && Has(text, u"%C", start, marker)) {
            next = text.find(u"%C", start) + CODE_LENGTH;
        } else if (is_line && Has(text, u"%c", start, marker)) {
            next = text.find(u"%c", start) + CODE_LENGTH;
        } else {
            text.insert(marker, u"%C");
            if (found == text.npos) return;
        }
        start = next;
    }
}

void DropEnd(Text16& text, View16 end) {
    if (text.ends_with(end)) text.resize(text.size() - end.size());
}

/// Closes each span before a page break that would cut it, and reopens it after.
void SplitSpans(Text16& text) {
    for (size_t span = text.find(u"%is"); span != text.npos; span = text.find(u"%is", span + 1)) {
        const size_t page = text.find(u"%c", span), close = text.find(u"%F", span), end = text.find(u"%ie", span);
        if (end == text.npos || (page == text.npos && close == text.npos)) return;
        const auto [first, last] = std::minmax(page, close);
        if (first > end) continue;
        const size_t cut = last != text.npos && last - first < 3 ? last : first;
        text.insert(cut + CODE_LENGTH, text.substr(span, text.find(u'f', span) + 1 - span));
        const size_t word_end = text.find_last_of(u" .!?", cut);
        const size_t code = word_end == text.npos ? cut : text.find(u'%', word_end);
        text.insert(code, u"%ie");
        span = text.find(u"%is", code);
    }
}

}  // namespace

std::u16string Util_Game::LFConv_EN(int _type, View16 _mes, const Text& _ctrl) {
    return LFConv_EN(_type, _mes, [&](View16 text) { return _ctrl.PreferredWidth(text); });
}

std::u16string Util_Game::LFConv_EN(int _type, View16 _mes, const std::function<float(View16)>& _width) {
    Text16 text(_mes);
    ReplaceAll(text, PREPARE);
    // "%%" stands for a "%" in the text; a single one at its end must not swallow what follows.
    const size_t percents = text.size() - (text.find_last_not_of(u'%') + 1);
    text += percents % 2 == 1 ? u"%%M" : u"%M";
    ReplaceAll(text, PREPARE_END);
    text = Layout(std::move(text), _width).Run();
    ReplaceAll(text, BREAKS);
    if (_type == LF_CONV_EN_TYPE_1) return Util::ReplaceText(text, u"%C", u"%r") + u"%r";

    text += u"%C";
    BreakPages(text);
    ReplaceAll(text, PAGES);
    if (text.size() > 2) {
        DropEnd(text, u"%c");
        DropEnd(text, u"%w");
    }
    if (text.size() > 4 && text.ends_with(u"%F") && !text.ends_with(u"%w%F")) {
        text = Util::ReplaceText(text + u"%w%F", u"%F%w%F", u"%w%F");
    }
    ReplaceAll(text, MARKERS);
    SplitSpans(text);
    return text;
}
