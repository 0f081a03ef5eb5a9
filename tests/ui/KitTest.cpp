/*
 * Builds screens from the project's own templates, draws them in a window of 1920 x 1080 and works
 * them by finger, wheel and pad. SetUp replaces the fixture's canvas with a real screen and
 * mounted data, and Make turns a template into objects and checks that none of its references is
 * empty. The tests then alternate input frames with checks on the latched button events, the
 * positions of objects and the pixels themselves, and save pictures on the way.
 */
#include <gmock/gmock.h>

#include "TestPicture.h"
#include "app/base/Util.h"
#include "app/locale/LocaleManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/SampleTables.h"
#include "platform/Program.h"
#include "platform/asset/Project.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawFixture.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/ScrollBar.h"
#include "platform/interface/Slider.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIFixture.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/GridConnecter.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/Parent_BtnScroll.h"
#include "ui/list/ScrollCustom.h"

namespace {

/// Forty things to buy.
class KitList : public ScrollCustom {
public:
    int GetListLength() const override { return 40; }

protected:
    // Fills a cell for the entry it now stands for. Both numbers must follow the entry, since a
    // press reports SelectIndex: entry 2 shows a value of 500 and is reported as 2.
    void SetNodeUnique(int _index, Object& _node) override {
        Btn_Scroll& cell = *_node.Get<Btn_Scroll>();
        cell.m_self_p = cell.SelectIndex = _index;
        _node.Child("name")->Get<Text>()->Set(u"品物 " + Util::ToText(_index));
        _node.Child("value")->Get<Text>()->Set(Util::ConvSeparator_1000(_index * 250));
    }
    void SetNodeCreateLength(int) override { NodeCreateLengthSetup(GetListLength()); }
};
COMPONENT(KitList)

/// The fragments that screens are built from, as a player sees them.
class KitTest : public UIFixture {
protected:
    void SetUp() override {
        UIFixture::SetUp();
        m_canvas->DestroyNow();
        Device::Settings settings;
        settings.WindowSize = {1920, 1080};
        Device::Setup(settings);
        // A failed ASSERT in SetUp makes GoogleTest skip the test body, so no test runs without a
        // screen.
        ASSERT_TRUE(Screen::Open(settings.WindowSize, true, "test"));
        const std::filesystem::path source = DrawFixture::Source();
        Assets::Mount(source / "data");
        Assets::Mount(source / "data/builtin");
        Assets::Mount(source / "tests/ui/data");
        Project::Read();
        ASSERT_TRUE(Shader::AddAll());
        Screen::SetOverlay(Canvas::DrawOverlay);
    }
    void TearDown() override {
        // The objects go first, while the screen they are drawn on is still open.
        UIFixture::TearDown();
        Screen::Close();
    }
    static Object& Make(const std::string& path) {
        Object& made = Assets::Get<Template>(path)->Make();
        EXPECT_THAT(Template::EmptyReferences(made), testing::IsEmpty());
        return made;
    }
};

TEST_F(KitTest, ListOfTheKitAnswersFingerWheelAndPad) {
    Object& board = Make("kit");
    KitList& list = *board.GetBelow<KitList>();
    list.CreateList();
    list.Get<Parent_BtnScroll>()->Reset();
    for (int i = 0; i < 10; ++i) Frame(Pad());
    SavePicture("kit");
    EXPECT_LE(Screen::DrawCalls(), 20);
    // Made before the count is taken, because filling the list of controllers can allocate by
    // itself.
    const InputFrame pad = Pad();
    // One frame with this input goes ahead uncounted, so the counted one repeats a state that has
    // already settled.
    Frame(pad);
    const long before = AllocationCount::Allocations;
    Frame(pad);
    Screen::DrawFrame();
    EXPECT_EQ(AllocationCount::Allocations, before) << "a screen at rest needs no memory";

    const Vec2 place = list.GetAllScrollBtns()[2]->Owner().Place.World().xy();
    Touch(TouchPhase::Began, place);
    Touch(TouchPhase::Ended, place);
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, 2);

    InputFrame wheel;
    // Ten notches move the list by 500, so one notch is 50. The single notch the other way below
    // brings it back to 450.
    wheel.Wheel = -10;
    wheel.WheelPos = place;
    Frame(wheel);
    EXPECT_FLOAT_EQ(list.GetSelfRect().Anchored().y, 500);
    const Rect bar = board.GetBelow<ScrollBar>()->Get<UIRect>()->InWorld();
    wheel.Wheel = 1;
    // Eight units left of the bar, in the gap where neither the bar nor a cell need be under the
    // pointer.
    wheel.WheelPos = {bar.x - 8, bar.y + 8};
    Frame(wheel);
    EXPECT_FLOAT_EQ(list.GetSelfRect().Anchored().y, 450) << "between the list and its bar too";
    const Object& view = *list.Owner().Parent();
    const Vec2 edge{view.Get<UIRect>()->InWorld().Right() - 1, bar.y + 8};
    EXPECT_TRUE(PointerInput::HitFirst(edge).Target->IsBelow(view)) << "a tap on a cell's edge turns the page";

    GridConnecter grid;
    grid.Register(list.GetAllScrollBtns(), list.GetListLength(), 6, GridConnecter::eDir::Vert, 1,
                  GridConnecter::eMove::SameAxisLoop, GridConnecter::eMove::SameAxisLoop, list);
    for (int i = 0; i < 7; ++i) {
        // A press is one frame with the stick down and one with it at rest. Without the second
        // frame the stick would count as held rather than pressed again.
        InputFrame down = Pad();
        down.Axes[5] = 1;
        Frame(down);
        grid.KeyProc();
        Frame(Pad());
    }
    for (int i = 0; i < 10; ++i) Frame(Pad());
    // From the top of the list seven steps would end on 7. Ending on 13 means that the count began
    // at entry 6, with the list scrolled to 450.
    EXPECT_EQ(grid.GetBtnSelfP(), 13);
    SavePicture("kit_list");
}

TEST_F(KitTest, ButtonsShowTheirStateAndAnswerAHeldFinger) {
    Object& row = *Make("kit").Child("row");
    row.Child("dark")->Get<ButtonDarkState>()->ChangeState(ButtonDarkState::eState::Dark);
    Frame();
    // How much red there is in a row of pixels through a button's middle.
    const auto red_of = [&row](std::string_view path) {
        const std::vector<uint8_t> picture = Screen::ReadPicture();
        const Rect place = row.Child(path)->Get<UIRect>()->InWorld();
        // The interface counts y from the bottom and the picture has its top row first, so y is
        // turned round: a centre at y 100 is row 1079 - 100 = 979. Each pixel takes four bytes
        // with red first, hence the factor 4 when reading.
        const auto first =
            static_cast<size_t>((1079 - static_cast<int>(place.Center().y)) * 1920 + static_cast<int>(place.x));
        std::vector<int> reds;
        for (size_t x = 0; x < static_cast<size_t>(place.width); ++x) reds.push_back(picture[(first + x) * 4]);
        return reds;
    };
    // The darkest pixel in each row is the lettering; on the button that can't be used it must be
    // lighter by more than 40.
    EXPECT_GT(std::ranges::min(red_of("off")), std::ranges::min(red_of("usable")) + 40) << "its ink is pale";

    const std::vector<int> at_rest = red_of("counter/plus");
    const Vec2 plus = row.Child("counter/plus")->Get<UIRect>()->InWorld().Center();
    Touch(TouchPhase::Began, plus);
    int counted = 0;
    for (int i = 0; i < 60; ++i) {
        Touch(TouchPhase::Stationary, plus);
        // Adds one for a frame in which the plus button was reported. Resetting afterwards keeps a
        // report from being counted again in the next frame.
        counted += UIManager::Instance()->GetAllBtnEvt().m_uniq == eButtonUniqueType::Menu_Common_Plus_1;
        UIManager::Instance()->ResetBtnData();
    }
    EXPECT_GE(counted, 5);
    EXPECT_NE(red_of("counter/plus"), at_rest);
    SavePicture("kit_buttons");
    Touch(TouchPhase::Ended, plus);

    const Rect bar = row.Child("slider")->Get<UIRect>()->InWorld();
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        // A quarter of the way along gives 25, as the slider runs to 100.
        Touch(phase, {bar.x + bar.width / 4, bar.Top() + 30});
    }
    EXPECT_EQ(row.Child("slider")->Get<Slider>()->Value(), 25);
}

TEST_F(KitTest, PlayerNamesACharacter) {
    constexpr int LEADER = 1;
    // The template brings a UIManager of its own, so the fixture's must be gone before it is made.
    UIManager::Instance()->Owner().DestroyNow();
    Object::Create("language").Add<LocaleManager>();
    Object& managers = Make("templates/UIManager");
    managers.Persist();
    managers.Add<GamePadManager>();
    managers.Add<TouchManager>();
    managers.Add<SaveDataManager>();
    managers.Add<EventManager>();
    managers.Add<CharacterManager>();
    const TestFolder data;
    // The sample tables have to be written and their folder mounted before AllLoading looks for
    // them. The folder object lives to the end of the test.
    SampleTables::Write(data);
    Assets::Mount(data.Root());
    managers.Add<LoadDataManager>().AllLoading().RunToEnd();
    UIManager& ui = *managers.Get<UIManager>();
    // Runs up to the given number of frames and stops early once the dialog closes. The answer is
    // whether it is still open.
    const auto step = [&ui](const InputFrame& input, int frames = 1) {
        bool is_open = true;
        for (int i = 0; i < frames && is_open; ++i) {
            Frame(input);
            is_open = ui.InputField_InputProc();
        }
        return is_open;
    };
    // Presses for one frame, then lets go and gives the dialog up to 40 frames to react. A button
    // of -1 moves the stick alone. The y axis of the pad points down, so {0, -1} is sent as +1.
    const auto push = [&step](int button, Vec2 to = {}) {
        InputFrame input = Pad();
        input.Axes[4] = to.x;
        input.Axes[5] = -to.y;
        if (button >= 0) input.Buttons[static_cast<size_t>(button)] = true;
        step(input);
        return step(Pad(), 40);
    };
    const Text& name = *managers.Child("Canvas_InputField/window/InputField/label")->Get<Text>();

    ui.InputField_ProcStart(LEADER);
    const std::u16string usual = LoadDataManager::Instance()->Chr_GetName(LEADER);
    EXPECT_EQ(name.Get(), usual);
    push(0);  // the cursor begins on "edit"
    InputFrame typed = Pad();
    // The angle brackets are not allowed in a name, so one character is left of the three.
    typed.Typed = u"<ン>";
    step(typed, 1);
    step(Pad());
    SavePicture("name");
    EXPECT_TRUE(name.Get().starts_with(usual + u"ン")) << "with the caret behind it";
    // Moving down leaves the field, and the caret disappears from the label, so the name can be
    // compared exactly.
    push(-1, {0, -1});
    EXPECT_EQ(name.Get(), usual + u"ン");
    push(0);
    EXPECT_TRUE(ui.SysMes_IsEnabled());
    SavePicture("name_confirm");
    push(0);
    EXPECT_FALSE(ui.SysMes_IsEnabled()) << "the cursor begins on the second button, which goes back";
    // Asks for the confirmation again; the dialog itself stayed open when the first one was turned
    // down.
    EXPECT_TRUE(push(0));
    // One step sideways reaches the other button, which accepts the name and closes the dialog.
    push(-1, {1, 0});
    EXPECT_FALSE(push(0));
    EXPECT_FALSE(managers.Child("Canvas_InputField")->IsActive());
}

}  // namespace
