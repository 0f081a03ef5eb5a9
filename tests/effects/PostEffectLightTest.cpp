/*
 * Checks PostEffectLight through what it leaves behind: screen positions, ranges and a keyword for
 * the number of lights in the PostDarkness material, and the angle, stretch and length of the
 * shadows below an object. SetUp takes that material from the binder's store, so the tests read
 * the very values the effect writes. Changes to lights and places show after the next Step, which
 * is why one stands before nearly each check.
 */
#include "effects/PostEffectLight.h"

#include "effects/EffectFixture.h"
#include "effects/ShaderBinderManager.h"
#include "field/map/data/TestMap.h"
#include "masterdata/MasterEnums.h"
#include "platform/draw/Camera.h"
#include "platform/draw/SpriteRenderer.h"

namespace {

using ShaderBinder::ShaderBinderID::PostDarkness;

// With cells 0.24 wide this is 5 × 0.24 + 0.12 across and 6 × 0.24 down, the middle of the cell's
// lower edge.
constexpr Vec2 CELL_5_5{1.32f, -1.44f};  // where somebody in the cell (5, 5) stands

class PostEffectLightTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        Object& manager = Object::Create("manager");
        m_dark = manager.Add<ShaderBinder::ShaderBinderManager>().GetMaterial(PostDarkness);
        m_light = manager.Add<PostEffectLight>();
        Object& camera = Object::Create("camera");
        camera.Tag = "MainCamera";
        m_camera = camera.Add<Camera>();
    }
    void AddLights(int count) const {
        for (int i = 0; i < count; ++i) m_light->Light_Add(i, 5, 5, 2, eLight_Tracking::None);
    }
    /// The number of the keyword that is on; all of them when it isn't one.
    std::string Count() const {
        // A keyword left on from an earlier count would give something like "23" and fail the
        // comparison.
        std::string on;
        for (const char* n : {"1", "2", "3", "4", "5"}) {
            if (m_dark->Get<float>(ParamId("_COUNT_LIGHT_" + std::string(n))) > 0) on += n;
        }
        return on;
    }
    static std::vector<SpriteRenderer*> ShadowsOf(const Object& root) {
        // True takes in inactive objects, without which a hidden shadow couldn't be looked up.
        return root.Child("shadows")->AllBelow<SpriteRenderer>(true);
    }

    Ref<Material> m_dark;
    Ref<PostEffectLight> m_light;
    Ref<Camera> m_camera;
};

TEST_F(PostEffectLightTest, UpToFiveLights) {
    Step();
    EXPECT_EQ(Count(), "");
    AddLights(3);
    Step();
    EXPECT_EQ(Count(), "3");
    // The same numbers 0 to 2 add further lights here instead of replacing the first ones. Six are
    // asked for and five fit.
    AddLights(3);
    m_light->Light_SetRange(1, 7);
    // A number that no light has is ignored.
    m_light->Light_SetRange(99, 8);
    Step();
    EXPECT_EQ(Count(), "5");
    EXPECT_EQ(m_dark->Get<float>("_LightRange_2"), 7);
    EXPECT_EQ(m_dark->Get<float>("_LightRange_5"), 2);
    m_light->Light_Reset();
    Step();
    EXPECT_EQ(Count(), "");
}

TEST_F(PostEffectLightTest, TheNearestLampsShine) {
    AddLights(1);
    const auto lamp = [](float distance) { return CELL_5_5 + Vec2{distance, 0}; };
    // Sorted by their distance from the light in the cell they are 1, 2, 3, 4, 4.25 and 9. That
    // light takes the first place, so four lamps fit. The last of them gets a range of 1 instead
    // of 2, because the next one is just 0.25 farther away.
    m_light->Lamp_Set({lamp(9), lamp(-3), lamp(1), lamp(4.25f), lamp(2), lamp(4)}, 2);
    Step();
    EXPECT_EQ(Count(), "5");
    EXPECT_NEAR(m_dark->Get<Vec4>("_LightPos_2").x, m_camera->WorldToScreen(lamp(1)).x, 0.1f);
    EXPECT_EQ(m_dark->Get<float>("_LightRange_4"), 2);
    EXPECT_NEAR(m_dark->Get<float>("_LightRange_5"), 1, 1e-4f) << "the next one is hardly farther away";
    m_light->Lamp_Set({lamp(1)}, 2);
    Step();
    EXPECT_EQ(Count(), "2");
    EXPECT_EQ(m_dark->Get<float>("_LightRange_2"), 2);
    m_light->Light_Reset();
    Step();
    EXPECT_EQ(Count(), "");
}

TEST_F(PostEffectLightTest, LightsKeepTheirPlaceOnTheScreen) {
    AddLights(1);
    // For this kind the cell numbers count from the camera: 1 becomes 0.24 to its right, without
    // the half cell that a fixed light gets.
    m_light->Light_Add(7, 1, 0, 2, eLight_Tracking::Camera);
    const auto expect = [&](Vec2 fixed, Vec2 following) {
        Step();
        for (const auto& [parameter, world] : {std::pair{"_LightPos_1", fixed}, {"_LightPos_2", following}}) {
            const Vec4 written = m_dark->Get<Vec4>(parameter);
            const Vec3 screen = m_camera->WorldToScreen(world);
            EXPECT_NEAR(written.x, screen.x, 0.1f) << parameter;
            EXPECT_NEAR(written.y, screen.y, 0.1f) << parameter;
        }
    };
    expect(CELL_5_5, {0.24f, 0});
    m_camera->Owner().Place.SetWorld({1, 1});
    expect(CELL_5_5, {1.24f, 1});
    m_camera->SetHalfHeight(2);
    expect(CELL_5_5, {1.24f, 1});

    // After a battle there is another camera.
    m_camera->Owner().DestroyNow();
    // A step without a camera has to pass. The following light then stays at its last place, even
    // with a new camera there, until it is bound again and stands at 3 + 0.24.
    Step();
    Object& camera = Object::Create("camera");
    camera.Tag = "MainCamera";
    camera.Place.SetWorld({3, 0});
    m_camera = camera.Add<Camera>();
    expect(CELL_5_5, {1.24f, 1});
    m_light->Light_TrakingTargetBind();
    expect(CELL_5_5, {3.24f, 0});
}

TEST_F(PostEffectLightTest, ShadowsPointAwayFromTheLight) {
    AddLights(1);
    Object& root = Object::Create("somebody");
    m_light->Shadow_Add(root);
    const Ref<SpriteRenderer> shadow = ShadowsOf(root).at(0);
    EXPECT_EQ(shadow->Order(), -30100);
    // Stretch grows with the distance from the light: 1 gives 1.5 and 2 gives 2. The length stays
    // the same as long as no wall is near.
    const struct {
        Vec2 FromLight;
        float Angle, Stretch;
    } cases[] = {{{1, 0}, 0, 1.5f}, {{0, -1}, -90, 1.5f}, {{0, 2}, 90, 2}, {{-1, 0}, 180, 1.5f}};
    for (const auto& [from_light, angle, stretch] : cases) {
        // The shadow is measured from a point 0.12 above the object's place, so taking 0.12 off
        // puts that point exactly at from_light.
        root.Place.SetWorld(CELL_5_5 + from_light - Vec2{0, 0.12f});
        Step();
        // The remainder makes 180 and -180 count as the same angle.
        EXPECT_NEAR(std::remainder(shadow->Owner().Place.WorldAngle() - angle, 360.0f), 0, 0.1f) << angle;
        EXPECT_NEAR(shadow->Owner().Place.Scale().x, stretch, 1e-4f) << angle;
        EXPECT_NEAR(shadow->Own().Get<float>("_Length"), 0.27f, 1e-4f) << angle;
    }
}

TEST_F(PostEffectLightTest, WallsCutShadows) {
    AddLights(1);
    Object& root = Object::Create("somebody");
    root.Place.SetWorld(CELL_5_5 + Vec2{1, -0.12f});
    m_light->Shadow_Add(root);
    Transform& wall = AddTestMap({"####", "####", "####", "####"}).Owner().Place;
    // The wall begins 1.2001 from the light and the object stands at 1. The extra 0.0001 keeps the
    // point at 1.2 out of the wall in spite of rounding.
    wall.SetWorld(CELL_5_5 + Vec2{1.2001f, 0.48f});
    Step();
    Material& look = ShadowsOf(root).at(0)->Own();
    EXPECT_NEAR(look.Get<float>("_Length"), 0.12f, 1e-4f) << "two steps before the last free point";
    EXPECT_NEAR(look.Get<Vec4>("_FixedPos").x, CELL_5_5.x + 1.12f, 1e-4f);
    // Now the wall begins at 0.8 and the object stands at 1.1, inside it, which leaves no length.
    wall.SetWorld(CELL_5_5 + Vec2{0.8f, 0.48f});
    root.Place.SetWorld(CELL_5_5 + Vec2{1.1f, -0.12f});
    Step();
    EXPECT_EQ(look.Get<float>("_Length"), 0);
}

TEST_F(PostEffectLightTest, UnseenShadowsFollowLater) {
    m_light->Light_Add(0, 0, 0, 2, eLight_Tracking::Camera);
    Object& root = Object::Create("somebody");
    root.Place.SetWorld({1, -0.12f});
    m_light->Shadow_Add(root);
    const Transform& shadow = ShadowsOf(root).at(0)->Owner().Place;
    // The light hangs on the camera and the object stands at 1, so a light at 0 sends the shadow
    // to the right and one at 2 to the left. The sign is dropped because half a turn may come out
    // as -180.
    const auto angle_after = [&](float light_x) {
        m_camera->Owner().Place.SetWorld({light_x, 0});
        Step();
        return std::abs(shadow.WorldAngle());
    };
    EXPECT_NEAR(angle_after(0), 0, 0.1f);
    m_light->Shadow_SetHide(true);
    // The angle is left unchecked while the shadow is hidden; what counts is that the first step
    // after showing it catches up.
    angle_after(2);
    m_light->Shadow_SetHide(false);
    EXPECT_NEAR(angle_after(2), 180, 0.1f);
    m_light->Shadow_SetEnable(root, false);
    angle_after(0);
    m_light->Shadow_SetEnable(root, true);
    EXPECT_NEAR(angle_after(0), 0, 0.1f);
}

TEST_F(PostEffectLightTest, AsManyShadowsAsLights) {
    AddLights(3);
    Object &leader = Object::Create("leader"), &other = Object::Create("other");
    m_light->Shadow_Add(leader);
    m_light->Shadow_Add(other);
    const Ref<SpriteRenderer> first = ShadowsOf(leader).at(0);
    // With as many lights as before the renderers are kept. Had they been rebuilt, the Ref would
    // be empty.
    m_light->Shadow_Add(leader);
    EXPECT_EQ(ShadowsOf(leader).size(), 3u);
    EXPECT_TRUE(first) << "nothing has changed";
    other.DestroyNow();
    Step();

    // The next lit map has one light; the leader comes along.
    m_light->Light_Reset();
    m_light->Shadow_NullDestroy();
    AddLights(1);
    // Switched off while the three old shadows stand; the one that Shadow_Add puts in their place
    // has to take this over.
    m_light->Shadow_SetEnable(leader, false);
    m_light->Shadow_Add(leader);
    ASSERT_EQ(ShadowsOf(leader).size(), 1u);
    EXPECT_FALSE(ShadowsOf(leader)[0]->IsEnabled());
    m_light->Shadow_SetEnable(leader, true);
    EXPECT_TRUE(ShadowsOf(leader)[0]->IsEnabled());

    m_light->Shadow_SetHide(true);
    Step();
    // These are two separate switches: Shadow_SetEnable acts on the renderer, Shadow_SetHide on
    // its object. Showing again takes effect without a step.
    EXPECT_FALSE(ShadowsOf(leader)[0]->Owner().IsActive());
    m_light->Shadow_SetHide(false);
    EXPECT_TRUE(ShadowsOf(leader)[0]->Owner().IsActive());
    m_light->Shadow_AllDestroy();
    EXPECT_FALSE(leader.Child("shadows"));
    m_light->SetProcStop(true);
    Step();
}

}  // namespace
