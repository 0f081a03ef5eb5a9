/*
 * Chooses between the empty look, the status rows and the skill for one socket, and fills only the
 * part that it shows.
 */
#include "quartz/detail/MenuQuartzDelta.h"

#include "masterdata/LoadDataManager.h"
#include "menu/skill/SkillDelta.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"
#include "quartz/detail/Quartz_StatusDelta.h"

COMPONENT(MenuQuartzDelta)

void MenuQuartzDelta::Setup(int _chr_id, int _slot, int _index, const std::vector<int>& _bonuses) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // The index is tested before the piece is read, since -1 and TAKE_OFF name no inventory
    // record.
    const int id = QuartzSockets::IsPiece(_index) ? QuartzPiece(_index).m_id : -1;
    // Without a piece both are false, so the skill needs its own test of the id and is not just
    // the opposite of the status.
    const bool is_status = id >= 0 && load_m.Quartz_IsStatus(id), is_skill = id >= 0 && !is_status;
    m_empty_root->SetActive(id < 0);
    m_sts_delta->Owner().SetActive(is_status);
    m_skl_delta->Owner().SetActive(is_skill);
    if (is_status) m_sts_delta->Setup(_chr_id, _slot, _index);
    if (!is_skill) return;
    m_skl_delta->Setup({._chr_id = _chr_id,
                        ._quartz_p = _index,
                        ._skl_id = load_m.Quartz_GetSkillID(id, 0),
                        ._skl_grp = _slot,
                        ._bonus_list = _bonuses});
}
