/*
 * Enters a scene in the list of open scenes and carries out its return to the title. The return
 * runs as a loading job: RequestChangeTitleScene stores the effect setting and starts the job, and
 * ChangeTitleScene reads that setting when it clears the effects. A return that is only asked for
 * passes through two flags. The first is set by RevertToTitleScene_Entry and used up by
 * RevertToTitleScene, which sets the second for GetRevert.
 */
#include "app/scene/BaseScene.h"

#include "app/audio/AudioManager.h"
#include "app/base/Util_Game.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/Clock.h"
#include "platform/scene/Scenes.h"
#include "ui/UIManager.h"

COMPONENT(BaseScene)

namespace {

constexpr float BLACK_TIME = 0.1f;

}  // namespace

void BaseScene::OnCreate() {
    if (UserSceneManager* scenes = UserSceneManager::Instance()) scenes->Register(*this, SelfKind);
}

void BaseScene::OnDestroy() {
    if (UserSceneManager* scenes = UserSceneManager::Instance()) scenes->Remove(*this);
}

void BaseScene::OnFocus(bool _focus) {
    if (_focus) Resume();
}

bool BaseScene::IsNowSceneChange() {
    if (m_check_scene_change) return false;
    if (UserSceneManager::Instance()->IsNowSceneChange()) return true;
    if (!m_load_ctrl) m_load_ctrl = Util_Game::GetSingletonObjectComponent<LoadingManager>();
    if (m_load_ctrl && m_load_ctrl->IsNowLoading()) return true;
    // Latches the result, so that later jobs no longer hold up the scene. This call still returns
    // true; the scene's own step gets through from the next call on.
    m_check_scene_change = true;
    m_load_ctrl = nullptr;
    return true;
}

void BaseScene::StartJob(TaskFactory _func, int _cnt, bool _gauge_enable, bool _skip_after_hide) {
    auto* loading = Util_Game::GetSingletonObjectComponent<LoadingManager>();
    loading->StartJob(std::move(_func), _cnt, _gauge_enable, _skip_after_hide);
}

void BaseScene::RequestChangeTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) {
    m_eff_ctrl = _eff_ctrl;  // the job's first step may run within the next line
    StartJob(std::move(_func), _cnt, true);
}

Task BaseScene::ChangeTitleScene() {
    FadeManager::Instance()->FadeOut(BLACK_TIME, nullptr, FadeManager::NIGHT);
    AudioManager::Instance()->BGM_Stop();
    MapScene::Light_Destroy();
    HukidashiManager::Instance()->RemoveForciblyAll();
    SpriteEffectManager::Instance()->DataClear(m_eff_ctrl);
    CharacterManager::Instance()->AllDestroyRootObject();
    LoadDataManager::Instance()->Release();
    LoadingManager::CountStep();
    // Waits out the fade started above. The -1 reports no fraction, so the gauge rests at the step
    // just counted.
    for (const double end = Clock::Now() + BLACK_TIME; Clock::Now() <= end;) co_yield -1;
}

void BaseScene::RevertToTitleScene_Entry() {
    m_revert_to_title_entry = true;
    UIManager* ui = UIManager::Instance();
    if (ui->SysMes_IsEnabled()) ui->SysMes_Finish(false, false);
}

bool BaseScene::RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) {
    if (!m_revert_to_title_entry) return false;
    // Cleared before the job starts, so that a scene calling this repeatedly starts one job per
    // request.
    m_revert_to_title_entry = false;
    m_revert_to_title_enable = true;
    EventManager::Instance()->DeleteAllEventer();
    RequestChangeTitleScene(std::move(_func), _cnt, _eff_ctrl);
    return true;
}

Task BaseScene::ChangeScene_Async(eUserSceneKind _kind, SceneMode _mode) {
    co_await UserSceneManager::Instance()->ChangeSceneAsync(_kind, false, _mode);
    // Counted only once the change is complete, because the fractions yielded during it belong to
    // the step still in progress.
    LoadingManager::CountStep();
}

Task BaseScene::OpenTitle_Async() {
    co_await ChangeScene_Async(eUserSceneKind::Title, SceneMode::Single);
    // Runs after the load, so it also removes eventers added since RevertToTitleScene cleared
    // them.
    EventManager::Instance()->DeleteAllEventer();
}
