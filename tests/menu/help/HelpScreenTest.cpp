/*
 * Drives the help screen inside a running menu and checks what a player would read there. One test
 * walks by taps, following selection, opening, scrolling and going back. The other walks by pad
 * through the topics, once for each language. Both reach the page through PageContent, so they
 * share the scroll offset that the screen itself keeps.
 */
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "ui/list/ScrollRectCustom.h"

namespace {

using testing::HasSubstr;
using testing::Not;

constexpr const char* TITLE = "help/root/top_window/text";
constexpr int TOPIC_COUNT = 12;

class HelpScreenTest : public MenuFixture {
protected:
    void OpenHelp() {
        Open();
        Tap("btn_system");
        Tap("btn_help");
    }
    UIRect& PageContent() { return m_play->Get<UIRect>("panel/view/content"); }
    // The last step runs with the axis back at 0, so the release has been seen before the next
    // input.
    void ScrollDown(int frames) {
        m_play->Axis("6thAxis", 1);
        m_play->Step(frames);
        m_play->Axis("6thAxis", 0);
        m_play->Step();
    }
};

TEST_F(HelpScreenTest, FirstPressSelectsSecondOpensAndTheLastPageIsKept) {
    OpenHelp();
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    Picture("help");
    Tap("content/field");
    EXPECT_EQ(TextOf(TITLE), "フィールドでの操作");
    EXPECT_THAT(TextOf("help_A_field/text"), HasSubstr("行きたい場所をタッチすると"));
    ScrollDown(10);
    const float scrolled = PageContent().Anchored().y;
    EXPECT_GT(scrolled, 100);
    Tap("help/root/panel_back_btn/back_btn");
    Tap("content/field");
    EXPECT_EQ(PageContent().Anchored().y, scrolled);

    Push(Key::Cross);
    // One tap opened the field topic above, but this topic needs two: the first only moves the
    // selection, so the title is still that of the list.
    Tap("content/status_1");
    EXPECT_EQ(TextOf(TITLE), "ヘルプ");
    Tap("content/status_1");
    EXPECT_EQ(TextOf(TITLE), "ステータス～基礎編～");
    EXPECT_EQ(PageContent().Anchored().y, 0);
    // The earlier page must be gone, not lying beside the new one.
    EXPECT_EQ(PageContent().Owner().ChildCount(), 1);
    Push(Key::Cross);
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

class HelpPagesTest : public HelpScreenTest, public testing::WithParamInterface<const char*> {
protected:
    void SetUp() override { Begin({.Language = GetParam()}); }
};

TEST_P(HelpPagesTest, EveryPageOpensByPadWithAllItsTextsFilledIn) {
    OpenHelp();
    for (int topic = 0; topic < TOPIC_COUNT; ++topic) {
        SCOPED_TRACE(topic);
        Push(Key::Circle);
        const Object& page = *PageContent().Owner().ChildAt(0);
        // Without this check a page that has no texts would pass the loop below unchecked.
        EXPECT_THAT(page.AllBelow<Text>(true), Not(testing::IsEmpty()));
        for (const Text* text : page.AllBelow<Text>(true)) {
            EXPECT_THAT(Utf8(text->Get()), testing::AllOf(Not(""), Not(HasSubstr("置換")))) << text->Owner().Path();
            // One unit of slack is allowed before a text counts as too tall for its box.
            EXPECT_LE(text->PreferredHeight(), text->Place().Size().y + 1) << text->Owner().Path();
        }
        const std::string name = std::string("help_") + GetParam() + "_" + std::to_string(topic);
        Picture(name);
        ScrollDown(40);
        Picture(name + "_below");
        // Cross returns to the list with this topic still selected, so Down leads to the next one.
        Push(Key::Cross);
        Push(Key::Down);
    }
}

INSTANTIATE_TEST_SUITE_P(Languages, HelpPagesTest, testing::Values("ja", "en"));

}  // namespace
