#include "field/chara/party/MainPlayerController.h"

#include "field/chara/CharacterManager.h"
#include "platform/draw/SpriteRenderer.h"

COMPONENT(MainPlayerController)

void MainPlayerController::OnCreate() {
    BaseCharacterController::OnCreate();
    m_self_kind = eCharacterKind::Main;
}

void MainPlayerController::OnStart() {
    BaseCharacterController::OnStart();
    CharacterManager::Instance()->MainPlayer_Entry(*this);
}

void MainPlayerController::UpdateHand() {
    constexpr float REACH = 0.2f, HEIGHT = 0.12f;
    m_hand->Place.SetLocal(GetAnimDirection() * REACH + Vec2{0, HEIGHT});
}

void MainPlayerController::Shadow_SetScale(float _scale) {
    Shadow_GetTransform().SetScale(_scale);
    Shadow_GetRenderer()->Picture = m_shadow_sprites[_scale > 1];
}
