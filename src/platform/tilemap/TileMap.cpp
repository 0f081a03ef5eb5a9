/*
 * Keeps the expanded cells of a map for lookups and turns its visible ground and overlay layers
 * into drawable ones. Load stores the cells, merges the collision of the ground layers, and then
 * has BuildLayers sort the layers and drop hidden tiles. The drawn layers refer back to this map
 * for its tile set, size and animation tick, so they are cleared before those change.
 */
#include "platform/tilemap/TileMap.h"

#include "platform/object/Clock.h"
#include "platform/tilemap/TileMapLayer.h"

COMPONENT(TileMap)

namespace {
constexpr float PIXELS_PER_UNIT = 100;
}

TileMap::TileMap() = default;
TileMap::~TileMap() = default;

Vec2 TileMap::CellSize() const {
    if (!m_tiles) return {};
    // A tile 24 pixels wide gives a cell 0.24 units wide.
    return Vec2{static_cast<float>(m_tiles->TileWidth()), static_cast<float>(m_tiles->TileHeight())} / PIXELS_PER_UNIT;
}

void TileMap::Load(std::shared_ptr<TileSet> tiles, const TileMapData& data, float anim_speed) {
    m_drawn.clear();
    m_cells.clear();
    m_tiles = std::move(tiles);
    m_speed = anim_speed;
    // Without a tile set the size is 0, so the lookups treat any cell as outside and never touch
    // m_tiles.
    m_width = m_tiles ? std::max(0, data.TileMapWidth) : 0;
    m_height = m_tiles ? std::max(0, data.TileMapHeight) : 0;
    const size_t count = static_cast<size_t>(m_width) * static_cast<size_t>(m_height);
    for (const TileLayer& layer : data.TileData) m_cells.push_back(layer.Cells(count));
    m_top.clear();
    if (!m_tiles) return;
    // This must come before BuildLayers, which takes the number of cells from m_top.
    m_top = TopColls(*m_tiles, data);
    BuildLayers(data);
}

/// Leaves out the tiles that lie under an opaque one, and keeps opaque tiles apart, since they need no blending.
void TileMap::BuildLayers(const TileMapData& data) {
    struct Shown {
        int Layer, Order;
        size_t Index;
    };
    std::vector<Shown> shown;
    for (size_t i = 0; i < m_cells.size(); ++i) {
        const TileLayer& layer = data.TileData[i];
        const bool overlay = layer.LayerType == TileLayerType::Overlay;
        if (!layer.Visible || (!overlay && layer.LayerType != TileLayerType::Ground)) continue;
        const bool own = layer.SortingLayer != "Default";
        const int id = DrawEntry::LayerId(own ? layer.SortingLayer : overlay ? OverlayLayer : GroundLayer);
        shown.push_back({id, layer.SortingOrder, i});
    }
    // The sort is stable, so layers of equal rank and order keep their order in the map data.
    std::ranges::stable_sort(shown, {},
                             [](const Shown& s) { return std::pair(DrawEntry::LayerRank(s.Layer), s.Order); });

    // Later layers overwrite earlier ones. If a cell is opaque at positions 0 and 2, it ends up
    // with 2, and positions 0 and 1 skip it. The initial 0 hides nothing.
    std::vector<size_t> lowest_seen(m_top.size());  // of each cell, as an index of `shown`
    for (size_t at = 0; at < shown.size(); ++at) {
        const std::vector<int>& cells = m_cells[shown[at].Index];
        for (size_t i = 0; i < cells.size(); ++i) {
            if (m_tiles->IsOpaque(cells[i])) lowest_seen[i] = at;
        }
    }
    for (size_t at = 0; at < shown.size(); ++at) {
        // The two passes split a layer's cells between them, so no cell is drawn twice. Both get
        // the same layer and order.
        for (const Blend blend : {Blend::Replace, Blend::Alpha}) {
            std::vector<int> cells = m_cells[shown[at].Index];
            for (size_t i = 0; i < cells.size(); ++i) {
                if (at < lowest_seen[i] || m_tiles->IsOpaque(cells[i]) != (blend == Blend::Replace)) cells[i] = -1;
            }
            Layer& drawn = *m_drawn.emplace_back(std::make_unique<Layer>(*this, cells, blend));
            drawn.SetLayer(shown[at].Layer);
            drawn.SetOrder(shown[at].Order);
        }
    }
}

/// The topmost ground layer that is more than an overhang decides.
std::vector<TileColl> TileMap::TopColls(const TileSet& tiles, const TileMapData& data) {
    // Reads nothing but its arguments, so it also works for a map that was never loaded. Invisible
    // ground layers count too.
    const int width = std::max(0, data.TileMapWidth), height = std::max(0, data.TileMapHeight);
    std::vector top(static_cast<size_t>(width) * static_cast<size_t>(height), TileColl::Passable);
    for (const TileLayer& layer : data.TileData) {
        if (layer.LayerType != TileLayerType::Ground) continue;
        const std::vector<int> cells = layer.Cells(top.size());
        for (size_t i = 0; i < top.size(); ++i) {
            const TileColl coll = tiles.Coll(cells[i]);
            // Layers run from bottom to top. A Passable tile over a Block makes the cell Passable,
            // while an Empty or Overlay tile leaves it a Block.
            if (coll != TileColl::Empty && coll != TileColl::Overlay) top[i] = coll;
        }
    }
    return top;
}

TileColl TileMap::Coll(int layer, int x, int y) const {
    const bool inside = x >= 0 && y >= 0 && x < m_width && y < m_height;
    if (!inside || layer < 0 || layer >= static_cast<int>(m_cells.size())) return TileColl::Empty;
    return m_tiles->Coll(m_cells[static_cast<size_t>(layer)][static_cast<size_t>(y * m_width + x)]);
}

long TileMap::AnimTick() {
    // The tick comes from the clock and not from a count: at speed 4 and 2.6 seconds it is 10.
    // After a freeze the animation therefore jumps to where it would have been.
    if (!AnimStopped) m_tick = static_cast<long>(Clock::Now() * static_cast<double>(m_speed));
    return m_tick;
}
