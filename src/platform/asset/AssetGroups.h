#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The making available of one group: a download, or its mounting.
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

/// The packs that are downloaded once and kept in a cache. Their list is built in, so a full cache needs no server.
class AssetGroups {
public:
    static bool IsInitialised();
    static bool IsCacheReady();  ///< true from the second frame on
    static uint64_t CacheBytes();
    static void ClearCache();
    static std::filesystem::path CacheFolder();
    static std::vector<std::string> StorageIds(std::string_view label);  ///< ".../texture_assets_all_1f0c9a.bundle"
    static std::vector<std::string> CachedHashes(std::string_view bundle_name);  ///< of packs that are whole
    static GroupLoad Preload(std::string_view label);  ///< done in a later frame, also without a pack
    static GroupLoad Download(std::string_view label);

    static void SetServer(const std::filesystem::path& folder);  ///< at the program's start
    static void Close();                                         ///< forgets loads and mounted packs
    static void RunLoads();                                      ///< a piece of each download a frame; Program calls it
};
