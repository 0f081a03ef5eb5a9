/*
 * Defines a tiny asset kind that holds the text of its file and uses it to check both ways of
 * reading assets. Get, Folder and Bytes answer at once; Load answers through callbacks that run in
 * RunLoads and belong to an owner component.
 */
#include "platform/asset/Assets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/asset/DataFolder.h"
#include "platform/object/Component.h"
#include "platform/object/World.h"

namespace {

using testing::ElementsAre;

struct Note {
    std::string Name, Text;
};
std::shared_ptr<Note> ReadNote(const AssetBytes& bytes, const std::string&) {
    // The name stays empty here; the tests expect it to be filled in from the file name.
    return std::make_shared<Note>(Note{"", std::string(bytes.begin(), bytes.end())});
}
ASSET_KIND(Note, "note", ReadNote)

class Reader : public Component {};

constexpr const char* PROJECT = R"(<project>
<group label="Effects"/><group label="Effects_Enemy"/><group label="Audio_SE" plain="yes"/></project>)";

TEST(AssetsTest, ReadsByPathAndFolder) {
    const DataFolder data{{"a/2.note", "two"}, {"a/10.note", "ten"}, {"a/3.txt", ""}, {"empty.bin", ""}};
    EXPECT_EQ(Assets::Get<Note>("a/2")->Name, "2");
    const auto all = Assets::Folder<Note>("a");
    ASSERT_EQ(all.size(), 2u);
    // Paths sort as text, so "10" comes before "2".
    EXPECT_EQ(all[0]->Text, "ten");
    EXPECT_EQ(Assets::Get<Note>("a/10"), all[0]);
    // An empty file still gives bytes, unlike a missing one.
    EXPECT_TRUE(Assets::Bytes("empty.bin"));
    EXPECT_FALSE(Assets::Bytes("missing.bin"));
    EXPECT_FALSE(Assets::Get<Note>("a/4"));
    EXPECT_FALSE(Assets::Get<Note>("a/4"));
    // The second miss of the same path is not logged again.
    EXPECT_THAT(Log::Lines(), ElementsAre("no asset at a/4"));
}

TEST(AssetsTest, LoadsAnswerInALaterFrame) {
    const DataFolder data{{"project.xml", PROJECT},
                          {"Effects/Enemy_bat.note", "wrong"},
                          {"Effects_Enemy/bat.note", "bat"},
                          {"Audio_SE/se001.note", "ding"}};
    std::vector<std::string> heard;
    Reader& owner = Object::Create("owner").Add<Reader>();
    Reader& gone = Object::Create("gone").Add<Reader>();
    const auto hear = [&](const std::shared_ptr<Note>& note) { heard.push_back(note ? note->Text : "none"); };

    // Two labels fit this address. The longer one wins, so it means Effects_Enemy/bat and not
    // Effects/Enemy_bat.
    auto bat = Assets::Load<Note>("Effects_Enemy_bat");
    bat.Then(owner, [&](auto note) {
        hear(note);
        // The load is done by now, yet a callback added here still waits for the next RunLoads.
        bat.Then(owner, hear);
        Assets::Load<Note>("se001").Then(owner, hear);
    });
    bat.Then(gone, hear);
    auto released = Assets::Load<Note>("se001");
    released.Then(owner, hear);
    released.Release();
    Assets::Load<Note>("Effects_frog").Then(owner, hear);
    gone.Owner().DestroyNow();
    EXPECT_TRUE(heard.empty());
    EXPECT_FALSE(bat.Done());

    Assets::RunLoads(true);
    // The destroyed owner and the released load are not heard, while a missing asset answers with
    // null.
    EXPECT_THAT(heard, ElementsAre("bat", "none"));
    EXPECT_EQ(bat.Result()->Name, "bat");
    EXPECT_THAT(Log::Lines(), ElementsAre("no asset at Effects_frog"));
    Assets::RunLoads(true);
    EXPECT_THAT(heard, ElementsAre("bat", "none", "bat", "ding"));
    World::End();
}

}  // namespace
