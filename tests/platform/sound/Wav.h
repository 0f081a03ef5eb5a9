#pragma once

#include <cstdint>
#include <string>

/// A WAV file with one sample a millisecond, all of the same value. The value left out is silence.
inline std::string Wav(uint32_t milliseconds, char value = '\x80') {
    std::string file;
    const auto number = [&](uint32_t value, int size) {
        for (int i = 0; i < size; ++i) file += static_cast<char>(value >> 8 * i);
    };
    file += "RIFF", number(36 + milliseconds, 4), file += "WAVEfmt ", number(16, 4), number(1, 2), number(1, 2);
    number(1000, 4), number(1000, 4), number(1, 2), number(8, 2), file += "data", number(milliseconds, 4);
    return file + std::string(milliseconds, value);
}
