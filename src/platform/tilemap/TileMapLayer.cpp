/*
 * Builds the quads of one map layer chunk by chunk into a single buffer, then draws the chunks in
 * view. Draw turns the view into a range of chunks, lets Animate rewrite the animated quads that
 * are out of date, and joins chunks that follow each other in the buffer into one batch entry. A
 * chunk's place in the buffer is fixed by the constructor; later updates change just the contents
 * of its quads.
 */
#include "platform/tilemap/TileMapLayer.h"

// The divisions round up: a map 20 cells wide gets 3 columns, the last one 4 cells wide.
TileMap::Layer::Layer(TileMap& map, const std::vector<int>& cells, Blend blend)
    : m_map(map),
      m_columns((map.Width() + PIECE - 1) / PIECE),
      m_rows((map.Height() + PIECE - 1) / PIECE),
      m_blend(blend) {
    std::vector<QuadBuffer::Quad> quads;
    std::vector<AnimatedCell> still;
    for (int i = 0; i < m_columns * m_rows; ++i) {
        Piece& piece = m_pieces.emplace_back();
        // With 4 columns, chunk 10 starts at cell 16, 16.
        const int left = i % m_columns * PIECE, top = i / m_columns * PIECE;
        still.clear();
        for (int y = top; y < std::min(top + PIECE, map.Height()); ++y) {
            for (int x = left; x < std::min(left + PIECE, map.Width()); ++x) {
                const int id = cells[static_cast<size_t>(y * map.Width() + x)];
                if (id < 0) continue;
                (map.Tiles()->FrameCount(id) > 1 ? piece.Animated : still).push_back({x, y, id});
            }
        }
        piece.First = quads.size();
        // Animated cells go first, so Animate can replace them as one stretch starting at First.
        // They are built for tick 0, which matches the initial Tick of a chunk.
        for (const auto* list : {&piece.Animated, &still}) {
            for (const AnimatedCell& cell : *list) quads.push_back(QuadOf(cell, 0));
        }
        piece.Count = quads.size() - piece.First;
    }
    // With no quads there is no buffer, and IsShown then returns false.
    if (!quads.empty()) m_quads = std::make_unique<QuadBuffer>(quads);
}

/// The quad leaves out the tile's transparent margins.
QuadBuffer::Quad TileMap::Layer::QuadOf(const AnimatedCell& cell, long tick) const {
    const TileSet& tiles = *m_map.Tiles();
    const int frame = tiles.Frame(cell.Id, tick);
    const Rect part = tiles.VisiblePart(frame), area = tiles.Area(frame);
    // Rows count downward but y points up, so the lower left corner of cell 0, 0 is at 0, -1, in
    // cells.
    const Vec2 size = m_map.CellSize(), corner{static_cast<float>(cell.X), -static_cast<float>(cell.Y + 1)};
    // Position and texture are cut by the same fractions, so trimming doesn't stretch the picture.
    return {(corner + Vec2{part.x, part.y}) * size,
            (corner + Vec2{part.Right(), part.Top()}) * size,
            {area.x + part.x * area.width, area.y + part.y * area.height, part.width * area.width,
             part.height * area.height}};
}

Rect TileMap::Layer::EntryBounds() const {
    const Affine& to_world = m_map.Owner().Place.ToWorld();
    const Vec2 size = m_map.CellSize() * Vec2{static_cast<float>(m_map.Width()), static_cast<float>(m_map.Height())};
    return to_world.Around({0, -size.y, size.x, size.y});
}

void TileMap::Layer::Animate(Piece& piece, long tick) {
    // Draw calls this for chunks in view, so one that was out of view catches up with the current
    // tick when it returns.
    if (piece.Animated.empty() || piece.Tick == tick) return;
    static std::vector<QuadBuffer::Quad> changed;
    changed.clear();
    for (const AnimatedCell& cell : piece.Animated) changed.push_back(QuadOf(cell, tick));
    m_quads->Update(piece.First, changed);
    piece.Tick = tick;
}

void TileMap::Layer::Draw(DrawBatch& batch) {
    const Affine& to_world = m_map.Owner().Place.ToWorld();
    // In the map's own space the chunks form a plain grid, however the object is placed.
    const Rect view = to_world.Inverse().Around(batch.View());
    const Vec2 piece_size = m_map.CellSize() * PIECE;
    const auto column = [&](float x) { return std::clamp(static_cast<int>(x / piece_size.x), 0, m_columns - 1); };
    const auto row = [&](float y) { return std::clamp(static_cast<int>(-y / piece_size.y), 0, m_rows - 1); };
    // Read once, so all chunks of this draw show the same moment.
    const long tick = m_map.AnimTick();
    size_t first = 0, end = 0;
    const auto send = [&] {
        if (end > first) batch.Add(*m_quads, first, end - first, to_world, m_map.Tiles()->Picture, m_blend);
    };
    // The top of the view has the smallest row number, since y points up.
    for (int y = row(view.Top()); y <= row(view.y); ++y) {
        for (int x = column(view.x); x <= column(view.Right()); ++x) {
            Piece& piece = m_pieces[static_cast<size_t>(y * m_columns + x)];
            Animate(piece, tick);
            // If chunks hold quads 0 to 40 and 40 to 70, they go out together as 0 to 70. A jump,
            // as to the next row of chunks, sends the range so far and starts a new one.
            if (piece.First != end) {
                send();
                first = piece.First;
            }
            end = piece.First + piece.Count;
        }
    }
    // The last range has no jump after it to send it.
    send();
}
