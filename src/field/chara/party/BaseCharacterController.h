#pragma once

#include <array>
#include <memory>

#include "field/chara/CharaEnums.h"
#include "field/chara/graphic/EmotionSwap.h"
#include "platform/object/Component.h"

class BaseCharacterMove;
class Chara_GraphicInterface;
class FollowController;
class Sprite;
class SpriteRenderer;

/// A member of the party on the field: how it faces, walks, follows a route and collides.
/// Its position is where its feet stand. CharacterManager moves the leader once a frame; followers are placed by the
/// trail of whoever walks ahead of them.
class BaseCharacterController : public Component {
public:
    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;

    virtual void Initialize();
    /// Finds the graphic, the speed and the trail on the same object.
    void RequestAllCache();
    Vec2 GetPosition() const { return Owner().Place.World().xy(); }

    // Shown or hidden. A hidden character collides with nothing.

    void SetActive(bool _enable);
    bool IsActive() const { return m_self_active; }
    void SetActiveTemp() { m_self_active_temp = m_self_active; }
    void OverwriteActiveTemp(bool _active) { m_self_active_temp = _active; }
    void ActiveTempReverse() { SetActive(m_self_active_temp); }
    bool m_skip_enable = false;  ///< it can't be shown

    // Picture and facing

    Chara_GraphicInterface* GetAnimCtrl() const { return m_anim_ctrl.Get(); }
    Vec2 GetAnimDirection() const;  ///< a unit vector
    ePlayerAnimationKind GetPlayerAnimationKind() const;
    /// Changes the sheet and keeps the facing.
    virtual void Anim_SetXml(XmlAnim _data);
    void Anim_SetEmoXml(XmlAnim _data, int _anim_number, bool _loop, int _repeat_cnt);
    void Anim_RevertPrevXml();
    bool Anim_HasEmotion() const { return m_emotion.IsOn(); }
    /// Returns false when its animation has ended or is hidden. A wait for that animation must not go on then.
    bool Anim_IsRunning() const;

    /// Sets where to walk. A route goes before the given direction.
    virtual void UpdateDirection(Vec2 _dir);
    /// Does the same, and sets the animation's speed for walking or running.
    void UpdateDirectionUseDash(Vec2 _dir);
    void UpdateAnimationSpdSetWalk(ePlayerAnimationKind _kind);
    void UpdateAnimationSpdToDash() { UpdateAnimationSpdSetWalk(ePlayerAnimationKind::Run); }
    // These turn only the picture. A zero direction stands still.
    void UpdateDirectionAnimation() { UpdateDirectionAnimation(m_move_dir); }
    void UpdateDirectionAnimation(Vec2 _dir);
    void UpdateDirectionAnimation(Vec2 _dir, eFixActionType _action);
    /// Turns on the spot towards a point of the world.
    void TurnTo(Vec2 _point);
    /// Keeps this facing wherever it walks, until it stops.
    void AnimDirectionFixed(ePlayDir _dir);
    void AnimDirectionFixedRelease() { m_is_anim_change_skip = false; }
    void AnimStop();

    // Walking

    void Move_Initialize();
    /// Places it, without collision and without counting the distance.
    void Move_SetPosition(Vec3 _pos);
    bool Move_IsEnable() const { return m_move_enable; }
    void Move_Stop();
    void Move_OverwriteSpd(bool _enable, float _spd);
    /// Returns how far it walks in this frame when nothing is in the way.
    float Move_GetStep() const;
    /// Walks for one frame. With `_ext_move` it is also pushed by `_ext_vec`.
    virtual void Move_Update(bool _ext_move, Vec2 _ext_vec);
    void Move_ResetTotalDistance() { m_move_total_distance = 0; }
    void ResetMoveDistance() { Move_ResetTotalDistance(); }
    /// Returns true once for each cell's length that has been walked.
    bool CheckMoveDistanceOverOneChipSize();

    // Walking the route that the path finder has found last. It walks around whoever steps in the way, and gives up
    // after a while when it is stuck.

    void Tgt_Initialize() { m_tgt_enable = false; }
    void Tgt_Register();
    /// Searches the route first. For scripts, which lead it there.
    void Tgt_Register(Vec2 _pos);
    void Tgt_Stop();
    bool Tgt_IsEnable() const { return m_tgt_enable; }
    bool Tgt_IsLed() const { return m_tgt_enable && m_tgt_is_led; }
    /// Returns the middle of the cell that the route ends in.
    static Vec2 Tgt_GetGoal();

    // Collision

    /// Which of its rectangles is meant.
    struct sRectOptions {
        bool CheckLargeSize = false;  ///< the size of a vehicle, even on foot
        bool SkipCancel = false;      ///< the real one, even for a follower
        bool SkipLargeCheck = false;  ///< the size on foot, even on a vehicle
    };
    struct sCollOptions {
        int SubW = 0, SubH = 0;  ///< columns and rows of sample points that are left out on each side
        bool NpcCheck = true;    ///< NPCs and chests block too
        bool CheckLargeSize = false, SkipCancel = false, SkipLargeCheck = false;
        bool RuroCheckForce = false;  ///< obstacles count even in flight
    };
    Rect Coll_GetRect() const { return Coll_GetRect(GetPosition(), {}); }
    Rect Coll_GetRect(Vec2 _pos, const sRectOptions& _options) const;
    /// Returns its rectangle as collisions take it: a little smaller, so that it fits through a gap of its own width.
    Rect Coll_GetTestRect(Vec2 _pos, const sRectOptions& _options) const;
    const Rect& CollRect() const { return m_coll_rect; }
    const Rect& CollRectLarge() const { return m_coll_rect_large; }
    bool GetIsCollision() const { return m_coll_enable; }
    void SetIsCollision(bool _coll) { m_coll_enable = _coll; }
    /// Returns whether it may not stand at `_pos`, coming from `_prev_pos`.
    bool Coll_IsCollision(Vec2 _pos, Vec2 _prev_pos, const sCollOptions& _options) const;
    bool Coll_IsCollision(Vec2 _pos, Vec2 _prev_pos) const;
    /// Returns the step heights under corners, edges and middle of its rectangle, in reading order; -1 where something
    /// blocks. The rectangle is first made smaller by `_sub`.
    std::array<int, 9> Coll_GetNineCornerStep(Vec2 _pos, bool _is_large_mode, bool _skip_check_large, Vec2 _sub) const;
    /// Call after placing the leader: it may then walk out of whatever it stands in.
    void CheckStartContain();
    /// Moves it by `_distance` out of a wall or cliff, if that is enough to get clear. Includes CheckStartContain.
    void Coll_StepClear(float _distance);
    bool m_coll_rect_skip = false;  ///< others don't collide with it

    // The trail that the next member of the party follows

    FollowController* Follow_GetCtrl() const { return m_follow_ctrl.Get(); }
    void Follow_Initialize();
    void Follow_StopTask();
    void Follow_UpdateDelayFunction();
    /// Turns a follower towards the place where it is about to be put.
    virtual void Follow_UpdateDirection(Vec2 /*_pos*/, ePlayerAnimationKind /*_kind*/) {}
    void Follow_UpdatePosition(Vec2 _pos, ePlayerAnimationKind _kind);
    void Follow_UpdateStop();

    // The shadow

    void Shadow_SetActive(bool _enable);  ///< only if the sheet casts one
    void Shadow_SetEnable(bool _enable);
    std::shared_ptr<Sprite> Shadow_GetSprite() const;
    SpriteRenderer* Shadow_GetRenderer() const { return m_shadow_renderer.Get(); }
    Transform& Shadow_GetTransform() const;
    void Shadow_SetAlpha(float _alpha);
    float Shadow_GetAlpha() const;
    void Shadow_StartFade(float _time, float _start_a, float _end_a);

    eLayerType m_layer_type = eLayerType::Default;
    int m_layer_priority = 0;

protected:
    void OnCreate() override { Initialize(); }
    void OnStart() override;
    void OnDestroy() override;

    eCharacterKind m_self_kind = eCharacterKind::Non;
    Vec2 m_move_dir;  // as it was given: neither of length 1 nor snapped

private:
    float Move_GetSpeed() const;
    void Move_UpdateSpeed();
    Vec2 Move_Walk(float _step) const;
    Vec2 Move_EightDirMoveByDestHitCheck(Vec2 _target, Vec2 _move_dir, float _step) const;
    void Move_DoCollision();
    void Coll_ReleaseStartContain();
    void Tgt_CheckDirection();
    Vec2 Tgt_GetPoint() const;
    Vec2 Tgt_GetNextPos() const;
    Vec2 Tgt_Update(float _step);
    void Tgt_CheckHeadway();
    void Tgt_GoAround();
    void Tgt_SetPoint(int _p);

    Ref<Chara_GraphicInterface> m_anim_ctrl;
    Ref<BaseCharacterMove> m_move_ctrl;
    Ref<FollowController> m_follow_ctrl;
    bool m_self_active = true, m_self_active_temp = true;
    bool m_is_anim_change_skip = false;  // the facing is fixed
    EmotionSwap m_emotion;

    bool m_coll_enable = true;
    Rect m_coll_rect{0, 0, 0.24f, 0.24f}, m_coll_rect_large{0, 0, 0.36f, 0.36f};  // only the sizes count
    bool m_coll_start_contain_npc = false, m_coll_start_contain_map = false;      // it may walk out of them

    bool m_move_enable = false;  // it walks or is coming to a stop
    Vec2 m_move_prev_pos;        // the last place that was free
    float m_move_total_distance = 0;
    bool m_move_overwrite_spd_enable = false;
    float m_move_overwrite_spd = 0;

    bool m_tgt_enable = false;
    bool m_tgt_is_led = false;  // by a script
    int m_tgt_analyz_p = 0;     // the next point of the route
    int m_tgt_detours = 0;
    float m_tgt_nearest = 0, m_tgt_stuck_time = 0;

    Ref<SpriteRenderer> m_shadow_renderer;
    bool m_shadow_enable = true;

    FIELDS(m_layer_type, m_layer_priority, m_coll_rect, m_coll_rect_large, m_shadow_renderer)
};
