/*
 * Draws small scenes offscreen and checks the pixels, the number of draw calls and the order of
 * drawing. The usual path is that AddBox or an overlay callback supplies the shapes, Draw renders
 * a frame and returns its pixels, and Screen::DrawCalls tells about that same frame. Several tests
 * repeat the scene at another camera reduction, which must not change the pixels they look at.
 * Boxes stay in the World until the fixture ends it, so shapes and counts add up within a test
 * unless a box is switched off or destroyed.
 */
#include <fstream>
#include <numbers>
#include <numeric>

#include "platform/draw/DrawBatch.h"
#include "platform/draw/DrawFixture.h"
#include "platform/draw/PictureFilter.h"
#include "platform/draw/QuadBuffer.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"

namespace {

using Rgb = std::vector<int>;

// Hands the camera whatever material a test sets; while Through is null the picture passes
// unchanged.
class TestFilter : public PictureFilter {
public:
    Ref<Material> Through;
    Ref<Material> Filter() override { return Through; }
};

// The layer counts before the order: floor, with order 100, comes before low, with -30000, since
// Ground lies under Default. Among equals the place in the hierarchy decides, so SetFirst moves
// "below" ahead of "first".
TEST_F(DrawFixture, EntriesAreDrawnByLayerOrderDepthAndHierarchy) {
    const auto add = [](std::string_view name, std::string_view layer, int order, float z = 0) -> Object& {
        SpriteRenderer& box = AddBox(name, {50, 50}, {10, 10}, {});
        box.SetLayer(layer);
        box.SetOrder(order);
        box.Owner().Place.SetWorld({50, 50, z});
        return box.Owner();
    };
    add("button", "Interface", 0);
    add("roof", "Overlay", -5);
    add("first", "Default", 0);
    add("second", "Default", 0);
    add("near", "Default", 0, 1);
    add("below", "Default", 0).SetFirst();
    add("low", "Default", -30000);
    // Too large for a signed 16-bit number; cut to 16 bits it would become -25536 and be drawn
    // before "first".
    add("high", "Default", 40000);
    add("floor", "Ground", 100);
    add("unseen", "Default", 0).RenderLayer = 9;
    add("off", "Default", 0).SetActive(false);
    AddBox("outside", {-50, 50}, {10, 10}, {});
    // Leaves out render layer 9, and with it "unseen". The other two missing boxes have their own
    // reasons: "off" is inactive and "outside" lies left of the view.
    m_camera->RenderLayers = ~(1u << 9);
    std::vector<std::string> order;
    Screen::RecordOrder(&order);
    Screen::DrawFrame();
    EXPECT_EQ(order,
              (std::vector<std::string>{"floor", "low", "below", "first", "second", "near", "high", "roof", "button"}));
}

TEST_F(DrawFixture, ColoursAndPicturesArriveUnchanged) {
    // Rows from the top: red green, blue white.
    const std::vector<uint8_t> pixels{255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255};
    const auto texture = std::make_shared<Texture>(2, 2, pixels, false);
    // Covers 30 to 50 both ways, so each texture pixel becomes a block of 10 and the points below
    // lie in the middle of such blocks.
    AddBox("picture", {40, 40}, {20, 20}, {}, texture);
    AddBox("flipped", {80, 40}, {20, 20}, {}, texture).FlipY = true;
    AddBox("half", {120, 40}, {20, 20}, {1, 0, 0, 0.5f});
    const Pixels drawn = Draw();
    EXPECT_EQ(drawn.At(35, 45), (Rgb{255, 0, 0}));
    EXPECT_EQ(drawn.At(45, 45), (Rgb{0, 255, 0}));
    EXPECT_EQ(drawn.At(35, 35), (Rgb{0, 0, 255}));
    EXPECT_EQ(drawn.At(75, 35), (Rgb{255, 0, 0}));
    EXPECT_NEAR(drawn.At(120, 40)[0], 128, 1);
    EXPECT_EQ(drawn.At(200, 100), (Rgb{0, 0, 0}));
    EXPECT_EQ(texture->ReadBack(), pixels);
}

TEST_F(DrawFixture, APictureAndItsColourAreMultiplied) {
    constexpr int SIDE = 64, COLORS[][3] = {{200, 100, 40}, {40, 200, 100}};
    const Color tint{0.8f, 0.2f, 0.5f, 1};
    std::vector<uint8_t> pixels;
    for (int i = 0; i < SIDE * SIDE; ++i) {
        // The product comes before the division: columns 0 to 31 give 0 and columns 32 to 63 give
        // 1, as in 40 * 2 / 64 = 1. The left and right halves so differ in colour.
        for (const int level : COLORS[i % SIDE * 2 / SIDE]) pixels.push_back(static_cast<uint8_t>(level));
        pixels.push_back(255);
    }
    const auto texture = std::make_shared<Texture>(SIDE, SIDE, pixels, false);
    AddBox("whole", {60, 90}, {SIDE, SIDE}, tint, texture);
    // Spans 256 to 384, so only its left half is in the window and x = 300 must show the left
    // colour.
    AddBox("reaches out of the window", {WIDTH, 90}, {2 * SIDE, 2 * SIDE}, tint, texture);
    const Pixels drawn = Draw();
    const auto is_tinted = [&](int x, const int(&color)[3]) {
        const Rgb seen = drawn.At(x, 90);
        // For the left colour the three products are 200 * 0.8 = 160, 100 * 0.2 = 20 and 40 * 0.5
        // = 20.
        EXPECT_NEAR(seen[0], static_cast<float>(color[0]) * tint.r, 4) << x;
        EXPECT_NEAR(seen[1], static_cast<float>(color[1]) * tint.g, 4) << x;
        EXPECT_NEAR(seen[2], static_cast<float>(color[2]) * tint.b, 4) << x;
    };
    is_tinted(40, COLORS[0]);
    is_tinted(80, COLORS[1]);
    is_tinted(static_cast<int>(WIDTH) - 20, COLORS[0]);
}

TEST_F(DrawFixture, OnlyAFrameThatLooksLikeTheLastIsNotDrawn) {
    const std::vector<uint8_t> grey(16, 200), red{255, 0, 0, 255};
    SpriteRenderer& box = AddBox("box", {50, 50}, {10, 10}, {}, std::make_shared<Texture>(2, 2, grey));
    const Ref<Material> look = Material::Create("SpriteAnim");
    box.SetMaterial(look);
    const auto quad = [](float x) { return std::vector{QuadBuffer::Quad({x, 20}, {x + 9, 29}, {0, 0, 1, 1})}; };
    QuadBuffer quads(quad(10));
    Rect clip{0, 0, WIDTH, HEIGHT};
    Screen::SetOverlay([&](DrawBatch& batch) {
        batch.PushClip(clip);
        batch.Add(quads, 0, 1, {}, Texture::White(), Blend::Alpha);
        batch.PopClip();
    });
    const auto is_drawn = [] {
        const Color marked{1, 0, 1, 1};
        // Paints the frame in a colour the scene does not use; if the pixel read back still has it
        // after DrawFrame, the frame was skipped. A skipped frame must also report no draw calls.
        Screen::Batch().Clear(marked);
        Screen::DrawFrame();
        const bool drawn = Texture::ReadFrame(0, 1, 1) != std::vector<uint8_t>{255, 0, 255, 255};
        EXPECT_EQ(Screen::DrawCalls() > 0, drawn);
        return drawn;
    };
    // The changes pile up from case to case, so their order matters: the quad moves to 30 to 39
    // before the clip is narrowed to 35, which then cuts through it.
    const struct {
        const char* What;
        std::function<void()> Change;
    } cases[] = {{"the first frame", [] {}},
                 {"a place", [&] { box.Owner().Place.SetWorld({51, 50}); }},
                 {"a colour", [&] { box.Tint = {1, 1, 0, 1}; }},
                 {"a parameter", [&] { look->Set("_Tint", Color{0, 0, 1, 0.5f}); }},
                 {"pixels", [&] { box.Picture->Tex->Update(0, 0, 1, 1, red); }},
                 {"a texture in the place of one that is gone",
                  [&] {
                      // Lets go of the old texture before the new one is made, which may then get
                      // the same address. It must count as a change all the same.
                      box.Picture->Tex = nullptr;
                      box.Picture->Tex = std::make_shared<Texture>(2, 2, grey);
                  }},
                 {"a buffer", [&] { quads.Update(0, quad(30)); }},
                 {"a clip", [&] { clip.width = 35; }},
                 {"the camera", [&] { m_camera->SetHalfHeight(HEIGHT); }},
                 {"the window's own picture", [] { Screen::RequestDraw(); }}};
    for (const auto& [what, change] : cases) {
        change();
        EXPECT_TRUE(is_drawn()) << what;
        is_drawn();  // may have filled a shared sheet
        EXPECT_FALSE(is_drawn()) << what;
    }
    Shader::Add("Glow", "vec4 Paint() { return vec4(fract(_Time)); }");
    box.SetMaterial(Material::Create("Glow"));
    for (int frame = 0; frame < 5; ++frame) {
        Clock::Advance(0.1f);
        EXPECT_TRUE(is_drawn()) << "a shader that moves by itself";
    }
}

TEST_F(DrawFixture, NeighboursShareACall) {
    const std::vector<uint8_t> pixel(4, 255);
    const auto add = [&](Ref<Material> material) -> SpriteRenderer& {
        // Each box has a texture of its own, so a single call for twenty boxes shows that small
        // textures can be drawn together.
        SpriteRenderer& box = AddBox("box", {50, 50}, {10, 10}, {}, std::make_shared<Texture>(1, 1, pixel));
        box.SetMaterial(material);
        return box;
    };
    const auto calls = [] {
        Screen::DrawFrame();
        return Screen::DrawCalls();
    };
    for (int i = 0; i < 20; ++i) add(nullptr);
    EXPECT_EQ(calls(), 1);
    // Copies that differ only in their colour go together; other values part them.
    const Ref<Material> shared = Material::Create("SpriteAnim");
    for (const float alpha : {0.1f, 0.2f, 0.3f}) add(shared).Own().Set("_Color", Color{1, 1, 1, alpha});
    EXPECT_EQ(calls(), 2);
    // The earlier boxes stay, so the count grows: one call for the plain boxes, one for the three
    // copies and one for this other _Tint.
    add(shared).Own().Set("_Tint", Color{1, 0, 0, 1});
    EXPECT_EQ(calls(), 3);
}

TEST_F(DrawFixture, AMeshJoinsAnEarlierCallOnlyPastWhatItDoesNotOverlap) {
    const Ref<Material> other = Material::Create("Tw_XmlAnimDefault");
    // Cells are 30 wide and 40 apart, so they do not touch and can share a call, and so can the
    // icons. A mark lies on its icon and must not slip into the call of the cells below, though it
    // has their material.
    for (const float x : {20.f, 60.f, 100.f}) {
        AddBox("cell", {x, 20}, {30, 30}, {1, 0, 0, 1});
        AddBox("icon", {x, 20}, {20, 20}, {0, 1, 0, 1}).SetMaterial(other);
        AddBox("mark", {x - 4, 20}, {4, 4}, {0, 0, 1, 1});
    }
    // Lies on the third mark and has its material, so it follows in the same call. Taken in turn
    // the ten boxes form seven runs of one material; joined they need three calls.
    AddBox("shine", {96, 20}, {2, 2}, {1, 1, 1, 1});
    const Pixels drawn = Draw();
    EXPECT_EQ(drawn.At(100, 20), (Rgb{0, 255, 0}));
    EXPECT_EQ(drawn.At(94, 20), (Rgb{0, 0, 255}));
    EXPECT_EQ(drawn.At(96, 20), (Rgb{255, 255, 255}));
    EXPECT_EQ(Screen::DrawCalls(), 3);
}

TEST_F(DrawFixture, SavingPixelsOnLargePicturesChangesNothing) {
    // An opaque block, a faint one and single dots at the edges of blocks, in a size that is no multiple of a block.
    constexpr int WIDE = 61, HIGH = 35;
    std::vector<uint8_t> pixels;
    for (int y = 0; y < HIGH; ++y) {
        for (int x = 0; x < WIDE; ++x) {
            const bool is_dot = (x == 39 && y == 26) || (x == 48 && y == 27) || (x == WIDE - 1 && y == 0);
            // Groups as (left part or dot) ? 255 : (corner ? 40 : 0): the pixel at (10, 5) is
            // opaque, (55, 32) is faint and (30, 5) is clear.
            const uint8_t alpha = x < 24 || is_dot ? 255 : x > 50 && y > 30 ? 40 : 0;
            // The largest values, 60 * 4 = 240 and 34 * 7 = 238, fit a byte, so no two pixels
            // share a colour and a shifted part would show.
            pixels.insert(pixels.end(), {static_cast<uint8_t>(x * 4), static_cast<uint8_t>(y * 7), 0, alpha});
        }
    }
    const struct {
        const char* Name;
        Rect Area;
        bool Smooth = true, Flipped = false;
        float Alpha = 1;
    } cases[] = {{"whole", {0, 0, WIDE, HIGH}},
                 {"hard", {0, 0, WIDE, HIGH}, false},
                 {"flipped", {3, 2, 55, 30}, true, true},
                 {"opaque part", {0, 0, 16, HIGH}},
                 {"opaque part that fades", {0, 0, 16, HIGH}, true, false, 0.5f},
                 {"opaque up to its smoothed edge", {0, 0, 24, HIGH}}};
    // Plain sampling of the picture, used as the measure for the usual drawing.
    Shader::Add("EveryPixel", "vec4 Paint() { return PictureAt(TexCoord) * Tint; }");
    AddBox("ground", {160, 90}, {320, 180}, {0, 0, 1, 1});
    for (const auto& [name, area, smooth, flipped, alpha] : cases) {
        SpriteRenderer& box = AddBox(name, {160, 90}, {WIDE * 5, HIGH * 5}, {1, 1, 1, alpha},
                                     std::make_shared<Texture>(WIDE, HIGH, pixels, smooth));
        // The scale stays at 5, so a narrower area gives a narrower box: 16 columns make 80 window
        // pixels.
        box.Picture->Area = area;
        box.FlipX = box.FlipY = flipped;
        // Centred on 160 the whole picture would begin at 160 - 305 / 2 = 7.5, exactly on the
        // centre of a window pixel, where rounding decides the edge. The 0.2 avoids such ties.
        box.Owner().Place.SetWorld({160.2f, 90.2f});
        const Pixels saved = Draw();
        box.SetMaterial(Material::Create("EveryPixel"));
        const auto is_near = [](int a, int b) { return std::abs(a - b) <= 2; };
        EXPECT_TRUE(std::ranges::equal(saved.Bytes, Draw().Bytes, is_near)) << name;
        // The next box may be smaller or partly clear, and this one would show behind it.
        box.Owner().SetActive(false);
    }
}

TEST_F(DrawFixture, APictureOfVeryManySpecksIsDrawnToItsLastOne) {
    // 1597 % 12 = 1, so specks stand at 1, 13 and so on up to 1597: 134 each way, 17956 in all.
    constexpr int SIDE = 1600, APART = 12, LAST = SIDE - 3;
    std::vector<uint8_t> pixels(SIDE * SIDE * 4);
    for (size_t y = LAST % APART; y < SIDE; y += APART) {
        for (size_t x = LAST % APART; x < SIDE; x += APART) std::fill_n(&pixels[(y * SIDE + x) * 4], 4, 255);
    }
    // Puts the upper left corner of the picture into that of the window; the rest hangs out below
    // and to the right. The speck at column 1, row 1 is then seen at x = 1, y = 180 - 1 - 1 = 178.
    AddBox("specks", {SIDE / 2, HEIGHT - SIDE / 2}, {SIDE, SIDE}, {},
           std::make_shared<Texture>(SIDE, SIDE, pixels, false));
    EXPECT_EQ(Draw().At(LAST % APART, static_cast<int>(HEIGHT) - 1 - LAST % APART), (Rgb{255, 255, 255}));
}

/// Hard-edged and of one red, but for a green upper left pixel.
std::shared_ptr<Texture> RedSheet(int side, int red) {
    std::vector<uint8_t> pixels;
    for (int i = 0; i < side * side; ++i) pixels.insert(pixels.end(), {static_cast<uint8_t>(red), 0, 0, 255});
    // Byte 1 is the green of the first pixel, so that corner becomes (red, 255, 0) and a sheet
    // that is turned or shifted can be told.
    pixels[1] = 255;
    return std::make_shared<Texture>(side, side, pixels, false);
}

TEST_F(DrawFixture, SmallSheetsShareACallAndKeepTheirPixels) {
    constexpr int COUNT = 30;
    std::vector<std::shared_ptr<Texture>> sheets;
    for (int i = 0; i < COUNT; ++i) {
        sheets.push_back(RedSheet(2, 100 + i));
        AddBox("walker", {static_cast<float>(i * 10 + 5), 5}, {10, 10}, {}, sheets.back());
    }
    const Pixels drawn = Draw();
    EXPECT_EQ(Screen::DrawCalls(), 1);
    for (int i = 0; i < COUNT; ++i) {
        // Looks at the outermost pixels of the box, upper left and lower right, where the colour
        // of a neighbouring sheet would creep in first.
        EXPECT_EQ(drawn.At(i * 10, 9), (Rgb{100 + i, 255, 0}));
        EXPECT_EQ(drawn.At(i * 10 + 9, 0), (Rgb{100 + i, 0, 0}));
    }
    sheets[0]->Update(0, 0, 1, 1, std::vector<uint8_t>{0, 0, 255, 255});
    EXPECT_EQ(Draw().At(0, 9), (Rgb{0, 0, 255})) << "a texture that changes is drawn from itself";

    SpriteRenderer& waving = AddBox("water", {50, 50}, {20, 20}, {}, sheets[1]);
    // Turns the picture by half, so the green corner moves to the lower right. The box covers 40
    // to 60 both ways, and (55, 45) lies in that quarter.
    Shader::Add("Mirror", "vec4 Paint() { return PictureAt(1.0 - TexCoord); }");
    waving.SetMaterial(Material::Create("Mirror"));
    EXPECT_EQ(Draw().At(55, 45), (Rgb{101, 255, 0})) << "and so is one whose shader picks the place";
}

TEST_F(DrawFixture, AFullSharedSheetMakesRoomWhenItsSheetsAreGone) {
    constexpr int SIDE = 500, FITTING = 8, MANY = FITTING + 2;
    const auto calls_for = [](int count, int first_red) {
        std::vector<Ref<Object>> boxes;
        for (int i = 0; i < count; ++i) {
            // The test keeps no pointer to the sheet, only to the box, so that destroying the box
            // can free the sheet too.
            boxes.push_back(
                AddBox("walker", {static_cast<float>(i * 10 + 5), 5}, {10, 10}, {}, RedSheet(SIDE, first_red + i))
                    .Owner());
        }
        // Draws twice, as the first frame may still be filling the shared sheet; the count
        // returned is that of the second.
        for (int picture = 0; picture < 2; ++picture) {
            const Pixels drawn = Draw();
            for (int i = 0; i < count; ++i) EXPECT_EQ(drawn.At(i * 10 + 5, 5)[0], first_red + i);
        }
        for (const Ref<Object>& box : boxes) box->DestroyNow();
        World::RunDestruction();
        return Screen::DrawCalls();
    };
    // Eight sheets share a call and the two left over take one each. The next eight fit only if
    // the first ten gave up their room. Their reds start at 100, so a leftover pixel with a red of
    // 10 to 19 would be noticed.
    EXPECT_EQ(calls_for(MANY, 10), 3);
    EXPECT_EQ(calls_for(FITTING, 100), 1);
}

TEST_F(DrawFixture, DarknessAndGreyWorkInEitherOrderUpToThePictureLine) {
    AddBox("map", {160, 90}, {320, 180}, {1, 0, 0, 1});
    AddBox("button", {160, 90}, {20, 20}, {0, 1, 0, 1}).SetLayer("Interface");
    const Ref<Material> dark = Material::Create("PostDarkness"), grey = Material::Create("PostGrayScale");
    TestFilter &first = m_camera->Owner().Add<TestFilter>(), &second = m_camera->Owner().Add<TestFilter>();
    // Filters run in the order they were added. Dark alone takes red from 255 to 51, and grey then
    // keeps about 0.3 of that, 15. The other way round grey makes 76, and dark dims red most and
    // blue least: 15, 24, 41.
    const struct {
        Ref<Material> First, Second;
        Rgb Seen;
    } cases[] = {{dark, nullptr, {51, 0, 0}}, {dark, grey, {15, 15, 15}}, {grey, dark, {15, 24, 41}}};
    for (const auto& [one, other, seen] : cases) {
        first.Through = one;
        second.Through = other;
        for (const float reduction : {1.0f, 1.875f}) {
            m_camera->SetReduction(reduction);
            const Pixels drawn = Draw();
            EXPECT_EQ(drawn.At(10, 10), seen) << reduction;
            EXPECT_EQ(drawn.At(160, 90), (Rgb{0, 255, 0})) << reduction;
        }
    }
}

TEST_F(DrawFixture, ClipsCutAndIntersect) {
    Mesh quad;
    quad.AddQuad({0, 0, 100, 100}, {0, 0, 1, 1});
    Screen::SetOverlay([&](DrawBatch& batch) {
        batch.PushClip({10, 10, 50, 50});
        // Narrows the first clip rather than replacing it, which leaves 10 to 60 across and 30 to
        // 60 up. The points below are two corners just inside and one point just past each of the
        // four sides.
        batch.PushClip({0, 30, 100, 100});
        batch.Add(quad, {}, {}, nullptr);
        batch.PopClip();
        batch.PopClip();
    });
    const Pixels drawn = Draw();
    for (const auto& [x, y, level] : std::initializer_list<std::tuple<int, int, int>>{
             {10, 30, 255}, {59, 59, 255}, {9, 40, 0}, {60, 40, 0}, {30, 29, 0}, {30, 60, 0}}) {
        EXPECT_EQ(drawn.At(x, y)[0], level) << x << " " << y;
    }
}

TEST_F(DrawFixture, CameraConvertsPointsWhateverTheReduction) {
    m_camera->Owner().Place.SetWorld({1000, 500, -10});
    // 90 units over 180 pixels make two pixels a unit, so 10 units to the right are 20 pixels. The
    // depth of 10 is the way from the camera at z = -10 to the point at z = 0.
    m_camera->SetHalfHeight(HEIGHT / 4);
    for (const float reduction : {1.0f, 1.875f}) {
        m_camera->SetReduction(reduction);
        EXPECT_EQ(m_camera->WorldToScreen({1000, 500, 0}), Vec3(WIDTH / 2, HEIGHT / 2, 10));
        EXPECT_EQ(m_camera->WorldToScreen({1010, 500, 0}), Vec3(WIDTH / 2 + 20, HEIGHT / 2, 10));
        EXPECT_EQ(m_camera->ScreenToWorld({0, 0, 10}), Vec3(1000 - WIDTH / 4, 500 - HEIGHT / 4, 0));
        EXPECT_EQ(m_camera->WorldToViewport({1000, 500, 0}), Vec3(0.5f, 0.5f, 10));
    }
    // Takes the right half of the window, whose centre is at 160 + 80 = 240.
    m_camera->SetViewport({0.5f, 0, 0.5f, 1});
    EXPECT_EQ(m_camera->WorldToScreen({1000, 500, 0}), Vec3(WIDTH * 3 / 4, HEIGHT / 2, 10));
}

TEST_F(DrawFixture, ReductionAndFiltersEndAtThePictureLine) {
    AddBox("map", {160, 90}, {320, 180}, {1, 0, 0, 1});
    AddBox("button", {160, 90}, {20, 20}, {0, 1, 0, 1}).SetLayer("Interface");
    auto& filter = m_camera->Owner().Add<TestFilter>();
    EXPECT_EQ(Draw().At(10, 10), (Rgb{255, 0, 0}));
    filter.Through = Material::Create("PostGrayScale");
    // A second grey filter has nothing left to change, so red still ends as 76, about 0.3 of 255.
    m_camera->Owner().Add<TestFilter>().Through = Material::Create("PostGrayScale");
    for (const float reduction : {1.0f, 1.875f}) {
        m_camera->SetReduction(reduction);
        const Pixels drawn = Draw();
        EXPECT_EQ(drawn.At(10, 10), (Rgb{76, 76, 76}));
        EXPECT_EQ(drawn.At(160, 90), (Rgb{0, 255, 0}));
        // The button spans 150 to 170, and its edge must stay sharp between 149 and 150 even when
        // the camera has a reduction.
        EXPECT_EQ(drawn.At(150, 90), (Rgb{0, 255, 0}));
        EXPECT_EQ(drawn.At(149, 90), (Rgb{76, 76, 76}));
    }
}

TEST_F(DrawFixture, FadeCoversExactly) {
    AddBox("map", {160, 90}, {320, 180}, {1, 1, 1, 1});
    const Ref<Material> fade = Material::Create("Fade");
    AddBox("cover", {160, 90}, {320, 180}, {}).SetMaterial(fade);
    fade->Set("_Color", Color{0, 0, 0, 1});
    for (const auto& [coverage, level] : {std::pair(0.0f, 255), std::pair(0.5f, 128), std::pair(1.0f, 0)}) {
        // The shader takes the part left uncovered: a coverage of 0 sets 1 and leaves the white
        // map, a coverage of 1 sets 0 and gives black.
        fade->Set("_Range", 1 - coverage);
        EXPECT_NEAR(Draw().At(160, 90)[0], level, 1) << coverage;
    }
}

TEST_F(DrawFixture, DarknessLeavesCirclesAroundItsLights) {
    AddBox("map", {160, 90}, {320, 180}, {1, 1, 1, 1});
    const Ref<Material> dark = Material::Create("PostDarkness");
    m_camera->Owner().Add<TestFilter>().Through = dark;
    m_camera->SetHalfHeight(HEIGHT / 4);  // two pixels a unit
    // Light places are window pixels, not world units: the checks read the same (100, 50) although
    // the camera now shows two pixels a unit.
    dark->Set("_LightPos_1", Vec4{100, 50, 0, 0});
    dark->Set("_LightRange_1", 20.0f);
    dark->Set("_LightPos_2", Vec4{250, 100, 0, 0});
    dark->Set("_LightRange_2", 20.0f);
    EXPECT_LT(Draw().At(100, 50)[0], 60);
    // A place and a range alone light nothing, as the check above shows. _COUNT_LIGHT_1 turns on
    // the first light, _COUNT_LIGHT_2 both.
    dark->Set("_COUNT_LIGHT_1", 1);
    for (const float reduction : {1.0f, 1.875f}) {
        m_camera->SetReduction(reduction);
        const Pixels drawn = Draw();
        EXPECT_EQ(drawn.At(100, 50)[0], 255);
        // 12 pixels from the light is still fully lit, while 42 pixels away is dark.
        EXPECT_EQ(drawn.At(112, 50)[0], 255);
        EXPECT_LT(drawn.At(142, 50)[0], 60);
        EXPECT_LT(drawn.At(250, 100)[0], 60);
    }
    dark->Set("_COUNT_LIGHT_1", 0);
    dark->Set("_COUNT_LIGHT_2", 1);
    EXPECT_EQ(Draw().At(250, 100)[0], 255);
    EXPECT_EQ(Draw().At(100, 50)[0], 255);
}

TEST_F(DrawFixture, SoftMeshesKeepTheirPlaceAndOrder) {
    ASSERT_TRUE(Shader::Add("Mist", "#define SOFT\nvec4 Paint() { return Tint; }"));
    const Ref<Material> mist = Material::Create("Mist");
    AddBox("map", {160, 90}, {320, 180}, {0, 0, 1, 1});
    // Covers -100 to 100 across and 120 to 160 up, so (0, 120) and (99, 159) are the corners of
    // its visible part and (100, 140) is just past it. The walker is added later and must stay on
    // top.
    AddBox("half outside", {0, 140}, {200, 40}, {1, 0, 0, 1}).SetMaterial(mist);
    AddBox("walker", {50, 140}, {10, 10}, {1, 1, 1, 1});
    // A fifth of green over blue gives 0.2 * 255 = 51 and 0.8 * 255 = 204.
    AddBox("thin", {240, 40}, {80, 40}, {0, 1, 0, 0.2f}).SetMaterial(mist);
    const struct {
        int X, Y;
        Rgb Seen;
    } cases[] = {{0, 120, {255, 0, 0}},   {99, 159, {255, 0, 0}},  {100, 140, {0, 0, 255}}, {50, 140, {255, 255, 255}},
                 {200, 20, {0, 51, 204}}, {279, 59, {0, 51, 204}}, {240, 60, {0, 0, 255}}};
    for (const float reduction : {1.0f, 2.0f}) {
        m_camera->SetReduction(reduction);
        const Pixels drawn = Draw();
        for (const auto& [x, y, seen] : cases) EXPECT_EQ(drawn.At(x, y), seen) << x << " " << y << " " << reduction;
    }
}

TEST_F(DrawFixture, WarmingUpShadersIsNotSeenAndEnds) {
    // The bytes compared include alpha, so on a clear background even a draw that touches alpha
    // alone would be seen.
    m_camera->Background.a = 0;
    const std::vector<uint8_t> usual = Draw().Bytes;
    Screen::WarmUpShaders();
    // Warming up lasts two frames for each shader. The scene has no boxes, so the calls counted
    // come from the warm-up, and they stop after its last frame.
    for (size_t frame = 0; frame < 2 * Shader::All().size(); ++frame) {
        ASSERT_TRUE(Draw().Bytes == usual) << frame;
        EXPECT_GT(Screen::DrawCalls(), 0);
    }
    Draw();
    EXPECT_EQ(Screen::DrawCalls(), 0);
}

TEST_F(DrawFixture, OnlyAnOpaqueCanvasOverTheWholeViewSparesWhatIsBehindIt) {
    AddBox("map", {160, 90}, {320, 180}, {1, 0, 0, 1});
    // Each change after the first lets some of the map show, or might: through a translucent
    // picture, a gap of two pixels, bared corners or a shader of its own.
    const struct {
        const char* Name;
        std::function<void(Image&)> Change;
        bool Hides = false;
    } cases[] = {{"plain", [](Image&) {}, true},
                 {"translucent", [](Image& image) { image.SetColor({1, 1, 1, 0.9f}); }},
                 {"faded", [](Image& image) { image.Owner().Add<CanvasGroup>().SetAlpha(0.5f); }},
                 {"too narrow", [](Image& image) { image.Place().SetSizeDelta({WIDTH - 2, HEIGHT}); }},
                 {"turned", [](Image& image) { image.Owner().Place.SetAngle(20); }},
                 {"with a shader", [](Image& image) { image.SetMaterial(Material::Create("Fade")); }}};
    std::vector<std::string> drawn;
    Screen::RecordOrder(&drawn);
    for (const auto& [name, change, hides] : cases) {
        Object& menu = Object::Create("menu");
        Canvas& canvas = menu.Add<Canvas>();
        canvas.SetCamera(m_camera);
        canvas.SetLayer("Interface");
        Image& image = Object::Create("ground", &menu).Add<Image>();
        image.Place().SetSizeDelta({WIDTH, HEIGHT});
        change(image);
        Draw();
        // The list starts anew with each frame, so its front is the lowest thing drawn in this
        // one.
        EXPECT_EQ(drawn.front(), hides ? "menu" : "map") << name;
        // A menu left over would still hide the map in the next case.
        menu.DestroyNow();
    }
}

TEST_F(DrawFixture, AnOutlineLooksLikeCopiesOfItsTextOnACircle) {
    constexpr int COPIES = 5;
    constexpr float DISTANCE = 2.5f;
    ASSERT_TRUE(Assets::Mount("/usr/share/fonts/truetype/bizud-gothic", "Font"));
    Text& text = Object::Create("text").Add<Text>();
    text.Set(u"縁 <i>Lv</i>.7");
    const Affine place = Affine::Place({100, 90}, 0, {1, 1});
    const auto draw_text = [&](DrawBatch& batch) { text.Draw(batch, place, {0, 0, 1, 1}); };
    Screen::SetOverlay(draw_text);
    const std::vector<uint8_t> bare = Draw().Bytes;
    // Puts the copies on the circle by hand, 72 degrees apart: the first is shifted by (2.5, 0),
    // the second by about (0.77, 2.38). The text itself comes last and so lies on top.
    Screen::SetOverlay([&](DrawBatch& batch) {
        for (int copy = 0; copy < COPIES; ++copy) {
            const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(copy) / COPIES;
            const Affine shift = Affine::Place(Vec2{std::cos(angle), std::sin(angle)} * DISTANCE, 0, {1, 1});
            batch.Add(text.Shape(), shift * place, {0, 0, 0.6f, 1}, text.MainTexture());
        }
        draw_text(batch);
    });
    const std::vector<uint8_t> copies = Draw().Bytes;

    RoundOutline& outline = text.Owner().Add<RoundOutline>();
    outline.m_copy_cnt = COPIES;
    outline.m_distance = DISTANCE;
    // The outline's colour is multiplied by that of the text: (1, 1, 0.6) times (0, 0, 1) gives
    // the (0, 0, 0.6) of the copies above.
    outline.m_color = {1, 1, 0.6f, 1};
    Screen::SetOverlay(draw_text);
    const auto difference = [](const std::vector<uint8_t>& a, const std::vector<uint8_t>& b) {
        return std::transform_reduce(a.begin(), a.end(), b.begin(), 0, std::plus(),
                                     [](int one, int other) { return std::abs(one - other); });
    };
    // The match need not be exact: the outline may differ from the copies by less than a twentieth
    // of what the copies add to the bare text.
    EXPECT_LT(difference(Draw().Bytes, copies), difference(bare, copies) / 20);
    outline.SetEnabled(false);
    EXPECT_EQ(difference(Draw().Bytes, bare), 0);
}

TEST_F(DrawFixture, PartOfTheWorldInATextureOfItsOwn) {
    // Fills the left half of the rectangle, 490 to 510 out of 490 to 530. The white box in the
    // same place is left out by the mask, which holds layer 8 alone.
    AddBox("map", {500, -50}, {20, 20}, {0, 0, 1, 1}).Owner().RenderLayer = 8;
    AddBox("hidden", {500, -50}, {20, 20}, {1, 1, 1, 1});
    // Half a pixel a unit turns 40 by 20 units into 20 by 10 pixels.
    const auto texture = Camera::RenderWorldRect({490, -60, 40, 20}, 1u << 8, 0.5f);
    ASSERT_EQ(texture->Width(), 20);
    ASSERT_EQ(texture->Height(), 10);
    const std::vector<uint8_t> pixels = texture->ReadBack();
    EXPECT_EQ(std::vector<uint8_t>(pixels.begin(), pixels.begin() + 4), (std::vector<uint8_t>{0, 0, 255, 255}));
    // Alpha of the last pixel in the first row, where no box lies, so the texture must be clear
    // there.
    EXPECT_EQ(pixels[4 * 19 + 3], 0);
}

TEST_F(DrawFixture, PicturesAndMaterialsFromFiles) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "pictures";
    std::filesystem::create_directories(folder);
    ASSERT_TRUE(Texture::SavePng(folder / "plain.png", 4, 2, std::vector<uint8_t>(32, 200)));
    ASSERT_TRUE(Texture::SavePng(folder / "window.png", 4, 2, std::vector<uint8_t>(32, 200)));
    // A temporary stream closes at the end of its statement, so each file is complete before the
    // folder is mounted. Only "window" has an entry here; "plain" must get the whole picture as
    // its area and a pivot in the middle.
    std::ofstream(folder / "sprites.xml")
        << R"(<sprites><sprite name="window" border="1 0 1 0" pivot="0 1" pixels-per-unit="300"/></sprites>)";
    std::ofstream(folder / "cover.xml") << R"(<material shader="Fade" _Range="0.5" _MaskTex="pictures/plain"/>)";
    std::ofstream(folder / "wrong.png") << "no picture";
    ASSERT_TRUE(Assets::Mount(folder, "pictures"));

    const auto plain = Assets::Get<Sprite>("pictures/plain"), window = Assets::Get<Sprite>("pictures/window");
    ASSERT_TRUE(plain && window);
    EXPECT_EQ(plain->Area, (Rect{0, 0, 4, 2}));
    EXPECT_EQ(plain->Pivot, (Vec2{0.5f, 0.5f}));
    EXPECT_EQ(window->Pivot, (Vec2{0, 1}));
    EXPECT_EQ(window->Border, (Vec4{1, 0, 1, 0}));
    EXPECT_EQ(window->PixelsPerUnit, 300);
    const auto cover = Assets::Get<Material>("pictures/cover");
    ASSERT_TRUE(cover);
    EXPECT_EQ(cover->Name, "cover");
    EXPECT_EQ(cover->Get<float>("_Range"), 0.5f);
    // Compares pointers: the material and a direct request must share one texture.
    EXPECT_EQ(cover->Get<std::shared_ptr<Texture>>("_MaskTex"), Assets::Get<Texture>("pictures/plain"));
    EXPECT_FALSE(Assets::Get<Texture>("pictures/wrong"));
    std::filesystem::remove_all(folder);
}

}  // namespace
