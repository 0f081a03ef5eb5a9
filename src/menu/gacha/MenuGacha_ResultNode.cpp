/*
 * Fills a result cell from one entry of a prize table. Setup looks the prize up by table and
 * entry, then passes its icon, rank, name and count to the parts of the cell. Cells are reused:
 * SetEmpty hides one and Setup shows it again.
 */
#include "menu/gacha/MenuGacha_ResultNode.h"

#include "app/base/Util.h"
#include "app/locale/LocaleFontNames.h"
#include "menu/detail/ItemUIDataView.h"
#include "menu/gacha/GachaPrize.h"
#include "menu/gacha/RankStars.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"

COMPONENT(MenuGacha_ResultNode)

void MenuGacha_ResultNode::Setup(int _tbl, int _entry, int _cnt, bool _isOver) {
    using namespace LocaleFontNames;
    const sGachaPrize prize(_tbl, _entry);
    Owner().SetActive(true);
    // The select index takes the item id, while the icon below is found by type and row.
    SelectIndex = prize.m_item_id;
    ItemUIDataView::SetIcon(*m_icon, prize.m_type, prize.m_row);
    m_stars->Setup(prize.m_rarity);
    m_name->Set(prize.GetName());
    m_count->Set(u"x" + Util::ToText(_cnt));
    m_sold->SetActive(_isOver);
    for (const Ref<Text>& text : {m_name, m_count})
        text->SetColor(GetLocaleFont_Color(_isOver ? UTIL_COLOR_RED_ID : UTIL_COLOR_BROWN_ID));
}
