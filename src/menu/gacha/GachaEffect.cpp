/*
 * Plays one row of the effect table through the shared effect manager. Load fetches the template,
 * Play creates an instance and keeps its handle, and IsPlaying and Stop work on that handle.
 */
#include "menu/gacha/GachaEffect.h"

#include "app/base/AssetAddress_Porting.h"
#include "app/base/SortingLayerIDs.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawEntry.h"
#include "platform/object/Utf.h"

namespace {

constexpr eEffectCtrl MENU = eEffectCtrl::Menu;

}  // namespace

void GachaEffect::Load(int _eff_id) {
    m_eff_id = _eff_id;
    m_load = AssetAddress_Porting::LoadAsset<Template>(Utf8(LoadDataManager::Instance()->Eff_GetPrefabName(_eff_id)));
}

void GachaEffect::Play(Object& _place, int _order, bool _loop) {
    // Without a template no handle is taken, so m_handle keeps its value of -1 from the start or
    // the last Stop.
    if (!m_load.Result()) return;
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    const int action = LoadDataManager::Instance()->Eff_GetAction(m_eff_id);
    // A single run is marked to be destroyed after its end, while a loop lasts until Stop.
    m_handle = effects.Create(MENU, m_load.Result()->Make(),
                              {.Parent = _place,
                               .UI = true,
                               .Pos = _place.Place.World(),
                               .Action = action,
                               .Loop = _loop,
                               .AfterDestroy = !_loop});
    effects.Play_Waiting(m_handle, MENU);
    effects.SetLayer(m_handle, MENU, DrawEntry::LayerId(SortingLayerIDs::Menu), _order);
}

bool GachaEffect::IsPlaying() const { return !SpriteEffectManager::Instance()->Play_EndCheck(m_handle, MENU); }

void GachaEffect::Stop() {
    // Reset first, so that a second Stop passes -1 and not the old handle.
    const int handle = std::exchange(m_handle, -1);
    // Owners call this from OnDestroy, when the manager may be gone already.
    if (SpriteEffectManager* effects = SpriteEffectManager::Instance()) effects->DataClear(handle, MENU);
}
