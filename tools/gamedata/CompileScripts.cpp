/*
 * Reports the mistakes found in scripts, checks names across files and writes the compiled files.
 * Errors don't stop the loop, except that unknown constants end the whole compilation.
 */
#include <map>

#include "gamedata/FlagCheck.h"

namespace {

void CompileScripts(Compilation& compilation) {
    const ScriptSources scripts(compilation);
    std::map<std::string, std::string> makers;  // by what they make
    for (const auto& [file, made] : scripts.All()) {
        for (const ScriptMistake& mistake : made.Mistakes) compilation.Error(*file, mistake.Line, mistake.Text);
        if (!scripts.KnowsConstants()) return;  // the checks below need the other scripts, which are not read then
        // emplace keeps the first path, so a second file that makes the same name gets the other
        // file's path here and is reported.
        const std::string& maker = makers.emplace(made.Name, file->Path).first->second;
        if (!made.Name.empty() && maker != file->Path) {
            compilation.Error(*file, 1, maker + " makes " + made.Name + " too");
        }
        for (const ScriptStart& start : made.Starts) {
            // A start that names no file means a script in the same output.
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
