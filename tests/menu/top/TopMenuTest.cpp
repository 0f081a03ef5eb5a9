/*
 * Covers the top page of the menu: place and purse, the figures in the camp, the offer of the
 * quartz tutorial, and the buttons that are refused in a dungeon or while a script holds the menu
 * open. Each test starts its own game with Begin and then opens the menu. The camp and tutorial
 * tests close and reopen it, because they check what the page makes of a changed save.
 */
#include "app/base/ConstantName.h"
#include "event/EventManager.h"
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"

namespace {

using testing::HasSubstr;
using namespace ConstantName;

class TopMenuTest : public MenuFixture {
protected:
    // Left empty because the tests differ in map, flags and party, which Begin has to receive at
    // the start.
    void SetUp() override {}
    std::string Title() { return Utf8(Menu().GetNowCanvas()->Child("root/top_window/text")->Get<Text>()->Get()); }
    // The path starts at the current canvas, so a back button of the same name on another canvas
    // is not hit.
    void TapBack() { Tap(Menu().GetNowCanvas()->Path() + "/root/panel_back_btn/back_btn"); }
    /// Returns how many figures stand at a place of the camp.
    int Figures(const std::string& place) { return m_play->Find("camp/" + place).ChildCount(); }
    static bool IsFlag(int flag) { return Game::Events().CheckFlg(flag); }
};

TEST_F(TopMenuTest, ShowsThePlaceAndThePurse) {
    Begin({});
    Save().User_SetGold(1234567);
    Open();
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    EXPECT_THAT(Title(), HasSubstr("風下の里"));
    EXPECT_EQ(TextOf("note/gold/text"), "1,234,567 G");
    EXPECT_EQ(TextOf("note/points/text"), "0 ELC");
    Picture("top");

    // The largest amounts have room on the note bar.
    Save().User_SetGold(GOLD_MAX);
    Save().Sys_AddBillPoint(GEM_MAX);
    // The menu is already open, so it needs a frame to take over the new amounts.
    m_play->Step();
    for (const char* path : {"note/gold/text", "note/points/text"}) {
        const Text& text = m_play->Get<Text>(path);
        // Compares the width the text would like with the width of its place; a larger value would
        // run over the edge.
        EXPECT_LE(text.PreferredWidth(), text.Place().Size().x) << path;
    }
}

TEST_F(TopMenuTest, CampShowsThePresentMembersInTheLightOfThePlace) {
    Begin({}, {.Map = Sample::CAVE,
               .Location = 0,
               .Flags = {Sample::FLG_LAMP_TAKEN},
               .Party = {Sample::AKI, Sample::KAGARI}});
    Open();
    EXPECT_EQ(Figures("chr_0") + Figures("chr_2") + Figures("bg_fire"), 3);
    // Counts cannot be negative, so a sum of 0 proves each of the three places empty.
    EXPECT_EQ(Figures("chr_1") + Figures("chr_3") + Figures("bg_sub_chara"), 0);
    m_play->CloseMenu();

    // The party changes while the menu is closed; the next opening has to build the camp anew.
    Save().Party_SpecChrIfRelease(Sample::KAGARI);
    Save().Chr_SetEntry(Sample::IWAO, false);
    Save().Party_Entry(Sample::IWAO, false);
    Game::Events().ms_EV_EF_ON(FLG_WINA_JOIN);
    Open();
    EXPECT_EQ(Figures("chr_0") + Figures("chr_3") + Figures("bg_sub_chara"), 3);
    EXPECT_EQ(Figures("chr_2"), 0);
    Picture("top_cave");

    // The member who joined just before the menu opened has a figure on the status screen too.
    Tap("btn_status");
    // Nodes here go by place in the party, so Iwao is node 1 although his camp place is chr_3.
    // With two members node 2 has nobody to choose.
    EXPECT_EQ(m_play->Find("chr_nodes/chr_1/anim_root_large").ChildCount(), 1);
    EXPECT_FALSE(m_play->Get<Button>("chr_nodes/chr_2").Interactable);
    Picture("status_two");
}

TEST_F(TopMenuTest, OffersTheQuartzTutorialUntilItIsDeclined) {
    Begin({}, {});
    Open();
    // Without a quartz there is nothing to practise with, so no offer appears.
    EXPECT_EQ(Message(), "");
    m_play->CloseMenu();

    Give(400);
    Open();
    EXPECT_THAT(Message(), HasSubstr("チュートリアル"));
    Tap(MESSAGE_YES);
    EXPECT_TRUE(IsFlag(FLG_TUTO_QUARTZ_EQP_SEL_SLOT));
    Picture("top_tutorial_1");
    Push(Key::Circle);
    Picture("top_tutorial_2");
    // During the tutorial other buttons are out of reach, and a tap on one throws.
    EXPECT_THROW(m_play->Tap("btn_item"), std::exception);
    Tap("btn_quartz");
    // Cross must not lead out of the tutorial; the tap on the next line still needs the quartz
    // choices.
    Push(Key::Cross);
    Tap("eqp_btn_enforce");
    EXPECT_TRUE(Menu().IsOpened(eMenu::Top, 1));
    Picture("top_tutorial_3");
    Push(Key::Circle);
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_TRUE(Menu().m_quartz_is_proc_equip);

    // Broken off, it is offered again and leaves nothing behind.
    Menu().FinishMenu();
    m_play->WaitUntilFree();
    Open();
    Tap(MESSAGE_NO);
    EXPECT_TRUE(IsFlag(FLG_TUTO_QUARTZ_EQP));
    Tap("btn_quartz");
    Picture("top_quartz");
    Tap("eqp_btn_enforce");
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_FALSE(Menu().m_quartz_is_proc_equip);
}

TEST_F(TopMenuTest, TheGachaIsClosedInTheDungeon) {
    Begin({}, {.Map = Sample::DUNGEON});
    // The opening talk has to be over before the menu can be opened.
    m_play->TalkThrough();
    Open();
    Tap("btn_gacha");
    EXPECT_EQ(Message(), "風の恵みは現在利用することができません");
    Tap(MESSAGE_YES);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(TopMenuTest, ScriptsMenuAsksBeforeClosingAndRefusesFilesAndSettings) {
    Begin({});
    m_play->StartScript("EV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_MENU_CLOSE_WAIT");
    // The script opens the menu by itself, so the test waits until the page is also ready for
    // input.
    m_play->WaitFor("the menu", [&] { return IsMenuOpen() && Menu().IsTopReady(); });
    Tap("btn_gacha");
    EXPECT_THAT(Message(), HasSubstr("利用することができません")) << "a draw would save the script half done";
    Tap(MESSAGE_YES);
    Tap("btn_system");
    for (const auto& [button, name] :
         {std::pair("btn_save", "セーブ"), {"btn_load", "ロード"}, {"btn_config", "設定"}}) {
        Tap(button);
        EXPECT_EQ(Message(), name + std::string("は現在利用することができません"));
        Tap(MESSAGE_YES);
    }
    // The first Cross leaves the system choices; the second asks whether to close the menu.
    Push(Key::Cross);
    Push(Key::Cross);
    EXPECT_THAT(Message(), HasSubstr("閉じても"));
    Push(Key::Circle);  // the cursor begins on "cancel"
    // Stops here on failure, since the steps below need the open menu.
    ASSERT_TRUE(IsMenuOpen());
    TapBack();
    Tap(MESSAGE_YES);
    // The script waits for the menu to close, so the game becomes free only once it has run to its
    // end.
    m_play->WaitUntilFree();
}

}  // namespace
