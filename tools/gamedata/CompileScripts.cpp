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
    const std::vector<SourceFile>& files = compilation.Files("scripts");
    ScriptConstants constants;
    for (const SourceFile& file : files) {
        if (file.Name == COMMON) constants = Assemble(compilation, file, {}).Constants;
    }
    for (const SourceFile& file : files) {
        if (file.Name == COMMON) continue;
        for (auto& [name, bytes] : Assemble(compilation, file, constants).Files) {
            compilation.Write("Bin/" + name, std::move(bytes));
        }
    }
}

}  // namespace

COMPILER(CompileScripts, "scripts")
