/*
 * Answers questions about the device on a desktop, mostly from one shared State. FromSystem asks
 * the system for settings but stores nothing; they take effect when passed to Setup, which should
 * come before the getters. Network, memory use and the opening of addresses go to the system at
 * the time of the call. The functions at the end compute window sizes and positions from their
 * arguments alone.
 */
#include "platform/device/Device.h"

#include <SDL_locale.h>
#include <SDL_misc.h>
#include <SDL_video.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <unistd.h>

#include <fstream>
#include <memory>

#include "platform/object/Clock.h"

namespace {

constexpr double TOAST_SECONDS = 2;
constexpr Vec2 LARGEST_WINDOW{3840, 2160};
constexpr Vec2 WINDOW_FRAME{12, 40};  // the widest borders and the highest title bar, both rounded up
constexpr int BYTES_OF_KB = 1024;

struct State {
    Device::Settings Given;
    std::string Address;
    std::u16string Toast;
    double ToastEnd = 0;
    int Sync = 1, TargetRate = 0;
    bool Quits = false;
};
State s_state;

// Chinese is told apart by script, which is derived from the country: "zh" with "TW" gives
// "zh-Hant", and "zh" with no country gives "zh-Hans".
std::string LanguageOf(const SDL_Locale& locale) {
    const std::string language = locale.language ? locale.language : "";
    if (language != "zh") return language;
    const std::string_view country = locale.country ? locale.country : "";
    const bool traditional = country == "TW" || country == "HK" || country == "MO";
    return traditional ? "zh-Hant" : "zh-Hans";
}

std::string SystemLanguage() {
    // SDL returns one allocated array, which the pointer frees. Its first entry is the most
    // preferred locale and the only one read.
    const std::unique_ptr<SDL_Locale, void (*)(void*)> preferred(SDL_GetPreferredLocales(), SDL_free);
    const std::string language = preferred ? LanguageOf(*preferred) : "";
    return language.empty() ? "en" : language;
}

// Looks for an interface that is up, running, not a loopback and has an IPv4 or IPv6 address. This
// shows a connection to some network, not that the internet can be reached.
bool HasNetwork() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return false;
    const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> owner(first, freeifaddrs);
    for (const ifaddrs* one = first; one; one = one->ifa_next) {
        const bool up = (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING);
        // An interface may be listed without an address, so the pointer is checked before its
        // family is read.
        const bool reaches_out = one->ifa_addr && !(one->ifa_flags & IFF_LOOPBACK);
        const int family = reaches_out ? one->ifa_addr->sa_family : AF_UNSPEC;
        if (up && (family == AF_INET || family == AF_INET6)) return true;
    }
    return false;
}

}  // namespace

Vec2 Device::WindowSize() { return s_state.Given.WindowSize; }
float Device::Dpi() { return s_state.Given.Dpi; }
Rect Device::SafeArea() { return {0, 0, WindowSize().x, WindowSize().y}; }
std::string Device::Language() { return s_state.Given.Language; }
bool Device::IsOnline() { return s_state.Given.Online ? *s_state.Given.Online : HasNetwork(); }
const std::string& Device::Version() { return s_state.Given.Version; }

long Device::UsedMemory() {
    long whole = 0, resident = 0;
    // The second number is the resident size in pages. With pages of 4096 bytes, 2560 pages give
    // 10240 KB. If the file cannot be read, the result is 0.
    std::ifstream("/proc/self/statm") >> whole >> resident;
    return resident * (sysconf(_SC_PAGESIZE) / BYTES_OF_KB);
}

bool Device::OpenAddress(const std::string& address) {
    s_state.Address = address;
    // When the settings forbid opening, the address is only remembered and the call counts as a
    // success.
    return !s_state.Given.OpensAddresses || SDL_OpenURL(address.c_str()) == 0;
}
const std::string& Device::LastAddress() { return s_state.Address; }

// A new toast replaces the one before and restarts the time.
void Device::Toast(std::u16string_view text) {
    s_state.Toast = text;
    s_state.ToastEnd = Clock::RealTime() + TOAST_SECONDS;
}

const std::u16string& Device::ToastText() {
    // The text expires when it is asked for: a toast shown at second 10 is gone for a call at
    // second 12 or later.
    if (Clock::RealTime() >= s_state.ToastEnd) s_state.Toast.clear();
    return s_state.Toast;
}

void Device::Quit() { s_state.Quits = true; }
bool Device::WantsToQuit() { return s_state.Quits; }
void Device::SetSync(int refreshes) { s_state.Sync = refreshes; }
void Device::SetTargetRate(int frames_per_second) { s_state.TargetRate = frames_per_second; }
int Device::Sync() { return s_state.Sync; }
int Device::TargetRate() { return s_state.TargetRate; }

void Device::Setup(const Settings& settings) {
    // Starts afresh, so a toast, a wish to quit and the frame rate settings from before are
    // dropped as well.
    s_state = {};
    s_state.Given = settings;
}

Vec2 Device::LargestWindow(Vec2 screen) {
    // The limit of 1 keeps the window from growing beyond LARGEST_WINDOW. A screen of 1920 by 1200
    // gives min(0.5, 0.56), so 1920 by 1080.
    const float scale = std::min({screen.x / LARGEST_WINDOW.x, screen.y / LARGEST_WINDOW.y, 1.0f});
    return {std::floor(LARGEST_WINDOW.x * scale), std::floor(LARGEST_WINDOW.y * scale)};
}

Rect Device::FirstPlace(Vec2 picture, Rect free) {
    const Vec2 room = free.Size() - WINDOW_FRAME;
    // Taking the smaller sides shrinks a picture that is too large but does not enlarge a small
    // one. For 1920 by 1080 in a free area of 1920 by 1040 at the origin, the room is 1908 by 1000
    // and the result is 1778 by 1000 at (65, 0).
    const Rect fit = Fit(picture, {std::min(picture.x, room.x), std::min(picture.y, room.y)});
    // A window manager puts the corner of the frame there, not that of the picture.
    const Vec2 corner = (room - fit.Size()) / 2;
    return {free.x + std::floor(corner.x), free.y + std::floor(corner.y), fit.width, fit.height};
}

Rect Device::Fit(Vec2 picture, Vec2 window) {
    // The tighter side decides, which keeps the proportions: a 4 by 3 picture in 1920 by 1080
    // becomes 1440 by 1080 at x 240. Both sides of the picture must be above zero.
    const float scale = std::min(window.x / picture.x, window.y / picture.y);
    const float width = std::max(1.0f, std::round(picture.x * scale));
    const float height = std::max(1.0f, std::round(picture.y * scale));
    return {std::floor((window.x - width) / 2), std::floor((window.y - height) / 2), width, height};
}

Device::Settings Device::FromSystem() {
    Settings found;
    found.Language = SystemLanguage();
    float dpi = 0;
    // Where SDL reports a failure, here or for the bounds below, the default of Settings stays.
    // SDL's video part must be running for these to succeed.
    if (SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr) == 0 && dpi > 0) found.Dpi = dpi;
    SDL_Rect screen;
    if (SDL_GetDisplayBounds(0, &screen) == 0) {
        found.WindowSize = LargestWindow({static_cast<float>(screen.w), static_cast<float>(screen.h)});
    }
    return found;
}
