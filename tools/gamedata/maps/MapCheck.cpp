/*
 * Checks converted maps against everything they name, and reports each dead end at the place that
 * names it. Run goes through the maps, then the map changes in scripts, then the master tables,
 * and the three share FindMap and CheckDestination. The checks change no map: an NPC is completed
 * from its template in a copy. CheckMap also works out which NPCs the scripts can bring into view,
 * by following scripts that start others.
 */
#include "gamedata/maps/MapCheck.h"

#include "app/cache/UserCacheManager.h"
#include "event/opcodes/EventNames.h"
#include "field/chara/CharacterManager.h"
#include "field/map/data/FieldTileMap.h"
#include "gamedata/MasterSource.h"
#include "masterdata/MasterSchemas.h"
#include "platform/object/Utf.h"

using namespace Use_Tools_MapTool;

namespace {
constexpr int FIRST_LOCATION = -1, NO_ICON = -1;
}

void MapCheck::Run() const {
    for (const MapSource& map : m_maps) CheckMap(map);
    for (const auto& [file, made] : m_scripts.All()) {
        for (const ScriptMapChange& change : made.MapChanges) {
            CheckDestination(change.Map, change.Location, {&m_compilation, file, change.Line, ""});
        }
    }
    CheckTables();
}

// Returns null for an unknown name. The file of templates is found as well, so callers that want a
// real map must ask IsTemplates.
const MapSource* MapCheck::FindMap(std::string_view name) const {
    const auto found = std::ranges::find(m_maps, name, &MapSource::Name);
    return found == m_maps.end() ? nullptr : &*found;
}

void MapCheck::CheckMap(const MapSource& map) const {
    const MapDataObject& settings = map.Settings;
    // The three `_use` flags were set by MapSource::ReadSettings only where the name beside them
    // is given, so an unset name is not looked up.
    if (settings.m_init_evt_use) CheckScript(settings.m_init_evt, map.Place);
    if (settings.m_start_evt_use) CheckScript(settings.m_start_evt, map.Place);
    if (settings.m_esc_use) CheckDestination(Utf8(settings.m_esc_map_name), settings.m_esc_locat_index, map.Place);
    for (const auto& [warp, place] : map.Warps) {
        CheckDestination(Utf8(warp.m_goto_map_name), warp.m_goto_locat_number, place);
        // NO_ICON is allowed. With 12 minimap icons the ids -1 to 11 pass and 12 is an error.
        if (warp.m_icn_id < NO_ICON || warp.m_icn_id >= m_icons.Minimap)
            place.Error("there is no icon " + std::to_string(warp.m_icn_id));
    }
    for (const auto& [event, place] : map.Events) CheckTrigger(event, place);

    const std::set<int> shown = ShownNpcs(map);
    int pass_through = 0;
    for (const auto& [authored, place] : map.Npcs) {
        // What the NPC takes from its template is checked too, but reported at the NPC, not at the
        // template.
        const MapDataNPC npc = WithTemplate(authored, place);
        if (npc.m_use_event) CheckTrigger(npc.m_event_data, place);
        CheckGraphic(npc.m_anim_ctrl, place);
        if (npc.m_shadow_img_kind < 0 || npc.m_shadow_img_kind >= m_icons.Shadows) {
            place.Error("there is no shadow " + std::to_string(npc.m_shadow_img_kind));
        }
        const bool is_shown = shown.contains(npc.m_self_id) || shown.contains(CharacterManager::ALL_NPCS);
        // Templates stand on no map, and an NPC without a graphic has nothing to show, so neither
        // needs a script that shows it.
        if (!map.IsTemplates() && !npc.m_anim_ctrl.m_res_name.empty() && !is_shown) {
            place.Error(
                "nobody sees this NPC: the script that the map names as init_evt must show it with EV_C_ACTIVE_ON " +
                std::to_string(npc.m_self_id));
        }
        // The count goes up for pass-through NPCs only. Comparing with exactly one more than the
        // limit reports the first NPC beyond it and stays quiet about the rest.
        if (npc.m_coll_map_through && ++pass_through == FieldTileMap::ALWAYS_PASSABLE_LEN + 1) {
            place.Error("a map has at most " + std::to_string(FieldTileMap::ALWAYS_PASSABLE_LEN) +
                        " pass-through NPCs");
        }
    }
}

// Takes the NPC by value, so the record in the map keeps what was authored. With an unknown
// template the NPC comes back as it was, after an error.
MapDataNPC MapCheck::WithTemplate(MapDataNPC npc, const TiledPlace& place) const {
    if (!npc.m_use_template) return npc;
    const MapSource* source = FindMap(MapSource::TEMPLATES);
    if (source && std::ranges::count(source->Templates.m_npcs, npc.m_template_id, &MapDataNPC::m_self_id) > 0) {
        source->Templates.CopyTemplateData(npc, npc.m_template_id);
    } else {
        place.Error("there is no NPC template " + std::to_string(npc.m_template_id));
    }
    return npc;
}

// Searches outward from the scripts that the map itself names. If the first file shows NPC 5, the
// file of NPC 5's trigger joins the list; if that one shows NPC 7, the result is 5 and 7.
std::set<int> MapCheck::ShownNpcs(const MapSource& map) const {
    std::vector<std::string> files;  // whose scripts can run on the map
    const auto add = [&files](const std::string& file) {
        if (std::ranges::count(files, file) == 0) files.push_back(file);
    };
    add(Utf8(map.Settings.m_init_evt.m_res_name));
    add(Utf8(map.Settings.m_start_evt.m_res_name));
    for (const auto& [event, place] : map.Events) add(Utf8(event.m_res_data.m_res_name));
    for (const auto& [file, made] : m_scripts.All()) {  // a script goes on after it has changed the map
        if (std::ranges::count(made.MapChanges, map.Name, &ScriptMapChange::Map) > 0) add(made.Name);
    }
    std::set<int> shown;
    // The list grows while it is walked, so the loop needs an index and must read the size anew
    // each time. It ends because `add` takes each file name only once.
    for (size_t next = 0; next < files.size(); ++next) {
        for (const auto& [file, made] : m_scripts.All()) {
            if (made.Name != files[next]) continue;
            for (const ScriptStart& start : made.Starts) add(start.File);
            for (const ScriptCall& call : made.Calls) {
                if (call.Opcode != EventNames::EV_C_ACTIVE_ON && call.Opcode != EventNames::EV_C_ACTIVE_ON_2) continue;
                // Every numeric operand of the call counts as an NPC number.
                for (const auto& [operand, number] : call.Numbers) shown.insert(number);
            }
        }
        for (const auto& [npc, place] : map.Npcs) {
            // An NPC's own script counts only once the NPC is shown. ALL_NPCS needs no special
            // case here, as CheckMap then takes every NPC for shown.
            if (shown.contains(npc.m_self_id)) add(Utf8(npc.m_event_data.m_res_data.m_res_name));
        }
    }
    return shown;
}

void MapCheck::CheckGraphic(const MapData_NPC_Anim& graphic, const TiledPlace& place) const {
    using enum GroupAddresses::eKind;
    if (graphic.m_res_name.empty()) return;
    // The kind of animation decides where the name is looked up: Xml among the sheets, all others
    // among the effects.
    const std::string problem = m_addresses.Problem(
        Utf8(graphic.m_res_name), graphic.m_view_type == eNPC_AnimType::Xml ? Sheet : Effect, graphic.m_action_index);
    if (!problem.empty()) place.Error(problem);
}

void MapCheck::CheckTrigger(const MapDataEvent& trigger, const TiledPlace& place) const {
    CheckScript(trigger.m_res_data, place);
    if (trigger.m_emo_icon < eEmoIcon::None || trigger.m_emo_icon > eEmoIcon::Exclamation) {
        place.Error("there is no icon " + std::to_string(static_cast<int>(trigger.m_emo_icon)));
    }
}

void MapCheck::CheckScript(const MapData_Event_Res& script, const TiledPlace& place) const {
    const std::string file = Utf8(script.m_res_name), name = Utf8(script.m_file_name);
    if (!m_scripts.Has(file, name)) place.Error("there is no script " + name + " in " + file);
}

void MapCheck::CheckDestination(const std::string& map_name, int location, const TiledPlace& place) const {
    // This name stands for no map in data/maps, so neither it nor its location can be looked up.
    if (map_name == Utf8(UserCacheManager::ROGUE_LIKE_RES)) return;
    const MapSource* map = FindMap(map_name);
    if (!map || map->IsTemplates()) return place.Error("there is no map '" + map_name + "'");
    // The first location needs no lookup, because MapSource reports a map that has none.
    if (location != FIRST_LOCATION && !map->HasLocation(location)) {
        place.Error("the map " + map_name + " has no location " + std::to_string(location));
    }
}

// MAP_DATA must be read first: it fills `names` and `chest_groups`, on which the passes over exits
// and chests depend.
void MapCheck::CheckTables() const {
    using namespace MasterSchemas;
    using Row = MasterSource::Row;
    // The compiler of the tables reports their own mistakes.
    Compilation unreported;
    EventFileWriter texts("texts");
    const std::vector<MasterSource> tables =
        MasterReader(unreported, texts, m_scripts.Constants()).ReadAll(m_compilation.Files("master"));
    if (!unreported.Errors().empty()) return;
    // Calls `check` for each row of a table with a reader for the row's cells and a place that
    // points to its line. The table's number serves as the index into `tables`.
    const auto each_row = [&](const MasterSchema& schema, const auto& check) {
        const MasterSource& table = tables[static_cast<size_t>(schema.Table)];
        for (const Row& row : table.Rows) {
            const auto cell = [&](std::string_view column) { return table.Cell(row, column); };
            check(cell, TiledPlace{&m_compilation, table.File, row.Line, ""});
        }
    };

    std::map<int, std::string> names;                   // by map id
    std::multimap<int, const MapSource*> chest_groups;  // the maps that show a group
    each_row(MAP_DATA, [&](const auto& cell, const TiledPlace& place) {
        // The cell holds a key into the texts, not the name itself. The reference stays valid
        // because a std::map doesn't move its elements.
        const std::string& name = names[cell("id")] = texts.Japanese(cell("resource"));
        CheckDestination(name, FIRST_LOCATION, place);
        if (const MapSource* map = FindMap(name)) chest_groups.emplace(cell("treasure"), map);
    });
    // A game saved on a map that MAP_DATA doesn't know could not be loaded again.
    const bool rows_are_sound = m_compilation.Errors().empty();
    for (const MapSource& map : m_maps) {
        if (!rows_are_sound || map.IsTemplates()) continue;
        const auto is_its_row = [&](const auto& row) { return row.second == map.Name; };
        if (std::ranges::none_of(names, is_its_row))
            map.Place.Error("MAP_DATA has no row with the resource " + map.Name);
    }
    for (const MasterSchema* schema : {&WARP, &FLOOR_EXIT}) {
        each_row(*schema, [&](const auto& cell, const TiledPlace& place) {
            // A MAP_DATA name that leads to no map was dealt with in the first pass, so its exits
            // are skipped here.
            if (FindMap(names[cell("map")])) CheckDestination(names[cell("map")], cell("location"), place);
        });
    }
    each_row(TILE_SET, [&](const auto& cell, const TiledPlace& place) {
        const std::string& name = texts.Japanese(cell("resource"));
        const auto is_it = [&](const TileSetSource& set) {
            // MapSource::Read writes the folder and the name into m_tile_set in the same way; the
            // two must agree.
            return std::string(TileSetSource::FOLDER) + set.Name() == name;
        };
        if (std::ranges::none_of(m_tile_sets, is_it)) place.Error("there is no tile set " + name);
    });
    each_row(TREASURE, [&](const auto& cell, const TiledPlace& place) {
        for (const auto& [group, map] : chest_groups) {
            // The sign is ignored: on a map 20 cells wide, x may run from -19 to 19. A chest is
            // tested against each map that shows its group, so one row can bring several errors.
            const bool inside = std::abs(cell("x")) < map->Size.x && std::abs(cell("y")) < map->Size.y;
            if (group == cell("group") && !inside) place.Error("the chest lies outside the map " + map->Name);
        }
    });
}
