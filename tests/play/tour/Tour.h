#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <optional>

#include "TestFolder.h"
#include "play/tour/Album.h"
#include "play/tour/Recorder.h"
#include "play/tour/Tourist.h"

/// The tour plays the whole sample game and leaves pictures of it; `./play` runs it where there is no display.
/// Each test is one part of it, with a save folder of its own. EMBERLAKE_TOUR_SOUND=1 records the sound beside the
/// pictures.
class Tour : public testing::Test {
protected:
    using Key = Game::Key;

    /// Starts the program for the first time. `part` is the name that its pictures begin with.
    Tourist& StartFirst(const std::string& part, PlayOptions program = {});
    /// Saves a game like this one, starts the program and continues that game from the title.
    Tourist& StartSaved(const std::string& part, GameOptions saved, int level = 1);
    /// Quits, starts the program again and continues from the title.
    Tourist& Restart();

    /// A part that has failed leaves a last picture of where it stood.
    void TearDown() override;

private:
    Tourist& Launch();

    TestFolder m_saves;
    PlayOptions m_program;
    std::optional<Album> m_album;
    std::optional<Recorder> m_recorder;
    std::optional<Tourist> m_tourist;
};
