/*
 * Reads shared NPC settings from XML and lends chosen groups of them to an NPC of a map. `m_npcs`
 * and `m_toggles` belong together by position: the reader makes them equally long, and
 * `CopyTemplateData` uses the place of a template in the first list to look up its switches in the
 * second.
 */
#include "field/map/data/MapDataNPCTemplate.h"

#include "platform/asset/FieldFiller.h"

namespace Use_Tools_MapTool {

namespace {

std::shared_ptr<MapDataNPCTemplate> ReadTemplate(const AssetBytes& bytes, const std::string& path) {
    const XmlElement root = XmlElement::Read(bytes, path);
    if (root.Name.empty()) return nullptr;
    auto npcs = std::make_shared<MapDataNPCTemplate>();
    FieldFiller().Fill(FieldsOf<MapDataNPCTemplate>(), npcs.get(), root);
    // Templates without an entry get one with all switches off and so lend nothing. Without this,
    // `at` below could throw for them.
    npcs->m_toggles.resize(npcs->m_npcs.size());
    return npcs;
}
ASSET_KIND(MapDataNPCTemplate, "xml", ReadTemplate)
ASSET_ROOT(MapDataNPCTemplate, "npctemplates")

}  // namespace

void MapDataNPCTemplate::CopyTemplateData(MapDataNPC& obj, int use_id) const {
    // The first of several templates with the same id wins.
    const auto from = std::ranges::find(m_npcs, use_id, &MapDataNPC::m_self_id);
    if (from == m_npcs.end()) return;
    const MapDataNpcUseData& use = m_toggles.at(static_cast<size_t>(from - m_npcs.begin()));
    if (use.m_use_scale) obj.m_scale = from->m_scale;
    if (use.m_use_coll) {
        obj.m_coll_player = from->m_coll_player;
        obj.m_coll_map = from->m_coll_map;
        obj.m_coll_map_through = from->m_coll_map_through;
        obj.m_coll_rect = from->m_coll_rect;
    }
    if (use.m_use_layer) {
        obj.m_layer_type = from->m_layer_type;
        obj.m_layer_order = from->m_layer_order;
        obj.m_layer_priority = from->m_layer_priority;
    }
    if (use.m_use_move_ctrl) obj.m_move_ctrl = from->m_move_ctrl;
    if (use.m_use_anim_ctrl) obj.m_anim_ctrl = from->m_anim_ctrl;
}

}  // namespace Use_Tools_MapTool
