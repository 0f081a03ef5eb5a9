/*
 * Plays the music of a map through a real AudioManager and lists the sound sources that run
 * afterwards. The fixture writes the sound files, reads the project and only then adds the
 * manager, and Step moves the clock, loads, starts and steps by hand.
 */
#include "app/audio/AudioManager.h"
#include "masterdata/MasterFixture.h"
#include "platform/object/Clock.h"
#include "platform/sound/SoundSource.h"
#include "platform/sound/Wav.h"

namespace {

class MapMusicTest : public SampleGame {
protected:
    MapMusicTest() {
        Data.Write("project.xml", R"(<project><group label="Sounds" plain="yes"/></project>)");
        for (const char* sound : {"bgm09", "bgm15", "se088", "se127"}) {
            Data.Write("Sounds/" + std::string(sound) + ".wav", Wav(60'000));
        }
        Project::Read();
        m_object.Tag = "AudioObject";
        m_object.Add<AudioManager>();
        Step(1);
    }
    /// What sounds on this map with this vehicle after a while, the music first.
    std::string Play(int map, eRider rider, bool with_loop = true) {
        Tables.Map_PlayBGM(map, rider, with_loop);
        // 100 frames of 0.1 are 10 seconds, time for the new clips to load and for the earlier
        // sounds to stop.
        Step(100);
        std::string text;
        for (const SoundSource* source : m_object.AllBelow<SoundSource>(true)) {
            if (source->IsPlaying()) text += source->ClipOn->Name + " ";
        }
        return text;
    }

private:
    static void Step(int frames) {
        for (int i = 0; i < frames; ++i) {
            Clock::Advance(0.1f);
            Assets::RunLoads(true);
            World::RunStarts();
            World::RunSteps();
        }
    }

    Object& m_object = Object::Create("audio");
};

TEST_F(MapMusicTest, VehiclesBringTheirSounds) {
    constexpr int TOWN = 1;
    Set("MAP_DATA", TOWN, {{"music", 9}});
    EXPECT_EQ(Play(TOWN, eRider::None), "bgm09 ");
    EXPECT_EQ(Play(TOWN, eRider::Didoze), "bgm09 se127 ") << "the sea vehicle keeps the map's music";
    // Without the loop the vehicle's own sound is left out, and the music stays.
    EXPECT_EQ(Play(TOWN, eRider::Didoze, false), "bgm09 ");
    // This vehicle replaces the map's music as well as adding its sound.
    EXPECT_EQ(Play(TOWN, eRider::Ruro), "bgm15 se088 ");
    Set("MAP_DATA", TOWN, {{"music", -1}});
    EXPECT_EQ(Play(TOWN, eRider::None), "") << "a silent map";
}

}  // namespace
