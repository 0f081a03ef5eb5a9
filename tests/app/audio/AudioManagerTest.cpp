#include "app/audio/AudioManager.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "app/audio/BgmNames.h"
#include "platform/asset/DataFolder.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"
#include "platform/sound/SoundSource.h"
#include "platform/sound/Wav.h"

namespace {

constexpr float FRAME = 0.1f;

class AudioManagerTest : public testing::Test {
protected:
    void SetUp() override {
        Object& object = Object::Create("audio");
        object.Tag = "AudioObject";
        m_audio = object.Add<AudioManager>();
        m_audio->SelfData->m_se_channelCount = 2;
        m_audio->SelfData->m_se_loadMaxCount = 5;
        Step();
        m_sources = object.AllBelow<SoundSource>(true);
        m_audio->SE_SetVolume(0.8f);
    }
    void TearDown() override { World::End(); }

    static void Step(int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            Clock::Advance(FRAME);
            Assets::RunLoads(true);
            World::RunStarts();
            World::RunSteps();
        }
    }
    /// "name volume" of each source that sounds, the music first.
    std::string Sounding() const {
        std::string text;
        for (const SoundSource* source : m_sources) {
            if (!source->IsPlaying()) continue;
            const std::string& name = source->ClipOn ? source->ClipOn->Name : "effect";
            text += name + " " + std::to_string(std::lround(source->Volume() * 100)) + "; ";
        }
        return text;
    }

    const DataFolder m_data{
        {"project.xml", R"(<project><group label="Sounds" plain="yes"/></project>)"},
        {"Sounds/bgm00.wav", Wav(60'000)},
        {"Sounds/bgm01.wav", Wav(60'000)},
        {"Sounds/jingle00.wav", Wav(1'000)},
        {"Sounds/jingle02.wav", Wav(4'000)},
        {"Sounds/se014.wav", Wav(1'000)},
        {"Sounds/se014_2.wav", Wav(2'000)},
        {"Sounds/se014_3.wav", Wav(3'000)},
        {"Sounds/se020.wav", Wav(1'000)},
        {"Sounds/se011.wav", Wav(1'000)},
        {"Sounds/se012.wav", Wav(1'000)},
        {"SE/se000.wav", Wav(1'000)},
    };
    Ref<AudioManager> m_audio;
    std::vector<SoundSource*> m_sources;
};

TEST_F(AudioManagerTest, MusicFadesInAndMakesWayForOther) {
    m_audio->BGM_Play("bgm00");
    EXPECT_EQ(Sounding(), "") << "its clip is on the way";
    Step();
    EXPECT_EQ(Sounding(), "bgm00 5; ");
    m_audio->BGM_Play("bgm00");
    Step(30);
    EXPECT_EQ(Sounding(), "bgm00 100; ") << "the same music went on";

    m_audio->BGM_Play("bgm01");
    Step(5);
    EXPECT_EQ(Sounding(), "bgm00 55; ");
    Step(8);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "bgm01");
    Step(30);
    EXPECT_EQ(Sounding(), "bgm01 100; ");

    m_audio->BGM_SetVolume(0.7f);
    m_audio->BGM_FadeOut(true, 2);
    Step(10);
    EXPECT_EQ(Sounding(), "bgm01 35; ");
    Step(11);
    EXPECT_EQ(Sounding(), "");
}

TEST_F(AudioManagerTest, MusicThatIsWantedAgainWhileItFadesOutComesBack) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"a fade", [&] { m_audio->BGM_FadeOut(false, 0.5f); }},
        {"a timed fade", [&] { m_audio->BGM_FadeOut(true, 2); }},
        {"making way for other music", [&] { m_audio->BGM_Play("bgm01", -1, 0.5f); }},
    };
    m_audio->BGM_Play("bgm00");
    Step(30);
    for (const auto& [what, act] : cases) {
        act();
        Step(10);
        EXPECT_EQ(Sounding(), "bgm00 50; ") << what;
        m_audio->BGM_Play("bgm00");
        Step();
        EXPECT_EQ(Sounding(), "bgm00 59; ") << what << ": it rises from where it was";
        Step(30);
        EXPECT_EQ(Sounding(), "bgm00 100; ") << what;
    }
}

TEST_F(AudioManagerTest, JinglesEndAndMusicDoesNot) {
    m_audio->BGM_Play("jingle00");
    Step(9);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "jingle00");
    Step(5);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "");
    m_audio->BGM_Play("bgm00");
    Step(1000);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "bgm00");
}

TEST_F(AudioManagerTest, AJingleOnlyInterrupts) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"what is still loading", [&] { m_audio->BGM_Play("bgm01"), m_audio->BGM_Play("jingle02"); }},
        {"what plays", [&] { m_audio->BGM_Play("jingle02"); }},
        {"what is about to play",
         [&] {
             m_audio->BGM_Play("bgm00");
             Step(30);
             m_audio->BGM_Play("bgm01"), m_audio->BGM_Play("jingle02");
         }},
        {"what was named for later",
         [&] { m_audio->BGM_Stop(), m_audio->BGM_Play("jingle02"), m_audio->BGM_SetAfter("bgm01"); }},
    };
    for (const auto& [what, act] : cases) {
        act();
        Step(20);
        EXPECT_EQ(m_audio->BGM_GetPlayingName(), "jingle02") << what;
        Step(40);
        EXPECT_EQ(m_audio->BGM_GetPlayingName(), "bgm01") << what;
    }
    m_audio->BGM_Play("jingle02");
    Step(45);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "jingle02") << "it fades already";
    m_audio->BGM_Play("jingle02");
    Step(40);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "bgm01") << "asked for again as it rang out";

    m_audio->BGM_Play("jingle02");
    m_audio->BGM_Stop();
    Step(50);
    EXPECT_EQ(m_audio->BGM_GetPlayingName(), "") << "stopped for good";
}

TEST_F(AudioManagerTest, NoJingleBringsBackMusicThatWasToFadeAway) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"a jingle during the fade", [&] { m_audio->BGM_FadeOut(true, 1), Step(5), m_audio->BGM_Play("jingle02"); }},
        {"a fade during the jingle", [&] { m_audio->BGM_Play("jingle02"), Step(20), m_audio->BGM_FadeOut(true, 5); }},
    };
    for (const auto& [what, act] : cases) {
        m_audio->BGM_Play("bgm01");
        Step(30);
        act();
        Step(80);
        EXPECT_EQ(m_audio->BGM_GetPlayingName(), "") << what;
    }
}

TEST_F(AudioManagerTest, MusicThatNobodyWantsAnyMoreNeverStarts) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"stopped while loading", [&] { m_audio->BGM_Play("bgm00"), m_audio->BGM_Stop(); }},
        {"faded out while loading", [&] { m_audio->BGM_Play("bgm00"), m_audio->BGM_FadeOut(false, 0.5f); }},
        {"stopped while it waited for other music",
         [&] {
             m_audio->BGM_Play("bgm00");
             Step();
             m_audio->BGM_Play("bgm01"), m_audio->BGM_Stop();
         }},
        {"faded out while it waited for other music",
         [&] {
             m_audio->BGM_Play("bgm00");
             Step();
             m_audio->BGM_Play("bgm01"), m_audio->BGM_FadeOut(true, 1);
         }},
        {"a fade without a duration",
         [&] {
             m_audio->BGM_Play("bgm00");
             Step();
             m_audio->BGM_FadeOut(true, 0);
         }},
    };
    for (const auto& [what, act] : cases) {
        act();
        Step(30);
        EXPECT_EQ(Sounding(), "") << what;
    }
    m_audio->BGM_Play("bgm00");
    m_audio->BGM_Play("bgm01");
    Step(30);
    EXPECT_EQ(Sounding(), "bgm01 100; ") << "replaced while loading";
}

TEST_F(AudioManagerTest, WithoutFadingTheNextMusicStartsAtOnce) {
    m_audio->SelfData->m_bgm_playFadeOut = m_audio->SelfData->m_bgm_playFadeIn = false;
    m_audio->BGM_Play("bgm00");
    Step();
    m_audio->BGM_Play("bgm01");
    Step();
    EXPECT_EQ(Sounding(), "bgm01 100; ");
}

TEST_F(AudioManagerTest, AnEffectStartsOnceAtATimeAndOnFreeChannels) {
    m_audio->SE_Load(20);
    for (int i = 0; i < 3; ++i) m_audio->SE_Play(20);
    EXPECT_EQ(Sounding(), "") << "still loading";
    Step();
    EXPECT_EQ(Sounding(), "effect 80; ");
    m_audio->SE_Play(0);
    EXPECT_EQ(Sounding(), "effect 80; effect 80; ") << "a built-in one sounds at once";
    m_audio->SE_Play(11);
    Step(11);
    EXPECT_EQ(Sounding(), "") << "dropped, since all channels were busy";

    m_audio->SE_Play(0);
    World::RunSteps();  // buttons sound before them, screens after them
    m_audio->SE_Play(0);
    EXPECT_EQ(Sounding(), "effect 80; ");
    Clock::Advance(1.0f / 60);
    m_audio->SE_Play(0);
    EXPECT_EQ(Sounding(), "effect 80; ") << "two levels won in neighbouring frames would be too loud";
    m_audio->SE_AllStop(false);

    m_audio->SE_Play(20);
    m_audio->SE_PlayLoop(11);
    Step(5);
    m_audio->SE_Play(12, true);
    Step(8);
    EXPECT_EQ(Sounding(), "effect 80; se011 80; ") << "the newest one took the first channel";

    m_audio->SE_StopLoop();
    m_audio->SE_SetMuteRoot(true);
    Step(10);
    m_audio->SE_Play(0);
    EXPECT_EQ(Sounding(), "");
}

TEST_F(AudioManagerTest, TheVariantsOfABlowTakeTurns) {
    for (int round = 0; round < 2; ++round) {
        std::set<long> lengths;
        for (int i = 0; i < 3; ++i) {
            m_audio->SE_Play(14);
            Step();
            lengths.insert(std::lround(m_sources[1]->SecondsLeft()));
            m_audio->SE_AllStop(false);
        }
        EXPECT_EQ(lengths, (std::set<long>{1, 2, 3}));
    }
}

TEST_F(AudioManagerTest, LoopsFadeAndFreeTheirChannel) {
    m_audio->SE_PlayLoop(20, true, 1);
    Step(6);
    EXPECT_EQ(Sounding(), "se020 40; ");
    Step(10);
    EXPECT_EQ(Sounding(), "se020 80; ");
    m_audio->SE_RegisterFadeOut(20, 1);
    Step(5);
    EXPECT_EQ(Sounding(), "se020 40; ");
    Step(6);
    m_audio->SE_SetVolume(0.5f);
    EXPECT_EQ(Sounding(), "");

    m_audio->SE_PlayLoop(20, true, 0);
    Step();
    EXPECT_EQ(Sounding(), "se020 50; ") << "nothing of the old fade is left";
    m_audio->SE_RegisterFadeOut(20, 0);
    EXPECT_EQ(Sounding(), "");

    for (const auto& stop : std::initializer_list<std::function<void()>>{
             [&] { m_audio->SE_StopLoop(); }, [&] { m_audio->SE_Stop(12); }, [&] { m_audio->SE_AllStop(true); }}) {
        m_audio->SE_Reset();
        m_audio->SE_PlayLoop(12);
        stop();
        Step();
        EXPECT_EQ(Sounding(), "") << "stopped while its clip was loading";
    }
}

TEST_F(AudioManagerTest, ASceneChangeSparesTheSoundsOfButtons) {
    m_audio->SE_Play(0);
    m_audio->SE_Load(20);
    Step();
    m_audio->SE_Play(20);
    EXPECT_EQ(Sounding(), "effect 80; effect 80; ");
    m_audio->SE_AllStop(true);
    EXPECT_TRUE(m_sources[1]->IsPlaying());
    EXPECT_FALSE(m_sources[2]->IsPlaying());
    m_audio->SE_AllStop(false);
    EXPECT_EQ(Sounding(), "");
}

TEST(SoundNamesTest, NumbersAndFiles) {
    const struct {
        int Number;
        const char *Music, *Effect, *BuiltIn;
    } cases[] = {{0, "bgm00", "se000", "SE/se000"},
                 {96, "bgm96", "se096", "SE/se096_cursor"},
                 {117, "bgm117", "se117", ""},
                 {1002, "jingle02", "", ""},
                 {-1, "", "", ""}};
    for (const auto& [number, music, effect, built_in] : cases) {
        EXPECT_EQ(BgmNames::GetFileName(number), music);
        EXPECT_EQ(SeNames::GetFileName(number), effect);
        EXPECT_EQ(SeNames::GetResPath(number), built_in);
    }
}

}  // namespace
