/*
 * Drives the game through one scripted run, chosen on the command line, and reports what its
 * frames cost. Each run creates its own game with options from the shared FrameRecorder and wraps
 * the parts to be measured in Record; what happens between them is played but not stored. If the
 * game does not get where the script expects, an exception ends the run and main prints no
 * results. Otherwise the recorder prints its stretches and goals, followed by the peak memory of
 * the process.
 */
#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <string>
#include <string_view>

#include "FrameRecorder.h"
#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/data/FieldTileMapSerializeData.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "platform/object/Clock.h"
#include "play/BattleGame.h"
#include "savedata/SaveDataManager.h"

// Plays a run of the game and says what its frames cost: one line of JSON for each stretch of the run, then one for
// each goal.

namespace {

using namespace Sample;
using enum Stretch::eKind;

constexpr double PROCESS_MB = 300, GROWTH_PERCENT = 2;
// With pixels in every 20th frame, a rest of 300 frames gives 15 pictures, at frames 0, 20 and so
// on up to 280.
constexpr int SETTLING = 60, AT_REST = 300;  // frames
constexpr int FRAMES_A_PICTURE = 20;
constexpr char TITLE_PROMPT[] = "main/touch";

void Await(Play& play, const char* element) {
    if (!play.Until([&] { return play.Shows(element); }))
        throw std::runtime_error(std::string(element) + " never shows");
}

void Rest(FrameRecorder& recorder, Play& play, Stretch stretch) {
    // Stays outside the recording, so that what is still moving after the last action does not
    // count as rest.
    play.Step(SETTLING);
    recorder.Record(std::move(stretch), [&] { play.Step(AT_REST); });
}

/// Returns a game with the whole party, in which no tutorial or remark interrupts.
GameOptions WellUnderWay(FrameRecorder& recorder) {
    constexpr int FLG_KAGARI_JOINED = 507, FLG_FOUR_TOGETHER = 516;
    // The program options hold a callback into the recorder, which therefore has to outlive the
    // game.
    return {.Flags = {FLG_LAMP_TAKEN, FLG_WORLD_SEEN, FLG_KAGARI_JOINED, FLG_FOUR_TOGETHER,
                      ConstantName::FLG_TUTO_QUARTZ_EQP},
            .Party = {AKI, MINAMO, KAGARI, IWAO},
            .Program = recorder.Options()};
}

void ChangeMap(FrameRecorder& recorder, Game& game, const std::string& name, const std::u16string& map) {
    recorder.Record({"to " + name, Load}, [&] { game.GoToMap(map); });
    // Plays whatever talk starts on arrival, after the recording has ended, so that it is not
    // taken for loading.
    game.TalkThrough();
}

void ChangeScreen(Game& game, eMenu screen) {
    MenuScene& menu = *Game::Field().Menu_GetCtrl();
    menu.ChangeMenu(screen);
    // Steps frames until the menu has settled. A recording around this function thus covers the
    // whole change and not just the request.
    game.WaitFor("the screen", [&] { return menu.IsSettled(); });
}

/// Returns the cell nearest to this one that somebody can stand on.
Cell NearestGround(const FieldTileMap& floor, Cell cell) {
    const std::vector<int16_t>& steps = floor.MapData()->m_tiles_step;
    Cell nearest;
    // Larger than any distance on the map: on 80 x 60 cells it is 140, while opposite corners are
    // 79 + 59 = 138 apart. So the first free cell is always accepted.
    int least = floor.Width() + floor.Height();
    for (int i = 0; i < std::ssize(steps); ++i) {
        // The steps are stored row by row: with a width of 80, index 165 is column 5 in row 2.
        const Cell ground = {i % floor.Width(), i / floor.Width()};
        const int distance = std::abs(ground.x - cell.x) + std::abs(ground.y - cell.y);
        const bool is_free =
            steps[static_cast<size_t>(i)] != 0 && floor.TopColl(ground.x, ground.y) == TileColl::Passable;
        // Of several cells at the same distance the first in row order stays. If no cell is free,
        // the result is a default Cell.
        if (!is_free || distance >= least) continue;
        nearest = ground;
        least = distance;
    }
    return nearest;
}

/// Walks there and back by taps. Throws if the leader gets nowhere or a script stops it.
void WalkAbout(FrameRecorder& recorder, Game& game, const std::string& name, Cell goal) {
    constexpr int LEAST_FRAMES = 1000;
    Cell back = Game::LeaderCell();
    recorder.Record({"walking in " + name, Calm}, [&] {
        // The time is checked only between two walks, so the last one is always finished and the
        // stretch has at least 1000 frames. Swapping goal and start after each walk sends the
        // leader back again.
        for (const auto end = Clock::Frame() + LEAST_FRAMES; Clock::Frame() < end; std::swap(goal, back)) {
            const Cell before = Game::LeaderCell();
            game.WalkTo(goal);  // somebody may step into the way
            // Reaching the goal is not required, only leaving the cell. A goal that equals the
            // starting cell would therefore throw at once.
            if (!Game::IsFree() || Game::LeaderCell() == before) throw std::runtime_error("no walk in " + name);
        }
    });
}

/// From the first frame over the download to the open menu of the title.
void Start(FrameRecorder& recorder) {
    constexpr int OPENING = 10;
    // Taken before the game is constructed, so that the time to the first frame includes the whole
    // set-up.
    const auto begin = std::chrono::steady_clock::now();
    Play play(recorder.Options());
    play.Step();
    std::printf("{\"first_frame_seconds\": %.3f}\n",
                std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    // Without a kind this stretch and the next have no goals; only their values are printed.
    recorder.Record({"logo"}, [&] { Await(play, "check/window/yes"); });
    recorder.Record({"download"}, [&] {
        play.Step(OPENING);
        play.Tap("check/window/yes");
        Await(play, TITLE_PROMPT);
    });
    Rest(recorder, play, {"title", Calm});
    play.TapAt({480, 300});
    Rest(recorder, play, {"title's menu", Calm});
}

/// The maps in daylight: the town, with a talk, and the world map. Then a screen in which nothing moves, since without
/// a pad it has no cursor.
void Town(FrameRecorder& recorder) {
    constexpr int ELDER = 1, NO_LESSON = 1;
    Game game(WellUnderWay(recorder));
    WalkAbout(recorder, game, "the town", {14, 6});
    game.TalkTo(ELDER);
    // The answer is given in advance, so that the talk runs through its choice without stopping.
    recorder.Record({"talk", Busy}, [&] { game.TalkThrough({NO_LESSON}); });
    ChangeMap(recorder, game, "the world", WORLD);
    WalkAbout(recorder, game, "the world", {34, 11});
    ChangeMap(recorder, game, "the town", TOWN);
    game.OpenMenu();
    ChangeScreen(game, eMenu::Status);
    Rest(recorder, game, {"resting in status without a pad", Calm});
}

/// The dark maps: the cave, and a floor of the dungeon's largest size, where the menu has its firelight.
void Cave(FrameRecorder& recorder) {
    constexpr int FIRST_LARGE_FLOOR = 6, WAY_DOWN = 1000;
    Game game(WellUnderWay(recorder));
    ChangeMap(recorder, game, "the cave", CAVE);
    WalkAbout(recorder, game, "the cave", {18, 15});
    ChangeMap(recorder, game, "the dungeon", DUNGEON);

    while (Game::Save().Rogue_GetLevel() < FIRST_LARGE_FLOOR - 1) Game::Save().Rogue_Setup(true);
    recorder.Record({"to a floor of 80 x 60", Load}, [&] {
        Game::Field().Load_RequestMapChange(DUNGEON, -1, false, true, true, false);
        game.WaitUntilFree();
    });
    // Fetched after the load, so that it describes the new floor.
    const FieldTileMap& floor = *FieldTileMap::Instance();
    if (floor.Width() < 80 || floor.Height() < 60) throw std::runtime_error("the floor is smaller than 80 x 60");
    const Cell start = Game::LeaderCell(), stairs = Game::NpcCell(WAY_DOWN);
    // The middle may lie in a wall: from (10, 8) and (61, 41) it comes to (35, 24). NearestGround
    // turns it into a cell to stand on.
    const Cell halfway = {(start.x + stairs.x) / 2, (start.y + stairs.y) / 2};
    WalkAbout(recorder, game, "the dungeon", NearestGround(floor, halfway));
    recorder.Record({"opening the menu in the dungeon", Load}, [&] { game.OpenMenu(); });
    Rest(recorder, game, {"resting at the camp fire", Calm});
    ChangeScreen(game, eMenu::Item);
    Rest(recorder, game, {"resting in items at the camp fire", Calm});
}

/// The fight begins once the battle has loaded its pictures.
void EnterBattle(FrameRecorder& recorder, BattleGame& game, const std::string& name, int encounter) {
    recorder.Record({"into battle with " + name, Load}, [&] {
        game.StartBattle(encounter);
        // The recording goes on until the battle has left its initial state, so it covers the
        // loading and not just the request.
        game.WaitFor("the fight", [] { return BattleGame::State() > BattleCycle::TURN_INIT; });
    });
}

void FightOut(FrameRecorder& recorder, BattleGame& game, const std::string& name, int encounter) {
    EnterBattle(recorder, game, name, encounter);
    recorder.Record({"fight with " + name, Fight}, [&] { game.AutoUntil(BattleCycle::TURN_RESULT_PROC); });
    recorder.Record({"result of " + name}, [&] { game.LeaveResult(); });
}

/// Commands by hand, then the largest crowd and both forms of the Lord in auto mode.
void Battle(FrameRecorder& recorder) {
    constexpr int LEVEL = 9;
    const GameOptions options = WellUnderWay(recorder);
    BattleGame game(options, LEVEL);
    const int crowd = BattleGame::AddArena({DEWDROP, BAT, LANTERN, BAT, DEWDROP});
    // The same crowd is entered again further down, when its pictures have been used before, so
    // the two loads show the difference.
    EnterBattle(recorder, game, "nothing loaded yet", crowd);
    game.WaitForCommand();
    Rest(recorder, game, {"waiting for a command", Calm});
    recorder.Record({"commands", Fight}, [&] {
        game.Press("cmd_space/skill");
        game.Step(SETTLING);
        game.Press("over_windows/back_btn");
        // At most eight attacks, two for each of the four members. The fixed number of turns ends
        // the stretch even if the button stops showing, and a turn without the button just lets
        // time pass.
        for (size_t presses = 0; presses < 2 * options.Party.size(); ++presses) {
            game.Until([] { return BattleGame::State() != BattleCycle::TURN_CMD_INIT; });
            game.Step(SETTLING);
            if (game.Shows("cmd_space/attack")) game.Press("cmd_space/attack");
        }
    });
    recorder.Record({"back to the field", Load}, [&] { game.LeaveBattle(); });
    FightOut(recorder, game, "the crowd", crowd);
    FightOut(recorder, game, "the Lord", ENC_LORD);
}

/// Gives the party one of every item, and as many pieces of quartz as it can carry.
void FillTheBag() {
    const LoadDataManager& data = *LoadDataManager::Instance();
    // Goes through the kinds by number, up to and including Matl. This relies on the enumeration
    // having no gaps up to there.
    for (int number = 0; number <= static_cast<int>(eItem_Type::Matl); ++number) {
        const auto kind = static_cast<eItem_Type>(number);
        for (int row = 0; row < data.Item_GetArrayLength(kind); ++row) {
            // Rows without a name are skipped, so they never get into the bag.
            if (!data.Item_GetName(kind, row).empty()) Game::Save().Item_Add(kind, data.Item_GetID(kind, row), 1);
        }
    }
    const int quartz = data.Item_GetID(eItem_Type::Quartz, 0);
    // Adds single pieces until a negative result says that no more fit. The loop relies on the bag
    // having a limit.
    while (Game::Save().Item_Add(eItem_Type::Quartz, quartz, 1) >= 0) {
    }
}

/// Rests on the open screen, and then moves its cursor down.
void Browse(FrameRecorder& recorder, Game& game, const std::string& name) {
    Rest(recorder, game, {"resting in " + name, Calm});
    game.Axis("6thAxis", 1);
    recorder.Record({"moving in " + name, Busy}, [&] { game.Step(AT_REST); });
    // Lets go of the axis, or the cursor would go on moving while the next screen is meant to
    // rest.
    game.Axis("6thAxis", 0);
}

/// Every screen of the menu and the shop, with a full bag.
void Menu(FrameRecorder& recorder) {
    constexpr struct {
        const char* Name;
        eMenu Screen;
        // The screen from which this one opens. The loop goes there before it starts recording and
        // again on the way back.
        eMenu From = eMenu::Top;
    } SCREENS[] = {{"items", eMenu::Item},
                   {"status", eMenu::Status},
                   {"equipment", eMenu::Eqp, eMenu::Status},
                   {"quartz", eMenu::Quartz},
                   {"quartz choice", eMenu::QuartzEquip, eMenu::Quartz},
                   {"quartz enforce", eMenu::QuartzEnforce, eMenu::Quartz},
                   {"gacha", eMenu::Gacha},
                   {"story", eMenu::Story},
                   {"save", eMenu::Save},
                   {"settings", eMenu::Config},
                   {"album", eMenu::Monster},
                   {"help", eMenu::Help}};
    GameOptions options = WellUnderWay(recorder);
    // Both options have to be set before the game is constructed from them. The pad gives the
    // screens the cursor that Browse moves.
    options.Prepare = FillTheBag;
    options.Program.Pad = true;
    Game game(options);
    recorder.Record({"opening the top menu", Load}, [&] { game.OpenMenu(); });
    Browse(recorder, game, "the top menu");
    // Prepares the two quartz screens before the loop opens them. The callbacks do nothing, since
    // no choice is made here.
    Game::Field().Menu_GetCtrl()->QuartzEqp_Setup(AKI, 0, [] {}, {});
    Game::Field().Menu_GetCtrl()->QuartzEnforce_Setup(0, [] {});
    for (const auto& [name, screen, from] : SCREENS) {
        if (from != eMenu::Top) ChangeScreen(game, from);
        // The change to the parent screen has been made already, so only the last step is counted:
        // for the equipment that is from status to equipment, not from the top menu.
        recorder.Record({std::string("opening ") + name, Load}, [&] { ChangeScreen(game, screen); });
        Browse(recorder, game, name);
        if (from != eMenu::Top) ChangeScreen(game, from);
        ChangeScreen(game, eMenu::Top);
    }
    game.CloseMenu();

    recorder.Record({"opening the shop", Load}, [&] {
        game.StartScript("EV_MAP_SHOP_ON 1");
        game.WaitFor("the shop", [] { return Game::Field().Shop_IsEnable(); });
        game.Step(SETTLING);
    });
    game.Push(Game::CIRCLE);  // to the goods
    Browse(recorder, game, "the shop");
}

void PlayRound(BattleGame& game, int encounter) {
    game.Walk({1, 0}, SETTLING);
    game.StartBattle(encounter);
    game.Win();
    game.OpenMenu();
    for (const eMenu screen : {eMenu::Item, eMenu::Top, eMenu::Status, eMenu::Top, eMenu::Quartz}) {
        ChangeScreen(game, screen);
    }
    game.CloseMenu();
    // Ends in the town, so that the rounds finish in the same place and their memory can be
    // compared.
    for (const char16_t* map : {CAVE, TOWN}) {
        game.GoToMap(map);
        game.TalkThrough();
    }
}

/// Field, battle, menu and map change over and over, to see whether memory grows.
void Rounds(FrameRecorder& recorder) {
    constexpr int LEVEL = 30, WARM_ROUND = 10, LAST_ROUND = 100;
    BattleGame game(WellUnderWay(recorder), LEVEL);
    const int encounter = BattleGame::AddArena({DEWDROP, DEWDROP, BAT});
    FrameStats warm;
    for (int round = 1; round <= LAST_ROUND; ++round) {
        PlayRound(game, encounter);
        const FrameStats& now = Program::Stats();
        // The first ten rounds fill whatever is loaded once and kept. Only what is added after
        // them counts as growth.
        if (round == WARM_ROUND) warm = now;
        if (round % WARM_ROUND != 0) continue;
        std::printf("{\"round\": %d, \"live_bytes\": %ld, \"texture_bytes\": %ld}\n", round, now.LiveBytes,
                    now.TextureBytes);
        // Shows the progress of a long run at once, even when the output goes to a file or a pipe.
        std::fflush(stdout);
    }
    const auto growth = [&warm](long FrameStats::* bytes) {
        // The absolute value counts a loss like a gain: from 50 to 51.5 million bytes and from 50
        // to 48.5 million are both 3 percent, which misses the goal of 2.
        return 100 * std::abs(static_cast<double>(Program::Stats().*bytes) / static_cast<double>(warm.*bytes) - 1);
    };
    PrintGoal("live bytes", "change_percent", growth(&FrameStats::LiveBytes), GROWTH_PERCENT);
    PrintGoal("texture bytes", "change_percent", growth(&FrameStats::TextureBytes), GROWTH_PERCENT);
}

struct Run {
    const char* Name;
    void (*Do)(FrameRecorder&);
};
constexpr Run RUNS[] = {{"start", Start},   {"town", Town}, {"cave", Cave},
                        {"battle", Battle}, {"menu", Menu}, {"rounds", Rounds}};

double PeakResidentMb() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux gives the peak in units of 1024 bytes, and the result is in millions of bytes: 200000
    // becomes 204.8.
    return static_cast<double>(usage.ru_maxrss) * 1024 / 1e6;
}

}  // namespace

int main(int count, char** arguments) {
    // Without an argument the empty name matches no run, which leads to the usage text below.
    const auto run = std::ranges::find(RUNS, std::string_view(count > 1 ? arguments[1] : ""), &Run::Name);
    const int frames_a_picture = count > 2 ? std::atoi(arguments[2]) : FRAMES_A_PICTURE;
    // atoi returns 0 for text that is not a number, so that is refused here as well. The recorder
    // divides by this number and could not take 0.
    if (run == std::end(RUNS) || frames_a_picture < 1) {
        std::fprintf(stderr,
                     "frames RUN [N] fills in the pixels of every Nth frame (%d). RUN is one of:", FRAMES_A_PICTURE);
        for (const Run& known : RUNS) std::fprintf(stderr, " %s", known.Name);
        std::fputs("\n", stderr);
        return 2;
    }
    // Has to exist before the run creates a game, because its constructor sets the environment
    // variable that the renderer reads when it starts.
    FrameRecorder recorder(frames_a_picture);
    try {
        run->Do(recorder);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    recorder.Print();
    // Asked for last, since the peak covers the life of the process up to this call. A missed goal
    // shows only in the output; the exit code stays 0.
    PrintGoal("the process", "resident_mb", PeakResidentMb(), PROCESS_MB);
}
