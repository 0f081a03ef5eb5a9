#pragma once

#include <cstdlib>

#include "app/audio/AudioManager.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleManager.h"
#include "effects/FadeManager.h"
#include "effects/ShaderBinderManager.h"
#include "effects/SpriteEffectManager.h"
#include "event/ScriptFixture.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharaLayerManager.h"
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

/// A small room in place of the field, as large as on the screen: a leader, an elder and a child, and scripts that
/// make them talk.
class RoomFixture : public ScriptFixture {
protected:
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
        Project::Read();
        ASSERT_TRUE(Shader::AddAll());
        DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
        Screen::SetOverlay(Canvas::DrawOverlay);
        Managers.Add<GamePadManager>();
        Managers.Add<TouchManager>();
        Managers.Add<AudioManager>();
        Managers.Add<FadeManager>();
        Managers.Add<LoadDataManager>();
        Managers.Add<UserCacheManager>();
        Managers.Add<SpriteEffectManager>();
        Managers.Add<CharaLayerManager>();
        Managers.Add<ShaderBinder::ShaderBinderManager>();
        BuildRoom();
        Make("HukidashiManager");
        Make("UIManager");
        Log::Clear();
    }
    void TearDown() override {
        Pending::CharacterManager_NPC_GetTransform = [](int) -> Object* { return nullptr; };
        Pending::MoveCamera_GetCameraRect.reset();
        LocaleManager::m_now_language = eLocaleLanguage::JP;
        Input::Take({});
        PointerInput::Reset();
        EXPECT_THAT(Log::Lines(), testing::Each(testing::StartsWith("no asset at")));  // no group is here
        World::End();
        Assets::Close();
        Screen::Close();
    }

    static Object& Make(const std::string& fragment) {
        Object& made = Assets::Get<Template>("templates/" + fragment)->Make();
        EXPECT_THAT(Template::EmptyReferences(made), testing::IsEmpty());
        return made;
    }

    void Frame(int count = 1) {
        for (int i = 0; i < count; ++i) {
            Clock::Advance(1 / 60.0f);
            Input::Take(m_input);
            Assets::RunLoads(true);
            PointerInput::RunEvents();
            World::RunStarts();
            World::RunSteps();
            Events.UI_Proc(true);
            Events.PlayEventAll();
            World::RunTasks();
            World::RunLateSteps();
            World::RunDestruction();
        }
    }
    template <class Reached>
    bool Until(const Reached& reached, int most_frames = 1200) {
        for (int i = 0; i < most_frames && !reached(); ++i) Frame();
        return reached();
    }
    void TapAt(Vec2 window_pos) {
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
        ASSERT_TRUE(element) << path;
        const Vec2 middle = Elements::Middle(*element);
        EXPECT_EQ(Elements::InTheWay(*element, middle), "") << path;
        TapAt(middle);
    }
    /// A key of the pad: 0 confirms, 1 goes back.
    void Push(size_t button) {
        m_input.Buttons.at(button) = true;
        Frame();
        m_input.Buttons.at(button) = false;
        Frame();
    }
    bool IsWaiting() const { return HukidashiManager::Instance()->CheckNowWaiting(); }

    /// The folder named by EMBERLAKE_PICTURES gets what is to be seen now, for looking at.
    static void Save(const std::string& name) {
        const char* folder = std::getenv("EMBERLAKE_PICTURES");
        if (!folder) return;
        Screen::DrawFrame();
        Screen::SavePicture(std::filesystem::path(folder) / (name + ".png"));
    }

    static inline Ref<Object> s_elder, s_child;
    Ref<Object> m_leader;
    InputFrame m_input;

private:
    static Object& Box(std::string_view name, Vec2 at, Vec2 size, Color color) {
        Object& object = Object::Create(name);
        object.Place.SetWorld(at);
        object.Place.SetScale({size.x, size.y, 1});
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.Picture = Sprite::Whole(Texture::White());
        renderer.Picture->PixelsPerUnit = static_cast<float>(Texture::White()->Width());
        renderer.Picture->Pivot = {0.5f, 0};
        renderer.Tint = color;
        return object;
    }
    void BuildRoom() {
        Object& camera = Object::Create("camera");
        camera.Tag = "MainCamera";
        Camera& view = camera.Add<Camera>();
        view.SetHalfHeight(1080 / 3.5f / 100 / 2);
        Pending::MoveCamera_GetCameraRect = view.ViewInWorld();
        Box("ground", {0, -2}, {6, 4}, {0.43f, 0.61f, 0.27f, 1});
        m_leader = Box("leader", {-0.6f, -0.8f}, {0.24f, 0.36f}, {0.18f, 0.49f, 0.47f, 1});
        s_elder = Box("elder", {0.6f, -0.6f}, {0.24f, 0.36f}, {0.77f, 0.26f, 0.18f, 1});
        s_child = Box("child", {-2.4f, 0.2f}, {0.24f, 0.36f}, {0.87f, 0.65f, 0.25f, 1});
        Pending::CharacterManager_NPC_GetTransform = [](int id) -> Object* {
            return id == ELDER ? s_elder.Get() : id == CHILD ? s_child.Get() : nullptr;
        };
    }
};
