/*
 * Counts the leader's steps inside one area and says when a fight starts. Register loads the
 * area's settings from the master data, though a dungeon floor takes its table id from the save
 * data. IsEncnt then expects one call per step, lets IsEncNeed decide whether the step counts, and
 * runs m_step_cur up to a drawn limit, m_step. Both start afresh after an encounter and on
 * Register.
 */
#include "field/map/objects/EncountController.h"

#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

COMPONENT(EncountController)

namespace {

bool Fits(eEncnt_Type area, eRider rider, bool is_step_umi) {
    if (rider == eRider::Ruro) return area == eEncnt_Type::Ruro;
    return area == (rider == eRider::Didoze && is_step_umi ? eEncnt_Type::Umi : eEncnt_Type::Riku);
}

}  // namespace

void EncountController::OnCreate() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Encnt_Entry(*this);
}

void EncountController::OnDestroy() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Encnt_Remove(*this);
}

void EncountController::Register(int _ctrl_p, bool _new_entry) {
    m_ctrl_p = _ctrl_p;
    if (_new_entry) CharacterManager::Instance()->Encnt_Entry(*this);
    StepReset();
    // An object without an area stops here with older settings still in its fields; IsEncNeed
    // turns it down by the -1.
    if (_ctrl_p == -1) return;

    const LoadDataManager& data = *LoadDataManager::Instance();
    const bool is_floor = _ctrl_p == ROGUE_CHECKER;
    m_coll_all = is_floor || data.Encnt_List_IsAllCollision(_ctrl_p);
    if (!m_coll_all) m_coll_rect = data.Encnt_List_GetRect(_ctrl_p);
    m_tbl_id = is_floor ? SaveDataManager::Instance()->Rogue_GetEnyTbl() : data.Encnt_List_GetTblID(_ctrl_p);
    m_tbl_type = is_floor ? eEncnt_Type::Riku : data.Encnt_List_GetType(_ctrl_p);
    for (int slot = 0; int& flag : m_disable_flgs) flag = is_floor ? 0 : data.Encnt_List_GetDisableFlg(_ctrl_p, slot++);

    m_step_min = m_step_max = 0;
    // The first row with the table's id wins; with no such row both limits stay 0.
    for (int row = 0; row < data.Encnt_Tbl_GetLength(); ++row) {
        if (data.Encnt_Tbl_GetCtrlID(row) != m_tbl_id) continue;
        m_step_min = data.Encnt_Tbl_GetRate_Min(row);
        m_step_max = data.Encnt_Tbl_GetRate_Max(row);
        break;
    }
}

void EncountController::StepReset() {
    m_step = NOT_DRAWN;
    m_step_cur = 0;
}

bool EncountController::IsEncnt(const Rect& _other_rect, eRider _rider, bool _is_step_umi) {
    if (!IsEncNeed(_other_rect, _rider, _is_step_umi)) return false;
    if (m_step == NOT_DRAWN) {
        m_step = Random::Int(m_step_min, m_step_max + 1);  // this step counts as number zero
    } else {
        // With a drawn limit of 2, the first step leaves m_step_cur at 0, the second makes it 1,
        // and the third makes it 2 and fires.
        ++m_step_cur;
    }
    if (m_step_cur < m_step && !CharacterManager::Instance()->Encnt_IsOneStepEncnt()) return false;
    StepReset();
    return true;
}

bool EncountController::IsEncNeed(const Rect& _other_rect, eRider _rider, bool _is_step_umi) const {
    const auto disables = [](int flag) { return flag != 0 && EventManager::Instance()->CheckFlg(flag); };
    return m_ctrl_p != -1 && std::ranges::none_of(m_disable_flgs, disables) && Fits(m_tbl_type, _rider, _is_step_umi) &&
           IsOverlap(_other_rect);
}

bool EncountController::IsOverlap(const Rect& _other_rect) const {
    return m_coll_all || m_coll_rect.Overlaps(_other_rect);
}
