/*
 * Plays the monster album as a player would, with taps and keys, and checks what its list, its
 * detail column and its stage show. OpenAlbum marks monsters as met in the save and then goes
 * through the menu to the screen, and Pictures reads which effects stand on the stage. Where a
 * test needs an odd row in MONSTER_ALBUM, it changes the table before the screen opens.
 */
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "menu/album/MonsterPicture.h"
#include "platform/asset/Template.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* LIST = "list/view/content";
// Rows count from 0 while the list numbers its entries from 1, so DEWDROP is "No.01" and BAT is
// "No.02".
constexpr int DEWDROP = 0, BAT = 1, WHIRLFISH = 3, LORD = 4, GOLDEN_DEW = 11;

class AlbumScreenTest : public MenuFixture {
protected:
    void OpenAlbum(std::initializer_list<int> met) {
        for (const int row : met) Save().Mnstr_SetRelease(row);
        Open();
        Tap("btn_system");
        Tap("btn_album");
    }
    /// Returns the names of the effects that stand on the stage.
    std::vector<std::string> Pictures() {
        const Object& space = m_play->Find("create_space/eff_space");
        std::vector<std::string> names;
        for (int i = 0; i < space.ChildCount(); ++i) names.push_back(space.ChildAt(i)->Name);
        return names;
    }
};

TEST_F(AlbumScreenTest, ShowsOnlyWhatWasMetAndOpensItsDrop) {
    // A drop of -1 means none, so at the end of the test this monster must show "drop/item_empty"
    // in place of an item.
    LoadDataManager::Instance()->Table("MONSTER_ALBUM").Set(GOLDEN_DEW, "drop", -1);
    OpenAlbum({DEWDROP, WHIRLFISH, GOLDEN_DEW});
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), IsEmpty());
    EXPECT_THAT(Column(LIST, "name"), testing::IsSupersetOf({"No.01  つゆだま", "No.02  ?????", "No.09  ?????"}));
    EXPECT_THAT(Pictures(), ElementsAre(HasSubstr("dewdrop")));
    Picture("album");

    Tap("drop_item_btn_1");
    EXPECT_EQ(TextOf("equip/item_delta/material/name"), "つゆのかけら");
    Picture("album_drop");
    Push(Key::Cross);
    Push(Key::Down);
    Push(Key::Triangle);
    EXPECT_THAT(Pictures(), IsEmpty());
    EXPECT_TRUE(m_play->Shows("column/empty"));
    EXPECT_FALSE(m_play->Shows("item_space"));
    Picture("album_unmet");

    Tap("list/view/content/3");
    Push(Key::Triangle);
    EXPECT_THAT(TextOf("data_root/name"), HasSubstr("水の原石"));
    Picture("album_quartz");
    Push(Key::Cross);
    // Eight steps down from entry 3 lead to entry 11, the golden dew.
    for (int i = 0; i < 8; ++i) Push(Key::Down);
    Push(Key::Triangle);
    EXPECT_EQ(TextOf("column/delta_root/name"), "こがねのつゆ");
    EXPECT_THAT(Column(LIST, "name"), testing::Contains("No.10  ?????"));
    EXPECT_TRUE(m_play->Shows("drop/item_empty"));
    EXPECT_FALSE(m_play->Shows("item_space"));
    Picture("album_no_drop");
    Push(Key::Cross);
    EXPECT_EQ(Menu().GetState(), eMenu::Top);
}

TEST_F(AlbumScreenTest, APictureThatArrivesLateIsNotShownForAnotherMonster) {
    OpenAlbum({DEWDROP});
    auto& picture = m_play->Get<MonsterPicture>("column/stage");
    // No frame passes between these requests, so the bat's picture is still on its way when -1
    // asks for an empty stage. Arriving later, it must be dropped.
    for (const int row : {BAT, -1}) picture.Show(row);
    m_play->Step(10);
    EXPECT_THAT(Pictures(), IsEmpty());
    for (const int row : {BAT, WHIRLFISH, LORD}) picture.Show(row);
    EXPECT_TRUE(m_play->Find("column/stage").Child("loading_img")->IsActive());
    m_play->Step(10);
    EXPECT_THAT(Pictures(), ElementsAre(HasSubstr("lord")));
    EXPECT_FALSE(m_play->Shows("stage/loading_img"));
}

TEST_F(AlbumScreenTest, AMissingPictureKeepsTheSpinnerAndDoesNotHoldUpTheNext) {
    // The dewdrop is the first entry, so the album asks for its picture on opening. The name must
    // be spoiled before that, or the real picture would appear.
    LoadDataManager::Instance()->Table("MONSTER_ALBUM").Set(DEWDROP, "effect", u"no_such_body");
    OpenAlbum({DEWDROP, BAT});
    m_play->Step(30);
    EXPECT_TRUE(m_play->Shows("stage/loading_img"));
    Picture("album_loading");
    Push(Key::Down);
    EXPECT_THAT(Pictures(), ElementsAre(HasSubstr("bat")));
}

class EnglishAlbumTest : public AlbumScreenTest {
protected:
    void SetUp() override { Begin({.Language = "en"}); }
};

TEST_F(EnglishAlbumTest, EveryMonsterHasItsPictureAndItsTextFits) {
    const int length = LoadDataManager::Instance()->Mnstr_GetLength();
    for (int row = 0; row < length; ++row) Save().Mnstr_SetRelease(row);
    OpenAlbum({});
    // Row 0 is selected on opening, so the step down comes after the checks of each row.
    for (int row = 0; row < length; ++row, Push(Key::Down)) {
        const Text& flavor = m_play->Get<Text>("column/delta_root/flavor");
        EXPECT_LE(flavor.PreferredHeight(), flavor.Place().Size().y) << row;
        EXPECT_EQ(Pictures().size(), 1u) << row;
        Picture("album_" + std::to_string(row));
    }
}

}  // namespace
