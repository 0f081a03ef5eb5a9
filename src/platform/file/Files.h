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

/// Reads and writes whole files in the program's private data folder.
class Files {
public:
    static const std::filesystem::path& DataFolder();
    static void SetDataFolder(const std::filesystem::path& folder);
    /// Returns the folder in which the system keeps the data of the program with this name.
    static std::filesystem::path SystemFolder(const std::string& program);
    /// Keeps other programs out of the data folder until Unlock or the end of this one, even by a crash. Returns false
    /// while another one has it. A file system that can't do this lets everybody in.
    static bool Lock();
    static void Unlock();
    /// Writes a line to the log when nothing can be saved in the data folder.
    static void WarnIfReadOnly();
    /// Waits until a file, or the names in a folder, are on the disk. Returns false when that fails.
    static bool Flush(const std::filesystem::path& path);

    static bool Exists(std::string_view name);
    static bool Delete(std::string_view name);
    /// Writes all files or none. All are flushed under temporary names first; renaming the first one commits the write.
    /// On false every old file is intact, and the log gives the reason. Call `Settle` before using files that belong
    /// together.
    static bool Write(std::span<const FileImage> files);
    /// Recovers from an interrupted `Write`: completes it if `first` was already renamed, otherwise rolls it back.
    static void Settle(std::string_view first, std::string_view follower);
    /// Reads the start of a file into `into`. Returns the number of bytes read, which may be fewer, or -1 on failure.
    static int Read(std::string_view name, std::span<uint8_t> into);
};
