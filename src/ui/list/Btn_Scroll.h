#pragma once

#include "ui/button/Btn_Default.h"

class Button;
class Parent_BtnScroll;
class UIRect;

/// A cell of a list. Its index in the data, m_self_p, and its select index change while the list scrolls.
/// A press selects it, and the list's guide glides there. It must be below a Parent_BtnScroll.
class Btn_Scroll : public Btn_Default {
public:
    int m_self_p = -1;
    bool m_skip_cursor_anim = false;  ///< the guide jumps

    void ButtonProc() override;
    UIRect& GetRect() const;
    Button* GetBtn() const;
    Ref<Parent_BtnScroll> m_ctrl;

protected:
    void OnCreate() override;
};
