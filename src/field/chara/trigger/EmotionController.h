#pragma once

#include <optional>

#include "platform/object/Clock.h"
#include "platform/object/Component.h"

class SpriteRenderer;

/// The small icon over somebody to talk to or something to examine. It pops in and shrinks away, and shows at half
/// strength while the leader is only near.
class EmotionController : public Component {
public:
    static constexpr float HALF_ALPHA = 0.5f;

    void RequestShowProc(float _alpha);
    void RequestHideProc(bool _skip_anim);
    /// Places it above a point of its parent, or with `_def_cancel` on that point. `_add_scale` is the parent's scale,
    /// which the icon undoes.
    void SetPosition(float _add_scale, Vec3 _pos, bool _def_cancel);
    void HideIcon();
    bool IsNowShow() const { return m_now_show; }

    /// Returns whether it is shown and covers this point of the world.
    bool IsTouch(Vec2 _point) const;
    /// Returns whether a tap acts. At half strength a tap only turns the leader.
    bool IsFullStrength() const;
    Rect GetSpriteBounds() const;
    float GetSpriteAlpha() const;
    SpriteRenderer& GetSpriteRenderer() const;

protected:
    void OnCreate() override { HideIcon(); }
    void OnStep() override;
    void OnDisable() override { HideIcon(); }

private:
    void ScaleTo(float _scale);
    void ClearLeader();

    // Not a task: icons come and go while the leader walks, and starting a task allocates.
    std::optional<Ramp> m_scaling;
    float m_scale_from = 0, m_scale_to = 0;
    bool m_now_show = false;
    float m_add_scale = 1;  // its scale when fully shown
    Vec2 m_place;           // under its parent, while the leader is not in the way
    float m_lift = 0;
};
