#pragma once

#include "field/chara/graphic/Chara_GraphicInterface.h"

class Template;
enum class eEffectCtrl : int;

/// A character drawn as a looping effect of the effect pool, such as a flame. It has no facing.
class Chara_Effect : public Chara_GraphicInterface {
public:
    /// Makes the effect below this object, in place of any earlier one.
    void Initialize(const Template* _effect, eEffectCtrl _ctrl, int _action, float _play_spd, bool _play_start);
    void SetLayer(eLayerType _type, int _order);

    void SetViewEnable(bool _enable) override;
    void SetAnimationNumber(int _number, bool _reset) override;
    void SetAnimationSpd(float _spd) override;
    void SetAlpha(float _alpha) override;
    float GetAlpha() const override;
    MeshRenderer* GetMeshRenderer() const override;

private:
    int CtrlIndex() const;

    Ref<Object> m_effect;
    int m_handle = -1;
    eEffectCtrl EffType{};
};
