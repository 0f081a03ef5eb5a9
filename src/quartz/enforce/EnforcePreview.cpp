/*
 * Shows the base, the experience that its materials give, and its state before and after. Setup
 * copies the table rows of the materials, and TurnPage spreads them over a fixed set of icons. The
 * arrows and the button only raise events here; the owner reads them and calls TurnPage.
 */
#include "quartz/enforce/EnforcePreview.h"

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzIcons.h"
#include "quartz/QuartzPiece.h"
#include "quartz/enforce/EnforceMaterials.h"
#include "quartz/enforce/MenuQuartzEnforce_Delta.h"
#include "savedata/SaveEnums.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(EnforcePreview)

void EnforcePreview::Setup(const EnforceMaterials& _materials) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const QuartzPiece base(_materials.GetBaseIndex());
    m_base_icons->Setup(base.m_id);
    m_base_type->Set(load_m.Item_GetType(eItem_Type::Quartz, base.m_id));
    m_base_name->Set(load_m.Item_GetName(eItem_Type::Quartz, base.m_id));
    m_before->Setup(base.m_index, 0, false);
    m_after->Setup(base.m_index, _materials.GetExp(), false);
    m_mat_exp->Set(FillText(LocaleTextNames::M_QUARTZ_ENFORCE_EXP_ID, {{u"【値】", _materials.GetExp()}}));

    m_mat_ids = _materials.GetIDs();
    m_arrow_left->SetActive(GetPageCount() > 1);
    m_arrow_right->SetActive(GetPageCount() > 1);
    m_page = 0;
    // A step of 0 fills the icons of the first page, which needs m_mat_ids to be set already.
    TurnPage(0);
    m_btn_root->Initialize();
}

int EnforcePreview::GetPageCount() const {
    // Rounds up: 21 materials on 10 icons give (21 + 9) / 10 = 3 pages.
    return static_cast<int>((m_mat_ids.size() + m_mat_icons.size() - 1) / m_mat_icons.size());
}

void EnforcePreview::TurnPage(int _step) {
    // An empty list would make the upper end -1, so Setup needs at least one material.
    m_page = Util::Clamp_Loop(m_page + _step, 0, GetPageCount() - 1);
    size_t place = static_cast<size_t>(m_page) * m_mat_icons.size();
    for (const Ref<QuartzIcons>& icons : m_mat_icons) {
        // Icons after the last material are hidden, as on a last page that is only partly filled.
        icons->Owner().SetActive(place < m_mat_ids.size());
        if (place < m_mat_ids.size()) icons->Setup(m_mat_ids[place++]);
    }
}

void EnforcePreview::KeyProc() {
    PadShortcuts({{GamePadController::Key::L1, m_arrow_left}, {GamePadController::Key::R1, m_arrow_right}});
    m_before->MoveProc();
    m_after->MoveProc();
    m_btn_root->KeyProc();
}

void EnforcePreview::LiftPanels(bool _lift) {
    m_before->Get<Canvas>()->SetOverride(_lift);
    m_after->Get<Canvas>()->SetOverride(_lift);
}

void EnforcePreview::LiftButton(bool _lift) { m_btn_root->Get<Canvas>()->SetOverride(_lift); }
