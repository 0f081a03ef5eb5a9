/*
 * Enters a follower in CharacterManager when it starts, takes it out when it is destroyed, and
 * turns and animates it towards the position it is given.
 */
#include "field/chara/party/SubPlayerController.h"

#include "field/chara/CharacterManager.h"

COMPONENT(SubPlayerController)

void SubPlayerController::OnCreate() {
    BaseCharacterController::OnCreate();
    m_self_kind = eCharacterKind::Sub;
}

void SubPlayerController::OnStart() {
    BaseCharacterController::OnStart();
    CharacterManager::Instance()->SubPlayer_Entry(*this);
}

void SubPlayerController::OnDestroy() {
    BaseCharacterController::OnDestroy();
    if (CharacterManager* chr = CharacterManager::Instance()) chr->SubPlayer_Remove(*this);
}

void SubPlayerController::Follow_UpdateDirection(Vec2 _pos, ePlayerAnimationKind _kind) {
    // The direction is not normalized, so its length is the distance to `_pos`; Idle gives zero
    // instead.
    m_move_dir = _kind == ePlayerAnimationKind::Idle ? Vec2() : _pos - GetPosition();
    UpdateAnimationSpdSetWalk(_kind);
    UpdateDirectionAnimation();
}
