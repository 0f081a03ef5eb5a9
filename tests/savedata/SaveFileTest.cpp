/*
 * Builds save files byte by byte and checks that SaveDataManager reads them, writes them back,
 * refuses the damaged ones and copes with strange values. PrivateImage and ShareImage lay out a
 * whole file from a table of sizes. A test may change a size or overwrite a field, puts the bytes
 * on the disk with WriteFile and loads them with SaveLoadProc(false, number). Image gives the
 * current state as file bytes for comparison. File 0 is the share file with settings and slot
 * summaries, file n from 1 on is the game of slot n - 1, and 102 holds the normal game behind a
 * dungeon run in file 2.
 */
#include <gmock/gmock.h>

#include "platform/file/Files.h"
#include "platform/object/Random.h"
#include "savedata/SaveFixture.h"

namespace {

/// Big-endian fields, one behind the other.
struct sImage {
    std::vector<uint8_t> m_bytes;
    // Writes the highest byte first, so Put(7, 4) gives 00 00 00 07. Bits above the width are cut
    // off: 100001 in two bytes becomes 0x86a1.
    void Put(int _val, int _width) {
        for (int shift = 8 * (_width - 1); shift >= 0; shift -= 8)
            m_bytes.push_back(static_cast<uint8_t>(_val >> shift));
    }
    // A text is its length in bytes, two bytes wide, followed by the bytes themselves without an
    // end mark. An empty text takes just the two bytes of its length.
    void Put(std::string_view _shift_jis) {
        Put(static_cast<int>(_shift_jis.size()), 2);
        m_bytes.insert(m_bytes.end(), _shift_jis.begin(), _shift_jis.end());
    }
    // Overwrites four bytes in place. The position has to lie inside an image that is already
    // built, and nothing behind it moves.
    void Set(int _pos, int _val) { Util::ConnectWrite(_val, m_bytes, _pos, 4); }
    int At(int _pos, int _width) const { return Util::ConnectRead(m_bytes, _pos, _width); }
};

using Sizes = std::map<int, int>;

// FIXED stands where a dimension has no word in the size table. As a row count it means one row,
// and as a column count it marks the party with its twelve entries. The two byte counts are the
// full file lengths, including the zeros at the end.
constexpr int FIXED = -1, PRIVATE_BYTES = 49740, SHARE_BYTES = 21956;
// Maps the number of a word in the size table to its value. Word 2 is the 100 weapon rows and word
// 8 the 10 columns that all six kinds of items share, so the weapons take 100 * 10 * 4 = 4000
// bytes.
const Sizes PRIVATE_SIZES = {{0, 50}, {1, 45},  {2, 100},  {3, 100}, {4, 100},  {5, 100}, {6, 500},  {7, 100},
                             {8, 10}, {11, 16}, {12, 100}, {13, 10}, {14, 100}, {15, 5},  {16, 20},  {17, 2},
                             {18, 3}, {19, 15}, {20, 30},  {21, 2},  {22, 30},  {23, 2},  {25, 21},  {26, 30},
                             {27, 6}, {28, 10}, {29, 10},  {40, 20}, {41, 30},  {42, 10}, {43, 100}, {44, 10}};

/// A private file whose every element has a value of its own; the words of the table without a meaning, too.
sImage PrivateImage(const Sizes& _changed = {}) {
    struct sSection {
        int m_width, m_rows, m_columns;  // the last two are words of the size table
    };
    // The order is the order in the file, and the offsets in the tests follow from it. The header
    // takes 4 + 70 * 4 = 284 bytes, the first section 50 * 4 = 200 and the second 45 * 4 = 180, so
    // the weapons start at 664. Moving or resizing an entry shifts everything behind it.
    constexpr sSection SECTIONS[] = {{4, FIXED, 0},     {4, FIXED, 1},  {4, 2, 8},      {4, 3, 8},      {4, 4, 8},
                                     {4, 5, 8},         {4, 6, 8},      {4, 7, 8},      {2, 11, 12},    {4, 11, 13},
                                     {2, FIXED, FIXED}, {1, 14, 15},    {4, FIXED, 16}, {4, FIXED, 25}, {4, 26, 27},
                                     {4, FIXED, 17},    {4, 18, 19},    {2, 20, 21},    {2, 22, 23},    {4, FIXED, 28},
                                     {4, FIXED, 29},    {4, FIXED, 40}, {2, 41, 42},    {2, 43, 44}};
    Sizes sizes = PRIVATE_SIZES;
    for (const auto& [word, size] : _changed) sizes[word] = size;
    sImage image;
    image.Put(7, 4);
    // A word without an entry gets 1000 plus its number, for example 1009 for word 9. It has to
    // survive loading and saving like the others.
    for (int word = 0; word < 70; ++word) image.Put(sizes.contains(word) ? sizes.at(word) : 1000 + word, 4);
    int val = 100000;
    for (const sSection& section : SECTIONS) {
        if (section.m_columns == FIXED) {
            // Twelve ids in falling order, so position 0 holds character 11 and position 2 holds
            // character 9. The tests of the party rely on this.
            for (int id = 11; id >= 0; --id) image.Put(id, 2);  // the party
            continue;
        }
        const int rows = section.m_rows == FIXED ? 1 : sizes.at(section.m_rows);
        const bool is_run = section.m_columns == 25 || section.m_columns == 27;  // floors and cells are small
        // A size of 0 leaves the section without a single byte, and max does the same for a
        // negative one. The remainder below is therefore never taken by zero.
        for (int i = 0; i < rows * std::max(0, sizes.at(section.m_columns)); ++i) {
            const int column = i % sizes.at(section.m_columns);
            // Levels of quartz and characters stay between 0 and 10, because a counter starting at
            // 100000 would be beyond what loading accepts unchanged, and the comparison byte for
            // byte would fail.
            const bool is_level =
                (section.m_rows == 6 && column == ITEM_I_LEVEL) || (section.m_columns == 12 && column == CHR_SH_LV);
            ++val;
            image.Put(is_level ? val % 11 : is_run ? val % 9000 : val, section.m_width);
        }
    }
    // These three fields are choices as well, so the running number is replaced by small values.
    // The section starts at 284, and column c lies at 284 + c * 4.
    image.Set(284 + USER_PLAYER_DIR * 4, 7);
    image.Set(284 + USER_RIDER_TYPE * 4, 2);
    image.Set(284 + USER_RIDER_DEFAULT_RIDER * 4, 1);
    // The sections end at 49100. The remaining 640 bytes are zeros.
    image.m_bytes.resize(PRIVATE_BYTES);
    return image;
}

sImage ShareImage(const Sizes& _changed = {}) {
    Sizes sizes = {{0, 50}, {1, 4}, {2, 6}, {3, 4}, {4, 3}, {10, 20}, {11, 10}, {12, 1000}, {13, 10}, {14, 30}};
    // Changes the words of the size table only. The sections below keep their usual lengths, so a
    // changed size contradicts the content on purpose.
    for (const auto& [word, size] : _changed) sizes[word] = size;
    sImage image;
    image.Put(7, 4);
    for (int word = 0; word < 20; ++word) image.Put(sizes.contains(word) ? sizes.at(word) : 1000 + word, 4);
    int val = 0;
    const auto put_all = [&](int cnt, int width) {
        for (int i = 0; i < cnt; ++i) image.Put(++val, width);
    };
    // 50 settings and 4 slots with 6 values each, in four bytes. The settings start at 84, behind
    // the header of 4 + 20 * 4 bytes, and the slots at 84 + 200 = 284.
    put_all(50 + 4 * 6, 4);
    // Most settings are choices, and so may be a new one in a free column.
    for (int column = 0; column < SYS_DATA_SIZE; ++column) {
        constexpr int AMOUNTS[] = {SYS_BGM_VOLUME, SYS_SE_VOLUME, SYS_MINIMAP_ALPHA, SYS_PAD_ALPHA, SYS_BILL_POINT};
        // Columns that are no amounts get 0 or 1 by turns, overwriting the running number, since a
        // choice has few values.
        if (std::ranges::count(AMOUNTS, column) == 0) image.Set(84 + column * 4, column % 2);
    }
    put_all(4 * 4 * 3, 2);
    // 16 names, for 4 slots with 4 characters each, of 0, 3, 6 up to 45 bytes. Name 6 belongs to
    // slot 1, character 2, and consists of 18 times the letter g. Different lengths show whether
    // the reader finds each name behind the one before it.
    for (int i = 0; i < 16; ++i) image.Put(std::string(i * 3, static_cast<char>('a' + i)));
    put_all(20, 4);
    put_all(30 * 10 + 1000 * 10, 2);
    image.m_bytes.resize(SHARE_BYTES);
    return image;
}

using eKind = SaveDataManager::eItem_Type;

}  // namespace

TEST_F(SaveFixture, PrivateFileIsReadAndWrittenByteForByte) {
    const sImage image = PrivateImage();
    WriteFile(2, image.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    // Nothing has changed since loading, so the state must give the same bytes again, including
    // the words without a meaning and the zeros at the end.
    EXPECT_EQ(Image(), image.m_bytes);

    // Equal bytes alone would not show that a field is read from the right place. Most entries
    // therefore take the last row of a section: weapon 99 lies at 664 + 99 * 40, and its second
    // column 4 bytes further on.
    const struct {
        const char* m_what;
        int m_offset, m_width, m_val;
    } VALUES[] = {
        {"gold", 284 + 2 * 4, 4, save_m.User_GetGold()},
        {"event flags", 484 + 44 * 4, 4, evt_m.m_ef[44]},
        {"weapons", 664 + 99 * 40 + 4, 4, save_m.Item_GetCnt(eKind::Wpn, 99)},
        {"boots", 12664 + 4, 4, save_m.Item_GetCnt(eKind::Boots, 0)},
        {"quartz", 16664 + 499 * 40 + 4, 4, save_m.Item_GetTakeID(eKind::Quartz, 499)},
        {"materials", 36664 + 99 * 40 + 4, 4, save_m.Item_GetCnt(eKind::Matl, 99)},
        {"characters", 40664 + 15 * 200, 2, static_cast<uint16_t>(save_m.Chr_GetLv(15))},
        {"experience", 43864 + 15 * 40, 4, save_m.m_chr_i[15][CHR_I_EXP]},
        {"party", 44504 + 2 * 2, 2, save_m.Party_GetChrIDSpecPos(2)},
        {"dungeon run", 45108 + 1 * 4, 4, save_m.Rogue_GetLevel()},
        {"dungeon objects", 45192 + 29 * 24 + 5 * 4, 4, save_m.Rogue_TrsrGetItemID(29)},
    };
    for (const auto& value : VALUES) EXPECT_EQ(image.At(value.m_offset, value.m_width), value.m_val) << value.m_what;
    // Checks the last word of a bit field, bit by bit. Word 19 of the chests covers the rows 608
    // to 639, where a set bit means an opened chest, hence the negation.
    for (int bit = 0; bit < 32; ++bit) {
        EXPECT_EQ(image.At(45028 + 19 * 4, 4) >> bit & 1, !save_m.Trsr_IsFree(19 * 32 + bit)) << bit;
        // Bit 0 is expected the other way round from the other 31, so the comparison with (bit ==
        // 0) flips it alone.
        EXPECT_EQ(image.At(45920 + 2 * 60, 4) >> bit & 1, save_m.Achv_CheckBit(2, bit) != (bit == 0)) << bit;
        EXPECT_EQ(image.At(46340 + 9 * 4, 4) >> bit & 1, save_m.Mnstr_IsRelease(9 * 32 + bit)) << bit;
        EXPECT_EQ(image.At(46380 + 9 * 4, 4) >> bit & 1, save_m.ChrSkl_IsLearnd(9 * 32 + bit)) << bit;
    }
}

TEST_F(SaveFixture, ShareFileIsReadAndWrittenByteForByte) {
    const sImage image = ShareImage();
    // The lengths 0, 3, 6 up to 45 add up to 3 * 120 = 360 bytes. The offsets behind the names
    // need this on top, as well as the 16 length fields of two bytes that 476 + 32 = 508 already
    // contains.
    constexpr int TEXT_BYTES = 3 * (15 * 16 / 2);
    WriteFile(0, image.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 0));
    EXPECT_EQ(Image(0), image.m_bytes);
    EXPECT_EQ(save_m.Sys_GetBgmVolume(), image.At(84 + 8 * 4, 4));
    EXPECT_EQ(save_m.Slot_GetGold(3), image.At(284 + 3 * 24 + 2 * 4, 4));
    EXPECT_EQ(save_m.Slot_GetChrLv(3, 2), image.At(380 + 3 * 24 + 2 * 6 + 2, 2));
    EXPECT_EQ(save_m.Slot_GetChrName(1, 2), std::u16string(18, u'g'));
    EXPECT_EQ(save_m.Gacha_GetResetTime(), image.At(508 + TEXT_BYTES + 4, 4));
    EXPECT_EQ(save_m.GachaTbl_GetAppearance(29), image.At(588 + TEXT_BYTES + 29 * 20, 2));
    EXPECT_EQ(save_m.GachaList_GetStock(999), image.At(1188 + TEXT_BYTES + 999 * 20, 2));
}

TEST_F(SaveFixture, SmallerFileLeavesTheRestAlone) {
    save_m.Item_Add(eKind::Quartz, 400, 1);
    save_m.m_chr_sh[3][CHR_SH_LV] = 33;
    // No quartz, two rows of materials and no characters. The sections behind them move up, so the
    // reader has to work out its positions from the size table: the materials now start at 16664,
    // where the quartz would be.
    const sImage image = PrivateImage({{6, 0}, {7, 2}, {11, 0}});
    WriteFile(2, image.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Item_GetID(eKind::Quartz, 0), 0);
    EXPECT_EQ(save_m.Item_GetCnt(eKind::Matl, 1), image.At(16664 + 40 + 4, 4));  // right behind the boots
    EXPECT_EQ(save_m.Item_GetCnt(eKind::Matl, 2), 0);
    // The file has no rows for characters, so the level set before loading stays. The party behind
    // that empty section is still read from its new place.
    EXPECT_EQ(save_m.Chr_GetLv(3), 33);
    EXPECT_EQ(save_m.Party_GetChrIDSpecPos(0), 11);
}

TEST_F(SaveFixture, DamagedFileIsRefusedAndTheGameGoesOn) {
    save_m.User_SetGold(555);
    save_m.Sys_SetTalkSpd(2);
    std::vector<uint8_t> cut_name = ShareImage().m_bytes;
    // The high byte of the first name's length. The empty name now claims 0xff00 = 65280 bytes,
    // more than the whole file of 21956 has.
    cut_name[476] = 0xff;
    const auto first = [](const sImage& image, int length) {
        return std::vector(image.m_bytes.begin(), image.m_bytes.begin() + length);
    };
    constexpr int SECTIONS_END = 49100;
    const struct {
        const char* m_what;
        int m_number;
        std::vector<uint8_t> m_bytes;
    } FILES[] = {
        {"more weapons than there can be", 2, PrivateImage({{2, 101}}).m_bytes},
        {"longer records", 2, PrivateImage({{8, 11}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}}).m_bytes},
        {"emptied", 2, {}},
        {"full of zeros", 2, std::vector<uint8_t>(PRIVATE_BYTES)},
        {"cut after a block of the disk", 2, first(PrivateImage(), 4096)},
        {"the last byte of a section is missing", 2, first(PrivateImage(), SECTIONS_END - 1)},
        {"a cut share file", 0, first(ShareImage(), 4096)},
        {"more slots than there are", 0, ShareImage({{1, 5}}).m_bytes},
        {"a name beyond the end", 0, cut_name},
    };
    for (const auto& file : FILES) {
        WriteFile(file.m_number, file.m_bytes);
        // Taken after the file has been written and before it is tried, so that a refused load
        // must leave the running game or the settings untouched, not half filled.
        const auto before = Image(file.m_number);
        EXPECT_FALSE(save_m.IsSaveDataLoadable(file.m_number)) << file.m_what;
        EXPECT_FALSE(save_m.SaveLoadProc(false, file.m_number)) << file.m_what;
        EXPECT_EQ(Image(file.m_number), before) << file.m_what;
    }
    EXPECT_FALSE(save_m.IsSaveDataLoadable(3)) << "a missing one";
    // Exactly one byte more than in the refused case above. The file may end where the last
    // section does.
    WriteFile(2, first(PrivateImage(), SECTIONS_END));
    EXPECT_TRUE(save_m.SaveLoadProc(false, 2)) << "only the tail of zeros is missing";
}

TEST_F(SaveFixture, GameWithoutAPlaceIsNotOffered) {
    load_m.Table("MAP_DATA").Resize(1);
    Row("MAP_DATA", 0, {{"id", 77}});
    const struct {
        // A game is offered only if it has begun and its map is in the table, which here has the
        // single id 77. The first case meets both conditions, and the others break one of them
        // each.
        int m_first_play, m_map;
        bool m_loadable;
    } FILES[] = {{1, 77, true}, {0, 77, false}, {1, -1, false}, {1, 78, false}};
    for (const auto& file : FILES) {
        sImage image = PrivateImage();
        image.Set(284 + USER_FIRST_PLAY * 4, file.m_first_play);
        image.Set(284 + USER_MAP_ID * 4, file.m_map);
        WriteFile(2, image.m_bytes);
        EXPECT_EQ(save_m.IsSaveDataLoadable(2), file.m_loadable) << file.m_first_play << " " << file.m_map;
    }
}

TEST_F(SaveFixture, InterruptedSaveOfARunKeepsEachRunWithItsOwnNormalGame) {
    // Reverting comes first, so that the gold goes to the normal game and not to the run left over
    // from the last call. Setup then starts a run, and saving it writes two files: 2 for the run
    // and 102 for the normal game.
    const auto save_run = [&](int gold) {
        save_m.Rogue_Revert();
        save_m.User_SetGold(gold);
        save_m.Rogue_Setup(false);
        EXPECT_TRUE(save_m.SaveLoadProc(true, 2));
        return std::pair(ReadFile(2), ReadFile(102));
    };
    const auto [old_run, old_normal] = save_run(111);
    const auto [new_run, new_normal] = save_run(222);
    // Leaves a file with the ending .new, as a save does that was stopped before the renaming.
    // Number 3 serves only to get the bytes onto the disk.
    const auto leave_unfinished = [&](int number, const std::vector<uint8_t>& bytes) {
        WriteFile(3, bytes);
        std::filesystem::rename(Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(3),
                                Files::DataFolder() / (SaveDataManager::CreateSaveDataFileName(number) + ".new"));
    };
    // In the first pass the new run is already in place and only its normal game still waits as
    // .new, so loading has to use that one and give 222. In the second pass neither file was
    // replaced, so both .new files have to be passed over and the gold is 111.
    for (const bool slot_replaced : {true, false}) {
        WriteFile(2, slot_replaced ? new_run : old_run);
        WriteFile(102, old_normal);
        if (!slot_replaced) leave_unfinished(2, new_run);
        leave_unfinished(102, new_normal);
        ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
        save_m.Rogue_Revert();
        EXPECT_EQ(save_m.User_GetGold(), slot_replaced ? 222 : 111);
    }
}

TEST_F(SaveFixture, AnyValuesInAFileCanBePlayedWith) {
    load_m.Table("QUARTZ_GROW").Resize(1);
    for (int row = 0; row < 100; ++row) {
        Row("QUARTZ", row,
            {{"level", 9}, {"need_exp", 80000}, {"effect.kind", 2}, {"effect.amount", 9}, {"growth", 0}});
        Row("RING", row, {{"effect.kind", 3}, {"effect.amount", 500}});
        Row("MATERIAL", row, {{"effect", 1 + row % 26}, {"amount", 90}, {"type", row % 8}});
    }
    for (int seed = 1; seed <= 20; ++seed) {
        Random::Seed(static_cast<uint64_t>(seed));
        for (const auto& [number, image] : {std::pair(2, PrivateImage()), std::pair(0, ShareImage())}) {
            // Small numbers lead into the tables, large ones beyond every limit.
            std::vector<uint8_t> bytes = image.m_bytes;
            // Starts behind the header, at 84 or 284, because broken sizes would have the file
            // refused, and here it has to load. In sections with two-byte fields one write covers
            // two of them.
            for (int pos = number == 0 ? 84 : 284; pos < std::ssize(bytes); pos += 4) {
                // The names with their lengths, from 476 up to 868, are left as they are. A random
                // length would make the file unreadable.
                const bool is_name = number == 0 && pos >= 476 && pos < 508 + 360;
                const int values[] = {Random::Int(0, 110), INT32_MAX, INT32_MIN, -1};
                if (!is_name) Util::ConnectWrite(values[Random::Int(0, 4)], bytes, pos, 4);
            }
            WriteFile(number, bytes);
            ASSERT_TRUE(save_m.SaveLoadProc(false, number));
        }
        // From here on the calls matter more than their results: whatever the file contained, none
        // of them may crash, hang or index beyond a table.
        for (int chr = 0; chr < 16; ++chr) {
            for (int sts = 0; sts <= 11; ++sts) save_m.Chr_Sts_GetVal(chr, static_cast<eChr_Sts>(sts));
            int level, exp;
            load_m.EXP_AddProc(save_m.Chr_GetLv(chr), level, save_m.m_chr_i[chr][CHR_I_EXP], 1000, exp, chr);
            // The cast turns a negative level into a huge number, so one comparison checks both
            // ends of 0 to 99.
            EXPECT_LE(static_cast<unsigned>(save_m.Chr_GetLv(chr)), 99u);
            save_m.Chr_Release(chr, false, true, false);
            save_m.Chr_SetEntry(chr, false);
            save_m.Party_Entry(chr, true);
        }
        // A quartz's growth is summed level by level, which would take minutes for a huge one.
        for (int p = 0; p < ITEM_QUARTZ_SIZE; ++p) ASSERT_LE(save_m.Item_GetLevel(eKind::Quartz, p), 10);
        for (int kind = 0; kind < 6; ++kind) {
            for (int p = 0; p < 100; ++p) {
                save_m.Item_GiveEXP(static_cast<eKind>(kind), p, INT32_MAX);
                save_m.Item_GetEXP(static_cast<eKind>(kind), p, true);
                save_m.Item_GetLeft(static_cast<eKind>(kind), p);
                save_m.Item_CalcFreeSpace(static_cast<eKind>(kind), kind * 100 + p);
            }
        }
        save_m.ItemEff_SetNeedUpd();
        save_m.User_AddGold(INT32_MAX);
        save_m.Qst_Upd();
        save_m.Sys_AddBillPoint(INT32_MAX);
        save_m.Gacha_CanDraw();
        save_m.Gacha_SubResetTime(1);
        save_m.Item_Release(eKind::Quartz, 0, 1);
        save_m.Item_Add(eKind::Quartz, 401, 1);
        save_m.Sys_NextMinimapSize();
        save_m.Sys_EncountAdd();
        save_m.User_SetPlayerPos(save_m.User_GetPlayerPos() + save_m.Rogue_GetStartPos());
        EXPECT_LT(static_cast<unsigned>(save_m.User_GetPlayerDir()), 8u);
        EXPECT_LT(static_cast<unsigned>(save_m.Sys_GetPadSize()), 4u);
        save_m.Rogue_AddEncCnt();
        save_m.Rogue_AddScoreEny();
        save_m.Rogue_AddEscapeCount();
        save_m.Rogue_Setup(true);
        save_m.Rogue_GetBossLv();
        save_m.Rogue_AddScoreBoss();
        // Goes from one object to the next by asking for the first one from p + 1 on, until -1
        // says that there are no more.
        for (int p = save_m.Rogue_TrsrGetCreateID(0); p != -1; p = save_m.Rogue_TrsrGetCreateID(p + 1)) {
            save_m.Rogue_TrsrGetItemID(p);
        }
        // What the calls above have made of the values must be fit for saving and loading again,
        // both inside the run and, after Rogue_Revert, as a normal game.
        EXPECT_TRUE(save_m.SaveLoadProc(true, 2));
        EXPECT_TRUE(save_m.SaveLoadProc(false, 2));
        save_m.Rogue_Revert();
        EXPECT_TRUE(save_m.SaveLoadProc(true, 3));
    }
}

TEST_F(SaveFixture, DamagedRunHasAFloorAndLeadsBackToALoadableGame) {
    load_m.Table("FLOOR.areas").Resize(2);
    load_m.Table("MAP_DATA").Resize(1);
    sImage run = PrivateImage(), normal_game = PrivateImage();
    run.Set(45108 + ROUGE_ENABLE * 4, 1);
    // With two areas the valid indexes are 0 and 1, so 2 is just beyond the end, and the tile set
    // is negative. Both have to be read as 0.
    run.Set(45108 + ROUGE_AREA_ID * 4, 2);
    run.Set(45108 + ROUGE_TILE_ID * 4, -7);
    // The normal game behind the run has not begun, and such a game would not be offered. After
    // the return it must still give a file that can be loaded.
    normal_game.Set(284 + USER_FIRST_PLAY * 4, 0);
    normal_game.Set(284 + USER_MAP_ID * 4, 0);
    WriteFile(2, run.m_bytes);
    WriteFile(102, normal_game.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Rogue_GetTileSetID(), 0);
    EXPECT_EQ(save_m.Rogue_GetMapRangeID(), 0);
    save_m.Rogue_Revert();
    ASSERT_TRUE(save_m.SaveLoadProc(true, 3));
    EXPECT_TRUE(save_m.IsSaveDataLoadable(3));
}

TEST_F(SaveFixture, WhatTheTablesNoLongerHaveIsGone) {
    for (const int row : {10, 11}) save_m.Item_Add(eKind::Wpn, row, 1);
    save_m.Chr_SetEqp(0, 0, 10);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    // A limit of 0 counts as a weapon that no longer exists. The change comes after saving, so
    // loading has to drop row 10 from the bag and from the hand of character 0, while row 11
    // stays.
    Row("WEAPON", 10, {{"limit", 0}});
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Item_GetCnt(eKind::Wpn, 10), 0);
    EXPECT_EQ(save_m.Chr_Eqp_GetWpn(0), -1);
    EXPECT_EQ(save_m.Item_GetCnt(eKind::Wpn, 11), 1);
}

TEST_F(SaveFixture, DamagedPartyHasNobodyWhoDoesNotExist) {
    sImage image = PrivateImage();
    // The high byte of the first id, which turns 11 into 0x7f0b = 32523. Only this position
    // becomes empty, and the next one keeps its 10.
    image.m_bytes[44504] = 0x7f;
    WriteFile(2, image.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Party_GetChrIDSpecPos(0), -1);
    EXPECT_EQ(save_m.Party_GetChrIDSpecPos(1), 10);

    // All twelve ids become 0x7f7f. With nobody valid left, character 0 takes the first position.
    std::fill_n(image.m_bytes.begin() + 44504, 12 * 2, uint8_t{0x7f});
    WriteFile(2, image.m_bytes);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Party_GetChrIDSpecPos(0), 0) << "somebody has to lead";
}

TEST_F(SaveFixture, SaveDescribesItsSlot) {
    evt_m.ms_EV_EF_ON(450);
    save_m.User_SetGold(1234);
    save_m.User_SetPlayTime(60);
    save_m.User_SetMapID(5);
    for (const int id : {1, 2, 3, 4}) save_m.Chr_SetEntry(id, false);
    save_m.Party_Release(0, true);
    // Position 1 stays empty and position 3 does not fight. The summary closes these gaps and
    // lists 3, 1 and 2, then -1 for the place left over.
    save_m.Party_EntryByPos(0, 3);
    save_m.Party_EntryByPos(2, 1);
    save_m.Party_EntryByPos(3, 4);  // does not fight
    save_m.Party_EntryByPos(4, 2);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 3));
    // A saved file always has its full length, with the zeros at the end.
    EXPECT_EQ(std::filesystem::file_size(Files::DataFolder() / "SD_PRIVATE_3.sav"), PRIVATE_BYTES);

    EXPECT_TRUE(save_m.Slot_IsExist(2, true));
    EXPECT_EQ(save_m.Slot_GetGold(2), 1234);
    EXPECT_EQ(save_m.Slot_GetPlayTime(2), 60);
    EXPECT_EQ(save_m.Slot_GetMapID(2), 5);
    EXPECT_TRUE(save_m.Slot_IsClearData(2));
    EXPECT_THAT((std::array{save_m.Slot_GetChrID(2, 0), save_m.Slot_GetChrID(2, 1), save_m.Slot_GetChrID(2, 2),
                            save_m.Slot_GetChrID(2, 3)}),
                testing::ElementsAre(3, 1, 2, -1));
    // 48 bytes of Shift_JIS, and no half character
    EXPECT_EQ(save_m.Slot_GetChrName(2, 0), u"a" + std::u16string(23, u'あ'));
    EXPECT_FALSE(save_m.Slot_IsExist(1, true));
}

TEST_F(SaveFixture, FailedSaveChangesNothing) {
    save_m.User_SetGold(100);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    const auto old_file = ReadFile(2);
    save_m.User_SetGold(200);
    {
        // Saving to file 2 fails as long as this object lives. The inner block ends it before the
        // old file is read again.
        const Blocked blocked(2);
        const auto share = Image(0), game = Image();
        EXPECT_FALSE(save_m.SaveLoadProc(true, 2));
        EXPECT_EQ(Image(0), share);
        EXPECT_EQ(Image(), game);
        // Still the gold of the successful save. The 200 must not reach the summary when the file
        // was not written.
        EXPECT_EQ(save_m.Slot_GetGold(1), 100);
    }
    EXPECT_EQ(ReadFile(2), old_file);
}

TEST_F(SaveFixture, GamesSurviveTheLossOfTheShareFile) {
    save_m.User_SetGold(77);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 4));
    save_m.User_SetGold(88);
    save_m.Share_AllInitialize();
    const auto game = Image();
    EXPECT_TRUE(save_m.Slot_IsExist(3, true));
    // 77 comes from the file, whereas the running game already has 88. The summary is made from
    // the file without loading it into the game, which the next check confirms.
    EXPECT_EQ(save_m.Slot_GetGold(3), 77);
    EXPECT_EQ(Image(), game);

    std::filesystem::remove(Files::DataFolder() / "SD_PRIVATE_4.sav");
    EXPECT_FALSE(save_m.Slot_IsExist(3, true));
}

TEST_F(SaveFixture, SummaryOfAnOverwrittenGameIsMadeAnew) {
    evt_m.ms_EV_EF_ON(450);
    save_m.User_SetPlayTime(9000);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2) && save_m.SaveLoadProc(true, 0));
    evt_m.ms_EV_EF_OFF(450);
    save_m.User_SetPlayTime(60);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));  // and the program ends before it writes the share file
    // Brings back the share file of the first save, whose summary still says 9000 and cleared. The
    // game file is newer, so asking for the slot has to read 60 from it.
    ASSERT_TRUE(save_m.SaveLoadProc(false, 0));
    EXPECT_TRUE(save_m.Slot_IsExist(1, true));
    EXPECT_EQ(save_m.Slot_GetPlayTime(1), 60);
    EXPECT_FALSE(save_m.Slot_IsClearData(1));
}

TEST_F(SaveFixture, ContinueTakesTheNewestGameWheneverTheProgramEnds) {
    load_m.Table("MAP_DATA").Resize(1);
    Row("MAP_DATA", 0, {{"id", 77}});
    save_m.Priv_IsFirstPlay();  // from now on the game has begun
    save_m.User_SetMapID(77);
    // Reads the share file from the disk without saving it first, so anything that was only in
    // memory is lost, as when the program ends suddenly.
    const auto after_a_crash = [&] {
        save_m.SaveLoadProc(false, 0);
        return save_m.GetContinueFile();
    };
    // File 1 is saved last and has to win, which rules out a choice by the highest number. Loading
    // file 3 afterwards makes that one the game to continue.
    for (const int file : {3, 1}) {
        ASSERT_TRUE(save_m.SaveLoadProc(true, file));
        EXPECT_EQ(after_a_crash(), file);
    }
    ASSERT_TRUE(save_m.SaveLoadProc(false, 3));
    EXPECT_EQ(after_a_crash(), 3);
    const Blocked blocked(1);
    EXPECT_FALSE(save_m.SaveLoadProc(true, 1));
    EXPECT_EQ(after_a_crash(), 3) << "the autosave is older";
}

TEST_F(SaveFixture, AutosaveObeysItsFlag) {
    int begun = 0, told = 0;
    save_m.m_auto_begin.Add(save_m, [&] { ++begun; });
    // Changes the game during the autosave. The map 9 has to be in the summary and in the file, so
    // these listeners must be called before anything is written.
    save_m.m_auto_private.Add(save_m, [&] {
        ++told;
        save_m.User_SetMapID(9);
    });
    // While flag 1030 is on, neither the listeners are called nor any file is written, not even
    // the share file.
    evt_m.ms_EV_EF_ON(1030);
    save_m.Auto_All(true, true);
    EXPECT_EQ(begun + told, 0);
    EXPECT_FALSE(SaveDataManager::IsSaveDataExists(1) || SaveDataManager::IsSaveDataExists(0));

    evt_m.ms_EV_EF_OFF(1030);
    save_m.Auto_All(true, true);
    EXPECT_EQ(begun, 1);
    EXPECT_EQ(told, 1);
    EXPECT_EQ(save_m.Slot_GetMapID(0), 9);
    EXPECT_EQ(ReadFile(1), Image());
    EXPECT_EQ(ReadFile(0), Image(0));
}

TEST_F(SaveFixture, FirstStartHasTheDefaults) {
    // A missing share file is no failure, as it is the normal state at the first start.
    EXPECT_TRUE(save_m.SaveLoadProc(false, 0));  // there is none
    // Answers true once and false from then on, because asking also notes that the first start is
    // over. Sys_IsMinmapSetChanged below uses up its answer in the same way.
    EXPECT_TRUE(save_m.Share_FirstPlayCheck());
    EXPECT_FALSE(save_m.Share_FirstPlayCheck());
    EXPECT_EQ(save_m.Sys_GetBgmVolume(), 70);
    EXPECT_EQ(save_m.Sys_GetPadType(), eSys_Pad::Float);
    EXPECT_EQ(save_m.Sys_GetSaveSlotP(), 1);
    EXPECT_TRUE(save_m.Sys_IsLocaleInit());
    EXPECT_FALSE(save_m.Sys_IsLowMode());
    EXPECT_TRUE(save_m.Sys_IsMinmapSetChanged());
    EXPECT_FALSE(save_m.Sys_IsMinmapSetChanged());
    save_m.Sys_NextMinimapSize();
    save_m.Sys_NextMinimapSize();
    EXPECT_EQ(save_m.Sys_GetMinimapSize(), eSys_MinimapSize::Small);
    save_m.Sys_UseLocaleNextPlay();
    EXPECT_EQ(save_m.Sys_GetLocale(), 0);
    // The new language is only put aside here. Sys_UseLocaleNextPlay takes it over, and without
    // one put aside it has left the language at 0.
    save_m.Sys_SetLocaleNextPlay(true, 1);
    save_m.Sys_UseLocaleNextPlay();
    EXPECT_EQ(save_m.Sys_GetLocale(), 1);
    for (int slot = 0; slot < SLOT_LENGTH; ++slot) EXPECT_FALSE(save_m.Slot_IsExist(slot, true));
}
