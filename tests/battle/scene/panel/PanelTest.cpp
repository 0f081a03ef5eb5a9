/*
 * Checks the panels around the battle picture: HP gauges, buff icons, portraits, tap targets, the
 * order gauge and the layout of enemy plates. Most tests set a combatant's state by hand, send a
 * command through the queue or call a panel directly, and then read what is displayed. The layout
 * tests compare rectangles in world coordinates for different numbers of enemies, since the places
 * depend on how many stand there.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/scene/Stage.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/Btl_OrderSO.h"
#include "battle/scene/panel/Btl_Order_node.h"
#include "battle/scene/panel/EnemyUIController.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Button.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "ui/UIManager.h"

namespace {

TEST(PanelTest, AGaugeGoesToTheHPThatTheCombatantHas) {
    Stage stage;
    Chr_Root& ally = stage.Btl().GetChr(true, 0);
    CharaUIController& panel = stage.Btl().Panels().GetChrUI(true, 0);
    const Image& face_gauge = *stage.Btl().Order().GetNode(true, 0).m_hp_gauge;
    // With a maximum of 1000 the expected fills are easy to read: 200 HP is a fill of 0.2.
    ally.m_hp = ally.m_hp_max = 1000;
    panel.HP_Initialize();
    // Stops 30 frames into the command, while the numbers are still running, so the caller must
    // play the rest before the next change. PermitHead lets the command begin without PlayAll,
    // which would run it to its end.
    const auto go_halfway_to = [&](int hp) {
        ally.m_hp = hp;
        // The change of 12345 matches no HP here. The panel must take its goal from the combatant
        // and not from this amount.
        stage.Staging().Add(VIEW_BLOCKING).ChrUI_HpUpdate(true, 0, 1, 0, {.m_change = 12345});
        stage.Staging().PermitHead();
        for (int i = 0; i < 30; ++i) stage.Frame();
    };

    go_halfway_to(200);
    // Halfway from 1000 to 200 the text reads about 600, while the gauge has already dropped to
    // 0.2.
    EXPECT_NEAR(std::stoi(Utf8(panel.m_hp_text->Get())), 600, 2);
    EXPECT_FLOAT_EQ(panel.m_hp_gauge->Fill(), 0.2f) << "a loss is seen at once";
    stage.PlayAll();
    go_halfway_to(800);
    // The way from 200 to 800 passes 500 at its middle, which is half of 1000.
    EXPECT_NEAR(panel.m_hp_gauge->Fill(), 0.5f, 0.01f) << "a gain fills up";
    stage.PlayAll();

    go_halfway_to(1);
    stage.PlayAll();
    EXPECT_EQ(panel.m_hp_text->Get(), u"1");
    // One HP of 1000 would fill 0.001. Whoever still lives gets the minimum rate instead, on the
    // panel and on the face in the order gauge.
    EXPECT_EQ(panel.m_hp_gauge->Fill(), CharaUIController::HP_MIN_RATE);
    EXPECT_EQ(face_gauge.Fill(), CharaUIController::HP_MIN_RATE);

    ally.m_hp = 0;
    ally.m_is_over_kill = true;
    // The combatant already has 0 HP, yet this command must leave the panel at 1. The next one,
    // without these flags, empties both gauges.
    stage.Staging().Add(VIEW_BLOCKING).ChrUI_HpUpdate(true, 0, 1, 0, {.m_write = true, .m_only = true});
    stage.PlayAll();
    EXPECT_EQ(panel.HP_GetCurVal(), 1) << "only the log";
    go_halfway_to(0);
    stage.PlayAll();
    EXPECT_EQ(panel.m_hp_gauge->Fill(), 0);
    EXPECT_EQ(face_gauge.Fill(), 0);
}

TEST(PanelTest, BuffIconsTurnTheirPagesOnlyWhenThereAreTooMany) {
    Stage stage;
    Chr_Root& enemy = stage.Btl().GetChr(false, 0);
    CharaUIController& panel = stage.Btl().Panels().GetChrUI(false, 0);
    // Collects the turn counts that the icons show over 150 frames and notes a page when the text
    // changes. Three pages are kept, enough to see the first one return.
    const auto pages = [&] {
        panel.Buf_Update();
        std::vector<std::string> seen;
        for (int frame = 0; frame < 150; ++frame, stage.Frame()) {
            std::string turns;
            for (const Text* text : panel.m_buff_space->AllBelow<Text>(false)) turns += Utf8(text->Get());
            if (seen.empty() || seen.back() != turns) seen.push_back(turns);
        }
        seen.resize(std::min<size_t>(seen.size(), 3));
        return seen;
    };
    enemy.m_bufs[1][0].Set(Util_Game::eBuf::Bad_Poison, 4, false);
    // These buffs fill places 0, 2 and 4 of the first row with 1, 2 and 3 turns. The icons must
    // close the gaps and put the poison's 4 from the second row last.
    for (int p = 0; p < 3; ++p) enemy.m_bufs[0][p * 2].Set(static_cast<Util_Game::eBuf>(p), p + 1, false);
    EXPECT_THAT(pages(), testing::ElementsAre("1234"));
    // Four icons fit on a page, so a fifth buff makes a second page that shows 5 alone.
    enemy.m_bufs[1][5].Set(Util_Game::eBuf::Bad_Bomb, 5, false);
    EXPECT_THAT(pages(), testing::ElementsAre("1234", "5", "1234"));
}

TEST(PanelTest, APortraitComesBackGreyAndIgnoresGreyWhileDark) {
    using Panel = PlayerUIController;
    // Each step names the red value expected after it. Grey is switched off while the portrait is
    // dark, yet 128 returns after the dark: that call was ignored, and it takes another one to
    // reach 255.
    const std::pair<void (Panel::*)(), int> STEPS[] = {
        {&Panel::GrayON, 128},  {&Panel::DarkON, 30},   {&Panel::GrayOFF, 30},
        {&Panel::DarkOFF, 128}, {&Panel::GrayOFF, 255},
    };
    Stage stage;
    Panel& panel = stage.Btl().Panels().Aly_GetUI(1);
    for (const auto& [operation, gray] : STEPS) {
        (panel.*operation)();
        stage.Step(10);
        EXPECT_NEAR(panel.m_anim_root->GetBelow<Graphic>()->GetColor().r * 255, gray, 0.1);
    }
}

TEST(PanelTest, ATapOnABodyOrItsPanelNamesTheSlot) {
    // Ids are 8000 plus the slot for allies and 9000 plus the slot for enemies, whether the body's
    // cursor or the panel is tapped.
    const struct {
        bool IsAlly;
        int Slot;
        const char* Path;
        int Id;
    } CASES[] = {
        {true, 2, "ally_cursor_2", 8002},
        {true, 3, "ally_3", 8003},
        {false, 1, "enemy_cursor_1", 9001},
        {false, 2, "enemy_2/plate", 9002},
    };
    Stage stage;
    for (const auto& one : CASES) {
        stage.Btl().Panels().GetChrUI(one.IsAlly, one.Slot).SetBtnEnable(true);
        stage.Tap(one.Path);
        EXPECT_EQ(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique), one.Id) << one.Path;
    }
}

class CrowdTest : public testing::TestWithParam<int> {};
// The end of the range is excluded, so the test runs with 2, 3, 4 and 5 enemies.
INSTANTIATE_TEST_SUITE_P(Enemies, CrowdTest, testing::Range(2, 6));

TEST_P(CrowdTest, NoNameOrBuffIconOfAnEnemyLiesOnAnotherPanel) {
    constexpr int LONGEST_NAME = 8;
    StageOptions options{.Enemies = {-1, -1, -1, -1, -1}, .Language = "en"};
    // Fills the first slots with the enemy of the longest name and leaves the others at -1, which
    // stands for nobody.
    std::fill_n(options.Enemies.begin(), GetParam(), LONGEST_NAME);
    Stage stage(options);
    stage.Btl().Commands().Cmd_Init_Turn();  // the picture rises for the menu, and stays there
    stage.PlayAll();
    std::vector<std::pair<const CharaUIController*, Rect>> parts;
    stage.Btl().ForEachChr([&](const Chr_Root& chr) {
        const CharaUIController& panel = stage.Btl().Panels().GetChrUI(chr.m_is_aly, chr.m_chr_p);
        EXPECT_LE(panel.m_name->PreferredWidth(), panel.m_name->Place().Size().x);
        parts.emplace_back(&panel, panel.m_btn_sts->Get<UIRect>()->InWorld());
        for (int i = 0; i < panel.m_buff_space->ChildCount(); ++i) {
            parts.emplace_back(&panel, panel.m_buff_space->ChildAt(i)->Get<UIRect>()->InWorld());
        }
    });
    for (const auto& [one, a] : parts) {
        for (const auto& [other, b] : parts) {
            // The comparisons are strict, so rectangles that merely share an edge don't overlap.
            const bool overlap = a.x < b.Right() && b.x < a.Right() && a.y < b.Top() && b.y < a.Top();
            // Comparing the addresses takes each pair of panels in one direction and leaves out
            // parts of the same panel, which may touch each other.
            EXPECT_FALSE(one < other && overlap) << one->Owner().Name << " and " << other->Owner().Name;
        }
    }
}

TEST(PanelTest, ThePadGoesThroughAllEnemiesAndBackOrAlongTheirColumn) {
    const auto links = &BattleTargets::Eny_CalcHardkeyMove;
    for (int count = 2; count <= BattleRules::ENY_MAX; ++count) {
        for (int p = 0; p < count; ++p) {
            SCOPED_TRACE(testing::Message() << "enemy " << p << " of " << count);
            // Right and left step through the slots by number. What happens beyond the first and
            // last slot is left open here.
            if (p + 1 < count) EXPECT_EQ(links(count, p).m_right, p + 1);
            if (p > 0) EXPECT_EQ(links(count, p).m_left, p - 1);
            if (count == 2) continue;  // side by side
            // Even slots form one column and odd slots the other, so up and down must keep the
            // parity: from slot 3 they may lead to 1 or 3, but not to 2.
            EXPECT_EQ(links(count, p).m_up % 2, p % 2);
            EXPECT_EQ(links(count, p).m_down % 2, p % 2);
        }
    }
}

TEST(PanelTest, EveryBodyOfTheGamesEnemiesHasAFaceOfItsOwn) {
    const Stage stage;
    LoadDataManager& data = *LoadDataManager::Instance();
    for (int id = 0; id < data.Table("ENEMY").Length(); ++id) {
        const std::string body = Utf8(data.Eny_GetEff(id));
        const std::string face = stage.Btl().Order().m_mine_data->GetSpriteFromName(body)->Name;
        // A face has the body's name without "_Control". Rows without a body pass, as they have
        // nothing to show.
        EXPECT_TRUE(body.empty() || face + "_Control" == body) << body << " shows " << face;
    }
}

TEST(PanelTest, AFaceRunsToTheGoalWaitsThereAndStartsAgain) {
    Stage stage;
    Btl_Order& order = stage.Btl().Order();
    const Rect goal = stage.Get<UIRect>("order_ctrl/goal").InWorld();
    for (const bool is_aly : {true, false}) {
        const UIRect& face = *order.GetNode(is_aly, 1).Get<UIRect>();
        // Sets the combatant's counter, lets the gauge place its nodes and returns where the face
        // stands, measured from the goal's end at 0.
        const auto x_at = [&](float counter) {
            stage.Btl().GetChr(is_aly, 1).m_acter_proc_counter = counter;
            order.Node_MoveAll();
            return face.Anchored().x;
        };
        EXPECT_EQ(x_at(0), 860);
        // At half of 150 the face is a quarter of 860 away, not half: 860 * 0.5 * 0.5 = 215. The
        // path is not linear, and faces slow down towards the end.
        EXPECT_EQ(x_at(75), 215);
        EXPECT_GT(face.Get<Canvas>()->Order(), order.GetNode(is_aly, 0).m_self_canvas->Order()) << "it is drawn on top";
        EXPECT_EQ(x_at(150), 0);
        stage.Staging().Add(VIEW_BLOCKING).OrderNodeUI_MoveToEnd(is_aly, 1, 0.1f);
        stage.PlayAll();
        // The counter is back at the start, but the face must wait at the goal in its larger size
        // until the reset command releases it.
        x_at(0);
        EXPECT_LT((face.InWorld().Center() - goal.Center()).Length(), 0.01f);
        EXPECT_EQ(face.Size().x, 107);
        stage.Staging().Add(VIEW_BLOCKING).OrderNodeUI_Reset(is_aly, 1);
        stage.PlayAll();
        EXPECT_EQ(face.Anchored(), (Vec2{860, 0}));
        EXPECT_EQ(face.Size().x, 64);
    }
    EXPECT_EQ(order.m_mine_data->GetSpriteFromName("enemy_unknown_Control")->Name, "icon_monster");
    // The lookup must get past an empty entry at the front of the list and still find the
    // substitute icon.
    order.m_mine_data->m_enemy_parts.front() = nullptr;  // as when its picture can't be read
    EXPECT_EQ(order.m_mine_data->GetSpriteFromName("enemy_unknown_Control")->Name, "icon_monster");
}

TEST(PanelTest, NoPlateAndNoBuffLiesOnAnEnemy) {
    constexpr int LORD = 4;
    constexpr Vec2 LARGEST_BODY{240, 200}, BOSS_BODY{420, 400}, FEET{0, -80};
    constexpr Vec2 BETWEEN_WINGS{120, 200};  // five stand so close that a plate may touch a wing
    constexpr float GAUGE_AND_LEVEL = 270;   // the rest of a plate is for long names
    for (const std::array<int, 5>& enemies :
         {std::array{LORD, -1, -1, -1, -1}, {7, 7, -1, -1, -1}, {7, 7, 7, -1, -1}, {7, 7, 7, 7, -1}, {7, 7, 7, 7, 7}}) {
        Stage stage({.Enemies = enemies});
        const int count = stage.Btl().GetChrCnt(false);
        // The boss gets the largest body. Five enemies are measured without their wings, and
        // smaller groups at full width.
        const Vec2 size = enemies[0] == LORD ? BOSS_BODY : count == 5 ? BETWEEN_WINGS : LARGEST_BODY;
        for (int p = 0; p < count; ++p) {
            const Vec2 feet = stage.Btl().Panels().GetCursor(false, p).Place.World().xy() + FEET;
            // The rectangle is centred on the feet and rises from them: a body 240 wide reaches
            // 120 to either side.
            const Rect body{feet.x - size.x / 2, feet.y, size.x, size.y};
            for (int other = 0; other < count; ++other) {
                SCOPED_TRACE(testing::Message() << "panel " << other << " on enemy " << p << " of " << count);
                const EnemyUIController& panel = stage.Btl().Panels().Eny_GetUI(other);
                Rect plate = panel.m_plate->InWorld();
                plate.width = GAUGE_AND_LEVEL;
                EXPECT_FALSE(body.Overlaps(plate));
                EXPECT_FALSE(body.Overlaps(panel.m_buff_space->ChildAt(1)->Get<UIRect>()->InWorld()));
            }
        }
    }
}

}  // namespace
