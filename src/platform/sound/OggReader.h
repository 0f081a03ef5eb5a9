#pragma once

#include <cstdint>
#include <memory>
#include <span>

/// Decodes an Ogg Vorbis file that lies in memory. The bytes must outlive the reader.
class OggReader {
public:
    explicit OggReader(std::span<const uint8_t> bytes);
    ~OggReader();
    OggReader(const OggReader&) = delete;
    OggReader& operator=(const OggReader&) = delete;

    /// False if the bytes are no such file. Nothing else may be called then.
    explicit operator bool() const { return m_file != nullptr; }
    int Rate() const;
    int Channels() const;
    float Seconds() const;
    /// Fills `out` with the next 16-bit samples, channel by channel in turn. Returns fewer than asked for at the end.
    size_t Read(std::span<int16_t> out);
    void Rewind();

private:
    struct File;
    std::unique_ptr<File> m_file;
};
