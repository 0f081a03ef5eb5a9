/*
 * Fills the cell of one party member in a save slot: name and level come from the slot's save
 * data, the portrait from the figure cached under the character's id.
 */
#include "menu/save/Save_Chr.h"

#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "effects/Create_XmlAnim.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Save_Chr)

void Save_Chr::Setup(int _slot_p, int _slot_chr_p, int _id) {
    constexpr int LARGE_CHR = 3;
    const SaveDataManager* save_m = SaveDataManager::Instance();
    const std::u16string& name = save_m->Slot_GetChrName(_slot_p, _slot_chr_p);
    // An empty name in the slot gives way to the master name.
    m_name->Set(name.empty() ? LoadDataManager::Instance()->Chr_GetName(_id) : name);
    m_level->Set(u"Lv." + Util::ToText(save_m->Slot_GetChrLv(_slot_p, _slot_chr_p)));

    const auto xml = UserCacheManager::Instance()->PartySaveXmls_Get(_id);
    // Without a cached figure, the portrait of an earlier Setup goes, since it may show somebody
    // else.
    if (!xml) {
        if (m_anim_create) m_anim_create->DestroyNow();
        return;
    }
    Object* root = (_id == LARGE_CHR ? m_anim_root_large : m_anim_root).Get();
    using Tw_XmlAnim::Tw_XmlAnim_Ctrl;
    Util_Game::Create_XmlAnim(*root, m_anim_create, xml, Tw_XmlAnim_Ctrl::eViewType::RawImage, 0, 0);
}
