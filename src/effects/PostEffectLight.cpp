/*
 * Feeds the positions and ranges of up to five lights to the darkness material and makes character
 * shadows point away from them. In the late step MoveLights updates the lights that follow an
 * object, WriteMaterial sends lights and then lamps to the shader in screen coordinates, and
 * UpdateShadows turns and stretches the shadow sprites. Shadow i belongs to light i, so Shadow_Add
 * builds sprites for the current number of lights and rebuilds them when it has changed. A stale
 * mark forces an update where comparing positions would miss the change.
 */
#include "effects/PostEffectLight.h"

#include <algorithm>
#include <array>

#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "effects/ShaderBinderManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/data/FieldTileMap.h"
#include "masterdata/MasterEnums.h"
#include "platform/asset/Assets.h"
#include "platform/draw/Camera.h"
#include "platform/draw/SpriteRenderer.h"

COMPONENT(PostEffectLight)

namespace {

constexpr char SHADOW_ROOT[] = "shadows", SHADOW_NAME[] = "shd", SHADOW_PICTURE[] = "Texture/ImgEff/shadow";
constexpr int SHADOW_ORDER = -30100;         // over the ground, below everybody's feet
constexpr Vec2 ROOT_OFFSET{0, 0.12f};        // where light hits a character, as a world offset
constexpr Vec2 SHADOW_OFFSET{0, 0.11f};      // where its shadows begin, in its local space
constexpr Vec2 SHADOW_SCALE{1, 0.48f};       // as seen from above
constexpr float STRETCH = 0.5f;              // for each unit of distance from the light
constexpr float LAMP_FADE = 0.5f;            // how much nearer than the next one a lamp shines with all its strength
constexpr float REACH = 0.3f, STEP = 0.03f;  // how far a shadow looks for walls

struct LightParameters {
    ParamId Pos, Range, Count;
    explicit LightParameters(const std::string& n)
        : Pos("_LightPos_" + n), Range("_LightRange_" + n), Count("_COUNT_LIGHT_" + n) {}
};
const std::array<LightParameters, PostEffectLight::LIGHT_LENGTH>& Parameters() {
    // The suffixes start at 1 and the indexes at 0, so the first light uses _LightPos_1.
    static const std::array<LightParameters, PostEffectLight::LIGHT_LENGTH> all{
        LightParameters("1"), LightParameters("2"), LightParameters("3"), LightParameters("4"), LightParameters("5")};
    return all;
}

Ref<Material> Bound(int shader_id) {
    auto* binder = ShaderBinder::ShaderBinderManager::Instance();
    return binder ? binder->GetMaterial(shader_id) : nullptr;
}

Object* TargetOf(eLight_Tracking tracking) {
    switch (tracking) {
        case eLight_Tracking::Player:
            return CharacterManager::Instance()->MainPlayer_GetTransform();
        case eLight_Tracking::Player_Hand:
            return CharacterManager::Instance()->MainPlayer_GetHand();
        case eLight_Tracking::Camera:
            return Camera::Main() ? &Camera::Main()->Owner() : nullptr;
        case eLight_Tracking::None:
            break;
    }
    return nullptr;
}

bool IsBlocked(Vec2 point) {
    FieldTileMap* map = FieldTileMap::Instance();
    return map && map->GetAutotileCollisionAtPosition(point, true) != TileColl::Passable;
}

/// Returns how long a shadow may be before it meets a wall.
float FreeLength(Vec2 from, Vec2 direction) {
    // Probes the ground from 0.3 inwards. The length is shorter than the free point it rests on:
    // if 0.3 is free the result is 0.27, and if a wall covers 0.3 but not 0.27 it is 0.21.
    Vec2 probe = from + direction * REACH;
    for (float reach = REACH; reach >= 0;) {
        const bool blocked = IsBlocked(probe);
        probe = from + direction * reach;
        reach -= STEP;
        if (!blocked) return std::max(reach, 0.0f);
    }
    return 0;
}

}  // namespace

// Lights

void PostEffectLight::Light_Add(int _id, int _x, int _y, float _range, eLight_Tracking _tracking) {
    if (m_lights.size() == LIGHT_LENGTH) return;
    const bool follows = _tracking != eLight_Tracking::None;
    // For a light that follows something this is an offset, and it stands in for m_pos until
    // MoveLights adds the target's position.
    const Vec2 place = Util_Game::ConvertGridToMapCoordinate(_x, _y, follows);
    m_lights.push_back({_id, _range, _tracking, TargetOf(_tracking), place, place});
    // A standing light never counts as moved, so existing shadows need this mark to notice it.
    for (cShadowData& shadow : m_shadows) shadow.m_is_stale = true;
}

void PostEffectLight::Light_Reset() {
    m_lights.clear();
    m_lamps.clear();
}

void PostEffectLight::Lamp_Set(std::vector<Vec2> _places, float _range) {
    m_lamps = std::move(_places);
    m_lamp_range = _range;
}

void PostEffectLight::Light_SetRange(int _id, float _range) {
    // If two lights share an id, the one added first is changed; an unknown id changes nothing.
    const auto found = std::ranges::find(m_lights, _id, &cLightData::m_id);
    if (found != m_lights.end()) found->m_range = _range;
}

void PostEffectLight::Light_ScaleRanges(float _factor) {
    // Works on the current range, so factors build up: after 2, a factor of 0.5 brings back the
    // old range.
    for (cLightData& light : m_lights) light.m_range *= _factor;
}

void PostEffectLight::Light_TrakingTargetBind() {
    for (cLightData& light : m_lights) {
        if (!light.m_tracking_tgt) light.m_tracking_tgt = TargetOf(light.m_tracking_type);
    }
}

void PostEffectLight::OnLateStep() {
    if (m_proc_stop) return;
    // Lights move first so that the material and the shadows use this frame's positions.
    const bool moved = MoveLights();
    WriteMaterial();
    UpdateShadows(moved);
}

bool PostEffectLight::MoveLights() {
    bool moved = false;
    for (cLightData& light : m_lights) {
        if (!light.m_tracking_tgt) continue;
        const Vec2 pos = light.m_tracking_tgt->Place.World().xy() + light.m_tracking_offset;
        // m_pos keeps the last accepted place, so moves too small to count add up until they do.
        if (Util_Extension::ApproximatelyEqual(pos, light.m_pos)) continue;
        light.m_pos = pos;
        moved = true;
    }
    return moved;
}

void PostEffectLight::WriteMaterial() {
    // Fetched again if the material was destroyed, since the Ref is then empty.
    if (!m_mat) m_mat = Bound(ShaderBinder::ShaderBinderID::PostDarkness);
    const Ref<Camera> camera = Camera::Main();
    if (!m_mat || !camera) return;
    size_t count = 0;
    const auto shine = [&](Vec2 place, float range) {
        const LightParameters& parameter = Parameters()[count++];
        const Vec3 screen = camera->WorldToScreen(place);
        m_mat->Set(parameter.Pos, Vec4{screen.x, screen.y, 0, 0});
        m_mat->Set(parameter.Range, range);
    };
    for (const cLightData& light : m_lights) shine(light.m_pos, light.m_range);
    // Lamps are ranked by their distance from the first light, so without a light none shines.
    // With two lights there are three places.
    const size_t places = m_lights.empty() ? 0 : LIGHT_LENGTH - m_lights.size();
    if (places > 0) SortLamps();
    for (size_t i = 0; i < std::min(places, m_lamps.size()); ++i) shine(m_lamps[i], RangeOfLamp(i, places));
    // At most one count switch is on: with three places in use _COUNT_LIGHT_3 is 1 and the others
    // are 0; with none in use, all are 0.
    for (size_t i = 0; i < LIGHT_LENGTH; ++i) m_mat->Set(Parameters()[i].Count, count == i + 1 ? 1 : 0);
}

void PostEffectLight::SortLamps() {
    std::ranges::sort(m_lamps, {}, [this](Vec2 lamp) { return FromFirstLight(lamp); });
}

float PostEffectLight::RangeOfLamp(size_t _number, size_t _places) const {
    if (m_lamps.size() <= _places) return m_lamp_range;
    // The lamps are sorted by now, so the lead is not negative. A lamp 0.2 nearer than the first
    // one left out gets 0.2 / 0.5 = 40% of the range; at equal distance it has shrunk to 0, so two
    // lamps swap places without a flash.
    const float lead = FromFirstLight(m_lamps[_places]) - FromFirstLight(m_lamps[_number]);
    return m_lamp_range * std::min(lead / LAMP_FADE, 1.0f);
}

// Shadows

void PostEffectLight::Shadow_Add(Object& _root) {
    auto known = std::ranges::find(m_shadows, &_root, &cShadowData::m_root);
    if (known == m_shadows.end()) known = m_shadows.insert(known, {_root});
    if (!known->m_sp.empty() && known->m_sp.size() == m_lights.size()) return;
    known->m_sp = MakeShadows(_root);
    known->m_is_stale = true;
    // New renderers know nothing of an earlier Shadow_SetEnable, so the stored state is applied to
    // them.
    Shadow_SetEnable(_root, known->m_enable);
}

std::vector<Ref<SpriteRenderer>> PostEffectLight::MakeShadows(Object& _root) const {
    Object* found = _root.Child(SHADOW_ROOT);
    // An existing home object is reused and emptied, so a rebuild does not pile up shadows.
    Object& home = found ? *found : Object::Create(SHADOW_ROOT, &_root);
    while (home.ChildCount() > 0) home.ChildAt(0)->DestroyNow();
    home.Place.SetLocal({});
    const auto picture = Assets::Get<Sprite>(SHADOW_PICTURE);
    std::vector<Ref<SpriteRenderer>> shadows;
    for (size_t i = 0; i < m_lights.size(); ++i) {
        Object& object = Object::Create(SHADOW_NAME, &home);
        object.Place.SetLocal(SHADOW_OFFSET);
        object.Place.SetScale({SHADOW_SCALE.x, SHADOW_SCALE.y, 1});
        object.SetActive(!m_shadow_hide);
        SpriteRenderer& renderer = object.Add<SpriteRenderer>();
        renderer.Picture = picture;
        renderer.SetMaterial(Bound(ShaderBinder::ShaderBinderID::CharaShadow));
        renderer.SetOrder(SHADOW_ORDER);
        shadows.emplace_back(renderer);
    }
    return shadows;
}

void PostEffectLight::UpdateShadows(bool _lights_moved) {
    if (m_shadow_hide) return;
    for (cShadowData& shadow : m_shadows) {
        if (!shadow.m_root || !shadow.m_enable) continue;
        const Vec2 from = shadow.m_root->Place.World().xy() + ROOT_OFFSET;
        if (!_lights_moved && !shadow.m_is_stale && Util_Extension::ApproximatelyEqual(from, shadow.m_prev_pos))
            continue;
        shadow.m_prev_pos = from;
        shadow.m_is_stale = false;
        // The two counts can differ when lights were added or reset since the last Shadow_Add.
        for (size_t i = 0; i < std::min(shadow.m_sp.size(), m_lights.size()); ++i) {
            if (shadow.m_sp[i]) CastShadow(*shadow.m_sp[i], from, m_lights[i].m_pos);
        }
    }
}

void PostEffectLight::CastShadow(SpriteRenderer& _shadow, Vec2 _from, Vec2 _light) const {
    const Vec2 away = _from - _light;
    const float distance = away.Length();
    // Exactly at the light there is no direction, and a division by 0 must be avoided.
    const Vec2 direction = distance > 0 ? away / distance : Vec2{};
    Transform& place = _shadow.Owner().Place;
    place.SetAngle(distance > 0 ? Util_Extension::AngleSignToDegree(away, {1, 0}) : 0);
    // The x scale carries the stretch: at a distance of 2 it is 2 * 0.5 + 1 = 2.
    place.SetScale({distance * STRETCH + 1, SHADOW_SCALE.y, 1});

    // Walls are searched from the shadow's own place, not from `_from`, which is where light hits
    // the character.
    const Vec2 foot = place.World().xy();
    const float length = FreeLength(foot, direction);
    const Vec2 end = foot + direction * length;
    Material& material = _shadow.Own();
    material.Set("_Length", length);
    material.Set("_Vector", length > 0 ? Vec4{direction.x, direction.y, 0, 0} : Vec4{});
    material.Set("_FixedPos", Vec4{end.x, end.y, 0, 0});
}

void PostEffectLight::Shadow_SetEnable(const Object& _root, bool _enable) {
    const auto found =
        std::ranges::find_if(m_shadows, [&_root](const cShadowData& s) { return s.m_root.Get() == &_root; });
    if (found == m_shadows.end()) return;
    found->m_enable = _enable;
    // UpdateShadows skips disabled entries, so lights may have moved unnoticed in the meantime.
    found->m_is_stale = true;
    for (const Ref<SpriteRenderer>& shadow : found->m_sp) {
        if (shadow) shadow->SetEnabled(_enable);
    }
}

void PostEffectLight::Shadow_SetHide(bool _hide) {
    m_shadow_hide = _hide;
    for (cShadowData& shadow : m_shadows) {
        shadow.m_is_stale = true;
        for (const Ref<SpriteRenderer>& one : shadow.m_sp) {
            // Hiding switches the objects and Shadow_SetEnable the renderers, so showing
            // everything again leaves a disabled character without shadows.
            if (one) one->Owner().SetActive(!_hide);
        }
    }
}

void PostEffectLight::Shadow_NullDestroy() {
    // UpdateShadows passes over entries whose root is destroyed, but they stay in the list until
    // this or Shadow_AllDestroy runs.
    std::erase_if(m_shadows, [](const cShadowData& shadow) { return !shadow.m_root; });
}

void PostEffectLight::Shadow_AllDestroy() {
    for (const cShadowData& shadow : m_shadows) {
        Object* home = shadow.m_root ? shadow.m_root->Child(SHADOW_ROOT) : nullptr;
        if (home) home->DestroyNow();
    }
    m_shadows.clear();
}
