#pragma once

#include <string_view>
#include <vector>

/// How the script continues after an opcode.
enum class eRest { Go, Stop, Wait, WaitStop, End };

/// How an operand is encoded; the letters are those of the opcode table.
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
/// Returns the divisor that turns an operand's stored number into its value.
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
    std::vector<Operand> Group;  ///< repeated as often as the Count operand says
    eRest Rest;
    bool TakesPlayer;  ///< it needs the player, or leads elsewhere

    static const Opcode* Find(int number);
    static const Opcode* Find(std::string_view name);
};
