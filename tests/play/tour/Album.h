#pragma once

#include <filesystem>
#include <string>

#include "platform/object/Types.h"

/// Names the pictures of one part of the tour, in the order in which they are taken:
/// build/pictures/tour_PART_NUMBER_NAME.png.
///
/// EMBERLAKE_TOUR_WINDOW=1200x540 plays the tour in a window of that size, and its pictures go to
/// build/pictures/1200x540/.
class Album {
public:
    /// Deletes the pictures that an earlier run of this part has left.
    explicit Album(const std::string& part);

    Vec2 Window() const { return m_window; }
    std::filesystem::path NextPicture(const std::string& name);
    /// Names a recording of the sound, which begins after the latest picture.
    std::filesystem::path NextRecording() const;

private:
    std::string Number(int count) const;

    Vec2 m_window;
    std::filesystem::path m_folder = "build/pictures";
    std::string m_prefix;
    int m_count = 0;
};
