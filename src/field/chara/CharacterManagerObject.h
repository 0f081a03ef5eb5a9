#pragma once

#include <memory>

#include "platform/asset/Settings.h"

class Template;

/// How the party moves, and the templates of everything that a map load puts on the field.
class CharacterManagerObject : public Settings {
public:
    bool m_is_move_dir_eight = true;  ///< the leader's way snaps to eight directions
    float m_dash_speed_rate = 2;
    int m_def_anim_speed = 6, m_dash_anim_speed = 12;
    std::shared_ptr<Template> m_obj_npc_xml, m_obj_npc_eff, m_obj_evt, m_obj_trsr, m_obj_warp, m_obj_encnt,
        m_obj_img_eff;
    std::shared_ptr<Template> m_root_npc, m_root_evt, m_root_trsr, m_root_warp, m_root_encnt, m_root_eff,
        m_root_img_eff;
    FIELDS(m_is_move_dir_eight, m_dash_speed_rate, m_def_anim_speed, m_dash_anim_speed, m_obj_npc_xml, m_obj_npc_eff,
           m_obj_evt, m_obj_trsr, m_obj_warp, m_obj_encnt, m_obj_img_eff, m_root_npc, m_root_evt, m_root_trsr,
           m_root_warp, m_root_encnt, m_root_eff, m_root_img_eff)
};
