#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>
#include <map>
#include <regex>

#include "TestFolder.h"

namespace {

using Includes = std::map<std::string, std::vector<std::string>>;

Includes ReadIncludes() {
    const std::filesystem::path root = SourceFolder() / "src";
    const std::regex include("^#include \"([^\"]+)\"");
    Includes includes;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root)) {
        if (!entry.is_regular_file()) continue;
        std::vector<std::string>& of = includes[std::filesystem::relative(entry, root).generic_string()];
        std::ifstream file(entry.path());
        std::smatch found;
        for (std::string line; std::getline(file, line);) {
            if (std::regex_search(line, found, include)) of.push_back(found[1]);
        }
    }
    return includes;
}

/// How a file comes to a forbidden one, through whatever headers; empty when it doesn't.
std::string WayTo(const std::regex& forbidden, const std::string& from, const Includes& includes) {
    std::map<std::string, std::string> ways = {{from, from}};
    for (std::deque<std::string> open = {from}; !open.empty(); open.pop_front()) {
        const auto file = includes.find(open.front());
        if (file == includes.end()) continue;
        for (const std::string& next : file->second) {
            const std::string way = ways[file->first] + " > " + next;
            if (std::regex_search(next, forbidden)) return way;
            if (ways.emplace(next, way).second) open.push_back(next);
        }
    }
    return "";
}

}  // namespace

/// The folders of the program know each other in one direction only.
TEST(IncludesTest, FoldersIncludeOnlyWhatTheyMay) {
    const struct {
        const char *m_folder, *m_forbidden;
    } RULES[] = {
        {"platform/", "^(?!platform/)"},
        {"battle/rules/", "^(ui|effects|platform/draw|platform/interface)/"},
        {"masterdata/", "^(ui|effects|platform/draw|platform/interface)/"},
        {"savedata/", "^(ui|effects|platform/draw|platform/interface)/"},
    };
    const Includes includes = ReadIncludes();
    std::vector<std::string> wrong;
    int files = 0;
    for (const auto& rule : RULES) {
        const std::regex forbidden(rule.m_forbidden);
        for (const auto& [name, of] : includes) {
            if (!name.starts_with(rule.m_folder)) continue;
            ++files;
            const std::string way = WayTo(forbidden, name, includes);
            if (!way.empty()) wrong.push_back(way);
        }
    }
    EXPECT_GT(files, 100);
    EXPECT_THAT(wrong, testing::IsEmpty());
}
