/*
 * Checks that the bytes of the master scripts reach the right rows and columns. Load turns a line
 * of words into a script, writes its files into the data folder and lets the tables read it; the
 * tests then ask the getters. Many of the values count upwards along the row, so a column that is
 * missing, doubled or of the wrong width shows up as a neighbour's number. Broken input is
 * expected to cost a log line and some rows, while the rest stays readable. A fixture starts with
 * empty tables, so the sample is loaded only where a test asks for it.
 */
#include <sstream>

#include "app/locale/LocaleManager.h"
#include "battle/rules/BattleEnums.h"
#include "gamedata/EventFileWriter.h"
#include "masterdata/MasterFixture.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

/// Loads tables from bytes that the test writes itself, so that a column in the wrong place shows.
class MasterLoadingTest : public MasterFixture {
protected:
    /// One script of the master file. "h5" is a number of 16 bits, "i5" one of 32, "B1" a byte, "Sname" a text.
    void Load(const std::string& script, const std::string& code) {
        EventFileWriter writer("ev_data");
        EventScript event = {.Name = script, .Blocks = {}, .Code = {}};
        // Words are split at white space, so a text in a script can't contain a blank.
        std::istringstream words(code);
        for (std::string word; words >> word;) {
            const std::string value = word.substr(1);
            if (word[0] == 'S') {
                // The text itself goes to the writer, and the script holds only a 16-bit reference
                // to it.
                event.Put(writer.Text(value), 2);
            } else {
                // Any letter other than S, i and B means 16 bits. The width matters as much as the
                // value, since the reader takes the bytes one after another.
                event.Put(std::stoi(value), word[0] == 'i' ? 4 : word[0] == 'B' ? 1 : 2);
            }
        }
        // Closes the script, so the test strings leave this word out.
        event.Put(1, 2);
        writer.Add(event);
        for (const auto& [name, bytes] : writer.Files()) Data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
        Tables.FileRead(std::u16string(script.begin(), script.end()));
        // A reader that takes too few or too many bytes misses the closing word, and the script
        // would still count as playing.
        EXPECT_EQ(Events.GetPlayingCnt(), 0) << "the reading went wrong before the script's end";
    }
};

TEST_F(MasterLoadingTest, TheSampleGameFillsEveryTableInTheSequenceOfTheStart) {
    // The number of times that the loading stopped on its way. It changes when a step joins or
    // leaves the sequence of the start.
    EXPECT_EQ(LoadSample(), 43);
    EXPECT_THAT(Log::Lines(), IsEmpty());
    for (const MasterTable& table : Tables.AllTables()) {
        EXPECT_GT(table.Length(), 0) << table.Schema().File << " " << table.Schema().Block;
    }
    EXPECT_EQ(Tables.Chr_GetName(0), u"アキ");
}

TEST_F(MasterLoadingTest, TextsAreThoseOfTheLanguageAtTheStart) {
    LocaleManager::m_now_language = eLocaleLanguage::EN;
    LoadSample();
    // Switched back before the names are read: the texts were chosen while loading, so the getters
    // still give the English ones.
    LocaleManager::m_now_language = eLocaleLanguage::JP;
    EXPECT_EQ(Tables.Chr_GetName(0), u"Aki");
    EXPECT_EQ(Tables.Mnstr_GetFlavor(0),
              u"Morning dew that caught cold and walked off.\nIt grows sleepy when the sun is high.");
}

TEST_F(MasterLoadingTest, AMissingScriptCostsALineAndAnEmptyTable) {
    // The common form of a table: its number 513, the count of rows, the rows with their key in
    // front, and -1 as the end. Here level 1 needs 100 and level 2 needs 200.
    Load("EXP", "h513 h2 h1 i100 h3 h2 h2 i200 h4 h2 h-1");
    // No such file was written. The miss is logged once, the getters answer with 0 and an empty
    // text, and the table read before keeps its rows.
    Tables.FileRead(u"SKILL");
    EXPECT_THAT(Log::Lines(), ElementsAre(HasSubstr("SKILL")));
    EXPECT_EQ(Tables.Skl_GetLength(), 0);
    EXPECT_EQ(Tables.Skl_GetName(3), u"");
    EXPECT_EQ(Tables.EXP_GetNextNeedVal(2, -1), 200);
}

TEST_F(MasterLoadingTest, KeyedRowsComeInAnyOrderAndThoseOutsideTheCountAreDropped) {
    // The count is 3, so keys 0 to 2 fit and 7 doesn't. The three values of row 7 must still be
    // read past, or row 0 behind it would be lost. Row 1 isn't given and stays 0.
    Load("ACT_FLG", "h501 h3 h2 h21 h22 h23 h7 h71 h72 h73 h0 h1 h2 h3 h-1");
    EXPECT_EQ(Tables.ActFlg_GetFlgVal(0), 3);
    EXPECT_EQ(Tables.ActFlg_GetFlgVal(1), 0);
    EXPECT_EQ(Tables.ActFlg_GetFlgVal(2), 23);
    EXPECT_EQ(Tables.ActFlg_GetFlgVal(7), 0);
    EXPECT_THAT(Log::Lines(), ElementsAre(HasSubstr("ACT_FLG")));
}

TEST_F(MasterLoadingTest, RowsInOrderMayBeFewerThanTheirCount) {
    // The -1 stands where the second of three rows would begin and ends the table. The two rows
    // left over hold zeros, which is why asking for 0 finds something. The range is stored in
    // hundredths: 250 is 2.5.
    Load("LIGHT", "h527 h3 h8 h5 h1 h2 h0 h9 h9 h9 i250 i1 h-1");
    EXPECT_TRUE(Tables.Light_CheckEnable(5));
    EXPECT_TRUE(Tables.Light_CheckEnable(0)) << "the two rows that are not given";
    EXPECT_FLOAT_EQ(Tables.Light_GetRange(8), 2.5f);
}

TEST_F(MasterLoadingTest, TheValueBehindCountedRowsBelongsToThem) {
    // One script may hold several tables. The 999 behind the only row of TIPS belongs to that
    // table; left unread, it would be taken for the number of the next table, and EXP behind it
    // would not be found.
    Load("TIPS", "h536 h1 h0 h5 Sfirst h999 h513 h1 h1 i70 h1 h1 h-1");
    EXPECT_EQ(Tables.TIPS_GetText(), u"first");
    EXPECT_EQ(Tables.EXP_GetNextNeedVal(1, -1), 70);
}

TEST_F(MasterLoadingTest, ATableThatEndsTooEarlyKeepsWhatItHas) {
    // The words stop without the closing -1. The first row stays usable, and the log names the
    // script.
    Load("ACT_CHR", "h500 h2 h4 h0 h1 h12 h5 h3 h4 h0");
    EXPECT_EQ(Tables.ActChr_GetSklID(0), 12);
    EXPECT_THAT(Log::Lines(), testing::Contains(HasSubstr("ACT_CHR")));
}

TEST_F(MasterLoadingTest, SkillsHaveTheirColumnsInPlace) {
    // The columns in file order. Values that end up in an enum are small; the others mostly carry
    // their position. The numbers from 100038 on don't fit into 16 bits, so they also prove the
    // width of their columns.
    Load("SKILL",
         "h519 h1 h0 Sname h1 h2 h3 h4 h50 h6 h7 h8 h9 h10 h11 h3 h13 h20 h2 h16 h17 h1 h19 B1 "
         "h14 h6 h3 h33 h34 h2 h36 h37 i100038 i39 i40 h41 h42 "  // condition value before condition target
         "h15 h7 h5 h53 h54 h1 h56 h57 i100058 i59 i60 h61 h62 "
         "h70 h2 h71 h0 h150 B1 h74 h2 h-1 B0 "
         "h80 h81 h82 B1 h83 Stext Sspecial h84 h85 S% B1 B0 B1 h6 h1050 h-1");
    const LoadDataManager& t = Tables;
    EXPECT_THAT((std::vector{t.Skl_GetSP(0), int(t.Skl_GetUseFlg(0)), t.Skl_GetUseFlgVal(0), int(t.Skl_GetType(0)),
                             int(t.Skl_GetCalc(0)), t.Skl_GetVal(0, 0), t.Skl_GetVal(0, 1), t.Skl_GetVal(0, 2)}),
                ElementsAre(1, 2, 3, 4, 50, 6, 7, 8));
    EXPECT_THAT(
        (std::vector{t.Skl_GetPowSts(0), t.Skl_GetPowStsVal(0), t.Skl_GetHit(0), int(t.Skl_GetElem(0)),
                     t.Skl_GetHitRate(0), int(t.Skl_GetRange(0)), int(t.Skl_GetPent(0)), int(t.Skl_GetPentFlg(0)),
                     t.Skl_GetPentFlgVal(0), int(t.Skl_IsPentFlgSelf(0)), t.Skl_GetCR(0)}),
        ElementsAre(9, 10, 11, 3, 13, 20, 2, 16, 17, 1, 19));
    for (const int slot : {0, 1}) {
        // The second effect holds the numbers of the first plus 20, so a mix-up of the slots
        // shows: 33 and 53 are the same column. The enum columns differ by less and are compared
        // on their own above.
        const int first = 20 * slot;
        EXPECT_THAT((std::vector{int(t.Skl_Eff_GetType(0, slot)), int(t.Skl_Eff_GetTgtProc(0, slot)),
                                 int(t.Skl_Eff_GetFlg(0, slot)), int(t.Skl_Eff_GetTgtType(0, slot))}),
                    ElementsAre(14 + slot, 6 + slot, 3 + 2 * slot, 2 - slot));
        EXPECT_THAT((std::vector{t.Skl_Eff_GetFlgVal(0, slot), int(t.Skl_Eff_GetTgtFlg(0, slot)),
                                 t.Skl_Eff_GetRate(0, slot), t.Skl_Eff_GetTurn(0, slot), t.Skl_Eff_GetVal(0, slot, 0),
                                 t.Skl_Eff_GetVal(0, slot, 1), t.Skl_Eff_GetVal(0, slot, 2),
                                 t.Skl_Eff_GetPowerSts(0, slot), t.Skl_Eff_GetPowerStsVal(0, slot)}),
                    ElementsAre(first + 33, first + 34, first + 36, first + 37, first + 100038, first + 39, first + 40,
                                first + 41, first + 42));
    }
    EXPECT_THAT((std::vector{t.Skl_GetEffID(0), t.Skl_Eff_GetEffID(0, 0), t.Skl_Eff_GetEffID(0, 1),
                             t.Skl_GetDeriveID(0), int(t.Skl_GetDeriveFlg(0)), t.Skl_GetDeriveFlgVal(0),
                             t.Skl_GetIcon(0), t.Skl_Get_MotionID(0), t.Skl_GetBlackOutRate(0)}),
                ElementsAre(70, 71, 74, 80, 81, 82, 83, 6, 1050));
    // The drawing columns hold numbers, not yes or no: 2 reads as true and 0 as false.
    EXPECT_THAT((std::vector{t.Skl_IsEffOneDraw_Target(0), t.Skl_Eff_IsEffOneDraw(0, 0), t.Skl_Eff_IsEffOneDraw(0, 1),
                             t.Skl_Eff_IsMissShot(0, 0), t.Skl_Eff_IsMissShot(0, 1), t.Skl_IsDodgeDisable(0),
                             t.Skl_IsDeriveShowText(0), t.Skl_IsAddEffHit(0), t.Skl_IsDeriveResetTgt(0),
                             t.Skl_IsAlyAutoUse(0)}),
                ElementsAre(true, false, true, true, false, true, true, true, false, true));
    EXPECT_FLOAT_EQ(t.Skl_Eff_GetDelay(0, 0), 1.5f);
    // Delays are hundredths of a second, so 150 is 1.5, but -1 is a mark of its own and isn't
    // divided.
    EXPECT_FLOAT_EQ(t.Skl_Eff_GetDelay(0, 1), -1);
    EXPECT_FLOAT_EQ(t.Skl_GetDeriveDelayTime(0), 0.84f);
    // The text shown is put together from the number 85 and the unit behind it.
    EXPECT_EQ(t.Skl_GetViewText(0), u"85%");
}

TEST_F(MasterLoadingTest, EnemiesHaveTheirColumnsInPlace) {
    // The last words are three actions, each with flag, skill, target and priority: 1 130 3 1,
    // then 2 131 4 5, then 3 132 5 5. Sorting by falling priority gives 131, 132, 130, and the
    // flag 2 and target 4 have to move along with skill 131.
    Load("ENEMY",
         "h511 h1 h0 h1 h2 Sname h3 h11 h12 h13 h14 h15 h16 h17 h18 i100001 i22 i23 i24 h25 h26 h27 h28 "
         "h600 h32 h33 h34 h35 B1 h37 h38 i100039 i40 h51 h52 h53 h54 h55 h56 h57 h58 h59 h60 h61 h62 h63 "
         "h70 h71 h72 h73 h74 h80 h81 h82 h83 h84 h-1 h0 h0 h0 h0 h90 h91 h92 h93 h94 h101 h102 h103 h104 h105 "
         "Senemy_x i250 i-50 h150 h2 h3 h4 h5 h6 B1 B0 h119 h1 h130 h3 h1 h2 h131 h4 h5 h3 h132 h5 h5 h-1");
    const LoadDataManager& t = Tables;
    EXPECT_THAT((std::vector{t.Eny_GetMonsterID(0), t.Eny_GetLv(0, false), int(t.Eny_GetElem(0)),
                             t.Eny_GetSts(0, eChr_Sts::HP, false, 1), t.Eny_GetSts(0, eChr_Sts::Spd, false, 1),
                             t.Eny_GetSts(0, eChr_Sts::CR, false, 1), t.Eny_GetSts(0, eChr_Sts::Dodge, false, 1),
                             t.Eny_GetExp(0), t.Eny_GetGold(0)}),
                ElementsAre(1, 2, 3, 100001, 24, 25, 28, 100039, 40));
    EXPECT_THAT(
        (std::vector{
            t.Eny_GetRst_Minus(0, Util_Game::eBuf::Debuf_Spd), t.Eny_GetRst_Minus(0, Util_Game::eBuf::Bad_Sleep),
            t.Eny_GetRst_Minus(0, Util_Game::eBuf::Bad_Heal_Block), t.Eny_GetDefSkl(0), t.Eny_GetDefMotion(0)}),
        ElementsAre(56, 57, 61, 62, 63));
    // A skill slot takes five values. Slot 2 is empty but still fills its five with -1 and zeros,
    // so slot 3 begins at 90. The motion is looked up by the skill's id: 90 finds 94, while 91 is
    // a flag in that slot and finds nothing.
    EXPECT_THAT((std::vector{t.Eny_GetSklID(0, 3), t.Eny_GetSklFlg(0, 3), t.Eny_GetSklFlgVal(0, 3),
                             t.Eny_GetSklCantUseFlg(0, 3), t.Eny_GetSklMotion(0, 90), t.Eny_GetSklMotion(0, 91),
                             t.Eny_GetPsvID(0, 4)}),
                ElementsAre(90, 91, 92, 93, 94, -1, 105));
    EXPECT_THAT((std::vector{t.Eny_GetAI(0, eBtl_AI::Guard), t.Eny_GetAI(0, eBtl_AI::Heal),
                             t.Eny_GetAI(0, eBtl_AI::Assist), t.Eny_GetAI(0, eBtl_AI::Jamming),
                             t.Eny_GetAI(0, eBtl_AI::Atk), int(t.Eny_IsBoss(0)), int(t.Eny_IsQuest(0))}),
                ElementsAre(2, 3, 4, 5, 6, 1, 0));
    // Offsets and scale are stored in hundredths, and the offsets may be negative: 250 is 2.5, -50
    // is -0.5 and 150 is 1.5.
    EXPECT_FLOAT_EQ(t.Eny_GetCorPosX(0), 2.5f);
    EXPECT_FLOAT_EQ(t.Eny_GetCorPosY(0), -0.5f);
    EXPECT_FLOAT_EQ(t.Eny_GetScale(0).x, 1.5f);
    // The actions stand by priority now; equal ones keep their order.
    EXPECT_THAT((std::vector{t.Eny_GetActSklID(0, 0), t.Eny_GetActSklID(0, 1), t.Eny_GetActSklID(0, 2),
                             t.Eny_GetActFlgID(0, 0), int(t.Eny_GetActTgt(0, 0))}),
                ElementsAre(131, 132, 130, 2, 4));
}

TEST_F(MasterLoadingTest, QuartzHaveTheirColumnsInPlace) {
    // The key of a row is the item's id, so 405 fills row 5. The count has to be large enough for
    // that row, hence 10 for a single quartz; the rows before it stay empty.
    Load("QUARTZ",
         "h523 h10 h405 h1 Sname h3 h4 h5 h1 Stype i100006 i100007 h8 h9 Sflavor Schest h10 h11 h12 h13 h14 h15 h16 "
         "h17 h18 h19 h5 h4 i100022 i100023 h3 B1 B0 h-1");
    const LoadDataManager& t = Tables;
    constexpr eItem_Type KIND = eItem_Type::Quartz;
    // Buy and sell prices are 32 bits wide, which the values above 100000 prove; the columns
    // around them have 16.
    EXPECT_THAT((std::vector{t.Item_GetAlbum(KIND, 5), int(t.Quartz_GetElem(5)), t.Item_GetVal(KIND, 5),
                             t.Item_GetCategory(KIND, 5), int(t.Quartz_GetType(5)), t.Item_GetBuy(KIND, 5),
                             t.Item_GetSell(KIND, 5), t.Item_GetLimit(KIND, 5), t.Item_GetIcon(KIND, 5),
                             t.Item_GetSort(KIND, 5, 0), t.Item_GetSort(KIND, 5, 1)}),
                ElementsAre(1, 3, 4, 5, 1, 100006, 100007, 9, 10, 11, 12));
    EXPECT_THAT((std::vector{t.Quartz_GetSkillID(5, 0), t.Item_GetEff_Type(KIND, 5, 0), t.Item_GetEff_Val(KIND, 5, 0),
                             t.Quartz_GetSkillID(5, 1), t.Item_GetEff_Type(KIND, 5, 1), t.Item_GetEff_Val(KIND, 5, 1),
                             t.Quartz_GetItemGrow(5), t.Quartz_GetMaxLevel(5), t.Quartz_GetRarity(5),
                             t.Quartz_GetNeedEXP(5), t.Quartz_GetGetEXP(5), int(t.Quartz_GetGetPlace(5)),
                             int(t.Quartz_IsDefaultLock(5)), int(t.Quartz_IsUnique(5))}),
                ElementsAre(13, 14, 15, 16, 17, 18, 19, 5, 4, 100022, 100023, 3, 1, 0));
}

TEST_F(MasterLoadingTest, EncounterAreasHaveTheirColumnsInPlace) {
    // Behind 16 come five drops of four values each: item, minimum, maximum and rate. Slots 2 and
    // 3 are empty as -1 and three zeros, so slot 4 is reached only if empty slots are read in
    // full.
    Load("ENC_LIST",
         "h509 h1 h1 h2 h1 h4 h5 h6 h7 h8 h9 h10 h11 h-1 h0 h-1 h0 h16 h21 h22 h23 h24 h31 h32 h33 h34 h-1 h0 h0 h0 "
         "h-1 h0 h0 h0 h51 h52 h53 h54 h-1");
    const LoadDataManager& t = Tables;
    EXPECT_THAT((std::vector{t.Encnt_List_GetCtrlID(1, 0), t.Encnt_List_GetTblID(0), int(t.Encnt_List_GetType(0)),
                             t.Encnt_List_GetBtlBg(0), t.Encnt_List_GetDisableFlg(0, 0),
                             t.Encnt_List_GetDisableFlg(0, 2), t.Encnt_List_GetMenuBG(0)}),
                ElementsAre(0, 2, 1, 8, 9, 11, 16));
    EXPECT_THAT((std::vector{t.Encnt_List_GetDropItem(0, 4), t.Encnt_List_GetDropMin(0, 4),
                             t.Encnt_List_GetDropMax(0, 4), t.Encnt_List_GetDropRate(0, 4)}),
                ElementsAre(51, 52, 53, 54));
    // The rectangle is 4, 5, 6, 7 in cells of 0.24, so its third value is the width.
    EXPECT_NEAR(t.Encnt_List_GetRect(0).width, 6 * 0.24f, 1e-5f);
}

TEST_F(MasterLoadingTest, FloorsHaveTheirSectionsAndColumnsInPlace) {
    // An empty section: no rows, then the end mark. The sections of this script close with -9999
    // instead of -1.
    const std::string none = " h0 h-9999";
    // The sections have no names and are told apart by their order alone, so the empty ones must
    // be there too; one left out would shift what follows. The limit of encounters, 9, is the last
    // of the three values behind the final section, so it comes out right only if the sections
    // before it were read to their ends.
    Load("ACCESSORY", "h540 h1 h1 h7 h8 h-9999 h1 h0 h21 h22 h23 h24 h-9999" + none + none +
                          " h1 h0 h3 h50 B1 B0 h10 h20 h-9999" + none + none + none + none + none + none +
                          " h1 h1 h4 h6 h30 h20 h-9999 h2 h3 h9");
    const LoadDataManager& t = Tables;
    EXPECT_THAT((std::vector{t.Rogue_GetEnyLevel(1), t.Rogue_GetBossLevel(1), t.Rogue_GetBossTbl(0),
                             t.Rogue_GetEnyTbl(0), t.Rogue_GetMapID(0), t.Rogue_GetMinRoom(0), t.Rogue_GetMaxRoom(0),
                             t.Rogue_GetWidth(0), t.Rogue_GetHeight(0), t.Rogue_GetEncntLimit()}),
                ElementsAre(7, 8, 21, 22, 24, 4, 6, 30, 20, 9));
    EXPECT_THAT(Log::Lines(), IsEmpty());
}

}  // namespace
