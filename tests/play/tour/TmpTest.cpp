/*
 * Plays the talk with the wanderer in the cave with three in the party and prints, round by round,
 * the running scripts, the flag FOUR_TOGETHER and the waiting line.
 */
#include <gtest/gtest.h>
#include "play/BattleGame.h"
#include "sample/Story.h"
#include "ui/UIManager.h"
using namespace Sample;
using namespace Story;
TEST(Tmp, Four) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN, KAGARI_JOINED}, .Party = {AKI, MINAMO, KAGARI}});
    game.PutLeader({28, 19});
    game.TalkTo(WANDERER);
    for (int i = 0; i < 12; ++i) {
        game.Step(60);
        printf("%d scripts %d four %d mes %d line %s\n", i, Game::Events().GetPlayingCnt(), IsOn(FOUR_TOGETHER),
               UIManager::Instance()->SysMes_IsEnabled(), BattleGame::WaitingLine().c_str());
        // A push is sent only while something holds the player.
        if (!Game::IsFree()) game.Push(0);
    }
    game.Walk({0, -1}, 10);
    game.Step(90);
    printf("scripts %d four %d line %s\n", Game::Events().GetPlayingCnt(), IsOn(FOUR_TOGETHER),
           BattleGame::WaitingLine().c_str());
}
