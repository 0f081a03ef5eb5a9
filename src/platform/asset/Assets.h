#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Component.h"

using AssetBytes = std::vector<uint8_t>;
template <class T>
using FromBytes = std::function<std::shared_ptr<T>(const AssetBytes& bytes, const std::string& path)>;

/// The part of an asset load that does not depend on the asset's type.
struct AssetLoadState {
    bool Done = false, Released = false;
    std::shared_ptr<void> Result;
    struct Waiting {
        Ref<Component> Owner;
        std::function<void(std::shared_ptr<void>)> Call;
    };
    std::vector<Waiting> Callbacks;
};

/// An asset that is being loaded. It never completes inside Load. If the asset is missing, the result is null.
template <class T>
class AssetLoad {
public:
    AssetLoad() = default;
    bool Done() const { return m_state && m_state->Done; }
    std::shared_ptr<T> Result() const { return m_state ? std::static_pointer_cast<T>(m_state->Result) : nullptr; }
    /// Registers a callback for the result. It runs at the start of a later frame, unless `owner` is gone by then.
    void Then(Component& owner, std::function<void(std::shared_ptr<T>)> call);
    void Release();
    explicit operator bool() const { return m_state && !m_state->Released; }

private:
    friend class Assets;
    explicit AssetLoad(std::shared_ptr<AssetLoadState> state) : m_state(std::move(state)) {}
    std::shared_ptr<AssetLoadState> m_state;
};

/// Loads the game's data by path. Paths have no extension. Assets are reference-counted.
class Assets {
public:
    /// Loads a built-in asset, or one of a mounted group, immediately. Returns null if it is missing.
    template <class T>
    static std::shared_ptr<T> Get(std::string_view path) {
        return std::static_pointer_cast<T>(GetAny(KeyOf<T>(), path));
    }
    /// Returns the contents of a file. This path includes the extension.
    static std::optional<AssetBytes> Bytes(std::string_view path);
    /// Loads all assets of one folder, sorted by file name.
    template <class T>
    static std::vector<std::shared_ptr<T>> Folder(std::string_view path) {
        std::vector<std::shared_ptr<T>> all;
        for (auto& asset : FolderOfAny(KeyOf<T>(), path)) all.push_back(std::static_pointer_cast<T>(asset));
        return all;
    }
    /// Starts loading an asset of a downloadable group by its address. A failure is logged once per run.
    template <class T>
    static AssetLoad<T> Load(std::string_view address) {
        return AssetLoad<T>(LoadAny(KeyOf<T>(), address));
    }
    /// Registers the reader that turns files with this extension into a T; use it through ASSET_KIND.
    /// `T::Name` is set to the file's name without folder and group.
    template <class T>
    static void AddKind(std::string_view extension, FromBytes<T> make) {
        AddAnyKind(KeyOf<T>(), extension, [make = std::move(make)](const AssetBytes& bytes, const std::string& path) {
            std::shared_ptr<T> made = make(bytes, path);
            if constexpr (requires { made->Name = std::string(); }) {
                if (made && made->Name.empty()) made->Name = NameOf(path);
            }
            return std::shared_ptr<void>(std::move(made));
        });
    }

    /// Registers the root element by which XML files of a kind are recognised; use it through ASSET_ROOT.
    /// KindOf returns null for settings and for unknown elements.
    static void AddRoot(ClassKey kind, std::string_view element);
    static ClassKey KindOf(std::string_view root_element);

    static std::string NameOf(std::string_view path);
    /// Advances pending loads and runs the callbacks of finished ones. Program calls it at the start of each frame.
    static void RunLoads(bool all);
    /// Adds a folder or a zip file to the asset tree. Returns false if it cannot be read.
    static bool Mount(const std::filesystem::path& folder_or_pack, const std::string& under = "");
    static void Unmount(const std::filesystem::path& folder_or_pack);
    /// Drops all mounts and loads, and forgets which failures were logged.
    static void Close();
    /// Loads an asset whose class is known only at run time. A missing one is not logged.
    static std::shared_ptr<void> FindAny(ClassKey kind, std::string_view path);

private:
    static std::shared_ptr<void> GetAny(ClassKey kind, std::string_view path);
    static std::vector<std::shared_ptr<void>> FolderOfAny(ClassKey kind, std::string_view path);
    static std::shared_ptr<AssetLoadState> LoadAny(ClassKey kind, std::string_view address);
    static void AddAnyKind(ClassKey kind, std::string_view extension, FromBytes<void> make);
    template <class T>
    friend class AssetLoad;
    static void CallLater(std::shared_ptr<AssetLoadState> state);
};

template <class T>
void AssetLoad<T>::Then(Component& owner, std::function<void(std::shared_ptr<T>)> call) {
    if (!m_state) return;
    m_state->Callbacks.push_back({owner, [call = std::move(call)](std::shared_ptr<void> result) {
                                      call(std::static_pointer_cast<T>(std::move(result)));
                                  }});
    if (m_state->Done) Assets::CallLater(m_state);
}

template <class T>
void AssetLoad<T>::Release() {
    if (m_state) m_state->Released = true;
    m_state = nullptr;
}

/// Registers a reader, in the class's source file: ASSET_KIND(Clip, "ogg", ReadClip). It takes bytes and a path.
#define ASSET_KIND(Type, extension, make) \
    [[maybe_unused]] static const bool UNIQUE_NAME(s_kind_) = (Assets::AddKind<Type>(extension, make), true);

/// Registers an XML root element: ASSET_ROOT(TileSet, "tileset"). The data build picks a file's reader by it.
#define ASSET_ROOT(Type, element) \
    [[maybe_unused]] static const bool UNIQUE_NAME(s_root_) = (Assets::AddRoot(KeyOf<Type>(), element), true);
