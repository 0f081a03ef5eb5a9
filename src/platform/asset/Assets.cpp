/*
 * Reads assets from the PhysFS tree with the readers registered for each kind, and shares an asset
 * among callers for as long as someone holds it. FindAny does the work: it asks s_alive first, and
 * then Read tries the kind's file extensions. Addresses of groups go through a queue instead:
 * LoadAny appends to it, RunLoads resolves entries with FindAddress and then runs their callbacks.
 * The queues and caches are plain statics without locks, so calls must come from one thread. Data
 * must be mounted before anything can be found.
 */
#include "platform/asset/Assets.h"

#include <physfs.h>

#include <chrono>
#include <deque>
#include <map>
#include <set>

#include "platform/asset/Project.h"
#include "platform/asset/Settings.h"
#include "platform/device/Log.h"

namespace {

// The budget of one RunLoads call. It is checked after a load, so one slow load can exceed it:
// with two loads of 3 ms, the second starts at 3 ms and the call ends at 6 ms.
constexpr std::chrono::milliseconds TIME_FOR_LOADS(4);

struct Kind {
    std::string Extension;
    FromBytes<void> Make;
};

/// Returns the table of readers. It is filled during static initialisation, so it is created on first use.
std::map<ClassKey, std::vector<Kind>>& Kinds() {
    static std::map<ClassKey, std::vector<Kind>> kinds;
    return kinds;
}

std::map<std::string, ClassKey, std::less<>>& Roots() {
    static std::map<std::string, ClassKey, std::less<>> roots;
    return roots;
}

struct Waiting {
    ClassKey Kind;
    std::string Address;
    std::shared_ptr<AssetLoadState> State;
};

// Weak pointers, so the cache keeps no asset alive. An expired entry counts as not loaded and is
// read again.
std::map<std::pair<ClassKey, std::string>, std::weak_ptr<void>, std::less<>> s_alive;
std::deque<Waiting> s_queue;
std::vector<std::shared_ptr<AssetLoadState>> s_late;  // callbacks that came after completion
// Holds addresses without their kind, so one address that is missing for two kinds is logged once.
std::set<std::string, std::less<>> s_missed;

void TellMissing(std::string_view address) {
    if (s_missed.emplace(address).second) Log::Line("no asset at " + std::string(address));
}

bool OpenTree() { return PHYSFS_isInit() || PHYSFS_init(nullptr); }

// Tries extensions in the order of their registration. The first file that exists decides: if its
// reader returns null, later extensions are not tried.
std::shared_ptr<void> Read(ClassKey kind, const std::string& path) {
    for (const Kind& known : Kinds()[kind]) {
        const auto bytes = Assets::Bytes(path + "." + known.Extension);
        if (bytes) return known.Make(*bytes, path);
    }
    return nullptr;
}

/// Finds an asset in the mounted groups. The longest matching label wins; plain groups are searched by file name.
std::shared_ptr<void> FindAddress(ClassKey kind, std::string_view address) {
    // With the labels "ui" and "ui_menu", the address "ui_menu_open" fits both. The longer one
    // wins and the path becomes "ui_menu/open". Once a label fits, plain groups are not searched,
    // even if nothing is found there.
    const Project::Group* best = nullptr;
    for (const Project::Group& group : Project::Groups()) {
        const bool fits = !group.Plain && address.starts_with(group.Label + "_");
        if (fits && (!best || group.Label.size() > best->Label.size())) best = &group;
    }
    if (best) return Assets::FindAny(kind, best->Label + "/" + std::string(address.substr(best->Label.size() + 1)));
    for (const Project::Group& group : Project::Groups()) {
        if (!group.Plain) continue;
        if (auto found = Assets::FindAny(kind, group.Label + "/" + std::string(address))) return found;
    }
    return nullptr;
}

void CallBack(AssetLoadState& state) {
    // Moved out first, because a callback may call Then on the same load and so append to
    // state.Callbacks during this loop.
    const std::vector<AssetLoadState::Waiting> callbacks = std::move(state.Callbacks);
    state.Callbacks.clear();
    for (const auto& [owner, call] : callbacks) {
        // Released is tested before each call, so a callback that releases the load also silences
        // those after it.
        if (owner && !state.Released) call(state.Result);
    }
}

}  // namespace

// Without a slash, rfind returns npos, and npos + 1 wraps to 0, so the whole path is the name.
std::string Assets::NameOf(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }

bool Assets::Mount(const std::filesystem::path& folder_or_pack, const std::string& under) {
    // The last argument appends to the search path: if two mounts contain the same file, the
    // earlier mount wins.
    return OpenTree() && PHYSFS_mount(folder_or_pack.c_str(), under.c_str(), 1);
}

void Assets::Unmount(const std::filesystem::path& folder_or_pack) {
    if (PHYSFS_isInit()) PHYSFS_unmount(folder_or_pack.c_str());
}

void Assets::Close() {
    // A callback may own its load; break the cycle so that both are freed.
    for (const Waiting& waiting : s_queue) waiting.State->Callbacks.clear();
    for (const auto& state : s_late) state->Callbacks.clear();
    s_queue.clear();
    s_late.clear();
    s_alive.clear();
    s_missed.clear();
    if (PHYSFS_isInit()) PHYSFS_deinit();
}

std::optional<AssetBytes> Assets::Bytes(std::string_view path) {
    if (!PHYSFS_isInit()) return std::nullopt;
    const std::unique_ptr<PHYSFS_File, int (*)(PHYSFS_File*)> file(PHYSFS_openRead(std::string(path).c_str()),
                                                                   PHYSFS_close);
    // A failed open and an unknown length both end as -1. An empty file is a success and gives an
    // empty vector.
    const PHYSFS_sint64 length = file ? PHYSFS_fileLength(file.get()) : -1;
    if (length < 0) return std::nullopt;
    AssetBytes bytes(static_cast<size_t>(length));
    if (PHYSFS_readBytes(file.get(), bytes.data(), bytes.size()) != length) return std::nullopt;
    return bytes;
}

std::shared_ptr<void> Assets::FindAny(ClassKey kind, std::string_view path) {
    if (const SettingsClass* settings = SettingsClass::Find(kind)) {
        // Settings of all classes are read and cached under the base class, then cast to the
        // wanted one. A file of another class gives null.
        const auto found = std::static_pointer_cast<Settings>(FindAny(KeyOf<Settings>(), path));
        void* seen = found ? settings->Cast(*found) : nullptr;
        // Shares ownership with `found` but points at the derived object, because callers cast
        // this void pointer straight back to that class.
        return seen ? std::shared_ptr<void>(found, seen) : nullptr;
    }
    std::pair<ClassKey, std::string> key(kind, path);
    if (auto alive = s_alive[key].lock()) return alive;
    std::shared_ptr<void> made = Read(kind, key.second);
    // A failure is not remembered, so the same path can succeed after a later Mount.
    if (made) s_alive[std::move(key)] = made;
    return made;
}

std::shared_ptr<void> Assets::GetAny(ClassKey kind, std::string_view path) {
    auto found = FindAny(kind, path);
    if (!found) TellMissing(path);
    return found;
}

std::vector<std::shared_ptr<void>> Assets::FolderOfAny(ClassKey kind, std::string_view path) {
    if (!PHYSFS_isInit()) return {};
    const std::unique_ptr<char*, void (*)(void*)> files(PHYSFS_enumerateFiles(std::string(path).c_str()),
                                                        PHYSFS_freeList);
    std::set<std::string> names;  // sorted, and each asset only once
    for (char** file = files.get(); file && *file; ++file) {
        const std::string_view name(*file);
        // "door.png" and "door.ogg" both become "door". Names for which this kind has no file are
        // dropped below, when FindAny returns null.
        names.emplace(name.substr(0, name.rfind('.')));
    }
    std::vector<std::shared_ptr<void>> all;
    for (const std::string& name : names) {
        if (auto asset = FindAny(kind, std::string(path) + "/" + name)) all.push_back(std::move(asset));
    }
    return all;
}

std::shared_ptr<AssetLoadState> Assets::LoadAny(ClassKey kind, std::string_view address) {
    auto state = std::make_shared<AssetLoadState>();
    s_queue.push_back({kind, std::string(address), state});
    return state;
}

void Assets::CallLater(std::shared_ptr<AssetLoadState> state) {
    // CallBack runs all callbacks of a state, so one entry is enough however many were added.
    if (std::ranges::find(s_late, state) == s_late.end()) s_late.push_back(std::move(state));
}

void Assets::RunLoads(bool all) {
    const auto end = std::chrono::steady_clock::now() + TIME_FOR_LOADS;
    // The list is emptied before the loop, so a Then inside a callback is kept for the next call
    // and does not change the list being walked.
    for (const auto& state : std::exchange(s_late, {})) CallBack(*state);
    // Loads that a callback starts wait for a later frame.
    for (size_t left = s_queue.size(); left > 0; --left) {
        const Waiting next = std::move(s_queue.front());
        s_queue.pop_front();
        if (next.State->Released) continue;
        next.State->Result = FindAddress(next.Kind, next.Address);
        // Set before the callbacks run, so that a Then made inside one sees a finished load and
        // goes through CallLater.
        next.State->Done = true;
        if (!next.State->Result) TellMissing(next.Address);
        CallBack(*next.State);
        if (!all && std::chrono::steady_clock::now() >= end) return;
    }
}

void Assets::AddAnyKind(ClassKey kind, std::string_view extension, FromBytes<void> make) {
    Kinds()[kind].push_back({std::string(extension), std::move(make)});
}

// A second registration of the same element replaces the first.
void Assets::AddRoot(ClassKey kind, std::string_view element) { Roots()[std::string(element)] = kind; }

ClassKey Assets::KindOf(std::string_view root_element) {
    const auto found = Roots().find(root_element);
    return found == Roots().end() ? nullptr : found->second;
}
