#pragma once

#include <array>
#include <deque>
#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "battle/rules/BattleEnums.h"
#include "battle/rules/BattleRecords.h"
#include "battle/rules/Chr_Root.h"

enum class ePsv_Tim : int;
enum class eSkl_Range : int;
enum class eSkl_Type : int;
class Chr_Aly;
class Chr_Eny;

/// Every rule of a battle and the state that they share. It draws nothing and waits for nothing: what the player shall
/// see is left in `m_turn_views`, and the battle scene, which derives from this class, plays it.
/// The two `Create` calls come first; the scene then calls the rules from its turn states.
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
    /// One step of the passive queue; false when it has to run again on a later frame.
    using PsvStep = std::function<bool()>;

    /// The damage of a hit that missed or was dodged.
    static constexpr int MISS_DMG = -9999;
    static constexpr int ALY_MAX = 4, ENY_MAX = 5;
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

    // What the scene does for the rules

    /// The next turn state. May be deferred; the rules never read it back.
    virtual void RequestTurnChange(int _turn, bool _skip_buf) = 0;
    /// Starts to play the records and returns at once.
    virtual void TurnCalc_ViewProc() = 0;
    /// Starts the battle script of an effect; -1 when there is none.
    virtual int CalcSkl_EvtSet(int _id, int _p, eEvt _e) = 0;
    /// Runs the started scripts to their end. They may change combatants.
    virtual void CalcSkl_EvtPlay() = 0;
    /// How many times faster than recorded the staging plays.
    virtual float GetBtlSpd() const = 0;
    /// Takes a free label for a record and answers its number.
    virtual int ActView_Reserve() = 0;
    /// False for an effect that has no asset.
    virtual bool ViewCtrl_Eff_RegisterInLoading(int _eff_id) = 0;
    /// Queues the movement of an ally's SP gauge after a skill was paid.
    virtual void AlyUI_QueueSPGauge(int _aly_p, int _from, int _to, int _max) = 0;
    /// Queues an enemy's panel when an attack moves on to it, and takes the colour off its effect.
    virtual void EnyUI_QueueShow(int _eny_p) = 0;
    /// The skill window remembers what the automatic mode picked for an ally.
    virtual void Skl_RememberPick(int _skl_grp, int _skl_id) = 0;

    // The two sides

    /// The party in its order; the first four that may fight do.
    void Aly_Create(std::span<const int> _chr_ids);
    /// The encounter's list, with -1 for an empty place.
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
    /// A summon counts once it has been called in, and only without `skip_summon`.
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

    // Records for the staging. Each joins `m_turn_views` unless an equal one is there.

    void TurnView_Add_ActView(bool _tgt_aly, int _tgt_p, eActView _e, int _id, float _add_delay, int _val_2,
                              int _proc_order);
    /// Answers the entry that links numbers to the effect; -1 when nothing was registered.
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
    /// Labels for the raised statuses that wait on a combatant; the scene asks for them before it plays.
    void Buf_Upd_ViewProc(Chr_Root& _chr, int _proc_order);

    // Target lists: a list kind with one or two sub-lists of up to 20 combatants

    using TgtSub = std::vector<cTgt_Temp>;
    void CalcTgt_Initialize();
    void CalcTgt_Reset(eTgt_List _type);
    /// Appends the targets of a kind and answers whether the sub-list has any. `auto_id` is the skill for `AutoRating`.
    bool CalcTgt_Add(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, Chr_Root& _user, int _auto_id);
    void CalcTgt_Copy(eTgt_List _d_p0, int _d_p1, eTgt_List _cpy_p0, int _cpy_p1);
    void CalcTgt_Copy(eTgt_List _type, int _p, int _cpy_p) { CalcTgt_Copy(_type, _p, _type, _cpy_p); }
    /// Keeps the combatants that satisfy a condition. `psv_slot_p` is the reader of their event records.
    bool CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, ePsv_Flg _flg, int _flg_val, int _psv_slot_p,
                       const Chr_Root& _user);
    /// Both at once on an emptied sub-list: a condition's targets, as far as they satisfy it.
    bool CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, ePsv_Flg _flg, int _flg_val,
                       int _psv_slot_p, Chr_Root& _user, int _auto_id);
    /// The same for a row of the scripted conditions.
    bool CalcTgt_IsActFlg(eTgt_List _type, int _flg_id, Chr_Root& _user, int _skl_id);
    /// Keeps each combatant with a chance in per cent.
    bool CalcTgt_ProcPrev(eTgt_List _type, int _p, int _rate);
    const TgtSub& CalcTgt_Get(eTgt_List _type, int _p) const { return m_tgt_list[static_cast<int>(_type)][_p]; }
    int CalcTgt_GetLength(eTgt_List _type, int _p) const { return static_cast<int>(CalcTgt_Get(_type, _p).size()); }

    /// What a combatant's skill was aimed at and landed on (0), and whom its two secondary effects reached (1, 2).
    void CalcTgt_Skl_Reset(bool _user_aly, int _user_p);
    void CalcTgt_Skl_Add(bool _user_aly, int _user_p, bool _tgt_aly, int _tgt_p, int _p);
    void CalcTgt_Skl_Add(eTgt_List _type, int _p, bool _user_aly, int _user_p);
    int CalcTgt_Skl_GetCnt(bool _user_aly, int _user_p, int _p) const;
    /// A random living slot of a side, or a random dead one; 0 when there is none.
    int TgtSel_GetRndTgt(bool _tgt_aly, bool _dead_only) const;

    // The passive queue

    void Psv_Add_ProcList(PsvStep _func) { m_psv_proc_list.push_back(std::move(_func)); }
    /// Runs the queue in a turn state of its own and goes on with the next one.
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
    /// Takes off what an effect of a passive has laid on, if anything.
    void PsvFlg_RemovePsv(bool _user_aly, int _user_p, int _slot_p, int _eff_p);
    /// The first flag of a maker, -1 when there is none.
    int PsvFlg_ExistsIfArrayP(bool _is_psv, bool _user_aly, int _user_p, int _slot_p, int _eff_p) const;
    bool PsvFlg_Exists(eSkl_Eff _e, int _val, bool _tgt_aly, int _tgt_p) const;
    int PsvFlg_ExistsFlgSts(eSkl_Eff_FlgSts _sts, const Chr_Root& _chr, bool minus_disable, bool plus_disable) const;
    /// Counts down the flags of a maker after its action.
    void PsvFlg_SklTurnProc(bool _user_aly, int _user_p);

    // Buffs at the start of a turn

    /// The whole phase: the cure roll of the equipment, then bombs, auto-heal and poison.
    void Buf_Proc(bool _user_aly, int _user_p);
    /// One tick of one kind; true when it ticked.
    bool Buf_Proc(eBuf _buf, bool _user_aly, int _user_p, bool _skip_view, int _proc_order);

    // Usability and set-up of an action

    /// `skl_grp` is the group that the skill is used from, -1 when there is none.
    static eSkl_Cant Skl_IsCanUse(BattleRules& _btl, Chr_Root& _user, int _skl_id, int skl_grp);
    void Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, bool _is_normal, bool _tgt_aly, int _tgt_p,
                            eAct _act);
    /// With the target that the automatic mode chose.
    void Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, eAct _act);
    /// Protects until the combatant's next `Calc_Initialize`: a guard that the player commands is set after that call.
    void Calc_SetChrAct_Guard(Chr_Root& _user);
    void Calc_SetChrAct_Auto(Chr_Root& _user);
    /// Prepares the actor's action when it gets its turn.
    void Calc_Initialize();

    // The automatic mode. Its decision lies in the m_auto fields.

    /// Decides for the actor; the second run comes just before the action.
    void Auto_Calc(bool _is_second, bool _fix_reset);
    int Auto_GetAtkTgt(const Chr_Root& _user, bool _tgt_aly);

    // An action

    /// Sets `skip_calc` when there was nobody to act on; then there is nothing to stage either.
    void Calc_Act_Attack(Chr_Root& _user, bool& _skip_calc);
    void Skl_Reset_PrevCalc();
    void Skl_Add_SameTgtHit(const Chr_Root& _chr);
    int Skl_Get_SameTgtHit(const Chr_Root& _chr) const;
    void Skl_Reset_Eff1Ret();
    void Skl_Set_Eff1Ret(bool _aly, int _p, bool _enable);
    bool Skl_Check_Eff1Ret() const { return m_skl_eff1_ret; }
    bool Skl_Check_Eff1Ret(const Chr_Root& _chr) const;

    /// What one calculation works with. Main effects, secondary ones and those of passives fill different parts.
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
    /// True when a hit landed. `all_miss` becomes true when none did.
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
    /// The order number of the next record, so that the staging plays them in the order of the phases.
    int m_turn_proc_order = 0;
    /// The enemy that the player marked for the automatic mode, -1 for none.
    int m_cmd_auto_tgt_p = -1;

    eAct m_auto_act = eAct::None;
    int m_auto_tgt_p = 0;
    bool m_auto_atk_normal = false;
    int m_auto_skl_id = -1, m_auto_skl_grp = -1;

    /// The turn state after the passive queue, -1 for none. An end of the battle replaces it.
    int m_psv_next_turn = -1;
    std::vector<sPsvFlg> m_psv_flg_list;
    /// Kills by skills of the current action.
    int m_skl_kill_cnt = 0;
    /// Buffs that took hold in the last effect that applies some.
    int m_skl_buf_success_cnt = 0;

private:
    // Staging
    template <class F>
    int CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p, F _is_match) const;
    int CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p) const;
    /// One more than the highest entry number of a kind.
    int NextOf(eTurnView _kind, int sTurnViewData::* _number) const;
    /// Answers its entry number, -1 when it is there already.
    int AddMotion(sTurnViewData _motion);

    // Targets
    TgtSub& TgtOf(eTgt_List _type, int _p) { return m_tgt_list[static_cast<int>(_type)][_p]; }
    /// A dead combatant joins only with `skip_dead`, as the user itself, or when no user is given.
    void TgtAppend(TgtSub& _sub, const Chr_Root& _tgt, const Chr_Root* _user, bool skip_dead) const;
    void TgtAppend(TgtSub& _sub, bool _tgt_aly, int _tgt_p, const Chr_Root* _user) const;
    TgtSub TgtCandidates(const Chr_Root& _user, eTgt_SklTgt _skl_tgt) const;
    void TgtAdd_SklTgt(TgtSub& _sub, eTgt _e, eTgt_SklTgt _skl_tgt, const Chr_Root& _user) const;
    void TgtAdd_Side(TgtSub& _sub, eTgt _e, const Chr_Root& _user) const;
    void TgtAdd_Named(eTgt_List _type, int _p, eTgt _e, Chr_Root& _user, int _auto_id);
    /// The combatant with the highest key among those that pass a filter; ties go to the lower slot.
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
    /// Kills so far: of the action's skills, or of the turn when a passive asks.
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
    void Acter_Counter_Absorb(Chr_Root& _user, Chr_Root& _tgt, int _val);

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

    // The automatic mode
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
    // Where an interrupted check goes on
    int m_psv_temp_arr_p = 0, m_psv_temp_arr_p_aly = 0, m_psv_temp_arr_p_eny = 0;
    /// The passive at work has been announced; it wants its records played.
    bool m_psv_skip_show_eff = false, m_psv_view_request = false;

    /// An outcome was recorded; then the outcomes by side and slot.
    bool m_skl_eff1_ret = false;
    std::array<bool, ALY_MAX + ENY_MAX> m_skl_eff1_rets{};
    /// Slots damaged so far in this action, once for each calculation.
    std::vector<int> m_skl_same_tgt_hit_aly, m_skl_same_tgt_hit_eny;
    std::array<int, SKL_PROC_EFF_ENTRY_LEN> m_skl_proc_eff_entry{};

    bool m_auto_second_proc = false;
};
