#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;
struct _Mix_Music;

/// An OGG or WAV sound. It is decoded on loading, or streamed if its group says so.
/// Only one streamed clip can play at a time.
class Clip {
public:
    ~Clip();
    Clip(const Clip&) = delete;
    Clip& operator=(const Clip&) = delete;

    /// Returns null if the bytes are not a valid sound file.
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
