#include <gtest/gtest.h>

#include <optional>

#include "TestFolder.h"
#include "platform/file/Files.h"

namespace {

/// Gives each run of the tests its own folder in place of the system's. A test that saves without naming a folder would
/// otherwise overwrite the games of whoever runs it.
class PrivateSaves : public testing::Environment {
    void SetUp() override { Files::SetDataFolder(m_folder.emplace().Root()); }
    void TearDown() override { m_folder.reset(); }

    std::optional<TestFolder> m_folder;
};

const testing::Environment* const s_registered = testing::AddGlobalTestEnvironment(new PrivateSaves);

}  // namespace
