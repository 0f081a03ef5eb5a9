/*
 * Reads script source line by line and writes event code, while it gathers mistakes and facts for
 * later checks. Statement sends each line to the writer of constants, scripts, labels, opcodes or
 * table rows, which append to the open script. Uses of labels get a placeholder byte, and
 * EndScript fills these in once the labels of the script are known. A step for each opcode also
 * goes to the flow check, which EndScript questions before it hands the script to the file writer.
 * A mistake ends its own statement but not the reading, and files are handed out only if there was
 * none.
 */
#include "gamedata/AssembleScripts.h"

#include <algorithm>
#include <optional>
#include <set>
#include <stdexcept>

#include "event/opcodes/EventNames.h"
#include "event/opcodes/Opcode.h"
#include "gamedata/EventFileWriter.h"
#include "gamedata/ScriptFlow.h"
#include "gamedata/ScriptLine.h"
#include "gamedata/ScriptText.h"
#include "gamedata/SourceText.h"

namespace {

constexpr size_t ANSWERS_MAX = 5;                                                  // buttons of the choice window
constexpr std::string_view ANSWER = "choice", STARTED = "eventer", FLAG = "flag";  // operands
constexpr std::string_view MAP = "map", LOCATION = "location";
constexpr std::string_view FLAG_START = "FLG_";  // of a constant
constexpr int LIST_END = -1;

// Decides which operands must use constants with the prefix for flags. The name counts as well as
// the kind, since a plain number operand can hold a flag too.
bool IsFlag(const Opcode::Operand& operand) {
    return operand.Name.ends_with(FLAG) || operand.Kind == eOperand::Condition;
}

NumberForm FormOf(const Opcode::Operand& operand) {
    const double scale = ScaleOf(operand.Kind);
    // This stands before the switch because the name narrows the range: a Word called "flag" ends
    // at 1439 and not at 65535. A Condition may also be negative, down to -1439.
    if (operand.Name.ends_with(FLAG)) return {scale, 0, FLAG_MAX};
    switch (operand.Kind) {
        case eOperand::Condition:
            return {scale, -FLAG_MAX, FLAG_MAX};
        case eOperand::Word:
        case eOperand::WordHundredths:
            return {scale, 0, UINT16_MAX};
        case eOperand::Int:
            return {scale, INT32_MIN, INT32_MAX};
        case eOperand::Bool:
            return {scale, 0, 1};
        default:
            return {scale, INT16_MIN, INT16_MAX};
    }
}

/// Returns the operands that an author writes, by their names: "flag", or "question, npc, choice ...".
std::string WantedOperands(const Opcode& opcode) {
    std::string names;
    const auto add = [&names](const Opcode::Operand& operand) {
        names += (names.empty() ? "" : ", ") + std::string(operand.Name);
    };
    for (const Opcode::Operand& operand : opcode.Operands) {
        if (operand.Kind == eOperand::Count || operand.Kind == eOperand::Unused || operand.Kind == eOperand::Rows)
            continue;
        add(operand);
        if (operand.Kind == eOperand::List) names += " ...";
    }
    std::ranges::for_each(opcode.Group, add);
    if (!opcode.Group.empty()) names += " ...";
    return names.empty() ? "none" : names;
}

// Serves one source: create it, call Read once, and take the outcome from the result given to the
// constructor. It keeps a reference to that result, which must outlive it.
class Assembler {
public:
    explicit Assembler(AssembledScripts& result) : m_result(result) {}

    void Read(std::string_view source) {
        while (!source.empty()) {
            // Without a line break at the end, find gives npos; both calls of min then cut at the
            // end of the source, so the last line is read like the others.
            const size_t end = std::min(source.find('\n'), source.size());
            const std::string_view line = source.substr(0, end);
            source.remove_prefix(std::min(end + 1, source.size()));
            ++m_line;
            Try([&] { Statement(SplitScriptLine(line)); });
        }
        // No further event line closes the last script, so it is ended here. What it throws is
        // noted at the last line of the source.
        Try([&] { EndScript(); });
        if (m_writer && m_result.Mistakes.empty()) m_result.Files = m_writer->Files();
    }

private:
    struct Label {
        std::string Name;
        int Line;
        size_t Place;  // offset of the byte for the block's number
    };

    // Turns a thrown runtime_error into a mistake at the current line. Other exceptions pass
    // through and end the whole assembly. What the work wrote before it threw stays in place,
    // which does no harm because a mistake keeps Files empty.
    template <class Work>
    void Try(Work work) {
        try {
            work();
        } catch (const std::runtime_error& error) {
            m_result.Mistakes.push_back({m_line, error.what()});
        }
    }

    void Statement(std::vector<ScriptWord> words) {
        if (words.empty()) return;
        // A copy, since the erase below moves the words and a reference to the first would then
        // name its successor.
        const std::string name = words.front().Text;
        words.erase(words.begin());
        const auto one = [&]() -> const std::string& {
            if (words.size() != 1) Fail(name + " takes one name");
            return words[0].Text;
        };
        if (name == "file") {
            if (m_writer) Fail("one source makes one file");
            m_result.Name = one();
            m_writer.emplace(m_result.Name);
        } else if (name == "const") {
            if (words.size() != 2) Fail("const takes a name and a number");
            // Only a second definition in this source is refused; a constant given by the caller
            // is replaced. The number is read before the entry is made, so a constant can't be
            // defined by itself unless the caller gave one of that name.
            if (!m_own_constants.insert(words[0].Text).second) Fail("there are two constants " + words[0].Text);
            const double value = m_result.Constants[words[0].Text] = Number(words[1]);
            if (words[0].Text.starts_with(FLAG_START))
                m_result.Flags.push_back({words[0].Text, static_cast<int>(value), m_line});
        } else if (name == "event") {
            BeginScript(one());
        } else if (!m_is_open) {
            Fail(name + " stands outside of an event");
        } else if (name.ends_with(':')) {
            // The rest of the line is a statement of its own, so "again: EV_FINISH" defines the
            // label and then writes the opcode. With nothing behind the colon the inner call
            // returns at once.
            DefineBlock(name.substr(0, name.size() - 1));
            Statement(std::move(words));
        } else if (name == "data" || name == "cols" || name == "row") {
            Table(name, words);
        } else {
            PutOpcode(name, words);
        }
    }

    // Scripts and blocks

    void BeginScript(const std::string& name) {
        // Ends the script before in a Try of its own, so that its mistake doesn't keep the new
        // script from opening. Otherwise each line of the new one would be refused as standing
        // outside of an event.
        Try([&] { EndScript(); });
        if (!m_writer) {
            m_result.Mistakes.push_back({m_line, "an event needs a file line before it"});
            // A nameless writer lets the reading go on and keeps this mistake from coming again at
            // the next event. Its files are not handed out, since a mistake is noted.
            m_writer.emplace("");
        }
        m_script = {.Name = name, .Blocks = {}, .Code = {}};
        m_result.Scripts.push_back(name);
        m_flow = {};
        m_blocks.clear();
        m_uses.clear();
        m_columns.clear();
        m_is_open = true;
        // An event without any opcode runs off its end as well.
        m_can_run_on = true;
    }

    void EndScript() {
        if (!m_is_open) return;
        // Closed before anything below can fail, so a second call for the same script does
        // nothing.
        m_is_open = false;
        // Resolved only now because a jump may lead to a label further down. Each missing label is
        // noted directly instead of thrown, so that one doesn't hide the next.
        for (const Label& use : m_uses) {
            const auto block = m_blocks.find(use.Name);
            if (block == m_blocks.end()) {
                m_result.Mistakes.push_back({use.Line, "there is no label " + use.Name});
            } else {
                m_script.Code[use.Place] = static_cast<uint8_t>(block->second);
            }
        }
        for (const auto& [question, choice] : m_flow.Mismatches()) {
            m_result.Mistakes.push_back({choice.Line, "the question in line " + std::to_string(question.Line) +
                                                          " has " + std::to_string(question.Answers) +
                                                          " answers, but " + std::to_string(choice.Labels) +
                                                          " labels follow"});
        }
        for (const auto& [line, wait] : m_flow.WindowsLeftOpen()) {
            m_result.Unwaited.push_back(
                {line, "without " + std::string(Opcode::Find(wait)->Name) + " behind it, this window never closes"});
        }
        for (const int line : m_flow.LinesCutOff()) {
            m_result.Unwaited.push_back({line, "nobody can read this line, since it is gone at once; end it with %w"});
        }
        // Comes after the other checks since it throws and would cut them off. A script that fails
        // here is not added to the writer.
        if (m_can_run_on) Fail(m_script.Name + " can run off its end");
        m_writer->Add(std::move(m_script));
    }

    void DefineBlock(const std::string& name) {
        // A block's number is the count of labels before it, so the first label of a script is
        // block 0. Its offset goes into Blocks at that same index; number and offset must be added
        // together, or jumps lead elsewhere.
        if (!m_blocks.emplace(name, m_script.Blocks.size()).second) Fail("there are two labels " + name);
        m_flow.AddLabel(name);
        m_script.Blocks.push_back(static_cast<int>(m_script.Code.size()));
        // A jump can arrive here even if the opcode before has ended the script, so an opcode that
        // ends it has to follow.
        m_can_run_on = true;
    }

    // Opcodes

    void PutOpcode(const std::string& name, const std::vector<ScriptWord>& words) {
        const Opcode* opcode = Opcode::Find(name);
        if (!opcode) Fail("there is no opcode " + name);
        // Counts the operands that take exactly one word each. What is left over belongs to the
        // list or to the repeated group: with two such operands and a group of two, six words
        // leave four, which make two entries.
        const size_t own = static_cast<size_t>(std::ranges::count_if(opcode->Operands, [](const Opcode::Operand& o) {
            return o.Kind != eOperand::Count && o.Kind != eOperand::Unused && o.Kind != eOperand::List &&
                   o.Kind != eOperand::Rows;
        }));
        const size_t given = words.size() - std::min(own, words.size());
        const size_t group = opcode->Group.size();
        const bool has_list = group > 0 || std::ranges::count(opcode->Operands, eOperand::List, &Opcode::Operand::Kind);
        if (words.size() < own || (given > 0 && !has_list) || (group > 0 && given % group != 0)) {
            Fail(name + " has the wrong number of operands; it takes " + WantedOperands(*opcode));
        }
        // These need the count of words checked above, since they index words by the operand's
        // position.
        CheckList(*opcode, group ? given / group : given);
        NoteStart(*opcode, words);
        NoteMapChange(*opcode, words);

        m_call = {opcode->Number, m_line};
        // Remembers where this opcode's uses of labels begin, so that they alone become goals of
        // its flow step.
        const size_t uses_before = m_uses.size();
        m_script.Put(opcode->Number, BytesOf(eOperand::Short));
        auto word = words.begin();
        for (const Opcode::Operand& operand : opcode->Operands) {
            switch (operand.Kind) {
                case eOperand::Rows:
                    break;
                case eOperand::Unused:
                    m_script.Put(0, BytesOf(operand.Kind));
                    break;
                case eOperand::Count:
                    m_script.Put(static_cast<int>(given / group), BytesOf(operand.Kind));
                    break;
                case eOperand::List:
                    // A list takes all the words that are left, so no operand that needs a word
                    // can follow it in the opcode table.
                    for (; word != words.end(); ++word) {
                        Put(operand, *word);
                        if (Number(*word) == LIST_END) Fail("-1 can't stand in a list, since it marks the list's end");
                    }
                    m_script.Put(LIST_END, BytesOf(operand.Kind));
                    break;
                default:
                    Put(operand, *word++);
            }
        }
        // Goes around the group until the words run out: with a group of two, i is 0, 1, 0, 1. If
        // group is 0 no words are left by now, so the remainder is not computed.
        for (size_t i = 0; word != words.end(); i = (i + 1) % group) Put(opcode->Group[i], *word++);
        m_result.Calls.push_back(m_call);

        using namespace EventNames;
        const bool is_waiting = opcode->Number == EV_WAIT || opcode->Number == EV_WAIT_TIME;
        if (is_waiting && Number(words[0]) <= 0) Fail("a wait takes more than 0");
        const bool is_call = opcode->Number == EV_CALL_BLOCK;
        // The condition 0 means always, so such a jump or call doesn't reach the next opcode
        // directly. With a flag as condition both ways stay open.
        const bool leads_away = (opcode->Number == EV_JUMP || is_call) && Number(words[1]) == 0;
        const bool goes_on = !leads_away && opcode->Rest != eRest::End && opcode->Number != EV_BACK_BLOCK &&
                             opcode->Number != EV_SELECT_LIST_WAIT && opcode->Number != EV_SELECT_LIST_BACK;
        // The flow step below says that an unconditional call doesn't go on, as its block runs
        // next. For the script's end it still counts as going on, because the block returns to the
        // opcode behind it.
        m_can_run_on = goes_on || is_call;  // a called block leads back

        ScriptFlow::Step step = {.Opcode = opcode->Number, .Line = m_line, .GoesOn = goes_on};
        if (group > 0 && opcode->Group[0].Name == ANSWER) step.Answers = given / group;
        if (opcode->Number == EV_CHECK_NUMBER) step.Labels = given;
        step.Speaks =
            opcode->Number >= EV_TALK_S && opcode->Number < EV_TALK_E && !words.empty() && words.back().IsText;
        step.Waits = opcode->Rest == eRest::Wait || opcode->Rest == eRest::WaitStop ||
                     opcode->Number == EV_SELECT_LIST ||  // its labels follow the player's choice
                     (step.Speaks && StaysToBeRead(words.back()));
        for (size_t use = uses_before; use < m_uses.size(); ++use) step.Goals.push_back(m_uses[use].Name);
        m_flow.AddStep(std::move(step));
    }

    void NoteStart(const Opcode& opcode, const std::vector<ScriptWord>& words) {
        // Starts at 1 because the file name is the operand before the script name. Words and
        // operands share their index only as long as no unwritten operand stands before these two.
        for (size_t i = 1; i < opcode.Operands.size(); ++i) {
            if (opcode.Operands[i].Name == STARTED)
                m_result.Starts.push_back({words[i - 1].Text, words[i].Text, m_line});
        }
    }

    void NoteMapChange(const Opcode& opcode, const std::vector<ScriptWord>& words) {
        const std::vector<Opcode::Operand>& operands = opcode.Operands;
        // The kind is tested too, as an operand called "map" may be a number, which names no map
        // by text.
        if (operands.empty() || operands[0].Name != MAP || operands[0].Kind != eOperand::Text) return;
        const bool has_location = operands.size() > 1 && operands[1].Name == LOCATION;
        m_result.MapChanges.push_back({words[0].Text, has_location ? static_cast<int>(Number(words[1])) : -1, m_line});
    }

    void CheckList(const Opcode& opcode, size_t entries) {
        if (opcode.Group.empty()) return;
        if (entries == 0) Fail(std::string(opcode.Name) + " has an empty list");
        if (opcode.Group[0].Name == ANSWER && entries > ANSWERS_MAX) Fail("a question has at most five answers");
    }

    void Put(const Opcode::Operand& operand, const ScriptWord& word) {
        // True if exactly one of the two is a text, so it catches a text for a number and a number
        // for a text alike.
        if ((operand.Kind == eOperand::Text) != word.IsText) {
            Fail(word.Text + " is " +
                 (word.IsText ? "a text, but no text is wanted" : "no text between plain quotation marks"));
        }
        if (operand.Kind == eOperand::Text) {
            // For rows of a table m_call is still the opcode before them, so their texts are
            // checked under that opcode.
            CheckScriptText(word, m_call.Opcode, operand.Name);
            if (operand.Name == ANSWER) m_result.Answers.push_back({word.Text, word.English, m_line});
            m_script.Put(m_writer->Text(word.Text, word.English), BytesOf(operand.Kind));
        } else if (operand.Kind == eOperand::Block) {
            // The place is taken before the placeholder is written, so it points to that very
            // byte. EndScript overwrites it with the block's number.
            m_uses.push_back({word.Text, m_line, m_script.Code.size()});
            m_script.Put(0, BytesOf(operand.Kind));
        } else {
            PutNumber(operand, word);
        }
    }

    void PutNumber(const Opcode::Operand& operand, const ScriptWord& word) {
        const int value = ReadNumber(word.Text, m_result.Constants, FormOf(operand));
        // A condition can be negated, so the sign is cut off before the name is looked up:
        // "-FLG_MET_ELDER" is found as "FLG_MET_ELDER". Plain numbers are no constants and pass,
        // and so does a constant of value 0 as a condition, since it names no flag.
        const std::string name = word.Text.substr(word.Text.starts_with('-') ? 1 : 0);
        const bool is_always = operand.Kind == eOperand::Condition && value == 0;
        if (IsFlag(operand) && !is_always && m_result.Constants.contains(name) && !name.starts_with(FLAG_START)) {
            Fail(name + " stands for an event flag, so its name must begin with " + std::string(FLAG_START));
        }
        m_script.Put(value, BytesOf(operand.Kind));
        // Numbers of table rows land here as well but don't reach the result, because PutOpcode
        // has already copied the call into Calls.
        m_call.Numbers.emplace(operand.Name, value);
    }

    double Number(const ScriptWord& word) const { return ReadNumber(word.Text, m_result.Constants); }

    // Rows of master tables

    void Table(const std::string& name, const std::vector<ScriptWord>& words) {
        if (name == "cols") {
            m_columns.clear();
            for (const ScriptWord& word : words) m_columns.push_back(KindOf(word));
        } else if (name == "row") {
            if (words.size() != m_columns.size()) Fail("a row has a value for each column");
            // Each value is written by the kind of its column, without an operand's name, so the
            // range comes from the kind alone.
            for (size_t i = 0; i < words.size(); ++i) Put({m_columns[i], {}}, words[i]);
        } else if (!words.empty()) {
            // The first word is the kind of all the others: "s 2 -1" writes two numbers, 2 and -1.
            // Unlike in a list operand, -1 is allowed here and no end is added, so the author
            // writes it where the table needs one.
            for (size_t i = 1; i < words.size(); ++i) Put({KindOf(words[0]), {}}, words[i]);
        }
    }

    // The letter itself is the value of the enumerator, so the cast holds only while KINDS and
    // eOperand agree.
    static eOperand KindOf(const ScriptWord& word) {
        static constexpr std::string_view KINDS = "suiyfvmt";
        if (word.Text.size() != 1 || KINDS.find(word.Text[0]) == std::string_view::npos)
            Fail("there is no kind " + word.Text);
        return static_cast<eOperand>(word.Text[0]);
    }

    AssembledScripts& m_result;
    std::optional<EventFileWriter> m_writer;
    int m_line = 0;
    std::set<std::string> m_own_constants;

    bool m_is_open = false;
    bool m_can_run_on = false;  // execution can continue past the last opcode written
    EventScript m_script;
    ScriptCall m_call = {};  // the opcode that is being written
    ScriptFlow m_flow;
    std::map<std::string, size_t> m_blocks;
    std::vector<Label> m_uses;
    std::vector<eOperand> m_columns;
};

}  // namespace

AssembledScripts AssembleScripts(std::string_view source, ScriptConstants constants) {
    AssembledScripts result;
    result.Constants = std::move(constants);
    // Mistakes are returned in the result and not thrown, so a caller has to look at them before
    // it uses the files.
    Assembler(result).Read(WithoutByteOrderMark(source));
    return result;
}
