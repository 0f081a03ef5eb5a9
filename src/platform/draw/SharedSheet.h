#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "platform/draw/Texture.h"

/// One large texture with copies of many small ones, so that they can share a draw call. There is one for hard-edged
/// pictures, such as the sheets of walkers, and one for the smooth pieces of the interface.
class SharedSheet {
public:
    /// `largest` is the longest side of what is copied.
    SharedSheet(int width, int height, int largest, bool smooth)
        : m_width(width), m_height(height), m_largest(largest), m_is_smooth(smooth) {}

    /// Returns the texture coordinates of the copy, which the first call makes. Returns null for a texture that is
    /// large or changing, and while there is no room.
    const Rect* Find(const std::shared_ptr<Texture>& texture);
    const std::shared_ptr<Texture>& Picture() const { return m_picture; }
    /// Starts afresh when room has run out and some copies are no longer needed. Call it between pictures.
    void Tidy();

private:
    struct Copy {
        std::weak_ptr<Texture> Original;
        Rect Area;
    };
    /// A row of copies, filled from the left. Top counts from the top of the texture.
    struct Shelf {
        int Top, Height, Used;
    };
    Shelf* FindRoom(int width, int height);

    int m_width, m_height, m_largest;
    bool m_is_smooth;
    std::shared_ptr<Texture> m_picture;
    std::unordered_map<const Texture*, Copy> m_copies;
    std::vector<Shelf> m_shelves;
    bool m_ran_out = false, m_has_waste = false;
};
