/*
 * Checks what interface elements hear of touches, synthetic presses and the wheel. Test components
 * write each call into one shared list, and the tests compare that list with the expected order. A
 * stroke runs as real frames, from touch through hit search to handler, while the direct calls of
 * PointerInput skip the search. The last part follows a scroll view over many frames and compares
 * its place with calculated values.
 */
#include "platform/interface/PointerInput.h"

#include "InterfaceFixture.h"
#include "platform/interface/Button.h"
#include "platform/interface/ScrollView.h"

namespace {

using Lines = std::vector<std::string>;
// Shared by all the tests, so it has to be cleared before a sequence that is compared as a whole.
Lines s_calls;

class Heard : public Button {
protected:
    void Pressed(PointerEvent&) override { s_calls.push_back(Owner().Name + " down"); }
    void Released(PointerEvent&) override { s_calls.push_back(Owner().Name + " up"); }
    void Clicked(PointerEvent&) override { s_calls.push_back(Owner().Name + " click"); }
};

class Dragged : public Component, public IDrag {
public:
    void OnMayDrag(PointerEvent&) override {
        // Names what is selected at the moment the list is asked about a drag. "may drag low" thus
        // shows that the press has already selected the cell.
        const Ref<Object> selected = PointerInput::Selected();
        s_calls.push_back("may drag " + (selected ? selected->Name : "nothing"));
    }
    void OnBeginDrag(PointerEvent&) override { s_calls.push_back("begin"); }
    // Leaves no line, or the number of moves would show in the expected lists.
    void OnDrag(PointerEvent&) override {}
    void OnEndDrag(PointerEvent&) override { s_calls.push_back("end"); }
};

/// A list with two cells, one above the other, in the lower left corner, and a button beside it.
class PointerInputTest : public InterfaceFixture {
protected:
    void SetUp() override {
        InterfaceFixture::SetUp();
        m_list = Add(*m_canvas, "list", {0, 0, 200, 200});
        // Only the list handles drags. A drag that starts on a cell therefore has to find its way
        // up to the parent, while the button beside it has no such parent.
        m_list->Add<Dragged>();
        m_list->Add<Image>();
        m_low = AddButton(*m_list, "low", {0, 0, 200, 100});
        m_high = AddButton(*m_list, "high", {0, 100, 200, 100});
        m_button = AddButton(*m_canvas, "button", {300, 0, 100, 100});
        s_calls.clear();
    }
    static Object& AddButton(Object& parent, std::string_view name, const Rect& place) {
        Object& made = Add(parent, name, place);
        made.Add<Image>();
        made.Add<Heard>();
        return made;
    }
    /// Down, a way in three steps, up.
    static Lines Stroke(Vec2 from, Vec2 to) {
        s_calls.clear();
        Touch(TouchPhase::Began, from);
        if (from != to) {
            // The last part is 1, so the finger has arrived before it is lifted. A tap skips the
            // moves altogether.
            for (float part : {0.3f, 0.6f, 1.0f}) Touch(TouchPhase::Moved, Lerp(from, to, {part, part}));
        }
        Touch(TouchPhase::Ended, to);
        return s_calls;
    }
    Ref<Object> m_list, m_low, m_high, m_button;
};

TEST_F(PointerInputTest, StrokesAndWhatIsHeardOfThem) {
    struct Case {
        const char* Name;
        Vec2 From, To;
        Lines Calls;
    };
    // A drag begins somewhere between 4 and 40 pixels. From then on the cell is released without a
    // click, and its "up" comes before the list's "begin". On the lone button, 40 pixels are still
    // a click, since nothing above it takes drags; lifted at x 600, outside its 300 to 400, it
    // hears "up" only.
    const Case cases[] = {
        {"tap", {350, 50}, {350, 50}, {"button down", "button up", "button click"}},
        {"leave and come back within the element", {350, 50}, {390, 50}, {"button down", "button up", "button click"}},
        {"release elsewhere", {350, 50}, {600, 50}, {"button down", "button up"}},
        {"tap on a cell", {50, 50}, {50, 50}, {"low down", "may drag low", "low up", "low click"}},
        {"4 pixels on a cell", {50, 50}, {50, 54}, {"low down", "may drag low", "low up", "low click"}},
        {"40 pixels on a cell", {50, 50}, {50, 90}, {"low down", "may drag low", "low up", "begin", "end"}},
        {"onto the next cell", {50, 50}, {50, 150}, {"low down", "may drag low", "low up", "begin", "end"}},
        {"on nothing", {700, 300}, {750, 300}, {}},
    };
    for (const Case& one : cases) EXPECT_EQ(Stroke(one.From, one.To), one.Calls) << one.Name;
}

TEST_F(PointerInputTest, WhatIsHit) {
    const Lines button{"button down", "button up", "button click"}, nothing;
    const auto tap = [] { return Stroke({350, 50}, {350, 50}); };

    // Covers the button and comes later in the canvas, so it lies above. Each step below undoes
    // the one before it, so that one reason at a time decides.
    Object& cover = Add(*m_canvas, "cover", {250, 0, 300, 300});
    auto& image = cover.Add<Image>();
    // Invisible is not untouchable: an image without any opacity still stops the pointer.
    image.SetColor({1, 1, 1, 0});
    EXPECT_EQ(tap(), nothing) << "covered by something transparent";
    image.TakesPointer = false;
    EXPECT_EQ(tap(), button) << "decoration";
    image.TakesPointer = true;
    auto& group = cover.Add<CanvasGroup>();
    group.BlocksPointer = false;
    EXPECT_EQ(tap(), button) << "in a group that lets the pointer through";
    group.BlocksPointer = true;
    cover.Place.SetScale(0);
    EXPECT_EQ(tap(), button) << "scaled to nothing";
    cover.Place.SetScale(1);
    cover.SetFirst();
    EXPECT_EQ(tap(), button) << "below";
    cover.SetLast();
    cover.SetActive(false);
    EXPECT_EQ(tap(), button) << "switched off";

    Object& frame = Add(*m_canvas, "frame", {300, 0, 40, 100});
    auto& mask = frame.Add<RectMask>();
    // Keep::World leaves the button at 300 to 400 on the window although its parent changes. The
    // mask ends at 340, so the tap at 350 falls outside it and the one at 320 inside.
    m_button->SetParent(&frame, Keep::World);
    EXPECT_EQ(tap(), nothing) << "outside its mask";
    EXPECT_EQ(Stroke({320, 50}, {320, 50}), button) << "inside its mask";
    mask.SetEnabled(false);
    EXPECT_EQ(tap(), button) << "mask switched off";

    Object& above = Object::Create("above");
    // Order 1 puts this canvas over the fixture's, so its dialog takes the tap meant for the
    // button in the same place.
    above.Add<Canvas>().SetOrder(1);
    AddButton(above, "dialog", {300, 0, 100, 100});
    EXPECT_EQ(tap(), (Lines{"dialog down", "dialog up", "dialog click"}));
    above.Get<Canvas>()->SetEnabled(false);
    EXPECT_EQ(tap(), button);
}

TEST_F(PointerInputTest, OnlyAUsableButtonAnswers) {
    // A button that cannot be used hears neither press nor click, but the release still arrives,
    // so one that is disabled while held can let go.
    const Lines only_up{"button up"};
    const auto click = [&] {
        s_calls.clear();
        PointerInput::Press(m_button.Get());
        PointerInput::Release(m_button.Get());
        PointerInput::Click(m_button.Get());
        return s_calls;
    };
    auto& button = *m_button->Get<Button>();
    // Switches off touches only: the direct calls below still reach the button.
    PointerInput::SetEnabled(false);
    EXPECT_EQ(click(), (Lines{"button down", "button up", "button click"})) << "synthetic, with the input off";
    PointerInput::SetEnabled(true);
    button.Interactable = false;
    EXPECT_EQ(click(), only_up);
    button.Interactable = true;
    // A group on the canvas disables the button from above, though its own flag is true again.
    m_canvas->GetOrAdd<CanvasGroup>().Interactable = false;
    EXPECT_EQ(click(), only_up);
    EXPECT_EQ(Stroke({350, 50}, {350, 50}), only_up);
    m_canvas->Get<CanvasGroup>()->Interactable = true;
    button.SetEnabled(false);
    EXPECT_EQ(click(), only_up);
    // There is nothing to compare: a click on no target just has to return.
    PointerInput::Click(nullptr);
}

TEST_F(PointerInputTest, SwitchedOffInMidPress) {
    Touch(TouchPhase::Began, {350, 50});
    // Switching off releases the held button at once and without a click. The finger that is
    // lifted later belongs to no press, so the count stays at 2.
    PointerInput::SetEnabled(false);
    EXPECT_EQ(s_calls, (Lines{"button down", "button up"}));
    PointerInput::SetEnabled(true);
    Touch(TouchPhase::Ended, {350, 50});
    EXPECT_EQ(s_calls.size(), 2u);

    s_calls.clear();
    Touch(TouchPhase::Began, {50, 50});
    Touch(TouchPhase::Moved, {50, 90});
    // The cell was already released when the drag began, and the drag itself is dropped without
    // telling the list.
    PointerInput::SetEnabled(false);
    EXPECT_EQ(s_calls, (Lines{"low down", "may drag low", "low up", "begin"})) << "no end";
}

TEST_F(PointerInputTest, EachFingerPressesForItself) {
    s_calls.clear();
    InputFrame two;
    // Finger 0 rests on empty space the whole time and must not keep finger 1 from pressing and
    // clicking.
    two.Touches = {{TouchPhase::Began, {700, 300}, 0}, {TouchPhase::Began, {350, 50}, 1}};
    Frame(two);
    EXPECT_FALSE(PointerInput::IsOver(0));
    EXPECT_TRUE(PointerInput::IsOver(1));
    two.Touches = {{TouchPhase::Stationary, {700, 300}, 0}, {TouchPhase::Ended, {350, 50}, 1}};
    Frame(two);
    EXPECT_EQ(s_calls, (Lines{"button down", "button up", "button click"}));
}

TEST_F(PointerInputTest, AHandlerMayEndItsTarget) {
    m_button->Get<Button>()->OnClick.Add(*m_button->Get<Button>(), [&] { m_button->DestroyNow(); });
    // Here the target ends inside a direct call. Below it ends during a real touch, when the
    // pointer still has the rest of the frame to finish with a target that is gone.
    PointerInput::Click(m_button.Get());
    Object& plain = Add(*m_canvas, "plain", {300, 0, 100, 100});
    plain.Add<Image>();
    auto& button = plain.Add<Button>();
    button.OnClick.Add(button, [&] { plain.DestroyNow(); });
    // A Ref turns false once its object is destroyed, which proves that the handler really ran.
    Ref<Object> watched = plain;
    Touch(TouchPhase::Began, {310, 10});
    Touch(TouchPhase::Ended, {310, 10});
    EXPECT_FALSE(watched);
}

TEST_F(PointerInputTest, ScrollViewFollowsFingerAndWheelAndReturns) {
    Object& view = Add(*m_canvas, "view", {500, 100, 200, 300});
    view.Add<Image>();
    auto& scroll = view.Add<ScrollView>();
    scroll.Viewport = view.Get<UIRect>();
    Object& content = Add(view, "content", {0, 0, 200, 1000});
    UIRect& rect = *content.Get<UIRect>();
    // Hung from the upper edge with its pivot at the top, the content stands at its start when its
    // anchored y is 0, and a larger y moves it up. With 1000 units in a view of 300 it can travel
    // 700.
    rect.SetAnchors({0, 1}, {1, 1});
    rect.SetPivot({0.5f, 1});
    rect.SetSizeDelta({0, 1000});
    rect.SetAnchored({});
    scroll.Content = rect;
    scroll.Horizontal = false;
    const auto frames = [](int count) {
        for (int i = 0; i < count; ++i) Frame();
    };
    frames(2);

    Touch(TouchPhase::Began, {600, 150});
    // The finger goes up by 100 and right by 50. The content follows upward only, because
    // Horizontal is off.
    Touch(TouchPhase::Moved, {650, 250});
    Touch(TouchPhase::Stationary, {650, 250});
    EXPECT_EQ(rect.Anchored(), Vec2(0, 100));
    // Now 100 below where the finger began. All of that is beyond the start and counts half, which
    // gives -50.
    Touch(TouchPhase::Moved, {650, 50});
    EXPECT_NEAR(rect.Anchored().y, -50, 0.01f) << "beyond its start it follows at half speed";
    // Holds the finger still for a third of a second, so that the frames after its release show
    // the way back rather than the swing of the last move.
    for (int i = 0; i < 20; ++i) Touch(TouchPhase::Stationary, {650, 50});
    Touch(TouchPhase::Ended, {650, 50});
    frames(7);
    EXPECT_NEAR(rect.Anchored().y, 0, 1);
    frames(3);

    InputFrame wheel;
    wheel.WheelPos = {600, 200};
    wheel.Wheel = -2;
    Frame(wheel);
    EXPECT_NEAR(rect.Anchored().y, 100, 0.01f);
    // Normalized y is 1 at the start and 0 at the end, so 100 of 700 leaves about 0.857.
    EXPECT_NEAR(scroll.Normalized().y, 1 - 100.0f / 700, 0.001f);
    scroll.SetNormalized({0, 0});
    EXPECT_NEAR(rect.Anchored().y, 700, 0.01f);

    scroll.SetNormalized({0, 1});
    scroll.SetSpeed({0, 600});
    frames(60);
    // A speed of 600 that falls to 0.0001 of itself each second covers 600 / 9.21, about 65 units,
    // before it stops. After one second only a ten-thousandth of that is left to go; the tolerance
    // of 6 allows for moving in steps of a frame.
    const float after_a_second = 600 / -std::log(0.0001f);  // the way that is left of a speed that fades so
    EXPECT_NEAR(rect.Anchored().y, after_a_second, 6);

    // Now shorter than the view of 300, so there is nothing to scroll, and the content has to come
    // back from about 65 to 0 by itself.
    rect.SetSizeDelta({0, 100});
    scroll.StopInertia();
    frames(10);
    EXPECT_NEAR(rect.Anchored().y, 0, 1) << "shorter than the view, it stands at its start";
}

}  // namespace
