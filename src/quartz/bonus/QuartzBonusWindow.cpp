/*
 * Fills a fixed set of nodes with the first bonuses, hides the nodes left over and writes how many
 * bonuses did not fit.
 */
#include "quartz/bonus/QuartzBonusWindow.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "platform/interface/Text.h"
#include "quartz/bonus/Quartz_BonusNode.h"

COMPONENT(QuartzBonusWindow)

void QuartzBonusWindow::Setup(const std::vector<int>& _bonuses) {
    m_empty_space->SetActive(_bonuses.empty());
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        m_nodes[i]->Owner().SetActive(i < _bonuses.size());
        if (i < _bonuses.size()) m_nodes[i]->SetUp(_bonuses[i]);
    }
    // Signed, since 2 bonuses on 3 nodes give -1, which leaves the text empty.
    const auto hidden = static_cast<int>(std::ssize(_bonuses) - std::ssize(m_nodes));
    m_over_text->Set(hidden > 0 ? FillText(LocaleTextNames::M_QUARTZ_BONUS_OVER_ID, {{u"【値】", hidden}}) : u"");
}
