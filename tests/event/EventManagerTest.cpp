/*
 * Runs assembled scripts in the event manager and checks their flow, their flags and how they read
 * their files. Write turns a source into the files that SetEventer loads, and SetEventer returns
 * the slot of the started script or -1. Trace then runs the steps and gives them as text: a number
 * is a flag that was set, and "|" parts one step from the next. The last tests swap the files for
 * cut ones and for code written by hand, which must start nothing or be broken off.
 */
#include "event/EventManager.h"

#include "app/base/Util.h"
#include "app/locale/LocaleManager.h"
#include "event/ScriptFixture.h"
#include "gamedata/EventFileWriter.h"
#include "platform/device/Log.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class EventManagerTest : public ScriptFixture {};

TEST_F(EventManagerTest, StepsThroughTheFlowOpcodes) {
    struct Case {
        std::string Script, Trace;
    };
    // A condition is a flag that must be on, a negative one that must be off, and 0 always holds.
    // Each case starts with flag 9 on, so "EV_JUMP a -9" goes on to the next line and "EV_JUMP a
    // 9" jumps. An EV_BACK_BLOCK without a call begins the script anew: flag 1 is on by then, so
    // the jump is taken and the trace is " 1 2". Without an answer, EV_CHECK_NUMBER takes its
    // first label. A script that is missing is passed over.
    const std::vector<Case> cases = {
        {"EV_WAIT 3 \n EV_FINISH", "|||"},
        {"EV_WAIT 1 \n EV_EF_ON 1 \n EV_FINISH", "| 1"},
        {"EV_EF_ON 1 \n EV_NULL \n EV_EF_ON 2 \n EV_FINISH", " 1| 2"},
        {"EV_WAIT_TIME 0.06 \n EV_EF_ON 1 \n EV_FINISH", "|||| 1"},
        {"EV_JUMP a -9 \n EV_EF_ON 1 \n EV_JUMP a 9 \n EV_EF_ON 2 \n a: \n EV_EF_ON 3 \n EV_FINISH", " 1 3"},
        {"EV_CALL_BLOCK a 0 \n EV_EF_ON 1 \n EV_FINISH \n a: \n EV_EF_ON 2 \n EV_NULL \n EV_BACK_BLOCK", " 2| 1"},
        {"a: \n EV_CALL_BLOCK a 0 \n EV_EF_ON 1 \n EV_FINISH", " 1"},  // the 17th call is not made
        {"EV_JUMP a 1 \n EV_EF_ON 1 \n EV_BACK_BLOCK \n a: \n EV_EF_ON 2 \n EV_FINISH", " 1 2"},
        {"EV_CHECK_NUMBER a b \n EV_FINISH \n b: \n EV_EF_ON 2 \n a: \n EV_EF_ON 1 \n EV_FINISH", " 1"},
        {"EV_WAIT_FLG 9 \n EV_EF_ON 1 \n EV_FINISH", "| 1"},
        {"EV_JUMP_RATE a 0 \n EV_EF_ON 1 \n EV_JUMP_RATE a 100 \n EV_EF_ON 2 \n a: \n EV_FINISH", "| 1|"},
        {"EV_JUMP_LAN_EN a \n EV_EF_ON 1 \n a: \n EV_FINISH", "| 1"},
        {"EV_EF_ON_RANGE 30 33 \n EV_FINISH", " 30 31 32 33"},
        {"EV_START_EVENT \"\" \"other\" 0 \n EV_EF_ON 1 \n EV_FINISH", " 1 100"},
        {"EV_START_EVENT \"\" \"other\" -9 \n EV_FINISH", ""},
        {"EV_START_EVENT \"\" \"missing\" 0 \n EV_FINISH", ""},
        {"EV_CHANGE_EVENT \"\" \"other\" 0", " 100"},
    };
    std::string source = "event other \n EV_EF_ON 100 \n EV_FINISH \n";
    for (size_t i = 0; i < cases.size(); ++i) {
        source += "event " + std::to_string(i) + "\n" + cases[i].Script + "\n";
    }
    Write(source);
    for (size_t i = 0; i < cases.size(); ++i) {
        Events.m_ef = {1 << 9};
        // Each case must get slot 0, which also shows that the script before it has ended and
        // given its slot back.
        ASSERT_EQ(Events.SetEventer(u"ev", Util::ToText(static_cast<int64_t>(i))), 0);
        EXPECT_EQ(Trace(), cases[i].Trace) << cases[i].Script;
    }
}

TEST_F(EventManagerTest, RunsFiveScriptsSideBySide) {
    Write(R"(
event wait
  EV_WAIT 5
  EV_FINISH
event go
  EV_EF_ON 1
  EV_FINISH
event start
  EV_START_EVENT "" "go" 0
  EV_WAIT 9
  EV_FINISH
)");
    for (int slot = 0; slot < 5; ++slot) EXPECT_EQ(Events.SetEventer(u"ev", slot == 2 ? u"start" : u"wait"), slot);
    EXPECT_EQ(Events.SetEventer(u"ev", u"go"), -1);
    EXPECT_TRUE(Events.IsSameEvtPlaying(u"ev", u"start"));
    // A script holds its slot from the moment it is set, but IsPlaying stays false until a step
    // has run.
    EXPECT_FALSE(Events.IsPlaying());

    // In a later slot the new script runs in the same step, in an earlier one from the next step on.
    Events.DeleteEventer(4);
    Step();
    EXPECT_TRUE(Events.CheckFlg(1));
    Events.DeleteAllEventer();
    Events.ms_EV_EF_OFF(1);
    Events.SetEventer(u"ev", u"wait");
    Events.SetEventer(u"ev", u"start");
    // This frees slot 0 in front of "start" in slot 1, so "go" lands in a slot that the running
    // step has already passed.
    Events.DeleteEventer(0);
    Step();
    EXPECT_FALSE(Events.CheckFlg(1));
    Step();
    EXPECT_TRUE(Events.CheckFlg(1));

    // The step in which the last one ends still counts.
    while (Events.GetPlayingCnt() > 0) Step();
    EXPECT_TRUE(Events.IsPlaying());
    Step();
    EXPECT_FALSE(Events.IsPlaying());
}

TEST_F(EventManagerTest, StartsOneSubEventAndWaitsForItsEnd) {
    Write(R"(
event main
  EV_START_SUB_EVENT "" "sub" 0
  EV_EF_ON 1
  EV_START_SUB_EVENT "" "sub" 0
  EV_EF_ON 2
  EV_FINISH
event sub
  EV_EF_ON 3
  EV_WAIT 1
  EV_CHANGE_EVENT "" "sub2" 0
event sub2
  EV_WAIT 1
  EV_EF_OFF 3
  EV_FINISH
)");
    Events.SetEventer(u"ev", u"main");
    // The second EV_START_SUB_EVENT starts nothing; it holds main until the first sub event is
    // over, which includes sub2, as that took its place. Sub rests one step, sub2 another, and
    // main goes on in the step after the end, which makes three bars. A second start would have
    // set 3 again.
    EXPECT_EQ(Trace(), " 1 3||| 2");
    EXPECT_FALSE(Events.CheckFlg(3));
}

TEST_F(EventManagerTest, LeavesNothingOfADeletedScript) {
    Write(R"(
event old
  EV_C_INPUT_DISABLE
  EV_AUTO_SAVE_AFTER_ENABLE
  EV_BATTLE_WIN_EF_ON 2
  EV_WAIT 100
  EV_FINISH
event new
  EV_WAIT 1
  EV_EF_ON 1
  EV_FINISH
)");
    Events.SetEventer(u"ev", u"old");
    Step();
    EXPECT_TRUE(Events.IsInputStop());
    Events.DeleteAllEventer();
    EXPECT_FALSE(Events.IsInputStop());
    EXPECT_FALSE(Events.m_after_need_auto_save);
    Events.Btl_UseWinEf();
    EXPECT_FALSE(Events.CheckFlg(2)) << "a victory of the next game sets no flag of this one";
    Events.SetEventer(u"ev", u"new");
    // One bar is the wait of the new script alone; nothing is left of the 100 steps of the old
    // one.
    EXPECT_EQ(Trace(), "| 1");
}

TEST_F(EventManagerTest, PlaysABattleScriptBesideAWaitingOne) {
    Write(R"(
event field
  EV_WAIT_FLG 5
  EV_EF_ON 6
  EV_FINISH
event asking
again:
  EV_NULL
  EV_JUMP again 0
event battle
  EV_NULL
  EV_NULL
  EV_BATTLE_WIN_EF_ON 1
  EV_BATTLE_WIN_EF_OFF_2 2 3
  EV_FINISH
)");
    // Flag 2 must be on beforehand, or the victory would have nothing to switch off.
    Events.ms_EV_EF_ON(2);
    Events.SetEventer(u"ev", u"field");
    Events.SetEventer(u"ev", u"battle");
    Events.PlayEventToEnd();
    EXPECT_FALSE(Events.IsSameEvtPlaying(u"ev", u"battle"));
    EXPECT_TRUE(Events.IsSameEvtPlaying(u"ev", u"field"));
    EXPECT_FALSE(Events.CheckFlg(1));
    Events.Btl_UseWinEf();
    EXPECT_TRUE(Events.CheckFlg(1));
    EXPECT_TRUE(Events.CheckFlg(-2));

    Events.SetEventer(u"ev", u"asking");
    // This script never ends by itself, so PlayEventToEnd has to come back while it is still
    // playing.
    Events.PlayEventToEnd();
    EXPECT_TRUE(Events.IsSameEvtPlaying(u"ev", u"asking"));
}

TEST_F(EventManagerTest, ChecksFlagsBySign) {
    struct Case {
        int Flag, Word;
        int32_t Bits;
    };
    // A word holds 32 flags: 1439 is 44 * 32 + 31, the top bit of word 44, which makes the word
    // INT32_MIN. 1440 and negative numbers must change nothing.
    for (const auto& [flag, word, bits] :
         std::initializer_list<Case>{{5, 0, 1 << 5}, {32, 1, 1}, {1439, 44, INT32_MIN}, {1440, 0, 0}, {-5, 0, 0}}) {
        Events.m_ef = {};
        Events.ms_EV_EF_ON(flag);
        EXPECT_EQ(Events.m_ef[static_cast<size_t>(word)], bits) << flag;
        if (bits == 0) continue;
        EXPECT_TRUE(Events.CheckFlg(flag));
        EXPECT_FALSE(Events.CheckFlg(-flag));
    }
    EXPECT_TRUE(Events.CheckFlg(0));
    EXPECT_TRUE(Events.CheckFlg(-5));
}

// Files

TEST_F(EventManagerTest, ReadsTextsInTheLanguageInForce) {
    Write("event a \n data t \"山、川\"/\"hill、river\" \"x\"/\"\" \n data s 3 \n EV_FINISH");
    // In English the Japanese comma becomes a plain one, and an empty English half stays empty
    // instead of falling back to the Japanese text.
    for (const auto& [language, first, second] :
         std::initializer_list<std::tuple<eLocaleLanguage, std::u16string, std::u16string>>{
             {eLocaleLanguage::JP, u"山、川", u"x"}, {eLocaleLanguage::EN, u"hill,river", u""}}) {
        LocaleManager::m_now_language = language;
        ASSERT_EQ(Events.SetEventer(u"ev", u"a"), 0);
        EXPECT_EQ(Events.ReadEvent_String(), first);
        EXPECT_EQ(Events.ReadEvent_String(), second);
        EXPECT_EQ(Events.ReadEvent_String(), u"");  // a number behind the last text
        Events.DeleteEventer(0);
    }
}

TEST_F(EventManagerTest, ReadsNumbersOfTheCode) {
    Write("event a \n data i -2 \n data s -200 \n data y 1 0 \n data u 65535 \n EV_FINISH");
    Events.SetEventer(u"ev", u"a");
    EXPECT_EQ(Events.ReadEvent(4), -2);
    EXPECT_EQ(Events.GetReadEvent_FloatToShort(2), -2);
    EXPECT_TRUE(Events.GetReadEvent_Bool());
    EXPECT_FALSE(Events.GetReadEvent_Bool());
    EXPECT_EQ(Events.ReadEvent(2), 65535);
    // Only the two bytes of EV_FINISH, 0 and 1, are left here. One is read as 0, and four more
    // don't fit into the rest, so the read gives -1 and counts as the end.
    EXPECT_EQ(Events.ReadEvent(1), 0);
    EXPECT_FALSE(Events.IsReadEnd());
    EXPECT_EQ(Events.ReadEvent(4), -1);
    EXPECT_TRUE(Events.IsReadEnd());
}

TEST_F(EventManagerTest, StartsNothingFromACutFile) {
    Write("event first \n EV_FINISH \n event a \n a: \n EV_TALK 1 1 \"x\" \"y\" \n EV_FINISH");
    for (const std::string name : {"ev", "ev_str_ev_jp"}) {
        const std::string path = "Bin/" + name;
        const AssetBytes whole = *Assets::Bytes(path);
        for (size_t length = 0; length < whole.size(); ++length) {
            // Script a is the last in its file, so each cut takes at least its final byte. A new
            // machine for each length has nothing loaded from the one before.
            Data.Write(path, {whole.begin(), whole.begin() + static_cast<ptrdiff_t>(length)});
            EventManager& machine = Object::Create("machine").Add<EventManager>();
            EXPECT_EQ(machine.SetEventer(u"ev", u"a"), -1) << name << " cut to " << length;
            EXPECT_EQ(machine.GetPlayingCnt(), 0);
            machine.Owner().DestroyNow();
        }
        Data.Write(path, {whole.begin(), whole.end()});
    }
    EXPECT_EQ(Events.SetEventer(u"ev", u"b"), -1);
    EXPECT_EQ(Events.SetEventer(u"missing", u"a"), -1);
    EXPECT_EQ(Events.SetEventer(u"ev", u"a"), 0);
}

TEST_F(EventManagerTest, BreaksOffCodeWithoutAnEnd) {
    EventFileWriter writer("ev");
    // The writer takes raw code, because the assembler refuses a script that can run off its end.
    writer.Add({.Name = "open", .Blocks = {}, .Code = {0, 11, 0, 1}});          // EV_EF_ON 1
    writer.Add({.Name = "cut", .Blocks = {}, .Code = {0, 11, 0}});              // half an operand
    writer.Add({.Name = "lost", .Blocks = {}, .Code = {0, 2, 7, 0, 0, 0, 1}});  // EV_JUMP to a block that is missing
    writer.Add({.Name = "unknown", .Blocks = {}, .Code = {0xFF, 0xFF, 0, 99, 0, 1}});  // rests twice
    writer.Add({.Name = "round", .Blocks = {}, .Code = {0, 4}});  // EV_BACK_BLOCK without a call begins anew
    for (const auto& [name, bytes] : writer.Files()) Data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    // Each of these must stop by itself and leave one line in the log. "round" would otherwise go
    // in a circle without ever resting.
    for (const char16_t* name : {u"open", u"cut", u"lost", u"round"}) {
        Log::Clear();
        Events.SetEventer(u"ev", name);
        Trace();
        EXPECT_THAT(Log::Lines(), ElementsAre(HasSubstr("is broken off")));
    }
    Events.SetEventer(u"ev", u"unknown");
    EXPECT_EQ(Trace(), "||");
}

}  // namespace
