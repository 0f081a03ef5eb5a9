#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "effects/PostEffectUtil.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/trigger/EmotionController.h"
#include "platform/draw/Camera.h"
#include "play/Game.h"

namespace {

constexpr int ELDER = 1, CHILD = 3, FRIEND = 5, WOMAN = 8, HEN = 11;
constexpr int FLG_HEN_HOME = 512;

NPCController& Npc(int id) { return *CharacterManager::Instance()->NPC_GetCtrl(id); }

TEST(CharactersPlayTest, TheOpeningPlaysOnTheTownAndThenThePlayerWalks) {
    Game game({.Opening = true});
    const MoveCamera& camera = *MoveCamera::Main();
    game.WaitFor("the stage",
                 [] { return Game::Events().m_chr_event_now_proc && Game::NpcCell(CHILD) == Cell{10, 5}; });
    game.Step(150);
    game.Shot("opening_1_jetty");
    const float at_jetty = camera.GetCameraRect().y;
    EXPECT_FALSE(Npc(WOMAN).IsActive());

    game.WaitFor("the grey picture", [&] {
        game.TapAt({30, 30});
        return camera.Get<PostEffectUtil>() != nullptr;
    });
    game.WaitFor("two who walk", [] { return Npc(CHILD).Move_IsMoving() && Npc(FRIEND).Move_IsMoving(); });
    game.Step(30);
    game.Shot("opening_2_grey");
    game.WaitFor("a balloon", [] { return HukidashiManager::Instance()->CheckNowWaiting(); });
    game.Shot("opening_3_talk");
    EXPECT_EQ(Game::NpcCell(CHILD), (Cell{10, 9}));
    EXPECT_LT(camera.GetCameraRect().y, at_jetty - 1);

    game.TalkThrough();
    game.Shot("opening_4_free");
    EXPECT_FALSE(Npc(FRIEND).IsActive());
    EXPECT_TRUE(Npc(WOMAN).IsActive());
    EXPECT_TRUE(game.WalkTo({16, 18}));
    game.Step(60);
    EXPECT_NEAR(camera.GetCameraRect().Center().y, Game::Leader().GetPosition().y, 0.01f);
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

TEST(CharactersPlayTest, VillagersGoAboutTheirBusinessAndAnswerATapOnTheirIcon) {
    Game game;
    const Vec2 child = Npc(CHILD).GetPosition(), hen = Npc(HEN).GetPosition();
    game.WaitFor("the woman at the brook", [] { return Game::NpcCell(WOMAN) == Cell{26, 14}; });
    game.WaitFor("the child's walk", [&] { return Npc(CHILD).GetPosition() != child; });
    EXPECT_EQ(Npc(HEN).GetPosition(), hen);
    game.PutLeader({22, 22});
    game.Step(60);
    EXPECT_LT(Npc(HEN).GetPosition().y, hen.y - 0.2f);
    game.Shot("town_hen");
    game.TalkThrough();  // she has run into her pen, whose trigger waits for her
    EXPECT_TRUE(Game::Events().CheckFlg(FLG_HEN_HOME));

    const EmotionController& icon = *Npc(ELDER).Owner().GetBelow<EmotionController>();
    game.PutLeader({11, 11}, ePlayDir::Right);
    game.Step(60);
    game.Shot("town_icon_near");
    EXPECT_EQ(icon.GetSpriteAlpha(), EmotionController::HALF_ALPHA);
    const auto tap_icon = [&] {
        game.TapAt(MoveCamera::Main()->CameraObject().WorldToScreen(icon.GetSpriteBounds().Center()).xy());
        game.Step(20);
    };
    tap_icon();
    game.Shot("town_icon_ahead");
    EXPECT_EQ(Game::Leader().GetAnimCtrl()->m_dir, ePlayDir::Left);
    EXPECT_TRUE(Game::IsFree());
    tap_icon();
    game.WaitFor("his words", [] { return HukidashiManager::Instance()->CheckNowWaiting(); }, 600);
    game.Shot("town_talk");
    EXPECT_FALSE(icon.IsNowShow());
    game.TalkThrough();
    game.Step(20);
    EXPECT_TRUE(icon.IsNowShow());
}

}  // namespace
