/*
 * Opens the item menu with a chosen bag and compares the list, the detail panel and the popups
 * with it. Items are given before Open. After that the tests act by tap and pad in turn, because
 * both must move one shared selection.
 */
#include "menu/MenuFixture.h"
#include "menu/item/ItemScroll.h"
#include "platform/asset/Template.h"

namespace {

using testing::ElementsAre;
using ItemScreenTest = MenuFixture;

constexpr const char* LIST = "list/view/content";

TEST_F(ItemScreenTest, ListsWornPiecesFirstAndTheOthersInAlbumOrder) {
    Give(8);
    Give(0, 2);
    Open(eMenu::Item);
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("木の剣", "木の杖", "布の手甲", "竹の砲", "木の剣", "ほむらの剣"));
    // Worn pieces carry no count, so the wooden sword has two rows: the worn one, and its two
    // spares as ×2.
    EXPECT_THAT(Column(LIST, "value"), ElementsAre("", "", "", "", "×2", "×1"));
    EXPECT_TRUE(m_play->Shows("list/view/content/0/equiper"));
    EXPECT_FALSE(m_play->Shows("list/view/content/4/equiper"));
    // The total includes the worn sword: two given and one worn make 3.
    EXPECT_EQ(TextOf("weapon/have_root/have"), "3 / 99");

    // The key goes on from the tapped entry.
    Tap("list/view/content/4");
    Push(Key::Down);
    EXPECT_EQ(TextOf("weapon/name"), "ほむらの剣");
    Picture("item_weapons");

    Push(Key::Triangle);
    EXPECT_EQ(TextOf("skl_delta_ctrl/name"), "ほむらの剣");
    Picture("item_weapon_skill");
    Push(Key::Cross);
    EXPECT_FALSE(m_play->Shows("skl_delta_ctrl"));
    EXPECT_EQ(Menu().GetState(), eMenu::Item);
    Tap("item/root/panel_back_btn/back_btn");
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(ItemScreenTest, TabsGoRoundAndAnEmptyOneSaysSo) {
    for (const int id : {102, 103, 104, 105, 106, 107, 108, 109, 110, 202, 402, 632}) Give(id);
    Save().Chr_SetEqp(1, 4, Give(400));
    Open(eMenu::Item);
    // The screen opens on the weapons, the first tab, so one step back goes round to the last.
    Push(Key::L1);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("底の石"));
    Picture("item_materials");
    Tap("list_arrow/left");
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("火の原石", "火の心"));
    EXPECT_THAT(Column(LIST, "value"), ElementsAre("", "×1"));
    Picture("item_quartz");

    Tap("tabs/tabs/3");
    // Confirming on the placeholder row must change nothing.
    Push(Key::Circle);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("なし"));
    EXPECT_EQ(TextOf("boots/name"), "なし");
    Picture("item_empty");
    Push(Key::Left);
    Picture("item_rings");

    // More entries than cells: up from the first one is the last.
    Push(Key::L1);
    Push(Key::Up);
    EXPECT_EQ(TextOf("armour/name"), "火なれの服");
    Picture("item_armour");
}

TEST_F(ItemScreenTest, PagingWrapsAndTakesThePadCursorAlong) {
    for (int id = 400; id < 414; ++id) Give(id);
    Open(eMenu::Item);
    Tap("tabs/tabs/4");
    auto& list = m_play->Get<ItemScroll>(LIST);
    // The popup opens on place 0, and paging back from there wraps to place 13, the last of the 14
    // pieces given.
    Push(Key::Triangle);
    Push(Key::L1);
    EXPECT_EQ(TextOf("data_root/name"), "クォーツ名：矢羽の石");
    Push(Key::Cross);
    EXPECT_EQ(TextOf("panel_delta/item_delta/quartz/name"), "矢羽の石");
    EXPECT_EQ(list.GetSelectedPlace(), 13);
    EXPECT_EQ(Column(LIST, "name").back(), "矢羽の石");
    // The pad goes on from where the popup's paging ended, so Up leads from 13 to 12.
    Push(Key::Up);
    EXPECT_EQ(list.GetSelectedPlace(), 12);
    EXPECT_EQ(TextOf("panel_delta/item_delta/quartz/name"), "つぶて石");
}

}  // namespace
