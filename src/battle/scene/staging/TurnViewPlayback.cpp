/*
 * Translates the records of the rules into commands for the staging queue; nothing is shown while
 * it runs. The constructor sorts the records by `m_proc_order`, and `Translate` hands on one group
 * of equal order at a time. `TranslateOrder` goes over the group once per kind of record, and the
 * order of these passes is the order of the commands. The flow given to a command decides whether
 * later ones wait for it. Effects and numbers receive the whole group and the same entry base,
 * which ties a number to its effect.
 */
#include "battle/scene/staging/TurnViewPlayback.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleNumbers.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"

namespace {

using eTurnView = eBtl_TurnView;

// Seconds that are divided by the battle speed
constexpr float LABEL_TIME = 2.5f, COUNTER_TIME = 1, HP_TIME = 0.5f, FACE_FADE_TIME = 0.25f, REVIVAL_TIME = 0.5f;
constexpr float BLACK_OUT_TIME = 1, CLOSING_WAIT = 0.4f;
// The same at any speed
constexpr float ENY_VANISH_TIME = 0.05f;
// Seconds of the animations at speed 1: until the effect of a status strikes, and until an enemy that is hit jerks
constexpr float STATUS_SIGN_TIME = 10 / 30.0f, ENY_REST_TIME = 6 / 30.0f;

// Allies borrow these two sounds from the enemies.
constexpr int SE_ACT = ConstantName::SE_BTL_ENY_ACT, SE_ALY_DOWN = ConstantName::SE_ENY_DEAD;
constexpr float DOWN_DARK_ALPHA = 0.5f;
constexpr Color BLACK_OUT_COLOR{0, 0, 0, 0.8f};
constexpr int NO_MOTION = -1;

}  // namespace

// `m_centers` is computed from `m_btl` and `m_records`, so the class must declare those two before
// it. It holds the enemies' centre first, then that of the allies.
TurnViewPlayback::TurnViewPlayback(BattleScene& _btl, std::vector<sTurnViewData> _records, int _eff_entry_base)
    : m_btl(_btl),
      m_records(std::move(_records)),
      m_eff_entry_base(_eff_entry_base),
      m_spd(_btl.GetBtlSpd()),
      m_chr_spd(_btl.GetBtlSpd_Chr_Eff()),
      m_centers{GetSideCenter(false), GetSideCenter(true)} {
    // `Translate` searches by this order, so the records must be sorted. A stable sort keeps
    // records of the same order in the sequence in which the rules wrote them.
    std::ranges::stable_sort(m_records, {}, &sTurnViewData::m_proc_order);
}

// The result is the highest entry plus one, not a count of records: entries 0, 0 and 2 give 3.
// Without effects it is 0.
int TurnViewPlayback::GetEffEntryCnt() const {
    int cnt = 0;
    for (const sTurnViewData& record : m_records) {
        if (record.m_proc == eTurnView::Show_Eff) cnt = std::max(cnt, record.m_i5 + 1);
    }
    return cnt;
}

// The centre is the middle of the box around the targets, not their average: bodies at x 0, 10 and
// 100 give 50. Labels do not count as targets, and a side without targets gives the zero vector.
Vec2 TurnViewPlayback::GetSideCenter(bool _is_aly) const {
    std::optional<Vec2> low, high;
    for (const sTurnViewData& record : m_records) {
        if (record.m_tgt_aly != _is_aly || record.m_proc == eTurnView::Show_Act) continue;
        const Vec2 at = m_btl.Panels().GetChrUI(_is_aly, record.m_tgt_p).GetBody().Center();
        low = low ? Vec2{std::min(low->x, at.x), std::min(low->y, at.y)} : at;
        high = high ? Vec2{std::max(high->x, at.x), std::max(high->y, at.y)} : at;
    }
    return low ? (*low + *high) / 2 : Vec2();
}

void TurnViewPlayback::Translate() {
    const auto order_of = &sTurnViewData::m_proc_order;
    // Starting at the first order that is not negative leaves out records with a negative one.
    for (auto begin = std::ranges::lower_bound(m_records, 0, {}, order_of); begin != m_records.end();) {
        const auto end = std::ranges::upper_bound(m_records, begin->m_proc_order, {}, order_of);
        // The group is a view into `m_records`, so that vector must not change during the
        // translation.
        TranslateOrder({begin, end});
        begin = end;
    }
    Add(VIEW_BLOCKING).Wait(CLOSING_WAIT / m_spd);
}

void TurnViewPlayback::TranslateOrder(Records _order) {
    // Runs one pass over the records of a single kind, wherever they stand in the group. Within a
    // pass they keep their order.
    const auto each = [&](eTurnView kind, Pass pass) {
        for (const sTurnViewData& record : _order) {
            if (record.m_proc == kind) (this->*pass)(record);
        }
    };
    each(eTurnView::Show_Act, &TurnViewPlayback::Label);
    each(eTurnView::Chr_Act_Prev, &TurnViewPlayback::Step);
    each(eTurnView::Chr_Act, &TurnViewPlayback::Act);
    m_btl.Effects().ViewCtrl_Eff_Setup(_order, m_centers, m_eff_entry_base);
    // The wait for a status has to stand before the hits, since it is what delays them.
    StatusSign(_order);
    each(eTurnView::Chr_Dmg, &TurnViewPlayback::Hit);
    // A second pass lets the hits of all targets be queued first. In a single pass, the second
    // target's hit would stand behind the fall and fade of the first.
    each(eTurnView::Chr_Dmg, &TurnViewPlayback::AfterHit);
    // The wait for the effects follows the hits, so that targets can react while the effects still
    // run.
    m_btl.Effects().ViewCtrl_Eff_SetWait();
    m_btl.Numbers().ViewCtrl_Num_Setup(_order, m_eff_entry_base);
    each(eTurnView::Chr_HP_UI, &TurnViewPlayback::HP);
    each(eTurnView::Chr_SP_UI, &TurnViewPlayback::SP);
    each(eTurnView::Chr_Revival, &TurnViewPlayback::Revival);
    each(eTurnView::Chr_Elem, &TurnViewPlayback::Elem);
    // Gauges, revivals and elements are queued before this wait and so need not stand back until
    // the numbers have ended.
    m_btl.Numbers().ViewCtrl_Num_SetWait();
    each(eTurnView::Wait, &TurnViewPlayback::Wait);
    each(eTurnView::BlackOut, &TurnViewPlayback::BlackOut);
}

cViewData& TurnViewPlayback::Add(sViewFlow _flow) { return m_btl.Staging().Add(_flow); }

int TurnViewPlayback::BodyOf(const sTurnViewData& _record) const {
    return m_btl.Effects().GetBody(_record.m_tgt_aly, _record.m_tgt_p);
}

bool TurnViewPlayback::IsAlive(const sTurnViewData& _record) const {
    // This is the state at the time of translation, not when the command plays, so it can already
    // include the outcome of a later order.
    return m_btl.IsChrAlive(_record.m_tgt_aly, _record.m_tgt_p);
}

void TurnViewPlayback::Label(const sTurnViewData& _record) {
    Add(VIEW_ALONGSIDE).ActView_Show(_record, LABEL_TIME / m_spd, _record.m_delay / m_spd);
    // A label about the turn counter also updates the character's place in the turn order, and the
    // queue waits for that.
    if (static_cast<eBtl_ActView>(_record.m_i1) != eBtl_ActView::Act_Counter) return;
    Add(VIEW_BLOCKING).OrderNodeUI_Update(_record.m_tgt_aly, _record.m_tgt_p, _record.m_i2, COUNTER_TIME / m_spd);
}

/// An ally steps out before its action, which waits for that, and back after it, while the battle goes on.
void TurnViewPlayback::Step(const sTurnViewData& _record) {
    const int motion = _record.m_i1, body = BodyOf(_record);
    // Enemies do not step out, and neither does an ally whose record has no motion.
    if (!_record.m_tgt_aly || motion == NO_MOTION) return;
    const bool is_out = _record.m_i3 == 0;
    const sViewFlow flow = is_out ? VIEW_BLOCKING : VIEW_BACKGROUND;
    Add(flow).Eff_Change(body, {.m_action = motion, .m_speed = m_chr_spd, .m_restore = true, .m_zoom = true});
    const LoadDataManager& data = *LoadDataManager::Instance();
    // Some characters also need their body moved, because the motion alone does not carry them.
    if (const int id = m_btl.GetChr(true, _record.m_tgt_p).m_self_id; data.Chr_NeedEffMove(id)) {
        const float way = data.Chr_GetEffMovePos(id);
        Add(is_out ? VIEW_BLOCKING : VIEW_IN_LINE).Wait(data.Chr_GetEffMoveWait(id) / m_chr_spd);
        // Out and back cover the same distance with opposite signs: with 30, the body gets -30 on
        // the way out and 30 on the way back.
        Add(flow).Eff_MovePos(body, {is_out ? -way : way, 0}, data.Chr_GetEffMoveTime(id) / m_chr_spd);
    }
    Add(flow).Eff_WaitToPlayEnd(body, motion, false, true);
}

void TurnViewPlayback::Act(const sTurnViewData& _record) {
    const int motion = _record.m_i1, body = BodyOf(_record);
    // The sound comes before the test below, so an action without a motion is heard too.
    Add(VIEW_BLOCKING).Audio_SePlay(SE_ACT);
    // The body idles already, and that would never end.
    if (motion == NO_MOTION || motion == BattleEffects::ACTION_IDLE) return;
    Add(VIEW_BLOCKING).Eff_Change(body, {.m_action = motion, .m_speed = m_chr_spd, .m_restore = true, .m_zoom = true});
    SpriteEffectManager::Instance()->SetUserEntryID(body, eEffectCtrl::Btl, eEffectUser::Effect, _record.m_i2);
    Add(VIEW_BLOCKING).Eff_WaitToPlayEnd(body, motion, false, true);
}

/// Poison, a bomb or a healing status acts without a motion before it, so whoever carries it waits for that moment.
/// Those that act together share one wait.
void TurnViewPlayback::StatusSign(Records _order) {
    // The first matching record stands for the group, and its side decides the length of the wait.
    const auto sign = std::ranges::find_if(_order, [](const sTurnViewData& record) {
        return record.m_proc == eTurnView::Show_Act &&
               static_cast<eBtl_ActView>(record.m_i1) == eBtl_ActView::Buf_Proc &&
               eBuf_Ext::IsTick(static_cast<Util_Game::eBuf>(record.m_i2));
    });
    if (sign == _order.end()) return;
    // The animation of an enemy rests for 0.2 seconds before the jerk, so it has to start that
    // much earlier to jerk at the strike. At speed 1 an ally's hit waits 0.333 seconds and an
    // enemy's 0.133. The two parts are scaled apart, as effects and characters have their own
    // speeds.
    const float rest = sign->m_tgt_aly ? 0 : ENY_REST_TIME / m_chr_spd;
    Add(VIEW_BLOCKING).Wait(STATUS_SIGN_TIME / m_btl.GetBtlSpd_Eff() - rest);
}

void TurnViewPlayback::Hit(const sTurnViewData& _record) {
    const bool is_alive = IsAlive(_record);
    const int action = is_alive ? BattleEffects::ACTION_HIT : BattleEffects::ACTION_DOWN;
    // A survivor returns from the hit by itself. A fallen target asks for no restore and stays
    // down, which `AfterHit` builds on.
    Add(VIEW_BLOCKING).Eff_Change(BodyOf(_record), {.m_action = action, .m_speed = m_chr_spd, .m_restore = is_alive});
    if (!is_alive) Add(VIEW_ALONGSIDE).ChrUI_BuffUpdate(_record.m_tgt_aly, _record.m_tgt_p);
}

void TurnViewPlayback::AfterHit(const sTurnViewData& _record) {
    const int body = BodyOf(_record);
    if (IsAlive(_record) || !_record.m_tgt_aly) {
        Add(VIEW_BACKGROUND).Eff_WaitToPlayEnd(body, BattleEffects::ACTION_HIT, true, false);
    }
    // What follows is for the fallen: an ally stays on the field and turns dark, while an enemy
    // disappears together with its panel.
    if (IsAlive(_record)) return;
    if (_record.m_tgt_aly) {
        Add(VIEW_BLOCKING).Audio_SePlay(SE_ALY_DOWN);
        Add(VIEW_BACKGROUND)
            .Eff_SetColor(body, BattleEffects::ACTION_DOWN,
                          m_btl.Settings().EffectDarkColor.WithAlpha(DOWN_DARK_ALPHA));
    } else {
        // This time is not divided by the battle speed, and the panel below gets the same one, so
        // body and panel vanish within 0.05 seconds at any speed.
        Add(VIEW_IN_LINE).Eff_FadOut(body, ENY_VANISH_TIME);
        Add(VIEW_BLOCKING).EneUI_HideAtIndex(_record.m_tgt_p, ENY_VANISH_TIME);
    }
    // Fallen characters of both sides lose their face in the turn order; `Revival` brings it back.
    Add(VIEW_BLOCKING).OrderNodeUI_FadOut(_record.m_tgt_aly, _record.m_tgt_p, FACE_FADE_TIME / m_spd);
}

void TurnViewPlayback::HP(const sTurnViewData& _record) {
    const bool is_aly = _record.m_tgt_aly;
    const cViewData::sGaugeLog log{.m_write = true, .m_change = _record.m_i1, .m_only = _record.m_i3 == 1};
    Add(VIEW_ALONGSIDE).ChrUI_HpUpdate(is_aly, _record.m_tgt_p, HP_TIME / m_spd, _record.m_i2, log);
    // Only the panel of a fallen ally goes dark, and `Revival` lights it again.
    if (is_aly && !IsAlive(_record)) Add(VIEW_ALONGSIDE).AlyUI_DarkOn(_record.m_tgt_p);
    // Only a gain is heard here; a loss or a change of 0 makes no sound.
    if (log.m_change > 0) Add(VIEW_BLOCKING).Audio_SePlay(ConstantName::SE_CURE);
}

void TurnViewPlayback::SP(const sTurnViewData& _record) {
    // The side of the record is not read, since this gauge belongs to allies. Its start and end
    // come from the character, while `m_i1` serves the log and the sound.
    const Chr_Root& aly = m_btl.GetChr(true, _record.m_tgt_p);
    // Unlike a change of HP, this one is written to the log only if the record asks for it with
    // `m_i2` of 1.
    const cViewData::sGaugeLog log{.m_write = _record.m_i2 == 1, .m_change = _record.m_i1, .m_only = _record.m_i3 == 1};
    const float time = m_btl.Settings().m_sp_gaugeProcTime / m_spd;
    Add(VIEW_ALONGSIDE).AlyUI_SpGauge(_record.m_tgt_p, aly.m_sp_prev, aly.m_sp, aly.m_sp_max, time, log);
    if (log.m_change > 0) Add(VIEW_BLOCKING).Audio_SePlay(ConstantName::SE_CURE);
}

void TurnViewPlayback::Revival(const sTurnViewData& _record) {
    // A character who has fallen again by the time of translation is not raised on screen.
    if (!IsAlive(_record)) return;
    const int body = BodyOf(_record), p = _record.m_tgt_p;
    if (_record.m_tgt_aly) Add(VIEW_ALONGSIDE).AlyUI_DarkOff(p);
    // From here on the traces of the fall are undone: the dark colour, then for an enemy the faded
    // body and hidden panel, and last the down action.
    Add(VIEW_ALONGSIDE).Eff_ColorOff(body);
    if (!_record.m_tgt_aly) {
        Add(VIEW_ALONGSIDE).Eff_FadIn(body, REVIVAL_TIME / m_spd);
        Add(VIEW_ALONGSIDE).EneUI_ShowAtIndex(p, REVIVAL_TIME / m_spd);
    }
    Add(VIEW_ALONGSIDE)
        .Eff_Change(body, {.m_action = BattleEffects::ACTION_IDLE, .m_speed = m_chr_spd, .m_loop = true});
    // This is the one command here that the queue waits for; the others run beside it.
    Add(VIEW_BLOCKING).OrderNodeUI_FadIn(_record.m_tgt_aly, p, FACE_FADE_TIME / m_spd);
}

void TurnViewPlayback::Elem(const sTurnViewData& _record) {
    Add(VIEW_ALONGSIDE).ChrUI_Elem(_record.m_tgt_aly, _record.m_tgt_p);
}

// The delay is used as the record gives it, whereas `Label` divides its delay by the battle speed.
void TurnViewPlayback::Wait(const sTurnViewData& _record) { Add(VIEW_BLOCKING).Wait(_record.m_delay); }

/// The background goes dark and the camera close to the actor, until a later order ends it.
void TurnViewPlayback::BlackOut(const sTurnViewData& _record) {
    const float time = BLACK_OUT_TIME / m_spd, aspect = BattleCamera::GetAspect();
    // A value of 0 begins the blackout, and any other ends it. Both branches queue three commands
    // that run alongside and a last one that blocks, all with the same duration.
    if (_record.m_i1 == 0) {
        Add(VIEW_ALONGSIDE).BG_Filter_FadColor(BLACK_OUT_COLOR, time, true);
        Add(VIEW_ALONGSIDE).BG_Effect_FadAlpha(1, 0, time, false);
        Add(VIEW_ALONGSIDE).Camera_Zoom(true, time, aspect);
        Add(VIEW_BLOCKING).Camera_Move_Tgt(_record.m_tgt_aly, _record.m_tgt_p, time);
    } else {
        // Only the opacity changes, from 0.8 to 0, so the filter keeps its black while it fades
        // and is then switched off.
        Add(VIEW_ALONGSIDE).BG_Filter_FadColor(BLACK_OUT_COLOR.WithAlpha(0), time, false);
        Add(VIEW_ALONGSIDE).BG_Effect_FadAlpha(0, 1, time, false);
        Add(VIEW_ALONGSIDE).Camera_Move_Pos({}, time);
        Add(VIEW_BLOCKING).Camera_Zoom(false, time, aspect);
    }
    // The fades take `time` as well, so this wait gives them room to finish before the next order.
    Add(VIEW_BLOCKING).Wait(time);
}
