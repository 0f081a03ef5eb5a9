/*
 * Turns the frames of a stretch into lines of JSON. Functions of the type Time pick a duration out
 * of a frame or leave the frame out, and Times and Counts gather such values into a sorted Series,
 * from which the percentiles are read. PrintValues writes the distributions, and PrintGoals
 * chooses by kind which figures are held against the limits at the top. Nothing is kept between
 * calls, so both can be repeated.
 */
#include "Stretch.h"

#include <algorithm>
#include <cstdio>
#include <functional>
#include <numeric>

namespace {

constexpr double UPDATE_MS = 1, FIGHT_FRAME_MS = 8, WHOLE_LOAD_MS = 100, LOAD_FRAME_MS = 50;
constexpr double PICTURE_MS = 1000.0 / 60;  // so that one core without a graphics card keeps up with the game
constexpr int DRAW_CALLS = 60;

using Frames = std::vector<MeasuredFrame>;

/// The values of one figure over many frames, in ascending order.
class Series {
public:
    /// `of` returns a frame's value, or nothing to leave the frame out.
    template <class Of>
    Series(const Frames& frames, Of of) {
        for (const MeasuredFrame& frame : frames) {
            if (const std::optional<double> value = of(frame)) m_values.push_back(*value);
        }
        // At relies on this order: it reads a percentile by its index, and Max is simply the last
        // value.
        std::ranges::sort(m_values);
    }
    bool Empty() const { return m_values.empty(); }
    double At(double share) const {
        // Rounds the index down and does not interpolate. Of 300 values P95 takes index 284 (0.95
        // * 299 = 284.05) and P99 index 296; of four values the median is the second. An empty
        // series gives 0 instead of reading outside the vector.
        return Empty() ? 0 : m_values[static_cast<size_t>(share * static_cast<double>(m_values.size() - 1))];
    }
    double P5() const { return At(0.05); }  // hardly touched by what else runs on the machine
    double Median() const { return At(0.5); }
    double P95() const { return At(0.95); }
    double P99() const { return At(0.99); }
    double Max() const { return At(1); }
    double Sum() const { return std::accumulate(m_values.begin(), m_values.end(), 0.0); }

private:
    std::vector<double> m_values;
};

using Time = std::optional<TimeTaken> (*)(const MeasuredFrame&);

std::optional<TimeTaken> Loads(const MeasuredFrame& f) { return f.Stats.Loads; }
std::optional<TimeTaken> Update(const MeasuredFrame& f) { return f.Stats.Steps + f.Stats.Tasks + f.Stats.LateSteps; }
// Loads and Update return a value for every frame, so they can be dereferenced here without a
// check. Picture and Submit cannot.
std::optional<TimeTaken> Work(const MeasuredFrame& f) { return *Loads(f) + *Update(f); }
std::optional<TimeTaken> Picture(const MeasuredFrame& f) { return f.Picture; }
/// Returns what is left of drawing without the pixels: sorting, laying out texts, building meshes, calling the driver.
std::optional<TimeTaken> Submit(const MeasuredFrame& f) {
    // A frame with a picture has the filling of the pixels in its drawing time and would distort
    // this figure. Each frame therefore counts either here or under Picture.
    return f.Picture ? std::nullopt : std::optional(f.Stats.Drawing);
}

/// Counts the drawing call too, in which texts are laid out and the driver compiles what it meets for the first time.
std::optional<TimeTaken> WholeFrame(const MeasuredFrame& f) { return *Work(f) + f.Stats.Drawing; }

Series Times(const Frames& frames, Time time, double TimeTaken::* clock) {
    // The constructor goes through all frames at once, so the series does not refer to them
    // afterwards.
    return Series(frames, [=](const MeasuredFrame& frame) {
        const std::optional<TimeTaken> taken = time(frame);
        return taken ? std::optional(std::invoke(clock, *taken)) : std::nullopt;
    });
}

Series Counts(const Frames& frames, long FrameStats::* count) {
    return Series(frames, [=](const MeasuredFrame& frame) { return static_cast<double>(frame.Stats.*count); });
}

TimeTaken OnBothClocks(const Frames& frames, Time time, double (Series::*figure)() const) {
    // Each clock is sorted by itself, so the longest wall time and the longest CPU time may come
    // from different frames.
    return {std::invoke(figure, Times(frames, time, &TimeTaken::WallMs)),
            std::invoke(figure, Times(frames, time, &TimeTaken::CpuMs))};
}

void PrintSeries(const std::string& name, const Series& all) {
    // Leaves out a figure that no frame has, such as the picture in a load. Otherwise the text
    // starts with a comma, so it can only follow an earlier member of the same object.
    if (all.Empty()) return;
    std::printf(R"(, "%s": {"p5": %.3f, "median": %.3f, "p95": %.3f, "p99": %.3f, "max": %.3f})", name.c_str(),
                all.P5(), all.Median(), all.P95(), all.P99(), all.Max());
}

/// The CPU time decides, since other programs on the machine lengthen the wall time.
void PrintTimeGoal(const std::string& of, const char* goal, const TimeTaken& reached, double limit) {
    // The comparison uses the value before rounding: 1.004 ms against a limit of 1 prints as 1.00
    // and is not met. A value equal to the limit meets it. Names are printed as they are and must
    // hold no quotes or backslashes.
    std::printf(R"({"goal": "%s", "of": "%s", "cpu": %.2f, "wall": %.2f, "limit": %g, "met": %s})"
                "\n",
                goal, of.c_str(), reached.CpuMs, reached.WallMs, limit, reached.CpuMs <= limit ? "true" : "false");
}

}  // namespace

void PrintGoal(const std::string& of, const char* goal, double reached, double limit) {
    std::printf(R"({"goal": "%s", "of": "%s", "reached": %.2f, "limit": %g, "met": %s})"
                "\n",
                goal, of.c_str(), reached, limit, reached <= limit ? "true" : "false");
}

void Stretch::PrintValues() const {
    constexpr std::pair<const char*, Time> TIMES[] = {
        {"load", Loads}, {"update", Update}, {"submit", Submit}, {"picture", Picture}};
    constexpr std::pair<const char*, long FrameStats::*> COUNTS[] = {{"draw_calls", &FrameStats::DrawCalls},
                                                                     {"allocations", &FrameStats::Allocations},
                                                                     {"allocated_bytes", &FrameStats::AllocatedBytes},
                                                                     {"live_bytes", &FrameStats::LiveBytes},
                                                                     {"texture_bytes", &FrameStats::TextureBytes}};
    // Opens the object that puts closes below, together with the line. Within this method `Frames`
    // is the stretch's member and not the type above.
    std::printf(R"({"stretch": "%s", "frames": %zu)", Name.c_str(), Frames.size());
    for (const auto& [name, time] : TIMES) {
        PrintSeries(std::string(name) + "_cpu_ms", Times(Frames, time, &TimeTaken::CpuMs));
        PrintSeries(std::string(name) + "_wall_ms", Times(Frames, time, &TimeTaken::WallMs));
    }
    for (const auto& [name, count] : COUNTS) PrintSeries(name, Counts(Frames, count));
    std::puts("}");
}

void Stretch::PrintGoals() const {
    if (Kind == eKind::Other) return;
    if (Kind == eKind::Load) {
        // Adds up the work of all frames without their drawing, whereas the longest frame below
        // includes it. A load's pixels are never filled in, so that drawing time holds none of
        // them.
        PrintTimeGoal(Name, "whole_load_ms", OnBothClocks(Frames, Work, &Series::Sum), WHOLE_LOAD_MS);
        PrintTimeGoal(Name, "longest_frame_ms", OnBothClocks(Frames, WholeFrame, &Series::Max), LOAD_FRAME_MS);
        return;
    }
    PrintTimeGoal(Name, "update_p99_ms", OnBothClocks(Frames, Update, &Series::P99), UPDATE_MS);
    if (Kind == eKind::Fight) {
        // Work includes the loads, so something that is loaded in the middle of a fight counts
        // here, though not in the update goal above.
        PrintTimeGoal(Name, "longest_frame_ms", OnBothClocks(Frames, Work, &Series::Max), FIGHT_FRAME_MS);
    }
    // A limit of 0 at the 95th percentile lets a few frames allocate, but not more than about one
    // in twenty.
    if (Kind == eKind::Calm) PrintGoal(Name, "allocations_p95", Counts(Frames, &FrameStats::Allocations).P95(), 0);
    PrintGoal(Name, "draw_calls", Counts(Frames, &FrameStats::DrawCalls).Max(), DRAW_CALLS);
    PrintTimeGoal(Name, "typical_picture_ms", OnBothClocks(Frames, Picture, &Series::Median), PICTURE_MS);
}
