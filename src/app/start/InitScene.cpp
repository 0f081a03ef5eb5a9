/*
 * Runs the start-up work as one loading job and opens the title at its end. ChangeScene preloads
 * the groups, requests the shared assets, creates the managers, fills the master tables and reads
 * the last save. The order matters, as the later stages use managers that ManagerLoading has
 * added. The job's functions are static and so need no scene object while they run.
 */
#include "app/start/InitScene.h"

#include "app/base/AssetObjectList.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/FPSManager.h"
#include "app/scene/LoadingManager.h"
#include "app/services/LocalNotification.h"
#include "app/start/AA_SizeList.h"
#include "effects/FadeManager.h"
#include "effects/FlashManager.h"
#include "effects/MaterialManager.h"
#include "effects/ShaderBinderManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/route/AStar.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/AssetGroups.h"
#include "platform/scene/Scenes.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/TouchManager.h"

COMPONENT(InitScene)

namespace {

constexpr int STEP_CNT = 75;  // 68 are counted; the gauge jumps to its end with the last one

// The fold adds the managers from left to right within one frame, so their order in the list is
// the order of their creation.
template <class... Managers>
void AddManagers() {
    Object& root = *Util_Game::GetSingletonObjectRoot();
    (root.Add<Managers>(), ...);
}

}  // namespace

Task InitScene::Proc_Async() {
    while (IsNowSceneChange()) co_yield -1;
    StartJob(ChangeScene, STEP_CNT, true);
}

Task InitScene::ChangeScene() {
    // The groups load one after another and count one step each, ten in all.
    for (const char* label : AA_SizeList::LABEL_LIST) {
        const GroupLoad load = AssetGroups::Preload(label);
        while (!load.Done()) co_yield -1;
        LoadingManager::CountStep();
    }
    co_yield -1;  // yielding lets the gauge show each stage
    const Ref<AssetObjectList> assets = Util_Game::GetAssetObjectList();
    assets->RequestLoad();
    LoadingManager::CountStep();
    co_yield -1;
    co_await ManagerLoading();
    co_await LoadDataManager::Instance()->AllLoading();
    co_yield -1;
    // The assets are held until both the managers and the tables have loaded.
    assets->RequestDestroy();
    LoadingManager::CountStep();  // all shaders are compiled when the program starts

    SaveDataManager& save = *SaveDataManager::Instance();
    save.Priv_Initialize(false);
    // The load has to follow Priv_Initialize, which could otherwise undo what was read.
    save.SaveLoadProc(false, save.GetContinueFile());  // the title's "continue" enters it
    LoadingManager::CountStep();
    co_yield -1;

    LocalNotification::NotificationOK();
    // FadeManager is added by ManagerLoading, so this can't move ahead of it.
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    co_await ChangeScene_Async(eUserSceneKind::Title, SceneMode::Single);
}

/// Creates the managers, one group per frame. Each reads its settings while it is being added.
Task InitScene::ManagerLoading() {
    // Each entry is a plain function pointer to one instance of AddManagers. Ten entries count ten
    // steps, so a new one also raises the number that STEP_CNT has to cover.
    constexpr void (*GROUPS[])() = {
        AddManagers<FPSManager>,
        AddManagers<EventManager>,
        AddManagers<TouchManager>,
        AddManagers<FadeManager>,
        AddManagers<LoadDataManager, UserCacheManager>,
        AddManagers<CharacterManager>,
        AddManagers<CharaLayerManager>,
        AddManagers<FlashManager>,
        AddManagers<SpriteEffectManager>,
        AddManagers<MaterialManager, ShaderBinder::ShaderBinderManager>,
    };
    for (const auto add : GROUPS) {
        add();
        LoadingManager::CountStep();
        co_yield -1;
    }
    // AStar comes after the loop and adds no step to the gauge.
    AddManagers<AStar>();
    UIManager::Instance()->UtilUI_LocaleSetup();
}
