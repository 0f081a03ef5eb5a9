/*
 * Checks the skill window inside a running battle, both its list and its panel. One test sets up a
 * skill for each reason a row can be grey and compares colours row by row. The other puts every
 * skill of the table on the panel in two languages and measures whether the effect text stays
 * above what lies below it. Both wait for the command phase before they open the window.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/locale/LocaleFontNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/skill/SkillDelta.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Utf.h"
#include "play/BattleGame.h"
#include "savedata/SaveDataManager.h"

namespace {

using namespace LocaleFontNames;

TEST(SkillWindowTest, GreysWhatAFighterCannotUseAndMarksWhy) {
    constexpr int TAILWIND_SLASH = 16, QUARTZ_WITH_A_CONDITION = 422;
    BattleGame game({.Party = {Sample::AKI}, .Level = 1, .Prepare = [] {
                         Game::TeachOnly(Sample::AKI, {TAILWIND_SLASH});
                         // At 99 SP the skill is too dear for a fighter of level 1, which gives
                         // the list its row with a red cost.
                         LoadDataManager::Instance()->Table("SKILL").Set(TAILWIND_SLASH, "SP", 99);
                         SaveDataManager& save = Game::Save();
                         save.Chr_SetEqp(Sample::AKI, 4, save.Item_Add(eItem_Type::Quartz, QUARTZ_WITH_A_CONDITION, 1));
                     }});
    game.WaitForCommand();
    game.Press("cmd_space/skill");
    game.Step(20);
    game.Shot("menu_battle_skills");

    const auto text = [&](int row, const std::string& part) -> Text& {
        return game.Get<Text>("skl_ui/window/list/view/content/" + std::to_string(row) + "/" + part);
    };
    const auto has_red_cost = [&](int row) {
        // The red of the cost is written as a colour code inside the string, so it is searched for
        // there instead of being read with GetColor.
        return Utf8(text(row, "value").Get()).find("FF1735") != std::string::npos;
    };
    const Color gray = GetLocaleFont_Color(UTIL_COLOR_GRAY_ID);
    constexpr int TOO_DEAR = 0, USABLE = 1, NEEDS_LOW_HP = 2;
    EXPECT_EQ(text(TOO_DEAR, "name").GetColor(), gray);
    EXPECT_TRUE(has_red_cost(TOO_DEAR));
    EXPECT_NE(text(USABLE, "name").GetColor(), gray);
    EXPECT_EQ(text(NEEDS_LOW_HP, "name").GetColor(), gray);
    // A row that fails only its condition keeps a normal cost; its special text turns red instead.
    EXPECT_FALSE(has_red_cost(NEEDS_LOW_HP));
    EXPECT_EQ(text(NEEDS_LOW_HP, "special_root/special_text").GetColor(), GetLocaleFont_Color(UTIL_COLOR_RED_ID));
}

TEST(SkillWindowTest, InAFightNoEffectRunsIntoTheConditionBelow) {
    const std::string panel = "skl_ui/window/delta";
    for (const char* language : {"ja", "en"}) {
        // The language is an option of the program, so each language needs a game of its own.
        BattleGame game({.Party = {Sample::AKI}, .Program = {.Language = language}});
        game.WaitForCommand();
        game.Press("cmd_space/skill");
        for (int skill = 0; skill < LoadDataManager::Instance()->Skl_GetLength(); ++skill) {
            game.Get<SkillDelta>(panel).Setup({._skl_id = skill, ._skip_sts_quartz = true});
            game.Step();
            const std::string effect = panel + "/effect_root/effect_text", condition = panel + "/use_flg_root";
            const Rect room = game.Get<UIRect>(effect).InWorld();
            // PreferredHeight is in the text's own units while the rectangles are in world units.
            // A box 100 high that covers 50 in the world gives 0.5, so a text of 80 takes up 40.
            const float scale = room.height / game.Get<UIRect>(effect).Size().y;
            // Heights grow upwards. Without a condition the text may reach down to the lower edge
            // of its own box.
            const float end = game.Shows(condition) ? game.Get<UIRect>(condition).InWorld().Top() : room.y;
            EXPECT_GE(room.Top() - game.Get<Text>(effect).PreferredHeight() * scale, end) << language << ' ' << skill;
        }
    }
}

}  // namespace
