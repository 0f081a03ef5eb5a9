/*
 * Fills one row of the growth list with what a quartz gains at one level, read from the growth
 * table by the quartz's growth number and the step of that level.
 */
#include "quartz/detail/Quartz_Delta_LV_Node.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/common/CellText.h"

COMPONENT(Quartz_Delta_LV_Node)

using namespace LocaleTextNames;

void Quartz_Delta_LV_Node::Setup(int _id, int _row_level, int _quartz_level) {
    SetCellTextGray(*m_text, _quartz_level < _row_level);
    // A row level of -1 lies below any quartz level, so without the first test the placeholder row
    // would count as reached.
    m_reached->SetActive(_row_level >= 0 && _row_level <= _quartz_level);
    if (_row_level < 0) return m_text->Set(GetLocaleText(UTIL_EMPTY_ID));

    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int grow = load_m.Quartz_GetItemGrow(_id), step = TableLayout::StepToLevel(_row_level);
    const std::u16string effect = eItemEff_Ext::GetEqpText(
        load_m.ItemGrow_GetItemEff(grow, step), load_m.ItemGrow_GetVal(grow, step), load_m.ItemGrow_GetAdd(grow, step));
    m_text->Set(
        FillText(M_QUARTZ_DELTA_LEVEL_EFFCT_ID, {{u"【置換：レベル】", _row_level}, {u"【置換：効果】", effect}}));
}
