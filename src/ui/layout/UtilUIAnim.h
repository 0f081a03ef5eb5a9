#pragma once

#include "platform/object/Component.h"

class Image;
class UIRect;

/// Sways an interface element from side to side or up and down, for marks that ask for a tap.
class UtilUIAnim : public Component {
public:
    enum class eAnim { None = 0, Pingpong_X = 1, Pingpong_Y = 2, Pingpong_Alpha = 3 };

    Ref<UIRect> m_target;
    eAnim m_anim = eAnim::None;
    FIELDS(m_target, m_anim)

    static void Sway(UIRect& _target, eAnim _anim);

protected:
    void OnStep() override;
};
ENUM(UtilUIAnim::eAnim, None, Pingpong_X, Pingpong_Y, Pingpong_Alpha)

/// Sways an image in the same way, and can also fade it in and out.
class UtilUIAnim_Img : public Component {
public:
    Ref<Image> m_target;
    UtilUIAnim::eAnim m_anim = UtilUIAnim::eAnim::None;
    FIELDS(m_target, m_anim)

protected:
    void OnStep() override;
};
