#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The progress of downloading and mounting one group.
class GroupLoad {
public:
    struct State {
        bool Done = false, Succeeded = false;
        float Fraction = 0;
    };
    GroupLoad() = default;
    explicit GroupLoad(std::shared_ptr<State> state) : m_state(std::move(state)) {}
    bool Done() const { return m_state && m_state->Done; }
    bool Succeeded() const { return m_state && m_state->Succeeded; }
    float Fraction() const { return m_state ? m_state->Fraction : 0; }
    explicit operator bool() const { return m_state != nullptr; }

private:
    std::shared_ptr<State> m_state;
};

/// Downloads asset packs once and keeps them in a cache. The list of packs is built in, so a full cache needs no
/// server.
class AssetGroups {
public:
    static bool IsInitialised();
    /// Returns true from the second frame on.
    static bool IsCacheReady();
    static uint64_t CacheBytes();
    static void ClearCache();
    static std::filesystem::path CacheFolder();
    /// Returns the ids of a group's packs, such as ".../texture_assets_all_1f0c9a.bundle".
    static std::vector<std::string> StorageIds(std::string_view label);
    /// Returns the size of a group's pack.
    static uint64_t PackBytes(std::string_view label);
    /// Returns the hashes of the undamaged cached packs of this name. Reads them in whole.
    static std::vector<std::string> CachedHashes(std::string_view bundle_name);
    /// Starts making a group available. It finishes in a later frame, even if the group has no pack.
    static GroupLoad Preload(std::string_view label);
    static GroupLoad Download(std::string_view label);

    /// Sets the folder that packs are downloaded from. Called at start-up.
    static void SetServer(const std::filesystem::path& folder);
    /// Drops all loads and mounted packs.
    static void Close();
    /// Downloads the next chunk of each pack. Program calls it once a frame.
    static void RunLoads();
};
