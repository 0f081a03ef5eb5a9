/*
 * Gathers statistics of a random play and a checksum of its course. CountFrame() runs once per
 * frame and advances the frame number first, since the sights take their opening times from it.
 * Sights and maps are compared with those of the frame before, so ForgetScreens() must be called
 * when a program starts anew; otherwise its first screens would be taken for a continuation.
 */
#include "play/random/Figures.h"

#include <algorithm>
#include <iomanip>

#include "field/map/MapScene.h"
#include "play/Game.h"
#include "play/random/Sights.h"
#include "savedata/SaveDataManager.h"

void Figures::CountFrame() {
    ++Frames;
    CountSights();
    CountMapChange();
}

void Figures::ForgetScreens() {
    m_open.clear();
    m_place = {};
}

void Figures::CountSights() {
    std::vector<std::string_view> now = Sights::Now();
    for (const std::string_view name : now) {
        Count& count = m_counts[name];
        // A sight missing from the previous frame has just opened. Its name and frame both enter
        // the checksum, so the same sight one frame later gives another sum.
        if (std::ranges::count(m_open, name) == 0) {
            ++count.Openings;
            count.OpenedAt = Frames;
            AddToChecksum(std::hash<std::string_view>()(name) + static_cast<uint64_t>(Frames));
        }
        ++count.Frames;
        // The opening frame counts too: opened in frame 10 and still there in 12 makes a stay of
        // 3.
        count.LongestStay = std::max(count.LongestStay, Frames - count.OpenedAt + 1);
    }
    m_open = std::move(now);
}

void Figures::CountMapChange() {
    // The old place is kept while a map loads, so the change is noticed once loading is over.
    if (!MapScene::Current() || MapScene::Current()->Load_IsProc() || Game::MapName().empty()) return;
    const std::pair place = {Game::MapName(), Game::Save().Rogue_IsEnable() ? Game::Save().Rogue_GetLevel() : 0};
    // The floor is part of the place, so a new floor counts as a map change as well. The first
    // place after a start doesn't count.
    if (place != m_place && !m_place.first.empty()) ++MapChanges;
    if (m_place.second > 0 && place.second == m_place.second + 1) ++NewFloors;
    m_place = place;
    if (Game::IsFree()) AddToChecksum(static_cast<uint64_t>(Game::LeaderCell().x * 1000 + Game::LeaderCell().y));
}

void Figures::AddToChecksum(uint64_t value) {
    constexpr uint64_t LARGE_PRIME = 1'099'511'628'211;
    // Multiplying after each value makes the order matter; the unsigned product may overflow and
    // simply wraps.
    Checksum = (Checksum ^ value) * LARGE_PRIME;
}

long Figures::Openings(std::string_view sight) const {
    const auto found = m_counts.find(sight);
    return found == m_counts.end() ? 0 : found->second.Openings;
}

void Figures::Print(std::ostream& out) const {
    constexpr int NAME = 28, NUMBER = 12;
    const std::pair<const char*, long> totals[] = {{"frames", Frames},
                                                   {"games", Games},
                                                   {"restarts", Restarts},
                                                   {"battles", Openings(Sights::BATTLE)},
                                                   {"map changes", MapChanges},
                                                   {"new dungeon floors", NewFloors},
                                                   {"saves loaded", SavesLoaded},
                                                   {"longest without headway", LongestWithoutHeadway}};
    for (const auto& [name, value] : totals) {
        out << std::left << std::setw(NAME) << name << std::right << std::setw(NUMBER) << value << '\n';
    }
    out << "checksum " << std::hex << Checksum << std::dec << "\n\n";
    out << std::setw(NAME + NUMBER) << "openings" << std::setw(NUMBER) << "frames" << std::setw(NUMBER) << "longest\n";
    for (const std::string_view name : Sights::All()) {
        // A sight that never opened is printed with zeros.
        const Count count = m_counts.contains(name) ? m_counts.at(name) : Count();
        out << std::left << std::setw(NAME) << name << std::right;
        for (const long value : {count.Openings, count.Frames, count.LongestStay}) out << std::setw(NUMBER) << value;
        out << '\n';
    }
}
