/*
 * Turns a drawn object from pixels into map cells. The constructor settles the kind and keeps
 * corner, size and route in pixels; conversion waits until a caller asks for a point, rectangle or
 * route. Places are checked against the map in CellAt, which throws, so a bad position shows up at
 * the request and not at construction.
 */
#include "gamedata/maps/ObjectShape.h"

ObjectShape::ObjectShape(const XmlElement& object, Cell map_size)
    : m_corner{NumberOf<float>(object, "x"), NumberOf<float>(object, "y")},
      m_size{NumberOf<float>(object, "width"), NumberOf<float>(object, "height")},
      m_map_size(map_size) {
    Require(object, "rotation", "0", "0");
    if (object.Find("gid") || object.Find("template")) Fail("only rectangles, points and polylines can be used");
    // A plain rectangle has no child element for its shape, so the kind keeps its default unless a
    // child changes it.
    for (const XmlElement& child : object.Children) {
        if (child.Name == "point") {
            m_kind = eKind::Point;
        } else if (child.Name == "polyline") {
            m_kind = eKind::Route;
            std::string points(child.Get("points"));
            std::ranges::replace(points, ',', ' ');
            const std::vector<std::string_view> numbers = SplitList(points);
            for (size_t i = 0; i + 1 < numbers.size(); i += 2) {
                m_route.push_back({ReadValue<float>("x", numbers[i]), ReadValue<float>("y", numbers[i + 1])});
            }
        } else if (child.Name != "properties") {
            Fail("only rectangles, points and polylines can be used");
        }
    }
}

ObjectShape::Cell ObjectShape::CellAt(Vec2 point) const {
    const Vec2 cells = point / TILE_PIXELS;
    // Rounding down matters beyond the left and upper edges: x = -6 gives -0.25 and then cell -1,
    // which is refused, where a bare cast would give cell 0.
    const Cell cell = {static_cast<int>(std::floor(cells.x)), static_cast<int>(std::floor(cells.y))};
    if (cell.x < 0 || cell.y < 0 || cell.x >= m_map_size.x || cell.y >= m_map_size.y) Fail("it lies outside the map");
    return cell;
}

ObjectShape::Cell ObjectShape::PointCell() const {
    if (m_kind != eKind::Point) Fail("it must be a point");
    return CellAt(m_corner);
}

Rect ObjectShape::Rectangle() const {
    if (m_kind != eKind::Rectangle || m_size.x <= 0 || m_size.y <= 0) Fail("it must be a rectangle");
    CellAt(m_corner + m_size / 2);  // its edges may stick out of the map, but not its middle
    return {m_corner.x / TILE_PIXELS, m_corner.y / TILE_PIXELS, m_size.x / TILE_PIXELS, m_size.y / TILE_PIXELS};
}

Use_Tools_MapTool::CellRect ObjectShape::GridRectangle() const {
    // Fractions are refused, not rounded: 48 pixels make 2 cells, but 36 make 1.5 and fail.
    const auto whole = [](float cells) {
        if (cells != std::round(cells))
            Fail("the rectangle must lie on the grid; in Tiled, View > Snapping > Snap to Grid helps");
        return static_cast<int>(cells);
    };
    const Rect rect = Rectangle();
    CellAt(m_corner);  // a negative cell number would mean a half cell to the program
    return {whole(rect.x), whole(rect.y), whole(rect.width), whole(rect.height)};
}

std::vector<ObjectShape::Cell> ObjectShape::RouteCells() const {
    std::vector<Cell> cells;
    // Route points are relative to the corner: with the corner at (48, 24), the point (24, 0) lies
    // in cell (3, 1). Without a polyline the list is empty.
    for (const Vec2 point : m_route) cells.push_back(CellAt(m_corner + point));
    return cells;
}
