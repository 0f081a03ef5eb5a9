/*
 * Draws a small walled room with people, lights, weather and fades into a real picture, then
 * judges the result by the brightness of single points. The fixture opens the screen, adds the
 * managers and builds camera and room; tests add people and effects, run frames with Step and draw
 * before they read pixels. Further tests count allocations in steady frames and destroy the
 * objects in shuffled order. Some pictures are also saved for viewing.
 */
#include <algorithm>
#include <random>

#include "TestPicture.h"
#include "effects/EffectFixture.h"
#include "effects/FadeManager.h"
#include "effects/FlashManager.h"
#include "effects/ImageFlashEntry.h"
#include "effects/MaterialManager.h"
#include "effects/PostEffectLight.h"
#include "effects/PostEffectUtil.h"
#include "effects/ShaderBinderManager.h"
#include "effects/SpriteEffectManager.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/data/FieldTileMap.h"
#include "masterdata/MasterEnums.h"
#include "platform/Program.h"
#include "platform/asset/Project.h"
#include "platform/asset/Template.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/draw/Screen.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/spriteanim/SpriteAnim.h"

namespace {

using eCtrl = SpriteEffectManager::eCtrl;
using ShaderBinder::ShaderBinderManager;

constexpr int COLUMNS = 20, ROWS = 11;
// A Ref becomes empty when its object is destroyed, which the tests below use to ask whether the
// leader still exists.
Ref<Object> s_leader;

/// A walled room in a real picture, with the game's own people, effects, lights and fades.
class EffectSceneTest : public EffectFixture {
protected:
    static constexpr float WIDTH = 960, HEIGHT = 540, HALF_HEIGHT = 1.3714f;

    // The screen is opened before the base class sets up, so the shaders are added with a picture
    // to draw into. Layers can be set only once the project has been read, and the managers exist
    // before camera and room.
    void SetUp() override {
        Device::Settings settings;
        settings.WindowSize = {WIDTH, HEIGHT};
        Device::Setup(settings);
        ASSERT_TRUE(Screen::Open(settings.WindowSize, true, "test"));
        EffectFixture::SetUp();
        // The group name is also passed as a prefix, which is why sheets are asked for as
        // "XmlAnim_8/...".
        for (const char* group : {"Effects", "XmlAnim_4", "XmlAnim_8", "XmlAnim_Other"}) {
            ASSERT_TRUE(Assets::Mount(SourceFolder() / "data/groups" / group, group));
        }
        Project::Read();
        DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
        Screen::SetOverlay(Canvas::DrawOverlay);

        Object& managers = Object::Create("managers");
        managers.Add<MaterialManager>();
        managers.Add<ShaderBinderManager>();
        managers.Add<CharaLayerManager>();
        managers.Add<FlashManager>();
        m_fade = managers.Add<FadeManager>();
        m_effects = managers.Add<SpriteEffectManager>();
        m_light = managers.Add<PostEffectLight>();
        MakeCamera();
        MakeRoom();
    }
    // The reverse of the setup: objects and materials go while the screen is still open.
    void TearDown() override {
        EffectFixture::TearDown();
        Project::Clear();
        Screen::Close();
    }

    void MakeCamera() {
        Object& camera = Object::Create("camera");
        camera.Tag = "MainCamera";
        camera.Place.SetWorld(At(10, 5));
        m_camera = camera.Add<Camera>();
        m_camera->SetHalfHeight(HALF_HEIGHT);
    }
    static Vec2 At(int x, int y) { return Util_Game::ConvertGridToMapCoordinate(x, y); }
    // Walls are rows 0, 1 and 10, columns 0 and 19, and a stub in column 12 that ends at row 5, so
    // light and shadow have a corner to fall around.
    static bool IsWall(int x, int y) {
        return y < 2 || y == ROWS - 1 || x == 0 || x == COLUMNS - 1 || (x == 12 && y < 6);
    }

    static void MakeRoom() {
        // Two tiles: a floor of slabs, and a wall with a bright upper edge.
        constexpr int TILE = 24;
        std::vector<uint8_t> pixels;
        for (int y = 0; y < TILE; ++y) {
            for (int x = 0; x < 2 * TILE; ++x) {
                const bool wall = x >= TILE, joint = x % TILE == 0 || y == 0;
                // The wall is 190 in rows 0 to 3, 90 in rows 8 and 16, and 120 elsewhere; the
                // floor is 128 along its joints and 150 inside.
                const int tone = wall ? (y < 4 ? 190 : y % 8 == 0 ? 90 : 120) : joint ? 128 : 150;
                // Red, green and blue, slightly warm. The darkest tone is 90 - 24 = 66, so the
                // cast to a byte does not wrap.
                for (const int part : {tone, tone - 8, tone - 24}) pixels.push_back(static_cast<uint8_t>(part));
                pixels.push_back(255);
            }
        }
        auto tiles = std::make_shared<TileSet>(std::make_shared<Texture>(2 * TILE, TILE, pixels, false), TILE, TILE);
        // Tile 1 is the right half of the texture, the wall. IsWall gives 0 or 1, which serves
        // directly as the tile number when the layer is filled row by row.
        tiles->SetTile(1, TileColl::Wall);
        TileLayer floor;
        for (int y = 0; y < ROWS; ++y) {
            for (int x = 0; x < COLUMNS; ++x) floor.Tiles.push_back(IsWall(x, y));
        }
        Object& object = Object::Create("map");
        object.Tag = "Map/FieldTileMap";
        const auto data =
            std::make_shared<FieldTileMapSerializeData>(TileMapData{COLUMNS, ROWS, {floor}}, std::vector<int16_t>());
        object.Add<FieldTileMap>().LoadMap({tiles, data, nullptr});
    }

    static Object& AddPerson(const std::string& sheet, Vec2 at, int action) {
        Object& person = Object::Create(sheet);
        person.Place.SetWorld(at);
        auto& anim = person.Add<Tw_XmlAnim::Tw_XmlAnim_Ctrl>();
        const auto data = Assets::Get<Tw_XmlAnim::Tw_XmlAnim_Data>(sheet);
        EXPECT_TRUE(data) << sheet;
        anim.EntryData(data);
        anim.SetAnimationNumber(action, true);
        // Registered only after the animation has its data, because the entry takes the renderer
        // that the animation provides.
        CharaLayerManager::Instance()->EntryList(person, {}, anim.Mesh_GetRenderer());
        return person;
    }

    // Creation is answered through a callback in a later frame. The handle is captured by
    // reference, so the Step must run before this method returns; only then can the effect be
    // started.
    int AddEffect(std::string_view name, eCtrl ctrl, EffectOptions options) {
        int handle = -1;
        m_effects->ResCreate(*m_effects, [&handle](int made) { handle = made; }, ctrl, name, options);
        EXPECT_EQ(handle, -1) << "never inside the call";
        Step();
        EXPECT_GE(handle, 0) << name;
        m_effects->Play_Waiting(handle, ctrl);
        return handle;
    }

    /// The brightness of a point of the world, 0 to 255.
    int Brightness(Vec2 world) const {
        const Vec3 at = m_camera->WorldToScreen(world);
        const std::vector<uint8_t> picture = Screen::ReadPicture();
        // Screen y counts upwards and the picture's rows downwards, so y = 0 reads row 539. Pixels
        // have four bytes, and the multiplication by 4 comes after the cast so that the index is a
        // whole pixel.
        const auto first = static_cast<size_t>((HEIGHT - 1 - std::floor(at.y)) * WIDTH + std::floor(at.x)) * 4;
        return (picture[first] + picture[first + 1] + picture[first + 2]) / 3;
    }

    Ref<Camera> m_camera;
    Ref<FadeManager> m_fade;
    Ref<SpriteEffectManager> m_effects;
    Ref<PostEffectLight> m_light;
};

// Compares the same points with and without the darkness filter, once beside each light and once
// away from both, then moves the leader to the dark point.
TEST_F(EffectSceneTest, DarkRoomWithTwoLights) {
    s_leader = AddPerson("XmlAnim_8/chara_main_00", At(9, 6), 9);
    CharacterManager::Instance()->MainPlayer_Entry(s_leader->Add<MainPlayerController>());
    Object& other = AddPerson("XmlAnim_8/chara_main_02", At(13, 7), 0);
    Object& near_wall = AddPerson("XmlAnim_8/chara_main_03", At(11, 4), 6);
    AddPerson("XmlAnim_Other/other_roguelike", At(5, 3), 0);
    const char* const villagers[] = {"chara_npc_00", "chara_npc_01", "chara_npc_02", "chara_npc_03", "chara_mob_00"};
    for (int i = 0; i < 5; ++i) AddPerson("XmlAnim_4/" + std::string(villagers[i]), At(14 + i, 4), i % 4);
    // This light follows the player, so its own position is left at zero; the second one stays at
    // its grid cell. The leader has to be entered as main player for the first to have a target.
    m_light->Light_Add(0, 0, 0, 0.9f, eLight_Tracking::Player);
    m_light->Light_Add(1, 15, 8, 0.7f, eLight_Tracking::None);
    for (Object* person : {s_leader.Get(), &other, &near_wall}) m_light->Shadow_Add(*person);
    Step();
    SavePicture("light_off");
    // Taken before the filter is added. With a value of 140, the dark point must later fall below
    // 56 and the lit ones stay above 70.
    const int day = Brightness(At(3, 9));
    auto& filter = m_camera->Owner().Add<PostEffectUtil>();
    filter.m_mat = ShaderBinderManager::Instance()->GetMaterial(ShaderBinder::ShaderBinderID::PostDarkness);
    Step();
    SavePicture("light_on");
    EXPECT_LT(Brightness(At(3, 9)), day * 2 / 5);
    EXPECT_GT(Brightness(At(7, 7)), day / 2) << "beside the leader";
    EXPECT_GT(Brightness(At(16, 8)), day / 2) << "below the lamp";

    s_leader->Place.SetWorld(At(3, 9) + Vec2{0.3f, 0});
    Step();
    // Step runs the world but does not draw, so without this the reading would show the previous
    // picture.
    Screen::DrawFrame();
    EXPECT_GT(Brightness(At(3, 9)), day / 2) << "the light goes with the leader";
    filter.m_mat = ShaderBinderManager::Instance()->GetMaterial(ShaderBinder::ShaderBinderID::PostGrayScale);
    SavePicture("grey");
}

// Shows the actions of the battle sheet side by side at three moments, then the looping weather
// kinds one at a time, and finally asks for a sheet that does not exist.
TEST_F(EffectSceneTest, BattleEffectsAndWeather) {
    const auto sheet = Assets::Get<SpriteAnim>("Effects/battle_Control");
    ASSERT_TRUE(sheet);
    for (int action = 0; action < static_cast<int>(sheet->Actions.size()); ++action) {
        // Five to a row: action 7 stands in column 3 + 2 * 3 = 9 of the second row.
        const Vec2 at = At(3 + action % 5 * 3, action < 5 ? 5 : 8) + Vec2{0.1f, 0};
        const int handle =
            AddEffect("battle_Control", eCtrl::Map, {.Pos = at, .Scale = {0.01f, 0.01f, 1}, .Action = action});
        m_effects->SetSortingLayer(handle, eCtrl::Map, DrawEntry::LayerId("Map/Overlay"));
    }
    for (int i = 0; i < 3; ++i) {
        Step(0.12f);
        SavePicture("effects_" + std::to_string(i));
    }
    // Two frames of a whole second each, long enough for effects that do not loop to end and be
    // removed.
    Step(1, 2);
    EXPECT_FALSE(m_effects->GetViewList(0)) << "they have ended";
    for (const char* weather : {"wind_Control", "weather_dust_Control", "weather_spray_Control", "weather_fog_Control",
                                "weather_sandstorm_Control"}) {
        const int handle = AddEffect(
            weather, eCtrl::Map, {.Pos = m_camera->Owner().Place.World(), .Scale = {0.01f, 0.01f, 1}, .Loop = true});
        m_effects->SetSortingLayer(handle, eCtrl::Map, DrawEntry::LayerId("Map/Overlay"));
        Step(0.5f);
        SavePicture(weather);
        // Looping effects do not end by themselves, so each weather is cleared before the next is
        // drawn.
        m_effects->DataClear(eCtrl::Map);
    }
    bool failed = false;
    // Failure is reported through the same callback with -1. Without that answer a caller would
    // wait for ever.
    m_effects->ResCreate(*m_effects, [&](int made) { failed = made == -1; }, eCtrl::Map, "nothing", {});
    Step();
    EXPECT_TRUE(failed) << "whoever waits for it goes on";
}

// Keeps lights, shadows, the filter and a tracking effect busy in one scene and requires that
// steady frames take no new memory.
TEST_F(EffectSceneTest, RunsWithoutAllocating) {
    m_light->Light_Add(0, 10, 5, 2, eLight_Tracking::None);
    for (int i = 0; i < 4; ++i) m_light->Shadow_Add(AddPerson("XmlAnim_8/chara_main_00", At(3 + i * 3, 7), 8 + i));
    m_camera->Owner().Add<PostEffectUtil>().m_mat =
        ShaderBinderManager::Instance()->GetMaterial(ShaderBinder::ShaderBinderID::PostDarkness);
    const int wind = AddEffect("wind_Control", eCtrl::Map, {.Scale = {0.01f, 0.01f, 1}, .Loop = true});
    m_effects->TrakingSet(wind, eCtrl::Map, SpriteEffectManager::eTraking::Camera);
    long allocations = 0;
    for (int i = 0; i < 60; ++i) {  // the first frames enlarge lists that are kept
        const long before = AllocationCount::Allocations;
        // The camera moves a little in each frame, so what follows it has real work to do while
        // the count runs.
        m_camera->Owner().Place.SetWorld(At(10, 5) + Vec2{0.001f * static_cast<float>(i), 0});
        Step(1 / 60.0f);
        Screen::DrawFrame();
        // Only frames 50 to 59 count.
        if (i >= 50) allocations += AllocationCount::Allocations - before;
    }
    EXPECT_EQ(allocations, 0);
}

// Destroys camera, leader, effects and interface in a different order in each round and runs a
// frame after each, so a manager that held on to a destroyed object would use it here.
TEST_F(EffectSceneTest, EndsInAnyOrder) {
    using eTraking = SpriteEffectManager::eTraking;
    // The default seed gives the same numbers in each run, so a failing order can be repeated.
    std::minstd_rand random;
    for (int round = 0; round < 12; ++round) {
        // The previous round destroyed the camera along with the rest; only the managers and the
        // room are kept.
        if (!m_camera) MakeCamera();
        auto& filter = m_camera->Owner().Add<PostEffectUtil>();
        filter.m_mat = ShaderBinderManager::Instance()->GetMaterial(ShaderBinder::ShaderBinderID::PostDarkness);
        s_leader = AddPerson("XmlAnim_8/chara_main_00", At(9, 6), 9);
        CharacterManager::Instance()->MainPlayer_Entry(s_leader->Add<MainPlayerController>());
        std::vector<Ref<Object>> all{m_camera->Owner(), s_leader};
        m_light->Light_Reset();
        m_light->Light_Add(0, 0, 0, 0.9f, eLight_Tracking::Player);
        m_light->Light_Add(1, 0, 0, 0.9f, eLight_Tracking::Camera);
        m_light->Shadow_Add(*s_leader);
        for (const eTraking target : {eTraking::Player, eTraking::Camera}) {
            // Both effects are children of the leader but track different targets, so they can
            // lose parent and target separately. The delay means that some may be destroyed before
            // they begin.
            const int effect = AddEffect("wind_Control", eCtrl::Map, {.Parent = s_leader, .Delay = 0.02f});
            m_effects->TrakingSet(effect, eCtrl::Map, target);
            m_effects->EntryLayerManager(effect, eCtrl::Map, eLayerType::Default, 0, 0);
            all.emplace_back(m_effects->GetEffectObject(effect, eCtrl::Map));
        }
        Object& picture = Object::Create("picture", &Object::Create("canvas").Add<Canvas>().Owner());
        picture.Add<Image>();
        picture.Add<ImageFlashEntry>();
        all.insert(all.end(), {picture, *picture.Parent()});
        m_fade->FadeOut(0.05f);
        // Only in the last round, since earlier ones still need the managers afterwards.
        if (round == 11) all.emplace_back(m_effects->Owner());  // all managers

        std::ranges::shuffle(all, random);
        for (const Ref<Object>& one : all) {
            // An entry can already be empty, because destroying a canvas or the leader takes its
            // children along.
            if (one) one->DestroyNow();
            if (s_leader) s_leader->Place.SetWorld(At(9, 7));
            Step(1 / 60.0f);
            Screen::DrawFrame();
        }
        EXPECT_TRUE(!m_effects || m_effects->Play_EndCheck(0, eCtrl::Map));
    }
}

TEST_F(EffectSceneTest, FadeCoversTheScreen) {
    Step();
    Screen::DrawFrame();
    constexpr Color COLOR = FadeManager::NIGHT;
    // The mean of the three parts on the scale of 0 to 255, to match what Brightness returns.
    constexpr int NIGHT = static_cast<int>((COLOR.r + COLOR.g + COLOR.b) * 255 / 3);
    const int day = Brightness(At(9, 6));
    m_fade->FadeOut(0, nullptr, {}, 0, 0.5f);
    SavePicture("fade");
    // A half-strong fade lies midway: a day of 140 and a night of 20 would give 80. The tolerance
    // covers rounding. No Step is needed, since a fade of zero length applies at once.
    EXPECT_NEAR(Brightness(At(9, 6)), (day + NIGHT) / 2, 4);
    m_fade->FadeOut(0);
    Screen::DrawFrame();
    EXPECT_NEAR(Brightness(At(9, 6)), NIGHT, 2);
}

}  // namespace
