#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "app/audio/BgmNames.h"
#include "app/audio/SeNames.h"
#include "masterdata/SampleTables.h"

// The data build can't see the names that the program asks for by itself. These tests follow them into data/.

namespace {

namespace fs = std::filesystem;

bool HasFile(const std::string& path) {
    return std::ranges::any_of(std::array{".xml", ".png", ".ogg", ".wav", ".glsl", ".tmx"}, [&](const char* extension) {
        return fs::exists(SourceFolder() / "data" / (path + extension));
    });
}

/// An effect or a sheet has a picture of the same name beside it, which must not count for it.
bool HasAddress(const std::string& address) {
    const std::string file = address + (address.starts_with("Texture_") ? ".png" : ".xml");
    for (const auto& group : fs::directory_iterator(SourceFolder() / "data/groups")) {
        const std::string start = group.path().filename().string() + "_";
        if (file.starts_with(start) && fs::exists(group.path() / file.substr(start.size()))) return true;
    }
    return false;
}

/// Returns a test whether a name is that of a file in this folder of data/.
auto In(const std::string& folder) {
    return [folder](const std::string& name) { return HasFile(folder + name); };
}

/// Calls `visit` with each line of src/ that is neither a comment nor an include, and with its place.
void EachLineOfCode(const std::function<void(const std::string& line, const std::string& place)>& visit) {
    for (const auto& entry : fs::recursive_directory_iterator(SourceFolder() / "src")) {
        if (entry.path().extension() != ".cpp" && entry.path().extension() != ".h") continue;
        std::ifstream file(entry.path());
        int number = 0;
        for (std::string line; std::getline(file, line);) {
            ++number;
            if (line.starts_with("#include")) continue;
            visit(line.substr(0, line.find("//")), entry.path().filename().string() + ":" + std::to_string(number));
        }
    }
}

TEST(NamesInCode, EveryWrittenNameLeadsToItsAsset) {
    SampleTables tables;
    const auto has_effect = [&](const std::string& row) {
        return tables.Source("EFFECT.tsv").find("\n" + row + "\t") != std::string::npos;
    };
    const auto has_script = [&](const std::string& name) {
        if (name == "EV_TALK_LAST_BOSS_BTL_END") return true;  // a constant that nothing uses
        return std::ranges::any_of(std::array{"ev_battle.txt", "ev_RogueLike.txt"}, [&](const char* file) {
            return std::regex_search(tables.Source(file, "scripts"), std::regex("\nevent " + name + "\\s"));
        });
    };
    const auto has_sound = [](const std::string& number) {
        const int sound = std::stoi(number);
        return HasFile(SeNames::CheckRes(sound) ? "builtin/" + SeNames::GetResPath(sound)
                                                : "groups/Audio_SE/" + SeNames::GetFileName(sound));
    };
    const auto has_music = [](const std::string& number) {
        return HasFile("groups/Audio_BGM/" + BgmNames::GetFileName(std::stoi(number)));
    };
    struct Kind {
        std::string Hint;  // spares most lines the slow search
        std::regex Pattern;
        std::function<bool(const std::string&)> Exists;
        int Found = 0;
    };
    // A text that ends in "_" or "/" is only the beginning of a name.
    Kind kinds[] = {
        {"_", std::regex(R"re("((?:Effects_(?!Enemy"|Player"|Title")|Texture_|XmlAnim_[^_"]+_)\w*[^\W_])")re"),
         HasAddress},
        {"/", std::regex(R"re("((?:Prefabs|Texture|Interface|Icons|Material|SE)/[\w/]*[^\W_])")re"), In("builtin/")},
        {"\"help_", std::regex(R"re("(help_\w+)")re"), In("builtin/Prefabs/Help/")},
        {"Material::Create", std::regex(R"re(Material::Create\w*\("(\w+)")re"), In("shaders/")},
        {"MAP_FIRST_NAME", std::regex(R"re(MAP_FIRST_NAME = u"([^"]+)")re"), In("maps/")},
        {"u\"EV_", std::regex(R"re(u"(EV_\w*[^\W_])")re"), has_script},
        {"int EFF_", std::regex(R"re(^constexpr int EFF_(?!\w*ORDER)\w+ = (\d+))re"), has_effect},
        {"SE", std::regex(R"re(\b(?:SE_[A-Z_]+|[A-Z]+_SE) = (\d+))re"), has_sound},
        {"BGM", std::regex(R"re(\b(?:BGM_[A-Z_]+|[A-Z_]+_BGM) = (\d+))re"), has_music},
    };
    EachLineOfCode([&](const std::string& line, const std::string& place) {
        if (line.find('"') == line.npos && !line.starts_with("constexpr int ")) return;
        for (Kind& kind : kinds) {
            if (line.find(kind.Hint) == line.npos) continue;
            for (std::sregex_iterator match(line.begin(), line.end(), kind.Pattern), end; match != end; ++match) {
                EXPECT_TRUE(kind.Exists((*match)[1])) << place << ": " << (*match)[1];
                ++kind.Found;
            }
        }
    });
    for (const Kind& kind : kinds) EXPECT_GT(kind.Found, 0) << "kind " << &kind - kinds << " is no longer found";
}

}  // namespace
