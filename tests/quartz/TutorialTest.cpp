/*
 * Plays the two quartz lessons, the smith's about setting a piece and the elder's about enforcing
 * one, by touch and by pad. Each has a helper that begins a game with the fitting flags, talks
 * until the menu opens and stops at the lesson's first page. From there the tests turn the pages,
 * try ways out of order, and compare the stage on the screen with the flags and records behind it.
 */
#include "app/base/ConstantName.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "platform/device/Device.h"
#include "quartz/QuartzFixture.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"

namespace {

using namespace ConstantName;
using namespace Sample;

class QuartzTutorialTest : public QuartzFixture {
protected:
    static constexpr int ELDER = 1, SMITH = 4;

    // Replaces the inherited preparation, because each test begins a game of its own with other
    // flags.
    void SetUp() override {}
    static bool IsOn(int flg) { return Game::Events().CheckFlg(flg); }
    // Turns a page of the lesson or closes a small window, without pressing a button.
    void TapOnNothing() {
        m_play->TapAt({700, 30});
        Settle();
    }
    void TalkUntilTheMenuOpens(int npc) {
        m_play->TalkTo(npc);
        m_play->TalkThrough();
        // An open menu isn't enough, since the steps that follow act on its top screen.
        m_play->WaitFor("the menu", [&] { return IsMenuOpen() && Menu().IsTopReady(); });
        Settle();
    }
    /// Kagari gives the first quartz and opens the menu, where the player accepts the tutorial.
    void BeginWithKagari(std::function<void()> prepare = {}) {
        Begin({}, {.Flags = {FLG_LAMP_TAKEN}, .Prepare = std::move(prepare)});
        TalkUntilTheMenuOpens(SMITH);
        Tap(MESSAGE_YES);
        Push(Key::Circle);
        Tap("btn_quartz");
        Tap("eqp_btn_eqp");
        ASSERT_TRUE(m_play->Shows("choose_socket/0"));
    }
    void ExpectItIsOverForGood() {
        m_play->WaitUntilFree();
        EXPECT_TRUE(IsOn(FLG_TUTO_QUARTZ_EQP));
        // The stage flags are taken as one unbroken run of numbers. A new stage has to lie between
        // these two, or it isn't checked here.
        for (int flg = FLG_TUTO_QUARTZ_EQP_SEL_SLOT; flg <= FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN; ++flg)
            EXPECT_FALSE(IsOn(flg)) << flg;
        // Opening the menu once more shows that the lesson isn't offered again.
        Open();
        EXPECT_EQ(Message(), "");
    }
    /// The elder gives a piece and two materials, and the player goes to the enforce screen with that piece.
    void BeginWithTheElder(std::function<void()> prepare = [] { Give(RAW_FIRE); }, int piece = WATER) {
        // The first lesson counts as done here, so that enforcing is the one being taught.
        Begin({}, {.Flags = {FLG_LAMP_TAKEN, FLG_TUTO_QUARTZ_EQP}, .Prepare = std::move(prepare)});
        TalkUntilTheMenuOpens(ELDER);
        OpenList();
        Tap(CellOf(piece));
        Tap(POPUP_ACTION);
        ASSERT_TRUE(m_play->Shows("tuto_first/0"));
    }
    // Records are numbered in the order in which the pieces arrive: the fire piece from the
    // preparation, then the elder's piece and his two stones.
    static constexpr int FIRE = 0, WATER = 1, FIRST_STONE = 2, SECOND_STONE = 3;  // records
};

TEST_F(QuartzTutorialTest, LeadsThroughSettingAPieceByTouch) {
    BeginWithKagari();
    Picture("tuto_1");
    Tap("sockets/socket_0");  // only turns the page
    Picture("tuto_2");
    TapOnNothing();
    EXPECT_FALSE(m_play->Shows("eqp_sel_root"));
    // Tap throws if it can't press the element, and that is how these tests prove a button to be
    // blocked.
    EXPECT_THROW(m_play->Tap("chr_next"), std::exception);
    Tap("sockets/socket_0");
    TapOnNothing();  // closes the action window again
    Tap("sockets/socket_0");
    Picture("tuto_3");
    Tap("eqp_btn_change");

    Picture("tuto_4");
    TapOnNothing();
    EXPECT_THROW(m_play->Tap("sort_btn"), std::exception);
    EXPECT_THROW(m_play->Tap("quartz_equip/root/panel_back_btn/back_btn"), std::exception);
    Tap(CellOf(0));
    Tap(POPUP_BACK);
    Tap(CellOf(0));
    // Taps without settling, to catch the moment when the popup has closed but the list is still
    // there.
    m_play->Tap(POPUP_ACTION);
    m_play->WaitFor("the list", [] { return !Game::Field().QuartzDelta_IsEnable(); });
    EXPECT_TRUE(m_play->Shows("quartz_equip/root/tuto_root")) << "the list stays dark until it has gone";
    Settle();

    // Record 0 is the smith's piece, the first one that this game has received.
    EXPECT_EQ(Worn(AKI).front(), 0);
    Picture("tuto_5");
    TapOnNothing();
    Tap("eqp_bonus_delta_btn");
    Picture("tuto_6");
    TapOnNothing();
    Tap("quartz_bonus_ctrl/panel_back_btn/back_btn");
    Picture("tuto_7");
    TapOnNothing();
    EXPECT_EQ(Message(), "クォーツについてのチュートリアルは以上です。");
    TapOnNothing();
    ExpectItIsOverForGood();
}

TEST_F(QuartzTutorialTest, LeadsThroughByPadAndCannotBeLeft) {
    BeginWithKagari();
    const auto expect_no_way_back = [&](eMenu screen) {
        // Empties the toast, so that the text read below must come from this press of the back
        // key.
        Device::Toast(u"");
        m_play->Back();
        Settle();
        EXPECT_EQ(Device::ToastText(), u"この場面ではバックキーは使えません");
        EXPECT_EQ(Menu().GetState(), screen);
    };
    Push(Key::Circle);
    Push(Key::Circle);
    expect_no_way_back(eMenu::Quartz);
    // Looking at the bonuses too early doesn't start the stage again.
    for (const Key key : {Key::Square, Key::Cross, Key::Circle, Key::Circle, Key::Cross}) Push(key);
    expect_no_way_back(eMenu::QuartzEquip);
    for (const Key key : {Key::Circle, Key::Circle, Key::Circle}) Push(key);
    EXPECT_TRUE(IsOn(FLG_TUTO_QUARTZ_EQP_EQP_AFTER));
    EXPECT_FALSE(m_play->Shows("eqp_sel_root"));
    expect_no_way_back(eMenu::Quartz);
    // The balloon is gone, but the hand still points at the button, which the confirm key presses.
    EXPECT_FALSE(m_play->Shows("open_bonus/0"));
    EXPECT_TRUE(m_play->Shows("bonus_hand"));
    Push(Key::Circle);
    EXPECT_TRUE(IsOn(FLG_TUTO_QUARTZ_EQP_BONUS_OPEN));
    EXPECT_FALSE(m_play->Shows("bonus_hand"));
    for (const Key key : {Key::Circle, Key::Cross, Key::Circle, Key::Circle}) Push(key);
    ExpectItIsOverForGood();
}

TEST_F(QuartzTutorialTest, GoesOnWhenThePlayerCancelsAMove) {
    BeginWithKagari();
    // Another character already wears record 0. Setting it therefore asks whether it may be moved,
    // and the player declines below.
    Save().Chr_SetEqp(MINAMO, 4, 0);
    TapOnNothing();
    TapOnNothing();
    Tap("sockets/socket_0");
    Tap("eqp_btn_change");
    TapOnNothing();
    Tap(CellOf(0));
    Tap(POPUP_ACTION);
    Tap(MESSAGE_NO);
    Tap(POPUP_BACK);
    // The next stage is there in the first frame of each screen, or the last one or a bright list would flash up.
    const auto tap_for_stage = [&](std::string_view button, std::string_view screen, std::string_view stage) {
        // The stage is checked in the frame in which the screen first shows, and settling has to
        // wait until after that.
        m_play->Tap(button);
        m_play->WaitFor("the screen", [&] { return m_play->Shows(screen); });
        EXPECT_TRUE(m_play->Shows(stage)) << stage;
        Settle();
    };
    // Though nothing was set, the back button works after the declined move, and the lesson goes
    // on to the bonuses.
    tap_for_stage("quartz_equip/root/panel_back_btn/back_btn", "sockets/socket_0", "open_bonus/0");
    TapOnNothing();
    tap_for_stage("eqp_bonus_delta_btn", "quartz_bonus_ctrl/panel_back_btn", "about_bonus/0");
}

TEST_F(QuartzTutorialTest, NeitherTheFilterNorEmptyingASocketLeadsItAstray) {
    // The wind piece arrives before the smith's, so it is record 0 and his is record 1.
    BeginWithKagari([] { Wear(AKI, 0, RAW_WIND); });
    TapOnNothing();
    TapOnNothing();
    Tap("sockets/socket_0");
    // This detour leads to a list where the filter can be reached. After it the lesson begins
    // again with its first two pages, hence the same taps once more.
    Tap("eqp_sel_root/place/window/eqp_btn_enforce");
    for (const char* btn : {"filter_btn", "other_btns/all_clear", "other_btns/apply"}) Tap(btn);
    Push(Key::Cross);

    TapOnNothing();
    TapOnNothing();
    Tap("sockets/socket_0");
    Tap("eqp_btn_change");
    // The worn record 0 isn't offered itself; in its place stands the entry that empties the
    // socket.
    EXPECT_THAT(Listed(), testing::ElementsAre(QuartzSockets::TAKE_OFF, 1)) << "the filter is out of reach here";
    TapOnNothing();
    Tap(CellOf(QuartzSockets::TAKE_OFF));
    EXPECT_TRUE(m_play->Shows("choose_socket/0")) << "no piece has been set yet";
}

TEST_F(QuartzTutorialTest, WhoeverHasClosedTheGameInItMayDeclineItTheNextTime) {
    // A stage flag without the flag of the finished lesson is what a game closed halfway leaves
    // behind.
    Begin({}, {.Flags = {FLG_TUTO_QUARTZ_EQP_SEL_SLOT}, .Prepare = [] { Give(RAW_FIRE); }});
    Open();
    Tap(MESSAGE_NO);
    OpenOverview();
    EXPECT_FALSE(m_play->Shows("choose_socket/0"));
    // The key that the running lesson refuses works again after declining.
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(QuartzTutorialTest, TheElderTeachesEnforcingOnce) {
    BeginWithTheElder();
    // The piece to be enforced, record 1, is missing, as it can't be its own material.
    EXPECT_THAT(Listed(), testing::ElementsAre(SECOND_STONE, FIRST_STONE, FIRE));
    Picture("tuto_enforce_1");
    TapOnNothing();
    ASSERT_TRUE(m_play->Shows(CellOf(FIRE) + "/delta_space/shade"));
    Tap(CellOf(FIRE));
    EXPECT_FALSE(m_play->Shows(CellOf(FIRE) + "/delta_space/img_selected")) << "a greyed piece would be used up";
    Tap(CellOf(SECOND_STONE));
    Picture("tuto_enforce_2");
    Tap("confirm_btn");
    // The page of the preview comes up later than its screen.
    m_play->Step(40);
    Picture("tuto_enforce_3");
    TapOnNothing();
    Picture("tuto_enforce_4");
    Tap("enforce_btn");
    Tap(MESSAGE_YES);
    Tap("skip_btn");
    Tap(MESSAGE_YES);
    m_play->WaitUntilFree();
    // One stone is enough to bring the piece from level 1 to level 3.
    EXPECT_EQ(QuartzPiece(WATER).m_level, 3);
    // Unlike the flag of the first lesson, which stays on when that is over, this one has to be
    // off again.
    EXPECT_FALSE(IsOn(FLG_TUTO_QUARTZ_ENFORCE));

    m_play->TalkTo(ELDER);
    m_play->TalkThrough();
    EXPECT_FALSE(IsMenuOpen());
}

TEST_F(QuartzTutorialTest, TheElderTeachesWithAnyPieceIfTheBagHasNoRoomForHisStones) {
    BeginWithTheElder(
        [] {
            // Gives 99 pieces of one id after the other until there is no room for the next.
            for (int id = RAW_FIRE; Game::Save().Item_CalcFreeSpace(eItem_Type::Quartz, id) > 0; ++id) Give(id, 99);
        },
        FIRE);
    const int material = Listed().front();
    TapOnNothing();
    Tap(CellOf(material));
    // The same kind of piece is greyed while the stones are there. Without them it must be
    // pickable, or the lesson couldn't go on.
    EXPECT_TRUE(m_play->Shows(CellOf(material) + "/delta_space/img_selected"));
}

TEST_F(QuartzTutorialTest, TheEldersLessonCanBeLeftEarlyByPad) {
    BeginWithTheElder();
    for (const Key key : {Key::Circle, Key::Circle, Key::Circle, Key::Left, Key::Circle}) Push(key);
    m_play->Step(40);
    ASSERT_TRUE(m_play->Shows("tuto_preview/0"));
    for (const Key key : {Key::Circle, Key::Circle, Key::Cross, Key::Cross, Key::Cross, Key::Cross, Key::Cross})
        Push(key);
    Tap(MESSAGE_YES);
    m_play->WaitUntilFree();
    // Leaving early ends the lesson too, although the piece stays at level 1.
    EXPECT_FALSE(IsOn(FLG_TUTO_QUARTZ_ENFORCE));
    EXPECT_EQ(QuartzPiece(WATER).m_level, 1);
}

}  // namespace
