#pragma once

#include <functional>

#include "platform/object/Component.h"

class BattleRules;
class Chr_Aly;
class SkillDelta;
class SklScroll;

/// The window with a character's skills and the details of the selected one (fragment menu/SkillWindow), in battle and
/// on the status screen. The first press on a skill selects it, a second one confirms it.
/// The caller shows and hides the window's object; it must be shown before Setup.
class SkillUIController : public Component {
public:
    /// Leaves the window disabled. `_func_back` is called with true when the player goes back.
    void Initialize(std::function<void(bool)> _func_back, bool _use_back_filter);
    /// Lists a fighter's skills and enables the window. The fighter must outlive the window's use.
    void Setup(BattleRules& _btl, Chr_Aly& _aly);
    /// Lists a character's skills outside a battle and enables the window.
    void Setup(int _chr_id);
    /// Enables the window again as it was left.
    void SetEnableState() { m_enable = true; }
    /// Runs one frame of input. The pad's back key presses `_back_btn`, or without one the window's own back button.
    /// Returns false while the window is disabled.
    bool MainProc(Ref<Object> _back_btn = {});
    void Destroy();

    int m_ret_list_p = -1;  ///< the skill that was confirmed in this frame, or -1
    int m_ret_grp_p = -1;   ///< and its group

private:
    void SetDelta();

    Ref<Object> m_back_filter, m_back_btn;
    Ref<SklScroll> m_scroll;
    Ref<SkillDelta> m_delta;
    FIELDS(m_back_filter, m_scroll, m_delta)
    OPTIONAL(m_back_btn)

    bool m_enable = false;
    int m_chr_id = -1;
    const Chr_Aly* m_aly = nullptr;  // null outside a battle
    std::function<void(bool)> m_func_back;
};
