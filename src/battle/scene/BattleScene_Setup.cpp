// How a battle opens.

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/command/Btl_Tutorial.h"
#include "battle/scene/event/BattleEnemyChange.h"
#include "battle/scene/event/BattleEvents.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/Btl_BG.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/BattleMembers.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

/// Saved speed settings from this one on are not accepted.
constexpr int CMD_SPD_BTN_MAX_LENGTH = 3;
// The times below are divided by the battle speed where they are used, so 0.2 s takes about 0.07 s
// at normal.
constexpr float FILTER_INIT_ALPHA = 0.8f;
constexpr float INIT_FADE_OUT_TIME = 0.2f, ENY_UI_FADE_IN_TIME = 0.2f;
constexpr float OPT_SHOW_TIME = 0.2f, ORD_UI_FADE_IN_TIME = 0.3f;
constexpr float ALY_UI_MOVE_SHOW_TIME = 0.25f, ALY_UI_MOVE_SHOW_DELAY = 0.1f;

}  // namespace

// Input is switched off here and comes back in Cmd_Init_PrevTurn, so presses during loading and
// the opening fade do nothing.
void BattleScene::OnStart() {
    UIManager::Instance()->SetEventSystemEnable(false);
    SaveDataManager::Instance()->ItemEff_SetNeedUpd();

    // Scripts ask these flags who takes part.
    EventManager& events = *EventManager::Instance();
    // The whole range is cleared before the members' flags are set, so nobody from an earlier
    // battle still counts as present. The end flag itself is not cleared.
    for (int flag = ConstantName::FLG_BTL_START; flag < ConstantName::FLG_BTL_END; ++flag) events.ms_EV_EF_OFF(flag);
    for (const int id : GetBattleMembers()) events.ms_EV_EF_ON(ConstantName::FLG_BTL_ALY_ENTRY + id);
    events.Talk_ResetHoldList();
    LoadDataManager::Instance()->ChrSkl_UpdLearn();
}

// Builds the battle in one go. While party figures still have to be loaded it returns without a
// request, so it is called again each frame; what stands before that check must bear repeating.
void BattleScene::TurnCreateUI() {
    UIManager::Instance()->SetEventSystemEnable(false);
    // Whoever joined a moment ago has no figure for the panels yet.
    if (UserCacheManager& cache = *UserCacheManager::Instance(); cache.PartyXmls_IsNeedLoad())
        return cache.PartyXmls_Load();
    const int speed = SaveDataManager::Instance()->Sys_GetBtlSpd();
    // Accepts 0 to 2; a saved -1 or 3 falls back to 0, the normal speed.
    m_btl_spd_cnt = speed >= 0 && speed < CMD_SPD_BTN_MAX_LENGTH ? speed : 0;
    m_encnt_list_id = UserCacheManager::m_encnt_list_p;
    m_encnt_tbl_id = UserCacheManager::m_encnt_tbl_p;

    CalcTgt_Initialize();
    BG().SetFilterDark(false, FILTER_INIT_ALPHA);
    BG().BG_Load(GetBackgroundID());
    // Allies and enemies are created before the order display, the log, the commands and the
    // targets are initialised, so these can rely on the combatants being there.
    CreateAllies();
    CreateEnemies();
    Order().Initialize();
    Log().Initialize();
    Commands().Initialize();
    Targets().Initialize();
    // The loads started above are still running. The next three states wait for them before
    // TurnInitialize uses the results.
    RequestTurnChange(TURN_BG_EFF_LOAD_WAIT);
}

bool BattleScene::IsRogueBoss() {
    return SaveDataManager::Instance()->Rogue_IsEnable() && UserCacheManager::m_encnt_rogue_boss;
}

// The party's own background comes first, then that of the area, then 0. If the party's row gives
// -1 and the area's gives 7, the result is 7; in a battle begun by a script there is no area, so
// it is 0.
int BattleScene::GetBackgroundID() const {
    const LoadDataManager& data = *LoadDataManager::Instance();
    int id = data.Encnt_Tbl_GetBtlBG(m_encnt_tbl_id);
    if (id < 0 && m_encnt_list_id >= 0) id = data.Encnt_List_GetBtlBg(m_encnt_list_id);
    return std::max(id, 0);
}

void BattleScene::CreateAllies() {
    Aly_Create(GetBattleMembers());
    // Loaded now, these sheets do not hold up the first blow and the first critical hit.
    Effects().ViewCtrl_Eff_RegisterInLoading(ConstantName::EFF_CR_NORMAL);
    // Each ally's normal attack effect is registered along with its body, and
    // TURN_ENY_EFF_LOAD_WAIT later waits for the registered effects.
    for (const auto& ally : m_alys) {
        Effects().ViewCtrl_Eff_RegisterInLoading(LoadDataManager::Instance()->Skl_GetEffID(ally->Skl_GetNormalID()));
        Effects().AlyEffLoad(ally->m_chr_p, ally->GetID());
    }
    Panels().Aly_CreateUI();
}

void BattleScene::CreateEnemies() {
    const SaveDataManager& save = *SaveDataManager::Instance();
    // A reference to the cache's static array: the boss ids are written straight into it, and
    // Eny_Create reads it as it stands after either branch.
    std::array<int, ENY_MAX>& ids = UserCacheManager::m_encnt_eny_ids;
    if (IsRogueBoss()) {
        for (int p = 0; p < ENY_MAX; ++p) ids[p] = save.Rogue_GetBossID(p);
    } else {
        LoadDataManager::Instance()->Encnt_Tbl_GetEnyIDs(m_encnt_tbl_id);
    }
    Eny_Create(ids);
    for (const auto& enemy : m_enys) {
        Effects().EnyEffLoad(enemy->m_chr_p, enemy->GetID());
        // What an enemy change needs is registered while the battle loads, but only if a boss
        // takes part.
        if (LoadDataManager::Instance()->Eny_IsBoss(enemy->GetID())) EnemyChange().RegisterInLoading();
    }
    Panels().Eny_CreateUI();
}

// Reached when all bodies have loaded. It puts them on screen, fits the layout to the camera and
// queues the opening.
void BattleScene::TurnInitialize() {
    AudioManager::Instance()->SE_SetMuteRoot(false);
    // From here TurnCalc_ViewProc does nothing until Cmd_Init_PrevTurn clears the flag.
    m_cmd_first_proc = true;
    for (const auto& ally : m_alys) Effects().SetAlyEffect(ally->m_chr_p);
    for (const auto& enemy : m_enys) {
        Effects().SetEnyEffect(enemy->m_chr_p);
        LoadDataManager::Instance()->Eny_ReleaseMonsterAlbum(enemy->GetID());
    }
    // Narrow pictures shrink the sides and wide ones never enlarge them: an aspect of 0.75 gives
    // 0.75, and 1.78 gives 1.
    const float side_scale = std::min(1.0f, Camera().GetAspect());
    Panels().SetSideScale(side_scale);
    BG().SetSideScale(side_scale);
    Camera().Camera_Initialize();
    Effects().Eny_RequestOrder(-1);

    const float speed = GetBtlSpd();
    // The order of these four matters. The enemies' panels are hidden with a time of 0 before the
    // picture fades in, and are shown by the command behind the blocking fade.
    Staging().Add(VIEW_ALONGSIDE).EneUI_Hide(0);
    Staging().Add(VIEW_ALONGSIDE).Pinchi_Update(Settings().InitZoomTime / speed, {.m_rate = 1});
    Staging().Add(VIEW_BLOCKING).Fad_Out(INIT_FADE_OUT_TIME / speed, FadeManager::NIGHT);
    Staging().Add(VIEW_ALONGSIDE).EneUI_Show(ENY_UI_FADE_IN_TIME / speed);
    // An index of 0 or more means that a quest enemy was found, and its effect is shown before the
    // begin scripts.
    RequestTurnChange(Events().FindQuestEnemy() >= 0 ? TURN_QUEST_EFF_INIT : TURN_CMD_INIT_PREV);
}

/// Runs the begin scripts and brings in the player's panels.
void BattleScene::Cmd_Init_PrevTurn() {
    Events().PlayEncounterScripts(true);
    UIManager::Instance()->SetEventSystemEnable(true);

    const float speed = GetBtlSpd();
    Staging().Add(VIEW_BLOCKING).Option_FadIn(OPT_SHOW_TIME / speed);
    Staging().Add(VIEW_ALONGSIDE).OrderUI_FadIn(ORD_UI_FADE_IN_TIME / speed);
    // At normal speed the move takes about 0.08 s after a delay of about 0.03 s.
    Staging().Add(VIEW_BLOCKING).AlyUIRoot_ShowMove(ALY_UI_MOVE_SHOW_TIME / speed, ALY_UI_MOVE_SHOW_DELAY / speed);
    // Cleared before the request, so that records the rules make from here on reach the staging
    // directly.
    m_cmd_first_proc = false;
    RequestTurnChange(TURN_CMD_INIT_ALY);
}

/// Shows what the opening's passives have done, before the first turn.
void BattleScene::Cmd_Prev_Turn() {
    // Comes before the request, so that what the records put on the staging can hold back the
    // tutorial or the first turn.
    Staging().ViewCtrl_Proc();
    RequestTurnChange(Btl_Tutorial::IsNeed() ? TURN_TUTORIAL : TURN_CALC_ORDER);
}
