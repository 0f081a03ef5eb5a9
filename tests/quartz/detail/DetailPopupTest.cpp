/*
 * Checks the popup with the data of a quartz piece and the sum of effects that such data rests on.
 * The first test opens it from the items screen for a worn piece, then pages on to two others by
 * arrow and by key. The second needs no menu and asks QuartzEffectSum directly.
 */
#include "field/map/MapScene.h"
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/interface/UIRect.h"
#include "quartz/QuartzEffectSum.h"

namespace {

using testing::ElementsAre;
using QuartzPopupTest = MenuFixture;

constexpr const char* GROWTH = "quartz_delta_ctrl/window/effect_root/growth/view/content";

TEST_F(QuartzPopupTest, ShowsAWornPieceAtItsLevelAndPagesThroughTheItemsScreen) {
    const int crystal = Give(401);
    Save().Item_GiveEXP(eItem_Type::Quartz, crystal, 650);
    Save().Chr_SetEqp(0, 4, crystal);
    for (const int id : {402, 405}) Give(id);
    Open(eMenu::Item);
    Tap("tabs/tabs/4");
    Picture("quartz_item_card");
    Push(Key::Triangle);
    EXPECT_THAT(Template::EmptyReferences(m_play->Find("quartz_panels")), testing::IsEmpty());
    EXPECT_EQ(TextOf("data_root/name"), "クォーツ名：火の結晶");
    // Level 5 begins at 650 + 150 = 800.
    EXPECT_EQ(TextOf("numbers/level_text"), "レベル：4 / 8（次まで 150 EXP）");
    EXPECT_EQ(TextOf("numbers/exp_text"), "経験値：650 / 1400");
    // The brackets hold what the levels have added, and they are left out where that is nothing.
    const char* const VALUES[] = {"+8(+1)%", "+10", "+0(+3)", "+0"};
    for (int row = 0; row < 4; ++row) {
        EXPECT_EQ(TextOf("effects/sts_root/sts_rows/" + std::to_string(row) + "/value"), VALUES[row]);
    }
    // Levels 2 to 8 have a row each, which makes seven. Row 2 stands for level 4, the present one,
    // and row 3 for level 5, which isn't reached yet.
    EXPECT_EQ(Column(GROWTH, "text").size(), 7u);
    EXPECT_TRUE(m_play->Shows("growth/view/content/2/reached"));
    EXPECT_FALSE(m_play->Shows("growth/view/content/3/reached"));
    EXPECT_FALSE(m_play->Shows("lock_icon"));
    Picture("quartz_popup_status");
    const float top = m_play->Get<UIRect>(GROWTH).Anchored().y;
    Push(Key::Down);
    // The content moves up as the view scrolls down, so its position grows.
    EXPECT_GT(m_play->Get<UIRect>(GROWTH).Anchored().y, top);

    // The popup was opened for a row of the table, which must not be taken for a record.
    Push(Key::Triangle);
    EXPECT_FALSE(Save().Item_IsLock(eItem_Type::Quartz, 1));

    Tap("arrow_root/arrow_right");
    EXPECT_EQ(TextOf("data_root/name"), "クォーツ名：火の心");
    Picture("quartz_popup_skill");
    Push(Key::R1);
    // A piece that gains nothing still gets one row, which says so.
    EXPECT_THAT(Column(GROWTH, "text"), ElementsAre("なし"));
    Picture("quartz_popup_unique");
    Tap("quartz_delta_ctrl/panel_back_btn/back_btn");
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
    EXPECT_EQ(Menu().GetState(), eMenu::Item);
}

TEST_F(QuartzPopupTest, LevelsRaiseTheBaseEffectsOrAreAllListed) {
    using enum QuartzEffectSum::eGrowth;
    using Sums = std::vector<std::array<int, 3>>;  // effect, base, growth
    // Quartz 0 has 5 as its base for effect 3 and has gained 6 by level 5. Effect 4 has no base
    // there: RaisesBase leaves it out, while ListsAll names it even at level 1, where its growth
    // is still 0.
    const struct {
        int id, level;
        QuartzEffectSum::eGrowth growth;
        Sums sums;
    } CASES[] = {
        {0, 1, RaisesBase, {{3, 5, 0}}},          {0, 3, RaisesBase, {{3, 5, 3}}},
        {0, 5, RaisesBase, {{3, 5, 6}}},          {0, 1, ListsAll, {{3, 5, 0}, {4, 0, 0}}},
        {0, 5, ListsAll, {{3, 5, 6}, {4, 0, 1}}}, {1, 8, RaisesBase, {{4, 8, 1}, {12, 10, 0}}},
        {114, 1, ListsAll, {{1, 5, 0}}},
    };
    for (const auto& [id, level, growth, expected] : CASES) {
        const QuartzEffectSum sum(id, level, growth);
        Sums sums;
        for (const auto& e : sum.GetEntries()) sums.push_back({static_cast<int>(e.m_key.m_eff), e.m_base, e.m_growth});
        EXPECT_EQ(sums, expected) << "quartz " << id << " at level " << level;
    }
}

}  // namespace
