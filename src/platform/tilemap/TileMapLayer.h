#pragma once

#include "platform/draw/DrawEntry.h"
#include "platform/draw/QuadBuffer.h"
#include "platform/tilemap/TileMap.h"

/// One layer of a map as it is drawn: pieces of 16 x 16 cells that stay on the graphics device.
/// Neighbouring pieces stand side by side in one buffer, so that what is seen goes out in few calls.
class TileMap::Layer : public DrawEntry {
public:
    Layer(TileMap& map, const std::vector<int>& cells);

    const Object& EntryOwner() const override { return m_map.Owner(); }
    bool IsShown() const override { return m_quads && m_map.IsRunning(); }
    Rect EntryBounds() const override;
    void Draw(DrawBatch& batch) override;

private:
    static constexpr int PIECE = 16;
    struct AnimatedCell {
        int X, Y, Id;
    };
    struct Piece {
        size_t First = 0, Count = 0;  // of its quads; those of animated cells come first
        std::vector<AnimatedCell> Animated;
        long Tick = 0;
    };
    QuadBuffer::Quad QuadOf(const AnimatedCell& cell, long tick) const;
    void Animate(Piece& piece, long tick);

    TileMap& m_map;
    std::vector<Piece> m_pieces;  // row by row
    int m_columns = 0, m_rows = 0;
    bool m_is_opaque = true;  // all its tiles are, so it needs no blending
    std::unique_ptr<QuadBuffer> m_quads;
};
