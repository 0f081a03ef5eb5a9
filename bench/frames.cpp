#include <GLES3/gl3.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <numeric>
#include <stdexcept>
#include <string>
#include <string_view>

#include "app/scene/UserSceneManager.h"
#include "platform/object/FieldText.h"
#include "play/Play.h"

// Plays a run of the game and says what its frames cost: one line of JSON for each scene.

namespace {

struct Run {
    const char* Name;
    void (*Do)(Play&);
};

void Await(Play& play, const char* element) {
    if (!play.Until([&] { return play.Shows(element); }))
        throw std::runtime_error(std::string(element) + " never shows");
}

/// From the first frame over the download to the open menu of the title.
void Start(Play& play) {
    constexpr int OPENING = 10, BEFORE_A_TOUCH_COUNTS = 40, AT_REST = 300;
    Await(play, "check/window/yes");
    play.Step(OPENING);
    play.Tap("check/window/yes");
    Await(play, "main/touch");
    play.Step(BEFORE_A_TOUCH_COUNTS);
    play.TapAt({480, 300});
    play.Step(AT_REST);
}

/// Later parts of the game add theirs.
constexpr Run RUNS[] = {{"start", Start}};

std::string SceneName() {
    const UserSceneManager* scenes = UserSceneManager::Instance();
    if (!scenes) return "";
    const eUserSceneKind now = scenes->GetNowOpenScene();
    const auto entry = std::ranges::find(EnumEntries(now), static_cast<int64_t>(now), &EnumEntry::Value);
    return std::string(entry->Name);
}

struct Value {
    const char* Name;
    double (*Of)(const FrameStats&);
};
constexpr Value VALUES[] = {
    {"load_ms", [](const FrameStats& s) { return s.LoadMs; }},
    {"step_ms", [](const FrameStats& s) { return s.StepMs; }},
    {"task_ms", [](const FrameStats& s) { return s.TaskMs; }},
    {"late_ms", [](const FrameStats& s) { return s.LateMs; }},
    {"draw_ms", [](const FrameStats& s) { return s.DrawMs; }},
    {"frame_ms", [](const FrameStats& s) { return s.LoadMs + s.StepMs + s.TaskMs + s.LateMs + s.DrawMs; }},
    {"draw_calls", [](const FrameStats& s) { return static_cast<double>(s.DrawCalls); }},
    {"allocations", [](const FrameStats& s) { return static_cast<double>(s.Allocations); }},
    {"allocated_bytes", [](const FrameStats& s) { return static_cast<double>(s.AllocatedBytes); }},
    {"texture_bytes", [](const FrameStats& s) { return static_cast<double>(s.TextureBytes); }},
};

void Print(const std::string& scene, const std::vector<FrameStats>& frames) {
    std::printf("{\"scene\": \"%s\", \"frames\": %zu", scene.c_str(), frames.size());
    for (const Value& value : VALUES) {
        std::vector<double> all;
        for (const FrameStats& frame : frames) all.push_back(value.Of(frame));
        std::ranges::sort(all);
        const auto at = [&all](double share) {
            return all[static_cast<size_t>(share * static_cast<double>(all.size() - 1))];
        };
        const double mean = std::accumulate(all.begin(), all.end(), 0.0) / static_cast<double>(all.size());
        std::printf(", \"%s\": {\"mean\": %.3f, \"p95\": %.3f, \"p99\": %.3f, \"max\": %.3f}", value.Name, mean,
                    at(0.95), at(0.99), all.back());
    }
    std::printf(", \"peak_bytes\": %ld}\n", frames.back().PeakBytes);
}

/// The last frame, with the time that its picture still took after it had been handed over.
FrameStats LastFrame() {
    FrameStats stats = Program::Stats();
    const auto begin = std::chrono::steady_clock::now();
    glFinish();
    stats.DrawMs += std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
    return stats;
}

}  // namespace

int main(int count, char** arguments) {
    const auto run = std::ranges::find(RUNS, std::string_view(count > 1 ? arguments[1] : ""), &Run::Name);
    if (run == std::end(RUNS)) {
        std::fputs("frames RUN, where RUN is one of:", stderr);
        for (const Run& known : RUNS) std::fprintf(stderr, " %s", known.Name);
        std::fputs("\n", stderr);
        return 2;
    }
    std::vector<std::pair<std::string, std::vector<FrameStats>>> scenes;
    const auto begin = std::chrono::steady_clock::now();
    double first_frame = 0;
    PlayOptions options;
    options.Window = {1920, 1080};
    options.Measured = true;
    options.AfterFrame = [&] {
        if (scenes.empty())
            first_frame = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        if (scenes.empty() || scenes.back().first != SceneName()) scenes.push_back({SceneName(), {}});
        scenes.back().second.push_back(LastFrame());
    };
    Play play(options);
    try {
        run->Do(play);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::printf("{\"run\": \"%s\", \"first_frame_seconds\": %.3f}\n", run->Name, first_frame);
    for (const auto& [scene, frames] : scenes) Print(scene, frames);
}
