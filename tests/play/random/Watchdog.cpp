/*
 * Checks a running game frame by frame and turns whatever must not happen into a
 * std::runtime_error. CheckFrame counts the frames, and this count is the clock for all time
 * limits here. At intervals it compares what the game shows, and where the player stands, with
 * what was remembered from an earlier look. A change moves the matching time mark forward, and a
 * mark that lies too far back is a hang or a trap. The saves are checked less often, against the
 * set of files seen so far.
 */
#include "play/random/Watchdog.h"

#include <stdexcept>

#include "app/scene/UserSceneManager.h"
#include "battle/scene/BattleScene.h"
#include "event/talk/HukidashiController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/device/Log.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "play/Elements.h"
#include "play/Game.h"
#include "play/random/Sights.h"
#include "savedata/SaveDataManager.h"

namespace {

// At 60 frames a second this is a look every half second and a check of the saves every five
// seconds.
constexpr int FRAMES_A_LOOK = 30, FRAMES_A_SAVE_CHECK = 300;

/// Returns a text that changes when the game answers to input.
std::string View() {
    std::string view;
    for (const std::string_view name : Sights::Now()) (view += name) += ", ";
    // The cell counts only while the leader is free, so that being moved by an event does not pass
    // for an answer to input.
    if (Game::IsFree()) view += std::to_string(Game::LeaderCell().x) + " " + std::to_string(Game::LeaderCell().y);
    for (const HukidashiController* balloon : Elements::AllActive<HukidashiController>()) {
        if (balloon->IsActive()) view += " " + Utf8(balloon->GetMessage().Get());
    }
    for (const Button* button : Elements::AllActive<Button>()) {
        if (button->IsUsable() && Elements::IsVisible(button->Owner())) view += " " + button->Owner().Name;
    }
    return view;
}

/// Returns the cell of a leader who is free to walk, or the hit points of all in a fight. Elsewhere it is empty.
std::vector<int> Standing() {
    if (Game::IsFree()) return {Game::LeaderCell().x, Game::LeaderCell().y};
    std::vector<int> hit_points;
    if (const BattleScene* battle = UserSceneManager::Instance()->GetScene<BattleScene>()) {
        battle->ForEachChr([&](const Chr_Root& chr) { hit_points.push_back(chr.Sts_HP_Get()); });
    }
    return hit_points;
}

}  // namespace

// The log comes first, so a line in it is reported before a hang that it may explain.
void Watchdog::CheckFrame() {
    CheckLog();
    ++m_frames;
    if (m_frames % FRAMES_A_LOOK == 0) {
        CheckHang();
        CheckTrap();
    }
    if (m_frames % FRAMES_A_SAVE_CHECK == 0) CheckSaves();
}

void Watchdog::CheckLog() {
    if (!Log::Lines().empty()) throw std::runtime_error("a line in the log: " + Log::Lines().front());
}

void Watchdog::CheckHang() {
    // Say the last change is seen at frame 30. The look at frame 3630 then finds 3600 frames
    // without a change, and throws.
    if (std::string view = View(); view != m_last_view) {
        m_last_view = std::move(view);
        m_last_answer = m_frames;
    }
    if (m_frames - m_last_answer < HANG_FRAMES) return;
    throw std::runtime_error("a hang: no input was taken for a minute, in " + m_last_view);
}

void Watchdog::CheckTrap() {
    // An empty result is neither compared nor stored. Someone who opens a menu at one cell and
    // closes it there has made no headway, and the time in the menu counts towards the trap.
    if (std::vector<int> standing = Standing(); !standing.empty() && standing != m_last_standing) {
        m_last_standing = std::move(standing);
        m_last_headway = m_frames;
    }
    if (FramesWithoutHeadway() < TRAP_FRAMES) return;
    throw std::runtime_error("a trap: the player has got nowhere for three minutes, in " + View());
}

void Watchdog::CheckSaves() {
    // Before the start-up the game has no tables to check a save against.
    const LoadDataManager* tables = LoadDataManager::Instance();
    if (!SaveDataManager::Instance() || !tables || tables->Map_GetLength() == 0) return;
    const auto check = [](int file) {
        if (Game::Save().IsSaveDataLoadable(file)) return;
        throw std::runtime_error("a save no longer loads: " + SaveDataManager::CreateSaveDataFileName(file));
    };
    for (int file = SaveDataManager::FILE_SHARE; file <= SaveDataManager::FILE_SLOT_LAST; ++file) {
        // A file stays in the set once seen, so one that disappears later is still checked, and
        // fails.
        if (SaveDataManager::IsSaveDataExists(file)) m_files.insert(file);
        if (m_files.contains(file)) check(file);
        // The normal game of a dungeon run comes and goes with the run.
        const int normal_game = SaveDataManager::FILE_NORMAL_GAME + file;
        if (SaveDataManager::IsSaveDataExists(normal_game)) check(normal_game);
    }
}
