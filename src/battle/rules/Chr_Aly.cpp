/*
 * Builds a party member's battle values from the save state and the data tables, and answers what
 * gear and quartz add to a skill. The constructor sets up stats, skills and passives in turn. The
 * stat step also copies item and quartz bonuses into fields, so a change in the save reaches them
 * only when `Sts_Initialize` runs again. Skill slots carry a group number that ties a quartz skill
 * to its socket, and the bonus query uses it to find that quartz's growth.
 */
#include "battle/rules/Chr_Aly.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "masterdata/TableLayout.h"

namespace {

constexpr int SOCKET_POSITION = 4;  // of the first socket among the positions that gear is worn in
constexpr int QUARTZ_SKL_LEN = 2;

/// Returns the bonus that the equipped quartz give to the character itself.
int QuartzBonus(int chr_id, Util_Game::eItemEff e, int type) {
    return Save().Chr_QuartzBonus_GetEffVal(chr_id, e, type) + Save().Chr_StatusQuartz_GetEffVal(chr_id, e, type);
}

template <size_t N>
void QuartzBonus(std::array<int, N>& vals, int chr_id, Util_Game::eItemEff e) {
    for (size_t k = 0; k < N; ++k) vals[k] = QuartzBonus(chr_id, e, static_cast<int>(k));
}

}  // namespace

Chr_Aly::Chr_Aly(bool _user_aly, int _user_p, int _chr_id) : Chr_Root(_user_aly, _user_p, _chr_id) {
    m_self_name = Data().Chr_GetName(m_self_id);
    Chr_Aly::Sts_Initialize();
    Chr_Aly::Skl_Initialize();
    Chr_Aly::Psv_Initialize();
    Buf_Initialize();
}

int Chr_Aly::GetAutoAI(eBtl_AI _type) const { return Data().Chr_GetAI(m_self_id, _type); }

void Chr_Aly::Sts_Initialize() {
    auto val = [this](eChr_Sts e) { return Save().Chr_Sts_GetVal(m_self_id, e); };
    m_level = Save().Chr_GetLv(m_self_id);
    m_sp_max = ConstantName::CHR_SP_LIMIT_MAX_DEFAULT;
    m_sp = val(eChr_Sts::SP);
    m_sp_cure_def = val(eChr_Sts::SP_Cure);
    m_elem = Data().Chr_GetElem(m_self_id);
    Sts_SetDef(val);
    Sts_SetItemVal();
}

// Only the first slot can be filled, from the armour's passive. The reset comes first so that
// nothing stays behind when no armour is worn, which a negative id means.
void Chr_Aly::Psv_Initialize() {
    Psv_Reset();
    const int armr = Save().Chr_Eqp_GetArmr(m_self_id);
    if (armr >= 0) m_psv_ids[0] = Data().Armr_GetPsvID(armr);
}

// Gear and quartz

int* Chr_Aly::ItemVal(eItemEff _e, int _type) {
    // Gives null for a type outside the array, which callers treat as an effect without a value.
    // Effects with a single field ignore the type, so -1 works for them.
    auto at = [_type](auto& vals) {
        return _type >= 0 && _type < static_cast<int>(vals.size()) ? &vals[static_cast<size_t>(_type)] : nullptr;
    };
    switch (_e) {
        case eItemEff::Heal_Plus:
            return &m_item_heal_up;
        case eItemEff::Dispel:
            return &m_item_dispel;
        case eItemEff::Blood:
            return &m_item_blood;
        case eItemEff::Auto_Heal:
            return &m_item_auto_heal;
        case eItemEff::Boss_Dmg:
            return &m_item_boss;
        case eItemEff::Elem_Rst:
            return at(m_item_elem_rst);
        case eItemEff::Buf_Rst:
            return at(m_item_buf_rst);
        default:
            return nullptr;
    }
}

int Chr_Aly::Sts_GetItemVal(eItemEff _e, int _type) const {
    const int* val = const_cast<Chr_Aly*>(this)->ItemVal(_e, _type);
    return val ? *val : 0;
}

// A group's value goes in full to each kind that shares a bit with it: 20 for a group of three
// kinds raises three entries by 20 each.
void Chr_Aly::Status_AddItemVal(eItemEff _e, int _type, int _val) {
    if (_e == eItemEff::Buf_Rst && eBuf_Ext_Ext::IsGroup(_type)) {
        for (int k = 0; k < BUF_LEN; ++k) {
            if ((eBuf_Ext_Ext::GetKinds(_type) & eBuf_Ext_Ext::GetKinds(k)) != 0) m_item_buf_rst[k] += _val;
        }
        return;
    }
    if (int* val = ItemVal(_e, _type)) *val += _val;
}

// Assigns the values of held materials first, then adds the groups and the gear. The assignments
// wipe an earlier run, so a repeated call counts nothing twice, but they would also wipe anything
// added before them.
void Chr_Aly::Sts_SetItemVal() {
    // Bonuses that held materials give to everybody
    for (const eItemEff e :
         {eItemEff::Heal_Plus, eItemEff::Dispel, eItemEff::Blood, eItemEff::Auto_Heal, eItemEff::Boss_Dmg}) {
        *ItemVal(e, -1) = Save().ItemEff_GetValue(e, -1);
    }
    for (size_t k = 0; k < m_item_elem_rst.size(); ++k) {
        m_item_elem_rst[k] = Save().ItemEff_GetValue(eItemEff::Elem_Rst, static_cast<int>(k));
    }
    for (int k = 0; k < BUF_LEN; ++k) m_item_buf_rst[k] = Save().ItemEff_GetValue(eItemEff::Buf_Rst, k);
    for (int group = eBuf_Ext_Ext::GROUP_FIRST; group <= eBuf_Ext_Ext::GROUP_LAST; ++group) {
        Status_AddItemVal(eItemEff::Buf_Rst, group, Save().ItemEff_GetValue(eItemEff::Buf_Rst, group));
    }
    Save().ItemEff_AddEqp(m_self_id, [this](eItemEff e, int type, int val) { Status_AddItemVal(e, type, val); });

    m_bonus_skl_pow_up = QuartzBonus(m_self_id, eItemEff::Skl_Power_Up, 0);
    m_bonus_skl_pow_up_rate = QuartzBonus(m_self_id, eItemEff::Skl_Power_Up_Rate, 0);
    QuartzBonus(m_bonus_skl_pow_up_range, m_self_id, eItemEff::Skl_Power_Up_Range);
    QuartzBonus(m_bonus_skl_pow_up_range_rate, m_self_id, eItemEff::Skl_Power_Up_Range_Rate);
    QuartzBonus(m_bonus_skl_pow_up_elem, m_self_id, eItemEff::Skl_Power_Up_Elem);
    QuartzBonus(m_bonus_skl_pow_up_elem_rate, m_self_id, eItemEff::Skl_Power_Up_Elem_Rate);
    m_bonus_skl_sub_rate_up = QuartzBonus(m_self_id, eItemEff::Skl_SubEff_Rate_Up, 0);
    // Index 0 holds type 0, index 1 type -1 and index 2 type 1. `Sts_Get_QuartzBonus` maps a type
    // back to its index in the same way, so the two must change together.
    constexpr int TURN_TYPES[BUF_TURN_LEN] = {0, -1, 1};
    for (int k = 0; k < BUF_TURN_LEN; ++k) {
        m_bonus_buf_turn_add[k] = QuartzBonus(m_self_id, eItemEff::Skl_Buf_Turn_Add, TURN_TYPES[k]);
    }
    m_bonus_consume_sp_minus = QuartzBonus(m_self_id, eItemEff::Skl_Consume_SP_Down, 0);
    m_bonus_absolute_hit = Save().Chr_QuartzBonus_GetEffVal(m_self_id, eItemEff::Skl_Absolute_Hit, 0) > 0 ||
                           Save().Chr_StatusQuartz_GetEffVal(m_self_id, eItemEff::Skl_Absolute_Hit, 0) > 0;
}

int Chr_Aly::Sts_Get_QuartzBonus(eItemEff _e, int _type) const {
    auto by_elem = [_type](const auto& vals) { return _type >= 0 && _type < ELEM_LEN ? vals[_type] : 0; };
    // Types above 0 share the second entry and the rest the first, so no type can index outside
    // the array.
    auto by_range = [_type](const auto& vals) { return vals[_type > 0 ? 1 : 0]; };
    switch (_e) {
        case eItemEff::Skl_Power_Up:
            return m_bonus_skl_pow_up;
        case eItemEff::Skl_Consume_SP_Down:
            return m_bonus_consume_sp_minus;
        case eItemEff::Skl_Absolute_Hit:
            return m_bonus_absolute_hit ? 1 : 0;
        case eItemEff::Skl_SubEff_Rate_Up:
            return m_bonus_skl_sub_rate_up;
        case eItemEff::Skl_Buf_Turn_Add:
            return m_bonus_buf_turn_add[_type == 0 ? 0 : _type < 0 ? 1 : 2];
        case eItemEff::Skl_Power_Up_Rate:
            return m_bonus_skl_pow_up_rate;
        case eItemEff::Skl_Power_Up_Elem:
            return by_elem(m_bonus_skl_pow_up_elem);
        case eItemEff::Skl_Power_Up_Elem_Rate:
            return by_elem(m_bonus_skl_pow_up_elem_rate);
        case eItemEff::Skl_Power_Up_Range:
            return by_range(m_bonus_skl_pow_up_range);
        case eItemEff::Skl_Power_Up_Range_Rate:
            return by_range(m_bonus_skl_pow_up_range_rate);
        default:
            return 0;
    }
}

// Starts from the bonus that holds for all skills and adds the growth of the quartz behind this
// one. Learned skills and the normal attack have groups from `SKL_KIND_CHR` up and get the first
// part alone, as does a group without a slot.
int Chr_Aly::Sts_Get_SklEff(int _grp, eItemEff _e, int _type) const {
    int val = Sts_Get_QuartzBonus(_e, _type);
    if (_grp >= SKL_KIND_CHR || Skl_GetP(_grp) < 0) return val;

    // Group 12 gives socket 2, which is worn at position 6. The remainder recovers the socket only
    // for sockets 0 to 9.
    const int socket = _grp % SKL_KIND_QUARTZ;
    const int grow = Data().Quartz_GetItemGrow(Save().Chr_Eqp_GetQuartz(m_self_id, socket, false, false));
    const int level = Save().Chr_Eqp_GetLevel(m_self_id, socket + SOCKET_POSITION);
    // Growth accumulates: each matching step from 0 through the one for the current level is
    // added. A quartz without a growth row skips the loop.
    for (int step = 0; grow >= 0 && step <= TableLayout::StepToLevel(level); ++step) {
        const Util_Game::sItemEff eff{Data().ItemGrow_GetItemEff_Skill(grow, step), Data().ItemGrow_GetVal(grow, step)};
        if (!eff.IsMatch(_e, _type)) continue;
        if (_e == eItemEff::Skl_Absolute_Hit) return 1;
        val += Data().ItemGrow_GetAdd(grow, step);
    }
    return val;
}

// Skills

void Chr_Aly::Skl_Add(int _id, int _grp) {
    if (_id >= 0) m_skls.push_back({_id, _grp, _id});
}

void Chr_Aly::Skl_Initialize() {
    m_skls.clear();
    m_skl_id_normal = Data().Chr_GetAtkDefID(m_self_id);
    const int lv = Save().Chr_GetLv(m_self_id);
    // The later calls pass identical arguments, so the callee keeps the position of the walk: true
    // starts it, false moves on, and a negative row ends it.
    for (int p = Data().ChrSkl_GetLearnedP(m_self_id, lv, true); p >= 0;
         p = Data().ChrSkl_GetLearnedP(m_self_id, lv, false)) {
        Skl_Add(Data().ChrSkl_GetSklID(p), SKL_KIND_CHR);
    }
    const auto quartzes = Save().Chr_Eqp_GetQuartzes(m_self_id, false, false);
    for (size_t socket = 0; socket < quartzes.size(); ++socket) {
        const int quartz = quartzes[socket];
        // A skipped socket still uses up its number. With socket 0 empty and socket 1 filled, both
        // skills of that quartz get group 11, from which `Sts_Get_SklEff` finds the right socket.
        if (quartz < 0 || Data().Quartz_IsStatus(quartz)) continue;
        for (int k = 0; k < QUARTZ_SKL_LEN; ++k) {
            Skl_Add(Data().Quartz_GetSkillID(quartz, k), SKL_KIND_QUARTZ + static_cast<int>(socket));
        }
    }
}

std::vector<int> Chr_Aly::Skl_GetGroups() const {
    std::vector<int> groups;
    for (const sSklSlot& skl : m_skls) groups.push_back(skl.m_group);
    return groups;
}

int Chr_Aly::Skl_GetP(int _grp) const {
    auto found = std::ranges::find(m_skls, _grp, &sSklSlot::m_group);
    return found == m_skls.end() ? -1 : static_cast<int>(found - m_skls.begin());
}

// The first row for the skill decides, and later ones aren't looked at. A skill without a row has
// no condition of its own and is allowed.
bool Chr_Aly::Skl_CantUse(BattleRules& _btl, int _skl_id) {
    for (int n = 0;; ++n) {
        const int row = Data().ActChr_GetArrP_FromFirst(m_self_id, n);
        if (row < 0) return false;
        if (Data().ActChr_GetSklID(row) == _skl_id) {
            return Skl_CantUse_IsFlg(_btl, Data().ActChr_GetCantFlgID(row), _skl_id);
        }
    }
}

bool Chr_Aly::Skl_IsAutoAllowed(int _skl_id) const { return Data().Skl_IsAlyAutoUse(_skl_id); }

// `_usable` holds slot indexes, not skill ids. A single candidate is taken without drawing a
// random number. With none, `m_skl_use_temp_p` keeps the slot of the previous pick.
int Chr_Aly::Skl_Pick(BattleRules& _btl, const std::vector<int>& _usable, eSkl_Type, bool) {
    if (_usable.empty()) return -1;
    const int cnt = static_cast<int>(_usable.size());
    m_skl_use_temp_p = _usable[cnt == 1 ? 0 : Random::Int(0, cnt)];
    const sSklSlot& skl = m_skls[m_skl_use_temp_p];
    _btl.Skl_RememberPick(skl.m_group, skl.m_id);
    return skl.m_id;
}
