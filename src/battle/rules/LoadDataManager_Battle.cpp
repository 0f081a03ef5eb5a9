// Lookups in the skill and passive tables that need a running battle.

#include "battle/rules/BattleRules.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "battle/rules/eTgt_Ext.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"

// Finds the condition under which the skill penetrates and tests it with ePsv_Flg_Ext::IsFlg.
// Enable keeps the skill's own flag and value, Eff_1 and Eff_2 replace them with those of its
// first or second effect, and other modes answer false.
bool LoadDataManager::Skl_IsPent(int _id, Chr_Root& _user, Chr_Root& _tgt, int _psv_chr_p, int _psv_slot_p,
                                 BattleRules& _btl, bool _user_aly, int _user_p) const {
    eBtl_PsvFlg flg = Skl_GetPentFlg(_id);
    int val = Skl_GetPentFlgVal(_id);
    switch (Skl_GetPent(_id)) {
        case eSkl_Penetrate::Enable:
            break;
        case eSkl_Penetrate::Eff_1:
        case eSkl_Penetrate::Eff_2: {
            const int eff_p = Skl_GetPent(_id) == eSkl_Penetrate::Eff_1 ? 0 : 1;
            flg = Skl_Eff_GetFlg(_id, eff_p);
            val = Skl_Eff_GetFlgVal(_id, eff_p);
            break;
        }
        default:
            return false;
    }
    const Chr_Root& chr = Skl_IsPentFlgSelf(_id) ? _user : _tgt;
    return ePsv_Flg_Ext::IsFlg(flg, chr, val, _psv_chr_p, _psv_slot_p, _btl, _user_aly, _user_p);
}

int LoadDataManager::Skl_IsDerive(int _id, Chr_Root& _chr, int _psv_chr_p, int _psv_slot_p, BattleRules& _btl,
                                  bool _user_aly, int _user_p, int _derive_cnt) const {
    const int next = Skl_GetDeriveID(_id);
    if (next < 0) return -1;
    const eBtl_PsvFlg flg = Skl_GetDeriveFlg(_id);
    const int val = Skl_GetDeriveFlgVal(_id);
    // DeriveCnt is settled here because IsFlg is not given the chain count. A value of 2 holds at
    // counts 0 and 1 and ends the chain at 2.
    const bool holds = flg == eBtl_PsvFlg::DeriveCnt
                           ? _derive_cnt < val
                           : ePsv_Flg_Ext::IsFlg(flg, _chr, val, _psv_chr_p, _psv_slot_p, _btl, _user_aly, _user_p);
    return holds ? next : -1;
}

namespace {

/// Returns true if `turn` is a multiple of `period`. A period of 0 matches only turn 0, and -1 every turn.
bool IsPeriod(int turn, int period) { return period == 0 ? turn == 0 : period == -1 || turn % period == 0; }

// Relies on the enum order: the turn timings must stay between Turn_When and Turn_End, with no
// other kind among them.
bool IsTurnTiming(ePsv_Tim e) { return e >= ePsv_Tim::Turn_When && e <= ePsv_Tim::Turn_End; }

}  // namespace

// _tgt_e and _tgt_val describe the present moment, and the table entry of _id says which moment
// the passive waits for. This is more than a query: an expired Turn_Until passive loses its
// removable effects here.
bool LoadDataManager::Psv_IsTim(BattleRules& _btl, ePsv_Tim _tgt_e, int _tgt_val, int _id, int _psv_slot_p,
                                bool _user_aly, int _user_p, bool _acter_aly) const {
    using enum ePsv_Tim;
    const ePsv_Tim tim = Psv_GetTim(_id);
    const int val = Psv_GetTimVal(_id);
    const int turn = _btl.GetTurnCnt(_user_aly, _user_p);
    // Several turn timings below compare only the turn number, so without this line they would
    // also fire on attacks or actions. Turn_Until may answer at battle start as well.
    if (IsTurnTiming(tim) && !IsTurnTiming(_tgt_e) && !(tim == Turn_Until && _tgt_e == Btl_Start)) return false;
    switch (tim) {
        case Always:
        case Btl_Start:
        case Dead:
        case Break:
        case Dmg_Take:
        case Turn_Start:
        case Turn_End:
            return _tgt_e == tim;
        case Flg:
            return _tgt_e == Flg && EventManager::Instance()->CheckFlg(val);
        case Action:
        case Atk:
        case Guard:
        case Esc:
            // A normal attack also meets passives waiting for Atk, as long as the values agree.
            return (_tgt_e == tim || (_tgt_e == Atk_Normal && tim == Atk)) && _tgt_val == val;
        case Action_AllChr:
        case Action_Eny:
        case Action_Aly: {
            // Sides are relative to the passive's holder: Action_Aly needs an actor on the
            // holder's side, Action_Eny one on the other.
            const bool is_side = tim == Action_AllChr || (tim == Action_Aly) == (_user_aly == _acter_aly);
            const auto when = val == 0   ? ePsv_Tim_Always::Act_Before
                              : val == 1 ? ePsv_Tim_Always::Act_After
                                         : ePsv_Tim_Always::None;
            return _tgt_e == Always && is_side && when != ePsv_Tim_Always::None && _tgt_val == static_cast<int>(when);
        }
        case TurnCnt_ActAfter:
            return _tgt_e == Action && _tgt_val == 1 && IsPeriod(turn, val);
        case Turn_When:
            return turn == val;
        case Turn_Until:
            // With a value of 3 the passive holds through turn 3; from turn 4 on the loop runs and
            // the answer is false.
            for (int eff_p = 0; turn > val && eff_p < Chr_Root::PSV_EFF_LEN; ++eff_p) {
                if (Psv_Eff_IsRemove(_id, eff_p)) _btl.PsvFlg_RemovePsv(_user_aly, _user_p, _psv_slot_p, eff_p);
            }
            return turn <= val;
        case Turn_From:
            return turn >= val;
        case Turn_During:
            // The first test shuts out turn 0, which is a multiple of every period. A value of 2
            // fires on turns 2, 4 and 6, and -1 on every turn from 1.
            return turn >= 1 && IsPeriod(turn, val);
        case Turn_Odd:
        case Turn_Even:
            return turn <= val && ((_tgt_e == Turn_Even && turn % 2 == 0) || (_tgt_e == Turn_Odd && turn % 2 != 0));
        case Turn_Get:
            return _tgt_e == tim && (val == _tgt_val || val == 0);
        case Atk_Normal:
            // Atk_Normal serves as a moment to match against Atk, not as a timing a passive can
            // wait for.
            return false;
    }
    return false;
}

bool LoadDataManager::Psv_IsDeadUse(int _id) const {
    // The Dead timing is enough by itself; otherwise the flags and targets in the table decide,
    // without looking at the battle.
    if (Psv_GetTim(_id) == ePsv_Tim::Dead) return true;
    const auto is_death = [&](int p) { return Psv_GetFlg(_id, p) == eBtl_PsvFlg::Dead; };
    const auto is_self = [&](int p) { return eTgt_Ext::IsSelfDead(Psv_GetFlgTgt(_id, p)); };
    switch (Psv_GetFlgMultiple(_id)) {
        case eBtl_PsvFlgMultiple::Only:
            return is_death(0) && is_self(0);
        case eBtl_PsvFlgMultiple::Or:
            return !(is_death(0) && is_death(1)) && (is_self(0) || is_self(1));
        case eBtl_PsvFlgMultiple::And:
            return !is_death(0) && !is_death(1) && is_self(0) && is_self(1);
    }
    return false;
}
