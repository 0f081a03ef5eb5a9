/*
 * Opens the story log with chosen event flags and checks its two tabs, chapters and quests.
 * Entries are listed newest first, so with two of them row 0 holds id 1 and row 1 holds id 0.
 * Selecting an entry marks it as read in the save, while the icons in the list follow later.
 */
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char *LIST = "list/view/content", *TITLE = "detail/title";
constexpr int FLG_LORD_MET = 500, FLG_QUEST_LORD = 520, FLG_QUEST_LORD_PAID = 521, FLG_QUEST_DEW = 522;

class StoryScreenTest : public MenuFixture {
protected:
    // Left empty so that no game starts before a test has named its flags; OpenLog starts it.
    void SetUp() override {}
    void OpenLog(std::vector<int> flags, PlayOptions program = {}) {
        Begin(std::move(program), {.Flags = std::move(flags)});
        Open();
        Tap("btn_story");
    }
};

TEST_F(StoryScreenTest, ShowsTheNewestChapterFirstAndMarksWhatWasRead) {
    OpenLog({FLG_LORD_MET});
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    EXPECT_THAT(Column(LIST, "name"), ElementsAre(HasSubstr("湖のぬし"), HasSubstr("消えた灯り")));
    EXPECT_THAT(TextOf(TITLE), HasSubstr("湖のぬし"));
    EXPECT_FALSE(Save().Story_IsNew(1));
    EXPECT_TRUE(Save().Story_IsNew(0));
    // The chapter already counts as read in the save, but its icon stays until the list is built
    // again.
    EXPECT_TRUE(m_play->Shows("content/0/new_icon"));
    Picture("story");

    Push(Key::R1);
    // A move in an empty list must change nothing.
    Push(Key::Down);
    EXPECT_THAT(Column(LIST, "name"), ElementsAre("なし"));
    EXPECT_EQ(TextOf(TITLE), "なし");
    EXPECT_FALSE(m_play->Shows("detail/delta_space"));
    Picture("story_empty");

    // With two tabs a second R1 leads back to the chapters, now with a fresh list.
    Push(Key::R1);
    EXPECT_FALSE(m_play->Shows("content/0/new_icon"));
    EXPECT_TRUE(m_play->Shows("content/1/new_icon"));
    Tap("list/view/content/1");
    EXPECT_THAT(TextOf("delta_space/text"), HasSubstr("湖の火が消え"));
    EXPECT_FALSE(Save().Story_IsNew(0));
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(StoryScreenTest, OnlyAQuestThatWasPaidHasTheClearedMark) {
    // Row 0 is the quest that is still open and row 1 the one that was paid, so the mark has to
    // come and go with the selection.
    OpenLog({FLG_QUEST_LORD, FLG_QUEST_LORD_PAID, FLG_QUEST_DEW}, {.Window = {800, 600}, .Language = "en"});
    Tap("tabs/tabs/1");
    const LoadDataManager& tables = *LoadDataManager::Instance();
    EXPECT_THAT(Column(LIST, "name"), ElementsAre(Utf8(tables.Qst_GetName(1)), Utf8(tables.Qst_GetName(0))));
    EXPECT_FALSE(m_play->Shows("delta_space/clear"));
    EXPECT_TRUE(Save().Qst_IsNew(0));
    Push(Key::Down);
    EXPECT_FALSE(Save().Qst_IsNew(0));
    EXPECT_TRUE(m_play->Shows("delta_space/clear"));
    Picture("story_quests_english");
    Tap("list_arrow/left");
    EXPECT_FALSE(m_play->Shows("delta_space/clear"));
}

}  // namespace
