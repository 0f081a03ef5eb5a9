#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "app/scene/BaseScene.h"

/// Opens and closes all scenes, and knows which are open.
/// A scene changes within a loading job (LoadingManager), which outlives the scene that started it.
class UserSceneManager : public SingletonBehaviour<UserSceneManager> {
public:
    void Register(BaseScene& _scene, eUserSceneKind _kind);
    void Remove(BaseScene& _scene);
    /// Returns the scene that was opened last, if it is a T, or else null.
    template <class T>
    T* GetScene() const {
        return m_scene_list.empty() ? nullptr : dynamic_cast<T*>(m_scene_list.back().Get());
    }
    eUserSceneKind GetNowOpenScene() const { return m_now_open_scene; }

    /// Loads a scene, which starts one frame after this task ends. With `_skip_after_end`, IsNowSceneChange stays true.
    Task ChangeSceneAsync(eUserSceneKind _e, bool _skip_after_end, SceneMode _mode);
    Task UnloadSceneAsync(eUserSceneKind _e, bool _skip_after_end);
    bool IsNowSceneChange() const { return m_is_now_change; }

private:
    std::vector<Ref<BaseScene>> m_scene_list;  // in the order of their opening
    eUserSceneKind m_now_open_scene = eUserSceneKind::Logo;
    bool m_is_now_change = false;
};
