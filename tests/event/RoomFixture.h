/*
 * Sets up a window, the mounted data, the managers, a camera and three characters, then runs them
 * frame by frame in place of the game loop. SetUp goes from screen and assets to managers and then
 * to BuildRoom, because each stage uses the one before it. Taps, key pushes and Until all go
 * through Frame, which hands the shared m_input to the input system and calls scripts, characters
 * and world in a fixed order. TearDown checks the log before it takes the world, the assets and
 * the screen down.
 */
#pragma once

#include "app/audio/AudioManager.h"
#include "app/base/AssetObjectList.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/UserSceneManager.h"
#include "effects/FadeManager.h"
#include "effects/ShaderBinderManager.h"
#include "effects/SpriteEffectManager.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "event/ScriptFixture.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/tables/eMap_Type_Ext.h"
#include "field/map/data/MapDataObject.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawFixture.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"
#include "play/Elements.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadManager.h"
#include "ui/input/TouchManager.h"

/// The field's real characters and camera without the field scene and without a map: a leader, an elder and a child,
/// and scripts that make them talk.
class RoomFixture : public ScriptFixture {
protected:
    // Scripts name the two by these numbers, so `EV_C_POS 3 7 12` places the elder on cell 7, 12.
    static constexpr int ELDER = 3, CHILD = 4;

    void SetUp() override {
        Device::Settings settings;
        settings.WindowSize = {1920, 1080};
        Device::Setup(settings);
        ASSERT_TRUE(Screen::Open(settings.WindowSize, true, "test"));
        const std::filesystem::path source = DrawFixture::Source() / "data";
        Assets::Mount(source);
        Assets::Mount(source / "builtin");
        Assets::Mount("/usr/share/fonts/truetype/bizud-gothic", "Font");
        // Each folder is mounted under its own name, which is why sheets are asked for as
        // "XmlAnim_4/chara_npc_00".
        for (const char* sheets : {"XmlAnim_8", "XmlAnim_4", "XmlAnim_Other"})
            Assets::Mount(source / "groups" / sheets, sheets);
        // Must come before SetLayers, which takes the sorting layers and the picture line from the
        // project.
        Project::Read();
        ASSERT_TRUE(Shader::AddAll());
        DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
        Screen::SetOverlay(Canvas::DrawOverlay);
        // Save, event and character managers already sit on this object as members of
        // ScriptFixture.
        Managers.Add<GamePadManager>();
        Managers.Add<TouchManager>();
        Managers.Add<AudioManager>();
        Managers.Add<FadeManager>();
        Managers.Add<LoadDataManager>();
        Managers.Add<UserCacheManager>();
        Managers.Add<UserSceneManager>();
        Managers.Add<SpriteEffectManager>();
        Managers.Add<CharaLayerManager>();
        Managers.Add<ShaderBinder::ShaderBinderManager>();
        BuildRoom();
        Make("HukidashiManager");
        Make("UIManager");
        // Drops what the set-up logged, so that TearDown judges only the lines of the test itself.
        Log::Clear();
    }
    void TearDown() override {
        Input::Take({});
        PointerInput::Reset();
        // An empty log passes too; a line that begins in another way fails the test.
        EXPECT_THAT(Log::Lines(), testing::Each(testing::StartsWith("no asset at")));  // no group is here
        // Objects go while assets and screen are still open. The destructor of ScriptFixture ends
        // the world once more.
        World::End();
        Assets::Close();
        Screen::Close();
    }

    static Object& Make(const std::string& fragment) {
        Object& made = Assets::Get<Template>("templates/" + fragment)->Make();
        // An unfilled reference fails the test but doesn't leave the function, so the caller still
        // gets its object.
        EXPECT_THAT(Template::EmptyReferences(made), testing::IsEmpty());
        return made;
    }

    void Frame(int count = 1) {
        for (int i = 0; i < count; ++i) {
            // Sixty frames are one second of game time; the tests count on that when they look at
            // a fade halfway.
            Clock::Advance(1 / 60.0f);
            // The same m_input is handed over in each frame, so a key or touch stays down until
            // somebody clears it.
            Input::Take(m_input);
            Assets::RunLoads(true);
            PointerInput::RunEvents();
            World::RunStarts();
            World::RunSteps();
            // Scripts come before the characters, so the calls below already see what a script
            // ordered in this frame.
            Events.UI_Proc(true);
            Events.PlayEventAll();
            if (!Events.IsPlayerStop())
                Characters->MainPlayer_MovePorc(SaveDataManager::Instance()->User_GetRiderType(), false);
            Characters->NPC_MoveUpdate();
            Characters->Evt_MainProc();
            Characters->Trsr_IsOpen();
            Characters->Eff_MainProc();
            Characters->MainPlayer_SetFrontCheck(false);
            World::RunTasks();
            World::RunLateSteps();
            // Last, so what was marked for removal during the frame is gone when Frame returns.
            // Tests run one Frame before they count children.
            World::RunDestruction();
        }
    }
    template <class Reached>
    bool Until(const Reached& reached, int most_frames = 1200) {
        // The condition is asked before each frame: if it holds already, no frame runs. It is
        // asked again at the end, so one that comes true in the very last frame counts, and it
        // must bear being asked repeatedly. The default of 1200 frames is 20 seconds.
        for (int i = 0; i < most_frames && !reached(); ++i) Frame();
        return reached();
    }
    void TapAt(Vec2 window_pos) {
        // A tap takes two frames, one for each phase at the same place. The emptied list reaches
        // the input only with the next Frame.
        for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
            m_input.Touches = {{phase, window_pos, 0}};
            Frame();
        }
        m_input.Touches.clear();
    }
    /// Where nothing lies.
    void Tap() { TapAt({30, 30}); }
    void Tap(std::string_view path) {
        const Object* element = Elements::Find(path);
        // A missing element ends the tap here. One that is covered is reported below, but tapped
        // all the same.
        ASSERT_TRUE(element) << path;
        const Vec2 middle = Elements::Middle(*element);
        EXPECT_EQ(Elements::InTheWay(*element, middle), "") << path;
        TapAt(middle);
    }
    /// A key of the pad: 0 confirms, 1 goes back.
    void Push(size_t button) {
        // One frame down and one frame up, so that two pushes in a row count as two. A number
        // beyond the buttons throws.
        m_input.Buttons.at(button) = true;
        Frame();
        m_input.Buttons.at(button) = false;
        Frame();
    }
    bool IsWaiting() const { return HukidashiManager::Instance()->CheckNowWaiting(); }

    using MapDataNPC = Use_Tools_MapTool::MapDataNPC;
    static auto Sheet(const std::string& path) { return Assets::Get<Tw_XmlAnim::Tw_XmlAnim_Data>(path); }
    /// The record of somebody who stands on a cell and fills it.
    static MapDataNPC Person(int id, int x, int y) {
        MapDataNPC record;
        record.m_self_id = id;
        record.m_pos_x = x;
        record.m_pos_y = y;
        record.m_coll_rect = {0, 0, 1, 1};
        return record;
    }
    NPCController& AddNpc(const MapDataNPC& record) {
        // The object tagged Map/NpcData becomes the parent and has to exist before the first NPC
        // is made.
        auto& npc = *Characters->GetTemplate_NpcXml().Make(Object::FindTag("Map/NpcData").Get()).Get<NPCController>();
        npc.Register(record, Sheet("XmlAnim_4/chara_npc_00"), nullptr, true, false);
        return npc;
    }

    // Static, so they can be reached without a fixture object; BuildRoom sets them anew for each
    // test.
    static inline Ref<Object> s_elder, s_child;
    Ref<MainPlayerController> m_leader;
    InputFrame m_input;

private:
    /// Only CharacterManager gets its authored settings. With theirs, the other managers would want the whole game.
    void AddAuthoredCharacterManager() {
        Object& settings = Object::Create("settings");
        settings.Tag = "AssetObjectList";
        settings.Add<AssetObjectList>().RequestLoad();
        // The plain manager from ScriptFixture makes way for one that is added while the settings
        // object exists. Characters has to be set again, or it would still refer to the removed
        // one.
        Managers.RemoveNow(*Characters);
        Characters = Managers.Add<CharacterManager>();
        settings.DestroyNow();
    }
    void BuildRoom() {
        // Comes first, since the leader and the NPCs must be entered in the new manager and not in
        // the one it replaces.
        AddAuthoredCharacterManager();
        Characters->AllCreateRootObject(false);
        Object& camera = Object::Create("camera");
        camera.Tag = "MainCamera";
        camera.Add<Camera>().Background = {0.43f, 0.61f, 0.27f, 1};
        camera.Add<MoveCamera>().SetZoom(eMap_Type_Ext::GetCameraZoom(eMap_Type::Town));

        m_leader = Assets::Get<Template>("Prefabs/Field/Leader")->Make().Get<MainPlayerController>();
        m_leader->Anim_SetXml(Sheet("XmlAnim_8/chara_main_00"));
        m_leader->Move_SetPosition({-0.6f, -0.8f});
        Characters->MainPlayer_Entry(*m_leader);
        // The cell 0, 0 only fills the record. The place that counts is set right afterwards, in
        // world units.
        s_elder = AddNpc(Person(ELDER, 0, 0)).Owner();
        s_elder->Get<NPCController>()->Move_SetPosition({0.6f, -0.6f});
        s_child = AddNpc(Person(CHILD, 0, 0)).Owner();
        s_child->Get<NPCController>()->Move_SetPosition({-2.2f, 0.2f});
    }
};
