/*
 * Keeps a combatant's passive state and the battle events its passives react to. The event setters
 * write the same event into every sPsvTemp record through ForEachRecord, while the getters and
 * clear methods take two indices and touch one record. A passive can thus clear an event it has
 * used while the others still see it. Buff events are held as bit masks of kinds, and repeated
 * events add bits until they are cleared or Psv_Reset empties the records.
 */
#include <algorithm>

#include "battle/rules/Chr_Root.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "masterdata/LoadDataManager.h"

void Chr_Root::Psv_Reset() {
    m_psv_ids.fill(-1);
    m_psv_cts = {};
    m_psv_cnts = {};
    m_psv_now_turn_use = {};
    m_psv_temps = {};
}

// Takes the highest of the counters kept for the slot, so {1, 3, 0} gives 3.
int Chr_Root::Psv_GetCnt(int _slot_p) const { return std::ranges::max(m_psv_cnts[_slot_p]); }

void Chr_Root::Psv_ResetCoolTime(int _p) {
    // A negative index is ignored. The table is asked with the id in the slot, so m_psv_ids must
    // be filled before this call.
    if (_p >= 0) m_psv_cts[_p] = LoadDataManager::Instance()->Psv_GetCoolTime(m_psv_ids[_p]);
}

// Events, written into every passive's copy

void Chr_Root::Psv_Act_Set() {
    ForEachRecord([](sPsvTemp& r) { r.m_act = true; });
}
void Chr_Root::Psv_Set_ATSet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_at_set.Set(_type); });
}
void Chr_Root::Psv_Set_ATGet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_at_get.Set(_type); });
}
void Chr_Root::Psv_Set_CRSet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_cr_set.Set(_type); });
}
void Chr_Root::Psv_Set_CRGet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_cr_get.Set(_type); });
}
void Chr_Root::Psv_Set_DodgeSet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_dodge_set.Set(_type); });
}
void Chr_Root::Psv_Set_DodgeGet(int _type) {
    ForEachRecord([=](sPsvTemp& r) { r.m_dodge_get.Set(_type); });
}
void Chr_Root::Psv_Set_KillTgt(int _p, int _type) {
    ForEachRecord([=](sPsvTemp& r) {
        r.m_kill_tgt.Set(_type);
        r.m_kill_p = _p;
    });
}
void Chr_Root::Psv_Set_KillCnt() {
    ForEachRecord([](sPsvTemp& r) { ++r.m_kill_cnt; });
}
void Chr_Root::Psv_Dead_Set(ePsv_TempDead _e, eElem _elem) {
    ForEachRecord([=](sPsvTemp& r) {
        r.m_is_dead = true;
        r.m_dead_type = _e;
        r.m_dead_elem = _elem;
    });
}
void Chr_Root::Psv_Set_Revival() {
    ForEachRecord([](sPsvTemp& r) { r.m_is_revival = true; });
}
void Chr_Root::Psv_Set_Guard() {
    ForEachRecord([](sPsvTemp& r) { r.m_is_guard = true; });
}
void Chr_Root::Psv_Set_HpHeal() {
    ForEachRecord([](sPsvTemp& r) { r.m_hp_heal = true; });
}
void Chr_Root::Psv_Set_SpHeal() {
    ForEachRecord([](sPsvTemp& r) { r.m_sp_heal = true; });
}
void Chr_Root::Psv_Set_SklElem(eElem _e) {
    ForEachRecord([=](sPsvTemp& r) { r.m_skl_elem = _e; });
}
void Chr_Root::Psv_Set_ElemGet(eElem _e) {
    ForEachRecord([=](sPsvTemp& r) {
        r.m_elem_get = true;
        r.m_elem_get_type = _e;
    });
}
void Chr_Root::Psv_Set_ATGetBuffs(const Bufs& _bufs) {
    uint32_t kinds = 0;
    for (const std::vector<sBuf>& bufs : _bufs) {
        // Merges the kinds of all lists into one mask first, so that each record needs a single
        // OR; empty lists leave the masks as they were.
        for (const sBuf& buf : bufs) kinds |= eBuf_Ext_Ext::GetKinds(buf.m_type);
    }
    ForEachRecord([=](sPsvTemp& r) { r.m_at_get_buffs |= kinds; });
}
void Chr_Root::Psv_BufRst_Set(bool _success) {
    ForEachRecord([=](sPsvTemp& r) { (_success ? r.m_buf_rst_success : r.m_buf_rst_failed) = true; });
}
void Chr_Root::Psv_BufSet_Set(eBuf _buf, bool _success) {
    const uint32_t kind = eBuf_Ext_Ext::GetKinds(_buf);
    ForEachRecord([=](sPsvTemp& r) {
        r.m_buf_set |= kind;
        // An attempt is noted in m_buf_set whatever its outcome, and in m_buf_set_ret only on
        // success, which lets Psv_BufSet_Get tell the two apart.
        if (_success) r.m_buf_set_ret |= kind;
    });
}
void Chr_Root::Psv_BufRelease_Set(eBuf _buf) {
    const uint32_t kind = eBuf_Ext_Ext::GetKinds(_buf);
    ForEachRecord([=](sPsvTemp& r) { r.m_buf_release |= kind; });
}

// Events as one passive reads them

bool Chr_Root::Psv_Get_ATGet(int _val, int _p1, int _p2) const {
    constexpr int SELF_GUARD = 7;  // asks what the combatant does now, not how it was hit
    const sPsvEvent& at_get = Psv_Temp(_p1, _p2).m_at_get;
    // m_is_guard here is the combatant's own field, not the record's field of that name, so the
    // answer can change after the hit was recorded.
    return _val == SELF_GUARD ? at_get.m_on && m_is_guard : at_get.Hit(_val);
}

bool Chr_Root::Psv_Dead_Get(int _val, int _p1, int _p2) const {
    constexpr int ELEM_FIRST = 3, ELEM_0 = static_cast<int>(ePsv_TempDead::Elem_Normal),
                  ELEM_LAST = static_cast<int>(ePsv_TempDead::Elem_Magnet);
    const sPsvTemp& r = Psv_Temp(_p1, _p2);
    if (!r.m_is_dead || _val == 0) return r.m_is_dead;
    // Values in the element range are compared with the recorded element after subtracting ELEM_0,
    // and m_dead_type is not consulted for them.
    if (_val >= ELEM_FIRST && _val <= ELEM_LAST) return static_cast<int>(r.m_dead_elem) == _val - ELEM_0;
    return static_cast<int>(r.m_dead_type) == _val;
}

namespace {

/// Returns the kinds of a group, or none if the selector is a single kind.
uint32_t GroupKinds(int selector) { return eBuf_Ext_Ext::IsGroup(selector) ? eBuf_Ext_Ext::GetKinds(selector) : 0; }

}  // namespace

bool Chr_Root::Psv_Get_ATGetBuffs(int _val, int _p1, int _p2) const {
    // A single kind gets an empty mask from GroupKinds, so the answer for it is false, and the
    // clear method below then changes nothing.
    return (Psv_Temp(_p1, _p2).m_at_get_buffs & GroupKinds(_val)) != 0;
}
void Chr_Root::Psv_Clear_ATGetBuffs(int _val, int _p1, int _p2) {
    Psv_Temp(_p1, _p2).m_at_get_buffs &= ~GroupKinds(_val);
}

bool Chr_Root::Psv_BufRelease_Get(int _val, int _p1, int _p2) const {
    return (Psv_Temp(_p1, _p2).m_buf_release & GroupKinds(_val)) != 0;
}
void Chr_Root::Psv_BufRelease_Clear(int _val, int _p1, int _p2) {
    Psv_Temp(_p1, _p2).m_buf_release &= ~GroupKinds(_val);
}

bool Chr_Root::Psv_BufSet_Get(int _val, bool _success, int _p1, int _p2) const {
    const sPsvTemp& r = Psv_Temp(_p1, _p2);
    // With m_buf_set 0b110 and m_buf_set_ret 0b010, success leaves 0b010 and failure leaves 0b100.
    // Single kinds work here as well as groups, since GetKinds is used directly.
    const uint32_t kinds = r.m_buf_set & (_success ? r.m_buf_set_ret : ~r.m_buf_set_ret);
    return (kinds & eBuf_Ext_Ext::GetKinds(_val)) != 0;
}
void Chr_Root::Psv_BufSet_Clear(int _val, int _p1, int _p2) {
    Psv_Temp(_p1, _p2).m_buf_set &= ~eBuf_Ext_Ext::GetKinds(_val);
}
