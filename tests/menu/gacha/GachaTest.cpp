/*
 * Plays the draw from a box of prizes with a box of its own, so that stocks and rates are known
 * numbers. FillBox replaces the table while the game is being prepared, Start adds a save folder
 * and 1100 points, and LeaveInBox narrows the box down until the outcome of a draw is certain. The
 * tests follow the question, the staging and the results, and then read points, box and items from
 * memory or from the save files. Points and box are kept in the shared file, the items in the
 * files of the game.
 */
#include "app/base/ConstantName.h"
#include "effects/FadeManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "menu/gacha/MenuGachaCtrl_Ext.h"
#include "platform/asset/Template.h"

namespace {

using testing::HasSubstr;
using enum eItem_Type;

constexpr const char *DRAW_ONCE = "hk_main/draw_once", *DRAW_MAX = "hk_main/draw_max";
constexpr const char *PRIZE = "staging/prize_root/window", *RESULTS = "results/window";
constexpr const char* LIST = "box_list/window/list/view/content";
// Count is how many pieces one draw gives, and Stock is how many draws the entry has. The item
// numbers are those that Give takes, so 405 is row 5 of the quartz and 600 is row 0 of the
// materials.
struct Prize {
    int Item, Count, Stock, Rank;
};
/// The only box of these tests, whatever the sample game has in its own.
constexpr Prize BOX[] = {{405, 1, 1, 5}, {414, 1, 1, 5}, {427, 1, 1, 5}, {401, 1, 2, 3}, {415, 1, 2, 4},
                         {428, 1, 2, 4}, {408, 1, 2, 3}, {410, 1, 1, 3}, {418, 1, 1, 3}, {202, 1, 2, 3},
                         {404, 1, 4, 2}, {424, 1, 3, 2}, {629, 4, 6, 2}, {600, 3, 14, 1}};
// The sum of all stocks in BOX. It is written by hand and has to be changed together with the
// table.
constexpr int FULL_STOCK = 42, ENTRIES = std::size(BOX);
// Positions in BOX, not item numbers. They shift if a row is put in before them.
constexpr int ENTRY_LIMITED_QUARTZ = 0, ENTRY_RING = 9, ENTRY_THREE_MATERIALS = 13;

void FillBox() {
    LoadDataManager& data = *LoadDataManager::Instance();
    MasterTable& prizes = data.Table("GACHA");
    prizes.Resize(ENTRIES);
    for (int row = 0; row < ENTRIES; ++row) {
        prizes.Set(row, "box", 0);
        prizes.Set(row, "item", BOX[row].Item);
        prizes.Set(row, "count", BOX[row].Count);
        prizes.Set(row, "stock", BOX[row].Stock);
        prizes.Set(row, "rank", BOX[row].Rank);
    }
    // Comes after the loop, so that it works on the finished rows.
    data.Prepare(prizes);
}

class GachaTest : public MenuFixture {
protected:
    void SetUp() override { Start({}); }
    // Ends the game before m_saves is destroyed, which would otherwise happen first, as members of
    // a derived class go before those of its base.
    void TearDown() override { m_play.reset(); }
    void Start(PlayOptions program) {
        GameOptions game = WholeParty();
        game.Flags.push_back(ConstantName::FLG_WINA_JOIN);
        game.Prepare = FillBox;
        program.Save = m_saves.Root();
        Begin(program, game);
        // Both calls need the running game and so come after Begin. 1100 points pay for one draw
        // of eleven at 1,000 and one single draw at 100.
        Save().Gacha_SetRandomTbl(0);
        SetPoints(1100);
    }
    void OpenGacha() {
        Open();
        for (const Key key : {Key::Down, Key::Down, Key::Down, Key::Circle}) Push(key);
        ASSERT_EQ(Menu().GetState(), eMenu::Gacha);
        // The screen opens out of a fade, and the tests go on when that has ended.
        m_play->WaitFor("the lights", [] { return FadeManager::Instance()->GetRange() == 0; });
        Settle();
    }
    static void SetPoints(int points) {
        // Spends whatever is there before adding, so the result is exactly the given number
        // whatever a test did before.
        Save().Sys_UseBillPoint(Save().Sys_GetBillPoint());
        Save().Sys_AddBillPoint(points);
    }
    /// Takes everything out of the box but so many units of some entries.
    static void LeaveInBox(std::map<int, int> stocks) {
        // Starts from a full box, since the loop can only take units out. Entries that the caller
        // doesn't name are emptied, because the map answers 0 for them. Asking for more than an
        // entry's full stock leaves it full.
        Save().GachaList_Initialize(0);
        for (int entry = 0; entry < ENTRIES; ++entry) {
            while (Save().GachaList_GetStock(entry) > stocks[entry]) Save().GachaList_SubStock(entry);
        }
    }
    void TapTheMiddle() {
        m_play->TapAt({480, 270});
        m_play->Step(3);
    }

    TestFolder m_saves;
};

TEST(GachaRate, CutsTheShareOfOneUnitBeforeMultiplying) {
    // One unit of 300 is 0.3333 %, cut to 0.333 and then multiplied by 10. In the same way 6 of 6
    // gives 6 times 16.666 and not 100. An empty box must not lead to a division by zero.
    EXPECT_EQ(MenuGachaCtrl_Ext::GetRateText(10, 300), u"3.330 %");
    EXPECT_EQ(MenuGachaCtrl_Ext::GetRateText(6, 6), u"99.996 %");
    EXPECT_EQ(MenuGachaCtrl_Ext::GetRateText(0, 0), u"0.000 %");
}

TEST_F(GachaTest, TapsLeadThroughElevenPrizesAndThePadThroughOne) {
    OpenGacha();
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    EXPECT_EQ(TextOf("top_rarity_nodes/0/stock"), "3 / 3");
    // One unit of 42 is cut to 2.380 %, and three units of the top rank are left.
    EXPECT_EQ(TextOf("top_rarity_nodes/0/rate"), "7.140 %");
    Picture("gacha_top");
    Tap(DRAW_MAX);
    EXPECT_THAT(Message(), HasSubstr("1,000ELCを使用して11回風の恵み"));
    Picture("gacha_question");
    Tap(MESSAGE_YES);
    // Points and box change as soon as the question is answered, before any prize is shown.
    EXPECT_EQ(Save().Sys_GetBillPoint(), 100);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), FULL_STOCK - 11);
    m_play->Step(36);
    Picture("gacha_effect");
    for (int prize = 0; prize < 11; ++prize) {
        ASSERT_FALSE(m_play->Shows(PRIZE));
        // The first tap ends the effect and shows the prize. The second comes too early to close
        // it, but it is remembered and closes the prize within 30 frames.
        TapTheMiddle();
        ASSERT_TRUE(m_play->Shows(PRIZE)) << prize;
        if (prize == 0) Picture("gacha_prize");
        TapTheMiddle();
        EXPECT_TRUE(m_play->Shows(PRIZE)) << "the screen flashes for whoever taps fast";
        ASSERT_TRUE(m_play->Until([&] { return !m_play->Shows(PRIZE); }, 30)) << "the tap counts later";
    }
    EXPECT_FALSE(m_play->Shows(RESULTS));
    // The results come a while after the last prize, not in the same frame.
    m_play->Step(65);
    Picture("gacha_results");
    Tap("nodes/cell_1");
    Picture("gacha_result_item");
    m_play->TapAt({900, 270});
    Settle();
    Tap("results/window/ok");
    EXPECT_EQ(TextOf("gacha/root/note/text"), "100 ELC");

    // The effect ends by itself, and the prize waits.
    for (const Key key : {Key::Left, Key::Circle, Key::Circle}) Push(key);
    ASSERT_TRUE(m_play->Until([&] { return m_play->Shows(PRIZE); }, 240));
    TapTheMiddle();
    EXPECT_TRUE(m_play->Shows(PRIZE)) << "a tap that was to skip the effect came too late";
    m_play->Step(30);
    for (const Key key : {Key::Circle, Key::Circle}) Push(key);
    EXPECT_FALSE(m_play->Shows("nodes/cell_1"));
    for (const Key key : {Key::Down, Key::Circle, Key::Cross}) Push(key);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);

    // Box and points were written with the draw.
    SetPoints(5);
    Save().GachaList_Initialize(0);
    ASSERT_TRUE(Save().SaveLoadProc(false, SaveDataManager::FILE_SHARE));
    EXPECT_EQ(Save().Sys_GetBillPoint(), 0);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), FULL_STOCK - 12);
}

TEST_F(GachaTest, RefusalsSayWhyAndChangeNothing) {
    // Gives quartz of changing kinds, 410 to 420 in turn, until no more than 10 places are free.
    // That is too few for a draw of eleven.
    for (int id = 410; Save().Item_CalcFreeSpace(Quartz, -1) > 10; id = id < 420 ? id + 1 : 410) Give(id);
    OpenGacha();
    const struct {
        int Points, Stock;
        const char *Button, *Text;
    } cases[] = {{99, 14, DRAW_ONCE, "ELCが足りません"},
                 {999, 14, DRAW_MAX, "ELCが足りません"},
                 {1000, 0, DRAW_ONCE, "在庫がありません"},
                 {1000, 10, DRAW_MAX, "在庫が不足しているため\n風の恵み"},
                 {1000, 11, DRAW_MAX, "クォーツが最大所持数"}};
    for (const auto& c : cases) {
        SetPoints(c.Points);
        LeaveInBox({{ENTRY_THREE_MATERIALS, c.Stock}});
        Tap(c.Button);
        EXPECT_THAT(Message(), HasSubstr(c.Text));
        Tap(MESSAGE_YES);
        EXPECT_EQ(Save().Sys_GetBillPoint(), c.Points);
        EXPECT_EQ(Save().GachaList_GetTotalStock(), c.Stock);
    }
}

TEST_F(GachaTest, AFailedWriteTakesTheDrawBack) {
    // Owning this quartz already means that a drawn one is sold. Since all 11 units are drawn,
    // both gold and materials would change, and both have to be taken back.
    Give(405);
    LeaveInBox({{ENTRY_LIMITED_QUARTZ, 1}, {ENTRY_THREE_MATERIALS, 10}});
    OpenGacha();
    std::filesystem::remove(m_saves.Root() / "SD_PRIVATE_1.sav");
    // A folder now has the name of the autosave. As it isn't empty, it can't simply be replaced by
    // a file, and the write fails.
    std::filesystem::create_directories(m_saves.Root() / "SD_PRIVATE_1.sav/in the way");
    const int gold = Save().User_GetGold(), materials = Save().Item_GetCnt(Matl, 0);
    Tap(DRAW_MAX);
    Tap(MESSAGE_YES);
    EXPECT_EQ(Message(), "セーブに失敗したため、抽選を取り消しました");
    EXPECT_EQ(Save().Sys_GetBillPoint(), 1100);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), 11);
    EXPECT_EQ(Save().User_GetGold(), gold);
    EXPECT_EQ(Save().Item_GetCnt(Matl, 0), materials);
    Tap(MESSAGE_YES);
    EXPECT_TRUE(m_play->Shows(DRAW_MAX));
}

TEST_F(GachaTest, ADrawGoesIntoTheGamesOwnSlotOrNowhere) {
    constexpr int SLOT = 3;
    const std::filesystem::path slot = m_saves.Root() / "SD_PRIVATE_3.sav";
    LeaveInBox({{ENTRY_THREE_MATERIALS, 10}});
    const int materials = Save().Item_GetCnt(Matl, 0);
    // Loads the file into the running game, so what was in memory before is gone after each call.
    const auto materials_in = [](int file) {
        EXPECT_TRUE(Save().SaveLoadProc(false, file));
        return Save().Item_GetCnt(Matl, 0);
    };
    // Writing to a slot makes it the game's own, and the question then warns that a draw
    // overwrites it. File 3 is called slot 2 on the screen.
    ASSERT_TRUE(Save().SaveLoadProc(true, SLOT));
    OpenGacha();
    Tap(DRAW_ONCE);
    EXPECT_THAT(Message(), HasSubstr("※セーブスロット２にも上書き"));
    Picture("gacha_question_slot");
    Tap(MESSAGE_YES);
    for (const Key key : {Key::Cross, Key::Cross}) Push(key);
    // One draw of this entry gives three pieces.
    EXPECT_EQ(materials_in(SaveDataManager::FILE_AUTO), materials + 3);
    EXPECT_EQ(materials_in(SLOT), materials + 3);

    // The autosave could be written, but must not keep a prize that was never paid for.
    std::filesystem::remove(slot);
    std::filesystem::create_directories(slot / "in the way");
    Tap(DRAW_ONCE);
    Tap(MESSAGE_YES);
    EXPECT_THAT(Message(), HasSubstr("セーブに失敗"));
    // 1100 less the one draw that succeeded. The failed one has cost neither points nor stock.
    EXPECT_EQ(Save().Sys_GetBillPoint(), 1000);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), 9);
    EXPECT_EQ(Save().Item_GetCnt(Matl, 0), materials + 3);
    // Still 3 and not 6, so the autosave holds nothing from the failed draw either.
    EXPECT_EQ(materials_in(SaveDataManager::FILE_AUTO), materials + 3);
}

TEST_F(GachaTest, WhatDoesNotFitIsSoldAndAnEmptiedBoxIsRefilled) {
    Give(405);
    LeaveInBox({{ENTRY_LIMITED_QUARTZ, 1}, {ENTRY_THREE_MATERIALS, 10}});
    const int gold = Save().User_GetGold(), materials = Save().Item_GetCnt(Matl, 0);
    OpenGacha();
    Tap(DRAW_MAX);
    EXPECT_THAT(Message(), HasSubstr("所持上限に達している"));
    Picture("gacha_warning");
    Push(Key::Circle);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), 11) << "the cursor starts on the cancelling button";
    Tap(DRAW_MAX);
    Tap(MESSAGE_YES);
    // Leaves the staging at once and goes to the results, without a tap for each prize.
    Tap("gacha/root/panel_back_btn/back_btn");

    const int sale = LoadDataManager::Instance()->Item_GetSell(Quartz, 5);
    EXPECT_EQ(Save().User_GetGold(), gold + sale);
    // Ten draws of three pieces each.
    EXPECT_EQ(Save().Item_GetCnt(Matl, 0), materials + 30);
    // The cells count draws and not pieces, so ten draws of three pieces read "x10". Which cell
    // comes first is left open.
    EXPECT_THAT((std::vector{TextOf("nodes/cell_0/count"), TextOf("nodes/cell_1/count")}),
                testing::UnorderedElementsAre("x1", "x10"));
    EXPECT_FALSE(m_play->Shows("nodes/cell_2"));
    EXPECT_TRUE(m_play->Shows("auto_sell_root"));
    for (const std::string cell : {"nodes/cell_0", "nodes/cell_1"}) {
        EXPECT_EQ(m_play->Shows(cell + "/sold"), TextOf(cell + "/count") == "x1") << cell;
    }
    Picture("gacha_results_sold");

    Push(Key::Cross);
    EXPECT_THAT(Message(), HasSubstr("自動で補充しました"));
    Push(Key::Cross);
    // The draw took the last unit, and the box is filled again when the results are closed.
    EXPECT_EQ(Save().GachaList_GetTotalStock(), FULL_STOCK);
    EXPECT_EQ(TextOf("top_rarity_nodes/0/stock"), "3 / 3");
}

TEST_F(GachaTest, AQuartzPrizeOpensItsPopupWithoutEndingTheStaging) {
    LeaveInBox({{ENTRY_LIMITED_QUARTZ, 1}});
    OpenGacha();
    Tap(DRAW_ONCE);
    Tap(MESSAGE_YES);
    TapTheMiddle();
    Picture("gacha_prize_quartz");
    TapTheMiddle();  // too soon to lead on at once
    Tap("prize_root/window/delta/item_delta/quartz/delta_root/delta_btn");
    EXPECT_TRUE(Game::Field().QuartzDelta_IsEnable());
    Picture("gacha_quartz_popup");
    Tap("quartz_delta_ctrl/panel_back_btn/back_btn");
    // Neither the early tap nor those on the popup may lead on to the next step.
    EXPECT_TRUE(m_play->Shows(PRIZE));
    for (const Key key : {Key::Cross, Key::Up, Key::Circle, Key::Triangle}) Push(key);
    EXPECT_TRUE(Game::Field().QuartzDelta_IsEnable()) << "from the results";
}

TEST_F(GachaTest, TheBoxListPutsStockFirstAndPagesFromQuartzToQuartz) {
    constexpr Vec2 BESIDE_MESSAGE = {60, 300};
    // Leaves 1 + 2 + 1 + 4 = 8 units. Entries with stock are listed first, from the highest rank
    // down, and the empty ones follow, again from the highest rank. The materials have 4 of 8
    // units, so their rate is 50 %.
    LeaveInBox({{3, 1}, {ENTRY_RING, 2}, {10, 1}, {ENTRY_THREE_MATERIALS, 4}});
    OpenGacha();
    Tap("hk_main/contents");
    const std::vector<std::string> names = Column(LIST, "name"), stocks = Column(LIST, "value");
    EXPECT_THAT(std::vector(stocks.begin(), stocks.begin() + 5),
                testing::ElementsAre("1 / 2", "2 / 2", "1 / 4", "4 / 14", "0 / 1"));
    EXPECT_THAT(names[3], testing::EndsWith(" x3"));
    EXPECT_EQ(Column(LIST, "rate")[3], "50.000 %");
    EXPECT_EQ(Column(LIST, "rate")[4], "0 %");
    EXPECT_EQ(TextOf("box_list/window/total/value"), "8 / 42");
    Picture("gacha_list");
    // The popup opens on the first entry, and R1 leads to the third, since the second is a ring.
    // The text can still be read after Cross has closed the popup.
    for (const Key key : {Key::Triangle, Key::R1, Key::Cross}) Push(key);
    EXPECT_EQ(TextOf("box_list/window/delta/item_delta/quartz/name"), names[2]);
    Tap("box_list/back_btn");

    const auto autosave_time = [&] { return last_write_time(m_saves.Root() / "SD_PRIVATE_1.sav"); };
    // A refill concerns the shared file alone, so the time of the autosave must stay the same.
    const auto saved = autosave_time();
    Tap("hk_main/refill");
    m_play->Tap(MESSAGE_YES);
    // Question and answer use the same button, so it has to be visible in each of these frames.
    for (int frame = 0; frame < 20; ++frame, m_play->Step())
        EXPECT_TRUE(m_play->Shows(MESSAGE_YES)) << "the screen lights up between the question and the answer";
    EXPECT_EQ(autosave_time(), saved) << "nothing in the game has changed";
    EXPECT_EQ(Message(), "補充が完了しました");
    EXPECT_EQ(TextOf("top_rarity_nodes/4/stock"), "14 / 14");
    m_play->TapAt(BESIDE_MESSAGE);
    // Empties the box in memory, so that the full stock has to come from the file.
    LeaveInBox({});
    ASSERT_TRUE(Save().SaveLoadProc(false, SaveDataManager::FILE_SHARE));
    EXPECT_EQ(Save().GachaList_GetTotalStock(), FULL_STOCK);

    Tap("hk_main/about");
    EXPECT_THAT(TextOf("desc/window/panel/view/content"), HasSubstr("この風の恵みは"));
    Picture("gacha_description");
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Gacha);
}

TEST_F(GachaTest, EffectsThatCannotBeLoadedHoldNothingUp) {
    // Changed before the screen opens, so that the staging finds nothing to load. The prize must
    // then appear without a tap.
    for (int row = 409; row <= 412; ++row)
        LoadDataManager::Instance()->Table("EFFECT").Set(row, "address", u"Effects_missing");
    OpenGacha();
    Tap(DRAW_ONCE);
    Tap(MESSAGE_YES);
    EXPECT_TRUE(m_play->Shows(PRIZE));
}

class EnglishGachaTest : public GachaTest {
    void SetUp() override { Start({.Window = {960, 720}, .Language = "en"}); }
};

TEST_F(EnglishGachaTest, TheBoxListNamesItsPrizesInEnglish) {
    OpenGacha();
    Picture("gacha_en_top");
    Tap("hk_main/contents");
    // The whole name has to match, so a single Japanese character in it fails the test.
    EXPECT_THAT(Column(LIST, "name").front(), testing::MatchesRegex("[A-Za-z' ]+"));
    Picture("gacha_en_list");
    Push(Key::Cross);
    Tap(DRAW_MAX);
    Tap(MESSAGE_YES);
    m_play->Step(30);
    Picture("gacha_en_effect");
}

}  // namespace
