/*
 * Builds the mesh of an image as a single quad, a nine-slice or a grid of tiles. The setters mark
 * the mesh dirty only on a real change, and BuildMesh later picks the layout. Sliced and tiled
 * images both cut each axis into border, middle and border with Cuts; Tiles then repeats the
 * middle. Without a sprite there are no borders to keep, so those kinds become a single quad too.
 */
#include "platform/interface/Image.h"

#include "platform/draw/Sprite.h"

COMPONENT(Image)

namespace {

constexpr float LEAST_TILE = 0.01f;  // a smaller remainder gets no tile

/// The cuts of a nine-slice along one axis, as positions in the rectangle and in the texture.
struct Cuts {
    std::array<float, 4> Place, Tex;

    Cuts(float start, float length, float tex_start, float tex_length, float pixels, float low, float high) {
        // With borders of 30 and 30 in a length of 40, the factor is 2/3 and each border gets 20,
        // leaving no middle. The texture cuts are not shrunk, so the whole border is squeezed in.
        const float fit = low + high > length ? length / (low + high) : 1;  // borders shrink in a small rectangle
        Place = {start, start + low * fit, start + length - high * fit, start + length};
        // Borders are given in sprite pixels; this converts them to texture coordinates.
        const float texel = tex_length / pixels;
        Tex = {tex_start, tex_start + low * texel, tex_start + tex_length - high * texel, tex_start + tex_length};
    }
};

void BuildSliced(Mesh& mesh, const Rect& place, const Rect& tex, const Sprite& sprite) {
    const Vec4& border = sprite.Border;
    const Cuts x(place.x, place.width, tex.x, tex.width, sprite.Area.width, border.x, border.z);
    const Cuts y(place.y, place.height, tex.y, tex.height, sprite.Area.height, border.y, border.w);
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const auto part = [&](const auto& a, const auto& b) {
                return Rect{a[column], b[row], a[column + 1] - a[column], b[row + 1] - b[row]};
            };
            const Rect piece = part(x.Place, y.Place);
            // Skips the cells of missing borders and of a middle that has been squeezed out.
            if (piece.width > 0 && piece.height > 0) mesh.AddQuad(piece, part(x.Tex, y.Tex));
        }
    }
}

/// A segment of one axis, in the rectangle and in the texture.
struct Piece {
    float Place, Length, Tex, TexLength;
};

/// Returns the borders and the repeated tiles between them. With borders, whole tiles are stretched to fit; without,
/// the last tile is cut off.
std::vector<Piece> Tiles(const Cuts& cuts, float tile) {
    const auto& [start, middle, end, stop] = cuts.Place;
    const auto& [tex_start, tex_middle, tex_end, tex_stop] = cuts.Tex;
    std::vector<Piece> pieces;
    if (middle > start) pieces.push_back({start, middle - start, tex_start, tex_middle - tex_start});
    const float length = end - middle;
    // True only if there is a border. A middle of 100 with tiles of 30 gets round(3.33) = 3 tiles
    // of 33.3 each. At least one tile is assumed, so a short middle does not divide by zero.
    if (stop - start > length) tile = length / std::max(1.0f, std::round(length / tile));
    for (float at = 0; at + LEAST_TILE < length; at += tile) {
        // Without borders, a length of 100 with tiles of 30 gives tiles at 0, 30, 60 and 90; the
        // last has a part of 1/3, which cuts its length and its texture alike.
        const float part = std::min(1.0f, (length - at) / tile);
        pieces.push_back({middle + at, tile * part, tex_middle, (tex_end - tex_middle) * part});
    }
    if (stop > end) pieces.push_back({end, stop - end, tex_end, tex_stop - tex_end});
    return pieces;
}

void BuildTiled(Mesh& mesh, const Rect& place, const Rect& tex, const Sprite& sprite) {
    constexpr float MOST_TILES = 4096;
    const Vec4& border = sprite.Border;
    const Vec2 tile = sprite.Area.Size() - Vec2{border.x + border.z, border.y + border.w};
    // Without a middle there is nothing to repeat, and the size could not be divided by. The limit
    // keeps tiny tiles in a big rectangle from flooding the mesh: 1000 by 1000 with tiles of 10
    // would need 10000, so nothing is drawn.
    if (tile.x <= 0 || tile.y <= 0 || (place.width / tile.x) * (place.height / tile.y) > MOST_TILES) return;
    const Cuts x(place.x, place.width, tex.x, tex.width, sprite.Area.width, border.x, border.z);
    const Cuts y(place.y, place.height, tex.y, tex.height, sprite.Area.height, border.y, border.w);
    const std::vector<Piece> columns = Tiles(x, tile.x);
    for (const Piece& row : Tiles(y, tile.y)) {
        for (const Piece& column : columns) {
            mesh.AddQuad({column.Place, row.Place, column.Length, row.Length},
                         {column.Tex, row.Tex, column.TexLength, row.TexLength});
        }
    }
}

}  // namespace

void Image::SetSprite(std::shared_ptr<Sprite> sprite) {
    if (sprite == m_sprite) return;
    m_sprite = std::move(sprite);
    SetDirty();
}

void Image::SetKind(eImageKind kind) {
    if (kind == m_kind) return;
    m_kind = kind;
    SetDirty();
}

void Image::SetFill(float fill) {
    // Clamped before the comparison, so that repeated values above 1 do not cause rebuilds.
    fill = std::clamp(fill, 0.0f, 1.0f);
    if (fill == m_fill) return;
    m_fill = fill;
    SetDirty();
}

std::shared_ptr<Texture> Image::MainTexture() const { return m_sprite ? m_sprite->Tex : nullptr; }

bool Image::Fills(const Rect& in_world) {
    constexpr float SLACK = 1e-4f;  // of the rectangle's size, for rounding; far less than half a pixel
    const Affine& to_world = Owner().Place.ToWorld();
    // A sprite or material could let something show through, and a rotated or sheared image need
    // not cover the box around it.
    if (m_sprite || GetMaterial() || GetColor().a < 1 || to_world.xy != 0 || to_world.yx != 0) return false;
    const Mesh& shape = Shape();
    // Measures the finished mesh rather than the rectangle, so a partial fill and the work of
    // modifiers count.
    const Rect filled = to_world.Around(shape.Bounds()).Intersect(in_world);
    return filled.width >= in_world.width * (1 - SLACK) && filled.height >= in_world.height * (1 - SLACK) &&
           std::ranges::all_of(shape.Vertices, [](const Vertex& corner) { return corner.Tint.a >= 1; });
}

void Image::SetNativeSize() {
    if (m_sprite) Place().SetSizeDelta(m_sprite->Area.Size());
}

void Image::BuildMesh(Mesh& mesh) {
    Rect place = Place().Local();
    Rect tex = m_sprite ? m_sprite->TexCoords() : Rect{0, 0, 1, 1};
    if (m_kind == eImageKind::Filled) {
        // Leaves the mesh empty, so nothing is drawn. With a fill of 0.25, a rectangle 200 wide
        // shrinks to 50 and shows the left quarter of the texture.
        if (m_fill <= 0) return;
        place.width *= m_fill;
        tex.width *= m_fill;
    }
    if (m_sprite && m_kind == eImageKind::Sliced) {
        BuildSliced(mesh, place, tex, *m_sprite);
    } else if (m_sprite && m_kind == eImageKind::Tiled) {
        BuildTiled(mesh, place, tex, *m_sprite);
    } else {
        mesh.AddQuad(place, tex);
    }
}
