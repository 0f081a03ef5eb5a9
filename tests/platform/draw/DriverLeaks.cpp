#include <dlfcn.h>

/// The software renderer keeps some memory until the process ends. The leak checker forgives it by the library's
/// name, which it only knows while the library stays loaded.
extern "C" const char* __lsan_default_suppressions() { return "leak:swrast_dri.so\nleak:libEGL_mesa.so\nleak:libLLVM"; }

[[maybe_unused]] static const bool s_stays_loaded = [] {
    for (const char* library : {"libEGL_mesa.so.0", "/usr/lib/x86_64-linux-gnu/dri/swrast_dri.so"}) {
        dlopen(library, RTLD_LAZY | RTLD_NODELETE);
    }
    return true;
}();
