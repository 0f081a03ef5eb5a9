#pragma once

#include "ui/button/Btn_Default.h"

class Parent_BtnScroll;

/// A button that is no cell, but below a Parent_BtnScroll, and takes its guide when it is pressed.
class ButtonItemList_NonList : public Btn_Default {
public:
    Ref<Parent_BtnScroll> ListCtrl;

    void ButtonProc() override;
    /// Without a sound; a button without an action does nothing.
    void RequestStatePush(bool _skip_anim);

protected:
    void OnCreate() override;
};
