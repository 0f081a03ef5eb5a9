/*
 * Loads a tile set from XML and answers what a tile number means: its collision, its animation
 * frames, its place in the texture and which part of it can be seen. The constructor measures the
 * pixels of the tiles once, and the entries are added afterwards through SetTile. Frame turns a
 * tile number into the number of the picture to show, which is what Area and VisiblePart expect.
 * Numbers without an entry or a measured shape get defaults, so lookups need no check beforehand.
 */
#include "platform/tilemap/TileSet.h"

#include "platform/asset/Assets.h"
#include "platform/asset/XmlElement.h"
#include "platform/draw/Texture.h"

namespace {

constexpr int COLUMNS = 8, ROWS = 32, SHEET = COLUMNS * ROWS;
// The bound of 65536 numbers also limits how far SetTile can grow its list.
constexpr int MOST_TILES = SHEET * SHEET, LARGEST_TILE = 256;
constexpr int PIXEL = 4, ALPHA = 3;
constexpr float INSET = 0.01f;  // in pixels; keeps a neighbour's edge out when a pixel lies exactly between two tiles

/// Reads a tile set such as
/// `<tileset picture="town.png" tile="24 24"><tile id="645" coll="Wall"/><tile id="1024" frames="1024
/// 1025"/></tileset>`
std::shared_ptr<TileSet> ReadTileSet(const AssetBytes& bytes, const std::string& path) {
    const XmlElement element = XmlElement::Read(bytes, path);
    const std::string_view picture = element.Get("picture");
    // The picture is looked up beside the tile set and without its extension: for a path "maps/a"
    // and the picture "town.png" this is "maps/town".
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
            // An entry that isn't a number is left out, and the remaining frames close up.
            if (int id = 0; ParseField(frame, id)) frames.push_back(id);
        }
        const int id = entry.Value("id", -1);
        // This merely reports the number; SetTile then ignores it.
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
    if (Picture) FindShapes();
}

void TileSet::FindShapes() {
    const std::vector<uint8_t> pixels = Picture->ReadBack();
    // Without pixels the default shape holds for all tiles: not opaque and visible in full, so
    // nothing gets hidden or trimmed.
    if (pixels.empty()) return;
    const int width = Picture->Width(), columns = width / m_width, rows = std::min(ROWS, Picture->Height() / m_height);
    // Rounded up to whole sheets: 20 columns of tiles need 3 sheets, or 768 shapes. Those that the
    // picture doesn't cover keep the default.
    m_shapes.resize(static_cast<size_t>((columns + COLUMNS - 1) / COLUMNS * SHEET));
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // The inverse of the calculation in Area: column 10 in row 2 is tile 256 + 16 + 2 =
            // 274.
            m_shapes[static_cast<size_t>(column / COLUMNS * SHEET + row * COLUMNS + column % COLUMNS)] =
                MeasureShape(pixels.data() + (row * m_height * width + column * m_width) * PIXEL);
        }
    }
}

// Finds the box around the pixels that aren't fully transparent. One pixel with an alpha below 255
// is enough to make the tile not opaque.
TileSet::Shape TileSet::MeasureShape(const uint8_t* top_left) const {
    constexpr float MARGIN = 0.25f;  // in pixels; a screen pixel exactly on the edge must not be lost
    // The limits start reversed, so the first visible pixel sets them all. If right is still 0 at
    // the end, there was none.
    int left = m_width, right = 0, top = m_height, bottom = 0;
    bool is_opaque = true;
    for (int y = 0; y < m_height; ++y) {
        const uint8_t* const line = top_left + y * Picture->Width() * PIXEL;
        for (int x = 0; x < m_width; ++x) {
            const uint8_t alpha = line[x * PIXEL + ALPHA];
            is_opaque &= alpha == UINT8_MAX;
            if (alpha == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            // Rows are visited downward, so the latest visible one is the lowest.
            bottom = y + 1;
        }
    }
    if (right == 0) return {false, {}};
    const auto share = [](int pixels, float margin, int of) {
        return std::clamp((static_cast<float>(pixels) + margin) / static_cast<float>(of), 0.0f, 1.0f);
    };
    // Pixel rows count from the top but the result points upward. With 24 rows of which 4 to 19
    // are visible, low.y is 3.75 / 24 and high.y is 20.25 / 24.
    const Vec2 low{share(left, -MARGIN, m_width), share(m_height - bottom, -MARGIN, m_height)};
    const Vec2 high{share(right, MARGIN, m_width), share(m_height - top, MARGIN, m_height)};
    return {is_opaque, {low.x, low.y, high.x - low.x, high.y - low.y}};
}

TileSet::Shape TileSet::ShapeOf(int id) const {
    // A negative number becomes a huge one in the cast and gets the default shape as well.
    return static_cast<size_t>(id) < m_shapes.size() ? m_shapes[static_cast<size_t>(id)] : Shape();
}

// TileMap decides once which tiles an opaque one hides, so a single frame with a gap has to rule
// the tile out. An empty cell, -1, is not opaque.
bool TileSet::IsOpaque(int id) const {
    for (int i = 0; i < FrameCount(id); ++i) {
        if (!ShapeOf(Frame(id, i)).IsOpaque) return false;
    }
    return true;
}

Rect TileSet::VisiblePart(int id) const { return ShapeOf(id).Visible; }

void TileSet::SetTile(int id, TileColl coll, std::vector<int> frames) {
    if (id < 0 || id >= MOST_TILES) return;
    const auto index = static_cast<size_t>(id);
    // The numbers skipped here get default entries, Passable and without frames, which answer just
    // like numbers that have no entry.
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
    // The index wraps around: with 3 frames, index 7 shows frame 1.
    return tile->Frames[static_cast<size_t>(index) % tile->Frames.size()];
}

Rect TileSet::Area(int id) const {
    // Tile 274 is in sheet 1, so its column is 8 + 2 = 10 and its row 18 / 8 = 2.
    const int column = id / SHEET * COLUMNS + id % COLUMNS, row = id % SHEET / COLUMNS;
    const auto width = static_cast<float>(Picture->Width()), height = static_cast<float>(Picture->Height());
    // Texture coordinates point upward, so the row is subtracted from the height.
    const auto x = static_cast<float>(column * m_width), top = height - static_cast<float>(row * m_height);
    // The inset moves both edges inward, so the size shrinks by twice as much.
    return {(x + INSET) / width, (top - static_cast<float>(m_height) + INSET) / height,
            (static_cast<float>(m_width) - 2 * INSET) / width, (static_cast<float>(m_height) - 2 * INSET) / height};
}
