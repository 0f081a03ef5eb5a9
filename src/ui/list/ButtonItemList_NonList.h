#pragma once

#include "ui/button/Btn_Default.h"

class Parent_BtnScroll;

/// A button below a Parent_BtnScroll that is not a cell, but still attracts the list's guide when pressed.
class ButtonItemList_NonList : public Btn_Default {
public:
    Ref<Parent_BtnScroll> ListCtrl;

    void ButtonProc() override;
    /// Presses the button without a sound. A button without an action does nothing.
    void RequestStatePush(bool _skip_anim);

protected:
    void OnCreate() override;
};
