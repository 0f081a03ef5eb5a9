#pragma once

#include <memory>

#include "app/scene/BaseScene.h"
#include "battle/rules/BattleCycle.h"
#include "battle/scene/IBattleScene.h"

class BattleCamera;
class BattleCommands;
class BattleEffects;
class BattleEnemyChange;
class BattleEvents;
class BattleLabels;
class BattleNumbers;
class BattlePanels;
class BattleSceneObject;
class BattleStaging;
class BattleTargets;
class Btl_BG;
class Btl_Cmd;
class Btl_Escape;
class Btl_Log;
class Btl_Lose;
class Btl_Option;
class Btl_Order;
class Btl_Skl;
class Btl_Tutorial;
class ResultUIController;

/// Runs a battle: it steps the turn states, holds each change of state back until the staging has been seen, and
/// leaves the scene at the end. Everything else is done by the components beside it on the scene's object and by the
/// widgets below, which it hands out. The encounter comes from UserCacheManager.
class BattleScene : public BaseScene, public BattleCycle, public IBattleScene {
public:
    // The components on the scene's object

    BattleStaging& Staging() const { return *m_staging; }
    BattleEffects& Effects() const { return *m_effects; }
    BattleNumbers& Numbers() const { return *m_numbers; }
    BattleCamera& Camera() const { return *m_camera; }
    BattleLabels& Labels() const { return *m_labels; }
    BattlePanels& Panels() const { return *m_panels; }
    BattleCommands& Commands() const { return *m_commands; }
    BattleTargets& Targets() const { return *m_targets; }
    BattleEvents& Events() const { return *m_events; }
    BattleEnemyChange& EnemyChange() const { return *m_enemy_change; }

    // The widgets

    Btl_BG& BG() const { return *m_bg_ctrl; }
    Btl_Order& Order() const { return *m_order_ctrl; }
    Btl_Log& Log() const { return *m_log_ctrl; }
    Btl_Cmd& Cmd() const { return *m_cmd_ctrl; }
    Btl_Option& Option() const { return *m_option_ctrl; }
    Btl_Skl& Skl() const { return *m_skl_ctrl; }
    Btl_Escape& Escape() const { return *m_esc_ctrl; }
    const BattleSceneObject& Settings() const { return *m_self; }
    Object& GetBackBtn() const { return *m_back_btn; }
    void SetBackBtnEnable(bool _enable) { m_back_btn->SetActive(_enable); }

    /// Returns true in the battle against the boss of a dungeon floor.
    static bool IsRogueBoss();

    // Turn states

    int GetTurnState() const { return m_turn_state; }
    /// Returns the state in which the latest request was made.
    int GetTurnPrevState() const { return m_turn_prev_state; }
    /// Enters a state, by way of `TURN_VIEW` while queued view commands have to be waited for.
    void RequestTurnChange(int _turn, bool _skip_buf = false) override;
    /// Ends `TURN_VIEW`. Bombs that were brought forward go off here.
    void RequestTurnChangePrev();
    /// Returns whether the opening is still holding the rules' records back.
    bool IsFirstProc() const { return m_cmd_first_proc; }
    /// Runs the end scripts and goes on to the result screen.
    void RequestChangeProcResult();
    /// Fades to black and returns to the field.
    void RequestChangeProcBattleEnd();

    // Speed

    /// Returns the number that divides the times of panels, fades, zooms and waits.
    float GetBtlSpd() const override;
    /// Returns the factor on the play speed of effects; with `_need_def`, that of the normal setting.
    float GetBtlSpd_Eff(bool _need_def = false) const;
    /// Returns the play speed of bodies.
    float GetBtlSpd_Chr_Eff() const;
    /// Returns the player's setting: 0 is normal, 1 fast.
    int GetBtlSpdCnt() const { return m_btl_spd_cnt; }
    void NextBtlSpd();

    // Exits

    void GotoTitle();
    /// Starts the same battle again.
    void GotoBtl();
    /// Stops the battle and opens nothing. There is no menu in battle, so no screen offers this exit.
    void GotoMenu();
    Task ChangeTitleScene() override;
    bool RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) override;

    // BattleRules

    void TurnCalc_ViewProc() override;
    int CalcSkl_EvtSet(int _id, int _p, eEvt _e) override;
    void CalcSkl_EvtPlay() override;
    int ActView_Reserve() override;
    bool ViewCtrl_Eff_RegisterInLoading(int _eff_id) override;
    void AlyUI_QueueSPGauge(int _aly_p, int _from, int _to, int _max) override;
    void EnyUI_QueueShow(int _eny_p) override;
    void Skl_RememberPick(int _skl_grp, int _skl_id) override;

    // IBattleScene

    BattleRules& Rules() override { return *this; }
    void TurnChange_Win(bool _psv_set) override { BattleCycle::TurnChange_Win(_psv_set); }
    void TurnChange_Lose(bool _psv_set) override { BattleCycle::TurnChange_Lose(_psv_set); }
    void SetWaitEvent(float _time) override;
    int EvtKeep_Register(int _type, int _id, bool _is_aly, int _chr_p, int _chain_p) override;
    void HP_Show(bool _is_aly, int _p, int _hp) override;
    void HP_ShowMax(bool _is_aly, int _p) override;
    void SP_Show(bool _is_aly, int _p) override;
    void SetChrAlpha(bool _is_aly, int _p, float _alpha) override;
    void ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _in_view) override;
    void EnyChange_Start(int _p, int _id) override;
    void EnyChange_SetAft(eEnyChange_Aft _e, int _id) override;
    void LastBoss_Setup(int _id, int _next_id) override;
    std::optional<sSpeaker> FindSpeaker(bool _is_aly, bool _by_id, int _tgt, bool _or_first_alive) override;
    void ViewCtrl_Num_Proc(int _entry_id) override;
    void ViewCtrl_Eff_Play(int _entry_id) override;
    void Shake_Proc(int _level) override;
    void Pinchi_RequestProc(int _level, int _tgt, Vec3 _pos) override;

    /// The rows of the encounter's area (-1 when a script began the battle) and of its party of enemies.
    int m_encnt_list_id = -1, m_encnt_tbl_id = -1;

    std::shared_ptr<BattleSceneObject> m_self;
    Ref<Object> m_back_btn;
    Ref<Btl_BG> m_bg_ctrl;
    Ref<Btl_Order> m_order_ctrl;
    Ref<Btl_Log> m_log_ctrl;
    Ref<Btl_Cmd> m_cmd_ctrl;
    Ref<Btl_Option> m_option_ctrl;
    Ref<Btl_Skl> m_skl_ctrl;
    Ref<Btl_Escape> m_esc_ctrl;
    Ref<Btl_Lose> m_lose_ctrl;
    Ref<Btl_Tutorial> m_tuto_ctrl;
    Ref<ResultUIController> m_result_ctrl;
    FIELDS(m_self, m_back_btn, m_bg_ctrl, m_order_ctrl, m_log_ctrl, m_cmd_ctrl, m_option_ctrl, m_skl_ctrl, m_esc_ctrl,
           m_lose_ctrl, m_tuto_ctrl, m_result_ctrl)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnStep() override;
    void OnDestroy() override;

private:
    // BattleCycle
    void OnCountersMoved() override;
    void OnActorFound() override;
    void OnTurnGot() override;
    void OnSPRegained(int _from, int _amount) override;
    void OnReaction() override;
    void OnTurnEnded() override;
    void OnBufsChanged(const Chr_Root& _chr) override;
    bool IsResultSkipped() const override;

    void StepState();
    void EnterState(int _turn);
    void TurnView();

    // Set-up
    void TurnCreateUI();
    void CreateAllies();
    void CreateEnemies();
    int GetBackgroundID() const;
    void TurnInitialize();
    void Cmd_Init_PrevTurn();
    void Cmd_Prev_Turn();

    // Exits
    void TurnBtlEnd();
    void Leave(TaskFactory _job, int _step_cnt);
    Task ChangeMapScene();
    Task ChangeBtlScene();
    Task ChangeMenuScene();

    Ref<BattleStaging> m_staging;
    Ref<BattleEffects> m_effects;
    Ref<BattleNumbers> m_numbers;
    Ref<BattleCamera> m_camera;
    Ref<BattleLabels> m_labels;
    Ref<BattlePanels> m_panels;
    Ref<BattleCommands> m_commands;
    Ref<BattleTargets> m_targets;
    Ref<BattleEvents> m_events;
    Ref<BattleEnemyChange> m_enemy_change;

    int m_turn_prev_state = TURN_CREATE_UI, m_turn_next_state = TURN_CREATE_UI;
    /// A request that waits until the playback has loaded its effects.
    bool m_act_entry_wait = false;
    int m_act_entry_wait_after_turn = -1;
    bool m_cmd_first_proc = false;
    int m_btl_spd_cnt = 0;
};
