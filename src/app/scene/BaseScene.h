#pragma once

#include <functional>

#include "app/scene/eUserSceneKind.h"
#include "effects/EffectEnums.h"
#include "platform/object/Component.h"

class LoadingManager;
enum class SceneMode;

/// Base of the component that runs a scene. Its frame begins with `if (IsNowSceneChange()) return;`.
/// Derived hooks call the base's own.
///
/// The way back to the title is a loading job. Whoever has the scene at hand starts it with RequestChangeTitleScene;
/// others enter it with RevertToTitleScene_Entry, and the scene carries it out in its next RevertToTitleScene.
class BaseScene : public Component {
public:
    using TaskFactory = std::function<Task()>;

    /// True until the change that brought the scene in has ended, with its loading job. Later jobs don't count.
    bool IsNowSceneChange();
    bool CheckBackToTitleScene() const { return false; }

    /// `_func` is the scene's own ChangeTitleScene, `_cnt` the steps that it counts.
    virtual void RequestChangeTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl);
    /// Black, then everything ends that would show or sound on the title. Overrides go on from there.
    virtual Task ChangeTitleScene();
    virtual void RevertToTitleScene_Entry();
    /// False when nothing was entered.
    virtual bool RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl);
    bool GetRevert() const { return m_revert_to_title_enable; }

    eUserSceneKind SelfKind = eUserSceneKind::Logo;
    FIELDS(SelfKind)

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnFocus(bool _focus) override;
    virtual void Resume() {}

    /// As LoadingManager's.
    static void StartJob(TaskFactory _func, int _cnt, bool _gauge_enable, bool _skip_after_hide = false);
    /// A scene change that counts as one step of the loading job around it.
    static Task ChangeScene_Async(eUserSceneKind _kind, SceneMode _mode);
    /// What every ChangeTitleScene ends with.
    static Task OpenTitle_Async();

    int m_turn_state = 0;

private:
    bool m_check_scene_change = false;
    Ref<LoadingManager> m_load_ctrl;
    eEffectCtrl m_eff_ctrl = eEffectCtrl::Title;
    bool m_revert_to_title_entry = false, m_revert_to_title_enable = false;
};
