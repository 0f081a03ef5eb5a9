/*
 * Keeps a character's timed effects in fixed slot arrays, one per effect type, and decides how
 * they get in, count down and leave. Adding goes through the resistance check, then the choice of
 * a slot, then the labels and views for display. Removal and turn changes share one walk over the
 * slots, filtered by a bit mask of kinds. Bombs keep their damage in a second array that uses the
 * same indexes as the Bad slots. Buf_Initialize has to run first, because it gives these arrays
 * their size.
 */
#include <algorithm>
#include <cstdint>
#include <limits>

#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Root.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eBuf_Ext_Ext.h"

namespace {

using eBuf = Util_Game::eBuf;
using eBuf_Grp = Util_Game::eBuf_Ext;
using eFlgSts = Util_Game::eSkl_Eff_FlgSts;
using eConstant = LoadDataManager::eConstant;

constexpr int BOMB_TURN_MAX = 99;

bool IsIn(eBuf_Grp group, eBuf e) { return eBuf_Ext_Ext::IsEnable(group, e); }

/// Returns the resistance of lasting flags against one kind, in per cent.
int FlgResistance(const BattleRules& btl, const Chr_Root& chr, eBuf e) {
    // Group resistances add up, so a kind that belongs to several groups gets the sum of them plus
    // the flag for its own kind, if it has one.
    int rst = 0;
    if (IsIn(eBuf_Grp::Minus_DeBuf, e)) rst += chr.Sts_GetFlg(btl, eFlgSts::Rst_Weak);
    if (IsIn(eBuf_Grp::Stop, e)) rst += chr.Sts_GetFlg(btl, eFlgSts::Rst_Stop);
    if (IsIn(eBuf_Grp::Split_Dmg, e)) rst += chr.Sts_GetFlg(btl, eFlgSts::Rst_Split);
    const eFlgSts own = eBuf_Ext::GetRstType(e);
    return own == eFlgSts::None ? rst : rst + chr.Sts_GetFlg(btl, own);
}

}  // namespace

// With both flags false the mask is 0 and matches no slot, so the caller has to ask for at least
// one group.
uint32_t Chr_Root::PlusKinds(bool only_buf, bool only_sup) {
    return (only_buf ? eBuf_Ext_Ext::GetKinds(eBuf_Grp::Plus_Buf) : 0) |
           (only_sup ? eBuf_Ext_Ext::GetKinds(eBuf_Grp::Plus_Sup) : 0);
}

uint32_t Chr_Root::MinusKinds(bool only_debuf, bool only_bad, bool skip_stop) {
    const uint32_t kinds = (only_debuf ? eBuf_Ext_Ext::GetKinds(eBuf_Grp::Minus_DeBuf) : 0) |
                           (only_bad ? eBuf_Ext_Ext::GetKinds(eBuf_Grp::Minus_Bad) : 0);
    // Stop kinds are taken out last, so they stay out even when a requested group contains them.
    return skip_stop ? kinds & ~eBuf_Ext_Ext::GetKinds(eBuf_Grp::Stop) : kinds;
}

// Calls f with the indexes of each slot whose kind shares a bit with _kinds. The kind is read when
// the slot is reached, so f may clear or change slots during the walk, as long as it doesn't
// resize the arrays.
template <class F>
void Chr_Root::ForEachBuf(uint32_t _kinds, F f) {
    for (int type = 0; type < Util_Game::BUF_TYPE_LENGTH; ++type) {
        for (int p = 0; p < static_cast<int>(m_bufs[type].size()); ++p) {
            if ((eBuf_Ext_Ext::GetKinds(m_bufs[type][p].m_type) & _kinds) != 0) f(type, p);
        }
    }
}

void Chr_Root::Buf_Initialize() {
    for (int type = 0; type < Util_Game::BUF_TYPE_LENGTH; ++type) {
        m_bufs[type].assign(Util_Game::Buf_GetArrayLength(type), {});
    }
    // Slot p of the Bad type and entry p here belong together, so both must have the same length.
    m_buf_val_bomb.assign(m_bufs[Util_Game::BUF_TYPE_BAD].size(), 0);
    m_buf_adds.clear();
    m_buf_sts.clear();
    m_buf_skl_add_temp.clear();
}

// Adding

bool Chr_Root::Buf_IsResisted(BattleRules& _btl, eBuf _e, Chr_Root* _user, int _proc_order) {
    if (!eBuf_Ext::IsMinus(_e)) return false;
    // Stays 0 under Support_Protect, which skips the roll, so that case is labelled Resist. The
    // Disable label needs a table value of 100 or more, and that table is read for enemies alone.
    int tbl_rst = 0;
    if (Buf_Enable(eBuf::Support_Protect)) {
        Psv_BufRst_Set(true);
    } else {
        if (!m_is_aly) tbl_rst = LoadDataManager::Instance()->Eny_GetRst_Minus(m_self_id, _e);
        // All sources are summed into one chance before a single roll: 10 from the table, 20 from
        // flags and 15 from gear resist on a roll below 45.
        const int rst = Sts_Split_Get(_btl) + tbl_rst + FlgResistance(_btl, *this, _e) +
                        Sts_GetItemVal(eItemEff::Buf_Rst, static_cast<int>(_e));
        const bool is_resisted = Roll100() < rst;
        Psv_BufRst_Set(is_resisted);
        if (!is_resisted) return false;
    }
    if (_user) _user->Psv_BufSet_Set(_e, false);
    Buf_AddList(_e, tbl_rst >= 100 ? eBuf_Text::Disable : eBuf_Text::Resist);
    Buf_AddView(_btl, m_is_aly ? eBtl_ActView::Buf_Resist : eBtl_ActView::Buf_Disable, _e, _proc_order);
    return true;
}

// Tick kinds stack, so each one takes a new slot. Other kinds hold one slot that is overwritten if
// the new turn count is at least as long: with 3 turns left, a new 2 gives -1 and a new 3 reuses
// the slot.
int Chr_Root::Buf_TakeSlot(eBuf _e, int _turn) {
    const int held = Buf_GetEnableArrayIndex(_e);
    if (held < 0 || eBuf_Ext::IsTick(_e)) return Buf_AddFreeSpace(_e);
    return _turn < m_bufs[eBuf_Ext::GetArrayIndex(_e)][held].m_turn ? -1 : held;
}

bool Chr_Root::Buf_Add(BattleRules& _btl, eBuf _e, int _turn, int _val, bool _is_skl, Chr_Root* _user, bool _skip_turn,
                       int _proc_order) {
    if (!m_is_alive || !eBuf_Ext::IsKind(_e)) return false;
    // The turn count also carries a switch: BUF_RST_SKIP + 3 means 3 turns with no resistance
    // check. The offset must come off before the turns are compared or stored.
    if (_turn >= BUF_RST_SKIP) {
        _turn -= BUF_RST_SKIP;
    } else if (Buf_IsResisted(_btl, _e, _user, _proc_order)) {
        return false;
    }
    // For the user, an attempt that only fails for lack of a slot counts as successful.
    if (_user) _user->Psv_BufSet_Set(_e, true);
    const int p = Buf_TakeSlot(_e, _turn);
    if (p < 0) return false;

    // Within a skill, a kind already in the temporary list gets no second label. This test must
    // come before Buf_SetSklAddTemp, which would otherwise suppress the first label too.
    if (!_is_skl || !Buf_IsSklAddTemp(_e)) Buf_AddList(_e, eBuf_Text::Success);
    if (_is_skl) Buf_SetSklAddTemp(_e);
    m_buf_need_upd = true;
    // An effect put on oneself can sit out one countdown, which Buf_TurnUpdate then skips. Tick
    // kinds don't get this.
    const bool is_skip = _user && _skip_turn && !eBuf_Ext::IsTick(_e) && IsSame(*_user);
    m_bufs[eBuf_Ext::GetArrayIndex(_e)][p].Set(_e, _turn, is_skip);
    if (_e == eBuf::Bad_Bomb) {
        // The damage is fixed when the bomb is placed, so later changes in attack don't alter it.
        // A _val of 150 with an attack of 200 stores 300. Without a user, the holder's own attack
        // counts.
        const int at = (_user ? _user : this)->Sts_Atk_Get(_btl, true, true, 0);
        m_buf_val_bomb[p] = TruncToInt(static_cast<float>(_val) * static_cast<float>(at) / 100);
    }
    Buf_AddView(_btl, eBtl_ActView::Buf, _e, _proc_order);
    // By its first tick it is there: whoever that kills would be gone before a late sheet and the number.
    if (eBuf_Ext::IsTick(_e)) _btl.ViewCtrl_Eff_RegisterInLoading(eBuf_Ext::GetEffID(_e));
    return true;
}

// Finds the first empty slot and claims it at once by writing the kind. The caller must then fill
// in the turns, as Buf_Add does with Set. Returns -1 if the kind has no array or the array is
// full.
int Chr_Root::Buf_AddFreeSpace(eBuf _e) {
    const int type = eBuf_Ext::GetArrayIndex(_e);
    if (type < 0) return -1;
    std::vector<sBuf>& bufs = m_bufs[type];
    auto free = std::ranges::find(bufs, eBuf::None, &sBuf::m_type);
    if (free == bufs.end()) return -1;
    free->m_type = _e;
    return static_cast<int>(free - bufs.begin());
}

void Chr_Root::Buf_AddView(BattleRules& _btl, eBtl_ActView _view, eBuf _e, int _proc_order) const {
    _btl.TurnView_Add_ActView(m_is_aly, m_chr_p, _view, static_cast<int>(_e), 0, 0, _proc_order);
}

// Queries

int Chr_Root::Buf_GetEnableArrayIndex(eBuf _e) const {
    const int type = eBuf_Ext::GetArrayIndex(_e);
    if (type < 0) return -1;
    auto found = std::ranges::find(m_bufs[type], _e, &sBuf::m_type);
    return found == m_bufs[type].end() ? -1 : static_cast<int>(found - m_bufs[type].begin());
}

// For a stacked kind this is the turn count of the first slot found, not the longest one. A kind
// that isn't held gives 0.
int Chr_Root::Buf_GetTurn(eBuf _e) const {
    const int p = Buf_GetEnableArrayIndex(_e);
    return p < 0 ? 0 : m_bufs[eBuf_Ext::GetArrayIndex(_e)][p].m_turn;
}

// Counts slots, not different kinds: two stacks of the same poison count as 2.
int Chr_Root::Buf_CountOf(uint32_t _kinds) const {
    int cnt = 0;
    for (const std::vector<sBuf>& bufs : m_bufs) {
        for (const sBuf& buf : bufs) cnt += (eBuf_Ext_Ext::GetKinds(buf.m_type) & _kinds) != 0;
    }
    return cnt;
}

int Chr_Root::Buf_GetCnt(int _selector) const { return Buf_CountOf(eBuf_Ext_Ext::GetKinds(_selector)); }

// A bomb is due when exactly 1 turn is left. Buf_GetBombDmg tests the same condition, so the two
// must be changed together.
bool Chr_Root::Buf_CheckRunCntDown(eBuf _e) const {
    if (_e != eBuf::Bad_Bomb) return false;
    return std::ranges::any_of(m_bufs[Util_Game::BUF_TYPE_BAD],
                               [](const sBuf& buf) { return buf.m_type == eBuf::Bad_Bomb && buf.m_turn == 1; });
}

int Chr_Root::Buf_GetPoisonDmg() const {
    if (Buf_Enable(eBuf::Support_Invincible)) return 0;
    const auto cnt = static_cast<float>(Buf_GetEnableCnt(eBuf::Bad_Poison));
    // The constant is a per cent of m_hp_max per stack: 10 with 500 HP and 2 stacks gives 100.
    return TruncToInt(Const(eConstant::Buf_Poison) / 100 * static_cast<float>(m_hp_max) * cnt);
}

int Chr_Root::Buf_GetAutoHealVal() const {
    if (Buf_Enable(eBuf::Bad_Heal_Block)) return 0;
    const int max = Sts_HP_GetMax();
    const auto cnt = static_cast<float>(Buf_GetEnableCnt(eBuf::Support_Auto_Heal));
    float heal = Const(eConstant::Buf_Auto_Heal) / 100 * static_cast<float>(max) * cnt;
    const int item = Sts_GetItemVal(eItemEff::Auto_Heal, -1);
    // Gear heals even with no Support_Auto_Heal slot. The product is taken in 64 bits because item
    // times max HP could overflow an int. Both parts are summed before the cut to an integer, so
    // 0.6 and 0.6 still give 1.
    if (item >= 1) heal += static_cast<float>(int64_t{item} * max) / 100;
    return TruncToInt(heal);
}

int Chr_Root::Buf_GetBombDmg() const {
    const std::vector<sBuf>& bufs = m_bufs[Util_Game::BUF_TYPE_BAD];
    int dmg = 0;
    for (size_t p = 0; p < bufs.size(); ++p) {
        if (bufs[p].m_type == eBuf::Bad_Bomb && bufs[p].m_turn == 1) dmg += m_buf_val_bomb[p];
    }
    return dmg;
}

// Removing

void Chr_Root::Buf_Release(int _type, int _p) {
    // The kind must be reported before Clear, which empties the slot it is read from.
    Psv_BufRelease_Set(m_bufs[_type][_p].m_type);
    m_bufs[_type][_p].Clear();
}

// Frees the first slot of this kind and leaves further stacks in place. Does nothing if the kind
// isn't held.
void Chr_Root::Buf_Release(eBuf _e) {
    const int p = Buf_GetEnableArrayIndex(_e);
    if (p < 0) return;
    m_buf_need_turn = true;
    Buf_Release(eBuf_Ext::GetArrayIndex(_e), p);
    if (_e == eBuf::Bad_Bomb) m_buf_use_bomb = false;
}

// Releases up to _cnt matching slots in array order, calling `before` while the effect is still
// there. Releasing by kind hits the visited slot, since earlier slots of that kind match the same
// mask and have already gone in this walk.
template <class F>
void Chr_Root::Buf_ReleaseOf(uint32_t _kinds, int _cnt, F before) {
    ForEachBuf(_kinds, [&](int type, int p) {
        if (_cnt <= 0) return;
        --_cnt;
        const eBuf e = m_bufs[type][p].m_type;
        before(e);
        Buf_Release(e);
    });
}

void Chr_Root::Buf_ReleaseAll() {
    m_buf_use_bomb = false;
    Buf_ReleaseOf(~0u, std::numeric_limits<int>::max(), [](eBuf) {});
}

// The list gets one entry with None and one with the first kind removed, while every removed kind
// gets its own view. If nothing matches, the None entry still appears.
void Chr_Root::Buf_ReleasePlus(BattleRules& _btl, int _cnt, bool only_buf, bool only_sup, int _proc_order) {
    Buf_AddList(eBuf::None, eBuf_Text::Dispel);
    bool is_first = true;
    Buf_ReleaseOf(PlusKinds(only_buf, only_sup), _cnt, [&](eBuf e) {
        if (is_first) Buf_AddList(e, eBuf_Text::Dispel);
        is_first = false;
        Buf_AddView(_btl, eBtl_ActView::Buf_Dispel, e, _proc_order);
    });
}

void Chr_Root::Buf_ReleaseMinus(BattleRules& _btl, int _cnt, bool only_debuf, bool only_bad, bool skip_stop,
                                int _proc_order) {
    Buf_AddList(eBuf::None, eBuf_Text::Cure);
    Buf_ReleaseOf(MinusKinds(only_debuf, only_bad, skip_stop), _cnt,
                  [&](eBuf e) { Buf_AddView(_btl, eBtl_ActView::Buf_Cure, e, _proc_order); });
}

void Chr_Root::Buf_ReleaseStop(int _cnt) {
    Buf_ReleaseOf(eBuf_Ext_Ext::GetKinds(eBuf_Grp::Stop), _cnt, [](eBuf) {});
}

void Chr_Root::Buf_ReleaseSplit(int _cnt) {
    Buf_ReleaseOf(eBuf_Ext_Ext::GetKinds(eBuf_Grp::Split_Dmg), _cnt, [](eBuf) {});
}

// Releases by slot rather than by kind, because stacks of one kind can have different turns and
// the first one may not be the one that is due.
void Chr_Root::Buf_ReleaseCntDown(eBuf _e) {
    ForEachBuf(eBuf_Ext_Ext::GetKinds(_e), [&](int type, int p) {
        if (m_bufs[type][p].m_turn != 1) return;
        m_buf_need_turn = true;
        Buf_Release(type, p);
    });
}

// Turns

void Chr_Root::Buf_TurnUpdate(BattleRules& _btl, int _proc_order, bool _is_turn_prev) {
    ForEachBuf(~0u, [&](int type, int p) {
        sBuf& buf = m_bufs[type][p];
        // The flag is spent on whichever pass reaches the slot first, before the tick test. A
        // flagged effect with 3 turns still has 3 after that pass.
        if (buf.m_skip_turn) {
            buf.m_skip_turn = false;
            return;
        }
        // Tick kinds count down in the pass with _is_turn_prev set, the others in the pass without
        // it, so a full turn needs both calls.
        if (eBuf_Ext::IsTick(buf.m_type) != _is_turn_prev) return;
        m_buf_need_turn = true;
        if (--buf.m_turn > 0) return;
        // buf refers to the slot itself, so the view has to be added before the release clears its
        // kind.
        Buf_AddView(_btl, eBtl_ActView::Buf_Cure, buf.m_type, _proc_order);
        Buf_Release(type, p);
    });
}

void Chr_Root::Buf_TurnAdd(int _type, int _p, int _cnt) {
    m_buf_need_turn = true;
    // A negative _cnt shortens the effect: 2 turns with -2 reach 0, and the slot is released.
    if ((m_bufs[_type][_p].m_turn += _cnt) < 1) Buf_Release(_type, _p);
}

void Chr_Root::Buf_Plus_TurnAdd(int _cnt) {
    ForEachBuf(eBuf_Ext_Ext::GetKinds(eBuf_Grp::Plus), [&](int type, int p) { Buf_TurnAdd(type, p, _cnt); });
}

void Chr_Root::Buf_Minus_TurnAdd(int _cnt, bool skip_stop) {
    ForEachBuf(MinusKinds(true, true, skip_stop), [&](int type, int p) {
        sBuf& buf = m_bufs[type][p];
        if (buf.m_type != eBuf::Bad_Bomb) return Buf_TurnAdd(type, p, _cnt);
        // For a bomb the sign is turned round, so a positive _cnt brings it closer: 5 turns with 2
        // leave 3, and with 9 stop at 1. It stays at 1 instead of being released, so that it still
        // goes off.
        buf.m_turn = std::clamp(buf.m_turn - _cnt, 1, BOMB_TURN_MAX);
        m_buf_need_turn = true;
        if (buf.m_turn == 1) m_buf_use_bomb = true;
    });
}

// Makes every bomb held due at once by setting it to 1 turn. Other kinds are ignored.
void Chr_Root::Buf_TurnLost(eBuf _e) {
    if (_e != eBuf::Bad_Bomb) return;
    ForEachBuf(eBuf_Ext_Ext::GetKinds(_e), [&](int type, int p) {
        m_bufs[type][p].m_turn = 1;
        m_buf_need_turn = m_buf_use_bomb = true;
    });
}

// Labels

void Chr_Root::Buf_AddList(eBuf _buf, eBuf_Text _text) {
    // Once BUF_ADD_LEN entries are waiting, further labels are dropped.
    if (m_buf_adds.size() < BUF_ADD_LEN) m_buf_adds.push_back({_buf, _text});
}

// The queue must not be empty. The entry is copied before pop_front destroys it.
Chr_Root::Sts_Buf Chr_Root::Get_Sts_Buf_First() {
    const Sts_Buf first = m_buf_sts.front();
    m_buf_sts.pop_front();
    return first;
}

// Holds each kind once. A kind that no longer fits isn't remembered, so Buf_Add would label it
// again.
void Chr_Root::Buf_SetSklAddTemp(eBuf _e) {
    if (m_buf_skl_add_temp.size() < BUF_SKL_TEMP_LEN && !Buf_IsSklAddTemp(_e)) m_buf_skl_add_temp.push_back(_e);
}

bool Chr_Root::Buf_IsSklAddTemp(eBuf _e) const { return std::ranges::count(m_buf_skl_add_temp, _e) > 0; }
