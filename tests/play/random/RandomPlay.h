#pragma once

#include <functional>
#include <limits>
#include <ostream>

#include "play/random/Figures.h"
#include "play/random/RandomPlayer.h"

class Play;
class Watchdog;
struct PlayOptions;

/// Lets a RandomPlayer play the real game under a Watchdog. A seed gives the same play again, and a shorter play is the
/// beginning of a longer one.
///
/// The play is a row of games of a few minutes. Each has a save folder of its own and begins with the next of the
/// Starts. Now and then the program is closed, whatever it is doing, and started again on that folder. At the end of a
/// game each of its saves is loaded. Both wait while the player is lost, lest they hide a hang or a trap.
class RandomPlay {
public:
    /// Each start and restart is told to `progress`.
    RandomPlay(uint64_t seed, std::ostream& progress);

    /// Plays so many frames. Throws std::runtime_error at the first fault.
    void Run(long frames);
    /// Makes the latest frame the last one of Run.
    void Stop() { m_last_frame = m_figures.Frames; }
    /// Plays a program that is already running, until the frames are over and the player is not lost, or has quit it.
    void PlayOn(Play& play, Watchdog& watchdog, long frames);

    const Figures& GetFigures() const { return m_figures; }
    const RandomPlayer& GetPlayer() const { return m_player; }
    /// Called after each frame that the player plays.
    std::function<void()> AfterFrame;

private:
    PlayOptions ChooseMachine();
    void PlayGame(size_t start);
    void LoadEachSave(const PlayOptions& program);

    uint64_t m_seed;
    long m_last_frame = std::numeric_limits<long>::max();
    std::ostream& m_progress;
    Dice m_dice;
    RandomPlayer m_player;
    Figures m_figures;
};
