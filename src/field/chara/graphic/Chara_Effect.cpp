/*
 * Shows one effect of the shared pool as a character's picture. Initialize makes the effect's
 * object and registers it with the pool, which hands back a handle; the other methods reach the
 * effect through that handle and its type. CtrlIndex first checks that the pool still holds this
 * very object under the handle, so a late call does not change somebody else's effect.
 */
#include "field/chara/graphic/Chara_Effect.h"

#include "effects/SpriteEffectManager.h"
#include "field/chara/CharaLayerManager.h"
#include "platform/asset/Template.h"

COMPONENT(Chara_Effect)

namespace {

SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }

}  // namespace

void Chara_Effect::Initialize(const Template* _effect, eEffectCtrl _ctrl, int _action, float _play_spd,
                              bool _play_start) {
    // This has to come first, while m_effect, m_handle and EffType still describe the old effect.
    // CtrlIndex needs all three to find it.
    Pool().DataClear(CtrlIndex(), EffType);
    m_effect = nullptr;
    EffType = _ctrl;
    AnimNumber = _action;
    AnimSpd = _play_spd;
    IsPlaying = true;
    // Without a template m_effect stays null, so CtrlIndex returns -1 and the pool is never asked
    // about the old handle.
    if (!_effect) return;
    m_effect = _effect->Make();
    m_handle = Pool().Create(_ctrl, *m_effect,
                             {.Parent = Owner(),
                              .Pos = Owner().Place.World(),
                              .Action = _action,
                              .PlaySpeed = _play_spd,
                              .Loop = true,
                              .AfterDestroy = false});
    if (_play_start) Pool().Play_Waiting(m_handle, _ctrl);
}

/// Returns -1 once the effect is gone, since the pool gives its handle to the next one.
int Chara_Effect::CtrlIndex() const {
    return m_effect && Pool().GetEffectObject(m_handle, EffType) == m_effect.Get() ? m_handle : -1;
}

void Chara_Effect::SetLayer(eLayerType _type, int _order) {
    Pool().SetLayer(CtrlIndex(), EffType, eLayerTypeExtension::GetSortingLayerID(_type), _order);
}

void Chara_Effect::SetViewEnable(bool _enable) {
    if (_enable) return Pool().PauseOff(CtrlIndex(), EffType, false);
    Pool().PauseOn(CtrlIndex(), EffType, false);
}

void Chara_Effect::SetAnimationNumber(int _number, bool) {
    AnimNumber = _number;
    Pool().SetAction(CtrlIndex(), EffType, _number);
}

void Chara_Effect::SetAnimationSpd(float _spd) {
    AnimSpd = _spd;
    Pool().SetPlaySpd(CtrlIndex(), EffType, _spd);
}

void Chara_Effect::SetAlpha(float _alpha) { Pool().SetAlpha(CtrlIndex(), EffType, _alpha); }
float Chara_Effect::GetAlpha() const { return Pool().GetAlpha(CtrlIndex(), EffType); }
MeshRenderer* Chara_Effect::GetMeshRenderer() const { return Pool().GetMeshRenderer(CtrlIndex(), EffType); }
