/*
 * Checks that files are saved, read back and deleted by name, and that a write of several files
 * takes effect as a whole or not at all. The tests go through the real data folder: they write
 * with one call, then look at the result through a helper that turns a file into a string.
 * Failures are judged by the log as well as by the return value.
 */
#include "platform/file/Files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstring>

#include "platform/device/Log.h"

namespace {

std::vector<uint8_t> Bytes(std::string_view text) { return {text.begin(), text.end()}; }

// Tells a missing file, "none", from an empty one, "". Reads at most 100 bytes, so a longer text
// would come back cut off.
std::string Content(std::string_view name) {
    std::vector<uint8_t> into(100);
    const int count = Files::Read(name, into);
    return count < 0 ? "none" : std::string(into.begin(), into.begin() + count);
}

TEST(Files, WritesReadsAndDeletes) {
    const auto long_text = Bytes("the old and longer text"), text = Bytes("short");
    EXPECT_TRUE(Files::Write({{{"a.sav", long_text}, {"b.sav", text}}}));
    EXPECT_TRUE(Files::Write({{{"a.sav", text}, {"empty.sav", {}}}}));
    EXPECT_EQ(Content("a.sav"), "short");
    EXPECT_EQ(Content("b.sav"), "short");
    EXPECT_EQ(Content("empty.sav"), "");
    std::vector<uint8_t> start(2);
    // The count is what fitted into the buffer, 2, not the length of the file, 5.
    EXPECT_EQ(Files::Read("a.sav", start), 2);
    EXPECT_EQ(start, Bytes("sh"));

    EXPECT_TRUE(Files::Exists("a.sav"));
    EXPECT_TRUE(Files::Delete("a.sav"));
    EXPECT_FALSE(Files::Delete("a.sav"));
    EXPECT_FALSE(Files::Exists("a.sav"));
    EXPECT_EQ(Content("a.sav"), "none");
}

TEST(Files, WhenOneCannotBeWrittenAllStayAsTheyWere) {
    const auto old_text = Bytes("old"), text = Bytes("new");
    ASSERT_TRUE(Files::Write({{{"a.sav", old_text}}}));
    std::filesystem::create_directory(Files::DataFolder() / "folder");
    for (const auto& [impossible, reason] : {std::pair("missing/b.sav", ENOENT), std::pair("folder", EISDIR)}) {
        Log::Clear();
        EXPECT_FALSE(Files::Write({{{"a.sav", text}, {impossible, text}}})) << impossible;
        EXPECT_EQ(Content("a.sav"), "old") << impossible;
        EXPECT_THAT(Log::Lines(), testing::ElementsAre(testing::HasSubstr(std::strerror(reason))));
    }
    // Nothing half-written is left behind.
    const std::filesystem::directory_iterator all(Files::DataFolder());
    // The two are a.sav and the folder made above, so the count also needs a data folder that is
    // empty when the test starts.
    EXPECT_EQ(std::distance(begin(all), end(all)), 2);
}

TEST(Files, ATestThatNamesNoFolderCannotReachThePlayersSaves) {
    EXPECT_THAT(Files::DataFolder().string(), testing::StartsWith(std::filesystem::temp_directory_path().string()));
}

}  // namespace
