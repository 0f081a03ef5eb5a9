/*
 * Checks that a script's text will fit what it is shown in. CheckScriptText first strips the tags
 * from both languages, which also proves that they are well formed, then picks a frame by operand
 * and opcode and checks codes and size against it. The first problem throws, so later ones show
 * only once it is gone. StaysToBeRead uses the same stripping to judge how a line ends.
 */
#include "gamedata/ScriptText.h"

#include <algorithm>
#include <array>

#include "event/opcodes/EventNames.h"
#include "event/talk/MarkupTag.h"
#include "event/talk/Quillpen.h"
#include "gamedata/SourceText.h"
#include "platform/object/Utf.h"

namespace {

/// What a text is shown in.
struct Frame {
    std::string_view Name;
    std::u16string_view Codes;  // the letters that may follow a "%"
    int Width = 0, Lines = 0;   // in Japanese characters; a Latin letter counts half
};
constexpr Frame BALLOON = {"balloon", Quillpen::CODE_LETTERS, 20, 3}, WINDOW = {"window", u"r", 40, 12};
// Width and height stay 0 here, because a button's text is never passed to CheckSize.
constexpr Frame BUTTON = {"button", u""};
constexpr std::u16string_view PAGE = u"%c", LINE = u"%r", TAP = u"%w";
constexpr std::u16string_view TAGS[] = {u"b", u"i", u"color", u"size", u"delay"};

/// Returns the text without its tags.
std::u16string CheckTags(const std::string& text) {
    const std::u16string utf16 = *Utf16(text);  // the data build has looked at the encoding
    std::u16string plain;
    std::vector<std::u16string> open;
    for (size_t at = 0; at < utf16.size();) {
        // A length of 0 means that no tag starts here, so the character belongs to the plain text.
        const size_t length = MarkupTag::LengthAt(utf16, at);
        if (length == 0 && utf16[at] == u'<') Fail("a \"<\" has no \">\": " + text);
        if (length == 0) {
            plain += utf16[at++];
            continue;
        }
        const MarkupTag tag = {utf16.substr(at, length)};
        const std::u16string type(tag.TagType());
        if (std::ranges::count(TAGS, type) == 0) Fail("there is no tag " + Utf8(tag.TagText));
        if (!tag.IsClosingTag()) {
            // Tags must close in reverse order: in "<b><i></b>" the last open one is "i", so the
            // "b" can't close yet.
            open.push_back(type);
        } else if (open.empty() || open.back() != type) {
            Fail("a tag is closed that was not opened last: " + text);
        } else {
            open.pop_back();
        }
        at += length;
    }
    if (!open.empty()) Fail("a tag is left open: " + text);
    return plain;
}

void CheckCodes(std::u16string_view text, const Frame& frame) {
    const auto is_digit = [](char16_t c) { return c >= u'0' && c <= u'9'; };
    const auto is_letter = [](char16_t c) { return (c >= u'a' && c <= u'z') || (c >= u'A' && c <= u'Z'); };
    for (size_t at = text.find(u'%'); at < text.size(); at = text.find(u'%', at + 1)) {
        const std::u16string_view code = text.substr(at, 2);
        // The frame is recognized by its address, so callers must pass the constant itself and not
        // a copy.
        if (code.size() == 1 && &frame == &BALLOON) Fail("a text of a balloon can't end with a \"%\"");
        // A "%" before something other than a letter is plain text. The search then moves on by
        // one character only, so in "%%r" the second "%" is still examined.
        if (code.size() == 1 || !is_letter(code[1]) || frame.Codes.find(code[1]) != frame.Codes.npos) continue;
        // A letter right behind "50%" is let through as ordinary text, unless it is one of the
        // balloon's codes. Such a letter in a window or button that doesn't know it is taken for a
        // misplaced code.
        const bool is_percentage =
            at > 0 && is_digit(text[at - 1]) && BALLOON.Codes.find(code[1]) == BALLOON.Codes.npos;
        if (is_percentage) continue;
        Fail("a " + std::string(frame.Name) + " knows no code " + Utf8(code));
    }
}

// Empty parts are kept, so the result has one part more than there are separators: "a%rb%r" counts
// as three lines, the last one empty.
std::vector<std::u16string> Split(std::u16string_view text, std::u16string_view at) {
    std::vector<std::u16string> parts;
    for (size_t end = text.find(at); end != text.npos; end = text.find(at)) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + at.size());
    }
    parts.emplace_back(text);
    return parts;
}

void CheckSize(const std::u16string& text, const Frame& frame) {
    const std::string name(frame.Name);
    // Each page starts with an empty frame, so the limit on lines holds for a page and not for the
    // whole text.
    for (const std::u16string& page : Split(text, PAGE)) {
        const std::vector<std::u16string> lines = Split(page, LINE);
        if (std::ssize(lines) > frame.Lines) {
            Fail("a " + name + " holds " + std::to_string(frame.Lines) + " lines, not " + std::to_string(lines.size()));
        }
        for (const std::u16string& line : lines) {
            if (WidthOf(line) <= frame.Width) continue;
            Fail("a line of a " + name + " holds " + std::to_string(frame.Width) + " characters, not " +
                 std::to_string(WidthOf(line)) + ": " + Utf8(line));
        }
    }
}

}  // namespace

// Counts in halves and rounds up at the end, so three Latin letters are 2 wide. In a balloon of
// 20, 40 of them fit and 41 do not.
int WidthOf(std::u16string_view line) {
    constexpr char16_t FIRST_WIDE = u'\u2E80';
    int halves = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        // A code takes up two characters and no width. A lone "%" at the end has no letter behind
        // it and counts as a half.
        if (line[i] == u'%' && i + 1 < line.size()) {
            ++i;
        } else {
            halves += line[i] < FIRST_WIDE ? 1 : 2;
        }
    }
    return (halves + 1) / 2;
}

void CheckScriptText(const ScriptWord& text, int opcode, std::string_view operand) {
    // Tags are checked for each operand, even for those that are not looked at any further.
    const std::u16string japanese = CheckTags(text.Text), english = CheckTags(text.English);
    if (operand == "choice") {
        for (const std::u16string& shown : {japanese, english}) CheckCodes(shown, BUTTON);
        return;  // it breaks by itself, and the finished data's check measures it
    }
    if (operand != "text" && operand != "question" && operand != "page") return;
    // EV_TALK_E itself lies outside the range.
    const bool is_talk = opcode >= EventNames::EV_TALK_S && opcode < EventNames::EV_TALK_E;
    const Frame& frame = is_talk ? BALLOON : WINDOW;
    for (const std::u16string& shown : {japanese, english}) CheckCodes(shown, frame);
    CheckSize(japanese, frame);
    if (!is_talk) CheckSize(english, frame);  // balloons wrap English by themselves
}

bool StaysToBeRead(const ScriptWord& line) {
    return std::ranges::all_of(std::array{line.Text, line.English}, [](const std::string& text) {
        const std::u16string shown = CheckTags(text);
        const size_t tap = shown.rfind(TAP);
        // The code itself has no width, so one wide sign or two Latin ones may follow the last
        // tap.
        const bool ends_with_tap = tap != shown.npos && WidthOf(std::u16string_view(shown).substr(tap)) <= 1;
        // The delay is looked for in the original text, since the stripped one has no tags left.
        return text.empty() || ends_with_tap || text.find("<delay=") != text.npos;
    });
}
