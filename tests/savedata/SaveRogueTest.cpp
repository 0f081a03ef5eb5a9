/*
 * Takes the save manager through dungeon runs and checks that the normal game survives them.
 * Rogue_Setup begins a run or goes a floor down, CreateFloor lays out the cells, SaveLoadProc
 * writes or reads a slot, and Rogue_Revert brings the normal game back. Numbered files tie the
 * tests together: slots 2 and 3 hold runs, 102 and 103 hold the copies of the normal games
 * belonging to them, and 100 holds the normal game of the run begun last. Whole games are compared
 * as bytes through Image.
 */
#include "field/map/data/MapDataObject.h"
#include "platform/file/Files.h"
#include "platform/object/Random.h"
#include "savedata/SaveFixture.h"

using enum eItem_Type;

class SaveRogueTest : public SaveFixture {
protected:
    static constexpr int WIDTH = 6;
    SaveRogueTest() {
        // GoogleTest builds a new fixture for each test, so this starts them all from the same
        // random sequence, whichever ran before.
        Random::Seed(1);
        for (const char* table : {"FLOOR.levels", "FLOOR.loot", "FLOOR.sizes"}) load_m.Table(table).Resize(2);
        for (const char* table : {"FLOOR.armour", "FLOOR.passives", "FLOOR.allies"}) load_m.Table(table).Resize(1);
        load_m.Table("FLOOR.areas").Resize(5);
        load_m.Table("FLOOR.objects").Resize(6);
        Row("FLOOR.loot", 1, {{"weight", 1}});  // nothing but armour
        Row("FLOOR.armour", 0, {{"id", 7}});
        Row("FLOOR.passives", 0, {{"id", 5}});
        Row("FLOOR.allies", 0, {{"id", 2}});
        // The upper bound is not reached: min 2 with max 3 gives two objects, as the test of the
        // chests counts them.
        Row("FLOOR.objects", ROGUE_OBJ_TYPE_ITEM, {{"rate", 100}, {"min", 2}, {"max", 3}});
        Row("FLOOR.objects", ROGUE_OBJ_TYPE_SKL, {{"rate", 100}, {"min", 2}, {"max", 3}});
        // With a rate of 0 neither kind turns up by chance, so the ally on the first floor and the
        // job changer on the boss floor are there by rule.
        for (const int kind : {ROGUE_OBJ_TYPE_ALY, ROGUE_OBJ_TYPE_CHANGE_JOB}) {
            Row("FLOOR.objects", kind, {{"rate", 0}, {"min", 1}, {"max", 2}});
        }
    }
    // Cell 0 is 0 steps away and the other 35 are 4 steps away. The test on the cell number
    // includes its limit: 3 accepts cells 0 to 3, which leaves three besides cell 0, and the
    // default of 36 accepts the whole floor.
    void CreateFloor(int _free_cells = WIDTH * WIDTH) {
        std::vector<int16_t> steps(WIDTH * WIDTH, 4);
        steps[0] = 0;
        save_m.Rogue_Create(WIDTH, steps, [=](int x, int y) { return y * WIDTH + x <= _free_cells; });
    }
    /// A game with this much gold, saved to a slot from within a run. Answers what it was before.
    std::vector<uint8_t> SaveRun(int _gold, int _file) {
        save_m.Priv_Initialize(false);
        save_m.Priv_FirstPlaySetup(false);
        save_m.User_SetGold(_gold);
        // Taken before Rogue_Setup clears the gold and gear, so this is what a later Rogue_Revert
        // has to reproduce.
        const auto normal_game = Image();
        // EXPECT rather than ASSERT, because ASSERT returns without a value and can't be used in a
        // function that has one to give back.
        EXPECT_TRUE(save_m.Rogue_Setup(false));
        CreateFloor();
        EXPECT_TRUE(save_m.SaveLoadProc(true, _file));
        return normal_game;
    }
};

TEST_F(SaveRogueTest, RunBeginsWithTwoCharactersAndTheirGear) {
    save_m.User_SetGold(500);
    // If this weapon came along into the run, the count below would be 6.
    save_m.Item_Add(Wpn, 20, 1);
    ASSERT_TRUE(save_m.Rogue_Setup(false));
    EXPECT_EQ(save_m.User_GetGold(), 0);
    EXPECT_EQ(save_m.Party_GetEntryCnt(), 2);
    for (const int id : {0, 1}) {
        EXPECT_EQ(save_m.Chr_GetLv(id), 1);
        EXPECT_EQ(save_m.Chr_Eqp_GetWpn(id), 74 + id);
        EXPECT_EQ(save_m.Chr_Eqp_GetArmr(id), 20 + id);
    }
    int held = 0;
    for (const auto kind : {Wpn, Armr, Ring, Boots, Matl}) {
        for (int row = 0; row < 100; ++row) held += save_m.Item_GetCnt(kind, row);
    }
    // One piece of material 0, and four more that match weapons 74 and 75 and armours 20 and 21
    // worn by the two characters.
    EXPECT_EQ(held, 5);
    EXPECT_EQ(save_m.Item_GetCnt(Matl, 0), 1);
    // A character who joins later also starts at level 1, but without a weapon, which reads as -1.
    save_m.Chr_SetEntry(5, true);
    EXPECT_EQ(save_m.Chr_GetLv(5), 1);
    EXPECT_EQ(save_m.Chr_Eqp_GetWpn(5), -1);
}

TEST_F(SaveRogueTest, EnemiesGrowWithEveryFloor) {
    Row("FLOOR.levels", 0, {{"floor", 1}, {"boss", 7}});
    Row("FLOOR.levels", 1, {{"floor", 2}, {"enemy", 3}, {"boss", 8}});
    // The enemy level adds up: 1 on the first floor, then 1 + 3 = 4 with the second row. The boss
    // level of 9 is likewise more than the 8 in its own row.
    for (const auto& [enemy, boss] : {std::pair(1, 7), std::pair(4, 9)}) {
        save_m.Rogue_Setup(true);
        EXPECT_EQ(save_m.Rogue_GetEnyLv(), enemy);
        EXPECT_EQ(save_m.Rogue_GetBossLv(), boss);
    }
}

TEST_F(SaveRogueTest, EachRunReturnsToItsOwnGame) {
    // Game b is set up last and is the one in memory, so getting 111 back for slot 2 shows that
    // the slot leads to its own normal game and not to the latest one.
    const auto game_a = SaveRun(111, 2), game_b = SaveRun(222, 3);
    const struct {
        int m_file, m_gold;
        const std::vector<uint8_t>& m_normal_game;
    } RUNS[] = {{2, 111, game_a}, {3, 222, game_b}};
    for (const auto& run : RUNS) {
        ASSERT_TRUE(save_m.SaveLoadProc(false, run.m_file));
        EXPECT_TRUE(save_m.Rogue_IsEnable());
        EXPECT_EQ(save_m.User_GetGold(), 0);
        save_m.Rogue_Revert();
        EXPECT_FALSE(save_m.Rogue_IsEnable());
        EXPECT_EQ(save_m.User_GetGold(), run.m_gold);
        EXPECT_EQ(Image(), run.m_normal_game);
    }
}

TEST_F(SaveRogueTest, TwoFlagsAndTheAlbumOutliveTheRun) {
    constexpr int MET_BEFORE = 3, MET_BELOW = 40;
    save_m.Mnstr_SetRelease(MET_BEFORE);
    SaveRun(111, 2);
    // Met after the slot was written, so the album entry has to be carried over from memory by
    // Rogue_Revert and can't come from a file.
    save_m.Mnstr_SetRelease(MET_BELOW);
    for (const int flg : {1042, 1044}) evt_m.ms_EV_EF_ON(flg);
    save_m.Rogue_Revert();
    EXPECT_TRUE(save_m.Mnstr_IsRelease(MET_BELOW));
    // Both 1042 and 1044 were switched on during the run. Keeping one and losing the other shows
    // that the flags are not carried over as a whole.
    EXPECT_TRUE(evt_m.CheckFlg(1042));
    EXPECT_FALSE(evt_m.CheckFlg(1043) || evt_m.CheckFlg(1044));
}

TEST_F(SaveRogueTest, NormalGameIsNeverReplacedByNothing) {
    {
        // The file stays blocked until the end of this scope, so the load below already runs
        // without the block.
        const Blocked stash(100);
        SaveRun(111, 2);  // the stash can't be written, the slot has a copy
    }
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    {
        const Blocked copy(102);
        const auto slot = ReadFile(2);
        // Changes the run, so that a slot written in spite of the blocked copy would differ from
        // the bytes read before.
        save_m.Rogue_AddEncCnt();
        EXPECT_FALSE(save_m.SaveLoadProc(true, 2));
        EXPECT_EQ(ReadFile(2), slot);
    }
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    save_m.Rogue_Revert();
    EXPECT_EQ(save_m.User_GetGold(), 111);
}

TEST_F(SaveRogueTest, DamagedCopyOfTheNormalGameIsNeverReplacedByAnotherGame) {
    load_m.Table("MAP_DATA").Resize(1);
    Row("MAP_DATA", 0, {{"id", 77}});
    const auto save_run = [&](int gold, int file) {
        save_m.Priv_IsFirstPlay();
        SaveRun(gold, file);
        // The id has to be the one in the MAP_DATA row above. SaveRun has already written the
        // slot, so a second save is needed to get the map into the file.
        save_m.User_SetMapID(77);
        EXPECT_TRUE(save_m.SaveLoadProc(true, file));
    };
    save_run(111, 2);
    save_run(222, 3);  // begun last, so file 100 is its normal game

    // A power cut has left the copy under its temporary name.
    const auto copy_path = Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(102);
    std::filesystem::rename(copy_path, copy_path.string() + ".new");
    EXPECT_TRUE(save_m.IsSaveDataLoadable(2));

    // Zeros of the same length, so the size of a file gives no hint of the damage.
    for (const int copy : {102, 103}) WriteFile(copy, std::vector<uint8_t>(ReadFile(copy).size()));

    // A load that is refused must leave the game in memory as it was, down to the byte.
    const auto game = Image();
    EXPECT_FALSE(save_m.IsSaveDataLoadable(2));
    EXPECT_FALSE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(Image(), game);

    // The copy for slot 3 is just as damaged, but file 100 still has its normal game. For slot 2
    // that file would bring back the game with 222 gold, which is why it was refused.
    EXPECT_TRUE(save_m.IsSaveDataLoadable(3));
    ASSERT_TRUE(save_m.SaveLoadProc(false, 3));
    save_m.Rogue_Revert();
    EXPECT_EQ(save_m.User_GetGold(), 222);
}

TEST_F(SaveRogueTest, CarryOverTakesTheGameNotTheRun) {
    SaveRun(111, 2);
    save_m.Priv_Initialize(false);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    // Called while the run is loaded, so the values carried over must come from the normal game
    // behind it: 111 gold instead of 0, and level 3 instead of the run's level 1.
    save_m.Priv_Initialize(true);
    EXPECT_EQ(save_m.User_GetGold(), 111);
    EXPECT_EQ(save_m.Chr_GetLv(0), 3);
    EXPECT_EQ(save_m.Item_GetCnt(Wpn, 74), 0) << "a weapon of the run";
}

TEST_F(SaveRogueTest, FloorIsTheSameAfterARestart) {
    SaveRun(111, 2);
    save_m.Rogue_TrsrSetOpen(1);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    const auto floor = Image();
    const int seed = save_m.Rogue_GetSeed();
    EXPECT_GT(seed, 0);
    // Empties the memory first, so an equal image can have come from the slot alone.
    save_m.Priv_Initialize(false);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    // A run is already there after loading, so this answers false and must not build the floor
    // again: chest 1 stays open and the seed stays the same.
    EXPECT_FALSE(save_m.Rogue_Setup(false));
    EXPECT_EQ(Image(), floor);
    EXPECT_TRUE(save_m.Rogue_TrsrCheckClose(0));
    EXPECT_FALSE(save_m.Rogue_TrsrCheckClose(1));
    EXPECT_TRUE(save_m.Rogue_Setup(true));
    EXPECT_NE(save_m.Rogue_GetSeed(), seed);
    EXPECT_EQ(save_m.Rogue_GetLevel(), 2);
}

TEST_F(SaveRogueTest, AChestStandsOpenWhenTheTablesNoLongerHaveItsItem) {
    // Places in the order of creation: two armour chests at 0 and 1, then the skill, then the
    // ally.
    constexpr int ARMOUR = 0, SKILL = 2, ALLY = 3;
    SaveRun(111, 2);
    Row("ARMOR", 7, {{"limit", 0}});
    // A skill and an ally carry plain numbers too. Were 5 and 2 looked up as weapons, these limits
    // of 0 would open their chests by mistake.
    for (const int no_weapon : {5, 2}) Row("WEAPON", no_weapon, {{"limit", 0}});  // the skill's number and the ally's
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_FALSE(save_m.Rogue_TrsrCheckClose(ARMOUR));
    for (const int other : {SKILL, ALLY}) EXPECT_TRUE(save_m.Rogue_TrsrCheckClose(other));
}

TEST_F(SaveRogueTest, ObjectsHoldWhatTheChestCanGive) {
    save_m.Rogue_Setup(false);
    CreateFloor();
    // Two armour chests, one skill (the other would be the same), and the ally that the first floor always has
    ASSERT_EQ(save_m.Rogue_TrsrGetCreateLength(), 4);
    // Armour is numbered from 100, so id 7 from the table reads as 107, while the skill and the
    // ally keep their 5 and 2.
    const struct {
        int m_anim, m_id;
        eTrsr m_type;
    } CHESTS[] = {{0, 107, eTrsr::Item}, {0, 107, eTrsr::Item}, {2, 5, eTrsr::Psv}, {3, 2, eTrsr::Item}};
    // The start position goes in first, so four chests in cells of their own make five entries.
    std::set<std::pair<float, float>> places = {{save_m.Rogue_GetStartPos().x, save_m.Rogue_GetStartPos().y}};
    for (int p = 0; p < 4; ++p) {
        EXPECT_EQ(save_m.Rogue_TrsrGetCreateID(p), p);
        EXPECT_EQ(save_m.Rogue_TrsrGetAnim(p), CHESTS[p].m_anim);
        EXPECT_EQ(save_m.Rogue_TrsrGetItemID(p), CHESTS[p].m_id);
        EXPECT_EQ(save_m.Rogue_TrsrGetItemType(p), static_cast<int>(CHESTS[p].m_type));
        places.insert({save_m.Rogue_TrsrGetPos(p).x, save_m.Rogue_TrsrGetPos(p).y});
    }
    EXPECT_EQ(places.size(), 5) << "no two in one cell";
    EXPECT_EQ(save_m.Rogue_TrsrGetCreateID(4), -1);

    // Laying out the floor again replaces the four chests instead of adding to them.
    CreateFloor(3);
    EXPECT_EQ(save_m.Rogue_TrsrGetCreateLength(), 1) << "three free cells: start, exit and one chest";
}

TEST_F(SaveRogueTest, BossFloorHasItsCharactersAndEvents) {
    save_m.Rogue_Setup(false);
    while (save_m.Rogue_GetLevel() < 5) save_m.Rogue_Setup(true);
    CreateFloor();
    EXPECT_TRUE(save_m.Rogue_AliveBoss());
    Use_Tools_MapTool::MapDataObject map;
    save_m.Rogue_CreateObject(map);
    ASSERT_EQ(map.m_npc_datas.size(), 3);  // exit, boss, job changer
    EXPECT_EQ(map.m_npc_datas[0].m_pos_x, map.m_npc_datas[1].m_pos_x);
    EXPECT_EQ(map.m_npc_datas[1].m_event_data.m_res_data.m_file_name, u"EV_BOSS");
    EXPECT_EQ(map.m_npc_datas[2].m_self_id, 1100);
    EXPECT_EQ(map.m_npc_datas[0].m_layer_type, eLayerType::Ground);
    ASSERT_EQ(map.m_evt_datas.size(), 4);
    EXPECT_EQ(map.m_evt_datas[3].m_self_id, 1004);

    const auto& exit = map.m_npc_datas[0].m_event_data;
    EXPECT_FALSE(exit.m_flag_data.Check());
    EXPECT_TRUE(map.m_evt_datas[0].m_flag_data.Check());
    // The exit and the first event hang on flag 1000 in opposite ways. Check reads the flag when
    // it is called, so both answers turn round without creating the objects again.
    evt_m.ms_EV_EF_ON(1000);
    EXPECT_TRUE(exit.m_flag_data.Check());
    EXPECT_FALSE(map.m_evt_datas[0].m_flag_data.Check());
}

TEST_F(SaveRogueTest, BossScoreFallsWithEscapes) {
    Row("FLOOR.levels", 0, {{"floor", 1}, {"boss", 20}});
    Row("FLOOR.levels", 1, {{"floor", 2}});
    save_m.Rogue_Setup(false);
    // Set after Rogue_Setup, which puts the characters at level 1. Level 20 equals the boss level
    // in the table above.
    save_m.m_chr_sh[0][CHR_SH_LV] = 20;
    save_m.Rogue_AddScoreBoss();
    EXPECT_EQ(save_m.Rogue_GetScoreBoss(), 10000);
    save_m.Rogue_AddEscapeCount();
    save_m.Rogue_AddScoreBoss();
    // The second boss adds 6666, two thirds of the first 10000 with the fraction dropped, because
    // of the one escape between them.
    EXPECT_EQ(save_m.Rogue_GetScoreBoss(), 16666);
}
