/*
 * Starts battles in the running game and plays them as a user would. The constructors settle
 * levels, flags and tables and then open a battle or stay on the field. The waits step the game
 * until a turn state comes, and AutoUntil and LeaveResult answer whatever asks for a tap on the
 * way. What they look at lives in the game's singletons, so it is looked up afresh at each call.
 */
#include "play/BattleGame.h"

#include "app/base/ConstantName.h"
#include "app/scene/UserSceneManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/Btl_Option.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiController.h"
#include "event/talk/HukidashiManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/device/Log.h"
#include "platform/object/Utf.h"
#include "play/Texts.h"
#include "savedata/SaveColumns.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

constexpr int PRESS_FRAMES = 12;
// The limit in frames for one wait, not for a whole battle: AutoUntil starts counting anew after
// each line or press.
constexpr int LONGEST_BATTLE = 40'000;

// The caller's own changes come last, so they can overrule the level and the flag set here.
void Prepare(const BattleOptions& options) {
    BattleGame::SetLevel(options.Party, options.Level);
    Game::Events().ms_EV_EF_SET(ConstantName::FLG_TUTO_BTL, !options.Tutorial);
    if (options.Prepare) options.Prepare();
}

}  // namespace

// The lambda holds a reference to options, so it must be called before this constructor returns.
BattleGame::BattleGame(const BattleOptions& options)
    : Game({.Map = options.Map,
            .Flags = options.Flags,
            .Party = options.Party,
            .Prepare = [&] { Prepare(options); },
            .Program = options.Program}) {
    ::Log::Clear();
    StartBattle(options.Encounter < 0 ? AddArena(options.Enemies) : options.Encounter, options.Area);
}

BattleGame::BattleGame(const GameOptions& options, int level) : Game(options) {
    SetLevel(options.Party, level);
    Events().ms_EV_EF_ON(ConstantName::FLG_TUTO_BTL);
}

// The skills are worked out from the levels, so the update has to follow the loop.
void BattleGame::SetLevel(const std::vector<int>& party, int level) {
    for (const int id : party) Save().m_chr_sh[id][CHR_SH_LV] = static_cast<int16_t>(level);
    LoadDataManager::Instance()->ChrSkl_UpdLearn();
}

int BattleGame::AddArena(const std::vector<int>& enemies) {
    MasterTable& encounters = LoadDataManager::Instance()->Table("ENCOUNT");
    const int row = encounters.AddRow();
    encounters.Set(row, "background", 0);
    for (int slot = 0; slot < static_cast<int>(enemies.size()); ++slot) {
        encounters.Set(row, "enemy.id", enemies[static_cast<size_t>(slot)], slot);
    }
    return row;
}

BattleScene& BattleGame::Btl() {
    BattleScene* battle = UserSceneManager::Instance()->GetScene<BattleScene>();
    if (!battle) throw std::runtime_error("no battle is open");
    return *battle;
}

// Asks for a current battle first, because Btl throws without one.
int BattleGame::State() { return IBattleScene::Current() ? Btl().GetTurnState() : -1; }

// A balloon with an empty text can't be told from no balloon.
std::string BattleGame::WaitingLine() {
    HukidashiManager& talk = *HukidashiManager::Instance();
    if (!talk.m_now_analyzing || !talk.CheckNowWaiting()) return {};
    for (const HukidashiController* balloon : talk.Owner().AllBelow<HukidashiController>(false)) {
        if (balloon->IsActive()) return Utf8(balloon->GetMessage().Get());
    }
    return {};
}

void BattleGame::WaitForState(int state, int most_frames) {
    WaitFor("turn state " + std::to_string(state), [=] { return State() == state; }, most_frames);
}

void BattleGame::WaitForCommand() {
    // The extra frame keeps callers from acting in the very frame in which the state changed.
    WaitForState(BattleCycle::TURN_CMD);
    Step();
}

void BattleGame::Press(std::string_view path) {
    Tap(path);
    Step(PRESS_FRAMES);
}

void BattleGame::PressKey(int button) {
    Push(button);
    Step(PRESS_FRAMES);
}

std::vector<std::string> BattleGame::AutoUntil(int state) {
    return AutoUntil([state] { return State() == state; });
}

// An open line is dealt with before the goal is looked at, so this returns with no balloon
// waiting. The goal in turn comes before auto mode: with TURN_CMD as the goal, the battle is left
// at the command with auto mode as it was.
std::vector<std::string> BattleGame::AutoUntil(const std::function<bool()>& reached) {
    const auto wants_auto = [] { return State() == BattleCycle::TURN_CMD && !Btl().Option().IsAutoON(); };
    std::vector<std::string> lines;
    while (true) {
        WaitFor(
            "the battle to go on", [&] { return reached() || wants_auto() || !WaitingLine().empty(); }, LONGEST_BATTLE);
        if (const std::string line = WaitingLine(); !line.empty()) {
            lines.push_back(line);
            Read();
            TapAnywhere();
            // Without this wait the next round could find the same line still open and note it
            // twice.
            Until([] { return WaitingLine().empty(); }, 60);
        } else if (reached()) {
            return lines;
        } else {
            IsPadAlone() ? PressKey(L1) : Press("opt_space/auto");
        }
    }
}

std::vector<std::string> BattleGame::LeaveResult() {
    std::vector<std::string> messages;
    // The 50 rounds keep a stuck result from looping forever. The wait for the field below then
    // reports it.
    for (int taps = 0; taps < 50 && State() == BattleCycle::TURN_RESULT_PROC; ++taps) {
        Step(45);
        if (UIManager::Instance()->SysMes_IsEnabled()) {
            messages.push_back(Message());
            Read();
            IsPadAlone() ? PressKey(CIRCLE) : Press(MESSAGE_YES);
        } else if (State() == BattleCycle::TURN_RESULT_PROC) {
            // The state was asked again, because the 45 frames may have led out of the result,
            // where a tap would hit something else.
            Read();
            TapAnywhere();
        }
    }
    WaitFor("the field", MapScene::Current);
    TalkThrough();
    return messages;
}

void BattleGame::Win() {
    AutoUntil(BattleCycle::TURN_RESULT_PROC);
    LeaveResult();
}
