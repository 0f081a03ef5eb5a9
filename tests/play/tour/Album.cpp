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
        if (old.path().filename().string().starts_with(m_prefix)) fs::remove(old);
    }
}

fs::path Album::NextPicture(const std::string& name) {
    constexpr size_t DIGITS = 3;
    std::string number = std::to_string(++m_count);
    if (number.size() < DIGITS) number.insert(0, DIGITS - number.size(), '0');
    return m_folder / (m_prefix + number + "_" + name + ".png");
}
