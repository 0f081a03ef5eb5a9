/*
 * Runs the skill window: a Setup fills the list and the panel, then MainProc handles one frame of
 * input at a time and reports a confirmed skill through the two public fields. Whether m_aly is
 * set decides if the panel takes its bonuses from the fighter or from the save data, so both
 * Setups assign it.
 */
#include "menu/skill/SkillUIController.h"

#include "battle/rules/Chr_Aly.h"
#include "menu/skill/SkillDelta.h"
#include "menu/skill/SklScroll.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(SkillUIController)

void SkillUIController::Initialize(std::function<void(bool)> _func_back, bool _use_back_filter) {
    m_enable = false;
    m_func_back = std::move(_func_back);
    m_back_filter->SetActive(_use_back_filter);
}

void SkillUIController::Destroy() {
    m_enable = false;
    m_func_back = nullptr;
    m_aly = nullptr;
}

void SkillUIController::Setup(BattleRules& _btl, Chr_Aly& _aly) {
    m_enable = true;
    m_aly = &_aly;
    m_scroll->Register(_btl, _aly);
    SetDelta();
}

void SkillUIController::Setup(int _chr_id) {
    m_enable = true;
    m_aly = nullptr;
    m_chr_id = _chr_id;
    m_scroll->Register(_chr_id);
    SetDelta();
}

void SkillUIController::SetDelta() {
    const auto [id, group] = m_scroll->GetSelected();
    if (m_aly) return m_delta->Setup(*m_aly, id, group);
    m_delta->Setup(SkillDelta::GetChrSkill(m_chr_id, id, group));
}

bool SkillUIController::MainProc(Ref<Object> _back_btn) {
    // Reset before the check for a disabled window, so that a confirmation never outlasts its
    // frame.
    m_ret_list_p = m_ret_grp_p = -1;
    if (!m_enable) return false;
    PadShortcuts({{GamePadController::Key::Cross, _back_btn ? _back_btn : m_back_btn}});
    m_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        m_enable = false;
        // Calls a copy, which stays valid if the callback clears or replaces m_func_back.
        if (const auto back = m_func_back) back(true);
        return true;
    }
    const EntryScroll::ePress press = m_scroll->Press(select, group);
    if (press == EntryScroll::ePress::Other) SetDelta();
    if (press == EntryScroll::ePress::Same) {
        m_ret_list_p = select;
        m_ret_grp_p = group;
    }
    return true;
}
