/*
 * Lists either chapters or quests through one scroll. Register stores the type, and the name and
 * new-mark methods use it to pick the matching data source, so an index is only valid together
 * with the current type.
 */
#include "menu/story/StoryScroll.h"

#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/story/StoryNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(StoryScroll)

void StoryScroll::Register(eList _type) {
    // Set before the rebuild, because SetCell reads it through GetName and IsNew.
    m_list_type = _type;
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    std::vector<int> rows;
    _type == eList::Qst ? load_m.Qst_StoreIndex(rows) : load_m.Story_StoreIndex(rows);
    Rebuild(rows, BTN_GP_LIST);
}

std::u16string StoryScroll::GetName(int _p) const {
    if (_p < 0) return LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID);
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    return m_list_type == eList::Qst ? load_m.Qst_GetName(_p) : load_m.Story_GetName(_p, true);
}

bool StoryScroll::IsNew(int _p) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    return m_list_type == eList::Qst ? save_m.Qst_IsNew(_p) : save_m.Story_IsNew(_p);
}

void StoryScroll::ClearNewFlg(int _p) const {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    m_list_type == eList::Qst ? save_m.Qst_NewOff(_p) : save_m.Story_NewOff(_p);
}

void StoryScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    const int p = _entry.m_index;
    // The sign test comes first, so IsNew is not asked about -1; such a cell has the "none" name
    // without icon or mark.
    _cell.Get<StoryNode>()->Setup(GetName(p), p >= 0, p >= 0 && IsNew(p));
}
