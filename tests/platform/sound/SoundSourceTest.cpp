#include "platform/sound/SoundSource.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>

#include "platform/asset/DataFolder.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"
#include "platform/sound/SoundDevice.h"
#include "platform/sound/Wav.h"

namespace {

std::vector<uint8_t> Silence(uint32_t milliseconds) {
    const std::string file = Wav(milliseconds);
    return {file.begin(), file.end()};
}

std::vector<uint8_t> Ogg() {
    std::ifstream file("tests/platform/data/chime.ogg", std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

class SoundSourceTest : public testing::Test {
protected:
    void TearDown() override { World::End(); }
    SoundSource& m_source = Object::Create("source").Add<SoundSource>();
};

TEST_F(SoundSourceTest, PlaysAsLongAsItsClipByTheClock) {
    const std::shared_ptr<Clip> clip = Clip::FromBytes(Silence(500), "a");
    ASSERT_TRUE(clip);
    m_source.Play();
    EXPECT_FALSE(m_source.IsPlaying()) << "there is no clip yet";

    m_source.ClipOn = clip;
    m_source.SetMute(true);
    m_source.Play();
    Clock::Advance(0.4f);
    EXPECT_TRUE(m_source.IsPlaying());
    m_source.Play();
    Clock::Advance(0.4f);
    EXPECT_TRUE(m_source.IsPlaying()) << "it began anew";
    Clock::Advance(0.2f);
    EXPECT_FALSE(m_source.IsPlaying());

    m_source.Loop = true;
    m_source.Play();
    Clock::Advance(60);
    EXPECT_TRUE(m_source.IsPlaying());
    m_source.PlayOnce(clip);
    Clock::Advance(0.6f);
    EXPECT_FALSE(m_source.IsPlaying());

    m_source.Play();
    m_source.Owner().SetActive(false);
    EXPECT_FALSE(m_source.IsPlaying());
}

TEST_F(SoundSourceTest, VolumesStayInTheirRange) {
    for (const auto& [set, got] : {std::pair(-0.1f, 0.0f), {0.3f, 0.3f}, {1.5f, 1.0f}}) {
        m_source.SetVolume(set);
        EXPECT_EQ(m_source.Volume(), got);
    }
}

TEST(ClipTest, KnowsItsLengthWithoutADevice) {
    EXPECT_NEAR(Clip::FromBytes(Ogg(), "a")->Length, 0.5f, 0.001f);
    EXPECT_EQ(Clip::FromBytes(Silence(250), "a")->Length, 0.25f);
    auto cut = Ogg();
    cut.resize(50);
    EXPECT_FALSE(Clip::FromBytes(cut, "a"));
    EXPECT_FALSE(Clip::FromBytes({}, "a"));
}

TEST_F(SoundSourceTest, SoundsOnADevice) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_TRUE(SoundDevice::Open());
    const DataFolder data{{"project.xml", R"(<project><group label="music" stream="yes"/></project>)"}};
    SoundSource& music = Object::Create("music").Add<SoundSource>();
    music.ClipOn = Clip::FromBytes(Ogg(), "music/a");
    music.Loop = true;
    music.SetVolume(0.5f);
    music.Play();
    m_source.SetVolume(0.25f);
    m_source.PlayOnce(Clip::FromBytes(Ogg(), "effects/a"));
    EXPECT_TRUE(Mix_PlayingMusic());
    EXPECT_EQ(Mix_VolumeMusic(-1), MIX_MAX_VOLUME / 2);
    EXPECT_EQ(Mix_Playing(-1), 1);
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME / 4);

    {
        const Assembly asleep;
        Object::Create("early").Add<SoundSource>().PlayOnce(Clip::FromBytes(Ogg(), "effects/b"));
        EXPECT_EQ(Mix_Playing(-1), 2) << "a source that plays before its OnCreate cuts no other";
    }
    World::TopObjects().back()->DestroyNow();

    m_source.SetMute(true);
    EXPECT_EQ(Mix_Volume(0, -1), 0);
    EXPECT_EQ(Mix_VolumeMusic(-1), MIX_MAX_VOLUME / 2);
    m_source.Stop();
    EXPECT_EQ(Mix_Playing(-1), 0);
    EXPECT_TRUE(Mix_PlayingMusic());
    World::End();
    EXPECT_FALSE(Mix_PlayingMusic());
    SoundDevice::Close();
}

}  // namespace
