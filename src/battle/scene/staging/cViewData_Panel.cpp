/*
 * Supplies the steps of the commands that change the interface: combatant panels, header message,
 * command menu, option bar and order gauge. A setter packs its arguments into a task with the kind
 * of the command; the task touches the interface only once the command is permitted. Instant work
 * happens in that start step, while fades and gauges run over frames with a rate that ends at 1.
 * Commands that show something enable it before the first frame, and those that hide it disable it
 * after the last. State such as alpha, shown HP and action counters lives in the scene, so a
 * command picks up what earlier ones left there.
 */
#include <algorithm>
#include <cstdlib>

#include "app/base/Util.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/Btl_Cmd.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/Btl_Order_node.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/staging/cViewData.h"
#include "masterdata/MasterEnums.h"

namespace {

// A critical hit has no kind of its own: HP_UI_CR falls to the default, and ChrUI_HpUpdate_Proc
// marks it with a flag on the entry.
eBtlLog_Act LogKindOf(int _hp_state) {
    switch (_hp_state) {
        case sTurnViewData::HP_UI_REVIVAL:
            return eBtlLog_Act::Revival;
        case sTurnViewData::HP_UI_DEAD:
            return eBtlLog_Act::Dead;
        case sTurnViewData::HP_UI_DODGE:
            return eBtlLog_Act::Dodge;
        default:
            return eBtlLog_Act::HP;
    }
}

/// Returns the value of a gauge that still has the share `_left` of its way before it.
int OnTheWay(int _from, int _to, float _left) {
    // The cast cuts towards zero, so the value is rounded towards _to in both directions. From 100
    // to 50 with 0.25 left it gives 50 + 12 = 62, from 50 to 100 it gives 100 - 12 = 88. With
    // nothing left it is exactly _to.
    return _to + static_cast<int>(_left * static_cast<float>(_from - _to));
}

}  // namespace

// Ally panels

void cViewData::SetOnAlly(eView _kind, int _p, void (PlayerUIController::*_operation)()) {
    // The loop compares against the allies present when the command starts, so an index outside
    // them does nothing, and ALL_ALLIES reaches each one.
    SetInstant(_kind, [=, this] {
        for (int p = 0; p < m_btl.GetChrCnt(true); ++p) {
            if (_p == p || _p == ALL_ALLIES) (m_btl.Panels().Aly_GetUI(p).*_operation)();
        }
    });
}

void cViewData::AlyUI_SelectOn(int _p) { SetOnAlly(eView::AlyUI_SelOn, _p, &PlayerUIController::SelectON); }
void cViewData::AlyUI_SelectOff(int _p) { SetOnAlly(eView::AlyUI_SelOff, _p, &PlayerUIController::SelectOFF); }
void cViewData::AlyUI_DarkOn(int _p) { SetOnAlly(eView::AlyUI_DarkOn, _p, &PlayerUIController::DarkON); }
void cViewData::AlyUI_DarkOff(int _p) { SetOnAlly(eView::AlyUI_DarkOff, _p, &PlayerUIController::DarkOFF); }
void cViewData::AlyUI_GrayOn(int _p) { SetOnAlly(eView::AlyUI_GrayOn, _p, &PlayerUIController::GrayON); }
void cViewData::AlyUI_GrayOff(int _p) { SetOnAlly(eView::AlyUI_GrayOff, _p, &PlayerUIController::GrayOFF); }
void cViewData::AlyUI_AllGrayOn() { SetOnAlly(eView::AlyUI_AllGrayOn, ALL_ALLIES, &PlayerUIController::GrayON); }
void cViewData::AlyUI_AllGrayOff() { SetOnAlly(eView::AlyUI_AllGrayOff, ALL_ALLIES, &PlayerUIController::GrayOFF); }

void cViewData::AlyUI_Show(float _time) { Set(eView::AlyUI_Show, SideUI_Fade_Proc(true, true, _time)); }
void cViewData::AlyUI_Hide(float _time) { Set(eView::AlyUI_Hide, SideUI_Fade_Proc(true, false, _time)); }

void cViewData::AlyUI_Shake(int _p, int _level, float _time) {
    const BattleSceneObject& tuning = m_btl.Settings();
    const Vec2 swings[] = {tuning.m_aly_ui_shake_1, tuning.m_aly_ui_shake_2, tuning.m_aly_ui_shake_3};
    // The bounds check keeps the array access valid; another level still runs for the full time,
    // but with an empty swing. The swing is fixed when the command is made, whereas the curve is
    // read in each frame.
    const Vec2 swing = _level >= 0 && _level < std::ssize(swings) ? swings[_level] : Vec2();
    SetTimed(eView::AlyUI_Shake, _time, [=, this](float rate) {
        // The first argument is true only in the last frame, where the rate is exactly 1, and
        // tells the panel that no further call follows from this command.
        m_btl.Panels().Aly_GetUI(_p).ChrImgShake(rate >= 1, swing * m_btl.Settings().PlayerUIShakeCurve.At(rate));
    });
}

void cViewData::AlyUI_Flash(int _p, float _wait, float _time) {
    Set(eView::AlyUI_Flash, AlyUI_Flash_Proc(_p, _wait, _time));
}

Task cViewData::AlyUI_Flash_Proc(int _p, float _wait, float _time) {
    // Over yields before it looks at the clock, so even a wait of 0 would cost a frame; hence the
    // check.
    if (_wait > 0) co_await Over(_wait);
    // The doubled rate runs from 0 to 2 and is folded back at 1: the flash has strength 0.5 at
    // rate 0.25, 1 at rate 0.5, 0.5 again at 0.75 and 0 at the end.
    co_await Over(_time, [&](float rate) { m_btl.Panels().Aly_GetUI(_p).ChrImgFlash(Util::Pingpong(2 * rate, 1)); });
}

void cViewData::AlyUIRoot_ShowMove(float _time, float _delay) {
    Set(eView::AlyUIRoot_ShowMove, AlyUIRoot_ShowMove_Proc(_time, _delay));
}

Task cViewData::AlyUIRoot_ShowMove_Proc(float _time, float _delay) {
    BattlePanels& panels = m_btl.Panels();
    // Belongs to the start step, so the alpha is set before the delay begins to run.
    panels.AlyUI_SetAlpha(1);
    const float whole = _delay + _time;
    // One timer covers the delay and the move. Multiplying the rate by the whole time gives the
    // seconds passed, and the shift is left untouched until they reach the delay.
    co_await Over(whole, [&](float rate) {
        if (rate * whole >= _delay) panels.AlyUI_SetShift(1 - rate);
    });
}

void cViewData::AlyUI_SpGauge(int _p, int _from, int _to, int _max, float _time, sGaugeLog _log) {
    Set(eView::AlyUI_SPGauge, AlyUI_SpGauge_Proc(_p, _from, _to, _max, _time, _log));
}

Task cViewData::AlyUI_SpGauge_Proc(int _p, int _from, int _to, int _max, float _time, sGaugeLog _log) {
    // The log line comes in the start step, ahead of the gauge. A command that only writes the log
    // then ends in the same step and takes no frame.
    if (_log.m_write) m_btl.Log().Register(sLogEntry::Change(true, _p, eBtlLog_Act::SP, _log.m_change));
    if (_log.m_only) co_return;
    co_await Over(_time, [&](float rate) {
        // The curve is asked for the share that is still left. At the last frame it is bypassed,
        // so that the gauge ends on _to whatever the curve yields at 0.
        const float left = rate < 1 ? m_btl.Settings().m_sp_gaugeProcCurve.At(1 - rate) : 0;
        // The clamp is needed because a curve that leaves the range 0 to 1 would carry the value
        // past either end of the gauge.
        m_btl.Panels().Aly_GetUI(_p).SP_SetUI(std::clamp(OnTheWay(_from, _to, left), 0, _max), _max);
    });
}

// Enemy panels

void cViewData::EneUI_Show(float _time) { Set(eView::EnyUI_Show, SideUI_Fade_Proc(false, true, _time)); }
void cViewData::EneUI_Hide(float _time) { Set(eView::EnyUI_Hide, SideUI_Fade_Proc(false, false, _time)); }

void cViewData::EneUI_ShowAtIndex(int _p, float _time) {
    SetTimed(eView::EnyUI_ShowIndex, _time,
             [=, this](float rate) { m_btl.Panels().GetChrUI(false, _p).SetAlpha(rate); });
}

void cViewData::EneUI_HideAtIndex(int _p, float _time) {
    // While the player's target is hit, the other enemies' plates are hidden already.
    SetTimed(eView::EnyUI_HideIndex, _time, [=, this](float rate) {
        CharaUIController& panel = m_btl.Panels().GetChrUI(false, _p);
        if (!panel.IsHide()) panel.SetAlpha(1 - rate);
    });
}

// Panels of either side

Task cViewData::SideUI_Fade_Proc(bool _is_aly, bool _show, float _time) {
    BattlePanels& panels = m_btl.Panels();
    // Read when the command starts, so a fade that follows an unfinished one goes on from the
    // alpha it finds instead of jumping.
    const float from = _is_aly ? panels.AlyUI_GetAlpha() : panels.Eny_GetAlpha(), to = _show ? 1 : 0;
    const auto set_alpha = _is_aly ? &BattlePanels::AlyUI_SetAlpha : &BattlePanels::Eny_SetAlpha;
    // The time shrinks with the way that is left, which keeps the speed the same: showing from
    // alpha 0.25 with a _time of 0.4 takes 0.3 seconds. If the alpha is already there, one frame
    // step remains.
    co_await Over(_time * std::abs(to - from), [&](float rate) { (panels.*set_alpha)(Lerp(from, to, rate)); });
}

void cViewData::ChrUI_BuffUpdate(bool _is_aly, int _p) {
    SetInstant(_is_aly ? eView::AlyUI_BufUpdate : eView::EnyUI_BufUpdate,
               [=, this] { m_btl.Panels().GetChrUI(_is_aly, _p).Buf_Update(); });
}

void cViewData::ChrUI_Elem(bool _is_aly, int _p) {
    SetInstant(eView::ChrUI_Elem, [=, this] { m_btl.Panels().GetChrUI(_is_aly, _p).ElemIconUpd(); });
}

void cViewData::ChrUI_HpUpdate(bool _is_aly, int _p, float _time, int _state, sGaugeLog _log) {
    Set(_is_aly ? eView::AlyUI_HPUpdate : eView::EnyUI_HPUpdate, ChrUI_HpUpdate_Proc(_is_aly, _p, _time, _state, _log));
}

Task cViewData::ChrUI_HpUpdate_Proc(bool _is_aly, int _p, float _time, int _state, sGaugeLog _log) {
    if (_log.m_write) {
        sLogEntry entry = sLogEntry::Change(_is_aly, _p, LogKindOf(_state), _log.m_change);
        // Set apart from the kind, since LogKindOf gives critical and plain changes the same one.
        entry.m_act_is_critical = _state == sTurnViewData::HP_UI_CR;
        m_btl.Log().Register(entry);
    }
    // Leaves before the panel is touched, so the shown HP stays behind and the next update starts
    // from there.
    if (_log.m_only) co_return;
    CharaUIController& panel = m_btl.Panels().GetChrUI(_is_aly, _p);
    const Chr_Root& chr = m_btl.GetChr(_is_aly, _p);
    // Starts from what the panel shows, not from the HP before the hit, so successive updates join
    // without a gap. Both ends are copied here; a change of the HP during the run is left to a
    // later command.
    const int from = panel.HP_GetCurVal(), to = chr.m_hp;
    co_await Over(_time, [&](float rate) {
        // From 80 to 30 the value at rate 0.5 is 30 + 25 = 55. The panel and the face on the order
        // gauge get the same number, which keeps the two in step.
        const int shown = OnTheWay(from, to, 1 - rate);
        panel.HP_SetShown(shown, from, to);
        m_btl.Order().Node_SetHP(_is_aly, _p, CharaUIController::HP_GetRate(chr, shown, chr.Sts_HP_GetMax()));
    });
}

// Header message

void cViewData::HeadMeg(std::u16string _text, float _show_time, float _hold_time, float _hide_time) {
    Set(eView::HeadMsg, HeadMeg_Proc(std::move(_text), _show_time, _hold_time, _hide_time));
}

Task cViewData::HeadMeg_Proc(std::u16string _text, float _show_time, float _hold_time, float _hide_time) {
    // A header that is on already fades in anew.
    m_btl.Panels().HeaderMes_SetEnable(false);
    // Awaiting the steps directly runs them inside this command, whose kind stays HeadMsg. Since
    // the header has just been switched off, they take the path with the fade and the hold.
    co_await HeadMsg_ShowOnly_Proc(std::move(_text), _show_time, _hold_time);
    co_await HeadMsg_HideOnly_Proc(_hide_time);
}

void cViewData::HeadMsg_ShowOnly(std::u16string _text, float _time, float _wait) {
    Set(eView::HeadMsg_ShowOnly, HeadMsg_ShowOnly_Proc(std::move(_text), _time, _wait));
}

Task cViewData::HeadMsg_ShowOnly_Proc(std::u16string _text, float _time, float _wait) {
    BattlePanels& panels = m_btl.Panels();
    // Has to be read before the header is enabled in the next line, or it would be true for a
    // header that was off.
    const bool was_on = panels.HeaderMes_CheckEnable();
    panels.HeaderMes_SetEnable(true);
    panels.HeaderMes_Register(_text, !was_on);
    // A header that was on gets the new text only: there is no fade and no hold, and the command
    // ends in its start step.
    if (was_on) co_return;
    co_await Over(_time, [&](float rate) { panels.HeaderMes_SetAlpha(rate); });
    if (_wait > 0) co_await Over(_wait);
}

void cViewData::HeadMsg_HideOnly(float _time) { Set(eView::HeadMsg_HideOnly, HeadMsg_HideOnly_Proc(_time)); }

Task cViewData::HeadMsg_HideOnly_Proc(float _time) {
    BattlePanels& panels = m_btl.Panels();
    // Without a header there is nothing to fade, so the command ends without taking a frame.
    if (!panels.HeaderMes_CheckEnable()) co_return;
    co_await Over(_time, [&](float rate) { panels.HeaderMes_SetAlpha(1 - rate); });
    // Comes after the fade, as the message must stay enabled to be seen going. It also makes the
    // next HeadMsg_ShowOnly fade in again.
    panels.HeaderMes_SetEnable(false);
}

// Command menu

void cViewData::Cmd_FadIn(float _time) { Set(eView::Cmd_FadIn, Cmd_Fade_Proc(true, _time)); }
void cViewData::Cmd_FadOut(float _time) { Set(eView::Cmd_FadOut, Cmd_Fade_Proc(false, _time)); }

Task cViewData::Cmd_Fade_Proc(bool _show, float _time) {
    Btl_Cmd& menu = m_btl.Cmd();
    // The first call with a rate comes only in the frame step after this one. Setting the alpha to
    // 0 here keeps the menu from appearing with its former alpha until then.
    if (_show) {
        menu.SetCmdEnable(true);
        menu.SetCmdAlpha(0);
    }
    co_await Over(_time, [&](float rate) { menu.SetCmdAlpha(_show ? rate : 1 - rate); });
    if (!_show) menu.SetCmdEnable(false);
}

void cViewData::Cmd_DarkOn(int _skip_p) {
    SetInstant(eView::Cmd_DarkOn, [=, this] { m_btl.Cmd().SetInteractableOther(false, _skip_p); });
}

void cViewData::Cmd_DarkOff(int _skip_p) {
    SetInstant(eView::Cmd_DarkOff, [=, this] { m_btl.Cmd().SetInteractableOther(true, _skip_p); });
}

void cViewData::Cmd_ShowMoveX(float _time, float _delay) {
    Set(eView::Cmd_ShowMoveX, Cmd_MoveCommon_Proc(true, _time, _delay));
}

void cViewData::Cmd_HideMoveX(float _time, float _delay) {
    Set(eView::Cmd_HideMoveX, Cmd_MoveCommon_Proc(false, _time, _delay));
}

void cViewData::Cmd_ShowMoveY(float _time, float _delay) {
    Set(eView::Cmd_ShowMoveY, Cmd_MoveCommon_Proc(true, _time, _delay));
}

void cViewData::Cmd_HideMoveY(float _time, float _delay) {
    Set(eView::Cmd_HideMoveY, Cmd_MoveCommon_Proc(false, _time, _delay));
}

// The commands for X and Y share these steps and differ only in their kind. The cursor is off
// while the menu leaves, and comes on only when the time for showing it is over.
Task cViewData::Cmd_MoveCommon_Proc(bool _show, float _time, float _delay) {
    Btl_Cmd& menu = m_btl.Cmd();
    menu.SetCmdEnable(true);
    if (_show) {
        menu.SetCmdAlpha(1);
    } else {
        menu.SetCmdCursorEnable(false);
    }
    // Waits until the last command would have arrived: with 5 commands, a time of 0.3 and a delay
    // of 0.05 that is 0.3 + 4 * 0.05 = 0.5 seconds. A _time of 0 drops the delays as well.
    co_await Over(_time > 0 ? _time + _delay * static_cast<float>(menu.GetCmdLength() - 1) : 0);
    if (_show) {
        menu.SetCmdCursorEnable(true);
    } else {
        menu.SetCmdEnable(false);
    }
}

// Option bar and back button

void cViewData::Option_FadIn(float _time) { Set(eView::Opt_FadIn, Option_Fade_Proc(true, _time)); }
void cViewData::Option_FadOut(float _time) { Set(eView::Opt_FadOut, Option_Fade_Proc(false, _time)); }

Task cViewData::Option_Fade_Proc(bool _show, float _time) {
    // As with the command menu, the bar is enabled at alpha 0 in the start step and disabled only
    // after it has faded out.
    if (_show) {
        m_btl.Commands().CMD_SetOptionEnable(true, true);
        m_btl.Option().SetOptAlpha(0);
    }
    co_await Over(_time, [&](float rate) { m_btl.Option().SetOptAlpha(_show ? rate : 1 - rate); });
    if (!_show) m_btl.Commands().CMD_SetOptionEnable(false, false);
}

void cViewData::Option_FadInWithout(float _time) { SetTimed(eView::Opt_FadInWithout, _time); }
void cViewData::Option_FadOutWithout(float _time) { SetTimed(eView::Opt_FadOutWithout, _time); }

void cViewData::Option_DarkOn() {
    SetInstant(eView::Opt_DarkOn, [this] { m_btl.Option().SetOptDarkState(ButtonDarkState::eState::Dark, false); });
}

void cViewData::Option_DarkOff() {
    SetInstant(eView::Opt_DarkOff, [this] { m_btl.Option().SetOptDarkState(ButtonDarkState::eState::Def, false); });
}

void cViewData::BackBtn_Show() {
    SetInstant(eView::BackBtn_Show, [this] { m_btl.SetBackBtnEnable(true); });
}

void cViewData::BackBtn_Hide() {
    SetInstant(eView::BackBtn_Hide, [this] { m_btl.SetBackBtnEnable(false); });
}

// Order gauge

void cViewData::OrderUI_FadIn(float _time) { SetTimed(eView::OrderUI_FadIn, _time); }

void cViewData::OrderNodeUI_FadIn(bool _is_aly, int _p, float _time) {
    SetTimed(eView::OrderNode_FadIn, _time, [=, this](float rate) { m_btl.Order().Node_SetAlpha(_is_aly, _p, rate); });
}

void cViewData::OrderNodeUI_FadOut(bool _is_aly, int _p, float _time) {
    SetTimed(eView::OrderNode_FadOut, _time,
             [=, this](float rate) { m_btl.Order().Node_SetAlpha(_is_aly, _p, 1 - rate); });
}

void cViewData::OrderNodeUI_MoveToEnd(bool _is_aly, int _p, float _time) {
    Set(eView::OrderNode_MoveToEnd, OrderNodeUI_MoveToEnd_Proc(_is_aly, _p, _time));
}

Task cViewData::OrderNodeUI_MoveToEnd_Proc(bool _is_aly, int _p, float _time) {
    Btl_Order_node& face = m_btl.Order().GetNode(_is_aly, _p);
    // Prepares the face once, before the frames that pass only a rate to MoveToEnd.
    face.SetMoveToEnd();
    co_await Over(_time, [&](float rate) { face.MoveToEnd(rate); });
}

void cViewData::OrderNodeUI_Reset(bool _is_aly, int _p) {
    // A time of 0 puts the work into the first frame step, where SetInstant would do it in the
    // start step. The counter is read only then, so it includes changes made up to that frame.
    SetTimed(eView::OrderNode_Reset, 0, [=, this](float) {
        m_btl.Order().GetNode(_is_aly, _p).Reset(m_btl.GetChr(_is_aly, _p).m_acter_proc_counter);
    });
}

void cViewData::OrderNodeUI_CatchUp(bool _is_aly, int _p, float _time) {
    Btl_Order_node& face = m_btl.Order().GetNode(_is_aly, _p);
    // Both values are taken when the command is made, not when it starts. The face begins with the
    // whole way still before it and ends with none, so it lands on the counter as it was at that
    // time.
    const float to = m_btl.GetChr(_is_aly, _p).m_acter_proc_counter, way = Chr_Root::ACT_PERMIT_VALUE - face.GetShown();
    SetTimed(eView::OrderNode_Update, _time, [=, &face](float rate) { face.Move(to, way * (1 - rate)); });
}

void cViewData::OrderNodeUI_Update(bool _is_aly, int _p, int _change, float _time) {
    Set(eView::OrderNode_Update, OrderNodeUI_Update_Proc(_is_aly, _p, _change, _time));
}

Task cViewData::OrderNodeUI_Update_Proc(bool _is_aly, int _p, int _change, float _time) {
    float& counter = m_btl.GetChr(_is_aly, _p).m_acter_proc_counter;
    // A counter of 30 with a change of -50 stops at 0. Its run takes 30 / 50 of _time, so it moves
    // as fast as one that isn't cut short.
    const float from = counter, change = static_cast<float>(_change), to = std::max(from + change, 0.0f);
    // A counter that reaches 0 stops there, early.
    co_await Over(from + change < 0 ? _time * from / -change : _time, [&](float rate) {
        // Writes the combatant's own counter through the reference, so a change made elsewhere
        // during the run is overwritten in the next frame. The last frame assigns the goal itself,
        // free of rounding from Lerp.
        counter = rate < 1 ? Lerp(from, to, rate) : to;
        m_btl.Order().Node_Move(_is_aly, _p);
    });
}
