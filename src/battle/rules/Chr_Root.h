#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "battle/rules/BattleEnums.h"
#include "battle/rules/cActData.h"
#include "battle/rules/sPsvTemp.h"

class BattleRules;
enum class eChr_Sts : int;
enum class eSkl_Type : int;

/// One fighter as the rules see it. It exists from the set-up of a battle to its end; death doesn't remove it.
/// It is addressed by its side (`m_is_aly`) and its slot there (`m_chr_p`).
/// Most fields are read and many written by scripts, staging and panels, so they are public.
class Chr_Root {
public:
    using eBuf = Util_Game::eBuf;
    using eElem = Util_Game::eElem;
    using eItemEff = Util_Game::eItemEff;
    using eSkl_Eff = Util_Game::eSkl_Eff;
    using eSkl_Eff_FlgSts = Util_Game::eSkl_Eff_FlgSts;
    using ePsv_TempDead = ::ePsv_TempDead;
    using sPsvTemp = ::sPsvTemp;

    /// The numbers that skills and passives scale with.
    enum class eStsUP : int {
        Level = 0,
        HP_Max = 1,
        HP = 2,
        HP_Rate = 3,
        HP_Down = 4,
        AT = 5,
        DF = 6,
        Spd = 7,
        SP = 8,
        Btl = 9,
        PT_Alive = 10,
        PT_Death = 11,
    };
    /// What became of a buff, for its label.
    enum class eBuf_Text : int { None = -1, Success = 0, Resist = 1, Disable = 2, Dispel = 3, Cure = 4, Sts_Up = 5 };
    /// When an enemy may use a skill. Aly and Eny are its own and the other side, except in the two `Alive` kinds.
    enum class eSkl_UseFlg : int {
        Always = 0,
        Flg = 1,
        Turn_0 = 2,
        Turn_1 = 3,
        Turn_2 = 4,
        Turn_3 = 5,
        Hp_Over = 6,
        Hp_Under = 7,
        Buf = 8,
        Buf_Not = 9,
        Dead_Over = 10,
        Dead_Under = 11,
        Aly_Hp_Over = 12,
        Aly_Hp_Under = 13,
        Aly_Buf_Bad = 14,
        Aly_Alive = 15,
        Eny_Buf = 16,
        Eny_Buf_Not = 17,
        Eny_Buf_Good = 18,
        Eny_Alive = 19,
    };

    /// A buff in its slot; for a bomb the turns count down to its explosion.
    struct sBuf {
        eBuf m_type = eBuf::None;
        int m_turn = 0;
        /// The next countdown clears this flag instead of counting.
        bool m_skip_turn = false;

        void Set(eBuf type, int turn, bool skip_turn) { *this = {type, turn, skip_turn}; }
        void Clear() { *this = {}; }
    };
    using Bufs = std::array<std::vector<sBuf>, Util_Game::BUF_TYPE_LENGTH>;
    /// A raised status that waits for its label.
    struct Sts_Buf {
        eSkl_Eff_FlgSts m_sts;
        int m_add;
    };
    struct sBufAdd {
        eBuf m_buf;
        eBuf_Text m_text;
    };
    /// A skill as the combatant holds it.
    struct sSklSlot {
        int m_id;
        int m_group;     ///< -1 for enemies
        int m_quest_id;  ///< the id whose uses are counted in the save data, -1 for none
        int m_use_cnt = 0;
    };
    /// Slots that a script fixed as the target of an action or effect, a bit for each.
    struct sActFixTgt {
        bool m_on = false;
        bool m_aly = false;
        uint32_t m_slots = 0;
    };

    /// The action counter from which a combatant may act.
    static constexpr float ACT_PERMIT_VALUE = 100;
    /// How much the action counter grows each frame for a point of speed.
    static constexpr float s_acter_rate = 0.05f;
    /// Adding this to a buff's turns makes it impossible to resist.
    static constexpr int BUF_RST_SKIP = 100;
    static constexpr int BUF_ADD_LEN = 20;
    static constexpr int BUF_SKL_TEMP_LEN = 5;
    static constexpr int PSV_LEN = ConstantName::PSV_LEN;
    static constexpr int PSV_EFF_LEN = 2;
    /// Passive slots that read event records, and one for skills.
    static constexpr int PSV_TEMP_LEN = 6;
    static constexpr int PSV_SLOT_SKL = 5;
    static constexpr int PSV_HOLDER_LEN = 10;
    static constexpr int ACT_FIX_TGT_LEN = 3;

    Chr_Root(bool _user_aly, int _user_p, int _chr_id);
    virtual ~Chr_Root() = default;
    Chr_Root(const Chr_Root&) = delete;
    Chr_Root& operator=(const Chr_Root&) = delete;

    // Identity and life
    bool IsAly() const { return m_is_aly; }
    int GetChrP() const { return m_chr_p; }
    int GetID() const { return m_self_id; }
    const std::u16string& GetName() const { return m_self_name; }
    bool IsAlive() const { return m_is_alive; }
    bool IsSelectableTgt() const { return m_is_alive; }
    bool IsOverKill() const { return m_is_over_kill; }
    bool IsBoss() const { return m_is_boss; }
    bool IsSummon() const { return m_is_summon; }
    bool IsSummonFirst() const { return m_is_summon_first; }
    /// Returns false for a summon that was never called in, which counts as neither alive nor dead.
    bool IsAliveCntContain() const { return !m_is_summon || !m_is_summon_first; }
    /// Returns one index for both sides: the allies' slots come first, then the enemies'.
    int GetHolderP() const { return HolderP(m_is_aly, m_chr_p); }
    static int HolderP(bool _is_aly, int _p);
    bool IsSame(const Chr_Root& _chr) const { return m_is_aly == _chr.m_is_aly && m_chr_p == _chr.m_chr_p; }
    /// Turns an enemy into another kind, in the same slot. Does nothing to an ally.
    void EnyChangeID(int _id, bool _hp_reset);
    virtual int GetAutoAI(eBtl_AI _type) const = 0;

    // Status values
    virtual void Sts_Initialize() = 0;
    int Sts_GetLevel() const { return m_level; }
    int Sts_HP_Get() const { return m_hp; }
    void Sts_HP_Set(int _val) { m_hp = _val; }
    int Sts_HP_GetMax() const { return m_hp_max - m_hp_break; }
    int Sts_HP_GetMax_NonBreak() const { return m_hp_max; }
    void Sts_HP_AddMax(int _val) { m_hp_max += _val; }
    int Sts_HP_GetPrev() const { return m_hp_prev; }
    int Sts_HP_GetBreak() const { return m_hp_break; }
    void Sts_HP_SetBreak(int _val);
    void Sts_HP_AddBreak(int _val) { Sts_HP_SetBreak(m_hp_break + _val); }
    float Sts_HP_GetRate() const;
    /// Returns `_hp` as a fraction of the maximum HP, from 0 to 1.
    float Sts_HP_GetRate_Virtual(int _hp) const;
    int Sts_HP_GetRate_RateUpValue() const;
    int Sts_SP_Get() const { return m_sp; }
    int Sts_SP_GetMax() const { return m_sp_max; }
    int Sts_SP_GetPrev() const { return m_sp_prev; }
    void Sts_SP_Add(int _val);
    void Sts_SP_Lost(int _val);
    /// Pays a skill's SP. Returns false, and changes nothing, if there is too little.
    bool Sts_SP_UseSklLost(int _skl_id, int _reduction);
    eElem Sts_Elem_Get() const { return m_elem; }
    void Sts_Elem_Set(eElem _elem) { m_elem = _elem; }

    int Sts_Atk_GetDef() const { return m_at_def; }
    int Sts_Df_GetDef() const { return m_df_def; }
    int Sts_Spd_GetDef() const { return m_spd_def; }
    int Sts_Split_GetDef() const { return m_split_def; }
    int Sts_Dodge_GetDef() const { return m_dodge_def; }
    int Sts_CR_GetDef() const { return m_cr_def; }
    int Sts_CrAt_GetDef() const { return m_cr_at_def; }
    int Sts_SP_Heal_GetDef() const { return m_sp_cure_def; }
    void Sts_Atk_AddDef(int _val) { m_at_def += _val; }
    void Sts_Df_AddDef(int _val) { m_df_def += _val; }
    void Sts_Spd_AddDef(int _val) { m_spd_def += _val; }
    void Sts_Split_AddDef(int _val) { m_split_def += _val; }
    void Sts_Dodge_AddDef(int _val) { m_dodge_def += _val; }
    void Sts_CR_AddDef(int _val) { m_cr_def += _val; }
    void Sts_CrAt_AddDef(int _val) { m_cr_at_def += _val; }
    void Sts_SP_Heal_AddDef(int _val) { m_sp_cure_def += _val; }

    /// Returns the effective attack. `down_disable` true includes lowering effects, and `up_disable` true raising ones.
    int Sts_Atk_Get(const BattleRules& _btl, bool down_disable, bool up_disable, int add) const;
    int Sts_Df_Get(const BattleRules& _btl) const;
    int Sts_Spd_Get(const BattleRules& _btl) const;
    /// Returns the resistance against harmful buffs and against being pushed back, in per cent.
    int Sts_Split_Get(const BattleRules& _btl) const;
    int Sts_Dodge_Get(const BattleRules& _btl) const;
    int Sts_CR_Get(const BattleRules& _btl) const;
    int Sts_CrAt_Get(const BattleRules& _btl) const;
    int Sts_SP_Heal_Get() const { return m_sp_cure_def > 0 ? m_sp_cure_def : 0; }
    int Sts_GetSklVal(const BattleRules& _btl, eStsUP _type, bool _user_aly, bool down_disable, bool up_disable) const;
    int StsEff_ConvToSts(eSkl_Eff_FlgSts _sts) const;
    /// Returns the sum of the lasting flags on one status.
    int Sts_GetFlg(const BattleRules& _btl, eSkl_Eff_FlgSts _sts, bool down_disable = true,
                   bool up_disable = true) const;
    int GetBtlPower() const;
    /// Rates this combatant as a target for auto battle, from 0 to 7.
    int GetAutoTgtRatingVal(eElem _atk_elem) const;

    // Bonuses from gear and quartz, which only allies have
    virtual int Sts_GetItemVal(eItemEff, int /*_type*/) const { return 0; }
    virtual int Sts_Get_SklEff(int /*_grp*/, eItemEff, int /*_type*/) const { return 0; }
    virtual int Sts_Get_QuartzBonus(eItemEff, int /*_type*/) const { return 0; }

    // The action counter
    void Sts_Acter_Spd_Set(float _spd) { m_acter_spd = s_acter_rate * _spd; }
    float Sts_Acter_Spd_Get() const { return m_acter_spd; }
    void Sts_Acter_Init() { m_acter_proc_counter = m_acter_plus_minus = m_acter_spd = 0; }
    float Sts_Acter_Proc_Counter_Add() { return m_acter_proc_counter += m_acter_spd; }
    float Sts_Acter_Proc_Counter_Add(float _add);
    /// Records a change of the counter, applied when the record plays. Returns false if a lowering is resisted.
    bool Sts_Acter_Proc_Counter_Add(int _add, BattleRules& _btl, int _proc_order);
    /// Returns the change that would bring the counter to a value, or 0 if a lowering is resisted.
    float Sts_Acter_Proc_Counter_Set(float _val, const BattleRules& _btl) const;
    void Sts_Acter_Proc_Counter_Set(float _val) { m_acter_proc_counter = _val; }
    float Sts_Acter_Proc_Counter_Get() const { return m_acter_proc_counter; }
    float Sts_Acter_Plus_Minus_Add(float _add);
    float Sts_Acter_Plus_Minus_Get() const { return m_acter_plus_minus; }
    /// Returns 0 if the counter's changes add up to a gain, 1 if to a loss, and otherwise -1.
    int Sts_Acter_Plus_Minus_Check() const { return m_acter_plus_minus > 0 ? 0 : m_acter_plus_minus < 0 ? 1 : -1; }

    // Damage, healing, revival and death
    /// The inputs and results of one hit.
    struct sHit {
        bool m_atk_normal = false, m_atk_skl = false;
        eSkl_Eff m_skl_eff = eSkl_Eff::B_Dmg;
        bool m_pent = false;
        int m_pow = 0;
        eStsUP m_sts_pow = eStsUP::Level;
        int m_sts_pow_val = 0;
        eElem m_elem = eElem::None;
        int m_add_cr = 0;
        bool m_psv_atk = false;  ///< counts as an attack for passives
        bool m_skip_dodge = false;
        int m_hit_rate = 100;
        bool m_down_disable = true;  ///< effects that lower the attack apply
        int m_atk_add = 0;
        // Results
        bool m_is_cr = false, m_is_dodge = false, m_is_good_elem = false, m_is_bad_elem = false;
    };
    /// Returns the damage of a hit, or `BattleRules::MISS_DMG`.
    static int Calc_Dmg_Val(BattleRules& _btl, Chr_Root& _user, Chr_Root& _tgt, sHit& _hit);
    /// Applies damage; a negative amount heals. Returns true if this was the lethal blow. The combatant stays in the
    /// action until `Check_Dead` settles its death.
    bool Calc_Dmg(BattleRules& _btl, Chr_Root* _user, int _dmg, bool is_cr, bool is_dodge, bool _sleep_skip,
                  int _proc_order);
    bool IsDisableDmg(const BattleRules& _btl, bool _atk_normal, bool _atk_skl) const;
    bool IsAbsorbDmg(const BattleRules& _btl, bool _atk_normal, bool _atk_skl) const;
    static int Calc_HpHeal_Val(const BattleRules& _btl, const Chr_Root& _user, Chr_Root& _tgt, int _power,
                               eStsUP _sts_power, int _sts_power_val, bool _psv_need);
    static int Calc_HpHeal_Val(Chr_Root& _tgt, float _val, bool _psv_need);
    void Calc_HpHeal(BattleRules& _btl, int _val, int _proc_order);
    int Calc_SpHeal(int _val, bool _is_turn_end, bool _need_psv);
    int Calc_SpHeal_TurnEnd() { return Calc_SpHeal(Sts_SP_Heal_Get(), true, false); }
    int Calc_Revival(BattleRules& _btl, int _rate, int _proc_order);
    int Calc_Revival_Buf(BattleRules& _btl, int _proc_order);
    int Calc_Summon(BattleRules& _btl, int _hp_rate, bool _skip_view, int _proc_order);
    /// Rolls for an instant death. Returns true if it succeeds.
    static bool Calc_Death(const BattleRules& _btl, const Chr_Root& _user, const Chr_Root& _tgt);
    /// Settles a death that waited for the end of the action. Returns false if there was none.
    bool Check_Dead(BattleRules& _btl);
    void SetupAtDead(ePsv_TempDead _type, eElem _elem, bool _killer_aly, int _killer_p);
    void SetSelfAtkTgt(const Chr_Root& _tgt);
    void SetDeath() { m_is_alive = false; }
    void Vanish();
    int CalcDmgBuf(int _val) const { return Buf_Enable(eBuf::Support_Invincible) ? 0 : _val; }
    int GetMissRate() const { return 0; }

    // The chosen action
    void Act_Initialize() { m_act_data.Initialize(); }
    void Act_Setup(eBtl_Act _act, int _skl_id, int _skl_grp, bool _atk_normal, bool _is_psv, bool _tgt_aly,
                   int _skl_val, eSkl_Eff _skl_eff, bool _can_dead_sel);
    void Act_AddTgt(int _p, bool _need_clear = false);
    int Act_GetTgtLen() const { return m_act_data.GetTgtLen(); }
    int Act_GetTgtP(int _i) const { return m_act_data.m_tgts_p[_i]; }
    eBtl_Act Act_GetAct() const { return m_act_data.m_act; }
    bool Act_IsTgtAly() const { return m_act_data.m_tgt_aly; }
    bool Act_IsAtkNormal() const { return m_act_data.m_atk_normal; }
    /// Returns true for any action that is not a passive's, including a normal attack.
    bool Act_IsAtkSkl() const { return !m_act_data.m_is_psv; }
    int Act_GetSklID() const { return m_act_data.m_skl_id; }
    int Act_GetSklGroup() const { return m_act_data.m_skl_group; }
    eSkl_Eff Act_GetSklEff() const { return m_act_data.m_skl_eff; }
    int Act_GetSklVal() const { return m_act_data.m_skl_val; }
    bool Act_CanDeadSel() const { return m_act_data.m_can_dead_sel; }
    void Act_OverWriteSklID(int _id) { m_act_data.m_skl_id = _id; }

    // An action that a script fixed: 0 normal attack, 1 guard, 2 skill
    void SetActFix(int _type, int _id);
    bool IsActFix() const { return m_act_fix; }
    int GetActFixType() const { return m_act_fix_type; }
    int GetActFixID() const { return m_act_fix_id; }
    void ResetActFix() { m_act_fix = false; }
    void SetActFixTgt(int _entry, bool _tgt_aly, int _tgt_p);
    bool IsActFixTgt(int _entry) const { return m_act_fix_tgts[_entry].m_on; }
    bool GetActFixTgtAly(int _entry) const { return m_act_fix_tgts[_entry].m_aly; }
    uint32_t GetActFixTgtP(int _entry) const { return m_act_fix_tgts[_entry].m_slots; }
    void ResetActFixTgt(int _entry);

    // Turns
    void TurnInitialize();
    void SetGuard() { m_is_guard = true; }
    bool IsGuard() const { return m_is_guard; }
    void SetCR() { m_is_cr = true; }
    bool GetCR() const { return m_is_cr; }
    void SetReact(bool _on) { m_is_react = _on; }
    bool CanReact() const { return m_is_react; }
    int GetTurnCnt() const { return m_get_turn; }
    void SetTurnCnt(int _val) { m_get_turn = _val; }
    int TurnCntAdd(int _val) { return m_get_turn += _val; }
    void SetActionReCnt(int _val) { m_act_re_cnt = _val; }
    /// Uses up one repeat of the action. Returns true if there was none left to use.
    bool IsActReCnt() { return m_act_re_cnt <= 0 || (--m_act_re_cnt, false); }
    int GetReceiveDmg() const { return m_recive_dmg; }
    int GetReceiveHeal() const { return m_recive_heal; }
    void ResetSklMainDmg() { m_skl_main_dmg = 0; }
    int GetSklMainDmg() const { return m_skl_main_dmg; }
    void AddSklMainDmg(int _val) { m_skl_main_dmg += _val; }

    // Buffs. A selector is a kind or a group, as in the tables; a set has a bit for each kind.
    void Buf_Initialize();
    /// Applies a buff. Returns true only if a slot was written. `_val` is a bomb's power in per cent.
    bool Buf_Add(BattleRules& _btl, eBuf _e, int _turn, int _val, bool _is_skl, Chr_Root* _user, bool _skip_turn,
                 int _proc_order);
    int Buf_AddFreeSpace(eBuf _e);
    const Bufs& Buf_Get() const { return m_bufs; }
    int Buf_GetEnableArrayIndex(eBuf _e) const;
    bool Buf_Enable(eBuf _e) const { return Buf_GetEnableArrayIndex(_e) >= 0; }
    int Buf_GetTurn(eBuf _e) const;
    int Buf_CountOf(uint32_t _kinds) const;
    int Buf_GetEnableCnt(eBuf _e) const { return Buf_GetCnt(static_cast<int>(_e)); }
    int Buf_GetCnt(int _selector) const;
    int Buf_GetCntPlus(bool only_buf, bool only_sup) const { return Buf_CountOf(PlusKinds(only_buf, only_sup)); }
    int Buf_GetCntMinus(bool only_debuf, bool only_bad, bool skip_stop) const {
        return Buf_CountOf(MinusKinds(only_debuf, only_bad, skip_stop));
    }
    bool Buf_PlusEnable(bool only_buf, bool only_sup) const { return Buf_GetCntPlus(only_buf, only_sup) > 0; }
    bool Buf_MinusEnable(bool only_debuf, bool only_bad, bool skip_stop) const {
        return Buf_GetCntMinus(only_debuf, only_bad, skip_stop) > 0;
    }
    bool Buf_StopEnable() const { return Buf_Enable(eBuf::Bad_Sleep); }
    /// Returns `Bad_Sleep` while the combatant sleeps, else `None`.
    eBuf Buf_GetStopEnableType() const { return Buf_StopEnable() ? eBuf::Bad_Sleep : eBuf::None; }
    /// Returns true if a bomb goes off at the next tick.
    bool Buf_CheckRunCntDown(eBuf _e) const;
    int Buf_GetPoisonDmg() const;
    int Buf_GetAutoHealVal() const;
    int Buf_GetBombDmg() const;
    /// Clears a buff slot and records that for passives, without a label. Every removal goes through here.
    void Buf_Release(int _type, int _p);
    void Buf_Release(eBuf _e);
    void Buf_ReleaseAll();
    void Buf_ReleasePlus(BattleRules& _btl, int _cnt, bool only_buf, bool only_sup, int _proc_order);
    void Buf_ReleaseMinus(BattleRules& _btl, int _cnt, bool only_debuf, bool only_bad, bool skip_stop, int _proc_order);
    void Buf_ReleaseStop(int _cnt);
    void Buf_ReleaseSplit(int _cnt);
    /// Releases the entries of a kind with one turn left.
    void Buf_ReleaseCntDown(eBuf _e);
    /// Counts down the buffs that count before the owner's action, or those that count after it.
    void Buf_TurnUpdate(BattleRules& _btl, int _proc_order, bool _is_turn_prev);
    void Buf_Plus_TurnAdd(int _cnt);
    /// Extends harmful buffs by `_cnt` turns. Bombs go off sooner instead.
    void Buf_Minus_TurnAdd(int _cnt, bool skip_stop);
    /// Makes every bomb go off at the next change of the turn state; other kinds are left alone.
    void Buf_TurnLost(eBuf _e);
    bool Buf_NeedSpriteUpdate() const { return m_buf_need_upd || m_buf_need_turn; }
    void Buf_ClearUpdateFlg() { m_buf_need_upd = m_buf_need_turn = false; }

    // Labels that wait to be shown
    void Buf_AddList(eBuf _buf, eBuf_Text _text);
    void Buf_ClearAddList() { m_buf_adds.clear(); }
    int Buf_GetAddListLen() const { return static_cast<int>(m_buf_adds.size()); }
    eBuf Buf_GetAddList_Buf(int _p) const { return m_buf_adds[_p].m_buf; }
    eBuf_Text Buf_GetAddList_Text(int _p) const { return m_buf_adds[_p].m_text; }
    void Buf_Sts_Add(eSkl_Eff_FlgSts _sts, int _val) { m_buf_sts.push_back({_sts, _val}); }
    int Get_Sts_Buf_Length() const { return static_cast<int>(m_buf_sts.size()); }
    Sts_Buf Get_Sts_Buf_First();
    /// Marks a kind as already announced by the current skill.
    void Buf_SetSklAddTemp(eBuf _e);
    bool Buf_IsSklAddTemp(eBuf _e) const;
    void Buf_ResetSklAddTemp() { m_buf_skl_add_temp.clear(); }

    // Passives
    virtual void Psv_Initialize() = 0;
    int Psv_GetID(int _p) const { return m_psv_ids[_p]; }
    void Psv_SetID(int _p, int _id) { m_psv_ids[_p] = _id; }
    void Psv_AddCnt(int _slot_p, int _eff_p) { ++m_psv_cnts[_slot_p][_eff_p]; }
    void Psv_ResetCnt(int _slot_p, int _eff_p) { m_psv_cnts[_slot_p][_eff_p] = 0; }
    /// Returns a passive's uses in this battle, counting the effect that fired most often.
    int Psv_GetCnt(int _slot_p) const;
    int Psv_GetCoolTime(int _p) const { return m_psv_cts[_p]; }
    void Psv_ResetCoolTime(int _p);
    void Psv_SetNowTurnUse(int _slot_p, int _eff_p) { m_psv_now_turn_use[_slot_p][_eff_p] = true; }
    bool Psv_GetNowTurnUse(int _slot_p, int _eff_p) const { return m_psv_now_turn_use[_slot_p][_eff_p]; }
    void Psv_CmdPrev_Initialize() { m_psv_now_turn_use = {}; }
    void Psv_Turn_Initialize() { m_psv_temps = {}; }

    // Events of the turn. Setters write every passive's copy; Get and Clear use the copy of one passive.
    void Psv_Act_Set();
    void Psv_Set_ATSet(int _type);
    void Psv_Set_ATGet(int _type);
    void Psv_Set_CRSet(int _type);
    void Psv_Set_CRGet(int _type);
    void Psv_Set_DodgeSet(int _type);
    void Psv_Set_DodgeGet(int _type);
    void Psv_Set_KillTgt(int _p, int _type);
    void Psv_Set_KillCnt();
    void Psv_Dead_Set(ePsv_TempDead _e, eElem _elem);
    void Psv_Set_Revival();
    void Psv_Set_Guard();
    void Psv_Set_HpHeal();
    void Psv_Set_SpHeal();
    void Psv_Set_SklElem(eElem _e);
    void Psv_Set_ElemGet(eElem _e);
    void Psv_Set_ATGetBuffs(const Bufs& _bufs);
    void Psv_BufRst_Set(bool _success);
    void Psv_BufSet_Set(eBuf _buf, bool _success);
    void Psv_BufRelease_Set(eBuf _buf);
    sPsvTemp& Psv_Temp(int _p1, int _p2) { return m_psv_temps[_p1][_p2]; }
    const sPsvTemp& Psv_Temp(int _p1, int _p2) const { return m_psv_temps[_p1][_p2]; }
    bool Psv_Get_ATGet(int _val, int _p1, int _p2) const;
    bool Psv_Dead_Get(int _val, int _p1, int _p2) const;
    bool Psv_Get_ATGetBuffs(int _val, int _p1, int _p2) const;
    void Psv_Clear_ATGetBuffs(int _val, int _p1, int _p2);
    bool Psv_BufRelease_Get(int _val, int _p1, int _p2) const;
    void Psv_BufRelease_Clear(int _val, int _p1, int _p2);
    /// Returns true if this combatant applied such a buff: successfully with `_success`, otherwise resisted.
    bool Psv_BufSet_Get(int _val, bool _success, int _p1, int _p2) const;
    void Psv_BufSet_Clear(int _val, int _p1, int _p2);
    int Psv_Get_KillCnt(int _p1, int _p2) const { return Psv_Temp(_p1, _p2).m_kill_cnt; }

    // Skills
    virtual void Skl_Initialize() = 0;
    bool Skl_IsCanUse(BattleRules& _btl, int _skl_id, int _grp, bool _skip_sp_check, bool _skip_rnd);
    /// Returns true if the combatant's own condition forbids the skill now.
    virtual bool Skl_CantUse(BattleRules& _btl, int _skl_id) = 0;
    /// Returns true if some skill of a type can be used.
    bool Skl_SpecTypeHas(BattleRules& _btl, eSkl_Type _type, bool _skip_sp_check);
    /// Picks a usable skill of a type, or returns -1.
    int Skl_GetUsableSklID(BattleRules& _btl, eSkl_Type _type, bool _is_second);
    /// Returns the group of the last pick.
    int Skl_GetUsableSklGrp() const { return Skl_GetGroup(m_skl_use_temp_p); }
    int Skl_GetUseCnt(int _skl_id, int _grp) const;
    void Skl_AddUseCnt(int _skl_id, int _grp);
    int Skl_GetArrP(int _skl_id) const;
    int Skl_GetID(int _p) const { return m_skls[_p].m_id; }
    /// Returns a slot's group, or -1 for an invalid slot.
    int Skl_GetGroup(int _p) const;
    std::vector<int> Skl_GetIDs() const;
    int Skl_GetQuestID(int _skl_id) const;
    int Skl_GetNormalID() const { return m_skl_id_normal; }
    bool Skl_IsHas(int _skl_id) const { return Skl_GetArrP(_skl_id) >= 0; }

    bool m_is_aly;
    int m_chr_p;
    int m_self_id;
    std::u16string m_self_name;
    bool m_is_alive = true;
    /// True after lethal damage, until the death is settled.
    bool m_is_over_kill = false;
    /// True for an enemy whose next death is still to be added to the defeated list.
    bool m_first_dead = true;
    bool m_is_boss = false;
    bool m_is_guard = false, m_is_cr = false;
    bool m_is_summon = false, m_is_summon_first = true;
    /// True if the combatant acts next, out of turn.
    bool m_is_react = false;
    int m_get_turn = 0;
    bool m_killer_aly = false;
    int m_killer_p = 0;
    /// The last combatant that aimed an attack at this one.
    bool m_self_atk_tgt_aly = false, m_self_atk_tgt_enable = false;
    int m_self_atk_tgt_p = 0;
    int m_recive_dmg = 0, m_recive_heal = 0;
    int m_skl_main_dmg = 0;

    cActData m_act_data;
    bool m_act_fix = false;
    int m_act_fix_type = 0, m_act_fix_id = 0;
    std::array<sActFixTgt, ACT_FIX_TGT_LEN> m_act_fix_tgts;
    int m_act_re_cnt = 0;

    /// Helpful kinds in the first array, harmful ones in the second.
    Bufs m_bufs;
    bool m_buf_need_upd = false, m_buf_need_turn = false;
    int m_buf_val_revival = 0;
    /// The damage of the bomb in the harmful slot of the same index.
    std::vector<int> m_buf_val_bomb;
    /// A bomb was brought to its last turn out of turn and goes off at the next change of the turn state.
    bool m_buf_use_bomb = false;
    std::vector<sBufAdd> m_buf_adds;
    std::deque<Sts_Buf> m_buf_sts;
    std::vector<eBuf> m_buf_skl_add_temp;

    std::array<int, PSV_LEN> m_psv_ids;
    /// A slot with a cool time above 0 doesn't fire again in this battle.
    std::array<int, PSV_LEN> m_psv_cts{};
    std::array<std::array<int, PSV_EFF_LEN>, PSV_LEN> m_psv_cnts{};
    std::array<std::array<bool, PSV_EFF_LEN>, PSV_LEN> m_psv_now_turn_use{};

    int m_skl_id_normal = -1;
    std::vector<sSklSlot> m_skls;
    /// The slot of the last automatic pick.
    int m_skl_use_temp_p = 0;
    /// The skill that the first run of a decision picked, or -1.
    int m_skl_first_auto_sel = -1;

    int m_level = 1;
    int m_hp = 0, m_hp_max = 0, m_hp_prev = 0, m_hp_break = 0;
    int m_at_def = 0, m_df_def = 0, m_spd_def = 0, m_split_def = 0, m_cr_def = 0, m_cr_at_def = 0, m_dodge_def = 0;
    eElem m_elem = eElem::Normal;
    int m_sp = 0, m_sp_prev = 0, m_sp_max = 0, m_sp_cure_def = 0;
    float m_acter_proc_counter = 0, m_acter_plus_minus = 0, m_acter_spd = 0;

protected:
    /// Sets the base stats from `_val` and fills the HP.
    void Sts_SetDef(const std::function<int(eChr_Sts)>& _val);
    static uint32_t PlusKinds(bool only_buf, bool only_sup);
    static uint32_t MinusKinds(bool only_debuf, bool only_bad, bool skip_stop);
    /// Clears the passive slots and their records.
    void Psv_Reset();
    /// Returns true if the automatic mode may consider a skill, beyond the rules that hold for everyone.
    virtual bool Skl_IsAutoAllowed(int /*_skl_id*/) const { return true; }
    /// Tests an enemy's condition for using a skill.
    virtual bool Skl_IsCanUse_Tbl(BattleRules&, int /*_skl_id*/, bool /*_skip_rnd*/) { return true; }
    /// Picks one of the usable slots and returns its skill id, or -1.
    virtual int Skl_Pick(BattleRules& _btl, const std::vector<int>& _usable, eSkl_Type _type, bool _is_second) = 0;
    bool Skl_CantUse_IsFlg(BattleRules& _btl, int _flg_id, int _skl_id);

private:
    bool Skl_IsCandidate(const sSklSlot& _skl, eSkl_Type _type) const;
    template <class F>
    void ForEachRecord(F f) {
        for (auto& holder : m_psv_temps) {
            for (sPsvTemp& record : holder) f(record);
        }
    }
    template <class F>
    void ForEachBuf(uint32_t _kinds, F f);
    template <class F>
    void Buf_ReleaseOf(uint32_t _kinds, int _cnt, F before);
    bool Buf_IsResisted(BattleRules& _btl, eBuf _e, Chr_Root* _user, int _proc_order);
    int Buf_TakeSlot(eBuf _e, int _turn);
    void Buf_AddView(BattleRules& _btl, eBtl_ActView _view, eBuf _e, int _proc_order) const;
    void Buf_TurnAdd(int _type, int _p, int _cnt);

    /// Indexed by the holder of the reading passive, then by its slot.
    std::array<std::array<sPsvTemp, PSV_TEMP_LEN>, PSV_HOLDER_LEN> m_psv_temps;
};
