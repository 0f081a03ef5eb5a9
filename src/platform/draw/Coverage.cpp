/*
 * Divides a picture into blocks of 4 x 4 pixels and notes for each which alpha bits occur in some
 * pixel and which in all. IsSolid and AddVisible turn texture coordinates into ranges of blocks
 * with Span and look only at these notes, not at pixels. Blocks count from the lower left, as
 * texture coordinates do, although the pixels are given from the top.
 */
#include "platform/draw/Coverage.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <functional>

namespace {

constexpr int BLOCK = 4;     // pixels
constexpr size_t ALPHA = 3;  // byte of a pixel

// Rounds up, so a width of 10 has 3 blocks, the last of them 2 pixels wide.
int BlocksFor(int pixels) { return (pixels + BLOCK - 1) / BLOCK; }

/// Returns the first pixel of a block and the one after its last, with one more on each side.
std::pair<int, int> PixelsOf(int block, int pixels) {
    // In a width of 10, block 1 has the pixels 4 to 7 and looks at 3 to 8.
    return {std::max(0, block * BLOCK - 1), std::min(pixels, (block + 1) * BLOCK + 1)};
}

/// The blocks that a quad spans along one axis.
class Span {
public:
    Span(float tex_from, float tex_to, int pixels)
        : m_from(tex_from), m_to(tex_to), m_block(BLOCK / static_cast<float>(pixels)) {
        const int last = BlocksFor(pixels) - 1;
        // With 16 pixels a block is 0.25 wide, so 0.3 to 0.6 spans the blocks 1 and 2, and End is
        // 3. Coordinates outside the picture fall to the blocks at its edge, and even a quad
        // without extent gets one block.
        First = std::clamp(static_cast<int>(std::min(m_from, m_to) / m_block), 0, last);
        End = std::clamp(static_cast<int>(std::ceil(std::max(m_from, m_to) / m_block)), First + 1, last + 1);
    }
    /// Returns how far along the quad a block begins, from 0 to 1.
    float ShareAt(int block) const {
        // The outer blocks may reach beyond the quad, so its own edges are returned there, swapped
        // if it is mirrored. In the example from above, block 2 begins at (0.5 - 0.3) / 0.3, about
        // 0.67. A quad without extent has no inner block and never comes to the division.
        if (block == First || block == End) return (block == First) == (m_from <= m_to) ? 0 : 1;
        return (static_cast<float>(block) * m_block - m_from) / (m_to - m_from);
    }

    int First, End;

private:
    float m_from, m_to, m_block;
};

/// Adds the part of a quad between two shares of its size. Parts that touch get exactly the same edge.
void AddPart(const Vertex& from, const Vertex& to, Vec2 low, Vec2 high, Mesh& mesh) {
    const auto between = [](Vec2 a, Vec2 b, Vec2 t) {
        return Vec2{std::lerp(a.x, b.x, t.x), std::lerp(a.y, b.y, t.y)};
    };
    const auto first = static_cast<uint16_t>(mesh.Vertices.size());
    for (const Vec2 share : {low, Vec2{low.x, high.y}, high, Vec2{high.x, low.y}}) {
        // The tint of one corner serves for all, so the quad has to be of a single tint.
        mesh.Vertices.push_back({between(from.Pos, to.Pos, share), between(from.Tex, to.Tex, share), from.Tint});
    }
    for (const int corner : Mesh::QUAD_INDICES) mesh.Indices.push_back(static_cast<uint16_t>(first + corner));
}

}  // namespace

Coverage::Coverage(int width, int height, std::span<const uint8_t> rgba)
    : m_width(width), m_height(height), m_columns(BlocksFor(width)) {
    // The rows of a line of blocks are combined first, all channels of a pixel at once.
    const auto pixels = static_cast<size_t>(width);
    std::vector<uint32_t> line(pixels), any, all;
    // Takes the byte by its place in memory, which works for either byte order.
    const auto alpha = [](uint32_t pixel) { return std::bit_cast<std::array<uint8_t, sizeof pixel>>(pixel)[ALPHA]; };
    m_blocks.reserve(static_cast<size_t>(m_columns * BlocksFor(height)));
    for (int row = 0; row < BlocksFor(height); ++row) {
        any.assign(pixels, 0);
        all.assign(pixels, UINT32_MAX);
        for (auto [y, end] = PixelsOf(row, height); y < end; ++y) {
            const size_t bytes = pixels * sizeof(uint32_t);
            // Row 0 of the blocks is at the bottom: with a height of 8, y = 0 reads the last row
            // of the data, 7.
            std::memcpy(line.data(), &rgba[static_cast<size_t>(height - 1 - y) * bytes], bytes);
            std::transform(any.data(), any.data() + pixels, line.data(), any.data(), std::bit_or<uint32_t>());
            std::transform(all.data(), all.data() + pixels, line.data(), all.data(), std::bit_and<uint32_t>());
        }
        for (int column = 0; column < m_columns; ++column) {
            Block& block = m_blocks.emplace_back();
            for (auto [x, end] = PixelsOf(column, width); x < end; ++x) {
                // Any stays 0 only if all alpha values are 0, and All stays 255 only if all are
                // 255.
                block.Any |= alpha(any[static_cast<size_t>(x)]);
                block.All &= alpha(all[static_cast<size_t>(x)]);
            }
        }
    }
}

bool Coverage::IsSolid(Vec2 from, Vec2 to) const {
    const Span x(from.x, to.x, m_width), y(from.y, to.y, m_height);
    for (int row = y.First; row < y.End; ++row) {
        for (int column = x.First; column < x.End; ++column) {
            if (At(column, row).All != UINT8_MAX) return false;
        }
    }
    return true;
}

void Coverage::AddVisible(const Vertex& from, const Vertex& to, Mesh& mesh) const {
    const Span x(from.Tex.x, to.Tex.x, m_width), y(from.Tex.y, to.Tex.y, m_height);
    const auto are_alike = [&](int row, int other) {
        for (int column = x.First; column < x.End; ++column) {
            if (IsClear(column, row) != IsClear(column, other)) return false;
        }
        return true;
    };
    // Rows of blocks with the same pattern become one band, and equal neighbours in it one quad,
    // so a picture without clear blocks yields a single quad. A row is like itself, so each round
    // moves on by at least one.
    for (int row = y.First, top = row; row < y.End; row = top) {
        while (top < y.End && are_alike(row, top)) ++top;
        for (int column = x.First, right = column; column < x.End; column = right) {
            while (right < x.End && IsClear(right, row) == IsClear(column, row)) ++right;
            if (IsClear(column, row)) continue;
            AddPart(from, to, {x.ShareAt(column), y.ShareAt(row)}, {x.ShareAt(right), y.ShareAt(top)}, mesh);
        }
    }
}
