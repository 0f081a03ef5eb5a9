/*
 * Opens the status menu on a prepared save and compares the texts with values taken from that
 * save. The first test walks through the members by key and by tap and ends on the quartz screen;
 * the second opens the two popups and checks that the screen behind them stays as it was.
 * Experience, gear and skills are set before the menu opens.
 */
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "platform/interface/Image.h"

namespace {

using namespace Sample;
using StatusScreenTest = MenuFixture;

TEST_F(StatusScreenTest, ShowsTheChosenMembersValuesGearAndExperience) {
    // The remainder is computed as need - need / 2 because need may be odd: 25 would give 12
    // gained and 13 left, with the gauge at 0.48.
    const int need = LoadDataManager::Instance()->EXP_GetNextNeedVal(1, AKI);
    Save().m_chr_i[AKI][CHR_I_EXP] = need / 2;
    Save().m_chr_sh[IWAO][CHR_SH_LV] = 99;
    Save().Chr_SetEqp(AKI, 2, Give(202));
    Open(eMenu::Status);
    EXPECT_EQ(TextOf("sts_delta/name"), "アキ");
    EXPECT_EQ(TextOf("exp/value"), std::to_string(need - need / 2));
    EXPECT_NEAR(m_play->Get<Image>("sts_delta/gauge/fill").Fill(), 0.5, 0.05);
    // The value without gear and the bonus of the gear are separate texts, so the 20 is taken off
    // the total here.
    EXPECT_EQ(TextOf("sts/AT/text_value"), std::to_string(Save().Chr_Sts_GetVal(AKI, eChr_Sts::AT) - 20));
    EXPECT_EQ(TextOf("sts/AT/text_value_add"), "+20");  // 6 of the sword, 14 of the ring
    EXPECT_EQ(TextOf("sts/DF/text_value_add"), "-1");
    // A bonus of zero leaves the text empty instead of showing "+0".
    EXPECT_EQ(TextOf("sts/HP/text_value_add"), "");
    EXPECT_EQ(TextOf("equ/boots/item_delta/card/name"), "未装備");
    Picture("status");

    Push(Key::Left);
    EXPECT_EQ(TextOf("sts_delta/name"), "イワオ");
    EXPECT_EQ(TextOf("sts_delta/level"), "Lv.99");
    // At level 99 nothing is left to gain, yet the gauge is full and not empty.
    EXPECT_EQ(TextOf("exp/value"), "0");
    EXPECT_EQ(m_play->Get<Image>("sts_delta/gauge/fill").Fill(), 1);
    Picture("status_large");
    Tap("chr_nodes/chr_1");
    Push(Key::Right);
    EXPECT_EQ(TextOf("equ/weapon/item_delta/card/name"), "布の手甲");

    // The quartz screen begins with this member.
    Push(Key::Triangle);
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_EQ(Menu().m_quartz_chr_p, KAGARI);
}

TEST_F(StatusScreenTest, PopupsShowTotalsAndSkillsAndTakeAllInput) {
    constexpr int TAILWIND_SLASH = 16;
    Game::TeachOnly(AKI, {TAILWIND_SLASH});
    Save().Chr_SetEqp(AKI, 2, Give(201));
    Save().Chr_SetEqp(AKI, 4, Give(422));
    Save().Chr_SetEqp(AKI, 5, Give(406));
    constexpr int HUNTERS_HUNCH = 3, FROM_CHESTS = 3;
    LoadDataManager::Instance()->Table("QUARTZ_BONUS").Set(HUNTERS_HUNCH, "condition.value", FROM_CHESTS);
    Open(eMenu::Status);
    Push(Key::L1);
    EXPECT_EQ(TextOf("Drop/value"), "+10%") << "of a set of two";
    EXPECT_EQ(TextOf("Elem_Rst_3/value"), "+10%");
    EXPECT_EQ(TextOf("Elem_Rst_1/value"), "+8%");
    // The flat amount and the percentage share one text.
    EXPECT_EQ(TextOf("Skl_Power_Up/value"), "0/0%");
    Picture("status_totals");
    // Right would change the member if it reached the screen behind, so the name after Cross must
    // still be Aki's.
    Push(Key::Right);
    Push(Key::Cross);
    EXPECT_EQ(TextOf("sts_delta/name"), "アキ");

    Tap("skl_btn");
    EXPECT_EQ(Column("list/view/content", "name").size(), 3u);  // one learned, two of the quartz
    // Up on the first entry goes round to the last one, and the panel follows.
    Push(Key::Up);
    EXPECT_EQ(TextOf("delta/name"), Column("list/view/content", "name").back());
    EXPECT_NE(TextOf("use_flg_text"), "");
    Picture("status_skills");
    Tap("skl_ctrl/panel_back_btn/back_btn");
    // The back button closes the popup alone; the status menu stays open.
    EXPECT_FALSE(m_play->Shows("skl_ctrl"));
    EXPECT_EQ(Menu().GetState(), eMenu::Status);
}

}  // namespace
