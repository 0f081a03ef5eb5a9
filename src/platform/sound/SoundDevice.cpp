#include "platform/sound/SoundDevice.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <string>

#include "platform/device/Log.h"
#include "platform/sound/Mixer.h"

namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr int BUFFER = 2048;  // half of it leaves gaps when the machine is busy
constexpr std::chrono::seconds FIRST_WAIT{1}, LONGEST_WAIT{16};
constexpr char UNHEARD[] = "dummy";  // SDL's driver that takes sound and plays nothing

struct State {
    SDL_AudioDeviceID Output = 0;
    std::string Driver;
    bool IsLost = false;
    SteadyClock::time_point NextTry;
    std::chrono::seconds Wait = FIRST_WAIT;
};
State s_state;

bool OpenOutput() {
    SDL_AudioSpec format{};
    format.freq = Mixer::RATE;
    format.format = AUDIO_S16SYS;
    format.channels = Mixer::CHANNELS;
    format.samples = BUFFER;
    format.callback = [](void*, uint8_t* out, int size) {
        Mixer::Mix({reinterpret_cast<int16_t*>(out), static_cast<size_t>(size) / sizeof(int16_t)});
    };
    s_state.Output = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    if (s_state.Output) SDL_PauseAudioDevice(s_state.Output, 0);
    return s_state.Output != 0;
}

/// Closes what was open.
bool OpenOutput(const char* driver) { return SDL_AudioInit(driver) == 0 && OpenOutput(); }

}  // namespace

bool SoundDevice::Open() {
    if (s_state.Output) return true;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || !OpenOutput()) {
        Log::Line(std::string("no sound: ") + SDL_GetError());
        return false;
    }
    s_state.Driver = SDL_GetCurrentAudioDriver();
    Mixer::TurnOn();
    return true;
}

void SoundDevice::Close() {
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    Mixer::TurnOff();
    s_state = {};
}

void SoundDevice::Feed(const SDL_Event& event) {
    if (event.type != SDL_AUDIODEVICEREMOVED || event.adevice.iscapture) return;
    if (s_state.IsLost || event.adevice.which != s_state.Output) return;
    s_state.IsLost = true;
    s_state.NextTry = SteadyClock::now();
    s_state.Wait = FIRST_WAIT;
}

void SoundDevice::Recover() {
    if (!s_state.IsLost || SteadyClock::now() < s_state.NextTry) return;
    s_state.IsLost = !OpenOutput(s_state.Driver.c_str());
    if (!s_state.IsLost) return;
    // Meanwhile sounds go by unheard. If they waited, they would all come at once.
    OpenOutput(UNHEARD);
    s_state.NextTry = SteadyClock::now() + s_state.Wait;
    s_state.Wait = std::min(2 * s_state.Wait, LONGEST_WAIT);
}
