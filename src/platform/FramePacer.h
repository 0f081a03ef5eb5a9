#pragma once

/// Turns real time into steps of the game, 60 in each second whatever the display does. Times are in seconds.
class FramePacer {
public:
    static constexpr double STEP = 1.0 / 60;
    static constexpr int MOST_STEPS = 4;  ///< for one picture; the rest of a longer stall is dropped

    /// Returns how many steps are due now that so much more time has passed. What is left over counts next time.
    int Advance(double passed);
    double TimeToNextStep() const { return STEP - m_owed; }

private:
    double m_owed = STEP;  // negative after a step that was taken early
};
