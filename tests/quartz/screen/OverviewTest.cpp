/*
 * Drives the overview of a character's sockets and the list that fills them, through the running
 * menu. A test wears or gives pieces in the save, opens a screen, presses its way through, and
 * compares the shown texts and the menu state with what the save then holds. The shared helpers
 * lead from the overview to the list and on to equipping, so each expects the screen before it to
 * be open. The last test needs no menu and checks how two lists of bonuses are split.
 */
#include "field/map/MapScene.h"
#include "platform/asset/Template.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "quartz/QuartzFixture.h"
#include "quartz/QuartzSockets.h"
#include "quartz/bonus/QuartzBonusChange.h"

namespace {

using namespace Sample;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Holds the paths and readings that several tests share. Choose starts on the overview, and
// PressEquip on the list that Choose opens.
class QuartzOverviewTest : public QuartzFixture {
protected:
    /// From the overview to the list of pieces for a socket.
    void Choose(int slot) {
        const std::string socket = "sockets/socket_" + std::to_string(slot);
        Tap(socket);
        // A press on a socket that is not selected yet merely selects it, so a second one follows
        // unless the actions are already open.
        if (!m_play->Shows("eqp_sel_root")) Tap(socket);
        Tap("eqp_btn_change");
        // A failure here returns from this helper but not from the test that called it.
        ASSERT_EQ(Menu().GetState(), eMenu::QuartzEquip);
    }
    void PressEquip(int index) {
        Tap(CellOf(index));
        // As with the sockets, the first tap may do no more than move the cursor to the cell.
        if (!Game::Field().QuartzDelta_IsEnable()) Tap(CellOf(index));
        Tap(POPUP_ACTION);
    }
    /// Returns the titles of the bonus popup's groups, each followed by the names of its bonuses.
    std::vector<std::string> BonusGroups() {
        std::vector<std::string> texts;
        // Titles and names come out in one flat list, so a caller recognises a title by its
        // wording alone. Texts on objects named "effect" are left out.
        for (const Text* text : m_play->Find("quartz_bonus_ctrl/window/list").AllBelow<Text>(false)) {
            if (text->Owner().Name != "effect") texts.push_back(Utf8(text->Get()));
        }
        return texts;
    }
    std::vector<std::string> StatusRow(const std::string& panel, int row) {
        // The three columns are the value without the pieces, what they add, and the sum.
        const std::string node = panel + "/sts_delta/nodes/" + std::to_string(row);
        return {TextOf(node + "/sts_base_value"), TextOf(node + "/sts_add_value"), TextOf(node + "/sts_sum_value")};
    }
    // Reads the value with the worn pieces counted, so a test that needs the bare value must call
    // this before it puts anything on.
    static std::string Attack(int chr_id) { return std::to_string(Save().Chr_Sts_GetVal(chr_id, eChr_Sts::AT)); }
};

TEST_F(QuartzOverviewTest, TheFirstPressSelectsASocketAndTheSecondActs) {
    const std::string bare = Attack(AKI);
    Wear(AKI, 0, RAW_FIRE);
    Wear(AKI, 1, WIND_HEART);
    OpenOverview();
    EXPECT_THAT(StatusRow("eqp_delta", 0), ElementsAre(bare, "+5", Attack(AKI)));
    EXPECT_EQ(TextOf("socket_0/delta_root/name"), "火の原石 Lv.1/5");
    EXPECT_EQ(TextOf("socket_2/empty_root/empty_text"), "このスロットは解放されていません");
    EXPECT_TRUE(m_play->Shows("bonus_window/empty_space"));
    EXPECT_EQ(TextOf("socket_0/delta_root/sts_root/sts_rows/0/value"), "+5");
    EXPECT_EQ(TextOf("socket_1/delta_root/skl_root/option_simple_text"), "スキル「はじまりの風」を習得");
    Picture("overview");

    // Socket 2 is still locked. Selecting it stays silent, and it is the second press that
    // explains why nothing can be put in.
    Tap("sockets/socket_2");
    EXPECT_EQ(Message(), "");
    Tap("sockets/socket_2");
    EXPECT_THAT(Message(), HasSubstr("解放されていません"));
    m_play->TapAt({800, 500});
    Settle();
    EXPECT_EQ(Message(), "");

    Push(Key::Up);
    EXPECT_EQ(TextOf("eqp_delta/skl_delta/name"), "はじまりの風");
    Picture("overview_skill");
    Push(Key::Circle);
    // The second argument tells the steps of one screen apart: 100 while the actions of a socket
    // are open, 0 once Cross has closed them.
    EXPECT_TRUE(Menu().IsOpened(eMenu::Quartz, 100));
    Push(Key::Down);
    Picture("overview_actions");
    Push(Key::Circle);
    EXPECT_THAT(Message(), HasSubstr("最大レベル"));
    Push(Key::Circle);
    Push(Key::Cross);
    EXPECT_TRUE(Menu().IsOpened(eMenu::Quartz, 0));

    // The popup goes round the filled sockets only.
    OpenAllSockets();
    Wear(AKI, 3, RAW_WATER);
    Push(Key::Triangle);
    // Starts at the wind heart in socket 1, goes on to water in socket 3 and wraps round to fire
    // in socket 0, passing the empty sockets 2 and 4.
    for (const char* next : {"水の原石", "火の原石"}) {
        Push(Key::R1);
        EXPECT_EQ(TextOf("data_root/name"), std::string("クォーツ名：") + next);
    }
    Push(Key::Cross);

    Wear(IWAO, 1, RAW_EARTH);
    Tap("chr_prev");
    EXPECT_EQ(TextOf("socket_0/empty_root/empty_text"), "なし");
    EXPECT_THAT(StatusRow("eqp_delta", 1), ElementsAre("0%", "+8%", "8%"));
    Tap("socket_1/delta_root/delta_btn");
    // A single filled socket leaves nothing to go round, so the arrow is hidden.
    EXPECT_FALSE(m_play->Shows("arrow_root/arrow_right"));
    Tap(POPUP_BACK);
    Push(Key::Right);
    EXPECT_EQ(TextOf("socket_0/delta_root/name"), "火の原石 Lv.1/5");
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(QuartzOverviewTest, AStatusWithoutThePieceCountsNoneOfItsLevels) {
    const std::string bare = Attack(AKI);
    const int fire = Wear(AKI, 0, RAW_FIRE);  // a flat bonus, whose levels also add per cent
    Save().Item_AddLevel(KIND, fire, 4);
    OpenOverview();
    // The expected gain is the difference between two values from the save, so it covers the flat
    // part and the per cent of the levels together. If the levels were still counted without the
    // piece, the first column would differ from the bare value.
    const int change = Save().Chr_Sts_GetVal(AKI, eChr_Sts::AT) - std::stoi(bare);
    EXPECT_THAT(StatusRow("eqp_delta", 0), ElementsAre(bare, "+" + std::to_string(change), Attack(AKI)));
}

TEST_F(QuartzOverviewTest, PiecesArePutInMovedTakenAndRefused) {
    const int fire = Wear(AKI, 0, RAW_FIRE), water = Wear(MINAMO, 1, RAW_WATER);
    const int second_fire = Give(RAW_FIRE), wind = Give(RAW_WIND);
    OpenOverview();

    Choose(1);
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), IsEmpty());
    // Socket 1 is empty, so no entry for taking off is listed. The filled socket 0 gets one in
    // front further below.
    EXPECT_THAT(Listed(), ElementsAre(fire, water, second_fire, wind));
    // A piece that only moves is counted once.
    EXPECT_EQ(TextOf("after_data/item_delta/card/name"), "火の原石 Lv.1/5");
    Tap("compare_btn");
    // Moving fire from socket 0 to socket 1 changes nothing in total, so the sum after the change
    // must equal the present attack.
    EXPECT_EQ(StatusRow("prev_after_delta", 0).back(), Attack(AKI));
    Push(Key::Cross);
    PressEquip(second_fire);
    EXPECT_EQ(Message(), "同じ名前のクォーツは装備することができません");
    Push(Key::Cross);
    // Cross does not dismiss this message; it has to be confirmed.
    EXPECT_NE(Message(), "");
    Tap(MESSAGE_YES);
    EXPECT_THAT(Worn(AKI), ElementsAre(fire, -1, -1, -1, -1));
    // From the refused piece R1 goes on to wind, which nobody wears, so Circle puts it in without
    // a question and returns to the overview.
    Push(Key::R1);
    Push(Key::Circle);
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_THAT(Worn(AKI), ElementsAre(fire, wind, -1, -1, -1));
    EXPECT_EQ(TextOf("socket_1/delta_root/name"), "風の原石 Lv.1/5");

    Choose(1);
    PressEquip(fire);
    // The message counts slots from one, so sockets 0 and 1 appear as 1 and 2.
    EXPECT_EQ(Message(), "選択した装備はスロット1に装備されています\n\nスロット2に入れ替えますか?");
    Push(Key::Circle);  // the cursor starts on "cancel"
    EXPECT_THAT(Worn(AKI), ElementsAre(fire, wind, -1, -1, -1));
    Tap(POPUP_ACTION);
    Tap(MESSAGE_YES);
    // The two sockets exchange their pieces, so wind is not lost to the inventory.
    EXPECT_THAT(Worn(AKI), ElementsAre(wind, fire, -1, -1, -1));

    Choose(1);
    PressEquip(water);
    EXPECT_THAT(Message(), HasSubstr("ミナモの装備を外して\nアキに装備しますか"));
    Picture("choose_take");
    Tap(MESSAGE_YES);
    EXPECT_THAT(Worn(AKI), ElementsAre(wind, water, -1, -1, -1));
    // Taking from another character is an exchange too: Aki's fire goes into the socket that water
    // has left.
    EXPECT_THAT(Worn(MINAMO), ElementsAre(-1, fire, -1, -1, -1));

    Choose(0);
    EXPECT_EQ(Listed().front(), QuartzSockets::TAKE_OFF);
    // The cursor starts on the entry for taking off, which acts at once. The result is read after
    // loading the autosave, which shows that the change was also written.
    Push(Key::Circle);
    CloseAndLoadAutosave();
    EXPECT_THAT(Worn(AKI), ElementsAre(-1, water, -1, -1, -1));
}

TEST_F(QuartzOverviewTest, ShowsTheBonusesThatAChangeGainsAndLoses) {
    OpenAllSockets();
    int slot = 0;
    for (const int id : {RAW_FIRE, FIRE_CRYSTAL, RAW_WATER, RAW_EARTH, RAW_WIND}) Wear(AKI, slot++, id);
    const int heart = Give(FIRE_HEART);
    for (int id = 408; id < 433; ++id) Give(id);
    OpenOverview();
    // Four bonuses are active, and this line counts the two that the small window does not name.
    EXPECT_EQ(TextOf("bonus_window/over_text"), "その他2件ボーナス発動中！！");
    Tap("sockets/socket_1");
    Picture("overview_full");
    Push(Key::Square);
    EXPECT_THAT(BonusGroups(), ElementsAre("発動中のボーナス", "四つの風", "たき火", "日々のけいこ", "狩人の直感",
                                           "その他のボーナス", "大たき火"));
    Tap("quartz_bonus_ctrl/panel_back_btn/back_btn");

    Choose(2);
    // Selecting the heart is enough for the preview, which compares the present pieces with the
    // heart in place of RAW_WATER in socket 2.
    Tap(CellOf(heart));
    EXPECT_EQ(TextOf("bonus_window/nodes/0/name"), "大たき火");
    Picture("choose");
    Push(Key::Triangle);
    Picture("choose_compare");
    Tap("skill_delta_root/back_btn");
    Tap("bonus_btn");
    // The four active bonuses divide into three lost and one kept, and the one listed before as
    // not active becomes the new one.
    EXPECT_THAT(BonusGroups(), ElementsAre("新しいボーナス", "大たき火", "失われるボーナス", "四つの風", "たき火",
                                           "狩人の直感", "発動中のボーナス", "日々のけいこ"));
    Picture("bonus");
    Push(Key::Cross);
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_NE(Worn(AKI)[2], heart);
}

TEST_F(QuartzOverviewTest, ComesBackStepByStepToTheStatusScreen) {
    const int fire = Give(RAW_FIRE);
    Open(eMenu::Status);
    Push(Key::Right);
    Tap("eqp_quartz_btn");
    Push(Key::R1);
    Choose(0);
    EXPECT_FALSE(m_play->Shows("eqp_root"));
    PressEquip(fire);
    // The character was changed once on the status screen and once on the overview, so the piece
    // must land with the one that both changes lead to.
    EXPECT_EQ(Worn(KAGARI).front(), fire);

    Push(Key::Circle);
    Tap("eqp_sel_root/place/window/eqp_btn_enforce");
    EXPECT_EQ(Menu().GetState(), eMenu::QuartzEnforce);
    // The only piece is the one being enforced, and it is not offered as its own material.
    EXPECT_THAT(Listed(), IsEmpty());
    Push(Key::Cross);
    EXPECT_TRUE(Menu().IsOpened(eMenu::Quartz, 0));
    Push(Key::Cross);
    // The overview returns to the screen it was opened from, here the status screen instead of the
    // top. Opening it again shows the same character's socket.
    EXPECT_EQ(Menu().GetState(), eMenu::Status);
    Tap("eqp_quartz_btn");
    EXPECT_EQ(TextOf("socket_0/delta_root/name"), "火の原石 Lv.1/5");
}

TEST_F(QuartzOverviewTest, ALongPressWhileChoosingOpensNothingOnALaterScreen) {
    Wear(AKI, 0, RAW_FIRE);
    const int wind = Give(RAW_WIND);
    OpenOverview();
    Choose(0);
    // Holds the cell for 60 frames without moving. The popup this may call for must not turn up
    // after the way back and on to another screen.
    m_play->Drag(CellOf(wind), {}, 60);
    Push(Key::Cross);
    Tap("eqp_sel_root/place/window/eqp_btn_enforce");
    ASSERT_EQ(Menu().GetState(), eMenu::QuartzEnforce);
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
}

TEST(QuartzBonusChangeTest, SplitsTwoListsAndKeepsTheirOrders) {
    // What stays and what is lost follow the order of the first list, and what is new follows the
    // second: 4 and 3 are in both, 0 and 2 only before, 5 and 1 only after.
    const QuartzBonusChange change({4, 0, 2, 3}, {3, 5, 1, 4});
    EXPECT_THAT(change.m_active, ElementsAre(4, 3));
    EXPECT_THAT(change.m_lost, ElementsAre(0, 2));
    EXPECT_THAT(change.m_new, ElementsAre(5, 1));
}

}  // namespace
