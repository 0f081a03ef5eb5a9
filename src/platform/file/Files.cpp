/*
 * Stores whole files in one data folder so that an interrupted write can be completed or rolled
 * back. Write first puts the new contents on the disk beside their targets, with UNFINISHED added
 * to the names, then renames them, the first one deciding; Settle reads from the leftover names
 * how far that got. SetDataFolder must come before the calls that use the folder, and Lock holds
 * that folder itself through the descriptor in s_lock.
 */
#include "platform/file/Files.h"

#include <SDL_filesystem.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <optional>
#include <utility>

#include "platform/device/Log.h"

namespace fs = std::filesystem;

namespace {

constexpr char UNFINISHED[] = ".new";

fs::path s_folder;

/// A file descriptor that is closed on destruction.
class Descriptor {
public:
    // O_CLOEXEC keeps a started program from inheriting the descriptor, and with it the lock.
    Descriptor(const fs::path& path, int flags) : m_number(open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    ~Descriptor() { Close(); }
    bool Close() {
        if (m_number < 0) return false;
        // The number is gone even if closing fails, so the destructor does not close it twice.
        return close(std::exchange(m_number, -1)) == 0;
    }
    explicit operator bool() const { return m_number >= 0; }
    int Number() const { return m_number; }

private:
    int m_number;
};

std::optional<Descriptor> s_lock;  // the data folder itself, so that no file is left behind

bool WriteAll(int file, std::span<const uint8_t> bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        // A write may take only a part of the bytes; go on with the rest.
        bytes = bytes.subspan(static_cast<size_t>(written));
    }
    return true;
}

bool WriteToDisk(const fs::path& path, std::span<const uint8_t> bytes) {
    Descriptor file(path, O_WRONLY | O_CREAT | O_TRUNC);
    // Closing is checked as well, since some file systems report a failed write only then.
    return file && WriteAll(file.Number(), bytes) && fsync(file.Number()) == 0 && file.Close();
}

fs::path Unfinished(std::string_view name) { return Files::DataFolder() / (std::string(name) + UNFINISHED); }

bool Prepare(const FileImage& file) {
    std::error_code error;
    // A folder in the file's place would only be noticed when other files have already been replaced.
    if (!fs::is_directory(Files::DataFolder() / file.Name, error))
        return WriteToDisk(Unfinished(file.Name), file.Bytes);
    // Write logs errno as the reason.
    errno = EISDIR;
    return false;
}

bool PutInPlace(std::string_view name) {
    std::error_code error;
    fs::rename(Unfinished(name), Files::DataFolder() / name, error);
    return !error;
}

void Discard(std::string_view name) {
    std::error_code error;
    fs::remove(Unfinished(name), error);
}

}  // namespace

const fs::path& Files::DataFolder() { return s_folder; }

void Files::SetDataFolder(const fs::path& folder) {
    std::error_code error;  // if the folder cannot be created, the first Write fails
    fs::create_directories(folder, error);
    s_folder = folder;
}

fs::path Files::SystemFolder(const std::string& program) {
    char* found = SDL_GetPrefPath("", program.c_str());
    if (!found) Log::Line("no folder for the player's files: what is saved now may be gone after a restart");
    fs::path folder = found ? fs::path(found) : fs::temp_directory_path() / program;
    SDL_free(found);
    return folder;
}

bool Files::Lock() {
    // An earlier descriptor is closed first, so that a second call does not lock itself out.
    s_lock.emplace(DataFolder(), O_RDONLY | O_DIRECTORY);
    // Only EWOULDBLOCK means that another program has the lock. A folder that can't be opened, or
    // another kind of failure, counts as success.
    if (!*s_lock || flock(s_lock->Number(), LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
    s_lock.reset();
    return false;
}

void Files::Unlock() { s_lock.reset(); }

void Files::WarnIfReadOnly() {
    if (access((DataFolder() / ".").c_str(), W_OK) == 0) return;
    Log::Line("nothing can be saved in " + DataFolder().string() + ": " + std::strerror(errno));
}

bool Files::Flush(const fs::path& path) {
    const Descriptor file(path, O_RDONLY);
    return file && fsync(file.Number()) == 0;
}

bool Files::Exists(std::string_view name) {
    std::error_code error;
    return fs::is_regular_file(DataFolder() / name, error);
}

bool Files::Delete(std::string_view name) {
    std::error_code error;
    return fs::remove(DataFolder() / name, error);
}

bool Files::Write(std::span<const FileImage> files) {
    if (files.empty()) return true;
    // Until the first rename succeeds, only unfinished files have been written, so a failure here
    // can be undone.
    if (!std::ranges::all_of(files, Prepare) || !PutInPlace(files.front().Name)) {
        Log::Line((DataFolder() / files.front().Name).string() + " can't be saved: " + std::strerror(errno));
        // Discard the first file last: a follower left without it would count as committed.
        for (size_t i = files.size(); i-- > 0;) Discard(files[i].Name);
        return false;
    }
    // The write is committed by now. A follower that can't be renamed keeps its unfinished name,
    // and Settle can complete it later.
    for (const FileImage& follower : files.subspan(1)) PutInPlace(follower.Name);
    // Not every file system can flush a folder. The files are intact even so.
    Flush(DataFolder());
    return true;
}

void Files::Settle(std::string_view first, std::string_view follower) {
    std::error_code error;
    if (!fs::exists(Unfinished(follower), error)) return;
    // An unfinished first file means that the write was not committed. It stays here, so that
    // further followers are judged the same way.
    if (fs::exists(Unfinished(first), error)) {
        Discard(follower);
    } else {
        PutInPlace(follower);
    }
}

int Files::Read(std::string_view name, std::span<uint8_t> into) {
    const Descriptor file(DataFolder() / name, O_RDONLY);
    if (!file) return -1;
    size_t count = 0;
    while (count < into.size()) {
        // A read may return less than asked before the end of the file, so the loop goes on until
        // 0 or a full buffer.
        const ssize_t got = read(file.Number(), into.data() + count, into.size() - count);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) return -1;
        if (got == 0) break;
        count += static_cast<size_t>(got);
    }
    return static_cast<int>(count);
}
