#include <set>

#include "gamedata/FlagCheck.h"

namespace {

void CompileScripts(Compilation& compilation) {
    const ScriptSources scripts(compilation);
    std::set<std::string> names;
    for (const auto& [file, made] : scripts.All()) {
        for (const ScriptMistake& mistake : made.Mistakes) compilation.Error(*file, mistake.Line, mistake.Text);
        if (!scripts.KnowsConstants()) return;  // the checks below need the other scripts, which are not read then
        if (!made.Name.empty() && !names.insert(made.Name).second) {
            compilation.Error(*file, 1, "another source makes " + made.Name + " too");
        }
        for (const ScriptStart& start : made.Starts) {
            if (scripts.Has(start.File.empty() ? made.Name : start.File, start.Script)) continue;
            compilation.Error(*file, start.Line, "there is no script " + start.Script);
        }
        for (const ScriptMistake& mistake : made.Unwaited) compilation.Error(*file, mistake.Line, mistake.Text);
        for (const auto& [name, bytes] : made.Files) compilation.Write("Bin/" + name, bytes);
    }
    CheckFlags(scripts, compilation);
}

}  // namespace

COMPILER(CompileScripts, "scripts")
