#include <gtest/gtest.h>

#include <optional>

#include "TestFolder.h"
#include "app/locale/LocaleManager.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/device/Bridge.h"
#include "platform/file/Files.h"

namespace {

/// Lets each test begin as if it were the first: in Japanese, before any call to the system, and with a folder of its
/// own for what it saves.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Files::SetDataFolder(m_folder.emplace().Root());
        Bridge::Clear();
        LocaleManager::m_now_language = eLocaleLanguage::JP;
        JpnLineBreaker::CURRENT_ENGLISH = false;
    }
    void OnTestEnd(const testing::TestInfo&) override { m_folder.reset(); }

    std::optional<TestFolder> m_folder;
};

const bool s_registered = (testing::UnitTest::GetInstance()->listeners().Append(new FreshStart), true);

}  // namespace
