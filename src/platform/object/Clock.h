#pragma once

/// Time, standing still within a frame.
class Clock {
public:
    static double Now();       ///< scaled game time in seconds
    static double RealTime();  ///< seconds since the start, never scaled
    static float Delta();      ///< scaled length of this step
    static float RealDelta();  ///< its real length
    static float Scale();
    static void SetScale(float scale);
    static long Frame();  ///< steps made since the start

    /// The program's main loop moves time on; nobody else does.
    static void Advance(float real_seconds);
    static void Reset();
};

/// The way from 0 to 1 in a given time. 0 seconds or less are over at once.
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
