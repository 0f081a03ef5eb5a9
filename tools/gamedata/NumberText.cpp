/*
 * Turns a word of a source into a number. The first overload looks the word up among the constants
 * or else parses it. The second builds on it to get a scaled whole number within the limits of its
 * form.
 */
#include "gamedata/NumberText.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

double ReadNumber(std::string_view text, const ScriptConstants& constants) {
    const bool is_negative = text.starts_with('-');
    const std::string_view digits = text.substr(is_negative ? 1 : 0);
    double value = 0;
    // Constants win over digits, so a name is tried as a constant before it can fail as a number.
    if (const auto constant = constants.find(digits); constant != constants.end()) {
        value = constant->second;
    } else {
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
        if (error != std::errc() || end != digits.data() + digits.size()) {
            throw std::runtime_error(std::string(digits) + " is neither number nor constant");
        }
    }
    return is_negative ? -value : value;
}

int ReadNumber(std::string_view text, const ScriptConstants& constants, const NumberForm& form) {
    const double scaled = ReadNumber(text, constants) * form.Scale, value = std::round(scaled);
    // The negated test also turns away NaN, for which both comparisons are false.
    if (!(value >= form.Least && value <= form.Greatest))
        throw std::runtime_error(std::string(text) + " is out of range");
    // With a scale of 100, "1.25" gives 125, but "1.255" gives 125.5 and is refused. The tolerance
    // only absorbs the error of binary fractions.
    if (std::abs(value - scaled) > 0.001) throw std::runtime_error(std::string(text) + " has too many decimals");
    return static_cast<int>(value);
}
