/*
 * Tests the opcodes that act on characters, camera, map effects and combatants, with the real
 * objects behind them. In the field part, Run plays a script for a given number of frames, so that
 * a fade or walk can be looked at halfway, and RunToEnd tells how many frames a script took, which
 * shows whether a wait held it. The battle part has no frames: scripts are played to their end,
 * and a recording scene lists what they asked for.
 */
#include "TestPicture.h"
#include "battle/RecordingBattle.h"
#include "battle/rules/BattleFixture.h"
#include "effects/PostEffectUtil.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "event/opcodes/EventNames.h"
#include "field/chara/FieldFixture.h"
#include "gamedata/EventFileWriter.h"
#include "platform/draw/MeshRenderer.h"

using testing::ElementsAre;

namespace {

/// Scripts that act on real characters on a map with a wall in column 6.
class FieldOpcodesTest : public FieldFixture {
protected:
    void SetUp() override {
        FieldFixture::SetUp();
        // Twenty equal rows make the wall unbroken, so nobody can walk around it.
        UseMap(std::vector<std::string>(20, "......#......................."));
        m_elder = AddNpc(Person(ELDER, 2, 2));
        m_child = AddNpc(Person(CHILD, 2, 8));
    }
    void LoadGestures() {
        UserCacheManager& cache = *UserCacheManager::Instance();
        UserCacheManager::XmlAnimByName sheets;
        // Each gesture name gets the same sheet, so a test can tell that a gesture is shown, but
        // not which.
        for (const std::string& name : cache.EmoXml_GetToLoadNames())
            sheets[name] = Sheet("XmlAnim_Other/other_chara_00");
        cache.EmoXml_Register(sheets);
    }
    // Asks the renderer itself, so it tells hidden from shown whatever the reason for hiding was.
    static bool IsDrawn(const Component& character) {
        return character.Get<Chara_GraphicInterface>()->GetMeshRenderer()->IsShown();
    }

    Ref<NPCController> m_elder, m_child;
};

TEST_F(FieldOpcodesTest, FramesAnEventAndLeavesEverythingAsItWas) {
    // Off before the event, so that its end has something to restore: the script switches the
    // child on, and it must be off again afterwards.
    m_child->SetActive(false, false);
    Run(R"(
EV_C_EV_INIT
EV_C_EV_INIT_WAIT
EV_C_ACTIVE_ON_2 4
EV_C_POS 4 4 5
EV_CAM_MOVE_POSITION 20 12 0
EV_C_EV_START
EV_C_EV_START_WAIT
EV_C_MOVE_2 4 2 4
EV_C_MOVE_WAIT 4
EV_C_EV_AFTER
EV_C_EV_AFTER_WAIT
EV_CAM_TRAKING_TARGET 0 0
EV_CAM_TRAKING_ON
EV_C_EV_END
EV_C_EV_END_WAIT)",
        12);  // black after a tenth of a second
    EXPECT_TRUE(Events.IsInputStop());
    EXPECT_FALSE(IsDrawn(*m_leader));
    EXPECT_FALSE(IsDrawn(*m_elder));
    EXPECT_TRUE(IsDrawn(*m_child));
    // The child was placed on the cell while the screen was dark, and has not set out yet.
    EXPECT_THAT(m_child->GetPosition(), IsAt(At(4, 5)));

    ASSERT_TRUE(Until([&] { return Events.GetPlayingCnt() == 0; }));
    // Four cells to the right from column 4 lead straight through the wall in column 6.
    EXPECT_THAT(m_child->GetPosition(), IsAt(At(8, 5))) << "walls don't count inside an event frame";
    EXPECT_TRUE(IsDrawn(*m_leader));
    EXPECT_TRUE(IsDrawn(*m_elder));
    EXPECT_FALSE(IsDrawn(*m_child));
    EXPECT_FALSE(Events.IsInputStop());
    const MoveCamera& camera = *MoveCamera::Main();
    // The leader may stand too near the edge of the map to be in the middle of the view, so its
    // place is first limited the way the camera limits its own.
    EXPECT_THAT(camera.GetCameraRect().Center(), IsNear(camera.RequestKeepInside(m_leader->GetPosition()).xy(), 0.002f))
        << "the view came back unseen";

    // The wall counts again, and throws nobody back to where he stood before the event.
    RunToEnd("EV_C_ACTIVE_ON 4\nEV_C_MOVE 4 2 5\nEV_C_MOVE_WAIT 4");
    // On the way from column 8 to column 2 the wall stops the child at 7. Had its old place 2, 8
    // come back, it would now be left of the wall.
    EXPECT_THAT(m_child->GetPosition(), IsNear(At(7, 5), 0.03f));
}

TEST_F(FieldOpcodesTest, AnEventCutShortHidesNobodyLater) {
    // Two frames end before the screen is black, so the event is cut off before anybody is hidden.
    Run("EV_C_EV_INIT\nEV_C_EV_INIT_WAIT", 2);
    Events.DeleteAllEventer();
    // Long enough for a hiding that was still under way to show itself.
    Frame(30);
    EXPECT_TRUE(IsDrawn(*m_leader));
    EXPECT_TRUE(IsDrawn(*m_elder));
    EXPECT_FALSE(Events.IsInputStop());
}

TEST_F(FieldOpcodesTest, SomebodyPlacedBesideAWallStaysThereWhenHeWalksIntoIt) {
    // Column 7 touches the wall, and the target in column 5 lies behind it. The wait has to end
    // although the target is never reached.
    RunToEnd("EV_C_POS 3 7 12\nEV_C_MOVE 3 5 12\nEV_C_MOVE_WAIT 3\nEV_PLAYER_POS 7 15");
    EXPECT_THAT(m_elder->GetPosition(), IsAt(At(7, 12)));
    Walk(LEFT, 10, true);
    EXPECT_THAT(m_leader->GetPosition(), IsNear(At(7, 15), 0.011f));
}

TEST_F(FieldOpcodesTest, TheLeaderWalksAwayFromSomebodyWhoComesBackOnItsCell) {
    // Inside the event frame the leader is put on the cell of the hidden elder. When the event
    // ends, both stand on cell 2, 2.
    RunToEnd("EV_C_EV_INIT\nEV_C_EV_INIT_WAIT\nEV_PLAYER_POS 2 2\nEV_C_EV_END_FADOUT_SKIP");
    Walk(DOWN, 40);
    // World y falls as the rows go down, so a smaller y than that of row 4 means more than two
    // cells walked.
    EXPECT_LT(m_leader->GetPosition().y, At(2, 4).y);
}

TEST_F(FieldOpcodesTest, GivesUpWaitingForSomebodyWhoMakesNoHeadway) {
    // At speed 0 the elder never arrives. The wait lets go after 15 seconds, which is 900 frames;
    // without that limit the script would hang.
    EXPECT_NEAR(RunToEnd("EV_C_MOVE_SPEED 3 0\nEV_C_MOVE 3 2 5\nEV_C_MOVE_WAIT 3"), 15 * 60, 5);
}

TEST_F(FieldOpcodesTest, GivesTheLeaderItsVehicleBackAndKeepsItsFacing) {
    UserCacheManager& cache = *UserCacheManager::Instance();
    const auto vehicle = Sheet("XmlAnim_8/chara_main_09");
    UserCacheManager::XmlAnimByName sheets;
    for (const std::string& name : cache.Rider_GetToLoadNames()) sheets[name] = vehicle;
    cache.Rider_Register(sheets);
    const auto& leader = *m_leader->Get<Chara_Xml>();
    // No vehicle is enabled yet, so the opcode must leave the leader's own sheet and round shadow
    // alone.
    RunToEnd("EV_PLAYER_DIR 6\nEV_PLAYER_RIDER_REVERT");
    EXPECT_NE(leader.GetXmlData(), vehicle) << "it rides none";
    EXPECT_EQ(m_leader->Shadow_GetSprite()->Name, "round_shadow");

    SaveDataManager::Instance()->User_SetRiderEnable(true, eRider::Ruro);
    RunToEnd("EV_PLAYER_RIDER_REVERT");
    EXPECT_EQ(leader.GetXmlData(), vehicle);
    // Left is the direction 6 set by the first script; the new sheet has to take it over.
    EXPECT_EQ(leader.GetCtrl()->GetAnimationNumber(), static_cast<int>(ePlayDir::Left));
    EXPECT_EQ(m_leader->Shadow_GetTransform().Scale().x, 3);
    EXPECT_EQ(m_leader->Shadow_GetSprite()->Name, "vehicle_shadow");
}

TEST_F(FieldOpcodesTest, TurnsAndStopsWhomItNames) {
    // Character 99 doesn't exist, and the order to it must be passed over.
    RunToEnd("EV_C_DIR 3 6\nEV_C_DIR_NPC 4 3\nEV_PLAYER_POS 3 7\nEV_PLAYER_DIR_NPC 4\nEV_C_DIR 99 2");
    EXPECT_EQ(m_elder->Anim_GetDirection(), ePlayDir::Left);
    // The child on 2, 8 looks at the elder on 2, 2, straight up.
    EXPECT_EQ(m_child->Anim_GetDirection(), ePlayDir::Up);
    // From 3, 7 the child on 2, 8 is one column to the left and one row down.
    EXPECT_EQ(m_leader->GetAnimCtrl()->m_dir, ePlayDir::Down_Left);

    // The elder walks down to 2, 6 while he faces direction 2. The child is stopped after ten
    // frames, long before it could reach row 18.
    Run("EV_C_MOVE_3 3 2 6 2\nEV_C_MOVE 4 2 18\nEV_WAIT 10\nEV_C_STOP 4", 20);
    EXPECT_TRUE(m_elder->Move_IsMoving());
    EXPECT_EQ(m_elder->Anim_GetDirection(), ePlayDir::Right) << "he walks sideways";
    EXPECT_FALSE(m_child->Move_IsMoving());
    EXPECT_EQ(m_child->Anim_GetCtrl()->GetAction(), eFixActionType::Idle);

    RunToEnd("EV_C_STOP -1\nEV_C_DIR 3 4\nEV_PLAYER_POS_TO_NPC 3\nEV_C_IMAGE_OFF 3");
    EXPECT_THAT(m_leader->GetPosition(), IsAt(m_elder->GetPosition()));
    // The leader takes over the elder's direction 4 along with his place.
    EXPECT_EQ(m_leader->GetAnimCtrl()->AnimNumber, static_cast<int>(ePlayDir::Up)) << "the picture turns too";
    EXPECT_FALSE(IsDrawn(*m_elder));
    EXPECT_TRUE(IsDrawn(*m_child));
}

TEST_F(FieldOpcodesTest, FadesPeopleAndShadows) {
    // The frames an empty script takes, as a measure: a fade of no length and a wait for somebody
    // missing must add none.
    const int no_wait = RunToEnd("");
    EXPECT_EQ(RunToEnd("EV_C_ALPHA_FADE 3 0.25 0\nEV_C_ALPHA_FADE_END_WAIT 3\nEV_C_ALPHA_FADE_END_WAIT 99"), no_wait);
    EXPECT_FLOAT_EQ(m_elder->GetAlpha(), 0.25f);
    EXPECT_FLOAT_EQ(m_child->GetAlpha(), 1);

    // These fades last one second and are looked at after about 30 frames, so each value should be
    // halfway: alpha from 1 to 0 at 0.5, size from 1 to 3 at 2.
    Run("EV_C_ALPHA_FADE 4 0 1\nEV_C_SHADOW_SET_SIZE_FADE 3 1 3\nEV_PLAYER_SHADOW_ALPHA_FADE 1 0\n"
        "EV_C_ALPHA_FADE_END_WAIT 4",
        31);
    EXPECT_NEAR(m_child->GetAlpha(), 0.5f, 0.02f);
    // Only the child itself was told to fade; its shadow goes along.
    EXPECT_NEAR(m_child->Shadow_GetAlpha(), 0.5f, 0.02f);
    EXPECT_NEAR(m_elder->Shadow_GetSize().x, 2, 0.04f);
    EXPECT_NEAR(m_leader->Shadow_GetAlpha(), 0.5f, 0.02f);
    EXPECT_EQ(Events.GetPlayingCnt(), 1);
    // 66 frames in all, more than the second for which the script waits.
    Frame(35);
    EXPECT_EQ(Events.GetPlayingCnt(), 0);

    const Transform& shadow = m_elder->Owner().Child("shadow")->Place;
    RunToEnd("EV_C_SHADOW_SET_SPD 3 0.5\nEV_C_SHADOW_MOVE 3 0.1 -0.1\nEV_WAIT 40");
    // Relative to the elder, since a moved shadow goes on following him.
    EXPECT_THAT(shadow.Local().xy(), IsAt({0.1f, -0.1f}));
    RunToEnd("EV_C_SHADOW_FIX_POS 3 2 0 2 0.05\nEV_C_MOVE 3 2 0\nEV_C_MOVE_WAIT 3");
    // In the world this time: the shadow stays at cell 2, 2 with its small offset, although the
    // elder has walked off to row 0.
    EXPECT_THAT(shadow.World().xy(), IsAt(At(2, 2) + Vec2{0, 0.05f}));
}

TEST_F(FieldOpcodesTest, PlaysGesturesAndGoesBackToTheFirstSheet) {
    LoadGestures();
    const auto& elder = *m_elder->Get<Chara_Xml>();
    const auto& leader = *m_leader->Get<Chara_Xml>();
    const auto elder_sheet = elder.GetXmlData(), leader_sheet = leader.GetXmlData();
    // The length of one pass in frames, against which the later waits are measured.
    const int once = RunToEnd("EV_C_DIR 3 2\nEV_C_SET_EMO_2 3 0 1\nEV_C_WAIT_EMO_2 3");
    EXPECT_GT(once, 40);
    // Waiting for the second pass takes twice as long.
    EXPECT_NEAR(RunToEnd("EV_C_SET_EMO_3 3 0 1 2\nEV_C_WAIT_EMO 3 2"), 2 * once, 4);
    EXPECT_NE(elder.GetXmlData(), elder_sheet);
    EXPECT_NEAR(RunToEnd("EV_PLAYER_DIR 6\nEV_PLAYER_SET_EMO 0 1\nEV_PLAYER_WAIT_EMO 1"), once, 2);
    EXPECT_NE(leader.GetXmlData(), leader_sheet);

    RunToEnd("EV_C_RESET_EMO 3\nEV_PLAYER_RESET_EMO");
    EXPECT_EQ(elder.GetXmlData(), elder_sheet);
    // NPC sheets number their directions differently: direction 2 is animation 1 here, while the
    // leader's 6 below stays 6.
    EXPECT_EQ(elder.GetCtrl()->GetAnimationNumber(), 1);
    EXPECT_EQ(leader.GetXmlData(), leader_sheet);
    EXPECT_EQ(leader.GetCtrl()->GetAnimationNumber(), 6);

    // Nobody waits for a gesture that can't end: of somebody missing or hidden, or from a sheet that does not exist.
    for (const char* script :
         {"EV_PLAYER_SET_EMO_2 77 1\nEV_PLAYER_WAIT_EMO_2", "EV_C_SET_EMO_2 4 77 1\nEV_C_WAIT_EMO_2 4",
          "EV_PLAYER_SET_EMO 0 1\nEV_C_WAIT_EMO -1 5\nEV_C_WAIT_EMO_2 99",
          "EV_C_SET_EMO_2 3 0 1\nEV_C_ACTIVE_OFF 3\nEV_C_WAIT_EMO_2 3",
          "EV_C_SET_EMO_2 4 0 1\nEV_C_IMAGE_OFF 4\nEV_C_WAIT_EMO_2 4\nEV_C_WAIT_EMO 4 1"}) {
        // A real wait would take more than 40 frames, as measured above, so fewer than three show
        // that none took place.
        EXPECT_LT(RunToEnd(script), 3) << script;
    }
}

TEST_F(FieldOpcodesTest, MakesNpcsThatAreGoneAfterTheEvent) {
    LoadTables();
    Run("EV_C_EV_INIT\nEV_C_EV_INIT_WAIT\nEV_C_CREATE 104 0 9 4 3\nEV_C_CREATE_WAIT\nEV_C_CREATE 50 1 11 4 0\n"
        "EV_C_CREATE_WAIT\nEV_EF_ON 1\nEV_WAIT 5\nEV_C_EV_END_FADOUT_SKIP",
        1);
    // The flag comes on after both waits for creation, so both NPCs have to be there. Five frames
    // later the event ends, so they are looked at right away.
    ASSERT_TRUE(Until([&] { return Events.CheckFlg(1); }, 60));
    const NPCController *guest = Characters->NPC_GetCtrl(104), *flame = Characters->NPC_GetCtrl(50);
    ASSERT_TRUE(guest && flame);
    EXPECT_THAT(guest->GetPosition(), IsAt(At(9, 4)));
    // This opcode counts four directions, so its 3 is what EV_C_DIR calls 6.
    EXPECT_EQ(guest->Anim_GetDirection(), ePlayDir::Left);
    EXPECT_EQ(guest->Shadow_GetSize().x, 2);
    EXPECT_TRUE(IsDrawn(*guest));
    EXPECT_TRUE(IsDrawn(*flame));
    EXPECT_FLOAT_EQ(flame->Owner().Place.Scale().x, 0.005f);
    Frame(10);
    // Only the elder and the child are left.
    EXPECT_EQ(Characters->NPC_GetAllCtrl().Count(), 2);
    EXPECT_FALSE(Characters->NPC_DeletedUntilWait());
}

TEST_F(FieldOpcodesTest, GoesOnWithoutAnNpcWhoseGraphicIsMissing) {
    SampleTables::Write(Data);  // the group of the effects is not mounted
    LoadDataManager::Instance()->AllLoading().RunToEnd();
    // Neither the wait for the creation nor the wait for the walk may hold the script when no NPC
    // came about.
    EXPECT_LT(RunToEnd("EV_C_CREATE 50 1 11 4 0\nEV_C_CREATE_WAIT\nEV_C_MOVE 50 1 1\nEV_C_MOVE_WAIT 50"), 10);
    // Nothing half made stays behind beside the elder and the child.
    EXPECT_EQ(Object::FindTag("Map/NpcData")->ChildCount(), 2);
}

TEST_F(FieldOpcodesTest, WaitsForNothingWithoutALeaderOrACamera) {
    // The leader goes altogether. Of the camera only the part that follows and glides goes, so
    // there is still a picture to turn grey.
    m_leader->Owner().DestroyNow();
    Camera::Main()->Owner().Remove(*MoveCamera::Main());
    Frame();
    // Orders and waits alike must find nobody and go on, all within ten frames.
    EXPECT_LT(RunToEnd(R"(
EV_PLAYER_MOVE 3 3
EV_PLAYER_MOVE_2 2 3
EV_PLAYER_MOVE_WAIT
EV_PLAYER_POS_TO_NPC 3
EV_PLAYER_SET_EMO 0 0
EV_PLAYER_WAIT_EMO 3
EV_PLAYER_WAIT_EMO_2
EV_PLAYER_PARTY_CALL
EV_PLAYER_RIDER_REVERT
EV_PLAYER_SHADOW_ALPHA_FADE 1 0
EV_C_DIR_PLAYER 3
EV_CAM_MOVE_PLAYER 1
EV_CAM_GRAY_ON)"),
              10);
    EXPECT_TRUE(Camera::Main()->Get<PostEffectUtil>()) << "the grey picture needs no field";
}

TEST_F(FieldOpcodesTest, GlidesZoomsAndTurnsThePictureGrey) {
    constexpr float PART_OF_A_PIXEL = 0.002f;
    const MoveCamera& camera = *MoveCamera::Main();
    const auto middle = [&camera] { return camera.GetCameraRect().Center(); };
    // After 32 frames the glide of half a second is over and the zoom of one second is halfway.
    // Grey is switched on twice, and below a single EV_CAM_GRAY_OFF has to undo it.
    Run("EV_CAM_MOVE_POSITION 15 9 0.5\nEV_CAM_ZOOM 4.5 1\nEV_CAM_GRAY_ON\nEV_CAM_GRAY_ON", 32);
    EXPECT_TRUE(camera.Get<PostEffectUtil>());
    // Halfway to 4.5, which means that the zoom set out from 3.5.
    EXPECT_NEAR(camera.GetZoom(), 4, 0.02f);
    Frame(35);
    EXPECT_THAT(middle(), IsNear(At(15, 9), PART_OF_A_PIXEL));
    EXPECT_NEAR(camera.GetCameraRect().height, 9.6f / 4.5f, 0.001f);

    // Naming a target is not enough: the glide has switched the following off, so the view stays
    // until EV_CAM_TRAKING_ON.
    RunToEnd("EV_C_POS 3 18 12\nEV_CAM_TRAKING_TARGET 1 3\nEV_CAM_GRAY_OFF\nEV_WAIT 20");
    EXPECT_FALSE(camera.Get<PostEffectUtil>());
    EXPECT_THAT(middle(), IsNear(At(15, 9), PART_OF_A_PIXEL)) << "a glide leaves the following off";
    RunToEnd("EV_CAM_TRAKING_ON\nEV_WAIT 90");
    EXPECT_THAT(middle(), IsNear(At(18, 12), PART_OF_A_PIXEL));

    // Towards a place by the edge, which can't come to the middle, it takes its whole time too.
    const float edge = camera.GetCameraRect().width / 2, start = middle().x;
    Run("EV_CAM_MOVE_POSITION_2 0 12 1", 31);
    // The middle can come no nearer to the edge than half the width of the view. The way is
    // measured to that point, so half the time covers half of it; heading for column 0 and
    // stopping short would bring it there too early.
    EXPECT_NEAR(middle().x, (start + edge) / 2, 0.1f);
    Frame(31);
    EXPECT_NEAR(middle().x, edge, PART_OF_A_PIXEL);
}

TEST_F(FieldOpcodesTest, FixesAnArrivalWithoutTheField) {
    Run("EV_MAP_GOTO_SEA \"S00\" 12 30", 4);
    EXPECT_TRUE(Events.Map_IsWarpPosFixed());
    EXPECT_EQ(Events.Map_GetRiderFixed(), eRider::Didoze);
    // Cell 12, 30 of the script, turned into a map position.
    EXPECT_EQ(Events.Map_GetWarpPosFixed(), Util_Game::ConvertGridToMapCoordinate(12, 30));
    Events.Map_ResetWarpFixed();
    EXPECT_FALSE(Events.Map_IsWarpPosFixed());
}

TEST_F(FieldOpcodesTest, PlacesTwoEffectsAtOnce) {
    LoadTables();
    const Object& parent = *Object::FindTag("Map/EffectData");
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
    // Both scripts play at the same time, each with slots of its own.
    Events.SetEventer(u"ev", u"flash");
    Events.SetEventer(u"ev", u"spray");
    // Two and not four: loading slot 1 again adds nothing, and neither does the number that is no
    // effect.
    ASSERT_TRUE(Until([&] { return parent.ChildCount() == 2; }, 10));
    EXPECT_NE(parent.ChildAt(0)->Name, parent.ChildAt(1)->Name);
    Frame(8);
    SavePicture("map_effects");
    EXPECT_TRUE(Events.CheckFlg(2));
    // The first script still waits for its effect to end, while the second never waits and has set
    // its flag.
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
class BattleOpcodesTest : public BattleFixture {
protected:
    // Stands in for the battle's scene and notes each request as a line in Asked, in the order
    // they come.
    RecordingBattle& m_scene = RecordingBattle::Open(&m_btl);
    DataFolder m_data{};
};

TEST_F(BattleOpcodesTest, ChangeWhomTheyName) {
    EventManager& events = Object::Create("machine").Add<EventManager>();
    // Two allies against three enemies; the numbers in the script refer to these.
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
    // Plays without frames until the script is over.
    events.PlayEventToEnd();
    EXPECT_EQ(Aly(1).Sts_Atk_GetDef(), 120);
    // 20 was added to 200; with mode 0, as for character 1, the value would have been replaced.
    EXPECT_EQ(Aly(0).Sts_Atk_GetDef(), 220);
    // Asleep by one line of the script and cured by a later one. The enemy below gets no cure.
    EXPECT_EQ(Aly(1).Buf_GetEnableCnt(Util_Game::eBuf::Bad_Sleep), 0);
    EXPECT_EQ(Eny(1).Buf_GetEnableCnt(Util_Game::eBuf::Bad_Sleep), 1);
    EXPECT_EQ(Eny(0).Sts_HP_Get(), 70);
    // Half of the full 100 HP, not of the 70 that were left. This is also why the jump at 51 is
    // not taken and the one at 50 is.
    EXPECT_EQ(Eny(2).Sts_HP_Get(), 50);
    // Shows the order as well: all enemies lose HP first, then the one of kind 2. The last lines
    // appear only if the script went to `half`.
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
    // Pairs each kind with each mode and value, 104 * 7 * 4 = 2912 commands in one script. `kind %
    // 4` takes the first operand through 0 to 3 on the way.
    for (int kind = 0; kind <= 103; ++kind) {
        for (const int mode : {-1, 0, 1, 2, 99, INT16_MAX, INT16_MIN}) {
            for (const int value : {-1, 99, INT32_MAX, INT32_MIN}) {
                script.Put(EventNames::EV_BATTLE_SET_DATA, 2);
                for (const int word : {kind % 4, -1, kind, mode}) script.Put(word, 2);
                // The value takes four bytes, the four words before it two each. With another
                // width the machine would read the rest of the script out of step.
                script.Put(value, 4);
            }
        }
    }
    script.Put(EventNames::EV_FINISH, 2);
    writer.Add(std::move(script));
    for (const auto& [name, bytes] : writer.Files()) m_data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    ASSERT_EQ(events.SetEventer(u"bad", u"a"), 0);
    events.PlayEventToEnd();
    // The script came to its EV_FINISH, so no bad number stopped it on the way.
    EXPECT_EQ(events.GetPlayingCnt(), 0);
}

}  // namespace
