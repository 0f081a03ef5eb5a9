#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "platform/object/Types.h"

struct InputFrame;

/// How long a piece of work took by the clock, and how long its thread ran. Only the first grows much on a busy
/// machine.
struct TimeTaken {
    double WallMs = 0, CpuMs = 0;
    TimeTaken operator+(const TimeTaken& other) const { return {WallMs + other.WallMs, CpuMs + other.CpuMs}; }
};

/// The time and memory that the phases of the last frame took.
struct FrameStats {
    TimeTaken Loads, Steps, Tasks, LateSteps, Drawing;
    long DrawCalls = 0, Allocations = 0, AllocatedBytes = 0, LiveBytes = 0, TextureBytes = 0, PeakBytes = 0;
};

/// Counts allocations since the start. Only a measuring build fills it, by replacing `operator new`.
struct AllocationCount {
    static inline long Allocations = 0, Bytes = 0, LiveBytes = 0, PeakBytes = 0;
};

/// What the game answers when the player closes the window.
enum class Closing {
    Ready,
    Wait,     // it needs more frames
    Unsaved,  // it can't save, and has told the player
};

struct ProgramOptions {
    std::string Name;  // of the window, and of the system's folder for saves
    std::string Version;
    std::filesystem::path Data;    // output of the data build; if empty, "data" beside the program
    std::filesystem::path Save;    // folder for saves; if empty, the system's default
    std::filesystem::path Server;  // where groups are downloaded from; if empty, "server" beside Data
    std::optional<Vec2> Window;    // if unset, the largest 16:9 picture up to 3840 x 2160 that fits
    std::string Language;          // if empty, the system's language
    std::string FirstScene;        // if empty, the one named in data/project.xml
    bool Offscreen = false;
    bool Simulated = false;  // loads finish in the next frame, and no sound device is opened
    uint64_t Seed = 0;       // 0 picks a random seed
    /// Builds the game's persistent objects before the first scene starts.
    std::function<void()> Build;
    /// Called each frame once the player has closed the window, for three seconds at most. A game that can't save stays
    /// open until the player closes the window again within a minute.
    std::function<Closing()> Close;
};

/// Starts the runtime layer, runs its frames and shuts it down.
class Program {
public:
    /// Throws std::runtime_error, with a message for the player, if it cannot draw or finds no data. While another
    /// program uses the same saves, it only shows a scene that says so.
    explicit Program(const ProgramOptions& options);
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    /// Advances the game by 1/60 s with this input, and draws if `draw` is set. Returns false once the game wants to
    /// quit.
    bool StepFrame(const InputFrame& input, bool draw = true);
    /// Runs the main loop with real input and real time until the player or the game quits.
    void Run();
    static const FrameStats& Stats();

private:
    void OpenDevices();
    void Close();
    void ReadData();
    void Step(const InputFrame& input);
    void Draw();
    /// Handles SDL's pending events. Returns false once the player has closed the window and the game has saved.
    bool ReadEvents();
    bool IsClosed();

    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
