#pragma once

#include "platform/object/Component.h"

class BtnConnector;
class DirectionalLayoutGroupCustom;
class ScrollRectCustom;

/// A scrolling column of authored rows with a pad cursor (fragment menu/ButtonColumn). A row may hold any number of
/// buttons. Left and right move within the row; up and down go to the nearest button of the next row, and wrap.
class ButtonColumn : public Component {
public:
    /// Lays out the rows that are active and puts the cursor on the first button. The column must be active.
    void Initialize();
    /// Moves the cursor by the keys, and scrolls to keep it in view.
    void KeyProc();
    void SetCursorEnable(bool _enable);

private:
    void LinkButtons();

    Ref<ScrollRectCustom> m_scroll;
    Ref<DirectionalLayoutGroupCustom> m_layout;
    Ref<BtnConnector> m_hk;
    FIELDS(m_scroll, m_layout, m_hk)
};
