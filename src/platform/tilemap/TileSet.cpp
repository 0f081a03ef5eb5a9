#include "platform/tilemap/TileSet.h"

#include "platform/asset/Assets.h"
#include "platform/asset/XmlElement.h"
#include "platform/draw/Texture.h"

namespace {

constexpr int COLUMNS = 8, ROWS = 32, SHEET = COLUMNS * ROWS;
constexpr int MOST_TILES = SHEET * SHEET, LARGEST_TILE = 256;
constexpr float INSET = 0.01f;  // in pixels; keeps a neighbour's edge out when a pixel lies exactly between two tiles

/// Reads a tile set such as
/// `<tileset picture="town.png" tile="24 24"><tile id="645" coll="Wall"/><tile id="1024" frames="1024
/// 1025"/></tileset>`
std::shared_ptr<TileSet> ReadTileSet(const AssetBytes& bytes, const std::string& path) {
    const XmlElement element = XmlElement::Read(bytes, path);
    const std::string_view picture = element.Get("picture");
    const std::string beside = path.substr(0, path.rfind('/') + 1) + std::string(picture.substr(0, picture.rfind('.')));
    const Vec2 tile = element.Value("tile", Limited<Vec2, 1, LARGEST_TILE>({24, 24}));
    const auto texture = Assets::Get<Texture>(beside);
    if (!texture) {
        element.Source.Complain("a tile set needs its picture");
        return nullptr;
    }
    texture->SetSmooth(false);
    auto tiles = std::make_shared<TileSet>(texture, static_cast<int>(tile.x), static_cast<int>(tile.y));
    for (const XmlElement& entry : element.Children) {
        std::vector<int> frames;
        for (const std::string_view frame : SplitList(entry.Get("frames"))) {
            if (int id = 0; ParseField(frame, id)) frames.push_back(id);
        }
        const int id = entry.Value("id", -1);
        if (id < 0 || id >= MOST_TILES) entry.Source.Complain("no such tile");
        tiles->SetTile(id, entry.Value("coll", TileColl::Passable), std::move(frames));
    }
    return tiles;
}
ASSET_KIND(TileSet, "xml", ReadTileSet)
ASSET_ROOT(TileSet, "tileset")

}  // namespace

TileSet::TileSet(std::shared_ptr<Texture> picture, int tile_width, int tile_height)
    : Picture(std::move(picture)), m_width(tile_width), m_height(tile_height) {
    if (Picture) FindOpaque();
}

void TileSet::FindOpaque() {
    constexpr int PIXEL = 4, ALPHA = 3;
    const std::vector<uint8_t> pixels = Picture->ReadBack();
    if (pixels.empty()) return;
    const int width = Picture->Width(), columns = width / m_width, rows = std::min(ROWS, Picture->Height() / m_height);
    const auto is_opaque = [&](int column, int row) {
        for (int y = row * m_height; y < (row + 1) * m_height; ++y) {
            for (int x = column * m_width; x < (column + 1) * m_width; ++x) {
                if (pixels[static_cast<size_t>((y * width + x) * PIXEL + ALPHA)] != UINT8_MAX) return false;
            }
        }
        return true;
    };
    m_opaque.resize(static_cast<size_t>((columns + COLUMNS - 1) / COLUMNS * SHEET));
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            m_opaque[static_cast<size_t>(column / COLUMNS * SHEET + row * COLUMNS + column % COLUMNS)] =
                is_opaque(column, row);
        }
    }
}

bool TileSet::IsOpaque(int id) const {
    for (int i = 0; i < FrameCount(id); ++i) {
        const auto frame = static_cast<size_t>(Frame(id, i));
        if (frame >= m_opaque.size() || !m_opaque[frame]) return false;
    }
    return true;
}

void TileSet::SetTile(int id, TileColl coll, std::vector<int> frames) {
    if (id < 0 || id >= MOST_TILES) return;
    const auto index = static_cast<size_t>(id);
    if (index >= m_tiles.size()) m_tiles.resize(index + 1);
    m_tiles[index] = {coll, std::move(frames)};
}

const TileSet::Tile* TileSet::Find(int id) const {
    return id < 0 || static_cast<size_t>(id) >= m_tiles.size() ? nullptr : &m_tiles[static_cast<size_t>(id)];
}

TileColl TileSet::Coll(int id) const {
    if (id < 0) return TileColl::Empty;
    const Tile* tile = Find(id);
    return tile ? tile->Coll : TileColl::Passable;
}

int TileSet::FrameCount(int id) const {
    const Tile* tile = Find(id);
    return tile && !tile->Frames.empty() ? static_cast<int>(tile->Frames.size()) : 1;
}

int TileSet::Frame(int id, long index) const {
    const Tile* tile = Find(id);
    if (!tile || tile->Frames.empty()) return id;
    return tile->Frames[static_cast<size_t>(index) % tile->Frames.size()];
}

Rect TileSet::Area(int id) const {
    const int column = id / SHEET * COLUMNS + id % COLUMNS, row = id % SHEET / COLUMNS;
    const auto width = static_cast<float>(Picture->Width()), height = static_cast<float>(Picture->Height());
    const auto x = static_cast<float>(column * m_width), top = height - static_cast<float>(row * m_height);
    return {(x + INSET) / width, (top - static_cast<float>(m_height) + INSET) / height,
            (static_cast<float>(m_width) - 2 * INSET) / width, (static_cast<float>(m_height) - 2 * INSET) / height};
}
