/*
 * Answers questions about items from master data tables, one table per kind of item. A caller
 * holds either a kind and a row, or an item id, which is first turned into those two by comparing
 * it with the first keys of the tables. The shared getters look up the column for the kind in one
 * list and read the cell, so a kind outside the list leads to NO_COLUMN. The getters for weapons,
 * armor and materials name their table directly and take a row of it.
 */
#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/LoadDataManager_Extension.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/eItemEff_Ext.h"
#include "savedata/SaveEnums.h"

using namespace MasterSchemas;

namespace {

/// The tables of the kinds, and where each keeps the columns that they share.
struct ItemColumns {
    const MasterSchema& Table;
    MasterColumn Album, Name, Category, Type, Buy, Sell, Limit, Flavor, Chest, Icon, Sort;
};
// The initializer is positional, so the names here must keep the order of the fields of
// ItemColumns. Swapped columns would still compile and read the wrong cells.
#define ITEM_COLUMNS(T)                                                                                               \
    ItemColumns {                                                                                                     \
        T, T["album"], T["name"], T["category"], T["type"], T["buy"], T["sell"], T["limit"], T["flavor"], T["chest"], \
            T["icon"], T["sort"]                                                                                      \
    }
// The position is the number of the eItem_Type, and the first keys must rise along the list, since
// Item_GetArrType stops at the first table that begins above the id.
constexpr ItemColumns ITEM_KINDS[] = {ITEM_COLUMNS(WEAPON), ITEM_COLUMNS(ARMOR),  ITEM_COLUMNS(RING),
                                      ITEM_COLUMNS(BOOTS),  ITEM_COLUMNS(QUARTZ), ITEM_COLUMNS(MATERIAL)};

const ItemColumns* Of(eItem_Type type) {
    // A negative number wraps to a huge size_t, so one comparison rejects values on both sides of
    // the list.
    const auto kind = static_cast<size_t>(type);
    return kind < std::size(ITEM_KINDS) ? &ITEM_KINDS[kind] : nullptr;
}

MasterColumn Column(eItem_Type type, MasterColumn ItemColumns::* column) {
    const ItemColumns* kind = Of(type);
    return kind ? kind->*column : NO_COLUMN;
}

/// Returns a kind's effect column. The effect's type and amount are the next two.
MasterColumn EffectColumn(eItem_Type type) {
    // Materials have an effect too, but under other column names that Matl_GetEff and
    // Matl_GetEff_Val read, so they fall to the default.
    switch (type) {
        case eItem_Type::Ring:
            return RING["effect.kind"];
        case eItem_Type::Boots:
            return BOOTS["effect.kind"];
        case eItem_Type::Quartz:
            return QUARTZ["effect.kind"];
        default:
            return NO_COLUMN;
    }
}

}  // namespace

// Walks up the tables while the next one begins at or below the id. With first keys of 0, 100 and
// 200, say, id 150 passes 100, stops before 200 and gives kind 1. An id below the second table
// gives kind 0, even a negative one, and an id past the end of the last table still gives Matl.
eItem_Type LoadDataManager::Item_GetArrType(int _id) {
    // LAST keeps kind + 1 inside ITEM_KINDS, so Matl must stay the final entry.
    constexpr int LAST = static_cast<int>(eItem_Type::Matl);
    int kind = 0;
    while (kind < LAST && _id >= ITEM_KINDS[kind + 1].Table.FirstKey) ++kind;
    return static_cast<eItem_Type>(kind);
}

int LoadDataManager::Item_GetArrP(int _id) { return Item_GetArrP(Item_GetArrType(_id), _id); }
// Nothing bounds the result: an id below the table's first key gives a negative row. For a kind
// outside the list the base is 0 and the id comes back unchanged.
int LoadDataManager::Item_GetArrP(eItem_Type _type, int _id) { return _id - Item_GetBase(_type); }
int LoadDataManager::Item_GetBase(eItem_Type _type) { return Of(_type) ? Of(_type)->Table.FirstKey : 0; }

int LoadDataManager::Item_GetArrayLength(eItem_Type _type) const {
    return Of(_type) ? At(Of(_type)->Name).Length() : 0;
}
int LoadDataManager::Item_GetAlbum(eItem_Type _type, int _p) const {
    return Int(_p, Column(_type, &ItemColumns::Album));
}
int LoadDataManager::Item_GetCategory(eItem_Type _type, int _p) const {
    return Int(_p, Column(_type, &ItemColumns::Category));
}
int LoadDataManager::Item_GetBuy(eItem_Type _type, int _p) const { return Int(_p, Column(_type, &ItemColumns::Buy)); }
int LoadDataManager::Item_GetSell(eItem_Type _type, int _p) const { return Int(_p, Column(_type, &ItemColumns::Sell)); }
int LoadDataManager::Item_GetLimit(eItem_Type _type, int _p) const {
    return Int(_p, Column(_type, &ItemColumns::Limit));
}
int LoadDataManager::Item_GetIcon(eItem_Type _type, int _p) const { return Int(_p, Column(_type, &ItemColumns::Icon)); }
int LoadDataManager::Item_GetSort(eItem_Type _type, int _p, int _sort_p) const {
    return Int(_p, Column(_type, &ItemColumns::Sort), _sort_p);
}

int LoadDataManager::Item_GetVal(eItem_Type _type, int _p) const {
    // The value is the column before the category, except that materials have none.
    return _type == eItem_Type::Matl ? 0 : Int(_p, Column(_type, &ItemColumns::Category) + -1);
}

auto LoadDataManager::Item_GetEff(eItem_Type _type, int _p, int _eff_p) const -> eItemEff {
    return Enum<eItemEff>(_p, EffectColumn(_type), _eff_p);
}
int LoadDataManager::Item_GetEff_Type(eItem_Type _type, int _p, int _eff_p) const {
    return Int(_p, EffectColumn(_type) + 1, _eff_p);
}
int LoadDataManager::Item_GetEff_Val(eItem_Type _type, int _p, int _eff_p) const {
    return Int(_p, EffectColumn(_type) + 2, _eff_p);
}
std::u16string LoadDataManager::Item_GetEff_Name(eItem_Type _type, int _p, int _eff_p) const {
    return eItemEff_Ext::GetName(Item_GetEff(_type, _p, _eff_p), Item_GetEff_Type(_type, _p, _eff_p));
}
std::u16string LoadDataManager::Item_GetEff_Text(eItem_Type _type, int _p, int _eff_p) const {
    return eItemEff_Ext::GetEqpText(Item_GetEff(_type, _p, _eff_p), Item_GetEff_Type(_type, _p, _eff_p),
                                    Item_GetEff_Val(_type, _p, _eff_p));
}

const std::u16string& LoadDataManager::Item_GetName(eItem_Type _type, int _p) const {
    return Text(_p, Column(_type, &ItemColumns::Name));
}
const std::u16string& LoadDataManager::Item_GetName(int _id) const {
    // Item_GetArrP works out the kind from the id again, so both arguments agree.
    return Item_GetName(Item_GetArrType(_id), Item_GetArrP(_id));
}
const std::u16string& LoadDataManager::Item_GetType(eItem_Type _type, int _p) const {
    return Text(_p, Column(_type, &ItemColumns::Type));
}
std::u16string LoadDataManager::Item_GetFlavor(eItem_Type _type, int _p) const {
    return Util::ConvLineBreak(Text(_p, Column(_type, &ItemColumns::Flavor)));
}
const std::u16string& LoadDataManager::Item_GetTrsrText(eItem_Type _type, int _p) const {
    return Text(_p, Column(_type, &ItemColumns::Chest));
}

std::u16string LoadDataManager::Wpn_GetTextSP(int _p) const { return Util::ConvLineBreak(Text(_p, WEAPON["special"])); }
const std::u16string& LoadDataManager::Wpn_GetReplaceText(int _p) const { return Text(_p, WEAPON["replaced"]); }
int LoadDataManager::Wpn_GetSkl(int _p) const { return Int(_p, WEAPON["skill"]); }
auto LoadDataManager::Wpn_GetElem(int _p) const -> eElem { return Skl_GetElem(Wpn_GetSkl(_p)); }
auto LoadDataManager::Wpn_GetCategory(int _p) const -> eWpn_Category {
    return Enum<eWpn_Category>(_p, WEAPON["weapon"]);
}
// The level is used directly as the index into the repeated column, with no offset.
int LoadDataManager::Wpn_GetEnforceGold(int _p, int _lv) const { return Int(_p, WEAPON["gold"], _lv); }
int LoadDataManager::Wpn_GetEnforceAdd(int _p, int _lv) const { return Int(_p, WEAPON["values"], _lv); }
bool LoadDataManager::Wpn_IsShowDelta(int _p) const { return Bool(_p, WEAPON["change"]); }

int LoadDataManager::Armr_GetPsvID(int _p) const { return Int(_p, ARMOR["passive"]); }
const std::u16string& LoadDataManager::Armr_GetPsvName(int _p) const {
    const int passive = Armr_GetPsvID(_p);
    // A negative id means that the armor has no passive, and a fixed locale text stands in for the
    // name.
    return passive < 0 ? LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID) : Psv_GetName(passive);
}
std::u16string LoadDataManager::Armr_GetPsvText(int _p) const { return Psv_GetText(Armr_GetPsvID(_p)); }
int LoadDataManager::Armr_GetEnforceGold(int _p, int _lv) const { return Int(_p, ARMOR["gold"], _lv); }
int LoadDataManager::Armr_GetEnforceAdd(int _p, int _lv) const { return Int(_p, ARMOR["values"], _lv); }

int LoadDataManager::Matl_GetCategory(int _p) const { return Int(_p, MATERIAL["category"]); }
auto LoadDataManager::Matl_GetEff(int _p) const -> eItemEff { return Enum<eItemEff>(_p, MATERIAL["effect"]); }
int LoadDataManager::Matl_GetEff_Val(int _p) const { return Int(_p, MATERIAL["amount"]); }
bool LoadDataManager::Matl_IsDungeonOnly(int _p) const { return Bool(_p, MATERIAL["dungeon"]); }
