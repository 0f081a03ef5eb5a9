#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/Program.h"

/// What one frame cost.
struct MeasuredFrame {
    FrameStats Stats;
    /// The drawing until the picture was finished, with the CPU time of all threads. Empty if the pixels were left out.
    std::optional<TimeTaken> Picture;
};

/// What drawing may cost in one part of the game.
struct DrawLimits {
    int Calls = 0;
    double TimesTitle = 0;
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
    DrawLimits Limits = {};
    std::vector<MeasuredFrame> Frames = {};

    /// Returns the median cost of the pictures, or zero if there are none.
    TimeTaken TypicalPicture() const;
    /// Prints one line of JSON with the distribution of each value.
    void PrintValues() const;
    /// Prints one line of JSON for each goal. `title` is the title's typical picture.
    void PrintGoals(const TimeTaken& title) const;
};

/// Prints one line of JSON that says whether a figure keeps its limit.
void PrintGoal(const std::string& of, const char* goal, double reached, double limit);
