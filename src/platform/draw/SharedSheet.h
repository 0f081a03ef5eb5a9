#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "platform/draw/Texture.h"

/// One large texture with copies of many small hard-edged ones, such as the sheets of walkers. Drawn from it they share
/// a call without the shader that chooses among textures, which costs three times as much a pixel.
class SharedSheet {
public:
    static constexpr int WIDTH = 1024, HEIGHT = 2048;
    static constexpr int LARGEST = 512;  ///< pixels a side of what is copied

    /// Returns the texture coordinates of the copy, which the first call makes. Returns null for a texture that is
    /// smooth, large or changing, and while there is no room.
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

    std::shared_ptr<Texture> m_picture;
    std::unordered_map<const Texture*, Copy> m_copies;
    std::vector<Shelf> m_shelves;
    bool m_ran_out = false, m_has_waste = false;
};
