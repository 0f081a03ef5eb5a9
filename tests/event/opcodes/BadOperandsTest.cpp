#include "event/RoomFixture.h"
#include "event/opcodes/Opcode.h"
#include "gamedata/EventFileWriter.h"

namespace {

class BadOperandsTest : public RoomFixture {
protected:
    /// The opcode with this number in place of every operand, and one entry in its lists.
    static EventScript Make(const Opcode& opcode, int value) {
        EventScript script{.Name = "a", .Blocks = {0}, .Code = {}};
        script.Put(opcode.Number, 2);
        const auto put = [&](const Opcode::Operand& operand) {
            const bool is_list = operand.Kind == eOperand::List;
            const int written = operand.Kind == eOperand::Count ? 1 : operand.Kind == eOperand::Block ? 1 : value;
            script.Put(written, BytesOf(operand.Kind));
            if (is_list && value != -1) script.Put(-1, 2);
        };
        for (const Opcode::Operand& operand : opcode.Operands) put(operand);
        for (const Opcode::Operand& operand : opcode.Group) put(operand);
        script.Put(1, 2);
        return script;
    }
};

/// Numbers of flags, party places, characters, items, texts and slots that don't exist read as nothing, and nothing is
/// written for them. The sanitizers see it if not.
TEST_F(BadOperandsTest, TouchNothing) {
    for (const int value : {-1, 999, INT16_MAX, INT16_MIN, INT32_MAX, INT32_MIN}) {
        for (int number = 0; number < 6500; ++number) {
            const Opcode* opcode = Opcode::Find(number);
            if (!opcode || (!opcode->Operands.empty() && opcode->Operands[0].Kind == eOperand::Rows)) continue;
            SCOPED_TRACE(std::string(opcode->Name) + " " + std::to_string(value));
            const std::string name = "f" + std::to_string(number) + "_" + std::to_string(value);
            EventFileWriter writer(name);
            writer.Add(Make(*opcode, value));
            for (const auto& [file, bytes] : writer.Files()) Data.Write("Bin/" + file, {bytes.begin(), bytes.end()});
            ASSERT_EQ(Events.SetEventer(std::u16string(name.begin(), name.end()), u"a"), 0);
            Frame(2);
            Events.DeleteAllEventer();
        }
    }
    Frame();  // sounds that were asked for
    Log::Clear();
}

}  // namespace
