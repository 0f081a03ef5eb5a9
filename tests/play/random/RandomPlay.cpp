#include "play/random/RandomPlay.h"

#include "platform/device/Device.h"
#include "play/random/Starts.h"
#include "play/random/Watchdog.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr long GAME_FRAMES = 18'000;
constexpr int SOONEST_RESTART = 300, LATEST_RESTART = 24'000;
// 16:9, 20:9 and 4:3. They are small, since drawing in software would take most of the time.
constexpr Vec2 WINDOWS[] = {{384, 216}, {384, 216}, {480, 216}, {288, 216}};

}  // namespace

RandomPlay::RandomPlay(uint64_t seed, std::ostream& progress)
    : m_seed(seed), m_progress(progress), m_dice(seed), m_player(m_dice.Seed()) {}

void RandomPlay::Run(long frames) {
    for (size_t start = m_seed; m_figures.Frames < frames; ++start) {
        PlayGame(start % Starts::Count(), std::min(GAME_FRAMES, frames - m_figures.Frames));
    }
}

PlayOptions RandomPlay::ChooseMachine() {
    return {.Window = m_dice.OneOf(WINDOWS),
            .Language = m_dice.Percent(70) ? "ja" : "en",
            .Pad = true,
            .Seed = m_dice.Seed()};
}

void RandomPlay::PlayGame(size_t start, long frames) {
    m_progress << "frame " << m_figures.Frames << ": " << Starts::Name(start) << std::endl;
    ++m_figures.Games;
    const long end = m_figures.Frames + frames;
    const TestFolder saves;
    PlayOptions program = ChooseMachine();
    program.Save = saves.Root();
    Watchdog watchdog;
    const auto play_until_restart = [&](Play&& play) {
        PlayOn(play, watchdog, std::min<long>(m_dice.Between(SOONEST_RESTART, LATEST_RESTART), end - m_figures.Frames));
    };

    const bool has_save = Starts::Write(start, program, m_dice);
    Watchdog::CheckLog();
    has_save ? play_until_restart(Game({.LoadFile = SaveDataManager::FILE_AUTO, .Program = program}))
             : play_until_restart(Play(program));
    while (m_figures.Frames < end) {
        Watchdog::CheckLog();  // closing the program may have written to it
        m_progress << "frame " << m_figures.Frames << ": restart" << std::endl;
        ++m_figures.Restarts;
        program.Seed = m_dice.Seed();
        play_until_restart(Play(program));
    }
    Watchdog::CheckLog();
    LoadEachSave(program);
}

void RandomPlay::PlayOn(Play& play, Watchdog& watchdog, long frames) {
    m_player.SitDown();
    m_figures.ForgetScreens();
    try {
        for (long frame = 0; frame < frames && !Device::WantsToQuit(); ++frame) {
            if (BeforeFrame) BeforeFrame();
            m_player.Act(play.NextInput());
            play.Step();
            m_figures.CountFrame();
            watchdog.CheckFrame();
        }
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
        const Game game({.LoadFile = file, .Program = program});
        Watchdog::CheckLog();
        ++m_figures.SavesLoaded;
    }
}
