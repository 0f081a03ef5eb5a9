/*
 * Tracks who has joined, their level, their party lock and what they wear. Each character has one
 * row, reached through Chr_Row, whose equipment columns hold indexes of item records rather than
 * item ids, with -1 for an empty slot. Joining puts starting gear into the inventory and wears it;
 * leaving can take the worn pieces out again and frees the party seat. The equipment getters
 * follow the stored index to the item record for its id, level or experience.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

/// Returns a character's row. An invalid id reads as a character that never joined.
SaveDataManager::ChrRow& SaveDataManager::Chr_Row(int _id) {
    if (_id >= 0 && _id < std::ssize(m_chr_sh)) return m_chr_sh[_id];
    // Shared scratch row for invalid ids, reset on each such call so that earlier writes to it
    // don't show. Its equipment is set to -1, because 0 would mean item record 0.
    static ChrRow s_nobody;
    s_nobody = {};
    std::ranges::fill(std::span(s_nobody).subspan(CHR_SH_EQUIP_WPN, CHR_SH_EQUIP_LEN), int16_t{-1});
    return s_nobody;
}
const SaveDataManager::ChrRow& SaveDataManager::Chr_Row(int _id) const {
    return const_cast<SaveDataManager*>(this)->Chr_Row(_id);
}

void SaveDataManager::Chr_Initialize(bool _is_carry_over) {
    // Nothing is taken from the inventory here, and the init flag leaves the party seats alone.
    for (int id = 0; id < std::ssize(m_chr_sh); ++id) Chr_Release(id, true, false, _is_carry_over);
}

void SaveDataManager::Chr_SetEntry(int _id, bool _rogue_like) {
    // A character who has already joined is left as is, so starting gear isn't handed out twice.
    if (_id < 0 || _id >= std::ssize(m_chr_sh) || m_chr_sh[_id][CHR_SH_ENTRY] != 0) return;
    ChrRow& chr = m_chr_sh[_id];
    if (_rogue_like) {
        constexpr int ROGUE_GEAR[][2] = {{74, 120}, {75, 121}};  // weapon and armour of characters 0 and 1
        const bool is_first = _id < std::ssize(ROGUE_GEAR);
        chr[CHR_SH_LV] = is_first ? 1 : m_chr_sh[0][CHR_SH_LV];
        if (is_first) {
            chr[CHR_SH_EQUIP_WPN] = static_cast<int16_t>(Item_Add(eItem_Type::Wpn, ROGUE_GEAR[_id][EQP_WPN], 1));
            chr[CHR_SH_EQUIP_ARMR] = static_cast<int16_t>(Item_Add(eItem_Type::Armr, ROGUE_GEAR[_id][EQP_ARMR], 1));
        }
    } else {
        const LoadDataManager* load_m = LoadDataManager::Instance();
        // A level kept by a carry-over wins when it is higher: 12 held against an initial 5 stays
        // 12.
        chr[CHR_SH_LV] = std::max(chr[CHR_SH_LV], static_cast<int16_t>(load_m->Chr_GetInitLv(_id)));
        const int wpn = load_m->Chr_GetInitEquipSlot(_id, EQP_WPN);
        if (chr[CHR_SH_EQUIP_WPN] == -1 && wpn != -1) {
            Item_Add(eItem_Type::Wpn, wpn, 1);
            chr[CHR_SH_EQUIP_WPN] = static_cast<int16_t>(LoadDataManager::Item_GetArrP(eItem_Type::Wpn, wpn));
        }
        const int armr = load_m->Chr_GetInitEquipSlot(_id, EQP_ARMR);
        if (chr[CHR_SH_EQUIP_ARMR] == -1 && armr != -1) {
            chr[CHR_SH_EQUIP_ARMR] = static_cast<int16_t>(Item_Add(eItem_Type::Armr, armr, 1));
        }
    }
    chr[CHR_SH_ENTRY] = chr[CHR_SH_ACTIVE] = 1;
    chr[CHR_SH_PARTY_LOCK] = 0;
}

void SaveDataManager::Chr_Release(int _p, bool _init, bool _remove_eqp, bool _is_carry_over) {
    if (_p < 0 || _p >= std::ssize(m_chr_sh)) return;
    ChrRow& chr = m_chr_sh[_p];
    // Must run before the columns are set to -1, since they tell which records to take from. Empty
    // columns need no check, as Item_Release ignores index -1.
    if (_remove_eqp) {
        Item_Release(eItem_Type::Wpn, chr[CHR_SH_EQUIP_WPN], 1);
        Item_Release(eItem_Type::Armr, chr[CHR_SH_EQUIP_ARMR], 1);
        for (int i = 0; i < CHR_SH_EQUIP_QUARTZ_LEN; ++i) {
            Item_Release(eItem_Type::Quartz, chr[CHR_SH_EQUIP_QUARTZ_HEAD + i], 1);
        }
    }
    chr[CHR_SH_ENTRY] = chr[CHR_SH_ACTIVE] = chr[CHR_SH_PARTY_LOCK] = 0;
    if (!_is_carry_over) {
        chr[CHR_SH_LV] = 0;
        m_chr_i[_p][CHR_I_EXP] = 0;
    }
    std::ranges::fill(std::span(chr).subspan(CHR_SH_EQUIP_WPN, CHR_SH_EQUIP_LEN), int16_t{-1});
    const int pos = Party_GetChrPosFromID(_p);
    if (!_init && pos != -1) m_party_sh[pos] = -1;
}

bool SaveDataManager::Chr_IsEntry(int _id) const { return Chr_Row(_id)[CHR_SH_ENTRY] == 1; }
bool SaveDataManager::Chr_IsEnable(int _id) const { return Chr_Row(_id)[CHR_SH_ACTIVE] == 1; }
int SaveDataManager::Chr_GetLv(int _id) const { return Chr_Row(_id)[CHR_SH_LV]; }

void SaveDataManager::Chr_SetEnable(int _id, bool _enable) {
    Chr_Row(_id)[CHR_SH_ACTIVE] = _enable;
    if (_enable) return;
    Chr_SetPartyLock(_id, false);
    Party_SpecChrIfRelease(_id);
}

void SaveDataManager::Chr_SetPartyLock(int _id, bool _enable) { Chr_Row(_id)[CHR_SH_PARTY_LOCK] = _enable; }
bool SaveDataManager::Chr_IsPartyLock(int _id) const { return Chr_Row(_id)[CHR_SH_PARTY_LOCK] == 1; }
void SaveDataManager::Chr_AllPartyLockOFF() {
    for (ChrRow& chr : m_chr_sh) chr[CHR_SH_PARTY_LOCK] = 0;
}

// At least two characters must have joined, and the last one in the party can't go. With three
// joined and only character 1 in the party, 1 is refused while 0 and 2 are allowed.
bool SaveDataManager::Chr_IsCanDelete(int _id) const {
    const auto joined = std::ranges::count_if(m_chr_sh, [](const ChrRow& chr) { return chr[CHR_SH_ENTRY] == 1; });
    const bool is_last_member = Party_GetEntryCnt() == 1 && Party_GetChrPosFromID(_id) != -1;
    return joined >= 2 && !is_last_member;
}

int SaveDataManager::Chr_Eqp_GetID(int _p, int _type) const {
    const ItemRecord* record = Item_Record(Eqp_GetKind(_type), Chr_Row(_p)[CHR_SH_EQUIP_WPN + _type]);
    return record ? (*record)[ITEM_I_ID] : -1;
}

int SaveDataManager::Chr_Eqp_GetLevel(int _p, int _type) const {
    const ItemRecord* record = Item_Record(Eqp_GetKind(_type), Chr_Row(_p)[CHR_SH_EQUIP_WPN + _type]);
    if (!record) return 0;
    // Slots between armour and quartz don't use the record's level and count as 1.
    const bool has_level = _type <= EQP_ARMR || _type >= EQP_QUARTZ;
    return has_level ? (*record)[ITEM_I_LEVEL] : 1;
}

int SaveDataManager::Chr_Eqp_GetExp(int _p, int _type) const {
    if (_type <= EQP_BOOTS) return 0;
    return std::max(0, Item_GetEXP(eItem_Type::Quartz, Chr_Row(_p)[CHR_SH_EQUIP_WPN + _type], false));
}

// _column counts from the start of the row, unlike _type in the other getters, which counts from
// the weapon column.
bool SaveDataManager::Chr_Eqp_Enable(int _p, int _column) const { return Chr_Row(_p)[_column] != -1; }

int SaveDataManager::Chr_CheckOtherChrEqped(int _p, int _column, int _eqp_p) const {
    for (int id = 0; id < std::ssize(m_chr_sh); ++id) {
        if (id != _p && Chr_IsEntry(id) && m_chr_sh[id][_column] == _eqp_p) return id;
    }
    return -1;
}

int SaveDataManager::Chr_Eqp_GetQuartz(int _p, int _slot, bool _return_item_index, bool _skip_release) const {
    // The release flags belong to the last sockets. With six sockets and two flags, for instance,
    // 0 to 3 would be open from the start and socket 4 would depend on flag 0. Testing _slot <
    // SLOTS_OPEN first keeps the flag index from going negative.
    constexpr int SLOTS_OPEN = CHR_SH_EQUIP_QUARTZ_LEN - std::ssize(ConstantName::FLG_QUARTZ_RELEASE_SLOT);
    const bool is_open =
        _skip_release || _slot < SLOTS_OPEN || IsFlg(ConstantName::FLG_QUARTZ_RELEASE_SLOT[_slot - SLOTS_OPEN]);
    if (!is_open) return QUARTZ_CLOSED;
    const int record = Chr_Row(_p)[CHR_SH_EQUIP_QUARTZ_HEAD + _slot];
    return _return_item_index ? record : Item_GetID(eItem_Type::Quartz, record);
}

std::array<int, CHR_SH_EQUIP_QUARTZ_LEN> SaveDataManager::Chr_Eqp_GetQuartzes(int _p, bool _return_item_index,
                                                                              bool _skip_release) const {
    std::array<int, CHR_SH_EQUIP_QUARTZ_LEN> quartzes;
    for (int i = 0; i < CHR_SH_EQUIP_QUARTZ_LEN; ++i) {
        quartzes[i] = std::max(-1, Chr_Eqp_GetQuartz(_p, i, _return_item_index, _skip_release));
    }
    return quartzes;
}

void SaveDataManager::Chr_SetEqp(int _p, int _type, int _eqp_p) {
    Chr_Row(_p)[CHR_SH_EQUIP_WPN + _type] = static_cast<int16_t>(_eqp_p == sEqpSet::EQP_NONE ? -1 : _eqp_p);
}

// Replaces one given piece by another, but only if the character still wears the first. The ids
// passed in are global and are turned into rows of the slot's kind. Item_GetLeft has to be above
// 0, so a piece that others already wear isn't put on again.
void SaveDataManager::Chr_EqpSwap(int _chr_p, int _type, int _swap_base_id, int _swap_id) {
    if (!Chr_IsEntry(_chr_p) || _type < EQP_WPN || _type > EQP_BOOTS) return;
    const eItem_Type kind = Eqp_GetKind(_type);
    const int row = LoadDataManager::Item_GetArrP(kind, _swap_id);
    const int worn = Item_GetID(kind, Chr_Row(_chr_p)[CHR_SH_EQUIP_WPN + _type]);
    if (worn != LoadDataManager::Item_GetArrP(kind, _swap_base_id)) return;
    if (Item_GetLeft(kind, row) > 0) Chr_SetEqp(_chr_p, _type, row);
}
