/*
 * Drives a slider, a scroll bar and a text field through the fixture's touches and frames, as a
 * player would, and checks the values, positions and text that result. The widgets have round
 * sizes, so the expected numbers can be worked out by hand. Within a test the steps build on each
 * other: each starts from the state the last one left.
 */
#include "InterfaceFixture.h"
#include "platform/interface/ScrollBar.h"
#include "platform/interface/Slider.h"
#include "platform/interface/TextField.h"

namespace {

class WidgetsTest : public InterfaceFixture {};

TEST_F(WidgetsTest, SliderFollowsTheFingerAndTellsEveryValue) {
    Object& object = Add(*m_canvas, "slider", {100, 100, 200, 20});
    object.Add<Image>();
    auto& slider = object.Add<Slider>();
    slider.Fill = Add(object, "fill", {}).Get<UIRect>();
    slider.Max = 10;
    slider.WholeNumbers = true;
    std::vector<float> told;
    slider.OnChanged.Add(slider, [&](float value) { told.push_back(value); });
    slider.SetValue(4);
    slider.SetValue(4);
    // 4 of 10 on a slider 200 wide.
    EXPECT_FLOAT_EQ(slider.Fill->Size().x, 80);
    Touch(TouchPhase::Began, {251, 110});
    Touch(TouchPhase::Ended, {251, 110});
    Touch(TouchPhase::Began, {251, 110});
    Touch(TouchPhase::Moved, {400, 300});
    Touch(TouchPhase::Ended, {400, 300});
    // Setting a value from code tells it even when it is unchanged, but a touch tells only
    // changes. The press at 251 means 151 / 200 * 10 = 7.55, rounded to 8, and repeating it adds
    // nothing. The drag goes past the end at 300 and is held at 10, though the finger has left the
    // slider's height.
    EXPECT_EQ(told, (std::vector<float>{4, 4, 8, 10}));
}

TEST_F(WidgetsTest, ScrollBarFollowsAndDrivesTheContent) {
    Object& view = Add(*m_canvas, "view", {100, 100, 200, 400});
    auto& scroll = view.Add<ScrollView>();
    UIRect& content = *Add(view, "content", {0, 0, 200, 1600}).Get<UIRect>();
    scroll.Viewport = view.Get<UIRect>();
    scroll.Content = content;
    scroll.Horizontal = false;
    Object& object = Add(*m_canvas, "bar", {320, 100, 20, 400});
    object.Add<Image>();
    auto& bar = object.Add<ScrollBar>();
    EXPECT_EQ(object.Place.Scale().x, 0) << "it would flash up before it knows whether all content fits";
    bar.View = scroll;
    bar.Grip = Add(object, "grip", {}).Get<UIRect>();
    scroll.SetNormalized({0, 1});
    Frame();
    // The view shows 400 of 1600, so the grip takes a quarter of the bar's 400. That leaves it 300
    // to travel, from 100 at the bottom to 400 at the top.
    EXPECT_FLOAT_EQ(bar.Grip->Size().y, 100);
    EXPECT_NEAR(bar.Grip->InWorld().y, 400, 0.1f);

    Touch(TouchPhase::Began, {330, 120});
    Touch(TouchPhase::Ended, {330, 120});
    EXPECT_NEAR(bar.Grip->InWorld().y, 300, 0.1f) << "a press beside the grip turns one page";
    // The press lands on the grip, now from 300 to 400, so it takes hold without paging. Moving
    // down by 150 leaves the grip at 150, which is (150 - 100) / 300 = 1/6 of the way.
    Touch(TouchPhase::Began, {330, 350});
    Touch(TouchPhase::Moved, {330, 200});
    Touch(TouchPhase::Ended, {330, 200});
    EXPECT_NEAR(bar.Grip->InWorld().y, 150, 0.1f) << "a drag moves it with the finger";
    EXPECT_NEAR(scroll.Normalized().y, 1.0f / 6, 0.01f);
    InputFrame wheel;
    wheel.WheelPos = {330, 450};
    wheel.Wheel = -4;
    Frame(wheel);
    EXPECT_NEAR(scroll.Normalized().y, 0, 0.01f) << "the wheel scrolls over the bar too";

    content.SetSizeDelta({200, 300});
    Frame();
    EXPECT_EQ(object.Place.Scale().x, 0) << "nothing to scroll";
}

TEST_F(WidgetsTest, TextFieldTakesWhatIsTyped) {
    Object& object = Add(*m_canvas, "field", {100, 100, 200, 40});
    object.Add<Image>();
    auto& field = object.Add<TextField>();
    field.Label = Add(object, "label", {}).Add<Text>();
    field.MaxLength = 5;
    std::u16string ended;
    field.OnEnded.Add(field, [&](const std::u16string& text) { ended = text; });
    const auto type = [](std::u16string_view typed) {
        InputFrame input;
        input.Typed = typed;
        Frame(input);
    };
    // Typing without a field in edit must go nowhere.
    type(u"ignored");
    EXPECT_EQ(field.Get(), u"");
    Touch(TouchPhase::Began, {150, 120});
    Touch(TouchPhase::Ended, {150, 120});
    EXPECT_TRUE(TextField::IsAnyEditing());
    type(u"名前😀");
    type(u"\b");
    EXPECT_EQ(field.Get(), u"名前") << "a character of two units goes at once";
    type(u"abcd");
    // The d is dropped because the field is full at five.
    EXPECT_EQ(field.Get(), u"名前abc");
    // Both signs come in one frame and are taken in order: the c goes before the line break ends
    // the edit.
    type(u"\b\n");
    EXPECT_EQ(ended, u"名前ab");
    EXPECT_FALSE(TextField::IsAnyEditing());
    EXPECT_EQ(field.Label->Get(), u"名前ab");

    field.StartEdit();
    Touch(TouchPhase::Began, {500, 500});
    EXPECT_FALSE(field.IsEditing()) << "a press elsewhere";
    field.StartEdit();
    object.SetActive(false);
    EXPECT_FALSE(TextField::IsAnyEditing()) << "switched off";
}

}  // namespace
