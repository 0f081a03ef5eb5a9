/*
 * Turns the XML of a map into a `MapDataObject` and reads the short text forms of rectangles and
 * event scripts. The cells need code of their own, so `ReadMap` takes the child `tiles` out of the
 * element first and leaves the remaining fields to the generic filler.
 * `CreateNewDataDuringPlayMode` fills an NPC record from arguments instead of a file.
 */
#include "field/map/data/MapDataObject.h"

#include "field/map/data/FieldTileMapSerializeData.h"
#include "platform/asset/FieldFiller.h"
#include "platform/tilemap/TileSet.h"

namespace Use_Tools_MapTool {

namespace {

/// `<tiles width="2" height="1" anim_speed="4" steps="-2 4"><layer name="ground" tiles="0 1"/></tiles>`
/// Heights and tiles are written in the run-length code of TileLayer.
std::shared_ptr<FieldTileMapSerializeData> ReadTiles(const XmlElement& element) {
    const auto numbers = [](std::string_view text) {
        std::vector<int> list;
        // Each piece gets a number of its own even if it can't be read, so the ones after it keep
        // their places.
        for (const std::string_view piece : SplitList(text)) ::ParseField(piece, list.emplace_back());
        return list;
    };
    auto data = std::make_shared<FieldTileMapSerializeData>();
    // A negative size could turn into a huge count in the cast to `size_t` below.
    data->TileMapWidth = std::max(0, element.Value("width", 0));
    data->TileMapHeight = std::max(0, element.Value("height", 0));
    data->m_anim_speed = element.Value("anim_speed", data->m_anim_speed);

    // The layer is only borrowed to decode the heights; the tiles further down are stored as they
    // were written.
    TileLayer steps;
    steps.Tiles = numbers(element.Get("steps"));
    for (const int step : steps.Cells(static_cast<size_t>(data->TileMapWidth * data->TileMapHeight))) {
        // Any negative height becomes the one marker STEP_INIT_NUMBER.
        data->m_tiles_step.push_back(step < 0 ? FieldTileMapSerializeData::STEP_INIT_NUMBER
                                              : static_cast<int16_t>(step));
    }
    for (const XmlElement& entry : element.Children) {
        TileLayer& layer = data->TileData.emplace_back();
        layer.Name = entry.Value<std::u16string>("name");
        layer.Visible = entry.Value("visible", true);
        layer.LayerType = entry.Value("LayerType", TileLayerType::Ground);
        layer.SortingOrder = entry.Value("SortingOrder", 0);
        layer.Tiles = numbers(entry.Get("tiles"));
    }
    return data;
}

/// The data build writes these files: the map's fields by name, and its cells in the child `tiles`.
std::shared_ptr<MapDataObject> ReadMap(const AssetBytes& bytes, const std::string& path) {
    XmlElement root = XmlElement::Read(bytes, path);
    const auto tiles = std::ranges::find(root.Children, "tiles", &XmlElement::Name);
    if (tiles == root.Children.end()) {
        root.Source.Complain("a map needs its tiles");
        return nullptr;
    }
    auto map = std::make_shared<MapDataObject>();
    map->m_tile_map = ReadTiles(*tiles);
    // This must follow `ReadTiles`, because erasing the element invalidates `tiles`.
    root.Children.erase(tiles);
    FieldFiller().Fill(FieldsOf<MapDataObject>(), map.get(), root);
    return map;
}
ASSET_KIND(MapDataObject, "xml", ReadMap)
ASSET_ROOT(MapDataObject, "fieldmap")

}  // namespace

bool ParseField(std::string_view text, CellRect& value) {
    // The rectangle is built aside and copied only when all four numbers were read, so a bad text
    // leaves `value` as it was. "3 4 2 1" gives x 3, y 4, w 2 and h 1.
    const std::vector<std::string_view> pieces = SplitList(text);
    CellRect rect;
    const bool read = pieces.size() == 4 && ::ParseField(pieces[0], rect.x) && ::ParseField(pieces[1], rect.y) &&
                      ::ParseField(pieces[2], rect.w) && ::ParseField(pieces[3], rect.h);
    if (read) value = rect;
    return read;
}

bool ParseField(std::string_view text, MapData_Event_Res& value) {
    const std::vector<std::string_view> pieces = SplitList(text);
    return pieces.size() == 2 && ::ParseField(pieces[0], value.m_res_name) &&
           ::ParseField(pieces[1], value.m_file_name);
}

void MapDataNPC::CreateNewDataDuringPlayMode(int id, int pos_x, int pos_y, eNPC_AnimType view_type,
                                             const std::u16string& res_name, int action_index, eLayerType layer_type,
                                             float scale_x, float scale_y, float play_spd, int layer_order) {
    // Fields that aren't set here, such as the shadow and `m_use_sub_pos`, keep what they held, so
    // only a fresh record has their defaults.
    m_use_template = m_use_event = m_move_ctrl.m_enable = false;
    m_coll_player = m_coll_map = m_coll_map_through = false;
    m_self_id = id;
    m_pos_x = m_sub_pos_x = pos_x;
    m_pos_y = m_sub_pos_y = pos_y;
    m_scale = {scale_x, scale_y};
    m_layer_type = layer_type;
    m_layer_order = layer_order;
    m_layer_priority = 0;
    m_anim_ctrl = {view_type, res_name, action_index, false, play_spd};
}

}  // namespace Use_Tools_MapTool
