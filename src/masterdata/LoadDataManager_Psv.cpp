/*
 * Reads passives from the PASSIVE table, where the id of a passive is used directly as its row.
 * Conditions, effects and sorts are repeated columns, so their getters also take the number of the
 * repetition. A few methods go beyond reading a cell: they split the text at its separator,
 * compare sorts, choose the locale text of a sort, or combine the blackout rate with a use count.
 */
#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/BattleEnums.h"
#include "masterdata/BlackOut.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"

using namespace MasterSchemas;

namespace {

constexpr char16_t FRONT_END = u'$';  // separates the text before the value from the description

}  // namespace

int LoadDataManager::Psv_GetLength() const { return At(PASSIVE["name"]).Length(); }
const std::u16string& LoadDataManager::Psv_GetName(int _id) const { return Text(_id, PASSIVE["name"]); }
// Takes what follows the separator, so +5$Raises attack gives Raises attack. Without a separator,
// find returns npos, and adding 1 wraps it to 0, which is why no separate test is needed.
std::u16string LoadDataManager::Psv_GetText(int _id) const {
    const std::u16string text = Util::ConvLineBreak(Text(_id, PASSIVE["text"]));
    return text.substr(text.find(FRONT_END) + 1);  // the whole text if it has no separator
}
// The counterpart of Psv_GetText: +5$Raises attack gives +5. Here a missing separator must be
// tested, since substr up to npos would return the whole description as the front text.
std::u16string LoadDataManager::Psv_GetFrontText(int _id) const {
    const std::u16string& text = Text(_id, PASSIVE["text"]);
    const size_t end = text.find(FRONT_END);
    return end == text.npos ? u"" : text.substr(0, end);
}

int LoadDataManager::Psv_GetAlbum(int _id) const { return Int(_id, PASSIVE["album"]); }
auto LoadDataManager::Psv_GetTim(int _id) const -> ePsv_Tim { return Enum<ePsv_Tim>(_id, PASSIVE["timing"]); }
int LoadDataManager::Psv_GetTimVal(int _id) const { return Int(_id, PASSIVE["timing_value"]); }
int LoadDataManager::Psv_GetCnt(int _id) const { return Int(_id, PASSIVE["count"]); }
int LoadDataManager::Psv_GetCoolTime(int _id) const { return Int(_id, PASSIVE["cool_time"]); }
int LoadDataManager::Psv_GetIcon(int _id) const { return Int(_id, PASSIVE["icon"]); }
int LoadDataManager::Psv_GetNeedSP(int _id) const { return Int(_id, PASSIVE["SP"]); }
eBtl_PsvFlgMultiple LoadDataManager::Psv_GetFlgMultiple(int _id) const {
    return Enum<eBtl_PsvFlgMultiple>(_id, PASSIVE["combine"]);
}
int LoadDataManager::Psv_GetBlackOutRate(int _id) const { return Int(_id, PASSIVE["black_out"]); }
auto LoadDataManager::Psv_GetSort(int _id, int _sort_p) const -> ePsv_Sort {
    return Enum<ePsv_Sort>(_id, PASSIVE["sort"], _sort_p);
}
bool LoadDataManager::Psv_IsBreakUse(int _id) const { return Psv_GetTim(_id) == ePsv_Tim::Break; }
bool LoadDataManager::Psv_IsViewOnce(int _id) const { return Bool(_id, PASSIVE["once"]); }
bool LoadDataManager::Psv_IsStopUse(int _id) const { return Bool(_id, PASSIVE["asleep"]); }
bool LoadDataManager::Psv_IsViewSkip(int _id) const { return Bool(_id, PASSIVE["silent"]); }
// _p is the number of the condition. Target, kind and value must be read with the same number to
// describe one condition.
eBtl_Tgt LoadDataManager::Psv_GetFlgTgt(int _id, int _p) const {
    return Enum<eBtl_Tgt>(_id, PASSIVE["condition.target"], _p);
}
eBtl_SklTgt LoadDataManager::Psv_GetTgtType(int _id, int _p) const {
    return Enum<eBtl_SklTgt>(_id, PASSIVE["condition.target_type"], _p);
}
eBtl_PsvFlg LoadDataManager::Psv_GetFlg(int _id, int _p) const {
    return Enum<eBtl_PsvFlg>(_id, PASSIVE["condition.kind"], _p);
}
int LoadDataManager::Psv_GetFlgVal(int _id, int _p) const { return Int(_id, PASSIVE["condition.value"], _p); }
auto LoadDataManager::Psv_Eff_GetType(int _id, int _eff_p) const -> eSkl_Eff {
    return Enum<eSkl_Eff>(_id, PASSIVE["effect.kind"], _eff_p);
}
eBtl_Tgt LoadDataManager::Psv_Eff_GetTgt(int _id, int _eff_p) const {
    return Enum<eBtl_Tgt>(_id, PASSIVE["effect.target"], _eff_p);
}
int LoadDataManager::Psv_Eff_GetRate(int _id, int _eff_p) const { return Int(_id, PASSIVE["effect.rate"], _eff_p); }
int LoadDataManager::Psv_Eff_GetTurn(int _id, int _eff_p) const { return Int(_id, PASSIVE["effect.turns"], _eff_p); }
int LoadDataManager::Psv_Eff_GetVal(int _id, int _eff_p, int _val_p) const {
    // Two steps meet here: _val_p moves to a neighbouring column and _eff_p picks the effect. A
    // _val_p of 2 reads the second column after value1, so the value columns must stay adjacent in
    // the schema.
    return Int(_id, PASSIVE["effect.value1"] + _val_p, _eff_p);
}
int LoadDataManager::Psv_Eff_GetEffID(int _id, int _eff_p) const { return Int(_id, PASSIVE["effect.shown"], _eff_p); }
int LoadDataManager::Psv_Eff_GetPwrSts(int _id, int _eff_p) const {
    return Int(_id, PASSIVE["effect.power_status"], _eff_p);
}
int LoadDataManager::Psv_Eff_GetPwrStsVal(int _id, int _eff_p) const {
    return Int(_id, PASSIVE["effect.power_percent"], _eff_p);
}
float LoadDataManager::Psv_Eff_GetDelay(int _id, int _eff_p) const {
    return Hundredths(_id, PASSIVE["effect.delay"], _eff_p);
}
bool LoadDataManager::Psv_Eff_IsDup(int _id, int _eff_p) const {
    return Bool(_id, PASSIVE["effect.duplicate"], _eff_p);
}
bool LoadDataManager::Psv_Eff_IsRemove(int _id, int _eff_p) const {
    return Bool(_id, PASSIVE["effect.remove"], _eff_p);
}
bool LoadDataManager::Psv_Eff_IsEffOnce(int _id, int _eff_p) const { return Bool(_id, PASSIVE["effect.once"], _eff_p); }
// The effect's first value is read as the id of an event, so this suits only effects that keep one
// there.
std::u16string LoadDataManager::Psv_GetEvt(int _id, int _eff_p) const {
    return BtlEvt_GetEvt(Psv_Eff_GetVal(_id, _eff_p, 0));
}

bool LoadDataManager::Psv_IsSort(int _id, ePsv_Sort _val) const {
    // An empty slot holds None, so asking for None would otherwise match a slot that is not in
    // use.
    if (_val == ePsv_Sort::None) return false;
    for (int p = 0; p < PASSIVE["sort"].Count; ++p) {
        if (Psv_GetSort(_id, p) == _val) return true;
    }
    return false;
}
// Looks at one slot only, and an empty slot fits whatever sort is asked for, which the search over
// all slots above does not allow.
bool LoadDataManager::Psv_IsSort(int _id, int _sort_p, ePsv_Sort _val) const {
    return Psv_GetSort(_id, _sort_p) == _val || Psv_GetSort(_id, _sort_p) == ePsv_Sort::None;
}

const std::u16string& LoadDataManager::Psv_GetSortName(ePsv_Sort _val) {
    using namespace LocaleTextNames;
    // The position is the number of the ePsv_Sort, so a new sort needs its text at the matching
    // place. The 13 names cover 0 to 12.
    static constexpr int NAMES[] = {
        PSV_SORT_OTHER_ID,   PSV_SORT_STATUS_UP_ID, PSV_SORT_STATUS_DOWN_ID, PSV_SORT_HP_ID,      PSV_SORT_SP_ID,
        PSV_SORT_REVIVAL_ID, PSV_SORT_BUF_STR_ID,   PSV_SORT_BUF_WEAK_ID,    PSV_SORT_BUF_SUP_ID, PSV_SORT_BUF_BAD_ID,
        PSV_SORT_DMG_ID,     PSV_SORT_CURE_PLUS_ID, PSV_SORT_CURE_MINUS_ID};
    // A negative number is huge as a size_t, so one comparison catches both ends, and
    // GetLocaleText then receives -1.
    const auto number = static_cast<size_t>(_val);
    return GetLocaleText(number < std::size(NAMES) ? NAMES[number] : -1);
}

bool LoadDataManager::Psv_IsProcBlackOut(int _id, int _use_cnt) const {
    return ShowsBlackOut(Psv_GetBlackOutRate(_id), _use_cnt);
}
