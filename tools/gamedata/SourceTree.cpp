/*
 * Lists the files of a data folder once and answers questions about folders from that list alone,
 * without going back to the disk. Only the contents are read later, by Read, so a file that
 * appears after construction stays unknown to the list. Paths use forward slashes on each
 * platform, which the prefix searches depend on.
 */
#include "gamedata/SourceTree.h"

#include <algorithm>
#include <fstream>
#include <set>

namespace fs = std::filesystem;

SourceTree::SourceTree(const fs::path& data) : m_root(data) {
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(data)) {
        if (!entry.is_regular_file() || entry.path().filename().string().starts_with('.')) continue;
        // Size and time of the last change together make the version, so telling whether a file
        // changed needs no reading.
        const auto time = entry.last_write_time().time_since_epoch().count();
        m_files.push_back({entry.path().lexically_relative(data).generic_string(),
                           std::to_string(entry.file_size()) + " " + std::to_string(time)});
    }
    // The order in which a directory is walked is unspecified. Sorting makes it the same on each
    // run, and In and ReadAll keep it.
    std::ranges::sort(m_files, {}, &File::Path);
}

std::vector<SourceTree::File> SourceTree::In(std::string_view folder) const {
    std::vector<File> found;
    // The slash keeps "scripts" from matching a folder such as "scripts2".
    const std::string start = std::string(folder) + "/";
    std::ranges::copy_if(m_files, std::back_inserter(found), [&](const File& f) { return f.Path.starts_with(start); });
    return found;
}

std::vector<std::string> SourceTree::FoldersIn(std::string_view folder) const {
    std::set<std::string> names;
    for (const File& file : In(folder)) {
        // In "builtin", the path "builtin/Prefabs/x.xml" leaves "Prefabs/x.xml" and gives
        // "Prefabs". A file directly in the folder has no further slash and gives nothing.
        const std::string_view below = std::string_view(file.Path).substr(folder.size() + 1);
        if (const size_t end = below.find('/'); end != below.npos) names.emplace(below.substr(0, end));
    }
    return {names.begin(), names.end()};
}

std::vector<uint8_t> SourceTree::Read(std::string_view path) const {
    // Opening at the end makes the position equal to the size. A file that can't be opened gives
    // an empty result, not an exception.
    std::ifstream file(On(path), std::ios::binary | std::ios::ate);
    std::vector<uint8_t> bytes(file ? static_cast<size_t>(file.tellg()) : 0);
    file.seekg(0).read(reinterpret_cast<char*>(bytes.data()), std::ssize(bytes));
    return bytes;
}

std::vector<SourceFile> SourceTree::ReadAll(const std::string& folder) const {
    std::vector<SourceFile> files;
    for (const File& file : In(folder)) {
        const std::vector<uint8_t> bytes = Read(file.Path);
        // The name is relative to the folder, which is how ScriptSources can look for plain
        // "common.txt".
        files.push_back({Shown(file.Path), file.Path.substr(folder.size() + 1), {bytes.begin(), bytes.end()}});
    }
    return files;
}
