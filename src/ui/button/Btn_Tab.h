#pragma once

#include "ui/button/Btn_Default.h"
#include "ui/button/IBtnGroup.h"

class Graphic;
class Text;
class UIRect;

/// A tab: pushed it grows, lies over its neighbours, and the others of its group are pulled back.
/// It writes at the press, not after its movement. Of presses on any tabs in three frames only the first counts.
class Btn_Tab : public Btn_Default, public IBtnGroup {
public:
    bool m_first_push = false;  ///< begins pushed
    bool m_skip_align = false;  ///< keeps its place among its neighbours
    Ref<UIRect> m_icon;
    Ref<Text> m_text;
    Ref<Graphic> m_shade;  ///< seen while it is pulled

    void ButtonProc() override;
    void BtnProcCancelSE();  ///< for the tab that a screen begins with, and for shoulder keys
    void BtnProc_SkipEvt();  ///< looks and sounds pushed, but writes nothing
    void SetSkipTime(bool _skip) { m_skip_time = _skip; }        ///< at once, and however often
    static void ResetProcFrame() { s_next_frame = SKIP_FRAME; }  ///< the frame counter began anew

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
    static inline int s_next_frame = 0;  // in which a press counts again

    TaskRef m_push, m_pull;
    std::function<void()> m_func_pull, m_func_align;
    bool m_skip_time = false;
};
