#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "gamedata/SourceTree.h"

/// Reads all that was authored with the program's own readers, so whatever the program would complain about is found
/// here. Makes each template once, without its hooks.
class DataCheck {
public:
    /// `built` is the finished data/ of the program.
    DataCheck(const SourceTree& source, const std::filesystem::path& built);
    ~DataCheck();
    DataCheck(const DataCheck&) = delete;
    DataCheck& operator=(const DataCheck&) = delete;

    /// "file:line: text" each.
    std::vector<std::string> Mistakes();
    /// References of templates that stay empty though their class needs them: "file: object Class.Field" each.
    std::vector<std::string> EmptyReferences();

private:
    struct Asset {
        std::string Source;  ///< "builtin/Prefabs/x.xml"
        std::string Path;    ///< as the program asks for it: "Prefabs/x"
    };
    std::vector<Asset> FilesWith(std::string_view extension) const;
    void Read(const Asset& asset);
    std::vector<std::string> Make(const Asset& asset);
    std::string SourceOfLine(const std::string& line, const Asset& asset) const;

    const SourceTree& m_source;
};
