/*
 * Answers queries about the monster album, quests, story entries, shop stock and treasures from
 * the loaded master tables. The getters pair a row number with a schema column and pass both to
 * shared readers such as Int, Text and Enum, so they hold no state of their own. Text meant for
 * display is also converted here: line breaks, colour marks and placeholders are replaced in a new
 * string. The methods that fill a list append to the caller's vector, and some of them also
 * consult the save data or flags.
 */
#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

// Digits in a colour code. The length guard, the copy and the erase in Qst_GetText all rely on
// this one value.
constexpr size_t COLOR_LENGTH = 6;

}  // namespace

int LoadDataManager::Mnstr_GetLength() const { return At(MONSTER_ALBUM["id"]).Length(); }
int LoadDataManager::Mnstr_GetAlbum(int _p) const { return Int(_p, MONSTER_ALBUM["album"]); }
// The trailing return type lets eElem be looked up in the scope of the class.
auto LoadDataManager::Mnstr_GetElem(int _p) const -> eElem { return Enum<eElem>(_p, MONSTER_ALBUM["element"]); }
int LoadDataManager::Mnstr_GetDropID_Item(int _p) const { return Int(_p, MONSTER_ALBUM["drop"]); }
int LoadDataManager::Mnstr_GetEffX(int _p) const { return Int(_p, MONSTER_ALBUM["x"]); }
int LoadDataManager::Mnstr_GetEffY(int _p) const { return Int(_p, MONSTER_ALBUM["y"]); }
Vec3 LoadDataManager::Mnstr_GetEffScale(int _p) const {
    const float scale = Hundredths(_p, MONSTER_ALBUM["scale"]);
    return {scale, scale, scale};
}
const std::u16string& LoadDataManager::Mnstr_GetName(int _p) const { return Text(_p, MONSTER_ALBUM["name"]); }
const std::u16string& LoadDataManager::Mnstr_GetPlace(int _p) const { return Text(_p, MONSTER_ALBUM["place"]); }
const std::u16string& LoadDataManager::Mnstr_GetEff(int _p) const { return Text(_p, MONSTER_ALBUM["effect"]); }
// Returned by value, since the line break conversion produces a new string, while the plain texts
// above are handed out by reference.
std::u16string LoadDataManager::Mnstr_GetFlavor(int _p) const {
    return Util::ConvLineBreak(Text(_p, MONSTER_ALBUM["flavor"]));
}

int LoadDataManager::Qst_GetLength() const { return At(QUEST["name"]).Length(); }
int LoadDataManager::Qst_GetGold(int _id) const { return Int(_id, QUEST["gold"]); }
int LoadDataManager::Qst_GetReleaseFlg(int _id) const { return Int(_id, QUEST["release"]); }
int LoadDataManager::Qst_GetClearFlg(int _id) const { return Int(_id, QUEST["clear"]); }
int LoadDataManager::Qst_GetRewardFlg(int _id) const { return Int(_id, QUEST["reward"]); }
int LoadDataManager::Qst_GetDisableFlg(int _id) const { return Int(_id, QUEST["lost"]); }
auto LoadDataManager::Qst_GetClearType(int _id) const -> eQstClear { return Enum<eQstClear>(_id, QUEST["condition"]); }
int LoadDataManager::Qst_GetClearVal(int _id) const { return Int(_id, QUEST["value"]); }
int LoadDataManager::Qst_GetItem(int _id) const { return Int(_id, QUEST["item"]); }
int LoadDataManager::Qst_GetWarnig(int _id) const { return Int(_id, QUEST["warning"]); }
const std::u16string& LoadDataManager::Qst_GetName(int _id) const { return Text(_id, QUEST["name"]); }
const std::u16string& LoadDataManager::Qst_GetSize(int _id) const { return Text(_id, QUEST["size"]); }
const std::u16string& LoadDataManager::Qst_GetMap(int _id) const { return Text(_id, QUEST["map"]); }
const std::u16string& LoadDataManager::Qst_GetEff(int _id) const { return Text(_id, QUEST["effect"]); }
const std::u16string& LoadDataManager::Qst_GetHint(int _id) const { return Text(_id, QUEST["hint"]); }

// Turns the colour marks into rich text tags. For example "a%xFF0000b%z" becomes
// "a<color=#FF0000>b</color>".
std::u16string LoadDataManager::Qst_GetText(int _id) const {
    std::u16string text = Util::ConvLineBreak(Text(_id, QUEST["text"]));
    // "%x" and six digits begin a colour, "%z" ends it. A text has one colour.
    const size_t color = text.find(u"%x");
    // The npos test must come first. After a match the two characters of the mark exist, so the
    // subtraction cannot wrap below zero. With fewer than six characters after it, the mark stays
    // as it is.
    if (color != text.npos && text.size() - color - 2 >= COLOR_LENGTH) {
        // Copied before the erase below, which changes text in place and would lose the digits.
        const std::u16string digits = text.substr(color + 2, COLOR_LENGTH);
        text = Util::ReplaceText(text.erase(color + 2, COLOR_LENGTH), u"%x", u"<color=#" + digits + u">");
    }
    return Util::ReplaceText(text, u"%z", u"</color>");
}

// The columns are read as whole numbers, and the casts are required because a braced list does not
// allow narrowing from int to float.
Vec2 LoadDataManager::Qst_GetPos(int _id) const {
    return {static_cast<float>(Int(_id, QUEST["x"])), static_cast<float>(Int(_id, QUEST["y"]))};
}
// Scales x and y only. Unlike Mnstr_GetEffScale, z stays 1.
Vec3 LoadDataManager::Qst_GetScale(int _id) const {
    const float scale = Hundredths(_id, QUEST["scale"]);
    return {scale, scale, 1};
}
// Appends the released quests from the highest id down to 0. The list is not cleared, so earlier
// entries stay in front, and the save manager must exist before the call.
void LoadDataManager::Qst_StoreIndex(std::vector<int>& _list) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    for (int id = Qst_GetLength() - 1; id >= 0; --id) {
        if (save_m.Qst_IsRelease(id)) _list.push_back(id);
    }
}

int LoadDataManager::Story_GetLength() const { return At(STORY["id"]).Length(); }
int LoadDataManager::Story_GetFlg(int _p) const { return Int(_p, STORY["flag"]); }
std::u16string LoadDataManager::Story_GetText(int _p) const { return Util::ConvLineBreak(Text(_p, STORY["text"])); }
// Without a number the stored name is returned directly, with neither the locale format nor the
// character name conversion applied.
std::u16string LoadDataManager::Story_GetName(int _p, bool _need_num) const {
    const std::u16string& name = Text(_p, STORY["name"]);
    if (!_need_num) return name;
    // Ids count from 0 but the shown number counts from 1, padded to two digits: id 4 gives "05"
    // and id 9 gives "10".
    const int number = Int(_p, STORY["id"]) + 1;
    const std::u16string digits = (number <= 9 ? u"0" : u"") + Util::ToText(number);
    const std::u16string& format = LocaleTextNames::GetLocaleText(LocaleTextNames::M_QST_NODE_FORMAT_ID);
    // The number goes in before the title, so a title is never searched for the number
    // placeholder. The character name conversion runs last and therefore covers the title too.
    return Util_Game::ConvCharaName(
        Util::ReplaceText(Util::ReplaceText(format, u"【番号】", digits), u"【クエスト名】", name));
}
// Appends row numbers, not the "id" column, from the last row to the first, keeping rows whose
// flag is set.
void LoadDataManager::Story_StoreIndex(std::vector<int>& _list) const {
    for (int p = Story_GetLength() - 1; p >= 0; --p) {
        if (CheckFlg(Story_GetFlg(p))) _list.push_back(p);
    }
}

// A type outside the range Wpn to Matl means no filter, so items of every kind are listed. Ids are
// appended in table order and duplicates are kept.
void LoadDataManager::Shop_GetItemIDs(int _shop_id, eItem_Type _type, std::vector<int>& _list) const {
    const bool any_kind = _type < eItem_Type::Wpn || _type > eItem_Type::Matl;
    for (int row = 0; row < At(SHOP["item"]).Length(); ++row) {
        const int id = Int(row, SHOP["item"]);
        // An id of -1 marks a row without an item and is dropped before its type is looked up. The
        // shop id picks the element of the "sold" column.
        if (id == -1 || !Bool(row, SHOP["sold"], _shop_id)) continue;
        if (any_kind || Item_GetArrType(id) == _type) _list.push_back(id);
    }
}
// Builds the real list and tests it, so the answer always agrees with Shop_GetItemIDs.
bool LoadDataManager::Shop_CheckItemIDs(int _shop_id, eItem_Type _type) const {
    std::vector<int> ids;
    Shop_GetItemIDs(_shop_id, _type, ids);
    return !ids.empty();
}

int LoadDataManager::Trsr_GetLength() const { return At(TREASURE["group"]).Length(); }
int LoadDataManager::Trsr_GetManageID(int _id) const { return Int(_id, TREASURE["group"]); }
int LoadDataManager::Trsr_GetX(int _id) const { return Int(_id, TREASURE["x"]); }
int LoadDataManager::Trsr_GetY(int _id) const { return Int(_id, TREASURE["y"]); }
int LoadDataManager::Trsr_GetSizeW(int _id) const { return Int(_id, TREASURE["w"]); }
int LoadDataManager::Trsr_GetSizeH(int _id) const { return Int(_id, TREASURE["h"]); }
auto LoadDataManager::Trsr_GetItemType(int _id) const -> eTrsr { return Enum<eTrsr>(_id, TREASURE["kind"]); }
int LoadDataManager::Trsr_GetItemID(int _id) const { return Int(_id, TREASURE["item"]); }
int LoadDataManager::Trsr_GetItemCnt(int _id) const { return Int(_id, TREASURE["count"]); }
int LoadDataManager::Trsr_GetIcon(int _id) const { return Int(_id, TREASURE["icon"]); }
// The flag picks the column: true reads "closed", false reads "opened". Trsr_IsInvisible chooses
// in the same way.
int LoadDataManager::Trsr_GetAnim(int _id, bool _is_free) const {
    return Int(_id, _is_free ? TREASURE["closed"] : TREASURE["opened"]);
}
bool LoadDataManager::Trsr_IsInvisible(int _id, bool _is_free) const {
    return Bool(_id, _is_free ? TREASURE["closed_hidden"] : TREASURE["opened_hidden"]);
}
