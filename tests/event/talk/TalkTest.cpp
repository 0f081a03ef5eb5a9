/*
 * Plays talk scripts and registers balloons directly with the manager, then checks what the
 * balloons say and where they stand. A script runs until a balloon waits, a tap carries it on, and
 * the manager's list tells when its lines are done. Text, anchors and window rectangles are read
 * from the live balloons, in world units against the camera's view. The manager is shared through
 * its instance, so tests that play several scripts wait for its list to clear before they start
 * the next.
 */
#include "TestPicture.h"
#include "app/locale/LocaleManager.h"
#include "battle/RecordingBattle.h"
#include "event/RoomFixture.h"
#include "platform/interface/Image.h"
#include "platform/object/Utf.h"

namespace {

class TalkTest : public RoomFixture {};

TEST_F(TalkTest, TypesAMessageInABalloonOverItsSpeaker) {
    Write(R"(
event talk
  EV_TALK 3 1 "長老"/"Elder" "よく来た、<color=#C4432E>旅の者</color>よ。%r森の道は暗い。%rあかりを持って行け。%w%c火の湖は、その先じゃ。%w"/"Welcome, <color=#C4432E>traveller</color>. The path through the wood is dark. Take a light with you. The lake of embers lies behind it.%w"
  EV_FINISH
)");
    struct Case {
        eLocaleLanguage Language;
        // One entry for each wait. The English line has a single %w at its very end and yet makes
        // three pages, so the balloon divides it by itself; the Japanese one turns its page at
        // %w%c.
        std::vector<std::string> Pages;
    };
    for (const auto& [language, pages] : std::initializer_list<Case>{
             {eLocaleLanguage::EN,
              {"Welcome, <color=#C4432E>traveller</color>. The \npath through the wood is \ndark. ",
               "Take a light with you.", "The lake of embers lies \nbehind it."}},
             {eLocaleLanguage::JP,
              {"よく来た、<color=#C4432E>旅の者</color>よ。\n森の道は暗い。\nあかりを持って行け。",
               "火の湖は、その先じゃ。"}}}) {
        LocaleManager::m_now_language = language;
        Events.SetEventer(u"ev", u"talk");
        for (const std::string& page : pages) {
            ASSERT_TRUE(Until([&] { return IsWaiting(); }));
            const std::string shown = Utf8(Object::FindFirst<HukidashiController>()->GetMessage().Get());
            // Just the end is compared, so a page passes whether or not earlier text still stands
            // before it.
            EXPECT_THAT(shown, testing::EndsWith(page));
            SavePicture("talk" + std::to_string(static_cast<int>(language)) + "_" +
                        std::to_string(&page - pages.data()));
            Tap();
        }
        // The last line has to be gone before the next language starts the same event again.
        ASSERT_TRUE(Until([&] { return !HukidashiManager::Instance()->m_list_resistering; }));
        EXPECT_EQ(Events.GetPlayingCnt(), 0);
    }
}

TEST_F(TalkTest, TurnsTheWindowIntoTheView) {
    using X = HukidashiController::eAnchorX;
    using Y = HukidashiController::eAnchorY;
    struct Case {
        Vec2 Speaker;
        int Anchor;
        X AnchorX;
        Y AnchorY;
    };
    const Rect view = MoveCamera::Main()->GetCameraRect();
    HukidashiManager& talk = *HukidashiManager::Instance();
    int id = 0;
    // The first four cases show what the anchor alone picks at the origin: 9 gives the same as 0.
    // The others stand close to an edge and are turned inward: anchor 1 is center and top at the
    // origin, but left when 0.2 from the left edge, and bottom when 0.2 below the upper one.
    for (const auto& [speaker, anchor, x, y] : std::initializer_list<Case>{
             {{0, 0}, 0, X::Right, Y::Top},
             {{0, 0}, 1, X::Center, Y::Top},
             {{0, 0}, 5, X::Left, Y::Bottom},
             {{0, 0}, 9, X::Right, Y::Top},
             {{view.x + 0.2f, 0}, 1, X::Left, Y::Top},
             {{view.Right() - 0.2f, 0}, 2, X::Right, Y::Top},
             {{0, view.Top() - 0.2f}, 1, X::Center, Y::Bottom},
             {{0, view.y + 0.1f}, 4, X::Center, Y::Top},
         }) {
        talk.ResisterInList({.m_name = u"長老",
                             .m_mes = u"森の道は暗い。あかりを%rいくつか持って行け。",
                             .m_target_id = ++id,
                             .m_anchor = anchor,
                             .m_pos = speaker});
        Frame(20);
        // Balloons of earlier cases may still be in this list, so the last one is taken as the new
        // one.
        const auto balloons = talk.Owner().AllBelow<HukidashiController>(false);
        EXPECT_EQ(balloons.back()->AnchorX(), x) << id;
        EXPECT_EQ(balloons.back()->AnchorY(), y) << id;
        const Rect window = balloons.back()->m_window->Place().InWorld();
        EXPECT_TRUE(window.x >= view.x && window.Right() <= view.Right()) << id;
        EXPECT_TRUE(window.y >= view.y && window.Top() <= view.Top()) << id;
    }
    SavePicture("talk_places");
}

TEST_F(TalkTest, AWindowThatNoSideHasRoomForMovesIntoTheView) {
    const Rect view = MoveCamera::Main()->GetCameraRect();
    const std::u16string wide = u"森の道は暗い。あかりをいくつか持って行け。きっと、帰りにもいる。";
    for (const std::u16string& words : {wide, wide + wide}) {
        for (const float place : {0.3f, 0.7f}) {
            const float speaker = view.x + place * view.width;
            HukidashiManager::Instance()->ResisterInList(
                {.m_name = u"長老", .m_mes = words, .m_target_id = 1, .m_pos = {speaker, 0}});
            Frame(20);
            const auto balloon = HukidashiManager::Instance()->Owner().AllBelow<HukidashiController>(false).back();
            const Rect window = balloon->m_window->Place().InWorld();
            // Makes sure that the case is a real one: a speaker at 0.3 or 0.7 has at most 0.7 of
            // the view on one side, so a window wider than that fits on neither.
            EXPECT_GT(window.width, 0.7f * view.width);
            EXPECT_GT(window.x, view.x) << place << ": the first letters are missing";
            EXPECT_LT(window.Right(), view.Right()) << place << ": the last letters are missing";
            // The window moves but its corner does not go along; it keeps pointing at the speaker.
            EXPECT_NEAR(balloon->m_corner->Owner().Place.World().x, speaker, 0.01f);
        }
    }
}

TEST_F(TalkTest, DoesNotHideTheLeaderBehindOrInFrontOfTheSpeaker) {
    using X = HukidashiController::eAnchorX;
    using Y = HukidashiController::eAnchorY;
    Write(R"(
event left
  EV_TALK 3 0 "長老" "よく来た。%w"
  EV_FINISH
event middle
  EV_TALK 3 1 "長老" "よく来た。%w"
  EV_FINISH
event below
  EV_TALK 3 5 "長老" "よく来た。%w"
  EV_FINISH
)");
    struct Case {
        Vec2 Leader;  ///< from the elder
        float Room;   ///< from the elder to the upper edge of the view
        std::u16string Event;
        X AnchorX;
        Y AnchorY;
    };
    const Rect view = MoveCamera::Main()->GetCameraRect();
    // With 1.5 of room, a leader 0.24 above the elder sends the window below, while one beside or
    // below him leaves it above. With 0.85 of room, a leader level with the elder is enough to
    // send it down, but one below him still keeps it above.
    for (const auto& [leader, room, event, x, y] : std::initializer_list<Case>{
             {{0, 0.24f}, 1.5f, u"middle", X::Center, Y::Bottom},
             {{-0.24f, 0.24f}, 1.5f, u"left", X::Right, Y::Bottom},
             {{0, 0.24f}, 1.5f, u"below", X::Left, Y::Bottom},
             {{0.24f, 0.05f}, 1.5f, u"left", X::Right, Y::Top},
             {{0, -0.24f}, 1.5f, u"middle", X::Center, Y::Top},
             {{0, -0.24f}, 0.85f, u"middle", X::Center, Y::Top},
             {{0.24f, 0}, 0.85f, u"middle", X::Center, Y::Bottom},
         }) {
        // The elder moves first, because the leader's place is reckoned from his.
        s_elder->Get<NPCController>()->Move_SetPosition({0, view.Top() - room});
        m_leader->Move_SetPosition(s_elder->Place.World().xy() + leader);
        Events.SetEventer(u"ev", event);
        ASSERT_TRUE(Until([&] { return IsWaiting(); }));
        const auto balloon = Object::FindFirst<HukidashiController>();
        EXPECT_EQ(balloon->AnchorX(), x) << leader.x << " " << leader.y << " " << room;
        EXPECT_EQ(balloon->AnchorY(), y) << leader.x << " " << leader.y << " " << room;
        // A window that stays above the elder may touch the upper edge of the view but not pass
        // it, even with 0.85 of room.
        EXPECT_LE(balloon->m_window->Place().InWorld().Top(), view.Top());
        Tap();
        ASSERT_TRUE(Until([&] { return !HukidashiManager::Instance()->m_list_resistering; }));
    }
}

TEST_F(TalkTest, ABalloonDoesNotShrinkWhenTheCameraIsFarAway) {
    HukidashiManager& talk = *HukidashiManager::Instance();
    const auto share_of_the_view = [&](float zoom) {
        MoveCamera::Main()->SetZoom(zoom);
        talk.ResisterInList({.m_name = u"長老", .m_mes = u"森の道は暗い。", .m_target_id = 1});
        Frame(40);
        const Rect window = talk.Owner().AllBelow<HukidashiController>(false).back()->m_window->Place().InWorld();
        // A share and not a width: the view is larger in the world at a smaller zoom, so the
        // window has to grow with it to keep the same share.
        return window.width / MoveCamera::Main()->GetCameraRect().width;
    };
    const float in_town = share_of_the_view(3.5f);
    EXPECT_NEAR(share_of_the_view(1.5f), in_town, 0.01f);
}

TEST_F(TalkTest, ABalloonIsWideEnoughForPercentSigns) {
    HukidashiManager& talk = *HukidashiManager::Instance();
    const auto width = [&](const std::u16string& text) {
        talk.ResisterInList({.m_name = u"長老", .m_mes = text, .m_target_id = 1});
        Frame(40);
        return talk.Owner().AllBelow<HukidashiController>(false).back()->m_window->Place().InWorld().width;
    };
    // The texts differ in three percent signs that begin no command and so must be given room as
    // letters. The %w at the end is the same in both.
    EXPECT_GT(width(u"100%ok 50% of 3%, yes%w"), width(u"100ok 50 of 3, yes%w"));
}

TEST_F(TalkTest, TwoSpeakInTurnUntilTheSceneChanges) {
    Write(R"(
event talk
  EV_TALK 3 1 "長老" "火の湖を見たか。%w"
  EV_TALK_2 4 0 2 "子供" "見た！%r真っ赤だった！%w"
  EV_TALK_2 3 1 1 "長老" "（ならば、急がねば…）%w%F"
  EV_TALK 3 1 "長老" "だれも聞かぬ話。%w"
  EV_FINISH
)");
    HukidashiManager& talk = *HukidashiManager::Instance();
    Events.SetEventer(u"ev", u"talk");
    // Joins name and text of each active balloon in the order of the list, so the order is checked
    // too. Balloons that are switched off are passed over.
    const auto shown = [&] {
        std::string names;
        for (const HukidashiController* balloon : talk.Owner().AllBelow<HukidashiController>(false)) {
            if (balloon->IsActive()) names += Utf8(balloon->m_name->Get()) + Utf8(balloon->GetMessage().Get()) + "|";
        }
        return names;
    };
    ASSERT_TRUE(Until([&] { return IsWaiting(); }));
    EXPECT_TRUE(Events.IsInputStop());
    Tap();
    ASSERT_TRUE(Until([&] { return IsWaiting(); }));
    EXPECT_EQ(shown(), "長老：火の湖を見たか。|子供：見た！\n真っ赤だった！|");
    SavePicture("talk_two");
    Tap();
    ASSERT_TRUE(Until([&] { return IsWaiting(); }));
    // The elder's second line has replaced his first balloon, while the child's stays and now
    // comes first.
    EXPECT_EQ(shown(), "子供：見た！\n真っ赤だった！|長老：（ならば、急がねば…）|");
    SavePicture("talk_thought");
    Tap();
    // The fourth line has to be under way but not yet at its %w, so that the scene is cut while
    // the balloon is still typing.
    ASSERT_TRUE(Until([&] { return talk.m_now_analyzing && !IsWaiting(); }));

    // In the middle of the last line another scene opens.
    s_elder->DestroyNow();
    // For two frames the balloon has to do without the speaker it stands over. Only then are the
    // script and the balloons removed.
    Frame(2);
    Events.DeleteAllEventer();
    talk.RemoveForciblyAll();
    EXPECT_EQ(shown(), "");
    EXPECT_FALSE(Events.IsInputStop());
    // Gives anything left of the cut line time to come back before the list and the canvas are
    // checked.
    Frame(30);
    EXPECT_FALSE(talk.m_list_resistering);
    EXPECT_FALSE(talk.m_self_canvas->IsEnabled());
}

TEST_F(TalkTest, TypesFasterWhileTheTapIsHeld) {
    Write("event talk \n EV_TALK 3 1 \"長老\" \"一%w二%w三%w\" \n EV_FINISH");
    Events.SetEventer(u"ev", u"talk");
    ASSERT_TRUE(Until([&] { return IsWaiting(); }));
    // Letting go for a frame makes the next press a new one. Each press passes one %w, and holding
    // it for 25 frames does not pass the next, so two presses lead from the first wait to the
    // third.
    for (int press = 0; press < 2; ++press) {
        m_input.Buttons[0] = false;
        Frame();
        m_input.Buttons[0] = true;
        Frame(25);  // not yet half a second
        EXPECT_TRUE(IsWaiting());
    }
    // The button is still down from the second press; holding it now passes the last wait without
    // a new press, and the script ends.
    ASSERT_TRUE(Until([&] { return Events.GetPlayingCnt() == 0; }, 120));
}

TEST_F(TalkTest, LinesOfABattleKeepTheirOrder) {
    RecordingBattle& battle = RecordingBattle::Open();
    battle.SpeakerPlace = s_elder;
    Write(R"(
event begin
  EV_TALK_BTL 3 0 0 1 "" "一%w%F"
  EV_TALK_BTL 3 1 0 1 "" "二%w%F"
  EV_FINISH
event later
  EV_TALK_BTL_2 3 2 0 1 1 "" "三%w%F"
  EV_FINISH
)");
    Events.SetEventer(u"ev", u"begin");
    // The script ends without waiting for its lines to be read. They are held, and each call of
    // Talk_Btl_HoldListProc below brings out one until it answers false.
    Events.PlayEventToEnd();
    std::string read;
    while (Events.Talk_Btl_HoldListProc()) {
        ASSERT_TRUE(Until([&] { return IsWaiting(); }));
        for (const HukidashiController* balloon :
             HukidashiManager::Instance()->Owner().AllBelow<HukidashiController>(false)) {
            if (balloon->IsActive()) read += Utf8(balloon->GetMessage().Get());
        }
        // True after the first line alone. 三 is added while 二 is still held, and has to come after
        // it.
        if (read == "一") {
            Events.SetEventer(u"ev", u"later");
            Events.PlayEventToEnd();
        }
        Tap();
        ASSERT_TRUE(Until([&] { return !HukidashiManager::Instance()->m_list_resistering; }));
    }
    EXPECT_EQ(read, "一二三");
    EXPECT_EQ(battle.Asked.back(), "FindSpeaker 0 1 2 0");

    battle.IsFull = true;
    Events.SetEventer(u"ev", u"later");
    Events.PlayEventToEnd();
    EXPECT_FALSE(Events.Talk_Btl_HoldListProc()) << "a line that gets no turn is dropped";
}

TEST_F(TalkTest, StandsAtTheEdgeOfTheViewForAVoiceFromOutside) {
    Write("event talk \n EV_TALK_MAP 7 0 9999 -9999 \"声\" \"そこに、だれかいるのか？%w\" \n EV_FINISH");
    Events.SetEventer(u"ev", u"talk");
    ASSERT_TRUE(Until([&] { return IsWaiting(); }));
    const Rect view = MoveCamera::Main()->GetCameraRect();
    const Vec2 place = Object::FindFirst<HukidashiController>()->Owner().Place.World().xy();
    // The script asks for 9999 and -9999, far outside the view. The balloon stops at nine tenths
    // of the width, but at the lower edge itself.
    EXPECT_NEAR(place.x, view.x + view.width * 0.9f, 0.001f);
    EXPECT_NEAR(place.y, view.y, 0.001f);
    SavePicture("talk_edge");
}

}  // namespace
