/*
 * Gives typed access to the SKILL table, where _id is the row of a skill. Most getters read one
 * cell as a number, enum, flag or text; a few turn marker values into empty text or derive their
 * answer from another getter. The Skl_Eff_ methods read the two added effects of a skill, chosen
 * by _eff_p, while the plain ones read the skill itself. Nothing is cached or changed here.
 */
#include "app/base/Util.h"
#include "battle/rules/BattleEnums.h"
#include "masterdata/BlackOut.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"

using namespace MasterSchemas;

namespace {

// Markers that stand for an empty text. The suffix is a text column, so its -1 is compared as text
// and not as a number.
constexpr std::u16string_view NO_SPECIAL_TEXT = u"なし", NO_SUFFIX = u"-1";
// Values of both `drawing` and `show.drawing`. The general queries accept whatever is not 0, so a
// further value would count as drawn once but match neither of these.
constexpr int DRAWN_ONCE_CENTER = 1, DRAWN_ONCE_TARGET = 2;
constexpr int PIERCE_LOOKS_AT_USER = 1;

}  // namespace

int LoadDataManager::Skl_GetLength() const { return At(SKILL["name"]).Length(); }
const std::u16string& LoadDataManager::Skl_GetName(int _id) const { return Text(_id, SKILL["name"]); }
std::u16string LoadDataManager::Skl_GetText(int _id) const { return Util::ConvLineBreak(Text(_id, SKILL["text"])); }
std::u16string LoadDataManager::Skl_GetSpText(int _id) const {
    const std::u16string& text = Text(_id, SKILL["special"]);
    return text == NO_SPECIAL_TEXT ? u"" : Util::ConvLineBreak(text);
}
std::u16string LoadDataManager::Skl_GetViewAddText(int _id) const {
    const std::u16string& suffix = Text(_id, SKILL["suffix"]);
    return suffix == NO_SUFFIX ? u"" : suffix;
}
// Joins shown_power and the suffix: 120 with the suffix % gives 120%, and with the suffix -1 just
// 120. The number is separate from the values of Skl_GetVal, so a change to those doesn't show up
// here.
std::u16string LoadDataManager::Skl_GetViewText(int _id) const {
    return Util::ToText(Int(_id, SKILL["shown_power"])) + Skl_GetViewAddText(_id);
}

int LoadDataManager::Skl_GetSP(int _id) const { return Int(_id, SKILL["SP"]); }
// The table stores the number of the enum value, so renumbering eSkl_Type would change the meaning
// of existing rows. The same goes for the other enums read here.
auto LoadDataManager::Skl_GetType(int _id) const -> eSkl_Type { return Enum<eSkl_Type>(_id, SKILL["type"]); }
auto LoadDataManager::Skl_GetCalc(int _id) const -> eSkl_Eff { return Enum<eSkl_Eff>(_id, SKILL["calc"]); }
// _p runs from 0 to 2. The value cells start at cell 6 of the row, so _p = 2 reads cell 8; a 3
// would already read power_status.
int LoadDataManager::Skl_GetVal(int _id, int _p) const { return Int(_id, SKILL["value"], _p); }
auto LoadDataManager::Skl_GetElem(int _id) const -> eElem { return Enum<eElem>(_id, SKILL["element"]); }
int LoadDataManager::Skl_GetHit(int _id) const { return Int(_id, SKILL["hits"]); }
int LoadDataManager::Skl_GetHitRate(int _id) const { return Int(_id, SKILL["hit_rate"]); }
int LoadDataManager::Skl_GetCR(int _id) const { return Int(_id, SKILL["CR"]); }
auto LoadDataManager::Skl_GetRange(int _id) const -> eSkl_Range { return Enum<eSkl_Range>(_id, SKILL["range"]); }
// The column defaults to -1, so callers must expect a negative number instead of an effect.
int LoadDataManager::Skl_GetEffID(int _id) const { return Int(_id, SKILL["shown"]); }
int LoadDataManager::Skl_Get_MotionID(int _id) const { return Int(_id, SKILL["motion"]); }
int LoadDataManager::Skl_GetIcon(int _id) const { return Int(_id, SKILL["icon"]); }
eBtl_PsvFlg LoadDataManager::Skl_GetUseFlg(int _id) const { return Enum<eBtl_PsvFlg>(_id, SKILL["use"]); }
int LoadDataManager::Skl_GetUseFlgVal(int _id) const { return Int(_id, SKILL["use_value"]); }
int LoadDataManager::Skl_GetPowSts(int _id) const { return Int(_id, SKILL["power_status"]); }
int LoadDataManager::Skl_GetPowStsVal(int _id) const { return Int(_id, SKILL["power_percent"]); }
// Defaults to -1, which is no row of the table; test it before passing it on as a skill id.
int LoadDataManager::Skl_GetDeriveID(int _id) const { return Int(_id, SKILL["follow"]); }
eBtl_PsvFlg LoadDataManager::Skl_GetDeriveFlg(int _id) const {
    return Enum<eBtl_PsvFlg>(_id, SKILL["follow_condition"]);
}
int LoadDataManager::Skl_GetDeriveFlgVal(int _id) const { return Int(_id, SKILL["follow_value"]); }
float LoadDataManager::Skl_GetDeriveDelayTime(int _id) const { return Hundredths(_id, SKILL["follow_wait"]); }
int LoadDataManager::Skl_GetBlackOutRate(int _id) const { return Int(_id, SKILL["black_out"]); }
auto LoadDataManager::Skl_GetPent(int _id) const -> eSkl_Penetrate {
    return Enum<eSkl_Penetrate>(_id, SKILL["pierce"]);
}
eBtl_PsvFlg LoadDataManager::Skl_GetPentFlg(int _id) const { return Enum<eBtl_PsvFlg>(_id, SKILL["pierce_condition"]); }
int LoadDataManager::Skl_GetPentFlgVal(int _id) const { return Int(_id, SKILL["pierce_value"]); }
bool LoadDataManager::Skl_IsPentFlgSelf(int _id) const {
    return Int(_id, SKILL["pierce_target"]) == PIERCE_LOOKS_AT_USER;
}
// Has no column of its own: changing a skill's type to or from Revival also changes this answer.
bool LoadDataManager::Skl_IsTgtDeadOnly(int _id) const { return Skl_GetType(_id) == eSkl_Type::Revival; }
bool LoadDataManager::Skl_IsDodgeDisable(int _id) const { return Bool(_id, SKILL["no_dodge"]); }
bool LoadDataManager::Skl_IsDeriveShowText(int _id) const { return Bool(_id, SKILL["follow_name"]); }
bool LoadDataManager::Skl_IsAddEffHit(int _id) const { return Bool(_id, SKILL["added_hits"]); }
bool LoadDataManager::Skl_IsDeriveResetTgt(int _id) const { return Bool(_id, SKILL["reset_targets"]); }
// The column defaults to 1, so a skill is open to auto mode unless its row says otherwise.
bool LoadDataManager::Skl_IsAlyAutoUse(int _id) const { return Bool(_id, SKILL["auto"]); }
bool LoadDataManager::Skl_IsEffOneDraw(int _id) const { return Int(_id, SKILL["drawing"]) != 0; }
bool LoadDataManager::Skl_IsEffOneDraw_Center(int _id) const { return Int(_id, SKILL["drawing"]) == DRAWN_ONCE_CENTER; }
bool LoadDataManager::Skl_IsEffOneDraw_Target(int _id) const { return Int(_id, SKILL["drawing"]) == DRAWN_ONCE_TARGET; }
bool LoadDataManager::Skl_IsProcBlackOut(int _id, int _use_cnt) const {
    return ShowsBlackOut(Skl_GetBlackOutRate(_id), _use_cnt);
}

// Takes the first value of the effect as the number of a battle event, so it only makes sense for
// effects that keep such a number there.
std::u16string LoadDataManager::Skl_GetEvt(int _id, int _eff_p) const {
    return BtlEvt_GetEvt(Skl_Eff_GetVal(_id, _eff_p, 0));
}
// _eff_p is 0 or 1. The effect group is 13 columns wide, so the second effect's kind lies 13 cells
// after the first one's.
auto LoadDataManager::Skl_Eff_GetType(int _id, int _eff_p) const -> eSkl_Eff {
    return Enum<eSkl_Eff>(_id, SKILL["effect.kind"], _eff_p);
}
eBtl_Tgt LoadDataManager::Skl_Eff_GetTgtProc(int _id, int _eff_p) const {
    return Enum<eBtl_Tgt>(_id, SKILL["effect.target"], _eff_p);
}
eBtl_PsvFlg LoadDataManager::Skl_Eff_GetFlg(int _id, int _eff_p) const {
    return Enum<eBtl_PsvFlg>(_id, SKILL["effect.condition"], _eff_p);
}
// This is whom the condition looks at, which may differ from the target in Skl_Eff_GetTgtProc.
eBtl_Tgt LoadDataManager::Skl_Eff_GetTgtFlg(int _id, int _eff_p) const {
    return Enum<eBtl_Tgt>(_id, SKILL["effect.condition_target"], _eff_p);
}
int LoadDataManager::Skl_Eff_GetFlgVal(int _id, int _eff_p) const {
    return Int(_id, SKILL["effect.condition_value"], _eff_p);
}
eBtl_SklTgt LoadDataManager::Skl_Eff_GetTgtType(int _id, int _eff_p) const {
    return Enum<eBtl_SklTgt>(_id, SKILL["effect.target_type"], _eff_p);
}
int LoadDataManager::Skl_Eff_GetRate(int _id, int _eff_p) const { return Int(_id, SKILL["effect.rate"], _eff_p); }
int LoadDataManager::Skl_Eff_GetTurn(int _id, int _eff_p) const { return Int(_id, SKILL["effect.turns"], _eff_p); }
// Relies on value1, value2 and value3 being neighbours in the schema. _val_p moves the column and
// _eff_p then steps a whole group: _val_p = 2 with _eff_p = 1 reads 2 + 13 cells after the first
// value1, the second effect's value3. _val_p must stay below 3, or it reads power_status.
int LoadDataManager::Skl_Eff_GetVal(int _id, int _eff_p, int _val_p) const {
    return Int(_id, SKILL["effect.value1"] + _val_p, _eff_p);
}
// The show group is separate from the effect group, but the same _eff_p pairs their entries.
int LoadDataManager::Skl_Eff_GetEffID(int _id, int _eff_p) const { return Int(_id, SKILL["show.effect"], _eff_p); }
int LoadDataManager::Skl_Eff_GetPowerSts(int _id, int _eff_p) const {
    return Int(_id, SKILL["effect.power_status"], _eff_p);
}
int LoadDataManager::Skl_Eff_GetPowerStsVal(int _id, int _eff_p) const {
    return Int(_id, SKILL["effect.power_percent"], _eff_p);
}
bool LoadDataManager::Skl_Eff_IsEffOneDraw(int _id, int _eff_p) const {
    return Int(_id, SKILL["show.drawing"], _eff_p) != 0;
}
bool LoadDataManager::Skl_Eff_IsEffOneDraw_Target(int _id, int _eff_p) const {
    return Int(_id, SKILL["show.drawing"], _eff_p) == DRAWN_ONCE_TARGET;
}
bool LoadDataManager::Skl_Eff_IsMissShot(int _id, int _eff_p) const { return Bool(_id, SKILL["show.miss"], _eff_p); }
// A delay of 50 gives 0.5, while -1 stays exactly -1 instead of becoming -0.01, so callers can
// still recognise it.
float LoadDataManager::Skl_Eff_GetDelay(int _id, int _eff_p) const {
    const int delay = Int(_id, SKILL["show.delay"], _eff_p);
    return static_cast<float>(delay) / (delay > 0 ? 100.f : 1.f);  // values up to 0 are markers, not times
}
