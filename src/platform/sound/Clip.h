#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;
struct _Mix_Music;

/// A sound file: OGG or WAV. Decoded when it is loaded, or streamed if its group says so;
/// of those that are streamed one sounds at a time.
class Clip {
public:
    ~Clip();
    Clip(const Clip&) = delete;
    Clip& operator=(const Clip&) = delete;

    /// None when the bytes are no sound.
    static std::shared_ptr<Clip> FromBytes(const std::vector<uint8_t>& bytes, const std::string& path);

    std::string Name;
    float Length = 0;  ///< in seconds

private:
    friend class SoundDevice;
    Clip() = default;
    std::vector<uint8_t> m_bytes;  // what the stream reads from
    Mix_Chunk* m_chunk = nullptr;
    _Mix_Music* m_music = nullptr;
};
