#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

/// What earlier runs of the data build left, so that only what has changed is made again.
/// A step is one source file, or all that one compiler reads; its version changes with its sources.
class BuiltFiles {
public:
    using Outputs = std::map<std::string, std::vector<uint8_t>>;  ///< by path below the build's folder

    explicit BuiltFiles(const std::filesystem::path& folder);
    /// Returns true if the step's files are up to date, and keeps them.
    bool IsBuilt(const std::string& step, const std::string& version);
    void Add(const std::string& step, const std::string& version, const Outputs& outputs);
    /// Returns the files that a step made, now or earlier.
    const std::vector<std::string>& FilesOf(const std::string& step) const { return m_now.at(step).Files; }
    /// Deletes the files that no step of this run has claimed, and records the rest.
    void Finish();
    std::filesystem::path On(const std::string& path) const { return m_folder / path; }

private:
    struct Step {
        std::string Version;
        std::vector<std::string> Files;
    };
    std::filesystem::path m_folder;
    std::map<std::string, Step> m_before, m_now;
};
