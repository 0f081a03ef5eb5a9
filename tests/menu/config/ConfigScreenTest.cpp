/*
 * Changes settings through the config screen and checks them in three places: in the save data, in
 * the running game and after a restart. The fixture keeps its saves in a folder that outlives each
 * game, so Restart can end one game and begin another on the same files. OpenSettings leads to the
 * screen from the menu, and Choose brings a row into view before it taps. The last test does
 * without the fixture, because it starts from the title, where no game has been begun.
 */
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/LocaleManager.h"
#include "app/start/GameStart.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "platform/device/Device.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "play/Texts.h"
#include "ui/input/PadController.h"
#include "ui/list/ScrollRectCustom.h"

namespace {

using testing::HasSubstr;

class ConfigScreenTest : public MenuFixture {
protected:
    void SetUp() override { Begin({.Save = m_folder.Root()}); }
    // Members of this class are destroyed before those of its base, so without this the folder
    // would go while the game that saves into it still runs.
    void TearDown() override { m_play.reset(); }

    void OpenSettings() {
        Open();
        Tap("btn_system");
        Tap("btn_config");
    }
    /// Scrolls to a button of the game tab and taps it.
    void Choose(const std::string& path) {
        // The list is longer than its view, and a button outside the view can't be tapped.
        m_play->Get<ScrollRectCustom>("game_space/view").NodeShowPosMove_UseRect(m_play->Get<UIRect>(path));
        Tap(path);
    }
    void Restart() {
        // The old game has to end before Begin starts the next one on the same files.
        m_play.reset();
        Begin({.Save = m_folder.Root()});
    }

    TestFolder m_folder;
};

TEST_F(ConfigScreenTest, EveryRowStoresItsSettingAndAllSurviveARestart) {
    // Each check has to be false before its button is tapped and true afterwards, so a row must
    // choose something other than the default. The checks run once more together at the end, so
    // the rows must not undo each other. Muting the music, for example, has to leave its volume at
    // 0.6. The lambdas capture nothing, which lets them be stored as plain function pointers.
    const struct {
        std::string m_button;
        bool (*m_is_stored)();
    } CASES[] = {
        {"bgm/off", [] { return Save().Sys_IsBgmMute() && AudioManager::Instance()->BGM_IsMute(); }},
        {"bgm_volume/minus", [] { return std::abs(AudioManager::Instance()->BGM_GetVolume() - 0.6f) < 0.01f; }},
        {"se/off", [] { return Save().Sys_IsSeMute() && AudioManager::Instance()->SE_IsMute(); }},
        {"se_volume/plus", [] { return std::abs(AudioManager::Instance()->SE_GetVolume() - 0.8f) < 0.01f; }},
        {"move/stick", [] { return Save().Sys_GetMoveType() == eSys_Move::Pad; }},
        {"pad_type/fixed", [] { return Save().Sys_GetPadType() == eSys_Pad::Fixed; }},
        {"touch_type/hold", [] { return Save().Sys_GetTouchType() == eSys_Touch::Hold; }},
        {"talk_speed/fast", [] { return Save().Sys_GetTalkSpd() == 0; }},
        {"map_size/big", [] { return Save().Sys_GetMinimapSize() == eSys_MinimapSize::Big; }},
        {"map_alpha/plus", [] { return Save().Sys_GetMinmapAlpha() == 10; }},
        {"pad_size/huge", [] { return Save().Sys_GetPadSize() == eSys_PadSize::Big_Ex; }},
        {"pad_alpha/plus", [] { return Save().Sys_GetPadAlpha() == 10; }},
        {"low_mode/on", [] { return Save().Sys_IsLowMode(); }},
        {"tap_effect/off", [] { return !Save().Sys_IsTapEffectEnable(); }},
    };
    Picture("config_field_before");
    OpenSettings();
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
    Picture("config_game");
    for (const auto& [button, is_stored] : CASES) {
        EXPECT_FALSE(is_stored()) << button;
        Choose(button);
        EXPECT_TRUE(is_stored()) << button;
    }
    EXPECT_TRUE(m_play->Shows("tap_effect/off/chosen"));
    EXPECT_FALSE(m_play->Shows("tap_effect/on/chosen"));
    Picture("config_game_end");

    // The stick in the field is looked at after the menu has closed. "pad_alpha/plus" stored 10,
    // and the stick's alpha is then about 0.9, which is 1 - 10 / 100.
    m_play->CloseMenu();
    m_play->Step(30);
    EXPECT_NEAR(Game::Field().Pad()->SelfGroup->Alpha(), 0.9f, 0.02f);  // the fixed stick is always seen
    Picture("config_field_after");

    // A bare start, since Game would choose touch movement for itself.
    m_play.reset();
    Play restarted({.Save = m_folder.Root()});
    restarted.Step();
    for (const auto& [button, is_stored] : CASES) EXPECT_TRUE(is_stored()) << button;
}

TEST_F(ConfigScreenTest, LowLoadModeComesAndGoesWithoutLeavingTheMap) {
    // The second round starts from what the first one left, so the map has to start moving again
    // in the same running game.
    for (const bool is_low : {true, false}) {
        OpenSettings();
        Choose(is_low ? "low_mode/on" : "low_mode/off");
        m_play->CloseMenu();
        m_play->Step(60);
        EXPECT_EQ(FieldTileMap::Instance()->AnimStopped, is_low);
        Picture(is_low ? "config_field_low" : "config_field_full");
    }
}

TEST_F(ConfigScreenTest, TalkSpeedTouchKindAndTapEffectChangeTheField) {
    // The two cases differ in all three settings. With "hold" a short tap must not bring the
    // leader to the goal, while with "click" he walks there by himself.
    const struct {
        const char *m_speed, *m_touch, *m_effect;
        bool m_walks_on, m_shows_effect;
    } CASES[] = {{"talk_speed/fast", "touch_type/hold", "tap_effect/off", false, false},
                 {"talk_speed/slow", "touch_type/click", "tap_effect/on", true, true}};
    const Cell start = Game::LeaderCell(), goal = {start.x, start.y - 3};
    std::vector<double> talk_times;
    for (const auto& c : CASES) {
        SCOPED_TRACE(c.m_touch);
        OpenSettings();
        for (const char* button : {c.m_touch, c.m_speed, c.m_effect}) Choose(button);
        m_play->CloseMenu();

        // Puts the leader back, since the goal is measured from this cell and a step made in the
        // round before would spoil the check.
        m_play->PutLeader(start);
        m_play->Step(30);
        m_play->TapAt(Game::InWindow(goal));
        // The tap effect is looked for right after the touch, and the leader's position only after
        // another 60 frames, when he has had time for three cells.
        m_play->Step(2);
        EXPECT_EQ(m_play->Find("Canvas_Touch").AllBelow<Image>(false).size(), c.m_shows_effect ? 1u : 0u);
        m_play->Step(60);
        EXPECT_EQ(Game::LeaderCell() == goal, c.m_walks_on);

        const double before = Clock::Now();
        m_play->StartScript("EV_TALK 1 1 \"a\" \"" + std::string(30, 'a') + "%F\"");
        m_play->WaitUntilFree();
        talk_times.push_back(Clock::Now() - before);
    }
    // The times are in the order of the cases, so 1 is slow and 0 is fast. A gap of 0.5 over 30
    // letters is about 0.017 for each letter.
    EXPECT_GT(talk_times[1], talk_times[0] + 0.5);
}

TEST_F(ConfigScreenTest, ASwipeThatBeginsOnASliderScrollsTheListAndKeepsTheValue) {
    Save().Sys_SetBgmVolume(90);
    OpenSettings();
    // The finger moves 60 along the list but only 10 along the slider, so the list must take the
    // swipe. If the slider took it as well, the volume would not stay at 90.
    m_play->Drag("bgm_volume/slider", {10, 60}, 10);
    EXPECT_GT(m_play->Get<UIRect>("game_space/view/content").Anchored().y, 100);
    EXPECT_EQ(Save().Sys_GetBgmVolume(), 90);
}

TEST_F(ConfigScreenTest, SlidersFollowPadAndFingerAndStopAtTheirEnds) {
    // A press of the button changes the volume by 10, so from 95 it would reach 105 if it didn't
    // stop at 100.
    Save().Sys_SetBgmVolume(95);
    OpenSettings();
    // Right and Circle mute the music, which darkens the bar of the volume row. Down and Circle
    // then press the plus of that row, which must still work while muted.
    for (const Key key : {Key::Right, Key::Circle}) Push(key);
    EXPECT_LT(m_play->Get<Image>("bgm_volume/slider/Fill Area/Fill").GetColor().r, 0.6f);
    for (const Key key : {Key::Down, Key::Circle}) Push(key);
    EXPECT_EQ(TextOf("bgm_volume/volume"), "100%");
    Picture("config_muted");

    // The drag is long enough to reach the left end, and the minus after it must not lead below 0.
    m_play->Drag("bgm_volume/slider", {-300, 0}, 10);
    Tap("bgm_volume/minus");
    EXPECT_EQ(TextOf("bgm_volume/volume"), "0%");
    EXPECT_EQ(Save().Sys_GetBgmVolume(), 0);

    // Up from the first row is the last one. From there it isn't far to this one, which scrolls into view.
    for (const Key key : {Key::Up, Key::Up}) Push(key);
    const Object& rows = m_play->Find("game_space/view/content");
    // Goes up one row for each child, beginning at the last one. The name is what ends the loop,
    // so a row called "tap_effect" has to exist.
    for (int row = rows.ChildCount() - 1; rows.ChildAt(row)->Name != "tap_effect"; --row) Push(Key::Up);
    for (const Key key : {Key::Right, Key::Circle}) Push(key);
    EXPECT_FALSE(Save().Sys_IsTapEffectEnable());
    EXPECT_TRUE(m_play->Shows("tap_effect/off"));
    m_play->Drag("pad_size/caption", {0, -200}, 10);
    // Gives the list time to come to rest. Shows also tells whether a button is inside the view,
    // so the same call that was true above is false once the row has scrolled away.
    m_play->Step(60);
    EXPECT_FALSE(m_play->Shows("tap_effect/off"));
    Picture("config_game_middle");
}

TEST_F(ConfigScreenTest, LoadingTheAutosaveAfterwardsKeepsThatGameAndTheNewSetting) {
    Save().User_SetGold(100);
    Save().Auto_All(true, true);
    // 777 exists in memory only, while the autosave holds 100. Reading 100 later proves that the
    // autosave was really loaded.
    Save().User_SetGold(777);
    OpenSettings();
    Tap("bgm_volume/minus");
    Push(Key::Cross);
    LoadAutosave();
    EXPECT_EQ(Save().User_GetGold(), 100);
    // The default of 70 less one step of 10. The autosave was written before this change, so
    // loading it must not bring the old volume back.
    EXPECT_EQ(Save().Sys_GetBgmVolume(), 60);
    Restart();
    EXPECT_EQ(Save().Sys_GetBgmVolume(), 60);
}

TEST_F(ConfigScreenTest, OtherTabOpensOneMailAsksForTheLanguageAndLeadsToTheTitle) {
    // A phone, which has all the pages
    const std::pair<const char*, const char*> PAGES[] = {{"game.vesmor.eula2.ConsentActivity", "hasChoice"},
                                                         {"game.vesmor.sendmail.SendMail", "canWrite"},
                                                         {"vesmor.talwick.emberlake.TW_Util", "HasStore"}};
    for (const auto& [name, method] : PAGES) Bridge::SetAnswer(name, method, [](auto&) { return BridgeValue(true); });
    OpenSettings();
    Push(Key::R1);
    EXPECT_THAT(TextOf("version/btn/text"), testing::StartsWith("Version "));
    EXPECT_FALSE(m_play->Shows("lan_layout/cn"));
    Picture("config_other");

    // Counts all calls made so far, so a second mail shows as 2 and not as 1.
    const auto mails = [&] { return std::ranges::count(m_play->Calls(), "otoiawase", &BridgeCall::Method); };
    Tap("mail/btn");
    Tap("mail/btn");
    EXPECT_EQ(mails(), 1);
    // The button ignores a second tap that follows at once. After this pause it must answer again.
    m_play->Step(60);
    Tap("mail/btn");
    EXPECT_EQ(mails(), 2);

    Tap("eula/btn");
    EXPECT_EQ(m_play->Calls().back().Method, "showchoiceDialogView");
    Tap("review/btn");
    EXPECT_EQ(Device::LastAddress(), ConstantName::STORE_ADDRESS);

    Tap("lan_layout/en");
    EXPECT_THAT(Message(), HasSubstr("英語に変更"));
    Picture("config_language");
    EXPECT_TRUE(m_play->Shows("lan_layout/jp/chosen"));
    Tap(MESSAGE_YES);
    // The answer moves the mark at once, but the running game stays in Japanese. English is in
    // force only after the restart below.
    EXPECT_EQ(LocaleManager::m_now_language, eLocaleLanguage::JP);
    EXPECT_TRUE(m_play->Shows("lan_layout/en/chosen") && !m_play->Shows("lan_layout/jp/chosen"));

    // The question starts on its cancelling button.
    for (const Key key : {Key::Up, Key::Circle, Key::Circle}) Push(key);
    EXPECT_EQ(Menu().GetState(), eMenu::Config);
    Push(Key::Circle);
    EXPECT_THAT(Message(), HasSubstr("タイトル画面に戻りますか"));
    m_play->Tap(MESSAGE_YES);
    m_play->WaitFor("the title", [&] { return m_play->Shows("main/touch"); });

    Restart();
    EXPECT_EQ(LocaleManager::m_now_language, eLocaleLanguage::EN);
    OpenSettings();
    Tap("tabs/tabs/1");
    Picture("config_other_english");
    for (const char* row : {"eula", "mail", "review"}) EXPECT_FALSE(m_play->Shows(row)) << "a desktop has no " << row;
}

TEST(ConfigOnTitle, ASettingSurvivesARestartWithoutAnyGame) {
    const TestFolder folder;
    // An ASSERT leaves only the function it stands in, so a title that never appears ends this
    // lambda and not the whole test.
    const auto open_settings = [](Play& play) {
        ASSERT_TRUE(play.Until([&] { return play.Shows("main/touch"); }));
        play.Step(40);  // touches before are ignored
        play.TapAt({480, 300});
        play.Step(60);
        play.Tap("btns/option");
        play.Step(30);
    };
    {
        Play play({.Save = folder.Root()});
        // The first start in an empty folder asks a question that has to be answered before the
        // title. The later starts in the same folder go straight to the title.
        ASSERT_TRUE(play.Until([&] { return play.Shows("check/window/yes"); }));
        play.Step(10);
        play.Tap("check/window/yes");
        open_settings(play);
        for (const char* button : {"bgm_volume/minus", "tabs/tabs/1"}) {
            play.Tap(button);
            play.Step(30);
        }
        EXPECT_FALSE(play.Shows("content/title_back"));
        play.Picture("build/pictures/menu_config_title.png");
        play.Back();
        play.Step(30);
        EXPECT_TRUE(play.Shows("btns/option"));
        EXPECT_FALSE(play.Shows("Canvas_SysMes/cvs_group/window"));  // the key doesn't also ask to quit

        play.Tap("btns/option");
        play.Step(30);
        EXPECT_EQ(TextOf("bgm_volume/volume"), "60%");
    }
    // The volume is read before the local game is destroyed on return, so each call is a complete
    // start and end of the program.
    const auto volume_after_restart = [&] {
        Play play({.Save = folder.Root()});
        play.Step();
        return AudioManager::Instance()->BGM_GetVolume();
    };
    EXPECT_FLOAT_EQ(volume_after_restart(), 0.6f);
    {
        // This time nothing closes the settings before the window does. The volume goes from 60 to
        // 50 and has to be written all the same.
        Play play({.Save = folder.Root()});
        open_settings(play);
        play.Tap("bgm_volume/minus");
        play.Step(30);
        EXPECT_EQ(CloseGame(), Closing::Ready);
    }
    EXPECT_FLOAT_EQ(volume_after_restart(), 0.5f) << "the window was closed over the settings";
}

}  // namespace
