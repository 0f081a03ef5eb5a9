/*
 * Sets up, pauses and removes the darkness of a map. Load decides by the light table whether the
 * present map is dark, and stores the answer in UserCacheManager::m_light_enable, which MapLoader
 * reads later. The filter on the camera and the lights on the persistent object are found afresh
 * on each call, so the functions keep no state here.
 */
#include "field/map/load/MapLight.h"

#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/PostEffectLight.h"
#include "effects/PostEffectUtil.h"
#include "effects/ShaderBinderManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/data/FieldTileMap.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Material.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr float LAMP_RANGE = 1.2f;
constexpr float DARKER_EACH_FLOOR = 0.005f;  // of the light that the party carries down the dungeon

/// The camera may carry a script's grey filter too.
PostEffectUtil* FindFilter() {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return nullptr;
    for (PostEffectUtil* filter : camera->Owner().AllBelow<PostEffectUtil>(true)) {
        // Told apart by its kind, so a script's filter is neither reused nor removed.
        if (filter->m_effect == PostEffectUtil::ePostEffect::Light) return filter;
    }
    return nullptr;
}

void AddFilter() {
    PostEffectUtil* filter = FindFilter();
    if (!filter) filter = &Camera::Main()->Owner().Add<PostEffectUtil>();
    // Needed for a new filter, as FindFilter knows it by this value.
    filter->m_effect = PostEffectUtil::ePostEffect::Light;
    filter->m_mat =
        ShaderBinder::ShaderBinderManager::Instance()->GetMaterial(ShaderBinder::ShaderBinderID::PostDarkness);
}

void AddLights(PostEffectLight& to) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    for (int row = 0; row < data.Light_GetLength(); ++row) {
        const LoadDataManager::sLight light = data.Light_Get(row);
        if (light.Map != UserCacheManager::m_map_id) continue;
        to.Light_Add(light.Number, light.X, light.Y, light.Range, light.Tracking);
    }
}

}  // namespace

void MapLight::Load(bool _come_back_btl) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    const SaveDataManager& save = *SaveDataManager::Instance();
    UserCacheManager::m_light_enable = data.Light_CheckEnable(UserCacheManager::m_map_id);
    if (!UserCacheManager::m_light_enable) return Destroy();

    AddFilter();
    PostEffectLight& lights = Util_Game::GetSingletonObjectRoot()->GetOrAdd<PostEffectLight>();
    UserCacheManager::m_light_post = lights;
    if (_come_back_btl) {
        // The lights have outlived the battle; only the targets they follow are bound again, which
        // is why the leader must be loaded before.
        lights.Light_TrakingTargetBind();
    } else {
        // Starting from the table's ranges keeps the dungeon's scale from building up floor by
        // floor. On level 10 the factor is 1 - 0.05 = 0.95.
        lights.Light_Reset();
        AddLights(lights);
        if (save.Rogue_IsEnable())
            lights.Light_ScaleRanges(1 - DARKER_EACH_FLOOR * static_cast<float>(save.Rogue_GetLevel()));
        // Set after the scaling, with the same range on every floor.
        lights.Lamp_Set(FieldTileMap::Instance()->MapData()->m_lamps, LAMP_RANGE);
    }
    // Takes back the halt of StopForBattle.
    lights.SetProcStop(false);
    lights.Shadow_NullDestroy();
    CharacterManager::Instance()->Player_ShadowRegiter(lights);
}

void MapLight::Destroy() {
    if (PostEffectUtil* filter = FindFilter()) filter->Owner().RemoveNow(*filter);
    // Looks without adding one, so Destroy also works on a map that never was dark.
    PostEffectLight* lights = Util_Game::GetSingletonObjectComponent<PostEffectLight>();
    if (!lights) return;
    lights->Shadow_AllDestroy();
    lights->Owner().RemoveNow(*lights);
}

void MapLight::StopForBattle() {
    if (auto* lights = Util_Game::GetSingletonObjectComponent<PostEffectLight>()) lights->SetProcStop(true);
}

void MapLight::SetShown(bool _shown) {
    if (PostEffectUtil* filter = FindFilter()) filter->SetEnabled(_shown);
}
