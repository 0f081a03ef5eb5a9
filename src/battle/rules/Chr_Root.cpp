/*
 * Holds the parts of a fighter that don't depend on its side: its identity, its chosen action, and
 * the actions and targets fixed by scripts. An action is set up first and given its targets
 * afterwards, because the set-up resets it.
 */
#include "battle/rules/Chr_Root.h"

#include "battle/rules/BattleRules.h"
#include "masterdata/LoadDataManager.h"

Chr_Root::Chr_Root(bool _user_aly, int _user_p, int _chr_id)
    : m_is_aly(_user_aly), m_chr_p(_user_p), m_self_id(_chr_id) {
    m_psv_ids.fill(-1);
}

int Chr_Root::HolderP(bool _is_aly, int _p) { return _is_aly ? _p : _p + BattleRules::ALY_MAX; }

// The new id must be stored first, since the initializers read it. Loading the stats refills the
// HP, so the old amount is saved beforehand and put back unless a reset is wanted.
void Chr_Root::EnyChangeID(int _id, bool _hp_reset) {
    if (m_is_aly) return;
    const int hp = m_hp;
    m_self_id = _id;
    Sts_Initialize();
    if (!_hp_reset) m_hp = hp;
    m_self_name = LoadDataManager::Instance()->Eny_GetName(_id);
    LoadDataManager::Instance()->Eny_ReleaseMonsterAlbum(_id);
    Skl_Initialize();
    Psv_Initialize();
    Act_Initialize();
    Buf_Initialize();
}

// The chosen action

void Chr_Root::Act_Setup(eBtl_Act _act, int _skl_id, int _skl_grp, bool _atk_normal, bool _is_psv, bool _tgt_aly,
                         int _skl_val, eSkl_Eff _skl_eff, bool _can_dead_sel) {
    m_act_data.Initialize();
    m_act_data.m_act = _act;
    m_act_data.m_skl_id = _skl_id;
    m_act_data.m_skl_group = _skl_grp;
    m_act_data.m_atk_normal = _atk_normal;
    m_act_data.m_is_psv = _is_psv;
    m_act_data.m_tgt_aly = _tgt_aly;
    m_act_data.m_skl_val = _skl_val;
    m_act_data.m_skl_eff = _skl_eff;
    m_act_data.m_can_dead_sel = _can_dead_sel;
}

void Chr_Root::Act_AddTgt(int _p, bool _need_clear) {
    // This resets the whole action, not just its targets.
    if (_need_clear) m_act_data.Initialize();
    m_act_data.AddTgt(_p);
}

void Chr_Root::SetActFix(int _type, int _id) {
    m_act_fix = true;
    m_act_fix_type = _type;
    m_act_fix_id = _id;
}

void Chr_Root::SetActFixTgt(int _entry, bool _tgt_aly, int _tgt_p) {
    sActFixTgt& fix = m_act_fix_tgts[_entry];
    fix.m_on = true;
    fix.m_aly = _tgt_aly;
    // Repeated calls collect slots: 0 and 2 give the bits 101. The side is overwritten each time,
    // so one entry can't mix sides. The mask keeps the shift below 32.
    fix.m_slots |= 1u << (_tgt_p & 31);
}

void Chr_Root::ResetActFixTgt(int _entry) {
    m_act_fix_tgts[_entry].m_on = false;
    m_act_fix_tgts[_entry].m_slots = 0;
}

void Chr_Root::TurnInitialize() {
    m_is_guard = m_is_cr = false;
    Psv_Turn_Initialize();
}
