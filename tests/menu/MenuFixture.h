#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <optional>

#include "menu/MenuScene.h"
#include "play/Game.h"
#include "play/Texts.h"
#include "savedata/SaveDataManager.h"
#include "ui/input/GamePadController.h"

/// The sample game in its town, with all four members, in which a test opens the pause menu and plays it. The quartz
/// tutorial counts as seen.
/// Paths are those of Play: the end of an active object's path is enough.
class MenuFixture : public testing::Test {
protected:
    using Key = GamePadController::Key;
    static constexpr const char* MESSAGE_YES = Game::MESSAGE_YES;
    static constexpr const char* MESSAGE_NO = Game::MESSAGE_NO;

    void SetUp() override { Begin({}); }
    /// For a fixture that overrides SetUp to play in another language, window or place. A controller is always
    /// connected.
    void Begin(PlayOptions program, GameOptions game = WholeParty());
    static GameOptions WholeParty();

    /// Opens the menu if it is closed, and goes straight to a screen. Fill in Menu()'s hand-over first where it needs
    /// one.
    void Open(eMenu screen = eMenu::Top);
    MenuScene& Menu();  ///< opens it if it is closed
    bool IsMenuOpen();
    static SaveDataManager& Save() { return *SaveDataManager::Instance(); }
    /// Puts an item into the bag by its global id, and returns its inventory record.
    static int Give(int id, int count = 1);

    // Input. Each waits until a change of screen that it began is over.
    void Tap(std::string_view path);
    void Push(Key key);
    void Settle();
    /// From the open system panel of the top menu: loads the autosave, and waits until the leader can walk.
    void LoadAutosave();

    /// Returns the texts of one part of a list's cells, from the top: Column("list/view/content", "name").
    std::vector<std::string> Column(std::string_view content, std::string_view part);
    /// Saves build/pictures/menu_NAME.png.
    void Picture(const std::string& name);

    std::optional<Game> m_play;
};
