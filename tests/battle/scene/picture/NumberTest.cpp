/*
 * Checks the numbers that rise from combatants who are hit or healed: their digits, their timing
 * against the effects, and their place among the other pictures. Tests register effects and
 * numbers as records, play the queue and look at the visible glyphs after every frame. An effect's
 * entry, returned when it is registered, ties a number to that effect, and the digit argument
 * picks the hit within it. Two helpers turn glyphs into strings and strings into first frames, on
 * which the timing tests rest.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/Stage.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleNumberCreator.h"
#include "battle/scene/picture/BattleNumbers.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Image.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;
constexpr int EFF_FIRE = 23, EFF_THREE_HITS = 30, EFF_CRITICAL = 133;

/// Returns each number that is seen, read from left to right: digits as such, words by the name of their picture.
std::vector<std::string> Seen(const Stage& stage) {
    std::vector<std::string> numbers;
    const Object& pool = stage.Btl().Numbers().GetNumberCtrl().Owner();
    for (int i = 0; i < pool.ChildCount(); ++i) {
        // The key is the horizontal place, so the map puts the glyphs in reading order whatever
        // order the pool created them in.
        std::map<float, std::string> glyphs;
        for (const Image* glyph : pool.ChildAt(i)->AllBelow<Image>(false)) {
            const std::string& name = glyph->GetSprite()->Name;
            // Hidden and fully transparent glyphs are skipped. The name is cut after its first
            // underscore; without one, find returns npos, and npos + 1 wraps to 0, which keeps the
            // whole name.
            if (glyph->IsRunning() && glyph->GetColor().a > 0)
                glyphs[glyph->Place().Anchored().x] = name.substr(name.find('_') + 1);
        }
        // The pool keeps its views as children after use, so a view with nothing visible must not
        // count as a number.
        if (!glyphs.empty()) numbers.emplace_back();
        for (const auto& [x, glyph] : glyphs) numbers.back() += glyph;
    }
    return numbers;
}

/// Plays everything and returns the frame in which each number is first seen.
std::map<std::string, int> FirstFrames(Stage& stage) {
    std::map<std::string, int> firsts;
    int frame = 0;
    stage.PlayAll([&] {
        ++frame;
        // emplace leaves an existing key alone, so the first frame stays although the number is
        // seen again later.
        for (const std::string& number : Seen(stage)) firsts.emplace(number, frame);
    });
    return firsts;
}

TEST(NumberTest, DigitsComeOneByOneAndTheirViewIsUsedAgain) {
    // Stages lists the distinct texts in the order they appear. Digits start at the ones, or at
    // the front in reverse; zero still shows one digit, and a negative value shows no sign.
    const struct {
        int Value;
        bool Reverse;
        std::vector<std::string> Stages;
    } CASES[] = {
        {1203, false, {"3", "03", "203", "1203"}},
        {1203, true, {"1", "12", "120", "1203"}},
        {0, false, {"0"}},
        {-47, false, {"7", "47"}},
    };
    Stage stage;
    BattleNumberCreator& pool = stage.Btl().Numbers().GetNumberCtrl();
    for (const auto& one : CASES) {
        const int p = pool.Create(
            {.m_sprites = stage.Btl().Settings().m_img_num_def, .m_val = one.Value, .m_is_reverse = one.Reverse});
        // The index is 0 in each round, because the view from the round before has ended and is
        // handed out again.
        EXPECT_EQ(p, 0);
        stage.Step(5);
        EXPECT_THAT(Seen(stage), ElementsAre()) << "it waits";
        pool.PlayWaitingAnim(p, false);
        std::vector<std::string> stages;
        for (int frame = 0; frame < 40; ++frame) {
            stage.Step();
            // A text is noted when it differs from the last one. The call to at(0) throws if no
            // number is visible, which would end the test rather than record a gap.
            if (const std::string now = Seen(stage).at(0); stages.empty() || stages.back() != now)
                stages.push_back(now);
        }
        EXPECT_EQ(stages, one.Stages);
        // The pool must be idle before the next round, or that round would get another view than
        // 0.
        EXPECT_TRUE(stage.Until([&] { return pool.IsPlayEnd(); }, 200));
        EXPECT_THAT(Seen(stage), ElementsAre());
    }
}

TEST(NumberTest, EachNumberComesAtItsOwnHitAcrossOrdersAndPlaybacks) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    // Registers one effect on enemy 0 with a number for each of its hits, all under the same entry
    // and order. An empty list registers the effect alone.
    const auto hit = [&](int eff_id, int order, std::vector<int> values) {
        const int entry = btl.ViewCtrl_Eff_Register(false, 0, eff_id, false, false, false, -1, 0, order);
        for (int digit = 0; const int value : values) {
            btl.ViewCtrl_Num_Register(false, 0, value, eBtl_Num::Dmg, entry, digit++, false, 0, -1, order);
        }
    };
    hit(EFF_THREE_HITS, 0, {1, 2, 3});
    hit(EFF_THREE_HITS, 1, {4, 5, 6});
    // Translating here turns the first two orders into commands, so the next records start a new
    // playback whose entries count from the beginning again.
    stage.Translate();
    hit(EFF_THREE_HITS, 0, {7, 8, 9});  // its entry is the first one's again
    const std::map<std::string, int> firsts = FirstFrames(stage);
    ASSERT_EQ(firsts.size(), 9u);
    const auto after = [&](int later, int earlier) {
        return firsts.at(std::to_string(later)) - firsts.at(std::to_string(earlier));
    };
    EXPECT_GT(after(2, 1), 3);
    EXPECT_GT(after(3, 2), 3);
    for (const int first : {4, 7}) {
        // 4 opens the second order and 7 the second playback. Each must come well after the number
        // before it, and the two that follow keep the rhythm of 1, 2 and 3.
        EXPECT_GT(after(first, first - 1), 30) << "after the numbers before have gone";
        EXPECT_NEAR(after(first + 1, first), after(2, 1), 1);
        EXPECT_NEAR(after(first + 2, first), after(3, 1), 1);
    }

    // Without its effect's keys a number waits for the effect's end.
    hit(EFF_THREE_HITS, 0, {});
    // An entry of -1 ties the number to no effect.
    btl.ViewCtrl_Num_Register(false, 0, 1, eBtl_Num::Dmg, -1, 0, false, 0, -1, 0);
    EXPECT_GT(FirstFrames(stage).at("1"), firsts.at("3"));
}

TEST(NumberTest, GainsBeginWithAPlusSoThatNobodyNeedsTheirColour) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    const int entry = btl.ViewCtrl_Eff_Register(true, 0, EFF_FIRE, false, false, false, -1, 0, 0);
    // The value of 12 is damage and must show bare digits, while both kinds of healing carry the
    // word "plus" in front.
    for (const auto& [ally, value, kind] :
         {std::tuple{0, 12, eBtl_Num::Dmg}, {1, 34, eBtl_Num::HP_Heal}, {2, 5, eBtl_Num::SP_Heal}}) {
        btl.ViewCtrl_Num_Register(true, ally, value, kind, entry, 0, false, 0, -1, 0);
    }
    const std::map<std::string, int> firsts = FirstFrames(stage);
    for (const char* number : {"12", "plus34", "plus5"}) EXPECT_TRUE(firsts.contains(number)) << number;
}

TEST(NumberTest, ACriticalHitShowsItsWordShakesAndFadesAsOne) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    const int entry = btl.ViewCtrl_Eff_Register(false, 0, EFF_FIRE, false, false, false, -1, 0, 0);
    btl.ViewCtrl_Num_Register(false, 0, 250, eBtl_Num::Dmg, entry, 0, true, 0, -1, 0);
    btl.ViewCtrl_Num_Register(false, 1, 0, eBtl_Num::Miss, entry, 0, false, 0, -1, 0);
    bool has_shown = false;
    stage.PlayAll([&] {
        const std::vector<std::string> seen = Seen(stage);
        // The exchange is reached when three numbers are visible and returns the old flag, so the
        // checks inside run in the first such frame alone.
        if (seen.size() == 3 && !std::exchange(has_shown, true)) {
            EXPECT_THAT(seen, UnorderedElementsAre("critical", "250", "miss"));
            EXPECT_TRUE(btl.Camera().Shake_ProcEndWait());
        }
        // Comparing the counts in every frame proves that the word and its digits appear and
        // vanish together.
        EXPECT_EQ(std::ranges::count(seen, "critical"), std::ranges::count(seen, "250"));
    });
    EXPECT_TRUE(has_shown);
    EXPECT_TRUE(btl.Numbers().GetNumberCtrl().IsPlayEnd());
}

TEST(NumberTest, EachCriticalHitsBurstComesWithItsNumber) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    const int entry = btl.ViewCtrl_Eff_Register(false, 0, EFF_THREE_HITS, false, false, false, -1, 0, 0);
    for (int hit = 0; hit < 3; ++hit) {
        btl.ViewCtrl_Num_Register(false, 0, hit + 1, eBtl_Num::Dmg, entry, hit, true, 0, EFF_CRITICAL, 0);
    }
    std::map<std::string, int> numbers;
    std::map<const SpriteAnimPlayer*, int> effects;
    int frame = 0;
    stage.PlayAll([&] {
        ++frame;
        for (const std::string& number : Seen(stage)) numbers.emplace(number, frame);
        // Effects are counted by their player objects, each with the first frame in which it was
        // playing.
        for (const SpriteAnimPlayer* effect : btl.Effects().m_eff_view_space->AllBelow<SpriteAnimPlayer>(false)) {
            if (effect->IsPlaying()) effects.emplace(effect, frame);
        }
    });
    std::vector<int> firsts;
    for (const auto& [effect, first] : effects) firsts.push_back(first);
    std::ranges::sort(firsts);
    ASSERT_EQ(firsts.size(), 4u) << "the thrusts and three bursts";
    // After sorting, index 0 is the thrust effect that everything hangs on. The bursts follow at 1
    // to 3 and must each begin within two frames of the number with the same value.
    for (size_t hit = 1; hit <= 3; ++hit) EXPECT_NEAR(firsts[hit], numbers[std::to_string(hit)], 2);
}

TEST(NumberTest, CriticalHitsOnAllAlliesLeaveEveryNumberReadable) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    for (int ally = 0; ally < btl.GetChrCnt(true); ++ally) {
        btl.ViewCtrl_Num_Register(true, ally, 1284, eBtl_Num::Dmg, -1, 0, true, 0, -1, 0);
    }
    size_t most = 0;
    stage.PlayAll([&] {
        std::vector<Rect> words, digits;
        for (const Image* glyph : btl.Numbers().GetNumberCtrl().Owner().AllBelow<Image>(false)) {
            // Glyphs that are still fading or enlarged are left out, so the overlap test judges
            // the settled picture.
            if (!glyph->IsRunning() || glyph->GetColor().a < 1 || glyph->Place().Owner().Place.WorldScale().y > 1)
                continue;
            (glyph->GetSprite()->Name.ends_with("critical") ? words : digits).push_back(glyph->Place().InWorld());
        }
        // The largest number of glyphs seen at once guards against an empty comparison: if none
        // were ever settled, the overlap test would pass without looking at anything.
        most = std::max(most, words.size() + digits.size());
        for (const Rect& word : words) {
            EXPECT_TRUE(std::ranges::none_of(digits, [&](const Rect& digit) { return word.Overlaps(digit); }));
        }
    });
    EXPECT_EQ(most, 4u * 5) << "a word and four digits for each";
}

TEST(NumberTest, NumbersRiseInFrontOfTheOrderGauge) {
    Stage stage;
    stage.Btl().ForEachChr([](Chr_Root& chr) { chr.Sts_Acter_Proc_Counter_Set(Chr_Root::ACT_PERMIT_VALUE); });
    stage.Btl().Order().Node_MoveAll();
    std::vector<std::string> drawn;
    Screen::RecordOrder(&drawn);
    Screen::DrawFrame();
    // If the numbers were not drawn at all, this would be the end of the list and both counts
    // would still pass, so the last check rules that out.
    const auto numbers = std::ranges::find(drawn, "number_ctrl");
    EXPECT_EQ(std::count(drawn.begin(), numbers, "ally_face"), 4);
    EXPECT_EQ(std::count(drawn.begin(), numbers, "enemy_face"), 3);
    EXPECT_NE(numbers, drawn.end());
}

TEST(NumberTest, EffectsInTheMiddleHaveEntriesOfTheirOwn) {
    Stage stage;
    // Both calls name enemy 0 with the same effect and differ in their flags, yet each must get an
    // entry of its own.
    EXPECT_EQ(stage.Btl().ViewCtrl_Eff_Register(false, 0, EFF_FIRE, false, true, false, -1, 0, 0), 0);
    EXPECT_EQ(stage.Btl().ViewCtrl_Eff_Register(false, 0, EFF_FIRE, false, false, true, -1, 0, 0), 1);
}

}  // namespace
