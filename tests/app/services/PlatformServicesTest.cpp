/*
 * Checks the services around the game, mostly by the calls that they send over the platform
 * bridge. A test sets the answers that the bridge gives, drives a service and then compares its
 * return values or the recorded calls, written as one line of text. Covered are the cadence of
 * adverts and the waiting for them, the news banner, the agreement, mail and toast, and the
 * request for a review. What is on the screen is only simulated, by flags and prepared answers.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/base/ConstantName.h"
#include "app/services/AdvertManager.h"
#include "app/services/DesktopServices.h"
#include "app/services/Review.h"
#include "app/services/VesmorEula.h"
#include "app/services/VesmorNews.h"
#include "app/services/VesmorOtoiawase.h"
#include "platform/device/Device.h"
#include "platform/object/Utf.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

namespace {

/// The calls since the last time, "Class.method(arguments)" without the class's package.
std::string Calls() {
    std::string text;
    for (const BridgeCall& call : Bridge::Calls()) {
        // "a.b.C" becomes "C"; without a dot rfind gives npos, and npos + 1 is 0, so the whole
        // name stays.
        text += call.Class.substr(call.Class.rfind('.') + 1) + "." + call.Method + "(";
        for (const BridgeValue& value : call.Arguments) {
            if (std::holds_alternative<BridgeObject>(value)) text += "object ";
            if (const bool* flag = std::get_if<bool>(&value)) text += *flag ? "true " : "false ";
            if (const int64_t* number = std::get_if<int64_t>(&value)) text += std::to_string(*number) + " ";
            if (const auto* name = std::get_if<std::u16string>(&value)) text += "'" + Utf8(*name) + "' ";
        }
        text += ") ";
    }
    return text;
}

class AdvertManagerTest : public testing::Test {
protected:
    static constexpr char NETWORK[] = "game.vesmor.vesmoradvert.vesmorAdvertInterstitial";
    static constexpr char HOUSE[] = "game.vesmor.vesmorad.vesmorAd";

    void SetUp() override {
        // The answers read the fixture's flags at the time of each call, so a test changes the
        // state by setting a flag. Showing the house advert sets m_showing itself, and it stays
        // set until the test clears it.
        Bridge::SetAnswer(NETWORK, "isAdload", [this](const BridgeValues&) { return BridgeValue(m_loaded); });
        Bridge::SetAnswer(HOUSE, "isshowing", [this](const BridgeValues&) { return BridgeValue(m_showing); });
        Bridge::SetAnswer(HOUSE, "show", [this](const BridgeValues&) { return m_showing = true; });
        SetOnline(true);
        m_adverts = Object::Create("adverts").Add<AdvertManager>();
        World::RunStarts();
    }
    void TearDown() override { World::End(); }
    static void SetOnline(bool online) {
        Device::Settings settings;
        settings.Online = online;
        Device::Setup(settings);
    }

    Ref<AdvertManager> m_adverts;
    bool m_loaded = true, m_showing = false;
};

TEST_F(AdvertManagerTest, EachMomentHasItsCadence) {
    std::string maps, saves, results;
    // The three moments take turns within each round, so the patterns also show that they keep
    // separate counts: maps fire on calls 6 and 12, results on 4, 8 and 12, saves on each one.
    for (int i = 0; i < 12; ++i) {
        maps += m_adverts->Advert_View_MapLoad() ? '!' : '.';
        saves += m_adverts->Advert_View_Save() ? '!' : '.';
        results += m_adverts->Advert_View_Result() ? '!' : '.';
    }
    EXPECT_EQ(maps, ".....!.....!");
    EXPECT_EQ(saves, "!!!!!!!!!!!!");
    EXPECT_EQ(results, "...!...!...!");
    EXPECT_FALSE(m_adverts->Check_Advert_ViewFlag()) << "nobody waits for the network's adverts";
}

TEST_F(AdvertManagerTest, TheHouseAdvertStandsInAndIsWaitedFor) {
    // Offline the house advert is used, although isAdload would still answer true.
    SetOnline(false);
    EXPECT_TRUE(m_adverts->Advert_View_Save());
    EXPECT_TRUE(m_adverts->Check_Advert_ViewFlag());
    m_showing = false;
    EXPECT_TRUE(m_adverts->Check_Advert_ViewFlag()) << "once more after it has closed";
    EXPECT_FALSE(m_adverts->Check_Advert_ViewFlag());

    m_showing = true;
    EXPECT_FALSE(m_adverts->Advert_View_Save()) << "one is on the screen already";
    EXPECT_FALSE(m_adverts->Advert_View_BackToTitle());
    m_showing = false;
    EXPECT_TRUE(m_adverts->Advert_View_BackToTitle());
    EXPECT_TRUE(m_adverts->Check_Advert_ViewFlag());
}

class PlatformServicesTest : public testing::Test {
protected:
    void TearDown() override { World::End(); }
};

TEST_F(PlatformServicesTest, TheNewsBannerIsOnlyToldWhatChanges) {
    Device::Settings settings;
    settings.WindowSize = {1280, 720};
    Device::Setup(settings);
    VesmorNews& news = Object::Create("news").Add<VesmorNews>();
    news.Show(true);
    EXPECT_EQ(Calls(), "") << "there is no banner yet";
    // The second Create makes no second banner, Hide on a hidden banner sends nothing, and the
    // second Show changes nothing, so three calls remain.
    news.Create(u"ja");
    news.Create(u"ja");
    news.Hide();
    news.Show(true);
    news.Show(true);
    EXPECT_EQ(Calls(),
              "vesmorAdvPop.<new>(object 'ja' ) vesmorAdvPop.setOpenFlag(true ) vesmorAdvPop.adv_view(75 545 ) ");

    // Reset acts only when reOpenFlag answers true: it then hides the banner, sets the open flag
    // to false and shows it again.
    EXPECT_FALSE(news.Reset());
    Bridge::SetAnswer("game.vesmor.newsview.vesmorAdvPop", "reOpenFlag", [](auto&) { return BridgeValue(true); });
    EXPECT_TRUE(news.Reset());
    EXPECT_THAT(Calls(), testing::EndsWith("reOpenFlag() vesmorAdvPop.adv_view_off() vesmorAdvPop.setOpenFlag(false ) "
                                           "vesmorAdvPop.adv_view(75 545 ) "));
    World::TellPause(true);
    EXPECT_THAT(Calls(), testing::EndsWith("adv_view_off() "));
}

TEST_F(PlatformServicesTest, AgreementMailAndToast) {
    VesmorEula& agreement = Object::Create("agreement").Add<VesmorEula>();
    // Without an agreement there is nothing to confirm, so no call goes out, and CheckProcCancel
    // answers true at once.
    agreement.UpCheckOK();
    EXPECT_TRUE(agreement.CheckProcCancel());
    agreement.Create();
    agreement.Create();
    agreement.UpCheckOK();
    VesmorEula::ShowPrivacy();
    VesmorOtoiawase::Otoiawase();
    EXPECT_EQ(Calls(),
              "vesmorEulaClass.<new>(object ) vesmorEulaClass.EulaUpCheckOK() "
              "ConsentActivity.showchoiceDialogView(object ) SendMail.otoiawase(object 'emberlake' '' ) ");

    // From here on the desktop itself answers the bridge, so the toast arrives in Device.
    DesktopServices::Register();
    Bridge::CallStatic("vesmor.talwick.emberlake.TW_Util", "ShowToast", {Bridge::Activity(), u"saved"});
    EXPECT_EQ(Device::ToastText(), u"saved");
}

TEST_F(PlatformServicesTest, AReviewIsAskedForUntilThePlayerGaveOne) {
    Device::Settings settings;
    // No browser opens, but Device still keeps the address for the check below.
    settings.OpensAddresses = false;
    Device::Setup(settings);
    Object::Create("save").Add<SaveDataManager>();
    EXPECT_FALSE(Review::CheckCanReviewEvent()) << "a desktop has no store";
    Bridge::SetAnswer("vesmor.talwick.emberlake.TW_Util", "HasStore", [](auto&) { return BridgeValue(true); });
    Review::RequestReview(true, false);
    EXPECT_EQ(Device::LastAddress(), ConstantName::STORE_ADDRESS);
    EXPECT_TRUE(Review::CheckCanReviewEvent());
    // Opening the store alone did not end the requests; this second call does, and a save file has
    // to exist afterwards.
    Review::RequestReview(false, true);
    EXPECT_FALSE(Review::CheckCanReviewEvent());
    EXPECT_TRUE(SaveDataManager::IsSaveDataExists(SaveDataManager::FILE_AUTO));
}

}  // namespace
