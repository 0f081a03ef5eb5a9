#pragma once

#include <string_view>

/// The size in pixels that the head of a PNG file gives; 0 by 0 if the file is none.
struct PngSize {
    static constexpr size_t HEAD_BYTES = 24;
    static constexpr std::string_view SIGNATURE = "\x89PNG\r\n\x1A\n";

    explicit PngSize(std::string_view bytes) {
        constexpr size_t WIDTH_AT = 16, HEIGHT_AT = 20;
        if (bytes.size() < HEAD_BYTES || !bytes.starts_with(SIGNATURE)) return;
        for (size_t i = 0; i < 4; ++i) {
            Width = Width << 8 | static_cast<unsigned char>(bytes[WIDTH_AT + i]);
            Height = Height << 8 | static_cast<unsigned char>(bytes[HEIGHT_AT + i]);
        }
    }
    int Width = 0, Height = 0;
};
