#pragma once

#include <optional>

#include "platform/object/Clock.h"
#include "platform/object/Component.h"

class PadController;
class SpriteRenderer;

/// Steers the leader by the keys, and by what the settings choose for the screen: the stick, a tap on the place to go
/// to, or a finger that is held. It shows the markers of a tap and plays the footsteps.
class LeaderInput : public Component {
public:
    /// Reads one frame of input. `_front_check` says that the check button was pressed.
    void PlayerMove(bool _front_check);
    void SetGuideSpriteDisable();
    /// Hides the stick at once and forgets the finger.
    void PadReset();

    bool m_move_step_se_enable = true;
    Ref<PadController> m_pad;
    Ref<SpriteRenderer> m_move_guide_moving;   ///< under the finger
    Ref<SpriteRenderer> m_move_guide_fix;      ///< on the goal
    Ref<SpriteRenderer> m_move_guide_fix_eff;  ///< the pulse over the goal
    FIELDS(m_move_guide_moving, m_move_guide_fix, m_move_guide_fix_eff)
    OPTIONAL(m_pad)

protected:
    void OnStart() override { SetGuideSpriteDisable(); }

private:
    /// What the finger went down on.
    enum class eTouched { Nothing, Ground, EventIcon, ChestIcon };

    void Click();
    void BeginTouch();
    void FollowTouchOnIcon();
    void FollowTouchOnGround();
    void StartRoute(Vec2 _goal);
    void UpdatePulse();
    void SeProc(bool _now_dash);

    eTouched m_touched = eTouched::Nothing;
    int m_touched_icon = -1;
    Ramp m_pulse;
    std::optional<double> m_move_se_prev_time;
};
