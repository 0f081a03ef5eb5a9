/*
 * Runs short scripts against the save data and reads the outcome back from the save manager. Run
 * assembles a script, plays it in a single pass and expects it to be over. The scripts also test
 * themselves: a check that answers wrongly leads to a line that sets a flag, and the test wants
 * those flags off.
 */
#include <gmock/gmock.h>

#include "field/chara/CharacterManager.h"
#include "gamedata/AssembleScripts.h"
#include "platform/asset/DataFolder.h"
#include "savedata/SaveFixture.h"

namespace {

using enum eItem_Type;

/// Scripts that change what a save file holds.
class DataOpcodesTest : public SaveFixture {
protected:
    void Run(const std::string& script) {
        // The header is added here, so a script starts with its first opcode and must end with
        // EV_FINISH.
        const AssembledScripts made = AssembleScripts("file ev\nevent a\n" + script);
        ASSERT_THAT(made.Mistakes, testing::IsEmpty());
        for (const auto& [name, bytes] : made.Files) m_data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
        evt_m.SetEventer(u"ev", u"a");
        // One pass has to do, as nothing in these scripts waits.
        evt_m.PlayEventAll();
        EXPECT_EQ(evt_m.GetPlayingCnt(), 0);
    }
    DataFolder m_data{};
    CharacterManager& m_characters = Object::Create("characters").Add<CharacterManager>();
};

TEST_F(DataOpcodesTest, ChangeMoneyLevelsItemsAndGear) {
    const int gold = save_m.User_GetGold();
    // Gives item 603 its selling price, which pays for the pieces that don't fit.
    Row("MATERIAL", 3, {{"sell", 30}});
    for (const int chr : {1, 2}) save_m.Chr_SetEntry(chr, false);
    save_m.Item_Add(Armr, 107, 1);
    save_m.Item_Add(Armr, 108, 1);
    save_m.Chr_SetEqp(1, 1, 7);
    Run(R"(
  EV_MONEY_GET 500
  EV_MONEY_LOST 120
  EV_LEVEL_SET 1 98
  EV_LEVEL_ADD 1 5
  EV_LEVEL_SET 2 10
  EV_LEVEL_ADD 2 65533                # three less
  EV_ADD_ITEM 602 3
  EV_ADD_ITEM 603 101                 # two don't fit
  EV_SUB_ITEM 602 1
  EV_EQP_CHANGE 1 9 1 107 108         # the kind of the item says where it is worn
  EV_CHECK_ITEM 602 3 wrong
  EV_CHECK_ITEM 602 2 enough
wrong:
  EV_EF_ON 600
enough:
  EV_FINISH)");
    // 500 - 120 = 380. Of 101 pieces 99 fit, and the other two are sold for 30 each.
    EXPECT_EQ(save_m.User_GetGold(), gold + 380 + 2 * 30);
    // 98 + 5 would be 103; the level stops at 99.
    EXPECT_EQ(save_m.m_chr_sh[1][CHR_SH_LV], 99);
    // 65533 read as a signed 16-bit number is -3, and 10 - 3 = 7.
    EXPECT_EQ(save_m.m_chr_sh[2][CHR_SH_LV], 7);
    EXPECT_EQ(save_m.Item_GetCnt(Matl, 2), 2);
    // Gear 7 was item 107; the script swapped it for 108.
    EXPECT_EQ(save_m.Chr_Eqp_GetID(1, 1), 8);
    EXPECT_FALSE(evt_m.CheckFlg(600));
}

TEST_F(DataOpcodesTest, GatherThePartyAndAskForIt) {
    Run(R"(
  EV_PARTY_CHARA_ENTRY 1
  EV_PARTY_CHARA_ENTRY 2
  EV_PARTY_CHARA_ENTRY 3
  EV_PARTY_ADD 1
  EV_PARTY_ADD_3 5 2                  # the gap before it closes
  EV_PARTY_ADD_4 3 0
  EV_PARTY_CHANGE 1 2
  EV_PARTY_CHARA_CHECK wrong 5
  EV_PARTY_CHARA_CHECK_2 wrong 1 2
  EV_PARTY_NUM_CHECK 5 wrong
  EV_PARTY_NUM_CHECK -3 wrong
  EV_PARTY_CHARA_CHECK_2 there 1 1
wrong:
  EV_EF_ON 600
there:
  EV_PARTY_NUM_CHECK 4 four
  EV_EF_ON 601
four:
  EV_PARTY_NUM_CHECK -4 end
  EV_EF_ON 602
end:
  EV_FINISH)");
    std::vector<int> party;
    for (int place = 0; place < 5; ++place) party.push_back(save_m.Party_GetChrIDSpecPos(place));
    // Character 0 was there already, so 0, 1, 2 becomes 3, 0, 1, 2, and swapping places 1 and 2
    // gives this order. The empty fifth place reads -1.
    EXPECT_THAT(party, testing::ElementsAre(3, 1, 0, 2, -1));
    // With four members the checks for 4 and -4 jump, while those for 5 and -3 go on to the next
    // line.
    for (const int wrong : {600, 601, 602}) EXPECT_FALSE(evt_m.CheckFlg(wrong)) << wrong;
}

}  // namespace
