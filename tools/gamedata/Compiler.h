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
    std::string Text;  ///< the file's contents
};

/// What a compiler of the data build reads, and what it makes of it.
class Compilation {
public:
    /// Returns all files of a folder of data/, such as "scripts". The COMPILER line must name that folder.
    const std::vector<SourceFile>& Files(const std::string& folder) const;
    /// Adds an output file. `path` is the one that the program uses: "Bin/ev_data".
    void Write(const std::string& path, std::vector<uint8_t> bytes) { m_written[path] = std::move(bytes); }
    /// Reports an error, which fails the build at its end. Keep going after it, so that all errors are reported
    /// together.
    void Error(const SourceFile& file, int line, std::string_view text);

    void Read(const std::string& folder, std::vector<SourceFile> files) { m_read[folder] = std::move(files); }
    const std::map<std::string, std::vector<uint8_t>>& Written() const { return m_written; }
    /// Returns the errors, each as "file:line: text".
    const std::vector<std::string>& Errors() const { return m_errors; }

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

/// Registers a compiler and the folders that it reads, in its source file: COMPILER(CompileScripts, "scripts",
/// "master").
#define COMPILER(function, ...) \
    [[maybe_unused]] static const bool s_compiler_##function = Compiler::Register({#function, function, {__VA_ARGS__}});
