#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/object/Types.h"

/// A picture on the graphics device. Rows go up: (0, 0) is the lower left.
class Texture {
public:
    /// Without pixels it is transparent, with white below, so that smoothing darkens no edge.
    Texture(int width, int height, std::span<const uint8_t> rgba_from_top, bool smooth = true);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    static const std::shared_ptr<Texture>& White();
    /// None, with a log line, when the bytes are no picture.
    static std::shared_ptr<Texture> FromPng(std::span<const uint8_t> bytes, bool smooth = true);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    void SetSmooth(bool smooth);
    /// Returns true when it has hard edges and still holds the pixels that it was made with.
    bool IsFixedPixelArt() const { return m_is_fixed && !m_is_smooth; }
    /// Part of the picture anew; y counts from the top, as the rows do.
    void Update(int x, int y, int width, int height, std::span<const uint8_t> rgba_from_top);
    std::vector<uint8_t> ReadBack() const;  ///< RGBA rows from the top
    bool Save(const std::filesystem::path& png) const;
    /// False, with a log line, when the file can't be written.
    static bool SavePng(const std::filesystem::path& png, int width, int height, std::vector<uint8_t> rgba_from_top);
    static std::vector<uint8_t> ReadFrame(uint32_t frame, int width, int height);
    uint32_t Handle() const { return m_handle; }
    static size_t LiveBytes();
    std::string Name;

private:
    int m_width, m_height;
    uint32_t m_handle = 0;
    int m_context;
    bool m_is_fixed = false, m_is_smooth = true;
};
