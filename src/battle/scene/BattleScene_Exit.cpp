// The ways out of a battle. Each is a loading job, and touches no member once the scene has changed.

#include "app/audio/AudioManager.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/LoadingManager.h"
#include "app/services/AdvertManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/event/BattleEvents.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/TimedChange.h"
#include "platform/scene/Scenes.h"
#include "savedata/SaveDataManager.h"

namespace {

/// The steps that each job counts on the loading gauge.
constexpr int MAP_STEP_CNT = 17, TITLE_STEP_CNT = 2, RETRY_STEP_CNT = 1, MENU_STEP_CNT = 1;
constexpr float BTL_END_FADE_OUT_TIME = 0.5f, RETRY_FADE_TIME = 0.1f;

}  // namespace

void BattleScene::RequestChangeProcResult() {
    // False picks the end scripts; Cmd_Init_PrevTurn passes true for the begin scripts. They come
    // before the request, which looks at the staging when it decides whether to hold the turn.
    Events().PlayEncounterScripts(false);
    RequestTurnChange(TURN_RESULT_PROC);
}

void BattleScene::RequestChangeProcBattleEnd() {
    // Queued before the request, so that the request finds the staging holding the turn and
    // TURN_FINISH waits for the fade. At normal speed it takes 0.5 / 3, about 0.17 s.
    Staging().Add(VIEW_BLOCKING).Fad_In(BTL_END_FADE_OUT_TIME / GetBtlSpd(), FadeManager::NIGHT);
    RequestTurnChange(TURN_FINISH);
}

// The common path of the exits started from here. The state is set first, so OnStep does nothing
// more while the job runs and the exit can't be started twice.
void BattleScene::Leave(TaskFactory _job, int _step_cnt) {
    EnterState(TURN_FINISH_AFTER);
    StartJob(std::move(_job), _step_cnt, true);
}

void BattleScene::TurnBtlEnd() {
    // The state stays TURN_FINISH while this check holds, so the method is called again in the
    // next frame.
    if (AdvertManager::Instance()->Check_Advert_ViewFlag()) return;
    Panels().AlyUI_SetAlpha(0);
    Leave([this] { return ChangeMapScene(); }, MAP_STEP_CNT);
}

void BattleScene::GotoTitle() {
    Leave([this] { return ChangeTitleScene(); }, TITLE_STEP_CNT);
}

void BattleScene::GotoBtl() {
    // A static flag, so it outlives this scene and is still set when the new battle is created.
    UserCacheManager::m_encnt_eny_id_use = true;
    Leave([this] { return ChangeBtlScene(); }, RETRY_STEP_CNT);
}

void BattleScene::GotoMenu() {
    Leave([this] { return ChangeMenuScene(); }, MENU_STEP_CNT);
}

// The caller's step count is ignored in favour of this scene's own. If the base refuses, the turn
// state is kept and the battle goes on.
bool BattleScene::RevertToTitleScene(TaskFactory _func, int, eEffectCtrl _eff_ctrl) {
    if (!BaseScene::RevertToTitleScene(std::move(_func), TITLE_STEP_CNT, _eff_ctrl)) return false;
    EnterState(TURN_FINISH_AFTER);
    return true;
}

Task BattleScene::ChangeMapScene() {
    EventManager::Instance()->Btl_ClearEf();
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    LoadDataManager::Instance()->Map_StopBGM();
    HukidashiManager::Instance()->RemoveForciblyAll();
    // The speed is a member of this scene, so it has to be saved before the scene change below.
    SaveDataManager::Instance()->Sys_SetBtlSpd(m_btl_spd_cnt);
    LoadingManager::CountStep();
    co_yield -1;

    co_await ChangeScene_Async(eUserSceneKind::Map, SceneMode::Single);
    while (!MapScene::Current()) co_yield -1;
    LoadingManager::CountStep();
    co_await MapScene::Current()->Load_MapData(UserCacheManager::m_map_name, -1, true, false, nullptr, true);
}

/// Reading the last save back discards everything that the battle has changed.
Task BattleScene::ChangeTitleScene() {
    EventManager::Instance()->Btl_ClearEf();
    co_await BaseScene::ChangeTitleScene();
    SaveDataManager& save = *SaveDataManager::Instance();
    save.SaveLoadProc(false, save.GetContinueFile());
    co_yield -1;
    co_await OpenTitle_Async();
}

/// The win flags stay: a script on the field may have stored them, and they hold when the second try wins.
Task BattleScene::ChangeBtlScene() {
    // The mute is lifted by TurnInitialize of the new battle, once its loading is done.
    AudioManager::Instance()->SE_SetMuteRoot(true);
    AudioManager::Instance()->BGM_Stop();
    FadeManager::Instance()->FadeOut(RETRY_FADE_TIME, nullptr, FadeManager::NIGHT);
    // Waits as long as the fade takes, so that the scene is not replaced in the middle of it.
    co_await WaitSeconds(RETRY_FADE_TIME);
    co_await ChangeScene_Async(eUserSceneKind::Battle, SceneMode::Single);
    // The music was stopped above and starts again when the new scene is there.
    LoadDataManager::Instance()->Encnt_Tbl_BtlBgmPlay();
}

Task BattleScene::ChangeMenuScene() { co_yield -1; }
