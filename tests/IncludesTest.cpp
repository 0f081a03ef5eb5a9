/*
 * Reads the sources as text and checks two rules on their quoted includes. ReadSources maps paths
 * below src to includes and code; the first test walks that map with WayTo to find forbidden
 * folders reached even indirectly, the second uses OnlyPointsAt to find includes that a forward
 * declaration could replace. Both collect what they find, so one run shows it all.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>
#include <map>
#include <regex>

#include "TestFolder.h"

namespace {

struct Source {
    std::vector<std::string> Includes;
    std::string Code;  // without includes and line comments
};
using Sources = std::map<std::string, Source>;

Sources ReadSources() {
    const std::filesystem::path root = SourceFolder() / "src";
    const std::regex include("^#include \"([^\"]+)\"");
    Sources sources;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root)) {
        if (!entry.is_regular_file()) continue;
        // The key is written like an include path, with forward slashes, so an include can be
        // looked up directly.
        Source& source = sources[std::filesystem::relative(entry, root).generic_string()];
        std::ifstream file(entry.path());
        std::smatch found;
        for (std::string line; std::getline(file, line);) {
            if (std::regex_search(line, found, include)) {
                source.Includes.push_back(found[1]);
            } else {
                source.Code += line.substr(0, line.find("//")) + '\n';
            }
        }
    }
    return sources;
}

/// How a file comes to a forbidden one, through whatever headers; empty when it doesn't.
std::string WayTo(const std::regex& forbidden, const std::string& from, const Sources& sources) {
    // Searches breadth first, so the shortest chain is returned. The map also marks what has been
    // visited: emplace fails for a known file, so circular includes come to an end.
    std::map<std::string, std::string> ways = {{from, from}};
    for (std::deque<std::string> open = {from}; !open.empty(); open.pop_front()) {
        const auto file = sources.find(open.front());
        if (file == sources.end()) continue;
        for (const std::string& next : file->second.Includes) {
            const std::string way = ways[file->first] + " > " + next;
            if (std::regex_search(next, forbidden)) return way;
            if (ways.emplace(next, way).second) open.push_back(next);
        }
    }
    return "";
}

// Keeps the slash: "ui/list/A.h" gives "ui/list/". Without a slash, npos + 1 wraps to 0 and the
// folder is empty.
std::string FolderOf(const std::string& path) { return path.substr(0, path.rfind('/') + 1); }

/// True when code names something of a header, but all of it only as what a pointer or reference leads to.
bool OnlyPointsAt(const std::string& code, const std::string& header) {
    // Needs the keyword at the start of a line. The lookahead skips forward declarations such as
    // "class Image;", and its \w stops a name from matching in part.
    static const std::regex DEFINED("\n(?:class|struct|enum|enum class|using|namespace) (\\w+)(?![\\w;])");
    bool points = false;
    for (std::sregex_iterator name(header.begin(), header.end(), DEFINED), end; name != end; ++name) {
        const std::regex mention("((?:Ref|_ptr)<(?:const )?)?\\b" + name->str(1) + "\\b([>*&]?)");
        for (std::sregex_iterator found(code.begin(), code.end(), mention); found != end; ++found) {
            // "Ref<Image>", "Image*" and "Image&" pass; "vector<Image>" and a plain "Image" need
            // the whole class and end the search.
            const bool is_target = found->str(2) == ">" ? found->length(1) > 0 : found->length(2) > 0;
            if (!is_target) return false;
            points = true;
        }
    }
    return points;
}

}  // namespace

/// The folders of the program know each other in one direction only.
TEST(IncludesTest, FoldersIncludeOnlyWhatTheyMay) {
    const struct {
        const char *m_folder, *m_forbidden;
    } RULES[] = {
        {"platform/", "^(?!platform/)"},
        {"app/base/", "^(?!platform/|app/base/)"},
        {"(?!app/start/|main\\.cpp)", "^app/start/"},
        {"battle/rules/", "^(ui|effects|platform/draw|platform/interface)/"},
        {"masterdata/", "^(ui|effects|platform/draw|platform/interface)/"},
        {"savedata/", "^(ui|effects|platform/draw|platform/interface)/"},
    };
    const Sources sources = ReadSources();
    std::vector<std::string> wrong;
    int files = 0;
    for (const auto& rule : RULES) {
        // The folder pattern is anchored here. A lookahead such as (?!platform/) forbids
        // everything outside that folder.
        const std::regex folder(std::string("^") + rule.m_folder), forbidden(rule.m_forbidden);
        for (const auto& [name, source] : sources) {
            if (!std::regex_search(name, folder)) continue;
            ++files;
            const std::string way = WayTo(forbidden, name, sources);
            if (!way.empty()) wrong.push_back(way);
        }
    }
    // Keeps the test from passing when no sources are found. A file counts once for each rule that
    // covers it.
    EXPECT_GT(files, 100);
    EXPECT_THAT(wrong, testing::IsEmpty());
}

/// A header that only points at a class of another folder declares it, and leaves the include to the source files.
TEST(IncludesTest, HeadersIncludeOtherFoldersOnlyForWholeClasses) {
    const Sources sources = ReadSources();
    std::vector<std::string> needless;
    for (const auto& [name, source] : sources) {
        if (!name.ends_with(".h")) continue;
        for (const std::string& other : source.Includes) {
            const std::string folder = FolderOf(other);
            if (folder == FolderOf(name) || folder == "platform/object/") continue;
            // at throws when an include has no file below src, so the lookup can't silently skip
            // it.
            if (OnlyPointsAt(source.Code, sources.at(other).Code)) needless.push_back(name + " > " + other);
        }
    }
    EXPECT_THAT(needless, testing::IsEmpty());
}
