/*
 * Checks how text is measured and how an authored id becomes text. Sizes are compared with those
 * of simpler strings or with multiples of the text size 20, so few expected values depend on the
 * shapes of a font. The last test parses an id into a field before the creation hooks run and
 * reads the looked-up text afterwards.
 */
#include "platform/interface/Text.h"

#include "InterfaceFixture.h"
#include "platform/object/Utf.h"

namespace {

class TextTest : public InterfaceFixture {};

TEST_F(TextTest, TagsHaveNoWidthAndOtherSignsDo) {
    Text& text = Add(*m_canvas, "text", {0, 0, 300, 100}).Add<Text>();
    text.SetSize(20);
    const float one = text.PreferredWidth(u"漢");
    EXPECT_FLOAT_EQ(one, 20) << "a Japanese character is as wide as the text is large";
    struct Case {
        std::u16string Given, SameAs;
    };
    // An unclosed or unopened tag takes no room either. A size tag changes what it encloses: 40 +
    // 20 = 60, three characters of 20. With a line break the widest line counts.
    const Case cases[] = {
        {u"<color=#ff0000>漢</color>字", u"漢字"},
        {u"<color=#ff0000>漢字", u"漢字"},
        {u"漢</color>字", u"漢字"},
        {u"<delay=0.5>漢字</delay>", u"漢字"},
        {u"<size=40>漢</size>字", u"漢字漢"},
        {u"<i>漢字</i>", u"漢字"},
        {u"漢字\n漢", u"漢字"},
    };
    for (const Case& one_case : cases) {
        EXPECT_FLOAT_EQ(text.PreferredWidth(one_case.Given), text.PreferredWidth(one_case.SameAs));
    }
    for (const char16_t* ordinary : {u"<", u"a < b", u"<colour=red>", u"<b", u"<3>"}) {
        text.SetTags(false);
        const float plain = text.PreferredWidth(ordinary);
        text.SetTags(true);
        EXPECT_GT(plain, 0);
        EXPECT_FLOAT_EQ(text.PreferredWidth(ordinary), plain);
    }
    text.Set(u"漢字漢字");
    EXPECT_FLOAT_EQ(text.PreferredWidth(), 80);
}

TEST_F(TextTest, HeightFollowsTheWidthOfItsRectangle) {
    Text& text = Add(*m_canvas, "text", {0, 0, 300, 100}).Add<Text>();
    text.SetSize(20);
    text.SetWrap(true);
    struct Case {
        std::u16string Given;
        float Width;
        int Lines;
    };
    // Four characters of 20 fill 80 exactly but break at 79. A width of 1 still takes one
    // character a line, and a long word is cut: 3 + 3 + 2 letters.
    const Case cases[] = {
        {u"漢字漢字", 80, 1},
        {u"漢字漢字", 79, 2},
        {u"漢字漢字", 1, 4},
        {u"", 80, 1},
        {u"漢\n\n字", 80, 3},
        {u"aaaa bbbb", text.PreferredWidth(u"aaaa bbb"), 2},
        {u"aaaa aaaa", text.PreferredWidth(u"aaaa"), 2},
        {u"aaaaaaaa", text.PreferredWidth(u"aaa"), 3},
        {u"word 漢字漢字", text.PreferredWidth(u"word 漢字"), 2},
    };
    for (const Case& one : cases) {
        text.Place().SetSizeDelta({one.Width, 10});
        EXPECT_FLOAT_EQ(text.PreferredHeight(one.Given), 20.0f * static_cast<float>(one.Lines))
            << one.Lines << " lines in " << one.Width;
    }
    text.SetLineSpacing(1.5f);
    // The spacing applies between lines only: 20 for the first, 20 * 1.5 = 30 for each further
    // one.
    EXPECT_FLOAT_EQ(text.PreferredHeight(u"漢\n字\n漢"), 20 + 2 * 30);
}

TEST_F(TextTest, AuthoredIdIsLookedUpAtCreation) {
    Text::SetLookup([](int id, int language) { return Utf16(std::to_string(id * 10 + language)).value(); });
    Text::SetLanguage(3);
    {
        // Holds the hooks back until the scope closes, so the id is set before creation looks it
        // up: 42 * 10 + 3 gives 423.
        Assembly assembly;
        Text& text = Object::Create("text", m_canvas.Get()).Add<Text>();
        const Field* id = text.KnownClass().Fields().Find("text_id");
        ASSERT_TRUE(id);
        id->Type->Parse("42", id->In(&text));
    }
    EXPECT_EQ(m_canvas->Child("text")->Get<Text>()->Get(), u"423");
    Text::SetLookup(nullptr);
    Text::SetLanguage(0);
}

}  // namespace
