#pragma once

#include "platform/object/Component.h"
#include "platform/object/Types.h"
#include "ui/input/eTouch.h"

class CanvasGroup;
class TouchManager;
class UIRect;

/// The on-screen stick. While it moves the party, the field calls MainProc each frame and reads direction and dash.
/// The fixed stick stays at the lower left; the floating one appears under the finger.
/// Its canvas is in window pixels, and the base is anchored at the centre.
class PadController : public Component {
public:
    static constexpr float BASE_PAD_SIZE = 256, BASE_LEVER_SIZE = 172;
    static constexpr float FADE_TIME = 0.25f;

    void MainProc();
    /// Applies changed settings.
    void ChangeSetup();
    void FadeProc(bool _fade_in, bool _skip_time);
    bool IsFadeIn() const { return m_fade && m_fade_in_out; }
    bool IsFadeOut() const { return m_fade && !m_fade_in_out; }
    /// Returns the direction as a unit vector, or zero.
    Vec2 GetLeverVector() const { return m_lever_vec; }
    bool IsDash() const { return m_now_dash; }

    Ref<CanvasGroup> SelfGroup;
    Ref<UIRect> SelfRect, LeverRect;
    FIELDS(SelfGroup, SelfRect, LeverRect)

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task Fade_Async(bool _fade_in, float _time);
    static float GetAlphaRate();
    static bool IsFixed();
    static bool IsHideMode();
    void SetAlpha(float _alpha);
    void ChangePadScale();
    void CalcLeverProcDistance(float _scale);
    Vec2 GetFixedPosition(bool _is_upd_pos);
    void CenterLever();
    void SetLeverPosition(bool _is_fixed);
    bool IsTouch(eTouch _e);
    bool IsInitPositionDistance(bool _is_fixed) const;
    void FirstSetup();

    Ref<TouchManager> touch_m;
    int m_use_touch_id = -1;
    float m_lever_proc_min_dis = 0, m_lever_proc_max_dis = 0;  // pixels: dead zone and full travel
    Vec2 m_lever_vec;
    bool m_now_dash = false;
    TaskRef m_fade;
    bool m_fade_in_out = false;
};
