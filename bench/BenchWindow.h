/*
 * Sets up the global state that a benchmark draws with for as long as one object lives, and takes
 * it down when that object goes out of scope. The project is read before its sorting layers go to
 * DrawEntry. The destructor ends the world first, while the assets and the screen that its objects
 * use are still there.
 */
#pragma once

#include <filesystem>

#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"
#include "platform/interface/Canvas.h"
#include "platform/object/World.h"

/// An offscreen window with the game's shaders and font, and a main camera that shows one pixel a unit.
class BenchWindow {
public:
    static constexpr float WIDTH = 960, HEIGHT = 540;

    explicit BenchWindow(Vec2 size = {WIDTH, HEIGHT}) {
        Device::Settings settings;
        settings.WindowSize = size;
        Device::Setup(settings);
        Screen::Open(settings.WindowSize, true, "bench");
        Screen::SetOverlay(Canvas::DrawOverlay);
        Assets::Mount(std::filesystem::canonical("/proc/self/exe").parent_path() / "data");
        Shader::AddAll();
        Project::Read();
        DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
        Object& camera = Object::Create("camera");
        camera.Tag = "MainCamera";
        Camera& main = camera.Add<Camera>();
        // Half the height in units: 540 pixels give 270 above and 270 below the middle.
        main.SetHalfHeight(size.y / 2);
    }
    ~BenchWindow() {
        World::End();
        Assets::Close();
        Project::Clear();
        Screen::Close();
    }
    BenchWindow(const BenchWindow&) = delete;
    BenchWindow& operator=(const BenchWindow&) = delete;
};
