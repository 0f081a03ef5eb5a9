#pragma once

#include "ui/button/Btn_Default.h"
#include "ui/button/IBtnGroup.h"

class Graphic;
class Text;
class UIRect;

/// A tab. When pushed it grows and overlaps its neighbours, and the others of its group are pulled back.
/// It writes the latch at the press, not after its animation. Within three frames only the first press on any tab
/// counts.
class Btn_Tab : public Btn_Default, public IBtnGroup {
public:
    bool m_first_push = false;  ///< begins pushed
    bool m_skip_align = false;  ///< keeps its place among its neighbours
    Ref<UIRect> m_icon;
    Ref<Text> m_text;
    Ref<Graphic> m_shade;  ///< visible while it is pulled back

    void ButtonProc() override;
    /// Pushes the tab without a sound: for a screen's first tab, and for the shoulder keys.
    void BtnProcCancelSE();
    /// Pushes the tab with its sound, but does not write the latch.
    void BtnProc_SkipEvt();
    /// Turns off the animation and the limit on repeated presses.
    void SetSkipTime(bool _skip) { m_skip_time = _skip; }
    /// Call it when the frame counter wraps to 0.
    static void ResetProcFrame() { s_next_frame = SKIP_FRAME; }

    void SetPullAnim(std::function<void()> _func) override { m_func_pull = std::move(_func); }
    void RunPullAnim() override;
    void SetFuncAlign(std::function<void()> _func) override { m_func_align = std::move(_func); }
    void RunFuncAlign() override { Owner().SetFirst(); }
    FIELDS(m_first_push, m_skip_align)
    OPTIONAL(m_icon, m_text, m_shade)

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    void Push(bool _write);
    Task Move_Async(bool _push, bool _write);
    void SetAlign();
    void SetExtendAction(bool _extend, float _rate, bool _initialize);
    void SetHeight(float _height);

    static constexpr int SKIP_FRAME = 3;
    static inline int s_next_frame = 0;  // the first frame in which a press counts again

    TaskRef m_push, m_pull;
    std::function<void()> m_func_pull, m_func_align;
    bool m_skip_time = false;
};
