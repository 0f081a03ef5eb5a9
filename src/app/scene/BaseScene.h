#pragma once

#include <functional>

#include "app/scene/eUserSceneKind.h"
#include "effects/EffectEnums.h"
#include "platform/object/Component.h"

class LoadingManager;
enum class SceneMode;

/// Base class of the component that runs a scene. Its step begins with `if (IsNowSceneChange()) return;`, and
/// overridden hooks must call the base's.
/// Returning to the title is a loading job. Start it with RequestChangeTitleScene, or ask for it with
/// RevertToTitleScene_Entry; the scene then starts it in its next RevertToTitleScene.
class BaseScene : public Component {
public:
    using TaskFactory = std::function<Task()>;

    /// Returns true until the scene change and loading job that opened this scene have ended. Later jobs are ignored.
    bool IsNowSceneChange();
    bool CheckBackToTitleScene() const { return false; }

    /// Starts the return to the title. `_func` is the scene's own ChangeTitleScene, `_cnt` its number of steps.
    virtual void RequestChangeTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl);
    /// Fades to black and stops everything that would show or sound on the title. Overrides continue from there.
    virtual Task ChangeTitleScene();
    virtual void RevertToTitleScene_Entry();
    /// Starts the return to the title if it was asked for. Returns false otherwise.
    virtual bool RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl);
    bool GetRevert() const { return m_revert_to_title_enable; }

    eUserSceneKind SelfKind = eUserSceneKind::Logo;
    FIELDS(SelfKind)

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnFocus(bool _focus) override;
    virtual void Resume() {}

    /// Forwards to LoadingManager::StartJob.
    static void StartJob(TaskFactory _func, int _cnt, bool _gauge_enable, bool _skip_after_hide = false);
    /// Changes the scene, counting as one step of the surrounding loading job.
    static Task ChangeScene_Async(eUserSceneKind _kind, SceneMode _mode);
    /// Opens the title scene. Every ChangeTitleScene ends with it.
    static Task OpenTitle_Async();

    int m_turn_state = 0;

private:
    bool m_check_scene_change = false;
    Ref<LoadingManager> m_load_ctrl;
    eEffectCtrl m_eff_ctrl = eEffectCtrl::Title;
    bool m_revert_to_title_entry = false, m_revert_to_title_enable = false;
};
