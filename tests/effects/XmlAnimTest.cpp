/*
 * Plays a small sprite sheet and checks which frame is seen after each step. MakeData builds the
 * sheet so that the place of the first vertex tells the frame. Play hands it to the control and
 * starts an action, and Ticks steps the time and gathers what Seen reads, so that a run compares
 * as a short string such as "1230123". The last tests look at end callbacks, at the shapes of the
 * three views and at a sheet read from XML.
 */
#include "effects/EffectFixture.h"
#include "effects/MaterialManager.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/interface/RawImage.h"
#include "ui/layout/UIMesh.h"

namespace {

using namespace Tw_XmlAnim;
using eDirection = Tw_XmlAnim_Ctrl::ePlayDirection;
using eEndAfter = Tw_XmlAnim_Ctrl::ePlayEndAfter;
using eView = Tw_XmlAnim_Ctrl::eViewType;

constexpr float TICK = 0.05f;

/// A sheet of 256 x 128 with one module of 24 x 48. Frame n of an action shows it n pixels to the right.
std::shared_ptr<Tw_XmlAnim_Data> MakeData() {
    std::vector<Tw_XmlAnim_Data::sFrame> frames;
    for (int16_t n = 0; n < 10; ++n) frames.push_back({{{0, n, 0}}});
    frames.push_back({});                               // 10: nothing to see
    frames.push_back({{{0, 10, 0, 1}, {0, 0, 0, 2}}});  // 11: mirrored ones
    auto data = std::make_shared<Tw_XmlAnim_Data>();
    // Actions are rows of frame and ticks: action 4 is {5, 3}, {6, 2} and lasts 3 + 2 = 5 ticks.
    // The tests use 9 as an action that does not exist.
    data->EntryInitialize({{32, 16, 24, 48}}, std::move(frames),
                          {{{0, 1}, {1, 1}, {2, 1}, {3, 1}}, {{5, 1}}, {{6, 1}, {7, 1}}, {{11, 1}}, {{5, 3}, {6, 2}}},
                          std::make_shared<Texture>(256, 128, std::vector<uint8_t>()));
    return data;
}

TEST(Tw_XmlAnim_Data, TablesFromRows) {
    const auto data = MakeData();
    // The module is given from the top of the sheet but kept from the bottom: 128 - 16 - 48 = 64.
    EXPECT_EQ(data->GetModule(0), (Rect{32, 64, 24, 48}));
    EXPECT_EQ(data->GetRawImageData(0).second, (Rect{0.125f, 0.5f, 0.09375f, 0.375f}));
    std::string frames;
    for (int tick = 0; tick < data->GetAnimLength(4); ++tick) frames += std::to_string(data->GetFrameID(4, tick));
    EXPECT_EQ(frames, "55566");
    EXPECT_EQ(data->GetAnimStartTime(0, true), 3);
    EXPECT_EQ(data->GetFrameID(9, 0), -1);
    // All paths go to the same object, so each call must replace the layout that the one before
    // has left.
    for (const auto& [path, layout] : {std::pair{"chara/4_dir/x", 1}, {"8_dir/4_dir", 0}, {"obj", -1}}) {
        data->User_EntryInitialize(path);
        EXPECT_EQ(data->UserVal_1(), layout) << path;
    }
}

class XmlAnimTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        Object::Create("materials").Add<MaterialManager>();
        m_anim = Object::Create("anim").Add<Tw_XmlAnim_Ctrl>();
    }
    /// The frame that is seen, by its place; "-" for nothing.
    std::string Seen() const {
        // A pixel is 0.01 units, so frame 3 has its first vertex at 0.03 and reads as "3".
        const Mesh& shape = m_anim->Mesh_GetRenderer()->Shape;
        return shape.Empty() ? "-" : std::to_string(std::lround(shape.Vertices[0].Pos.x * 100));
    }
    std::string Ticks(int count) {
        std::string seen;
        for (int i = 0; i < count; ++i) {
            Step(TICK);
            seen += Seen();
        }
        return seen;
    }
    void Play(int action, eDirection direction = eDirection::Default) {
        m_anim->m_play_direction = direction;
        m_anim->EntryData(MakeData());
        m_anim->SetAnimationNumber(action, true);
    }
    Ref<Tw_XmlAnim_Ctrl> m_anim;
};

// Repeats differ from the first play. In reverse, action 0 goes 3 2 1 and then 3 again without
// coming to 0. In pingpong it goes 0 1 2 3 2 1 and turns there, so that 1 is seen twice in a row
// and 0 only at the start.
TEST_F(XmlAnimTest, OrderOfTicks) {
    const struct {
        eDirection Direction;
        int Action;
        std::string First, Then;
    } cases[] = {
        {eDirection::Default, 0, "0", "1230123"},   {eDirection::Reverse, 0, "3", "2132132"},
        {eDirection::Pingpong, 0, "0", "12321123"}, {eDirection::Default, 1, "5", "555"},
        {eDirection::Reverse, 1, "5", "555"},       {eDirection::Pingpong, 1, "5", "5555"},
        {eDirection::Default, 9, "-", "--"},        {eDirection::Pingpong, 9, "-", "--"},
    };
    for (const auto& one : cases) {
        Play(one.Action, one.Direction);
        EXPECT_EQ(Seen(), one.First);
        EXPECT_EQ(Ticks(static_cast<int>(one.Then.size())), one.Then)
            << "action " << one.Action << ", direction " << static_cast<int>(one.Direction);
    }
}

TEST_F(XmlAnimTest, FacingChangesWithoutLosingTheStep) {
    Play(0);
    EXPECT_EQ(Ticks(2), "12");
    // Action 0 has reached its tick 2, which action 2 with its two ticks does not have, so that
    // one starts at 6.
    m_anim->SetAnimationNumber(2, false);
    EXPECT_EQ(Ticks(3), "676") << "a shorter one begins anew";
    m_anim->SetAnimationNumber(0, false);
    Step(0);
    EXPECT_EQ(Seen(), "0") << "at once";

    Play(0, eDirection::Reverse);
    // In reverse, beginning anew means the last tick of the new action, which is frame 7.
    m_anim->SetAnimationNumber(2, false);
    EXPECT_EQ(Ticks(1), "7");
}

TEST_F(XmlAnimTest, SpeedAndLongFrames) {
    Play(0);
    // 0.12 / 0.05 gives two whole ticks and leaves 0.02; the next 0.031 makes that 0.051, enough
    // for the third tick.
    Step(0.12f);
    EXPECT_EQ(Seen(), "2");
    Step(0.031f);
    EXPECT_EQ(Seen(), "3") << "the rest of the last frame counts";
    // At double speed the next step is worth two ticks. The first ends the play at 3 and the
    // second is dropped, so 0 is seen and not 1.
    m_anim->SetAnimationSpd(2);
    EXPECT_EQ(Ticks(1), "0") << "each play begins at its first tick";
    m_anim->SetViewEnable(false);
    Step(1);
    EXPECT_FALSE(m_anim->Mesh_GetRenderer()->IsEnabled());
    m_anim->SetViewEnable(true);
    EXPECT_EQ(Ticks(1), "2");
}

TEST_F(XmlAnimTest, EndsAfterSomePlays) {
    int ends = 0;
    Play(2);
    m_anim->SetLoopOFF([&] { ++ends; }, true, 2, eEndAfter::None);
    EXPECT_EQ(Ticks(5), "76777");
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(m_anim->GetPlayCnt(), 2);
    EXPECT_TRUE(m_anim->IsPlayEnd());

    // An end that starts another play keeps the object alive, and may ask for another end.
    m_anim->SetLoopOFF(
        [&] {
            // This runs inside the callback that the new call replaces. Action 2 takes two ticks,
            // so its end comes with the step of 2 * TICK, and since nothing starts another play
            // then, the object is deleted.
            ++ends;
            m_anim->SetLoopOFF([&] { ++ends; }, true, 1, eEndAfter::Delete);
            m_anim->SetAnimationNumber(2, true);
        },
        true, 1, eEndAfter::Delete);
    m_anim->SetAnimationNumber(1, true);
    Step(TICK);
    ASSERT_TRUE(m_anim);
    EXPECT_EQ(ends, 2);
    Step(2 * TICK);
    EXPECT_EQ(ends, 3);
    EXPECT_FALSE(m_anim);
}

TEST_F(XmlAnimTest, ThreeWaysToDraw) {
    Play(3);
    const std::vector<Vertex>& world = m_anim->Mesh_GetRenderer()->Shape.Vertices;
    ASSERT_EQ(world.size(), 8u);
    // Mirroring turns the module over at its place of 10 pixels, so it covers 10 - 24 = -14 to 10.
    EXPECT_NEAR(world[0].Pos.x, -0.14f, 1e-5f);
    EXPECT_NEAR(world[2].Pos.x, 0.10f, 1e-5f);
    EXPECT_GT(world[0].Tex.x, world[2].Tex.x) << "left to right";
    EXPECT_NEAR(world[4].Pos.y, 0, 1e-5f);
    EXPECT_NEAR(world[6].Pos.y, 0.48f, 1e-5f);
    EXPECT_GT(world[4].Tex.y, world[6].Tex.y) << "upside down";

    auto& flat = Object::Create("flat").Add<Tw_XmlAnim_Ctrl>();
    flat.m_view_type = eView::RawImage;
    flat.EntryData(MakeData(), 0);
    flat.SetAnimationNumber(3, true);
    const std::vector<RawImage*> images = flat.Owner().Child("controll")->AllBelow<RawImage>(true);
    ASSERT_EQ(images.size(), 2u);
    EXPECT_EQ(images[0]->Owner().Name, "anim_1");
    EXPECT_EQ(images[0]->Owner().Place.Scale().x, -1);
    EXPECT_EQ(images[0]->Owner().Place.Local().x, 10);
    EXPECT_EQ(images[0]->Place().Size(), (Vec2{24, 48}));
    // Frame 0 has a single module, so the second image is switched off but kept for frames that
    // need it.
    flat.SetAnimationNumber(0, true);
    EXPECT_TRUE(images[0]->IsEnabled());
    EXPECT_FALSE(images[1]->IsEnabled());

    auto& mesh = Object::Create("mesh").Add<Tw_XmlAnim_Ctrl>();
    mesh.m_view_type = eView::UIMesh;
    mesh.EntryData(MakeData());
    mesh.SetAnimationNumber(3, true);
    EXPECT_EQ(mesh.UIMesh_Get()->Shape().Indices, (std::vector<uint16_t>{0, 1, 2, 2, 1, 3, 4, 5, 6, 6, 5, 7}));
    EXPECT_FALSE(mesh.UIMesh_Get()->TakesPointer);
    EXPECT_EQ(mesh.UIMesh_Get()->MainTexture(), mesh.GetAnimData()->GetTexture());
    EXPECT_EQ(mesh.UIMesh_Get()->GetMaterial()->Name, "Tw_XmlAnimDefault");
}

TEST_F(XmlAnimTest, ASheetCanSwitchItsShadowOff) {
    const TestFolder folder{{"Interface/ghost.xml", "<xmlanim sheet='star.png' cell='8' cy='1'/>"}};
    Assets::Mount(folder.Root());
    EXPECT_EQ(Assets::Get<Tw_XmlAnim_Data>("Interface/ghost")->GetFrameCY(0), 1);
}

}  // namespace
