/*
 * Queues what the screen has to show for a turn, as entries in m_turn_views. Each adder first
 * looks at the entries already there, mostly through CountViews, to drop a repeat, to push the new
 * entry later in time or to mark it as a follow-up, so the order of calls affects the result. The
 * meaning of the fields m_i1 to m_i6 depends on the entry's kind in m_proc. Effects and motions
 * also get a running number from NextOf, which is returned to the caller, with -1 when nothing was
 * queued.
 */
#include <algorithm>

#include "battle/rules/BattleRules.h"

namespace {

// Seconds at normal speed between things of one kind on one combatant
constexpr float ACTION_VIEW_DELAY = 0.7f, ACTION_RESIST_DELAY = 0.5f, EFF_VIEW_DELAY = 0.5f, NUM_VIEW_DELAY = 0.5f;
// Buf_Upd_ViewProc divides this by the battle speed, so at speed 2 the step is 0.45.
constexpr float STS_UP_DELAY = 0.9f;

// These stand in m_i1 in place of an amount, so a real amount of -999 or -998 could not be told
// apart from them.
constexpr int NUM_MISS = -999, NUM_CR = -998;

using eView = eBtl_ActView;

/// Returns true if a label that is already there makes a new one needless.
bool IsSameLabel(eView e, int id, const sTurnViewData& view) {
    // Labels fall into three groups: some may repeat freely, some are repeats when kind and id
    // agree, and the rest allow one label of their kind per combatant, whatever the id.
    switch (e) {
        case eView::Psv:
        case eView::Buf:
        case eView::Buf_Proc:
        case eView::Buf_Resist:
        case eView::Buf_Dispel:
        case eView::Buf_Cure:
        case eView::Act_Counter:
        case eView::Act_Counter_Resist:
            return false;
        case eView::AtkNormal_Eqp:
        case eView::AtkNormal_Skl:
        case eView::Skl:
        case eView::Buf_Sts_UP:
        case eView::Get_Turn:
            // m_i1 and m_i2 hold the kind and id as stored by TurnView_Add_ActViewAt. Two Skl
            // labels with ids 4 and 7 both stay, while a second one with id 4 is dropped.
            return view.m_i1 == static_cast<int>(e) && view.m_i2 == id;
        default:
            return view.m_i1 == static_cast<int>(e);
    }
}

}  // namespace

// Shared basis for finding repeats and for spacing entries out. The extra test runs after kind,
// side and slot have matched, so it can read the m_i fields with the meaning they have for that
// kind.
template <class F>
int BattleRules::CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p, F _is_match) const {
    return static_cast<int>(std::ranges::count_if(m_turn_views, [&](const sTurnViewData& view) {
        return view.m_proc == _kind && view.m_tgt_aly == _tgt_aly && view.m_tgt_p == _tgt_p && _is_match(view);
    }));
}

int BattleRules::CountViews(eTurnView _kind, bool _tgt_aly, int _tgt_p) const {
    return CountViews(_kind, _tgt_aly, _tgt_p, [](const sTurnViewData&) { return true; });
}

// Takes the highest number in use plus one, so 0 and 3 give 4, and a kind with no entries starts
// at 0. The member pointer selects the field, as effects keep their number in m_i5 and motions in
// m_i2.
int BattleRules::NextOf(eTurnView _kind, int sTurnViewData::* _number) const {
    int next = 0;
    for (const sTurnViewData& view : m_turn_views) {
        if (view.m_proc == _kind) next = std::max(next, view.*_number + 1);
    }
    return next;
}

void BattleRules::TurnView_Add_ActView(bool _tgt_aly, int _tgt_p, eActView _e, int _id, float _add_delay, int _val_2,
                                       int _proc_order) {
    // Each label already on the combatant moves the new one back by 0.7, whatever its processing
    // order. With two there and an added delay of 0.2, the result is 1.6. Buf_Resist uses its
    // fixed 0.5 in place of the caller's delay.
    const float delay = (_e == eActView::Buf_Resist ? ACTION_RESIST_DELAY : _add_delay) +
                        static_cast<float>(CountViews(eTurnView::Show_Act, _tgt_aly, _tgt_p)) * ACTION_VIEW_DELAY;
    TurnView_Add_ActViewAt(_tgt_aly, _tgt_p, _e, _id, delay, _val_2, _proc_order);
}

void BattleRules::TurnView_Add_ActViewAt(bool _tgt_aly, int _tgt_p, eActView _e, int _id, float _delay, int _val_2,
                                         int _proc_order) {
    constexpr auto KIND = eTurnView::Show_Act;
    // The repeat test comes before ActView_Reserve, so a dropped label reserves nothing.
    if (CountViews(KIND, _tgt_aly, _tgt_p, [&](const auto& view) { return IsSameLabel(_e, _id, view); }) > 0) return;
    const int kind = static_cast<int>(_e);
    // Kind and id go in twice, and IsSameLabel reads the copies in m_i1 and m_i2, so those must
    // stay filled for repeats to be found.
    m_turn_views.push_back({.m_proc = KIND,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_delay = _delay,
                            .m_i1 = kind,
                            .m_i2 = _id,
                            .m_i3 = ActView_Reserve(),
                            .m_i4 = kind,
                            .m_i5 = _id,
                            .m_i6 = _val_2,
                            .m_proc_order = _proc_order});
}

int BattleRules::ViewCtrl_Eff_Register(bool _tgt_aly, int _tgt_p, int _eff_id, bool _one_draw, bool _one_draw_tgt,
                                       bool _center_show, int _ac_entry_id, float _add_delay, int _proc_order) {
    constexpr auto KIND = eTurnView::Show_Eff;
    // An id of -1 means there is no effect to show.
    if (_eff_id == -1) return -1;
    const int entry = NextOf(KIND, &sTurnViewData::m_i5);
    int same_tgt = 0, same_eff = 0;
    // Effects drawn for a side or in the centre skip both the draw-once test and the spacing, so
    // both counts stay 0 and just the added delay applies.
    if (!_one_draw_tgt && !_center_show) {
        const auto is_same_eff = [&](const sTurnViewData& view) { return view.m_proc == KIND && view.m_i1 == _eff_id; };
        // This looks at both sides, all slots and all processing orders, so one earlier entry with
        // the same effect is enough to drop the new one.
        if (_one_draw && std::ranges::any_of(m_turn_views, is_same_eff)) return -1;
        const auto is_same_order = [&](const sTurnViewData& view) { return view.m_proc_order == _proc_order; };
        // Spacing counts just effects of the same processing order on the same combatant. Two
        // earlier ones and an added delay of 0.1 give 1.1. same_eff is the part of them with this
        // very effect.
        same_tgt = CountViews(KIND, _tgt_aly, _tgt_p, is_same_order);
        same_eff = CountViews(KIND, _tgt_aly, _tgt_p,
                              [&](const auto& view) { return is_same_order(view) && is_same_eff(view); });
    }
    // Asked last, so effects dropped as repeats are not registered for loading. A refusal here
    // means no entry at all.
    if (!ViewCtrl_Eff_RegisterInLoading(_eff_id)) return -1;
    // When several flags are set, the side wins over the centre and the centre over drawing once.
    m_turn_views.push_back({.m_proc = KIND,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_delay = static_cast<float>(same_tgt) * EFF_VIEW_DELAY + _add_delay,
                            .m_i1 = _eff_id,
                            .m_i2 = _one_draw_tgt  ? sTurnViewData::DRAW_ON_SIDE
                                    : _center_show ? sTurnViewData::DRAW_IN_CENTER
                                    : _one_draw    ? sTurnViewData::DRAW_ONCE
                                                   : sTurnViewData::DRAW_ON_TGT,
                            .m_i3 = same_eff,
                            .m_i4 = _ac_entry_id,
                            .m_i5 = entry,
                            .m_proc_order = _proc_order});
    return entry;
}

void BattleRules::ViewCtrl_Num_Register(bool _tgt_aly, int _tgt_p, int _val, eViewCtrl_Num _e, int _eff_entry_id,
                                        int _digit, bool _is_cr, float _add_delay, int _eff_id, int _proc_order) {
    // Numbers of the same processing order on one combatant are spread by 0.5 each, so the third
    // waits 1.0 plus the added delay. Equal numbers are not merged.
    const int cnt = CountViews(eTurnView::Show_Num, _tgt_aly, _tgt_p,
                               [&](const sTurnViewData& view) { return view.m_proc_order == _proc_order; });
    // If the effect cannot be registered, the number is still shown, just without it.
    if (_eff_id != -1 && !ViewCtrl_Eff_RegisterInLoading(_eff_id)) _eff_id = -1;
    const eViewCtrl_Num big = _e == eViewCtrl_Num::HP_Heal ? eViewCtrl_Num::HP_Heal_Big : eViewCtrl_Num::Dmg_Big;
    // For Miss and CR the marker replaces _val, which is then ignored. A critical hit swaps the
    // kind for the big one of healing or damage.
    m_turn_views.push_back({.m_proc = eTurnView::Show_Num,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_delay = static_cast<float>(cnt) * NUM_VIEW_DELAY + _add_delay,
                            .m_i1 = _e == eViewCtrl_Num::Miss ? NUM_MISS
                                    : _e == eViewCtrl_Num::CR ? NUM_CR
                                                              : _val,
                            .m_i2 = static_cast<int>(_is_cr ? big : _e),
                            .m_i3 = cnt,
                            .m_i4 = _eff_entry_id,
                            .m_i5 = _digit,
                            .m_i6 = _eff_id,
                            .m_proc_order = _proc_order});
}

// Takes a copy because the running number is filled in here. A repeated motion returns -1 and uses
// up no number.
int BattleRules::AddMotion(sTurnViewData _motion) {
    // Before the action and after it the same motion may play once each.
    const auto is_same = [&](const sTurnViewData& view) {
        // m_i3 counts just for Chr_Act_Prev, where it tells before from after. For Chr_Act it
        // holds the skill id and is ignored, so another skill with the same motion on the same
        // combatant is a repeat.
        return view.m_i1 == _motion.m_i1 && (_motion.m_proc != eTurnView::Chr_Act_Prev || view.m_i3 == _motion.m_i3);
    };
    if (CountViews(_motion.m_proc, _motion.m_tgt_aly, _motion.m_tgt_p, is_same) > 0) return -1;
    // The number runs over all combatants but separately for each kind, so a Chr_Act and a
    // Chr_Act_Prev entry can carry the same one.
    _motion.m_i2 = NextOf(_motion.m_proc, &sTurnViewData::m_i2);
    m_turn_views.push_back(_motion);
    return _motion.m_i2;
}

int BattleRules::ViewCtrl_Add_ChrAct_Prev(bool _tgt_aly, int _tgt_p, int _motion, bool _is_prev, int _proc_order) {
    return AddMotion({.m_proc = eTurnView::Chr_Act_Prev,
                      .m_tgt_aly = _tgt_aly,
                      .m_tgt_p = _tgt_p,
                      .m_i1 = _motion,
                      .m_i3 = _is_prev ? 0 : 1,
                      .m_proc_order = _proc_order});
}

int BattleRules::ViewCtrl_Add_ChrAct(bool _tgt_aly, int _tgt_p, int _motion, int _skl_id, int _proc_order) {
    return AddMotion({.m_proc = eTurnView::Chr_Act,
                      .m_tgt_aly = _tgt_aly,
                      .m_tgt_p = _tgt_p,
                      .m_i1 = _motion,
                      .m_i3 = _skl_id,
                      .m_proc_order = _proc_order});
}

void BattleRules::ViewCtrl_Add_ChrDmg(bool _tgt_aly, int _tgt_p, int _proc_order, bool _is_dead) {
    // One entry per combatant: the first call settles the dead flag in m_i2, and later calls
    // change nothing.
    if (CountViews(eTurnView::Chr_Dmg, _tgt_aly, _tgt_p) > 0) return;
    m_turn_views.push_back({.m_proc = eTurnView::Chr_Dmg,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_i1 = _tgt_aly ? 0 : 1,
                            .m_i2 = _is_dead ? 1 : 0,
                            .m_proc_order = _proc_order});
}

void BattleRules::ViewCtrl_Add_HpUI(bool _tgt_aly, int _tgt_p, int _val, int _proc_order, bool _is_cr, bool _is_dodge,
                                    bool _is_revival, bool _is_dead) {
    // One state is kept when several apply: dead beats revival, revival beats critical, and
    // critical beats dodge.
    const int state = _is_dead      ? sTurnViewData::HP_UI_DEAD
                      : _is_revival ? sTurnViewData::HP_UI_REVIVAL
                      : _is_cr      ? sTurnViewData::HP_UI_CR
                      : _is_dodge   ? sTurnViewData::HP_UI_DODGE
                                    : 0;
    // HP changes are all kept, even equal ones. m_i3 is 0 for a combatant's first and 1 for those
    // after it; the count is taken before the entry goes in, so it does not count itself.
    m_turn_views.push_back({.m_proc = eTurnView::Chr_HP_UI,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_i1 = _val,
                            .m_i2 = state,
                            .m_i3 = CountViews(eTurnView::Chr_HP_UI, _tgt_aly, _tgt_p) > 0 ? 1 : 0,
                            .m_proc_order = _proc_order});
}

// SP entries are made for the ally side, so a slot is enough to name the combatant. As with HP,
// m_i3 marks entries after the first.
void BattleRules::ViewCtrl_Add_SpUI(int _aly_p, int _proc_order, int _val, bool _log_entry) {
    m_turn_views.push_back({.m_proc = eTurnView::Chr_SP_UI,
                            .m_tgt_aly = true,
                            .m_tgt_p = _aly_p,
                            .m_i1 = _val,
                            .m_i2 = _log_entry ? 1 : 0,
                            .m_i3 = CountViews(eTurnView::Chr_SP_UI, true, _aly_p) > 0 ? 1 : 0,
                            .m_proc_order = _proc_order});
}

void BattleRules::ViewCtrl_Add_Revival(bool _tgt_aly, int _tgt_p, int _val, int _proc_order) {
    // A second revival of the same combatant is dropped, and the value of the first one stands.
    if (CountViews(eTurnView::Chr_Revival, _tgt_aly, _tgt_p) > 0) return;
    m_turn_views.push_back({.m_proc = eTurnView::Chr_Revival,
                            .m_tgt_aly = _tgt_aly,
                            .m_tgt_p = _tgt_p,
                            .m_i1 = _val,
                            .m_proc_order = _proc_order});
}

void BattleRules::ViewCtrl_Add_Elem(bool _tgt_aly, int _tgt_p) {
    if (CountViews(eTurnView::Chr_Elem, _tgt_aly, _tgt_p) > 0) return;
    m_turn_views.push_back({.m_proc = eTurnView::Chr_Elem, .m_tgt_aly = _tgt_aly, .m_tgt_p = _tgt_p});
}

void BattleRules::ViewCtrl_AddWait(float _time, int _proc_order) {
    // The waiting time travels in m_delay. Side and slot are mere fillers, as a wait belongs to no
    // combatant.
    m_turn_views.push_back({.m_proc = eTurnView::Wait,
                            .m_tgt_aly = true,
                            .m_tgt_p = 0,
                            .m_delay = _time,
                            .m_i1 = 0,
                            .m_i2 = 0,
                            .m_i3 = 0,
                            .m_proc_order = _proc_order});
}

void BattleRules::ViewCtrl_Add_Cam_Move(bool _is_aly) {
    m_turn_views.push_back(
        {.m_proc = eTurnView::Cam_Move, .m_tgt_aly = _is_aly, .m_tgt_p = 0, .m_i1 = 0, .m_i2 = 0, .m_i3 = 0});
}

void BattleRules::TurnView_AddBlackOut(bool _user_aly, int _user_p, bool _is_begin, int _proc_order) {
    const int when = _is_begin ? 0 : 1;
    // Start and end of the blackout are told apart by m_i1, so a user can have one of each.
    const auto is_same = [&](const sTurnViewData& view) { return view.m_i1 == when; };
    if (CountViews(eTurnView::BlackOut, _user_aly, _user_p, is_same) > 0) return;
    m_turn_views.push_back({.m_proc = eTurnView::BlackOut,
                            .m_tgt_aly = _user_aly,
                            .m_tgt_p = _user_p,
                            .m_i1 = when,
                            .m_i2 = 0,
                            .m_i3 = 0,
                            .m_proc_order = _proc_order});
}

void BattleRules::Buf_Upd_ViewProc(Chr_Root& _chr, int _proc_order) {
    // Pending changes of a dead or overkilled combatant are thrown away, so they cannot turn up as
    // labels later.
    if (!_chr.m_is_alive || _chr.m_is_over_kill) return _chr.m_buf_sts.clear();
    // The loop ends when the queue is empty, so it depends on Get_Sts_Buf_First taking out the
    // entry it returns.
    for (int cnt = 0; _chr.Get_Sts_Buf_Length() > 0; ++cnt) {
        const Chr_Root::Sts_Buf first = _chr.Get_Sts_Buf_First();
        // This delay adds to the spacing in TurnView_Add_ActView: at speed 1, with no labels
        // before, the second change waits 0.9 + 0.7 = 1.6. A repeated status is dropped there, yet
        // cnt still advances. The labels belong to the processing order after the given one.
        TurnView_Add_ActView(_chr.m_is_aly, _chr.m_chr_p, eActView::Buf_Sts_UP, static_cast<int>(first.m_sts),
                             static_cast<float>(cnt) * STS_UP_DELAY / GetBtlSpd(), first.m_add, _proc_order + 1);
    }
}
