/*
 * Fills a log cell with a name, a fixed icon and a mark for new entries. The caller decides
 * whether icon and mark are visible.
 */
#include "menu/story/StoryNode.h"

#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"

COMPONENT(StoryNode)

void StoryNode::Setup(std::u16string_view _name, bool _has_icon, bool _is_new) {
    constexpr int STORY_ICON = 56;
    m_name->Set(_name);
    ItemUIDataView::SetIconDataAtTexture(*m_icon, STORY_ICON, Color(), UserCacheManager::eIconType::Other);
    m_icon->Owner().SetActive(_has_icon);
    m_new_icon->SetActive(_is_new);
}
