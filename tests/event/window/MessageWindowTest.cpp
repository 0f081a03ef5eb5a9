/*
 * Drives the question, message, list and caption windows, both through scripts and by calls to
 * UIManager. A script opens a window and waits, the test taps, presses a pad button or the back
 * key, and a flag set by the chosen block tells which answer was taken. Where no script is
 * running, the test has to call the InputProcess methods itself to collect the answer, and
 * callbacks write down what was chosen. Frames are stepped by hand between these steps, since
 * windows open, close and take input over several frames.
 */
#include "TestPicture.h"
#include "app/locale/LocaleManager.h"
#include "event/RoomFixture.h"
#include "menu/detail/ItemUIDataView.h"

#include "event/window/SysMesController.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/Utf.h"
#include "play/Texts.h"

namespace {

class MessageWindowTest : public RoomFixture {
protected:
    // Names a pad and lets a frame pass, so that it is there before a test presses a button or
    // moves an axis.
    void SetUp() override {
        RoomFixture::SetUp();
        m_input.Controllers = {"pad"};
        Frame();
    }
    /// Runs a script that sets a flag for each answer; answers the flag that is set at its end.
    int Flag() const {
        // Looks from 1 to 9 and answers the lowest flag that is set, or 0 when there is none. A
        // flag left from an earlier choice could therefore hide a higher one.
        for (int flag = 1; flag < 10; ++flag) {
            if (Events.CheckFlg(flag)) return flag;
        }
        return 0;
    }
    // Clears the flags first, so that Flag() speaks of this run alone, then gives the window 60
    // frames to open. The script is usually still waiting for an answer when this returns.
    void Run(const char16_t* name) {
        Events.m_ef = {};
        Events.SetEventer(u"ev", name);
        Frame(60);
    }
};

TEST_F(MessageWindowTest, AsksWithUpToFiveAnswers) {
    Write(R"(
event three
  EV_SELECT_3 "どちらへ行く？%r日が暮れる前に決めよう。"/"Where to?%rLet us choose before nightfall." "森"/"The wood" "火の 湖"/"The lake of embers" "ここで待つ"/"Wait here"
  EV_SELECT_WAIT
  EV_CHECK_NUMBER a b c
a:
  EV_EF_ON 1
  EV_FINISH
b:
  EV_EF_ON 2
  EV_FINISH
c:
  EV_EF_ON 3
  EV_FINISH
event five
  EV_SELECT_4 "何にする？"/"Which one?" -1 "薬草"/"Herb" "毒消し"/"Antidote" "たいまつ"/"Torch" "地図"/"Map" "やめる"/"Nothing"
  EV_SELECT_WAIT
  EV_FINISH
event two
  EV_SELECT_3 "行く？"/"Go?" "はい"/"Yes" "いいえ"/"No"
  EV_SELECT_WAIT
  EV_FINISH
)");
    Run(u"three");
    SavePicture("select_three_jp");
    // The script writes 火の 湖 with a space, which the Japanese button leaves out; the English one
    // keeps its spaces.
    EXPECT_EQ(TextOf("Canvas_Select/group/layout/1/text"), "火の湖");
    Tap("Canvas_Select/group/layout/1");
    Frame(30);
    // Buttons count from 0, so button 1 is the second answer; EV_CHECK_NUMBER jumps to its second
    // label, b, which sets flag 2.
    EXPECT_EQ(Flag(), 2);
    EXPECT_FALSE(UIManager::Instance()->Select_IsEnabled());

    LocaleManager::m_now_language = eLocaleLanguage::EN;
    Run(u"three");
    SavePicture("select_three_en");
    EXPECT_EQ(TextOf("Canvas_Select/group/layout/1/text"), "The lake of embers");
    // One frame of the axis moves the cursor by one answer, from the first to the second. It is
    // let go before the button is pushed, so that the cursor does not move on.
    m_input.Axes[static_cast<size_t>(Input::AxisNumber("5thAxis"))] = 1;  // right
    Frame();
    m_input.Axes = {};
    Frame();
    Push(0);
    Frame(30);
    EXPECT_EQ(Flag(), 2);

    // A part of a picture, four times as large, asks.
    UIManager::Instance()->Select_Resister(true, u"Buy this?", Assets::Get<Texture>("Interface/back"),
                                           {0, 0.5f, 1, 0.5f}, {u"Yes"}, false);
    Frame(20);
    // The part covers the full width and the upper or lower half of the picture, so 72 by 36
    // becomes 288 by 144 at four times the size.
    EXPECT_EQ(Elements::Find("Canvas_Select/group/title_window/chr_frame/chr_icon")->Get<UIRect>()->Size(),
              Vec2(288, 144));
    SavePicture("select_portrait");
    Tap("Canvas_Select/group/layout/0");
    Frame(10);
    // No script waits for this question, so the test fetches the answer itself: 0, the only
    // button.
    EXPECT_EQ(UIManager::Instance()->Select_InputProcess(), 0);
    Frame(10);

    LocaleManager::m_now_language = eLocaleLanguage::JP;
    for (const char16_t* name : {u"five", u"two"}) {
        Run(name);
        SavePicture("select_" + Utf8(name));
        // Takes the answer under the cursor. These scripts have no branches and set no flag, so
        // the check is that they come to their end.
        Push(0);
        Frame(30);
        EXPECT_EQ(Events.GetPlayingCnt(), 0);
    }
}

TEST_F(MessageWindowTest, ShowsPagesThatATapTurns) {
    Write(R"(
event pages
  EV_SYS_MES_2 1 "火の湖の地図を手に入れた。"/"You found the map of the lake." "二ページ目%r行が二つ" "三"
  EV_SYS_MES_WAIT
  EV_FINISH
event two
  EV_SYS_MES 1 "一つ目"
  EV_SYS_MES_WAIT
  EV_SYS_MES 1 "二つ目"
  EV_SYS_MES_WAIT
  EV_FINISH
event one
  EV_SYS_MES_3 0 "左に寄せた文章。%r二行目はもっと長い文章になっている。"
  EV_SYS_MES_WAIT
  EV_FINISH
)");
    Run(u"pages");
    SavePicture("message_pages");
    const std::string text = "Canvas_SysMes/cvs_group/window/text";
    EXPECT_EQ(TextOf(text), "火の湖の地図を手に入れた。");
    Tap();
    Tap();  // too early
    Frame(60);
    // The two quick taps turned one page, not two, and %r became a line break.
    EXPECT_EQ(TextOf(text), "二ページ目\n行が二つ");
    Push(0);
    Frame(60);
    EXPECT_EQ(TextOf(text), "三");
    EXPECT_EQ(Events.GetPlayingCnt(), 1);
    // The script is still playing on its last page; the back key closes that page just as a tap
    // would.
    m_input.Escape = true;
    Frame(2);
    EXPECT_EQ(Events.GetPlayingCnt(), 0);
    EXPECT_TRUE(Events.m_backkey_repeat_cancel);
    m_input.Escape = false;

    // A message that follows at once takes the window over; it used to go out and come back.
    Run(u"two");
    m_input.Buttons[0] = true;
    ASSERT_TRUE(Until([&] { return TextOf(text) == "二つ目"; }, 10));
    m_input.Buttons[0] = false;
    // The second text came within ten frames of the press. A window that had gone out and come
    // back would hardly be this opaque so soon.
    EXPECT_GT(Elements::Find("Canvas_SysMes/cvs_group")->Get<CanvasGroup>()->Alpha(), 0.8f);
    Frame(60);
    Push(0);

    Run(u"one");
    SavePicture("message_one");
    Tap();
    Frame(20);
    EXPECT_FALSE(UIManager::Instance()->SysMes_IsEnabled());
}

TEST_F(MessageWindowTest, AnswersByTapPadAndBackKey) {
    UIManager& ui = *UIManager::Instance();
    std::string answers;
    // Opens the same question with one or two buttons. Each callback adds its word to answers, so
    // both the choice and the order of the calls can be read from it.
    const auto open = [&](int buttons, bool has_backdrop = false) {
        ui.SysMes_Fad_Register(true, true);
        ui.SysMes_Register({._text = u"湖の岸で休みますか？%r火は朝まで持ちません。",
                            ._btn_cnt = buttons,
                            ._text_yes = u"休む",
                            ._func_yes = [&] { answers += "yes "; },
                            ._text_no = u"まだ先へ行く",
                            ._func_no = [&] { answers += "no "; },
                            ._func_util = [&] { answers += "any "; },
                            ._wait_cancel = true,
                            ._use_back_filter = has_backdrop});
        Frame(30);
    };
    // Steps up to 30 frames and asks after each whether the message has been answered. Once this
    // is true the callbacks have run, so answers can be read at once.
    const auto closes = [&] {
        for (int i = 0; i < 30; ++i) {
            Frame();
            if (ui.SysMes_InputProcess()) return true;
        }
        return false;
    };

    open(2, true);
    SavePicture("message_buttons");
    const Rect paper = Elements::Find("Canvas_SysMes/cvs_group/window/paper")->Get<UIRect>()->InWorld();
    const Rect no = Elements::Find("Canvas_SysMes/cvs_group/window/btn_space/no")->Get<UIRect>()->InWorld();
    EXPECT_TRUE(no.x > paper.x && no.y > paper.y) << "the paper holds the buttons too";
    Tap("Canvas_SysMes/cvs_group/window/btn_space/no");
    EXPECT_TRUE(closes());
    // Reads the record and empties it for the next round. The callback of the chosen button comes
    // before the common one.
    EXPECT_EQ(std::exchange(answers, {}), "no any ");

    open(2);
    m_input.Buttons[0] = true;  // the cursor begins on yes
    EXPECT_TRUE(closes());
    EXPECT_EQ(std::exchange(answers, {}), "yes any ");
    m_input.Buttons = {};
    // A frame with the button up, so that the next press counts as a new one.
    Frame();

    open(2);
    m_input.Escape = true;
    EXPECT_TRUE(closes());
    EXPECT_EQ(std::exchange(answers, {}), "no any ");
    m_input.Escape = false;
    Frame();

    open(1);
    SavePicture("message_button");
    // With a single button the back key answers yes, whereas with two it answers no.
    m_input.Escape = true;
    EXPECT_TRUE(closes());
    EXPECT_EQ(std::exchange(answers, {}), "yes any ");
    m_input.Escape = false;
    Frame();

    // A touch on the backdrop cancels, unless that is switched off.
    open(2, true);
    TapAt({30, 30});
    EXPECT_TRUE(closes());
    EXPECT_EQ(answers, "no any ");
}

TEST_F(MessageWindowTest, TheSecondOfTwoPressedButtonsDoesNotAnswerTheNextQuestion) {
    UIManager& ui = *UIManager::Instance();
    const auto open = [&] {
        ui.SysMes_Register({._text = u"休みますか？",
                            ._btn_cnt = 2,
                            ._text_yes = u"休む",
                            ._text_no = u"まだ先へ行く",
                            ._wait_cancel = true,
                            ._use_back_filter = true,
                            ._use_back_btn = true});
        Frame(5);
    };
    const std::string window = "Canvas_SysMes/cvs_group/", yes = window + "window/btn_space/yes";
    // The late press is tried on both ways to refuse: the no button and the back button.
    for (const std::string& second : {window + "window/btn_space/no", window + "back_btn"}) {
        open();
        Tap(yes);
        // Falls on the question that yes has already answered, before the answer is fetched.
        Tap(second);
        ASSERT_TRUE(Until([&] { return ui.SysMes_InputProcess(); }, 30));
        open();
        // Nothing is pressed here, so the question has to stay open for all 30 frames; a press
        // kept from the last one would answer it. The tap that follows shows that it still takes a
        // real answer.
        EXPECT_FALSE(Until([&] { return ui.SysMes_InputProcess(); }, 30)) << second;
        Tap(yes);
        EXPECT_TRUE(Until([&] { return ui.SysMes_InputProcess(); }, 30));
    }
}

TEST_F(MessageWindowTest, AMessageThatAnAnswerOpensTakesTheWindowOver) {
    constexpr const char *YES = "Canvas_SysMes/cvs_group/window/btn_space/yes",
                         *BACKDROP = "Canvas_SysMes/cvs_group/back_filter";
    UIManager& ui = *UIManager::Instance();
    std::string answers;
    const auto open = [&](const std::string& name, std::function<void()> func_yes) {
        // The name is captured by value because the callback runs after open has returned; answers
        // outlives both messages and is captured by reference.
        ui.SysMes_Register({._text = u"箱を補充しますか？",
                            ._btn_cnt = 1,
                            ._text_yes = u"はい",
                            ._func_yes = std::move(func_yes),
                            ._func_util = [&answers, name] { answers += name; },
                            ._wait_cancel = true,
                            ._use_back_filter = true});
    };
    const auto answer = [&] {
        Frame(5);
        Tap(YES);
        // The step runs Frame() after the body, so the state is looked at straight after the tap
        // and then once per frame. From the first answer until the second, the backdrop has to be
        // visible at each look.
        for (int frame = 0; frame < 30; ++frame, Frame()) {
            ui.SysMes_InputProcess();
            if (answers == "first ") EXPECT_TRUE(Elements::IsVisible(*Elements::Find(BACKDROP))) << "a flash";
        }
    };
    // The second message is registered inside the first one's yes, which runs before the common
    // callback. That callback still has to write "first ", although the window already belongs to
    // the second message.
    open("first ", [&] { open("second ", {}); });
    answer();
    EXPECT_EQ(answers, "first ");
    // Answering the first message leaves the window open for the second, and answering that one
    // closes it.
    EXPECT_TRUE(ui.SysMes_IsEnabled());
    answer();
    EXPECT_EQ(answers, "first second ");
    EXPECT_FALSE(ui.SysMes_IsEnabled());
}

TEST_F(MessageWindowTest, HasRoomForAnItemsLine) {
    UIManager& ui = *UIManager::Instance();
    // Takes the path below the window; an empty one gives the window itself.
    const auto place = [](std::string_view element) {
        return Elements::Find("Canvas_SysMes/cvs_group/window" + std::string(element))->Get<UIRect>()->InWorld();
    };
    for (const bool is_above : {true, false}) {
        // The item's line is registered ahead of the message that it is shown with.
        ui.SysMes_Icon_Register(1, eIconKind::Wpn, u"火の湖のふちに落ちていた古い地図のかけら × 12", is_above);
        ui.SysMes_Register({._text = u"宝箱を開けた。%r中には何かがある。"});
        Frame(2);
        const Rect window = place(""), text = place("/text"), line = place("/text/icon_text");
        const Rect icon = place("/text/icon_text/icon_img");
        // In a Rect y is the lower edge and Top() the upper one, so a line above the text begins
        // at or over the text's top.
        EXPECT_TRUE(is_above ? line.y >= text.Top() : line.Top() <= text.y);
        EXPECT_TRUE(icon.x > window.x && line.Right() < window.Right());
        EXPECT_TRUE(line.y > window.y && line.Top() < window.Top());
        SavePicture(is_above ? "message_item_above" : "message_item_below");
    }
}

TEST_F(MessageWindowTest, ChoosesARowOfAListAtTheSecondPress) {
    // Each row is a text followed by the label that choosing it jumps to. Row 1, 風の丘, leads to b
    // and flag 2; the last of the twelve, 戻る, leads to c and flag 3.
    Write(R"(
event list
  EV_SELECT_LIST 0 0 "火の湖"/"The lake" a "風の丘" b "石の橋" b "海の家" b "森の小屋" b "古い井戸" b "北の門" b "南の門" b "塔" b "谷" b "洞窟" b "戻る" c
  EV_SELECT_LIST_WAIT
a:
  EV_EF_ON 1
  EV_NULL
  EV_SELECT_LIST_BACK
b:
  EV_EF_ON 2
  EV_FINISH
c:
  EV_EF_ON 3
  EV_FINISH
)");
    Run(u"list");
    SavePicture("list");
    Tap("Canvas_List/window/view/content/1");
    Frame(5);
    // The first tap on row 1 merely selects it: no block has run and the list is still open.
    EXPECT_EQ(Flag(), 0);
    SavePicture("list_second");
    Tap("Canvas_List/window/view/content/1");
    Frame(5);
    EXPECT_EQ(Flag(), 2);
    EXPECT_FALSE(UIManager::Instance()->List_IsEnabled());

    // The first block leads back to the list; its last row is what back answers.
    Run(u"list");
    // A single tap is enough for row 0, unlike for row 1.
    Tap("Canvas_List/window/view/content/0");
    Frame(5);
    EXPECT_EQ(Flag(), 1);
    EXPECT_TRUE(UIManager::Instance()->List_IsEnabled());
    // Flag 1 has to go, or Flag() would find it before flag 3.
    Events.m_ef = {};
    Tap("Canvas_List/back_btn");
    Frame(20);
    EXPECT_EQ(Flag(), 3);
}

TEST_F(MessageWindowTest, ACaptionStandsLeftRightOrInTheMiddle) {
    struct Case {
        int Align;
        float Middle;  // of its only letter, from that of the window
    };
    // Left and right mirror each other at 410 from the middle of the window, and a difference of
    // up to 10 is allowed for the shape of the letter.
    for (const Case& c : {Case{0, -410}, Case{1, 410}, Case{2, 0}}) {
        UIManager::Instance()->Telop_Show(u"c", {0, 0, 0.5f, 0.2f}, {}, true, c.Align);
        Frame(10);
        Screen::DrawFrame();
        EXPECT_NEAR(Elements::Find("Canvas_Telop/Window/text")->Get<Text>()->Shape().Bounds().Center().x, c.Middle, 10);
    }
}

TEST_F(MessageWindowTest, CloseWithTheScriptsThatOpenedThem) {
    Write(R"(
event question
  EV_SELECT_3 "q" "a" "b"
  EV_SELECT_WAIT
  EV_FINISH
event message
  EV_SYS_MES 1 "m"
  EV_SYS_MES_WAIT
  EV_FINISH
event list
  EV_SELECT_LIST 0 0 "t" a
  EV_SELECT_LIST_WAIT
a:
  EV_FINISH
event caption
  EV_TELOP 0 "c" 0 0 1 0.2
  EV_TELOP_WAIT
  EV_FINISH
)");
    for (const auto& [script, element] : std::initializer_list<std::pair<const char16_t*, const char*>>{
             {u"question", "Canvas_Select/group/title_window"},
             {u"message", "Canvas_SysMes/cvs_group/window"},
             {u"list", "Canvas_List/window"},
             {u"caption", "Canvas_Telop/Window"}}) {
        Run(script);
        // Without this, the check after the deletion would also pass for a window that had never
        // opened.
        EXPECT_TRUE(Elements::IsVisible(*Elements::Find(element))) << element;
        Events.DeleteAllEventer();
        Frame();
        // A closed window may be gone or merely hidden, so finding nothing counts as closed too.
        const Object* closed = Elements::Find(element);
        EXPECT_FALSE(closed && Elements::IsVisible(*closed)) << element;
    }
}

}  // namespace
