#pragma once

#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "play/Game.h"
#include "savedata/SaveDataManager.h"

/// The numbers of data/scripts that the walks through the sample game look at.
namespace Story {

constexpr int ELDER = 1, CHILD = 3, SMITH = 4, FERRYMAN = 6, GATEKEEPER = 7, WOMAN = 8, FARMER = 9, BEEKEEPER = 10,
              HEN = 11;
constexpr int WANDERER = 1;
constexpr int WAY_DOWN = 1000, KEEPER = 1050, STATUE = 1100;
constexpr int STAY = 0, GO_DOWN = 1, GO_UP = 2;  ///< the answers at the way down
constexpr int KEEPERS_ROW = 10, FLOORS_A_KEEPER = 5, LAST_FLOOR = 50;
constexpr int EMBERBIRD_CLOAK = 31;  ///< the row of the armour that the last Keeper leaves

constexpr int SWIMMER = 200, AIRSHIP = 204, GAME_CLEAR = 450, HEN_HOME = 512, FERRY_MET = 513, FERRY_CALLED = 514,
              PEAKS_SEEN = 515, FOUR_TOGETHER = 516, FIRE_FREED = 517, WORLD_SEEN = 519, KAGARI_JOINED = 507,
              IWAO_JOINED = 508, ENFORCE_TAUGHT = 518, QUEST_LORD = 520, QUEST_LORD_PAID = 521, QUEST_DEW_DONE = 523,
              QUEST_DEW_PAID = 524, QUARTZ_TAUGHT = 1021, ENFORCE_LESSON = 1022, ENFORCE_DONE = 1211;

inline bool IsOn(int flag) { return Game::Events().CheckFlg(flag); }

/// Walks to the chest in this row of the treasure table and opens it. Returns whether it is open afterwards.
inline bool OpenChest(Game& game, int row) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    game.Examine({data.Trsr_GetX(row), data.Trsr_GetY(row)});
    game.TalkThrough();
    return !Game::Save().Trsr_IsFree(row);
}

/// Walks on to the goal after each remark on the way. Returns at another map too.
inline void Travel(Game& game, Cell goal) {
    const std::u16string map = Game::MapName();
    while (Game::MapName() == map && !game.WalkTo(goal) && !Game::IsFree()) game.Resume();
}

/// Skips the floors of the dungeon run that lie above this one.
inline void GoDownTo(Game& game, int floor) {
    while (Game::Save().Rogue_GetLevel() < floor - 1) Game::Save().Rogue_Setup(true);
    game.StartScript("EV_MAP_ROGUE_LIKE_NEXT");
    game.TalkThrough();
}

/// Takes away the Keepers' health, attack and defence, so that one blow fells them.
inline void WeakenKeepers() {
    for (const int status : {0, 1, 2}) {
        LoadDataManager::Instance()->Table("ENEMY").Set(KEEPERS_ROW, "growth.percent", 1, status);
    }
}

inline void GetOff(Game& game) {
    game.Tap("ride_off_btn");
    game.Step(10);
    game.WaitUntilFree();
}

}  // namespace Story
