#pragma once

#include <string>
#include <string_view>

#include "platform/object/Types.h"

/// What the game asks of the device that it runs on.
class Device {
public:
    static Vec2 WindowSize();                    ///< in pixels, fixed for a run
    static float Dpi();                          ///< 160 when unknown
    static Rect SafeArea();                      ///< in window pixels from the lower left; the whole window on a desktop
    static std::string Language();               ///< "ja", "en", "zh-Hans", "zh-Hant", ...
    static bool IsOnline();
    static std::string Version();
    static long UsedMemory();                    ///< in KB
    static bool OpenAddress(const std::string& address);     ///< one argument to the system, never through a shell
    /// A line of text at the lower edge for two seconds. A new one replaces it.
    static void Toast(std::u16string_view text);
    static std::u16string ToastText();           ///< empty when none shows
    static void Quit();                          ///< after this frame
    static bool WantsToQuit();
    static void SetSync(bool sync);
    static void SetTargetRate(int frames_per_second);
    static bool Sync();
    static int TargetRate();

    /// What only the program's start and the tests decide.
    struct Settings {
        Vec2 WindowSize{1920, 1080};
        float Dpi = 160;
        std::string Language = "ja";
        bool Online = true;
    };
    static void Setup(const Settings& settings);
};
