/*
 * Builds the bytes of one event file and of its two string files, Japanese and English. Text() and
 * Add() collect the contents and throw if something doesn't fit its field; Files() then writes
 * without checking again. Both string files list the texts in the same order, so one number finds
 * a text in either language.
 */
#include "gamedata/EventFileWriter.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr char NAME_END = '\n';
constexpr int SCRIPTS_MAX = 0xFF, BLOCKS_MAX = 0x100, BLOCK_POSITION_MAX = 0x7FFF, WORD_MAX = 0xFFFF;
// A directory entry is an offset of 4 bytes and a size of 2, as Scripts() writes them.
constexpr int DIRECTORY_ENTRY = 6, STRING_HEAD = 11;

// Writes the highest byte first: 0x1234 in 2 bytes becomes 0x12, 0x34. Bits beyond `bytes` are
// dropped silently, so limits must be checked before.
void Append(std::vector<uint8_t>& to, int value, int bytes) {
    for (int shift = 8 * (bytes - 1); shift >= 0; shift -= 8) to.push_back(static_cast<uint8_t>(value >> shift));
}

// Must agree with what Scripts() writes, or later offsets go wrong: 3 blocks and 10 bytes of code
// take 2 + 6 + 10 = 18 bytes.
int SizeOf(const EventScript& script) {
    return 2 + 2 * static_cast<int>(script.Blocks.size()) + static_cast<int>(script.Code.size());
}

void Check(bool fits, const std::string& problem) {
    if (!fits) throw std::runtime_error(problem);
}

}  // namespace

void EventScript::Put(int value, int bytes) { Append(Code, value, bytes); }

int EventFileWriter::Text(std::string_view japanese, std::string_view english) {
    const auto [found, is_new] = m_text_numbers.try_emplace({std::string(japanese), std::string(english)}, 0);
    if (!is_new) return found->second;
    // The length is stored with its closing zero, so 65534 bytes is the most that fits: 65534 + 1
    // = 65535.
    Check(std::max(japanese.size(), english.size()) < WORD_MAX, "a text is too long");
    Check(m_texts.size() < WORD_MAX, m_name + " has too many texts");
    m_texts.push_back(found->first);
    // Taken after the push, so numbers begin at 1; Japanese() subtracts it again.
    return found->second = static_cast<int>(m_texts.size());
}

void EventFileWriter::Add(EventScript script) {
    // A line break ends each name in the file, so a name must not contain one.
    Check(std::ranges::all_of(script.Name, [](char c) { return c > ' ' && c <= '~'; }),
          script.Name + " is no name in ASCII");
    Check(std::ranges::none_of(m_scripts, [&](const EventScript& s) { return s.Name == script.Name; }),
          "there are two scripts " + script.Name);
    Check(m_scripts.size() < SCRIPTS_MAX, m_name + " has more than 255 scripts");
    Check(script.Blocks.size() <= BLOCKS_MAX, script.Name + " has more than 256 blocks");
    Check(std::ranges::all_of(script.Blocks, [](int at) { return at <= BLOCK_POSITION_MAX; }),
          "a block of " + script.Name + " begins behind its first 32767 bytes");
    Check(SizeOf(script) <= WORD_MAX, script.Name + " is larger than 65535 bytes");
    m_scripts.push_back(std::move(script));
}

std::map<std::string, EventFileWriter::Bytes> EventFileWriter::Files() const {
    return {
        {m_name, Scripts()}, {"ev_str_" + m_name + "_jp", Strings(false)}, {"ev_str_" + m_name + "_en", Strings(true)}};
}

EventFileWriter::Bytes EventFileWriter::Scripts() const {
    Bytes file;
    Append(file, static_cast<int>(m_scripts.size()), 1);
    for (const EventScript& script : m_scripts) {
        file.insert(file.end(), script.Name.begin(), script.Name.end());
        file.push_back(NAME_END);
    }
    // Offsets count from 1, at the beginning of the directory.
    int offset = DIRECTORY_ENTRY * static_cast<int>(m_scripts.size()) + 1;
    // Two scripts of 18 and 20 bytes have a directory of 12 bytes, so their offsets are 13 and 31.
    for (const EventScript& script : m_scripts) {
        Append(file, offset, 4);
        Append(file, SizeOf(script), 2);
        offset += SizeOf(script);
    }
    for (const EventScript& script : m_scripts) {
        Append(file, static_cast<int>(script.Blocks.size()), 2);
        for (int position : script.Blocks) Append(file, position, 2);
        file.insert(file.end(), script.Code.begin(), script.Code.end());
    }
    return file;
}

EventFileWriter::Bytes EventFileWriter::Strings(bool english) const {
    Bytes file(STRING_HEAD);
    Append(file, static_cast<int>(m_texts.size()), 4);
    for (const auto& [japanese_text, english_text] : m_texts) {
        const std::string& text = english ? english_text : japanese_text;
        Append(file, static_cast<int>(text.size()) + 1, 2);
        file.insert(file.end(), text.begin(), text.end());
        file.push_back(0);
    }
    return file;
}
