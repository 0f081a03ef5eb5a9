/*
 * Tests Play itself on a small scene without the game's objects: finding and tapping elements,
 * typing, pictures, error messages and simulated time. Each test gets a fresh data folder from
 * SetUp, starts a Play on it and steps one or more frames before it looks at the screen.
 */
#include "play/Play.h"

#include <gtest/gtest.h>

#include "TestFolder.h"
#include "platform/draw/DrawFixture.h"
#include "platform/interface/TextField.h"
#include "platform/object/Clock.h"

namespace {

namespace fs = std::filesystem;

/// A whole program with one small screen, built as the data build would.
class PlayTest : public testing::Test {
protected:
    void SetUp() override {
        const fs::path source = DrawFixture::Source();
        fs::copy(source / "data/project.xml", m_data);
        fs::copy(source / "data/shaders", m_data / "shaders");
        fs::copy("/usr/share/fonts/truetype/bizud-gothic", m_data / "Font");
        fs::create_directories(m_data / "unique/Scenes");
        // The name must fit the FirstScene in Options, which leaves out the .xml.
        fs::copy(source / "tests/platform/data/play/scene.xml", m_data / "unique/Scenes/Test.xml");
    }

    PlayOptions Options() const {
        PlayOptions options;
        options.Data = m_data;
        options.FirstScene = "unique/Scenes/Test";
        options.Game = false;
        return options;
    }
    const TestFolder m_folder;
    // Must stay below m_folder, since members are initialised in the order of their declaration.
    const fs::path m_data = m_folder.Root();
};

TEST_F(PlayTest, TapsTypesReadsAndSavesAPicture) {
    Play play(Options());
    play.Step();
    EXPECT_TRUE(play.Shows("name/label"));
    EXPECT_FALSE(play.Shows("hidden"));
    play.Tap("name");
    play.Type(u"ルミ");
    play.Tap("other");  // ends the typing, and its caret
    EXPECT_EQ(play.Get<Text>("name/label").Get(), u"ルミ");

    const fs::path picture = m_data / "pictures/name.png";
    play.Picture(picture);
    EXPECT_GT(fs::file_size(picture), 1000);
}

TEST_F(PlayTest, SaysWhatIsInTheWay) {
    Play play(Options());
    play.Step();
    const auto message = [](const std::function<void()>& call) -> std::string {
        try {
            call();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(message([&] { play.Tap("covered"); }), "a tap on covered reaches screen/cover");
    // Two active objects end in this name, so the short path is refused and both full paths are
    // listed.
    EXPECT_EQ(message([&] { play.Tap("label"); }), "label may be screen/name/label screen/other/label");
    EXPECT_EQ(message([&] { play.Tap("nobody"); }), "there is no nobody");
}

TEST_F(PlayTest, AMinuteIsSimulated) {
    Play play(Options());
    // Simulated time moves by a sixtieth of a second a frame, however long the frame really takes.
    play.Step(3600);
    EXPECT_NEAR(Clock::RealTime(), 60, 0.01);
    // A wait in vain lets its 60 frames pass, so the clock stands near 61 before the next wait
    // begins.
    EXPECT_FALSE(play.Until([] { return false; }, 60));
    EXPECT_TRUE(play.Until([] { return Clock::RealTime() > 62; }));
    EXPECT_NEAR(Clock::RealTime(), 62, 0.05);
}

TEST_F(PlayTest, TapsBelowACanvasThatOverrides) {
    // Replaces the scene from SetUp, and so has to be written before Play loads it.
    m_folder.Write("unique/Scenes/Test.xml", R"(<scene>
      <object name="camera" tag="MainCamera" pos="30 20"><Camera/></object>
      <object name="screen"><Canvas camera="main"/>
        <object name="above" rect="left 100 0 200 110"><Canvas override="yes"/><Image/><TextField label="screen/above/label"/>
          <object name="label" rect="fill"><Text/></object></object></object></scene>)");
    Play play(Options());
    play.Step();
    play.Tap("above");
    EXPECT_TRUE(play.Get<TextField>("above").IsEditing());
}

}  // namespace
