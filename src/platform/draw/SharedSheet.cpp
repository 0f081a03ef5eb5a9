/*
 * Packs copies of small fixed textures into one big one. Find looks a texture up by its address
 * and, when it is new, has FindRoom choose a shelf, uploads the pixels with their rim and
 * remembers the area. When room is lacking, Find leaves a flag, on which Tidy later empties the
 * whole sheet if some copy has lost its original.
 */
#include "platform/draw/SharedSheet.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int CHANNELS = 4;
constexpr int RIM = 1;  // repeats the edge, so that a sample exactly on it never takes a neighbour's colour

std::vector<uint8_t> PixelsWithRim(const Texture& texture) {
    const std::vector<uint8_t> inner = texture.ReadBack();
    const int width = texture.Width(), height = texture.Height();
    std::vector<uint8_t> pixels;
    pixels.reserve(static_cast<size_t>((width + 2 * RIM) * (height + 2 * RIM) * CHANNELS));
    for (int y = -RIM; y < height + RIM; ++y) {
        // Clamping repeats the outer rows: y = -1 reads row 0, and y = height reads row height -
        // 1.
        const auto row = inner.begin() + std::clamp(y, 0, height - 1) * width * CHANNELS, end = row + width * CHANNELS;
        pixels.insert(pixels.end(), row, row + CHANNELS);
        pixels.insert(pixels.end(), row, end);
        pixels.insert(pixels.end(), end - CHANNELS, end);
    }
    return pixels;
}

}  // namespace

const Rect* SharedSheet::Find(const std::shared_ptr<Texture>& texture) {
    if (!texture->IsFixed() || std::max(texture->Width(), texture->Height()) > m_largest) return nullptr;
    const auto known = m_copies.find(texture.get());
    if (known != m_copies.end()) {
        if (!known->second.Original.expired()) return &known->second.Area;
        m_has_waste = true;  // a new texture stands at the address of an old one
    }
    const int width = texture->Width() + 2 * RIM, height = texture->Height() + 2 * RIM;
    Shelf* const shelf = FindRoom(width, height);
    if (!shelf) {
        m_ran_out = true;
        return nullptr;
    }
    if (!m_picture) m_picture = std::make_shared<Texture>(m_width, m_height, std::span<const uint8_t>(), m_is_smooth);
    m_picture->Update(shelf->Used, shelf->Top, width, height, PixelsWithRim(*texture));
    const auto share = [](int pixels, int of) { return static_cast<float>(pixels) / static_cast<float>(of); };
    // The shelf counts from the top, texture coordinates from the bottom: on a sheet 1024 high, a
    // picture 30 high on the shelf at 0 starts at (1024 - 0 - 32 + 1) / 1024.
    const Rect area{share(shelf->Used + RIM, m_width), share(m_height - shelf->Top - height + RIM, m_height),
                    share(texture->Width(), m_width), share(texture->Height(), m_height)};
    shelf->Used += width;
    return &(m_copies[texture.get()] = {texture, area}).Area;
}

// The first copy on a shelf sets its height, so later ones must be no taller.
SharedSheet::Shelf* SharedSheet::FindRoom(int width, int height) {
    for (Shelf& shelf : m_shelves) {
        if (height <= shelf.Height && shelf.Used + width <= m_width) return &shelf;
    }
    const int top = m_shelves.empty() ? 0 : m_shelves.back().Top + m_shelves.back().Height;
    return top + height > m_height ? nullptr : &m_shelves.emplace_back(Shelf{top, height, 0});
}

void SharedSheet::Tidy() {
    if (!std::exchange(m_ran_out, false)) return;
    const auto is_dead = [](const auto& copy) { return copy.second.Original.expired(); };
    if (!std::exchange(m_has_waste, false) && std::ranges::none_of(m_copies, is_dead)) return;
    // This invalidates the areas that Find has returned. The big texture stays, and new copies
    // overwrite it.
    m_copies.clear();
    m_shelves.clear();
}
