/*
 * Checks what happens around the menu's screens: when closing, loading or leaving for the title
 * writes the autosave, how dark the fade gets, and how a script's menu and the player's keep out
 * of each other's way. Gold serves as the marker for saves: a test sets an amount, lets the menu
 * act and looks for that amount. A second fixture plays in English and measures the texts of the
 * screens.
 */
#include "app/scene/UserSceneManager.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "menu/MenuFixture.h"
#include "platform/interface/Text.h"

namespace {

class MenuSceneTest : public MenuFixture {
protected:
    /// Reads the autosave over the running game.
    static int AutosavedGold() {
        // The false asks for loading. It replaces the data in memory, so a test can't count on its
        // own gold after this call.
        EXPECT_TRUE(Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
        return Save().User_GetGold();
    }
};

TEST_F(MenuSceneTest, AutosavesAtClosingOnlyAfterAChangeAndNeverForAScript) {
    // The case that saves has to be last: from then on the autosave holds 777, and a case that
    // expects no save would find that amount as well.
    const struct {
        bool m_by_script, m_changes, m_saves;
    } CASES[] = {{false, false, false}, {true, true, false}, {false, true, true}};
    for (const auto& [by_script, changes, saves] : CASES) {
        Save().User_SetGold(777);
        if (by_script) Game::Field().Menu_Proc_Init(true);
        if (by_script) m_play->WaitFor("the menu", [&] { return IsMenuOpen(); });
        Open();
        if (changes) Menu().SetAutoSaveEnable();
        Menu().FinishMenu();
        m_play->WaitUntilFree();
        EXPECT_EQ(AutosavedGold() == 777, saves) << by_script << changes;
    }
}

TEST_F(MenuSceneTest, LoadingTheAutosaveDoesNotOverwriteItFirst) {
    Save().User_SetGold(100);
    Save().Auto_All(true, true);
    Save().User_SetGold(777);
    // Marks a change, so that closing the menu would normally save the 777. Loading closes the
    // menu too, and must still bring back the 100.
    Menu().SetAutoSaveEnable();
    Tap("btn_system");
    LoadAutosave();
    EXPECT_EQ(Save().User_GetGold(), 100);
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 0);
}

TEST_F(MenuSceneTest, PagingFastDoesNotMakeTheScreenFlash) {
    constexpr int FRAMES_A_SECOND = 60, HARMLESS = 3;
    Open(eMenu::Status);
    const FadeManager& fade = *FadeManager::Instance();
    int dark_screens = 0;
    for (int frame = 0; frame < FRAMES_A_SECOND; ++frame) {
        // Turns the page in the first frame that allows it, which is the fastest that a player
        // could do.
        if (Menu().IsSettled()) Menu().ChangeMenu(Menu().GetState() == eMenu::Status ? eMenu::Item : eMenu::Status);
        const bool was_dark = fade.GetRange() == 1;
        m_play->Step();
        // Counts the moments at which the screen becomes fully dark, not the frames that it stays
        // so.
        if (!was_dark && fade.GetRange() == 1) ++dark_screens;
    }
    // Without this the test would also pass if no page were ever turned.
    EXPECT_GT(dark_screens, 1);
    EXPECT_LE(dark_screens, HARMLESS);
}

TEST_F(MenuSceneTest, LeavingFastTheFieldComesOutOfTheDark) {
    Open(eMenu::Status);
    Menu().ChangeMenu(eMenu::Top);
    // Settle would first let 20 steps go by and the fade with them; here the menu must be left at
    // the first possible moment.
    m_play->Until([&] { return Menu().IsSettled(); });
    Menu().FinishMenu();
    m_play->Until([&] { return !IsMenuOpen(); });
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 1);
}

TEST_F(MenuSceneTest, LeavingForTheTitleSavesFirst) {
    Save().User_SetGold(777);
    Open(eMenu::Item);
    Menu().RequestTitleBack();
    m_play->WaitFor("the title",
                    [] { return UserSceneManager::Instance()->GetNowOpenScene() == eUserSceneKind::Title; });
    m_play->Step(10);  // until its music has loaded
    EXPECT_EQ(AutosavedGold(), 777);
}

TEST_F(MenuSceneTest, ScriptOpensItsMenuOnlyAfterThePlayerHasClosedTheirs) {
    Open(eMenu::Status);
    m_play->StartScript("EV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_MENU_CLOSE_WAIT");
    m_play->Step(60);
    EXPECT_EQ(Menu().GetState(), eMenu::Status);
    // The first Cross goes back to the top menu, the second closes it and lets the script go on.
    Push(Key::Cross);
    Push(Key::Cross);
    m_play->WaitFor("the script's menu", [&] { return IsMenuOpen() && Menu().IsEvtMenu() && Menu().IsTopReady(); });
    Tap("btn_item");
    EXPECT_TRUE(m_play->Shows("tabs/tabs/4"));
}

TEST_F(MenuSceneTest, ScriptWaitsForAScreenAndClosesTheMenuUnderAQuestion) {
    constexpr int FLG_CLOSE_NOW = 900;
    m_play->StartScript(
        "EV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_MENU_INPUT_DISABLE\nEV_MENU_CHANGE_WAIT 6 0\nEV_EF_ON 900\n"
        "EV_WAIT_TIME 2\nEV_MENU_CLOSE\nEV_MENU_CLOSE_WAIT");
    m_play->WaitFor("the menu", [&] { return IsMenuOpen() && Menu().IsTopReady(); });
    Settle();
    // The script has disabled input, so this tap is refused, yet Circle still leads to the status
    // screen. Only the step from there to the armour fulfils the script's wait and lets it raise
    // flag 900.
    EXPECT_THROW(m_play->Tap("btn_status"), std::exception);
    Push(Key::Circle);
    EXPECT_FALSE(Game::Events().CheckFlg(FLG_CLOSE_NOW));
    Tap("equ/armour");
    EXPECT_TRUE(Game::Events().CheckFlg(FLG_CLOSE_NOW));
    const int armour = Save().Chr_Eqp_GetArmr(Sample::AKI);
    Tap("list/view/content/3");
    // Brings up a question that nobody answers. The script closes the menu beneath it, which must
    // not count as a yes: the armour stays the same.
    Push(Key::Circle);
    EXPECT_NE(Message(), "");

    m_play->WaitUntilFree();
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(Sample::AKI), armour);
    Open();
    // The script's ban on input must not outlast its menu.
    Tap("btn_item");
    EXPECT_EQ(Menu().GetState(), eMenu::Item);
}

/// Has its own start, to play in English in a 4:3 window.
class MenuLooksTest : public MenuFixture {
protected:
    // Calls Begin directly and not the inherited SetUp, which would start a first game for
    // nothing.
    void SetUp() override { Begin({.Window = {960, 720}, .Language = "en"}, Place()); }
    static GameOptions Place() {
        GameOptions game = WholeParty();
        game.Map = Sample::CAVE;
        game.Location = 0;
        game.Flags.push_back(Sample::FLG_LAMP_TAKEN);
        return game;
    }
    /// Saves a picture, and checks that no text is wider than its place.
    void Look(const std::string& name) {
        Picture("english_" + name);
        for (const Text* text : Menu().GetNowCanvas()->AllBelow<Text>(false)) {
            const float room = text->Place().Size().x;
            if (room <= 0) continue;  // a text without a width stands around its point
            // Allows an overhang of one text size: in a place 100 wide, a text of size 20 may
            // measure up to 120.
            EXPECT_LE(text->PreferredWidth(), room + static_cast<float>(text->Size())) << text->Owner().Path();
        }
    }
};

TEST_F(MenuLooksTest, EnglishTextsFitIntoANarrowWindow) {
    for (const int id : {8, 104, 105, 107, 202, 301}) Give(id);
    Save().Chr_SetEqp(Sample::AKI, 2, 2);
    Save().Chr_SetEqp(Sample::AKI, 3, 1);
    // Slot 4 takes the inventory record that Give returns, not the global id 422.
    Save().Chr_SetEqp(Sample::AKI, 4, Give(422));
    Open();
    Look("top");
    Tap("btn_item");
    Push(Key::R1);
    Push(Key::Up);
    Look("items");
    Push(Key::Cross);
    Tap("btn_status");
    Look("status");
    Push(Key::R1);
    Push(Key::Up);
    Look("skills");
    Push(Key::Cross);
    Push(Key::L1);
    Look("totals");
    Push(Key::Cross);
    Tap("equ/armour");
    Push(Key::Up);
    Look("equip");
}

}  // namespace
