#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "platform/object/Types.h"

class DrawBatch;
class RenderTarget;
struct SDL_Window;

/// The window's picture: all cameras by depth, then what needs no camera.
class Screen {
public:
    /// With a hidden window when offscreen. False, with a log line, when the device can't draw.
    /// Textures come afterwards, and Shader::AddAll, without which nothing is drawn.
    static bool Open(Vec2 size, bool offscreen, const std::string& title);
    static void Close();
    static SDL_Window* Window();
    static void DrawFrame();
    /// The picture as it is now, drawn anew.
    static bool SavePicture(const std::filesystem::path& png);
    static std::vector<uint8_t> ReadPicture();  ///< RGBA rows from the top
    static int DrawCalls();                     ///< of the last frame
    /// Drawn after every camera, in window pixels: the canvases without a camera, then toasts.
    static void SetOverlay(std::function<void(DrawBatch&)> draw);
    /// Names of the objects whose entries were drawn in the last frame, in order; for tests.
    static void RecordOrder(std::vector<std::string>* into);

    // For whatever lies on the graphics device.
    static int Context();  ///< another number for each opening; 0 while closed
    static DrawBatch& Batch();
    static const RenderTarget& Spare(size_t index, int width, int height, bool smooth);  ///< three of them are kept
    static std::vector<std::string>* OrderRecord();
};
