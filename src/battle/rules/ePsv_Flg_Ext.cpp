/*
 * Decides whether a battle condition holds for a combatant, and uses up or words that condition.
 * IsFlg answers partly from the current state, such as HP, buffs or counts of dead, and partly
 * from events recorded in the combatant's sPsvTemp for one passive and slot. A test leaves the
 * event recorded, so Reset has to follow with the same condition, value and indexes to keep the
 * event from satisfying the condition again. GetString needs only the condition and its value.
 */
#include "battle/rules/ePsv_Flg_Ext.h"

#include <algorithm>

#include "app/base/FastString.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/Roll.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"

namespace {

/// Returns the stat by which a condition compares the tested combatant with the user.
int ComparedSts(const BattleRules& btl, const Chr_Root& chr, int type) {
    // An unknown type gives 0 for both sides, so none of the three Status conditions holds for it.
    switch (type) {
        case 0:
            return chr.m_hp;
        case 1:
            return chr.Sts_Atk_Get(btl, true, true, 0);
        case 2:
            return chr.Sts_Df_Get(btl);
        case 3:
            return chr.Sts_Spd_Get(btl);
        case 4:
            return chr.Sts_Split_Get(btl);
        case 5:
            return chr.GetBtlPower();
        case 6:
            return chr.m_sp;
        default:
            return 0;
    }
}

/// Tests a count of dead: at least `val`, or for a negative value at most -`val`.
bool IsDeadCnt(int dead, int val) { return val >= 0 ? dead >= val : dead <= -val; }

bool IsDeadHalf(const BattleRules& btl, bool is_aly, int val) {
    const int dead = btl.GetChrDeadCnt(is_aly, false);
    // Integer division rounds down: a count of 5 gives 2, and then exactly 2 dead pass for a `val`
    // of either sign. Only the sign of `val` matters.
    const int half = btl.GetChrCnt(is_aly) / 2;
    return val >= 0 ? dead >= half : dead <= half;
}

/// Tests a count of targets: exactly `val` up to 100, and from 101 on at least `val` - 100.
bool IsTgtCnt(int cnt, int val) { return val <= 100 ? cnt == val : cnt >= val - 100; }

}  // namespace

bool ePsv_Flg_Ext::IsFlg(eBtl_PsvFlg _e, const Chr_Root& _chr, int _val, int _psv_chr_p, int _psv_slot_p,
                         const BattleRules& _btl, bool _user_aly, int _user_p) {
    // This record and the owner are fetched before the switch, so the indexes and the user have to
    // be valid even for conditions that use neither, such as Always.
    const sPsvTemp& r = _chr.Psv_Temp(_psv_chr_p, _psv_slot_p);
    const Chr_Root& owner = _btl.GetChr(_user_aly, _user_p);
    const auto elem = static_cast<Util_Game::eElem>(_val);
    // Turns per cent into the fraction that Sts_HP_GetRate is compared with: 50 becomes 0.5. The
    // cast comes first because an int division would make 50 into 0.
    const float rate = static_cast<float>(_val) / 100;
    const bool is_val_aly = _chr.m_is_aly && _chr.m_self_id == _val;
    const int p1 = _psv_chr_p, p2 = _psv_slot_p;
    switch (_e) {
        case eBtl_PsvFlg::Always:
            return true;
        case eBtl_PsvFlg::HP_Up:
            return _chr.Sts_HP_GetRate() >= rate;
        case eBtl_PsvFlg::HP_Down:
            return _chr.Sts_HP_GetRate() <= rate;
        case eBtl_PsvFlg::HP_Up_Real:
            return _chr.m_hp >= _val;
        case eBtl_PsvFlg::HP_Down_Real:
            return _chr.m_hp <= _val;
        case eBtl_PsvFlg::Status_Over:
            return ComparedSts(_btl, _chr, _val) > ComparedSts(_btl, owner, _val);
        case eBtl_PsvFlg::Status_Under:
            return ComparedSts(_btl, _chr, _val) < ComparedSts(_btl, owner, _val);
        case eBtl_PsvFlg::Status_HalfUnder:
            // Half is rounded down: if the user has 101, the limit is 50, so 49 passes and 50 does
            // not.
            return ComparedSts(_btl, _chr, _val) < ComparedSts(_btl, owner, _val) / 2;

        case eBtl_PsvFlg::Buf:
            return _chr.Buf_GetCnt(_val) > 0;
        case eBtl_PsvFlg::Buf_None:
            return _chr.Buf_GetCnt(_val) == 0;
        case eBtl_PsvFlg::Buf_Get:
            return _chr.Psv_Get_ATGetBuffs(_val, p1, p2);
        case eBtl_PsvFlg::Buf_Set_Success:
            return _chr.Psv_BufSet_Get(_val, true, p1, p2);
        case eBtl_PsvFlg::Buf_Set_Failed:
            return _chr.Psv_BufSet_Get(_val, false, p1, p2);
        case eBtl_PsvFlg::Buf_Release:
            return _chr.Psv_BufRelease_Get(_val, p1, p2);
        case eBtl_PsvFlg::Buf_Rst:
            // 0 reads the success record and any other value the failed one; Reset makes the same
            // choice.
            return _val == 0 ? r.m_buf_rst_success : r.m_buf_rst_failed;
        case eBtl_PsvFlg::Buf_Plus_Cnt:
            // A value of 0 or less still asks for one buff, as a count of 0 would otherwise pass.
            return _chr.Buf_GetCntPlus(true, true) >= std::max(_val, 1);
        case eBtl_PsvFlg::Buf_Mins_Cnt:
            return _chr.Buf_GetCntMinus(true, true, false) >= std::max(_val, 1);

        case eBtl_PsvFlg::Elem_Skl_Use:
            return r.m_skl_elem == elem;
        case eBtl_PsvFlg::Elem_Get:
            return r.m_elem_get && r.m_elem_get_type == elem;
        case eBtl_PsvFlg::Elem_Get_None:
            // Needs a recorded event of another element; with no event neither this nor Elem_Get
            // holds.
            return r.m_elem_get && r.m_elem_get_type != elem;
        case eBtl_PsvFlg::Act:
            return r.m_act;
        case eBtl_PsvFlg::Atk_Set:
            return r.m_at_set.Hit(_val);
        case eBtl_PsvFlg::Atk_Get:
            return _chr.Psv_Get_ATGet(_val, p1, p2);
        case eBtl_PsvFlg::CR_Set:
            return r.m_cr_set.Hit(_val);
        case eBtl_PsvFlg::CR_Get:
            return r.m_cr_get.Hit(_val);
        case eBtl_PsvFlg::Dodge_Set:
            return r.m_dodge_set.Hit(_val);
        case eBtl_PsvFlg::Dodge_Get:
            return r.m_dodge_get.Hit(_val);
        case eBtl_PsvFlg::Hp_Heal:
            return r.m_hp_heal;
        case eBtl_PsvFlg::Kill:
            return r.m_kill_tgt.Hit(_val);
        case eBtl_PsvFlg::Dead:
            return _chr.Psv_Dead_Get(_val, p1, p2);
        case eBtl_PsvFlg::Revival:
            return r.m_is_revival;
        case eBtl_PsvFlg::Guard:
            return r.m_is_guard;

        case eBtl_PsvFlg::Aly:
        case eBtl_PsvFlg::Aly_Dead_Always:
            return is_val_aly;
        case eBtl_PsvFlg::Aly_Alive:
            return is_val_aly && _chr.m_is_alive;
        case eBtl_PsvFlg::Aly_Dead:
            return is_val_aly && r.m_is_dead;
        case eBtl_PsvFlg::Aly_Dead_Other:
            return _chr.m_is_aly && _chr.m_self_id != _val && r.m_is_dead;
        case eBtl_PsvFlg::Aly_DeadCnt:
            // 2 asks for at least 2 dead, -2 for at most 2, and 0 always holds.
            return IsDeadCnt(_btl.GetAlyDeadCnt(), _val);
        case eBtl_PsvFlg::Aly_DeadHalf:
            return IsDeadHalf(_btl, true, _val);
        case eBtl_PsvFlg::Eny_Alive:
            // Compares the monster id from the master data, whereas Eny_Dead compares m_self_id
            // directly.
            return !_chr.m_is_aly && _chr.m_is_alive &&
                   LoadDataManager::Instance()->Eny_GetMonsterID(_chr.m_self_id) == _val;
        case eBtl_PsvFlg::Eny_Dead:
            return !_chr.m_is_aly && _chr.m_self_id == _val && r.m_is_dead;
        case eBtl_PsvFlg::Eny_DeadCnt:
            return IsDeadCnt(_btl.GetEnyDeadCnt(false), _val);
        case eBtl_PsvFlg::Eny_DeadHalf:
            return IsDeadHalf(_btl, false, _val);

        case eBtl_PsvFlg::Eff1_Ret:
            // The call without a combatant is a precondition: unless it returns true, the
            // condition fails for any `_val`. After that 0 wants a true result for this combatant,
            // and any other value a false one.
            return _btl.Skl_Check_Eff1Ret() && _btl.Skl_Check_Eff1Ret(_chr) == (_val == 0);
        case eBtl_PsvFlg::Turn_Same:
            return _chr.GetTurnCnt() == _val;
        case eBtl_PsvFlg::MainEffTgtCnt:
            // 3 asks for exactly 3 targets and 103 for at least 3.
            return IsTgtCnt(_btl.CalcTgt_Skl_GetCnt(_user_aly, _user_p, 0), _val);
        case eBtl_PsvFlg::Boss:
            // 0 asks for a boss, any other value for an enemy that is no boss; an ally fails both.
            return !_chr.m_is_aly && _chr.m_is_boss == (_val == 0);
        case eBtl_PsvFlg::Flg:
            return EventManager::Instance()->CheckFlg(_val);
        case eBtl_PsvFlg::Rate:
            // With 30 the rolls 0 to 29 pass. From 100 on no random number is drawn; at 0 or below
            // the test fails but still draws one.
            return _val >= 100 || Roll100() < _val;
        default:
            return false;
    }
}

void ePsv_Flg_Ext::Reset(eBtl_PsvFlg _e, Chr_Root& _chr, int _val, int _psv_chr_p, int _psv_slot_p) {
    sPsvTemp& r = _chr.Psv_Temp(_psv_chr_p, _psv_slot_p);
    switch (_e) {
        case eBtl_PsvFlg::Buf_Get:
            return _chr.Psv_Clear_ATGetBuffs(_val, _psv_chr_p, _psv_slot_p);
        case eBtl_PsvFlg::Buf_Set_Success:
        case eBtl_PsvFlg::Buf_Set_Failed:
            return _chr.Psv_BufSet_Clear(_val, _psv_chr_p, _psv_slot_p);
        case eBtl_PsvFlg::Buf_Release:
            return _chr.Psv_BufRelease_Clear(_val, _psv_chr_p, _psv_slot_p);
        case eBtl_PsvFlg::Buf_Rst:
            (_val == 0 ? r.m_buf_rst_success : r.m_buf_rst_failed) = false;
            break;
        case eBtl_PsvFlg::Elem_Skl_Use:
            // None serves as the empty record, since this event has no flag of its own.
            r.m_skl_elem = Util_Game::eElem::None;
            break;
        case eBtl_PsvFlg::Elem_Get:
        case eBtl_PsvFlg::Elem_Get_None:
            // The type can stay as it is, because IsFlg reads it only while this flag is set.
            r.m_elem_get = false;
            break;
        case eBtl_PsvFlg::Act:
            r.m_act = false;
            break;
        case eBtl_PsvFlg::Atk_Set:
            return r.m_at_set.Clear();
        case eBtl_PsvFlg::Atk_Get:
            return r.m_at_get.Clear();
        case eBtl_PsvFlg::CR_Set:
            return r.m_cr_set.Clear();
        case eBtl_PsvFlg::CR_Get:
            return r.m_cr_get.Clear();
        case eBtl_PsvFlg::Dodge_Set:
            return r.m_dodge_set.Clear();
        case eBtl_PsvFlg::Dodge_Get:
            return r.m_dodge_get.Clear();
        case eBtl_PsvFlg::Hp_Heal:
            r.m_hp_heal = false;
            break;
        case eBtl_PsvFlg::Kill:
            return r.m_kill_tgt.Clear();
        case eBtl_PsvFlg::Dead:
        case eBtl_PsvFlg::Aly_Dead_Other:
            // Dead and Aly_Dead_Other share this flag, so using up either uses up the death for
            // the other in the same passive and slot.
            r.m_is_dead = false;
            break;
        case eBtl_PsvFlg::Revival:
            r.m_is_revival = false;
            break;
        case eBtl_PsvFlg::Guard:
            r.m_is_guard = false;
            break;
        default:
            break;
    }
}

std::u16string ePsv_Flg_Ext::GetString(eBtl_PsvFlg _e, int _val) {
    namespace Names = LocaleTextNames;
    // `val` is only a view, but the result is a string of its own, so `val` may come from a
    // temporary that lives until the end of the calling expression.
    const auto with = [](int id, std::u16string_view val) {
        return FastString().Set(Names::GetLocaleText(id)).Replace(u"【置換】", val).ToString();
    };
    const auto with_buf = [&](int id) {
        // The number decides which enum it belongs to: 130 to 138 is a group and needs eBuf_Ext,
        // anything else is taken as a single kind.
        return with(id, eBuf_Ext_Ext::IsGroup(_val) ? eBuf_Ext_Ext::GetName(static_cast<Util_Game::eBuf_Ext>(_val))
                                                    : eBuf_Ext::GetName(static_cast<Util_Game::eBuf>(_val)));
    };
    const auto with_number = [&](int id) { return with(id, FastString().Append(_val).View()); };
    switch (_e) {
        case eBtl_PsvFlg::HP_Up:
            return with_number(Names::SKL_FLG_HP_UP_ID);
        case eBtl_PsvFlg::HP_Down:
            return with_number(Names::SKL_FLG_HP_DOWN_ID);
        case eBtl_PsvFlg::HP_Up_Real:
            return with_number(Names::SKL_FLG_HP_UP_REAL_ID);
        case eBtl_PsvFlg::HP_Down_Real:
            return with_number(Names::SKL_FLG_HP_DOWN_REAL_ID);
        case eBtl_PsvFlg::Buf:
            return with_buf(Names::SKL_FLG_BUF_ID);
        case eBtl_PsvFlg::Buf_None:
            return with_buf(Names::SKL_FLG_BUF_NONE_ID);
        case eBtl_PsvFlg::Buf_Plus_Cnt:
            return with_number(Names::SKL_FLG_BUF_PLUS_CNT_ID);
        case eBtl_PsvFlg::Buf_Mins_Cnt:
            return with_number(Names::SKL_FLG_BUF_MINUS_CNT_ID);
        case eBtl_PsvFlg::Aly_DeadCnt:
            return with_number(Names::SKL_FLG_ALY_DEAD_CNT_ID);
        case eBtl_PsvFlg::Skl_Use_Cnt:
            return with_number(Names::SKL_FLG_USE_CNT_ID);
        default:
            return {};
    }
}
