/*
 * Writes one row of the status panel from a pair of finished values, and derives the change
 * between them itself.
 */
#include "quartz/detail/Quartz_StatusNode.h"

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/status/TextNode.h"
#include "platform/interface/Text.h"

COMPONENT(Quartz_StatusNode)

void Quartz_StatusNode::Setup(int _number, Util_Game::sItemEff _eff, sValues _values) {
    const auto to_text = [&](int value) { return Util::ToText(value) + (_values.m_is_rate ? u"%" : u""); };
    const int change = _values.m_with - _values.m_without;
    m_sts_name->Set(
        FillText(LocaleTextNames::M_QUARTZ_EQP_DELTA_STS_ID, {{u"【値】", _number}, {u"【効果】", _eff.GetName()}}));
    m_sts_base_value->Set(to_text(_values.m_without));
    // Only a gain gets a plus: 120 without and 135 with the piece show +15, while no change shows
    // a bare 0.
    m_sts_add_value->Set((change > 0 ? u"+" : u"") + to_text(change));
    m_sts_add_value->SetColor(TextNode::GetChangeColor(change));
    m_sts_sum_value->Set(to_text(_values.m_with));
}
