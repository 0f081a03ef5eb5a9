#pragma once

#include "field/map/data/MapDataObject.h"
#include "gamedata/maps/TiledElement.h"

/// What an object of a TMX file is drawn as, measured in cells with rows growing downward.
/// Asking for another shape than the object has, or for a place outside the map, fails.
class ObjectShape {
public:
    enum class eKind { Rectangle, Point, Route };
    struct Cell {
        int x = 0, y = 0;
    };

    ObjectShape(const XmlElement& object, Cell map_size);

    eKind Kind() const { return m_kind; }
    Cell PointCell() const;
    Rect Rectangle() const;  ///< x and y are the upper left corner
    Use_Tools_MapTool::CellRect GridRectangle() const;
    std::vector<Cell> RouteCells() const;

private:
    Cell CellAt(Vec2 point) const;

    eKind m_kind = eKind::Rectangle;
    Vec2 m_corner, m_size;  // in pixels
    std::vector<Vec2> m_route;
    Cell m_map_size;
};
