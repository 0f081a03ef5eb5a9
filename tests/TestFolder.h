#pragma once

#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <initializer_list>
#include <string>

/// The folder with the game's sources, above the build that runs this test.
inline std::filesystem::path SourceFolder() {
    std::filesystem::path at = std::filesystem::canonical("/proc/self/exe");
    while (at.has_relative_path() && !std::filesystem::exists(at / "CMakeLists.txt")) at = at.parent_path();
    return at;
}

/// A folder of files for one test, gone with it.
class TestFolder {
public:
    struct File {
        std::string Path, Text;
    };
    TestFolder(std::initializer_list<File> files = {}) {
        std::string name = (std::filesystem::temp_directory_path() / "emberlake_XXXXXX").string();
        m_root = mkdtemp(name.data());
        for (const File& file : files) Write(file.Path, file.Text);
    }
    ~TestFolder() { std::filesystem::remove_all(m_root); }
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    void Write(const std::string& path, const std::string& text) const {
        std::filesystem::create_directories((m_root / path).parent_path());
        std::ofstream(m_root / path, std::ios::binary) << text;
    }
    const std::filesystem::path& Root() const { return m_root; }

private:
    std::filesystem::path m_root;
};
