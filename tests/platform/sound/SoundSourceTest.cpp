/*
 * Checks when sounds play and end, what the mixer makes of them, and how the device is opened,
 * lost and found. Without the mixer a source measures its time by the clock, which the tests
 * advance by hand. With the mixer on, time passes only as samples are fetched, and the tests look
 * at those samples directly. The device tests use SDL's disk driver, whose output file can be made
 * to fail or to hang.
 */
#include "platform/sound/SoundSource.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <fstream>
#include <iterator>

#include "platform/Program.h"
#include "platform/asset/DataFolder.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"
#include "platform/sound/Mixer.h"
#include "platform/sound/SoundDevice.h"
#include "platform/sound/Wav.h"

namespace {

std::vector<uint8_t> Silence(uint32_t milliseconds) {
    const std::string file = Wav(milliseconds);
    return {file.begin(), file.end()};
}

// The path is relative to the working directory. A file that cannot be opened gives an empty list.
std::vector<uint8_t> Read(const char* path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

std::vector<uint8_t> Ogg() { return Read("tests/platform/data/chime.ogg"); }

class SoundSourceTest : public testing::Test {
protected:
    void TearDown() override { World::End(); }
    // The world owns the object, so this reference is dead once TearDown has ended the world.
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
    // Begins again from the start. After another 0.4 seconds, 0.8 in all, the clip of 0.5 is still
    // playing, and 0.2 more take it past its end.
    m_source.Play();
    Clock::Advance(0.4f);
    EXPECT_TRUE(m_source.IsPlaying()) << "it began anew";
    Clock::Advance(0.2f);
    EXPECT_FALSE(m_source.IsPlaying());

    m_source.Loop = true;
    m_source.Play();
    Clock::Advance(60);
    EXPECT_TRUE(m_source.IsPlaying());
    // Takes the place of the loop and ends after one round, although Loop is still set.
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
    // Too short to be decoded, so no clip comes of it, as with no bytes at all.
    cut.resize(50);
    EXPECT_FALSE(Clip::FromBytes(cut, "a"));
    EXPECT_FALSE(Clip::FromBytes({}, "a"));
}

/// What the mixer makes of sounds. Nothing is open: the test fetches the samples itself.
class MixerTest : public SoundSourceTest {
protected:
    // The base has made the source before the mixer is turned on, and TearDown ends the world
    // before it is turned off.
    MixerTest() { Mixer::TurnOn(); }
    ~MixerTest() override { Mixer::TurnOff(); }

    // Fetching samples moves the sounds on by the same time. The number of moments is rounded down
    // before it is multiplied by the channels, so the buffer holds whole frames.
    static std::vector<int16_t> Mix(float seconds) {
        std::vector<int16_t> out(static_cast<size_t>(seconds * Mixer::RATE) * Mixer::CHANNELS);
        Mixer::Mix(out);
        return out;
    }
    static int LargestJump(const std::vector<int16_t>& samples) {
        int largest = 0;
        // The channels alternate, so a sample is compared with the last one of its own channel.
        for (size_t i = Mixer::CHANNELS; i < samples.size(); ++i) {
            largest = std::max(largest, std::abs(samples[i] - samples[i - Mixer::CHANNELS]));
        }
        return largest;
    }
};

TEST_F(MixerTest, NothingThatEndsOrChangesClicks) {
    // The clip holds one steady value, so any jump comes from the mixer. A byte of 0xC0 is 192,
    // which is 64 above the middle of 128, and 64 << 8 = 16384 in 16 bits. Falling to 0 in steps
    // below 50 takes more than 300 samples per channel, and the change must still be complete
    // within 12 milliseconds.
    constexpr int LEVEL = 64 << 8, SMALL_JUMP = 50;
    const std::string even = Wav(5000, '\xC0');
    const std::shared_ptr<Clip> clip = Clip::FromBytes({even.begin(), even.end()}, "a");
    const struct {
        const char* What;
        std::function<void()> Act;
        int Reached;
    } cases[] = {
        {"softer", [&] { m_source.SetVolume(0.25f); }, LEVEL / 4},
        {"muted", [&] { m_source.SetMute(true); }, 0},
        {"stopped", [&] { m_source.Stop(); }, 0},
        {"switched off", [&] { m_source.Owner().SetActive(false); }, 0},
        {"the program in the background", [&] { Mixer::SetPaused(true); }, 0},
        {"followed by a loop, which begins amid its sound",
         [&] {
             m_source.ClipOn = clip;
             m_source.Loop = true;
             m_source.Play();
         },
         LEVEL},
    };
    for (const auto& [what, act, reached] : cases) {
        // Undoes what the case before has changed, since the cases share one source and one mixer.
        m_source.Owner().SetActive(true);
        m_source.SetVolume(1);
        m_source.SetMute(false);
        Mixer::SetPaused(false);
        m_source.PlayOnce(clip);
        // Gives the last change time to settle before the steady level is measured.
        Mix(0.1f);
        EXPECT_NEAR(Mix(0.1f).back(), LEVEL, 10) << what;
        act();
        const std::vector<int16_t> change = Mix(0.012f);
        EXPECT_LT(LargestJump(change), SMALL_JUMP) << what;
        EXPECT_NEAR(change.back(), reached, 10) << what;
    }
}

TEST_F(MixerTest, AStreamSoundsLikeADecodedClipAndRepeatsWithoutAGap) {
    // The project file streams the music group, so the same bytes are streamed as music/a and
    // decoded as effects/a.
    const DataFolder data{{"project.xml", R"(<project><group label="music" stream="yes"/></project>)"}};
    const std::vector<uint8_t> file = Read("data/groups/Audio_SE/se118.ogg");
    const auto play = [&](const char* path, bool loop) {
        m_source.ClipOn = Clip::FromBytes(file, path);
        m_source.Loop = loop;
        m_source.Play();
        // One and a half rounds, so that a loop is heard across its seam.
        const std::vector<int16_t> heard = Mix(1.5f * m_source.ClipOn->Length);
        m_source.Stop();
        // Lets the sound fade out, so that nothing of it is mixed into the next one.
        Mix(0.2f);
        return heard;
    };
    const std::vector<int16_t> decoded = play("effects/a", true);
    EXPECT_EQ(play("music/a", true), decoded);
    // The position in the samples at which the first round ends.
    const auto end = std::lround(m_source.ClipOn->Length * Mixer::RATE) * Mixer::CHANNELS;

    const std::vector<int16_t> once = play("music/a", false);
    // The second round of the loop must equal the beginning of a single play, sample for sample,
    // which leaves no room for a gap.
    EXPECT_TRUE(std::equal(decoded.begin() + end, decoded.end(), once.begin()));
    // The first 10 milliseconds are left out of the comparison.
    const auto begun = Mixer::RATE / 100 * Mixer::CHANNELS;  // a loop rises
    EXPECT_TRUE(std::equal(decoded.begin() + begun, decoded.begin() + end, once.begin() + begun));
    EXPECT_EQ(std::ranges::count(once.begin() + end, once.end(), 0), once.end() - (once.begin() + end));
}

TEST_F(MixerTest, APieceEndsWithItsSoundWhateverTheClockSays) {
    const DataFolder data{{"project.xml", R"(<project><group label="music" stream="yes"/></project>)"}};
    for (const char* path : {"effects/a", "music/a"}) {
        m_source.PlayOnce(Clip::FromBytes(Ogg(), path));  // half a second
        // Far past the end by the clock, but only 0.2 of the 0.5 seconds have been mixed after the
        // next call, so 0.3 are left.
        Clock::Advance(5);
        Mix(0.2f);
        EXPECT_NEAR(m_source.SecondsLeft(), 0.3f, 0.001f) << path;
        Mix(0.4f);
        EXPECT_FALSE(m_source.IsPlaying()) << path;
    }
}

TEST_F(SoundSourceTest, SoundsOnADeviceThatComesLaterOrIsLostAndFoundAgain) {
    const TestFolder files;
    const std::filesystem::path device = files.Root() / "device";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (device / "out.raw").c_str(), 1);
    // Recovery may take several calls, so this asks up to 1000 times with 10 milliseconds between
    // them, about ten seconds at worst.
    const auto is_found = [] {
        int tries = 0;
        while (!SoundDevice::Recover() && ++tries < 1000) SDL_Delay(10);
        return std::string_view(SDL_GetCurrentAudioDriver()) == "disk";
    };
    // The folder for the output file does not exist yet, so the driver cannot open it.
    EXPECT_FALSE(SoundDevice::Open());
    std::filesystem::create_directory(device);
    EXPECT_TRUE(is_found());

    SDL_Event event{};
    event.type = SDL_AUDIODEVICEREMOVED;
    event.adevice.which = 2;  // SDL's number of the first output
    SoundDevice::Feed(event);
    // The first call after the loss does not have the device back yet; the polling below waits for
    // it.
    EXPECT_FALSE(SoundDevice::Recover());
    EXPECT_TRUE(is_found());
    SoundDevice::Close();
    // The environment belongs to the whole process, so later tests must not inherit the disk
    // driver.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
}

TEST(SoundDeviceTest, AServerThatHangsHoldsUpNeitherTheStartNorTheEnd) {
    const TestFolder files;
    const std::filesystem::path pipe = files.Root() / "pipe";  // opening it waits for a reader, who never comes
    ASSERT_EQ(mkfifo(pipe.c_str(), S_IRWXU), 0);
    const auto hang = [&] {
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    };
    const auto run = [&] {
        hang();
        const bool is_open = SoundDevice::Open();
        SoundDevice::Close();
        // Close is expected to end the process itself with code 0 while the opening hangs. Should
        // it return, the code 2 or 3 fails the test and tells what Open answered.
        std::_Exit(is_open ? 2 : 3);  // not reached
    };
    // Runs in a child process, so neither the exit nor the changed environment touches the other
    // tests.
    EXPECT_EXIT(run(), testing::ExitedWithCode(0), "no sound device yet");

    const auto start_without_data = [&] {
        hang();
        ProgramOptions options;
        // The folder holds nothing but the pipe, so the program fails to start while the sound
        // device hangs. The error must still get out of the constructor, and the process must end
        // with code 1.
        options.Data = options.Save = files.Root();
        options.Offscreen = true;
        try {
            Program program(options);
        } catch (const std::exception& error) {
            std::fputs(error.what(), stderr);
            std::_Exit(1);
        }
    };
    EXPECT_EXIT(start_without_data(), testing::ExitedWithCode(1), "data is missing");
}

}  // namespace
