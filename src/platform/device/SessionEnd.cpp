#include "platform/device/SessionEnd.h"

#include <dlfcn.h>

#include <csignal>
#include <cstdlib>

#include "platform/device/Log.h"

namespace {

std::function<void()> s_save;

/// SDL turns SIGTERM into a closed window, so that the game saves. The end of the terminal does the same from now on,
/// unless `nohup` has the program outlive it.
void CloseWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    // Nobody may read the output any more. Handled and not ignored, since a browser that the game opens would inherit
    // the latter.
    std::signal(SIGPIPE, [](int) {});
}

/// An X server that ends, as when the player logs out, takes the program with it. Other displays close the window.
void SaveWhenDisplayEnds() {
    using Handler = int (*)(void*);
    void* library = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);  // SDL has loaded it if it is needed
    void* set = library ? dlsym(library, "XSetIOErrorHandler") : nullptr;
    if (!set) return;
    reinterpret_cast<Handler (*)(Handler)>(set)([](void*) -> int {
        Log::Line("the display has ended");
        if (s_save) s_save();
        std::_Exit(EXIT_FAILURE);  // not exit, which would free what the sound's thread still uses
    });
}

}  // namespace

void SessionEnd::Watch(std::function<void()> save) {
    s_save = std::move(save);
    CloseWithTerminal();
    SaveWhenDisplayEnds();
}

void SessionEnd::Forget() { s_save = nullptr; }
