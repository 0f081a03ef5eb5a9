#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A word of a script source, or a text in both languages.
struct ScriptWord {
    bool IsText = false;
    std::string Text, English;
};

/// The words of one line, without its comment. Throws a std::runtime_error for a text that does not end.
std::vector<ScriptWord> SplitScriptLine(std::string_view line);
