/*
 * Adds what is special to a quartz to a card whose base class handles the rest. It reads the table
 * row and the inventory record from inherited members, then shows either the status part or the
 * skill part. The effects go into one text and into rows, and a template may have either, both or
 * neither.
 */
#include "quartz/detail/Quartz_Delta.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/OptionalParts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzEffectSum.h"
#include "quartz/QuartzIcons.h"
#include "quartz/QuartzPiece.h"

COMPONENT(Quartz_Delta)

using namespace LocaleTextNames;

void Quartz_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    // The base runs first, because the level is appended below to whatever name the card holds by
    // then. The name has to be set anew before each call, or the levels would pile up behind it.
    UI_EquipData_Delta::Set_Unique_Delta(_cnt_view_left);
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // A quartz without an inventory record is shown at level 1.
    const int level = m_sav_index >= 0 ? QuartzPiece(m_sav_index).m_level : 1;
    if (m_name && m_name_add_level_text) {
        m_name->Set(m_name->Get() + u" " +
                    MenuTexts::NowAndMax(M_QUARTZ_NODE_LEVEL_ID, level, load_m.Quartz_GetMaxLevel(m_item_id)));
    }
    if (m_icons) m_icons->Setup(m_item_id);
    ShowPart(m_delta_btn, true);

    const bool is_status = load_m.Quartz_IsStatus(m_item_id);
    ShowPart(m_sts_root, is_status);
    ShowPart(m_skl_root, !is_status);
    if (!is_status) return SetSkill(load_m.Quartz_GetSkillID(m_item_id, 0));
    // Each effect gets one total here, so the growth is merged into the base instead of being
    // listed apart as in QuartzEffectCard.
    SetStatus(QuartzEffectSum(m_item_id, level, QuartzEffectSum::eGrowth::RaisesBase));
}

void Quartz_Delta::SetStatus(const QuartzEffectSum& _sum) {
    const std::vector<QuartzEffectSum::sEntry>& entries = _sum.GetEntries();
    std::u16string summary;
    // Puts one effect on each line, with the line break before every effect but the first.
    for (const auto& entry : entries)
        summary += (summary.empty() ? u"" : u"\n") + entry.m_key.GetEqpText(entry.GetTotal());
    SetPartText(m_option_simple_text, entries.empty() ? GetLocaleText(ITEM_EFF_NONE_ID) : summary);

    for (size_t i = 0; i < m_sts_rows.size(); ++i) {
        Object& row = *m_sts_rows[i];
        // Effects beyond the last row still appear in the summary text above.
        row.SetActive(i < entries.size());
        if (!row.IsActive()) continue;
        const bool is_rate = eItemEff_Ext::EffectTypeIsRate(entries[i].m_key.m_eff);
        row.Child("caption")->Get<Text>()->Set(entries[i].m_key.GetName());
        row.Child("value")->Get<Text>()->Set(MenuTexts::Signed(entries[i].GetTotal(), is_rate));
    }
}

void Quartz_Delta::SetSkill(int _skl_id) {
    // A negative id means that there is no skill. The texts are then emptied, so that a card used
    // again does not keep the last name.
    const std::u16string name = _skl_id < 0 ? u"" : LoadDataManager::Instance()->Skl_GetName(_skl_id);
    SetPartText(m_option_simple_text,
                _skl_id < 0 ? u"" : FillText(M_QUARTZ_TOP_SIMPLE_DELTA_SKL_ID, {{u"【置換：スキル名】", name}}));
    SetPartText(m_skl_name, name);
    if (m_skl_icon) ItemUIDataView::SetIcon(*m_skl_icon, ItemUIDataView::eItemType::Skl, _skl_id);
}

void Quartz_Delta::Set_Unique_Delta_Empty() {
    UI_EquipData_Delta::Set_Unique_Delta_Empty();
    // A closed socket arrives as a special item id, and any other id here counts as a plain empty
    // socket.
    const bool is_closed = m_item_id == ItemUIDataView::EQP_LOCK_ID;
    ShowPart(m_delta_btn, false);
    // Set in both cases, so that the mark goes away when the same card later shows an open socket.
    ShowPart(m_closed_mark, is_closed);
    SetPartText(m_empty_text, GetLocaleText(is_closed ? M_QUARTZ_SLOT_LOCK_ID : UTIL_EMPTY_ID));
}
