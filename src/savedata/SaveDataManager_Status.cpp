/*
 * Works out a character's stats from base values, growth by level, equipment and quartz bonuses.
 * STS gives each stat its cap and the item effects that raise it. Chr_Sts_GetAdd gathers all
 * additions into three parts: the equipment's own value, a flat amount and a percentage.
 * Chr_Sts_GetVal joins them with the character's own value, while Chr_Sts_GetEqp_Val returns just
 * their share. An sEqpSet can name pieces other than those worn, so that a change can be
 * previewed; EQP_WORN in it stands for the piece worn now and EQP_NONE for an empty place.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "savedata/ItemEffects.h"
#include "savedata/SaveDataManager.h"

using namespace ConstantName;
using enum Util_Game::eItemEff;

namespace {

// The cap of a stat, with the effects that raise it by an amount (m_flat) and by percent (m_rate).
// None means that the stat has no effect of that sort.
struct sSts {
    int m_limit;
    Util_Game::eItemEff m_flat = None, m_rate = None;
};
// The rows must stay in the order of eChr_Sts, since StsOf uses the enum value as the index. A new
// stat needs its row at the same place, with None kept last.
constexpr sSts STS[] = {
    {CHR_HP_MAX, HP, HP_Rate},            // HP
    {CHR_HP_MAX},                         // Phy, which is added to HP
    {CHR_AT_MAX, AT, AT_Rate},            // AT
    {CHR_DF_MAX, DF, DF_Rate},            // DF
    {CHR_SPD_MAX, SPD, SPD_Rate},         // Spd
    {CHR_CR_MAX, CR},                     // CR
    {CHR_CR_AT_MAX, CR_AT},               // CR_AT
    {CHR_SPLIT_MAX, Split},               // Split
    {CHR_DODGE_MAX, Dodge},               // Dodge
    {CHR_SP_LIMIT_MAX_DEFAULT, SP},       // SP
    {CHR_SP_LIMIT_MAX_DEFAULT, SP_Heal},  // SP_Cure
    {0},                                  // None
};
// A value beyond the enum ends on the None row, whose cap of 0 makes the stat 0.
const sSts& StsOf(eChr_Sts _e) { return STS[std::clamp(static_cast<int>(_e), 0, static_cast<int>(eChr_Sts::None))]; }

constexpr float FLOAT_INT_MAX = 2147483520;  // the largest float that is an int

// HP gets 0 from here, because its growth comes in through Phy, which Chr_Sts_GetVal adds to HP. A
// case for HP as well would count the growth twice.
int GrowVal(int _chr_id, eChr_Sts _e, int _lv) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    switch (_e) {
        case eChr_Sts::Phy:
            return load_m->Grow_Calc(_chr_id, _lv, eGrow_Sts::HP);
        case eChr_Sts::AT:
            return load_m->Grow_Calc(_chr_id, _lv, eGrow_Sts::AT);
        case eChr_Sts::DF:
            return load_m->Grow_Calc(_chr_id, _lv, eGrow_Sts::DF);
        case eChr_Sts::Spd:
            return load_m->Chr_GetSpdRate(_chr_id, _lv);
        default:
            return 0;
    }
}

// Looks up the bonuses that this combination of quartz earns as a whole and sums the wanted effect
// over them. The effects of the single stones are summed in Chr_Eqp_GetEffVal.
int64_t BonusVal(std::span<const int> _quartzes, Util_Game::eItemEff _eff, int _eff_type) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    int64_t sum = 0;
    for (const int bonus : load_m->QuartzBonus_FindBonus(_quartzes)) {
        sum += load_m->QuartzBonus_GetItemEff(bonus, _eff, _eff_type);
    }
    return sum;
}

}  // namespace

int SaveDataManager::Chr_Sts_GetLimit(eChr_Sts _e) { return StsOf(_e).m_limit; }

// An _lv of -1 means the current level. The result is cut to a whole number and kept between 0 and
// the stat's cap.
int SaveDataManager::Chr_Sts_GetVal(int _chr_id, eChr_Sts _e, bool _calc_eqp, const sEqpSet& _eqp, int _lv) {
    int base = LoadDataManager::Instance()->Chr_GetSts(_chr_id, _e);
    // Phy always uses the current level, even when another is asked for.
    if (_e == eChr_Sts::HP) base += Chr_Sts_GetVal(_chr_id, eChr_Sts::Phy, _calc_eqp, _eqp);
    base += GrowVal(_chr_id, _e, _lv == -1 ? Chr_GetLv(_chr_id) : _lv);
    const sStsAdd add = _calc_eqp ? Chr_Sts_GetAdd(_chr_id, _e, _eqp) : sStsAdd();

    const auto sum = static_cast<float>(base + add.m_eqp);
    // The percentage applies to own value plus equipment, but not to the flat amount. With a base
    // of 90, equipment 10, flat 5 and rate 20 this gives 5 + (100 + 20) = 125.
    const float val = static_cast<float>(add.m_flat) + (sum + sum * (static_cast<float>(add.m_rate) / 100));
    return static_cast<int>(std::clamp(val, 0.0f, static_cast<float>(Chr_Sts_GetLimit(_e))));
}

// The part of a stat that comes from the additions. With an own value of 90, equipment 10, flat 5
// and rate 20 it is 20 + 10 + 5 = 35, which fits the 125 of Chr_Sts_GetVal. The stat's cap is not
// applied, so near the cap this can be more than the stat really gains, and it can be negative.
int SaveDataManager::Chr_Sts_GetEqp_Val(int _chr_id, eChr_Sts _e, const sEqpSet& _eqp) {
    const int own = Chr_Sts_GetVal(_chr_id, _e, false);
    const sStsAdd add = Chr_Sts_GetAdd(_chr_id, _e, _eqp);
    const auto eqp = static_cast<float>(add.m_eqp);
    const float val =
        static_cast<float>(add.m_rate) / 100 * (static_cast<float>(own) + eqp) + eqp + static_cast<float>(add.m_flat);
    // INT_MAX itself would round up to 2147483648 as a float, and converting that back to int is
    // undefined.
    return static_cast<int>(std::clamp(val, -FLOAT_INT_MAX, FLOAT_INT_MAX));
}

int SaveDataManager::Chr_Sts_GetEqp_Add(int _chr_id, eChr_Sts _e, bool _is_rate, int& _def_add, const sEqpSet& _eqp) {
    const sStsAdd add = Chr_Sts_GetAdd(_chr_id, _e, _eqp);
    // The equipment value is reported with the flat amount alone, so a caller who asks for both
    // forms doesn't count it twice.
    _def_add = _is_rate ? 0 : add.m_eqp;
    return static_cast<int>(_is_rate ? add.m_rate : add.m_flat);
}

SaveDataManager::sStsAdd SaveDataManager::Chr_Sts_GetAdd(int _chr_id, eChr_Sts _e, const sEqpSet& _eqp) {
    const sSts& sts = StsOf(_e);
    std::array<int, CHR_SH_EQUIP_QUARTZ_LEN> own;
    own.fill(sEqpSet::EQP_WORN);
    // This is a reference. When the caller passes an array, its EQP_WORN entries are replaced
    // further down and hold the worn pieces afterwards.
    auto& quartzes = _eqp.m_quartzes ? *_eqp.m_quartzes : own;

    sStsAdd add;
    if (_e == eChr_Sts::AT) add.m_eqp = Chr_Eqp_GetVal(_chr_id, EQP_WPN, _eqp.m_wpn, _eqp.m_data_only, _eqp.m_data_p);
    if (_e == eChr_Sts::DF) add.m_eqp = Chr_Eqp_GetVal(_chr_id, EQP_ARMR, _eqp.m_armr, _eqp.m_data_only, _eqp.m_data_p);
    add.m_flat = ItemEff_GetValue(sts.m_flat, -1) + Chr_Eqp_GetEffVal(_chr_id, sts.m_flat, _eqp, quartzes);
    add.m_rate = ItemEff_GetValue(sts.m_rate, -1) + Chr_Eqp_GetEffVal(_chr_id, sts.m_rate, _eqp, quartzes);

    // Chr_Eqp_GetEffVal resolves EQP_WORN by itself, but BonusVal needs real entries, so they are
    // filled in before the bonuses are added.
    if (!_eqp.m_data_only) {
        for (int i = 0; i < CHR_SH_EQUIP_QUARTZ_LEN; ++i) {
            if (quartzes[i] == sEqpSet::EQP_WORN) quartzes[i] = Chr_Eqp_GetQuartz(_chr_id, i, true, false);
        }
    }
    add.m_flat += BonusVal(quartzes, sts.m_flat, -1);
    add.m_rate += BonusVal(quartzes, sts.m_rate, -1);
    return add;
}

/// Sums an effect over ring, boots and quartz. Weapons and armour add only their value.
int64_t SaveDataManager::Chr_Eqp_GetEffVal(int _chr_id, eItemEff _eff, const sEqpSet& _eqp,
                                           std::span<const int> _quartzes) const {
    // Many stats lack a flat or a rate effect, and their None must not be looked up.
    if (_eff == None) return 0;
    const auto worn_or = [&](int column, int p) { return p == sEqpSet::EQP_WORN ? Chr_Row(_chr_id)[column] : p; };
    const auto eff_val = [&](eItem_Type e, int p) -> int64_t {
        const int row = Item_GetID(e, p);
        // A row of -1 means there is no item at this position, so it adds nothing.
        return row == -1 ? 0 : SumItemEff(e, row, Item_GetLevel(e, p), _eff, -1);
    };
    int64_t sum = eff_val(eItem_Type::Ring, worn_or(CHR_SH_EQUIP_RING, _eqp.m_ring)) +
                  eff_val(eItem_Type::Boots, worn_or(CHR_SH_EQUIP_BOOTS, _eqp.m_boots));
    for (int i = 0; i < std::ssize(_quartzes); ++i) {
        if (!_eqp.m_data_only) {
            sum += eff_val(eItem_Type::Quartz, worn_or(CHR_SH_EQUIP_QUARTZ_HEAD + i, _quartzes[i]));
        } else if (_quartzes[i] != sEqpSet::EQP_NONE && _eqp.m_data_p != -1) {
            sum += SumItemEff(eItem_Type::Quartz, _eqp.m_data_p, 0, _eff, -1);
        }
    }
    return sum;
}

// The value of one piece: the worn one for EQP_WORN, the bag position _calc_p otherwise, or the
// master row _data_p at level 0 when _is_data_only is set. An empty place gives 0.
int SaveDataManager::Chr_Eqp_GetVal(int _chr_id, int _type, int _calc_p, bool _is_data_only, int _data_p) const {
    if (_calc_p == sEqpSet::EQP_NONE) return 0;
    const auto kind = static_cast<eItem_Type>(_type >= 1 && _type <= 4 ? _type : 0);
    int row = _data_p, level = 0;
    if (!_is_data_only) {
        const bool is_worn = _calc_p == sEqpSet::EQP_WORN;
        row = is_worn ? Chr_Eqp_GetID(_chr_id, _type) : Item_GetID(kind, _calc_p);
        level = is_worn ? Chr_Eqp_GetLevel(_chr_id, _type) : Item_GetLevel(kind, _calc_p);
    }
    if (row == -1) return 0;
    const LoadDataManager* load_m = LoadDataManager::Instance();
    // From level 2 on, weapons and armour return the value from the enforce lookup in place of the
    // plain one. Levels 0 and 1 fall through to Item_GetVal.
    if (level >= 2 && kind == eItem_Type::Wpn) return load_m->Wpn_GetEnforceAdd(row, TableLayout::StepToLevel(level));
    if (level >= 2 && kind == eItem_Type::Armr) return load_m->Armr_GetEnforceAdd(row, TableLayout::StepToLevel(level));
    return load_m->Item_GetVal(kind, row);
}

int SaveDataManager::Chr_QuartzBonus_GetEffVal(int _chr_id, eItemEff _tgt_eff, int _tgt_type) const {
    return static_cast<int>(BonusVal(Chr_Eqp_GetQuartzes(_chr_id, true, false), _tgt_eff, _tgt_type));
}

// Sums the effect over worn quartz whose row counts as a status quartz. Empty places are skipped
// before that question, since they have no row to ask about.
int SaveDataManager::Chr_StatusQuartz_GetEffVal(int _chr_id, eItemEff _tgt_eff, int _tgt_type) const {
    int64_t sum = 0;
    for (const int p : Chr_Eqp_GetQuartzes(_chr_id, true, false)) {
        const int row = Item_GetID(eItem_Type::Quartz, p);
        if (row == -1 || !LoadDataManager::Instance()->Quartz_IsStatus(row)) continue;
        sum += SumItemEff(eItem_Type::Quartz, row, Item_GetLevel(eItem_Type::Quartz, p), _tgt_eff, _tgt_type);
    }
    return static_cast<int>(sum);
}
