// The screens of the menu, the shop and the gacha

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "platform/device/Device.h"
#include "play/tour/Tour.h"
#include "quartz/QuartzPiece.h"
#include "quartz/list/MenuQuartzScroll.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;
using enum GamePadController::Key;

namespace {

constexpr int IRON_SWORD = 4, FLAME_SWORD = 8, RAW_FIRE = 400, FIRE_CRYSTAL = 401, RAW_WATER = 403, RAW_WIND = 407,
              DEW_SHARD = 600;

SaveDataManager& Save() { return Game::Save(); }
// The type is looked up from the id, so one list of ids can mix several kinds of things.
int Give(int id) { return Save().Item_Add(Save().Item_GetItemTypeAtID(id), id, 1); }

// The flags and the party put the story after the quartz lesson, with all four together. The
// caller's function adds what one test needs beyond that; an empty one, as Quartz passes, adds
// nothing.
GameOptions WholePartyInTown(std::function<void()> prepare) {
    return {.Flags = {FLG_LAMP_TAKEN, QUEST_LORD, KAGARI_JOINED, QUARTZ_TAUGHT},
            .Party = {AKI, MINAMO, KAGARI, IWAO},
            .Prepare = std::move(prepare)};
}

void OpenMenuByItsButton(Tourist& you) {
    you.WaitFor("the menu button", [&] { return you.Shows("menu_btn_ctrl"); });
    you.Settle();
    you.Choose("menu_btn_ctrl");
    // The order of the two conditions matters: the controller is asked only once the menu is
    // enabled.
    you.WaitFor("the menu", [] { return Game::Field().Menu_IsEnable() && Game::Field().Menu_GetCtrl()->IsTopReady(); });
    you.Step(40);
}

/// Of the bag or the shop, with the window of details where the first item has one.
void LookAtEveryTab(Tourist& you, const std::string& screen) {
    // The tabs are addressed by number, so the kinds have to stand in the order of the tabs on the
    // screen: weapons are tab 0, materials tab 5.
    for (int tab = 0; const char* kind : {"weapons", "armour", "rings", "boots", "quartz", "materials"}) {
        you.Choose("tabs/tabs/" + std::to_string(tab++));
        you.Look(screen + "_" + kind);
        // Cross is pushed only where a window was opened. On a tab without one it would reach the
        // screen behind and could close it.
        if (!you.Shows("delta_btn")) continue;
        you.Choose("delta_btn");
        you.Look(screen + "_" + kind + "_window");
        you.PushKeys({Cross});
    }
}

// Buys two swords, is refused for want of gold, then sells something. It begins and ends on the
// field with no window open, and leaves the gold at what the sale brought.
void BuyAndSell(Tourist& you) {
    constexpr Cell COUNTER = {17, 11};
    constexpr const char *BACK = "shop_ctrl/root/panel_back_btn/back_btn", *DEAL = "check/window/btns/yes";
    const int gold = Save().User_GetGold();
    you.Examine(COUNTER);
    you.Listen("shopkeeper");
    you.LookAt("choice/buy", "shop");
    you.Choose("choice/buy");
    LookAtEveryTab(you, "shop_buy");
    you.Choose("tabs/tabs/0");
    you.Choose("change_view_btn");
    you.Look("shop_compare");
    you.Choose("goods/confirm_btn");
    // The quantity begins at one, so a single plus makes it two, which the count of swords
    // confirms below.
    you.Choose("counter/plus");
    you.Look("shop_quantity");
    const int swords = Save().Item_GetCnt(eItem_Type::Wpn, IRON_SWORD);
    you.Choose(DEAL);
    EXPECT_EQ(Save().Item_GetCnt(eItem_Type::Wpn, IRON_SWORD), swords + 2);
    EXPECT_LT(Save().User_GetGold(), gold);
    // With no gold left the next purchase has to be refused. It also makes the check after the
    // sale simple: whatever gold is there then came from selling.
    Save().User_SetGold(0);
    you.Choose("goods/confirm_btn");
    you.Look("shop_refusal");
    you.Choose(Game::MESSAGE_YES);
    you.Choose(BACK);
    you.Choose("choice/sell");
    // The tab's number is the value of the enum, so this path depends on the order of eItem_Type.
    you.Choose("goods/tabs/tabs/" + std::to_string(static_cast<int>(eItem_Type::Matl)));
    you.Look("shop_sell");
    you.Choose("goods/confirm_btn");
    you.Look("shop_sell_quantity");
    you.Choose(DEAL);
    EXPECT_GT(Save().User_GetGold(), 0);
    // The first step back leaves the list of goods, the second the choice between buying and
    // selling.
    you.Choose(BACK);
    you.Choose(BACK);
    you.WaitUntilFree();
}

void VisitTheLanternAndAChest(Tourist& you) {
    constexpr Cell LANTERN = {14, 10};
    constexpr int WEAPON_CHEST = 11;
    you.Examine(LANTERN);
    you.LookAt("slots/slot_1", "save_at_the_lantern");
    you.Choose("save/root/panel_back_btn/back_btn");
    // The chest can be walked to only when the save screen is gone and the leader may move again.
    you.WaitUntilFree();
    EXPECT_TRUE(OpenChest(you, WEAPON_CHEST));
    you.LookAt("log_btn", "windmill_hill");
    you.Choose("log_btn");
    you.Look("item_window");
    you.Choose("item_ctrl/delta_space/panel_back_btn/back_btn");
    you.WaitUntilFree();
}

void ChangeTheWeapon(Tourist& you) {
    // Rows count from 0, so this is the second weapon in the list. Other weapons in the bag can
    // move it to another row, so a change to what the test gives or buys has to be checked against
    // this number.
    constexpr const char* FLAME_SWORDS_ROW = "list/view/content/1";  // below the iron one
    you.Choose("btn_status");
    you.Look("status");
    you.Choose("sts_rst_btn");
    you.Look("status_totals");
    you.PushKeys({Cross});
    you.Choose("skl_btn");
    you.Look("status_skills");
    you.Choose("skl_ctrl/panel_back_btn/back_btn");
    you.Choose("equ/weapon");
    you.Choose(FLAME_SWORDS_ROW);
    you.Look("equipment");
    you.PushKeys({Triangle});
    you.Look("equipment_skills");
    you.PushKeys({Cross});
    // The first choice of the row only selected it, so that its details could be looked at.
    // Choosing the selected row again puts the sword on.
    you.Choose(FLAME_SWORDS_ROW);
    EXPECT_EQ(Save().Chr_Eqp_GetWpn(AKI), FLAME_SWORD);
    you.Look("status_with_the_new_weapon");
    // The number is the place in the party, from 0: Aki, Minamo, Kagari, Iwao.
    you.Choose("chr_nodes/chr_3");
    you.Look("status_iwao");
    you.Choose("eqp_quartz_btn");
    you.Look("status_quartz");
    you.PushKeys({Cross});
    you.LeaveScreen();
}

void HandARingOver(Tourist& you) {
    you.Choose("btn_status");
    you.Choose("equ/armour");
    you.Look("equipment_armour");
    you.PushKeys({Cross});
    // Both members choose the same first row. Aki simply puts the ring on; when Minamo asks for
    // it, it is already worn, and the game asks whether to swap. After Yes, Aki's place holds -1,
    // which means no ring, and Minamo's holds one.
    for (const std::string member : {"0", "1"}) {
        you.Choose("chr_nodes/chr_" + member);
        you.Choose("equ/ring");
        you.Look("equipment_rings");
        you.Choose("list/view/content/0");
    }
    you.Look("equipment_swap_question");
    you.Choose(Game::MESSAGE_YES);
    EXPECT_EQ(Save().Chr_Eqp_GetRing(AKI), -1);
    EXPECT_NE(Save().Chr_Eqp_GetRing(MINAMO), -1);
    you.LeaveScreen();
}

void BrowseTheItems(Tourist& you) {
    you.Choose("btn_item");
    LookAtEveryTab(you, "items");
    you.LeaveScreen();
}

// Walks through the gacha from its contents to a full draw, a refused draw and a refill. Points
// and stock are read before anything is spent, so the checks compare differences and don't depend
// on the amounts a save starts with.
void DrawPrizes(Tourist& you) {
    constexpr const char *PRIZE = "staging/prize_root/window", *RESULTS = "results/window";
    constexpr int PRIZES = 11, PRICE = 1000;
    const int points = Save().Sys_GetBillPoint(), stock = Save().GachaList_GetTotalStock();
    you.Choose("btn_gacha");
    you.Step(90);  // its lights come up
    you.Look("gacha");
    you.Choose("hk_main/contents");
    you.Look("gacha_box");
    you.Choose("box_list/back_btn");
    you.Choose("hk_main/about");
    you.Look("gacha_description");
    you.PushKeys({Cross});
    you.Choose("hk_main/draw_max");
    you.Look("gacha_question");
    you.Choose(Game::MESSAGE_YES);
    you.Step(30);
    you.Look("gacha_draw");
    you.LookAt(PRIZE, "gacha_prize");
    // Each round waits up to 70 steps for the results and taps only if they haven't come. The
    // limit of 3 * 11 = 33 taps keeps the loop from running forever when they never appear.
    for (int taps = 0; taps < 3 * PRIZES && !you.Until([&] { return you.Shows(RESULTS); }, 70); ++taps) you.TurnPage();
    you.LookAt(RESULTS, "gacha_results");
    you.ChooseRow("nodes/cell_0", "results/item_root");
    you.LookAt("results/item_root", "gacha_result_item");
    you.PushKeys({Cross});
    you.Choose("results/window/ok");
    EXPECT_EQ(Save().Sys_GetBillPoint(), points - PRICE);
    EXPECT_EQ(Save().GachaList_GetTotalStock(), stock - PRIZES);
    // The test adds 1100 points and the first draw took 1000, so the remaining 100 can't pay for
    // another. This holds as long as the save had fewer than 900 points of its own.
    you.Choose("hk_main/draw_max");
    you.Look("gacha_refusal");
    you.Choose(Game::MESSAGE_YES);
    you.Choose("hk_main/refill");
    you.Look("gacha_refill_question");
    you.Choose(Game::MESSAGE_YES);
    you.LookAt(Game::MESSAGE_YES, "gacha_refilled");
    you.Choose(Game::MESSAGE_YES);
    // After the draw the stock was exactly stock - 11, so anything above that came from the
    // refill.
    EXPECT_GT(Save().GachaList_GetTotalStock(), stock - PRIZES);
    you.LeaveScreen();
}

// The shop and the chest come first, as they are played on the field. The four visits after them
// share one open menu: each starts at its top page and has to return there, and the last
// LeaveScreen closes the menu itself. The gold pays for the swords, the points for one full draw,
// and the sword and the ring are needed by the changes of equipment.
TEST_F(Tour, ShopEquipmentItemsAndGacha) {
    Tourist& you = StartSaved("5_goods", WholePartyInTown([] {
                                  Save().User_SetGold(5000);
                                  Save().Sys_AddBillPoint(1100);
                                  for (const int id : {FLAME_SWORD, 102, 200, 300, DEW_SHARD, FIRE_CRYSTAL}) Give(id);
                              }),
                              8);
    BuyAndSell(you);
    VisitTheLanternAndAChest(you);
    OpenMenuByItsButton(you);
    you.Look("menu");
    ChangeTheWeapon(you);
    HandARingOver(you);
    BrowseTheItems(you);
    DrawPrizes(you);
    you.LeaveScreen();
    you.WaitUntilFree();
}

// The button's place is fixed but its meaning is not: action_0 enforces a piece chosen from the
// quartz list, and sets it when the list was opened from a socket.
constexpr const char *FIRST_PIECE = "list_cvs/view/content/0", *POPUP_ACTION = "unique_btns/action_0";

/// The elder gives a piece and two stones, and opens the menu.
void LearnToEnforce(Tourist& you) {
    constexpr int HIS_PIECE = 0;  // the first record of an empty bag
    const auto read_page = [&] {
        you.Look("enforce_lesson");
        you.TurnPage();
    };
    you.TalkTo(ELDER);
    you.Listen("elder");
    you.LookAt("btn_quartz", "enforce_lesson");
    you.Step(40);
    // Leaving in the middle of the lesson raises a question. The answer No keeps the lesson going,
    // so the remaining steps can be played.
    you.LeaveScreen();
    you.Look("close_the_lesson_question");
    you.Choose(Game::MESSAGE_NO);
    you.Choose("btn_quartz");
    you.Look("menu_quartz");
    you.Choose("eqp_btn_enforce");
    you.Look("quartz_list");
    you.Choose(FIRST_PIECE);
    you.Look("quartz_popup");
    you.Choose(POPUP_ACTION);
    read_page();
    // The path is the same as before, but the list now offers materials, so this picks what is
    // used up and not the piece being enforced.
    you.Choose(FIRST_PIECE);
    you.Look("enforce_materials");
    you.Choose("confirm_btn");
    you.Step(40);
    read_page();
    you.Look("enforce_preview");
    you.Choose("enforce_btn");
    you.Look("enforce_question");
    you.Choose(Game::MESSAGE_YES);
    you.LookAt("base_root/glow", "enforce_burst");
    you.LookAt(Game::MESSAGE_YES, "enforce_done");
    you.Choose(Game::MESSAGE_YES);
    you.WaitUntilFree();
    // The piece is read from the save by its record, so this tests the stored level and not what
    // the screen shows.
    EXPECT_GT(QuartzPiece(HIS_PIECE).m_level, 1);
}

void SortAndFilter(Tourist& you) {
    constexpr const char *BY_RARITY = "keys/4", *WATER = "layout/1/child_layout/2";
    // Both helpers look the list up anew at each call, so they report its state after the latest
    // sort or filter.
    const auto listed = [&] { return you.Get<MenuQuartzScroll>("list_cvs/view/content").GetListLength(); };
    const auto first = [&] { return you.Get<MenuQuartzScroll>("list_cvs/view/content").GetEntry(0).m_index; };
    you.Choose("eqp_btn_enforce");
    you.Choose("sort_btn");
    you.Choose(BY_RARITY);
    const int commonest = first();
    // Choosing the same key again turns the order round. The first entry changes only if the bag
    // holds pieces of different rarity, which the pieces given by the test provide.
    you.Choose(BY_RARITY);
    EXPECT_NE(first(), commonest);
    you.Look("quartz_sort");
    you.PushKeys({Cross});

    const int all = listed();
    you.Choose("filter_btn");
    you.Choose(WATER);
    you.Look("quartz_filter");
    you.Choose("other_btns/apply");
    you.Look("quartz_filtered");
    // The filter takes the chosen kind out of the list instead of keeping only that kind: of four
    // pieces with one of water, three stay. The test must therefore give exactly one such piece.
    EXPECT_EQ(listed(), all - 1);
    you.PushKeys({Cross});
}

// Runs while a piece is being chosen for a socket. Each window is closed again, so the caller
// finds the list as it left it.
void CompareAndSeeTheBonus(Tourist& you) {
    you.Choose("compare_btn");
    you.Look("quartz_choose_skills");
    you.PushKeys({Cross});
    you.Choose("bonus_btn");
    you.Look("quartz_choose_bonus", u"その他のボーナス");
    you.PushKeys({Cross});
}

void ThrowAPieceAway(Tourist& you) {
    // Only the difference before and after counts, so the check holds for any number of pieces in
    // the bag.
    const auto pieces = [] { return Save().Item_CalcFillSpace(eItem_Type::Quartz, -1); };
    const int before = pieces();
    you.Choose("eqp_btn_enforce");
    you.Choose(FIRST_PIECE);
    you.Choose("unique_btns/action_1");
    you.Look("quartz_dispose_question");
    you.Choose(Game::MESSAGE_YES);
    EXPECT_EQ(pieces(), before - 1);
    you.PushKeys({Cross});
}

/// Two fire pieces make a set.
void MakeASetBonus(Tourist& you) {
    const auto bonus = [] { return Save().Chr_QuartzBonus_GetEffVal(AKI, Util_Game::eItemEff::AT, 0); };
    you.Choose("eqp_btn_eqp");
    you.Look("quartz_sockets");
    EXPECT_EQ(bonus(), 0);
    // The number serves as socket and as row: socket 0 takes row 0, socket 1 takes row 1. Those
    // two rows have to hold the fire pieces, or no set comes about and the bonus stays 0.
    for (const int socket : {0, 1}) {
        you.ChooseRow("sockets/socket_" + std::to_string(socket), "eqp_sel_root");
        you.Look("quartz_socket_actions");
        you.Choose("eqp_btn_change");
        you.Look("quartz_choose");
        // Done at the second socket, when the first already holds a piece.
        if (socket == 1) CompareAndSeeTheBonus(you);
        you.ChooseRow("list_cvs/view/content/" + std::to_string(socket), POPUP_ACTION);
        you.Look("quartz_choose_popup");
        you.Choose(POPUP_ACTION);
    }
    you.Look("quartz_sockets_set");
    EXPECT_GT(bonus(), 0);
    you.Choose("eqp_bonus_delta_btn");
    you.Look("quartz_bonus", u"発動中のボーナス");
    you.Choose("quartz_bonus_ctrl/panel_back_btn/back_btn");
}

// The order is essential. The lesson reads record 0, so nothing may be given before it, and the
// function to prepare is empty. One piece is thrown away before the four others arrive, so that
// none of those is lost; sorting, filtering and the set bonus all count on them.
TEST_F(Tour, Quartz) {
    Tourist& you = StartSaved("6_quartz", WholePartyInTown({}));
    LearnToEnforce(you);
    OpenMenuByItsButton(you);
    you.Choose("btn_quartz");
    ThrowAPieceAway(you);
    for (const int id : {RAW_FIRE, FIRE_CRYSTAL, RAW_WIND, RAW_WATER}) Give(id);
    SortAndFilter(you);
    MakeASetBonus(you);
    you.CloseMenu();
}

// Starts at the top page of the menu and ends on the system page, because album and help are
// closed but the page they were opened from is not. SaveAndLoad goes on from there.
void ReadStoryAlbumAndHelp(Tourist& you) {
    you.Choose("btn_story");
    you.Look("story", u"湖の火が消え");
    you.Choose("tabs/tabs/1");
    you.Look("story_quests", u"つゆをあつめて");
    you.LeaveScreen();

    you.Choose("btn_system");
    you.Look("menu_system");
    you.Choose("btn_album");
    you.Step(30);
    you.Look("album", u"朝つゆがこごえて");
    you.Choose("drop_item_btn_1");
    you.Look("album_drop", u"素材");
    you.PushKeys({Cross});
    // The test releases monsters 0 to 4, so row 5 is the first one still unknown.
    you.Choose("list/view/content/5");
    you.LookAt("column/empty", "album_unknown");
    you.LeaveScreen();

    you.Choose("btn_help");
    you.Look("help");
    for (const std::string topic : {"field", "menu", "status_1", "status_2", "battle_1", "battle_2", "battle_3",
                                    "buffs", "equip", "quartz_1", "quartz_2", "quartz_3"}) {
        // The list of topics is longer than its view, so each topic is brought into sight before
        // it is chosen.
        you.ScrollTo("btn_space/view", "content/" + topic);
        you.ChooseRow("content/" + topic, "page_space/panel");
        you.LookAt("page_space/panel", "help_" + topic);
        if (topic == "buffs") {
            // The ailments stand further down the same page. A drag by the whole height of the
            // window reaches them, and the wait lets the scrolling come to rest.
            you.Drag("page_space/panel/view", {0, Device::WindowSize().y}, 10);
            you.Step(120);
            you.Look("help_ailments", u"毒");
        }
        you.LeaveScreen();
    }
    you.LeaveScreen();
}

// Saves to slot 2, declines to overwrite it, tries the empty slot 1 and then loads slot 2. Loading
// puts the player back on the field with the menu closed, so the menu has to be opened again
// afterwards.
void SaveAndLoad(Tourist& you) {
    const int gold = Save().User_GetGold();
    you.Choose("btn_save");
    you.Look("save");
    you.ChooseRow("slots/slot_2", Game::MESSAGE_YES);
    you.Look("save_question");
    you.Choose(Game::MESSAGE_YES);
    you.Choose("slots/slot_2");
    you.Look("save_overwrite_question");
    you.Choose("buttons/no");
    you.LeaveScreen();

    // Makes the running game differ from the saved one. With 300 gold saved, it now has 301, and
    // only a real load brings back 300; without this line the last check would pass even if
    // nothing was loaded.
    Save().User_AddGold(1);
    you.Choose("btn_load");
    you.Look("load");
    you.ChooseRow("slots/slot_1", Game::MESSAGE_YES);
    you.Look("load_an_empty_slot", u"存在しません");
    you.Choose(Game::MESSAGE_YES);
    you.ChooseRow("slots/slot_2", "check_space/window");
    you.Look("load_question");
    you.Choose("check_space/window/buttons/yes");
    you.WaitUntilFree();
    EXPECT_EQ(Save().User_GetGold(), gold);
}

void ChangeSettingsAndGoToTheTitle(Tourist& you) {
    you.Choose("btn_system");
    you.Choose("btn_config");
    you.Look("settings");
    // Stays off on purpose: the test looks for it after the restart.
    you.Choose("bgm/off");
    you.ScrollTo("game_space/view", "move/stick");
    // WalkByTheStick needs this setting, so it has to be chosen before that.
    you.Choose("move/stick");
    you.Look("settings_controls");
    you.ScrollTo("game_space/view", "tap_effect/off");
    you.Look("settings_display");
    you.Choose("tabs/tabs/1");
    you.Look("settings_other");
    you.Choose("lan_layout/en");
    you.Look("settings_language_question");
    // The language is left as it was, since the steps that follow go on in the same one.
    you.Choose(Game::MESSAGE_NO);
    you.Choose("title_back/btn");
    you.Look("title_question");
    you.Choose(Game::MESSAGE_YES);
    you.OpenTitleMenu();
    you.Look("title_again");
    // On the title, going back asks whether to quit. No keeps the game running for the steps
    // below.
    you.Back();
    you.LookAt(Game::MESSAGE_NO, "quit_question");
    you.Choose(Game::MESSAGE_NO);
    you.Choose("btns/new");
    you.Look("new_game_question");
    // Declined, so that the saved game is still there to continue.
    you.Choose(Game::MESSAGE_NO);
    you.Choose("btns/continue");
    you.WaitUntilFree();
}

void WalkByTheStick(Tourist& you) {
    // The thumb lands a quarter into the window and slides right by a sixth of its height: at 1280
    // by 720, from (320, 180) to (440, 180). The height of the touch doesn't change, so the leader
    // walks along one row and only x may grow.
    const Vec2 thumb = Device::WindowSize() * 0.25f, pushed = thumb + Vec2{Device::WindowSize().y / 6, 0};
    const Cell start = Game::LeaderCell();
    you.Touch(TouchPhase::Began, thumb);
    you.Touch(TouchPhase::Moved, pushed);
    // The touch is held during these steps; the leader walks until it ends.
    you.Step(30);
    you.Look("stick");
    you.Touch(TouchPhase::Ended, pushed);
    EXPECT_GT(Game::LeaderCell().x, start.x);
    EXPECT_EQ(Game::LeaderCell().y, start.y);
}

TEST_F(Tour, BooksFilesAndSettings) {
    constexpr int FLG_QUEST_DEW = 522;
    Tourist& you = StartSaved("7_system", WholePartyInTown([] {
                                  Game::Events().ms_EV_EF_ON(FLG_QUEST_DEW);
                                  // Five rows become known in the album, and the sixth is left for
                                  // the look at an unknown one.
                                  for (int row = 0; row < 5; ++row) Save().Mnstr_SetRelease(row);
                              }));
    OpenMenuByItsButton(you);
    ReadStoryAlbumAndHelp(you);
    SaveAndLoad(you);
    OpenMenuByItsButton(you);
    ChangeSettingsAndGoToTheTitle(you);
    WalkByTheStick(you);
    // Starting again makes the game take its settings from what was stored, so the muted music
    // proves that the choice was kept.
    Restart();
    EXPECT_TRUE(AudioManager::Instance()->BGM_IsMute());
}

}  // namespace
