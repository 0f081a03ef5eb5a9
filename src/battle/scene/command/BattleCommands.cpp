/*
 * Turns key and button presses into an ally's action and runs the option bar. Cmd_Init_Turn either
 * settles an auto action at once or queues the menu; Cmd_Turn then handles one frame at a time and
 * lets an open skill, escape or log window take the input before the bar and the menu. Many pad
 * keys become button clicks, so that both kinds of input meet in the button latch of UIManager.
 * Menu, target selection and auto mode all end in SetAction, which stores the action and requests
 * the calculation state. FrameProc must run before Cmd_Turn, because it refreshes the back key's
 * state.
 */
#include "battle/scene/command/BattleCommands.h"

#include "battle/rules/Chr_Aly.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/command/AutoLabel.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/command/Btl_Cmd.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/command/Btl_Skl.h"
#include "battle/scene/ending/Btl_Escape.h"
#include "battle/scene/event/BattleEnemyChange.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/staging/BattleStaging.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/input/NoticeBackKey.h"

COMPONENT(BattleCommands)

namespace {

using Pad = GamePadController;
using eBtn = eButtonUniqueType;
using eDark = ButtonDarkState::eState;

constexpr float CMD_MOVE_SHOW_INIT_TIME = 0.25f, CMD_MOVE_SHOW_INIT_DELAY = 0.1f;
constexpr float CMD_MOVE_SHOW_TIME_R = 0.1f, CMD_MOVE_SHOW_DELAY_R = 0.05f;
constexpr float CMD_HIDE_TIME = 0.2f;

// The range test relies on the order of the enum: a state placed between TURN_LOSE and
// TURN_RESULT_PROC counts as an ending too.
bool IsEnding(int state) {
    return state == BattleCycle::TURN_FINISH ||
           (state >= BattleCycle::TURN_LOSE && state <= BattleCycle::TURN_RESULT_PROC);
}

}  // namespace

void BattleCommands::Initialize() {
    Btl().Cmd().Initialize();
    Btl().Skl().Initialize();
    Btl().SetBackBtnEnable(false);
    CMD_SetOptionEnable(false, false);
}

void BattleCommands::FrameProc() {
    const bool is_held = Pad::GetNowKey_Android_Back();
    // True for one frame per press: a key held for three frames gives true, false, false.
    m_back_key_pushed = is_held && !m_back_key_held;
    m_back_key_held = is_held;
    // During a command the open windows come first, so that state reads the bar itself.
    if (Btl().GetTurnState() != BattleCycle::TURN_CMD && !IsOptionBlocked()) Cmd_ProcOpt();
}

void BattleCommands::PushAndroidBackKey_Toast() const {
    bool is_old_press = !m_back_key_pushed;
    NoticeBackKey(is_old_press);
}

// An ally's command

void BattleCommands::Cmd_Init_Turn() {
    BattleScene& btl = Btl();
    if (btl.TurnCalc_DeadCheck(false)) return;
    // Makes Cmd_Begin ask for a fresh list when the skill window is first opened in this turn.
    m_skl_listed = false;
    if (btl.Option().IsAutoON()) {
        QueueActorMark();
        // The menu is not queued on this path, so TurnTarget_AlyChange, which takes it away, is
        // bypassed.
        return SetAction(eBtl_Act::Auto, false, -1);
    }
    QueueMenu();
    // After the entrance of a quest enemy nobody has a turn yet, and the opening is still to come.
    if (btl.IsFirstProc()) {
        btl.Staging().Add(VIEW_BLOCKING).Option_DarkOff();
        btl.Cmd().SetInteractable(false);
        return btl.RequestTurnChange(BattleCycle::TURN_CMD_STACK);
    }
    QueueActorMark();
    // The log may still be open from an earlier state; the menu then starts out locked.
    SetLogMode(btl.Log().IsEnable());
    btl.TurnCalc_ViewProc();
    btl.RequestTurnChange(BattleCycle::TURN_CMD);
}

void BattleCommands::QueueActorMark() {
    BattleStaging& staging = Btl().Staging();
    const int p = Btl().m_act_order.m_chr_p;
    // The whole side turns grey before the actor is released. In the other order the actor would
    // end up grey as well.
    staging.Add(VIEW_ALONGSIDE).AlyUI_AllGrayOn();
    staging.Add(VIEW_ALONGSIDE).AlyUI_GrayOff(p);
    staging.Add(VIEW_ALONGSIDE).AlyUI_SelectOn(p);
}

/// The picture rises a little to make room for the menu.
void BattleCommands::QueueMenu() {
    BattleScene& btl = Btl();
    const float speed = btl.GetBtlSpd();
    // The rise is the world distance between two viewport points, so it depends on the camera's
    // view at this moment. Tgt_TurnStartPrevSetup takes it back with a zero offset.
    const Vec3 rise = btl.Camera().ViewToWorld(Tuning().UpZoomCenterViewPort) -
                      btl.Camera().ViewToWorld(Tuning().DefaultZoomCenterViewPort);
    btl.Staging().Add(VIEW_ALONGSIDE).Pinchi_Update(Tuning().UpZoomTime / speed, {.m_add_pos = rise.xy()});

    btl.Cmd().GetBtnConnector().Initialize();
    const float time = btl.IsFirstProc() ? CMD_MOVE_SHOW_INIT_TIME : CMD_MOVE_SHOW_TIME_R;
    const float delay = btl.IsFirstProc() ? CMD_MOVE_SHOW_INIT_DELAY : CMD_MOVE_SHOW_DELAY_R;
    // Times are divided by the battle speed: a move of 0.1 at speed 2 takes 0.05.
    btl.Staging().Add(VIEW_ALONGSIDE).Cmd_ShowMoveX(time / speed, delay / speed);
    btl.Staging().Add(VIEW_BLOCKING).Option_FadInWithout(0);
}

void BattleCommands::Cmd_Turn() {
    BattleScene& btl = Btl();
    // Set in each frame of the command, so the cursor returns by itself once both windows are
    // closed.
    btl.Cmd().SetCmdCursorEnable(!btl.Skl().Skl_CheckEnable() && !btl.Escape().IsOpen());
    if (btl.Skl().Skl_CheckEnable()) return btl.Skl().Skl_MainProc();
    if (btl.Escape().Proc()) return;
    SetLogMode(btl.Log().IsEnable());
    if (btl.Log().IsEnable()) return Log_InputProc();

    Cmd_ProcOpt();
    // Checked after the bar, since the press handled there may just have switched auto mode on.
    // The menu is already up here, so it has to be taken away too.
    if (btl.Option().IsAutoON()) return TurnTarget_AlyChange(eBtl_Act::Auto, false, -1);
    Cmd_KeyProc();
    Cmd_Begin(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique));
}

void BattleCommands::Cmd_KeyProc() {
    // The back key asks to escape here, as R1 does. The click comes back through the latch and
    // reaches Cmd_Begin like a touch on the button.
    if (Pad::PUSH_R1_ONE() || PushAndroidBackKey()) UIManager::RequestBtnClick(Btl().Option().GetEscapeBtn());
    Btl().Cmd().GetBtnConnector().KeyProc();
}

void BattleCommands::Cmd_Begin(int _btn) {
    BattleScene& btl = Btl();
    switch (static_cast<eBtn>(_btn)) {
        case eBtn::Battle_Command_Attack:
            // SetAction takes skill and group from the skill window, so a normal attack must be
            // remembered there too, or the skill used before would be carried out.
            btl.Skl().Remember(btl.Actor().Skl_GetNormalID(), Chr_Aly::SKL_KIND_NORMAL);
            btl.Targets().TgtSel_Open(Btl_Cmd::CMD_ATK, btl.Actor().Skl_GetNormalID());
            break;
        case eBtn::Battle_Command_Skill:
            // The exchange yields false at the first opening in a turn and true later, so Open
            // receives true once and false after that.
            btl.Skl().Open(!std::exchange(m_skl_listed, true));
            break;
        case eBtn::Battle_Option_Escape:
            btl.Escape().Open();
            break;
        default:
            return;
    }
    // The three cases above lead to something the player can back out of. Other presses have
    // already returned and leave the button as it is.
    btl.SetBackBtnEnable(true);
}

void BattleCommands::TurnTarget_AlyChange(eBtl_Act _act, bool _tgt_aly, int _tgt_p) {
    BattleStaging& staging = Btl().Staging();
    const float time = CMD_HIDE_TIME / Btl().GetBtlSpd();
    Btl().Option().StartMoveX(false);
    Btl().Cmd().SetCmdDarkAllOff();
    staging.Add(VIEW_ALONGSIDE).Option_FadOutWithout(time);
    staging.Add(VIEW_ALONGSIDE).Option_DarkOff();
    staging.Add(VIEW_ALONGSIDE).Cmd_FadOut(time);
    staging.Add(VIEW_ALONGSIDE).BackBtn_Hide();
    SetAction(_act, _tgt_aly, _tgt_p);
}

void BattleCommands::SetAction(eBtl_Act _act, bool _tgt_aly, int _tgt_p) {
    BattleScene& btl = Btl();
    // Auto passes on just the actor; the target arguments are ignored, which is why callers give
    // false and -1.
    if (_act == eBtl_Act::Auto) {
        btl.Calc_SetChrAct_Auto(btl.Actor());
    } else {
        btl.Calc_SetChrAct_Atk(btl.Actor(), btl.Skl().GetSklID(), btl.Skl().GetSklGroup(), _act == eBtl_Act::Attack,
                               _tgt_aly, _tgt_p, _act);
    }
    btl.Calc_Initialize();
    btl.RequestTurnChange(BattleCycle::TURN_CALC_PROC_PREV);
}

void BattleCommands::Tgt_TurnStartPrevSetup() {
    BattleStaging& staging = Btl().Staging();
    const float speed = Btl().GetBtlSpd();
    staging.Add(VIEW_ALONGSIDE).Cmd_HideMoveX(CMD_MOVE_SHOW_TIME_R / speed, CMD_MOVE_SHOW_DELAY_R / speed);
    staging.Add(VIEW_ALONGSIDE).AlyUI_AllGrayOff();
    staging.Add(VIEW_ALONGSIDE).Pinchi_Update(Tuning().UpZoomTime / speed, {.m_add_pos = Vec2{}});
}

// The option bar

void BattleCommands::CMD_SetOptionEnable(bool _enable, bool _initialize) {
    Btl().Option().SetOptEnable(_enable);
    // The pictures are left alone when the bar is hidden or shown without a refresh.
    if (!_enable || !_initialize) return;
    Btl().Option().Initialize();
    CMD_SetSpdSprite();
}

void BattleCommands::CMD_PushSpdBtn() {
    Btl().NextBtlSpd();
    CMD_SetSpdSprite();
}

void BattleCommands::CMD_SetSpdSprite() {
    Btl().Option().SetSpdSprite(Btl().GetBtlSpdCnt());
    // The bodies' play scale is renewed together with the picture, both after a press and when the
    // bar is initialised.
    Btl().Effects().Body_SetPlayScale();
}

bool BattleCommands::IsOptionBlocked() const {
    using enum BattleCycle::eTurn;
    const BattleScene& btl = Btl();
    if (!btl.Option().IsOptEnable() || btl.EnemyChange().IsChanging()) return true;
    const int state = btl.GetTurnState();
    // The tutorial covers the bar, so its keys must not work either.
    if (state == TURN_TGT_SEL || state == TURN_TUTORIAL) return true;
    // During TURN_VIEW the state before it decides: a view that follows TURN_FINISH still blocks
    // the bar.
    return IsEnding(state == TURN_VIEW ? btl.GetTurnPrevState() : state);
}

void BattleCommands::Cmd_ProcOpt() {
    BattleScene& btl = Btl();
    Btl_Option& option = btl.Option();
    if (Pad::PUSH_L1_ONE()) UIManager::RequestBtnClick(option.GetAutoBtn());
    if (Pad::PUSH_SQUARE_ONE()) UIManager::RequestBtnClick(option.GetLogBtn());
    if (Pad::PUSH_TRIANGLE_ONE()) UIManager::RequestBtnClick(option.GetSpdBtn());
    if (option.IsAutoON()) {
        PushAndroidBackKey_Toast();
        // Runs before the bar reads the latch. It removes presses on enemies and leaves the others
        // for the switch below.
        btl.Targets().AutoTgt_Proc();
    }

    // Any other press stays in the latch for the state that is running.
    UIManager& ui = *UIManager::Instance();
    switch (static_cast<eBtn>(ui.GetBtnEvt(eButtonActionType::Unique, true))) {
        case eBtn::Battle_Option_Speed:
            CMD_PushSpdBtn();
            break;
        case eBtn::Battle_Option_Log:
            option.PushLogBtn();
            btl.Log().SetEnable(option.IsLogON());
            break;
        case eBtn::Battle_Option_Auto:
            // The button is switched first, because AutoTgt_Reset reads the new mode to enable or
            // disable the enemies' buttons.
            option.PushAutoBtn();
            m_auto_label->Show(option.GetAutoLabelText());
            btl.Targets().AutoTgt_Reset();
            break;
        default:
            return;
    }
    // Reached by the three handled presses alone. Clearing the latch keeps the same press from
    // being handled again in the next frame.
    ui.ResetBtnData();
}

// The log during a command

/// While the log is open the player can only close it again.
void BattleCommands::SetLogMode(bool _is_open) {
    Btl().Option().SetOptDarkState(_is_open ? eDark::Dark : eDark::Def, true);
    // This deactivates the menu's objects as well, so an open log hides the commands instead of
    // darkening them.
    Btl().Cmd().SetInteractable(!_is_open);
    // Cmd_Turn gets here with no skill or escape window open, so this also removes the back button
    // that Cmd_Begin showed for one.
    Btl().SetBackBtnEnable(_is_open);
}

void BattleCommands::Log_InputProc() {
    BattleScene& btl = Btl();
    btl.Log().HardkeyScroll();
    // Triangle, which changes the speed elsewhere, closes the log too.
    if (Pad::PUSH_SQUARE_ONE() || Pad::PUSH_TRIANGLE_ONE()) UIManager::RequestBtnClick(btl.Option().GetLogBtn());
    if (Pad::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(btl.GetBackBtn());

    const auto pressed = static_cast<eBtn>(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique));
    if (pressed == eBtn::Battle_Option_Log || pressed == eBtn::Menu_Back) CloseLog();
}

void BattleCommands::CloseLog() {
    Btl().Option().ResetLog();
    // Menu and bar are not released here. That happens when Cmd_Turn next calls SetLogMode with
    // the log closed.
    Btl().Log().SetEnable(false);
}
