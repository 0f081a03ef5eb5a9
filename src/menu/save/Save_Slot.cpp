/*
 * Fills a row of the save menu from one slot's save data. Setup first finds out whether the slot
 * is used, and that answer steers the rest: an unused slot keeps its title but shows the text for
 * empty, and its play time and party are hidden. The party's cells are filled by Save_Chr.
 */
#include "menu/save/Save_Slot.h"

#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/save/MenuSaveController.h"
#include "menu/save/Save_Chr.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Save_Slot)

void Save_Slot::Setup(int _slot_p) {
    SaveDataManager* save_m = SaveDataManager::Instance();
    const bool is_used = save_m->Slot_IsExist(_slot_p, true);
    m_title->Set(MenuSaveController::GetSlotName(_slot_p));
    Util_Extension::UpdatePreferredSize(*m_title, true, false);
    m_clear->SetActive(is_used && save_m->Slot_IsClearData(_slot_p));
    m_auto_label->SetActive(_slot_p == MenuSaveController::SLOT_AUTO);

    // -1 marks an unused slot for both texts below.
    const int map = is_used ? save_m->Slot_GetMapID(_slot_p) : -1;
    const LoadDataManager* load_m = LoadDataManager::Instance();
    const int place = load_m->MapText_GetIndex(map);
    m_place_text->Set(map == -1 ? LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID)
                                : load_m->MapText_GetName(place));
    const int floor = is_used ? save_m->Slot_GetRogueLv(_slot_p) : 0;
    // A floor above 0 takes the place of the map's sub name; an unused slot gets a blank.
    m_place_sub_text->Set(floor > 0 ? MenuTexts::Floor(floor) : map == -1 ? u"" : load_m->MapText_GetSubName(place));

    m_time_icon->SetActive(is_used);
    m_time_text->Owner().SetActive(is_used);
    m_time_text->Set(SaveDataManager::User_GetPlayTimeString(save_m->Slot_GetPlayTime(_slot_p)));

    m_chr_space->SetActive(is_used);
    for (int i = 0; is_used && i < std::ssize(m_chrs); ++i) {
        const int id = save_m->Slot_GetChrID(_slot_p, i);
        // -1 marks a free place in the party; its cell is switched off because an earlier Setup
        // may have shown it.
        m_chrs[i]->Owner().SetActive(id != -1);
        if (id != -1) m_chrs[i]->Setup(_slot_p, i, id);
    }
}
