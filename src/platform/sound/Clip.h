#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// An OGG or WAV sound. It is decoded on loading, or while it plays if its group is streamed.
class Clip {
public:
    Clip(const Clip&) = delete;
    Clip& operator=(const Clip&) = delete;

    /// Returns null if the bytes are not a valid sound file.
    static std::shared_ptr<Clip> FromBytes(const std::vector<uint8_t>& bytes, const std::string& path);

    std::string Name;
    float Length = 0;  ///< in seconds

private:
    friend class Mixer;
    Clip() = default;
    // One of the two, and neither while the mixer is off.
    std::vector<int16_t> m_samples;
    std::vector<uint8_t> m_stream;
};
