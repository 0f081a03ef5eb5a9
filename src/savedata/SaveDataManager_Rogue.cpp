/*
 * Starts a dungeon run, moves it from floor to floor, fills each floor and brings the normal game
 * back at the end. Rogue_Setup comes first: it starts a run or raises the level, then picks map
 * size and seed. Rogue_Create follows once the ground is known, and sets the start and next
 * positions, the boss and the objects. The run lives in m_rouge_i and m_rouge_obj, while
 * m_normal_game holds the copy that Rogue_Revert reads back.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/file/Files.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int BOSS_INTERVAL = 5;  // floors; a new area begins after each boss
constexpr int STEP_GROUND = 4;    // the height of plain ground
constexpr int MATERIAL_FIRST = 600;
constexpr int LOOT_REROLLS = 100;

bool IsItem(int _kind) { return _kind == ROGUE_OBJ_TYPE_ITEM || _kind == ROGUE_OBJ_TYPE_RARE_ITEM; }
// True for floors 1, 6, 11 and so on: the first one and each floor right after a boss.
bool IsAreaStart(int _level) { return _level % BOSS_INTERVAL == 1; }

/// Returns the loot list that an object's content comes from, or -1.
int LootKind(int _kind, int _loot) {
    switch (_kind) {
        case ROGUE_OBJ_TYPE_SKL:
            return LoadDataManager::ROGUE_ITEM_TYPE_SKL;
        case ROGUE_OBJ_TYPE_ALY:
            return LoadDataManager::ROGUE_ITEM_TYPE_ALY;
        case ROGUE_OBJ_TYPE_JOB:
            return LoadDataManager::ROGUE_ITEM_TYPE_JOB;
        case ROGUE_OBJ_TYPE_CHANGE_JOB:
            return -1;
        default:
            // The tens of the loot type name the list: 23 / 10 = 2. A negative type has no
            // content.
            return _loot < 0 ? -1 : _loot / 10;
    }
}

}  // namespace

bool SaveDataManager::Rogue_IsEnable() const { return m_rouge_i[ROUGE_ENABLE] == 1; }
void SaveDataManager::Rogue_Reset() { m_rouge_i[ROUGE_ENABLE] = 0; }

// Returns whether a new floor has to be made; false means the run goes on with the floor it has.
// Without a run _next_level makes no difference.
bool SaveDataManager::Rogue_Setup(bool _next_level) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    if (!Rogue_IsEnable()) {
        Rogue_Start();
    } else if (_next_level) {
        const int level = ++m_rouge_i[ROUGE_STAGE_LEVEL];
        m_rouge_i[ROUGE_ENCNT_CNT] = m_rouge_i[ROGUE_ESCAPE] = 0;
        if (IsAreaStart(level)) m_rouge_i[ROUGE_AREA_ID] = load_m->Rogue_GetAreaID(m_rouge_i[ROUGE_AREA_ID], level);
    } else {
        return false;
    }
    // Has to follow the change of level, because the size depends on it.
    m_rouge_i[ROUGE_TILE_ID] = load_m->Rogue_GetMapRangeID(Rogue_GetLevel());
    m_rouge_i[ROUGE_SEED] = Random::Int(1, INT32_MAX);
    return true;
}

void SaveDataManager::Rogue_Start() {
    // The copy has to be taken before the resets below wipe the normal game; SaveLoadProc leaves
    // it in m_last_save_buf.
    SaveLoadProc(true, FILE_NORMAL_GAME, true);
    m_normal_game = std::move(m_last_save_buf);
    // May fail: every save of the run carries a copy of its own.
    Files::Write(std::array{FileImage{CreateSaveDataFileName(FILE_NORMAL_GAME), m_normal_game}});

    Chr_Initialize(false);
    Party_Initialize();
    Item_Initialize(false);
    User_SetGold(0);
    for (const int id : {0, 1}) {
        // Comes before Party_Entry, which turns away characters that Party_IsEntryChr does not
        // accept.
        Chr_SetEntry(id, true);
        Party_Entry(id, true);
    }
    Item_Add(eItem_Type::Matl, MATERIAL_FIRST, 1);

    m_rouge_i[ROUGE_ENABLE] = m_rouge_i[ROUGE_STAGE_LEVEL] = 1;
    m_rouge_i[ROUGE_NORMAL_GAME] = Checksum(m_normal_game);
    m_rouge_i[ROUGE_ENCNT_CNT] = m_rouge_i[ROGUE_ESCAPE] = 0;
    m_rouge_i[ROGUE_SCORE_ENY] = m_rouge_i[ROGUE_SCORE_BOSS] = 0;
    m_rouge_i[ROUGE_AREA_ID] = LoadDataManager::Instance()->Rogue_GetAreaID(-1, 1);
}

void SaveDataManager::Rogue_Revert() {
    // Without a copy there is nothing to go back to, so only the run ends and the current data
    // stays.
    if (!m_normal_game.empty()) {
        constexpr int KEPT_FLGS[] = {ConstantName::FLG_ROGUE_FIRST_CLEAR, ConstantName::FLG_ROGUE_CLEAR_LOG};
        // Read before ReadPrivate replaces the data and set again after it, so that what the run
        // achieved survives.
        const bool kept[] = {IsFlg(KEPT_FLGS[0]), IsFlg(KEPT_FLGS[1])};
        const auto album = m_mnstr_i;  // some monsters live only in the dungeon
        const int32_t has_begun = m_user_i[USER_FIRST_PLAY];
        ReadPrivate(m_normal_game);
        m_user_i[USER_FIRST_PLAY] = has_begun;  // a damaged 0 would make every later save unloadable
        m_mnstr_i = album;
        m_normal_game.clear();
        for (size_t i = 0; i < std::size(kept); ++i) EventManager::Instance()->ms_EV_EF_SET(KEPT_FLGS[i], kept[i]);
    }
    Rogue_Reset();
}

void SaveDataManager::Rogue_Create(int _width, std::span<const int16_t> _steps,
                                   const std::function<bool(int _column, int _row)>& _is_free) {
    std::vector<int> cells;
    for (int i = 0; i < std::ssize(_steps); ++i) {
        // Cells are numbered row by row: with a width of 10, index 23 is column 3, row 2.
        if (_steps[i] == STEP_GROUND && _is_free(i % _width, i / _width)) cells.push_back(i);
    }
    const auto take_cell = [&](int& _x, int& _y) {
        if (cells.empty()) return false;
        // Swapping the pick to the end lets pop_back remove it, so no cell is handed out twice.
        // Random::Int must leave out its upper bound here, or the index would lie past the end.
        std::swap(cells[Random::Int(0, static_cast<int>(cells.size()))], cells.back());
        _x = cells.back() % _width;
        _y = cells.back() / _width;
        cells.pop_back();
        return true;
    };
    // The start and next positions draw first, so the objects get only the cells that remain.
    take_cell(m_rouge_i[ROUGE_START_POS_X], m_rouge_i[ROUGE_START_POS_Y]);
    take_cell(m_rouge_i[ROUGE_NEXT_POS_X], m_rouge_i[ROUGE_NEXT_POS_Y]);

    m_rouge_i[ROUGE_BOSS_ALIVE] = Rogue_CheckBoss();
    if (Rogue_CheckBoss()) {
        const LoadDataManager* load_m = LoadDataManager::Instance();
        m_rouge_i[ROGUE_BOSS_TBL] = load_m->Encnt_Tbl_GetArrNumFromCtrl(Rogue_GetBossTbl());
        // Leaves the ids in UserCacheManager::m_encnt_eny_ids, so the copy must follow directly.
        // They fill consecutive columns from ROGUE_BOSS_ID_1 on, where Rogue_GetBossID looks.
        load_m->Encnt_Tbl_GetEnyIDs(m_rouge_i[ROGUE_BOSS_TBL]);
        std::ranges::copy(UserCacheManager::m_encnt_eny_ids, m_rouge_i.begin() + ROGUE_BOSS_ID_1);
    }
    Rogue_PlaceObjects(take_cell);
}

void SaveDataManager::Rogue_PlaceObjects(const std::function<bool(int& _x, int& _y)>& _take_cell) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    const int level = Rogue_GetLevel();
    // -1 marks an unused entry, so objects of the floor before disappear even if fewer are placed
    // now.
    for (auto& obj : m_rouge_obj) obj[ROUGE_OBJ_TYPE] = -1;

    int row = 0;
    for (int kind = 0; kind < ROGUE_OBJ_TYPE_LENGTH; ++kind) {
        const bool is_sure =
            (kind == ROGUE_OBJ_TYPE_ALY && level == 1) || (kind == ROGUE_OBJ_TYPE_CHANGE_JOB && Rogue_CheckBoss());
        std::vector<int> loots(load_m->Rogue_GetObjCreateLength(kind, is_sure, IsAreaStart(level) ? 2 : 1));
        if (IsItem(kind)) std::ranges::generate(loots, [&] { return load_m->Rogue_GetItemType(); });

        std::vector<int> ids, rates;  // candidates of the loot kind `listed`
        int total = 0, listed = -1;
        for (const int loot : loots) {
            const int loot_kind = LootKind(kind, loot);
            int id = -1;
            if (loot_kind != -1) {
                if (loot_kind != listed) {
                    load_m->Rogue_AllocItemID(ids, rates, total, level, loot_kind, kind == ROGUE_OBJ_TYPE_RARE_ITEM);
                }
                if (total == 0) break;
                id = load_m->Rogue_GetItemID(ids, rates, total, loot_kind, IsItem(kind) ? LOOT_REROLLS : 0);
                if (id == -1) continue;
                listed = loot_kind;
            }
            int x, y;
            // Ends the method and not just this kind, since no later object would find a free
            // entry or cell either. Kinds with low numbers thus go first.
            if (row == ROUGE_OBJ_LIMIT || !_take_cell(x, y)) return;
            m_rouge_obj[row++] = {kind, loot, x, y, 1, id};
        }
    }
}

int SaveDataManager::Rogue_GetSeed() const { return m_rouge_i[ROUGE_SEED]; }
int SaveDataManager::Rogue_GetLevel() const { return m_rouge_i[ROUGE_STAGE_LEVEL]; }
// The tile set comes from ROUGE_AREA_ID; ROUGE_TILE_ID holds the map size instead and is read by
// Rogue_GetMapRangeID.
int SaveDataManager::Rogue_GetTileSetID() const { return m_rouge_i[ROUGE_AREA_ID]; }
int SaveDataManager::Rogue_GetMapRangeID() const { return m_rouge_i[ROUGE_TILE_ID]; }
int SaveDataManager::Rogue_GetMapID() const {
    return LoadDataManager::Instance()->Rogue_GetMapID(Rogue_GetTileSetID());
}
int SaveDataManager::Rogue_GetEnyTbl() const {
    return LoadDataManager::Instance()->Rogue_GetEnyTbl(Rogue_GetTileSetID());
}
int SaveDataManager::Rogue_GetBossTbl() const {
    return LoadDataManager::Instance()->Rogue_GetBossTbl(Rogue_GetTileSetID());
}
Vec2 SaveDataManager::Rogue_GetStartPos() const {
    return Util_Game::ConvertGridToMapCoordinate(m_rouge_i[ROUGE_START_POS_X], m_rouge_i[ROUGE_START_POS_Y]);
}

bool SaveDataManager::Rogue_CheckBoss() const { return Rogue_GetLevel() % BOSS_INTERVAL == 0; }
bool SaveDataManager::Rogue_AliveBoss() const { return m_rouge_i[ROUGE_BOSS_ALIVE] == 1; }
void SaveDataManager::Rogue_SetBossDead() { m_rouge_i[ROUGE_BOSS_ALIVE] = 0; }
int SaveDataManager::Rogue_GetBossTblIndex() const { return m_rouge_i[ROGUE_BOSS_TBL]; }
int SaveDataManager::Rogue_GetBossID(int _p) const { return m_rouge_i[ROGUE_BOSS_ID_1 + _p]; }
// Adds one level per floor to the table's value: 3 on floor 5 gives 3 + 5 - 1 = 7. A table value
// below 1 counts as 1.
int SaveDataManager::Rogue_GetBossLv() const {
    return std::max(1, LoadDataManager::Instance()->Rogue_GetBossLevel(Rogue_GetLevel())) + Rogue_GetLevel() - 1;
}
int SaveDataManager::Rogue_GetEnyLv() const {
    return std::max(1, LoadDataManager::Instance()->Rogue_GetEnyLevel(Rogue_GetLevel())) + Rogue_GetLevel() - 1;
}
int SaveDataManager::Rogue_GetEncCnt() const { return m_rouge_i[ROUGE_ENCNT_CNT]; }
void SaveDataManager::Rogue_AddEncCnt() { ++m_rouge_i[ROUGE_ENCNT_CNT]; }
void SaveDataManager::Rogue_ResetEncCnt() { m_rouge_i[ROUGE_ENCNT_CNT] = 0; }

void SaveDataManager::Rogue_AddScoreEny() { ++m_rouge_i[ROGUE_SCORE_ENY]; }
// Strong bosses pay more, escapes cost: boss level 20, level 10 for character 0 and 2 escapes give
// (20 / 20 + 20 / 10) / (2 * 0.5 + 1) = 1.5, so 7500 points before the cap. Rogue_Setup resets the
// escapes, so only those of the current floor count.
void SaveDataManager::Rogue_AddScoreBoss() {
    constexpr float SCORE = 5000, MASTER_LV = 20;
    const auto boss_lv = static_cast<float>(Rogue_GetBossLv());
    const auto chr_lv = static_cast<float>(std::max(1, Chr_GetLv(0)));
    const float rate =
        (boss_lv / MASTER_LV + boss_lv / chr_lv) / (static_cast<float>(m_rouge_i[ROGUE_ESCAPE]) * 0.5f + 1);
    // The cap holds for each boss, not for the total, and comes before the cast, since a float
    // beyond the range of int cannot be converted.
    m_rouge_i[ROGUE_SCORE_BOSS] +=
        static_cast<int>(std::clamp(rate * SCORE, 0.0f, static_cast<float>(ConstantName::ROGUE_SCORE_BOSS_MAX)));
}
void SaveDataManager::Rogue_AddEscapeCount() { ++m_rouge_i[ROGUE_ESCAPE]; }
int SaveDataManager::Rogue_GetScoreEny() const { return m_rouge_i[ROGUE_SCORE_ENY]; }
int SaveDataManager::Rogue_GetScoreBoss() const { return m_rouge_i[ROGUE_SCORE_BOSS]; }
