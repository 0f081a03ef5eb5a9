#pragma once

/// What a desktop answers in place of the phone's components: toasts and the memory in use.
class DesktopServices {
public:
    static void Register();  ///< once, when the game is built
};
