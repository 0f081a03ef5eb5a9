#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "platform/object/Types.h"

class DrawBatch;

/// The window's picture: all cameras by depth, then what needs no camera.
class Screen {
public:
    /// With a hidden window when offscreen. False when the device can't draw.
    static bool Open(Vec2 size, bool offscreen, const std::string& title);
    static void Close();
    static void DrawFrame();
    static bool SavePicture(const std::filesystem::path& png);
    static int DrawCalls();
    /// Drawn after every camera, in window pixels: the canvases without a camera, then toasts.
    static void SetOverlay(std::function<void(DrawBatch&)> draw);
    /// Names of the objects whose entries were drawn in the last frame, in order; for tests.
    static void RecordOrder(std::vector<std::string>* into);
};
