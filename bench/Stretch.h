#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/Program.h"

/// What one frame cost.
struct MeasuredFrame {
    FrameStats Stats;
    /// The drawing until the picture was finished. Empty if the pixels were left out, or if nothing had changed and the
    /// last picture stayed.
    std::optional<TimeTaken> Picture;
};

/// Frames in which the game does one thing, such as walking or opening a screen, and the goals that they should reach.
struct Stretch {
    enum class eKind {
        Other,  ///< has no goals
        Calm,   ///< walking, waiting for a command or resting in a menu
        Busy,   ///< input that changes what a screen shows
        Fight,
        Load,  ///< a change of map or scene, or a screen that opens
    };

    std::string Name;
    eKind Kind = eKind::Other;
    std::vector<MeasuredFrame> Frames = {};

    /// Prints one line of JSON with the distribution of each value.
    void PrintValues() const;
    /// Prints one line of JSON for each goal.
    void PrintGoals() const;
};

/// Prints one line of JSON that says whether a figure keeps its limit.
void PrintGoal(const std::string& of, const char* goal, double reached, double limit);
