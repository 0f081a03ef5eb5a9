#pragma once

#include <functional>
#include <optional>
#include <ostream>
#include <string>
#include <vector>

#include "TestFolder.h"
#include "field/chara/CharaEnums.h"
#include "play/Play.h"
#include "ui/input/GamePadController.h"

class EventManager;
class MainPlayerController;
class MapScene;
class SaveDataManager;

/// Names and numbers of the sample game that tests need.
namespace Sample {

constexpr const char16_t *TOWN = u"T00_A_風の国_風下の里", *WORLD = u"W00_風の国", *CAVE = u"D00_灯のほらあな",
                         *DUNGEON = u"R_ローグライク";
constexpr int AKI = 0, MINAMO = 1, KAGARI = 2, IWAO = 3;
constexpr int FLG_LORD_BEATEN = 501, FLG_LORD_THANKED = 504, FLG_TOWN_SEEN = 505, FLG_LAMP_TAKEN = 506;
constexpr int FLG_WORLD_SEEN = 519;  ///< spares the remark on first entering the world map

}  // namespace Sample

struct Cell {
    int x = 0, y = 0;
    bool operator==(const Cell&) const = default;
    friend std::ostream& operator<<(std::ostream& out, Cell cell) { return out << cell.x << ',' << cell.y; }
};

struct GameOptions {
    std::u16string Map = Sample::TOWN;
    int Location = -1;
    std::vector<int> Flags = {};
    std::vector<int> Party = {Sample::AKI, Sample::MINAMO};
    bool Encounters = false;  ///< steps lead to random battles
    bool Opening = false;     ///< a new game as the title starts it: Aki alone, and the town plays its opening
    int LoadFile = -1;        ///< goes on from this file of `Program.Save`, in place of all the above
    /// Changes the save data or the tables before the map is loaded.
    std::function<void()> Prepare = {};
    PlayOptions Program = {};
};

/// The real game, already running on a map, with what a player does there. The leader is steered by taps, or by
/// keys when the player has only a pad.
///
///     Game game({.Map = Sample::CAVE, .Flags = {Sample::FLG_LAMP_TAKEN}});
///     game.TalkTo(1);
///     game.TalkThrough();
///
/// What waits for something throws when that does not come.
class Game : public Play {
public:
    /// The pad's buttons, for Push.
    static constexpr int CIRCLE = 0, CROSS = 1, SQUARE = 2, TRIANGLE = 3, L1 = 4, R1 = 5;
    using Key = GamePadController::Key;
    static constexpr const char* MESSAGE_YES = "Canvas_SysMes/cvs_group/window/btn_space/yes";
    static constexpr const char* MESSAGE_NO = "Canvas_SysMes/cvs_group/window/btn_space/no";

    /// Returns when the map has come up: with the leader free to walk, unless the map's script has more to say.
    explicit Game(GameOptions options = {});

    static MapScene& Field();  ///< throws while another scene is open
    static MainPlayerController& Leader();
    static SaveDataManager& Save();
    static EventManager& Events();
    /// Makes these the only skills that a member can learn, whatever else the tables offer.
    static void TeachOnly(int member, const std::vector<int>& skills);
    static Cell CellAt(Vec2 point);
    static Cell CellOfFeet(Vec2 feet);
    static Cell LeaderCell();
    static Cell NpcCell(int id);
    static const std::u16string& MapName();
    /// Returns whether any sound but the music plays.
    static bool HearsEffects();

    /// True while the field waits for the player: no load, fade, script, dialog, window or vehicle staging.
    static bool IsFree();
    void WaitUntilFree();
    void WaitFor(const std::string& what, std::function<bool()> reached, int most_frames = 3600);

    /// Returns the cells that a tap on the goal would lead over, from the goal back to the leader; empty without a way.
    static std::vector<Cell> RouteTo(Cell goal);
    /// Returns the cell nearest to the goal on which a tap hits the ground, and no button or icon.
    static std::optional<Cell> FarthestTap(const std::vector<Cell>& route);

    /// Presses a button or a direction of the pad for one frame.
    void PushKey(Key key);
    /// Taps the middle of the window, or presses the confirm key when there is only a pad.
    void TapAnywhere();
    /// Taps the element, or presses its key when there is only a pad.
    void TapOrPush(std::string_view path, int button);

    /// Taps its way there. Returns false when there is no way, or as soon as something else begins: a script, a warp, a
    /// battle.
    bool WalkTo(Cell goal);
    /// Holds the direction keys; y grows upward.
    void Walk(Vec2 direction, int frames);
    /// Sets the leader there at once, for tests that are not about the way.
    void PutLeader(Cell cell, ePlayDir facing = ePlayDir::Down);
    /// Changes the map as a warp does, and waits until it has come up.
    void GoToMap(const std::u16string& name, int location = -1);
    /// Returns where the middle of a cell lies in the window.
    static Vec2 InWindow(Cell cell);

    /// Returns where the icon over a person or chest in that cell lies in the window.
    static Vec2 IconInWindow(Cell cell) {
        return (InWindow({cell.x, cell.y - 1}) + InWindow({cell.x, cell.y - 2})) / 2;
    }

    /// Walks beside the cell, turns to it and presses the check button.
    void Examine(Cell cell);
    /// The same with an NPC, until its script has begun.
    void TalkTo(int npc_id);
    /// Taps through balloons, captions, messages and the item window, and answers the questions in this order (the
    /// first answer when none is left). Ends when the field is free, or when a menu, shop, save screen or another scene
    /// has opened.
    void TalkThrough(std::vector<int> answers = {});
    /// Gets through whatever has interrupted a walk.
    virtual void Resume() { TalkThrough(); }

    /// Starts a script of the test's own: its lines of opcodes, without the last EV_FINISH.
    void StartScript(const std::string& lines);

    /// Starts a battle against a row of the encounter table, and waits until the battle scene has opened.
    void StartBattle(int encounter_row, int area_row = -1);
    /// Breaks off the battle that is open or on its way, without a result, and waits until the leader can walk.
    void LeaveBattle();
    /// Presses the menu key and waits until the top menu takes input.
    void OpenMenu();
    /// Goes back through all screens of the menu, until the leader can walk.
    void CloseMenu();
    /// Opens the menu, has it load that file, and waits until the leader can walk.
    void LoadFromMenu(int file);
    /// Waits for the title, taps its prompt away, and then one of its buttons.
    void ChooseAtTitle(std::string_view path);

    /// Saves the window as build/pictures/NAME.png.
    void Shot(const std::string& name) { Picture("build/pictures/" + name + ".png"); }

protected:
    struct AtTheLogo {};
    /// Starts the program as a player does, and plays nothing.
    Game(AtTheLogo, PlayOptions program) : Play(std::move(program)) {}

    /// Called before a balloon, message or other window is tapped away. May let frames pass.
    virtual void Read() {}
    void WaitUntilMapShows();

private:
    bool SteerTo(Cell goal);
    void HoldKeys(Vec2 direction);
    void TapOnWhatWaits(std::vector<int>& answers);

    TestFolder m_scripts;
    int m_script_count = 0;
};
