/*
 * Keeps the hole of a shader on the leader or an NPC. Register calls SetProperty, which picks the
 * leader first; each late step then sends the target's position on the screen and the hole's size
 * to the material.
 */
#include "field/map/objects/ImgEff_PlayerPos.h"

#include "field/chara/CharacterManager.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Material.h"

COMPONENT(ImgEff_PlayerPos)

namespace {

constexpr Vec2 DESIGN_WINDOW = {1920, 1080};
constexpr float DESIGN_HOLE_SIZE = 400;
constexpr Vec3 FEET_TO_CHEST = {-0.005f, 0.185f};

}  // namespace

// A window 540 high gives 400 * 540 / 1080 = 200; the width plays no part.
float ImgEff_PlayerPos::GetHoleSize(Vec2 _window) {
    // The field's camera always shows the same height, so the hole grows with that.
    return DESIGN_HOLE_SIZE * _window.y / DESIGN_WINDOW.y;
}

void ImgEff_PlayerPos::SetProperty() { ChangePropertyTarget_Player(); }
void ImgEff_PlayerPos::ChangePropertyTarget_Player() {
    m_tgt = CharacterManager::Instance()->MainPlayer_GetTransform();
}
void ImgEff_PlayerPos::ChangePropertyTarget_NPC(int _id) {
    m_tgt = CharacterManager::Instance()->NPC_GetTransform(_id);
}

void ImgEff_PlayerPos::OnLateStep() {
    static const ParamId HOLE_POS = "_HolePos", HOLE_SIZE = "_HoleSize";
    const Ref<Camera> camera = Camera::Main();
    // m_mat stays null until Register has found a picture.
    if (!m_tgt || !m_mat || !camera) return;
    const Vec3 hole = camera->WorldToScreen(m_tgt->Place.World() + FEET_TO_CHEST);
    m_mat->Set(HOLE_POS, Vec4{hole.x, hole.y, hole.z, 0});
    m_mat->Set(HOLE_SIZE, GetHoleSize(Device::WindowSize()));
}
