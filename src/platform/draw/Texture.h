#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/object/Types.h"

/// A picture on the graphics device. Rows go up: (0, 0) is the lower left.
class Texture {
public:
    Texture(int width, int height, std::span<const uint8_t> rgba_from_top, bool smooth = true);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    static const std::shared_ptr<Texture>& White();

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    void SetSmooth(bool smooth);
    /// Part of the picture anew; y counts from the top, as the rows do.
    void Update(int x, int y, int width, int height, std::span<const uint8_t> rgba_from_top);
    std::vector<uint8_t> ReadBack() const;       ///< RGBA rows from the top
    uint32_t Handle() const { return m_handle; }
    static size_t LiveBytes();
    std::string Name;

private:
    friend class RenderTarget;
    int m_width, m_height;
    uint32_t m_handle = 0;
};
