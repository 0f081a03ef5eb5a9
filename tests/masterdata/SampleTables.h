#pragma once

#include <sstream>

#include "TestFolder.h"
#include "gamedata/Compiler.h"

/// The master tables as the data build makes them: those of the sample game, or changed ones.
class SampleTables {
public:
    SampleTables() {
        for (const std::string& folder : TableCompiler().Folders) {
            for (const auto& entry : std::filesystem::directory_iterator(SourceFolder() / "data" / folder)) {
                const std::string name = entry.path().filename();
                std::ostringstream text;
                // Of music and sounds only the names matter, and they are large.
                if (!name.ends_with(".ogg")) text << std::ifstream(entry.path(), std::ios::binary).rdbuf();
                m_folders[folder].push_back({"data/" + (folder + ("/" + name)), name, text.str()});
            }
        }
    }
    /// Returns the text of one source, such as "SKILL.tsv", to be changed. An unknown name adds a file.
    std::string& Source(const std::string& name, const std::string& folder = "master") {
        std::vector<SourceFile>& files = m_folders[folder];
        const auto found = std::ranges::find(files, name, &SourceFile::Name);
        return found != files.end() ? found->Text : files.emplace_back("data/" + folder + "/" + name, name, "").Text;
    }
    void Remove(const std::string& name, const std::string& folder) {
        std::erase_if(m_folders[folder], [&](const SourceFile& file) { return file.Name == name; });
    }
    Compilation Compile() const {
        Compilation work;
        for (const auto& [folder, files] : m_folders) work.Read(folder, files);
        TableCompiler().Run(work);
        return work;
    }
    /// Where a mounted folder has the files of the program.
    static void Write(const TestFolder& data) {
        static const Compilation made = SampleTables().Compile();
        for (const auto& [path, bytes] : made.Written()) data.Write(path, {bytes.begin(), bytes.end()});
    }

private:
    static const Compiler& TableCompiler() {
        return *std::ranges::find(Compiler::All(), "CompileMaster", &Compiler::Name);
    }

    std::map<std::string, std::vector<SourceFile>> m_folders;
};
