#pragma once

#include <cstdint>
#include <map>
#include <ostream>
#include <string>
#include <string_view>
#include <vector>

/// What a random play has seen.
class Figures {
public:
    long Frames = 0, Games = 0, Restarts = 0, MapChanges = 0, NewFloors = 0, SavesLoaded = 0;
    /// In frames. It shows how near the play came to what the Watchdog takes for a trap.
    long LongestWithoutHeadway = 0;
    /// Sums up the course of the play, so that two plays can be compared.
    uint64_t Checksum = 0;

    /// Counts one frame of the running game.
    void CountFrame();
    /// Forgets what is open, for a program that has just started.
    void ForgetScreens();
    /// Takes a name of Sights.
    long Openings(std::string_view sight) const;
    void Print(std::ostream& out) const;

private:
    struct Count {
        long Openings = 0, Frames = 0, OpenedAt = 0, LongestStay = 0;
    };

    void CountSights();
    void CountMapChange();
    void AddToChecksum(uint64_t value);

    std::map<std::string_view, Count> m_counts;
    std::vector<std::string_view> m_open;
    std::pair<std::u16string, int> m_place;  // the map, and the floor of a dungeon
};
