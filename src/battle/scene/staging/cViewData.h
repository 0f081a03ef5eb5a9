#pragma once

#include <functional>
#include <optional>
#include <string>

#include "battle/scene/staging/eView.h"
#include "platform/object/Task.h"
#include "platform/object/Types.h"

class BattleScene;
class cViewData;
class PlayerUIController;
struct sTurnViewData;

template <>
inline constexpr bool CanBeTaskHome<cViewData> = true;

/// Says what has to wait while a command runs: the queue, the turn, both or neither.
struct sViewFlow {
    bool m_next_play;       ///< the command behind it may start
    bool m_wait_to_finish;  ///< the turn waits for its end
    bool operator==(const sViewFlow&) const = default;
};
constexpr sViewFlow VIEW_BLOCKING{false, true};    ///< holds the queue and the turn
constexpr sViewFlow VIEW_ALONGSIDE{true, true};    ///< holds only the turn
constexpr sViewFlow VIEW_BACKGROUND{true, false};  ///< holds nothing
constexpr sViewFlow VIEW_IN_LINE{false, false};    ///< holds only the queue

/// One command of the staging queue. `BattleStaging::Add` makes an empty one, and one of the setters says what it does:
///
///     Staging().Add(VIEW_BLOCKING).Wait(0.5f);
///
/// Its steps are a task that runs up to its first yield when the command is permitted, and one step further each frame.
/// Times are seconds as they are seen: the caller divides them by the battle speed.
class cViewData {
public:
    /// What a zoom changes; the rest stays as it is.
    struct sPinchi {
        std::optional<Vec3> m_center = {};  ///< in the world
        std::optional<float> m_rate = {};
        std::optional<Vec2> m_add_pos = {};
    };
    /// How a body plays an action.
    struct sMotion {
        int m_action = 0;
        float m_speed = 1;
        bool m_loop = false;
        bool m_restore = false;  ///< goes back to the present action at its end
        bool m_zoom = false;     ///< the picture zooms in on the body
    };
    /// What a gauge command writes into the battle log.
    struct sGaugeLog {
        bool m_write = false;
        int m_change = 0;
        bool m_only = false;  ///< the gauge stays as it is
    };

    cViewData(BattleScene& _btl, sViewFlow _flow) : m_btl(_btl), m_flow(_flow) {}
    cViewData(const cViewData&) = delete;
    cViewData& operator=(const cViewData&) = delete;

    /// Runs the start step, once.
    void PermitPlay();
    /// Runs a frame of a permitted command. Returns true when the command behind it may start.
    bool Play();
    /// Returns true when the command no longer holds the turn.
    bool IsTurnProcessBack() const { return m_playing && (m_finish || !m_flow.m_wait_to_finish); }
    bool IsDestorySelf() const { return m_finish; }
    eView Kind() const { return m_view; }
    sViewFlow Flow() const { return m_flow; }

    // Waits, screen fades and sound

    void Wait(float _time);
    /// Covers the screen.
    void Fad_In(float _time, Color _color);
    /// Clears the screen.
    void Fad_Out(float _time, Color _color);
    void Audio_SePlay(int _se);

    // Effects and bodies, by handle

    void Eff_Play(int _eff);
    void Eff_Change(int _eff, sMotion _motion);
    /// With `_zoom` the picture zooms out at the end.
    void Eff_WaitToPlayEnd(int _eff, int _action, bool _extra_frame, bool _zoom);
    void Eff_FadIn(int _eff, float _time);
    void Eff_FadOut(int _eff, float _time);
    /// These fade to `_alpha`: the first from opacity 0, the second from 1.
    void Eff_FadIn2(int _eff, float _time, float _alpha);
    void Eff_FadOut2(int _eff, float _time, float _alpha);
    void Eff_MovePos(int _eff, Vec2 _offset, float _time);
    void Eff_SetOrder(int _eff, int _order);
    /// Takes effect at the end of that action, unless the body does something else by then.
    void Eff_SetColor(int _eff, int _action, Color _color);
    void Eff_ToRed(int _eff);
    void Eff_ColorOff(int _eff);
    /// Waits for an effect of the table to load and starts it. Here the delay is divided by the speed when it starts.
    void Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _center);

    // Background, numbers, labels and camera

    void BG_DarkOn();
    void BG_DarkOff();
    /// These two only wait; the background keeps its colour.
    void BG_FadColor(float _time);
    void BG_Flash(float _wait, float _time);
    void BG_Filter_FadColor(Color _color, float _time, bool _end_enable);
    void BG_Effect_FadAlpha(float _from, float _to, float _time, bool _reset);
    /// Finishes at once: numbers are made when their records are translated.
    void Num_Create();
    void Num_Play(int _num_p);
    void Num_PlayAll();
    void Num_WaitToEnd(int _num_p);
    void Num_AllEndToWait();
    /// Shows the label of a `Show_Act` record and writes its line into the log.
    void ActView_Show(const sTurnViewData& _label, float _time, float _delay);
    void Pinchi_Update(float _time, sPinchi _to);
    void Shake_Upd(int _level);
    void Camera_Move_Tgt(bool _is_aly, int _p, float _time);
    /// Moves the camera and keeps its z.
    void Camera_Move_Pos(Vec2 _pos, float _time);
    void Camera_Zoom(bool _zoom_in, float _time, float _aspect);

    // Panels

    void AlyUI_Show(float _time);
    void AlyUI_Hide(float _time);
    void AlyUI_SelectOn(int _p);
    void AlyUI_SelectOff(int _p);
    void AlyUI_DarkOn(int _p);
    void AlyUI_DarkOff(int _p);
    void AlyUI_GrayOn(int _p);
    void AlyUI_GrayOff(int _p);
    void AlyUI_AllGrayOn();
    void AlyUI_AllGrayOff();
    /// Both act on the plate behind the portrait. A level other than 0 to 2 doesn't move it.
    void AlyUI_Shake(int _p, int _level, float _time);
    void AlyUI_Flash(int _p, float _wait, float _time);
    void AlyUIRoot_ShowMove(float _time, float _delay);
    void AlyUI_SpGauge(int _p, int _from, int _to, int _max, float _time, sGaugeLog _log);
    void EneUI_Show(float _time);
    void EneUI_Hide(float _time);
    void EneUI_ShowAtIndex(int _p, float _time);
    void EneUI_HideAtIndex(int _p, float _time);
    /// `AlyUI_BufUpdate` or `EnyUI_BufUpdate`, by the side.
    void ChrUI_BuffUpdate(bool _is_aly, int _p);
    /// `AlyUI_HPUpdate` or `EnyUI_HPUpdate`, by the side. The gauge goes to the HP that the combatant has when the
    /// command starts. `_state` is that of a `Chr_HP_UI` record.
    void ChrUI_HpUpdate(bool _is_aly, int _p, float _time, int _state, sGaugeLog _log);
    void ChrUI_Elem(bool _is_aly, int _p);
    void HeadMeg(std::u16string _text, float _show_time, float _hold_time, float _hide_time);
    /// Shows the header message and leaves it on.
    void HeadMsg_ShowOnly(std::u16string _text, float _time, float _wait);
    void HeadMsg_HideOnly(float _time);

    // Command menu, option bar and back button

    void Cmd_FadIn(float _time);
    void Cmd_FadOut(float _time);
    void Cmd_DarkOn(int _skip_p);
    void Cmd_DarkOff(int _skip_p);
    /// All four take `_time`, and `_delay` more for each command after the first.
    void Cmd_ShowMoveX(float _time, float _delay);
    void Cmd_HideMoveX(float _time, float _delay);
    void Cmd_ShowMoveY(float _time, float _delay);
    void Cmd_HideMoveY(float _time, float _delay);
    void Option_FadIn(float _time);
    void Option_FadOut(float _time);
    /// These two only wait; nothing fades.
    void Option_FadInWithout(float _time);
    void Option_FadOutWithout(float _time);
    void Option_DarkOn();
    void Option_DarkOff();
    void BackBtn_Show();
    void BackBtn_Hide();

    // Order gauge

    /// Only waits; nothing fades.
    void OrderUI_FadIn(float _time);
    void OrderNodeUI_FadIn(bool _is_aly, int _p, float _time);
    void OrderNodeUI_FadOut(bool _is_aly, int _p, float _time);
    void OrderNodeUI_MoveToEnd(bool _is_aly, int _p, float _time);
    void OrderNodeUI_Reset(bool _is_aly, int _p);
    /// Runs to where its counter has leapt.
    void OrderNodeUI_CatchUp(bool _is_aly, int _p, float _time);
    /// Moves the combatant's action counter itself, and its face with it.
    void OrderNodeUI_Update(bool _is_aly, int _p, int _change, float _time);

private:
    static constexpr int ALL_ALLIES = -1;
    using Action = std::function<void()>;
    using Frame = std::function<void(float _rate)>;

    void Set(eView _kind, Task _steps);
    /// Does its work in the start step and finishes there.
    void SetInstant(eView _kind, Action _action);
    void SetTimed(eView _kind, float _time, Frame _frame = {});
    void SetEffFade(eView _kind, int _eff, float _from, float _to, float _time);
    void SetOnAlly(eView _kind, int _p, void (PlayerUIController::*_operation)());
    void Step();

    static Task Once(Action _action);
    /// Calls `_frame` from the first frame step on, with a rate that ends at exactly 1.
    static Task Over(float _time, Frame _frame = {});
    static Task Until(std::function<bool()> _is_done);

    Task Fad_Proc(bool _cover, float _time, Color _color);
    Task Eff_WaitToPlayEnd_Proc(int _eff, int _action, bool _extra_frame, bool _zoom);
    Task Eff_SetColor_Proc(int _eff, int _action, Color _color);
    Task Eff_MovePos_Proc(int _eff, Vec2 _offset, float _time);
    Task Eff_LoadPlay_Proc(bool _is_aly, int _p, int _eff_id, float _delay, bool _center);
    Task BG_Filter_FadColor_Proc(Color _color, float _time, bool _end_enable);
    Task ActView_Show_Proc(sTurnViewData _label, float _time, float _delay);
    Task Pinchi_Update_Proc(float _time, sPinchi _to);
    Task Shake_Upd_Proc(int _level);
    Task Camera_Move_Proc(std::function<Vec2()> _target, float _time);
    Task Camera_Zoom_Proc(bool _zoom_in, float _time, float _aspect);
    Task AlyUIRoot_ShowMove_Proc(float _time, float _delay);
    Task AlyUI_SpGauge_Proc(int _p, int _from, int _to, int _max, float _time, sGaugeLog _log);
    Task AlyUI_Flash_Proc(int _p, float _wait, float _time);
    Task SideUI_Fade_Proc(bool _is_aly, bool _show, float _time);
    Task ChrUI_HpUpdate_Proc(bool _is_aly, int _p, float _time, int _state, sGaugeLog _log);
    Task HeadMeg_Proc(std::u16string _text, float _show_time, float _hold_time, float _hide_time);
    Task HeadMsg_ShowOnly_Proc(std::u16string _text, float _time, float _wait);
    Task HeadMsg_HideOnly_Proc(float _time);
    Task Cmd_Fade_Proc(bool _show, float _time);
    Task Cmd_MoveCommon_Proc(bool _show, float _time, float _delay);
    Task Option_Fade_Proc(bool _show, float _time);
    Task OrderNodeUI_MoveToEnd_Proc(bool _is_aly, int _p, float _time);
    Task OrderNodeUI_Update_Proc(bool _is_aly, int _p, int _change, float _time);

    BattleScene& m_btl;
    const sViewFlow m_flow;
    eView m_view = eView::None;
    Task m_steps;
    bool m_permit = false, m_playing = false, m_finish = false;
};
