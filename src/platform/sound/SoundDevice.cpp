#include "platform/sound/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "platform/device/Log.h"
#include "platform/sound/Clip.h"

namespace {

constexpr int RATE = 44100, STEREO = 2, BUFFER = 1024, NONE = -1;

struct State {
    bool Open = false;
    std::vector<bool> Taken;
    int Streaming = NONE;  // the channel of the source that is streaming
};
State s_state;

int Level(float volume) { return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)); }

}  // namespace

bool SoundDevice::Open() {
    if (s_state.Open) return true;
    s_state.Open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(RATE, AUDIO_S16SYS, STEREO, BUFFER) == 0;
    if (!s_state.Open) Log::Line(std::string("no sound: ") + SDL_GetError());
    if (s_state.Open) Mix_AllocateChannels(static_cast<int>(s_state.Taken.size()));
    return s_state.Open;
}

void SoundDevice::Close() {
    if (!s_state.Open) return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    s_state = {};
}

bool SoundDevice::IsOpen() { return s_state.Open; }

void SoundDevice::SetPaused(bool paused) {
    if (!s_state.Open) return;
    paused ? Mix_Pause(-1) : Mix_Resume(-1);
    paused ? Mix_PauseMusic() : Mix_ResumeMusic();
}

int SoundDevice::TakeChannel() {
    const auto free = std::ranges::find(s_state.Taken, false);
    const auto channel = free - s_state.Taken.begin();
    if (free != s_state.Taken.end()) {
        *free = true;
    } else {
        s_state.Taken.push_back(true);
        if (s_state.Open) Mix_AllocateChannels(static_cast<int>(s_state.Taken.size()));
    }
    return static_cast<int>(channel);
}

void SoundDevice::FreeChannel(int channel) {
    Stop(channel);
    if (static_cast<size_t>(channel) < s_state.Taken.size()) s_state.Taken[static_cast<size_t>(channel)] = false;
}

void SoundDevice::Play(int channel, const Clip& clip, bool loop, float volume) {
    Stop(channel);
    if (!s_state.Open) return;
    if (clip.m_music) s_state.Streaming = channel;
    SetVolume(channel, volume);
    if (clip.m_music) Mix_PlayMusic(clip.m_music, loop ? -1 : 1);
    if (clip.m_chunk) Mix_PlayChannel(channel, clip.m_chunk, loop ? -1 : 0);
}

void SoundDevice::SetVolume(int channel, float volume) {
    if (!s_state.Open || channel == NONE) return;  // SDL_mixer takes -1 for all channels
    Mix_Volume(channel, Level(volume));
    if (s_state.Streaming == channel) Mix_VolumeMusic(Level(volume));
}

void SoundDevice::Stop(int channel) {
    if (!s_state.Open) return;
    Mix_HaltChannel(channel);
    if (s_state.Streaming != channel) return;
    Mix_HaltMusic();
    s_state.Streaming = NONE;
}
