#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A word of a script source, or a text in both languages.
struct ScriptWord {
    bool IsText = false;
    std::string Text, English;
};

/// Splits a line into words, dropping its comment. Throws std::runtime_error for an unterminated text.
std::vector<ScriptWord> SplitScriptLine(std::string_view line);
