/*
 * Converts the single objects of a map: the shape drawn in Tiled gives the position and the
 * rectangle, the properties give the other fields. Fields that follow from the shape or from other
 * properties are set here and listed in the calls of SetProperties. An NPC is put together from
 * several sources: groups of properties told apart by their prefix, its own rectangle, and the
 * objects of the layer "moves" that name its id. CheckMoves then looks for objects of that layer
 * that belong to nobody.
 */
#include <algorithm>
#include <sstream>

#include "gamedata/maps/MapSource.h"

using namespace Use_Tools_MapTool;
using eKind = ObjectShape::eKind;

namespace {

template <class... Numbers>
std::string Words(Numbers... numbers) {
    // The stream position is 0 only before the first number, so Words(3, 4, 2, 1) gives "3 4 2 1"
    // without a leading blank.
    std::ostringstream text;
    ((text << (text.tellp() > 0 ? " " : "") << numbers), ...);
    return text.str();
}

std::string TextOf(const CellRect& rect) { return Words(rect.x, rect.y, rect.w, rect.h); }

void SetCell(RecordWriter& record, ObjectShape::Cell cell) {
    record.Set("pos_x", cell.x);
    record.Set("pos_y", cell.y);
}

/// Removes the properties whose names begin with `prefix` and returns them, with the prefix cut off unless it is kept.
std::vector<TiledProperty> TakeAll(std::vector<TiledProperty>& properties, std::string_view prefix, bool keep = false) {
    std::vector<TiledProperty> taken;
    // The test also collects what it removes. With the prefix "event.", the property
    // "event.res_data" is taken as "res_data".
    std::erase_if(properties, [&](const TiledProperty& property) {
        if (!property.Name.starts_with(prefix)) return false;
        taken.push_back({property.Name.substr(keep ? 0 : prefix.size()), property.Text});
        return true;
    });
    return taken;
}

void SetTrigger(RecordWriter& event, const std::vector<TiledProperty>& properties) {
    event.SetProperties(properties, {"pos_x", "pos_y", "coll_rect", "coll_enable", "coll_use_self_rect",
                                     "use_skip_flag", "flag_enable"});
    if (!event.IsSet("res_data")) Fail("a trigger needs the property res_data");
    event.SetIf("use_skip_flag", event.IsSet("skip_flags"));
    event.SetIf("flag_enable", event.IsSet("flag_data"));
}

// For a trigger that belongs to an NPC. Its rectangle is optional and is taken out first, because
// SetTrigger counts coll_rect among the derived fields. Only a trigger with its own rectangle
// turns coll_use_self_rect off.
void SetCarriedTrigger(RecordWriter event, std::vector<TiledProperty> properties) {
    const std::optional<std::string> own_rect = Take(properties, "coll_rect");
    SetTrigger(event, properties);
    event.Set("coll_enable", "true");
    if (!own_rect) return;
    event.Set("coll_rect", *own_rect);
    event.Set("coll_use_self_rect", "false");
}

/// Returns the id of the NPC that an object of the layer `moves` points to; empty when it has no such property.
std::string NpcOf(const XmlElement& object) {
    std::vector<TiledProperty> properties = PropertiesOf(object);
    return Take(properties, "npc").value_or("");
}

}  // namespace

void MapSource::ReadLocation(const XmlElement& object, RecordWriter& location) {
    location.SetProperties(PropertiesOf(object), {"pos_x", "pos_y"});
    SetCell(location, ObjectShape(object, Size).PointCell());
}

void MapSource::ReadWarp(const XmlElement& object, RecordWriter& warp) {
    warp.SetProperties(PropertiesOf(object), {"coll_rect"});
    warp.Set("coll_rect", TextOf(ObjectShape(object, Size).GridRectangle()));
}

void MapSource::ReadEvent(const XmlElement& object, RecordWriter& event) {
    SetTrigger(event, PropertiesOf(object));
    const ObjectShape shape(object, Size);
    // A point has no area, so coll_enable and coll_rect are left alone.
    if (shape.Kind() == eKind::Point) return SetCell(event, shape.PointCell());

    // The program places the middle of the rectangle's lower edge, counted from the same point of a cell.
    const Rect rect = shape.Rectangle();
    // For x = 2, y = 3, width 2 and height 1.5 the middle is 3 and the bottom 4.5. That gives
    // column 3 and row 4, with offsets of -0.5 and 0.5.
    const float middle = rect.x + rect.width / 2, bottom = rect.y + rect.height;
    // Rounding up and taking one off keeps an edge that lies on a cell border in the row above it:
    // a bottom of 5 gives row 4.
    const float column = std::floor(middle), row = std::ceil(bottom) - 1;
    SetCell(event, {static_cast<int>(column), static_cast<int>(row)});
    event.Set("coll_enable", "true");
    event.Set("coll_rect", Words(middle - (column + 0.5f), row + 1 - bottom, rect.width, rect.height));
}

// Each group of properties is taken out by its prefix before the rest goes to SetProperties, so
// the order of these steps matters.
void MapSource::ReadNpc(const XmlElement& object, RecordWriter& npc) {
    std::vector<TiledProperty> properties = PropertiesOf(object);
    if (IsTemplates()) ReadLentGroups(properties);
    if (std::vector<TiledProperty> trigger = TakeAll(properties, "event."); !trigger.empty()) {
        SetCarriedTrigger(npc.Inner("event_data"), std::move(trigger));
        npc.Set("use_event", "true");
    }
    npc.Inner("anim_ctrl").SetProperties(TakeAll(properties, "anim."), {});

    std::vector<TiledProperty> movement = TakeAll(properties, "move.");
    RecordWriter move = npc.Inner("move_ctrl");
    move.SetProperties(movement, {"enable", "move_type"});
    const bool roams = ReadValue<bool>("map_all_move", Take(movement, "map_all_move").value_or("false"));
    // ReadMoves must stand on the left: after a true `roams` it would be skipped, and the NPC's
    // areas and second cell would be lost.
    move.SetIf("enable", ReadMoves(object, npc, move) || roams);

    npc.SetProperties(properties, {"pos_x", "pos_y", "coll_rect", "use_sub_pos", "sub_pos_x", "sub_pos_y",
                                   "use_template", "use_event", "shadow_default"});
    npc.SetIf("use_template", npc.IsSet("template_id"));
    // Only asks whether there is such a property. It removes them from the list, so it has to
    // follow SetProperties.
    if (!TakeAll(properties, "shadow_").empty()) npc.Set("shadow_default", "false");

    // An NPC of even width stands between two columns, which the program writes as a negative number.
    const CellRect rect = ObjectShape(object, Size).GridRectangle();
    // At column 4, a width of 3 gives 5 and a width of 2 gives -5. From column 0 on, an even width
    // of 2 or more has its middle at 1 or beyond, so the sign is never lost on a zero.
    const int middle = rect.x + rect.w / 2;
    SetCell(npc, {rect.w % 2 == 0 ? -middle : middle, rect.y + rect.h - 1});
    // The rectangle starts at 0 0 and carries only the size, since the position is already in the
    // cell.
    npc.Set("coll_rect", TextOf({0, 0, rect.w, rect.h}));
}

void MapSource::ReadLentGroups(std::vector<TiledProperty>& properties) {
    // Adds one record for each template, in the order in which ReadObjects later fills m_npcs. The
    // prefix is kept because it is part of the field names.
    RecordWriter(Templates.m_toggles.emplace_back(), m_document.document_element().append_child("m_toggles"),
                 m_constants)
        .SetProperties(TakeAll(properties, "use_", true), {});
}

bool MapSource::ReadMoves(const XmlElement& object, RecordWriter& npc, RecordWriter& move) {
    int areas = 0, routes = 0, second_cells = 0;
    for (const XmlElement* part : m_objects["moves"]) {
        if (NpcOf(*part) != object.Get("id")) continue;
        // A mistake is reported at the object that has it, and the NPC's other objects are still
        // read.
        Place.Of(*part).Try([&] {
            const ObjectShape shape(*part, Size);
            if (shape.Kind() == eKind::Rectangle) {
                ++areas;
                move.Append("can_move_rects", TextOf(shape.GridRectangle()));
            } else if (shape.Kind() == eKind::Route) {
                if (++routes > 1) Fail("its NPC has a route already");
                move.Set("move_type", "Fixed");
                for (const auto& [x, y] : shape.RouteCells()) {
                    // The two lists run in parallel: the same index in both makes one cell of the
                    // route.
                    move.Append("fix_roots_x", std::to_string(x));
                    move.Append("fix_roots_y", std::to_string(y));
                }
            } else {
                if (++second_cells > 1) Fail("its NPC has a second cell already");
                // What is neither a rectangle nor a route is taken as a point: the second cell of
                // the NPC.
                npc.Set("use_sub_pos", "true");
                npc.Set("sub_pos_x", shape.PointCell().x);
                npc.Set("sub_pos_y", shape.PointCell().y);
            }
        });
    }
    // Stands outside the inner Try, so it fails the NPC as a whole and ReadEach leaves it out.
    if (areas > 0 && routes > 0) Fail("an NPC has either areas or a route, not both");
    // A second cell alone does not count as movement.
    return areas + routes > 0;
}

// ReadMoves passes over objects that name another id, so one that names no NPC would otherwise go
// unnoticed.
void MapSource::CheckMoves() {
    for (const XmlElement* part : m_objects["moves"]) {
        Place.Of(*part).Try([&] {
            std::vector<TiledProperty> properties = PropertiesOf(*part);
            const std::string id = Take(properties, "npc").value_or("");
            RefuseOthers(properties);
            const auto is_it = [&](const XmlElement* npc) { return npc->Get("id") == id; };
            // Looks among the objects, not the converted NPCs, so an NPC that failed does not
            // bring errors for its areas and routes as well.
            if (std::ranges::none_of(m_objects["npcs"], is_it)) Fail("its property npc must point to an NPC");
        });
    }
}
