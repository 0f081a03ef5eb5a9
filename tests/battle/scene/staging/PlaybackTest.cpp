/*
 * Feeds battle events to a Stage as records, has them turned into commands in the staging queue,
 * and checks which commands come out, in what order and with which flow. A table drives the
 * translation itself, and two shorter tests cover a passive that is checked repeatedly and records
 * held back by an effect that is still loading. The last two tests play whole skills and compare
 * the scene with how it stood before. The tests that play anything drain the queue before they
 * look at the final state, because commands change the picture only while they run.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/scene/Stage.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleLabels.h"
#include "battle/scene/picture/BattleNumberCreator.h"
#include "battle/scene/picture/BattleNumbers.h"
#include "battle/scene/picture/Btl_BG.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"

namespace {

using enum eView;
using Queued = std::vector<std::pair<eView, sViewFlow>>;
// The flows answer two questions: does the next command wait, and does the turn wait. BLOCKING
// holds both, ALONGSIDE holds only the turn, IN_LINE holds only the next command, and BACKGROUND
// holds neither. That is why stepping out blocks throughout, while stepping back lets the turn go
// on.
constexpr sViewFlow BLOCKS = VIEW_BLOCKING, BESIDE = VIEW_ALONGSIDE, BEHIND = VIEW_BACKGROUND, IN_LINE = VIEW_IN_LINE;
// Positions, not character ids. The ally at 0 walks forward for an action and the one at 1 acts on
// the spot, so the same call gives four commands for the first and two for the second. Position 2
// is used on both sides.
constexpr int STEPPING_ALLY = 0, STANDING_ALLY = 1, DEAD = 2;
constexpr int EFF_PASSIVE = 1, EFF_FIRE = 23, EFF_CRITICAL = 133;

TEST(PlaybackTest, EachRecordBecomesItsCommands) {
    Stage stage;
    BattleScene& btl = stage.Btl();
    // Set once for the whole table, so a case picks a living or a dead character by position
    // alone. A raised status, a fall, the last HP and a revival all depend on this flag.
    btl.GetChr(true, DEAD).m_is_alive = btl.GetChr(false, DEAD).m_is_alive = false;
    // The order is the last argument and the only one besides the id that the cases vary. Records
    // with a lower order are staged first, whatever the sequence of the calls.
    const auto effect = [&](int id, int order) {
        btl.ViewCtrl_Eff_Register(false, 0, id, false, false, false, -1, 0, order);
    };
    // The sign of the change matters: a gain adds a sound for an ally, and a loss that leaves a
    // dead ally also darkens the plate.
    const auto hp = [&](bool is_aly, int p, int change) {
        btl.ViewCtrl_Add_HpUI(is_aly, p, change, 0, false, false, false, false);
    };
    // Commands leaves out the closing wait, which the loop below appends for all cases. An empty
    // list therefore means that the record yields nothing of its own, as for an enemy told to step
    // out or a revival of someone who is dead again.
    const struct {
        const char* What;
        std::function<void()> Record;
        Queued Commands;
    } CASES[] = {
        {"label", [&] { btl.TurnView_Add_ActView(true, 0, eBtl_ActView::Skl, 5, 0, 0, 0); }, {{ActView_Show, BESIDE}}},
        {"counter label",
         [&] { btl.TurnView_Add_ActView(true, 0, eBtl_ActView::Act_Counter, 5, 0, 0, 0); },
         {{ActView_Show, BESIDE}, {OrderNode_Update, BLOCKS}}},
        {"raised status",
         [&] { btl.GetChr(true, 0).Buf_Sts_Add({}, 5), btl.GetChr(true, DEAD).Buf_Sts_Add({}, 5); },
         {{ActView_Show, BESIDE}}},
        {"step out",
         [&] { btl.ViewCtrl_Add_ChrAct_Prev(true, STEPPING_ALLY, 3, true, 0); },
         {{Eff_Change, BLOCKS}, {Wait, BLOCKS}, {Eff_MovePos, BLOCKS}, {Eff_WaitToPlayEnd, BLOCKS}}},
        {"step back",
         [&] { btl.ViewCtrl_Add_ChrAct_Prev(true, STEPPING_ALLY, 3, false, 0); },
         {{Eff_Change, BEHIND}, {Wait, IN_LINE}, {Eff_MovePos, BEHIND}, {Eff_WaitToPlayEnd, BEHIND}}},
        {"on the spot",
         [&] { btl.ViewCtrl_Add_ChrAct_Prev(true, STANDING_ALLY, 3, true, 0); },
         {{Eff_Change, BLOCKS}, {Eff_WaitToPlayEnd, BLOCKS}}},
        {"enemies don't step", [&] { btl.ViewCtrl_Add_ChrAct_Prev(false, 0, 3, true, 0); }, {}},
        {"motion",
         [&] { btl.ViewCtrl_Add_ChrAct(false, 0, 4, 20, 0); },
         {{Audio_SE_Play, BLOCKS}, {Eff_Change, BLOCKS}, {Eff_WaitToPlayEnd, BLOCKS}}},
        {"no motion", [&] { btl.ViewCtrl_Add_ChrAct(false, 0, -1, 20, 0); }, {{Audio_SE_Play, BLOCKS}}},
        {"idling as a motion", [&] { btl.ViewCtrl_Add_ChrAct(false, 0, 0, 20, 0); }, {{Audio_SE_Play, BLOCKS}}},
        {"effect", [&] { effect(EFF_FIRE, 0); }, {{Eff_Play, BLOCKS}, {Eff_WaitToPlayEnd, BLOCKS}}},
        {"a passive's effect frees its order",
         [&] { effect(EFF_PASSIVE, 0), effect(EFF_FIRE, 0); },
         {{Eff_Play, BLOCKS}, {Eff_Play, BLOCKS}}},
        {"hit",
         [&] { btl.ViewCtrl_Add_ChrDmg(true, 0, 0, false); },
         {{Eff_Change, BLOCKS}, {Eff_WaitToPlayEnd, BEHIND}}},
        {"bombs that go off together share the wait for their burst",
         [&] {
             // The records alternate label, hit, label, hit. The expected list has both labels
             // first, then a single Wait, then both hits, so commands are grouped by kind and the
             // pair pauses once instead of twice.
             for (const int p : {STEPPING_ALLY, STANDING_ALLY}) {
                 btl.TurnView_Add_ActView(true, p, eBtl_ActView::Buf_Proc, static_cast<int>(Util_Game::eBuf::Bad_Bomb),
                                          0, 0, 0);
                 btl.ViewCtrl_Add_ChrDmg(true, p, 0, false);
             }
         },
         {{ActView_Show, BESIDE},
          {ActView_Show, BESIDE},
          {Wait, BLOCKS},
          {Eff_Change, BLOCKS},
          {Eff_Change, BLOCKS},
          {Eff_WaitToPlayEnd, BEHIND},
          {Eff_WaitToPlayEnd, BEHIND}}},
        {"ally falls",
         [&] { btl.ViewCtrl_Add_ChrDmg(true, DEAD, 0, true); },
         {{Eff_Change, BLOCKS},
          {AlyUI_BufUpdate, BESIDE},
          {Audio_SE_Play, BLOCKS},
          {Eff_SetColor, BEHIND},
          {OrderNode_FadOut, BLOCKS}}},
        {"enemy falls",
         [&] { btl.ViewCtrl_Add_ChrDmg(false, DEAD, 0, true); },
         {{Eff_Change, BLOCKS},
          {EnyUI_BufUpdate, BESIDE},
          {Eff_WaitToPlayEnd, BEHIND},
          {Eff_FadOut, IN_LINE},
          {EnyUI_HideIndex, BLOCKS},
          {OrderNode_FadOut, BLOCKS}}},
        {"critical number",
         [&] { btl.ViewCtrl_Num_Register(false, 0, 9, eBtl_Num::Dmg, -1, 0, true, 0, EFF_CRITICAL, 0); },
         {{Eff_Play, BLOCKS},
          {Num_Play, BLOCKS},
          {Num_Play, BLOCKS},
          {Num_WaitToEnd, BLOCKS},
          {Num_WaitToEnd, BLOCKS}}},
        {"ally healed", [&] { hp(true, 0, 5); }, {{AlyUI_HPUpdate, BESIDE}, {Audio_SE_Play, BLOCKS}}},
        {"ally's last HP", [&] { hp(true, DEAD, -5); }, {{AlyUI_HPUpdate, BESIDE}, {AlyUI_DarkOn, BESIDE}}},
        {"enemy unhurt", [&] { hp(false, 0, 0); }, {{EnyUI_HPUpdate, BESIDE}}},
        {"SP",
         [&] { btl.ViewCtrl_Add_SpUI(0, 0, 5, true), btl.ViewCtrl_Add_SpUI(1, 0, -5, true); },
         {{AlyUI_SPGauge, BESIDE}, {Audio_SE_Play, BLOCKS}, {AlyUI_SPGauge, BESIDE}}},
        {"ally revived",
         [&] { btl.ViewCtrl_Add_Revival(true, 0, 5, 0); },
         {{AlyUI_DarkOff, BESIDE}, {Eff_ColorOff, BESIDE}, {Eff_Change, BESIDE}, {OrderNode_FadIn, BLOCKS}}},
        {"enemy revived",
         [&] { btl.ViewCtrl_Add_Revival(false, 0, 5, 0); },
         {{Eff_ColorOff, BESIDE},
          {Eff_FadIn, BESIDE},
          {EnyUI_ShowIndex, BESIDE},
          {Eff_Change, BESIDE},
          {OrderNode_FadIn, BLOCKS}}},
        {"revived and dead again", [&] { btl.ViewCtrl_Add_Revival(true, DEAD, 5, 0); }, {}},
        {"element", [&] { btl.ViewCtrl_Add_Elem(false, 0); }, {{ChrUI_Elem, BESIDE}}},
        {"black-out",
         [&] { btl.TurnView_AddBlackOut(true, 0, false, 3), btl.TurnView_AddBlackOut(true, 0, true, 0); },
         {{BG_Filter_FadColor, BESIDE},
          {BG_Effect_FadAlpha, BESIDE},
          {Camera_Zoom, BESIDE},
          {Camera_Move_Tgt, BLOCKS},
          {Wait, BLOCKS},
          {BG_Filter_FadColor, BESIDE},
          {BG_Effect_FadAlpha, BESIDE},
          {Camera_Move_Pos, BESIDE},
          {Camera_Zoom, BLOCKS},
          {Wait, BLOCKS}}},
        {"kinds within an order, then orders",
         [&] {
             // Three effects are recorded in this case but only two Eff_Play are expected. The one
             // with order -1 yields no command, the one with order 0 is staged first although it
             // is recorded last, and the one with order 5 follows after everything of order 0.
             effect(EFF_FIRE, 5), effect(EFF_FIRE, -1), btl.ViewCtrl_AddWait(0, 0), hp(false, 0, -1);
             // Number, HP and hit share order 0 with the wait recorded before them, yet that Wait
             // comes out last in the order. The sequence is by kind: effect, motion, their ends,
             // number, HP, the number's end, wait.
             btl.ViewCtrl_Num_Register(false, 0, 1, eBtl_Num::Dmg, -1, 0, false, 0, -1, 0);
             btl.ViewCtrl_Add_ChrDmg(false, 0, 0, false), effect(EFF_FIRE, 0);
         },
         {{Eff_Play, BLOCKS},
          {Eff_Change, BLOCKS},
          {Eff_WaitToPlayEnd, BEHIND},
          {Eff_WaitToPlayEnd, BLOCKS},
          {Num_Play, BLOCKS},
          {EnyUI_HPUpdate, BESIDE},
          {Num_WaitToEnd, BLOCKS},
          {Wait, BLOCKS},
          {Eff_Play, BLOCKS},
          {Eff_WaitToPlayEnd, BLOCKS}}},
    };
    // All cases share one stage, so a case must leave neither records nor commands behind, or they
    // would show up in the next comparison.
    for (const auto& one : CASES) {
        one.Record();
        stage.Translate();
        Queued queued, expected = one.Commands;
        // Read before playing, since commands leave the queue as they end.
        for (const auto& command : stage.Staging().GetQueue()) queued.emplace_back(command->Kind(), command->Flow());
        // A translated batch closes with one blocking wait, even when its records gave no
        // commands.
        expected.emplace_back(Wait, BLOCKS);
        EXPECT_EQ(queued, expected) << one.What;
        // Translation has to use up the records; what stayed here would be staged a second time.
        EXPECT_TRUE(btl.m_turn_views.empty());
        stage.PlayAll();
    }
    // The "raised status" case also tried to give the dead ally a status. It must not stick, which
    // is also why that case expects one label for two calls.
    EXPECT_EQ(btl.GetChr(true, DEAD).Get_Sts_Buf_Length(), 0);
    EXPECT_EQ(stage.PlayAll(), 0) << "no records, no closing wait";
}

// Runs the same passive effect on its owner repeatedly, as happens when its condition is checked
// again and again, and expects one status instead of a growing pile.
TEST(PlaybackTest, APassiveTellsOfItsRaisedStatusOnce) {
    constexpr int HEAD_START = 7;
    Stage stage;
    Chr_Root& ally = stage.Btl().GetChr(true, 0);
    const BattleRules::sSubEff raise{
        .m_is_psv = true, .m_id = HEAD_START, .m_eff = Util_Game::eSkl_Eff::C_Sts, .m_val_2 = 20};
    // The target list has to be filled first: the processing below works on the same list type and
    // index, and here the ally is its own target.
    stage.Btl().CalcTgt_Add(eBtl_TgtList::Psv_Proc, 0, eBtl_Tgt::Self, eBtl_SklTgt::Main, ally, -1);
    // Three passes over an unchanged target; only the first may add a status, so the length is 1
    // and not 3.
    for (int check = 0; check < 3; ++check) stage.Btl().CalcSkl_SubProc(eBtl_TgtList::Psv_Proc, 0, ally, raise);
    EXPECT_EQ(ally.Get_Sts_Buf_Length(), 1);
}

// Shows that translation is held back as a whole while an effect is loading, and that records
// arriving meanwhile are sorted in with the waiting ones.
TEST(PlaybackTest, RecordsWaitForTheirEffectAndLaterOnesJoinThem) {
    constexpr int EFF_NOT_LOADED = 391;  // a change of shape, loaded for bosses only
    Stage stage;
    stage.Btl().ViewCtrl_Eff_Register(false, 0, EFF_NOT_LOADED, false, false, false, -1, 0, 1);
    // A direct single pass, so that the waiting state can be observed before the loading is over.
    stage.Staging().ViewCtrl_Proc();
    EXPECT_TRUE(stage.Staging().ViewCtrl_IsNowWait());
    EXPECT_TRUE(stage.Staging().IsEmpty());
    // Recorded after the effect, yet expected at the front of the queue once both are translated
    // together.
    stage.Btl().ViewCtrl_Add_Elem(false, 0);
    stage.Translate();
    // One command for the element, two for the effect (play and wait for its end) and the closing
    // wait make 4. The assertion stops the test before front() could be called on an empty queue.
    ASSERT_EQ(stage.Staging().GetQueue().size(), 4u);
    EXPECT_EQ(stage.Staging().GetQueue().front()->Kind(), ChrUI_Elem);
}

// Samples the extremes of camera, darkness and position while a skill plays, so the test proves
// both that the staging happened and that all of it was undone.
TEST(PlaybackTest, AfterAStrongSkillEverythingStandsWhereItStood) {
    constexpr int EARTHSHAKE = 26;  // its first use has a black-out
    Stage stage;
    BattleScene& btl = stage.Btl();
    const Camera& camera = btl.Camera().GetCamera();
    const int body = btl.Effects().GetBody(true, STEPPING_ALLY);
    const Vec3 home = btl.Effects().Effect_GetPosition(body);
    // Starting values are those at rest. If the skill moved nothing, they would stay as they are
    // and the checks on the extremes would fail.
    float closest = camera.HalfHeight(), darkest = 0, furthest = home.x;
    stage.UseSkill(true, STEPPING_ALLY, EARTHSHAKE, false, 0);
    stage.PlayAll([&] {
        closest = std::min(closest, camera.HalfHeight());
        darkest = std::max(darkest, btl.BG().GetFilterColor().a);
        // Allies step towards smaller x, so the minimum is the furthest point reached.
        furthest = std::min(furthest, btl.Effects().Effect_GetPosition(body).x);
    });
    // The queue is empty by now, but movements that were handed over to other objects may still
    // need time to settle.
    stage.Step(20);
    EXPECT_EQ(closest, BattleCamera::ZOOM_MIN);
    EXPECT_FLOAT_EQ(darkest, 0.8f);
    EXPECT_LT(furthest, home.x - 50);

    EXPECT_EQ(camera.ViewInWorld().Center(), Vec2());
    EXPECT_EQ(camera.HalfHeight(), BattleCamera::ZOOM_MAX);
    EXPECT_EQ(btl.BG().GetFilterColor().a, 0);
    // Compares x and y only and allows a small remainder from the movement; the camera and filter
    // values are compared exactly.
    EXPECT_LT((btl.Effects().Effect_GetPosition(body) - home).xy().Length(), 0.01f);
    EXPECT_TRUE(SpriteEffectManager::Instance()->EndWaitAtAction(body, eEffectCtrl::Btl, BattleEffects::ACTION_IDLE));
}

/// The parameter is the share of the skills that a run takes.
class EverySkillTest : public testing::TestWithParam<int> {};
// A run starts at its parameter and advances by this number: run 1 takes skills 1, 5, 9 and so on.
// Together the runs cover each id exactly once and can be executed side by side.
constexpr int SHARES = 4;
INSTANTIATE_TEST_SUITE_P(Shares, EverySkillTest, testing::Range(0, SHARES));

// Uses all skills of its share one after another on the same stage, so anything a skill leaves
// behind also disturbs the ones that follow.
TEST_P(EverySkillTest, PlaysToItsEndAndLeavesNothingBehind) {
    constexpr int FIRST_FRIENDLY_RANGE = 10;
    Stage stage({.Enemies = {6, 7, 8, 9, 11}});
    BattleScene& btl = stage.Btl();
    LoadDataManager& data = *LoadDataManager::Instance();
    // The camera centre comes first, then the bodies in the order of ForEachChr. The same order in
    // both calls lets positions be compared by index.
    const auto places = [&] {
        std::vector<Vec3> all{btl.Camera().ViewCenter()};
        btl.ForEachChr([&](const Chr_Root& chr) {
            all.push_back(btl.Effects().Effect_GetPosition(btl.Effects().GetBody(chr.m_is_aly, chr.m_chr_p)));
        });
        return all;
    };
    const std::vector<Vec3> homes = places();
    for (int id = GetParam(); id < data.Table("SKILL").Length(); id += SHARES) {
        SCOPED_TRACE(id);
        // Restores HP before each skill so that damage does not add up over the run. SP starts at
        // half, which leaves room for both gains and losses.
        btl.ForEachChr([&](Chr_Root& chr) {
            chr.m_hp = chr.m_hp_max = 5000, chr.m_sp = chr.m_sp_max / 2;
            // Setting m_sp directly creates no record, so the gauge has to be told by hand;
            // otherwise the shown number could differ from the value before the skill starts.
            if (chr.m_is_aly) btl.Panels().Aly_GetUI(chr.m_chr_p).SP_SetUI(chr.m_sp, chr.m_sp_max);
        });
        // Every third id is used by an enemy, the others by allies. Ranges from 10 upwards count
        // as aimed at the user's own side.
        const bool is_aly = id % 3 != 0, is_friendly = static_cast<int>(data.Skl_GetRange(id)) >= FIRST_FRIENDLY_RANGE;
        // Within a run id / SHARES grows by one, so the user's position cycles through 0 to 3; id
        // 12 is used by the enemy at position 3. The comparison gives the target's side: an enemy
        // with a friendly skill yields false, the enemies, and with a hostile one true, the
        // allies.
        stage.UseSkill(is_aly, id / SHARES % 4, id, is_aly == is_friendly, 1);
        stage.PlayAll();
        stage.Step(20);
        EXPECT_TRUE(btl.Numbers().GetNumberCtrl().IsPlayEnd());
        for (int p = 0; p < btl.GetChrCnt(true); ++p) {
            // The panel is animated apart from the value, so the text is parsed and compared. Text
            // that is not a number makes stoi throw and fails the test.
            const int shown = std::stoi(Utf8(stage.Get<Text>("ally_" + std::to_string(p) + "/sp_text").Get()));
            EXPECT_EQ(shown, btl.GetChr(true, p).m_sp) << p;
        }
        EXPECT_THAT(btl.Labels().m_action_view_space->AllBelow<Text>(false), testing::IsEmpty());
        const std::vector<Vec3> now = places();
        // Index 0 is the camera, so a failure there means that the view did not return, while
        // higher ones name a body.
        for (size_t i = 0; i < now.size(); ++i) EXPECT_LT((now[i] - homes[i]).xy().Length(), 0.1f) << i;
        for (const Text* text : btl.Log().m_main_log_create_space->Owner().AllBelow<Text>(false)) {
            // Log lines are filled in from the skill's data, so an empty one or one that still
            // holds this bracket counts as a failure.
            EXPECT_THAT(Utf8(text->Get()), testing::AllOf(testing::Ne(""), testing::Not(testing::HasSubstr("【"))));
        }
    }
}

}  // namespace
