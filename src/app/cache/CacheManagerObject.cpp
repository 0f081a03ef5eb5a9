/*
 * Searches the guide list from the front, so the first entry for a key wins and an unlisted key
 * gives null.
 */
#include "app/cache/CacheManagerObject.h"

#include "platform/draw/Sprite.h"

SETTINGS(CacheManagerObject)

std::shared_ptr<Sprite> CacheManagerObject::HardKeyGuide_GetSprite(GamePadController::Key _key) const {
    const auto found = std::ranges::find(m_hardkey_guideList, _key, &HardKeyGuide::m_key);
    return found == m_hardkey_guideList.end() ? nullptr : found->m_key_sprite;
}
