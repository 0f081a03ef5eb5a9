#include "platform/sound/Clip.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <cstring>

#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/sound/SoundDevice.h"

namespace {

bool IsStreamed(std::string_view path) {
    const Project::Group* group = Project::FindGroup(path.substr(0, path.find('/')));
    return group && group->Stream;
}

SDL_RWops* Reader(const std::vector<uint8_t>& bytes) {
    return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
}

// Lengths are read from the files' headers, so that they are known without a sound device too.

float WavSeconds(const std::vector<uint8_t>& bytes) {
    SDL_AudioSpec format;
    uint8_t* samples = nullptr;
    uint32_t size = 0;
    if (!SDL_LoadWAV_RW(Reader(bytes), 1, &format, &samples, &size)) return 0;
    SDL_FreeWAV(samples);
    const int second = format.freq * format.channels * SDL_AUDIO_BITSIZE(format.format) / 8;
    return second > 0 ? static_cast<float>(size) / static_cast<float>(second) : 0;
}

float OggSeconds(const std::vector<uint8_t>& bytes) {
    constexpr std::string_view PAGE = "OggS", HEAD = "\x01vorbis";
    constexpr size_t TO_POSITION = 6, TO_RATE = 12;
    const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    const size_t head = text.find(HEAD), last = text.rfind(PAGE);
    int64_t position = 0;
    uint32_t rate = 0;
    if (head == text.npos || last + TO_POSITION + sizeof position > text.size()) return 0;
    if (head + TO_RATE + sizeof rate > text.size()) return 0;
    std::memcpy(&position, &bytes[last + TO_POSITION], sizeof position);
    std::memcpy(&rate, &bytes[head + TO_RATE], sizeof rate);
    return rate > 0 && position > 0 ? static_cast<float>(static_cast<double>(position) / rate) : 0;
}

}  // namespace

ASSET_KIND(Clip, "ogg", Clip::FromBytes)
ASSET_KIND(Clip, "wav", Clip::FromBytes)

Clip::~Clip() {
    if (m_chunk) Mix_FreeChunk(m_chunk);
    if (m_music) Mix_FreeMusic(m_music);
}

std::shared_ptr<Clip> Clip::FromBytes(const std::vector<uint8_t>& bytes, const std::string& path) {
    const bool is_wav = bytes.size() > 4 && std::equal(bytes.begin(), bytes.begin() + 4, "RIFF");
    const std::shared_ptr<Clip> clip(new Clip);
    clip->Length = is_wav ? WavSeconds(bytes) : OggSeconds(bytes);
    if (clip->Length <= 0) return nullptr;
    if (!SoundDevice::IsOpen()) return clip;
    if (IsStreamed(path)) {
        clip->m_bytes = bytes;
        clip->m_music = Mix_LoadMUS_RW(Reader(clip->m_bytes), 1);
    } else {
        clip->m_chunk = Mix_LoadWAV_RW(Reader(bytes), 1);
    }
    return clip->m_music || clip->m_chunk ? clip : nullptr;
}
