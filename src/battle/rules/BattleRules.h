#pragma once

#include <array>
#include <deque>
#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleEnums.h"
#include "battle/rules/BattleRecords.h"
#include "battle/rules/Chr_Root.h"

enum class ePsv_Tim : int;
enum class eSkl_Range : int;
enum class eSkl_Type : int;
class Chr_Aly;
class Chr_Eny;

/// All rules of a battle and their shared state. It never draws or waits: whatever is to be shown is recorded in
/// `m_turn_views`, and the battle scene, which derives from this class, plays it.
/// Call the two `Create` functions first; the scene then calls the rules from its turn states.
class BattleRules {
public:
    using Chr_Root = ::Chr_Root;
    using Chr_Aly = ::Chr_Aly;
    using Chr_Eny = ::Chr_Eny;
    using eBuf = Util_Game::eBuf;
    using eElem = Util_Game::eElem;
    using eSkl_Eff = Util_Game::eSkl_Eff;
    using eSkl_Eff_FlgSts = Util_Game::eSkl_Eff_FlgSts;
    using eSkl_Eff_Group = Util_Game::eSkl_Eff_Group;
    using eStsUP = Chr_Root::eStsUP;
    using eTgt = eBtl_Tgt;
    using eTgt_SklTgt = eBtl_SklTgt;
    using eTgt_List = eBtl_TgtList;
    using ePsv_Flg = eBtl_PsvFlg;
    using ePsv_Flg_Multiple = eBtl_PsvFlgMultiple;
    using eAct = eBtl_Act;
    using eSkl_Cant = eBtl_SklCant;
    using eAI_Type = eBtl_AI;
    using eActView = eBtl_ActView;
    using eViewCtrl_Num = eBtl_Num;
    using eTurnView = eBtl_TurnView;
    using eEvt = eBtl_Evt;
    using cTgt_Temp = ::cTgt_Temp;
    using sActionOrder = ::sActionOrder;
    using sPsvFlg = ::sPsvFlg;
    using sTurnViewData = ::sTurnViewData;
    using cSide = std::vector<std::unique_ptr<Chr_Root>>;
    /// One step of the passive queue. It returns false if it has to run again in a later frame.
    using PsvStep = std::function<bool()>;

    /// The damage of a hit that missed or was dodged.
    static constexpr int MISS_DMG = -9999;
    static constexpr int ALY_MAX = ConstantName::BATTLE_MAX_LEN, ENY_MAX = 5;
    /// The turn state in which the passive queue runs.
    static constexpr int TURN_PSV_PROC = 101;
    static constexpr int PSV_TIM_ACT_PREV = 0, PSV_TIM_ACT_NEXT = 1;
    static constexpr int PSV_FLG_SKL_TURN_INFINIT = -999;
    static constexpr int TGT_TEMP_LEN = 20, TGT_SKL_TEMP_LEN = 10, TGT_SKL_SUB_LEN = 3;
    static constexpr int SKL_SAME_TGT_HIT_LEN = 20, CALC_VAL_LEN = 20, SKL_PROC_EFF_ENTRY_LEN = 20, SKL_EFF_LEN = 2;
    static constexpr int KILL_TYPE_CR = 1, KILL_TYPE_ELEM = 2, KILL_TYPE_CR_ELEM = 4;

    BattleRules();
    virtual ~BattleRules();
    BattleRules(const BattleRules&) = delete;
    BattleRules& operator=(const BattleRules&) = delete;

    // Implemented by the scene

    /// Requests the next turn state. The change may be deferred; the rules never read it back.
    virtual void RequestTurnChange(int _turn, bool _skip_buf) = 0;
    /// Starts playing the records and returns immediately.
    virtual void TurnCalc_ViewProc() = 0;
    /// Starts an effect's battle script. Returns -1 if it has none.
    virtual int CalcSkl_EvtSet(int _id, int _p, eEvt _e) = 0;
    /// Runs the started scripts to their end. They may change combatants.
    virtual void CalcSkl_EvtPlay() = 0;
    /// Returns the speed factor at which the records are played.
    virtual float GetBtlSpd() const = 0;
    /// Reserves a free label for a record and returns its number.
    virtual int ActView_Reserve() = 0;
    /// Asks for an effect's asset to be loaded. Returns false if it has none.
    virtual bool ViewCtrl_Eff_RegisterInLoading(int _eff_id) = 0;
    /// Queues the movement of an ally's SP gauge after a skill was paid.
    virtual void AlyUI_QueueSPGauge(int _aly_p, int _from, int _to, int _max) = 0;
    /// Queues showing an enemy's panel when an attack moves on to it, and removes the tint from its effect.
    virtual void EnyUI_QueueShow(int _eny_p) = 0;
    /// Tells the skill window which skill auto battle picked for an ally.
    virtual void Skl_RememberPick(int _skl_grp, int _skl_id) = 0;

    // The two sides

    /// Creates the allies: the first four of the party that may fight.
    void Aly_Create(std::span<const int> _chr_ids);
    /// Creates the enemies from the encounter's list, where -1 is an empty slot.
    void Eny_Create(const std::array<int, ENY_MAX>& _eny_ids);
    const cSide& GetSide(bool _is_aly) const { return _is_aly ? m_alys : m_enys; }
    int GetChrCnt(bool _is_aly) const { return static_cast<int>(GetSide(_is_aly).size()); }
    bool IsSlot(bool _is_aly, int _p) const { return _p >= 0 && _p < GetChrCnt(_is_aly); }
    Chr_Root& GetChr(bool _is_aly, int _p) const { return *GetSide(_is_aly)[_p]; }
    Chr_Aly& GetAly(int _p) const;
    Chr_Eny& GetEny(int _p) const;
    bool IsChrAlive(bool _is_aly, int _p) const { return GetChr(_is_aly, _p).m_is_alive; }
    int GetAlyAliveCnt() const { return GetChrAliveCnt(true); }
    int GetEnyAliveCnt() const { return GetChrAliveCnt(false); }
    int GetAlyDeadCnt() const { return GetChrDeadCnt(true, false); }
    int GetEnyDeadCnt(bool _skip_summon) const { return GetChrDeadCnt(false, _skip_summon); }
    int GetChrAliveCnt(bool _is_aly) const;
    int GetChrAliveCnt(const Chr_Root& _chr) const { return GetChrAliveCnt(_chr.m_is_aly); }
    /// Counts a side's dead. A summon counts only once it has been called in, and never with `_skip_summon`.
    int GetChrDeadCnt(bool _is_aly, bool _skip_summon) const;
    int GetChrDeadCnt(const Chr_Root& _chr, bool _skip_summon) const {
        return GetChrDeadCnt(_chr.m_is_aly, _skip_summon);
    }
    void AddEnyDeadCnt(int _id) { m_dead_eny_ids.push_back(_id); }
    void RemoveEnyDeadCnt(int _id);
    int GetDeadEnyLength() const { return static_cast<int>(m_dead_eny_ids.size()); }
    int GetDeadEnyID(int _p) const { return m_dead_eny_ids[_p]; }
    int GetTurnCnt(bool _is_aly, int _p) const { return GetChr(_is_aly, _p).GetTurnCnt(); }
    void SetTurnCnt(int _val, bool _is_aly, int _p) { GetChr(_is_aly, _p).SetTurnCnt(_val); }
    void AddTurnCnt(bool _is_aly, int _p) { GetChr(_is_aly, _p).TurnCntAdd(1); }

    // Records for the scene to play, added to `m_turn_views`. Some kinds skip a duplicate.

    /// Records a label, which waits for those that the combatant has already.
    void TurnView_Add_ActView(bool _tgt_aly, int _tgt_p, eActView _e, int _id, float _add_delay, int _val_2,
                              int _proc_order);
    /// Records a label that comes after `_delay`, however many there are.
    void TurnView_Add_ActViewAt(bool _tgt_aly, int _tgt_p, eActView _e, int _id, float _delay, int _val_2,
                                int _proc_order);
    /// Records an effect. Returns the entry id that links numbers to it, or -1 if nothing was recorded.
    int ViewCtrl_Eff_Register(bool _tgt_aly, int _tgt_p, int _eff_id, bool _one_draw, bool _one_draw_tgt,
                              bool _center_show, int _ac_entry_id, float _add_delay, int _proc_order);
    void ViewCtrl_Num_Register(bool _tgt_aly, int _tgt_p, int _val, eViewCtrl_Num _e, int _eff_entry_id, int _digit,
                               bool _is_cr, float _add_delay, int _eff_id, int _proc_order);
    int ViewCtrl_Add_ChrAct_Prev(bool _tgt_aly, int _tgt_p, int _motion, bool _is_prev, int _proc_order);
    int ViewCtrl_Add_ChrAct(bool _tgt_aly, int _tgt_p, int _motion, int _skl_id, int _proc_order);
    void ViewCtrl_Add_ChrDmg(bool _tgt_aly, int _tgt_p, int _proc_order, bool _is_dead);
    void ViewCtrl_Add_HpUI(bool _tgt_aly, int _tgt_p, int _val, int _proc_order, bool _is_cr, bool _is_dodge,
                           bool _is_revival, bool _is_dead);
    void ViewCtrl_Add_SpUI(int _aly_p, int _proc_order, int _val, bool _log_entry);
    void ViewCtrl_Add_Revival(bool _tgt_aly, int _tgt_p, int _val, int _proc_order);
    void ViewCtrl_Add_Elem(bool _tgt_aly, int _tgt_p);
    void ViewCtrl_AddWait(float _time, int _proc_order);
    void ViewCtrl_Add_Cam_Move(bool _is_aly);
    void TurnView_AddBlackOut(bool _user_aly, int _user_p, bool _is_begin, int _proc_order);
    /// Records labels for a combatant's pending status changes. The scene calls it before playing.
    void Buf_Upd_ViewProc(Chr_Root& _chr, int _proc_order);

    // Target lists: a list kind with one or two sub-lists of up to 20 combatants

    using TgtSub = std::vector<cTgt_Temp>;
    void CalcTgt_Initialize();
    void CalcTgt_Reset(eTgt_List _type);
    /// Appends the targets of a kind. Returns true if the sub-list is not empty. `_auto_id` is the skill for
    /// `AutoRating`.
    bool CalcTgt_Add(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, Chr_Root& _user, int _auto_id);
    void CalcTgt_Copy(eTgt_List _d_p0, int _d_p1, eTgt_List _cpy_p0, int _cpy_p1);
    void CalcTgt_Copy(eTgt_List _type, int _p, int _cpy_p) { CalcTgt_Copy(_type, _p, _type, _cpy_p); }
    /// Keeps the combatants that satisfy a condition. `_psv_slot_p` selects which copy of their event records is read.
    bool CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, ePsv_Flg _flg, int _flg_val, int _psv_slot_p,
                       const Chr_Root& _user);
    /// Refills a sub-list with a condition's targets and keeps those that satisfy it.
    bool CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, ePsv_Flg _flg, int _flg_val,
                       int _psv_slot_p, Chr_Root& _user, int _auto_id);
    /// Like the above, for a row of the table of action conditions.
    bool CalcTgt_IsActFlg(eTgt_List _type, int _flg_id, Chr_Root& _user, int _skl_id);
    /// Keeps each combatant with a chance in per cent.
    bool CalcTgt_ProcPrev(eTgt_List _type, int _p, int _rate);
    const TgtSub& CalcTgt_Get(eTgt_List _type, int _p) const { return m_tgt_list[static_cast<int>(_type)][_p]; }
    int CalcTgt_GetLength(eTgt_List _type, int _p) const { return static_cast<int>(CalcTgt_Get(_type, _p).size()); }

    /// These record the targets of a combatant's skill (list 0) and of its two secondary effects (lists 1 and 2).
    void CalcTgt_Skl_Reset(bool _user_aly, int _user_p);
    void CalcTgt_Skl_Add(bool _user_aly, int _user_p, bool _tgt_aly, int _tgt_p, int _p);
    void CalcTgt_Skl_Add(eTgt_List _type, int _p, bool _user_aly, int _user_p);
    int CalcTgt_Skl_GetCnt(bool _user_aly, int _user_p, int _p) const;
    /// Returns a random living slot of a side, or with `_dead_only` a dead one; 0 if there is none.
    int TgtSel_GetRndTgt(bool _tgt_aly, bool _dead_only) const;

    // The passive queue

    void Psv_Add_ProcList(PsvStep _func) { m_psv_proc_list.push_back(std::move(_func)); }
    /// Runs the queue in its own turn state, then continues with `_next_turn`.
    void Psv_Start_ProcList(int _next_turn);
    void Psv_Run_ProcList();
    void Psv_Clear_ProcList() { m_psv_proc_list.clear(); }
    bool Psv_Check_All(ePsv_Tim _tim, int _tim_val);
    bool Psv_Check(ePsv_Tim _tim, int _tim_val, Chr_Root& _user, bool _acter_aly);
    /// Queues the checks before (0) or after (1) an action.
    void Calc_PsvTimSetup(int _tim_val, bool _user_aly, int _user_p, eAct _act);
    void Psv_ProcReset(Chr_Root& _user, int _id);

    // Lasting flags

    void PsvFlg_Add(const sPsvFlg& _flg) { m_psv_flg_list.push_back(_flg); }
    void PsvFlg_Remove(int _p) { m_psv_flg_list.erase(m_psv_flg_list.begin() + _p); }
    /// Removes the flag that a passive's effect has set, if any.
    void PsvFlg_RemovePsv(bool _user_aly, int _user_p, int _slot_p, int _eff_p);
    /// Returns the index of the first flag from this source, or -1.
    int PsvFlg_ExistsIfArrayP(bool _is_psv, bool _user_aly, int _user_p, int _slot_p, int _eff_p) const;
    bool PsvFlg_Exists(eSkl_Eff _e, int _val, bool _tgt_aly, int _tgt_p) const;
    int PsvFlg_ExistsFlgSts(eSkl_Eff_FlgSts _sts, const Chr_Root& _chr, bool minus_disable, bool plus_disable) const;
    /// Counts down the flags that a combatant has set: by one turn after each action, and to their end when it falls.
    void PsvFlg_SklTurnProc(bool _user_aly, int _user_p, int _turns = 1);

    // Buffs at the start of a turn

    /// Runs the whole phase: the equipment's cure roll, then bombs, auto-heal and poison.
    void Buf_Proc(bool _user_aly, int _user_p);
    /// Ticks one kind of buff. Returns true if it ticked.
    bool Buf_Proc(eBuf _buf, bool _user_aly, int _user_p, bool _skip_view, int _proc_order);

    // Usability and set-up of an action

    /// Returns why a skill cannot be used, or `None`. `skl_grp` is the group that it is used from, or -1.
    static eSkl_Cant Skl_IsCanUse(BattleRules& _btl, Chr_Root& _user, int _skl_id, int skl_grp);
    void Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, bool _is_normal, bool _tgt_aly, int _tgt_p,
                            eAct _act);
    /// Sets up an attack on the target that auto battle chose.
    void Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, eAct _act);
    /// Makes the combatant guard until its next `Calc_Initialize`, so set a commanded guard after that call.
    void Calc_SetChrAct_Guard(Chr_Root& _user);
    void Calc_SetChrAct_Auto(Chr_Root& _user);
    /// Prepares the actor's action when it gets its turn.
    void Calc_Initialize();

    // Auto battle. Its decision is stored in the m_auto fields.

    /// Chooses the actor's action. The second run comes just before the action.
    void Auto_Calc(bool _is_second, bool _fix_reset);
    int Auto_GetAtkTgt(const Chr_Root& _user, bool _tgt_aly);

    // An action

    /// Carries out an attack or skill. Sets `_skip_calc` if there was no target, and so nothing to show.
    void Calc_Act_Attack(Chr_Root& _user, bool& _skip_calc);
    void Skl_Reset_PrevCalc();
    void Skl_Add_SameTgtHit(const Chr_Root& _chr);
    int Skl_Get_SameTgtHit(const Chr_Root& _chr) const;
    void Skl_Reset_Eff1Ret();
    void Skl_Set_Eff1Ret(bool _aly, int _p, bool _enable);
    bool Skl_Check_Eff1Ret() const { return m_skl_eff1_ret; }
    bool Skl_Check_Eff1Ret(const Chr_Root& _chr) const;

    /// The inputs of one calculation. Main, secondary and passive effects fill different parts.
    struct sCalc {
        bool m_is_psv = false;
        bool m_skl_main = false;
        int m_id = -1;  ///< skill or passive, -1 for none
        eSkl_Eff m_eff = eSkl_Eff::None_0;
        int m_pow_1 = 0, m_pow_2 = 0, m_pow_3 = 0;
        eStsUP m_sts_pow = eStsUP::Level;
        int m_sts_pow_val = 0;
        int m_hit_cnt = 1;
        int m_tgt_len = 1;
        int m_eff_entry_id = -1;
        float m_add_delay = 0;
        int m_proc_order = 0;
        eElem m_elem = eElem::None;
    };
    /// Deals an effect's damage. Returns true if a hit landed; sets `_all_miss` if none did.
    bool CalcSkl_Dmg(Chr_Root& _user, Chr_Root& _tgt, bool& _all_miss, const sCalc& _calc);
    bool CalcSkl_Heal_HP(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc);
    bool CalcSkl_Heal_SP(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc);
    bool CalcSkl_Revival(Chr_Root& _tgt, const sCalc& _calc);
    bool CalcSkl_Death(Chr_Root& _user, Chr_Root& _tgt, bool _skip_rst, const sCalc& _calc);

    /// A secondary effect of a skill, or an effect of a passive.
    struct sSubEff {
        bool m_is_psv = false;
        int m_psv_slot_p = 0, m_psv_eff_p = 0;
        int m_id = -1;
        eSkl_Eff m_eff = eSkl_Eff::None_0;
        int m_val_1 = 0, m_val_2 = 0, m_val_3 = 0;
        eStsUP m_sts_pow = eStsUP::Level;
        int m_sts_pow_val = 0;
        int m_turn = 0;
        int m_eff_id = -1;
        bool m_eff_once = false;
        int m_ac_entry_id = -1;
        float m_delay = 0;
        int m_proc_order = 0;
    };
    /// Applies an effect to a sub-list of targets.
    void CalcSkl_SubProc(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub);

    // Shared state

    cSide m_alys, m_enys;
    /// Ids in the order in which the enemies fell.
    std::vector<int> m_dead_eny_ids;
    std::vector<sTurnViewData> m_turn_views;
    sActionOrder m_act_order;
    /// The order number of the next record; the scene plays records in this order.
    int m_turn_proc_order = 0;
    /// The enemy that the player marked for auto battle, or -1.
    int m_cmd_auto_tgt_p = -1;

    eAct m_auto_act = eAct::None;
    int m_auto_tgt_p = 0;
    bool m_auto_atk_normal = false;
    int m_auto_skl_id = -1, m_auto_skl_grp = -1;

    /// The turn state after the passive queue, or -1. The end of the battle overrides it.
    int m_psv_next_turn = -1;
    std::vector<sPsvFlg> m_psv_flg_list;
    /// Kills by skills of the current action.
    int m_skl_kill_cnt = 0;
    /// The number of buffs that the latest buff effect applied successfully.
    int m_skl_buf_success_cnt = 0;

private:
    // Staging
    template <class F>
    int CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p, F _is_match) const;
    int CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p) const;
    /// Returns one more than the highest entry number of a kind.
    int NextOf(eTurnView _kind, int sTurnViewData::* _number) const;
    /// Records a motion. Returns its entry number, or -1 if it is already recorded.
    int AddMotion(sTurnViewData _motion);

    // Targets
    TgtSub& TgtOf(eTgt_List _type, int _p) { return m_tgt_list[static_cast<int>(_type)][_p]; }
    /// Adds a target. A dead one is added only with `skip_dead`, if it is the user, or if `_user` is null.
    void TgtAppend(TgtSub& _sub, const Chr_Root& _tgt, const Chr_Root* _user, bool skip_dead) const;
    void TgtAppend(TgtSub& _sub, bool _tgt_aly, int _tgt_p, const Chr_Root* _user) const;
    TgtSub TgtCandidates(const Chr_Root& _user, eTgt_SklTgt _skl_tgt) const;
    void TgtAdd_SklTgt(TgtSub& _sub, eTgt _e, eTgt_SklTgt _skl_tgt, const Chr_Root& _user) const;
    void TgtAdd_Side(TgtSub& _sub, eTgt _e, const Chr_Root& _user) const;
    void TgtAdd_Named(eTgt_List _type, int _p, eTgt _e, Chr_Root& _user, int _auto_id);
    /// Returns the combatant with the highest key among those that pass a filter; ties go to the lower slot.
    template <class Filter, class Key>
    Chr_Root* PickBest(bool _is_aly, Filter _filter, Key _key) const {
        Chr_Root* best = nullptr;
        for (const auto& chr : GetSide(_is_aly)) {
            if (_filter(*chr) && (!best || _key(*chr) > _key(*best))) best = chr.get();
        }
        return best;
    }

    // Passives
    bool Psv_IsReady(ePsv_Tim _tim, int _tim_val, const Chr_Root& _user, int _slot_p, bool _acter_aly);
    int Psv_DecideFlg(Chr_Root& _user, int _id, int _slot_p);
    bool Psv_RunEffect(Chr_Root& _user, int _id, int _slot_p, int _eff_p, int _flg_p);
    void Psv_Proc(Chr_Root& _user, int _id, int _slot_p, int _eff_p);
    void Psv_Announce(const Chr_Root& _user, int _id, int _label_order, int _eff_order);
    void Psv_ResumeReset();

    // Calculations
    Chr_Root::sHit HitOf(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc);
    void CalcSkl_Drain(Chr_Root& _user, int _dmg, const sCalc& _calc);
    int SpecialPow(const Chr_Root& _user, const Chr_Root& _tgt, const sCalc& _calc, int _pow, int _dmg_sum) const;
    /// Returns the kills so far: by the action's skills, or during the turn if `_is_psv`.
    int KillCnt(const Chr_Root& _user, bool _is_psv) const;
    void SetKill(Chr_Root& _user, Chr_Root& _tgt, eElem _elem, int _type, bool _is_skl);
    void RegisterNum(const Chr_Root& _tgt, int _val, eViewCtrl_Num _e, const sCalc& _calc, int _proc_order,
                     int _digit = 0, bool _is_cr = false, int _eff_id = -1);

    // Secondary effects
    void CalcSkl_EffEntry(eTgt_List _list, int _p, const sSubEff& _sub);
    void CalcSkl_SubProc_Buf(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub);
    void CalcSkl_SubProc_Flg(eTgt_List _list, int _p, const Chr_Root& _user, const sSubEff& _sub);
    void CalcSkl_SubProc_Act(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub);
    int Buf_TurnBonus(const Chr_Root& _user, const sSubEff& _sub) const;
    int Buf_Exchange(Chr_Root& _tgt, int _selector, int _proc_order);
    void CalcSkl_ActOn(Chr_Root& _user, Chr_Root& _tgt, bool _is_first_eff, const sCalc& _calc);
    void Acter_Counter_Fix(Chr_Root& _tgt, int _val, int _proc_order);
    void Acter_Counter_Absorb(Chr_Root& _user, Chr_Root& _tgt, int _val, int _proc_order);

    // Actions
    struct sPass;
    bool Act_Pay(Chr_Root& _user, int _skl_id, int _skl_grp);
    void Act_Announce(const Chr_Root& _user, eAct _act, const sPass& _pass);
    int Act_Move(const Chr_Root& _user, int _skl_id);
    bool Act_OnTargets(Chr_Root& _user, sPass& _pass, int _hit_cnt, bool& _skip_calc);
    int Act_FindOther(Chr_Root& _user, bool _tgt_aly);
    bool Act_Derive(Chr_Root& _user, sPass& _pass, int _skl_grp);
    int GetDeriveSklTarget(eSkl_Range _skl_range, const Chr_Root& _chr, eSkl_Range _root_range, int _root_tgt,
                           bool _tgt_aly, bool _dead_only) const;
    bool CalcSkl_MainProc(Chr_Root& _user, Chr_Root& _tgt, int _hit_cnt, int _eff_entry_id, bool _skip_tgt_save);
    void CalcSkl_CheckEff(Chr_Root& _user, int _ac_entry_id, bool _all_miss, int _hit_cnt);

    // Auto battle
    void Auto_Decide(eAct _act, int _skl_id, int _skl_grp, int _tgt_p);
    void Auto_UseNormal(Chr_Root& _user);
    bool Auto_Try(Chr_Root& _user, eSkl_Type _type);
    bool Auto_IsWanted(const Chr_Root& _user, eSkl_Type _type) const;
    bool Auto_Use(Chr_Root& _user, eSkl_Type _type, int _skl_id);
    int Auto_GetSklTgt(const Chr_Root& _user, eSkl_Type _type, int _skl_id) const;
    bool Auto_FixSetup(Chr_Root& _user);
    bool Auto_ActFix(Chr_Root& _user);
    bool Auto_ActFix(Chr_Root& _user, int _skl_id, int _flg_id, eTgt _tgt);
    int Auto_GetLevel(const Chr_Root& _user, eAI_Type _type) const;

    std::array<std::array<TgtSub, 2>, static_cast<int>(eTgt_List::Max)> m_tgt_list;
    std::array<std::array<TgtSub, TGT_SKL_SUB_LEN>, TGT_SKL_TEMP_LEN> m_tgt_skl_temp;

    std::deque<PsvStep> m_psv_proc_list;
    // Where an interrupted check resumes
    int m_psv_temp_arr_p = 0, m_psv_temp_arr_p_aly = 0, m_psv_temp_arr_p_eny = 0;
    /// Whether the current passive has been announced, and whether it has records to play.
    bool m_psv_skip_show_eff = false, m_psv_view_request = false;

    /// Whether the first secondary effect recorded an outcome, and the outcomes by side and slot.
    bool m_skl_eff1_ret = false;
    std::array<bool, ALY_MAX + ENY_MAX> m_skl_eff1_rets{};
    /// Slots damaged so far in this action, once for each calculation.
    std::vector<int> m_skl_same_tgt_hit_aly, m_skl_same_tgt_hit_eny;
    std::array<int, SKL_PROC_EFF_ENTRY_LEN> m_skl_proc_eff_entry{};

    bool m_auto_second_proc = false;
};
