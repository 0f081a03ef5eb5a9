/*
 * Fills a character's panel from the master and save data and passes over parts that the template
 * lacks. Setup comes before Setup_Sts, because it prepares the status rows that the other gear is
 * compared with.
 */
#include "menu/status/Chara_Delta.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/OptionalParts.h"
#include "menu/common/PartyFigure.h"
#include "menu/status/Chara_StatusList.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Chara_Delta)

void Chara_Delta::Setup(int _chr_id, bool _same_skip) {
    Owner().SetActive(_chr_id >= 0);
    if (_chr_id < 0 || (_same_skip && _chr_id == m_chr_id)) return;
    m_chr_id = _chr_id;
    m_name->Set(LoadDataManager::Instance()->Chr_GetName(_chr_id));
    SetPartText(m_level, MenuTexts::Level(SaveDataManager::Instance()->Chr_GetLv(_chr_id)));
    // The figure's size is the index, 0 for most and 1 for the large one.
    if (!m_anim_roots.empty())
        PartyFigure::Show(*m_anim_roots.at(PartyFigure::IsLarge(_chr_id)), m_create_space, _chr_id);
    SetExp();
    if (m_sts) m_sts->Setup(_chr_id);
}

void Chara_Delta::Setup_Sts(const sEqpSet& _eqp) {
    if (m_sts) m_sts->Compare(_eqp);
}

void Chara_Delta::SetExp() {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const int level = save_m.Chr_GetLv(m_chr_id);
    const int need = LoadDataManager::Instance()->EXP_GetNextNeedVal(level, m_chr_id);
    // At the highest level exp is set equal to need, which leaves 0 to go and a full gauge. Below
    // it, 30 of 120 shows 90 and fills a quarter.
    const int exp = level < ConstantName::CHR_LV_MAX ? save_m.m_chr_i[static_cast<size_t>(m_chr_id)][CHR_I_EXP] : need;
    SetPartText(m_exp_text, Util::ToText(std::max(0, need - exp)));
    if (m_exp_gauge) m_exp_gauge->SetFill(exp >= need ? 1 : static_cast<float>(exp) / static_cast<float>(need));
}
