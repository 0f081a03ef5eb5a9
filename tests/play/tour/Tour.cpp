/*
 * Starts the program on a save folder that belongs to the running test and hands out the Tourist
 * who plays it. Both starting methods fill the album before anything else, because Launch
 * dereferences it. A restart goes through Launch as well, on the same folder, so it finds what was
 * saved before.
 */
#include "play/tour/Tour.h"

#include "app/base/ConstantName.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "savedata/SaveDataManager.h"

Tourist& Tour::StartFirst(const std::string& part, PlayOptions program) {
    m_album.emplace(part);
    m_program = std::move(program);
    return Launch();
}

Tourist& Tour::StartSaved(const std::string& part, GameOptions saved, int level) {
    m_album.emplace(part);
    saved.Program.Save = m_saves.Root();
    {
        // The block ends this game before Restart launches the next one on its saves.
        Game game(saved);
        BattleGame::SetLevel(saved.Party, level);
        game.WaitUntilFree();
        Game::Save().Auto_All(true, true);
        game.Step(60);
        EXPECT_THAT(game.Log(), testing::IsEmpty());
    }
    return Restart();
}

Tourist& Tour::Restart() {
    Tourist& tourist = Launch();
    tourist.OpenTitleMenu();
    tourist.Choose("btns/continue");
    tourist.WaitUntilFree();
    return tourist;
}

void Tour::TearDown() {
    if (HasFailure() && m_tourist) m_tourist->Look("FAILED");
}

Tourist& Tour::Launch() {
    // The program goes before the recorder, which its frame hook may still use.
    m_tourist.reset();
    m_recorder.reset();
    if (std::getenv("EMBERLAKE_TOUR_SOUND")) {
        m_recorder.emplace(m_album->NextRecording());
        m_program.AfterFrame = [this] { m_recorder->Frame(); };
    }
    m_program.Save = m_saves.Root();
    return m_tourist.emplace(*m_album, m_program);
}
