/*
 * Loads the back and front pictures of a battle with their effects, shows them, and later tints,
 * fades or filters them. `BG_Load` comes first; then `BG_LoadWait` is called until it returns
 * true, and it is this call that puts the layers on screen through `ShowLayer`. `m_layers` is
 * indexed by `is_front` and keeps the handle of each layer's effect, which the alpha and colour
 * methods use afterwards.
 */
#include "battle/scene/picture/Btl_BG.h"

#include <algorithm>

#include "app/base/SortingLayerIDs.h"
#include "app/cache/UserCacheManager.h"
#include "battle/scene/BattleSceneObject.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Image.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Utf.h"

COMPONENT(Btl_BG)

void Btl_BG::BG_Load(int _bg_id) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    m_bg_id = _bg_id;
    for (const bool is_front : {false, true}) {
        UserCacheManager::Instance()->BtlBG_Load(data.BtlBG_GetImg(_bg_id, !is_front), !is_front);
        const std::string address = Utf8(data.Eff_GetPrefabName(data.BtlBG_GetEff(_bg_id, !is_front)));
        // An address without this word starts no load, and the layer goes without an effect.
        if (address.find("Control") != std::string::npos) m_layers[is_front].m_load = Assets::Load<Template>(address);
    }
}

bool Btl_BG::BG_LoadWait() {
    // A layer for which no load was started counts as ready; otherwise the wait would not end.
    const auto is_loading = [](const sLayer& layer) { return layer.m_load && !layer.m_load.Done(); };
    if (UserCacheManager::Instance()->BtlBG_IsLoading() || std::ranges::any_of(m_layers, is_loading)) return false;
    ShowLayer(false);
    ShowLayer(true);
    return true;
}

void Btl_BG::ShowLayer(bool _is_front) {
    Image& image = GetImage(_is_front);
    image.SetSprite(UserCacheManager::Instance()->BtlBG_Get(_is_front));
    image.SetEnabled(image.GetSprite() != nullptr);

    sLayer& layer = m_layers[_is_front];
    // The second test keeps a layer that already has its effect from getting another one.
    if (!layer.m_load.Result() || layer.m_eff != -1) return;
    const Ref<Object>& root = _is_front ? m_bg_eff_front_root : m_bg_eff_back_root;
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    layer.m_eff = effects.Create(eEffectCtrl::Btl, layer.m_load.Result()->Make(),
                                 {.Parent = root,
                                  .UI = true,
                                  .Pos = {0, 0, root->Place.World().z},
                                  .LayerID = DrawEntry::LayerId(SortingLayerIDs::BattleBG),
                                  .Loop = true,
                                  .AfterDestroy = false});
    effects.Play_Waiting(layer.m_eff, eEffectCtrl::Btl);
}

void Btl_BG::SetSideScale(float _scale) {
    const std::shared_ptr<Sprite> picture = m_bg_img_back->GetSprite();
    if (!picture) return;
    // The distance of the pivot from the picture's centre. With a width of 1000 and a pivot at 0.6
    // it is 100, so a scale of 0.9 moves the owner by -10. A scale of 1 or a centred pivot gives
    // no move. The place is set, not added to, so repeated calls do not add up.
    const Vec2 pivot = m_bg_img_back->Place().Size() * (picture->Pivot - Vec2{0.5f, 0.5f});
    Owner().Place.SetLocal(pivot * (_scale - 1));
}

void Btl_BG::Set_Eff_Alpha(float _alpha) {
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    for (const sLayer& layer : m_layers) effects.SetAlpha(layer.m_eff, eEffectCtrl::Btl, _alpha);
}

void Btl_BG::DarkOff() {
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    for (const bool is_front : {false, true}) {
        GetImage(is_front).SetColor({});
        effects.ColorOff(m_layers[is_front].m_eff, eEffectCtrl::Btl);
        // Besides losing its tint, the effect goes back to action 0.
        effects.SetAction(m_layers[is_front].m_eff, eEffectCtrl::Btl, 0);
    }
}

void Btl_BG::SetFilterColor(bool _enable, Color _color) {
    m_filter->SetEnabled(_enable);
    // The colour is stored even when the filter is switched off, and `GetFilterColor` builds on
    // it.
    m_filter->SetColor(_color);
}

void Btl_BG::SetFilterDark(bool _enable, float _alpha) {
    // `_alpha` replaces the opacity of the tuned colour.
    SetFilterColor(_enable, Tuning().EffectDarkColor.WithAlpha(_alpha));
}

Color Btl_BG::GetFilterColor() const {
    // An image that is off still holds its last colour. Zero opacity reports what is really seen,
    // so a fade that starts from this value begins invisible.
    const Color color = m_filter->GetColor();
    return m_filter->IsEnabled() ? color : color.WithAlpha(0);
}
