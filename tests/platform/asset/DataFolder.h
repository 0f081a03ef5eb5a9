#pragma once

#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <initializer_list>

#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/device/Log.h"

/// A folder of authored files for one test, mounted while this exists.
class DataFolder {
public:
    struct File {
        std::string Path, Text;
    };
    DataFolder(std::initializer_list<File> files) : m_root(MakeRoot()) {
        for (const File& file : files) Write(file.Path, file.Text);
        Assets::Mount(m_root);
        Project::Read();
        Log::Clear();
    }
    ~DataFolder() {
        Assets::Close();
        Project::Clear();
        std::filesystem::remove_all(m_root);
    }
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;

    void Write(const std::string& path, const std::string& text) const {
        std::filesystem::create_directories((m_root / path).parent_path());
        std::ofstream(m_root / path, std::ios::binary) << text;
    }
    const std::filesystem::path& Root() const { return m_root; }

private:
    static std::filesystem::path MakeRoot() {
        std::string name = (std::filesystem::temp_directory_path() / "emberlake_XXXXXX").string();
        return mkdtemp(name.data());
    }
    std::filesystem::path m_root;
};
