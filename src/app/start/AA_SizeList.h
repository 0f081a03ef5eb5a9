#pragma once

#include <array>
#include <cstdint>

/// The downloadable groups and their names in the cache.
namespace AA_SizeList {

constexpr int NUM_AUDIO_BGM = 0;
constexpr int NUM_AUDIO_SE = 1;
constexpr int NUM_TEXTURE = 2;
constexpr int NUM_EFFECTS = 3;
constexpr int NUM_EFFECTS_ENEMY = 4;
constexpr int NUM_EFFECTS_PLAYER = 5;
constexpr int NUM_EFFECTS_TITLE = 6;
constexpr int NUM_XMLANIM_8 = 7;
constexpr int NUM_XMLANIM_4 = 8;
constexpr int NUM_XMLANIM_OTHER = 9;
constexpr int DATA_LENGTH = 10;

/// A cache of this many bytes or more is cleared before the groups are checked.
constexpr int64_t TOTAL_LIMIT_SIZE = 159972736;

constexpr std::array<const char*, DATA_LENGTH> LABEL_LIST{
    "Audio_BGM",      "Audio_SE",      "Texture",   "Effects",   "Effects_Enemy",
    "Effects_Player", "Effects_Title", "XmlAnim_8", "XmlAnim_4", "XmlAnim_Other"};
/// A stored group is named after this and the hash of its content.
constexpr std::array<const char*, DATA_LENGTH> CACHE_LIST{
    "audio_bgm_assets_all_",     "audio_se_assets_all_",       "texture_assets_all_",       "effects_assets_all_",
    "effects_enemy_assets_all_", "effects_player_assets_all_", "effects_title_assets_all_", "xmlanim_8_assets_all_",
    "xmlanim_4_assets_all_",     "xmlanim_other_assets_all_"};

}  // namespace AA_SizeList
