/*
 * Copies packs from the server folder into the cache and mounts cached packs into Assets. Preload
 * and Download only queue a request and return a handle; RunLoads does the work and reports
 * through the State that both sides share. The two are separate steps: a download mounts nothing,
 * and a preload fails if the pack is not in the cache yet.
 */
#include "platform/asset/AssetGroups.h"

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <optional>

#include "platform/asset/Assets.h"
#include "platform/asset/ContentHash.h"
#include "platform/asset/Project.h"
#include "platform/device/Log.h"
#include "platform/file/Files.h"
#include "platform/object/Clock.h"

namespace fs = std::filesystem;

namespace {

// Limits what a download reads in one call of RunLoads. At 60 calls a second that is at most 15
// MiB a second for each pack.
constexpr size_t PIECE = 256 * 1024;
constexpr int FIRST_READY_FRAME = 2;
constexpr char PACK[] = ".zip", BUNDLE[] = ".bundle";

std::string BundleName(const Project::Group& group) { return group.Prefix + group.Hash; }

fs::path PackPath(const Project::Group& group) {
    // Prefix "a_" and hash "1f" give cache/a_1f/1f.zip. CachedHashes relies on the file's stem
    // being the expected hash.
    return AssetGroups::CacheFolder() / BundleName(group) / (group.Hash + PACK);
}

struct Download {
    Project::Group Group;
    std::shared_ptr<GroupLoad::State> State;
    std::ofstream File;
    uint64_t Written = 0;
    ContentHash Hash;

    // Lies in the pack's own folder, so Finish only has to rename it, and its extension keeps it
    // out of CachedHashes.
    fs::path PartPath() const { return PackPath(Group).replace_extension(".part"); }
};

struct Preload {
    std::string Label;
    std::shared_ptr<GroupLoad::State> State;
};

fs::path s_server;
std::vector<Download> s_downloads;
std::vector<Preload> s_preloads;
std::vector<fs::path> s_mounted;

/// Reads one chunk of a pack: empty at the end of the file, nullopt on failure. A phone build replaces only this.
std::optional<AssetBytes> ReadFromServer(const std::string& name, uint64_t offset) {
    std::ifstream file(s_server / name, std::ios::binary);
    // Also fails if the file did not open.
    if (!file.seekg(static_cast<std::streamoff>(offset))) return std::nullopt;
    AssetBytes piece(PIECE);
    file.read(reinterpret_cast<char*>(piece.data()), static_cast<std::streamsize>(piece.size()));
    // A read that reaches the end sets failbit too, so only badbit counts as an error here.
    if (file.bad()) return std::nullopt;
    piece.resize(static_cast<size_t>(file.gcount()));
    return piece;
}

std::string HashOf(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    ContentHash hash;
    // The last, short read ends the loop, but its bytes are still added.
    for (AssetBytes piece(PIECE); file;) {
        file.read(reinterpret_cast<char*>(piece.data()), static_cast<std::streamsize>(piece.size()));
        hash.Add(std::span(piece).first(static_cast<size_t>(file.gcount())));
    }
    return hash.Text();
}

std::string WriteFailure(const Download& download) {
    // Reads errno, so call it before anything else can change it. As an argument of Fail it runs
    // before the file is closed and removed.
    return download.PartPath().string() + ": " + std::strerror(errno);
}

void Fail(Download& download, const std::string& reason) {
    Log::Line("download of " + download.Group.Label + " failed: " + reason);
    download.File.close();
    std::error_code error;
    fs::remove(download.PartPath(), error);
    // Succeeded stays false. Done makes RunLoads drop the download.
    download.State->Done = true;
}

void Finish(Download& download) {
    if (download.Hash.Text() != download.Group.Hash) return Fail(download, "the content has another hash");
    // Closing writes out what is still buffered; if that fails, good() returns false below.
    download.File.close();
    // Flushed first: after a power cut the pack could otherwise have its name and size without its content.
    const bool stored = download.File.good() && Files::Flush(download.PartPath()) &&
                        std::rename(download.PartPath().c_str(), PackPath(download.Group).c_str()) == 0;
    if (!stored) return Fail(download, WriteFailure(download));
    download.State->Succeeded = download.State->Done = true;
}

// Handles one piece per call. A pack of 600 KiB takes pieces of 256, 256 and 88 KiB, and a fourth
// call finds the end and finishes.
void Go(Download& download) {
    const auto piece = ReadFromServer(BundleName(download.Group) + BUNDLE, download.Written);
    if (!piece) return Fail(download, "the server can't be read");
    // Opening truncates, so a part left by an earlier run is overwritten from the start, matching
    // Written, which begins at 0.
    if (!download.File.is_open()) download.File.open(download.PartPath(), std::ios::binary);
    if (!download.File) return Fail(download, WriteFailure(download));
    if (piece->empty()) return Finish(download);
    download.File.write(reinterpret_cast<const char*>(piece->data()), static_cast<std::streamsize>(piece->size()));
    if (!download.File) return Fail(download, WriteFailure(download));
    download.Hash.Add(*piece);
    download.Written += piece->size();
    // The larger of both keeps the fraction at 1 or below even if the pack is longer than listed.
    const double whole = static_cast<double>(std::max(download.Group.Bytes, download.Written));
    download.State->Fraction = static_cast<float>(static_cast<double>(download.Written) / whole);
}

void Mount(const Preload& preload) {
    const Project::Group* group = Project::FindGroup(preload.Label);
    std::error_code error;
    if (group && fs::exists(PackPath(*group), error)) {
        preload.State->Succeeded = Assets::Mount(PackPath(*group), group->Label);
        if (preload.State->Succeeded) s_mounted.push_back(PackPath(*group));
    }
    if (!preload.State->Succeeded) Log::Line("no pack of " + preload.Label);
    preload.State->Fraction = 1;
    // Set on failure too, so that a caller waiting for Done goes on.
    preload.State->Done = true;
}

void UnmountAll() {
    // Empties the list as well, so a second call unmounts nothing twice.
    for (const fs::path& pack : std::exchange(s_mounted, {})) Assets::Unmount(pack);
}

}  // namespace

bool AssetGroups::IsInitialised() { return Clock::Frame() >= FIRST_READY_FRAME; }
bool AssetGroups::IsCacheReady() { return Clock::Frame() >= FIRST_READY_FRAME; }
fs::path AssetGroups::CacheFolder() { return Files::DataFolder() / "cache"; }

uint64_t AssetGroups::CacheBytes() {
    uint64_t sum = 0;
    std::error_code error;
    for (fs::recursive_directory_iterator i(CacheFolder(), error), end; !error && i != end; i.increment(error)) {
        const uint64_t bytes = i->is_regular_file(error) ? i->file_size(error) : 0;
        // On failure file_size returns the largest uint64_t, which must not enter the sum. The
        // increment sets the error anew, so one unreadable entry does not end the walk.
        if (!error) sum += bytes;
    }
    return sum;
}

void AssetGroups::ClearCache() {
    // Comes first, so that no mounted pack loses its file.
    UnmountAll();
    std::error_code error;
    fs::remove_all(CacheFolder(), error);
}

std::vector<std::string> AssetGroups::StorageIds(std::string_view label) {
    const Project::Group* group = Project::FindGroup(label);
    if (!group || group->Hash.empty()) return {};
    return {(s_server / (BundleName(*group) + BUNDLE)).string()};
}

uint64_t AssetGroups::PackBytes(std::string_view label) {
    const Project::Group* group = Project::FindGroup(label);
    return group ? group->Bytes : 0;
}

std::vector<std::string> AssetGroups::CachedHashes(std::string_view bundle_name) {
    const std::vector<Project::Group>& groups = Project::Groups();
    const auto group = std::ranges::find(groups, bundle_name, BundleName);
    std::vector<std::string> hashes;
    if (group == groups.end()) return hashes;
    std::error_code error;
    for (fs::directory_iterator i(CacheFolder() / bundle_name, error), end; !error && i != end; i.increment(error)) {
        // The cheap checks come first, since HashOf reads the whole file.
        if (i->path().extension() != PACK || i->file_size(error) != group->Bytes) continue;
        if (HashOf(i->path()) == i->path().stem()) hashes.push_back(i->path().stem());
    }
    return hashes;
}

GroupLoad AssetGroups::Preload(std::string_view label) {
    s_preloads.push_back({std::string(label), std::make_shared<GroupLoad::State>()});
    return GroupLoad(s_preloads.back().State);
}

GroupLoad AssetGroups::Download(std::string_view label) {
    // A second request for a running download shares its State; otherwise two downloads would
    // write the same part file.
    const auto running = std::ranges::find(s_downloads, label, [](const auto& d) { return d.Group.Label; });
    if (running != s_downloads.end()) return GroupLoad(running->State);
    ::Download& download = s_downloads.emplace_back();
    download.State = std::make_shared<GroupLoad::State>();
    if (const Project::Group* group = Project::FindGroup(label)) {
        download.Group = *group;
        std::error_code error;
        // Opening a file creates no folders. If this fails, Go notices when it opens the part.
        fs::create_directories(PackPath(*group).parent_path(), error);
    }
    return GroupLoad(download.State);
}

void AssetGroups::SetServer(const fs::path& folder) { s_server = folder; }

void AssetGroups::Close() {
    UnmountAll();
    // Handles that callers still hold keep their State, but nothing advances it any more.
    s_preloads.clear();
    s_downloads.clear();
}

void AssetGroups::RunLoads() {
    // Preloads run before downloads, so a pack that finishes in this call can be mounted in the
    // next one at the earliest.
    for (const ::Preload& preload : std::exchange(s_preloads, {})) Mount(preload);
    for (::Download& download : s_downloads) Go(download);
    // Callers can still read the result, because their handles keep the State alive.
    std::erase_if(s_downloads, [](const ::Download& download) { return download.State->Done; });
}
