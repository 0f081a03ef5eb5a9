#pragma once

#include <string_view>
#include <vector>

/// What the script does behind an opcode.
enum class eRest { Go, Stop, Wait, WaitStop, End };

/// How an operand stands in the code; the letters are those of the opcode table.
enum class eOperand : char {
    Block = 'k',
    Condition = 'c',
    Short = 's',
    Word = 'u',
    Int = 'i',
    Bool = 'y',
    Hundredths = 'f',
    WordHundredths = 'v',
    Thousandths = 'm',
    Text = 't',
    Count = 'n',
    Unused = '0',
    List = 'L',
    Rows = 'D',
};
int BytesOf(eOperand kind);
/// By how much the number in the code is larger than the one that is meant.
int ScaleOf(eOperand kind);

/// One row of the opcode table.
struct Opcode {
    struct Operand {
        eOperand Kind;
        std::string_view Name;
    };
    int Number;
    std::string_view Name;
    std::vector<Operand> Operands;
    std::vector<Operand> Group;  ///< follows as often as the operand Count says
    eRest Rest;

    static const Opcode* Find(int number);
    static const Opcode* Find(std::string_view name);
};
