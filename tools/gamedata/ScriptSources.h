#pragma once

#include <vector>

#include "gamedata/AssembleScripts.h"
#include "gamedata/Compiler.h"

/// All event files of data/scripts, assembled. Tables and maps use their constants and name their scripts.
class ScriptSources {
public:
    struct Source {
        const SourceFile* File;
        AssembledScripts Made;
    };
    /// Reports nothing: each source keeps its own mistakes.
    explicit ScriptSources(const Compilation& compilation);

    const ScriptConstants& Constants() const { return m_constants; }  ///< those of common.txt
    /// Returns false if common.txt has mistakes. Whatever uses its constants would seem wrong too, so no other source
    /// is read then.
    bool KnowsConstants() const { return m_knows_constants; }
    const std::vector<Source>& All() const { return m_sources; }
    bool Has(std::string_view event_file, std::string_view script) const;

private:
    ScriptConstants m_constants;
    bool m_knows_constants = true;
    std::vector<Source> m_sources;
};
