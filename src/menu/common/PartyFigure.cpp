/*
 * Swaps a character's figure: the old one goes first, then a new one is built if the cache has its
 * animation. A negative id never reaches the cache.
 */
#include "menu/common/PartyFigure.h"

#include "app/cache/UserCacheManager.h"
#include "effects/Create_XmlAnim.h"

void PartyFigure::Show(Object& _parent, Ref<Object>& _figure, int _chr_id) {
    if (_figure) _figure->DestroyNow();
    const UserCacheManager::XmlAnim xml =
        _chr_id < 0 ? nullptr : UserCacheManager::Instance()->PartyXmls_Get_AtID(_chr_id);
    if (xml) Util_Game::Create_XmlAnim(_parent, _figure, xml, Tw_XmlAnim::Tw_XmlAnim_Ctrl::eViewType::RawImage, 0, 0);
}
