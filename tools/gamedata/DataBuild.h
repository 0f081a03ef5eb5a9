#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "gamedata/BuiltFiles.h"
#include "gamedata/SourceTree.h"

/// Turns a project's data/ into what the program reads: `data/`, one tree, and `server/`, the downloadable packs.
class DataBuild {
public:
    struct Options {
        std::filesystem::path Source;  ///< the project's data/
        std::filesystem::path Out;
        std::filesystem::path Fonts;             ///< folder of the font files; if empty, none are copied
        std::filesystem::path FontLicence = {};  ///< the licence text, copied along with the font
    };
    explicit DataBuild(const Options& options);
    /// Runs the build and returns all errors, each as "file:line: text". If there are any, the output is incomplete.
    std::vector<std::string> Run();

private:
    void CheckEncodings();
    void CheckNames();
    void CheckPictures();
    void CheckTileSets();
    /// The files of a group that players download: neither guides nor scores.
    std::vector<SourceTree::File> PackedFiles(const std::string& label) const;
    void CheckAddresses(const std::string& label, bool plain, std::map<std::string, std::string>& known);
    void Copy(std::string_view folder, const std::string& to);
    void CopyFonts();
    void CopyFontFile(const std::filesystem::path& file, const std::string& name);
    void Compile();
    void WriteProject();
    std::string Pack(const std::string& label, const std::string& prefix);
    void CheckContents();

    Options m_options;
    SourceTree m_source;
    BuiltFiles m_built;
    std::string m_tool_version;
    std::vector<std::string> m_mistakes;
};
