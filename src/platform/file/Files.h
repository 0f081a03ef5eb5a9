#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

struct FileImage {
    std::string Name;
    std::span<const uint8_t> Bytes;
};

/// Whole files in the program's private data folder, read and written at once.
class Files {
public:
    /// Asked once from the system, unless SetDataFolder named another one before.
    static const std::filesystem::path& DataFolder();
    static void SetDataFolder(const std::filesystem::path& folder);
    /// Writes a line to the log when nothing can be saved in the data folder.
    static void WarnIfReadOnly();
    /// Waits until a file, or the names in a folder, are on the disk. Returns false when that fails.
    static bool Flush(const std::filesystem::path& path);

    static bool Exists(std::string_view name);
    static bool Delete(std::string_view name);
    /// Writes all files or none. Each is on the disk under a temporary name before the first one takes its place, and
    /// that moment decides: on false every old file is whole. Call `Settle` before using files that belong together.
    static bool Write(std::span<const FileImage> files);
    /// Finishes a `Write` that was interrupted after `first` had taken its place, or undoes one that was not so far.
    static void Settle(std::string_view first, std::string_view follower);
    /// From the start of the file; a shorter one fills only its length. Answers the bytes read, or -1.
    static int Read(std::string_view name, std::span<uint8_t> into);
};
