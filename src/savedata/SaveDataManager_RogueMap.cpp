/*
 * Fills the map object of a rogue floor with the NPCs and events that its saved state calls for.
 * The stairs stand at the stored next position, a boss joins them on the same cell when
 * Rogue_CheckBoss says so, and each live job change object gets an NPC of its own. CreateEvent
 * sets up the shared fields, CreateTalkEvent turns the result into a talk event, and CreateNPC
 * takes the finished event over. Flags then decide at run time which of these events can start.
 */
#include "app/base/ConstantName.h"
#include "field/map/data/MapDataObject.h"
#include "savedata/SaveDataManager.h"

using namespace Use_Tools_MapTool;
using namespace ConstantName;

namespace {

constexpr int ROGUE_NPC_ID_CHANGE_JOB = 1100;
constexpr int ROGUE_ANIM_CHANGE_JOB = 5, ROGUE_ANIM_EXIT = 6, ROGUE_ANIM_BOSS = 7;
constexpr int ALWAYS = 0;

// A _flg of ALWAYS leaves the flag check off. Another value is registered as it is, sign included,
// and the ring around the exit depends on this: it passes the exit flag negated.
MapDataEvent CreateEvent(int _id, const char16_t* _script, const Rect& _rect, eCollCheck _check, int _flg) {
    MapDataEvent evt;
    evt.m_self_id = _id;
    evt.m_res_data = {u"ev_RogueLike", _script};
    evt.m_coll_enable = true;
    evt.m_coll_rect = _rect;
    evt.m_coll_use_self_rect = false;
    evt.m_coll_type = _check;
    evt.m_flag_enable = _flg != ALWAYS;
    if (evt.m_flag_enable) evt.m_flag_data.Register(FlagChecker::eCheckType::Or, {_flg});
    return evt;
}

/// Creates an event that starts when the leader faces it and the player confirms.
MapDataEvent CreateTalkEvent(int _id, const char16_t* _script, int _flg) {
    MapDataEvent evt = CreateEvent(_id, _script, {0, 0, 1, 1}, eCollCheck::Collision, _flg);
    evt.m_player_stop = true;
    evt.m_emo_icon = eEmoIcon::Talk;
    evt.m_coll_use_self_rect = true;
    evt.m_coll_trigger = eCollTrigger::PlayerFront;
    return evt;
}

// The NPC takes its id from the event, so that has to be read before _evt is moved away at the
// end.
MapDataNPC CreateNPC(int _x, int _y, bool _coll_player, int _anim, MapDataEvent _evt) {
    MapDataNPC npc;
    npc.m_self_id = _evt.m_self_id;
    npc.m_pos_x = _x;
    npc.m_pos_y = _y;
    npc.m_coll_player = _coll_player;
    npc.m_coll_map = false;
    if (_coll_player) npc.m_coll_rect = {0, 0, 1, 1};
    npc.m_anim_ctrl.m_res_name = u"XmlAnim_Other_other_roguelike";
    npc.m_anim_ctrl.m_action_index = _anim;
    npc.m_use_event = true;
    npc.m_event_data = std::move(_evt);
    return npc;
}

}  // namespace

void SaveDataManager::Rogue_CreateObject(MapDataObject& _map) const {
    const int x = m_rouge_i[ROUGE_NEXT_POS_X], y = m_rouge_i[ROUGE_NEXT_POS_Y];

    MapDataEvent exit =
        CreateEvent(ROGUE_NPC_ID_EXIT, u"EV_EXIT", {-0.2f, -0.5f, 1.7f, 1.7f}, eCollCheck::Contain, FLG_ROGUE_EXIT);
    exit.m_player_stop = true;
    // Assigning the list drops the NPCs that were there before and puts the stairs at index 0,
    // which the next line relies on. The boss and the job change NPCs may only be added after
    // this.
    _map.m_npc_datas = {CreateNPC(x, y, false, ROGUE_ANIM_EXIT, std::move(exit))};
    _map.m_npc_datas[0].m_layer_type = eLayerType::Ground;  // or the stairs would cover a leader who comes from above
    if (Rogue_CheckBoss()) {
        _map.m_npc_datas.push_back(CreateNPC(x, y, true, ROGUE_ANIM_BOSS,
                                             CreateTalkEvent(ROGUE_NPC_ID_BOSS, u"EV_BOSS", FLG_ROGUE_BOSS_ALIVE)));
    }
    for (const auto& obj : m_rouge_obj) {
        // The object table also holds chests and unused rows, so both the type and the alive word
        // are checked.
        if (obj[ROUGE_OBJ_TYPE] != ROGUE_OBJ_TYPE_CHANGE_JOB || obj[ROUGE_OBJ_ALIVE] == 0) continue;
        _map.m_npc_datas.push_back(CreateNPC(obj[ROUGE_OBJ_POS_X], obj[ROUGE_OBJ_POS_Y], true, ROGUE_ANIM_CHANGE_JOB,
                                             CreateTalkEvent(ROGUE_NPC_ID_CHANGE_JOB, u"EV_CHANGE_JOB", ALWAYS)));
    }

    // A ring around the exit, while that is closed
    constexpr Rect RING[] = {{0, 2.5f, 5, 1}, {0, -2.5f, 5, 1}, {2.5f, -2, 1, 5}, {-2.5f, -2, 1, 5}};
    _map.m_evt_datas.clear();
    for (const Rect& rect : RING) {
        // The id is taken before the event is added, while the size is still 0 for the first
        // rectangle. The four areas so get ROGUE_NPC_ID_EXIT + 1 to + 4.
        const int id = ROGUE_NPC_ID_EXIT + 1 + static_cast<int>(_map.m_evt_datas.size());
        MapDataEvent& evt = _map.m_evt_datas.emplace_back(
            CreateEvent(id, u"EV_EXIT_AROUND", rect, eCollCheck::Collision, -FLG_ROGUE_EXIT));
        evt.m_pos_x = x;
        evt.m_pos_y = y;
    }
}
