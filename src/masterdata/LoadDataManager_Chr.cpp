/*
 * Reads characters from the master tables: experience per level, stat growth, battle settings and
 * learnable skills. Plain accessors turn a row and a named column into one cell, and the
 * calculations build on them; growth goes from the character's row to a growth row and then
 * through Grow_Value. Equipment and learned skills come from SaveDataManager, so those answers
 * change with the save data. The skill searches share the cursor m_chr_skl_check_p and must be
 * started with _is_first set.
 */
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "battle/rules/BattleEnums.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

// Divisors for whole numbers in the tables, kept as floats so that the quotients keep their
// fraction.
constexpr float PERCENT = 100, MILLISECONDS = 1000;

// Spd yields the speed at level 1; Chr_GetSpdRate returns what a higher level adds to it. A status
// without a case yields NO_COLUMN.
MasterColumn CharacterColumn(eChr_Sts status) {
    switch (status) {
        case eChr_Sts::HP:
            return CHARA_STATUS["HP"];
        case eChr_Sts::AT:
            return CHARA_STATUS["AT"];
        case eChr_Sts::DF:
            return CHARA_STATUS["DF"];
        case eChr_Sts::Spd:
            return CHARA_STATUS["SPD_first"];
        case eChr_Sts::CR:
            return CHARA_STATUS["CR"];
        case eChr_Sts::CR_AT:
            return CHARA_STATUS["CR_AT"];
        case eChr_Sts::Split:
            return CHARA_STATUS["split"];
        case eChr_Sts::Dodge:
            return CHARA_STATUS["dodge"];
        case eChr_Sts::SP:
            return CHARA_STATUS["SP"];
        case eChr_Sts::SP_Cure:
            return CHARA_STATUS["SP_heal"];
        default:
            return NO_COLUMN;
    }
}

}  // namespace

// A constant is stored as the fraction a / b times c, so 1, 2 and 3 give 1.5. A zero b yields 0
// instead of a division by zero.
float LoadDataManager::Const_Get_Value(eConstant e) const {
    const int row = static_cast<int>(e), divisor = Int(row, CONSTANT["b"]);
    if (divisor == 0) return 0;
    return static_cast<float>(Int(row, CONSTANT["a"])) / static_cast<float>(divisor) *
           static_cast<float>(Int(row, CONSTANT["c"]));
}

int LoadDataManager::Const_Get_Value_Int(eConstant e) const { return static_cast<int>(Const_Get_Value(e)); }

// Row 0 holds the need of level 1. A negative _chr_id asks for the unscaled need; otherwise the
// character's percentage applies, so 150 percent of 30 is 45. Exactly 100 percent skips the float
// arithmetic and returns the table value untouched.
int LoadDataManager::EXP_GetNextNeedVal(int _lv, int _chr_id) const {
    const int need = Int(_lv - 1, EXP["need"]);
    const int percent = _chr_id < 0 ? 100 : Int(_chr_id, CHARA_STATUS["exp"]);
    return percent == 100 ? need : static_cast<int>(static_cast<float>(percent) / PERCENT * static_cast<float>(need));
}

// Spends the experience level by level and leaves the remainder in _end_exp. With needs of 10 and
// 20 for the first two levels, level 1 with 5 points plus 30 goes 35, 25, 5 and ends at level 3,
// provided that level needs more than 5.
void LoadDataManager::EXP_AddProc(int _now_lv, int& _end_lv, int _now_exp, int _add_exp, int& _end_exp,
                                  int _chr_id) const {
    _end_lv = _now_lv;
    _end_exp = _now_exp + _add_exp;
    for (int need = EXP_GetNextNeedVal(_end_lv, _chr_id); _end_exp >= need;
         need = EXP_GetNextNeedVal(_end_lv, _chr_id)) {
        // The cap returns before the subtraction, so at the top level _end_exp still includes the
        // points that paid for the last step. It also ends the loop if a need is 0.
        if (++_end_lv >= ConstantName::CHR_LV_MAX) {
            _end_lv = ConstantName::CHR_LV_MAX;
            return;
        }
        _end_exp -= need;
    }
}

int LoadDataManager::EXP_GetRoguLikeEnyGuide(int _lv) const {
    return std::max(1, Int(_lv - 1, EXP["enemies"]) * Int(_lv - 1, EXP["battles"]));
}

// The growth column holds one row number per stat, counted from 1, hence the row - 1. Adding stat
// to a column works only while the growth columns follow the order of eGrow_Sts.
int LoadDataManager::Grow_Calc(int _chr_id, int _lv, eGrow_Sts _e) const {
    const int stat = static_cast<int>(_e), row = Int(_chr_id, CHARA_STATUS["growth"], stat);
    return Grow_Value(_lv, Int(row - 1, GROW["HP"] + stat), _e);
}

// The base is level times _up, and each stat but speed multiplies it by a factor that rises with
// the level. Level 25 with _up 2 has a base of 50: AT doubles it to 100, DF gives 62.5 cut to 62,
// and SPD stays 50. HP uses _lv - 1, so it adds nothing at level 1.
int LoadDataManager::Grow_Value(int _lv, int _up, eGrow_Sts _e) const {
    const int product = _lv * _up;
    const auto grown = static_cast<float>(product);
    switch (_e) {
        case eGrow_Sts::HP:
            return static_cast<int>(Const_Get_Value(eConstant::HP_Rate) * static_cast<float>(_lv - 1) / PERCENT *
                                    grown);
        case eGrow_Sts::AT:
            return static_cast<int>((static_cast<float>(_lv * 4) / PERCENT + 1) * grown);
        case eGrow_Sts::DF:
            return static_cast<int>((static_cast<float>(_lv) / PERCENT + 1) * grown);
        case eGrow_Sts::SPD:
            return product;
    }
    return 0;
}

int LoadDataManager::Grow_GetEny(int _id, eGrow_Sts _e) const {
    const int stat = static_cast<int>(_e);
    return Int(Int(_id, ENEMY["growth.row"], stat) - 1, GROW_ENEMY["HP"] + stat);
}

int LoadDataManager::Chr_GetLength() const { return At(CHARA_STATUS["name"]).Length(); }
const std::u16string& LoadDataManager::Chr_GetName(int _id) const { return Text(_id, CHARA_STATUS["name"]); }
const std::u16string& LoadDataManager::Chr_GetEff(int _id) const { return Text(_id, CHARA_STATUS["effect"]); }
auto LoadDataManager::Chr_GetElem(int _id) const -> eElem { return Enum<eElem>(_id, CHARA_STATUS["element"]); }
int LoadDataManager::Chr_GetInitLv(int _id) const { return Int(_id, CHARA_STATUS["level"]); }
int LoadDataManager::Chr_GetInitEquipSlot(int _id, int slot) const { return Int(_id, CHARA_STATUS["gear"], slot); }
bool LoadDataManager::Chr_IsCanEntryBattle(int _id) const { return Int(_id, CHARA_STATUS["kind"]) == 0; }
int LoadDataManager::Chr_GetSts(int _id, eChr_Sts _e) const { return Int(_id, CharacterColumn(_e)); }

// Returns only the gain over the first speed, for adding to Chr_GetSts. The mapped speed is cut to
// a whole number before the subtraction: 12.7 with a first speed of 10 gives 2.
int LoadDataManager::Chr_GetSpdRate(int _id, int _lv) const {
    const int first = Int(_id, CHARA_STATUS["SPD_first"]), last = Int(_id, CHARA_STATUS["SPD_last"]);
    return static_cast<int>(Util::Map(static_cast<float>(_lv), 1, ConstantName::CHR_LV_MAX, static_cast<float>(first),
                                      static_cast<float>(last))) -
           first;
}

// The type is the offset into the ai columns; a negative id or a type beyond Atk has no cell and
// gets 1.
int LoadDataManager::Chr_GetAI(int _id, eBtl_AI _type) const {
    return _id < 0 || _type > eBtl_AI::Atk ? 1 : Int(_id, CHARA_STATUS["ai"], static_cast<int>(_type));
}

Vec3 LoadDataManager::Chr_GetScale(int _id) const {
    const float scale = Hundredths(_id, CHARA_STATUS["scale"]);
    return {scale, scale, 1};
}

// The weapon's category selects the column. No weapon, a negative id, is ruled out before its
// category is looked up.
bool LoadDataManager::Chr_IsGoodWpn(int _id, int _wpn_id) const {
    return _wpn_id >= 0 && Bool(_id, CHARA_STATUS["good"], static_cast<int>(Wpn_GetCategory(_wpn_id)));
}

bool LoadDataManager::Chr_NeedEffMove(int _p) const { return Bool(_p, CHARA_STATUS["steps"]); }
float LoadDataManager::Chr_GetEffMovePos(int _p) const { return static_cast<float>(Int(_p, CHARA_STATUS["step"])); }
float LoadDataManager::Chr_GetEffMoveWait(int _p) const {
    return static_cast<float>(Int(_p, CHARA_STATUS["wait"])) / MILLISECONDS;
}
float LoadDataManager::Chr_GetEffMoveTime(int _p) const {
    return static_cast<float>(Int(_p, CHARA_STATUS["time"])) / MILLISECONDS;
}

// The skill of the equipped weapon takes precedence; without a weapon, or with one that has no
// skill, the character's own attack is used.
int LoadDataManager::Chr_GetAtkDefID(int _id) const {
    const int weapon = SaveDataManager::Instance()->Chr_Eqp_GetWpn(_id);
    const int skill = weapon < 0 ? -1 : Wpn_GetSkl(weapon);
    return skill < 0 ? Int(_id, CHARA_STATUS["attack"]) : skill;
}

int LoadDataManager::ChrSkl_GetLength() const { return At(CHARA_SKL["id"]).Length(); }
int LoadDataManager::ChrSkl_GetID(int _p) const { return Int(_p, CHARA_SKL["id"]); }
int LoadDataManager::ChrSkl_GetChrID(int _p) const { return Int(_p, CHARA_SKL["character"]); }
int LoadDataManager::ChrSkl_GetSklID(int _p) const { return Int(_p, CHARA_SKL["skill"]); }
int LoadDataManager::ChrSkl_GetSortID(int _p) const { return Int(_p, CHARA_SKL["sort"]); }

bool LoadDataManager::ChrSkl_IsLevel(int _p) const {
    return Enum<eChrSkl_Learn>(_p, CHARA_SKL["learned_by"]) == eChrSkl_Learn::Lv;
}

// Marks every due skill of the enabled characters as learned and tells whether there was a new
// one. Learned state is stored under the skill row's id, not under its position p.
bool LoadDataManager::ChrSkl_UpdLearn() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const auto is_due = [&](int p) {
        // The meaning of value depends on how the skill is learned: a level to reach, a material
        // to own or a flag to be set. Any other way of learning counts as due at once.
        const int value = Int(p, CHARA_SKL["value"]);
        switch (Enum<eChrSkl_Learn>(p, CHARA_SKL["learned_by"])) {
            case eChrSkl_Learn::Lv:
                return save_m.Chr_GetLv(ChrSkl_GetChrID(p)) >= value;
            case eChrSkl_Learn::Matl:
                return save_m.Item_IsHave(eItem_Type::Matl, value);
            case eChrSkl_Learn::Flg:
                return CheckFlg(value);
        }
        return true;
    };
    bool is_learned = false;
    for (int p = 0; p < ChrSkl_GetLength(); ++p) {
        // Rows without a character or skill are dropped first, so that the save data is not asked
        // about a negative character.
        if (ChrSkl_GetChrID(p) < 0 || ChrSkl_GetSklID(p) < 0 || !save_m.Chr_IsEnable(ChrSkl_GetChrID(p))) continue;
        if (save_m.ChrSkl_IsLearnd(ChrSkl_GetID(p)) || !is_due(p)) continue;
        save_m.ChrSkl_SetLearn(ChrSkl_GetID(p));
        is_learned = true;
    }
    return is_learned;
}

// Returns one matching row per call, then -1 when the table is exhausted. Callers pass _is_first
// on the first call and clear it to continue. The cursor belongs to the manager, so starting
// another search midway makes the first one resume at the wrong row.
template <class Test>
int LoadDataManager::ChrSkl_Scan(int _chr_id, bool _is_first, Test test) {
    if (_is_first) m_chr_skl_check_p = 0;
    while (m_chr_skl_check_p < ChrSkl_GetLength()) {
        // The cursor moves on before the tests, so the next call starts behind a row that has been
        // returned.
        const int p = m_chr_skl_check_p++;
        if (ChrSkl_GetSklID(p) >= 0 && ChrSkl_GetChrID(p) == _chr_id && test(p)) return p;
    }
    return -1;
}

int LoadDataManager::ChrSkl_GetLearnedP(int _chr_id, int _lv, bool _is_first) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    return ChrSkl_Scan(_chr_id, _is_first, [&](int p) {
        // Only skills learned by level can be lost again, and 0 means never. With a lost_level of
        // 20 the skill is found at level 19 but no longer at 20.
        const int lost = ChrSkl_IsLevel(p) ? Int(p, CHARA_SKL["lost_level"]) : 0;
        return save_m.ChrSkl_IsLearnd(ChrSkl_GetID(p)) && (lost == 0 || _lv < lost);
    });
}

int LoadDataManager::ChrSkl_IsLearnLvUp(int _chr_id, bool _is_first, int _lv_start, int _lv_end) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    return ChrSkl_Scan(_chr_id, _is_first, [&](int p) {
        const int level = Int(p, CHARA_SKL["value"]);
        // The start level is excluded and the end level included: rising from 4 to 7 finds skills
        // of levels 5, 6 and 7, unless they are already learned.
        return ChrSkl_IsLevel(p) && _lv_start < level && level <= _lv_end && !save_m.ChrSkl_IsLearnd(ChrSkl_GetID(p));
    });
}

// Finds the level skills that lie above _lv, whether learned or not. A level of 0 or less is never
// reported.
int LoadDataManager::ChrSkl_IsResetLv(int _chr_id, bool _is_first, int _lv) {
    return ChrSkl_Scan(_chr_id, _is_first, [&](int p) {
        const int level = Int(p, CHARA_SKL["value"]);
        return ChrSkl_IsLevel(p) && level > 0 && _lv < level;
    });
}

eBtl_Tgt LoadDataManager::ActFlg_GetTgt(int _p) const { return Enum<eBtl_Tgt>(_p, ACT_FLG["target"]); }
eBtl_PsvFlg LoadDataManager::ActFlg_GetFlg(int _p) const { return Enum<eBtl_PsvFlg>(_p, ACT_FLG["condition"]); }
int LoadDataManager::ActFlg_GetFlgVal(int _p) const { return Int(_p, ACT_FLG["value"]); }
int LoadDataManager::ActChr_GetArrP_FromFirst(int _id, int _cnt) const {
    return At(ACT_CHR["character"]).FindRow(ACT_CHR["character"], _id, _cnt);
}
int LoadDataManager::ActChr_GetCantFlgID(int _p) const { return Int(_p, ACT_CHR["forbidden"]); }
int LoadDataManager::ActChr_GetFlgID(int _p) const { return Int(_p, ACT_CHR["condition"]); }
int LoadDataManager::ActChr_GetSklID(int _p) const { return Int(_p, ACT_CHR["skill"]); }
eBtl_Tgt LoadDataManager::ActChr_GetTgt(int _p) const { return Enum<eBtl_Tgt>(_p, ACT_CHR["target"]); }
