/*
 * Builds a titled group by making one node for each bonus and then laying it out from the inside
 * to the outside.
 */
#include "quartz/bonus/Quartz_BonusGroup.h"

#include "app/locale/LocaleTextNames.h"
#include "platform/asset/Template.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "quartz/bonus/Quartz_BonusNode.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(Quartz_BonusGroup)

void Quartz_BonusGroup::Setup(int _title_id, const std::vector<int>& _bonuses, const Template& _node_prefab) {
    constexpr float LINE_GAP = 20;
    m_title->Set(LocaleTextNames::GetLocaleText(_title_id));
    // The line begins 20 after the title, so a title 100 wide puts its left end at 120.
    m_line->SetOffsets({m_title->PreferredWidth() + LINE_GAP, m_line->OffsetMin().y}, m_line->OffsetMax());
    for (const int id : _bonuses) _node_prefab.Make(&m_content_layout->Owner()).Get<Quartz_BonusNode>()->SetUp(id);
    m_content_layout->RunLayout();
    // The outer layout depends on the size of the content, so it runs second.
    Get<DirectionalLayoutGroupCustom>()->RunLayout();
}
