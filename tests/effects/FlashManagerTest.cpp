/*
 * Covers two layers of flashing: a FlashSetting that swings its colour between two ends as the
 * clock goes on, and a FlashManager that steps such settings and tints the pictures and buttons
 * entered under a type. The manager tests feed one very long step to bring the swings to an end
 * and then compare with the colours copied in SetUp.
 */
#include "effects/FlashManager.h"

#include "effects/EffectFixture.h"
#include "effects/FlashManagerObject.h"
#include "effects/ImageFlashEntry.h"
#include "platform/interface/Button.h"
#include "platform/interface/Image.h"

namespace {

constexpr float QUARTER = 0.25f;

TEST(FlashSetting, SwingsBetweenItsEnds) {
    FlashSetting setting;
    setting.MinColor = {0.2f, 0.2f, 0.2f, 1};
    setting.MaxColor = {1, 1, 1, 1};
    // One way takes 0.5 s, so a quarter second is half of it: 0.2 + 0.8 / 2 = 0.6. The 10 s finish
    // the way down to 0.2, and the next quarter climbs to 0.6 again.
    setting.ProcTime = 2 * QUARTER;
    setting.Initialize();
    EXPECT_EQ(setting.GetNowColor().r, 0.5f);
    std::string reds;
    for (const float seconds : {QUARTER, QUARTER, QUARTER, 10.0f, QUARTER}) {
        Clock::Advance(seconds);
        setting.FlashProc();
        reds += std::to_string(std::lround(setting.GetNowColor().r * 10)) + " ";
    }
    EXPECT_EQ(reds, "6 10 6 2 6 ") << "what is too much of a swing is dropped";
}

class FlashManagerTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        m_flash = Object::Create("manager").Add<FlashManager>();
        const auto settings = AssetObjectList::Take<FlashManagerObject>();
        ASSERT_GE(settings->SettingList.size(), 2u);
        m_default = settings->SettingList[0];
        m_fast = settings->SettingList[1];
    }
    static Image& MakeImage() { return Object::Create("image").Add<Image>(); }
    /// So long that every swing ends: all curves stand at their upper end.
    static void StepToTheTop() { Step(100); }

    Ref<FlashManager> m_flash;
    FlashSetting m_default, m_fast;
};

TEST_F(FlashManagerTest, PicturesKeepTheirFirstType) {
    Image &one = MakeImage(), &other = MakeImage(), &unknown = MakeImage();
    m_flash->AddImg(one, eFlashType::Fast);
    m_flash->AddImg(one, eFlashType::Default);
    m_flash->AddImg(other, eFlashType::Default);
    // A type without a setting has to leave the picture as it is.
    m_flash->AddImg(unknown, static_cast<eFlashType>(99));
    StepToTheTop();
    EXPECT_EQ(one.GetColor(), m_fast.MaxColor);
    EXPECT_EQ(other.GetColor(), m_default.MaxColor);
    EXPECT_EQ(unknown.GetColor(), Color());

    m_flash->ClearImg();
    m_flash->AddImg(other, eFlashType::Fast);
    // Tints at once, without a step, from the curve that still stands at its top.
    m_flash->SetImgColor(other);
    EXPECT_EQ(other.GetColor(), m_fast.MaxColor);
    other.Owner().DestroyNow();
    Step(0.1f);
    EXPECT_EQ(one.GetColor(), m_fast.MaxColor) << "nobody tints it any more";
}

TEST_F(FlashManagerTest, EntryComesAndGoesWithItsObject) {
    Image& image = MakeImage();
    auto& entry = image.Owner().Add<ImageFlashEntry>();
    // Setting this after Add is early enough, since the colour comes with the next step; 1 picks
    // the second setting of the list.
    entry.EntryFlashKind = 1;
    StepToTheTop();
    EXPECT_EQ(image.GetColor(), m_fast.MaxColor);
    image.Owner().RemoveNow(entry);
    image.SetColor({});
    Step(0.1f);
    EXPECT_EQ(image.GetColor(), Color());
    m_flash->Owner().DestroyNow();
    MakeImage().Owner().Add<ImageFlashEntry>();
    Step();  // without a manager nothing happens
}

TEST_F(FlashManagerTest, ButtonsRestWhileTheyTakeNoInput) {
    Image& image = MakeImage();
    Button& button = image.Owner().Add<Button>();
    m_flash->AddBtn(image.Owner(), eFlashType::Fast);
    StepToTheTop();
    EXPECT_EQ(image.GetColor(), m_fast.MaxColor);
    button.Interactable = false;
    Step(0.01f);
    EXPECT_EQ(image.GetColor(), m_fast.DefaultColor);
    button.Interactable = true;
    // The long step before this one ended at the top, so this one ends the swing down, hence
    // MinColor in spite of the helper's name.
    StepToTheTop();
    EXPECT_EQ(image.GetColor(), m_fast.MinColor);

    // A switched-off flash freezes the colour while the curve goes on, whereas a button that takes
    // no input gets DefaultColor.
    m_flash->SetBtnFlashEnable(button, false);
    StepToTheTop();
    EXPECT_EQ(image.GetColor(), m_fast.MinColor);
    // True leaves the last colour behind, false puts DefaultColor back.
    m_flash->RemoveBtn(button, true);
    EXPECT_EQ(image.GetColor(), m_fast.MinColor);
    m_flash->AddBtn(button, image, eFlashType::Fast);
    m_flash->RemoveBtn(button, false);
    EXPECT_EQ(image.GetColor(), m_fast.DefaultColor);
}

}  // namespace
