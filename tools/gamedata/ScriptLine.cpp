/*
 * Splits one line of a script source into plain words and quoted texts, moving a single index from
 * left to right. A "#" outside quotation marks ends the line, and an empty line or a mere comment
 * gives no words. Quoted texts go through ReadQuoted, which leaves the index behind the closing
 * mark, so the main loop can look at what follows.
 */
#include "gamedata/ScriptLine.h"

#include <stdexcept>

namespace {

constexpr std::string_view SPACES = " \t\r", WORD_ENDS = " \t\r#";
constexpr std::string_view ODD_SPACES[] = {"　", "\u00A0"};  // the wide one, and one from word processors
const std::string NOT_CLOSED = "a quotation mark is missing, or a space behind one: ";

/// Reads a quoted text. `at` starts after the opening quotation mark and ends after the closing one.
std::string ReadQuoted(std::string_view line, size_t& at) {
    std::string text;
    for (; at < line.size() && line[at] != '"'; ++at) {
        // Only a quotation mark can be escaped: \" becomes ", while a backslash before another
        // character stays in the text.
        const bool is_escaped = line[at] == '\\' && at + 1 < line.size() && line[at + 1] == '"';
        if (is_escaped) ++at;
        text += line[at];
    }
    if (at == line.size()) throw std::runtime_error("a text has no end");
    ++at;
    return text;
}

}  // namespace

std::vector<ScriptWord> SplitScriptLine(std::string_view line) {
    std::vector<ScriptWord> words;
    // At the end of the line the search gives npos, which is greater than the size and so ends the
    // loop.
    for (size_t at = line.find_first_not_of(SPACES); at < line.size() && line[at] != '#';
         at = line.find_first_not_of(SPACES, at)) {
        ScriptWord& word = words.emplace_back();
        if (line[at] != '"') {
            // Without the limit, a word that reaches the end of the line would set the index to
            // npos.
            const size_t end = std::min(line.find_first_of(WORD_ENDS, at), line.size());
            word.Text = line.substr(at, end - at);
            if (word.Text.find('"') != word.Text.npos) throw std::runtime_error(NOT_CLOSED + word.Text);
            for (const std::string_view space : ODD_SPACES) {
                if (word.Text.find(space) == word.Text.npos) continue;
                throw std::runtime_error("a special space stands between the words; write a plain one: " + word.Text);
            }
            at = end;
            continue;
        }
        word.IsText = true;
        word.Text = word.English = ReadQuoted(line, ++at);
        // For "A"/"B" the index stands on the slash after the first text, and adding 2 moves it
        // behind the second opening mark. Without a second part, English keeps the copy of the
        // first text.
        if (line.substr(at, 2) == "/\"") word.English = ReadQuoted(line, at += 2);
        if (at < line.size() && WORD_ENDS.find(line[at]) == WORD_ENDS.npos)
            throw std::runtime_error(NOT_CLOSED + word.Text);
    }
    return words;
}
