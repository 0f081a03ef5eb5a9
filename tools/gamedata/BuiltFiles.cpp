/*
 * Keeps a record of build steps with their versions and output files, so that unchanged steps can
 * be skipped and leftovers deleted. The constructor loads the last run's record into m_before; a
 * missing record leaves it empty, and then no step counts as built. IsBuilt and Add claim steps
 * for this run by entering them in m_now. Finish compares the two maps, so a step must be claimed
 * before it, or its files go unless another step claims them.
 */
#include "gamedata/BuiltFiles.h"

#include <algorithm>
#include <fstream>
#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

constexpr char MEMORY[] = "built-files.txt";  // "step", tab, "version"; then its files, each after a tab

// A missing file sets the error code instead of throwing, and counts as different. The cast
// matters where char is signed: byte 0xFF would read as -1 and not equal 255.
bool Holds(const fs::path& path, const std::vector<uint8_t>& bytes) {
    std::error_code error;
    if (fs::file_size(path, error) != bytes.size() || error) return false;
    std::ifstream file(path, std::ios::binary);
    return std::equal(bytes.begin(), bytes.end(), std::istreambuf_iterator<char>(file), {},
                      [](uint8_t a, char b) { return a == static_cast<uint8_t>(b); });
}

}  // namespace

BuiltFiles::BuiltFiles(const fs::path& folder) : m_folder(folder) {
    std::ifstream file(folder / MEMORY);
    Step* step = nullptr;
    for (std::string line; std::getline(file, line);) {
        const size_t tab = line.find('\t');
        if (tab == 0 && step) {
            step->Files.push_back(line.substr(1));
        } else if (tab != line.npos) {
            step = &m_before[line.substr(0, tab)];
            step->Version = line.substr(tab + 1);
        }
    }
}

bool BuiltFiles::IsBuilt(const std::string& step, const std::string& version) {
    const auto before = m_before.find(step);
    if (before == m_before.end() || before->second.Version != version) return false;
    // Existence is tested, not contents. A step without files passes on its version alone.
    const auto stands = [this](const std::string& path) { return fs::exists(On(path)); };
    if (!std::ranges::all_of(before->second.Files, stands)) return false;
    m_now[step] = before->second;
    return true;
}

void BuiltFiles::Add(const std::string& step, const std::string& version, const Outputs& outputs) {
    Step& made = m_now[step];
    made.Version = version;
    for (const auto& [path, bytes] : outputs) {
        made.Files.push_back(path);
        if (Holds(On(path), bytes)) continue;
        fs::create_directories(On(path).parent_path());
        std::ofstream file(On(path), std::ios::binary);
        file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
        if (!file.flush()) throw std::runtime_error("can't write " + On(path).string());
    }
}

void BuiltFiles::Finish() {
    // Gathered over the whole run first, because a file that has moved from one step to another
    // must survive.
    std::set<std::string> kept;
    for (const auto& [name, step] : m_now) kept.insert(step.Files.begin(), step.Files.end());
    for (const auto& [name, step] : m_before) {
        for (const std::string& path : step.Files) {
            if (!kept.contains(path)) fs::remove(On(path));
        }
    }
    fs::create_directories(m_folder);
    std::ofstream file(m_folder / MEMORY);
    for (const auto& [name, step] : m_now) {
        file << name << '\t' << step.Version << '\n';
        for (const std::string& path : step.Files) file << '\t' << path << '\n';
    }
}
