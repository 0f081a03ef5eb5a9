/*
 * Gives interface tests a window size, a font, a canvas and a way to run the program frame by
 * frame without a screen. Time moves on only when a test asks for a frame, which makes movements
 * repeatable. Input, pointer, world and assets are global, so each test has to leave them empty
 * for the next one.
 */
#pragma once

#include <gtest/gtest.h>

#include "platform/asset/Assets.h"
#include "platform/device/Device.h"
#include "platform/input/Input.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/PointerInput.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"

/// A canvas over a window of 960 x 540 pixels, one pixel a unit, that needs no picture.
class InterfaceFixture : public testing::Test {
protected:
    void SetUp() override {
        Device::Settings settings;
        settings.WindowSize = {960, 540};
        Device::Setup(settings);
        Assets::Mount("/usr/share/fonts/truetype/bizud-gothic", "Font");
        m_canvas = Object::Create("canvas");
        m_canvas->Add<Canvas>();
        Frame();
    }
    void TearDown() override {
        PointerInput::Reset();
        World::End();
        Assets::Close();
        Input::Take({});
    }

    // Runs one sixtieth of a second. The input is taken before the pointer's events are sent, and
    // those come before starts and steps, so what a handler changes is seen in the same frame.
    // Destruction comes last, after the late steps.
    static void Frame(const InputFrame& input = {}) {
        Clock::Advance(1.0f / 60);
        Input::Take(input);
        PointerInput::RunEvents();
        World::RunStarts();
        World::RunSteps();
        World::RunTasks();
        World::RunLateSteps();
        World::RunDestruction();
    }
    // The frame holds this finger alone; tests with several fingers fill an InputFrame themselves.
    static void Touch(TouchPhase phase, Vec2 at, int finger = 0) {
        InputFrame input;
        input.Touches.push_back({phase, at, finger});
        Frame(input);
    }

    /// A child with its lower left corner at a place above that of its parent's.
    static Object& Add(Object& parent, std::string_view name, const Rect& place) {
        Object& made = Object::Create(name, &parent);
        UIRect& rect = made.Add<UIRect>();
        // With both anchors on one point the size delta is the whole size. Were they apart, it
        // would be added to the distance between them.
        rect.SetAnchors({0, 0}, {0, 0});
        rect.SetPivot({0, 0});
        rect.SetAnchored({place.x, place.y});
        rect.SetSizeDelta(place.Size());
        return made;
    }

    Ref<Object> m_canvas;
};
