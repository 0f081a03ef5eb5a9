#include "platform/sound/SoundDevice.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <future>
#include <string>

#include "platform/device/Log.h"
#include "platform/sound/Mixer.h"

namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr int BUFFER = 2048;  // half of it leaves gaps when the machine is busy
constexpr std::chrono::seconds FIRST_WAIT{1}, LONGEST_WAIT{16};
constexpr std::chrono::seconds PATIENCE{1};  // with a sound server that hangs
constexpr char UNHEARD[] = "dummy";          // SDL's driver that takes sound and plays nothing
// Newer versions of SDL would begin with PipeWire, and don't notice there that the server has ended.
constexpr char DRIVERS[] = "pulseaudio,alsa,sndio,pipewire";

struct Link {
    SDL_AudioDeviceID Output = 0;
    std::string Driver;  // empty until an output has been found
    bool IsLost = false;
    std::future<bool> Try;
    SteadyClock::time_point NextTry;
    std::chrono::seconds Wait = FIRST_WAIT;
};
Link s_link;

/// Closes what was open. Without a driver's name SDL chooses one.
bool OpenOutput(const char* driver, bool is_first) {
    if (!driver) {
        SDL_ResetHint(SDL_HINT_AUDIODRIVER);  // newer versions of SDL would take the one of the last try
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, DRIVERS, SDL_HINT_DEFAULT);
    }
    if (SDL_AudioInit(driver) != 0) return false;
    // Some drivers write lines of complaint when they open what isn't there. Once is enough.
    if (!is_first && SDL_GetNumAudioDevices(0) == 0) return false;
    SDL_AudioSpec format{};
    format.freq = Mixer::RATE;
    format.format = AUDIO_S16SYS;
    format.channels = Mixer::CHANNELS;
    format.samples = BUFFER;
    format.callback = [](void*, uint8_t* out, int size) {
        Mixer::Mix({reinterpret_cast<int16_t*>(out), static_cast<size_t>(size) / sizeof(int16_t)});
    };
    s_link.Output = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    if (s_link.Output) SDL_PauseAudioDevice(s_link.Output, 0);
    return s_link.Output != 0;
}

bool FindOutput(bool is_first) {
    if (OpenOutput(s_link.Driver.empty() ? nullptr : s_link.Driver.c_str(), is_first)) {
        s_link.Driver = SDL_GetCurrentAudioDriver();
        return true;
    }
    // Meanwhile sounds go by unheard. If they waited, they would all come at once.
    OpenOutput(UNHEARD, is_first);
    return false;
}

/// Gives a call a thread of its own, since closing an output takes a tenth of a second, and a server can hang.
template <class Call>
std::future<bool> RunAside(Call call) {
    return std::async(std::launch::async, [call] {
        const bool result = call();
        SDL_TLSCleanup();  // frees the thread's last error
        return result;
    });
}

void BeginTry(bool is_first) {
    s_link.Try = RunAside([is_first] { return FindOutput(is_first); });
}

bool CloseOutput() {
    SDL_AudioQuit();
    return true;
}

/// Nobody can end a call that hangs, and the program must not stay because of it.
void AwaitOrExit(const std::future<bool>& call) {
    if (call.wait_for(PATIENCE) != std::future_status::ready) std::_Exit(EXIT_SUCCESS);
}

void Lose() {
    s_link.IsLost = true;
    s_link.NextTry = SteadyClock::now();
    s_link.Wait = FIRST_WAIT;
}

}  // namespace

bool SoundDevice::Open() {
    Mixer::TurnOn();
    Lose();
    BeginTry(true);
    s_link.Try.wait_for(PATIENCE);
    if (Recover()) return true;
    Log::Line("there is no sound device yet");
    return false;
}

void SoundDevice::Close() {
    if (s_link.Try.valid()) AwaitOrExit(s_link.Try);
    AwaitOrExit(RunAside(CloseOutput));
    Mixer::TurnOff();
    s_link = {};
}

void SoundDevice::Feed(const SDL_Event& event) {
    if (event.type != SDL_AUDIODEVICEREMOVED || event.adevice.iscapture) return;
    // Newer versions of SDL don't name the output when its sound server ends, and only tell that some device is gone.
    const bool may_be_ours = SDL_VERSION_ATLEAST(2, 32, 50) && event.adevice.which == 0;
    if (!s_link.IsLost && (may_be_ours || event.adevice.which == s_link.Output)) Lose();
}

bool SoundDevice::Recover() {
    Link& s = s_link;
    if (!s.IsLost) return true;
    if (!s.Try.valid()) {
        if (SteadyClock::now() >= s.NextTry) BeginTry(false);
    } else if (s.Try.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        s.IsLost = !s.Try.get() || SDL_GetAudioDeviceStatus(s.Output) == SDL_AUDIO_STOPPED;
        s.NextTry = SteadyClock::now() + s.Wait;
        s.Wait = std::min(2 * s.Wait, LONGEST_WAIT);
    }
    return !s.IsLost;
}
