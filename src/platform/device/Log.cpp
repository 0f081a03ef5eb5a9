/*
 * Keeps a copy of the text in memory and hands it to SDL as an argument, so that percent signs
 * print as they stand.
 */
#include "platform/device/Log.h"

#include <SDL_log.h>

namespace {

std::vector<std::string> s_lines;

}  // namespace

void Log::Line(std::string_view text) {
    s_lines.emplace_back(text);
    SDL_Log("%s", s_lines.back().c_str());
}

const std::vector<std::string>& Log::Lines() { return s_lines; }
void Log::Clear() { s_lines.clear(); }
