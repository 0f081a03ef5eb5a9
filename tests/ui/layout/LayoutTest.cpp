/*
 * Checks where the layout group puts its children, how it wraps them and fits its container, and
 * how CustomImage slants an image. Make builds the container and its children, RunLayout moves
 * them, and Places writes the left and upper edge of each active child into one string, so a whole
 * arrangement is compared at once.
 */
#include "platform/draw/Mesh.h"
#include "ui/UIFixture.h"
#include "ui/layout/CustomImage.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

namespace {

using Layout = DirectionalLayoutGroupCustom;

class LayoutTest : public UIFixture {
protected:
    /// A container of 400 x 300 with children of these sizes; an empty one is switched off.
    Layout& Make(const std::vector<Vec2>& sizes) {
        Object& group = Add(*m_canvas, "group", {0, 0, 400, 300});
        for (const Vec2 size : sizes) {
            Object& child = Add(group, "child", {0, 0, size.x, size.y});
            // The pivot is neither a corner nor the middle, so a layout that took it for one of
            // them would misplace every child.
            child.Get<UIRect>()->SetPivot({0.25f, 0.75f});
            if (size == Vec2()) child.SetActive(false);
        }
        return group.Add<Layout>();
    }
    static std::string Places(const Layout& layout) {
        std::string text;
        for (int i = 0; i < layout.Owner().ChildCount(); ++i) {
            if (!layout.Owner().ChildAt(i)->IsActive()) continue;
            // World y grows upwards: a child 7 below the upper edge of the 300 high container has
            // its top at 293.
            const Rect place = layout.Owner().ChildAt(i)->Get<UIRect>()->InWorld();
            text += std::to_string(static_cast<int>(std::round(place.x))) + "," +
                    std::to_string(static_cast<int>(std::round(place.Top()))) + " ";
        }
        return text;
    }
};

TEST_F(LayoutTest, PlacesChildrenByAlignment) {
    struct Case {
        Layout::eDirection Direction;
        eTextAlign Align;
        std::vector<Vec2> Sizes;
        const char* Places;  // the upper left corners
    };
    constexpr auto DOWN = Layout::eDirection::Vertical, RIGHT = Layout::eDirection::Horizontal;
    // The empty size in the first set becomes an inactive child, which must take neither room nor
    // a gap.
    const std::vector<Vec2> three = {{50, 40}, {}, {50, 60}, {50, 40}}, four = {{50, 40}, {50, 40}, {50, 40}, {50, 40}};
    for (const Case& c : {
             // Downwards the tops are 293, 293 - 40 - 10 = 243 and 243 - 60 - 10 = 173. Centred,
             // the same three need 160, so the first top is (300 + 160) / 2 - 7 = 223. The
             // paddings push from the left and the top and shift centred children too, but
             // children aligned to the right or the bottom end exactly at the edge.
             Case{DOWN, eTextAlign::UpperLeft, three, "5,293 5,243 5,173 "},
             Case{DOWN, eTextAlign::MiddleCenter, three, "175,223 175,173 175,103 "},
             Case{DOWN, eTextAlign::MiddleCenter, four, "175,238 175,188 175,138 175,88 "},
             Case{DOWN, eTextAlign::LowerRight, three, "350,160 350,110 350,40 "},
             Case{RIGHT, eTextAlign::UpperLeft, four, "5,293 75,293 145,293 215,293 "},
             Case{RIGHT, eTextAlign::UpperCenter, three, "110,293 180,293 250,293 "},
             Case{RIGHT, eTextAlign::MiddleRight, four, "140,163 210,163 280,163 350,163 "},
         }) {
        Layout& layout = Make(c.Sizes);
        layout.m_direction = c.Direction;
        layout.m_child_alignment = c.Align;
        layout.m_space = {20, 10};
        layout.m_padding_left = c.Align == eTextAlign::MiddleCenter ? 0 : 5;
        layout.m_padding_top = 7;
        layout.RunLayout();
        EXPECT_EQ(Places(layout), c.Places) << static_cast<int>(c.Align) << " " << c.Sizes.size();
        layout.Owner().DestroyNow();
    }
}

TEST_F(LayoutTest, WrapsAndFitsItsContainer) {
    Layout& layout = Make(std::vector<Vec2>(5, Vec2{50, 40}));
    // With two children to a line, five make three lines. The tops fall by the pitch of 60, while
    // 20 is the free room between neighbours.
    layout.m_space = {20, 60};  // a gap, and from line to line a pitch
    layout.m_constraint_count = 2;
    layout.m_content_size_filter = layout.m_content_size_filter_inverse = true;
    layout.m_add_size_filter = {6, 8};
    layout.RunLayout();
    EXPECT_EQ(Places(layout), "0,168 70,168 0,108 70,108 0,48 ");
    // Two widths and a gap are 50 + 20 + 50 = 120; two pitches and a height are 60 + 60 + 40 =
    // 160. The added size comes on top, and as the lower edge stays at 0, the first line begins at
    // 168.
    EXPECT_EQ(layout.Get<UIRect>()->SizeDelta(), (Vec2{120 + 6, 160 + 8}));
}

TEST_F(LayoutTest, ImagesAreSlanted) {
    for (const bool bottom : {false, true}) {
        Object& object = Add(*m_canvas, "image", {0, 0, 200, 100});
        CustomImage& slant = object.Add<CustomImage>();
        slant.isLeft = bottom;
        // The slant is added before the image here, and the mesh must show it all the same.
        const Mesh& mesh = object.Add<Image>().Shape();
        // Asserted, since the lines below index up to vertex 5. The shift of 57.7 sits on vertex 1
        // by default and on vertex 0 with isLeft; vertex 5 shares its x with vertex 0.
        ASSERT_EQ(mesh.Vertices.size(), 6u);
        EXPECT_NEAR(mesh.Vertices[0].Pos.x, bottom ? 57.7f : 0, 0.1f);
        EXPECT_NEAR(mesh.Vertices[1].Pos.x, bottom ? 0 : 57.7f, 0.1f);
        EXPECT_NEAR(mesh.Vertices[5].Pos.x - mesh.Vertices[0].Pos.x, 0, 0.1f);
    }
}

}  // namespace
