#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/object/Types.h"

/// Information about the machine that the game runs on, and requests to it.
class Device {
public:
    /// Returns the size in pixels that the game draws at. It is fixed for a run. If the real window has another size,
    /// the picture is scaled.
    static Vec2 WindowSize();
    /// Returns 160 if the density is unknown.
    static float Dpi();
    /// Returns the usable area in window pixels from the lower left: the whole window on a desktop.
    static Rect SafeArea();
    /// Returns a language code: "ja", "en", "zh-Hans", "zh-Hant", ...
    static std::string Language();
    static bool IsOnline();
    /// Returns the program's version.
    static const std::string& Version();
    /// Returns the memory in use, in KB.
    static long UsedMemory();
    /// Asks the system to open a web address. The address never passes through a shell.
    static bool OpenAddress(const std::string& address);
    /// Returns the address last passed to OpenAddress, whether it opened or not.
    static const std::string& LastAddress();
    /// Shows a line of text at the bottom of the screen for two seconds, replacing any earlier one.
    static void Toast(std::u16string_view text);
    /// Returns an empty text if no toast is showing.
    static const std::u16string& ToastText();
    /// Ends the program after this frame.
    static void Quit();
    static bool WantsToQuit();
    /// Sets the number of display refreshes per frame; 0 turns vsync off.
    static void SetSync(int refreshes);
    /// Limits how often frames are drawn; 0 or less means no limit.
    static void SetTargetRate(int frames_per_second);
    static int Sync();
    static int TargetRate();

    /// Set only at start-up and by tests.
    struct Settings {
        Vec2 WindowSize{1920, 1080};
        float Dpi = 160;
        std::string Language = "ja", Version;
        std::optional<bool> Online;  // if unset, the system is asked
        bool OpensAddresses = true;  // false only records them, for tests
    };
    /// Applies the settings and clears all state of an earlier run.
    static void Setup(const Settings& settings);
    /// Returns the system's settings, with the largest 16:9 picture up to 3840 x 2160 that fits the whole screen. Needs
    /// SDL's video.
    static Settings FromSystem();
    static Vec2 LargestWindow(Vec2 screen);
    /// Returns where the window opens in the free part of the screen: as large as the picture if its frame fits beside
    /// it, else smaller. Both rectangles count from the upper left.
    static Rect FirstPlace(Vec2 picture, Rect free);
    /// Returns the largest rectangle of the picture's shape in the middle of the window, in whole pixels.
    static Rect Fit(Vec2 picture, Vec2 window);
};
