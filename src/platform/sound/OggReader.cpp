/*
 * Lets vorbisfile decode from memory by giving it callbacks that act like a file's read, seek and
 * tell. File holds the bytes, the place in them and the decoder's state. A failed opening leaves
 * m_file null, which the destructor checks but the other methods don't.
 */
#include "platform/sound/OggReader.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>

// Has to stay at one address, since the library keeps a pointer to it for the callbacks.
struct OggReader::File {
    std::span<const uint8_t> Bytes;
    size_t Position = 0;
    OggVorbis_File Vorbis{};
};

namespace {

constexpr int BIG_ENDIAN_SAMPLES = std::endian::native == std::endian::big, SAMPLE_BYTES = 2, SIGNED = 1;

}  // namespace

OggReader::OggReader(std::span<const uint8_t> bytes) : m_file(new File{bytes}) {
    ov_callbacks memory{};
    memory.read_func = [](void* to, size_t size, size_t count, void* source) {
        File& file = *static_cast<File*>(source);
        const size_t taken = std::min(size * count, file.Bytes.size() - file.Position);
        std::ranges::copy(file.Bytes.subspan(file.Position, taken), static_cast<uint8_t*>(to));
        file.Position += taken;
        // As with fread, the result counts items and not bytes; 0 tells the library that the end
        // is reached.
        return size > 0 ? taken / size : 0;
    };
    memory.seek_func = [](void* source, ogg_int64_t offset, int whence) {
        File& file = *static_cast<File*>(source);
        const size_t base = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? file.Position : file.Bytes.size();
        const auto position = static_cast<ogg_int64_t>(base) + offset;
        // The place just behind the last byte is allowed, because the library seeks to the end to
        // learn the size.
        if (position < 0 || position > static_cast<ogg_int64_t>(file.Bytes.size())) return -1;
        file.Position = static_cast<size_t>(position);
        return 0;
    };
    memory.tell_func = [](void* source) { return static_cast<long>(static_cast<File*>(source)->Position); };
    // The library cleans up after a failed opening itself, so the destructor must not call
    // ov_clear then. No close callback is set, as the bytes belong to the caller.
    if (ov_open_callbacks(m_file.get(), &m_file->Vorbis, nullptr, 0, memory) != 0) m_file = nullptr;
}

OggReader::~OggReader() {
    if (m_file) ov_clear(&m_file->Vorbis);
}

int OggReader::Rate() const { return static_cast<int>(ov_info(&m_file->Vorbis, -1)->rate); }
int OggReader::Channels() const { return ov_info(&m_file->Vorbis, -1)->channels; }
float OggReader::Seconds() const { return static_cast<float>(ov_time_total(&m_file->Vorbis, -1)); }

size_t OggReader::Read(std::span<int16_t> out) {
    size_t done = 0;
    // One call of ov_read often gives less than there is room for, so it is repeated until the
    // output is full.
    while (done < out.size()) {
        const auto room = static_cast<int>((out.size() - done) * SAMPLE_BYTES);
        const long bytes = ov_read(&m_file->Vorbis, reinterpret_cast<char*>(out.data() + done), room,
                                   BIG_ENDIAN_SAMPLES, SAMPLE_BYTES, SIGNED, nullptr);
        if (bytes == OV_HOLE) continue;  // a damaged page; the next one may be whole
        // Both the end and an error stop here, and what was decoded before still counts.
        if (bytes <= 0) break;
        done += static_cast<size_t>(bytes) / SAMPLE_BYTES;
    }
    return done;
}

void OggReader::Rewind() { ov_pcm_seek(&m_file->Vorbis, 0); }
