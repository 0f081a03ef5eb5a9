/*
 * Holds one frame of input, which Take replaces as a whole, and looks up its axes by name.
 */
#include "platform/input/Input.h"

#include <algorithm>

namespace {

constexpr std::array<std::string_view, 8> AXES{"Xaxis",   "Yaxis",   "3rdAxis", "4thAxis",
                                               "5thAxis", "6thAxis", "7thAxis", "8thAxis"};
InputFrame s_now;

}  // namespace

const InputFrame& Input::Now() { return s_now; }
void Input::Take(const InputFrame& frame) { s_now = frame; }

int Input::AxisNumber(std::string_view name) {
    // The position in AXES is the index in InputFrame::Axes: "4thAxis" gives 3.
    const auto found = std::ranges::find(AXES, name);
    return found == AXES.end() ? -1 : static_cast<int>(found - AXES.begin());
}

float Input::Axis(std::string_view name) {
    const int number = AxisNumber(name);
    return number < 0 ? 0 : s_now.Axes[static_cast<size_t>(number)];
}
