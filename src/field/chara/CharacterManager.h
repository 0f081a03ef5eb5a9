#pragma once

#include <array>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "field/chara/FieldList.h"
#include "field/chara/npc/NpcNeighbours.h"

class AStar;
class BaseCharacterController;
class Chara_GraphicInterface;
class CharacterManagerObject;
class EncountController;
class EventController;
class FieldTileMap;
class IImgEffController;
class MainPlayerController;
class MapScene;
class NPCController;
class PostEffectLight;
class SubPlayerController;
class Template;
class Texture;
class TreasureController;
class WarpContlloer;
enum class eMapEff_Place : int;
enum class eRider : int;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Ctrl;
}

/// Knows everything that lives on the current map, runs the field's frame, and is where scripts find a character.
///
/// Objects enter and leave the lists by themselves. There is no leader at the title or in a battle, and a script may
/// name an NPC that does not exist: an operation then does nothing, and whatever a script waits for counts as over.
class CharacterManager : public SingletonBehaviour<CharacterManager> {
public:
    static constexpr int ALL_NPCS = -1;   ///< in place of an id, where an operation says so
    static constexpr int NO_FACING = -1;  ///< in place of a direction: the character faces the way it walks
    static constexpr float PLAYER_FRONT_SIZE = 0.216f;

    void Initialize() { Player_Initialize(); }
    void Player_Initialize();
    const CharacterManagerObject& GetSelfData() const { return *SelfData; }
    bool IsMoveDirectionEight() const;
    /// Returns null while another scene is in front.
    static MapScene* GetMapScene();

    // The parents of the map's objects. They outlive a battle, switched off.

    void AllCreateRootObject(bool _player_include);
    void RequestAllCreateSpaceDisable(bool _player_include);
    /// Ends the field for good, with its effects and winds.
    void AllDestroyRootObject();
    /// Removes the effects and winds of the map that is being left.
    void RemoveEffectsAndWinds();
    Object* GetImgEffRoot() const { return m_img_eff_root.Get(); }

    const Template& GetWarpTemplate() const;
    const Template& GetTrsrData() const;
    const Template& Encnt_GetTemplate() const;
    const Template& GetTemplate_NpcXml() const;
    const Template& GetTemplate_NpcEffect() const;
    const Template& GetEventTemplate() const;
    const Template& GetImgEffChild() const;

    // The frame

    /// Moves everybody, then tests triggers, chests, warps, map effects and encounters.
    void DoUpdate(MapScene& _map, bool _stop_player, bool _stop_npc);
    void MainPlayer_MovePorc(eRider _rider, bool _may_blow);
    void NPC_MoveUpdate();

    bool m_player_can_check = false;   ///< something can be examined; the field scene clears it after reading
    bool m_player_moving = false;      ///< the leader has moved; the field scene clears it after reading
    bool m_trsr_around_alive = false;  ///< the last search found a chest in front of the leader
    bool m_emo_hide_keep = false;      ///< the icons of triggers and chests stay hidden
    bool m_eff_rect_enable = false;    ///< some map effect depends on where the leader stands

    // The leader's input

    void SetMainPlayerMoveDirection(Vec2 _dir, bool _is_dash);
    /// The check button counts until the end of the next field frame.
    void MainPlayer_SetFrontCheck(bool _enable) { m_player_front_check = _enable; }
    bool GetMainPlayerFrontCheck() const { return m_player_front_check; }
    bool GetNowDash() const { return m_player_dash_enable; }
    float CalcDashMove(float _spd) const;
    int GetChrAnimSpdUseDash() const;

    // The leader and the followers

    /// Registers the leader, unless there is one already.
    void MainPlayer_Entry(MainPlayerController& _ctrl);
    void SubPlayer_Entry(SubPlayerController& _ctrl);
    void SubPlayer_Remove(SubPlayerController& _ctrl);
    MainPlayerController* MainPlayer_GetCtrl() const { return m_main_ctrl.Get(); }
    Object* MainPlayer_GetTransform() const;
    Object* MainPlayer_GetHand() const;
    Chara_GraphicInterface* MainPlayer_GetAnimCtrl() const;
    SubPlayerController* SubPlayer_GetCtrl(int _index) const { return m_sub_ctrls.At(_index); }
    Object* SubPlayer_GetTransform(int _index) const;
    Chara_GraphicInterface* SubPlayer_GetAnimCtrl(int _index) const;
    /// Returns the leader for position 0 and a follower for the others.
    Object* Party_GetTransform(int _position) const;

    Rect GetMainCollRect() const;
    /// Returns the area that the leader examines: its rectangle, pushed forward.
    Rect GetMainPlayerFrontCheckRect() const;
    /// Returns the area around the leader: its rectangle, grown on all sides.
    Rect GetMainPlayerSerachAroundRect() const;
    bool MainPlayer_CheckMoving() const;
    bool MainPlayer_CheckTgtEnable() const;
    bool MainPlayer_IsLed() const;  ///< a script leads the leader along a route
    bool MainPlayer_MoveWait() const { return MainPlayer_CheckTgtEnable(); }
    void StopMainPlayerTargetMoving();

    void Player_Stop();
    void Player_SetPosition(int _x, int _y);
    void Party_SetPositionToNpc(int _id, bool _main_only);
    void Player_ResetMoveDistance();
    void MainPlayer_GotoMapIndex(int _x, int _y, int _dir_fix);
    void MainPlayer_GotoDirection(int _dir, int _length, int _dir_fix);
    /// Gathers the followers on the leader, one frame a call. Returns true when all have arrived.
    bool Player_PartyCall(bool _evt);
    void Player_PartyFollowInitialize();

    // Where these take an id, it is an NPC's or else 100 plus the id of a party member.
    void MainPlayer_SetDirection(int _dir);
    void MainPlayer_SetDirectionToNPC(int _id);
    void SubPlayer_SetDirectionToNPC(int _id);
    void SubPlayer_SetDirToNPC(int _id, int _tgt_id);
    void SubPlayer_SetDireToPlayer(int _id);
    void Player_AnimDirectionFixed(int _dir);
    void Player_AnimDirectionFixedRelease();  ///< of the followers; the leader releases its own

    /// Followers are hidden either way.
    void Player_SetActive(bool _active);
    void Player_AllSetActive(bool _active) { Player_SetActive(_active); }
    void SubPlayer_SetActive(bool _active);
    void Player_SetActiveTemp();
    void Player_ActiveTempReverse();
    bool Player_CheckPartyExist() const;
    /// Gives leader and followers the sheets of the party's present order.
    void Player_AllAnimSetting(bool _overwrite_subs_show, bool _subs_show_cancel, bool _skip_rider_check);
    void MainPlayer_SetEmoXml(int _xml_no, int _anim_no, bool _is_loop_on, int _repeat_cnt);
    void Player_ShadowRegiter(PostEffectLight& _light);
    static void SetEmoAction(Tw_XmlAnim::Tw_XmlAnim_Ctrl& _player, int _anim_no, bool _is_loop_on, int _repeat_cnt);

    // Everybody

    void Chr_AllStopMoving();
    /// False hides everybody; true brings back those who were shown before.
    void Chr_AllSetEnable(bool _enable);
    /// Returns the leader for type 0, else the NPC.
    Object* Chr_GetObject(int _type, int _id) const;
    /// Returns whether the party (`_player_check`) or an NPC other than `_self_id` (`_npc_check`) blocks the rectangle.
    bool IsColl_Chr(const Rect& _rect, bool _self_player, int _self_id, bool _player_check, bool _npc_check,
                    bool _skip_disable) const;
    /// Marks the cells under NPCs and chests as occupied for the next route search.
    void CreateObjColls(AStar& _astar) const;

    // NPCs

    void NPC_Entry(NPCController& _ctrl);
    void NPC_Remove(NPCController& _ctrl);
    void NPC_Clear() { m_npcs.Clear(); }
    int NPC_SerachID(int _id) const;  ///< the position in the list, or -1
    NPCController* NPC_GetCtrl(int _id) const { return m_npcs.At(NPC_SerachID(_id)); }
    const FieldList<NPCController>& NPC_GetAllCtrl() const { return m_npcs; }
    Chara_GraphicInterface* NPC_GetAnimCtrl(int _id) const;
    Object* NPC_GetTransform(int _id) const;
    Rect NPC_GetCollRect(int _id) const;
    /// Returns the NPC's sheet and the part of it (0 to 1) that a portrait shows.
    std::pair<std::shared_ptr<Texture>, Rect> NPC_GetRawImageData(int _id, int _get_id) const;
    void NPC_AlwaysPassable_Add(FieldTileMap& _map) const;

    /// Makes an NPC from a row of the NPC table. The task ends without one when the graphic can't be loaded.
    Task NPC_Create(int _id, int _list_id, int _pos_x, int _pos_y, int _action_index, bool _evt_after_destroy);
    /// Destroys the NPCs that were made for one event only.
    void NPC_EvtAfter();
    bool NPC_DeletedUntilWait();  ///< true while one of those still exists
    void Npc_AllEvtAfterWait();
    /// Shows the exit of a dungeon floor, or the boss that guards it.
    void NPC_SetRogueLikeActiveON();
    void NPC_SetRogueBossDeadAfter();

    // These five take ALL_NPCS too.
    void NPC_Stop(int _id);
    void NPC_SetEnable(int _id, bool _enable, bool _emo_set);
    void NPC_SetImgEnable(int _id, bool _enable);
    void Npc_SetAutoCancel(int _id, bool _enable);
    void NPC_SetCollProc(int _id, bool _enable);

    void NPC_SetEnableTemp();
    void NPC_EnableTempReverse();
    /// False switches every NPC's collision off; true brings back what each had before.
    void NPC_SetAllCollProc(bool _enable);
    void NPC_SetCollProcTemp();
    void NPC_CollProcTempReverse();

    void NPC_SetPos(int _id, int _x, int _y);
    void NPC_SetPosAtNPCPos(int _id, int _tgt_id);
    void NPC_SetMoveToPos(int _id, int _x, int _y, int _dir_fix, bool _evt);
    void Npc_SetMoveToDirection(int _id, int _dir, int _len, int _dir_fix, bool _evt);
    bool NPC_MoveWait(int _id) const;
    void NPC_SetMoveSpd(int _id, float _spd);
    void NPC_SetDir(int _id, int _dir);
    /// Turns towards the leader for kind 0, else towards NPC `_tgt_id`.
    void NPC_SetDirToChr(int _id, int _tgt_kind, int _tgt_id);

    void NPC_SetAnimSpd(int _id, float _spd);
    void NPC_ShiftSprite(int _id, Vec2 _shitf);
    void NPC_SetEmoXml(int _id, int _xml_no, int _anim_no, bool _is_loop_on, int _repeat_cnt);
    void NPC_SetMinimapLayer(int _id, bool _enable);
    void NPC_Alpha_Set(int _id, float _alpha, bool _need_fade, float _fade_timer);
    bool NPC_Alpha_IsFadeEnd(int _id) const;  ///< true while the fade is still running

    void NPC_Shadow_SetTarget(int _id, float _x, float _y);
    void NPC_Shadow_SetSpeed(int _id, float _spd);
    void NPC_Shadow_FixPos(int _id, Vec3 _fixed_pos);
    void NPC_Shadow_FixRelease(int _id);
    void NPC_Shadow_Size_Set(int _id, Vec3 _start_size, Vec3 _end_size, bool _need_fade, float _fade_timer);
    Vec3 NPC_Shadow_Size_Get(int _id) const;
    void NPC_Shadow_Alpha_Set(int _id, bool _need_fade, float _start_a, float _end_a, float _fade_timer);
    float NPC_Shadow_Alpha_Get(int _id) const;

    // Triggers

    void Evt_Entry(EventController& _ctrl);
    void Evt_Remove(EventController& _ctrl);
    void Evt_Clear() { m_evts.Clear(); }
    /// Starts the script of at most one trigger, and returns whether it did.
    bool Evt_MainProc(bool _may_start = true);
    /// Notes that the leader is to turn towards the trigger that is being tested.
    void Evt_RegisterFaceEvtDirectionIndex();
    /// Returns the position in the list of the trigger whose icon lies under a point of the world, or -1.
    int Evt_CheckTouchEmotions(Vec3 _touch_pos) const;
    void Evt_StartTouchEmotion(int _p);
    /// Returns where a tap on that point of the world leads: to the front of a counter, or to the point itself.
    Vec2 Evt_GetPlaceToStand(Vec2 _touch_pos) const;

    // The icons of triggers and chests

    /// Returns false during a conversation, an event frame or an encounter.
    bool Emo_CanShow() const;
    void HideEmotion(bool _hide_keep);
    void Evt_HideEmotion();
    void Trsr_HideEmotion();
    void ResetEmoHideKeep() { m_emo_hide_keep = false; }

    // Chests

    void Trsr_Entry(TreasureController& _ctrl);
    void Trsr_Remove(TreasureController& _ctrl);
    void Trsr_Clear() { m_trsr.Clear(); }
    /// Shows the icons of chests in reach, and opens the one that the leader examines.
    void Trsr_IsOpen();
    bool Trsr_IsCollision(const Rect& _rect, bool _skip_disable) const;
    int Trsr_CheckTouchEmotions(Vec3 _touch_pos) const;
    void Trsr_StartTouchEmotion(int _p);
    void Trsr_Open(int _p);
    void Trsr_AllClose();
    void Trsr_SetAllVisual(bool _enable);
    void Trsr_CreateMinimapIcon(MapScene& _map);
    void Trsr_UpdMinimapIcon(MapScene& _map);

    // Warps

    void Warp_Entry(WarpContlloer& _ctrl);
    void Warp_Remove(WarpContlloer& _ctrl);
    void Warp_Clear() { m_warps.Clear(); }
    /// Asks for a change of map when the leader stands in a warp, and returns whether it did.
    bool Warp_IsCollPlayer(MapScene& _map);
    /// Returns the middle of the open warp that covers a point, if there is one.
    std::optional<Vec2> Warp_Find(Vec2 _pos) const;
    bool Warp_IsAt(Vec2 _pos) const;
    /// Marks the open warps, and stairs that ask first, as occupied for the next route search, except for those that
    /// `_goal` touches.
    void Warp_CreateColls(AStar& _astar, const Rect& _goal, bool _large_mode) const;
    int Warp_GetAllocateID() const;  ///< the lowest minimap icon id that no warp uses
    void Warp_CreateMinimapIcon(MapScene& _map);
    void Warp_UpdMinimapIcon(MapScene& _map);

    // Encounter areas

    void Encnt_Entry(EncountController& _ctrl);
    void Encnt_Remove(EncountController& _ctrl);
    void Encnt_Clear() { m_encnts.Clear(); }
    const FieldList<EncountController>& Encnt_GetList() const { return m_encnts; }
    /// Counts the leader's steps and starts a battle when an area has had enough.
    void Encnt_CheckEncnt(MapScene& _map, eRider _rider);
    bool Encnt_IsOneStepEncnt() const { return m_encnt_one_step_encnt; }
    void Encnt_SetOneStepEnccnt() { m_encnt_one_step_encnt = false; }

    // Pictures that lie over the screen

    void ImgEff_Entry(IImgEffController& _ctrl);
    void ImgEff_Remove(IImgEffController& _ctrl);
    void ImgEff_Clear() { m_img_effs.Clear(); }
    void ImgEff_TrakingChange_Player();
    void ImgEff_TrakingChange_NPC(int _id);
    void ImgEff_Comeback_Btl();
    void ImgEff_SetEnable(bool _enable);

    // Map effects

    /// One effect of the map. One with a rectangle plays only while the leader stands inside.
    struct sEffData {
        int m_arr_p = -1;   ///< row of the map's effect list
        int m_id = -1;      ///< row of the effect table
        int m_ctrl_p = -1;  ///< handle in the effect pool; -1 when it could not be made
        Vec2 m_pos{};       ///< from `m_place`
        eMapEff_Place m_place{};
        bool m_is_traking = false;
        bool m_is_restart = false;  ///< plays again whenever it ends
        bool m_rect_enable = false;
        Rect m_rect{};
        bool m_rect_playing = false, m_rect_fad_in = false, m_rect_fad_out = false;
        double m_rect_fad_time_s = 0, m_rect_fad_time_e = 0;
        bool operator==(const sEffData&) const = default;
    };
    void Eff_Entry(const sEffData& _data);
    void Eff_Remove(const sEffData& _data);
    void Eff_Clear() { m_effs.clear(); }
    void Eff_MainProc();
    Vec3 Eff_GetPos(const sEffData& _data) const;
    void Eff_BtlComeback();
    /// Makes the effects that follow the leader follow this NPC, or with -1 the leader again.
    void Eff_ChangeTrakingTgt(int _npc_id);
    void Eff_SetAllEnable(bool _enable);
    void Eff_RequestStop(int _id);

protected:
    void OnCreate() override;

private:
    static constexpr int EVT_FACE_EVT_DIR_NULL = -1, EVT_FACE_EVT_DIR_REGISTER = -2;
    static constexpr size_t EVT_CHECK_LEN = 5;

    struct sRoot {
        Ref<Object> CharacterManager::* Place;
        std::shared_ptr<Template> CharacterManagerObject::* Source;
    };
    static const std::array<sRoot, 7>& Roots();
    static Object& CreateRootObject(Object* _root, const Template& _template);
    void Player_SetObjectsActive(bool _active);

    template <class Call>
    void NPC_ForEach(int _id, Call _call) const;
    BaseCharacterController* Party_GetCtrl(int _position) const;
    BaseCharacterController* Party_Find(int _id) const;
    Object* Chr_FindTarget(int _id) const;
    void MainPlayer_Goto(Vec2 _pos, int _dir_fix);
    void Player_FollowInitialize();
    float Evt_GetScore(const EventController& _evt) const;
    void Eff_RectProc(bool _is_low);
    void Eff_PlayProc(const sEffData& _data, bool _is_low) const;

    std::shared_ptr<CharacterManagerObject> SelfData;
    Ref<Object> m_warp_root, m_encnt_root, m_npc_root, m_evt_root, m_eff_root, m_trsr_root, m_img_eff_root;

    Ref<MainPlayerController> m_main_ctrl;
    FieldList<SubPlayerController> m_sub_ctrls;
    Vec2 m_player_move_vector;
    bool m_player_dash_enable = false, m_player_front_check = false;
    bool m_sub_show_cancel = false;  // the followers' sheets follow the party's order although they are hidden

    FieldList<NPCController> m_npcs;
    NpcNeighbours m_npc_neighbours;  // filled only while NPCs walk
    std::vector<int> m_npc_remove_ids;
    FieldList<EventController> m_evts;
    int m_evt_face_evt_dir_p = EVT_FACE_EVT_DIR_NULL;  // the trigger that the leader turns to in this frame
    FieldList<TreasureController> m_trsr;
    FieldList<WarpContlloer> m_warps;
    FieldList<EncountController> m_encnts;
    bool m_encnt_one_step_encnt = false;
    FieldList<IImgEffController> m_img_effs;
    std::vector<sEffData> m_effs;
};
