/*
 * Turns the bytes of a WAV or OGG file into a Clip whose samples already have the mixer's rate,
 * channels and 16-bit format, so that mixing needs no conversion. WAV goes through SDL and OGG
 * through OggReader, and both meet in ForMixer unless the OGG is kept packed for streaming. The
 * length is worked out even while the mixer is off, and a length of 0 is what makes loading fail.
 */
#include "platform/sound/Clip.h"

#include <SDL.h>

#include <algorithm>
#include <string_view>

#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/sound/Mixer.h"
#include "platform/sound/OggReader.h"

namespace {

struct Decoded {
    SDL_AudioFormat Format = AUDIO_S16SYS;
    int Channels = 0, Rate = 0;
    std::vector<uint8_t> Bytes;

    float Seconds() const {
        // Bytes per second: 44100 Hz in 16-bit stereo gives 44100 * 2 * 16 / 8 = 176400, so 352800
        // bytes last 2 seconds. A sound that failed to decode has rate 0 and gets length 0 instead
        // of a division by zero.
        const int second = Rate * Channels * SDL_AUDIO_BITSIZE(Format) / 8;
        return second > 0 ? static_cast<float>(Bytes.size()) / static_cast<float>(second) : 0;
    }
};

bool IsStreamed(std::string_view path) {
    const Project::Group* group = Project::FindGroup(path.substr(0, path.find('/')));
    return group && group->Stream;
}

Decoded FromWav(const std::vector<uint8_t>& bytes) {
    SDL_AudioSpec format;
    uint8_t* samples = nullptr;
    uint32_t size = 0;
    SDL_RWops* reader = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!SDL_LoadWAV_RW(reader, 1, &format, &samples, &size)) return {};
    Decoded sound{format.format, format.channels, format.freq, {samples, samples + size}};
    SDL_FreeWAV(samples);
    return sound;
}

Decoded FromOgg(OggReader& ogg) {
    Decoded sound{AUDIO_S16SYS, ogg.Channels(), ogg.Rate(), {}};
    // Room for one second. Read counts the samples of all channels together, hence only the factor
    // for the sample size below.
    std::vector<int16_t> block(static_cast<size_t>(sound.Rate * sound.Channels));
    while (const size_t read = ogg.Read(block)) {
        const auto* start = reinterpret_cast<const uint8_t*>(block.data());
        sound.Bytes.insert(sound.Bytes.end(), start, start + read * sizeof(int16_t));
    }
    return sound;
}

std::vector<int16_t> ForMixer(const Decoded& sound) {
    SDL_AudioCVT change;
    const auto channels = static_cast<uint8_t>(sound.Channels);
    if (SDL_BuildAudioCVT(&change, sound.Format, channels, sound.Rate, AUDIO_S16SYS, Mixer::CHANNELS, Mixer::RATE) <
        0) {
        return {};
    }
    std::vector<uint8_t> bytes = sound.Bytes;
    change.len = static_cast<int>(bytes.size());
    // Stands in for the result when no conversion is needed, since SDL_ConvertAudio is skipped
    // then.
    change.len_cvt = change.len;
    // SDL converts in place and may need len_mult times the room. The buffer must grow before its
    // address is taken, as growing can move it.
    bytes.resize(bytes.size() * static_cast<size_t>(std::max(1, change.len_mult)));
    change.buf = bytes.data();
    if (change.needed) SDL_ConvertAudio(&change);
    const auto* start = reinterpret_cast<const int16_t*>(bytes.data());
    return {start, start + static_cast<size_t>(change.len_cvt) / sizeof(int16_t)};
}

}  // namespace

ASSET_KIND(Clip, "ogg", Clip::FromBytes)
ASSET_KIND(Clip, "wav", Clip::FromBytes)

std::shared_ptr<Clip> Clip::FromBytes(const std::vector<uint8_t>& bytes, const std::string& path) {
    const std::shared_ptr<Clip> clip(new Clip);
    if (bytes.size() > 4 && std::equal(bytes.begin(), bytes.begin() + 4, "RIFF")) {
        const Decoded sound = FromWav(bytes);
        clip->Length = sound.Seconds();
        if (Mixer::IsOn()) clip->m_samples = ForMixer(sound);
    } else if (OggReader ogg(bytes); ogg) {
        clip->Length = ogg.Seconds();
        // Mix plays a stream just as it is decoded, so an OGG of another rate or channel count is
        // decoded and converted here, even in a streamed group.
        const bool can_stream = ogg.Rate() == Mixer::RATE && ogg.Channels() == Mixer::CHANNELS;
        if (Mixer::IsOn() && IsStreamed(path) && can_stream) {
            clip->m_stream = bytes;
        } else if (Mixer::IsOn()) {
            clip->m_samples = ForMixer(FromOgg(ogg));
        }
    }
    return clip->Length > 0 ? clip : nullptr;
}
