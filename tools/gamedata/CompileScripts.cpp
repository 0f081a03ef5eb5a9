#include <set>

#include "gamedata/AssembleScripts.h"
#include "gamedata/Compiler.h"

namespace {

/// The source whose constants all others may use.
constexpr std::string_view COMMON = "common.txt";

AssembledScripts Assemble(Compilation& compilation, const SourceFile& file, ScriptConstants constants) {
    AssembledScripts result = AssembleScripts(file.Text, std::move(constants));
    for (const ScriptMistake& mistake : result.Mistakes) compilation.Error(file, mistake.Line, mistake.Text);
    return result;
}

void CompileScripts(Compilation& compilation) {
    std::vector<SourceFile> files = compilation.Files("scripts");
    std::erase_if(files, [](const SourceFile& file) { return !file.Name.ends_with(".txt"); });
    ScriptConstants constants;
    for (const SourceFile& file : files) {
        if (file.Name == COMMON) constants = Assemble(compilation, file, {}).Constants;
    }
    std::vector<std::pair<const SourceFile*, AssembledScripts>> all;
    std::set<std::string> names;
    std::set<std::pair<std::string, std::string>> known;
    for (const SourceFile& file : files) {
        if (file.Name == COMMON) continue;
        const AssembledScripts& made = all.emplace_back(&file, Assemble(compilation, file, constants)).second;
        if (!names.insert(made.Name).second) compilation.Error(file, 1, "another source makes " + made.Name + " too");
        for (const std::string& script : made.Scripts) known.emplace(made.Name, script);
    }
    for (auto& [file, made] : all) {
        for (const ScriptStart& start : made.Starts) {
            if (known.contains({start.File.empty() ? made.Name : start.File, start.Script})) continue;
            compilation.Error(*file, start.Line, "there is no script " + start.Script);
        }
        for (auto& [name, bytes] : made.Files) compilation.Write("Bin/" + name, std::move(bytes));
    }
}

}  // namespace

COMPILER(CompileScripts, "scripts")
