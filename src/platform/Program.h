#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "platform/input/Input.h"
#include "platform/object/Types.h"

/// How long the phases of the last frame took, and what they used.
struct FrameStats {
    double LoadMs = 0, StepMs = 0, TaskMs = 0, LateMs = 0, DrawMs = 0;
    long DrawCalls = 0, Allocations = 0, AllocatedBytes = 0, LiveBytes = 0, TextureBytes = 0, PeakBytes = 0;
};

struct ProgramOptions {
    std::filesystem::path Data;                  ///< what the data build wrote; beside the program when empty
    std::filesystem::path Save;                  ///< private data folder; the system's own when empty
    std::filesystem::path Server;                ///< where groups are downloaded from; Data's neighbour when empty
    std::optional<Vec2> Window;                  ///< the largest of 16:9 up to 1920 x 1080 that fits, when left out
    std::string Language;                        ///< the system's when empty
    std::string FirstScene;                      ///< that of data/project.xml when empty
    bool Offscreen = false;
    bool Simulated = false;                      ///< a step is 1/60 s on every clock, loads end in the frame they begin
    uint64_t Seed = 0;                           ///< 0 draws one
    std::string Title = "emberlake";
    /// Builds the game's persistent objects before the first scene starts.
    std::function<void()> Build;
};

/// The whole runtime layer, from its first frame to its end.
class Program {
public:
    explicit Program(const ProgramOptions& options);
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    /// One step of 1/60 s with this input, and a picture when `draw`. False once the game wants to quit.
    bool StepFrame(const InputFrame& input, bool draw = true);
    /// With the devices' input and real time, until the player or the game quits.
    void Run();
    static const FrameStats& Stats();

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
