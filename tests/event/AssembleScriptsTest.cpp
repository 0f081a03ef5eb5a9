/*
 * Checks how event scripts become bytes, first for single scripts and then for a folder of
 * sources. AssembleScripts returns files by name and a list of mistakes with their lines; right
 * scripts are compared byte by byte, wrong ones must give exactly one mistake and no files. The
 * CompileScripts tests fill a Compilation with sources, run the compiler found by its name and
 * read the errors, which also cover clashes between sources.
 */
#include "gamedata/AssembleScripts.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "gamedata/Compiler.h"

using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::HasSubstr;

namespace {

/// "02 41 0A" as bytes.
std::vector<uint8_t> Hex(std::string_view text) {
    std::vector<uint8_t> bytes;
    std::istringstream words{std::string(text)};
    for (std::string word; words >> word;) bytes.push_back(static_cast<uint8_t>(std::stoi(word, nullptr, 16)));
    return bytes;
}

TEST(AssembleScripts, WritesEveryByteOfTheFiles) {
    const AssembledScripts made = AssembleScripts(R"(
file ev_sample
const FLG_MET 500
event A
  EV_WAIT 3
  EV_FINISH
event B
  EV_JUMP done FLG_MET      # a comment
  EV_TALK 3 1 "長老"/"Elder" "あ%w"
  EV_EF_ON FLG_MET
done:
  EV_FINISH
)");
    ASSERT_THAT(made.Mistakes, testing::IsEmpty());
    // The file begins with the number of events and their names, each ended by a line feed. The
    // directory gives each event an offset of four bytes and a length of two: A is at 13 with 8
    // bytes, so B follows at 21. An event starts with its number of blocks and their offsets,
    // counted from its first opcode: done lies behind 5 + 10 + 4 = 19 bytes, hence 00 13. EV_TALK
    // holds only the numbers of its texts, 1 and 2.
    EXPECT_THAT(made.Files.at("ev_sample"),
                ElementsAreArray(Hex("02 41 0A 42 0A "                       // names
                                     "00 00 00 0D 00 08 00 00 00 15 00 19 "  // directory
                                     "00 00 00 09 00 03 00 01 "              // A
                                     "00 01 00 13 "                          // B: one block
                                     "00 02 00 01 F4 "
                                     "01 2C 00 03 00 01 00 01 00 02 "
                                     "00 0B 01 F4 "
                                     "00 01")));
    EXPECT_THAT(made.Files.at("ev_str_ev_sample_jp"),
                ElementsAreArray(Hex("00 00 00 00 00 00 00 00 00 00 00 00 00 00 02 "
                                     "00 07 E9 95 B7 E8 80 81 00 00 06 E3 81 82 25 77 00")));
    // Both languages share the numbers of the texts, so one without an English half is filled in
    // with the Japanese.
    EXPECT_THAT(made.Files.at("ev_str_ev_sample_en"),
                ElementsAreArray(Hex("00 00 00 00 00 00 00 00 00 00 00 00 00 00 02 "
                                     "00 06 45 6C 64 65 72 00 00 06 E3 81 82 25 77 00")));
}

/// The code of a script that consists of this line and EV_FINISH.
std::vector<uint8_t> CodeOf(const std::string& line) {
    const AssembledScripts made = AssembleScripts("file f\nevent A\nb0:\n" + line + "\nEV_FINISH");
    if (!made.Mistakes.empty()) return {};
    const std::vector<uint8_t>& file = made.Files.at("f");
    // 13 bytes stand before the code: 1 for the count, 2 for the name, 6 for the directory and 4
    // for the block b0. The last 2 are EV_FINISH.
    return {file.begin() + 13, file.end() - 2};
}

TEST(AssembleScripts, WritesEachKindOfOperand) {
    struct Case {
        const char *Line, *Code;
    };
    // The rows show how operands are scaled and packed. A time of 0.5 is written as 50 hundredths,
    // a shadow move of -0.5 as -500 thousandths, and an alpha of 400 as 40000, which fits two
    // bytes only without a sign. FF FF ends a list. Equal texts share a number: in EV_SELECT q is
    // 1, a is 2, b is 3 and the second a is 2 again. After "cols s i t" a row takes two bytes,
    // four bytes and a text number.
    for (const auto& [line, code] : std::initializer_list<Case>{
             {"EV_JUMP b0 -5", "00 02 00 FF FB"},
             {"EV_WAIT_TIME 0.5", "00 0A 00 32"},
             {"EV_C_SHADOW_MOVE 65535 -0.5 1.25", "04 E5 FF FF FE 0C 04 E2"},
             {"EV_PLAYER_SHADOW_ALPHA_SET 400", "11 AC 9C 40"},
             {"EV_MONEY_GET -70000", "0D AE FF FE EE 90"},
             {"EV_WIND_CREATE 1 2 1 3 4 5 6", "08 C2 00 01 00 02 01 00 03 00 04 00 05 00 06"},
             {"EV_C_ACTIVE_ON_2 3 7", "04 BC 00 03 00 07 FF FF"},
             {"EV_SELECT \"q\" 3 \"a\" \"b\" \"a\"", "02 BC 00 01 00 03 00 03 00 00 00 02 00 03 00 02"},
             {"EV_SELECT_LIST 0 200 \"a\" b0 \"b\" b0", "02 C0 00 00 00 02 00 C8 00 01 00 00 02 00"},
             {"EV_LOAD_EXP\ndata s 2\ncols s i t\nrow 1 30 \"x\"\ndata s -1",
              "02 01 00 02 00 01 00 00 00 1E 00 01 FF FF"},
         }) {
        EXPECT_EQ(CodeOf(line), Hex(code)) << line;
    }
}

TEST(AssembleScripts, TakesAByteOrderMarkAndAnOpcodeBehindALabel) {
    const AssembledScripts plain = AssembleScripts("file f\nevent A\ndone:\nEV_EF_ON 500\nEV_FINISH");
    // Two failed runs would both have no files and compare as equal, so the plain script must have
    // worked.
    ASSERT_FALSE(plain.Files.empty());
    EXPECT_EQ(AssembleScripts("\uFEFFfile f\nevent A\ndone: EV_EF_ON 500\nEV_FINISH").Files, plain.Files);
}

TEST(AssembleScripts, NamesLineAndKindOfEachMistake) {
    struct Case {
        const char* Line;
        const char* Problem;
    };
    // Some limits follow from the bytes: -1 in a list would look like the FF FF that ends it, and
    // 400 seconds would be 40000 hundredths, too many for two bytes with a sign. Tags don't count
    // towards the length of a line, so the bold one has 21 characters, and the %c before it starts
    // the count of lines afresh.
    for (const auto& [line, problem] : std::initializer_list<Case>{
             {"EV_TALKK 1", "no opcode EV_TALKK"},
             {"EV_JUMP away 0", "no label away"},
             {"EV_EF_ON", "wrong number of operands; it takes flag"},
             {"EV_C_ACTIVE_ON_2 3 -1 7", "can't stand in a list"},
             {"EV_TALK 1 1 \"a\" \"<color=#C4432E>abc%w\"", "left open"},
             {"EV_EF_ON 1 2", "wrong number of operands"},
             {"EV_EF_ON 1440", "out of range"},
             {"EV_MAP_SHOP_ON 40000", "out of range"},
             {"EV_WAIT_TIME 400", "out of range"},
             {"EV_WAIT_TIME 0", "more than 0"},
             {"EV_WAIT_FLG 1440", "out of range"},
             {"EV_EF_ON FLG_UNKNOWN", "neither number nor constant"},
             {"EV_SELECT_3 \"q\" \"1\" \"2\" \"3\" \"4\" \"5\" \"6\"", "at most five answers"},
             {"EV_SELECT_LIST 0 0", "empty list"},
             {"EV_TALK 1 1 \"a\" \"3 < 4\"", "has no \">\""},
             {"EV_TALK 1 1 \"a\" \"b</b>\"", "not opened"},
             {"EV_TALK 1 1 \"a\" \"<b><i>b</b></i>\"", "not opened last"},
             {"EV_TALK 1 1 \"a\" \"<colour=#C4432E>b</colour>\"", "no tag <colour=#C4432E>"},
             {"EV_TALK 1 1 \"a\" \"b", "has no end"},
             {"EV_TALK 1 1 \"a\" b", "no text"},
             {"EV_EF_ON　500", "a special space"},
             {"EV_TALK 1 1 \"a/\"A\" \"b\"", "a quotation mark is missing"},
             {"EV_TALK 1 1 \"a\" b\"/\"B\"", "a quotation mark is missing"},
             {"EV_TALK 1 1 \"a\" \"b%q%w\"", "a balloon knows no code %q"},
             {"EV_TALK 1 1 \"a\" \"b%w\"/\"B%\"", "can't end with a \"%\""},
             {"EV_SYS_MES 1 \"b%w\"", "a window knows no code %w"},
             {"EV_SELECT_3 \"q%r?\" \"a%rb\"", "a button knows no code %r"},
             {"EV_TALK 1 1 \"a\" \"1%r2%r3%c<b>いろはにほへとちりぬるをわかよたれそつねな</b>%w\"", "not 21: いろは"},
             {"EV_TALK 1 1 \"a\" \"1%r2%r3%r4%w\"", "a balloon holds 3 lines, not 4"},
             {"EV_EF_ON FINE", "FINE stands for an event flag, so its name must begin with FLG_"},
             {"const N 1\nconst N 2", "two constants N"},
             {"event B", "A can run off its end"},
         }) {
        const AssembledScripts made =
            AssembleScripts(std::string("file f\nevent A\n") + line + "\nEV_FINISH", {{"FINE", 501}});
        // The tested text begins on the third line, and its mistake belongs to its last one: the
        // two constants N are one line break apart, so 3 + 1 = 4.
        const auto last_line = 3 + static_cast<int>(std::ranges::count(std::string_view(line), '\n'));
        EXPECT_THAT(made.Mistakes,
                    ElementsAre(testing::AllOf(testing::Field(&ScriptMistake::Line, last_line),
                                               testing::Field(&ScriptMistake::Text, HasSubstr(problem)))))
            << line;
        EXPECT_TRUE(made.Files.empty());
    }
}

TEST(AssembleScripts, TakesPercentSignsAndAConstantForAlways) {
    // Here %o behind a digit passes as text, while %q behind a letter is refused above. ALWAYS is
    // 0, which is no event flag, so its name needs no FLG_.
    for (const char* line :
         {"EV_SELECT_3 \"100%ok?\" \"100%ok\" \"50% off\"", "EV_TALK 1 1 \"a\" \"100%ok%w\"", "EV_JUMP b ALWAYS\nb:"}) {
        const AssembledScripts made =
            AssembleScripts(std::string("file f\nevent A\n") + line + "\nEV_FINISH", {{"ALWAYS", 0}});
        EXPECT_THAT(made.Mistakes, testing::IsEmpty()) << line;
    }
}

TEST(AssembleScripts, CountsTheLabelsOfEachQuestionThatLeadsToThem) {
    const auto mistakes = [](const std::string& code) {
        return AssembleScripts("file f\nevent A\n" + code + "\na:\nb:\nc: EV_FINISH").Mistakes;
    };
    constexpr const char *TWO = "EV_SELECT_3 \"q\" \"1\" \"2\"\n", *THREE = "EV_SELECT_3 \"q\" \"1\" \"2\" \"3\"\n";
    const std::string two = TWO, three = THREE;
    // The check follows the paths that the code can take, not the order of the text: through a
    // wait, through jumps that meet, back to a check above the question, and out of a called
    // block. One path that brings three answers to two labels is enough.
    for (const std::string& wrong : {
             three + "EV_CHECK_NUMBER a b",
             three + "asked: EV_SELECT_WAIT\nEV_CHECK_NUMBER a b",
             "EV_JUMP other 500\n" + two + "EV_JUMP choose 0\nother:\n" + three + "choose: EV_CHECK_NUMBER a b",
             "choose: EV_JUMP ask -500\nEV_CHECK_NUMBER a b\nask:\n" + three + "EV_JUMP choose 0",
             three + "EV_CALL_BLOCK wait 0\nEV_CHECK_NUMBER a b\nwait: EV_SELECT_WAIT\nEV_BACK_BLOCK",
         }) {
        EXPECT_THAT(mistakes(wrong), ElementsAre(testing::Field(&ScriptMistake::Text, HasSubstr("3 answers, but 2"))))
            << wrong;
    }
    // A later question replaces the earlier one, also when a called block asks it. More labels
    // than answers are allowed, as in the last case, where a question with two answers reaches
    // three labels.
    for (const std::string& right : {
             three + "EV_JUMP a 500\n" + two + "EV_CHECK_NUMBER a b",
             three + "EV_CALL_BLOCK ask 0\nEV_CHECK_NUMBER a b\nask:\n" + two + "EV_SELECT_WAIT\nEV_BACK_BLOCK",
             three + "EV_CHECK_NUMBER a b c\nunused:\n" + two + "EV_CHECK_NUMBER a b",
             "EV_JUMP more 500\n" + two + "EV_JUMP choose 0\nmore:\n" + three + "choose: EV_CHECK_NUMBER a b c",
         }) {
        EXPECT_THAT(mistakes(right), testing::IsEmpty()) << right;
    }
}

TEST(CompileScripts, RefusesAnEventFlagThatIsTaken) {
    Compilation work;
    work.Read("scripts", {{"data/scripts/common.txt", "common.txt", R"(const FLG_MET 500
const FLG_GAME_CLEAR 450
const FLG_SEEN 501
const FLG_GONE 500
const ELDER 500)"},
                          {"data/scripts/a.txt", "a.txt", "const FLG_OIL 502\nconst FLG_LAMP 450"},
                          {"data/scripts/b.txt", "b.txt", R"(const FLG_OIL 502
const FLG_BELL 1100
const FLG_CAMP 1500
const FLG_MINAMO_FIGHTS 1101
file ev_b
event B
  EV_JUMP done FLG_MINAMO_FIGHTS
  EV_EF_ON FLG_BELL
done:
  EV_FINISH)"}});
    std::ranges::find(Compiler::All(), "CompileScripts", &Compiler::Name)->Run(work);
    // The later source is refused, even if name and number are the same, as with FLG_OIL. ELDER
    // has no FLG_ and may share 500. A number is proposed once: 500 to 502 are in use, so the
    // messages count up from 503 to 507.
    EXPECT_THAT(work.Errors(),
                ElementsAre("data/scripts/common.txt:4: the event flag 500 is FLG_MET already, in "
                            "data/scripts/common.txt:1; 503 is free",
                            "data/scripts/a.txt:2: the event flag 450 is FLG_GAME_CLEAR already, in "
                            "data/scripts/common.txt:2; 504 is free",
                            "data/scripts/b.txt:1: the event flag 502 is FLG_OIL already, in data/scripts/a.txt:1; "
                            "505 is free",
                            "data/scripts/b.txt:2: the event flag 1100 belongs to the program; 506 is free",
                            "data/scripts/b.txt:3: the event flag 1500 belongs to the program; 507 is free"));
    Compilation unread;
    // 5O1 is written with a letter O. While a constant has no value, the doubled 502 is not
    // reported, since the number proposed for it could be in use.
    unread.Read("scripts",
                {{"data/scripts/common.txt", "common.txt", "const FLG_MET 5O1\nconst FLG_SEEN 502\nconst FLG_GONE 502"},
                 {"data/scripts/a.txt", "a.txt", "const FLG_OIL 500"}});
    std::ranges::find(Compiler::All(), "CompileScripts", &Compiler::Name)->Run(unread);
    EXPECT_THAT(unread.Errors(), ElementsAre("data/scripts/common.txt:1: 5O1 is neither number nor constant"))
        << "500 would seem free";
}

TEST(CompileScripts, RefusesWhatDoesNotWaitForThePlayer) {
    Compilation work;
    // Each event has windows that are waited for or not. In C both paths come to the wait, but in
    // D the jump goes past it. In E the first call is certain, while the second depends on flag
    // 500 and may not happen. In F a wait, a %w or a delay keeps a line open, yet "F" has no %w in
    // English. In G the single wait serves j, so i is refused.
    work.Read("scripts", {{"data/scripts/a.txt", "a.txt", R"(file ev_a
event A
  EV_SYS_MES 1 "a"
  EV_SE_PLAY 33
  EV_SYS_MES_WAIT
  EV_SYS_MES 1 "b"
  EV_FINISH
event B
  EV_SELECT_3 "?" "a" "b"
  EV_SYS_MES 1 "c"
  EV_SYS_MES_WAIT
  EV_FINISH
event C
  EV_JUMP other -500
  EV_SYS_MES 1 "d"
  EV_JUMP wait 0
other:
  EV_SYS_MES 1 "e"
wait:
  EV_SYS_MES_WAIT
  EV_FINISH
event D
  EV_SYS_MES 1 "f"
  EV_JUMP away -500
  EV_SYS_MES_WAIT
away:
  EV_FINISH
event E
  EV_SYS_MES 1 "g"
  EV_CALL_BLOCK wait 0
  EV_SYS_MES 1 "h"
  EV_CALL_BLOCK wait 500
  EV_FINISH
wait:
  EV_SYS_MES_WAIT
  EV_BACK_BLOCK
event F
  EV_TALK 1 1 "a" "b"
  EV_WAIT_TIME 1
  EV_TALK 1 1 "a" "(c%w)%F"
  EV_TALK 1 1 "a" "d<delay=1>!</delay>%F"
  EV_TALK 1 1 "a" "e%w"/""
  EV_TALK 1 1 "a" "f%w"/"F"
  EV_FINISH
event G
  EV_SYS_MES 1 "i"
  EV_SYS_MES 1 "j"
  EV_SYS_MES_WAIT
  EV_FINISH
)"}});
    std::ranges::find(Compiler::All(), "CompileScripts", &Compiler::Name)->Run(work);
    EXPECT_THAT(
        work.Errors(),
        ElementsAre("data/scripts/a.txt:6: without EV_SYS_MES_WAIT behind it, this window never closes",
                    "data/scripts/a.txt:9: without EV_SELECT_WAIT behind it, this window never closes",
                    "data/scripts/a.txt:23: without EV_SYS_MES_WAIT behind it, this window never closes",
                    "data/scripts/a.txt:31: without EV_SYS_MES_WAIT behind it, this window never closes",
                    "data/scripts/a.txt:43: nobody can read this line, since it is gone at once; end it with %w",
                    "data/scripts/a.txt:46: without EV_SYS_MES_WAIT behind it, this window never closes"));
}

TEST(CompileScripts, ComparesTheSourcesWithEachOther) {
    Compilation work;
    work.Read("scripts", {{"data/scripts/common.txt", "common.txt", "const FLG_MET 500"},
                          {"data/scripts/a.txt", "a.txt", R"(file ev_a
event A
  EV_START_EVENT "" "A" FLG_MET
  EV_START_EVENT "ev_b" "B" 0
  EV_CHANGE_EVENT "" "B" 0
)"},
                          {"data/scripts/b.txt", "b.txt", "file ev_b\nevent B\nEV_FINISH"},
                          {"data/scripts/copy.txt", "copy.txt", "file ev_b\nevent C\nEV_FINISH"}});
    std::ranges::find(Compiler::All(), "CompileScripts", &Compiler::Name)->Run(work);
    // B exists in ev_b, so starting it there passes, while the last line of a.txt looks among the
    // scripts of ev_a and finds only A.
    EXPECT_THAT(work.Errors(),
                testing::UnorderedElementsAre("data/scripts/copy.txt:1: data/scripts/b.txt makes ev_b too",
                                              "data/scripts/a.txt:5: there is no script B"));
}

}  // namespace
