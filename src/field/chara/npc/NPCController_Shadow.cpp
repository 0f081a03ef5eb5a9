/*
 * Places, shows and fades the shadow of an NPC. Shadow_Register sets it up from the map data or
 * the defaults. After that, Shadow_SetTargetPos and Shadow_SetFixedPos just store a goal and a
 * mode, and Shadow_Update carries them out. Without m_shadow nothing is drawn or moved, and the
 * opacity reads as 0.
 */
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/map/data/MapDataObject.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/object/Clock.h"
#include "platform/object/TimedChange.h"

using Use_Tools_MapTool::MapDataNPC;

void NPCController::Shadow_Register() {
    if (!m_shadow || !m_data) return;
    const bool is_usual = m_data->m_shadow_default;
    m_shadow->Owner().Place.SetLocal(is_usual ? MapDataNPC::SHADOW_INIT_POS : m_data->m_shadow_pos);
    Shadow_SetSize(is_usual ? MapDataNPC::SHADOW_INIT_SCALE : m_data->m_shadow_scale);
    const auto kind = static_cast<size_t>(is_usual ? MapDataNPC::SHADOW_IMG_KIND : m_data->m_shadow_img_kind);
    // A kind beyond the list shows no picture; a negative one becomes a huge index and ends the
    // same way.
    m_shadow->Picture = kind < m_shadow_sprites.size() ? m_shadow_sprites[kind] : nullptr;
    m_shadow_speed = 0;
    m_shadow_proc = eShadowProc::None;
}

// Opacity and size

void NPCController::Shadow_SetAlpha(float _alpha) {
    // While m_shadow_enable is off the opacity stays as it is, and the steps of a fade pass
    // without effect.
    if (m_shadow && m_shadow_enable) m_shadow->Tint.a = _alpha;
}

float NPCController::Shadow_GetAlpha() const { return m_shadow && m_shadow_enable ? m_shadow->Tint.a : 0; }

void NPCController::Shadow_AlphaFade_Start(float _start_a, float _end_a, float _time) {
    const auto set = [=, this](float rate) { Shadow_SetAlpha(Lerp(_start_a, _end_a, rate)); };
    Start(m_shadow_alpha_task, TimedChange(_time, set));
}

void NPCController::Shadow_SetSize(Vec3 _size) {
    if (m_shadow) m_shadow->Owner().Place.SetScale(_size);
}

Vec3 NPCController::Shadow_GetSize() const { return m_shadow ? m_shadow->Owner().Place.Scale() : Vec3(); }

void NPCController::Shadow_FadeSize(Vec3 _start, Vec3 _end, float _time) {
    Start(m_shadow_size_task, TimedChange(_time, [=, this](float rate) { Shadow_SetSize(Lerp(_start, _end, rate)); }));
}

// Place

void NPCController::Shadow_SetTargetPos(Vec3 _pos) {
    m_shadow_goal = _pos;
    m_shadow_proc = eShadowProc::Move;
}

void NPCController::Shadow_SetFixedPos(Vec3 _pos) {
    m_shadow_goal = _pos;
    m_shadow_proc = eShadowProc::Fixed;
}

void NPCController::Shadow_Update() {
    if (!m_shadow || m_shadow_proc == eShadowProc::None) return;
    Transform& place = m_shadow->Owner().Place;
    // Fixed sets a place in the world at each update, even while the NPC walks. Move works in
    // local coordinates and ends on arrival.
    if (m_shadow_proc == eShadowProc::Fixed) return place.SetWorld(m_shadow_goal);
    // At the speed of 0 that Shadow_Register sets, the shadow stays put until m_shadow_speed is
    // raised.
    const auto [pos, has_arrived] =
        FieldGeometry::StepToward(place.Local().xy(), m_shadow_goal.xy(), m_shadow_speed * Clock::Delta());
    place.SetLocal(pos);
    if (has_arrived) m_shadow_proc = eShadowProc::None;
}
