#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/object/Types.h"

class Coverage;

/// A texture on the GPU. (0, 0) is the lower left.
class Texture {
public:
    /// With no pixels given, the texture is transparent white, so that smoothing does not darken edges.
    Texture(int width, int height, std::span<const uint8_t> rgba_from_top, bool smooth = true);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    static const std::shared_ptr<Texture>& White();
    /// Decodes a PNG file. Logs and returns null if that fails.
    static std::shared_ptr<Texture> FromPng(std::span<const uint8_t> bytes, bool smooth = true);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    void SetSmooth(bool smooth);
    bool IsSmooth() const { return m_is_smooth; }
    /// Returns true if the texture still has the pixels that it was created with.
    bool IsFixed() const { return m_coverage != nullptr; }
    /// Returns null unless the texture is fixed.
    const Coverage* GetCoverage() const { return m_coverage.get(); }
    /// Replaces a rectangle of the texture; y counts from the top, like the rows.
    void Update(int x, int y, int width, int height, std::span<const uint8_t> rgba_from_top);
    /// Returns the pixels as RGBA rows from the top.
    std::vector<uint8_t> ReadBack() const;
    bool Save(const std::filesystem::path& png) const;
    /// Writes pixels to a PNG file. Logs and returns false if that fails.
    static bool SavePng(const std::filesystem::path& png, int width, int height, std::vector<uint8_t> rgba_from_top);
    static std::vector<uint8_t> ReadFrame(uint32_t frame, int width, int height);
    uint32_t Handle() const { return m_handle; }
    static size_t LiveBytes();
    std::string Name;

private:
    int m_width, m_height;
    uint32_t m_handle = 0;
    int m_context;
    bool m_is_smooth = true;
    std::unique_ptr<const Coverage> m_coverage;
};
