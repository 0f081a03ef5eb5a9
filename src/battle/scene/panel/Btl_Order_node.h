#pragma once

#include <memory>

#include "platform/object/Component.h"

class Canvas;
class CanvasGroup;
class Chr_Root;
class Image;
class Sprite;
class UIRect;

/// One face of the order gauge, with a small HP gauge. Its parent is as wide as the track, and it is anchored at the
/// parent's left end.
class Btl_Order_node : public Component {
public:
    void SetUp(const Chr_Root& _chr, std::shared_ptr<Sprite> _face);
    /// Places it on the track by an action counter, unless it is at the goal. A face that still runs there is
    /// `_behind` it, in units of the counter.
    void Move(float _counter, float _behind = 0);
    /// Returns the action counter whose place it was last given.
    float GetShown() const { return m_shown; }
    /// Takes it off the track, for `MoveToEnd` to carry it to the goal with a rate from 0 to 1.
    void SetMoveToEnd();
    void MoveToEnd(float _rate);
    /// Puts it back on the track, at the place of that action counter.
    void Reset(float _counter);
    void Update_HP(float _rate);
    void SetAlpha(float _alpha);

    Ref<Canvas> m_self_canvas;
    Ref<CanvasGroup> m_self_cvs_group;
    Ref<Image> m_face, m_hp_gauge, m_anchor_img, m_icon_boss;
    Vec2 m_end_pos;  ///< the goal, as an anchored position
    FIELDS(m_self_canvas, m_self_cvs_group, m_face, m_hp_gauge, m_anchor_img, m_end_pos)
    OPTIONAL(m_icon_boss)

private:
    UIRect& Place() const;

    Vec2 m_pos_prev;
    float m_shown = 0;
    bool m_lock_move = false;
};
