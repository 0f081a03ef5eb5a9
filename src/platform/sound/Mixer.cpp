/*
 * Keeps a list of playing sounds and adds them up block by block into 16-bit stereo. Play,
 * SetVolume and Stop only change the list and the targets of the volumes; Mix moves the sounds on,
 * under the same lock. A sound that ends is merely marked by Mix and leaves the list at a later
 * Play or at TurnOff. Volumes act on the sum in floating point, and Limit brings it back into
 * range last.
 */
#include "platform/sound/Mixer.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <mutex>
#include <vector>

#include "platform/sound/Clip.h"
#include "platform/sound/OggReader.h"

namespace {

constexpr float RAMP_SECONDS = 0.01f;
constexpr float DYING_SECONDS = 0.1f;  // of music that is stopped, which would seem cut off otherwise

/// Goes evenly to a new value.
class Loudness {
public:
    explicit Loudness(float value) : m_now(value), m_target(value) {}
    void To(float target, float seconds = RAMP_SECONDS) {
        m_target = target;
        // The step is for one call of Next, which Mix makes once for each left and right pair.
        // From 0 to 1 in 0.01 seconds takes 441 calls.
        m_step = std::abs(target - m_now) / (seconds * Mixer::RATE);
    }
    float Next() {
        // The last step is cut to what remains, so a fade to 0 arrives at exactly 0 and IsSilent
        // can compare without a tolerance.
        m_now += std::clamp(m_target - m_now, -m_step, m_step);
        return m_now;
    }
    // The target counts too: a loop that has just been added is at 0 but about to rise.
    bool IsSilent() const { return m_now == 0 && m_target == 0; }

private:
    float m_now, m_target, m_step = 0;
};

struct Sound {
    Mixer::Voice Id = 0;
    std::shared_ptr<const Clip> Played;
    // Points into the samples of Played, which therefore has to be held as long as the sound. The
    // same goes for the bytes that Stream reads.
    std::span<const int16_t> Samples;
    std::unique_ptr<OggReader> Stream;  // in place of samples
    bool Loop = false, IsStopped = false, HasEnded = false;
    Loudness Volume{1};
    // Counts the samples of both sides together, for a stream as well, where only SecondsLeft uses
    // it.
    size_t Position = 0;

    size_t ReadOn(std::span<int16_t> out) {
        const size_t count = Stream ? Stream->Read(out) : std::min(out.size(), Samples.size() - Position);
        if (!Stream) std::ranges::copy(Samples.subspan(Position, count), out.begin());
        Position += count;
        return count;
    }
    void Rewind() {
        Position = 0;
        if (Stream) Stream->Rewind();
    }
    /// Fills `out`, behind the end with silence.
    void Read(std::span<int16_t> out) {
        size_t done = ReadOn(out);
        while (done < out.size() && Loop) {
            Rewind();
            const size_t more = ReadOn(out.subspan(done));
            // Without this, a loop that yields no samples would never leave the while.
            if (more == 0) break;
            done += more;
        }
        // With blocks of 4096, a clip of 6000 samples fills the first and puts 1904 into the
        // second, followed by silence, and ends there. Mix still adds that block, since it looks
        // at HasEnded before it reads.
        HasEnded = done < out.size();
        std::fill(out.begin() + static_cast<std::ptrdiff_t>(done), out.end(), int16_t{0});
    }
};

struct State {
    std::mutex Lock;
    bool IsOn = false, IsPaused = false;
    Loudness Volume{1};  // of all sounds; only a pause changes it
    std::vector<Sound> Sounds;
    Mixer::Voice LastId = 0;
    std::vector<int16_t> Block;
    std::vector<float> Sum;

    // Hides stopped sounds, so that neither a new volume nor a second Stop disturbs their fade.
    // The pointer is good only while the lock is held, as Play can move the list.
    Sound* Find(Mixer::Voice voice) {
        const auto found = std::ranges::find(Sounds, voice, &Sound::Id);
        return found != Sounds.end() && !found->IsStopped ? &*found : nullptr;
    }
};
State s_state;

/// Bends what is too loud, where cutting it off would rasp.
int16_t Limit(float sample) {
    // Up to 0.8 of the maximum a sample passes unchanged. Above, it nears the maximum without
    // exceeding it: 32767 lies 6553.4 over the knee of 26213.6, gets half of the room and becomes
    // 29490.
    constexpr float MAX = std::numeric_limits<int16_t>::max(), KNEE = 0.8f * MAX, ROOM = MAX - KNEE;
    const float over = std::abs(sample) - KNEE;
    if (over > 0) sample = std::copysign(KNEE + ROOM * over / (over + ROOM), sample);
    return static_cast<int16_t>(std::lround(sample));
}

}  // namespace

void Mixer::TurnOn() { s_state.IsOn = true; }

void Mixer::TurnOff() {
    const std::lock_guard lock(s_state.Lock);
    s_state.IsOn = s_state.IsPaused = false;
    s_state.Volume = Loudness(1);
    s_state.Sounds.clear();
}

bool Mixer::IsOn() { return s_state.IsOn; }

Mixer::Voice Mixer::Play(std::shared_ptr<const Clip> clip, bool loop, float volume) {
    if (!s_state.IsOn) return 0;
    Sound sound;
    sound.Samples = clip->m_samples;
    if (!clip->m_stream.empty()) sound.Stream = std::make_unique<OggReader>(clip->m_stream);
    sound.Played = std::move(clip);
    sound.Loop = loop;
    // A loop begins amid what rings on from its end.
    sound.Volume = Loudness(loop ? 0 : volume);
    // Sound played once is at its volume already, so the step is 0 and its beginning is not
    // softened.
    sound.Volume.To(volume);
    // Taken only after the stream has been opened, so that Mix doesn't wait for that.
    const std::lock_guard lock(s_state.Lock);
    // Here and not in Mix, which must not spend its time on freeing memory.
    std::erase_if(s_state.Sounds, [](const Sound& old) { return old.HasEnded; });
    // Counted up before use, which leaves 0 for no voice.
    sound.Id = ++s_state.LastId;
    s_state.Sounds.push_back(std::move(sound));
    return s_state.LastId;
}

void Mixer::SetVolume(Voice voice, float volume) {
    const std::lock_guard lock(s_state.Lock);
    if (Sound* sound = s_state.Find(voice)) sound->Volume.To(volume);
}

void Mixer::Stop(Voice voice) {
    const std::lock_guard lock(s_state.Lock);
    Sound* sound = s_state.Find(voice);
    if (!sound) return;
    sound->Volume.To(0, sound->Stream ? DYING_SECONDS : RAMP_SECONDS);
    sound->IsStopped = true;
}

float Mixer::SecondsLeft(Voice voice) {
    const std::lock_guard lock(s_state.Lock);
    const Sound* sound = s_state.Find(voice);
    if (!sound || sound->HasEnded) return 0;
    // At 88200 samples per second, a clip of 3 seconds at position 88200 has 2 seconds left.
    return std::max(0.0f, sound->Played->Length - static_cast<float>(sound->Position) / (RATE * CHANNELS));
}

void Mixer::SetPaused(bool paused) {
    const std::lock_guard lock(s_state.Lock);
    s_state.IsPaused = paused;
    s_state.Volume.To(paused ? 0.0f : 1.0f);
}

void Mixer::Mix(std::span<int16_t> out) {
    const std::lock_guard lock(s_state.Lock);
    State& s = s_state;
    // After a pause begins, sounds still move on until the common volume has reached 0. From then
    // on nothing is read, which holds their positions.
    if (s.IsPaused && s.Volume.IsSilent()) return void(std::ranges::fill(out, int16_t{0}));
    s.Sum.assign(out.size(), 0);
    s.Block.resize(out.size());
    for (Sound& sound : s.Sounds) {
        if (sound.HasEnded) continue;
        sound.Read(s.Block);
        // Goes by pairs, so that both sides get the same volume. The size of the output must be a
        // multiple of CHANNELS.
        for (size_t i = 0; i < out.size(); i += CHANNELS) {
            const float volume = sound.Volume.Next();
            for (size_t side = i; side < i + CHANNELS; ++side) s.Sum[side] += volume * s.Block[side];
        }
        if (sound.IsStopped && sound.Volume.IsSilent()) sound.HasEnded = true;
    }
    for (size_t i = 0; i < out.size(); i += CHANNELS) {
        const float volume = s.Volume.Next();
        for (size_t side = i; side < i + CHANNELS; ++side) out[side] = Limit(volume * s.Sum[side]);
    }
}
