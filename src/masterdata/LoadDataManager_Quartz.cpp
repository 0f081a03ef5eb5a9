/*
 * Reads the data of quartzes, the gains they make as they grow, and the bonuses that a set of them
 * earns together. The bonus search turns save records into quartz rows, tests the conditions of
 * each bonus by counting the quartzes with a given trait, and keeps one bonus per kind. Other
 * methods sum the amounts of one wanted effect over growth steps or bonus options.
 */
#include <algorithm>

#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/LoadDataManager_Extension.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/eItemEff_Ext.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

constexpr int CONDITIONS = QUARTZ_BONUS["condition.what"].Count;
constexpr int BONUS_ICONS = 4, BONUS_ICON_STEP = 8;  // of the categories

}  // namespace

auto LoadDataManager::Quartz_GetElem(int _p) const -> eElem { return Enum<eElem>(_p, QUARTZ["element"]); }
int LoadDataManager::Quartz_GetItemGrow(int _p) const { return Int(_p, QUARTZ["growth"]); }
int LoadDataManager::Quartz_GetMaxLevel(int _p) const { return Int(_p, QUARTZ["level"]); }
int LoadDataManager::Quartz_GetRarity(int _p) const { return Int(_p, QUARTZ["rarity"]); }
int LoadDataManager::Quartz_GetNeedEXP(int _p) const { return Int(_p, QUARTZ["need_exp"]); }
int LoadDataManager::Quartz_GetGetEXP(int _p) const { return Int(_p, QUARTZ["gives_exp"]); }
auto LoadDataManager::Quartz_GetType(int _p) const -> eQuartz_Category {
    return Enum<eQuartz_Category>(_p, QUARTZ["quartz"]);
}
bool LoadDataManager::Quartz_IsStatus(int _p) const { return Quartz_GetType(_p) == eQuartz_Category::Status; }
auto LoadDataManager::Quartz_GetGetPlace(int _p) const -> eQuartz_GetPlace {
    return Enum<eQuartz_GetPlace>(_p, QUARTZ["place"]);
}
bool LoadDataManager::Quartz_IsDefaultLock(int _p) const { return Bool(_p, QUARTZ["locked"]); }
bool LoadDataManager::Quartz_IsUnique(int _p) const { return Bool(_p, QUARTZ["unique"]); }
int LoadDataManager::Quartz_GetSkillID(int _p, int _slot) const {
    // The column that Item_GetEff reads as an item effect serves here as a skill id, so a status
    // quartz is ruled out before the cell is read.
    return Quartz_IsStatus(_p) ? -1 : Int(_p, QUARTZ["effect.kind"], _slot);
}
const std::u16string& LoadDataManager::Quartz_GetTypeName(eQuartz_Category _e) {
    // The number of the category is added to the id of the skill text, so the category texts must
    // have consecutive ids in the order of eQuartz_Category. Categories that IsSortIncluding
    // rejects get -1.
    const bool is_named = LoadDataManager_Extension::IsSortIncluding(_e);
    return LocaleTextNames::GetLocaleText(
        is_named ? LocaleTextNames::FILTER_ITEM_Q_CATEGORY_SKILL_ID + static_cast<int>(_e) : -1);
}

auto LoadDataManager::ItemGrow_GetItemEff(int _p, int _lv) const -> eItemEff {
    return Enum<eItemEff>(_p, QUARTZ_GROW["step.effect"], _lv);
}
int LoadDataManager::ItemGrow_GetVal(int _p, int _lv) const { return Int(_p, QUARTZ_GROW["step.type"], _lv); }
int LoadDataManager::ItemGrow_GetAdd(int _p, int _lv) const { return Int(_p, QUARTZ_GROW["step.amount"], _lv); }
// Adds up one effect over the steps from 0 to _max_lv, the last included. With _max_lv 2, amounts
// 5, 3 and 4 and a middle step of another effect, the sum is 9.
int LoadDataManager::ItemGrow_GetItemEff(int _p, int _max_lv, eItemEff _tgt_eff, int _tgt_type) const {
    int sum = 0;
    for (int step = 0; step <= _max_lv; ++step) {
        const bool fits =
            eItemEff_Ext::IsEqual(ItemGrow_GetItemEff(_p, step), ItemGrow_GetVal(_p, step), _tgt_eff, _tgt_type);
        if (fits) sum += ItemGrow_GetAdd(_p, step);
    }
    return sum;
}

int LoadDataManager::QuartzBonus_GetLength() const { return At(QUARTZ_BONUS["kind"]).Length(); }
const std::u16string& LoadDataManager::QuartzBonus_GetName(int _p) const { return Text(_p, QUARTZ_BONUS["name"]); }
int LoadDataManager::QuartzBonus_GetAlbum(int _p) const { return Int(_p, QUARTZ_BONUS["album"]); }
int LoadDataManager::QuartzBonus_GetKindID(int _p) const { return Int(_p, QUARTZ_BONUS["kind"]); }
int LoadDataManager::QuartzBonus_GetRank(int _p) const { return Int(_p, QUARTZ_BONUS["rank"]); }
bool LoadDataManager::QuartzBonus_IsStatus(int _p) const {
    return Enum<eQuartz_Category>(_p, QUARTZ_BONUS["type"]) == eQuartz_Category::Status;
}
auto LoadDataManager::QuartzBonus_GetItemEff(int _p, int _slot) const -> eItemEff {
    return Enum<eItemEff>(_p, QUARTZ_BONUS["option.effect"], _slot);
}
int LoadDataManager::QuartzBonus_GetVal(int _p, int _slot) const { return Int(_p, QUARTZ_BONUS["option.type"], _slot); }
int LoadDataManager::QuartzBonus_GetAdd(int _p, int _slot) const {
    return Int(_p, QUARTZ_BONUS["option.amount"], _slot);
}
// Forms the same sum as ItemGrow_GetItemEff, but over all option slots of one bonus, with no level
// to limit it.
int LoadDataManager::QuartzBonus_GetItemEff(int _p, eItemEff _tgt, int _tgt_type) const {
    int sum = 0;
    for (int slot = 0; slot < QUARTZ_BONUS["option.effect"].Count; ++slot) {
        const bool fits =
            eItemEff_Ext::IsEqual(QuartzBonus_GetItemEff(_p, slot), QuartzBonus_GetVal(_p, slot), _tgt, _tgt_type);
        if (fits) sum += QuartzBonus_GetAdd(_p, slot);
    }
    return sum;
}
auto LoadDataManager::QuartzBonus_GetCondition(int _p, int _slot) const -> eQuartzBonus_Flag {
    return Enum<eQuartzBonus_Flag>(_p, QUARTZ_BONUS["condition.what"], _slot);
}
// This is the value that the trait must have, such as the number of an element when the condition
// is Elem.
int LoadDataManager::QuartzBonus_GetSlotID(int _p, int _slot) const {
    return Int(_p, QUARTZ_BONUS["condition.value"], _slot);
}
int LoadDataManager::QuartzBonus_GetNeedLength(int _p, int _slot) const {
    return Int(_p, QUARTZ_BONUS["condition.need"], _slot);
}

int LoadDataManager::QuartzBonus_GetIconID(eQuartzBonus_Flag _flg, int _flg_type) {
    switch (_flg) {
        case eQuartzBonus_Flag::Category:
            // Categories 0 to 3 give 8, 16, 24 and 32; any other gives 0.
            return _flg_type >= 0 && _flg_type < BONUS_ICONS ? BONUS_ICON_STEP * (_flg_type + 1) : 0;
        case eQuartzBonus_Flag::Elem:
            return _flg_type;
        case eQuartzBonus_Flag::Place:
            return LoadDataManager_Extension::GetIconID(static_cast<eQuartz_GetPlace>(_flg_type));
        default:
            return 0;
    }
}

// Every flag but Category and Elem is answered with the place, so a caller must rule out None and
// unknown ones first, as QuartzBonus_IsMet does.
int LoadDataManager::Quartz_GetTrait(int _p, eQuartzBonus_Flag _flg) const {
    switch (_flg) {
        case eQuartzBonus_Flag::Category:
            return static_cast<int>(Quartz_GetType(_p));
        case eQuartzBonus_Flag::Elem:
            return static_cast<int>(Quartz_GetElem(_p));
        default:
            return static_cast<int>(Quartz_GetGetPlace(_p));
    }
}

// All conditions in use must hold. A bonus with none in use is never met; otherwise every set of
// quartzes would earn it.
bool LoadDataManager::QuartzBonus_IsMet(int _p, const std::vector<int>& quartz_rows) const {
    bool has_condition = false;
    for (int slot = 0; slot < CONDITIONS; ++slot) {
        const eQuartzBonus_Flag what = QuartzBonus_GetCondition(_p, slot);
        const int value = QuartzBonus_GetSlotID(_p, slot);
        if (what == eQuartzBonus_Flag::None || value == -1) continue;  // not in use
        // A number outside the known flags fails the whole bonus, since Quartz_GetTrait would
        // treat it as a place.
        if (what < eQuartzBonus_Flag::Category || what >= eQuartzBonus_Flag::Max) return false;
        // If element 2 is needed three times and the rows have elements 2, 2 and 1, the count is 2
        // and the bonus fails. A row that appears twice counts twice.
        const auto count =
            std::ranges::count_if(quartz_rows, [&](int row) { return Quartz_GetTrait(row, what) == value; });
        if (count < QuartzBonus_GetNeedLength(_p, slot)) return false;
        has_condition = true;
    }
    return has_condition;
}

// Takes the numbers of quartz records in the save data, not master rows, and returns rows of the
// bonus table.
std::vector<int> LoadDataManager::QuartzBonus_FindBonus(std::span<const int> quartzes) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    std::vector<int> rows;
    for (int record : quartzes) {
        const int row = save_m.Item_GetID(eItem_Type::Quartz, record);
        if (row >= 0) rows.push_back(row);  // otherwise the socket is empty
    }
    // Keep only the best rank of each kind, and the first of equal ones.
    std::vector<int> best;
    for (int bonus = 0; bonus < QuartzBonus_GetLength(); ++bonus) {
        if (!QuartzBonus_IsMet(bonus, rows)) continue;
        // best holds at most one bonus per kind. With ranks 1, 3 and 3 for one kind, the second
        // replaces the first in place and the third is dropped, since only a higher rank replaces.
        const auto same =
            std::ranges::find(best, QuartzBonus_GetKindID(bonus), [&](int b) { return QuartzBonus_GetKindID(b); });
        if (same == best.end()) {
            best.push_back(bonus);
        } else if (QuartzBonus_GetRank(bonus) > QuartzBonus_GetRank(*same)) {
            *same = bonus;
        }
    }
    // Sorts by album number. The row breaks ties, because ranges::sort does not promise to keep
    // the order of equal elements.
    std::ranges::sort(best, {}, [&](int bonus) { return std::pair(QuartzBonus_GetAlbum(bonus), bonus); });
    return best;
}
