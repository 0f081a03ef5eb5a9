/*
 * Steps a sprite animation player by hand, a sixtieth of a second at a time, and compares what its
 * callbacks report, and in what order, with a written-out trace. The fixture builds a small
 * animation in memory and lets the callbacks write to one shared string, which Run empties before
 * it steps. The last test uses the drawing fixture instead: it writes pictures and an XML file,
 * mounts their folder and checks drawn pixels.
 */
#include <fstream>

#include "platform/asset/Template.h"
#include "platform/draw/DrawFixture.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/object/Clock.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

namespace {

// The clock moves first, so whatever reads the time in the starts and steps sees this frame's.
// Destruction comes last, after the steps that may ask for it.
void Frame() {
    Clock::Advance(1.0f / 60);
    World::RunStarts();
    World::RunSteps();
    World::RunDestruction();
}

/// An animation of 60 frames a second: action 0 has four frames with data on 0, 2 and 3, action 1 two frames.
class SpriteAnimTest : public testing::Test {
protected:
    void SetUp() override {
        auto anim = std::make_shared<SpriteAnim>();
        // 4 x 4 pixels of four bytes make 64, and cells of 2 x 2 cut the sheet into the four that
        // action 0 shows.
        anim->Sheet = std::make_shared<Texture>(4, 4, std::vector<uint8_t>(64));
        anim->CellSize = {2, 2};
        anim->Rate = 60;
        anim->Actions.resize(2);
        anim->Actions[0].Cells = {0, 1, 2, 3};
        for (const int frame : {0, 2, 3}) anim->Actions[0].Data.push_back({.Frame = frame, .Text = {}, .Pos = {}});
        anim->Actions[1].Cells = {0, 1};
        anim->Actions[1].Data.push_back({.Frame = 1, .Text = {}, .Pos = {}});
        m_player = Object::Create("player").Add<SpriteAnimPlayer>();
        m_player->Anim = anim;
        // Writes the action and then the frame: frame 2 of action 0 adds "02 ".
        m_player->OnData = [this](auto& player, const SpriteAnimData& data) {
            m_trace += std::to_string(player.Action()) + std::to_string(data.Frame) + " ";
        };
        m_player->OnPlayEnd = [this](auto&) {
            m_trace += "end ";
            return true;
        };
    }
    void TearDown() override { World::End(); }

    std::string Run(int steps) {
        m_trace.clear();
        for (int i = 0; i < steps; ++i) Frame();
        return m_trace;
    }
    Ref<SpriteAnimPlayer> m_player;
    std::string m_trace;
};

// At speed 1 a step moves on by one frame. Frame 0 is reported in the first step, frame 3 in the
// third, and the end comes in the fourth. Speed 8 in a loop covers 0 to 8 in one step: two whole
// passes and frame 0 of the third, hence the seventh entry. An unknown action ends at once, or
// reports nothing in a loop.
TEST_F(SpriteAnimTest, DataAndEndsArriveOncePerPass) {
    const struct {
        int Action;
        float Speed;
        bool Loop;
        int Steps;
        const char* Trace;
    } cases[] = {
        {0, 1, false, 10, "00 02 03 end "},
        {0, 1, false, 3, "00 02 03 "},
        {0, 0.5f, false, 7, "00 02 03 "},
        {0, 0.5f, false, 8, "00 02 03 end "},
        {0, 100, false, 1, "00 02 03 end "},  // jumps over everything
        {0, 1, true, 9, "00 02 03 00 02 03 00 "},
        {0, 8, true, 1, "00 02 03 00 02 03 00 "},  // two passes in a step
        {0, 0, false, 9, "00 "},
        {1, 1, false, 9, "11 end "},
        {7, 1, false, 1, "end "},  // unknown
        {7, 1, true, 9, ""},
    };
    for (const auto& c : cases) {
        m_player->SetAction(c.Action);
        m_player->SetSpeed(c.Speed);
        m_player->SetLoop(c.Loop);
        EXPECT_EQ(Run(3), "") << "only Play starts it";
        m_player->Play();
        EXPECT_EQ(Run(c.Steps), c.Trace) << c.Action << " " << c.Speed << " " << c.Loop << " " << c.Steps;
        // Looping and motionless cases would still be running, and the next case begins with a
        // check for silence.
        m_player->Stop();
    }
}

TEST_F(SpriteAnimTest, CallbacksMayGoOnWithAnotherAction) {
    m_player->OnPlayEnd = [this](SpriteAnimPlayer& player) {
        m_trace += "end ";
        // The trace is written before this line, as clearing the callback may destroy the closure
        // that is running, with its captured this.
        player.OnPlayEnd = nullptr;
        player.SetAction(1);
        player.SetLoop(true);
        player.Play();
        return true;
    };
    m_player->Play();
    // The first action ends in step 4. Five steps remain, in which the loop of two frames passes
    // frame 1 three times.
    EXPECT_EQ(Run(9), "00 02 03 end 11 11 11 ");

    m_player->SetAction(0);
    m_player->SetLoop(false);
    m_player->OnData = [this](SpriteAnimPlayer& player, const SpriteAnimData& data) {
        m_trace += std::to_string(data.Frame) + " ";
        // At speed 100 one step covers the whole pass, so frame 3 is still due when the callback
        // starts afresh. The new pass begins in the next step.
        if (data.Frame == 2) player.Play();
    };
    m_player->SetSpeed(100);
    m_player->Play();
    EXPECT_EQ(Run(2), "0 2 0 2 ") << "nothing of the old pass follows";
}

TEST_F(SpriteAnimTest, EndsThatAnswerFalseDestroyTheObject) {
    m_player->OnPlayEnd = [](auto&) { return false; };
    m_player->Play();
    m_player->Owner().SetActive(false);
    Run(9);
    ASSERT_TRUE(m_player) << "a switched-off object stands still";
    m_player->Owner().SetActive(true);
    Run(9);
    EXPECT_FALSE(m_player);
}

TEST_F(DrawFixture, SpriteAnimationsFromFiles) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "anims";
    std::filesystem::create_directories(folder);
    std::vector<uint8_t> sheet(40 * 20 * 4, 255);  // two cells, the left one black
    for (int i = 0; i < 40 * 20; ++i) {
        if (i % 40 < 20) std::fill_n(&sheet[static_cast<size_t>(i) * 4], 3, uint8_t(0));
    }
    ASSERT_TRUE(Texture::SavePng(folder / "fire.png", 40, 20, sheet));
    ASSERT_TRUE(Texture::SavePng(folder / "ash.png", 40, 20, sheet));
    std::ofstream(folder / "fire.xml") << R"(<spriteanim sheet="fire.png" next-sheet="ash.png" cell="20 20" rate="60">
        <action name="burst" cells="0-1 1 1">
            <key frame="0" x="0" alpha="0"/><key frame="2" x="100" alpha="1"/>
            <data frame="1" int="3" text="21" y="40"/>
        </action>
        <action cells="1-0" hold="5"/></spriteanim>)";
    ASSERT_TRUE(Assets::Mount(folder, "anims"));
    const auto prefab = Assets::Get<Template>("anims/fire");
    ASSERT_TRUE(prefab);
    std::filesystem::remove(folder / "ash.png");
    EXPECT_TRUE(Assets::Get<Texture>("anims/ash")) << "the next sheet is in memory already";
    auto& player = *prefab->Make().Get<SpriteAnimPlayer>();
    EXPECT_EQ(player.Anim->Actions[0].Cells, (std::vector<int>{0, 1, 1, 1}));
    // Two cells, held for five frames each.
    EXPECT_EQ(player.Anim->Actions[1].Length(), 10);
    EXPECT_TRUE(player.Anim->Actions[0].Data[0].HasPos);
    player.Owner().Place.SetWorld({50, 50});
    player.Mesh().SetLayer("Overlay");
    AddBox("ground", {160, 90}, {320, 180}, {1, 0, 0, 1});
    EXPECT_EQ(Draw().At(50, 50), (std::vector<int>{255, 0, 0}));
    player.Play();
    Frame();
    // Frame 1 lies half way between the keys of frames 0 and 2, so x is 50 and alpha 0.5. White
    // over the red ground then gives a green of about 128.
    EXPECT_NEAR(Draw().At(100, 50)[1], 128, 2) << "half way and half seen";
    Frame();
    EXPECT_EQ(Draw().At(150, 50), (std::vector<int>{255, 255, 255}));
    player.SetTint({0, 0, 1, 0.5f});
    EXPECT_NEAR(Draw().At(150, 50)[0], 128, 1);
    player.ClearTint();
    player.SetAlpha(0.005f);
    // Kept in a byte, 0.005 would come back as 1/255, which is about 0.0039.
    EXPECT_EQ(player.Alpha(), 0.005f);
    player.SetAlpha(1);
    player.SetHidden(true);
    EXPECT_EQ(Draw().At(150, 50), (std::vector<int>{255, 0, 0}));
    std::filesystem::remove_all(folder);
}

}  // namespace
