#pragma once

#include <map>
#include <string>
#include <string_view>

using ScriptConstants = std::map<std::string, double, std::less<>>;

/// How a number stands in a file of the program: multiplied, and within these limits.
struct NumberForm {
    double Scale, Least, Greatest;
};

/// A number or a constant, each with or without a minus. These throw a std::runtime_error that says what is wrong.
double ReadNumber(std::string_view text, const ScriptConstants& constants);
int ReadNumber(std::string_view text, const ScriptConstants& constants, const NumberForm& form);
