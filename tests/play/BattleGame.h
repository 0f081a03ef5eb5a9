#pragma once

#include "play/Game.h"

class BattleScene;

namespace Sample {

/// Rows of the encounter table.
constexpr int ENC_FISH = 2, ENC_GOLDEN_DEW = 5, ENC_LORD = 6, ENC_KEEPER = 9;

constexpr int DEWDROP = 0, BAT = 1, LANTERN = 2;

}  // namespace Sample

struct BattleOptions {
    std::u16string Map = Sample::TOWN;
    /// The row of the encounter table, or -1 for an arena with these enemies.
    int Encounter = -1;
    std::vector<int> Enemies = {Sample::DEWDROP, Sample::DEWDROP, Sample::BAT};
    /// The row of the encounter area, or -1.
    int Area = -1;
    std::vector<int> Party = {Sample::AKI, Sample::MINAMO, Sample::KAGARI, Sample::IWAO};
    int Level = 5;
    bool Tutorial = false;
    std::vector<int> Flags = {};
    /// Changes the save data or the tables before the map is loaded.
    std::function<void()> Prepare = {};
    PlayOptions Program = {};
};

/// The real game in a battle that has just begun, with what a player does there.
class BattleGame : public Game {
public:
    explicit BattleGame(const BattleOptions& options = {});
    /// Begins on the field instead, with the party at that level, for walks that lead into battles.
    BattleGame(const GameOptions& options, int level);

    /// Adds a row to the encounter table in which exactly these enemies are met, and returns it. So a fight stays the
    /// same whatever players meet.
    static int AddArena(const std::vector<int>& enemies);
    /// Throws while no battle is open.
    static BattleScene& Btl();
    /// Returns the turn state, or -1 while no battle is open.
    static int State();
    /// Returns the text of the balloon that waits for a tap; empty while there is none.
    static std::string WaitingLine();

    void WaitForState(int state, int most_frames = 3600);
    /// Waits until an ally takes its command.
    void WaitForCommand();
    /// Taps a button, and waits for the end of its press.
    void Press(std::string_view path);
    /// The same with a key of the pad.
    void PressKey(int button);
    /// Switches auto mode on, and taps every balloon away until the state comes. Returns the lines that were said.
    std::vector<std::string> AutoUntil(int state);
    std::vector<std::string> AutoUntil(const std::function<bool()>& reached);
    /// Taps through the result screen until the leader can walk again. Returns the texts of the messages.
    std::vector<std::string> LeaveResult();
    /// Wins the battle that is open or on its way in auto mode, and leaves its result.
    void Win();
    /// Sets the level of these members, with the skills that it brings.
    static void SetLevel(const std::vector<int>& party, int level);

protected:
    BattleGame(AtTheLogo start, PlayOptions program) : Game(start, std::move(program)) {}
};
