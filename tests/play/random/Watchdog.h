#pragma once

#include <set>
#include <string>
#include <vector>

/// Watches one game, over its restarts, for what must never happen. It throws std::runtime_error on a line in the log,
/// on a save that is gone or no longer loads, on a hang and on a trap.
///
/// A hang is a minute in which the game takes no input. Input counts as taken when something changes that only a player
/// changes: the place of a leader who is free to walk, the buttons on offer, the open screens or the line of a talk.
/// Animations and people who walk about do not count.
///
/// A trap takes input, but leads nowhere: windows open and close, yet for three minutes the leader gets to no other
/// cell and nobody in a fight loses or gains hit points.
class Watchdog {
public:
    static constexpr int HANG_FRAMES = 60 * 60, TRAP_FRAMES = 3 * 60 * 60, LOST_FRAMES = 30 * 60;

    /// Call it after each frame.
    void CheckFrame();
    static void CheckLog();
    /// CheckFrame does this every few seconds. Call it also before the program ends.
    void CheckSaves();
    /// Returns true when the game has led nowhere for half a minute. The player must then try to get on, and the
    /// program must keep running, so that it turns out whether this is a trap.
    bool IsPlayerLost() const { return FramesWithoutHeadway() >= LOST_FRAMES; }
    long FramesWithoutHeadway() const { return m_frames - m_last_headway; }

private:
    void CheckHang();
    void CheckTrap();

    long m_frames = 0, m_last_answer = 0, m_last_headway = 0;
    std::string m_last_view;
    std::vector<int> m_last_standing;
    std::set<int> m_files;  // those that have been seen
};
