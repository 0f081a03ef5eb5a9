/*
 * Holds the registry of compilers and gives each compilation its source files and error list.
 */
#include "gamedata/Compiler.h"

std::vector<Compiler>& Compiler::All() {
    // Local to the function, so that it exists when the first COMPILER line registers, whatever
    // order the source files are initialised in.
    static std::vector<Compiler> all;
    return all;
}

bool Compiler::Register(Compiler compiler) {
    All().push_back(std::move(compiler));
    return true;
}

const std::vector<SourceFile>& Compilation::Files(const std::string& folder) const {
    static const std::vector<SourceFile> NONE;
    const auto found = m_read.find(folder);
    return found == m_read.end() ? NONE : found->second;
}

void Compilation::Error(const SourceFile& file, int line, std::string_view text) {
    m_errors.push_back(file.Path + ":" + std::to_string(line) + ": " + std::string(text));
}
