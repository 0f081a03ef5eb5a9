#pragma once

#include "ui/button/Btn_Default.h"
#include "ui/button/IBtnGroup.h"

class Parent_BtnScroll;

/// Grows when it is pressed and stays so until another of its group is. It writes the latch when fully grown, and moves
/// the guide of the Parent_BtnScroll above it to itself.
class Btn_ExtendHold : public Btn_Default, public IBtnGroup {
public:
    static constexpr Vec2 EXTEND_SCALE{1.15f, 1.125f};
    static constexpr float MOVE_TIME = 0.05f;

    void ButtonProc() override;
    /// Shows the button as pushed, without a sound and without writing the latch.
    void RequestStatePush(bool _skip_anim);

    void SetPullAnim(std::function<void()> _func) override { m_func_pull = std::move(_func); }
    void RunPullAnim() override;
    void SetFuncAlign(std::function<void()>) override {}
    void RunFuncAlign() override {}

protected:
    void OnCreate() override;
    void OnDisable() override { m_task.Stop(); }

private:
    Task Scale_Async(Vec2 _to, bool _write);
    void MoveGuide(bool _skip_anim);

    Ref<Parent_BtnScroll> m_ctrl;
    TaskRef m_task;
    std::function<void()> m_func_pull;
    Vec2 m_init_scale{1, 1};
};
