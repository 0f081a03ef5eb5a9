#pragma once

#include <filesystem>
#include <fstream>
#include <string>

/// Records what a played game sounds like, as a WAV file. A text file of the same name tells which music began when;
/// sound editors read it as a label track. Make it before the game starts, and call Frame after each frame.
class Recorder {
public:
    explicit Recorder(const std::filesystem::path& wav);
    ~Recorder();
    Recorder(const Recorder&) = delete;
    Recorder& operator=(const Recorder&) = delete;

    void Frame();

private:
    void WriteHead();

    std::ofstream m_sound, m_labels;
    std::string m_music;
    uint32_t m_frames = 0;
};
