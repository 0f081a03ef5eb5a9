#pragma once

#include <memory>
#include <string>
#include <vector>

#include "event/FlagChecker.h"
#include "field/chara/CharaEnums.h"
#include "platform/object/Field.h"

class TileSet;
struct FieldTileMapSerializeData;

/// The data of one map. Positions and rectangles are in cells, rows growing downward. Flags are numbers as
/// `EventManager::CheckFlg` takes them.
namespace Use_Tools_MapTool {

enum class eEmoIcon { None = 0, Talk = 1, Question = 2, Exclamation = 3 };
enum class eCollTrigger { Player = 0, PlayerFront = 1, NPC = 2 };
enum class eCollCheck { Collision = 0, Contain = 1, Collision_Reverse = 2, Contain_Reverse = 3 };
enum class eNPC_AutoMoveType { Random = 0, Fixed = 1 };
enum class eNPC_MoveDirType { Four = 0, Eight = 1 };
enum class eNPC_AnimType { Xml = 0, Effect = 1 };
ENUM(eEmoIcon, None, Talk, Question, Exclamation)
ENUM(eCollTrigger, Player, PlayerFront, NPC)
ENUM(eCollCheck, Collision, Contain, Collision_Reverse, Contain_Reverse)
ENUM(eNPC_AutoMoveType, Random, Fixed)
ENUM(eNPC_MoveDirType, Four, Eight)
ENUM(eNPC_AnimType, Xml, Effect)

struct CellRect {
    int x = 0, y = 0, w = 1, h = 1;
    bool operator==(const CellRect&) const = default;
};
bool ParseField(std::string_view text, CellRect& value);  ///< "x y w h"

struct MapData_Event_Res {
    std::u16string m_res_name;   // event file
    std::u16string m_file_name;  // script in it
};
bool ParseField(std::string_view text, MapData_Event_Res& value);  ///< "ev_Leeside INIT"

struct MapDataLocation {
    int m_pos_x = 0, m_pos_y = 0;
    ePlayDir m_direction = ePlayDir::Down;
    int m_self_number = -1;
    FIELDS(m_pos_x, m_pos_y, m_direction, m_self_number)
};

struct MapDataWarp {
    CellRect m_coll_rect;
    std::u16string m_goto_map_name;
    int m_goto_locat_number = -1;  // -1: the first one
    int m_enable_flag = 0;
    int m_icn_id = 6;  // -1: none
    Vec2 m_icn_add;
    int m_icn_flg = 0;
    FIELDS(m_coll_rect, m_goto_map_name, m_goto_locat_number, m_enable_flag, m_icn_id, m_icn_add, m_icn_flg)
};

/// A script that starts by contact or, without `m_coll_enable`, as soon as its flags allow.
struct MapDataEvent {
    int m_self_id = -1;
    MapData_Event_Res m_res_data;
    bool m_use_skip_flag = false;
    FlagChecker m_skip_flags;
    int m_pos_x = 0, m_pos_y = 0;  // relative to the character that carries it, if any
    bool m_player_stop = false;
    eEmoIcon m_emo_icon = eEmoIcon::None;
    Vec2 m_emo_icon_pos;
    bool m_coll_enable = false;
    Rect m_coll_rect;                  // relative to its position
    bool m_coll_use_self_rect = true;  // use the rectangle of the character that carries it
    eCollTrigger m_coll_trigger = eCollTrigger::Player;
    int m_coll_trigger_id = -1;
    eCollCheck m_coll_type = eCollCheck::Collision;
    bool m_flag_enable = false;
    FlagChecker m_flag_data;
    FIELDS(m_self_id, m_res_data, m_use_skip_flag, m_skip_flags, m_pos_x, m_pos_y, m_player_stop, m_emo_icon,
           m_emo_icon_pos, m_coll_enable, m_coll_rect, m_coll_use_self_rect, m_coll_trigger, m_coll_trigger_id,
           m_coll_type, m_flag_enable, m_flag_data)
};

struct MapData_NPC_Move {
    bool m_enable = false;
    eNPC_AutoMoveType m_move_type = eNPC_AutoMoveType::Random;
    float m_speed = 1;                             // world units a second
    float m_interval_min = 0, m_interval_max = 0;  // seconds
    bool m_map_all_move = false;
    std::vector<CellRect> m_can_move_rects;
    int m_can_dis_min = 1, m_can_dis_max = 1;
    eNPC_MoveDirType m_dir_type = eNPC_MoveDirType::Four;
    std::vector<int> m_fix_roots_x, m_fix_roots_y;
    bool m_esc_enable = false, m_esc_other_stop = false;
    int m_esc_start_dis = 1, m_esc_can_move_dis = 1;
    float m_esc_interval = 0;
    FIELDS(m_enable, m_move_type, m_speed, m_interval_min, m_interval_max, m_map_all_move, m_can_move_rects,
           m_can_dis_min, m_can_dis_max, m_dir_type, m_fix_roots_x, m_fix_roots_y, m_esc_enable, m_esc_other_stop,
           m_esc_start_dis, m_esc_can_move_dis, m_esc_interval)
};

struct MapData_NPC_Anim {
    eNPC_AnimType m_view_type = eNPC_AnimType::Xml;
    std::u16string m_res_name;
    int m_action_index = 0;
    bool m_action_fix = false;
    float m_play_speed = 1;
    FIELDS(m_view_type, m_res_name, m_action_index, m_action_fix, m_play_speed)
};

struct MapDataNPC {
    static constexpr float EFF_BASE_SCALE = 0.01f;
    static constexpr int SHADOW_IMG_KIND = 0;
    static constexpr Vec3 SHADOW_INIT_POS = {-0.003f, 0.08f, 0}, SHADOW_INIT_SCALE = {1, 1, 1};

    bool m_use_template = false;
    int m_template_id = -1;
    int m_self_id = -1;
    int m_pos_x = 0, m_pos_y = 0;
    bool m_use_sub_pos = false;
    int m_sub_pos_x = 0, m_sub_pos_y = 0;  // where it goes when the leader arrives on top of it
    Vec2 m_scale = {1, 1};
    bool m_shadow_default = true;
    int m_shadow_img_kind = SHADOW_IMG_KIND;
    Vec3 m_shadow_pos = SHADOW_INIT_POS, m_shadow_scale = SHADOW_INIT_SCALE;
    bool m_coll_player = true, m_coll_map = true, m_coll_map_through = false;
    CellRect m_coll_rect = {0, 0, 0, 0};
    eLayerType m_layer_type = eLayerType::Default;
    int m_layer_order = 0, m_layer_priority = 0;
    bool m_use_event = false;
    MapDataEvent m_event_data;
    MapData_NPC_Move m_move_ctrl;
    MapData_NPC_Anim m_anim_ctrl;
    bool m_minimap_show = false;
    FIELDS(m_use_template, m_template_id, m_self_id, m_pos_x, m_pos_y, m_use_sub_pos, m_sub_pos_x, m_sub_pos_y, m_scale,
           m_shadow_default, m_shadow_img_kind, m_shadow_pos, m_shadow_scale, m_coll_player, m_coll_map,
           m_coll_map_through, m_coll_rect, m_layer_type, m_layer_order, m_layer_priority, m_use_event, m_event_data,
           m_move_ctrl, m_anim_ctrl, m_minimap_show)

    /// Fills the record for an NPC that a script creates: it collides with nothing, stands still and has no trigger.
    void CreateNewDataDuringPlayMode(int id, int pos_x, int pos_y, eNPC_AnimType view_type,
                                     const std::u16string& res_name, int action_index, eLayerType layer_type,
                                     float scale_x, float scale_y, float play_spd, int layer_order);
};

class MapDataObject {
public:
    std::shared_ptr<TileSet> m_tile_set;
    std::shared_ptr<FieldTileMapSerializeData> m_tile_map;
    MapData_Event_Res m_init_evt, m_start_evt;  // run after loading while the screen is black, and as it fades in
    bool m_init_evt_use = false, m_start_evt_use = false;
    bool m_esc_use = false;
    std::u16string m_esc_map_name;
    int m_esc_locat_index = -1;
    std::vector<MapDataLocation> m_locat_datas;  // the first one is the default arrival
    std::vector<MapDataWarp> m_warp_datas;
    std::vector<MapDataNPC> m_npc_datas;
    std::vector<MapDataEvent> m_evt_datas;
    FIELDS(m_tile_set, m_init_evt, m_start_evt, m_init_evt_use, m_start_evt_use, m_esc_use, m_esc_map_name,
           m_esc_locat_index, m_locat_datas, m_warp_datas, m_npc_datas, m_evt_datas)
};

}  // namespace Use_Tools_MapTool
