#pragma once

#include <vector>

#include "platform/interface/Text.h"

/// Puts its active children in a row or a column, in several lines after a fixed count, when RunLayout is called.
/// It never runs by itself.
class DirectionalLayoutGroupCustom : public Component {
public:
    enum class eDirection { Horizontal, Vertical };
    friend ENUM(eDirection, Horizontal, Vertical);

    eDirection m_direction = eDirection::Horizontal;
    float m_padding_left = 0, m_padding_right = 0, m_padding_top = 0, m_padding_bottom = 0;
    /// The gap between neighbours along the direction, and the distance from line to line across it.
    Vec2 m_space;
    eTextAlign m_child_alignment = eTextAlign::UpperLeft;
    int m_constraint_count = 1;                  ///< children in a line; 1 or less is all of them
    bool m_content_size_filter = false;          ///< the container fits the children along the direction
    bool m_content_size_filter_inverse = false;  ///< and across it
    Vec2 m_add_size_filter;

    void RunLayout();
    bool IsHorizontal() const { return m_direction == eDirection::Horizontal; }

    // Layouts inside this one, which run first

    void ChildsAlloc(int _length) { m_childs.assign(static_cast<size_t>(_length), {}); }
    void ChildsAdd(int _p, Ref<DirectionalLayoutGroupCustom> _layout);
    void ChildsReset() { m_childs.clear(); }

    FIELDS(m_direction, m_padding_left, m_padding_right, m_padding_top, m_padding_bottom, m_space, m_child_alignment,
           m_constraint_count, m_content_size_filter, m_content_size_filter_inverse, m_add_size_filter)
    OPTIONAL(m_childs)

private:
    /// One axis of the layout, seen from where the children begin: rightward or downward.
    struct sAxis {
        bool m_is_x;
        float m_start;  // of the first child, from the anchor
        int m_align;    // 0 begin, 1 middle, 2 end
        float m_gap;
        float Sign() const { return m_is_x ? 1.0f : -1.0f; }
        float Size(const UIRect& _rect) const;
        /// Returns the distance from a rectangle's leading edge to its pivot.
        float Lead(const UIRect& _rect) const;
    };
    sAxis Axis(bool _is_x) const;
    float AlignAlong(const sAxis& _along, const std::vector<UIRect*>& _childs, int _line_cnt) const;
    void FitContainer(const sAxis& _along, const sAxis& _across, float _length, float _width);

    std::vector<Ref<DirectionalLayoutGroupCustom>> m_childs;
};
