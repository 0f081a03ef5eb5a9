#pragma once

#include <vector>

#include "field/map/data/MapDataObject.h"

namespace Use_Tools_MapTool {

/// The groups of settings that a template NPC lends.
struct MapDataNpcUseData {
    bool m_use_scale = false, m_use_coll = false, m_use_layer = false, m_use_move_ctrl = false, m_use_anim_ctrl = false;
    FIELDS(m_use_scale, m_use_coll, m_use_layer, m_use_move_ctrl, m_use_anim_ctrl)
};

/// Settings that NPCs of all maps can share. An NPC names its template by `m_template_id`.
class MapDataNPCTemplate {
public:
    std::vector<MapDataNPC> m_npcs;            ///< found by their `m_self_id`
    std::vector<MapDataNpcUseData> m_toggles;  ///< one for each of `m_npcs`
    FIELDS(m_npcs, m_toggles)

    /// Copies the groups that template `use_id` lends into `obj`. Does nothing for an unknown id.
    void CopyTemplateData(MapDataNPC& obj, int use_id) const;
};

}  // namespace Use_Tools_MapTool
