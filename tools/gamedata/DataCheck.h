#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "gamedata/SourceTree.h"

/// Reads all data with the program's own readers, to find every error that the program would log.
/// It instantiates each template once, without running its hooks.
class DataCheck {
public:
    /// `built` is the finished data/ of the program.
    DataCheck(const SourceTree& source, const std::filesystem::path& built);
    ~DataCheck();
    DataCheck(const DataCheck&) = delete;
    DataCheck& operator=(const DataCheck&) = delete;

    /// Returns the errors, each as "file:line: text".
    std::vector<std::string> Mistakes();
    /// Returns "file: object Class.Field" for each required reference that a template leaves empty.
    std::vector<std::string> EmptyReferences();

private:
    struct Asset {
        std::string Source;  ///< "builtin/Prefabs/x.xml"
        std::string Path;    ///< as the program asks for it: "Prefabs/x"
    };
    std::vector<Asset> FilesWith(std::string_view extension) const;
    void Read(const Asset& asset);
    std::vector<std::string> Make(const Asset& asset);
    /// Returns the errors for answers in the scripts that are too long for their buttons.
    std::vector<std::string> LongAnswers() const;
    std::string SourceOfLine(const std::string& line, const Asset& asset) const;

    const SourceTree& m_source;
};
