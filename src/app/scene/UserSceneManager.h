#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "app/scene/BaseScene.h"

/// Knows the open scenes, and is the only one who opens and closes them.
/// A scene changes within a loading job (LoadingManager), which outlives the scene that started it.
class UserSceneManager : public SingletonBehaviour<UserSceneManager> {
public:
    void Register(BaseScene& _scene, eUserSceneKind _kind);
    void Remove(BaseScene& _scene);
    /// The scene that was opened last, if it is a T; else null.
    template <class T>
    T* GetScene() const {
        return m_scene_list.empty() ? nullptr : dynamic_cast<T*>(m_scene_list.back().Get());
    }
    eUserSceneKind GetNowOpenScene() const { return m_now_open_scene; }

    /// Ends when the new scene may come to life, which it does a frame later. With `_skip_after_end` the change goes on
    /// for those who ask.
    Task ChangeSceneAsync(eUserSceneKind _e, bool _skip_after_end, SceneMode _mode);
    Task UnloadSceneAsync(eUserSceneKind _e, bool _skip_after_end);
    bool IsNowSceneChange() const { return m_is_now_change; }

private:
    std::vector<Ref<BaseScene>> m_scene_list;  // in the order of their opening
    eUserSceneKind m_now_open_scene = eUserSceneKind::Logo;
    bool m_is_now_change = false;
};
