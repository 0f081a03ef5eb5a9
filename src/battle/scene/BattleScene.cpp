/*
 * Drives a battle frame by frame: OnStep works by the current turn state, and a state leads on by
 * requesting the next. A request first waits while the playback loads effects, then passes through
 * TURN_VIEW while the staging still holds the turn, and ends in EnterState. States that the switch
 * doesn't name go to the rules' Cycle_Step. The rules report back through hooks, which queue view
 * commands or change panels and bodies directly. The remaining methods mostly hand calls from
 * rules and scripts to the component concerned.
 */
#include "battle/scene/BattleScene.h"

#include "app/base/ConstantName.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/command/Btl_Skl.h"
#include "battle/scene/command/Btl_Tutorial.h"
#include "battle/scene/ending/Btl_Lose.h"
#include "battle/scene/ending/ResultUIController.h"
#include "battle/scene/event/BattleEnemyChange.h"
#include "battle/scene/event/BattleEvents.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleLabels.h"
#include "battle/scene/picture/BattleNumbers.h"
#include "battle/scene/picture/Btl_BG.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "ui/UIManager.h"

COMPONENT(BattleScene)

namespace {

// A row of play speeds: `m_staging` divides the times of view commands, `m_effect` scales effects
// and divides script waits, and `m_body` is the play speed of bodies.
struct sSpeed {
    float m_staging, m_effect, m_body;
};
// Indexed by the player's setting, 0 for normal and 1 for fast. A time of 0.5 s lasts about 0.17 s
// when divided by 3 and about 0.09 s when divided by 5.5.
constexpr std::array<sSpeed, 2> SPEEDS = {{{3, 1, 1.4f}, {5.5f, 1.4f, 3}}};

constexpr float ORDER_TO_GOAL_TIME = 0.5f, ENY_UI_SHOW_TIME = 0.2f;
/// How dark the other allies are while one of them has its turn.
constexpr float ALY_ACTER_DARK_ALPHA = 0.25f;

/// A saved setting that this table doesn't have plays at the normal speed.
const sSpeed& SpeedOf(int setting) { return SPEEDS[setting > 0 && setting < std::ssize(SPEEDS) ? setting : 0]; }

}  // namespace

// The accessors in the header dereference these refs unchecked, so the components have to stand on
// the scene's own object.
void BattleScene::OnCreate() {
    BaseScene::OnCreate();
    m_staging = Get<BattleStaging>();
    m_effects = Get<BattleEffects>();
    m_numbers = Get<BattleNumbers>();
    m_camera = Get<BattleCamera>();
    m_labels = Get<BattleLabels>();
    m_panels = Get<BattlePanels>();
    m_commands = Get<BattleCommands>();
    m_targets = Get<BattleTargets>();
    m_events = Get<BattleEvents>();
    m_enemy_change = Get<BattleEnemyChange>();
}

void BattleScene::OnDestroy() {
    BaseScene::OnDestroy();
    // Without a manager instance the clearing is skipped.
    if (SpriteEffectManager* effects = SpriteEffectManager::Instance()) effects->DataClear(eEffectCtrl::Btl);
}

// The frame

void BattleScene::OnStep() {
    // In TURN_FINISH_AFTER a leaving job has been started, so no state may be stepped and no
    // second exit begun.
    if (IsNowSceneChange() || m_turn_state == TURN_FINISH_AFTER) return;
    // Stands ahead of the returns below, so it also runs while a request waits, an enemy changes
    // or a talk goes on.
    Commands().FrameProc();
    // A held request is made afresh once the playback has finished loading. Until then the current
    // state isn't stepped, or it could make its request a second time.
    if (m_act_entry_wait) {
        if (!Staging().ViewCtrl_IsNowWait()) RequestTurnChange(m_act_entry_wait_after_turn);
        return;
    }
    Staging().ViewDataProc();
    // Either of these holds the state for this frame, though the view data above has already been
    // processed. Talk_Upd isn't called while an enemy is changing.
    if (EnemyChange().IsChanging() || Events().Talk_Upd()) return;
    StepState();
}

// Runs one frame of the current state. The loading states form a chain: the background, then the
// allies' bodies, then the enemies' bodies together with the other registered effects. Each asks
// for the next when its own load is done.
void BattleScene::StepState() {
    switch (m_turn_state) {
        case TURN_CREATE_UI:
            return TurnCreateUI();
        case TURN_BG_EFF_LOAD_WAIT:
            if (BG().BG_LoadWait()) RequestTurnChange(TURN_ALY_EFF_LOAD_WAIT);
            return;
        case TURN_ALY_EFF_LOAD_WAIT:
            if (!Effects().IsBodyLoading(true)) RequestTurnChange(TURN_ENY_EFF_LOAD_WAIT);
            return;
        case TURN_ENY_EFF_LOAD_WAIT:
            if (!Effects().IsBodyLoading(false) && !Effects().ViewCtrl_Eff_IsLoading()) RequestTurnChange(TURN_INIT);
            return;
        case TURN_INIT:
            return TurnInitialize();
        case TURN_FINISH:
            return TurnBtlEnd();
        case TURN_CMD_INIT_PREV:
        case TURN_CMD_PSV_NEXT:
            return Cmd_Init_PrevTurn();
        case TURN_CMD_INIT_ENY:
            // The rules take this step only after the staging has run empty.
            if (Staging().IsEmpty()) Cycle_Step(m_turn_state);
            return;
        case TURN_CMD_INIT:
            return Commands().Cmd_Init_Turn();
        case TURN_CMD_PREV:
            return Cmd_Prev_Turn();
        case TURN_CMD_STACK:
            return RequestTurnChange(TURN_CMD_PSV_NEXT);
        case TURN_CMD:
            return Commands().Cmd_Turn();
        case TURN_TGT_SEL:
            return Targets().TgtSel_Update();
        case TURN_QUEST_EFF_INIT:
            return Events().QuestEff_Proc_Init();
        case TURN_QUEST_EFF_AFTER:
            return Events().QuestEff_Proc_After();
        case TURN_TUTORIAL:
            return m_tuto_ctrl->Proc();
        case TURN_LOSE:
            return m_lose_ctrl->Proc_First();
        case TURN_GAMEOVER:
            return m_lose_ctrl->Proc_Main();
        case TURN_WIN:
        case TURN_WIN_RESULT_SKIP:
        case TURN_WIN_LAST_BOSS:
            // TURN_WIN passes false; the two variants that share this case pass true.
            return m_result_ctrl->ProcStart(m_turn_state != TURN_WIN);
        case TURN_RESULT_PROC:
            return m_result_ctrl->MainProc();
        case TURN_VIEW:
            return TurnView();
        default:
            return Cycle_Step(m_turn_state);
    }
}

// Changes of state

void BattleScene::RequestTurnChange(int _turn, bool _skip_buf) {
    // Tested anew on each request, so the retry from OnStep clears the flag when the loading is
    // over. While it is set, nothing else here has happened yet: the buffs aren't updated and the
    // previous state stays as it was.
    m_act_entry_wait = Staging().ViewCtrl_IsNowWait();
    if (m_act_entry_wait) {
        // There is room for one held request; a later one replaces it.
        m_act_entry_wait_after_turn = _turn;
        return;
    }
    if (!_skip_buf) Buf_Upd();
    m_turn_prev_state = m_turn_state;
    // The rules may put a forced end in place of the requested state, so the target is settled
    // here and not by the caller.
    m_turn_next_state = TurnOrForcedEnd(_turn);
    // Asked after Buf_Upd, so that commands queued by that update are counted too. With nothing to
    // wait for, the new state is entered within this call.
    if (!Staging().IsHoldingTurn()) return EnterState(m_turn_next_state);
    m_turn_state = TURN_VIEW;
    // Gives the first permit at once; TurnView repeats it each frame until the staging lets go.
    Staging().PermitHead();
}

void BattleScene::TurnView() {
    Staging().PermitHead();
    if (!Staging().IsHoldingTurn()) RequestTurnChangePrev();
}

void BattleScene::RequestTurnChangePrev() {
    // The same target is requested again, so Buf_Upd and TurnOrForcedEnd run once more and the
    // staging may hold the turn again before the state is entered.
    if (Buf_ProcNeedUse()) return RequestTurnChange(m_turn_next_state);
    EnterState(m_turn_next_state);
}

/// No press that was made during the last state reaches the new one.
void BattleScene::EnterState(int _turn) {
    m_turn_state = _turn;
    UIManager::Instance()->ResetBtnData();
}

// Speed

float BattleScene::GetBtlSpd() const { return SpeedOf(m_btl_spd_cnt).m_staging; }
// Script waits are divided by this factor as well: a wait of 0.7 s takes 0.5 s at the fast
// setting's 1.4.
float BattleScene::GetBtlSpd_Eff(bool _need_def) const { return SpeedOf(_need_def ? 0 : m_btl_spd_cnt).m_effect; }
float BattleScene::GetBtlSpd_Chr_Eff() const { return SpeedOf(m_btl_spd_cnt).m_body; }

// Steps through the rows and wraps round: 0 becomes 1, and 1 becomes 2, which is past the end and
// so turns into 0.
void BattleScene::NextBtlSpd() {
    if (++m_btl_spd_cnt >= std::ssize(SPEEDS)) m_btl_spd_cnt = 0;
}

// Showing the steps of the turn cycle

void BattleScene::OnCountersMoved() { Order().Node_MoveAll(); }

// Queues the moves of the order display. Those who can react catch up alongside, and the one whose
// turn it is gets a blocking move to the end, with the same time for all.
void BattleScene::OnActorFound() {
    const float time = ORDER_TO_GOAL_TIME / GetBtlSpd();
    ForEachChr([&](const Chr_Root& chr) {
        if (chr.CanReact()) Staging().Add(VIEW_ALONGSIDE).OrderNodeUI_CatchUp(chr.m_is_aly, chr.m_chr_p, time);
    });
    Staging().Add(VIEW_BLOCKING).OrderNodeUI_MoveToEnd(m_act_order.m_is_aly, m_act_order.m_chr_p, time);
}

// On an ally's turn the other living allies are darkened and the acting one gets its colour back.
// On an enemy's turn all living allies get their colour back. Dead allies are left as they are.
void BattleScene::OnTurnGot() {
    for (const auto& ally : m_alys) {
        if (!ally->IsAlive()) continue;
        const int body = Effects().GetBody(true, ally->m_chr_p);
        if (m_act_order.m_is_aly && !ally->IsSame(Actor())) {
            Effects().Effect_DarkOn(body, ALY_ACTER_DARK_ALPHA);
        } else {
            Effects().Effect_ColorOff(body);
        }
    }
    if (m_act_order.m_is_aly) Panels().Aly_SetOrderGuide(m_act_order.m_chr_p, true);
}

// Called when the actor's SP has already been raised: the gauge runs from the old value `_from` to
// the current `m_sp`, and `_amount` is passed along as the change.
void BattleScene::OnSPRegained(int _from, int _amount) {
    const Chr_Root& ally = Actor();
    // Divided by the setting plus one and not by the battle speed. A gauge time of 0.2 s stays 0.2
    // s at normal and becomes 0.1 s at fast.
    const float time = Settings().m_sp_gaugeProcTime / static_cast<float>(m_btl_spd_cnt + 1);
    Staging()
        .Add(VIEW_ALONGSIDE)
        .AlyUI_SpGauge(ally.m_chr_p, _from, ally.m_sp, ally.m_sp_max, time, {.m_change = _amount});
}

// Brings the panels of living enemies back to full opacity; those of dead ones are not touched.
void BattleScene::OnReaction() {
    for (const auto& enemy : m_enys) {
        if (enemy->IsAlive()) Panels().GetChrUI(false, enemy->m_chr_p).SetAlpha(1);
    }
}

// Undoes what OnTurnGot has set up: the order guide of an acting ally and the darkening of the
// living ones. The guide and the colours change at once, while the order node and the selection go
// through the staging.
void BattleScene::OnTurnEnded() {
    const int p = m_act_order.m_chr_p;
    Staging().Add(VIEW_BLOCKING).OrderNodeUI_Reset(m_act_order.m_is_aly, p);
    if (m_act_order.m_is_aly) {
        Staging().Add(VIEW_ALONGSIDE).AlyUI_SelectOff(p);
        Panels().Aly_SetOrderGuide(p, false);
    }
    Effects().Body_ColorOffAlive(true);
}

void BattleScene::OnBufsChanged(const Chr_Root& _chr) {
    Staging().Add(VIEW_BLOCKING).ChrUI_BuffUpdate(_chr.m_is_aly, _chr.m_chr_p);
}

bool BattleScene::IsResultSkipped() const {
    return EventManager::Instance()->CheckFlg(ConstantName::FLG_BTL_SKIP_RESULT);
}

// For the rules

void BattleScene::TurnCalc_ViewProc() {
    // During the opening the records are left to pile up. Cmd_Init_PrevTurn clears the flag, and
    // Cmd_Prev_Turn then has them processed.
    if (!m_cmd_first_proc) Staging().ViewCtrl_Proc();
}

int BattleScene::CalcSkl_EvtSet(int _id, int _p, eEvt _e) { return BattleEvents::CalcSkl_EvtSet(_id, _p, _e); }
void BattleScene::CalcSkl_EvtPlay() { EventManager::Instance()->PlayEventToEnd(); }
int BattleScene::ActView_Reserve() { return Labels().ActView_GetCreateArrP(); }
bool BattleScene::ViewCtrl_Eff_RegisterInLoading(int _eff_id) {
    return Effects().ViewCtrl_Eff_RegisterInLoading(_eff_id);
}

void BattleScene::AlyUI_QueueSPGauge(int _aly_p, int _from, int _to, int _max) {
    const float time = Settings().m_sp_gaugeProcTime / GetBtlSpd();
    Staging().Add(VIEW_ALONGSIDE).AlyUI_SpGauge(_aly_p, _from, _to, _max, time, {});
}

// The panel's appearance is queued in the background, but the body's colour is restored
// immediately.
void BattleScene::EnyUI_QueueShow(int _eny_p) {
    Staging().Add(VIEW_BACKGROUND).EneUI_ShowAtIndex(_eny_p, ENY_UI_SHOW_TIME);
    Effects().Effect_ColorOff(Effects().GetBody(false, _eny_p));
}

void BattleScene::Skl_RememberPick(int _skl_grp, int _skl_id) { Skl().Remember(_skl_id, _skl_grp); }

// For scripts, balloons and effects

void BattleScene::SetWaitEvent(float _time) { Staging().Add(VIEW_BLOCKING).Wait(_time / GetBtlSpd_Eff()); }

int BattleScene::EvtKeep_Register(int _type, int _id, bool _is_aly, int _chr_p, int _chain_p) {
    return Events().EvtKeep_Register({true, _type, _id, _is_aly, _chr_p, _chain_p});
}

// Changes what is displayed and not the combatant's own HP. Panel and order node are set together
// so that they agree.
void BattleScene::HP_Show(bool _is_aly, int _p, int _hp) {
    const Chr_Root& chr = GetChr(_is_aly, _p);
    Panels().GetChrUI(_is_aly, _p).HP_SetShown(_hp, _hp, _hp);
    Order().Node_SetHP(_is_aly, _p, CharaUIController::HP_GetRate(chr, _hp, chr.Sts_HP_GetMax()));
}

// The panel takes over the new maximum first; the value it then holds goes through HP_Show, which
// brings the order node's rate into line.
void BattleScene::HP_ShowMax(bool _is_aly, int _p) {
    CharaUIController& panel = Panels().GetChrUI(_is_aly, _p);
    panel.HP_SetMax();
    HP_Show(_is_aly, _p, panel.HP_GetCurVal());
}

void BattleScene::SP_Show(bool _is_aly, int _p) {
    // SP is shown on the panels of allies only, so a call for an enemy does nothing.
    if (!_is_aly) return;
    const Chr_Root& ally = GetChr(true, _p);
    Panels().Aly_GetUI(_p).SP_SetUI(ally.m_sp, ally.m_sp_max);
}

// An ally's picture belongs to its panel, whereas an enemy's is a body among the effects, so the
// opacity goes to different components.
void BattleScene::SetChrAlpha(bool _is_aly, int _p, float _alpha) {
    if (_is_aly) return Panels().Aly_GetUI(_p).ChrImgSetAlpha(_alpha);
    Effects().Effect_SetAlpha(Effects().GetBody(false, _p), _alpha);
}

void BattleScene::ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _in_view) {
    Effects().ViewCtrl_Eff_LoadPlay(_is_aly, _p, _eff_id, _delay, _in_view);
}

void BattleScene::EnyChange_Start(int _p, int _id) { EnemyChange().EnyChange_Start(_p, _id); }
void BattleScene::EnyChange_SetAft(eEnyChange_Aft _e, int _id) { EnemyChange().EnyChange_SetAft(_e, _id); }
void BattleScene::LastBoss_Setup(int _id, int _next_id) { EnemyChange().LastBoss_Setup(_id, _next_id); }

std::optional<IBattleScene::sSpeaker> BattleScene::FindSpeaker(bool _is_aly, bool _by_id, int _tgt,
                                                               bool _or_first_alive) {
    return Events().FindSpeaker(_is_aly, _by_id, _tgt, _or_first_alive);
}

void BattleScene::ViewCtrl_Num_Proc(int _entry_id) { Numbers().ViewCtrl_Num_Proc(_entry_id); }
void BattleScene::ViewCtrl_Eff_Play(int _entry_id) { Effects().ViewCtrl_Eff_Play(_entry_id); }
void BattleScene::Shake_Proc(int _level) { Camera().Shake_Proc(_level); }
void BattleScene::Pinchi_RequestProc(int _level, int _tgt, Vec3 _pos) {
    Camera().Pinchi_RequestProc(_level, static_cast<ePinchi_Tgt>(_tgt), _pos);
}
