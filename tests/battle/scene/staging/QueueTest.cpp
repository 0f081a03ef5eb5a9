/*
 * Tests how the staging queue runs its commands over time: when a command may start, when it
 * leaves, and from which frame the turn may continue. Commands are added straight to the queue
 * without battle records, and PlayAll then runs frames until it is empty and returns their number.
 * The later tests cover commands whose awaited end may not come and a few that act on bodies,
 * plates and counters.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/scene/Stage.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleEffects.h"
#include "effects/FadeManager.h"
#include "effects/SpriteEffectManager.h"
#include "platform/draw/MeshRenderer.h"

namespace {

/// Returns a time that is over after exactly so many frames.
constexpr float Frames(int cnt) { return (static_cast<float>(cnt) - 0.5f) / 60; }

TEST(QueueTest, TheFlowsDecideWhenCommandsEndAndTheTurnGoesOn) {
    // A marker and not a duration: it selects a command that ends as soon as it starts.
    constexpr int INSTANT = -1;
    struct Command {
        sViewFlow Flow;
        int Length;
    };
    // In "together" the first command runs in frames 1 to 8. The other two start in frame 2
    // because nothing blocks them, so they end in frames 5 and 3, and the turn is held until 8.
    const struct {
        const char* What;
        std::vector<Command> Commands;
        std::vector<int> Ends;  // the frames in which a command leaves the queue
        int TurnGoesOn;
    } CASES[] = {
        {"one after another", {{VIEW_BLOCKING, 3}, {VIEW_BLOCKING, 4}, {VIEW_BLOCKING, 2}}, {3, 7, 9}, 9},
        {"together", {{VIEW_ALONGSIDE, 8}, {VIEW_ALONGSIDE, 4}, {VIEW_BLOCKING, 2}}, {3, 5, 8}, 8},
        {"in the background", {{VIEW_BACKGROUND, 9}, {VIEW_BLOCKING, 2}}, {3, 9}, 3},
        {"what has not started holds the turn", {{VIEW_IN_LINE, 5}, {VIEW_IN_LINE, 5}}, {5, 10}, 5},
        {"instant ones take no frame",
         {{VIEW_BLOCKING, INSTANT}, {VIEW_BLOCKING, INSTANT}, {VIEW_BLOCKING, 2}},
         {1, 1, 3},
         3},
        {"no time at all", {{VIEW_BLOCKING, 0}, {VIEW_BLOCKING, 0}}, {1, 1}, 1},
    };
    Stage stage;
    for (const auto& one : CASES) {
        for (const auto& [flow, length] : one.Commands) {
            cViewData& command = stage.Staging().Add(flow);
            length == INSTANT ? command.Eff_Play(-1) : command.Wait(Frames(length));
        }
        std::vector<int> ends;
        int frame = 0, goes_on = 0;
        stage.PlayAll([&] {
            // The number of departed commands is the wanted length, so resize appends the current
            // frame once for each that left in it and keeps earlier entries. The frame counter
            // advances here even if none left.
            ends.resize(one.Commands.size() - stage.Staging().GetQueue().size(), ++frame);
            if (goes_on == 0 && !stage.Staging().IsHoldingTurn()) goes_on = frame;
        });
        EXPECT_EQ(ends, one.Ends) << one.What;
        EXPECT_EQ(goes_on, one.TurnGoesOn) << one.What;
    }
}

// Processing alone must not start the head. Its wait of 0 would be over at once, so its staying
// through five passes shows that the permit is missing; PlayAll grants it and needs one frame.
TEST(QueueTest, TheHeadWaitsForItsPermit) {
    Stage stage;
    stage.Staging().Add(VIEW_BACKGROUND).Wait(0);
    for (int i = 0; i < 5; ++i) stage.Staging().ViewDataProc();
    EXPECT_TRUE(stage.Staging().IsHoldingTurn());
    EXPECT_EQ(stage.PlayAll(), 1);
}

// Queues blocking commands whose end may not come: a body that stays in its action, a handle of
// -1, an id without an effect. A single one that hung would stop the battle, so a bound on the
// frames is enough.
TEST(QueueTest, NoCommandWaitsForEver) {
    Stage stage;
    const int body = stage.Btl().Effects().GetBody(true, 0);
    const auto add = [&]() -> cViewData& { return stage.Staging().Add(VIEW_BLOCKING); };
    add().Eff_Change(body, {.m_action = BattleEffects::ACTION_DOWN});
    add().Eff_WaitToPlayEnd(body, BattleEffects::ACTION_DOWN, true, true);  // the body keeps this action
    add().Eff_WaitToPlayEnd(-1, 0, false, false);
    add().BG_FadColor(0);
    add().Shake_Upd(99);
    add().Eff_LoadPlay(true, 0, 9999, 0, false);
    EXPECT_LT(stage.PlayAll(), 120);

    // Another fade takes over, and the first one's end never comes.
    add().Fad_In(10, {});
    // The queued fade has to be running before the other one replaces it, hence the permit first.
    stage.Staging().PermitHead();
    FadeManager::Instance()->FadeIn(0.1f);
    EXPECT_LT(stage.PlayAll(), 20);
}

TEST(QueueTest, TheFallenTurnDarkOnceTheyLieUnlessTheyHaveGotUp) {
    for (const bool gets_up : {false, true}) {
        Stage stage;
        BattleEffects& effects = stage.Btl().Effects();
        const int body = effects.GetBody(true, 0);
        const MeshRenderer& picture = *SpriteEffectManager::Instance()->GetMeshRenderer(body, eEffectCtrl::Btl);
        // A picture has a shared colour only while it is tinted, so its presence serves as the
        // sign of darkness.
        const auto is_dark = [&] { return picture.Shared() != nullptr; };
        effects.Effect_Change(body, BattleEffects::ACTION_DOWN, 1, false, false);
        stage.Staging().Add(VIEW_BACKGROUND).Eff_SetColor(body, BattleEffects::ACTION_DOWN, {0, 0, 0, 0.5f});
        stage.Staging().PermitHead();
        for (int frame = 0; frame < 5; ++frame) stage.Frame();
        // Five frames in, the fall is still playing, so the colour must not be there yet.
        EXPECT_FALSE(is_dark());
        // Getting up clears the colour while the command is still waiting, and the command must
        // then give up instead of darkening a standing body.
        if (gets_up) effects.Effect_ColorOff(body);
        stage.PlayAll();
        EXPECT_EQ(is_dark(), !gets_up);
    }
}

TEST(QueueTest, AHiddenPlateDoesNotFlashWhenItsEnemyFalls) {
    Stage stage;
    CharaUIController& plate = stage.Btl().Panels().GetChrUI(false, 0);
    plate.SetAlpha(0);
    stage.Staging().Add(VIEW_BLOCKING).EneUI_HideAtIndex(0, Frames(4));
    // Checked in each frame, because a fade that began from full alpha would show the plate
    // briefly and still end hidden.
    stage.PlayAll([&] { EXPECT_TRUE(plate.IsHide()); });
}

TEST(QueueTest, ALabelMovesTheActionCounterAndStopsAtZero) {
    Stage stage;
    float& counter = stage.Btl().GetChr(false, 1).m_acter_proc_counter;
    const auto move = [&](int change) {
        stage.Staging().Add(VIEW_BLOCKING).OrderNodeUI_Update(false, 1, change, Frames(40));
        return stage.PlayAll();
    };
    counter = 10;
    EXPECT_EQ(move(30), 40);
    EXPECT_EQ(counter, 40);
    // Going from 40 by -80 in 40 frames is 2 a frame, so zero is reached after 20. The command
    // ends there instead of running on below zero.
    EXPECT_EQ(move(-80), 20);
    EXPECT_EQ(counter, 0);
}

}  // namespace
