#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// One authored file.
struct SourceFile {
    std::string Path;  ///< below the project's folder, as messages name it: "data/scripts/town/shop.txt"
    std::string Name;  ///< below its folder of data/: "town/shop.txt"
    std::string Text;  ///< its bytes
};

/// What a compiler of the data build reads, and what it makes of it.
class Compilation {
public:
    /// All files of a folder of data/, by name: "scripts". Only of folders that the COMPILER line names.
    const std::vector<SourceFile>& Files(const std::string& folder) const;
    /// `path` is that of the finished file in the program: "Bin/ev_data".
    void Write(const std::string& path, std::vector<uint8_t> bytes) { m_written[path] = std::move(bytes); }
    /// Stops the build in the end. Go on after it, so that all mistakes are told at once.
    void Error(const SourceFile& file, int line, std::string_view text);

    void Read(const std::string& folder, std::vector<SourceFile> files) { m_read[folder] = std::move(files); }
    const std::map<std::string, std::vector<uint8_t>>& Written() const { return m_written; }
    const std::vector<std::string>& Errors() const { return m_errors; }  ///< "file:line: text" each

private:
    std::map<std::string, std::vector<SourceFile>> m_read;
    std::map<std::string, std::vector<uint8_t>> m_written;
    std::vector<std::string> m_errors;
};

/// Turns the files of some folders of data/ into files of the program. Runs when one of them has changed.
struct Compiler {
    using Function = void (*)(Compilation&);
    std::string_view Name;
    Function Run;
    std::vector<std::string> Folders;

    static std::vector<Compiler>& All();
    static bool Register(Compiler compiler);
};

/// In the compiler's source file: COMPILER(CompileScripts, "scripts", "master"), the function and all that it reads.
#define COMPILER(function, ...) \
    [[maybe_unused]] static const bool s_compiler_##function = Compiler::Register({#function, function, {__VA_ARGS__}});
