#pragma once

/// The game's time. It does not change within a frame.
class Clock {
public:
    /// Returns scaled game time in seconds.
    static double Now();
    /// Returns seconds since the start, never scaled.
    static double RealTime();
    /// Returns the scaled length of this step in seconds.
    static float Delta();
    /// Returns the unscaled length of this step in seconds.
    static float RealDelta();
    static float Scale();
    static void SetScale(float scale);
    /// Returns steps made since the start.
    static long Frame();

    /// Advances the time by one step. Only the main loop calls it.
    static void Advance(float real_seconds);
    static void Reset();
};

/// Runs from 0 to 1 over a given time. With 0 seconds or less it is done immediately.
class Ramp {
public:
    Ramp() = default;
    Ramp(double now, float seconds) : m_start(now), m_seconds(seconds) {}
    bool Done(double now) const { return now - m_start >= m_seconds; }
    float Rate(double now) const {
        if (Done(now)) return 1;
        const auto rate = static_cast<float>((now - m_start) / m_seconds);
        return rate < 0 ? 0 : rate;
    }

private:
    double m_start = 0;
    float m_seconds = 0;
};
