/*
 * Checks how gear is chosen, compared, exchanged between members and upgraded. OpenSlot enters the
 * list of one slot from the status screen, Preview reads the comparison shown for the selected
 * piece, and the outcome is read from the save data. A piece is put on by confirming the entry
 * that is already selected, and a question comes first if another member wears it.
 */
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/interface/RawImage.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using namespace Sample;

constexpr const char* LIST = "list/view/content";

class EquipScreenTest : public MenuFixture {
protected:
    void OpenSlot(const std::string& slot) {
        Open(eMenu::Status);
        Tap("equ/" + slot);
        ASSERT_EQ(Menu().GetState(), eMenu::Eqp);
    }
    /// Returns what the gear would add to a status, and which way its arrow points.
    std::string Preview(const std::string& status) {
        const std::string row = "chr_delta/sts/" + status;
        // Without an arrow the text stands alone, as in "+4". A piece that adds nothing but is
        // worse than the worn one gives " down", with nothing before the blank.
        if (!m_play->Shows(row + "/arrow_icon")) return TextOf(row + "/text_value_add");
        return TextOf(row + "/text_value_add") +
               (m_play->Get<RawImage>(row + "/arrow_icon").TexRect().x == 0 ? " up" : " down");
    }
};

TEST_F(EquipScreenTest, SecondPressPutsAWeaponOnAndTheStatusShowsItAtOnce) {
    for (const int id : {8, 5, 4}) Give(id);  // Aki can't wield the staff
    OpenSlot("weapon");
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("鉄の剣", "ほむらの剣"));
    EXPECT_EQ(Preview("AT"), "+14 up");
    EXPECT_EQ(Preview("DF"), "+4");
    // The first tap only selects the entry and refreshes the comparison. The same tap further down
    // puts the weapon on.
    Tap("list/view/content/1");
    EXPECT_EQ(Preview("AT"), "+22 up");
    Picture("equip_weapon");

    // Only the candidate has a skill of its own.
    Push(Key::Triangle);
    EXPECT_TRUE(m_play->Shows("skl_delta_after"));
    EXPECT_FALSE(m_play->Shows("skl_delta_prev"));
    Push(Key::Cross);
    Tap("list/view/content/1");
    EXPECT_EQ(Menu().GetState(), eMenu::Status);
    EXPECT_EQ(TextOf("sts/AT/text_value_add"), "+22");

    Give(8);
    Push(Key::Circle);
    // The number is what the piece itself adds, and the arrow compares it with the worn one: 6
    // against the 22 now worn.
    EXPECT_EQ(Preview("AT"), "+6 down");
    // From the first entry this leads round to the last, the second sword of the kind being worn.
    // Both sides then have a skill, so the arrow between them appears.
    Push(Key::Up);
    Push(Key::Triangle);
    EXPECT_TRUE(m_play->Shows("skl_arrow"));
    Picture("equip_skills");

    m_play->CloseMenu();
    // Clears the game in memory first, so the weapon found afterwards can only come from the
    // autosave.
    Save().Priv_Initialize(false);
    Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO);
    EXPECT_EQ(Save().Chr_Eqp_GetWpn(AKI), 8);
}

TEST_F(EquipScreenTest, TakingAnotherMembersPieceAsksAndThenSwaps) {
    Save().Chr_SetEqp(IWAO, 1, Give(102));
    OpenSlot("armour");
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("外す", "旅の服", "旅の服", "火守りの衣", "革のよろい"));
    EXPECT_EQ(Preview("DF"), " down");
    Tap("list/view/content/3");
    Picture("equip_armour");
    Push(Key::Circle);
    EXPECT_THAT(Message(), HasSubstr("イワオの装備を外して\nアキに装備しますか"));
    Tap(MESSAGE_NO);
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(AKI), 0);
    Push(Key::Circle);
    Tap(MESSAGE_YES);
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(AKI), 2);
    // Iwao gets the piece that Aki wore before, so neither of them is left without armour.
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(IWAO), 0);

    // "Take off" is selected from the start.
    Push(Key::Circle);
    Push(Key::Circle);
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(AKI), -1);

    // With nothing to give in exchange, the other member's slot is left empty.
    Save().Chr_SetEqp(MINAMO, 2, Give(202));
    OpenSlot("ring");
    Picture("equip_ring");
    // Aki wears no ring, so there is nothing to take off and the first entry is the ring itself.
    Push(Key::Circle);
    Tap(MESSAGE_YES);
    EXPECT_EQ(Save().Chr_Eqp_GetRing(AKI), 2);
    EXPECT_EQ(Save().Chr_Eqp_GetRing(MINAMO), -1);

    OpenSlot("boots");
    Push(Key::Circle);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("なし"));
    EXPECT_TRUE(m_play->Shows("list/view/guide")) << "the cursor is never lost";
    EXPECT_EQ(Menu().GetState(), eMenu::Eqp);
}

TEST_F(EquipScreenTest, BackAndConfirmTogetherLeaveNoQuestionOverTheStatusScreen) {
    // The back button answers some frames after its press, so one of these gaps brings both into one frame.
    for (int gap = 3; gap < 8; ++gap) {
        OpenSlot("armour");
        Push(Key::Down);
        // These presses go straight to m_play, so the gap is the exact number of frames between
        // them.
        m_play->Push(Game::CROSS);
        m_play->Step(gap);
        m_play->Push(Game::CIRCLE);
        Settle();
        // Either key may win. What must not happen is that the screen closes and its question
        // stays behind. If the question won, it is closed for the next round.
        if (Menu().GetState() == eMenu::Status) ASSERT_EQ(Message(), "") << gap;
        if (!Message().empty()) Push(Key::Cross);
    }
}

TEST_F(EquipScreenTest, UpgradeSumsItsStepsAndTakesNoGoldForALevelThatIsNotKept) {
    Save().User_SetGold(100);
    Open(eMenu::EqpEnforce);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("木の剣", "木の杖", "布の手甲", "竹の砲"));
    EXPECT_EQ(TextOf("use_gold_text"), "90 G");
    EXPECT_FALSE(m_play->Shows("counter/minus"));
    Push(Key::Circle);
    EXPECT_EQ(Message(), "90 Gで強化しますか？");
    Tap(MESSAGE_YES);
    EXPECT_EQ(Save().User_GetGold(), 100);

    // One step is already counted at the start, so three presses reach level 5 from level 1 and
    // the fourth must change nothing.
    for (int i = 0; i < 4; ++i) Push(Key::Right);
    EXPECT_EQ(TextOf("use_gold_text"), "900 G");
    EXPECT_EQ(TextOf("main/value"), "+6(+12)");
    EXPECT_EQ(TextOf("weapon/delta_root/level_text"), "Lv.5/5");
    Picture("upgrade");
    Tap("btn_yes");
    EXPECT_EQ(Message(), "所持金が足りません");
}

}  // namespace
