#pragma once

#include <span>
#include <string>
#include <string_view>

/// The catalogue of one downloadable group: its files by number. Nothing is loaded by it, so a new file needs no entry.
/// A derived table supplies its name, its address prefix and its files:
/// `class Texture_Names : public AssetNames<Texture_Names>`.
template <class Table>
class AssetNames {
public:
    // These return an empty name for an index outside the table.

    static std::string GetFileName(int _index) {  ///< the file's address
        const std::string name = GetDataName(_index);
        return name.empty() ? name : Table::PREFIX + name;
    }
    static std::string GetDataName(int _index) {
        const std::span<const std::string_view> names = Table::Names();
        return _index >= 0 && _index < static_cast<int>(names.size()) ? std::string(names[static_cast<size_t>(_index)])
                                                                      : "";
    }

    // No file of a group is built in.

    static bool CheckRes(int) { return false; }
    static std::string GetResPath(int) { return ""; }
};

#define ASSET_NAMES(TABLE, ADDRESS)                       \
    class TABLE : public AssetNames<TABLE> {              \
    public:                                               \
        static constexpr char PREFIX[] = ADDRESS;         \
        static std::span<const std::string_view> Names(); \
    };

ASSET_NAMES(Eff_Names, "Effects_")
ASSET_NAMES(EffEnemy_Names, "Effects_Enemy_")
ASSET_NAMES(EffPlayer_Names, "Effects_Player_")
ASSET_NAMES(EffTitle_Names, "Effects_Title_")
ASSET_NAMES(Texture_Names, "Texture_")
ASSET_NAMES(XmlAnim_8_Names, "XmlAnim_8_")
ASSET_NAMES(XmlAnim_4_Names, "XmlAnim_4_")
ASSET_NAMES(XmlAnim_Other_Names, "XmlAnim_Other_")
#undef ASSET_NAMES
