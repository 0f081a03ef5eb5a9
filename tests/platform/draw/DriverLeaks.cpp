/// The software renderer keeps some memory until the process ends, and so does D-Bus where DISPLAY is set but no
/// session runs. The leak checker forgives it by the library's name, which it only knows while the library stays
/// loaded: so none is ever unloaded.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:swrast_dri.so\nleak:libEGL_mesa.so\nleak:libLLVM\nleak:libdbus";
}
extern "C" int dlclose(void*) { return 0; }
