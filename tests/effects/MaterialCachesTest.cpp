/*
 * Checks two stores of materials: ShaderBinderManager, which keeps one material for a shader id
 * and hands it out again, and MaterialManager, which returns fixed ones by number. A Ref turns
 * empty when its material is destroyed, and that is how the tests see what a clearing has taken.
 */
#include "effects/EffectFixture.h"
#include "effects/MaterialManager.h"
#include "effects/ShaderBinderManager.h"

namespace {

using namespace ShaderBinder;

class MaterialCachesTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        m_binder = Object::Create("manager").Add<ShaderBinderManager>();
    }
    Ref<ShaderBinderManager> m_binder;
};

TEST_F(MaterialCachesTest, OneMaterialForEachShader) {
    const Ref<Material> shadow = m_binder->GetMaterial(ShaderBinderID::CharaShadow);
    ASSERT_TRUE(shadow);
    EXPECT_EQ(shadow->UsedShader().Name(), "CharaShadow");
    EXPECT_EQ(m_binder->GetMaterial(ShaderBinderID::CharaShadow), shadow);
    // With true the caller gets a separate material instead of the shared one.
    EXPECT_NE(m_binder->GetMaterial(ShaderBinderID::CharaShadow, true), shadow);
    EXPECT_EQ(m_binder->GetMaterial(ShaderBinderID::PostGrayScale)->UsedShader().Name(), "PostGrayScale");
    // A number outside the ids gives an empty Ref, with the flag and without it.
    EXPECT_FALSE(m_binder->GetMaterial(6));
    EXPECT_FALSE(m_binder->GetMaterial(-1, true));
}

TEST_F(MaterialCachesTest, ClearingMayKeepTheBlur) {
    const Ref<Material> blur = m_binder->GetMaterial(ShaderBinderID::NoiseBlur_Vertical);
    const Ref<Material> shadow = m_binder->GetMaterial(ShaderBinderID::CharaShadow);
    const Ref<Material> dark = m_binder->GetMaterial(ShaderBinderID::PostDarkness);
    // True spares the blur, and the next request has to return that very object rather than a new
    // one. False takes it too.
    m_binder->AllMaterialDestroy(true);
    EXPECT_TRUE(blur);
    EXPECT_FALSE(shadow);
    EXPECT_FALSE(dark);
    EXPECT_EQ(m_binder->GetMaterial(ShaderBinderID::NoiseBlur_Vertical), blur);
    EXPECT_TRUE(m_binder->GetMaterial(ShaderBinderID::CharaShadow)) << "made anew";
    m_binder->AllMaterialDestroy(false);
    EXPECT_FALSE(blur);
}

TEST_F(MaterialCachesTest, FixedMaterialsByNumber) {
    const MaterialManager& materials = Object::Create("materials").Add<MaterialManager>();
    EXPECT_EQ(materials.GetMaterial(MaterialName::UIDefaultCustom)->Name, "UIDefaultCustom");
    EXPECT_EQ(materials.GetMaterial(MaterialName::UIDefaultCustomGray)->Name, "UIDefaultCustomGray");
    EXPECT_EQ(materials.GetMaterial(MaterialName::Tw_XmlAnimDefault)->Name, "Tw_XmlAnimDefault");
    EXPECT_FALSE(materials.GetMaterial(3));
}

}  // namespace
