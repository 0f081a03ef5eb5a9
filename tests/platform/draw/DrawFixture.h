/*
 * Opens an offscreen window for drawing tests and lets them add coloured boxes, draw a frame and
 * look at single pixels. SetUp opens the window, mounts the assets, adds the shaders and makes the
 * camera; a failed assertion there skips the test body. World units and window pixels agree until
 * a test changes the camera, with (0, 0) at the lower left.
 */
#pragma once

#include <gtest/gtest.h>

#include <filesystem>

#include "TestFolder.h"
#include "platform/asset/Assets.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/object/World.h"

/// A small offscreen window, the shaders of the game, and a main camera that shows one pixel a unit.
class DrawFixture : public testing::Test {
protected:
    static constexpr float WIDTH = 320, HEIGHT = 180;

    void SetUp() override {
        Device::Settings settings;
        settings.WindowSize = {WIDTH, HEIGHT};
        Device::Setup(settings);
        ASSERT_TRUE(Screen::Open(settings.WindowSize, true, "test"));
        ASSERT_TRUE(Assets::Mount(Source() / "data"));
        ASSERT_TRUE(Shader::AddAll());
        // The 3 is the index of Interface, the layer past the picture line, which camera filters
        // leave alone.
        DrawEntry::SetLayers({"Ground", "Default", "Overlay", "Interface"}, 3);
        Object& object = Object::Create("camera");
        object.Tag = "MainCamera";
        object.Place.SetWorld({WIDTH / 2, HEIGHT / 2});
        m_camera = object.Add<Camera>();
        m_camera->SetHalfHeight(HEIGHT / 2);
    }
    void TearDown() override {
        // Objects go first, while the assets and the window they draw with still exist.
        World::End();
        Assets::Close();
        Screen::Close();
    }

public:
    static std::filesystem::path Source() { return SourceFolder(); }

protected:
    /// A plain rectangle around a point.
    static SpriteRenderer& AddBox(std::string_view name, Vec2 at, Vec2 size, Color color,
                                  std::shared_ptr<Texture> texture = Texture::White()) {
        Object& object = Object::Create(name);
        object.Place.SetWorld(at);
        // Box size over texture size: a texture 2 pixels wide in a box of 20 gets a scale of 10.
        // This holds only with the one pixel per unit set below.
        object.Place.SetScale(
            {size.x / static_cast<float>(texture->Width()), size.y / static_cast<float>(texture->Height()), 1});
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.Picture = Sprite::Whole(texture);
        renderer.Picture->PixelsPerUnit = 1;
        renderer.Tint = color;
        return renderer;
    }

    struct Pixels {
        int Width;
        std::vector<uint8_t> Bytes;  // RGBA rows from the top
        /// Red, green and blue of a place counted from the lower left, 0 to 255.
        std::vector<int> At(int x, int y) const {
            // Rows are stored from the top, so y is turned round: of 180 rows, y = 0 is row 179,
            // whose first byte is 179 * 320 * 4 = 229120. Both x and y must lie inside the
            // picture.
            const int height = static_cast<int>(Bytes.size()) / 4 / Width;
            const auto first = static_cast<size_t>(((height - 1 - y) * Width + x) * 4);
            return {Bytes[first], Bytes[first + 1], Bytes[first + 2]};
        }
    };
    static Pixels Draw() { return {static_cast<int>(WIDTH), Screen::ReadPicture()}; }

    Ref<Camera> m_camera;
};
