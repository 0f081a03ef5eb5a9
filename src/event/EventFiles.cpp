/*
 * Finds scripts and texts in binary event files. Both public methods go through Open, which keeps
 * loaded files: event files stay raw bytes and are searched again for each script, while string
 * files are kept as parsed texts. The readers walk the bytes by position, and a ByteFieldError
 * from them ends in a log line and an empty result.
 */
#include "event/EventFiles.h"

#include <algorithm>

#include "app/base/Util_Bytes.h"
#include "app/cache/TwLib_System.h"
#include "platform/device/Log.h"
#include "platform/object/Utf.h"

namespace {

constexpr uint8_t NAME_END = 0x0A;
constexpr int DIRECTORY_ENTRY = 6;
constexpr int STRING_COUNT = 11, STRING_FIRST = 15;
constexpr std::u16string_view NO_TEXT = u"-";

std::optional<EventerData> ReadEventer(std::span<const uint8_t> _buf, const std::u16string& _evter_name) {
    const int count = Util::ConnectRead(_buf, 0, 1);
    int found = -1;
    size_t position = 1;
    for (int i = 0; i < count; ++i) {
        const auto name = _buf.subspan(position);
        const auto end = std::ranges::find(name, NAME_END);
        if (end == name.end()) return std::nullopt;
        const auto length = static_cast<size_t>(end - name.begin());
        // The search goes on after a match, because the directory begins only behind the last
        // name.
        if (Util::EncodingByteToString(name.first(length)) == _evter_name) found = i;
        position += length + 1;
    }
    if (found < 0) return std::nullopt;

    const auto directory = _buf.subspan(position);
    // An entry is a 4-byte offset and a 2-byte size, so the third script's entry begins at byte
    // 12.
    const int64_t offset = Util::ConnectReadL(directory, found * DIRECTORY_ENTRY, 4);
    const int size = Util::ConnectRead(directory, found * DIRECTORY_ENTRY + 4, 2);
    // Offsets count from 1 at the start of the directory: offset 19 with size 10 means bytes 18 to
    // 27 and needs a directory span of at least 28.
    if (offset < 1 || offset - 1 + size > static_cast<int64_t>(directory.size())) return std::nullopt;
    const auto record = directory.subspan(static_cast<size_t>(offset - 1), static_cast<size_t>(size));

    EventerData data;
    // A record holds a 2-byte count, that many 2-byte addresses and then the code: with 3 blocks
    // the code begins at byte 8.
    const int blocks = Util::ConnectRead(record, 0, 2);
    for (int i = 0; i < blocks; ++i) {
        data.m_block_adress.push_back(static_cast<int16_t>(Util::ConnectRead(record, 2 + 2 * i, 2)));
    }
    const auto code = record.subspan(static_cast<size_t>(2 + 2 * blocks));
    data.m_code.assign(code.begin(), code.end());
    return data;
}

std::u16string ReadText(std::span<const uint8_t> _bytes, bool _is_english) {
    std::optional<std::u16string> text = Utf16({reinterpret_cast<const char*>(_bytes.data()), _bytes.size()});
    // A placeholder instead of a gap keeps the numbers of the texts that follow.
    if (!text) return std::u16string(NO_TEXT);
    if (_is_english) std::ranges::replace(*text, u'、', u',');
    return *text;
}

EventTexts ReadTexts(std::span<const uint8_t> _buf, bool _is_english) {
    EventTexts texts;
    const int64_t count = Util::ConnectReadL(_buf, STRING_COUNT, 4);
    int position = STRING_FIRST;
    for (int64_t i = 0; i < count; ++i) {
        const int length = Util::ConnectRead(_buf, position, 2);
        position += 2;
        if (position + length > static_cast<int>(_buf.size()))
            throw Util::ByteFieldError("a text ends behind the file");
        // The last byte of each text is not a character.
        const auto bytes = _buf.subspan(static_cast<size_t>(position), static_cast<size_t>(std::max(length - 1, 0)));
        texts.push_back(ReadText(bytes, _is_english));
        // The length includes that last byte: 7 means 6 bytes of UTF-16, but a step of 7.
        position += length;
    }
    return texts;
}

}  // namespace

template <class T, class Load>
std::shared_ptr<const T> EventFiles::Open(std::vector<Opened<T>>& _opened, const std::string& _name, Load _load) {
    const auto found = std::ranges::find(_opened, _name, &Opened<T>::Name);
    if (found != _opened.end()) return found->File;
    std::optional<AssetBytes> bytes = TwLib_System::GetLoadResourceBuffer(_name);
    if (!bytes) return nullptr;
    // If the loader throws, nothing is cached, and the next call tries again.
    auto file = std::make_shared<const T>(_load(std::move(*bytes)));
    // The file opened first goes, even if it was used since, as a hit doesn't move it. Whoever
    // still holds it keeps it alive.
    if (_opened.size() == OPEN_EVENT_MAX_CNT) _opened.erase(_opened.begin());
    _opened.push_back({_name, file});
    return file;
}

std::optional<EventerData> EventFiles::Eventer(const std::u16string& _file_name, const std::u16string& _evter_name) {
    const auto file = Open(m_event_files, Utf8(_file_name), [](AssetBytes bytes) { return bytes; });
    if (!file) return std::nullopt;
    try {
        return ReadEventer(*file, _evter_name);
    } catch (const Util::ByteFieldError& error) {
        Log::Line("event file " + Utf8(_file_name) + ": " + error.what());
        return std::nullopt;
    }
}

std::shared_ptr<const EventTexts> EventFiles::Texts(const std::u16string& _file_name, std::string_view _language) {
    const std::string name = "ev_str_" + Utf8(_file_name) + std::string(_language);
    try {
        // The texts are parsed inside Open, so this call has to stand in the try block.
        return Open(m_string_files, name,
                    [&](const AssetBytes& bytes) { return ReadTexts(bytes, _language == "_en"); });
    } catch (const Util::ByteFieldError& error) {
        Log::Line("string file " + name + ": " + error.what());
        return nullptr;
    }
}
