/*
 * Fills in one buff entry from its `m_buf` and sizes it to its content, so that the page's layout
 * can stack the entries.
 */
#include "menu/help/Help_Buff_Parts.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "battle/rules/eBuf_Ext.h"
#include "menu/help/Help_DeltaBase.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"

COMPONENT(Help_Buff_Parts)

void Help_Buff_Parts::PreSet() {
    constexpr float GAP = 10;
    m_buf_icon->SetSprite(UserCacheManager::Instance()->GetBuffIcon(m_buf));
    m_buf_name->Set(eBuf_Ext::GetName(m_buf));
    // Must come before the height is read below, as SetText fits the text's rectangle.
    Help_DeltaBase::SetText(*m_buf_text, eBuf_Ext::GetHelpText(m_buf));
    // Icon and name stand side by side, so the taller one counts: an icon of 40, a name of 30 and
    // a text of 60 give 40 + 60 + 10 = 110.
    const float head = std::max(m_buf_icon->Place().Size().y, m_buf_name->Place().Size().y);
    Util_Extension::SetSizeDeltaH(*Get<UIRect>(), head + m_buf_text->Place().Size().y + GAP);
}
