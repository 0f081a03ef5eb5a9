#pragma once

#include <array>
#include <vector>

#include "platform/object/Component.h"

class BaseCharacterController;
enum class ePlayerAnimationKind : int;

/// Records the way that its character walks, and places the next member of the party a fixed length of that way behind.
/// Without a target it does nothing.
class FollowController : public Component {
public:
    void SetFollowTarget(BaseCharacterController* _target);
    /// Starts the trail anew from where the target stands.
    void Initialize();
    void UpdatePosition(Vec2 _pos, ePlayerAnimationKind _kind);
    void StopMove();
    /// Carries out the placements that wait in the queue.
    void UpdateDelayFunction();
    /// Drops them instead.
    void KillTask() { m_delay_func_list.clear(); }

private:
    static constexpr size_t SAVE_MAX_LENGTH = 180, DELAY_FUNC_LENGTH = 100;
    struct sFollowStruct {
        Vec2 m_pos;
        ePlayerAnimationKind m_anim_type;
    };
    static size_t After(size_t _p) { return (_p + 1) % SAVE_MAX_LENGTH; }
    void Record(Vec2 _pos);
    Vec2 FindTargetPoint();
    void PlaceTarget(const sFollowStruct& _placement);

    Ref<BaseCharacterController> m_follow_target;
    std::array<Vec2, SAVE_MAX_LENGTH> m_pos_list{};  // a ring
    size_t m_list_p = 0, m_list_last_p = 0;          // its newest and its oldest entry
    float m_total_dis = 0;                           // the length of the way between the two
    bool m_delay_enable = false;                     // placements wait for UpdateDelayFunction
    std::vector<sFollowStruct> m_delay_func_list;
    FIELDS(m_delay_enable)
};
