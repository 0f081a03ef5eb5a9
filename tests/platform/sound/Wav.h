#pragma once

#include <cstdint>
#include <string>

/// What stands in a WAV file before its samples, which take so many bytes together.
inline std::string WavHead(uint32_t channels, uint32_t rate, uint32_t sample_bytes, uint32_t bytes) {
    std::string head;
    const auto number = [&](uint32_t value, int size) {
        for (int i = 0; i < size; ++i) head += static_cast<char>(value >> 8 * i);
    };
    const uint32_t block = channels * sample_bytes;
    head += "RIFF", number(36 + bytes, 4), head += "WAVEfmt ", number(16, 4), number(1, 2), number(channels, 2);
    number(rate, 4), number(rate * block, 4), number(block, 2), number(8 * sample_bytes, 2);
    head += "data", number(bytes, 4);
    return head;
}

/// A WAV file with one sample a millisecond, all of the same value. The value left out is silence.
inline std::string Wav(uint32_t milliseconds, char value = '\x80') {
    return WavHead(1, 1000, 1, milliseconds) + std::string(milliseconds, value);
}
