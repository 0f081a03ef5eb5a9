/*
 * Turns each recorded step into a placement for the next party member. UpdatePosition records the
 * step, looks up the point FOLLOW_DISTANCE back and places the target there, at once or through
 * the queue. PlaceTarget then reports the move to the target itself, so that it can pass along the
 * row.
 */
#include "field/chara/party/FollowController.h"

#include "app/base/Util_Extension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/BaseCharacterController.h"

COMPONENT(FollowController)

namespace {

constexpr float FOLLOW_DISTANCE = 0.4f;
constexpr float SKIP_DISTANCE = 0.00024f;  // a shorter move takes no entry of its own

}  // namespace

void FollowController::SetFollowTarget(BaseCharacterController* _target) { m_follow_target = _target; }

void FollowController::Initialize() {
    if (!m_follow_target) return;
    m_list_last_p = m_list_p = 0;
    m_pos_list[0] = m_follow_target->GetPosition();
    m_total_dis = 0;
    // The trail begins with the gap between the two. If it is 0.3, the character walks another 0.1
    // before the target starts to move.
    Record(Owner().Place.World().xy());
}

void FollowController::UpdatePosition(Vec2 _pos, ePlayerAnimationKind _kind) {
    if (!m_follow_target) return;
    Record(_pos);
    if (m_total_dis <= FOLLOW_DISTANCE) return;
    const sFollowStruct placement{FindTargetPoint(), _kind};
    if (Util_Extension::ApproximatelyEqual(placement.m_pos, m_follow_target->GetPosition())) return;
    if (!m_delay_enable) return PlaceTarget(placement);
    // A full queue gives up its newest placement for the latest one.
    if (m_delay_func_list.size() == DELAY_FUNC_LENGTH) m_delay_func_list.pop_back();
    m_delay_func_list.push_back(placement);
}

void FollowController::Record(Vec2 _pos) {
    const float distance = (_pos - m_pos_list[m_list_p]).Length();
    if (distance >= SKIP_DISTANCE) {
        // Index 179 is followed by 0.
        m_list_p = After(m_list_p);
        if (m_list_p == m_list_last_p) m_list_last_p = After(m_list_p);
    }
    m_pos_list[m_list_p] = _pos;
    m_total_dis += distance;
}

/// Returns the point FOLLOW_DISTANCE back along the way, and forgets the entries before it.
Vec2 FollowController::FindTargetPoint() {
    for (; m_list_last_p != m_list_p; m_list_last_p = After(m_list_last_p)) {
        const Vec2 later = m_pos_list[After(m_list_last_p)], back = m_pos_list[m_list_last_p] - later;
        const float rest = m_total_dis - back.Length();
        // With 0.5 in total and an oldest stretch of 0.3, rest is 0.2, so the point lies 0.2 back
        // from the later entry.
        if (rest <= FOLLOW_DISTANCE) return later + FieldGeometry::Normalized(back) * (FOLLOW_DISTANCE - rest);
        m_total_dis = rest;
    }
    return m_pos_list[m_list_p];
}

void FollowController::PlaceTarget(const sFollowStruct& _placement) {
    // The direction is updated while the target still stands at its old place.
    m_follow_target->Follow_UpdateDirection(_placement.m_pos, _placement.m_anim_type);
    m_follow_target->Move_SetPosition(_placement.m_pos);
    m_follow_target->Follow_UpdatePosition(_placement.m_pos, _placement.m_anim_type);
}

void FollowController::StopMove() {
    if (!m_follow_target) return;
    m_follow_target->Follow_UpdateDirection({}, ePlayerAnimationKind::Idle);
    m_follow_target->Follow_UpdateStop();
}

void FollowController::UpdateDelayFunction() {
    if (!m_follow_target) return;
    for (const sFollowStruct& placement : m_delay_func_list) PlaceTarget(placement);
    m_delay_func_list.clear();
}
