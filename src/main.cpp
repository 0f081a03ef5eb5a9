/*
 * Turns the command line into program options, runs the game and reports the outcome as an exit
 * code: 0 after a normal run or the help text, 1 for an exception, 2 for faulty arguments. The
 * options start as DescribeGame fills them, so one that isn't given keeps that value.
 */
#include <algorithm>
#include <cstdio>
#include <exception>
#include <string>
#include <string_view>

#include "app/start/GameStart.h"
#include "platform/Program.h"

namespace {

constexpr char HELP[] = R"(emberlake [OPTION VALUE]...
  --save DIR       where saves and downloaded packs lie; by default ~/.local/share/emberlake
  --data DIR       what the data build wrote; by default "data" beside the program
  --server DIR     where the packs are fetched from; by default "server" beside the data
  --language CODE  "ja" or "en" in place of the system's. It counts only for the first start with a save folder;
                   later the settings screen changes the language
  --help           this text
)";

/// Returns what is wrong with the arguments, or an empty text.
std::string Read(int count, char** arguments, ProgramOptions& options) {
    // Names and values come in pairs: for "--data a --save b", i is 1 and then 3.
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i];
        // A missing last value becomes an empty text, which the check below rejects like one given
        // as empty.
        const char* value = i + 1 < count ? arguments[i + 1] : "";
        if (name == "--data") {
            options.Data = value;
        } else if (name == "--save") {
            options.Save = value;
        } else if (name == "--server") {
            options.Server = value;
        } else if (name == "--language") {
            options.Language = value;
        } else {
            return "there is no option " + name;
        }
        if (!*value) return name + " needs a value";
    }
    return "";
}

}  // namespace

int main(int count, char** arguments) {
    // This comes before the pairs are read, so --help works at any position and needs no value.
    if (std::find(arguments + 1, arguments + count, std::string_view("--help")) != arguments + count) {
        std::fputs(HELP, stdout);
        return 0;
    }
    ProgramOptions options = DescribeGame();
    if (const std::string mistake = Read(count, arguments, options); !mistake.empty()) {
        std::fprintf(stderr, "emberlake: %s\n%s", mistake.c_str(), HELP);
        return 2;
    }
    try {
        Program(options).Run();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "emberlake: %s\n", error.what());
        return 1;
    }
}
