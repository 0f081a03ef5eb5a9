/*
 * Turns the mixer's output into a WAV file one game frame at a time, and writes a text line for
 * each change of music. The head is written twice: at construction with a length of zero, to hold
 * its place, and at destruction over the start of the file, with the real length.
 */
#include "play/tour/Recorder.h"

#include <array>

#include "app/audio/AudioManager.h"
#include "platform/sound/Mixer.h"
#include "platform/sound/Wav.h"

namespace {

constexpr uint32_t FRAMES_A_SECOND = 60, SAMPLE_BYTES = 2;
constexpr size_t SAMPLES = Mixer::RATE / FRAMES_A_SECOND * Mixer::CHANNELS;

}  // namespace

Recorder::Recorder(const std::filesystem::path& wav)
    : m_sound(wav, std::ios::binary), m_labels(std::filesystem::path(wav).replace_extension("txt")) {
    Mixer::TurnOn();
    WriteHead();
}

Recorder::~Recorder() {
    m_sound.seekp(0);
    WriteHead();  // now the length is known
}

void Recorder::Frame() {
    std::array<int16_t, SAMPLES> samples;
    Mixer::Mix(samples);
    m_sound.write(reinterpret_cast<const char*>(samples.data()), sizeof samples);
    const AudioManager* audio = AudioManager::Instance();
    const std::string music = audio ? audio->BGM_GetPlayingName() : "";
    const double now = static_cast<double>(m_frames++) / FRAMES_A_SECOND;
    // m_music begins empty, so silence at the start gets no label.
    if (m_music != music) m_labels << now << '\t' << now << '\t' << (music.empty() ? "no music" : music) << '\n';
    m_music = music;
}

void Recorder::WriteHead() {
    const uint32_t bytes = m_frames * static_cast<uint32_t>(SAMPLES) * SAMPLE_BYTES;
    m_sound << WavHead(Mixer::CHANNELS, Mixer::RATE, SAMPLE_BYTES, bytes);
}
