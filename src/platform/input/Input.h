#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Types.h"

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
    TouchPhase Phase = TouchPhase::Began;
    Vec2 Pos;        ///< window pixels from the lower left
    int Finger = 0;  ///< the lowest free number when it touched down
};

/// All input since the last frame.
/// Buttons: 0 confirm (south), 1 back (east), 2 west, 3 north, 4 and 5 shoulders.
/// Axes: left stick, right stick, direction pad, triggers; vertical ones are positive downward.
struct InputFrame {
    std::vector<Touch> Touches;
    std::array<bool, 10> Buttons{};
    std::array<float, 8> Axes{};
    std::vector<std::string> Controllers;
    bool Escape = false;  ///< the phone's back key
    float Wheel = 0;
    Vec2 WheelPos;         ///< where the mouse stood when its wheel turned
    std::u16string Typed;  // "\b" is backspace, "\n" ends the editing
};

class Input {
public:
    static const InputFrame& Now();
    /// Returns an axis by name: "Xaxis", "Yaxis", "3rdAxis" ... "8thAxis".
    static float Axis(std::string_view name);
    /// Returns the index in InputFrame::Axes, or -1 for an unknown name.
    static int AxisNumber(std::string_view name);
    /// Sets this frame's input. Program calls it with real input or with a test's.
    static void Take(const InputFrame& frame);
};
