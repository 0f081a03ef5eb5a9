/*
 * Picks the contents of a dungeon floor from the floor tables: its area, size, enemy levels,
 * objects and loot. Tables with starting floors are searched by Rogue_FindBand, and weighted
 * choices go through PickWeighted. Loot takes two steps: Rogue_AllocItemID fills the caller's
 * lists for one item type and floor, then Rogue_GetItemID draws from them and needs the same type.
 * The methods store nothing in the manager, so the caller must keep the lists between draws.
 */
#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/PickWeighted.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

constexpr int LAST_AREA_LEVEL = 45;  // above it there is only the last area
// The trends divide whole numbers: a rate of 1 on floor 30 would give 1 / 30 = 0, while 1000 / 30
// leaves 33.
constexpr int RATE_ADD = 1000;       // so that small weights survive the trends
constexpr int LATE_LEVEL = 50;       // where a late item has its full weight
constexpr int LOOT_LEVEL_CHANCES[] = {30, 24, 18, 13, 9, 6};

enum class eTrend { First = 0, Normal = 1, Last = 2 };

/// The columns of a loot list. A list has either a range of floors, or a trend, or neither.
struct LootColumns {
    MasterColumn ID, Rate, Normal, Rare, From, To, Trend;
};
#define FLOOR_RANGE(T) {T["id"], T["rate"], T["normal"], T["rare"], T["from"], T["to"], NO_COLUMN}
#define FLOOR_TREND(T) {T["id"], T["rate"], T["normal"], T["rare"], NO_COLUMN, NO_COLUMN, T["trend"]}
#define FLOOR_PLAIN(T) {T["id"], T["rate"], NO_COLUMN, NO_COLUMN, NO_COLUMN, NO_COLUMN, T["trend"]}
// The index is the item type, so the order here must follow the numbers of the types.
constexpr LootColumns LOOT[] = {FLOOR_RANGE(FLOOR_WEAPON),   FLOOR_RANGE(FLOOR_ARMOR),   FLOOR_TREND(FLOOR_RING),
                                FLOOR_TREND(FLOOR_MATERIAL), FLOOR_PLAIN(FLOOR_PASSIVE), FLOOR_PLAIN(FLOOR_ALLY),
                                FLOOR_PLAIN(FLOOR_JOB)};

/// Returns true if the player already has it, so that it should not drop again.
bool IsOwned(int type, int id) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    switch (type) {
        case LoadDataManager::ROGUE_ITEM_TYPE_WPN:
            return save_m.Item_IsHave(eItem_Type::Wpn, id);
        case LoadDataManager::ROGUE_ITEM_TYPE_ARMR:
            return save_m.Item_IsHave(eItem_Type::Armr, id);
        case LoadDataManager::ROGUE_ITEM_TYPE_RING:
            return save_m.Item_IsHave(eItem_Type::Ring, id);
        case LoadDataManager::ROGUE_ITEM_TYPE_SKL:
            return save_m.Item_IsHave(eItem_Type::Psv, id);
        case LoadDataManager::ROGUE_ITEM_TYPE_ALY:
            return save_m.Chr_IsEntry(id);
        default:
            return false;
    }
}

}  // namespace

int LoadDataManager::Rogue_GetAreaLength() const { return At(FLOOR_AREA["map"]).Length(); }
int LoadDataManager::Rogue_GetMapID(int _index) const { return Int(_index, FLOOR_AREA["map"]); }
int LoadDataManager::Rogue_GetBossTbl(int _index) const { return Int(_index, FLOOR_AREA["boss"]); }
int LoadDataManager::Rogue_GetEnyTbl(int _index) const { return Int(_index, FLOOR_AREA["enemy"]); }

// Searches upwards from the last row, so the rows must ascend by floor. With rows starting at 1,
// 10 and 20, floor 15 fails at 20 and stops at 10, which is row 1. Row 0 is returned untested,
// also for an empty table.
int LoadDataManager::Rogue_FindBand(MasterColumn floor, int level) const {
    for (int row = At(floor).Length() - 1; row > 0; --row) {
        if (Int(row, floor) <= level) return row;
    }
    return 0;
}

int LoadDataManager::Rogue_GetEnyLevel(int _level) const {
    return Int(Rogue_FindBand(FLOOR_LEVEL["floor"], _level), FLOOR_LEVEL["enemy"]);
}
int LoadDataManager::Rogue_GetBossLevel(int _level) const {
    return Int(Rogue_FindBand(FLOOR_LEVEL["floor"], _level), FLOOR_LEVEL["boss"]);
}
int LoadDataManager::Rogue_GetMapRangeID(int _level) const { return Rogue_FindBand(FLOOR_SIZE["floor"], _level); }
int LoadDataManager::Rogue_GetMinRoom(int _p) const { return Int(_p, FLOOR_SIZE["rooms_min"]); }
int LoadDataManager::Rogue_GetMaxRoom(int _p) const { return Int(_p, FLOOR_SIZE["rooms_max"]); }
int LoadDataManager::Rogue_GetWidth(int _p) const { return Int(_p, FLOOR_SIZE["width"]); }
int LoadDataManager::Rogue_GetHeight(int _p) const { return Int(_p, FLOOR_SIZE["height"]); }
int LoadDataManager::Rogue_GetEncntLimit() const { return Int(0, FLOOR_EXIT["encounters"]); }

// Areas other than the last and the current one weigh 1 each, so they are equally likely. With
// none to choose, the current area stays, or area 0 if _area_id is negative.
int LoadDataManager::Rogue_GetAreaID(int _area_id, int _level) const {
    if (_level > LAST_AREA_LEVEL) return ROGUE_AREA_LAST;
    const int next =
        PickWeighted(Rogue_GetAreaLength(), [&](int id) { return id != ROGUE_AREA_LAST && id != _area_id; });
    return next < 0 ? std::max(0, _area_id) : next;
}

int LoadDataManager::Rogue_GetObjCreateLength(int _index, bool _rate_100, int _rate_add) const {
    const int chance = _rate_100 ? 100 : _rate_add * Int(_index, FLOOR_OBJECT["rate"]);
    if (Random::Int(0, 100) >= chance) return 0;
    return Random::Int(Int(_index, FLOOR_OBJECT["min"]), Int(_index, FLOOR_OBJECT["max"]));
}

// Packs two draws into one number: the row of FLOOR_LOOT times 10, plus a loot level from 0 to 5.
// Row 2 with level 3 gives 23.
int LoadDataManager::Rogue_GetItemType() const {
    const int kind =
        PickWeighted(At(FLOOR_LOOT["weight"]).Length(), [&](int row) { return Int(row, FLOOR_LOOT["weight"]); });
    const int level = PickWeighted(std::size(LOOT_LEVEL_CHANCES), [](int l) { return LOOT_LEVEL_CHANCES[l]; });
    return std::max(0, kind) * 10 + level;
}

// Callers must check _type first. A range includes both its ends. A rate of 2 with trend First
// weighs 2000 on floor 1 and 200 on floor 10; with Last it weighs 400 on floor 10, 2000 on floor
// 50 and more beyond.
int LoadDataManager::Rogue_GetLootWeight(int _type, int row, int _level) const {
    const LootColumns& loot = LOOT[_type];
    const int weight = Int(row, loot.Rate) * RATE_ADD;
    if (loot.From.Count > 0) return Int(row, loot.From) <= _level && _level <= Int(row, loot.To) ? weight : 0;
    switch (Enum<eTrend>(row, loot.Trend)) {
        case eTrend::First:
            return _level == 0 ? 0 : weight / _level;
        case eTrend::Last:
            return weight * _level / LATE_LEVEL;
        default:
            return weight;
    }
}

// _ids receives rows of the loot list, not item ids, and _rates the weight at the same index. An
// unknown type leaves both empty, and rows of weight 0 are still listed.
void LoadDataManager::Rogue_AllocItemID(std::vector<int>& _ids, std::vector<int>& _rates, int& _total, int _level,
                                        int _type, bool _rare) const {
    _ids.clear();
    _rates.clear();
    _total = 0;
    if (_type < 0 || _type >= static_cast<int>(std::size(LOOT))) return;
    const LootColumns& loot = LOOT[_type];
    for (int row = 0; row < At(loot.ID).Length(); ++row) {
        const int id = Int(row, loot.ID);
        // Lists without chest columns rely on Rogue_ItemCheckRare being false for their type:
        // NO_COLUMN reads as 0, which would skip every row.
        if (id == -1 || (Rogue_ItemCheckRare(_type) && !Bool(row, _rare ? loot.Rare : loot.Normal))) continue;
        if (IsOwned(_type, id)) continue;
        _ids.push_back(row);
        _rates.push_back(Rogue_GetLootWeight(_type, row, _level));
        _total += _rates.back();
    }
}

// Gear is tested for ownership again, as it may have been gained since the lists were filled.
// _loop_cnt counts the redraws: 2 allows three draws, and the third is returned even if owned.
// Returns -1 if nothing can be drawn.
int LoadDataManager::Rogue_GetItemID(std::vector<int>& _ids, std::vector<int>& _rates, int& _total, int _type,
                                     int _loop_cnt) const {
    if (_type < 0 || _type >= static_cast<int>(std::size(LOOT))) return -1;
    for (;; --_loop_cnt) {
        const int drawn =
            PickWeighted(static_cast<int>(_ids.size()), [&](int i) { return _rates[static_cast<size_t>(i)]; });
        if (drawn < 0) return -1;
        const int id = Int(_ids[static_cast<size_t>(drawn)], LOOT[_type].ID);
        if (_type == ROGUE_ITEM_TYPE_SKL) {
            // Nobody learns the same one twice.
            _total -= _rates[static_cast<size_t>(drawn)];
            // Both lists must shrink together, and only after the id and weight were read, because
            // drawn then names the next entry.
            _ids.erase(_ids.begin() + drawn);
            _rates.erase(_rates.begin() + drawn);
        }
        const bool is_gear = _type <= ROGUE_ITEM_TYPE_RING;
        if (!is_gear || _loop_cnt <= 0 || !IsOwned(_type, id)) return id;
    }
}
