/*
 * Plays a row of games from one seed. Each game writes a start into a fresh save folder, runs
 * programs on it one after another until its frames are used up, then loads the saves left there.
 * All lengths are measured against the running total in m_figures.Frames, so a limit that Stop
 * lowers ends the inner and outer loops alike.
 */
#include "play/random/RandomPlay.h"

#include "platform/device/Device.h"
#include "play/random/Starts.h"
#include "play/random/Watchdog.h"
#include "savedata/SaveDataManager.h"

namespace {

// The latest restart lies beyond the length of a game, so some games have none: a draw of 15000 at
// the start is cut to 12000.
constexpr long GAME_FRAMES = 12'000;
constexpr int SOONEST_RESTART = 300, LATEST_RESTART = 18'000;
// 16:9, 20:9 and 4:3. They are small, since drawing in software would take most of the time.
constexpr Vec2 WINDOWS[] = {{384, 216}, {384, 216}, {480, 216}, {288, 216}};

}  // namespace

// The player's seed is the first draw from m_dice, so m_dice must stay declared before m_player.
RandomPlay::RandomPlay(uint64_t seed, std::ostream& progress)
    : m_seed(seed), m_progress(progress), m_dice(seed), m_player(m_dice.Seed()) {}

void RandomPlay::Run(long frames) {
    m_last_frame = frames;
    for (size_t start = m_seed; m_figures.Frames < m_last_frame; ++start) PlayGame(start % Starts::Count());
}

PlayOptions RandomPlay::ChooseMachine() {
    return {.Window = m_dice.OneOf(WINDOWS),
            .Language = m_dice.Percent(70) ? "ja" : "en",
            .Pad = true,
            .Seed = m_dice.Seed()};
}

void RandomPlay::PlayGame(size_t start) {
    m_progress << "frame " << m_figures.Frames << ": " << Starts::Name(start) << std::endl;
    ++m_figures.Games;
    const long end = m_figures.Frames + GAME_FRAMES;
    const TestFolder saves;
    PlayOptions program = ChooseMachine();
    program.Save = saves.Root();
    Watchdog watchdog;
    // The program is a temporary of the calling statement, so it is closed before the next
    // CheckLog reads what its closing wrote.
    const auto play_until_restart = [&](Play&& play) {
        PlayOn(play, watchdog, std::min<long>(m_dice.Between(SOONEST_RESTART, LATEST_RESTART), end - m_figures.Frames));
    };

    const bool has_save = Starts::Write(start, program, m_dice);
    Watchdog::CheckLog();
    const auto prepare = [this] { Starts::Prepare(m_dice); };
    has_save
        ? play_until_restart(Game({.LoadFile = SaveDataManager::FILE_AUTO, .Prepare = prepare, .Program = program}))
        : play_until_restart(Play(program));
    while (m_figures.Frames < std::min(end, m_last_frame)) {
        Watchdog::CheckLog();  // closing the program may have written to it
        m_progress << "frame " << m_figures.Frames << ": restart" << std::endl;
        ++m_figures.Restarts;
        program.Seed = m_dice.Seed();
        play_until_restart(Play(program));
    }
    Watchdog::CheckLog();
    LoadEachSave(program);
}

// A lost player plays on after `frames` has run out, but m_last_frame ends the play even then.
void RandomPlay::PlayOn(Play& play, Watchdog& watchdog, long frames) {
    m_player.SitDown();
    m_figures.ForgetScreens();
    try {
        while ((frames-- > 0 || watchdog.IsPlayerLost()) && m_figures.Frames < m_last_frame && !Device::WantsToQuit()) {
            m_player.Act(play.NextInput(), watchdog.IsPlayerLost());
            play.Step();
            m_figures.CountFrame();
            watchdog.CheckFrame();
            m_figures.LongestWithoutHeadway =
                std::max(m_figures.LongestWithoutHeadway, watchdog.FramesWithoutHeadway());
            if (AfterFrame) AfterFrame();
        }
        // Inside the try, so that a bad save gets a picture too, while the program still runs.
        watchdog.CheckSaves();
    } catch (const std::exception& fault) {
        const std::string picture = "build/pictures/random_play_" + std::to_string(m_seed) + ".png";
        play.Picture(picture);
        throw std::runtime_error(std::string(fault.what()) + "; see " + picture);
    }
}

/// A file that reads well may still hold a game that can't go on, so each is loaded until its map has come up.
void RandomPlay::LoadEachSave(const PlayOptions& program) {
    for (int file = SaveDataManager::FILE_AUTO; file <= SaveDataManager::FILE_SLOT_LAST; ++file) {
        if (!std::filesystem::exists(program.Save / SaveDataManager::CreateSaveDataFileName(file))) continue;
        m_progress << "frame " << m_figures.Frames << ": loading file " << file << std::endl;
        // One step in a program of its own, closed at once; this frame is not counted in
        // m_figures.
        Game({.LoadFile = file, .Program = program}).Step();
        Watchdog::CheckLog();
        ++m_figures.SavesLoaded;
    }
}
