/*
 * Checks the battle log both as a scrolling window with a limited number of lines and as quick
 * captions that appear a few at a time and then go. The tests register entries directly or through
 * the queue, step the game and read the texts back from the objects. Damage amounts serve as
 * serial numbers, so a text tells which entry it came from.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "app/locale/LocaleFontNames.h"
#include "battle/scene/Stage.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/Btl_LogText.h"
#include "masterdata/MasterEnums.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"
#include "ui/list/ScrollRectCustom.h"

namespace {

using testing::ElementsAre;

/// Returns the texts of the lines or captions below an object, from the top.
std::vector<std::string> Texts(const Object& list) {
    // Heights are negated, so the map's ascending order runs from the top line down. A multimap
    // keeps lines that share a height.
    std::multimap<float, std::string> by_place;
    for (const Btl_LogText* one : list.AllBelow<Btl_LogText>(false)) {
        by_place.emplace(-one->Owner().Place.World().y, Utf8(one->m_text->Get()));
    }
    std::vector<std::string> texts;
    for (const auto& [y, text] : by_place) texts.push_back(text);
    return texts;
}

// Even amounts go to ally 0 and odd ones to enemy 0, which the colour check relies on.
void Hurt(Btl_Log& log, int first, int last) {
    for (int dmg = first; dmg <= last; ++dmg) log.Register(sLogEntry::Change(dmg % 2 == 0, 0, eBtlLog_Act::HP, -dmg));
}

TEST(LogTest, TheWindowKeepsTheLatestFortyLinesAndShowsTheNewest) {
    Stage stage;
    Btl_Log& log = stage.Btl().Log();
    const Object& content = log.m_main_log_create_space->Owner();
    EXPECT_TRUE(log.m_main_log_empty->IsActive());
    Hurt(log, 1, 40);
    stage.Step(2);
    const int written = content.ChildCount();
    stage.Step(7);
    EXPECT_EQ(content.ChildCount(), written + 7) << "one a frame, although it is hidden";
    stage.Step(40);
    const float height = log.m_main_log_create_space->Size().y;

    log.SetEnable(true);
    Hurt(log, 41, 42);
    stage.Step(30);
    const std::vector<std::string> lines = Texts(content);
    ASSERT_EQ(lines.size(), Btl_Log::LOG_LEN);
    // With 42 entries for 40 places, the amounts 1 and 2 have dropped out and 3 is the oldest.
    EXPECT_EQ(lines.front(), "3のダメージ。");
    EXPECT_EQ(lines.back(), "42のダメージ。");
    for (const Btl_LogText* line : content.AllBelow<Btl_LogText>(false)) {
        // stoi stops at the first character that is no digit, so it yields the amount, and its
        // parity gives the side.
        const bool is_ally = std::stoi(Utf8(line->m_text->Get())) % 2 == 0;
        const int colour = is_ally ? LocaleFontNames::BTL_LOG_ALY_COLOR_ID : LocaleFontNames::UTIL_COLOR_RED_ID;
        EXPECT_EQ(line->m_name->GetColor(), LocaleFontNames::GetLocaleFont_Color(colour)) << is_ally;
    }
    EXPECT_EQ(log.m_main_log_create_space->Size().y, height);
    EXPECT_NEAR(log.m_main_log_scroll_rect->Normalized().y, 0, 0.001);
    EXPECT_FALSE(log.m_main_log_empty->IsActive());
    stage.Shot("battle_log_full");
}

TEST(LogTest, TheLowLoadModeKeepsHalfAsMany) {
    Stage stage({.Prepare = [] { Game::Save().Sys_SetLowMode(eSys_LowMode::ON); }});
    Hurt(stage.Btl().Log(), 1, 21);
    stage.Step(30);
    const std::vector<std::string> lines = Texts(stage.Btl().Log().m_main_log_create_space->Owner());
    ASSERT_EQ(lines.size(), Btl_Log::LOG_LEN_LOW);
    EXPECT_EQ(lines.front(), "2のダメージ。");
}

TEST(LogTest, FourCaptionsShowAtOnceAndTheOthersFollow) {
    Stage stage;
    Btl_Log& log = stage.Btl().Log();
    Hurt(log, 1, 5);
    stage.Btl().ViewCtrl_Add_HpUI(false, 0, -6, 0, true, false, false, false);
    stage.PlayAll();
    EXPECT_THAT(Texts(*log.m_quick_log_create_space), ElementsAre("HP-1", "HP-2", "HP-3", "HP-4"));
    Chr_Root& enemy = stage.Btl().GetChr(false, 0);
    // The name changes after the hit was registered. The caption for 5, an odd amount and so the
    // enemy's, must still show the old name.
    const std::u16string name = std::exchange(enemy.m_self_name, u"?");
    stage.Step(160);
    EXPECT_EQ(log.m_quick_log_create_space->GetBelow<Btl_LogText>()->m_name->Get(), name) << "of whoever was hurt";
    EXPECT_THAT(Texts(*log.m_quick_log_create_space), ElementsAre("HP-5", "HP-6　クリティカル！"));
    stage.Step(160);
    EXPECT_EQ(log.m_quick_log_create_space->ChildCount(), 0);
}

TEST(LogTest, CaptionsGlideToThePlaceOfOneThatHasGone) {
    Stage stage;
    Btl_Log& log = stage.Btl().Log();
    Hurt(log, 1, 1);
    stage.Step(60);
    // These two are 60 steps younger than the first caption, so they are still there when it goes.
    Hurt(log, 2, 3);
    stage.Step(60);
    const Transform& last = log.m_quick_log_create_space->ChildAt(2)->Place;
    const float start = last.World().y;
    float longest = 0;
    for (int frame = 0; frame < 60; ++frame) {
        const float before = last.World().y;
        stage.Step();
        // The largest rise within one frame separates a glide from a jump: over 80 in all, but
        // under 10 at a time.
        longest = std::max(longest, last.World().y - before);
    }
    EXPECT_GT(last.World().y - start, 80);
    EXPECT_LT(longest, 10);
}

}  // namespace
