/*
 * Assembles the scripts of the compilation, common.txt first, because the other sources are
 * assembled with its constants. Mistakes stay with the source in which they were found.
 */
#include "gamedata/ScriptSources.h"

#include <algorithm>

ScriptSources::ScriptSources(const Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("scripts");
    const auto common = std::ranges::find(files, "common.txt", &SourceFile::Name);
    if (common != files.end()) {
        m_sources.push_back({&*common, AssembleScripts(common->Text)});
        m_constants = m_sources.back().Made.Constants;
        m_knows_constants = m_sources.back().Made.Mistakes.empty();
        if (!m_knows_constants) return;
    }
    // If there is no common.txt, the others are assembled with an empty set of constants, and
    // KnowsConstants stays true.
    for (auto file = files.begin(); file != files.end(); ++file) {
        if (file == common || !file->Name.ends_with(".txt")) continue;
        m_sources.push_back({&*file, AssembleScripts(file->Text, m_constants)});
    }
}

// Compares with the name that the assembled source carries, not with the name of its file.
bool ScriptSources::Has(std::string_view event_file, std::string_view script) const {
    return std::ranges::any_of(m_sources, [&](const Source& source) {
        return source.Made.Name == event_file && std::ranges::count(source.Made.Scripts, script) > 0;
    });
}
