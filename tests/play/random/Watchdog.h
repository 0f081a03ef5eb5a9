#pragma once

#include <set>
#include <string>

/// Watches one game, over its restarts, for what must never happen. It throws std::runtime_error on a line in the log,
/// on a save that is gone or no longer loads, and on a hang.
///
/// A hang is a minute in which the game takes no input. Input counts as taken when something changes that only a player
/// changes: the place of a leader who is free to walk, the buttons on offer, the open screens or the line of a talk.
/// Animations and people who walk about do not count.
class Watchdog {
public:
    static constexpr int HANG_FRAMES = 60 * 60;

    /// Call it after each frame.
    void CheckFrame();
    static void CheckLog();
    /// CheckFrame does this every few seconds. Call it also before the program ends.
    void CheckSaves();

private:
    void CheckHang();

    long m_frames = 0, m_last_answer = 0;
    std::string m_last_view;
    std::set<int> m_files;  // those that have been seen
};
