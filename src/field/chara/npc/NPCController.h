#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "field/chara/graphic/EmotionSwap.h"
#include "platform/object/Component.h"

class Chara_GraphicInterface;
class FieldTileMap;
class Sprite;
class SpriteRenderer;
class Template;
enum class ePlayDir : int;
namespace Use_Tools_MapTool {
struct MapDataNPC;
enum class eNPC_AnimType;
}  // namespace Use_Tools_MapTool

/// A character of the map who is not in the party: a villager, a monster, a flame.
/// It wanders, walks a route or flees as its record says, and goes where scripts send it. Its position is where its
/// feet stand. CharacterManager moves it once a frame.
class NPCController : public Component {
public:
    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;

    /// Sets it up from a record, of which it keeps a copy, and enters CharacterManager. Of sheet and effect it takes
    /// the one that the record asks for. `_call_map_scene` says that a map load calls, which redraws the minimap
    /// itself.
    void Register(const Use_Tools_MapTool::MapDataNPC& _npc, XmlAnim _xml, std::shared_ptr<Template> _eff,
                  bool _call_map_scene, bool _evt_after_destroy);
    /// Call before an object of the last map is registered again.
    void ReuseSetup();
    void RemoveFromLayerManager();
    int GetID() const;  ///< -1 before Register
    bool GetEvtAfterDestroy() const { return m_evt_after_destroy; }
    bool GetUseEventData() const;
    Vec2 GetPosition() const { return Owner().Place.World().xy(); }

    // Shown or hidden. A hidden NPC neither moves nor collides.

    bool IsActive() const { return m_active; }
    /// With `_emo_set` the icon of its trigger is hidden along with it.
    void SetActive(bool _enable, bool _emo_set);
    void SetActiveTemp() { m_active_temp = m_active; }
    void ActiveTempReverse() { SetActive(m_active_temp, false); }
    /// Sets whether the minimap's picture shows the NPC.
    void SetMinimapLayer(bool _enable);

    // The picture

    Chara_GraphicInterface* Anim_GetCtrl() const { return m_anim_ctrl.Get(); }
    Use_Tools_MapTool::eNPC_AnimType Anim_GetViewType() const;
    void Anim_SetXml(XmlAnim _data);
    void Anim_SetViewEnable(bool _active);
    ePlayDir Anim_GetDirection() const;
    /// Does nothing when the record fixes the animation.
    void Anim_SetDirection(Vec2 _dir, bool _need_update);
    void Anim_SetAction(int _number);
    void Anim_SetPlaySpd(float _spd);
    /// Shifts the picture away from the feet. A second shift is ignored until the first is undone.
    void Anim_DisplaceDrawPos(Vec2 _shift);
    void Anim_RestoreDrawPos();
    void Anim_SetEmoXml(XmlAnim _data, int _anim_num, bool _loop, int _repeat_cnt);
    void Anim_RevertPrevXml();
    bool Anim_HasEmotion() const { return m_emotion.IsOn(); }
    /// Returns false when its animation has ended or is hidden. A wait for that animation must not go on then.
    bool Anim_IsRunning() const;

    void SetAlpha(float _alpha);  ///< of picture and shadow
    float GetAlpha() const;
    void AnimAlpha_ProcStart(float _end_a, float _time);
    bool AlphaFadeIsProc() const { return bool(m_alpha_anim_task); }

    // The shadow. An NPC that is drawn as an effect has none.

    void Shadow_SetAlpha(float _alpha);
    float Shadow_GetAlpha() const;
    void Shadow_AlphaFade_Start(float _start_a, float _end_a, float _time);
    void Shadow_SetSize(Vec3 _size);
    Vec3 Shadow_GetSize() const;
    void Shadow_FadeSize(Vec3 _start, Vec3 _end, float _time);
    bool Shadow_IsSizeFade() const { return bool(m_shadow_size_task); }
    void Shadow_SetMoveSpeed(float _speed) { m_shadow_speed = _speed; }
    /// Lets the shadow glide to this place, counted from the NPC's feet.
    void Shadow_SetTargetPos(Vec3 _pos);
    /// Keeps the shadow on this point of the world wherever the NPC goes.
    void Shadow_SetFixedPos(Vec3 _pos);
    void Shadow_ReleaseFixed() { m_shadow_proc = eShadowProc::None; }
    void Shadow_Reset() { Shadow_Register(); }
    void Shadow_Update();

    // Collision

    Rect Coll_GetRect() const { return Coll_GetRect(GetPosition()); }
    Rect Coll_GetRect(Vec2 _pos) const;
    float Coll_GetAddX() const { return m_coll_rect.x; }
    float Coll_GetAddY() const { return m_coll_rect.y; }
    /// Returns whether it blocks the rectangle, which with `_self_player` is the leader's.
    bool Coll_IsCollision(const Rect& _rect, bool _self_player, bool _disable_skip) const;
    /// Returns whether a route has to go around it.
    bool Coll_IsPlayerEnable() const;
    void Coll_SetProcActive(bool _active) { m_coll_enable = _active; }
    void Coll_SetProcActiveTemp() { m_coll_enable_temp = m_coll_enable; }
    void Coll_ProcTempReverse() { m_coll_enable = m_coll_enable_temp; }
    /// Makes the cells under a pass-through NPC, such as a plank, passable.
    void Coll_RegisterAlwaysPassable(FieldTileMap& _map) const;
    /// Returns whether it may not stand at `_pos`, coming from `_prev_pos`.
    bool IsCollisionMap(Vec2 _pos, Vec2 _prev_pos) const;
    /// Steps aside when the leader arrives on top of it.
    void Coll_CheckStartup(const Rect& _other_rect);

    // Walking

    void Move_Update();
    /// Places it, without collision.
    void Move_SetPosition(Vec2 _pos);
    /// Sends it there in a straight line. With a `_dir_fix` other than -1 it looks that way meanwhile.
    void Move_SetTargetPosition(Vec2 _pos, int _dir_fix, bool _evt);
    bool Move_IsMoving() const { return m_move_tgt_exist; }
    void Move_Stop(bool _set_intervals, bool _anim_initialize);
    void Move_SetSpd(float _spd) { m_move_spd = _spd; }
    /// Keeps the NPC from starting walks of its own, or allows them again.
    void Move_SetAutoCancel(bool _active);
    /// Makes the NPC stand still for a moment, as after a conversation.
    void Move_EnableEvtAfterWait();

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    enum class eShadowProc { None, Move, Fixed };

    bool IsDrawnFromSheet() const;
    void Anim_Register(XmlAnim _xml, const Template* _eff);
    void Anim_SetShadow(const XmlAnim& _data);
    void Anim_SetLightShadowActive();
    bool Anim_PutOnMinimapLayer();
    void StopFades();
    void Shadow_Register();
    void Coll_Register();
    void Coll_DoCollision(bool _fix_anim_stop);
    size_t Coll_FindFreeRoutePoint(const Rect& _other_rect) const;

    void Move_Register();
    void Move_Initialize();
    void Move_ValReset();
    void Move_CalcInteval();
    void Move_CalcNextPoint();
    void Move_Flee();
    void Move_Walk();
    void Move_Choose();
    std::optional<Vec2> Move_Upd_Random();
    bool Move_Upd_Escape();
    bool Move_IsInArea(Vec2 _point) const;
    bool Move_ObstacleNotExistsCheck(Vec2 _dir, float _dis) const;     // true when there is an obstacle
    bool Move_EscObstacleNotExistsCheck(Vec2 _dir, float _dis) const;  // the same, and outside its areas
    void Move_SetAnimDir(Vec2 _dir);

    std::shared_ptr<const Use_Tools_MapTool::MapDataNPC> m_data;
    bool m_active = false, m_active_temp = false, m_evt_after_destroy = false;
    bool m_layer_entryed = false, m_layer_minimap = false;

    Ref<Chara_GraphicInterface> m_anim_ctrl;
    bool m_anim_view_shifted = false;
    EmotionSwap m_emotion;
    TaskRef m_alpha_anim_task;

    Rect m_coll_rect;  // the size, and in x and y the offset from the feet
    bool m_coll_enable = true, m_coll_enable_temp = true;

    bool m_move_tgt_exist = false, m_move_auto_cancel = false;
    Vec2 m_move_tgt_pos, m_move_prev_pos;
    float m_move_spd = 0;
    std::optional<double> m_move_interval_time;  // the end of its pause
    int m_move_wait_evt_after_frame = 0;         // frames that it still stands after an event
    std::vector<Vec2> m_move_roots;
    size_t m_move_line_index = 0;  // the point of the route that it has reached last
    std::vector<Rect> m_move_rects;
    bool m_move_esc_enable = false;
    Vec2 m_move_esc_dir;
    float m_move_esc_total_dis = 0, m_move_esc_one_dis = 0;  // of this flight, and since it last chose its way
    double m_move_esc_interval = -1;                         // it does not flee again before this time

    Ref<SpriteRenderer> m_shadow;
    std::vector<std::shared_ptr<Sprite>> m_shadow_sprites;
    bool m_shadow_enable = true;  // the sheet casts one
    eShadowProc m_shadow_proc = eShadowProc::None;
    Vec3 m_shadow_goal;
    float m_shadow_speed = 0;
    TaskRef m_shadow_size_task, m_shadow_alpha_task;

    FIELDS(m_shadow_sprites)
    OPTIONAL(m_shadow)
};
