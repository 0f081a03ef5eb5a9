#pragma once

#include "battle/scene/BattlePart.h"

class BtnConnector;
class Button;
class CanvasGroup;
class JpnLineBreaker;
class ScrollRectCustom;
class UIRect;

/// The four pages that explain the screen in the first battle of a game. The battle is darkened, and each page points
/// at a bright copy of the part that it is about.
class Btl_Tutorial : public BattlePart {
public:
    enum class eTgt { Order, Action, SP, Option };

    /// Returns true until the tutorial has been seen in this saved game.
    static bool IsNeed();
    /// Starts the tutorial unless it is running. At its end it lets the first turn begin.
    void Proc();

    Ref<Object> m_cvs, m_window, m_create_space;
    Ref<ScrollRectCustom> m_scroll;
    Ref<JpnLineBreaker> m_text;
    Ref<Button> m_btn;
    Ref<CanvasGroup> m_filter;
    Ref<UIRect> m_cursor;
    Ref<BtnConnector> m_hk;
    FIELDS(m_cvs, m_window, m_create_space, m_scroll, m_text, m_btn, m_filter, m_cursor, m_hk)

private:
    Task Proc_Async();
    Task Point_Async(eTgt _tgt);
    Task Explain_Async(eTgt _tgt);
    /// Copies the parts of a page and returns the copy that the cursor points at.
    Object& Create(eTgt _tgt);
    Object& CopyPicture(Object& _source);
    void DestroyTgt();

    TaskRef m_task;
};
