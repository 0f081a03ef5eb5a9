/*
 * Keeps the list of open scenes and loads or unloads scenes by kind. Both operations set
 * m_is_now_change, then leave the waiting to WaitUntilReady, which yields fractions that a loading
 * job can show on its gauge.
 */
#include "app/scene/UserSceneManager.h"

#include "app/audio/AudioManager.h"
#include "platform/scene/Scenes.h"

COMPONENT(UserSceneManager)

namespace {

// Progress at which a load counts as ready. Fractions are scaled to it, so a progress of 0.45 is
// yielded as 0.5.
constexpr float WAITS_FOR_PERMISSION = 0.9f;

/// Yields the load's progress until it is ready, then lets it finish.
Task WaitUntilReady(SceneLoad load) {
    while (load.Progress() < WAITS_FOR_PERMISSION)
        co_yield std::clamp(load.Progress() / WAITS_FOR_PERMISSION, 0.0f, 1.0f);
    load.Allow();
}

}  // namespace

void UserSceneManager::Register(BaseScene& _scene, eUserSceneKind _kind) {
    // Registering a scene twice changes nothing, not even m_now_open_scene.
    if (std::ranges::find(m_scene_list, &_scene) != m_scene_list.end()) return;
    m_scene_list.push_back(_scene);
    m_now_open_scene = _kind;
}

void UserSceneManager::Remove(BaseScene& _scene) {
    std::erase_if(m_scene_list, [&](const Ref<BaseScene>& one) { return one == &_scene; });
}

Task UserSceneManager::ChangeSceneAsync(eUserSceneKind _e, bool _skip_after_end, SceneMode _mode) {
    if (AudioManager* audio = AudioManager::Instance()) audio->SE_AllStop(true);
    m_is_now_change = true;
    co_await WaitUntilReady(Scenes::Load(eUserSceneKindExtension::GetPath(_e), _mode));
    // With _skip_after_end the change still counts as running after the load, until a later call
    // ends with false.
    m_is_now_change = _skip_after_end;
}

Task UserSceneManager::UnloadSceneAsync(eUserSceneKind _e, bool _skip_after_end) {
    m_is_now_change = true;
    co_await WaitUntilReady(Scenes::Unload(eUserSceneKindExtension::GetPath(_e)));
    m_is_now_change = _skip_after_end;
}
