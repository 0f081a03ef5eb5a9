/*
 * Turns the rows of Opcodes.inc into a table on first use and looks them up by number or by name.
 * Parse splits the operand text of each row, Table sorts the rows once, and both Find methods
 * return pointers into that table, which stay valid because nothing changes it afterwards.
 */
#include "event/opcodes/Opcode.h"

#include <algorithm>

namespace {

// An operand is a letter, a colon and a name. From "!n:count {s:item}" come takes_player, a Count
// named count in Operands and a Short named item in Group. A closing brace does not switch back to
// Operands, so a group has to come last.
Opcode Parse(int number, std::string_view name, std::string_view operands, eRest rest) {
    const bool takes_player = operands.starts_with('!');
    if (takes_player) operands.remove_prefix(1);
    Opcode opcode{number, name, {}, {}, rest, takes_player};
    std::vector<Opcode::Operand>* into = &opcode.Operands;
    for (size_t at = 0; at < operands.size(); ++at) {
        const char c = operands[at];
        if (c == '{') into = &opcode.Group;
        if (c == ' ' || c == '{' || c == '}') continue;
        const size_t end = std::min(operands.find_first_of(" }", at), operands.size());
        // The limit gives a letter without a name an empty one.
        const size_t name_at = std::min(at + 2, end);  // after the colon
        into->push_back({static_cast<eOperand>(c), operands.substr(name_at, end - name_at)});
        at = end - 1;
    }
    return opcode;
}

const std::vector<Opcode>& Table() {
    static const std::vector<Opcode> table = [] {
        std::vector<Opcode> rows = {
#define OPCODE(number, name, operands, rest) Parse(number, #name, operands, eRest::rest),
#include "event/opcodes/Opcodes.inc"
#undef OPCODE
        };
        std::ranges::sort(rows, {}, &Opcode::Number);
        return rows;
    }();
    return table;
}

}  // namespace

int BytesOf(eOperand kind) {
    switch (kind) {
        case eOperand::Block:
        case eOperand::Bool:
            return 1;
        case eOperand::Int:
            return 4;
        case eOperand::Rows:
            return 0;
        default:
            return 2;
    }
}

int ScaleOf(eOperand kind) {
    switch (kind) {
        case eOperand::Hundredths:
        case eOperand::WordHundredths:
            return 100;
        case eOperand::Thousandths:
            return 1000;
        default:
            return 1;
    }
}

const Opcode* Opcode::Find(int number) {
    const auto found = std::ranges::lower_bound(Table(), number, {}, &Opcode::Number);
    // For an unused number lower_bound gives the next higher row, hence the comparison.
    return found != Table().end() && found->Number == number ? &*found : nullptr;
}

const Opcode* Opcode::Find(std::string_view name) {
    const auto found = std::ranges::find(Table(), name, &Opcode::Name);
    return found != Table().end() ? &*found : nullptr;
}
