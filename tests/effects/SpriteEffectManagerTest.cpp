/*
 * Exercises SpriteEffectManager through its handles: Create takes an object with a
 * SpriteAnimPlayer and returns a number, Play_Waiting starts the effect, and later calls name the
 * handle together with a group that decides whether they reach it. A handle becomes free when its
 * effect ends and is destroyed, is cleared or loses its object, and is then given out again. The
 * fixture advances time by hand over one small shared animation, and the tests follow an effect
 * from its delayed start through actions, pauses and tracking to its end.
 */
#include "effects/SpriteEffectManager.h"

#include <gmock/gmock.h>

#include "battle/RecordingBattle.h"
#include "effects/EffectFixture.h"
#include "platform/asset/Project.h"
#include "platform/draw/Camera.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/interface/UIRect.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

namespace {

using eCtrl = SpriteEffectManager::eCtrl;
using eTraking = SpriteEffectManager::eTraking;
using eUser = SpriteEffectManager::eUser;

// One cell at the fixture's rate of 10 a second. An action of three cells is still running after
// two such steps and over after four.
constexpr float FRAME = 0.1f;

SpriteAnimData Key(int number, std::optional<std::string> text = {}, Vec2 pos = {}) {
    SpriteAnimData data;
    data.HasInt = true;
    data.Int = number;
    // Keeps a key without text apart from one whose text is empty.
    data.HasText = text.has_value();
    data.Text = text.value_or("");
    data.Pos = pos;
    return data;
}

class SpriteEffectManagerTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        m_effects = Object::Create("manager").Add<SpriteEffectManager>();
        // The effects of a test share this animation, so data keys have to be filled in before the
        // effects play.
        m_anim->Sheet = std::make_shared<Texture>(8, 8, std::vector<uint8_t>());
        m_anim->CellSize = {8, 8};
        m_anim->Rate = 10;
        m_anim->Actions.resize(3);
        for (auto& action : m_anim->Actions) action.Cells = {0, 0, 0};  // 0.3 s
    }
    // The effect made here waits unseen until Play_Waiting is called for it.
    int Make(eCtrl ctrl, EffectOptions options = {}) {
        Object& object = Object::Create("effect");
        object.Add<SpriteAnimPlayer>().Anim = m_anim;
        return m_effects->Create(ctrl, object, options);
    }
    int Started(eCtrl ctrl, const EffectOptions& options = {}) {
        const int handle = Make(ctrl, options);
        m_effects->Play_Waiting(handle, ctrl);
        return handle;
    }
    SpriteAnimPlayer& PlayerOf(int handle) const {
        // All passes the group filter whatever group the effect has. The handle has to stand, as a
        // dead one has no object.
        return *m_effects->GetEffectObject(handle, eCtrl::All)->Get<SpriteAnimPlayer>();
    }
    bool IsSeen(int handle) const { return m_effects->GetMeshRenderer(handle, eCtrl::All)->IsEnabled(); }
    bool Stands(int handle) const { return m_effects->GetViewList(handle); }

    std::shared_ptr<SpriteAnim> m_anim = std::make_shared<SpriteAnim>();
    Ref<SpriteEffectManager> m_effects;
};

TEST_F(SpriteEffectManagerTest, HandlesReachTheirEffects) {
    std::vector<Ref<Object>> objects;
    const auto make = [&](eCtrl ctrl) {
        const int handle = Make(ctrl);
        // Handles serve as indexes, and a reused one overwrites the Ref of its predecessor. The
        // Refs turn empty when an object is destroyed.
        objects.resize(std::max(objects.size(), static_cast<size_t>(handle) + 1));
        objects[static_cast<size_t>(handle)] = m_effects->GetEffectObject(handle, ctrl);
        return handle;
    };
    const auto expect = [&](std::initializer_list<bool> stand) {
        int handle = 0;
        for (const bool one : stand) {
            EXPECT_EQ(Stands(handle), one) << handle;
            if (one)
                EXPECT_EQ(m_effects->GetEffectObject(handle, eCtrl::All), objects[static_cast<size_t>(handle)].Get());
            ++handle;
        }
    };
    for (const eCtrl ctrl : {eCtrl::Btl, eCtrl::Map, eCtrl::All, eCtrl::Map, eCtrl::Btl}) make(ctrl);
    // Takes 0 and 4, and also 2, since a call for Btl reaches an effect of the group All.
    m_effects->DataClear(eCtrl::Btl);
    expect({false, true, false, true, false});
    // The lowest free number is given out first: 0, then 2, which leaves 4 free.
    EXPECT_EQ(make(eCtrl::Title), 0);
    EXPECT_EQ(make(eCtrl::Title), 2);

    // One that has ended makes room first, whatever else is free.
    m_effects->Play_Waiting(3, eCtrl::Map);
    Step(FRAME, 4);
    expect({true, true, true, false, false});
    EXPECT_FALSE(objects[3]);
    EXPECT_EQ(make(eCtrl::Menu), 3);
    objects[1]->DestroyNow();
    EXPECT_EQ(make(eCtrl::Menu), 1) << "somebody else has destroyed it";
    m_effects->DataClear(2, eCtrl::Title);
    expect({true, true, false, true});
    m_effects->DataClear(eCtrl::All);
    expect({false, false, false, false});
    EXPECT_EQ(make(eCtrl::Menu), 0);
}

TEST_F(SpriteEffectManagerTest, DeadHandlesDoNothing) {
    Started(eCtrl::Map);
    m_effects->DataClear(eCtrl::Map);
    // Here -1 can't be a handle, 0 has been cleared and 99 was not given out. The calls have to do
    // nothing, and the answers must not keep a script waiting: the effect counts as ended and as
    // being in no action.
    for (const int handle : {-1, 0, 99}) {
        m_effects->Play_Waiting(handle, eCtrl::Map);
        m_effects->SetAction(handle, eCtrl::Map, 1);
        m_effects->RequestDestroy(handle, eCtrl::Map);
        m_effects->DataClear(handle, eCtrl::Map);
        m_effects->MovePosition_Async(handle, eCtrl::Map, {}, 1).RunToEnd();
        EXPECT_TRUE(m_effects->Play_EndCheck(handle, eCtrl::Map)) << "nobody waits for it";
        EXPECT_FALSE(m_effects->EndWaitAtAction(handle, eCtrl::Map, 0));
        EXPECT_EQ(m_effects->GetAlpha(handle, eCtrl::Map), 0);
        EXPECT_EQ(m_effects->GetPosition(handle, eCtrl::Map), (Vec3{0, 0, 1}));
        EXPECT_FALSE(m_effects->GetEffectObject(handle, eCtrl::Map));
    }
}

TEST_F(SpriteEffectManagerTest, GroupsOnlyReachTheirOwn) {
    // Reach isn't symmetric: a call for Map covers both Evt_Map groups, but one for Evt_Map
    // doesn't reach Map. All matches from either side. Clearing Map also takes
    // Evt_Map_Non_Destroy, whatever its name suggests.
    const struct {
        eCtrl Call, Effect;
        bool Reaches;
    } cases[] = {{eCtrl::Map, eCtrl::Map, true},      {eCtrl::Map, eCtrl::Btl, false},
                 {eCtrl::All, eCtrl::Btl, true},      {eCtrl::Btl, eCtrl::All, true},
                 {eCtrl::Map, eCtrl::Evt_Map, true},  {eCtrl::Map, eCtrl::Evt_Map_Non_Destroy, true},
                 {eCtrl::Evt_Map, eCtrl::Map, false}, {eCtrl::Evt_Map, eCtrl::Evt_Map_Non_Destroy, false}};
    for (const auto& one : cases) {
        const int handle = Make(one.Effect);
        const std::string what =
            std::to_string(static_cast<int>(one.Call)) + " " + std::to_string(static_cast<int>(one.Effect));
        EXPECT_EQ(m_effects->GetEffectObject(handle, one.Call) != nullptr, one.Reaches) << what;
        m_effects->SetAlpha(one.Call, 0.5f);
        EXPECT_EQ(m_effects->GetAlpha(handle, eCtrl::All) == 0.5f, one.Reaches) << what;
        m_effects->DataClear(one.Call);
        EXPECT_EQ(Stands(handle), !one.Reaches) << what;
        // Removes what the case has left, so that the next one starts with an empty list.
        m_effects->DataClear(eCtrl::All);
    }
}

TEST_F(SpriteEffectManagerTest, StartsAfterItsDelay) {
    const int handle = Make(eCtrl::Btl, {.Delay = 0.5f, .AfterDestroy = false});
    EXPECT_TRUE(m_effects->GetViewList(handle)->m_is_waiting);
    // Twice the delay goes by and nothing shows, because the delay is counted from Play_Waiting
    // on.
    Step(1);
    EXPECT_FALSE(IsSeen(handle));
    m_effects->Play_Waiting(handle, eCtrl::Btl);
    Step();
    // 0.4 s fall short of the delay of 0.5 s; with the next 0.2 s it is over.
    Step(0.4f);
    EXPECT_FALSE(IsSeen(handle));
    Step(0.2f);
    EXPECT_TRUE(IsSeen(handle));
    // Starting it again must not hide it behind a new delay.
    m_effects->Play_Waiting(handle, eCtrl::Btl);
    EXPECT_TRUE(IsSeen(handle));

    const int paused = Make(eCtrl::Map, {.Delay = 0.5f});
    m_effects->Play_Waiting(paused, eCtrl::Map);
    m_effects->PauseOn(paused, eCtrl::Map, false);
    Step(1, 2);
    EXPECT_FALSE(IsSeen(paused)) << "a pause holds it back too";

    // The pending start belongs to the effect, not to its number. The next one gets the same
    // handle within the delay and has to go on waiting.
    const int gone = Make(eCtrl::Btl, {.Delay = 0.5f});
    m_effects->Play_Waiting(gone, eCtrl::Btl);
    m_effects->DataClear(gone, eCtrl::Btl);
    const int next = Make(eCtrl::Btl);
    EXPECT_EQ(next, gone);
    Step(1, 2);
    EXPECT_FALSE(IsSeen(next)) << "the start was meant for another one";
}

TEST_F(SpriteEffectManagerTest, WhatComesAfterTheEnd) {
    // AfterDestroy is on unless switched off: the first effect names no options and is gone after
    // its end. The others show the remaining outcomes: staying in view, being hidden and running
    // on.
    const int goes = Started(eCtrl::Btl), stays = Started(eCtrl::Btl, {.AfterDestroy = false}),
              hides = Started(eCtrl::Btl, {.AfterDestroy = false, .AfterHide = true}),
              loops = Started(eCtrl::Btl, {.Loop = true});
    Step(FRAME, 2);
    EXPECT_FALSE(m_effects->Play_EndCheck(goes, eCtrl::Btl));
    Step(FRAME, 2);
    EXPECT_FALSE(Stands(goes));
    EXPECT_TRUE(m_effects->Play_EndCheck(goes, eCtrl::Btl));
    EXPECT_TRUE(m_effects->Play_EndCheck(stays, eCtrl::Btl) && IsSeen(stays));
    EXPECT_TRUE(m_effects->Play_EndCheck(hides, eCtrl::Btl) && !IsSeen(hides));
    EXPECT_FALSE(m_effects->Play_EndCheck(loops, eCtrl::Btl));
    // Moves the ended effect and plays it again, so it no longer counts as ended.
    m_effects->Play_UpdPosition(stays, eCtrl::Btl, {1, 2, 3});
    EXPECT_FALSE(m_effects->Play_EndCheck(stays, eCtrl::Btl));
    EXPECT_EQ(m_effects->GetPosition(stays, eCtrl::Btl), (Vec3{1, 2, 3}));
    // This action would lead back into an endless loop. The request to destroy has to win: the
    // effect is hidden at once and gone a few steps later.
    m_effects->SetAction(loops, eCtrl::Btl, 1, 1, false, true);
    m_effects->RequestDestroy(loops, eCtrl::Btl);
    EXPECT_FALSE(IsSeen(loops));
    Step(FRAME, 4);
    EXPECT_FALSE(Stands(loops));
}

TEST_F(SpriteEffectManagerTest, ActionInBetweenGoesBack) {
    const int handle = Started(eCtrl::Btl, {.Action = 2, .Loop = true, .AfterDestroy = false});
    // The last argument asks for the way back: after action 1 the effect returns to action 2 and
    // to its loop.
    m_effects->SetAction(handle, eCtrl::Btl, 1, 1, false, true);
    EXPECT_TRUE(m_effects->EndWaitAtAction(handle, eCtrl::Btl, 1));
    Step(FRAME, 2);
    // The way back has to remain action 2. If this call noted the action now playing, the effect
    // would end up in 1.
    m_effects->SetAction(handle, eCtrl::Btl, 1, 1, false, true);  // hit again while it reels
    Step(FRAME, 4);
    EXPECT_FALSE(m_effects->EndWaitAtAction(handle, eCtrl::Btl, 1));
    EXPECT_TRUE(m_effects->EndWaitAtAction(handle, eCtrl::Btl, 2));
    EXPECT_TRUE(PlayerOf(handle).IsLoop());

    m_effects->SetAction(handle, eCtrl::Btl, 1, 1, false, true);
    // The false at the end drops the way back set one line above, so action 0 stays in place after
    // its 0.3 s. EndWaitAtAction still says yes for it, since it asks which action is set, not
    // whether it runs.
    m_effects->SetAction(handle, eCtrl::Btl, 0, 1, false, false);  // it falls, and stays down
    Step(FRAME, 5);
    EXPECT_TRUE(m_effects->EndWaitAtAction(handle, eCtrl::Btl, 0));
    EXPECT_TRUE(m_effects->Play_EndCheck(handle, eCtrl::Btl));
    m_effects->SetAction(handle, eCtrl::Btl, 1);
    EXPECT_FALSE(m_effects->Play_EndCheck(handle, eCtrl::Btl));
}

TEST_F(SpriteEffectManagerTest, AlphaAndPause) {
    const int handle = Started(eCtrl::Map, {.Loop = true});
    // So low an alpha switches the renderer off, but the value is kept and read back unchanged.
    // Above 1 it is cut to 1.
    m_effects->SetAlpha(handle, eCtrl::Map, 0.005f);
    EXPECT_EQ(m_effects->GetAlpha(handle, eCtrl::Map), 0.005f);
    EXPECT_FALSE(IsSeen(handle));
    m_effects->SetAlpha(handle, eCtrl::Map, 1.3f);
    EXPECT_EQ(m_effects->GetAlpha(handle, eCtrl::Map), 1);
    EXPECT_TRUE(IsSeen(handle));

    // With false the renderer is hidden and the player stops while the object stays active; with
    // true the object itself is switched off.
    m_effects->PauseOn(handle, eCtrl::Map, false);
    EXPECT_FALSE(IsSeen(handle) || PlayerOf(handle).IsPlaying());
    m_effects->PauseOff(handle, eCtrl::Map, false);
    EXPECT_TRUE(IsSeen(handle) && PlayerOf(handle).IsPlaying());
    m_effects->PauseOn(eCtrl::Map, true);
    EXPECT_FALSE(m_effects->GetEffectObject(handle, eCtrl::Map)->IsActive());
    m_effects->PauseOff(eCtrl::Map, true);
    EXPECT_TRUE(m_effects->GetEffectObject(handle, eCtrl::Map)->IsActive());
}

TEST_F(SpriteEffectManagerTest, FollowsAtAKeptDistance) {
    Object& camera = Object::Create("camera");
    camera.Tag = "MainCamera";
    camera.Add<Camera>();
    const int handle = Started(eCtrl::Map, {.Pos = {1, 2, 3}, .Loop = true});
    const auto place = [&] { return m_effects->GetPosition(handle, eCtrl::Map); };
    // The distance is taken now, (1, 2) from a camera at the origin, so a camera at (5, 5) puts
    // the effect at (6, 7). Its z of 3 is kept.
    m_effects->TrakingSet(handle, eCtrl::Map, eTraking::Camera);
    camera.Place.SetWorld({5, 5, -10});
    Step();
    EXPECT_EQ(place(), (Vec3{6, 7, 3}));
    // The true keeps the old z, so the 9 is ignored. The distance stays (1, 2) as well: once the
    // camera moves to (6, 5), the effect is back at (7, 7).
    m_effects->SetPosition(handle, eCtrl::Map, {0, 0, 9}, true);
    Step();
    EXPECT_EQ(place(), (Vec3{0, 0, 3})) << "free while the camera rests";
    camera.Place.SetWorld({6, 5, -10});
    Step();
    EXPECT_EQ(place(), (Vec3{7, 7, 3}));

    m_effects->TrakingPauseOn(handle, eCtrl::Map);
    camera.Place.SetWorld({0, 0, -10});
    Step();
    EXPECT_EQ(place(), (Vec3{7, 7, 3}));
    // Takes the distance anew, (7, 7) from a camera at the origin, so the camera's step to 1 gives
    // 8. It has to come before that step, or the distance would be measured from the wrong place.
    m_effects->Traking_ResetPosition();
    m_effects->TrakingPauseOff(eCtrl::Map);
    camera.Place.SetWorld({1, 0, -10});
    Step();
    EXPECT_EQ(place(), (Vec3{8, 7, 3}));

    // Someone who can't be found is followed by nobody, and later than never.
    m_effects->TrakingSet(handle, eCtrl::Map, eTraking::NPC, 5);
    Step();
    Task way = m_effects->MovePosition_Async(handle, eCtrl::Map, {10, 7}, 1);
    // The first step of the task starts its time. Half of the 1 s then brings it halfway from 8 to
    // 10.
    way.Step();
    Step(0.5f);
    way.Step();
    EXPECT_EQ(place(), (Vec3{9, 7, 3}));
    Step(0.5f);
    EXPECT_FALSE(way.Step());
    EXPECT_EQ(place(), (Vec3{10, 7, 3}));
    // A time of 0 has to lead to the target without the clock going on.
    m_effects->MovePosition_Async(handle, eCtrl::Map, {0, 0}, 0).RunToEnd();
    EXPECT_EQ(place(), (Vec3{0, 0, 3}));
}

TEST_F(SpriteEffectManagerTest, DataKeysReachTheBattle) {
    // The text "23" is split into 2 and 3, and the key's offset is scaled and added to the
    // effect's place: 100 + 10 × 4 = 140 and 200 + 5 × 4 = 220. Text that is no number counts as
    // 0, as the last shake shows. Not each key asks for something: seven of them lead to five
    // calls.
    m_anim->Actions[0].Data = {Key(0), Key(2, "3"), Key(3, "23", {10, 5}), Key(4), Key(5), Key(77, "1"), Key(2, "x")};
    const EffectOptions options{.Pos = {100, 200}, .Scale = {4, 4, 1}};
    // Plays its keys while no battle is open. That has to pass quietly, and its 8 must not turn up
    // in the list later.
    const int outside = Started(eCtrl::Btl, options);
    m_effects->SetUserEntryID(outside, eCtrl::Btl, eUser::Dmg, 8);
    Step(FRAME);
    const RecordingBattle& battle = RecordingBattle::Open();
    const int hit = Started(eCtrl::Btl, options);
    m_effects->SetUserEntryID(hit, eCtrl::Btl, eUser::Dmg, 7);
    Step(FRAME);
    EXPECT_THAT(battle.Asked,
                testing::ElementsAre("ViewCtrl_Num_Proc 7", "Shake_Proc 3", "Pinchi_RequestProc 2 3 140 220",
                                     "Pinchi_RequestProc -1 4 0 0", "Shake_Proc 0"));
}

TEST_F(SpriteEffectManagerTest, PlaceAndOrder) {
    Object& canvas = Object::Create("canvas");
    canvas.Add<UIRect>();
    canvas.Place.SetWorld({10, 10});
    // Pos is a place in the world even below a parent: with the canvas at (10, 10) the anchored
    // position is (5, 10).
    const int handle = Make(eCtrl::Menu, {.Parent = canvas, .UI = true, .Pos = {15, 20}, .Scale = {2, 3, 1}});
    EXPECT_EQ(m_effects->GetAnchordPosition(handle, eCtrl::Menu), (Vec2{5, 10}));
    m_effects->SetAnchordPosition(handle, eCtrl::Menu, {1, 1});
    EXPECT_EQ(m_effects->GetPosition(handle, eCtrl::Menu), (Vec3{11, 11}));
    m_effects->MulScale(handle, eCtrl::Menu, {2, 1});
    EXPECT_EQ(m_effects->GetEffectObject(handle, eCtrl::Menu)->Place.Scale(), (Vec3{4, 3, 1}));
    // The order of such an effect becomes its depth, a thousandth for each: 500 gives 0.5.
    m_effects->OrderSet(handle, eCtrl::Menu, 500);
    EXPECT_NEAR(m_effects->GetPosition(handle, eCtrl::Menu).z, 0.5f, 1e-5f);
    m_effects->SetLayer(handle, eCtrl::Menu, 2, 30);
    EXPECT_EQ(m_effects->GetMeshRenderer(handle, eCtrl::Menu)->Layer(), 2);
    EXPECT_EQ(m_effects->GetMeshRenderer(handle, eCtrl::Menu)->Order(), 30);
}

TEST_F(SpriteEffectManagerTest, AGroupKeepsWhatItHasPlayedUntilItIsCleared) {
    Project::Read();
    ASSERT_TRUE(Assets::Mount(SourceFolder() / "data/groups/Effects", "Effects"));
    int handle = -1;
    // The handle comes through the callback, so it starts at -1 and is looked at after a step.
    m_effects->ResCreate(*m_effects, [&](int made) { handle = made; }, eCtrl::Btl, "critical_Control", {});
    Step();
    ASSERT_GE(handle, 0);
    // Held weakly, so that the test itself doesn't keep the sheet alive.
    const std::weak_ptr<Texture> sheet = PlayerOf(handle).Anim->Sheet;
    m_effects->DataClear(handle, eCtrl::Btl);
    // Neither the end of its one effect nor clearing another group lets go of the sheet. Clearing
    // its own group does, though no effect stands in it any more.
    m_effects->DataClear(eCtrl::Map);
    Step();
    EXPECT_FALSE(sheet.expired());
    m_effects->DataClear(eCtrl::Btl);
    EXPECT_TRUE(sheet.expired());
}

}  // namespace
