#include <algorithm>
#include <set>

#include "event/opcodes/EventNames.h"
#include "event/opcodes/Opcode.h"
#include "gamedata/FlagCheck.h"

using namespace EventNames;

namespace {

/// Returns the opcode that waits until the player has closed the window which this one opens, or EV_NULL.
int WaitFor(int opcode) {
    switch (opcode) {
        case EV_SYS_MES:
        case EV_SYS_MES_2:
        case EV_SYS_MES_3:
            return EV_SYS_MES_WAIT;
        case EV_SELECT:
        case EV_SELECT_2:
        case EV_SELECT_3:
        case EV_SELECT_4:
        case EV_SELECT_ITEM:
            return EV_SELECT_WAIT;
        default:
            return EV_NULL;
    }
}

/// A window that its script doesn't wait for never closes, and the player is stuck before it.
void CheckWindows(const SourceFile& file, const std::vector<ScriptCall>& calls, Compilation& compilation) {
    for (auto call = calls.begin(); call != calls.end(); ++call) {
        const int wait = WaitFor(call->Opcode);
        if (wait == EV_NULL) continue;
        const auto next = std::find_if(call + 1, calls.end(), [wait](const ScriptCall& after) {
            return after.Opcode == wait || after.Opcode == EV_FINISH || WaitFor(after.Opcode) != EV_NULL;
        });
        if (next != calls.end() && next->Opcode == wait) continue;
        const std::string name(Opcode::Find(wait)->Name);
        compilation.Error(file, call->Line, "without " + name + " behind it, this window never closes");
    }
}

void CompileScripts(Compilation& compilation) {
    const ScriptSources scripts(compilation);
    std::set<std::string> names;
    for (const auto& [file, made] : scripts.All()) {
        for (const ScriptMistake& mistake : made.Mistakes) compilation.Error(*file, mistake.Line, mistake.Text);
        if (!made.Name.empty() && !names.insert(made.Name).second) {
            compilation.Error(*file, 1, "another source makes " + made.Name + " too");
        }
        for (const ScriptStart& start : made.Starts) {
            if (scripts.Has(start.File.empty() ? made.Name : start.File, start.Script)) continue;
            compilation.Error(*file, start.Line, "there is no script " + start.Script);
        }
        CheckWindows(*file, made.Calls, compilation);
        for (const auto& [name, bytes] : made.Files) compilation.Write("Bin/" + name, bytes);
    }
    CheckFlags(scripts, compilation);
}

}  // namespace

COMPILER(CompileScripts, "scripts")
