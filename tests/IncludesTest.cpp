#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <regex>

#include "TestFolder.h"

/// The folders of the program know each other in one direction only.
TEST(IncludesTest, FoldersIncludeOnlyWhatTheyMay) {
    const struct {
        const char *m_folder, *m_forbidden;
    } RULES[] = {
        {"platform", "^(?!platform/)"},
        {"battle/rules", "^(ui|effects|platform/draw|platform/interface)/"},
        {"masterdata", "^(ui|effects|platform/draw|platform/interface)/"},
        {"savedata", "^(ui|effects|platform/draw|platform/interface)/"},
    };
    const std::regex include("^#include \"([^\"]+)\"");
    std::vector<std::string> wrong;
    int files = 0;
    for (const auto& rule : RULES) {
        const std::regex forbidden(rule.m_forbidden);
        for (const auto& entry :
             std::filesystem::recursive_directory_iterator(SourceFolder() / "src" / rule.m_folder)) {
            std::ifstream file(entry.path());
            files += entry.is_regular_file() ? 1 : 0;
            std::smatch found;
            for (std::string line; std::getline(file, line);) {
                if (std::regex_search(line, found, include) && std::regex_search(found[1].str(), forbidden)) {
                    wrong.push_back(entry.path().filename().string() + " includes " + found[1].str());
                }
            }
        }
    }
    EXPECT_GT(files, 100);
    EXPECT_THAT(wrong, testing::IsEmpty());
}
