/*
 * Plays the caption and the name field through the interface, one frame at a time. MakeCaption
 * builds a small caption under a fresh UIManager; the tests then show it, feed it touches or the
 * back key, and call Telop_Proc after each frame until it answers that the caption is closed. The
 * name field is driven directly: text goes in, CheckWord filters it and EditEnd settles what is
 * kept.
 */
#include "app/locale/LocaleTextNames.h"
#include "app/services/DesktopServices.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "ui/InputFieldController.h"
#include "ui/InputField_Custom.h"
#include "ui/UIFixture.h"

namespace {

class DialogTest : public UIFixture {
protected:
    /// The caption as the persistent interface has it, below a new manager.
    UIManager& MakeCaption() {
        // The fixture's manager has to go first, and its touch and pad managers go with it, which
        // is why both are added again below.
        UIManager::Instance()->Owner().DestroyNow();
        Object& top = Object::Create("interface");
        // Kept inactive while it is put together, so that the manager wakes at SetActive(true)
        // with its window, text and tap image already in place.
        top.SetActive(false);
        top.Add<UIManager>();
        Object& canvas = Object::Create("Canvas_Telop", &top);
        canvas.Add<Canvas>();
        Object& window = Add(canvas, "Window", {0, 0, 100, 100});
        window.Add<Image>();
        window.Add<CanvasGroup>();
        Add(window, "text", {0, 0, 10, 10}).Add<Text>();
        Add(Add(canvas, "tap_img_area", {0, 0, 10, 10}), "tap_img", {0, 0, 10, 10}).Add<Image>();
        top.SetActive(true);
        top.Add<TouchManager>();
        top.Add<GamePadManager>();
        m_caption = canvas;
        Frame();
        return *top.Get<UIManager>();
    }
    Ref<Object> m_caption;
};

TEST_F(DialogTest, CaptionWaitsALittleThenClosesByATap) {
    UIManager& ui = MakeCaption();
    EXPECT_FALSE(m_caption->IsActive());
    // The rectangle is given in parts of a 1920 x 1080 screen: 0.25 * 1920 = 480 and 0.5 * 1080 =
    // 540 for the place, 960 x 108 for the size. In the text, %r stands for a line break.
    ui.Telop_Show(u"one%rtwo", {0.25f, 0.5f, 0.5f, 0.1f}, Color{0, 0, 1, 1}, false, 2);
    const Object& window = *m_caption->Child("Window");
    EXPECT_EQ(window.Get<UIRect>()->Anchored(), (Vec2{480, 540}));
    EXPECT_EQ(window.Get<UIRect>()->SizeDelta(), (Vec2{960, 108}));
    EXPECT_EQ(window.Child("text")->Get<Text>()->Get(), u"one\ntwo");

    std::vector<int> closed;
    for (int frame = 1; frame < 60 && closed.empty(); ++frame) {
        // Odd frames press and even frames release, so a whole tap ends every second frame. That
        // is why the closing time below has a tolerance of two frames.
        Touch(frame % 2 ? TouchPhase::Began : TouchPhase::Ended, {10, 10});
        if (ui.Telop_Proc()) closed.push_back(frame);
    }
    ASSERT_EQ(closed.size(), 1u);
    // Taps count after 0.3 seconds, about frame 18; the earlier ones must pass without effect.
    EXPECT_NEAR(closed[0], 0.3f * 60, 2);
    for (int i = 0; i < 7; ++i) Frame();
    EXPECT_FALSE(m_caption->IsActive());
    ui.Telop_Show(u"", {}, {}, false, 0);
    EXPECT_EQ(window.Get<Image>()->GetColor(), Color());  // its own again
}

TEST_F(DialogTest, CaptionWithATimeIgnoresTaps) {
    UIManager& ui = MakeCaption();
    ui.Telop_Show(u"", {}, {}, false, 0);
    // One second is 60 frames. The same taps would have closed a caption without a time at about
    // frame 18.
    ui.Telop_SetHideTime(1);
    int frame = 0;
    do {
        Touch(++frame % 2 ? TouchPhase::Began : TouchPhase::Ended, {10, 10});
    } while (!ui.Telop_Proc() && frame < 100);
    EXPECT_NEAR(frame, 60, 2);
}

TEST_F(DialogTest, BackKeyOnlySaysThatItDoesNothingHere) {
    DesktopServices::Register();
    UIManager& ui = MakeCaption();
    ui.Telop_Show(u"", {}, {}, false, 0);
    InputFrame back;
    back.Escape = true;
    for (int press = 0; press < 2; ++press) {
        // Clears the message, so that a text found after the next frame was shown by that frame.
        Device::Toast(u"");
        Frame(back);
        EXPECT_FALSE(ui.Telop_Proc());
        EXPECT_EQ(Device::ToastText(), LocaleTextNames::GetLocaleText(LocaleTextNames::ANDROID_NON_BACKKEY_ID));
        Device::Toast(u"");
        Frame(back);
        EXPECT_FALSE(ui.Telop_Proc());
        EXPECT_EQ(Device::ToastText(), u"") << "once for each press";
        // A frame without the key ends the press; otherwise the second round would still count as
        // the first one being held.
        Frame();
        ui.Telop_Proc();
    }
}

TEST_F(DialogTest, NamesLoseWhatTheyCantHold) {
    Object& object = Add(*m_canvas, "field", {0, 0, 300, 50});
    Add(object, "label", {0, 0, 300, 50}).Add<Text>();
    InputField_Custom& field = object.Add<InputField_Custom>();
    field.Label = object.Child("label")->Get<Text>();
    InputFieldController& name = object.Add<InputFieldController>();
    name.m_input = field;
    name.m_limit_word_length = 6;
    name.SetDefaultName(u"フィオ");
    struct Case {
        const char16_t *Typed, *Shown, *Kept;
    };
    // CheckWord drops signs, brackets, both widths of space, emoji and the NAME_ prefix, but
    // leaves the length alone. EditEnd then cuts to six characters, so 0123456789 becomes 012345,
    // and puts the default name in place of an empty one.
    for (const Case& c : {Case{u"<b>A%ル</b>", u"bAル/b", u"bAル/b"}, Case{u"【ゼ】 ロ　", u"ゼロ", u"ゼロ"},
                          Case{u"NAME_Mio", u"Mio", u"Mio"}, Case{u"ゔa😀", u"a", u"a"}, Case{u"", u"", u"フィオ"},
                          Case{u"😀", u"", u"フィオ"}, Case{u"0123456789", u"0123456789", u"012345"}}) {
        name.SetText(c.Typed);
        name.CheckWord();
        EXPECT_EQ(name.GetText(), c.Shown);
        name.EditEnd();
        EXPECT_EQ(name.GetText(), c.Kept);
    }
}

}  // namespace
