/*
 * Checks the list of pieces at two levels. The first two tests call the row order and the filter
 * directly, against a small inventory or fixed ids whose right answer is written out in a table.
 * The others open the list in the running menu, drive it with taps and pad keys, and read back the
 * listed save indexes, the texts, the messages and the state of the popup. Their steps build on
 * each other: the cursor, the sort key and the filter left by one step are where the next begins.
 */
#include "app/base/Util.h"
#include "field/map/MapScene.h"
#include "play/Elements.h"
#include "quartz/QuartzFixture.h"
#include "quartz/QuartzSockets.h"
#include "quartz/filter/QuartzFilter.h"
#include "quartz/list/QuartzRows.h"

namespace {

using namespace Sample;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using QuartzListTest = QuartzFixture;

// The inventory is filled in a fixed order, so the number beside each call is the save index that
// the expected lists use. Changing that order means renumbering all the cases.
TEST_F(QuartzListTest, OrdersItsRowsByEveryKey) {
    Wear(MINAMO, 0, RAW_FIRE);                       // 0
    Wear(AKI, 1, RAW_WIND);                          // 1
    Give(FIRE_CRYSTAL);                              // 2
    Give(RAW_FIRE);                                  // 3
    Save().Item_GiveEXP(KIND, Give(RAW_FIRE), 300);  // 4, at level 4
    Give(WIND_HEART);                                // 5, which comes locked

    using enum eSort_Quartz;
    const struct {
        // Pieces that tie keep their index order in both directions: 3 and 4 share an id, so
        // Default gives 3, 4, 2 upwards and 2, 3, 4 downwards. The worn 1 and 0 and the locked 5
        // stay in front either way.
        QuartzRows::sOrder order;
        std::vector<int> indexes;
        QuartzRows::sOptions options = {};
        // Compared with the id of a piece, not with its index. The default of -1 hides none of the
        // six, while 0 removes 0, 3 and 4 together, since all three are RAW_FIRE.
        int hidden_id = -1;
    } CASES[] = {
        {{Default, true}, {1, 0, 5, 3, 4, 2}},
        {{Default, false}, {1, 0, 5, 2, 3, 4}},
        {{ID, true}, {0, 3, 4, 2, 5, 1}},
        {{ID, false}, {1, 5, 2, 0, 3, 4}},
        {{Get, false}, {5, 4, 3, 2, 1, 0}},
        {{HaveCnt, true}, {0, 1, 2, 5, 3, 4}},
        {{Rarity, false}, {5, 2, 0, 3, 4, 1}},
        {{Elem, false}, {5, 1, 0, 3, 4, 2}},
        {{Type, true}, {5, 0, 3, 4, 2, 1}},
        {{Place, true}, {0, 3, 4, 2, 1, 5}},
        {{Level, false}, {4, 0, 3, 2, 5, 1}},
        {{Level_Max, true}, {5, 0, 3, 4, 1, 2}},
        {{GetEXP, true}, {0, 3, 1, 2, 4, 5}},
        {{Default, true}, {1, 5, 2}, {}, 0},
        {{Default, true}, {QuartzSockets::TAKE_OFF, 0, 5, 3, 4, 2}, {._skip_index = 1, ._remove_cell = true}},
        {{Default, true}, {4, 2, 5}, {._skip_index = 3, ._show_equipped = false, ._locked_first = false}},
    };
    // The loop variable has to be a reference, because the case number in the failure text is the
    // distance of its address from the start of the array.
    for (const auto& c : CASES) {
        std::vector<int> indexes;
        for (const sListEntry entry :
             QuartzRows(c.options).CreateList(c.order, [&](int id) { return id != c.hidden_id; })) {
            indexes.push_back(entry.m_index);
        }
        EXPECT_EQ(indexes, c.indexes) << "case " << &c - CASES;
    }
}

// Each case empties one group, switches on the listed options and asks about one piece. The other
// groups stay as a new filter has them, which must let the piece through for a passing case to
// pass.
TEST_F(QuartzListTest, AGroupOfTheFilterPassesByItsAllBitOrAMatchingOption) {
    using enum QuartzFilter::eGroup;
    constexpr int ALL = -1;
    const struct {
        QuartzFilter::eGroup group;
        std::vector<int> on;
        int id;
        bool passes;
    } CASES[] = {
        {Elem, {ALL}, 0, true}, {Elem, {}, 0, false},     {Elem, {3}, 0, true},  {Elem, {0, 1, 2, 4}, 0, false},
        {Type, {1}, 5, true},   {Type, {0, 2}, 5, false}, {Place, {3}, 1, true}, {Place, {1}, 1, false},
        {Rarity, {3}, 1, true}, {Rarity, {2}, 1, false},  {Eff, {12}, 1, true},  // a base effect
        {Eff, {11}, 1, true},                                                    // added by its seventh level
        {Eff, {11}, 0, false},  // the same growth, but only five levels
        {Eff, {36}, 2, true},   // the growth of a skill
        {Eff, {5}, 2, false},   // its skill has the number of an effect
    };
    for (const auto& c : CASES) {
        QuartzFilter filter;
        filter.SetGroup(c.group, false);
        // ALL goes through GetBit like an option number, so the table can mix both in one list.
        for (const int value : c.on) Util::BitOn(QuartzFilter::GetBit(value), filter.GetBits(c.group));
        EXPECT_EQ(filter.Check(c.id), c.passes) << "case " << &c - CASES;
    }
    std::vector<size_t> counts;
    for (const auto group : {Type, Elem, Place, Rarity, Eff}) counts.push_back(QuartzFilter::GetOptions(group).size());
    EXPECT_THAT(counts, ElementsAre(3, 5, 4, 5, 29));
}

TEST_F(QuartzListTest, SortsAndFiltersUntilTheMenuCloses) {
    const int fire = Give(RAW_FIRE), crystal = Give(FIRE_CRYSTAL), water = Give(RAW_WATER);
    OpenList();
    Tap("sort_btn");
    Tap("keys/4");
    // Fire and water tie under this key. Pressing it again turns the direction and moves the
    // crystal from last to first, but leaves those two in their order.
    EXPECT_THAT(Listed(), ElementsAre(fire, water, crystal));
    Push(Key::Circle);
    EXPECT_THAT(Listed(), ElementsAre(crystal, fire, water));
    EXPECT_EQ(TextOf("sort_ctrl/window/head/text"), "ソート(降順▼)");
    Picture("sort");
    Push(Key::Up);
    Push(Key::Circle);
    Push(Key::Cross);
    EXPECT_THAT(Listed(), ElementsAre(water, crystal, fire));

    Tap("filter_btn");
    Tap("layout/1/child_layout/2");
    Picture("filter");
    Tap("other_btns/apply");
    EXPECT_THAT(Listed(), ElementsAre(crystal, fire));
    // Everything is selected here but left with Cross instead of "apply". When the filter is
    // applied after the next opening, the water piece is still absent, so the abandoned choice
    // must not be carried over.
    Tap("filter_btn");
    Tap("other_btns/all_select");
    Push(Key::Cross);
    Tap("filter_btn");
    Push(Key::Up);
    Push(Key::Up);
    EXPECT_TRUE(m_play->Shows("layout/4/child_layout/41"));
    Picture("filter_end");
    for (const Key key : {Key::Down, Key::Down, Key::Up, Key::Circle}) Push(key);  // "apply" lies above the top
    EXPECT_FALSE(Game::Field().Filter_IsEnable());
    EXPECT_THAT(Listed(), ElementsAre(crystal, fire));

    Tap("filter_btn");
    Tap("other_btns/all_clear");
    Tap("other_btns/apply");
    EXPECT_THAT(Listed(), IsEmpty());
    // With nothing listed, neither a tap on the cell of index -1 nor the popup's key may open a
    // popup.
    Tap(CellOf(-1));
    Push(Key::Triangle);
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());

    // Closing the menu drops both the sort key and the filter that had emptied the list, so all
    // three pieces return in their first order.
    m_play->CloseMenu();
    OpenList();
    EXPECT_THAT(Listed(), ElementsAre(fire, crystal, water));
}

TEST_F(QuartzListTest, ThePadGoesThroughALongListAndOverToTheButtons) {
    Wear(KAGARI, 0, FIRE_HEART);
    for (int id = 400; id < 433; ++id) Give(id, 4);
    OpenList();
    const std::vector<int> listed = Listed();
    // An assertion that stops the test, because listed[121] below would read past the end of a
    // shorter list.
    ASSERT_EQ(listed.size(), 130u);
    EXPECT_EQ(TextOf("note/have_cnt"), "130 / 500");
    Push(Key::Right);
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
    Picture("list");
    Push(Key::Up);
    Push(Key::Circle);
    // Index 121 is the second cell of the row that starts at 120. L1 then steps the popup back to
    // 120, which is why the cursor is in the first cell afterwards.
    EXPECT_EQ(Game::Field().QuartzDelta_GetSaveIndex(), listed[121]);
    Push(Key::L1);
    Push(Key::Cross);

    Push(Key::Left);  // the cursor has followed the popup to the row's first cell
    Push(Key::Down);
    Picture("list_buttons");
    Push(Key::Circle);
    EXPECT_TRUE(Game::Field().Filter_IsEnable());
    Push(Key::Cross);
    Push(Key::Down);
    // The back button stands so near the window's edge that only its right side has room for the arrow.
    for (int frame = 0; frame < 40; ++frame) {
        m_play->Step();
        EXPECT_GT(Elements::Middle(m_play->Find("btn_hk/cursor/arrow")).x,
                  Elements::Middle(m_play->Find("quartz/root/panel_back_btn/back_btn")).x);
    }
    Push(Key::Left);
    // Going left from the back button returns to the last piece, and R1 in the popup then wraps
    // round to the first.
    Push(Key::Circle);
    EXPECT_EQ(Game::Field().QuartzDelta_GetSaveIndex(), listed.back());
    Push(Key::R1);
    EXPECT_EQ(Game::Field().QuartzDelta_GetSaveIndex(), listed.front());
    // The first row is the worn heart. Its group is the wearer's number times ten, here for socket
    // 0.
    EXPECT_EQ(Game::Field().QuartzDelta_GetSaveGroup(), KAGARI * 10);
}

// The finger goes down on a cell, the pad opens the popup over it, and the finger is lifted at the
// same point 30 frames later. Neither the long hold nor the release may bring the popup back once
// Cross has closed it.
TEST_F(QuartzListTest, AFingerThatRestsBelowThePopupDoesNotOpenItAgain) {
    const int fire = Give(RAW_FIRE);
    OpenList();
    const Vec2 cell = Elements::Middle(m_play->Find(CellOf(fire)));
    m_play->Touch(TouchPhase::Began, cell);
    Push(Key::Circle);
    m_play->Step(30);
    m_play->Touch(TouchPhase::Ended, cell);
    ASSERT_TRUE(Game::Field().QuartzDelta_IsEnable());
    Push(Key::Cross);
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
}

TEST_F(QuartzListTest, ThrowsAwayOnlyWhatIsNeitherWornNorLocked) {
    const int worn = Wear(AKI, 0, RAW_FIRE), water = Give(RAW_WATER), wind = Give(RAW_WIND);
    OpenList();
    Tap(CellOf(wind));
    Tap("lock_icon");
    Picture("popup_actions");
    Tap("unique_btns/action_1");
    EXPECT_THAT(Message(), HasSubstr("ロックしているため"));
    Tap(MESSAGE_YES);
    Tap(POPUP_BACK);
    // The lock has moved wind ahead of water, although water was given first.
    EXPECT_THAT(Listed(), ElementsAre(worn, wind, water));

    Tap(CellOf(worn));
    Push(Key::Right);
    Push(Key::Circle);
    EXPECT_THAT(Message(), HasSubstr("装備中のため"));
    Push(Key::Cross);
    // The popup stands on the first row, so L1 wraps round to the last one, which is water.
    Push(Key::L1);
    Push(Key::Circle);
    Push(Key::Circle);  // the cursor starts on "cancel"
    EXPECT_NE(Save().Item_GetID(KIND, water), -1);
    Push(Key::Circle);
    Tap(MESSAGE_YES);
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
    // Wind keeps its index after water is gone, so the indexes taken at the start remain valid.
    EXPECT_THAT(Listed(), ElementsAre(worn, wind));
    EXPECT_EQ(TextOf("note/have_cnt"), "2 / 500");
}

}  // namespace
