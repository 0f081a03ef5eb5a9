/*
 * RunLayout lets the nested layouts finish, gathers the active children and places each from an
 * anchor that follows the alignment. Two sAxis values hide the direction: `along` runs through a
 * line and `across` runs from line to line, so the same sums serve rows and columns. AlignAlong
 * supplies the shift for middle and end alignment. FitContainer resizes the owner last, from the
 * length measured while placing.
 */
#include "ui/layout/DirectionalLayoutGroupCustom.h"

#include "platform/interface/UIRect.h"

COMPONENT(DirectionalLayoutGroupCustom)

void DirectionalLayoutGroupCustom::ChildsAdd(int _p, Ref<DirectionalLayoutGroupCustom> _layout) {
    if (_p >= 0 && _p < static_cast<int>(m_childs.size())) m_childs[static_cast<size_t>(_p)] = _layout;
}

float DirectionalLayoutGroupCustom::sAxis::Size(const UIRect& _rect) const {
    return m_is_x ? _rect.SizeDelta().x : _rect.SizeDelta().y;
}

float DirectionalLayoutGroupCustom::sAxis::Lead(const UIRect& _rect) const {
    // Pivots count from the bottom but the layout runs downward, so a child 100 high with pivot y
    // 0.75 has a lead of 25.
    return Size(_rect) * (m_is_x ? _rect.Pivot().x : 1 - _rect.Pivot().y);
}

DirectionalLayoutGroupCustom::sAxis DirectionalLayoutGroupCustom::Axis(bool _is_x) const {
    // The alignment is read as row times 3 plus column: 5 gives 2 on x and 1 on y.
    const int alignment = static_cast<int>(m_child_alignment);
    const int align = _is_x ? alignment % 3 : alignment / 3;
    const float before = _is_x ? m_padding_left : -m_padding_top, after = _is_x ? -m_padding_right : m_padding_bottom;
    return {_is_x, (align < 2 ? before : 0) + (align > 0 ? after : 0), align, _is_x ? m_space.x : m_space.y};
}

void DirectionalLayoutGroupCustom::RunLayout() {
    // Nested layouts may resize their own containers, which can be children measured below.
    for (const auto& inner : m_childs) {
        if (inner) inner->RunLayout();
    }
    std::vector<UIRect*> childs;
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        Object& child = *Owner().ChildAt(i);
        if (child.IsActive()) childs.push_back(&child.GetOrAdd<UIRect>());
    }
    // Without active children the container keeps its size.
    if (childs.empty()) return;

    const sAxis x = Axis(true), y = Axis(false);
    const sAxis& along = IsHorizontal() ? x : y;
    const sAxis& across = IsHorizontal() ? y : x;
    const int count = static_cast<int>(childs.size());
    // Seven children with a count of 3 make lines of 3, 3 and 1, and last_line is 2. The limit to
    // `count` keeps AlignAlong inside the list.
    const int line_cnt = m_constraint_count > 1 ? std::min(m_constraint_count, count) : count;
    const auto last_line = static_cast<float>((count - 1) / line_cnt);
    const float middle = static_cast<float>(across.m_align) / 2;
    // Measured on the first line but used for all, so a shorter last line begins where the first
    // does.
    const float shift = AlignAlong(along, childs, line_cnt);
    float length = 0, longest = 0;
    for (int i = 0; i < count; ++i) {
        UIRect& child = *childs[static_cast<size_t>(i)];
        if (i % line_cnt == 0) length = 0;
        const auto line = static_cast<float>(i / line_cnt);
        // Children 100 wide with centred pivots and a gap of 10, aligned to the left without
        // padding, land at 50 and 160.
        const float a = along.m_start + along.Sign() * (shift + length + along.Lead(child));
        // Here the gap is the whole step between lines, without the child's size. Three centred
        // lines with a gap of 50 put children with centred pivots at -50, 0 and 50.
        const float b = across.m_start + across.Sign() * (across.Lead(child) - middle * across.Size(child) +
                                                          across.m_gap * (line - middle * last_line));
        // Both anchors meet in one point, so the container's size does not stretch the child.
        // Anchors count from the bottom and m_align from the top, hence the 1 - y.
        child.SetAnchors({static_cast<float>(x.m_align) / 2, 1 - static_cast<float>(y.m_align) / 2},
                         {static_cast<float>(x.m_align) / 2, 1 - static_cast<float>(y.m_align) / 2});
        child.SetAnchored(IsHorizontal() ? Vec2{a, b} : Vec2{b, a});
        length += along.Size(child) + along.m_gap;
        longest = std::max(longest, length);
    }
    if (m_content_size_filter) {
        // `longest` still holds the gap after the last child. The width across relies on the first
        // child alone.
        FitContainer(along, across, longest - along.m_gap, across.Size(*childs[0]) + across.m_gap * last_line);
    }
}

/// Returns the shift that centres the first line on the start, or makes it end there.
float DirectionalLayoutGroupCustom::AlignAlong(const sAxis& _along, const std::vector<UIRect*>& _childs,
                                               int _line_cnt) const {
    if (_along.m_align == 0) return 0;
    const bool is_middle = _along.m_align == 1;
    const int reference = is_middle ? (_line_cnt - 1) / 2 : _line_cnt - 1;
    float before = 0;
    for (int i = 0; i < reference; ++i) before += _along.Size(*_childs[static_cast<size_t>(i)]) + _along.m_gap;
    const float size = _along.Size(*_childs[static_cast<size_t>(reference)]);
    if (!is_middle) return -(before + size);
    // Four children of 100 with a gap of 10 centre on the gap after the second: -(110 + 100 + 5) =
    // -215. Three centre on the second child: -(110 + 50) = -160.
    return _line_cnt % 2 == 0 ? -(before + size + _along.m_gap / 2) : -(before + size / 2);
}

void DirectionalLayoutGroupCustom::FitContainer(const sAxis& _along, const sAxis& _across, float _length,
                                                float _width) {
    UIRect& rect = Owner().GetOrAdd<UIRect>();
    const auto with_margin = [](const sAxis& axis, float size) {
        return size + std::abs(axis.m_start) * (axis.m_align == 1 ? 2.0f : 1.0f);
    };
    const float length = with_margin(_along, _length);
    const float width = m_content_size_filter_inverse ? with_margin(_across, _width) : _across.Size(rect);
    rect.SetSizeDelta((IsHorizontal() ? Vec2{length, width} : Vec2{width, length}) + m_add_size_filter);
}
