#pragma once

#include "platform/draw/DrawBatch.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/QuadBuffer.h"
#include "platform/tilemap/TileMap.h"

/// Draws the opaque or the other tiles of one layer of a map from a GPU buffer, in chunks of 8 x 8 cells.
/// Neighbouring chunks are adjacent in the buffer, so the visible part needs few draw calls.
class TileMap::Layer : public DrawEntry {
public:
    Layer(TileMap& map, const std::vector<int>& cells, Blend blend);

    const Object& EntryOwner() const override { return m_map.Owner(); }
    bool IsShown() const override { return m_quads && m_map.IsRunning(); }
    Rect EntryBounds() const override;
    void Draw(DrawBatch& batch) override;

private:
    static constexpr int PIECE = 8;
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
    Blend m_blend;
    std::unique_ptr<QuadBuffer> m_quads;
};
