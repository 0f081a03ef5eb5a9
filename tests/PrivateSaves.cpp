#include <gtest/gtest.h>

#include <optional>

#include "TestFolder.h"
#include "platform/file/Files.h"

namespace {

/// Gives each run of the tests a folder of its own. A test that saves without naming one would otherwise leave its
/// files among the sources.
class PrivateSaves : public testing::Environment {
    void SetUp() override { Files::SetDataFolder(m_folder.emplace().Root()); }
    void TearDown() override { m_folder.reset(); }

    std::optional<TestFolder> m_folder;
};

const testing::Environment* const s_registered = testing::AddGlobalTestEnvironment(new PrivateSaves);

}  // namespace
