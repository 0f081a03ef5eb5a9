/*
 * Fills the two skill panels of the popup independently, then adjusts the arrow and the layout to
 * what is shown.
 */
#include "menu/equip/SkillComparison.h"

#include "masterdata/LoadDataManager.h"
#include "menu/skill/SkillDelta.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(SkillComparison)

namespace {

/// Returns whether the panel is shown.
bool ShowWeapon(SkillDelta& _panel, int _wpn) {
    const bool has_skill = _wpn >= 0 && LoadDataManager::Instance()->Wpn_IsShowDelta(_wpn);
    _panel.Owner().SetActive(has_skill);
    // A hidden panel is not filled and keeps its former content.
    if (has_skill) _panel.SetupWeapon(_wpn);
    return has_skill;
}

}  // namespace

void SkillComparison::Setup(int _prev_wpn, int _next_wpn) {
    SetEnable(true);
    const bool shows_prev = ShowWeapon(*m_skl_delta_prev, _prev_wpn);
    const bool shows_next = ShowWeapon(*m_skl_delta_after, _next_wpn);
    m_skl_arrow->SetActive(shows_prev && shows_next);
    // Runs last, when it is settled which panels and whether the arrow are shown.
    m_skl_layout->RunLayout();
}
