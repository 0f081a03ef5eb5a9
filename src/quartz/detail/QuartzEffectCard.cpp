/*
 * Shows the effect of a quartz at a given level, either as a table of values or as its skill.
 * Setup switches one of the two parts on and the other off, and fills only the one that is shown.
 * The growth list is optional and is registered for both kinds.
 */
#include "quartz/detail/QuartzEffectCard.h"

#include "app/base/Util.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/skill/SkillDelta.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzEffectSum.h"
#include "quartz/detail/Quartz_Delta_Scroll.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(QuartzEffectCard)

namespace {

constexpr float SCROLL_PERCENT_A_FRAME = 2;

// A negative number brings its own minus, so only the others need a sign, and 0 becomes "+0".
std::u16string WithSign(int _val) { return (_val < 0 ? u"" : u"+") + Util::ToText(_val); }

/// Returns "+10", or "+10(+4)" once levels have added to it.
std::u16string GetValueText(const QuartzEffectSum::sEntry& _entry) {
    std::u16string text = WithSign(_entry.m_base);
    if (_entry.m_growth != 0) text += u"(" + WithSign(_entry.m_growth) + u")";
    // The percent sign follows the bracket, so a rate with base 10 and growth 4 reads "+10(+4)%".
    return eItemEff_Ext::EffectTypeIsRate(_entry.m_key.m_eff) ? text + u"%" : text;
}

}  // namespace

void QuartzEffectCard::Setup(int _id, int _index, int _level, bool _show_flg) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const bool is_status = load_m.Quartz_IsStatus(_id);
    m_sts_root->SetActive(is_status);
    m_skl_delta->Owner().SetActive(!is_status);
    if (m_scroll) m_scroll->Register(_id, _level);
    if (is_status) return SetEffectTable(_id, _level);
    // Both the record and the table row are passed on, since the record is -1 for a quartz that
    // nobody holds.
    m_skl_delta->Setup({._quartz_p = _index,
                        ._quartz_id = _id,
                        ._skl_id = load_m.Quartz_GetSkillID(_id, 0),
                        ._skip_sts_quartz = true,
                        ._show_pow = false,
                        ._show_range = false,
                        ._show_flg = _show_flg,
                        ._lv = _level});
}

void QuartzEffectCard::SetEffectTable(int _id, int _level) {
    // The growth is kept apart from the base here, since GetValueText prints the two separately.
    const QuartzEffectSum sum(_id, _level, QuartzEffectSum::eGrowth::ListsAll);
    for (size_t i = 0; i < m_sts_rows.size(); ++i) {
        Object& row = *m_sts_rows[i];
        // Rows without an entry are hidden, and entries beyond the last row are not shown.
        row.SetActive(i < sum.GetEntries().size());
        if (!row.IsActive()) continue;
        row.Child("caption")->Get<Text>()->Set(sum.GetEntries()[i].m_key.GetName());
        row.Child("value")->Get<Text>()->Set(GetValueText(sum.GetEntries()[i]));
    }
}

void QuartzEffectCard::HardkeyScroll() {
    if (!m_scroll) return;
    m_scroll->GetScrollRectCustom().HardkeyScroll(true, SCROLL_PERCENT_A_FRAME, false, 0,
                                                  ScrollRectCustom::eKeyAxis::Vertical);
}
