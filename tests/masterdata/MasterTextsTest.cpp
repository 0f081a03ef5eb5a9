/*
 * Writes raw cells into the sample game's tables and reads them back through the getters of
 * Tables, which turn them into shown text, colours, scales and effect numbers. A test sets only
 * the cells that it needs, so other expectations rest on rows of the sample data. Event flags
 * raised through Events change which stories are listed and which background effect is found.
 */
#include "masterdata/MasterFixture.h"

using testing::ElementsAre;

namespace {

using MasterTextsTest = SampleGame;

TEST_F(MasterTextsTest, QuestsHaveOneColour) {
    struct Case {
        const char16_t *Text, *Shown;
    };
    // %x needs six digits after it; with five the text stays as it is. %z closes a tag even where
    // none is open. In the last case the second %x gets the colour of the first, 111111, and its
    // own 222222 stays behind as text.
    for (const Case& c : {Case{u"a%xE0662Fb%zc%rd", u"a<color=#E0662F>b</color>c\nd"}, Case{u"a%zb", u"a</color>b"},
                          Case{u"a%x12345", u"a%x12345"},
                          Case{u"%x111111a%z%x222222b%z", u"<color=#111111>a</color><color=#111111>222222b</color>"}}) {
        Tables.Table("QUEST").Set(0, "text", c.Text);
        EXPECT_EQ(Tables.Qst_GetText(0), c.Shown);
    }
}

TEST_F(MasterTextsTest, StoriesAreNumberedAndTheLastOneIsFirst) {
    Set("STORY", 1, {{"id", 9}});
    Tables.Table("STORY").Set(0, "name", u"消えた灯り");
    Tables.Table("STORY").Set(1, "name", u"湖のぬし");
    EXPECT_EQ(Tables.Story_GetName(0, true), u"No.01 消えた灯り");
    // The number comes from the id plus one, not from the row: row 1 has id 9 and shows as No.10.
    EXPECT_EQ(Tables.Story_GetName(1, true), u"No.10 湖のぬし");
    EXPECT_EQ(Tables.Story_GetName(1, false), u"湖のぬし");
    std::vector<int> open;
    Tables.Story_StoreIndex(open);
    Events.ms_EV_EF_ON(500);
    Tables.Story_StoreIndex(open);
    // The second call appends to the same vector: 0 is from the first call, then 1, 0 follow once
    // flag 500 has opened the newer story.
    EXPECT_THAT(open, ElementsAre(0, 1, 0));
}

TEST_F(MasterTextsTest, PassiveSkillsSplitTheirTextAndMarksMeanNothing) {
    struct Case {
        const char16_t *Text, *Front, *Rest;
    };
    for (const Case& c : {Case{u"ABC$DEF", u"ABC", u"DEF"}, Case{u"A%rB", u"", u"A\nB"}, Case{u"$DEF", u"", u"DEF"}}) {
        Tables.Table("PASSIVE").Set(0, "text", c.Text);
        EXPECT_EQ(Tables.Psv_GetFrontText(0), c.Front);
        EXPECT_EQ(Tables.Psv_GetText(0), c.Rest);
    }
    Tables.Table("SKILL").Set(0, "special", u"なし");
    EXPECT_EQ(Tables.Skl_GetSpText(0), u"");
    EXPECT_EQ(Tables.Skl_GetViewText(0), u"100");
    EXPECT_EQ(Tables.Skl_GetViewText(8), u"30%");
}

TEST_F(MasterTextsTest, TheBattleLogTellsGainFromLoss) {
    const auto log = [&](int value) {
        return Tables.BtlLog_GetText(true, static_cast<int>(eBtlLog_Act::HP), 0, value, true);
    };
    // The placeholder is still in the text: the value only picks the entry by its sign, and
    // nothing is filled in here.
    EXPECT_EQ(log(30), u"HP+【置換：値】");
    EXPECT_NE(log(30), log(-30));
    EXPECT_EQ(log(0), log(30)) << "the first of them";
    EXPECT_EQ(Tables.BtlLog_GetText(true, 99, 0, 0, false), u"");
    EXPECT_FLOAT_EQ(Tables.BtlLog_GetTextColor(true, 99, 0).g, 1);
    EXPECT_FLOAT_EQ(Tables.BtlLog_GetTextColor(true, static_cast<int>(eBtlLog_Act::HP), -1).r, 245 / 255.f);
}

TEST_F(MasterTextsTest, BlackOutsAreForcedOnceOrByChance) {
    const auto shows = [&](int value, int use, const std::vector<int>& drawn) {
        Set("SKILL", 0, {{"black_out", value}});
        const Draws draws(drawn);
        return Tables.Skl_IsProcBlackOut(0, use);
    };
    // On the second use a draw must lie below the 50 in 1050, so 49 passes and 50 does not. 1000
    // leaves a chance of 0, which even a draw of 0 fails.
    EXPECT_TRUE(shows(1050, 1, {}));
    EXPECT_TRUE(shows(1050, 2, {49}));
    EXPECT_FALSE(shows(1050, 2, {50}));
    EXPECT_FALSE(shows(1000, 1, {0}));
    EXPECT_TRUE(shows(2100, 5, {}));
    EXPECT_FALSE(shows(-1, 1, {0}));
}

TEST_F(MasterTextsTest, EffectsAndBackgroundsAnswerForTheBattle) {
    EXPECT_EQ(Tables.Eff_GetPrefabName(290), u"Effects_encounter_Control");
    EXPECT_EQ(Tables.Eff_GetPrefabName(0), u"");
    EXPECT_EQ(Tables.Eff_GetPrefabName(-1), u"");
    Set("EFFECT", 290, {{"field_scale", 250}, {"battle_scale", 250}});
    EXPECT_FLOAT_EQ(Tables.Eff_GetScaleMap(290), 0.025f);
    EXPECT_FLOAT_EQ(Tables.Eff_GetScaleBtl(290), 10);

    EXPECT_EQ(Tables.BtlBG_GetImg(2, true), 2);
    EXPECT_EQ(Tables.BtlBG_GetImg(-1, true), 0);
    EXPECT_EQ(Tables.BtlBG_GetEff(2, false), 41);
    Events.ms_EV_EF_ON(501);
    EXPECT_EQ(Tables.BtlBG_GetEff(2, false), -1) << "its flag went off";
    EXPECT_EQ(Tables.BtlBG_GetEffPos(2, false), (Vec2{0.5f, 0}));
}

}  // namespace
