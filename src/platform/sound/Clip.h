#pragma once

#include <memory>
#include <string>

struct Mix_Chunk;
struct _Mix_Music;

/// A sound file. Effects are decoded when they are loaded; music is streamed.
class Clip {
public:
    ~Clip();
    std::string Name;
    float Length = 0;                ///< in seconds

private:
    friend class ClipLoader;
    friend class SoundSource;
    Mix_Chunk* m_chunk = nullptr;
    _Mix_Music* m_music = nullptr;
    std::shared_ptr<void> m_bytes;   // what the stream reads from
};
