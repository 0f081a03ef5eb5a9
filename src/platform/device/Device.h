#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/object/Types.h"

/// What the game asks of the device that it runs on.
class Device {
public:
    static Vec2 WindowSize();       ///< in pixels, fixed for a run
    static float Dpi();             ///< 160 when unknown
    static Rect SafeArea();         ///< in window pixels from the lower left; the whole window on a desktop
    static std::string Language();  ///< "ja", "en", "zh-Hans", "zh-Hant", ...
    static bool IsOnline();
    static std::string Version();
    static long UsedMemory();                             ///< in KB
    static bool OpenAddress(const std::string& address);  ///< one argument to the system, never through a shell
    static const std::string& LastAddress();              ///< that was asked for, opened or not
    /// A line of text at the lower edge for two seconds. A new one replaces it.
    static void Toast(std::u16string_view text);
    static const std::u16string& ToastText();  ///< empty when none shows
    static void Quit();                        ///< after this frame
    static bool WantsToQuit();
    static void SetSync(int refreshes);                ///< of the display for one picture; 0 doesn't wait for it
    static void SetTargetRate(int frames_per_second);  ///< 0 or less: as fast as the display
    static int Sync();
    static int TargetRate();

    /// What only the program's start and the tests decide.
    struct Settings {
        Vec2 WindowSize{1920, 1080};
        float Dpi = 160;
        std::string Language = "ja";
        std::optional<bool> Online;  ///< as the system says when left out
        bool OpensAddresses = true;  ///< a test only wants to know them
    };
    static void Setup(const Settings& settings);  ///< forgets what the last run left
    /// As the system answers: the largest window of 16:9 up to 1920 x 1080 that fits. Needs SDL's video.
    static Settings FromSystem();
    static Vec2 LargestWindow(Vec2 screen);
    /// Returns the largest rectangle of the picture's shape in the middle of the window, in whole pixels.
    static Rect Fit(Vec2 picture, Vec2 window);
};
