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

/// What a load in progress knows, whatever it loads.
struct AssetLoadState {
    bool Done = false, Released = false;
    std::shared_ptr<void> Result;
    struct Waiting {
        Ref<Component> Owner;
        std::function<void(std::shared_ptr<void>)> Call;
    };
    std::vector<Waiting> Callbacks;
};

/// An asset on its way. It never completes inside Load; it is done without a result when there is none.
template <class T>
class AssetLoad {
public:
    AssetLoad() = default;
    bool Done() const { return m_state && m_state->Done; }
    std::shared_ptr<T> Result() const { return m_state ? std::static_pointer_cast<T>(m_state->Result) : nullptr; }
    /// Calls back at the start of a later frame, never inside itself, and not at all once the owner is gone.
    void Then(Component& owner, std::function<void(std::shared_ptr<T>)> call);
    void Release();
    explicit operator bool() const { return m_state && !m_state->Released; }

private:
    friend class Assets;
    explicit AssetLoad(std::shared_ptr<AssetLoadState> state) : m_state(std::move(state)) {}
    std::shared_ptr<AssetLoadState> m_state;
};

/// Everything authored that the program reads. Paths carry no extension. Assets are counted by reference.
class Assets {
public:
    /// Built in, at once; none when it is missing. Also finds what lies in mounted groups.
    template <class T>
    static std::shared_ptr<T> Get(std::string_view path) {
        return std::static_pointer_cast<T>(GetAny(KeyOf<T>(), path));
    }
    /// Here the path names the whole file, with its extension if it has one.
    static std::optional<AssetBytes> Bytes(std::string_view path);
    /// All of one folder, in the order of their file names.
    template <class T>
    static std::vector<std::shared_ptr<T>> Folder(std::string_view path) {
        std::vector<std::shared_ptr<T>> all;
        for (auto& asset : FolderOfAny(KeyOf<T>(), path)) all.push_back(std::static_pointer_cast<T>(asset));
        return all;
    }
    /// From the downloadable groups, by address. A failure costs one log line a run.
    template <class T>
    static AssetLoad<T> Load(std::string_view address) {
        return AssetLoad<T>(LoadAny(KeyOf<T>(), address));
    }
    /// How files with this extension become a T; ASSET_KIND says it from a source file.
    /// `T::Name` is filled in with the name without folder and group.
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

    /// Which kind an XML file is, by its root element; ASSET_ROOT says it. None for settings and for what nobody reads.
    static void AddRoot(ClassKey kind, std::string_view element);
    static ClassKey KindOf(std::string_view root_element);

    static std::string NameOf(std::string_view path);
    /// Program calls it at the start of each frame: finished loads call back here.
    static void RunLoads(bool all);
    /// A folder or a zip becomes a part of the tree. False when it can't be read.
    static bool Mount(const std::filesystem::path& folder_or_pack, const std::string& under = "");
    static void Unmount(const std::filesystem::path& folder_or_pack);
    static void Close();  ///< forgets all mounts, loads and log lines
    /// For fields that know their class at run time only. A missing one costs no log line here.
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

/// In the source file of the class: ASSET_KIND(Clip, "ogg", ReadClip), with a function from bytes and path.
#define ASSET_KIND(Type, extension, make) \
    [[maybe_unused]] static const bool LINE_NAME(s_kind_) = (Assets::AddKind<Type>(extension, make), true);

/// For kinds that are XML: ASSET_ROOT(TileSet, "tileset"). The data build reads each XML file by its root element.
#define ASSET_ROOT(Type, element) \
    [[maybe_unused]] static const bool LINE_NAME(s_root_) = (Assets::AddRoot(KeyOf<Type>(), element), true);
