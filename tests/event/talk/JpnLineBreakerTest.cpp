/*
 * Checks where Japanese text may be divided into words, and how those words then fill a rectangle.
 * The first test compares word lists directly, with no scene; the second puts a breaker beside a
 * Text on one object and reads the broken text back after each change of width.
 */
#include "event/talk/JpnLineBreaker.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/InterfaceFixture.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"

namespace {

TEST(JpnLineBreakerWords, KeepTogetherWhatNoLineBreakMayDivide) {
    struct Case {
        std::u16string Text;
        std::string Words;
    };
    for (const auto& [text, words] : std::initializer_list<Case>{
             {u"山と川", "山|と|川"},
             {u"「はい」と言った。", "「は|い」|と|言っ|た|。"},
             {u"「あ」『「い", "「あ」|『「い"},
             {u"剣（Lv12）x3", "剣|（Lv12）x3"},
             {u"go on, sir.", "go| on,| sir."},
             {u"一\n\n二", "一|\n|\n|二"},
             {u"<color=#FF0000>赤</color>い", "<color=#FF0000>赤|</color>い"},
             {u"「<b>火</b>」、<b>湖</b>。", "「<b>火</b>」、|<b>湖|</b>。"},
             {u"1 < 2 <3>", "1| |<| 2| |<3|>"},
             {u"<b", "<b"},
         }) {
        // A bar marks each place where a line may break; spaces and newlines stay part of the
        // words.
        std::string joined;
        for (std::u16string_view word : JpnLineBreaker::GetWordList(text)) {
            joined += (joined.empty() ? "" : "|") + Utf8(word);
        }
        EXPECT_EQ(joined, words);
    }
}

using JpnLineBreakerTest = InterfaceFixture;

TEST_F(JpnLineBreakerTest, FillsLinesAndFlowsAnewWhenTheRectangleChanges) {
    Object& box = Add(*m_canvas, "box", {0, 0, 100, 100});
    Text& text = box.Add<Text>();
    JpnLineBreaker& breaker = box.Add<JpnLineBreaker>();
    const auto flow = [&](std::u16string_view widest) {
        // Taking the width from a sample string keeps glyph sizes out of the expected values.
        Util_Extension::SetSizeDeltaW(text.Place(), text.PreferredWidth(widest));
        return Utf8(text.Get());
    };
    breaker.SetText(u"山川海空森。\n「火」湖");
    EXPECT_EQ(flow(u"山川海空森"), "山川海空森。\n「火」湖");
    EXPECT_EQ(flow(u"山川海空"), "山川海空\n森。\n「火」湖");
    EXPECT_EQ(flow(u"山川海"), "山川海\n空森。\n「火」湖");
    // At one letter's width 森。 and 「火」 still stay whole and are wider than the rectangle.
    EXPECT_EQ(flow(u"山"), "山\n川\n海\n空\n森。\n「火」\n湖");

    // Tags change nothing.
    breaker.SetText(u"山川<b>海</b>\n空森<b>火</b><i>。</i>");
    EXPECT_EQ(flow(u"山川海"), "山川<b>海</b>\n空森<b>火</b><i>。</i>");

    JpnLineBreaker::CURRENT_ENGLISH = true;
    breaker.SetText(u"stone and fire");
    EXPECT_EQ(flow(u"stone and"), "stone and\nfire");
    breaker.SetText(u"");
    EXPECT_EQ(text.Get(), u"");
}

}  // namespace
