/*
 * Plays the game the way a person would, for tests: the constructor gets from the title onto a
 * map, and the methods turn wishes such as going to a cell or ending a talk into touches, keys and
 * frames. The game's state is read from its own singletons, so most helpers hold nothing of their
 * own. IsFree is the hinge: walking goes on only while it holds, and the talk methods take over
 * when it does not. Waits step frames up to a limit, and WaitFor turns a limit that was reached
 * into a picture and an exception.
 */
#include "play/Game.h"

#include <optional>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleManager.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "app/start/AA_SizeList.h"
#include "app/start/TitleScene.h"
#include "battle/scene/BattleScene.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/route/AStar.h"
#include "field/map/route/RouteSearch.h"
#include "gamedata/AssembleScripts.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "platform/asset/AssetGroups.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/object/Utf.h"
#include "platform/scene/Scenes.h"
#include "platform/sound/SoundSource.h"
#include "play/Elements.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

using Util_Game::CELL_SIZE;

namespace {

// Bounds the loop of WalkTo, where one turn is a tap, a whole route steered by pad or a single
// steered cell.
constexpr int MOST_TAPS = 200;
constexpr const char* GIFT_OK = "quick_space/quick_ok_btn";
constexpr Rect CLEAR_OF_BUTTONS = {0.26f, 0.14f, 0.48f, 0.66f};  // as fractions of the window

LoadingManager& Loading() { return *Util_Game::GetSingletonObjectComponent<LoadingManager>(); }
CharacterManager& People() { return *CharacterManager::Instance(); }

// The converted point is where the feet stand in that cell, as SteerTo uses it; the middle lies
// half a cell above, since y grows upward on the map.
Vec2 MiddleOf(Cell cell) { return Util_Game::ConvertGridToMapCoordinate(cell.x, cell.y) + Vec2{0, CELL_SIZE / 2}; }

// Replaces whatever first scene the test asked for. The scenes skipped this way leave work undone,
// which DoWhatTheLogoDoes makes up for.
PlayOptions PastTheLogo(PlayOptions options) {
    options.FirstScene = "unique/Scenes/Debug";
    return options;
}

/// Does what the scenes before the start-up do: fills the cache of packs and reads the settings.
void DoWhatTheLogoDoes() {
    for (const char* label : AA_SizeList::LABEL_LIST) {
        // No frames are stepped here, so the loads have to be driven by hand until each pack is
        // done, one label after the other.
        for (const GroupLoad download = AssetGroups::Download(label); !download.Done();) AssetGroups::RunLoads();
    }
    SaveDataManager& save = Game::Save();
    save.Share_AllInitialize();
    // False reads, as in the constructor. The result is not looked at, so a folder without such a
    // file simply goes on to the first-play check.
    save.SaveLoadProc(false, SaveDataManager::FILE_SHARE);
    save.Share_FirstPlayCheck();
    save.Share_AllUpdate();
    LocaleManager::Instance()->Initialize();
}

// The flags of the options are set first, so the settings after them win: FLG_CANCEL_ENCNT follows
// Encounters even when a test lists that flag too. With Opening the function returns early, and
// Party is not used.
void BeginNewGame(const GameOptions& options) {
    SaveDataManager& save = Game::Save();
    save.Priv_Initialize(false);
    save.Priv_IsFirstPlay();
    save.Priv_FirstPlaySetup(false);
    save.Gacha_SetFirst();
    EventManager& events = Game::Events();
    for (const int flag : options.Flags) events.ms_EV_EF_ON(flag);
    events.ms_EV_EF_SET(ConstantName::FLG_CANCEL_ENCNT, !options.Encounters);
    if (options.Opening) return;

    events.ms_EV_EF_OFF(ConstantName::FLG_OPENING);
    events.ms_EV_EF_ON(Sample::FLG_TOWN_SEEN);
    // A new game already has Aki, so only the others are entered before they get a position. With
    // the default party, Aki takes position 0 without an entry, and Minamo is entered and then
    // takes position 1.
    for (int place = 0; const int id : options.Party) {
        if (id != Sample::AKI) save.Chr_SetEntry(id, false);
        save.Party_EntryByPos(place++, id);
    }
}

// The map's name is taken by value because the coroutine goes on after the call that made it.
// Loading needs a current MapScene, so it yields after the scene change until there is one.
Task EnterField(std::u16string map, int location, bool use_save_data) {
    co_await UserSceneManager::Instance()->ChangeSceneAsync(eUserSceneKind::Map, false, SceneMode::Single);
    while (!MapScene::Current()) co_yield -1;
    co_await MapScene::Current()->Load_MapData(map, location, false, use_save_data, nullptr, true);
}

bool IsInBattle() { return IBattleScene::Current() && !Loading().IsNowLoading(); }

// Without a field there are two cases: while something loads, the next scene is still on its way
// and the answer is no; once loading is over, another scene has taken the place of the field.
bool HasLeftTheField() {
    const MapScene* field = MapScene::Current();
    if (!field) return !Loading().IsNowLoading();
    return field->Menu_IsEnable() || field->Shop_IsEnable() || field->Save_IsEnable();
}

}  // namespace

// The order matters: the title must be up and idle before the game data is filled, and the data
// must be complete before the job loads the map. A save file that is loaded also decides the map,
// so the Map of the options is overwritten by the one whose ID the save holds.
Game::Game(GameOptions options) : Play(PastTheLogo(options.Program)) {
    DoWhatTheLogoDoes();
    WaitFor("the title",
            [] { return UserSceneManager::Instance()->GetScene<TitleScene>() && !Loading().IsNowLoading(); });
    const bool loads = options.LoadFile != -1;
    if (!loads) BeginNewGame(options);
    if (loads && !Save().SaveLoadProc(false, options.LoadFile)) throw std::runtime_error("the save file can't be read");
    if (loads) options.Map = LoadDataManager::Instance()->Map_GetResNameFromID(Save().User_GetMapID());
    Save().Sys_SetMoveType(eSys_Move::Touch);
    Save().Sys_SetTouchType(eSys_Touch::Click);
    // Runs after the new game or the loaded file has filled the data, so its changes win, even
    // over the move and touch types set just above.
    if (options.Prepare) options.Prepare();

    // The lambda refers to locals of this constructor, which stay alive during the wait that
    // follows. EnterField gets its own copies of what it needs.
    Loading().StartJob([&] { return EnterField(options.Map, options.Location, loads); }, 1, false);
    WaitUntilMapShows();
}

// A map's first script may lead straight to another scene, so a missing MapScene also counts as
// having come up. The result of the last wait is ignored on purpose: a script that still has more
// to say after 60 frames is no failure.
void Game::WaitUntilMapShows() {
    WaitFor("the map",
            [] { return !Loading().IsNowLoading() && (!MapScene::Current() || Field().CheckMapFirstEventEnd()); });
    Until(IsFree, 60);
}

MapScene& Game::Field() {
    if (!MapScene::Current()) throw std::runtime_error("the field is not open");
    return *MapScene::Current();
}

MainPlayerController& Game::Leader() {
    if (!People().MainPlayer_GetCtrl()) throw std::runtime_error("there is no leader");
    return *People().MainPlayer_GetCtrl();
}

SaveDataManager& Game::Save() { return *SaveDataManager::Instance(); }
EventManager& Game::Events() { return *EventManager::Instance(); }
Cell Game::LeaderCell() { return CellOfFeet(Leader().GetPosition()); }
const std::u16string& Game::MapName() { return UserCacheManager::m_map_name; }
Vec2 Game::InWindow(Cell cell) { return Camera::Main()->WorldToScreen(MiddleOf(cell)).xy(); }

bool Game::HearsEffects() {
    const auto sources = AudioManager::Instance()->Owner().AllBelow<SoundSource>(true);
    return std::any_of(sources.begin() + 1, sources.end(), std::mem_fn(&SoundSource::IsPlaying));  // the first is music
}

// Works on the loaded table: rows of this member whose skill is not listed are handed to character
// -1, which is no member. With member 1 and skills {5}, the row for 1 and 5 stays and the other
// rows of 1 go. It can't add a skill that has no row for the member.
void Game::TeachOnly(int member, const std::vector<int>& skills) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    for (int row = 0; row < data.ChrSkl_GetLength(); ++row) {
        if (data.ChrSkl_GetChrID(row) != member || std::ranges::count(skills, data.ChrSkl_GetSklID(row)) > 0) continue;
        LoadDataManager::Instance()->Table("CHARA_SKL").Set(row, "character", -1);
    }
}

// Rows count downward while y grows upward, hence the minus: a point 2.5 cells right and 3.5 cells
// below the origin is in cell 2,3. The cast cuts toward zero, so a point less than a cell outside
// the left or upper edge still gives 0.
Cell Game::CellAt(Vec2 point) {
    return {static_cast<int>(point.x / CELL_SIZE), static_cast<int>(-point.y / CELL_SIZE)};
}

// Feet stand on the lower edge of their cell. At y = -4 cells, half a cell up gives -3.5 and so
// row 3, while the feet themselves would give row 4.
Cell Game::CellOfFeet(Vec2 feet) { return CellAt(feet + Vec2{0, CELL_SIZE / 2}); }

Cell Game::NpcCell(int id) {
    const Object* npc = People().NPC_GetTransform(id);
    if (!npc) throw std::runtime_error("there is no NPC " + std::to_string(id));
    return CellOfFeet(npc->Place.World().xy());
}

// The null check has to come first, since the field is gone in other scenes. Any running script
// counts as busy, even one that lets the leader walk.
bool Game::IsFree() {
    const MapScene* field = MapScene::Current();
    return field && !field->Load_IsProc() && field->IsPlayerFree() && Events().GetPlayingCnt() == 0 &&
           !Loading().IsNowLoading() && !FadeManager::Instance()->IsFading();
}

void Game::WaitUntilFree() {
    WaitFor("a free field", IsFree);
    Step(2);  // the frame after a dialog takes no input
}

// The picture is taken before the throw, so it shows the state in which the wait gave up. With a
// limit of 1 this is little more than a check, which TalkTo and TalkThrough use after loops of
// their own.
void Game::WaitFor(const std::string& what, std::function<bool()> reached, int most_frames) {
    if (Until(std::move(reached), most_frames)) return;
    Shot("waited_in_vain");
    throw std::runtime_error("waited in vain for " + what + "; see build/pictures/waited_in_vain.png");
}

// The search leaves its result in statics that the next search overwrites, so the cells are copied
// out. ROOT_INDEX is the last index in use, not a count: 2 means three cells.
std::vector<Cell> Game::RouteTo(Cell goal) {
    RouteSearch::Search(MiddleOf(goal), RouteSearch::OptionsOfVehicle());
    std::vector<Cell> route;
    for (int i = 0; RouteSearch::IsSuccess() && i <= AStar::ROOT_INDEX; ++i) {
        route.push_back({AStar::ROOTS[static_cast<size_t>(i)].m_x, AStar::ROOTS[static_cast<size_t>(i)].m_y});
    }
    // A route that ends in some other cell is no way to the goal. WalkTo relies on this: a route
    // that is not empty has the goal in front.
    if (!route.empty() && route.front() != goal) route.clear();
    return route;
}

// The route runs from the goal back to the leader, so the first cell that passes is the farthest
// one. The position is compared as a fraction of the window: 480,270 in a window of 960 by 540
// becomes 0.5,0.5. Without a fitting cell WalkTo steers by keys instead.
std::optional<Cell> Game::FarthestTap(const std::vector<Cell>& route) {
    const auto is_open = [](Cell cell) {
        return cell != LeaderCell() && People().Evt_CheckTouchEmotions(MiddleOf(cell)) < 0 &&
               People().Trsr_CheckTouchEmotions(MiddleOf(cell)) < 0;
    };
    for (const Cell cell : route) {
        if (is_open(cell) && CLEAR_OF_BUTTONS.Contains(InWindow(cell) / Device::WindowSize())) return cell;
    }
    return std::nullopt;
}

void Game::PushKey(Key key) {
    if (key < Key::L2) {
        // Translates the order of Key into the pad's button numbers, so the two orders must stay
        // in step: the key with value 0 becomes CROSS, which is button 1.
        constexpr int BUTTONS[] = {CROSS, CIRCLE, SQUARE, TRIANGLE, L1, R1};
        return Push(BUTTONS[static_cast<int>(key)]);
    }
    // Only the four directions may get here; another key would be sent as Left.
    const char* const axis = key == Key::Up || key == Key::Down ? "6thAxis" : "5thAxis";
    Axis(axis, key == Key::Down || key == Key::Right ? 1 : -1);
    Step();
    // An axis keeps its value until it is set again. Unlike Push, this steps no frame for the
    // release, so the game sees it with the next frame.
    Axis(axis, 0);
}

void Game::TapAnywhere() { IsPadAlone() ? Push(CIRCLE) : TapAt(Device::WindowSize() * 0.5f); }

// With only a pad the element is not even looked up. Otherwise this taps its middle without the
// check that Tap makes for things lying over it.
void Game::TapOrPush(std::string_view path, int button) {
    IsPadAlone() ? Push(button) : TapAt(Elements::Middle(Find(path)));
}

// Searches the route anew in each turn, because a tap may reach only part of the way. A pad steers
// along the route; otherwise the farthest open cell is tapped, and where there is none, one cell
// is steered by keys.
bool Game::WalkTo(Cell goal) {
    for (int taps = 0; taps < MOST_TAPS && IsFree() && LeaderCell() != goal; ++taps) {
        const std::vector<Cell> route = RouteTo(goal);
        if (route.empty()) return false;
        if (IsPadAlone()) {
            const Cell start = LeaderCell();
            // The route begins where the leader stands, which may be the rim of a blocked cell.
            for (auto next = route.rbegin() + (route.size() > 1); next != route.rend() && SteerTo(*next);) ++next;
            // A turn that left the leader in the same cell on a free field would only repeat
            // itself. If the field is no longer free, the loop's own condition ends the walk.
            if (IsFree() && LeaderCell() == start) return false;
            continue;
        }
        if (const std::optional<Cell> target = FarthestTap(route)) {
            TapAt(InWindow(*target));
            // Ends when the leader has no target any more, or when something interrupts the walk.
            Until([] { return !IsFree() || !People().MainPlayer_CheckTgtEnable(); });
            continue;
        }
        // At the edge of a map the next cell may lie under the buttons.
        const Cell here = LeaderCell();
        // There is always such a cell: the route has the goal in front, and the loop condition has
        // just found the leader elsewhere.
        const Cell next = *std::find_if(route.rbegin(), route.rend(), [here](Cell cell) { return cell != here; });
        SteerTo(next);
    }
    // The last step may still be under way and may start a script or a warp, so the leader gets up
    // to 60 frames to come to rest before the result is judged.
    Until([] { return !IsFree() || !Leader().Move_IsEnable(); }, 60);
    return IsFree() && LeaderCell() == goal;
}

/// Holds the keys that lead to the middle of a neighbouring cell. Returns false when something has stopped the leader.
bool Game::SteerTo(Cell goal) {
    // Within a tenth of a cell an axis counts as reached; waiting for an exact match could make
    // the leader swing back and forth. When 0.05 cells are missing in x and 0.5 in y, only the y
    // key is held.
    constexpr float NEAR = CELL_SIZE / 10;
    for (int frames = 0; frames < 40 && IsFree(); ++frames) {
        const Vec2 way = Util_Game::ConvertGridToMapCoordinate(goal.x, goal.y) - Leader().GetPosition();
        const Vec2 direction = {std::abs(way.x) > NEAR ? way.x : 0, std::abs(way.y) > NEAR ? way.y : 0};
        if (direction == Vec2{}) break;
        HoldKeys(direction);
        Step();
    }
    // Needed on each way out of the loop, since the axes would otherwise keep the leader walking.
    HoldKeys({});
    return IsFree() && LeaderCell() == goal;
}

// Only the signs count, not the length. The sixth axis is positive downward, as in PushKey, hence
// the minus: a direction of 0.3,-2 sets both axes to 1.
void Game::HoldKeys(Vec2 direction) {
    const auto sign = [](float value) { return value > 0 ? 1.f : value < 0 ? -1.f : 0.f; };
    Axis("5thAxis", sign(direction.x));
    Axis("6thAxis", -sign(direction.y));
}

void Game::Walk(Vec2 direction, int frames) {
    HoldKeys(direction);
    Step(frames);
    HoldKeys({});
    Step();
    Until([] { return !IsFree() || !Leader().Move_IsEnable(); }, 60);
}

void Game::PutLeader(Cell cell, ePlayDir facing) {
    People().Player_Stop();
    People().Player_SetPosition(cell.x, cell.y);
    People().MainPlayer_SetDirection(static_cast<int>(facing));
    Leader().CheckStartContain();
    // InWindow works through the camera, so the camera has to follow the leader at once, or taps
    // worked out next would miss.
    MoveCamera::Main()->SetTrakingPosition();
    Step(2);
}

void Game::GoToMap(const std::u16string& name, int location) {
    Field().Load_RequestMapChange(name, location, false, false, true, false);
    WaitUntilMapShows();
}

void Game::Examine(Cell cell) {
    const std::u16string map = MapName();
    // Cell rows grow downward, so the first side tried is the one below, then left, right and
    // above.
    for (const Cell side : {Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 2}}) {  // the last over a counter
        const Cell beside = {cell.x + side.x, cell.y + side.y};
        // A remark on the way does not end the walk.
        while (!WalkTo(beside) && !IsFree() && MapScene::Current() && MapName() == map) Resume();
        // Goes by where the leader stands, not by what WalkTo returned, and tries the next side if
        // this one was not reached.
        if (LeaderCell() != beside) continue;
        // One frame of the keys is enough to turn the leader to the cell.
        Walk(MiddleOf(cell) - MiddleOf(beside), 1);
        Step(15);  // the check button fades in
        // No button is no error here: nothing is pressed, and TalkTo sees from the field still
        // being free that it must try again.
        if (Shows("check_btn")) TapOrPush("check_btn", CIRCLE);
        return Step();
    }
    throw std::runtime_error("there is no way to that cell");
}

void Game::TalkTo(int npc_id) {
    for (int tries = 0; tries < 10; ++tries) {  // it may walk away
        // The cell is asked for anew in each try, because the NPC may have moved in the meantime.
        Examine(NpcCell(npc_id));
        if (!IsFree()) return;
    }
    WaitFor("NPC " + std::to_string(npc_id) + " to speak", [] { return !IsFree(); }, 1);
}

void Game::TalkThrough(std::vector<int> answers) {
    const auto is_over = [] { return IsFree() || HasLeftTheField(); };
    // Each turn gives the game up to 10 frames to finish by itself before the next tap, so a tap
    // is not sent into a field that has just become free.
    for (int taps = 0; taps < 1000 && !Until(is_over, 10); ++taps) TapOnWhatWaits(answers);
    WaitFor("the end of the talk", is_over, 1);
    Step(2);
}

void Game::TapOnWhatWaits(std::vector<int>& answers) {
    // Comes before the tests because it may let frames pass, after which something else may be
    // waiting.
    Read();
    if (UIManager::Instance()->Select_IsEnabled()) {
        Step(30);
        // Answers are used up in order, as rows counted from 0. With {2} the first question gets
        // row 2, by two presses to the right or by a tap on layout/2, and later questions get row
        // 0.
        const int answer = answers.empty() ? 0 : answers.front();
        if (!answers.empty()) answers.erase(answers.begin());
        for (int row = 0; IsPadAlone() && row < answer; ++row) {
            PushKey(Key::Right);
            Step(5);
        }
        IsPadAlone() ? Push(CIRCLE) : Tap("Canvas_Select/group/layout/" + std::to_string(answer));
        // Without this wait the next call could find the same question still open and spend the
        // next answer on it.
        Until([] { return !UIManager::Instance()->Select_IsEnabled(); }, 60);
    } else if (MapScene::Current() && Field().Item_IsEnable()) {
        Shows("item_ctrl/quick_space") ? TapOrPush(GIFT_OK, CIRCLE) : Push(CROSS);
    } else if (Shows(MESSAGE_YES)) {
        TapOrPush(MESSAGE_YES, CIRCLE);
    } else if (Events().GetPlayingCnt() > 0 && MapScene::Current()) {
        // Only a script that holds the leader can be tapped on without sending the leader off.
        if (Events().IsInputStop() || Events().IsPlayerStop() || UIManager::Instance()->SysMes_IsEnabled()) {
            TapAnywhere();
        }
    }
}

void Game::StartScript(const std::string& lines) {
    // The count gives each script a file of its own, ev_test0, ev_test1 and so on. The folder is
    // mounted only with the first, and later files go into that same folder.
    const std::string file = "ev_test" + std::to_string(m_script_count);
    const AssembledScripts made = AssembleScripts("file " + file + "\nevent a\n" + lines + "\nEV_FINISH\n");
    if (!made.Mistakes.empty()) throw std::runtime_error("the script has a mistake: " + lines);
    for (const auto& [name, bytes] : made.Files) m_scripts.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    if (m_script_count++ == 0) Assets::Mount(m_scripts.Root());
    if (Events().SetEventer(*Utf16(file), u"a") < 0) throw std::runtime_error("the script can't start");
    Step();
}

void Game::StartBattle(int encounter_row, int area_row) {
    UserCacheManager::SetEncntTbl(area_row, encounter_row, false);
    Field().Btl_StartProc(false, false);
    WaitFor("the battle", IsInBattle);
}

void Game::LeaveBattle() {
    // The battle may still be loading, and its scene has to be there before it can be told to
    // finish.
    WaitFor("the battle", IsInBattle);
    UserSceneManager::Instance()->GetScene<BattleScene>()->RequestTurnChange(BattleScene::TURN_FINISH);
    WaitUntilFree();
}

void Game::OpenMenu() {
    Push(TRIANGLE);
    WaitFor(
        "the menu",
        [] {
            const MenuScene* menu = Field().Menu_GetCtrl();
            return menu && menu->IsSettled() && menu->IsTopReady() && !FadeManager::Instance()->IsFading();
        },
        600);
}

void Game::CloseMenu() {
    // Each press gets 40 frames to close the menu before the next one, so that no CROSS too many
    // reaches the field. If 20 presses are not enough, the wait below throws.
    for (int presses = 0; presses < 20 && !Until([] { return !Field().Menu_IsEnable(); }, 40); ++presses) Push(CROSS);
    WaitUntilFree();
}

void Game::LoadFromMenu(int file) {
    OpenMenu();
    Field().Menu_GetCtrl()->RequestLoad(file);
    WaitUntilFree();
}

// Works by touch only: for a player with nothing but a pad, the tap throws.
void Game::ChooseAtTitle(std::string_view path) {
    WaitFor("the title", [this] { return Shows("main/touch"); });
    Step(40);
    TapAt(Device::WindowSize() * 0.5f);
    Step(60);
    Tap(path);
    Step(40);
}
