#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "gamedata/NumberText.h"

constexpr int FLAG_MAX = 1439;  // of the event flags

struct ScriptMistake {
    int Line;
    std::string Text;
};

/// A constant that names an event flag. Its name begins with FLG_.
struct ScriptFlag {
    std::string Name;
    int Number, Line;
};

/// What stands on a button of a question.
struct ScriptAnswer {
    std::string Japanese, English;
    int Line;
};

/// A script that another one starts.
struct ScriptStart {
    std::string File, Script;  ///< an empty File means the caller's own
    int Line;
};

/// A map that a script leads to.
struct ScriptMapChange {
    std::string Map;
    int Location;  ///< -1 if it names none
    int Line;
};

/// An opcode as a script uses it, with its number operands as they stand in the code.
struct ScriptCall {
    int Opcode, Line;
    std::multimap<std::string_view, int> Numbers = {};  ///< by the operand's name in the opcode table

    /// The opcode must have such an operand.
    int Number(std::string_view operand) const { return Numbers.find(operand)->second; }
};

struct AssembledScripts {
    std::map<std::string, std::vector<uint8_t>> Files;  ///< by file name in "Bin/"; empty after an error
    std::vector<ScriptMistake> Mistakes;
    std::vector<ScriptMistake> Unwaited;      ///< what doesn't wait for the player; the data build refuses it
    ScriptConstants Constants;                ///< the given ones and those of this source
    std::vector<ScriptFlag> Flags;            ///< those that this source names
    std::string Name;                         ///< of the event file
    std::vector<std::string> Scripts;         ///< in it
    std::vector<ScriptStart> Starts;          ///< the caller checks that they exist
    std::vector<ScriptMapChange> MapChanges;  ///< the compiler of the maps checks that they exist
    std::vector<ScriptAnswer> Answers;        ///< the check of the finished data measures them
    std::vector<ScriptCall> Calls;            ///< the compiler of the tables checks what their numbers lead to
};

/// Turns the source of an event file into that file and its string files. One statement a line:
///
///     file ev_town
///     const FLG_MET_ELDER 500
///     event TALK_ELDER
///       EV_JUMP again FLG_MET_ELDER                   # operands in the order of the opcode table
///       EV_TALK 3 1 "長老"/"Elder" "よく来た。%w"/"Welcome.%w"
///     again:
///       EV_FINISH
///
/// Counts, unused operands and the ends of lists are not written. A text without an English part serves both languages.
/// An opcode that loads a master table is followed by its rows: `data s 2 -1` are numbers of one kind, and after
/// `cols s i t` each `row` has a value for every column. Kinds are the letters of the opcode table.
AssembledScripts AssembleScripts(std::string_view source, ScriptConstants constants = {});
