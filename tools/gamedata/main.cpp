/*
 * Turns the command line into the options of a data build, runs it, and prints each mistake on its
 * own line to stderr. The exit status is 0 for a clean build, 1 for mistakes or an exception and 2
 * for a missing OUT.
 */
#include <cstdio>
#include <exception>
#include <string>

#include "gamedata/DataBuild.h"

// gamedata SOURCE OUT [--fonts FOLDER LICENCE]
int main(int count, char** arguments) {
    DataBuild::Options options;
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        // The bound makes sure that both values exist before the two increments read them.
        if (argument == "--fonts" && i + 2 < count) {
            options.Fonts = arguments[++i];
            options.FontLicence = arguments[++i];
        } else {
            (options.Source.empty() ? options.Source : options.Out) = argument;
        }
    }
    if (options.Out.empty()) {
        std::fputs("gamedata SOURCE OUT [--fonts FOLDER LICENCE]\n", stderr);
        return 2;
    }
    try {
        const std::vector<std::string> mistakes = DataBuild(options).Run();
        for (const std::string& mistake : mistakes) std::fprintf(stderr, "%s\n", mistake.c_str());
        return mistakes.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "gamedata: %s\n", error.what());
        return 1;
    }
}
