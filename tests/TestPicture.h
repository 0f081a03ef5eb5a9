#pragma once

#include <filesystem>
#include <string>

#include "platform/draw/Screen.h"

/// Saves what is to be seen now as build/pictures/NAME.png, for looking at.
inline void SavePicture(const std::string& name) {
    const std::filesystem::path folder = "build/pictures";
    std::filesystem::create_directories(folder);
    Screen::DrawFrame();
    Screen::SavePicture(folder / (name + ".png"));
}
