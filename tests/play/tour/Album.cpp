/*
 * Builds the file names for one part of the tour from a folder, a prefix and a running number,
 * after clearing out that part's old files.
 */
#include "play/tour/Album.h"

#include <cstdio>
#include <cstdlib>
#include <stdexcept>

#include "play/Play.h"

namespace fs = std::filesystem;

Album::Album(const std::string& part) : m_window(PlayOptions{}.Window), m_prefix("tour_" + part + "_") {
    if (const char* size = std::getenv("EMBERLAKE_TOUR_WINDOW"); size && *size) {
        int width = 0, height = 0;
        if (std::sscanf(size, "%dx%d", &width, &height) != 2 || width <= 0 || height <= 0) {
            throw std::runtime_error("EMBERLAKE_TOUR_WINDOW must look like 1200x540");
        }
        m_window = {static_cast<float>(width), static_cast<float>(height)};
        m_folder /= size;
    }
    fs::create_directories(m_folder);
    for (const fs::directory_entry& old : fs::directory_iterator(m_folder)) {
        // The prefix ends in an underscore, so a part whose name merely begins like this one keeps
        // its pictures.
        if (old.path().filename().string().starts_with(m_prefix)) fs::remove(old);
    }
}

fs::path Album::NextPicture(const std::string& name) {
    return m_folder / (m_prefix + Number(++m_count) + "_" + name + ".png");
}

// Leaves the count alone, so a recording shares the number of the latest picture.
fs::path Album::NextRecording() const { return m_folder / (m_prefix + Number(m_count) + "_sound.wav"); }

std::string Album::Number(int count) const {
    constexpr size_t DIGITS = 3;
    const std::string number = std::to_string(count);
    // 7 becomes 007. The min keeps the subtraction from wrapping round at four digits, so 1234
    // stays as it is.
    return std::string(DIGITS - std::min(DIGITS, number.size()), '0') + number;
}
