#include "app/PendingScenes.h"
#include "battle/RecordingBattle.h"
#include "battle/rules/BattleTest.h"
#include "effects/PostEffectUtil.h"
#include "event/RoomFixture.h"
#include "event/opcodes/EventNames.h"
#include "gamedata/EventFileWriter.h"
#include "masterdata/SampleTables.h"

using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

/// Scripts with an open field that writes down what it is asked for.
class FieldOpcodesTest : public RoomFixture {
protected:
    void SetUp() override {
        RoomFixture::SetUp();
        Pending::Asked = &m_asked;
    }
    void TearDown() override {
        Pending::Asked = nullptr;
        RoomFixture::TearDown();
    }
    void Run(const std::string& script, int frames) {
        Write("event a\n" + script + "\nEV_FINISH");
        Events.SetEventer(u"ev", u"a");
        Frame(frames);
    }
    std::vector<std::string> Asked() { return std::exchange(m_asked, {}); }

    std::vector<std::string> m_asked;
};

TEST_F(FieldOpcodesTest, FramesAnEventAndLeavesEverythingAsItWas) {
    Run(R"(
EV_C_EV_INIT
EV_C_EV_INIT_WAIT
EV_C_ACTIVE_ON_2 3 4
EV_C_POS 3 10 5
EV_C_EV_START
EV_C_EV_START_WAIT
EV_C_MOVE_2 3 4 2
EV_C_MOVE_WAIT 3
EV_C_EV_AFTER
EV_C_EV_AFTER_WAIT
EV_C_EV_END
EV_C_EV_END_WAIT)",
        1);
    EXPECT_TRUE(Events.IsInputStop());
    EXPECT_THAT(Asked(), ElementsAre("Player_Stop", "NPC_Stop -1", "Npc_SetAutoCancel -1 1"));
    Frame(10);  // black after a tenth of a second
    EXPECT_THAT(Asked(), IsSupersetOf({"Chr_AllSetEnable 0", "NPC_SetEnable 3 1 0",
                                       "NPC_SetEnable 4 1 0", "NPC_SetPos 3 10 5", "Trsr_SetAllVisual 0"}));
    Frame(60);
    EXPECT_THAT(Asked(), IsSupersetOf({"Npc_SetMoveToDirection 3 4 2 -1 1"}));
    Frame(30);
    EXPECT_THAT(Asked(), IsSupersetOf({"Chr_AllSetEnable 1", "NPC_SetAllCollProc 1",
                                       "Trsr_SetAllVisual 1", "Npc_SetAutoCancel -1 0"}));
    EXPECT_FALSE(Events.IsInputStop());
    EXPECT_EQ(Events.GetPlayingCnt(), 0);
}

TEST_F(FieldOpcodesTest, AnEventCutShortHidesNobodyLater) {
    Run("EV_C_EV_INIT\nEV_C_EV_INIT_WAIT", 2);
    Events.DeleteAllEventer();
    Asked();
    Frame(30);
    EXPECT_THAT(Asked(), testing::IsEmpty());
    EXPECT_FALSE(Events.IsInputStop());
}

TEST_F(FieldOpcodesTest, GlidesTheCameraAndTurnsThePictureGrey) {
    Run("EV_CAM_MOVE_POSITION 5 2 0.5\nEV_CAM_GRAY_ON", 3);
    const Ref<Camera> camera = Camera::Main();
    ASSERT_TRUE(camera->Get<PostEffectUtil>());
    Frame(40);
    EXPECT_EQ(camera->Owner().Place.World().xy(), Util_Game::ConvertGridToMapCoordinate(5, 2));
    EXPECT_FALSE(Pending::FieldCamera()->m_traking_enable);
    Events.Camera_EvtProc(EventNames::EV_CAM_GRAY_OFF);
    Events.Camera_EvtProc(EventNames::EV_CAM_TRAKING_ON);
    Frame();
    EXPECT_FALSE(camera->Get<PostEffectUtil>());
    EXPECT_TRUE(Pending::FieldCamera()->m_traking_enable);
}

TEST_F(FieldOpcodesTest, FixesAnArrivalWithoutTheField) {
    Run("EV_MAP_GOTO_SEA \"S00\" 12 30", 4);
    EXPECT_TRUE(Events.Map_IsWarpPosFixed());
    EXPECT_EQ(Events.Map_GetRiderFixed(), eRider::Didoze);
    EXPECT_EQ(Events.Map_GetWarpPosFixed(), Util_Game::ConvertGridToMapCoordinate(12, 30));
    Events.Map_ResetWarpFixed();
    EXPECT_FALSE(Events.Map_IsWarpPosFixed());
}

TEST_F(FieldOpcodesTest, PlacesTwoEffectsAtOnce) {
    ASSERT_TRUE(Assets::Mount(DrawFixture::Source() / "data/groups/Effects", "Effects"));
    SampleTables::Write(Data);
    LoadDataManager::Instance()->AllLoading().RunToEnd();
    Object& parent = Object::Create("effects");
    parent.Tag = "Map/EffectData";
    Write(R"(
event flash
  EV_MAP_EFF_LOAD 0 391 1 1
  EV_MAP_EFF_PLAY 0
  EV_MAP_EFF_END_WAIT 0
  EV_EF_ON 1
  EV_FINISH
event spray
  EV_MAP_EFF_LOAD_2 1 40 -1 1
  EV_MAP_EFF_PLAY 1
  EV_MAP_EFF_LOAD_2 1 40 -1 1     # stands there already
  EV_MAP_EFF_LOAD 2 0 1 1         # is no effect
  EV_MAP_EFF_MOVE 1 0.2 3 1
  EV_EF_ON 2
  EV_FINISH
)");
    Events.SetEventer(u"ev", u"flash");
    Events.SetEventer(u"ev", u"spray");
    ASSERT_TRUE(Until([&] { return parent.ChildCount() == 2; }, 10));
    EXPECT_NE(parent.ChildAt(0)->Name, parent.ChildAt(1)->Name);
    Frame(8);
    Save("map_effects");
    EXPECT_TRUE(Events.CheckFlg(2));
    EXPECT_FALSE(Events.CheckFlg(1));
    ASSERT_TRUE(Until([&] { return Events.CheckFlg(1); }, 300));

    // The end of an event frame spares the second one, a change of the map doesn't.
    Events.Map_Effect_Destroy(true);
    Frame();
    EXPECT_EQ(parent.ChildCount(), 1);
    Events.Map_Effect_Destroy(false);
    Frame();
    EXPECT_EQ(parent.ChildCount(), 0);
}

/// The same for a battle, with real combatants.
class BattleOpcodesTest : public BattleTest {
protected:
    RecordingBattle& m_scene = RecordingBattle::Open(&m_btl);
    DataFolder m_data{};
};

TEST_F(BattleOpcodesTest, ChangeWhomTheyName) {
    EventManager& events = Object::Create("machine").Add<EventManager>();
    Begin(2, 3);
    const AssembledScripts made = AssembleScripts(R"(file ev
event a
  EV_BATTLE_SET_DATA 0 1 2 0 120        # the attack of character 1 is 120 now
  EV_BATTLE_SET_DATA 1 0 2 1 20         # that of the first place grows
  EV_BATTLE_SET_DATA 2 -1 0 1 -30       # all enemies lose HP
  EV_BATTLE_SET_DATA 3 21 10 0 50       # the first enemy of kind 2 has half of them
  EV_BATTLE_SET_DATA 3 22 10 0 1        # there is no second one
  EV_BATTLE_SET_DATA 1 0 14 99 3        # nor such a buff
  EV_BATTLE_SET_DATA 1 1 14 11 3        # the second place falls asleep
  EV_BATTLE_SET_DATA 2 1 14 11 3        # and so does an enemy
  EV_BATTLE_SET_DATA 1 1 13 0 0         # a cure wakes the ally
  EV_BATTLE_SET_JUMP 3 21 1001 51 away
  EV_BATTLE_SET_JUMP 3 21 1001 50 half
away:
  EV_FINISH
half:
  EV_BATTLE_TALK_EFF 2 -1 7
  EV_BATTLE_WIN
  EV_FINISH
)");
    ASSERT_THAT(made.Mistakes, testing::IsEmpty());
    for (const auto& [name, bytes] : made.Files) m_data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    events.SetEventer(u"ev", u"a");
    events.PlayEventToEnd();
    EXPECT_EQ(Aly(1).Sts_Atk_GetDef(), 120);
    EXPECT_EQ(Aly(0).Sts_Atk_GetDef(), 220);
    EXPECT_EQ(Aly(1).Buf_GetEnableCnt(Util_Game::eBuf::Bad_Sleep), 0);
    EXPECT_EQ(Eny(1).Buf_GetEnableCnt(Util_Game::eBuf::Bad_Sleep), 1);
    EXPECT_EQ(Eny(0).Sts_HP_Get(), 70);
    EXPECT_EQ(Eny(2).Sts_HP_Get(), 50);
    EXPECT_THAT(m_scene.Asked, ElementsAre("HP_Show 0 0 70", "HP_Show 0 1 70", "HP_Show 0 2 70", "HP_Show 0 2 50",
                                           "EvtKeep_Register 1 7 0 0 -1", "EvtKeep_Register 1 7 0 1 0",
                                           "EvtKeep_Register 1 7 0 2 0", "TurnChange_Win 1"));
}

/// No kind of change and no number of a script reaches beyond the combatants. The sanitizers see it if one does.
TEST_F(BattleOpcodesTest, TouchNothingWithBadNumbers) {
    EventManager& events = Object::Create("machine").Add<EventManager>();
    Begin(2, 3);
    EventFileWriter writer("bad");
    EventScript script{.Name = "a", .Blocks = {}, .Code = {}};
    for (int kind = 0; kind <= 103; ++kind) {
        for (const int mode : {-1, 0, 1, 2, 99, INT16_MAX, INT16_MIN}) {
            for (const int value : {-1, 99, INT32_MAX, INT32_MIN}) {
                script.Put(EventNames::EV_BATTLE_SET_DATA, 2);
                for (const int word : {kind % 4, -1, kind, mode}) script.Put(word, 2);
                script.Put(value, 4);
            }
        }
    }
    script.Put(EventNames::EV_FINISH, 2);
    writer.Add(std::move(script));
    for (const auto& [name, bytes] : writer.Files()) m_data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    ASSERT_EQ(events.SetEventer(u"bad", u"a"), 0);
    events.PlayEventToEnd();
    EXPECT_EQ(events.GetPlayingCnt(), 0);
}

}  // namespace
