/*
 * Maps enum values to icon numbers, locale text ids and built-in names through small constant
 * tables. Values outside a table get -1 or an empty name.
 */
#include "masterdata/LoadDataManager_Extension.h"

#include "app/locale/LocaleTextNames.h"

namespace {

using namespace LocaleTextNames;

struct Place {
    eQuartz_GetPlace Number;
    int Icon, Name;
};
constexpr Place PLACES[] = {{eQuartz_GetPlace::Drop, 184, QUARTZ_PLACE_DROP_ID},
                            {eQuartz_GetPlace::Treasure, 185, QUARTZ_PLACE_TREASURE_ID},
                            {eQuartz_GetPlace::Event_NPC, 186, QUARTZ_PLACE_EVENT_ID},
                            {eQuartz_GetPlace::Gacha, 187, QUARTZ_PLACE_GACHA_ID}};
// Stands in for a place not listed, so that Of can always return a reference and the icon becomes
// -1.
constexpr Place NO_PLACE = {eQuartz_GetPlace::Max, -1, -1};

const Place& Of(eQuartz_GetPlace number) {
    for (const Place& place : PLACES) {
        if (place.Number == number) return place;
    }
    return NO_PLACE;
}

// Indexed by the category's number, so the entries must keep the order of eQuartz_Category.
constexpr int CATEGORY_ICONS[] = {188, 190, 189};

// Indexed by eConstant. The empty entries hold their places so that later names keep their
// numbers.
constexpr std::u16string_view CONSTANTS[] = {
    u"HP係数",
    u"防御定数",
    u"防御割値",
    u"有利属性倍率(今作不使用)",
    u"不利属性倍率(今作不使用)",
    u"属性一致倍率",
    u"",
    u"",
    u"攻撃バフ倍率",
    u"防御バフ倍率",
    u"敏捷バフ倍率",
    u"回避バフ上昇値",
    u"クリ率バフ上昇値",
    u"攻撃デバフ倍率",
    u"防御デバフ倍率",
    u"敏捷デバフ倍率",
    u"毒のダメージ割合",
    u"自動回復の回復割合",
    u"クォーツのEXP引継ぎ割合",
};

}  // namespace

int LoadDataManager_Extension::GetIconID(eQuartz_Category _e) {
    return IsSortIncluding(_e) ? CATEGORY_ICONS[static_cast<int>(_e)] : -1;
}
int LoadDataManager_Extension::GetIconID(eQuartz_GetPlace _e) { return Of(_e).Icon; }
const std::u16string& LoadDataManager_Extension::GetName(eQuartz_GetPlace _e) { return GetLocaleText(Of(_e).Name); }
const std::u16string& LoadDataManager_Extension::GetSortName(eItem_Sort _e) {
    return GetLocaleText(_e == eItem_Sort::None ? UTIL_EMPTY_ID : -1);
}
std::u16string_view LoadDataManager_Extension::GetName(eConstant _e) {
    // A negative number turns into a huge one here and fails the range check as well.
    const auto number = static_cast<size_t>(_e);
    return number < std::size(CONSTANTS) ? CONSTANTS[number] : u"";
}
