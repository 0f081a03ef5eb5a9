#pragma once

#include "TestFolder.h"
#include "gamedata/Compiler.h"
#include "gamedata/GroupAddresses.h"

/// The master tables as the data build makes them: those of the sample game, or changed ones.
class SampleTables {
public:
    SampleTables() {
        for (const char* folder : {"master", "scripts", ADDRESSED_FOLDERS}) {
            for (const auto& entry : std::filesystem::directory_iterator(SourceFolder() / "data" / folder)) {
                const std::string name = entry.path().filename();
                std::ifstream file(entry.path(), std::ios::binary);
                m_folders[folder].push_back(
                    {"data/" + (folder + ("/" + name)), name, {std::istreambuf_iterator<char>(file), {}}});
            }
        }
    }
    /// The source of one table, to change it: "SKILL.tsv".
    std::string& Source(const std::string& name) {
        return std::ranges::find(m_folders["master"], name, &SourceFile::Name)->Text;
    }
    Compilation Compile() const {
        Compilation work;
        for (const auto& [folder, files] : m_folders) work.Read(folder, files);
        std::ranges::find(Compiler::All(), "CompileMaster", &Compiler::Name)->Run(work);
        return work;
    }
    /// Where a mounted folder has the files of the program.
    static void Write(const TestFolder& data) {
        static const Compilation made = SampleTables().Compile();
        for (const auto& [path, bytes] : made.Written()) data.Write(path, {bytes.begin(), bytes.end()});
    }

private:
    std::map<std::string, std::vector<SourceFile>> m_folders;
};
