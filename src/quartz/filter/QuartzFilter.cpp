/*
 * Decides whether a quartz is listed: it must pass all groups, and within a group one switched-on
 * option that fits is enough. The GROUPS table gives each group its title, its valid values, their
 * captions and a way to read a quartz's own values, so the panel's options and the check follow
 * the same rules. A group's number indexes both GROUPS and m_bits, so eGroup, GROUP_LEN and the
 * table must change together and keep one order.
 */
#include "quartz/filter/QuartzFilter.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/LoadDataManager_Extension.h"
#include "masterdata/TableLayout.h"
#include "masterdata/eElem_Ext.h"
#include "masterdata/eItemEff_Ext.h"
#include "savedata/SaveEnums.h"

using namespace LocaleTextNames;
using Util_Game::eElem;
using Util_Game::eItemEff;

namespace {

// The highest values that are tried, themselves included. The value 42 needs bit 43, well within
// the 160 bits that five 32-bit numbers give a group.
constexpr int RARITY_MAX = 5, EFFECT_MAX = 42;

const LoadDataManager& Data() { return *LoadDataManager::Instance(); }

/// Returns the effects of a status quartz, and those that the levels of any quartz add.
std::vector<int> GetEffects(int _id) {
    std::vector<int> effects;
    // The status test is part of the loop condition, so any other quartz skips the loop and adds
    // nothing here.
    for (int slot = 0; Data().Quartz_IsStatus(_id) && slot < TableLayout::ITEM_EFFECT_LEN; ++slot) {
        effects.push_back(static_cast<int>(Data().Item_GetEff(eItem_Type::Quartz, _id, slot)));
    }
    const int grow = Data().Quartz_GetItemGrow(_id);
    // A negative growth number means that there are no steps to read. Otherwise the step of the
    // highest level is included, so effects count even if a piece has yet to reach them.
    for (int step = 0; grow >= 0 && step <= TableLayout::StepToLevel(Data().Quartz_GetMaxLevel(_id)); ++step) {
        effects.push_back(static_cast<int>(Data().ItemGrow_GetItemEff(grow, step)));
    }
    // The list may hold duplicates and values that are no option; CheckGroup passes over the
    // latter and stops at the first match.
    return effects;
}

/// The numbers of the effects have gaps, which have no name.
bool IsEffectOption(int _value) {
    return eItemEff_Ext::IsSortIncluding(eItemEff{_value}) && !eItemEff_Ext::GetSortName(eItemEff{_value}).empty();
}

template <class T>
std::vector<int> One(T _value) {
    return {static_cast<int>(_value)};
}

struct sGroup {
    int m_title_id;
    int m_last_value;
    bool (*m_is_option)(int _value);
    std::u16string (*m_caption)(int _value);
    std::vector<int> (*m_values_of)(int _id);
};

constexpr sGroup GROUPS[QuartzFilter::GROUP_LEN] = {
    {FILTER_ITEM_Q_CATEGORY_TOP_ID, static_cast<int>(eQuartz_Category::Max),
     [](int v) { return LoadDataManager_Extension::IsSortIncluding(eQuartz_Category{v}); },
     [](int v) { return LoadDataManager::Quartz_GetTypeName(eQuartz_Category{v}); },
     [](int id) { return One(Data().Quartz_GetType(id)); }},
    {FILTER_ITEM_Q_ELEM_TOP_ID, static_cast<int>(eElem::Max),
     [](int v) { return eElem_Ext::IsSortIncluding(eElem{v}, false); },
     [](int v) { return eElem_Ext::GetName(eElem{v}); }, [](int id) { return One(Data().Quartz_GetElem(id)); }},
    {FILTER_ITEM_Q_PLACE_TOP_ID, static_cast<int>(eQuartz_GetPlace::Max),
     [](int v) { return LoadDataManager_Extension::IsSortIncluding(eQuartz_GetPlace{v}); },
     [](int v) { return LoadDataManager_Extension::GetName(eQuartz_GetPlace{v}); },
     [](int id) { return One(Data().Quartz_GetGetPlace(id)); }},
    {FILTER_ITEM_Q_RARITY_TOP_ID, RARITY_MAX, [](int v) { return v > 0; },
     [](int v) { return FillText(FILTER_ITEM_Q_RARITY_ID, {{u"【値】", v}}); },
     [](int id) { return One(Data().Quartz_GetRarity(id)); }},
    {FILTER_EQP_EFF_ID, EFFECT_MAX, IsEffectOption, [](int v) { return eItemEff_Ext::GetSortName(eItemEff{v}); },
     GetEffects},
};

const sGroup& GroupOf(QuartzFilter::eGroup _group) { return GROUPS[static_cast<size_t>(_group)]; }

bool IsOption(const sGroup& _group, int _value) {
    // The range is tested first, so m_is_option is asked only about values from 0 to m_last_value.
    return _value >= 0 && _value <= _group.m_last_value && _group.m_is_option(_value);
}

}  // namespace

QuartzFilter::QuartzFilter() {
    for (int group = 0; group < GROUP_LEN; ++group) SetGroup(eGroup{group}, true);
}

// This also sets bits that belong to no option, which has no effect because CheckGroup asks
// IsOption before it looks at a bit.
void QuartzFilter::SetGroup(eGroup _group, bool _enable) { std::ranges::fill(GetBits(_group), _enable ? ~0 : 0); }

bool QuartzFilter::Check(int _id) const {
    for (int group = 0; group < GROUP_LEN; ++group) {
        if (!CheckGroup(eGroup{group}, _id)) return false;
    }
    return true;
}

bool QuartzFilter::CheckGroup(eGroup _group, int _id) const {
    const std::span<const int32_t> bits = m_bits[static_cast<size_t>(_group)];
    // "All" passes even a quartz with no value among the options, such as one without effects.
    // With "all" off, such a quartz fails though every option is on.
    if (Util::BitCheck(BIT_ALL, bits)) return true;
    const sGroup& group = GroupOf(_group);
    // With only the rarities 4 and 5 on, bits 5 and 6 are set: a quartz of rarity 4 passes, and
    // one of rarity 3 looks at bit 4 and fails.
    return std::ranges::any_of(group.m_values_of(_id), [&](int value) {
        return IsOption(group, value) && Util::BitCheck(GetBit(value), bits);
    });
}

const std::u16string& QuartzFilter::GetTitle(eGroup _group) { return GetLocaleText(GroupOf(_group).m_title_id); }

std::vector<int> QuartzFilter::GetOptions(eGroup _group) {
    std::vector<int> options;
    for (int value = 0; value <= GroupOf(_group).m_last_value; ++value) {
        if (IsOption(GroupOf(_group), value)) options.push_back(value);
    }
    return options;
}

std::u16string QuartzFilter::GetCaption(eGroup _group, int _value) { return GroupOf(_group).m_caption(_value); }
