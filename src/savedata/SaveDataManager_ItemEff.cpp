/*
 * Adds up the effects of owned materials for the whole party, and of equipment for one character.
 * Material totals are kept in m_item_eff: ItemEff_GetValue reads them, and has ItemEff_AllUpd
 * rebuild them when m_need_upd is set or a dungeon run has begun or ended. Code that changes
 * material counts therefore has to set m_need_upd. Equipment is not cached; its methods go through
 * the character's slots at each call.
 */
#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "savedata/ItemEffects.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Returns true for effects that are one sum for the whole party.
bool IsSummed(Util_Game::eItemEff _e) {
    using enum Util_Game::eItemEff;
    return (_e >= HP && _e <= Drop) || (_e >= Heal_Plus && _e <= Boss_Dmg);
}

}  // namespace

int SaveDataManager::ItemEff_GetValue(eItemEff _e, int _type) {
    const bool is_rogue = Rogue_IsEnable();
    if (m_item_eff.m_need_upd || m_item_eff.m_prev_rogue != is_rogue) ItemEff_AllUpd();
    // Set after the rebuild, because ItemEff_AllUpd replaces the whole struct and would wipe it.
    m_item_eff.m_prev_rogue = is_rogue;

    int64_t val = 0;
    if (IsSummed(_e)) {
        val = m_item_eff.m_vals[static_cast<int>(_e)];
    } else if (_e == eItemEff::Elem_Rst && _type >= 0 && _type < std::ssize(m_item_eff.m_elem_rst)) {
        val = m_item_eff.m_elem_rst[_type];
    } else if (_e == eItemEff::Buf_Rst && _type != -1) {
        const auto rst = std::ranges::find(m_item_eff.m_buf_rst, _type, &sItemEff::sBufRst::m_id);
        if (rst != m_item_eff.m_buf_rst.end()) val = rst->m_val;
    }
    // The sums are 64-bit, so only the result is cut to what an int holds.
    return static_cast<int>(std::clamp<int64_t>(val, INT32_MIN, INT32_MAX));
}

void SaveDataManager::ItemEff_AllUpd() {
    m_item_eff = {};
    m_item_eff.m_need_upd = false;
    const LoadDataManager* load_m = LoadDataManager::Instance();
    for (int row = 0; row < ITEM_STACK_SIZE; ++row) {
        const int cnt = Item_GetCnt(eItem_Type::Matl, row);
        if (cnt < 1 || (load_m->Matl_IsDungeonOnly(row) && !Rogue_IsEnable())) continue;
        const eItemEff eff = load_m->Matl_GetEff(row);
        const int type = load_m->Matl_GetEff_Type(row);
        // Widened before multiplying: 30,000,000 pieces at 100 each make 3,000,000,000, more than
        // an int holds.
        const int64_t val = int64_t{cnt} * load_m->Matl_GetEff_Val(row);
        if (IsSummed(eff)) {
            m_item_eff.m_vals[static_cast<int>(eff)] += val;
        } else if (eff == eItemEff::Elem_Rst && type >= 0 && type < std::ssize(m_item_eff.m_elem_rst)) {
            m_item_eff.m_elem_rst[type] += val;
        } else if (eff == eItemEff::Buf_Rst) {
            auto rst = std::ranges::find(m_item_eff.m_buf_rst, type, &sItemEff::sBufRst::m_id);
            if (rst == m_item_eff.m_buf_rst.end()) {
                // An id not seen yet takes the first slot whose id is -1. With no such slot left
                // the effect is dropped.
                rst = std::ranges::find(m_item_eff.m_buf_rst, -1, &sItemEff::sBufRst::m_id);
            }
            if (rst != m_item_eff.m_buf_rst.end()) *rst = {type, rst->m_val + val};
        }
    }
}

void SaveDataManager::ItemEff_AddEqp(int _chr_id,
                                     const std::function<void(eItemEff _eff, int _type, int _val)>& _add) const {
    for (int type = EQP_RING; type < CHR_SH_EQUIP_LEN; ++type) {
        const eItem_Type e = Eqp_GetKind(type);
        const int p = Chr_Row(_chr_id)[CHR_SH_EQUIP_WPN + type];
        const int row = Item_GetID(e, p);
        if (row != -1) ForEachItemEff(e, row, Item_GetLevel(e, p), _add);
    }
}

int SaveDataManager::ItemEff_GetEqpVal(int _chr_id, eItemEff _item_eff, int _tgt_type,
                                       const std::array<int, CHR_SH_EQUIP_QUARTZ_LEN>* _quartzes,
                                       bool _skip_skl_quartz) const {
    int sum = 0;
    for (int type = EQP_RING; type < CHR_SH_EQUIP_LEN; ++type) {
        // Given _quartzes, the quartz slots are read from it and not from the character, so
        // another set can be valued without equipping it. Slot EQP_QUARTZ + 1, for example, reads
        // element 1.
        const int p = _quartzes && type >= EQP_QUARTZ ? (*_quartzes)[type - EQP_QUARTZ]
                                                      : Chr_Row(_chr_id)[CHR_SH_EQUIP_WPN + type];
        sum += ItemEff_GetEqpVal(p, Eqp_GetKind(type), _item_eff, _tgt_type, _skip_skl_quartz);
    }
    return sum;
}

int SaveDataManager::ItemEff_GetEqpVal(int _eqp_p, eItem_Type _e, eItemEff _item_eff, int _tgt_type,
                                       bool _skip_skl_quartz) const {
    const int row = Item_GetID(_e, _eqp_p);
    if (row == -1 || _e == eItem_Type::Wpn || _e == eItem_Type::Armr) return 0;
    // Such a quartz still counts, but as if it were at level 0.
    const bool skips_growth =
        _e == eItem_Type::Quartz && _skip_skl_quartz && !LoadDataManager::Instance()->Quartz_IsStatus(row);
    return static_cast<int>(SumItemEff(_e, row, skips_growth ? 0 : Item_GetLevel(_e, _eqp_p), _item_eff, _tgt_type));
}
