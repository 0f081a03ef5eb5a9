/*
 * Supplies the steps of the commands that act on the picture: screen fades, effects and bodies,
 * background, numbers, labels and camera. Each setter stores a kind and a task, and the task calls
 * the scene's managers once the command is permitted. Some tasks set a value in each frame; others
 * start something and then poll its manager until it is over. Bodies and effects are named by
 * handles of the sprite effect pool. A zoom that Eff_Change requests stays until a wait for the
 * end of the play releases it.
 */
#include <algorithm>

#include "app/audio/AudioManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleLabels.h"
#include "battle/scene/picture/BattleNumberCreator.h"
#include "battle/scene/picture/BattleNumbers.h"
#include "battle/scene/picture/Btl_BG.h"
#include "battle/scene/picture/eActView_Ext.h"
#include "battle/scene/staging/cViewData.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "platform/draw/Camera.h"
#include "ui/layout/RectPinchi.h"

namespace {

constexpr eEffectCtrl BTL = eEffectCtrl::Btl;
constexpr float BG_DARK_ALPHA = 0.8f;
constexpr Color TO_RED{1, 0, 0, 0.5f};
constexpr int MOTION_ZOOM_LEVEL = 0;
constexpr Vec3 MOTION_ZOOM_CENTER{0, 50};  // in pixels of the body, from its feet
// The camera looks past a combatant towards the other side.
constexpr float CAMERA_ALY_OFFSET = -200, CAMERA_ALY_X_MAX = 380, CAMERA_ENY_OFFSET = 100;

SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }

}  // namespace

// Waits, screen fades and sound

void cViewData::Wait(float _time) { SetTimed(eView::Wait, _time); }
void cViewData::Fad_In(float _time, Color _color) { Set(eView::Fad_In, Fad_Proc(true, _time, _color)); }
void cViewData::Fad_Out(float _time, Color _color) { Set(eView::Fad_Out, Fad_Proc(false, _time, _color)); }

Task cViewData::Fad_Proc(bool _cover, float _time, Color _color) {
    FadeManager& fade = *FadeManager::Instance();
    // The two sides name fades differently: the command speaks of the colour that covers the
    // screen, FadeManager of the picture beneath it. Covering is therefore its FadeOut.
    if (_cover) {
        fade.FadeOut(_time, nullptr, _color);
    } else {
        fade.FadeIn(_time, nullptr, _color);
    }
    // Polls, because a callback would be dropped when another fade takes over, and could outlive the scene.
    while (fade.IsFading()) co_yield -1;
}

void cViewData::Audio_SePlay(int _se) {
    SetInstant(eView::Audio_SE_Play, [_se] { AudioManager::Instance()->SE_Play(_se); });
}

// Effects and bodies

void cViewData::Eff_Play(int _eff) {
    SetInstant(eView::Eff_Play, [=, this] { m_btl.Effects().Effect_Play(_eff); });
}

void cViewData::Eff_Change(int _eff, sMotion _motion) {
    SetInstant(eView::Eff_Change, [=, this] {
        m_btl.Effects().Effect_Change(_eff, _motion.m_action, _motion.m_speed, _motion.m_loop, _motion.m_restore);
        const Object* body = Pool().GetEffectObject(_eff, BTL);
        // The lookup may yield no body, and then only the zoom is left out. Eff_WaitToPlayEnd has
        // to be added with _zoom to end it.
        if (!_motion.m_zoom || !body) return;
        m_btl.Camera().Pinchi_RequestProc(MOTION_ZOOM_LEVEL, ePinchi_Tgt::Sel, body->Place.ToWorld(MOTION_ZOOM_CENTER));
    });
}

void cViewData::Eff_WaitToPlayEnd(int _eff, int _action, bool _extra_frame, bool _zoom) {
    Set(eView::Eff_WaitToPlayEnd, Eff_WaitToPlayEnd_Proc(_eff, _action, _extra_frame, _zoom));
}

Task cViewData::Eff_WaitToPlayEnd_Proc(int _eff, int _action, bool _extra_frame, bool _zoom) {
    // Until itself yields before its first check, so with this the first check falls on the second
    // frame step instead of the first.
    if (_extra_frame) co_yield -1;
    // A fallen body keeps its action, so the end of the play counts too.
    co_await Until([=] { return !Pool().EndWaitAtAction(_eff, BTL, _action) || Pool().Play_EndCheck(_eff, BTL); });
    // The counterpart of the request in Eff_Change: OFF takes no body and no centre.
    if (_zoom) m_btl.Camera().Pinchi_RequestProc(-1, ePinchi_Tgt::OFF, {});
}

void cViewData::SetEffFade(eView _kind, int _eff, float _from, float _to, float _time) {
    // The fade runs between the given ends and ignores the opacity that the body has. Eff_FadOut2
    // to 0.3 begins at 1 and is at 0.65 halfway.
    SetTimed(_kind, _time, [=, this](float rate) { m_btl.Effects().Effect_SetAlpha(_eff, Lerp(_from, _to, rate)); });
}

void cViewData::Eff_FadIn(int _eff, float _time) { SetEffFade(eView::Eff_FadIn, _eff, 0, 1, _time); }
void cViewData::Eff_FadOut(int _eff, float _time) { SetEffFade(eView::Eff_FadOut, _eff, 1, 0, _time); }

void cViewData::Eff_FadIn2(int _eff, float _time, float _alpha) {
    SetEffFade(eView::Eff_FadIn_2, _eff, 0, _alpha, _time);
}

void cViewData::Eff_FadOut2(int _eff, float _time, float _alpha) {
    SetEffFade(eView::Eff_FadOut_2, _eff, 1, _alpha, _time);
}

void cViewData::Eff_MovePos(int _eff, Vec2 _offset, float _time) {
    Set(eView::Eff_MovePos, Eff_MovePos_Proc(_eff, _offset, _time));
}

Task cViewData::Eff_MovePos_Proc(int _eff, Vec2 _offset, float _time) {
    // Moves by the share of each frame, so that a step out during the last step back doesn't displace the body.
    co_await Over(_time, [=, done = 0.0f](float rate) mutable {
        // The exchange hands back the rate of the frame before and stores the new one. With an
        // offset of 100 and rates of 0.25, 0.6 and 1 the steps are 25, 35 and 40, which add up to
        // the offset.
        const Vec2 step = _offset * (rate - std::exchange(done, rate));
        Pool().SetAnchordPosition(_eff, BTL, Pool().GetAnchordPosition(_eff, BTL) + step);
    });
}

void cViewData::Eff_SetOrder(int _eff, int _order) {
    SetInstant(eView::Eff_SetOrder, [=, this] { m_btl.Effects().Effect_OrderSet(_eff, _order); });
}

void cViewData::Eff_SetColor(int _eff, int _action, Color _color) {
    Set(eView::Eff_SetColor, Eff_SetColor_Proc(_eff, _action, _color));
}

Task cViewData::Eff_SetColor_Proc(int _eff, int _action, Color _color) {
    co_await Eff_WaitToPlayEnd_Proc(_eff, _action, true, false);
    // The wait ends in two ways. If the play is over and the body still holds the action, the
    // colour is set; if the body has gone on to another action, it would tint the wrong one and is
    // left out.
    if (Pool().EndWaitAtAction(_eff, BTL, _action)) Pool().ColorOn(_eff, BTL, _color);
}

// The tint has no time limit of its own; Eff_ColorOff takes it off.
void cViewData::Eff_ToRed(int _eff) {
    SetInstant(eView::Eff_Red, [=] { Pool().ColorOn(_eff, BTL, TO_RED); });
}

void cViewData::Eff_ColorOff(int _eff) {
    SetInstant(eView::Eff_ColorOff, [=] { Pool().ColorOff(_eff, BTL); });
}

void cViewData::Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _center) {
    Set(eView::EFF_LoadPlay, Eff_LoadPlay_Proc(_is_aly, _p, _eff_id, _delay, _center));
}

Task cViewData::Eff_LoadPlay_Proc(bool _is_aly, int _p, int _eff_id, float _delay, bool _center) {
    BattleEffects& effects = m_btl.Effects();
    // Polls once a frame, and the queue or the turn is held for as long as the flow of the command
    // says so.
    co_await Until([&] { return effects.ViewCtrl_Eff_WaitLoading(_eff_id); });
    // A null panel stands for the centre. The delay is handed on, not waited for here, so the
    // command ends once the effect has been passed on and not when it has played.
    effects.Effect_PlayOn(_center ? nullptr : &m_btl.Panels().GetChrUI(_is_aly, _p), _eff_id, _delay);
}

// Background

void cViewData::BG_DarkOn() {
    SetInstant(eView::BG_DarkOn, [this] { m_btl.BG().SetFilterDark(true, BG_DARK_ALPHA); });
}

void cViewData::BG_DarkOff() {
    SetInstant(eView::BG_DarkOff, [this] { m_btl.BG().SetFilterDark(false, BG_DARK_ALPHA); });
}

void cViewData::BG_FadColor(float _time) { SetTimed(eView::BG_FadColor, _time); }
void cViewData::BG_Flash(float _wait, float _time) { SetTimed(eView::BG_Flash, _wait + _time); }

void cViewData::BG_Filter_FadColor(Color _color, float _time, bool _end_enable) {
    Set(eView::BG_Filter_FadColor, BG_Filter_FadColor_Proc(_color, _time, _end_enable));
}

Task cViewData::BG_Filter_FadColor_Proc(Color _color, float _time, bool _end_enable) {
    Btl_BG& bg = m_btl.BG();
    // Taken at the start, so that the fade sets out from the colour the filter has by then.
    const Color from = bg.GetFilterColor();
    // The filter is on throughout the fade, and _end_enable decides only in the last frame whether
    // it remains.
    co_await Over(_time, [&](float rate) { bg.SetFilterColor(rate < 1 || _end_enable, Lerp(from, _color, rate)); });
}

void cViewData::BG_Effect_FadAlpha(float _from, float _to, float _time, bool _reset) {
    SetTimed(eView::BG_Effect_FadAlpha, _time, [=, this](float rate) {
        m_btl.BG().Set_Eff_Alpha(Lerp(_from, _to, rate));
        // The rate reaches 1 in the last frame only, so the reset happens once and after the final
        // alpha.
        if (rate >= 1 && _reset) m_btl.BG().DarkOff();
    });
}

// Numbers and labels

void cViewData::Num_Create() { Set(eView::Num_Create, {}); }

void cViewData::Num_Play(int _num_p) {
    SetInstant(eView::Num_Play, [=, this] { m_btl.Numbers().Num_Play(_num_p); });
}

void cViewData::Num_PlayAll() {
    SetInstant(eView::Num_PlayAll, [this] { m_btl.Numbers().GetNumberCtrl().PlayWaitingAllAnim(); });
}

void cViewData::Num_WaitToEnd(int _num_p) {
    Set(eView::Num_WaitToEnd, Until([=, this] { return m_btl.Numbers().GetNumberCtrl().IsPlayEnd_AtArrP(_num_p); }));
}

void cViewData::Num_AllEndToWait() {
    Set(eView::Num_AllEndToWait, Until([this] { return m_btl.Numbers().GetNumberCtrl().IsPlayEnd(); }));
}

void cViewData::ActView_Show(const sTurnViewData& _label, float _time, float _delay) {
    Set(eView::ActView_Show, ActView_Show_Proc(_label, _time, _delay));
}

// The record is taken by value because the task goes on after the caller's record may be gone.
Task cViewData::ActView_Show_Proc(sTurnViewData _label, float _time, float _delay) {
    const auto kind = static_cast<eBtl_ActView>(_label.m_i4);
    const int label_p = _label.m_i3, val = _label.m_i5;
    BattleLabels& labels = m_btl.Labels();
    // The log line is written in the start step, ahead of the delay. Kinds that have no entry
    // leave the log alone.
    if (const auto entry = eActView_Ext::GetLogEntry(kind, val, _label.m_tgt_aly, _label.m_tgt_p)) {
        labels.Log_Add(*entry);
    }
    if (_delay > 0) co_await Over(_delay);
    // Looked up after the delay, so the label is set up from the combatant's state at the moment
    // it appears.
    const Chr_Root& chr = m_btl.GetChr(_label.m_tgt_aly, _label.m_tgt_p);
    const Vec3 pos = labels.ActView_Initialize(label_p, chr, kind, val, _label.m_i6);
    co_await Over(_time, [&](float rate) { labels.ActView_Proc(label_p, rate, pos); });
    labels.ActView_Finish(label_p);
}

// Zoom, shake and camera

void cViewData::Pinchi_Update(float _time, sPinchi _to) { Set(eView::Pinchi_Update, Pinchi_Update_Proc(_time, _to)); }

Task cViewData::Pinchi_Update_Proc(float _time, sPinchi _to) {
    RectPinchi& pinchi = m_btl.Camera().Pinchi_GetCtrl();
    if (_to.m_center) pinchi.SetCenterPositionAtWorld(*_to.m_center);
    // Goals have to be in place before the frames, since UpdatePinchi receives nothing but the
    // rate.
    if (_to.m_rate) {
        pinchi.SetZoomRate(*_to.m_rate);
    } else {
        pinchi.ResetZoomRate();
    }
    if (_to.m_add_pos) pinchi.SetAddPositionAtWorld(*_to.m_add_pos);
    co_await Over(_time, [&](float rate) { pinchi.UpdatePinchi(rate); });
}

void cViewData::Shake_Upd(int _level) { Set(eView::Shake_Upd, Shake_Upd_Proc(_level)); }

Task cViewData::Shake_Upd_Proc(int _level) {
    m_btl.Camera().Shake_Proc(_level);
    // The shake runs in the camera; this only keeps the command alive until the camera reports its
    // end.
    co_await Until([this] { return !m_btl.Camera().Shake_ProcEndWait(); });
}

void cViewData::Camera_Move_Tgt(bool _is_aly, int _p, float _time) {
    // Passed on as a function, so the cursor's place is read when the command starts and not when
    // it is queued.
    const auto target = [=, this]() -> Vec2 {
        const Vec3 at = m_btl.Panels().GetCursor(_is_aly, _p).Place.World();
        // An ally at x 700 would give 500 and is held at 380, one at 300 gives 100. For an enemy
        // at -300 the camera goes to -200, without a limit.
        return {_is_aly ? std::min(at.x + CAMERA_ALY_OFFSET, CAMERA_ALY_X_MAX) : at.x + CAMERA_ENY_OFFSET, at.y};
    };
    Set(eView::Camera_Move_Tgt, Camera_Move_Proc(target, _time));
}

void cViewData::Camera_Move_Pos(Vec2 _pos, float _time) {
    Set(eView::Camera_Move_Pos, Camera_Move_Proc([_pos] { return _pos; }, _time));
}

Task cViewData::Camera_Move_Proc(std::function<Vec2()> _target, float _time) {
    BattleCamera& camera = m_btl.Camera();
    // The start is declared first because the goal borrows its z.
    const Vec3 from = camera.GetCamera().Owner().Place.World(), to(_target(), from.z);
    co_await Over(_time, [&](float rate) { camera.Camera_Move(from, to, Eased(rate)); });
}

void cViewData::Camera_Zoom(bool _zoom_in, float _time, float _aspect) {
    Set(eView::Camera_Zoom, Camera_Zoom_Proc(_zoom_in, _time, _aspect));
}

Task cViewData::Camera_Zoom_Proc(bool _zoom_in, float _time, float _aspect) {
    BattleCamera& camera = m_btl.Camera();
    // Notes the new state and ends at once if it was already set. Without this a repeated zoom
    // would jump back to the other end, since the run starts from fixed heights.
    if (std::exchange(camera.m_zoom, _zoom_in) == _zoom_in) co_return;
    // A wider aspect brings the camera closer: 2 halves the height, while values below 1 count as
    // 1.
    const float close = BattleCamera::ZOOM_MIN / std::max(_aspect, 1.0f);
    co_await Over(_time, [&](float rate) {
        // Zooming out runs the same curve backwards: at rate 0.25 it uses the height that zooming
        // in has at 0.75.
        camera.GetCamera().SetHalfHeight(Lerp(BattleCamera::ZOOM_MAX, close, Eased(_zoom_in ? rate : 1 - rate)));
    });
}
