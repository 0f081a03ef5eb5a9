/*
 * Writes the level and main value of a piece of gear. Set_Unique_Delta shows the level from the
 * save data, or 1 without a save entry, and the base value. Update_Delta rewrites both for a given
 * level and adds the raise, which rests on the GetEnforcedVal of the subclass.
 */
#include "menu/detail/Gear_Delta.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/OptionalParts.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Gear_Delta)

using namespace LocaleTextNames;

namespace {

std::u16string ValueText(int _val) { return FillText(ITEM_EFF_FORMAT_ID, {{u"【値】", _val}}); }

}  // namespace

void Gear_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    UI_EquipData_Delta::Set_Unique_Delta(_cnt_view_left);
    SetLevel(m_sav_index < 0 ? 1 : SaveDataManager::Instance()->Item_GetLevel(GetItemType(), m_sav_index));
    SetPartText(m_main_val, ValueText(LoadDataManager::Instance()->Item_GetVal(GetItemType(), m_item_id)));
}

void Gear_Delta::Update_Delta(int _level) {
    SetLevel(_level);
    const int base = LoadDataManager::Instance()->Item_GetVal(GetItemType(), m_item_id);
    // With a base of 20 and 26 at this step, the text for 20 is followed by "(+6)".
    SetPartText(m_main_val,
                ValueText(base) + MenuTexts::Raise(GetEnforcedVal(TableLayout::StepToLevel(_level)) - base));
}

void Gear_Delta::SetLevel(int _level) {
    // The pair of level and maximum goes in where the format expects a single level.
    const std::u16string levels = MenuTexts::NowAndMax(STS_LEFT_MAX_ID, _level, MAX_LEVEL);
    SetPartText(m_level_text, FillText(STS_LEVEL_ID, {{u"【レベル】", levels}}));
}
