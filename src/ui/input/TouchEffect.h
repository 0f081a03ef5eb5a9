#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"
#include "platform/object/Types.h"

class Image;
class Sprite;

/// Shows sparkles where the player taps or swipes. Its canvas is in window pixels; `m_template` is anchored at the
/// lower left.
class TouchEffect : public Component {
public:
    Ref<Image> m_template;
    std::shared_ptr<Sprite> m_tap_img, m_swipe_img;
    FIELDS(m_template, m_tap_img, m_swipe_img)

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    enum class eKind { Swipe, Tap };
    struct cTouchEff {
        Ref<Image> m_img;
        float m_timer = 0;  // seconds left
        eKind m_kind = eKind::Swipe;
    };
    void Entry(eKind _kind, Vec2 _pos);
    cTouchEff* FindFree();
    static void Show(cTouchEff& _eff);

    std::vector<cTouchEff> m_datas;
};
