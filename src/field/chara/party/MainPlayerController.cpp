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

void MainPlayerController::OnLateStep() {
    if (!m_hand) return;
    constexpr float REACH = 0.2f, HEIGHT = 0.12f;
    constexpr float SWING = 0.2f;  // share of the way in each frame: a turn takes the light along, and doesn't throw it
    m_hand->Place.SetLocal(Lerp(m_hand->Place.Local(), GetAnimDirection() * REACH + Vec2{0, HEIGHT}, SWING));
}

void MainPlayerController::Shadow_SetScale(float _scale) {
    Shadow_GetTransform().SetScale(_scale);
    Shadow_GetRenderer()->Picture = m_shadow_sprites[_scale > 1];
}
