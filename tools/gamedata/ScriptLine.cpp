#include "gamedata/ScriptLine.h"

#include <stdexcept>

namespace {

constexpr std::string_view SPACES = " \t\r";

/// Reads a quoted text. `at` starts after the opening quotation mark and ends after the closing one.
std::string ReadQuoted(std::string_view line, size_t& at) {
    std::string text;
    for (; at < line.size() && line[at] != '"'; ++at) {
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
    for (size_t at = line.find_first_not_of(SPACES); at < line.size() && line[at] != '#';
         at = line.find_first_not_of(SPACES, at)) {
        ScriptWord& word = words.emplace_back();
        if (line[at] != '"') {
            const size_t end = std::min(line.find_first_of(" \t\r#", at), line.size());
            word.Text = line.substr(at, end - at);
            at = end;
            continue;
        }
        word.IsText = true;
        word.Text = word.English = ReadQuoted(line, ++at);
        if (line.substr(at, 2) == "/\"") word.English = ReadQuoted(line, at += 2);
    }
    return words;
}
