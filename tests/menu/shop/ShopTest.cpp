/*
 * Plays whole visits to the shop in the running game: entering through the keeper or a script,
 * choosing to buy or sell, picking a row, setting a quantity and closing. The results are read
 * from the save data, such as gold, counts and worn pieces, and from the texts on screen. Tests
 * put gold and bag in order before opening the shop, since the lists and limits are built on them.
 * Several tests repeat a visit in a loop and so rely on CloseShop to return to a free field.
 */
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "menu/common/MenuMessage.h"
#include "menu/shop/ShopScroll.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"
#include "ui/button/Btn_Default.h"

namespace {

using testing::ElementsAre;
using enum eItem_Type;

constexpr const char *LIST = "goods/list/view/content", *BACK = "shop_ctrl/root/panel_back_btn/back_btn";
constexpr const char *CONFIRM = "goods/confirm_btn", *COUNT = "check/window/counter/count_area/count";
constexpr const char* YES = "check/window/btns/yes";
constexpr int SHOP_BETTER = 1;
constexpr int IRON_SWORD = 4, SUNLIT_COAT = 3;  // the first weapon and the second armour that it sells
constexpr int FLG_KAGARI_JOINED = 507, FLG_QUEST_DEW = 522;

class ShopTest : public MenuFixture {
protected:
    // The game saves into a folder of this test's own, where Autosave can watch for its file.
    void SetUp() override { Begin({.Save = m_saves.Root()}); }

    // The script opens the shop directly, without the keeper's talk, and the wait ends once the
    // field reports it open.
    void OpenShop(int shop) {
        m_play->StartScript("EV_MAP_SHOP_ON " + std::to_string(shop));
        m_play->WaitFor("the shop", [] { return Game::Field().Shop_IsEnable(); });
        Settle();
    }
    // Three presses cover the deepest way out: quantity, list, choice. The loop stops as soon as
    // the shop is closed, so no spare Cross reaches the field, and the limit keeps a shop that
    // won't close from hanging the test.
    void CloseShop() {
        for (int step = 0; step < 3 && Game::Field().Shop_IsEnable(); ++step) Push(Key::Cross);
        m_play->WaitUntilFree();
    }
    /// Opens the list of a kind, for "buy" or "sell".
    void OpenList(const std::string& choice, eItem_Type type) {
        OpenShop(SHOP_BETTER);
        Tap("choice/" + choice);
        // The tab's name is the number of its item type, so the enum's values must match the order
        // of the tabs.
        Tap("goods/tabs/tabs/" + std::to_string(static_cast<int>(type)));
    }
    void HoldUp(int frames) {
        m_play->Axis("6thAxis", -1);
        m_play->Step(frames);
        m_play->Axis("6thAxis", 0);
        Settle();
    }
    static int Price(eItem_Type type, int row) { return LoadDataManager::Instance()->Item_GetBuy(type, row); }
    std::filesystem::path Autosave() const { return m_saves.Root() / "SD_PRIVATE_1.sav"; }

    TestFolder m_saves;
    // The game ends here because m_saves, a member of this derived class, is destroyed before the
    // base's m_play. Otherwise the game would outlive the folder that it saves into.
    void TearDown() override { m_play.reset(); }
};

TEST_F(ShopTest, TheKeeperSellsByTapsAndTheGameIsSavedAtClosing) {
    Save().User_SetGold(5000);
    m_play->Examine({17, 11});
    m_play->TalkThrough();
    Settle();
    ASSERT_TRUE(Game::Field().Shop_IsEnable());
    EXPECT_THAT(Template::EmptyReferences(m_play->Find("shop_ctrl")), testing::IsEmpty());
    EXPECT_EQ(TextOf("shop_ctrl/root/top_window/text"), "風下の里のショップ");
    Picture("shop_choice");
    // With the old file out of the way, one found later must have been written during or after
    // this visit.
    std::filesystem::remove(Autosave());

    Tap("choice/buy");
    EXPECT_FALSE(m_play->Shows("goods/tabs/tabs/0")) << "everybody has a wooden weapon already";
    Picture("shop_list");
    // The first tap only selects the row, so the quantity window must still be hidden. The second
    // tap opens it.
    Tap("goods/list/view/content/1");
    EXPECT_FALSE(m_play->Shows(YES));
    Tap("goods/list/view/content/1");
    // The count starts at 1, so two up and one down make 2.
    Tap("counter/plus");
    Tap("counter/plus");
    Tap("counter/minus");
    Picture("shop_quantity");
    const int held = Save().Item_GetCnt(Ring, 1);
    Tap(YES);
    EXPECT_EQ(Save().Item_GetCnt(Ring, 1), held + 2);
    EXPECT_EQ(Save().User_GetGold(), 5000 - 2 * Price(Ring, 1));
    EXPECT_EQ(Save().Achv_GetBitCnt(ACHV_KIND_BIT_BUY_ITEM, 100), 1);
    // The deal alone doesn't write the file; that waits until the shop is closed.
    EXPECT_FALSE(std::filesystem::exists(Autosave()));

    Tap(BACK);
    Tap(BACK);
    m_play->WaitUntilFree();
    // The remove call returns true only if the file was there, so it checks the save and clears
    // the way for the next visit at once.
    EXPECT_TRUE(std::filesystem::remove(Autosave()));
    EXPECT_TRUE(m_play->Shows("menu_btn_ctrl"));

    // A visit without a deal saves nothing.
    OpenList("buy", Wpn);
    Tap(CONFIRM);
    Tap("check/window/btns/no");
    CloseShop();
    EXPECT_FALSE(std::filesystem::exists(Autosave()));
}

TEST_F(ShopTest, TheKeeperBringsOutBetterGoodsOnceKagariHasJoined) {
    Save().User_SetGold(5000);
    Game::Events().ms_EV_EF_ON(FLG_KAGARI_JOINED);
    m_play->Examine({17, 11});
    m_play->TalkThrough();
    Settle();
    Tap("choice/buy");
    Tap("goods/tabs/tabs/2");
    Tap(CONFIRM);
    Tap(YES);
    EXPECT_EQ(Save().Item_GetCnt(Ring, 0), 1);

    // A first purchase has the field announce its news, without the place's banner.
    Game::Events().ms_EV_EF_ON(FLG_QUEST_DEW);
    CloseShop();
    // The news may take a while to appear. The further 20 frames give a wrongly shown banner time
    // to come up too.
    EXPECT_TRUE(m_play->Until([&] { return m_play->Shows("qst_ctrl"); }, 60));
    m_play->Step(20);
    EXPECT_FALSE(m_play->Shows("name_ctrl"));
    Picture("shop_news");
}

TEST_F(ShopTest, WhoeverMashesConfirmThroughTheGreetingBuysNothing) {
    Save().User_SetGold(5000);
    m_play->Examine({17, 11});
    for (int press = 0; press < 20; ++press) Push(Key::Circle);
    // If the presses had not got as far as the open shop, the unchanged gold would prove nothing.
    EXPECT_TRUE(Game::Field().Shop_IsEnable());
    EXPECT_EQ(Save().User_GetGold(), 5000);
}

TEST_F(ShopTest, TheFieldHearsNothingOfWhatIsPressedInTheShop) {
    Save().User_SetGold(5000);
    m_play->Examine({17, 11});
    m_play->TalkThrough();
    Settle();
    const Cell place = Game::LeaderCell();
    // The tap aims at a cell of the field beneath the shop, which would move the leader or start
    // an event if the field heard it.
    m_play->TapAt(Game::IconInWindow({17, 10}));
    // The keys have a second use: they end in the quantity window, whose plus button the touch
    // below needs.
    for (const Key key : {Key::Triangle, Key::Down, Key::Circle, Key::Down, Key::Circle}) Push(key);
    EXPECT_EQ(Game::Events().GetPlayingCnt(), 0);

    // A finger that stays on the plus button counts on, until it lets go.
    const Vec2 plus = {592, 270};
    m_play->Touch(TouchPhase::Began, plus);
    m_play->Step(58);
    const std::string count = TextOf(COUNT);
    // The text begins with an "x", which is cut off before the number is read. More than 4 from a
    // single touch shows that holding repeats.
    EXPECT_GT(std::stoi(count.substr(1)), 4);
    m_play->Touch(TouchPhase::Ended, plus);
    Settle();
    EXPECT_EQ(TextOf(COUNT), count);

    // Three steps back lead out of the quantity, the list and the choice.
    for (int step = 0; step < 3; ++step) {
        m_play->Back();
        Settle();
    }
    EXPECT_TRUE(Game::IsFree());
    EXPECT_EQ(Game::LeaderCell(), place);
}

TEST_F(ShopTest, TheQuantityStopsAtWhatGoldAndBagAllow) {
    // One coin less than the price of five buys four. With 95 in the bag and one worn, 96 of 99
    // are taken, which leaves room for three. Of six pieces with one worn, five can be sold.
    const struct {
        const char* Why;
        const char* Choice;
        int Gold, Held;  // of the first weapon, of which one more is worn
        const char* Most;
    } cases[] = {{"gold", "buy", 5 * Price(Wpn, IRON_SWORD) - 1, 0, "x4"},
                 {"room, with the worn piece", "buy", 99999, 95, "x3"},
                 {"the pieces that nobody wears", "sell", 0, 5, "x5"}};
    Save().Chr_SetEqp(Sample::AKI, 0, Give(IRON_SWORD));
    // Without the wooden weapon, the iron sword is the first row in the sell list too, so one
    // Circle picks it in each case.
    Save().Item_SetCnt(Wpn, 0, 0);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Why);
        Save().User_SetGold(c.Gold);
        // The count in the save includes the worn piece, hence one more than Held.
        Save().Item_SetCnt(Wpn, IRON_SWORD, c.Held + 1);
        OpenList(c.Choice, Wpn);
        Push(Key::Circle);
        // 20 frames raise the count by one step only, from x1 to x2. The longer hold then repeats
        // until the limit stops it.
        HoldUp(20);
        EXPECT_EQ(TextOf(COUNT), "x2");
        HoldUp(60);
        EXPECT_EQ(TextOf(COUNT), c.Most);
        EXPECT_FALSE(m_play->Shows("counter/plus"));
        CloseShop();
        // The visit ends without confirming, so the gold must be untouched.
        EXPECT_EQ(Save().User_GetGold(), c.Gold);
    }
}

TEST_F(ShopTest, ConfirmingWithADirectionStillHeldBuysWhatWasShown) {
    // Six neighbouring lengths let the confirming press fall at different moments between two
    // repeats.
    for (int held = 30; held < 36; ++held) {  // the direction counts again every few frames
        Save().User_SetGold(50000);
        // Starting from none, the number held afterwards is exactly the number bought.
        Save().Item_SetCnt(Wpn, IRON_SWORD, 0);
        OpenList("buy", Wpn);
        // Circle opens the quantity window and Right moves to its yes button, which the later
        // press confirms.
        for (const Key key : {Key::Circle, Key::Right}) Push(key);
        m_play->Axis("6thAxis", -1);
        m_play->Step(held);
        const std::string count = TextOf(COUNT);
        m_play->Push(Game::CIRCLE);
        Settle();
        // The direction is let go only after the purchase has settled, so it is still held while
        // the confirm is handled.
        m_play->Axis("6thAxis", 0);
        EXPECT_EQ("x" + std::to_string(Save().Item_GetCnt(Wpn, IRON_SWORD)), count) << held;
        CloseShop();
    }
}

TEST_F(ShopTest, RefusalsSayWhyAndChangeNothing) {
    // Each item is set up for one refusal below: a full stack of swords, a material that can't be
    // sold and a locked quartz. The single coin serves the armour that costs too much.
    Give(IRON_SWORD, 99);
    Give(630);
    Save().Item_SetLock(Quartz, Give(400), true);
    Save().User_SetGold(1);
    const struct {
        const char* Choice;
        eItem_Type Type;
        const char* Text;
    } cases[] = {{"buy", Wpn, "これ以上持つことが出来ません"},
                 {"buy", Armr, "お金が足りません"},
                 {"sell", Matl, "このアイテムは売却することが出来ません"},
                 {"sell", Quartz, "このアイテムはロックされているため\n売却することが出来ません"}};
    for (const auto& c : cases) {
        OpenList(c.Choice, c.Type);
        if (c.Type == Quartz) Picture("shop_locked");
        // The button already carries the refusing sound before it is pressed, so the refusal is
        // known as soon as the row is selected.
        EXPECT_EQ(m_play->Get<Btn_Default>(CONFIRM).SeName, MenuMessage::SE_REFUSED);
        Tap(CONFIRM);
        EXPECT_EQ(Message(), c.Text);
        Tap(MESSAGE_YES);
        EXPECT_FALSE(m_play->Shows(YES));
        CloseShop();
    }
    EXPECT_EQ(Save().User_GetGold(), 1);
}

TEST_F(ShopTest, SellingTheLastPieceMovesUpAndWornOnesAreKept) {
    for (const int id : {4, 5, 6}) Give(id);
    // This is the second piece of weapon 6. One is worn and one is for sale, so the sell list has
    // three rows: 4, 5 and 6.
    const int worn = Give(6);
    Save().Chr_SetEqp(Sample::AKI, 0, worn);
    Save().Item_SetCnt(Wpn, 0, 0);  // the one that Aki has put down
    Save().Chr_SetEqp(Sample::MINAMO, 4, Give(400));
    // Quartz pieces are separate entries even when they are of one kind, so the two keys tell
    // apart rows that bear the same name.
    const int kept = Give(402), sold = Give(402);
    Save().Item_AddLevel(Quartz, sold, 1);
    Save().User_SetGold(0);
    OpenShop(0);
    for (const Key key : {Key::Right, Key::Circle}) Push(key);
    const std::vector<std::string> names = Column(LIST, "name");
    ASSERT_EQ(names.size(), 3u);
    // Up wraps from the first row to the last, then Circle, Right and Circle open the window, go
    // to yes and confirm. The row vanishes with its last free piece, and the selection moves up to
    // the new last row.
    for (const Key key : {Key::Up, Key::Circle, Key::Right, Key::Circle}) Push(key);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre(names[0], names[1]));
    EXPECT_EQ(Save().Item_GetCnt(Wpn, worn), 1);
    EXPECT_EQ(TextOf("delta_ui/item_delta/weapon/name"), names[1]);
    const int gold = Save().User_GetGold();
    EXPECT_GT(gold, 0);

    // One step leads from the weapons straight to the quartz, past the kinds in between. The
    // quartz that Minamo wears isn't listed.
    Push(Key::R1);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("火の心", "火の心"));
    // Paging in the popup moves the selection along.
    for (const Key key : {Key::Triangle, Key::R1}) Push(key);
    Picture("shop_quartz_popup");
    // Closing the popup keeps the piece that it was paged to, so the sale takes the second row and
    // leaves the first alone.
    for (const Key key : {Key::Cross, Key::Circle, Key::Right, Key::Circle}) Push(key);
    EXPECT_EQ(Save().Item_GetID(Quartz, sold), -1);
    EXPECT_EQ(Save().Item_GetID(Quartz, kept), 2);
    // Id 402 is row 2 of the quartz table. The level added to the sold piece doesn't raise its
    // price.
    EXPECT_EQ(Save().User_GetGold(), gold + LoadDataManager::Instance()->Item_GetSell(Quartz, 2));

    for (const Key key : {Key::Circle, Key::Right, Key::Circle}) Push(key);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("なし"));
    EXPECT_FALSE(m_play->Shows(CONFIRM));
}

TEST_F(ShopTest, AShopWithoutGoodsShowsOneEmptyTab) {
    for (const int shop : {15, 99}) {
        OpenShop(shop);
        Tap("choice/buy");
        // The placeholder row can't be chosen, so no quantity window may open.
        Push(Key::Circle);
        EXPECT_THAT(Column(LIST, "name"), ElementsAre("なし"));
        for (const char* part : {CONFIRM, YES, "goods/tabs/tabs/1", "goods/tabs/list_arrow", "change_view_btn"}) {
            EXPECT_FALSE(m_play->Shows(part)) << part;
        }
        Picture("shop_empty");
        CloseShop();
    }
}

TEST_F(ShopTest, TheSelectionFollowsTheFrameWhateverElseIsPressed) {
    OpenList("buy", Armr);
    const ShopScroll& list = m_play->Get<ShopScroll>(LIST);
    // The pauses of 0 to 9 frames let Down arrive before, during and after the button's action. At
    // each of them the selected row and the framed row must agree.
    for (int frames = 0; frames < 10; ++frames) {  // the button acts some frames after its press
        m_play->Push(Game::SQUARE);
        m_play->Step(frames);
        m_play->Axis("6thAxis", 1);  // down
        m_play->Step();
        m_play->Axis("6thAxis", 0);
        Settle();
        EXPECT_EQ(list.GetSelectedPlace(), list.GetCursor().m_entry) << frames;
    }
}

TEST_F(ShopTest, ComparePagesGoRoundAndFollowTheSelection) {
    OpenList("buy", Armr);
    EXPECT_EQ(TextOf("change_view_btn/text"), "装備比較\n1/2");
    Push(Key::Square);
    EXPECT_EQ(TextOf("change_view_btn/text"), "装備比較\n2/2");
    // Gives the expected text for a gain over armour row 0. The plus sign is fixed, so it suits
    // only rows that are better than row 0.
    const auto gain = [](int row) {
        const LoadDataManager& load_m = *LoadDataManager::Instance();
        return "+" + std::to_string(load_m.Item_GetVal(Armr, row) - load_m.Item_GetVal(Armr, 0));
    };
    EXPECT_EQ(TextOf("status_space/0/sts_val"), gain(1));
    Push(Key::Down);
    // Down goes from row 1 to row 3, because the shop doesn't sell row 2.
    EXPECT_EQ(TextOf("status_space/0/sts_val"), gain(SUNLIT_COAT));
    Picture("shop_compare");
    Tap("change_view_btn");
    // The label names the view that the next press brings, so it reads as the details while the
    // last comparison page is still up. That page has a single entry left.
    EXPECT_EQ(TextOf("change_view_btn/text"), "装備詳細");
    EXPECT_FALSE(m_play->Shows("status_space/1"));
    Picture("shop_compare_last");
    Push(Key::Square);
    EXPECT_FALSE(m_play->Shows("status_space"));
    EXPECT_TRUE(m_play->Shows("armour/delta_root/info_space"));

    // Only those who can wield a weapon are compared.
    for (const Key key : {Key::L1, Key::Up, Key::Up, Key::Up}) Push(key);
    EXPECT_EQ(TextOf("change_view_btn/text"), "装備比較\n1/1");
    Push(Key::Triangle);
    EXPECT_EQ(TextOf("detail/skl_delta_root/window/skl_delta_ctrl/name"), "ほむらの剣");
}

class EnglishShopTest : public ShopTest {
    // A window of another shape and another language replace the setup of ShopTest, and no save
    // folder is passed.
    void SetUp() override { Begin({.Window = {960, 720}, .Language = "en"}); }
};

TEST_F(EnglishShopTest, BuysQuartzAsSeparatePieces) {
    Save().User_SetGold(123456);
    OpenList("buy", Quartz);
    Picture("shop_en_list");
    const int free = Save().Item_CalcFreeSpace(Quartz, -1);
    // Circle opens the quantity window for the first row and Up raises the count to 2.
    for (const Key key : {Key::Circle, Key::Up}) Push(key);
    EXPECT_EQ(TextOf("check/window/name"), Utf8(LoadDataManager::Instance()->Item_GetName(413)));
    Picture("shop_en_quantity");
    for (const Key key : {Key::Right, Key::Circle}) Push(key);
    // Two pieces use up two places, as quartz doesn't stack.
    EXPECT_EQ(Save().Item_CalcFreeSpace(Quartz, -1), free - 2);

    const int kinds = LoadDataManager::Instance()->Item_GetArrayLength(Quartz);
    // Fills the bag until one place is left, going round the kinds so that the id stays within the
    // table. The count of 1 is then already the most, and the plus button must be hidden.
    for (int row = 0; Save().Item_CalcFreeSpace(Quartz, -1) > 1; ++row) Give(400 + row % kinds);
    Push(Key::Circle);
    EXPECT_FALSE(m_play->Shows("counter/plus")) << "only one more fits into the bag";
}

}  // namespace
