#include <cstdio>
#include <exception>
#include <string_view>

#include "app/start/GameStart.h"
#include "platform/Program.h"

namespace {

/// emberlake [--data DIR] [--save DIR] [--server DIR] [--language CODE] [--scene PATH]
bool Read(int count, char** arguments, ProgramOptions& options) {
    for (int i = 1; i < count; i += 2) {
        const std::string_view name = arguments[i];
        if (i + 1 == count) return false;
        const char* value = arguments[i + 1];
        if (name == "--data") {
            options.Data = value;
        } else if (name == "--save") {
            options.Save = value;
        } else if (name == "--server") {
            options.Server = value;
        } else if (name == "--language") {
            options.Language = value;
        } else if (name == "--scene") {
            options.FirstScene = value;
        } else {
            return false;
        }
    }
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    ProgramOptions options;
    options.Build = BuildGame;
    if (!Read(count, arguments, options)) {
        std::fputs("emberlake [--data DIR] [--save DIR] [--server DIR] [--language CODE] [--scene PATH]\n", stderr);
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
