/*
 * Checks the lookups around a map: its music, ids and names, the texts of a place, icons and
 * rectangles, warps, tips and warnings. Many of them ask the event flags at the moment of the
 * call, so the same question gets another answer once a flag is on. Flags stay on for the rest of
 * a test, so the order of its expectations matters.
 */
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleManager.h"
#include "masterdata/MasterFixture.h"

using testing::ElementsAre;

namespace {

constexpr int WORLD = 0, TOWN = 1, FLOOR = 3;  // rows of the sample
constexpr int FLG_LORD_BEATEN = 501;

using MapTablesTest = SampleGame;

TEST_F(MapTablesTest, MusicChangesWithFlagsAndVehicles) {
    Set("MAP_DATA", TOWN, {{"music", 9}, {"flag1", 600}, {"music1", 10}, {"flag2", 601}, {"music2", 11}});
    const auto music = [&] { return Tables.Map_GetBGM(TOWN, true); };
    EXPECT_EQ(music(), 9);
    // The second pair works without the first. With both flags on, the first pair wins whatever
    // the order they were set in.
    Events.ms_EV_EF_ON(601);
    EXPECT_EQ(music(), 11);
    Events.ms_EV_EF_ON(600);
    EXPECT_EQ(music(), 10) << "the first one counts";
    Save.User_SetRiderEnable(true, eRider::Didoze);
    EXPECT_EQ(music(), 10);
    Save.User_SetRiderEnable(true, eRider::Ruro);
    EXPECT_EQ(music(), ConstantName::BGM_RURO);
    // With false the vehicle is left out of account, and the music by flags comes back.
    EXPECT_EQ(Tables.Map_GetBGM(TOWN, false), 10);
}

TEST_F(MapTablesTest, MapsAreFoundByIdAndResource) {
    const std::u16string floor(UserCacheManager::ROGUE_LIKE_RES);
    // An index is a row of the table and an id a value in it: this map is row 1 with id 77. An
    // unknown id or resource gives -1.
    EXPECT_EQ(Tables.Map_GetIndexFromID(77), TOWN);
    EXPECT_EQ(Tables.Map_GetIDFromRes(ConstantName::MAP_FIRST_NAME), 77) << "where a new game starts";
    EXPECT_EQ(Tables.Map_GetIDFromRes(u"nowhere"), -1);
    EXPECT_EQ(Tables.Map_GetIndexFromID(-1), -1);
    EXPECT_EQ(Tables.Map_GetName(FLOOR), u"底なしのほらあな");
    EXPECT_FALSE(Tables.Map_IsTagSkip(WORLD, -1));
    EXPECT_FALSE(Tables.Map_IsTagSkip(WORLD, TOWN));

    Save.Rogue_Setup(false);
    EXPECT_EQ(Tables.Map_GetIndexFromRes(floor), FLOOR);
    EXPECT_EQ(Tables.Map_GetIDFromRes(floor), 3);
    // The number of the floor is added to the name only once a dungeon run is set up.
    EXPECT_EQ(Tables.Map_GetName(FLOOR), u"底なしのほらあな 第1階");
}

TEST_F(MapTablesTest, TextsOfAPlaceFollowTheStory) {
    const std::u16string town = ConstantName::MAP_FIRST_NAME;
    // The row is looked up anew on each call, because the flag leads to another row and not to
    // another text in the same one.
    const auto full_name = [&] { return Tables.MapText_GetFullName(Tables.MapText_GetIndexFromRes(town)); };
    EXPECT_EQ(full_name(), u"風下の里");
    EXPECT_EQ(Tables.MapText_GetElem(town), Util_Game::eElem::Wind);
    Events.ms_EV_EF_ON(FLG_LORD_BEATEN);
    EXPECT_EQ(full_name(), u"風下の里・灯りの夜");
    EXPECT_EQ(Tables.MapText_GetFlavorFromRes(town), u"湖に火がもどった。\n里の人は夜ふかしになった。");
    EXPECT_EQ(Tables.MapText_GetElem(u"nowhere"), Util_Game::eElem::None);
    // An unknown place gives row 0 here, not -1 as the lookups of maps do.
    EXPECT_EQ(Tables.MapText_GetIndexFromRes(u"nowhere"), 0);
    // With the flags of another game
    const std::vector<int> on(Events.m_ef.begin(), Events.m_ef.end()), off(on.size());
    // The flags handed in decide, not those of the running game: flag 501 is on there, yet a list
    // of zeros leads to row 1.
    EXPECT_EQ(Tables.MapText_GetIndex(77, on), 2);
    EXPECT_EQ(Tables.MapText_GetIndex(77, off), 1);
    EXPECT_EQ(Tables.MapText_GetSubName(Tables.MapText_GetIndex(77)), u"") << "save slots and the map tell no more";
}

TEST_F(MapTablesTest, IconsEffectsAndRectanglesStandInTheWorld) {
    Set("MAP_ICON", 0, {{"x", 0}, {"y", 2}, {"label_x", 5}, {"label_y", -20}, {"english_x", 1}, {"english_y", 8}});
    // Positions count cells of 0.24 and mean the middle of the cell, with y pointing down: 0.5 *
    // 0.24 = 0.12 and -2.5 * 0.24 = -0.6.
    EXPECT_NEAR(Tables.MapIcon_Get(0).Pos.x, 0.12f, 1e-5f);
    EXPECT_NEAR(Tables.MapIcon_Get(0).Pos.y, -0.6f, 1e-5f);
    EXPECT_EQ(Tables.MapIcon_Get(0).LabelOffset, (Vec2{5, -20}));
    LocaleManager::m_now_language = eLocaleLanguage::EN;
    EXPECT_EQ(Tables.MapIcon_Get(0).LabelOffset, (Vec2{8, -20}));

    EXPECT_EQ(Tables.MapEffList_GetArrP(2, 0), 1);
    Events.ms_EV_EF_ON(FLG_LORD_BEATEN);
    EXPECT_EQ(Tables.MapEffList_GetArrP(2, 0), -1) << "its flag is off now";
    Set("MAP_EFF", 0, {{"scale_x", 5000}, {"scale_y", 20000}});
    EXPECT_FLOAT_EQ(Tables.MapEff_GetScale(0).y, 0.5f);

    Set("IMG_EFF", 0, {{"x", 2}, {"y", 3}, {"w", 4}, {"h", 5}});
    const Rect rect = Tables.ImgEff_GetRect(0);
    // Unlike an icon, a rectangle starts at the cell's edge and y keeps its sign: 2 * 0.24 = 0.48
    // and 3 * 0.24 = 0.72.
    EXPECT_NEAR(rect.x, 0.48f, 1e-5f);
    EXPECT_NEAR(rect.y, 0.72f, 1e-5f);
    EXPECT_NEAR(rect.height, 1.2f, 1e-5f);
}

TEST_F(MapTablesTest, WarpsTipsAndWarningsWaitForTheirFlags) {
    EXPECT_EQ(Tables.Warp_GetUsableCnt(), 0);
    EXPECT_FALSE(Tables.Warp_IsCanUse());
    Set("WARP", 0, {{"flag", -510}});
    Tables.Warp_SetAllFlg(true);
    // The row with -510 has to be counted as well, or the number would be one short of the table's
    // length.
    EXPECT_EQ(Tables.Warp_GetUsableCnt(), Tables.Table("WARP").Length()) << "a minus means nothing here";
    EXPECT_TRUE(Tables.Warp_IsCanUse());

    const auto tip = [&](int drawn) {
        const Draws draws({drawn});
        return Tables.TIPS_GetText();
    };
    // A draw of 2 still falls to the first row, and 3 to a later one.
    const std::u16string first = tip(2);
    EXPECT_NE(tip(3), first);
    // Flag 700 is off, so no row is allowed any more, and the first text comes without a draw.
    for (int row = 0; row < Tables.Table("TIPS").Length(); ++row) Set("TIPS", row, {{"flag", 700}});
    const Draws none({});
    EXPECT_EQ(Tables.TIPS_GetText(), first) << "the first, when none is allowed";

    EXPECT_EQ(Tables.Esc_GetText(), u"");
    Events.ms_EV_EF_ON(500);
    Events.ms_EV_EF_ON(ConstantName::FLG_CANCEL_ESCAPE);
    // Both warnings apply here and the later row wins, the other way round than with the music of
    // a map.
    EXPECT_NE(Tables.Esc_GetText().find(u"今は帰れない"), std::u16string::npos) << "the last one counts";
}

}  // namespace
