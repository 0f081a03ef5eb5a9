/*
 * Adds what is particular to a weapon after the base class has filled the common parts. It works
 * from m_item_id, which Setup has settled by then.
 */
#include "menu/detail/Wpn_Delta.h"

#include "app/cache/UserCacheManager.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/OptionalParts.h"
#include "platform/interface/Image.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Wpn_Delta)

void Wpn_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    Gear_Delta::Set_Unique_Delta(_cnt_view_left);
    if (m_elem_icon) SetElem();
    SetFaces();
    ShowPart(m_delta_btn, LoadDataManager::Instance()->Wpn_IsShowDelta(m_item_id));
}

int Wpn_Delta::GetEnforcedVal(int _step) const {
    return LoadDataManager::Instance()->Wpn_GetEnforceAdd(m_item_id, _step);
}

void Wpn_Delta::SetElem() {
    using Util_Game::eElem;
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // The element belongs to the weapon's skill, not to the weapon's own row.
    const eElem elem = load_m.Skl_GetElem(load_m.Wpn_GetSkl(m_item_id));
    m_elem_icon->SetSprite(UserCacheManager::Instance()->GetElemIcon(elem));
    m_elem_icon->Owner().SetActive(elem > eElem::Normal && elem < eElem::Max);
}

void Wpn_Delta::SetFaces() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    auto face = m_eqp_icons.begin();
    // The image moves on only after a match, so the faces stand without gaps. If characters 0 and
    // 2 fit, they take the first two images. Matches beyond the last image are left out.
    for (int chr = 0; chr < load_m.Chr_GetLength() && face != m_eqp_icons.end(); ++chr) {
        const bool fights = SaveDataManager::Instance()->Chr_IsEntry(chr) && load_m.Chr_IsCanEntryBattle(chr);
        if (!fights || !load_m.Chr_IsGoodWpn(chr, m_item_id)) continue;
        (*face)->SetSprite(UserCacheManager::Instance()->GetChrEquipFace(chr));
        (*face++)->Owner().SetActive(true);
    }
    // Hides the images that an earlier weapon may have filled.
    for (; face != m_eqp_icons.end(); ++face) (*face)->Owner().SetActive(false);
}
