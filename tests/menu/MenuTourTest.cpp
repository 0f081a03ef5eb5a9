/*
 * Taps through the menu as a player would and checks after each step that the right screen is
 * current, that its canvas is sound and that the screens left behind are gone. OpenTop starts the
 * record of the way, Walk performs the steps, and CheckCanvases compares each screen with that
 * record and updates it. The last two tests watch windows and panels while a fade or a script
 * takes the menu away.
 */
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "menu/MenuFixture.h"
#include "platform/asset/Template.h"
#include "ui/UIManager.h"

namespace {

using enum eMenu;

/// A tap, and the screen that is current after it.
struct sStep {
    // Names what to tap; an empty string stands for going back. The screen may be the same as
    // before, when the tap only opens a panel or selects something.
    const char* m_button;
    eMenu m_screen;
    const char* m_picture = nullptr;
};

constexpr const char* BACK = "";  // stands for the back button of the current screen
constexpr const char *SOCKET = "sockets/socket_0", *CHANGE = "eqp_btn_change",
                     *ENFORCE = "eqp_sel_root/place/window/eqp_btn_enforce", *PIECE = "list_cvs/view/content/1",
                     *POPUP_ACTION = "unique_btns/action_0";

/// Walks through the menu by taps. Aki wears a quartz, and another one is in the bag.
class MenuTourTest : public MenuFixture {
protected:
    void SetUp() override {
        // Has to come first: Give and Save work on the game that it starts.
        MenuFixture::SetUp();
        Save().Chr_SetEqp(Sample::AKI, 4, Give(400));
        Give(403);
    }

    void Walk(std::initializer_list<sStep> steps) {
        for (const sStep& step : steps) {
            SCOPED_TRACE(testing::Message() << "step " << &step - steps.begin() << ", " << step.m_button);
            // The path starts at the current canvas, so the button of another screen can't be hit
            // by mistake.
            Tap(*step.m_button ? step.m_button : Menu().GetNowCanvas()->Path() + "/root/panel_back_btn/back_btn");
            // Settled does not mean bright: the picture needs a fade that is completely gone. A
            // failed ASSERT leaves only this Walk, and the test goes on with its next line.
            ASSERT_TRUE(m_play->Until([] { return FadeManager::Instance()->GetRange() == 0; }, 120));
            ASSERT_EQ(Menu().GetState(), step.m_screen);
            CheckCanvases();
            if (step.m_picture) Picture(std::string("tour_") + step.m_picture);
        }
    }

    /// A screen that the tour comes back to is the one that it left, and the screens above it are gone.
    void CheckCanvases() {
        const Ref<Object> now = Menu().GetNowCanvas();
        ASSERT_TRUE(now);
        EXPECT_THAT(Template::EmptyReferences(*now), testing::IsEmpty());
        // The way works as a stack. After Top, Status, Quartz, QuartzEquip a return to Quartz
        // finds its entry at index 2, expects the same canvas there and the one of QuartzEquip
        // gone, and then cuts the way back to three. A tap that stays on the screen finds the last
        // entry and cuts nothing.
        const auto known = std::ranges::find(m_way, Menu().GetState(), &sVisit::m_screen);
        if (known == m_way.end()) {
            m_way.push_back({Menu().GetState(), now});
        } else {
            EXPECT_EQ(known->m_canvas.Get(), now.Get());
            for (auto left = known + 1; left != m_way.end(); ++left) EXPECT_FALSE(left->m_canvas);
            m_way.erase(known + 1, m_way.end());
        }
        for (const sVisit& visit : m_way) EXPECT_EQ(visit.m_canvas->IsActive(), visit.m_canvas == now);
        EXPECT_TRUE(m_play->Shows("menu_camp_canvas/picture"));
    }

    void OpenTop() {
        Open();
        // Without this entry the first return to Top would be recorded as a new screen, and nobody
        // would notice if its canvas had been replaced.
        m_way = {{Top, Menu().GetNowCanvas()}};
    }

private:
    struct sVisit {
        eMenu m_screen;
        Ref<Object> m_canvas;
    };
    std::vector<sVisit> m_way;  // from the top menu to the current screen
};

TEST_F(MenuTourTest, EveryEntryLeadsToItsScreenAndBackToTheMenuAsItWasLeft) {
    OpenTop();
    Walk({{"btn_item", Item, "items"}, {BACK, Top}, {"btn_gacha", Gacha, "gacha"}, {BACK, Top}});
    Walk({{"btn_story", Story, "story"}, {BACK, Top}, {"btn_system", Top, "system"}});
    // eMenu:: is needed here because the fixture's own function Save hides the name that using
    // enum brings in. Loading uses the same screen.
    Walk({{"btn_save", eMenu::Save, "save"}, {"slots/slot_1", eMenu::Save}, {MESSAGE_YES, eMenu::Save}, {BACK, Top}});
    Walk({{"btn_load", eMenu::Save, "load"}, {BACK, Top}});
    Walk({{"btn_config", Config, "settings"}, {BACK, Top}, {"btn_album", Monster, "album"}, {BACK, Top}});
    // The first BACK leaves the help; the second only closes the system panel, so the menu stays
    // open and btn_save disappears.
    Walk({{"btn_help", Help, "help"}, {BACK, Top}, {BACK, Top}});
    EXPECT_FALSE(m_play->Shows("btn_save"));
    // Not a step for Walk: this closes the menu, and asking Menu() for its state afterwards would
    // open it again.
    Tap("menu_top_canvas/root/panel_back_btn/back_btn");
    m_play->WaitUntilFree();
    EXPECT_FALSE(m_play->Shows("menu_camp_canvas/picture"));

    // A second opening, by pad: up from the first entry is the last one.
    Open();
    for (const Key key : {Key::Up, Key::Circle, Key::Down, Key::Circle}) Push(key);
    EXPECT_THAT(TextOf(Menu().GetNowCanvas()->Path() + "/root/top_window/text"), testing::HasSubstr("ロード"));
}

TEST_F(MenuTourTest, QuartzScreensFromTheTopMenu) {
    OpenTop();
    Walk({{"btn_quartz", Top}, {"eqp_btn_eqp", Quartz, "quartz"}});
    Walk({{SOCKET, Quartz}, {CHANGE, QuartzEquip, "choose_quartz"}, {BACK, Quartz}});
    Walk({{ENFORCE, QuartzEnforce, "enforce"}, {BACK, Quartz}, {BACK, Top}});
    // This way leads to the same screen as eqp_btn_eqp, but to its list. Tapping a piece opens a
    // window without changing the screen, and the action in that window does.
    Walk({{"eqp_btn_enforce", Quartz, "quartz_list"}, {PIECE, Quartz}, {POPUP_ACTION, QuartzEnforce}});
    Walk({{BACK, Quartz}, {BACK, Top}});
}

TEST_F(MenuTourTest, ScreensAboveTheStatusScreenComeBackStepByStep) {
    OpenTop();
    Walk({{"btn_status", Status, "status"}, {"equ/armour", Eqp, "equip"}, {BACK, Status}});
    Walk({{"eqp_quartz_btn", Quartz}, {SOCKET, Quartz}, {CHANGE, QuartzEquip}, {BACK, Quartz}});
    Walk({{ENFORCE, QuartzEnforce}, {BACK, Quartz}});
    Walk({{SOCKET, Quartz}, {CHANGE, QuartzEquip}, {PIECE, QuartzEquip}, {PIECE, QuartzEquip}, {POPUP_ACTION, Quartz}});
    Walk({{BACK, Status}});
    EXPECT_EQ(TextOf("sts/AT/text_value_add"), "+6");  // the 5 of the fire quartz are gone

    // The status screen goes on with the member that the quartz screen showed last, and is on its own layer again.
    Walk({{"eqp_quartz_btn", Quartz}, {"chr_next", Quartz}, {BACK, Status}});
    Push(Key::Right);
    EXPECT_EQ(TextOf("sts_delta/name"), "カガリ");
    // The first cell of the list takes the armour off, which is stored as -1.
    Walk({{"equ/armour", Eqp}, {"list/view/content/0", Status}, {BACK, Top}});
    EXPECT_EQ(Save().Chr_Eqp_GetArmr(Sample::KAGARI), -1);
}

TEST_F(MenuTourTest, AnAnsweredWindowStaysUntilTheFadeHasHiddenTheScreenBehindIt) {
    const auto answer = [&](const char* button, const char* window) {
        // The fixture's own Tap would wait until the change is over, and the frames in question
        // would have passed unseen.
        m_play->Tap(button);
        // The window is checked before each step until the fade is complete, so a single frame
        // without it fails. The limit of 60 ends the loop if no fade comes.
        for (int frame = 0; FadeManager::Instance()->GetRange() < 1; ++frame) {
            ASSERT_LT(frame, 60);
            ASSERT_TRUE(m_play->Shows(window)) << "in frame " << frame;
            m_play->Step();
        }
        m_play->Step(10);
        EXPECT_FALSE(m_play->Shows(window));
    };
    OpenTop();
    for (const char* button : {"btn_quartz", "eqp_btn_enforce", PIECE}) Tap(button);
    answer(POPUP_ACTION, "quartz_delta_ctrl/window");
    // Makes up for the wait that answer leaves out, before Walk goes on.
    Settle();
    Walk({{BACK, Quartz}, {BACK, Top}, {BACK, Top}, {"btn_system", Top}, {"btn_config", Config}});
    for (const char* button : {"tabs/tabs/1", "title_back/btn"}) Tap(button);
    answer(MESSAGE_YES, "Canvas_SysMes/cvs_group/window/paper");
}

TEST_F(MenuTourTest, ScriptClosesTheMenuUnderTheQuartzPanels) {
    const struct {
        std::vector<const char*> m_taps;
        const char* m_panel;
    } CASES[] = {{{"eqp_btn_enforce", PIECE, "unique_btns/action_1"}, "quartz_delta_ctrl"},
                 {{"eqp_btn_enforce", "filter_btn"}, "filter_ctrl"},
                 {{"eqp_btn_enforce", "sort_btn"}, "sort_ctrl"},
                 {{"eqp_btn_eqp", SOCKET, CHANGE, "bonus_btn"}, "quartz_bonus_ctrl"}};
    for (const auto& [taps, panel] : CASES) {
        SCOPED_TRACE(panel);
        // The flag is cleared first because the round before has raised it; otherwise the script
        // would close the menu before the panel is open.
        m_play->StartScript(
            "EV_EF_OFF 900\nEV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_WAIT_FLG 900\nEV_MENU_CLOSE\nEV_MENU_CLOSE_WAIT");
        m_play->WaitFor("the menu", [&] { return IsMenuOpen() && Menu().IsTopReady(); });
        Tap("btn_quartz");
        for (const char* button : taps) Tap(button);
        ASSERT_TRUE(m_play->Shows(panel));
        Game::Events().ms_EV_EF_ON(900);
        m_play->WaitUntilFree();
        EXPECT_FALSE(m_play->Shows(panel));
        EXPECT_EQ(Message(), "");
    }
    // Closing the panels must not carry out what they offer: both quartzes from SetUp are still
    // there.
    EXPECT_EQ(Save().Item_CalcFillSpace(eItem_Type::Quartz, -1), 2);
}

}  // namespace
