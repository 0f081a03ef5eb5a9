#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/draw/DrawSurface.h"

class DrawBatch;
class Texture;

/// Owns the window and draws each frame: all cameras by depth, then the overlay.
class Screen {
public:
    /// Opens the window, hidden if `offscreen`. Logs and returns false if nothing can draw in it.
    /// Without a graphics card the picture of a visible window gets at most 1920 x 1080 pixels, so that the processor
    /// keeps up with it. Create textures only after this. Nothing is drawn until Shader::AddAll has run.
    static bool Open(Vec2 size, bool offscreen, const std::string& title);
    static void Close();
    /// Returns the size of the picture, which stays the same until Close.
    static Vec2 Size();
    /// Returns the real window's size, which the player can change. The picture is scaled to it.
    static Vec2 RealSize();
    /// Sets the picture that title bars and panels show for the window, each in its own size.
    static void SetIcon(const Texture& picture);
    /// Draws the frame, unless it looks like the last one.
    static void DrawFrame();
    /// Has the next frame drawn in any case: a texture or buffer has changed, or the window may have lost its picture.
    static void RequestDraw();
    /// Lets the next frames each draw once with another shader, unseen. Drivers finish compiling a shader at its first
    /// use, which would otherwise stall the frame that opens a cave or a menu.
    static void WarmUpShaders();
    /// Draws the current frame again and saves it as a PNG file.
    static bool SavePicture(const std::filesystem::path& png);
    /// Returns the frame's pixels as RGBA rows from the top.
    static std::vector<uint8_t> ReadPicture();
    /// Returns the number of draw calls in the last frame; 0 if it looked like the one before and was not drawn.
    static int DrawCalls();
    /// Sets what is drawn after all cameras, in window pixels: the canvases without a camera, then toasts.
    static void SetOverlay(std::function<void(DrawBatch&)> draw);
    /// Records the names of the objects drawn in the last frame, in drawing order. For tests.
    static void RecordOrder(std::vector<std::string>* into);

    // For classes that own GPU resources.
    static int Context();  // changes with each Open; 0 while closed
    static DrawBatch& Batch();
    /// An offscreen texture that stands in for a surface. It is scaled up without smoothing.
    struct Spare {
        std::shared_ptr<Texture> Picture;
        DrawSurface Surface;
    };
    static constexpr size_t SOFT_SPARE = 2;  // spares 0 and 1 alternate as the targets of a camera's filters
    /// Returns one of three reusable textures, `reduction` times smaller than the surface's area in the window.
    static Spare SpareFor(const DrawSurface& whole, size_t index, float reduction);
    static std::vector<std::string>* OrderRecord();
};
