/*
 * Reads enemies from the ENEMY table and works out their level, stats and drops. On dungeon floors
 * the level comes from the save data and a random spread, and Eny_GetSts then computes the growing
 * stats from that level; elsewhere both are plain table values. Drops adjust the table's rate by
 * the materials owned and the given bonus before they roll. Numbered columns such as skills,
 * actions and resistances are addressed by an offset from the first of their kind.
 */
#include <algorithm>
#include <cmath>

#include "app/cache/UserCacheManager.h"
#include "battle/rules/BattleEnums.h"
#include "masterdata/GiveRolledItem.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

constexpr int LEVEL_SPREAD = 5, LEVEL_END = 100;  // of the enemies on a dungeon floor
constexpr int RESIST_DEBUFF = 5;                  // the five harmful states follow it

// Enemies have no SP and SP_Cure columns, so these end up as NO_COLUMN, unlike for characters.
MasterColumn EnemyColumn(eChr_Sts status) {
    switch (status) {
        case eChr_Sts::HP:
            return ENEMY["HP"];
        case eChr_Sts::AT:
            return ENEMY["AT"];
        case eChr_Sts::DF:
            return ENEMY["DF"];
        case eChr_Sts::Spd:
            return ENEMY["SPD"];
        case eChr_Sts::CR:
            return ENEMY["CR"];
        case eChr_Sts::CR_AT:
            return ENEMY["CR_AT"];
        case eChr_Sts::Split:
            return ENEMY["split"];
        case eChr_Sts::Dodge:
            return ENEMY["dodge"];
        default:
            return NO_COLUMN;
    }
}

/// How much faster than the level a stat grows; the speed does not.
struct Growth {
    eChr_Sts Status;
    eGrow_Sts Column;
    // Divided by 10 in Eny_GetSts and multiplied by the level; 0 leaves a stat that grows in step
    // with the level.
    float Factor;
};
// A stat missing here keeps its table value on dungeon floors too.
constexpr Growth GROWTHS[] = {{eChr_Sts::HP, eGrow_Sts::HP, 0.7f},
                              {eChr_Sts::AT, eGrow_Sts::AT, 0.8f},
                              {eChr_Sts::DF, eGrow_Sts::DF, 0.1f},
                              {eChr_Sts::Spd, eGrow_Sts::SPD, 0}};

}  // namespace

const std::u16string& LoadDataManager::Eny_GetName(int _id) const { return Text(_id, ENEMY["name"]); }
const std::u16string& LoadDataManager::Eny_GetEff(int _id) const { return Text(_id, ENEMY["effect"]); }
auto LoadDataManager::Eny_GetElem(int _id) const -> eElem { return Enum<eElem>(_id, ENEMY["element"]); }
int LoadDataManager::Eny_GetExp(int _id) const { return Int(_id, ENEMY["exp"]); }
int LoadDataManager::Eny_GetGold(int _id) const { return Int(_id, ENEMY["gold"]); }

Vec3 LoadDataManager::Eny_GetScale(int _id) const {
    const float scale = Hundredths(_id, ENEMY["scale"]);
    return {scale, scale, 1};
}

int LoadDataManager::Eny_GetDefSkl(int _id) const { return Int(_id, ENEMY["attack"]); }
int LoadDataManager::Eny_GetDefMotion(int _id) const { return Int(_id, ENEMY["attack_motion"]); }
float LoadDataManager::Eny_GetCorPosX(int _id) const { return Hundredths(_id, ENEMY["x"]); }
float LoadDataManager::Eny_GetCorPosY(int _id) const { return Hundredths(_id, ENEMY["y"]); }
int LoadDataManager::Eny_GetMonsterID(int _id) const { return Int(_id, ENEMY["album"]); }

// The entry to release has its own column, apart from the one Eny_GetMonsterID reads; a negative
// one releases nothing.
void LoadDataManager::Eny_ReleaseMonsterAlbum(int _id) const {
    const int entry = Int(_id, ENEMY["releases"]);
    if (entry >= 0) SaveDataManager::Instance()->Mnstr_SetRelease(entry);
}

bool LoadDataManager::Eny_IsBoss(int _id) const { return Bool(_id, ENEMY["boss"]); }
bool LoadDataManager::Eny_IsQuest(int _id) const { return Bool(_id, ENEMY["quest"]); }

// The type is the offset into the ai columns, so it is checked at both ends; anything outside gets
// 1.
int LoadDataManager::Eny_GetAI(int _id, eBtl_AI _type) const {
    const bool is_known = _id >= 0 && _type >= eBtl_AI::Guard && _type <= eBtl_AI::Atk;
    return is_known ? Int(_id, ENEMY["ai"], static_cast<int>(_type)) : 1;
}

// Covers only the values from Debuf_Atk up to, but not including, None; others have a resistance
// of 0.
int LoadDataManager::Eny_GetRst_Minus(int _id, Util_Game::eBuf _weak) const {
    using enum Util_Game::eBuf;
    if (_weak < Debuf_Atk || _weak >= None) return 0;
    // All values up to Debuf_Spd share state 0 and thus column 5. The value after Debuf_Spd gives
    // 1 and column 6, and so on, which ties the columns to the order of eBuf.
    const int state = std::max(0, static_cast<int>(_weak) - static_cast<int>(Debuf_Spd));
    return Int(_id, ENEMY["resist"], RESIST_DEBUFF + state);
}

int LoadDataManager::Eny_GetSklID(int _id, int _p) const { return Int(_id, ENEMY["skill.id"], _p); }
int LoadDataManager::Eny_GetSklFlg(int _id, int _p) const { return Int(_id, ENEMY["skill.use"], _p); }
int LoadDataManager::Eny_GetSklFlgVal(int _id, int _p) const { return Int(_id, ENEMY["skill.use_value"], _p); }
int LoadDataManager::Eny_GetSklCantUseFlg(int _id, int _p) const { return Int(_id, ENEMY["skill.forbidden"], _p); }

// Skills and motions are parallel columns, so the position of the skill is also that of its
// motion. The first match counts; an enemy without the skill gives -1.
int LoadDataManager::Eny_GetSklMotion(int _id, int _skl_id) const {
    constexpr MasterColumn SKILLS = ENEMY["skill.id"];
    for (int p = 0; p < SKILLS.Count; ++p) {
        if (Int(_id, SKILLS, p) == _skl_id) return Int(_id, ENEMY["skill.motion"], p);
    }
    return -1;
}

int LoadDataManager::Eny_GetPsvID(int _id, int _p) const { return Int(_id, ENEMY["passive"], _p); }

// A condition without a skill to use is reported as -1, the same as no condition.
int LoadDataManager::Eny_GetActFlgID(int _id, int _act_p) const {
    const int condition = Int(_id, ENEMY["act.condition"], _act_p);
    return condition <= 0 || Eny_GetActSklID(_id, _act_p) <= 0 ? -1 : condition;
}

int LoadDataManager::Eny_GetActSklID(int _id, int _act_p) const { return Int(_id, ENEMY["act.skill"], _act_p); }
eBtl_Tgt LoadDataManager::Eny_GetActTgt(int _id, int _act_p) const {
    return Enum<eBtl_Tgt>(_id, ENEMY["act.target"], _act_p);
}

// The boss has a fixed level; others are drawn between the floor's level and 5 above it, with the
// upper bound held at 100, so 97 draws from 97 to 100. Each call draws anew, so keep the level and
// pass it to Eny_GetSts for every stat.
int LoadDataManager::Eny_GetLv(int _id, bool _rogue_enable) const {
    if (!_rogue_enable) return Int(_id, ENEMY["level"]);
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    if (UserCacheManager::m_encnt_rogue_boss) return save_m.Rogue_GetBossLv();
    const int level = save_m.Rogue_GetEnyLv();
    return Random::Int(level, std::min(level + LEVEL_SPREAD, LEVEL_END));
}

// _lv matters only for a growing stat on a dungeon floor. HP at level 100 with a growth of 2: the
// base is 200, the factor 100 * 0.7 / 10 + 1 = 8, which makes 1600, and a growth percent of 50
// leaves 800.
int LoadDataManager::Eny_GetSts(int _id, eChr_Sts _e, bool _rogue_enable, int _lv) const {
    const auto* growth = std::ranges::find(GROWTHS, _e, &Growth::Status);
    if (!_rogue_enable || growth == std::end(GROWTHS)) return Int(_id, EnemyColumn(_e));
    const auto grown = static_cast<float>(Grow_GetEny(_id, growth->Column) * _lv);
    const int value = static_cast<int>((static_cast<float>(_lv) * growth->Factor / 10 + 1) * grown);
    const int percent = Int(_id, ENEMY["growth.percent"], static_cast<int>(growth->Column));
    return static_cast<int>(static_cast<float>(percent) / 100 * static_cast<float>(value));
}

// Both outputs are reset first, so that every early return leaves a count of 0. After a failed
// roll _item_id still names the item.
auto LoadDataManager::Eny_GetDrop(int _eny_id, int& _item_id, int& _item_cnt, bool _is_psv, int _add_rate,
                                  SaveDataManager& save_m) const -> eEnemyDrop {
    _item_cnt = 0;
    _item_id = -1;
    if (_is_psv) return eEnemyDrop::NoData;  // enemies leave no passive skills behind
    _item_id = Int(_eny_id, ENEMY["drop"]);
    if (_item_id < 0) return eEnemyDrop::NoData;

    int rate = Int(_eny_id, ENEMY["drop_rate"]);
    if (Matl_IsID(_item_id) && Bool(_eny_id, ENEMY["drop_shrinks"])) {
        // The owned count is looked up by the material's position, not by its item id.
        const int owned = save_m.Item_GetCnt(eItem_Type::Matl, Matl_GetArrP(_item_id));
        // Each one owned multiplies the rate by the factor again: with 0.5, two owned and a rate
        // of 80, 0.25 * 80 = 20 remains.
        const float shrink = std::pow(Hundredths(_eny_id, ENEMY["drop_shrink"]), static_cast<float>(owned));
        if (owned > 0) rate = static_cast<int>(shrink * static_cast<float>(rate));
    }
    // A rate that has shrunk below 1 ends here, before the bonus could raise it.
    if (rate < 1) return eEnemyDrop::RateOut;
    // From 100 on the drop needs neither bonus nor roll. Below that the bonus is a share of the
    // rate, so 40 with a bonus of 50 becomes 60.
    if (rate < 100) {
        if (_add_rate > 0) rate += static_cast<int>(static_cast<float>(rate * _add_rate) / 100);
        if (Random::Int(0, 100) >= rate) return eEnemyDrop::RateOut;
    }
    return GiveRolledItem(_item_id, Int(_eny_id, ENEMY["drop_min"]), Int(_eny_id, ENEMY["drop_max"]), _item_cnt,
                          save_m);
}
