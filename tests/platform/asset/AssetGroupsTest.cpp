/*
 * Builds a small project with one asset group and follows its pack from a server folder through
 * the cache to the mounted assets. Download fetches the pack, while Preload is content with the
 * cache; both return a load that advances only when RunLoads is called. Other tests damage the
 * pack or take away the server and check that the cache reports no pack it cannot vouch for.
 * Mounts, project and server are static state, so the fixture sets them up and closes them for
 * each test.
 */
#include "platform/asset/AssetGroups.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TestFolder.h"
#include "gamedata/DataBuild.h"
#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/file/Files.h"

namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr size_t PIECE = 256 * 1024;

class AssetGroupsTest : public testing::Test {
protected:
    AssetGroupsTest() {
        const TestFolder source{
            {"project.xml", "<project><group label='Texture' prefix='texture_assets_all_'/></project>"},
            {"groups/Texture/sky.txt", std::string(2 * PIECE, 's')}};
        EXPECT_THAT(DataBuild({source.Root(), m_built.Root(), {}}).Run(), IsEmpty());
        // The build has written two folders: data is mounted as the program's own, while server
        // stays apart and is reached only through a download.
        Assets::Mount(m_built.Root() / "data");
        Project::Read();
        AssetGroups::SetServer(m_built.Root() / "server");
    }
    ~AssetGroupsTest() override {
        AssetGroups::Close();
        Assets::Close();
        Project::Clear();
    }

    /// The parts of the whole that were there after each frame.
    static std::vector<float> Finish(const GroupLoad& load) {
        std::vector<float> parts;
        EXPECT_FALSE(load.Done());
        while (!load.Done()) {
            AssetGroups::RunLoads();
            // The last frame adds no part, so a load that ends in its fourth frame returns three.
            if (!load.Done()) parts.push_back(load.Fraction());
        }
        return parts;
    }
    fs::path ServerFile() const { return AssetGroups::StorageIds("Texture").at(0); }

    const TestFolder m_built;
};

TEST_F(AssetGroupsTest, IsDownloadedOnceAndFoundInTheCache) {
    const std::string bundle = ServerFile().stem();
    // The hash is what follows the last underscore, because the prefix contains underscores
    // itself.
    const std::string hash = bundle.substr(bundle.rfind('_') + 1);
    EXPECT_THAT(AssetGroups::CachedHashes(bundle), IsEmpty());
    // Nothing is cached yet, and Preload does not turn to the server, so it must fail.
    const GroupLoad missing = AssetGroups::Preload("Texture");
    Finish(missing);
    EXPECT_FALSE(missing.Succeeded());

    const GroupLoad download = AssetGroups::Download("Texture");
    const std::vector<float> parts = Finish(download);
    EXPECT_TRUE(download.Succeeded());
    EXPECT_EQ(parts.size(), 3u);  // the pack is a little larger than two pieces
    // Each frame moves one piece, and one of slightly more than two is about half.
    EXPECT_NEAR(parts[0], 0.5f, 0.01f);
    EXPECT_THAT(AssetGroups::CachedHashes(bundle), ElementsAre(hash));
    EXPECT_EQ(AssetGroups::CacheBytes(), fs::file_size(ServerFile()));

    // With the server gone, only the cache can answer.
    fs::remove_all(m_built.Root() / "server");
    const GroupLoad found = AssetGroups::Preload("Texture");
    Finish(found);
    EXPECT_TRUE(found.Succeeded());
    EXPECT_EQ(Assets::Bytes("Texture/sky.txt")->size(), 2 * PIECE);

    fs::resize_file(AssetGroups::CacheFolder() / bundle / (hash + ".zip"), PIECE);  // as a power cut may leave it
    // The name still carries the right hash, but a shortened file must not count as cached.
    EXPECT_THAT(AssetGroups::CachedHashes(bundle), IsEmpty());

    AssetGroups::ClearCache();
    EXPECT_EQ(AssetGroups::CacheBytes(), 0u);
    // Clearing the cache also takes the assets of the group away.
    EXPECT_FALSE(Assets::Bytes("Texture/sky.txt"));
}

TEST_F(AssetGroupsTest, ADamagedPackOfTheRightSizeIsAskedForAgain) {
    const std::string bundle = ServerFile().stem();
    Finish(AssetGroups::Download("Texture"));
    const fs::path pack = AssetGroups::CacheFolder() / bundle / (AssetGroups::CachedHashes(bundle).at(0) + ".zip");
    // Within the content, where mounting it notices nothing
    std::fstream(pack).seekp(static_cast<std::streamoff>(PIECE)).put('\x7f');
    // Opening the stream kept the old content, and it was closed at the end of its statement, so
    // the changed byte is on disk. The size still agrees; only a look at the content can tell.
    EXPECT_EQ(fs::file_size(pack), AssetGroups::PackBytes("Texture"));
    EXPECT_THAT(AssetGroups::CachedHashes(bundle), IsEmpty());
    Finish(AssetGroups::Download("Texture"));
    EXPECT_THAT(AssetGroups::CachedHashes(bundle), testing::SizeIs(1));
}

TEST_F(AssetGroupsTest, ADownloadFailsWithoutALeftover) {
    struct Case {
        const char* What;
        std::function<void()> Break;
    };
    const Case cases[] = {{"another hash", [&] { fs::resize_file(ServerFile(), PIECE); }},
                          {"no server", [&] { AssetGroups::SetServer(Files::DataFolder() / "nowhere"); }},
                          {"no place to write", [&] {
                               AssetGroups::SetServer(m_built.Root() / "server");
                               Files::SetDataFolder(ServerFile());
                           }}};
    for (const Case& one : cases) {
        SCOPED_TRACE(one.What);
        one.Break();
        const GroupLoad download = AssetGroups::Download("Texture");
        Finish(download);
        EXPECT_FALSE(download.Succeeded());
        EXPECT_EQ(AssetGroups::CacheBytes(), 0u);
    }
    const GroupLoad unknown = AssetGroups::Download("Nothing");
    // Even an unknown group gives a load that is unfinished at first and fails in a later frame.
    Finish(unknown);
    EXPECT_FALSE(unknown.Succeeded());
}

}  // namespace
