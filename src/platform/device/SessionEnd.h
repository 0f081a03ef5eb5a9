#pragma once

#include <functional>

/// Lets the game save when more ends than its window: the terminal that it was started from, or the display.
class SessionEnd {
public:
    /// From now on the end of the terminal closes the window, and before the display ends the program, `save` runs.
    static void Watch(std::function<void()> save);
    static void Forget();
};
