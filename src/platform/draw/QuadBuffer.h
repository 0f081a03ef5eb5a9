#pragma once

#include <cstdint>
#include <span>

#include "platform/object/Types.h"

/// Textured quads in a GPU buffer, for geometry that is drawn often and rarely changes.
class QuadBuffer {
public:
    struct Corner {
        Vec2 Pos, Tex;
    };
    struct Quad {
        Corner Corners[4];
        Quad() = default;
        Quad(Vec2 low, Vec2 high, const Rect& tex);
    };

    explicit QuadBuffer(std::span<const Quad> quads);
    ~QuadBuffer();
    QuadBuffer(const QuadBuffer&) = delete;
    QuadBuffer& operator=(const QuadBuffer&) = delete;
    void Update(size_t first, std::span<const Quad> quads);
    uint32_t Handle() const { return m_handle; }

private:
    uint32_t m_handle = 0;
    int m_context;
};
