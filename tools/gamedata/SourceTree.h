#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "gamedata/Compiler.h"

/// The files below a project's data/, found once.
class SourceTree {
public:
    struct File {
        std::string Path;     ///< below data/: "builtin/Prefabs/x.xml"
        std::string Version;  ///< changes with the file
    };
    explicit SourceTree(const std::filesystem::path& data);

    const std::vector<File>& Files() const { return m_files; }
    std::vector<File> In(std::string_view folder) const;
    std::vector<std::string> FoldersIn(std::string_view folder) const;
    std::vector<uint8_t> Read(std::string_view path) const;
    /// Returns the files below a folder as the compilers take them.
    std::vector<SourceFile> ReadAll(const std::string& folder) const;
    std::filesystem::path On(std::string_view path) const { return m_root / path; }
    /// Returns a path as messages show it: "data/builtin/Prefabs/x.xml".
    static std::string Shown(std::string_view path) { return "data/" + std::string(path); }

private:
    std::filesystem::path m_root;
    std::vector<File> m_files;
};
