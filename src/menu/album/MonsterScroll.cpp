/*
 * Fills the album's list: AlbumOrder picks and sorts the rows, Rebuild makes them entries, and
 * SetCell writes a caption from an entry's row and place.
 */
#include "menu/album/MonsterScroll.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/AlbumOrder.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(MonsterScroll)

namespace {

std::u16string GetCaption(int _row, int _number) {
    using namespace LocaleTextNames;
    // The single cell of an empty list has row -1, which must not reach the lookups below.
    if (_row < 0) return GetLocaleText(UTIL_EMPTY_ID);
    const bool is_met = SaveDataManager::Instance()->Mnstr_IsRelease(_row);
    // Numbers up to 9 get a leading zero: place 0 gives "No.01", place 11 gives "No.12".
    return (_number <= 9 ? u"No.0" : u"No.") + Util::ToText(_number) + u"  " +
           (is_met ? LoadDataManager::Instance()->Mnstr_GetName(_row) : GetLocaleText(M_MONSTER_EMPTY_LIST_ID));
}

}  // namespace

void MonsterScroll::CreateMonsterList() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const auto album_of = [&](int row) { return load_m.Mnstr_GetAlbum(row); };
    Rebuild(AlbumOrder::GetNumberedRows(load_m.Mnstr_GetLength(), album_of), BTN_GP_LIST);
}

void MonsterScroll::SetCell(Object& _cell, sListEntry _entry, int _place) {
    _cell.Child("name")->Get<Text>()->Set(GetCaption(_entry.m_index, _place + 1));
}
