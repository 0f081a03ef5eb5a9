#include "app/audio/BgmNames.h"

#include <array>
#include <span>
#include <string_view>

namespace {

constexpr int FIRST_JINGLE = 1000;
constexpr std::array<std::string_view, 17> MUSIC{
    "bgm00_title",   "bgm01_field1",  "bgm02_field2",  "bgm03_dungeon1", "bgm04_dungeon2", "bgm05_dungeon3",
    "bgm06_battle1", "bgm07_battle2", "bgm08_battle3", "bgm09_town1",    "bgm10_town2",    "bgm11_theme",
    "bgm12_event1",  "bgm13_event2",  "bgm14_event3",  "bgm15_event4",   "bgm16_event5"};
constexpr std::array<std::string_view, 3> JINGLES{"jingle00_win", "jingle01_levelup", "jingle02_nakama"};

std::string_view Entry(std::span<const std::string_view> names, int index) {
    return index >= 0 && index < static_cast<int>(names.size()) ? names[static_cast<size_t>(index)] : "";
}

}  // namespace

std::string BgmNames::GetDataName(int _index) {
    return std::string(_index < FIRST_JINGLE ? Entry(MUSIC, _index) : Entry(JINGLES, _index - FIRST_JINGLE));
}

std::string BgmNames::GetFileName(int _index) {
    const std::string name = GetDataName(_index);
    return name.substr(0, name.find('_'));
}
