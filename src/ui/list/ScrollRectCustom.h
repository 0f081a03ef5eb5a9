#pragma once

#include "platform/interface/ScrollView.h"

/// The scroll view of all lists and long panels. A drag that begins on a button scrolls; a short one that ends on the
/// same button still presses it.
class ScrollRectCustom : public ScrollView {
public:
    static constexpr float TOUCH_ENABLE_DISTANCE = 50;  ///< window pixels

    void OnMayDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

    enum class eKeyAxis { Both, Vertical, Horizontal };
    /// Scrolls while a direction is held, by a percentage of the content or by a fixed amount. Call it once a frame.
    void HardkeyScroll(bool _is_rate, float _rate, bool _is_amount, float _amount, eKeyAxis _axis);
    /// Scrolls just enough to show the whole rectangle.
    void NodeShowPosMove_UseRect(UIRect& _node);
    /// Allows scrolling only if the content is taller than the view.
    void SetVerticalScrollBarActive();

private:
    bool CanScrollVertically() const;

    Ref<Object> m_last_sel_obj;  // the button that was pressed
};
