#pragma once

#include <map>
#include <string>
#include <string_view>

using ScriptConstants = std::map<std::string, double, std::less<>>;

/// How a number is stored in the program's files: its scale and its limits.
struct NumberForm {
    double Scale, Least, Greatest;
};

/// These parse a number or a constant, with an optional minus. They throw std::runtime_error for invalid text.
double ReadNumber(std::string_view text, const ScriptConstants& constants);
int ReadNumber(std::string_view text, const ScriptConstants& constants, const NumberForm& form);
