#include "app/locale/LocaleManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/locale/LocaleRectTransform.h"
#include "app/locale/LocaleText.h"
#include "app/locale/LocaleTextNames.h"
#include "platform/device/Device.h"
#include "platform/interface/UIRect.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

namespace {

using enum eLocaleLanguage;

class LocaleManagerTest : public testing::Test {
protected:
    LocaleManagerTest() { m_locale.m_selfObject->m_languageEnables = {true, true}; }
    ~LocaleManagerTest() override { World::End(); }

    static void SetDevice(const char* language) {
        Device::Settings settings;
        settings.Language = language;
        Device::Setup(settings);
    }
    Object& m_root = Object::Create("managers");
    SaveDataManager& m_save = m_root.Add<SaveDataManager>();
    LocaleManager& m_locale = m_root.Add<LocaleManager>();
};

TEST_F(LocaleManagerTest, TheFirstStartAsksTheDevice) {
    const struct {
        const char* Device;
        bool Ask;
        eLocaleLanguage Default, InForce;
    } cases[] = {{"ja", true, EN, JP}, {"en", true, JP, EN},  {"zh-Hant", true, JP, EN},
                 {"fr", true, JP, EN}, {"ja", false, EN, EN}, {"ja", false, CN, EN}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.Device);
        SetDevice(one.Device);
        m_save.Share_AllInitialize();
        m_locale.m_selfObject->m_initPlayUseDeviceLanguage = one.Ask;
        m_locale.m_selfObject->m_defaultInitLanguage = one.Default;
        m_locale.Initialize();
        EXPECT_EQ(LocaleManager::m_now_language, one.InForce);
        EXPECT_FALSE(m_save.Sys_IsLocaleInit());
    }
}

TEST_F(LocaleManagerTest, AChoiceOfThePlayerWaitsForTheNextStart) {
    SetDevice("ja");
    m_save.Share_AllInitialize();
    m_locale.Initialize();
    m_locale.SetNextPlayLanguage(EN);
    EXPECT_EQ(LocaleManager::m_now_language, JP);

    m_save.Share_AllInitialize();
    ASSERT_TRUE(m_save.SaveLoadProc(false, SaveDataManager::FILE_SHARE));
    m_locale.Initialize();
    EXPECT_EQ(LocaleManager::m_now_language, EN);
    m_locale.Initialize();
    EXPECT_EQ(LocaleManager::m_now_language, EN);

    m_locale.m_selfObject->m_localeEnable = false;
    m_locale.Initialize();
    EXPECT_EQ(LocaleManager::m_now_language, JP);
    EXPECT_EQ(m_save.Sys_GetLocale(), static_cast<int>(EN));
}

TEST_F(LocaleManagerTest, PartsOfTheInterfaceFollow) {
    auto& text = Object::Create("text").Add<LocaleText>();
    text.m_textID = LocaleTextNames::TITLE_APP_QUIT_TEXT_ID;
    text.m_fontSizeID = 7;
    text.UpdateLocale(JP);
    const std::u16string japanese = text.Get();
    EXPECT_FALSE(japanese.empty());
    EXPECT_EQ(text.Size(), 30);
    text.UpdateLocale(EN);
    EXPECT_EQ(text.Get(), japanese);  // it has no English text, and nothing stays blank
    EXPECT_EQ(text.Size(), 28);

    auto& place = Object::Create("place").Add<LocaleRectTransform>();
    UIRect& rect = place.Owner().GetOrAdd<UIRect>();
    rect.SetSizeDelta({50, 60});
    place.m_size_h_id = 2;
    place.UpdateLocale(EN);
    EXPECT_EQ(rect.SizeDelta(), Vec2(50, 110));
    // Each side by an entry of its own, or both by that of the first
    place.m_size_w_id = 6;
    place.UpdateLocale();
    EXPECT_EQ(rect.SizeDelta(), Vec2(800, 110));
    place.UpdateLocale(JP);
    EXPECT_EQ(rect.SizeDelta(), Vec2(800, 0));
}

}  // namespace
