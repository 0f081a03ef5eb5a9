/*
 * Builds map effects from master data rows and connects them to the wind zones. Create reads a
 * row, hands the object to SpriteEffectManager, then sets the render layer and drawing order on
 * the resulting mesh. WindOnMap wraps this for WindView: it creates its effects under
 * eEffectCtrl::Map and passes their handles on to the manager, and a static instance is registered
 * through WindView::Now.
 */
#include "effects/MapEffect.h"

#include "app/base/LayerName.h"
#include "effects/SpriteEffectManager.h"
#include "field/chara/CharaLayerManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "platform/draw/MeshRenderer.h"

int MapEffect::Create(eEffectCtrl _ctrl, int _row, Object& _obj, Vec2 _pos, const Options& _options) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    const float scale = data.Eff_GetScaleMap(_row);
    const int handle = effects.Create(_ctrl, _obj,
                                      {.Parent = Object::FindTag("Map/EffectData"),
                                       .Pos = _pos,
                                       .Scale = {scale, scale, 1},
                                       .Action = data.Eff_GetAction(_row),
                                       .PlaySpeed = data.Eff_GetSpeed(_row) * _options.SpeedRate,
                                       .Loop = data.Eff_IsLoop(_row),
                                       .AfterDestroy = false,
                                       .AfterHide = _options.HideAfter});
    MeshRenderer* renderer = effects.GetMeshRenderer(handle, _ctrl);
    // Creation failed, for instance because the object holds no SpriteAnimPlayer, so there is
    // nothing to set up.
    if (!renderer) return -1;
    renderer->Owner().RenderLayer = data.Eff_IsMinimap(_row) ? LayerName::Default_Minimap : LayerName::Default;
    const auto layer = static_cast<eLayerType>(data.Eff_GetLayerType(_row));
    // These rows leave their sorting to a layer manager entry; the others get a fixed layer and
    // order from the table.
    if (data.Eff_IsViewPosY(_row)) {
        effects.EntryLayerManager(handle, _ctrl, eLayerType::Default, 0, 0);
    } else {
        effects.SetLayer(handle, _ctrl, eLayerTypeExtension::GetSortingLayerID(layer), data.Eff_GetOrder(_row));
    }
    return handle;
}

namespace {

constexpr auto MAP = eEffectCtrl::Map;

/// Shows the effects of the master data's wind zones.
class WindOnMap : public WindView {
public:
    int Create(int _row, const Template& _effect, const sWind& _zone) override {
        Vec2 pos = _zone.m_rect.Center();
        const Ref<Camera> camera = Camera::Main();
        // A zone with m_all starts at the camera and is then told to follow it, so its rectangle
        // counts only when there is no main camera.
        if (_zone.m_all && camera) pos = camera->Owner().Place.World().xy();
        const int handle = MapEffect::Create(MAP, _row, _effect.Make(), pos);
        if (_zone.m_all) Effects().TrakingSet(handle, MAP, eEffectTraking::Camera);
        return handle;
    }
    void Play(int _handle, bool _first) override {
        // The first call starts the effect that Create left waiting; later ones resume it after
        // Pause.
        if (_first) {
            Effects().Play_Waiting(_handle, MAP);
        } else {
            Effects().PauseOff(_handle, MAP, false);
        }
    }
    void Pause(int _handle) override { Effects().PauseOn(_handle, MAP, false); }
    void SetAlpha(int _handle, float _alpha) override { Effects().SetAlpha(_handle, MAP, _alpha); }

private:
    static SpriteEffectManager& Effects() { return *SpriteEffectManager::Instance(); }
};
WindOnMap s_wind;
// The comma expression registers the instance while statics are initialised; the bool just carries
// it.
[[maybe_unused]] const bool s_is_set = (WindView::Now = &s_wind, true);

}  // namespace
