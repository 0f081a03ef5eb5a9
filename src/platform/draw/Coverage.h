#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "platform/draw/Mesh.h"

/// Knows, by small blocks, where a picture is wholly transparent and where it is wholly opaque. Drawing leaves out the
/// first and needs no blending for the second. A block includes the pixels around it, which smoothing mixes in.
class Coverage {
public:
    Coverage(int width, int height, std::span<const uint8_t> rgba_from_top);

    /// Returns true if the picture is opaque everywhere between two texture coordinates.
    bool IsSolid(Vec2 from, Vec2 to) const;
    /// Adds quads for those parts of an upright quad, given by opposite corners, in which the picture shows something.
    void AddVisible(const Vertex& from, const Vertex& to, Mesh& mesh) const;

private:
    /// The bits that any and that all of a block's alpha values have.
    struct Block {
        uint8_t Any = 0, All = UINT8_MAX;
    };
    const Block& At(int column, int row) const { return m_blocks[static_cast<size_t>(row * m_columns + column)]; }
    bool IsClear(int column, int row) const { return At(column, row).Any == 0; }

    int m_width, m_height, m_columns;
    std::vector<Block> m_blocks;
};
