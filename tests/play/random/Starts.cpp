/*
 * Builds saved games for random plays by playing a real Game up to a chosen point and saving it
 * there. A row of STARTS gives the map and a stage of the story, and FlagsAt and PartyAt turn that
 * stage into flags and members. Write starts the Game from these, moves the leader, runs the row's
 * extra step, if it has one, and saves last, so that whatever came before is in the file. Prepare
 * is the counterpart for the program that loads the save, and changes settings and Keepers there.
 */
#include "play/random/Starts.h"

#include "app/base/ConstantName.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "play/BattleGame.h"
#include "play/random/Dice.h"
#include "play/random/Errand.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;

namespace {

/// How far the story has come.
enum class eStage { Beginning, Lamp, Smith, Lord, Home, End };

// From beginners to the highest level, both for the party of a saved game and for a run in the
// dungeon.
constexpr int LEVELS[] = {1, 3, 6, 12, 30, ConstantName::CHR_LV_MAX};

struct Start {
    const char* Name;
    const char16_t* Map;  // null for no saved game at all
    eStage Stage = eStage::Beginning;
    // Empty leaves the leader where the game puts them on this map.
    std::optional<Cell> Place = {};
    void (*Then)(Game&, Dice&) = nullptr;  // what happens before the game is saved
};

// The steps give the vehicle time to set off before the wait, and the save must not be written
// until the leader is free again.
void Board(Game& game, eRider vehicle) {
    Game::Field().Rider_SetupUI(vehicle, true, true);
    game.Step(10);
    game.WaitUntilFree();
}

/// Begins a run and skips to that floor. Below the first one the leader stands a few steps from the way down.
void EnterDungeon(Game& game, int floor, int level) {
    // The level is set after the way down, since a run begins at level 1 whatever the party had
    // above. A run begins with these two members.
    constexpr int GO_DOWN = 1;
    game.Examine({15, 2});
    game.TalkThrough({GO_DOWN});
    game.WaitUntilFree();
    BattleGame::SetLevel({AKI, MINAMO}, level);
    if (floor == 1) return;
    GoDownTo(game, floor);
    constexpr size_t STEPS = 4;
    const std::vector<Cell> route = Errand::FindRoute(Game::NpcCell(WAY_DOWN));
    // The index STEPS needs a route of at least five cells. On a shorter one the leader stays put,
    // being close enough already.
    if (route.size() > STEPS) game.PutLeader(route[STEPS]);
    game.TalkThrough();
}

void BeginARun(Game& game, Dice& dice) { EnterDungeon(game, 1, dice.OneOf(LEVELS)); }

/// Half of these floors have a Keeper.
void GoDeep(Game& game, Dice& dice) {
    // The product is a Keeper's floor, and taking 1 off gives the floor before it. The factor
    // stops one short, which leaves the last floor to GoDownToTheBottom. With a Keeper on every
    // 10th of 50 floors, say, the results are 9, 10, 19, 20 and so on up to 40.
    const int floor = FLOORS_A_KEEPER * dice.Between(1, LAST_FLOOR / FLOORS_A_KEEPER - 1) - dice.Between(0, 1);
    EnterDungeon(game, floor, dice.Between(floor, ConstantName::CHR_LV_MAX));
}

void GoDownToTheBottom(Game& game, Dice&) { EnterDungeon(game, LAST_FLOOR, ConstantName::CHR_LV_MAX); }

// Write still makes its automatic save afterwards, so this start has a save in a slot as well.
void SaveInASlot(Game&, Dice&) { Game::Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST); }

// Neighbouring rows differ in their map, so a few numbers in a row already cover several maps. The
// number of a start is its index here.
constexpr Start STARTS[] = {
    {"town, at the shop", TOWN, eStage::Smith, Cell{17, 12}},
    {"world, on foot", WORLD, eStage::Lamp},
    {"dungeon, first floor", CAVE, eStage::Home, Cell{15, 3}, BeginARun},
    {"town, at the smith's", TOWN, eStage::Lamp, Cell{19, 21}},
    {"cave, before the Lord", CAVE, eStage::Smith, Cell{12, 8}},
    {"world, at sea", WORLD, eStage::Home, Cell{18, 9}, [](Game& game, Dice&) { Board(game, eRider::Didoze); }},
    {"town, before the elder's lesson", TOWN, eStage::Smith, Cell{10, 12}},
    {"dungeon, deep down", CAVE, eStage::Home, Cell{15, 3}, GoDeep},
    {"first start", nullptr},
    {"cave, at its mouth", CAVE, eStage::Beginning},
    {"world, in the sky", WORLD, eStage::Home, {}, [](Game& game, Dice&) { Board(game, eRider::Ruro); }},
    {"town, before the ending", TOWN, eStage::Home, Cell{10, 12}},
    {"cave, after the Lord", CAVE, eStage::Lord, Cell{12, 8}},
    {"world, before the homecoming", WORLD, eStage::Lord},
    {"dungeon, last floor", CAVE, eStage::Home, Cell{15, 3}, GoDownToTheBottom},
    {"town, after the ending", TOWN, eStage::End, {}, SaveInASlot},
};

// The rows of gained follow the order of eStage, and a stage has its own flags plus those of the
// stages before it. Smith is 2, so rows 0 to 2 are joined, which makes 2 + 2 + 4 = 8 flags. A new
// stage needs a row at the same position.
std::vector<int> FlagsAt(eStage stage) {
    const std::vector<int> gained[] = {
        {QUEST_LORD, WORLD_SEEN},
        {FLG_LAMP_TAKEN, SWIMMER},
        {KAGARI_JOINED, QUARTZ_TAUGHT, ConstantName::FLG_QUARTZ_RELEASE_SLOT[0], ConstantName::FLG_TUTO_BTL},
        {FLG_LORD_BEATEN, FIRE_FREED, IWAO_JOINED, FOUR_TOGETHER, ConstantName::FLG_QUARTZ_RELEASE_SLOT[1]},
        {FLG_LORD_THANKED, QUEST_LORD_PAID, AIRSHIP, ConstantName::FLG_QUARTZ_RELEASE_SLOT[2], ENFORCE_TAUGHT,
         ConstantName::FLG_RIDER_DIDOZE_LV1, ConstantName::FLG_RIDER_DIDOZE_LV2},
        {GAME_CLEAR}};
    std::vector<int> flags;
    for (int i = 0; i <= static_cast<int>(stage); ++i) flags.insert(flags.end(), gained[i].begin(), gained[i].end());
    return flags;
}

// The comparisons rely on the order of eStage, and the steps must match the flags in FlagsAt:
// KAGARI joins at Smith and IWAO at Lord.
std::vector<int> PartyAt(eStage stage) {
    if (stage >= eStage::Lord) return {AKI, MINAMO, KAGARI, IWAO};
    if (stage >= eStage::Smith) return {AKI, MINAMO, KAGARI};
    return {AKI, MINAMO};
}

/// Gives anything from nothing to more than the bag holds.
void GiveBelongings(Dice& dice) {
    constexpr int GOLD[] = {0, 300, 50'000, ConstantName::GOLD_MAX};
    constexpr int POINTS[] = {0, 300, 3000, SaveDataManager::BILL_POINT_MAX};
    constexpr int GIFTS[] = {0, 4, 40, 40, 600};
    SaveDataManager& save = Game::Save();
    const LoadDataManager& tables = *LoadDataManager::Instance();
    save.User_SetGold(dice.OneOf(GOLD));
    save.Sys_AddBillPoint(dice.OneOf(POINTS));
    for (int gifts = dice.OneOf(GIFTS); gifts > 0; --gifts) {
        // Quartz can also come out of the second draw, so it makes up more than half of the gifts.
        const auto type =
            dice.Percent(50) ? eItem_Type::Quartz : static_cast<eItem_Type>(dice.Between(0, E_ITEM_TYPE_LEN - 1));
        const int row = dice.Between(0, tables.Item_GetArrayLength(type) - 1);
        // A row without an album number is passed over but still uses up a gift, so fewer may
        // arrive than were drawn.
        if (tables.Item_GetAlbum(type, row) > 0) save.Item_Add(type, tables.Item_GetID(type, row), dice.Between(1, 4));
    }
}

}  // namespace

size_t Starts::Count() { return std::size(STARTS); }
const char* Starts::Name(size_t start) { return STARTS[start].Name; }

bool Starts::Write(size_t number, const PlayOptions& program, Dice& dice) {
    const Start& start = STARTS[number];
    if (!start.Map) return false;
    const std::vector<int> party = PartyAt(start.Stage);
    // It holds party and dice by reference, so both must outlive the game below.
    const auto prepare = [&] {
        BattleGame::SetLevel(party, dice.OneOf(LEVELS));
        GiveBelongings(dice);
    };
    Game game(
        {.Map = start.Map, .Flags = FlagsAt(start.Stage), .Party = party, .Prepare = prepare, .Program = program});
    game.TalkThrough();
    if (start.Place) game.PutLeader(*start.Place);
    // The new place can start a talk of its own, which has to be over before the next step.
    game.TalkThrough();
    // While this flag is on, no random battles come. It must be off in the save, or the play that
    // loads it would meet none.
    Game::Events().ms_EV_EF_OFF(ConstantName::FLG_CANCEL_ENCNT);
    if (start.Then) start.Then(game, dice);
    Game::Save().Auto_All(true, true);
    return true;
}

void Starts::Prepare(Dice& dice) {
    // Without the gear that a run brings, the party would never see the end of one.
    if (dice.Percent(50)) WeakenKeepers();
    SaveDataManager& save = Game::Save();
    save.Sys_SetMoveType(dice.Percent(70) ? eSys_Move::Touch : eSys_Move::Pad);
    save.Sys_SetTouchType(dice.Percent(75) ? eSys_Touch::Click : eSys_Touch::Hold);
    save.Sys_SetPadType(dice.Percent(50) ? eSys_Pad::Fixed : eSys_Pad::Float);
    save.Sys_SetLowMode(dice.Percent(20) ? eSys_LowMode::ON : eSys_LowMode::OFF);
}
