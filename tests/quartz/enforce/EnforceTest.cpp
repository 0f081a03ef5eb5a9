/*
 * Tests how a quartz piece is enforced by feeding it others, from the arithmetic of levels to the
 * screens and the animation. Most of the screen tests give pieces, enter through the list's popup,
 * mark materials and compare the preview with what the record holds in the end. Two tests go
 * around this path: one feeds a piece through EnforceMaterials without a menu, and one plays the
 * staging directly.
 */
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "field/map/MapScene.h"
#include "masterdata/QuartzLevel.h"
#include "platform/asset/Template.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/UIRect.h"
#include "platform/sound/SoundSource.h"
#include "quartz/QuartzFixture.h"
#include "quartz/QuartzPiece.h"
#include "quartz/enforce/EnforceMaterials.h"
#include "quartz/enforce/EnforceStaging.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class QuartzEnforceTest : public QuartzFixture {
protected:
    void OpenEnforce(int base) {
        OpenList();
        Tap(CellOf(base));
        Tap(POPUP_ACTION);
        ASSERT_EQ(Menu().GetState(), eMenu::QuartzEnforce);
    }
    // Works only while the cell is on the screen, since CellOf throws otherwise.
    bool IsMarked(int index) { return m_play->Shows(CellOf(index) + "/delta_space/img_selected"); }
    static int Count() { return Save().Item_CalcFillSpace(KIND, -1); }
};

TEST_F(QuartzEnforceTest, LevelsFollowFromTheTotalExperience) {
    // Quartz 0 is one point short of level 2 at 99 and reaches its last level at 400. Its value as
    // a material is 60 plus half its experience, rounded down: 60 + 49 = 109 at 99. Experience
    // beyond the last level still counts, so 950 gives 60 + 475 = 535.
    const struct {
        int id, exp, level, next, value;
    } CASES[] = {{0, 0, 1, 100, 60},  {0, 99, 1, 1, 109},  {0, 100, 2, 100, 110},
                 {0, 400, 5, 0, 260}, {0, 950, 5, 0, 535}, {114, 50, 1, 0, 225}};
    for (const auto& [id, exp, level, next, value] : CASES) {
        EXPECT_EQ(QuartzLevel::GetLevel(id, exp), level) << exp;
        EXPECT_EQ(QuartzLevel::GetExpToNext(id, exp), next) << exp;
        EXPECT_EQ(QuartzLevel::GetMaterialValue(id, exp), value) << exp;
    }
}

TEST_F(QuartzEnforceTest, AFedPieceLeavesTheSocketOfACharacterWhoHasNotJoined) {
    constexpr int ABSENT = Sample::IWAO;
    Save().Chr_Release(ABSENT, false, true, false);
    EnforceMaterials materials(Give(RAW_FIRE));
    ASSERT_TRUE(materials.Switch(Wear(ABSENT, 4, RAW_WIND)));
    materials.Enforce();
    // An empty socket holds -1. The record is used up, so no socket may go on naming it, not even
    // that of a character outside the party.
    EXPECT_THAT(Worn(ABSENT), testing::Each(-1));
}

TEST_F(QuartzEnforceTest, PickingStopsAtTheLastLevelAndTheRestIsLost) {
    const int base = Give(RAW_FIRE), wind = Give(RAW_WIND), stone = Give(POLISHING_STONE), heart = Give(FIRE_HEART);
    const int locked = Give(WIND_HEART);
    Wear(Sample::AKI, 0, RAW_WATER);
    OpenEnforce(base);
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), IsEmpty());
    // Neither the base nor the water piece that Aki wears is offered as a material.
    EXPECT_THAT(Listed(), ElementsAre(heart, wind, stone, locked));
    Tap("confirm_btn");
    EXPECT_EQ(Message(), "素材を選択してください");
    Tap(MESSAGE_YES);

    Tap(CellOf(locked));
    EXPECT_FALSE(IsMarked(locked));
    Tap(CellOf(heart));
    EXPECT_EQ(TextOf("sel_after/level_text"), "Lv.3/5");
    EXPECT_EQ(TextOf("sel_after/exp_text"), "40 EXP");
    Picture("enforce_select");
    Tap(CellOf(stone));
    Tap(CellOf(wind));
    // Heart and stone give 460 together, more than the 400 of the last level, so a further piece
    // can't be marked.
    EXPECT_FALSE(IsMarked(wind));
    Picture("enforce_full");

    const auto picture = [&](const std::string& icons) { return m_play->Get<RawImage>(icons + "/icon").TexRect(); };
    // Read before confirming, because the next screen has icons of its own to compare with these.
    const Rect heart_picture = picture(CellOf(heart) + "/delta_space/icons");
    const Rect stone_picture = picture(CellOf(stone) + "/delta_space/icons");
    Tap("confirm_btn");
    EXPECT_TRUE(Menu().IsOpened(eMenu::QuartzEnforce, 1));
    EXPECT_EQ(picture("mat_icons/0"), heart_picture);
    EXPECT_EQ(picture("mat_icons/1"), stone_picture);
    EXPECT_EQ(TextOf("mat_exp"), "獲得経験値：460 EXP");
    EXPECT_FALSE(m_play->Shows("materials/arrow_right"));
    Tap("enforce_btn");
    Tap(MESSAGE_YES);
    // The record stops at 400, and the other 60 points are lost.
    EXPECT_EQ(QuartzPiece(base).m_exp, 400);
    ASSERT_TRUE(m_play->Until([&] { return m_play->Shows("base_root/glow"); }, 400));
    m_play->Step(20);
    Picture("enforce_burst");
    // Nothing is skipped here, so the message has to come at the end of the animation by itself.
    ASSERT_TRUE(m_play->Until([&] { return Message() == "強化が完了しました"; }, 100));
    Settle();
    Push(Key::Circle);
    EXPECT_EQ(Message(), "");
    // A piece at its last level has no use for more materials, so the way leads to the list and
    // not back to the selection.
    EXPECT_EQ(Menu().GetState(), eMenu::Quartz);
    EXPECT_EQ(TextOf(CellOf(base) + "/delta_space/text"), "Lv.5/5");

    // The list has its own buttons in the popup again.
    Tap(CellOf(base));
    Tap(POPUP_ACTION);
    EXPECT_THAT(Message(), testing::HasSubstr("最大レベル"));
    // Reading the autosave over the game proves that the result was saved, and not just held in
    // memory.
    CloseAndLoadAutosave();
    EXPECT_EQ(QuartzPiece(base).m_level, 5);
    // Six pieces were given and two of them fed, which leaves four with the worn one.
    EXPECT_EQ(Count(), 4);
}

TEST_F(QuartzEnforceTest, SkippingByPadGivesTheSameResultAndLeadsBackToTheSelection) {
    const int base = Give(FIRE_HEART);
    Give(RAW_WIND, 7);
    OpenEnforce(base);
    // Marks five of the seven pieces. The last step to the right leaves the cells for the button
    // that the next Circle presses.
    for (const Key key : {Key::Right, Key::Right, Key::Right, Key::Right, Key::Right}) {
        Push(Key::Circle);
        Push(key);
    }
    Picture("enforce_skill");
    Push(Key::Circle);
    ASSERT_TRUE(Menu().IsOpened(eMenu::QuartzEnforce, 1));
    Picture("enforce_preview");
    Push(Key::L1);
    EXPECT_TRUE(m_play->Shows("mat_icons/0"));
    // Five pieces of the same kind share one icon.
    EXPECT_FALSE(m_play->Shows("mat_icons/1"));
    Push(Key::Cross);
    // Coming back from the preview keeps the five marks.
    EXPECT_EQ(TextOf("sel_after/level_text"), "Lv.2/5");

    for (const Key key : {Key::Circle, Key::Circle, Key::Right, Key::Circle}) Push(key);
    // This loop doesn't belong to the animation, and skipping must not silence it.
    AudioManager::Instance()->SE_PlayLoop(ConstantName::SE_DIDOZE);
    m_play->Step(40);
    Picture("enforce_orbit");
    Push(Key::Circle);
    EXPECT_EQ(Message(), "強化が完了しました");
    const auto sources = AudioManager::Instance()->Owner().AllBelow<SoundSource>(true);
    EXPECT_TRUE(std::ranges::any_of(sources, [](const SoundSource* source) {
        return source->Loop && source->IsPlaying() && source->ClipOn->Name == "se127";
    })) << "the vehicle goes on";
    Push(Key::Circle);
    // Waits long enough for the whole animation, which would bring its message a second time if
    // skipping had left it running.
    m_play->Step(400);
    EXPECT_EQ(Message(), "");
    EXPECT_TRUE(Menu().IsOpened(eMenu::QuartzEnforce, 0));
    // Five pieces at 60 points each make 300.
    EXPECT_EQ(QuartzPiece(base).m_exp, 300);
    EXPECT_EQ(TextOf("sel_before/level_text"), "Lv.2/5");
    EXPECT_EQ(Listed().size(), 2u);
    // The base and the two pieces that weren't fed are left.
    EXPECT_EQ(TextOf("note/have_cnt"), "3 / 500");
}

TEST_F(QuartzEnforceTest, TheSelectionSurvivesSortingButNotALockOrTheFilter) {
    const int base = Give(FIRE_CRYSTAL), wind = Give(RAW_WIND), water = Give(RAW_WATER);
    OpenEnforce(base);
    Tap(CellOf(wind));
    Tap(CellOf(water));
    Tap("sort_btn");
    Tap("keys/0");
    Tap("sort_ctrl/window/yes");
    EXPECT_THAT(Listed(), ElementsAre(wind, water));
    EXPECT_TRUE(IsMarked(wind) && IsMarked(water));

    // A long press opens the popup, and lifting the finger then picks nothing.
    m_play->Drag(CellOf(wind), {}, 60);
    Settle();
    ASSERT_EQ(Game::Field().QuartzDelta_GetSaveIndex(), wind);
    EXPECT_FALSE(m_play->Shows(POPUP_ACTION));
    // Triangle locks the piece. That takes its mark away and moves it behind the unlocked one.
    Push(Key::Triangle);
    Push(Key::Cross);
    EXPECT_THAT(Listed(), ElementsAre(water, wind));
    EXPECT_TRUE(!IsMarked(wind) && IsMarked(water));

    Tap("base_btn");
    EXPECT_EQ(Game::Field().QuartzDelta_GetSaveIndex(), base);
    // The base is shown alone, so there is nothing to page to.
    EXPECT_FALSE(m_play->Shows("arrow_root/arrow_left"));
    Tap(POPUP_BACK);
    Tap("filter_btn");
    Tap("other_btns/apply");
    // The filter wasn't changed, but applying it is enough to drop the marks.
    EXPECT_FALSE(IsMarked(water));
    Tap(CellOf(water));
    Tap("clear_btn");
    EXPECT_FALSE(IsMarked(water));
}

TEST_F(QuartzEnforceTest, AFingerSlipsFartherAmongTheMaterialsThanInTheList) {
    const int base = Give(RAW_FIRE);
    // Ten ids with eight pieces each give 80 materials, enough to scroll through.
    for (int id = 406; id < 416; ++id) Give(id, 8);
    const auto scrolls = [&](float pixels) {
        const UIRect& content = m_play->Get<UIRect>(GRID);
        const float before = content.Anchored().y;
        m_play->Drag("list_cvs/view", {0, pixels}, 10);
        Settle();
        // A shift of up to 10 units doesn't count as scrolling.
        return content.Anchored().y > before + 10;
    };
    OpenEnforce(base);
    Tap(CellOf(1));
    // On the first visit even 140 pixels pass for a slip. After the way back from the preview the
    // limit lies between 90 and 140.
    EXPECT_FALSE(scrolls(140));
    Tap("confirm_btn");
    Push(Key::Cross);
    EXPECT_FALSE(scrolls(90));
    EXPECT_TRUE(scrolls(140));
    Push(Key::Cross);
    // In the list 80 pixels are enough, fewer than the 90 that didn't scroll among the materials.
    EXPECT_TRUE(scrolls(80));
    EXPECT_FALSE(Game::Field().QuartzDelta_IsEnable());
}

TEST_F(QuartzEnforceTest, TheAnimationShowsFortyMaterialsAtMostAndReusesThoseThatAreLeft) {
    OpenEnforce(Give(RAW_FIRE));
    EnforceStaging& staging = m_play->Get<EnforceStaging>("root/staging");
    const Object& icons = *staging.Owner().Child("panel/anim_root/mat_root");
    // The counts fall and then rise, so icons left from a longer run must go and missing ones must
    // be added.
    for (const auto& [materials, shown] : {std::pair(45u, 40), std::pair(3u, 3), std::pair(12u, 12)}) {
        staging.Play(0, std::vector<int>(materials, 7), {});
        m_play->Step(50);
        EXPECT_EQ(icons.ChildCount(), shown);
        ASSERT_TRUE(m_play->Until([&] { return !m_play->Shows("skip_btn"); }, 400));
        staging.Hide();
        // Only one frame passes before the next run, so that it still meets the old icons. After
        // twenty more, below, they have to be gone.
        m_play->Step();
    }
    m_play->Step(20);
    EXPECT_EQ(icons.ChildCount(), 0);
}

}  // namespace
