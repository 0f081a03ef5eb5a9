#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "platform/object/Types.h"

struct InputFrame;

/// How long the phases of the last frame took, and what they used.
struct FrameStats {
    double LoadMs = 0, StepMs = 0, TaskMs = 0, LateMs = 0, DrawMs = 0;
    long DrawCalls = 0, Allocations = 0, AllocatedBytes = 0, LiveBytes = 0, TextureBytes = 0, PeakBytes = 0;
};

/// What has been allocated since the start. A build that measures replaces `operator new` and counts here.
struct AllocationCount {
    static inline long Allocations = 0, Bytes = 0, LiveBytes = 0, PeakBytes = 0;
};

struct ProgramOptions {
    std::filesystem::path Data;    ///< what the data build wrote; beside the program when empty
    std::filesystem::path Save;    ///< private data folder; the system's own when empty
    std::filesystem::path Server;  ///< where groups are downloaded from; Data's neighbour when empty
    std::optional<Vec2> Window;    ///< the largest of 16:9 up to 1920 x 1080 that fits, when left out
    std::string Language;          ///< the system's when empty
    std::string FirstScene;        ///< that of data/project.xml when empty
    bool Offscreen = false;
    bool Simulated = false;  ///< loads end in the frame after they were asked for, and no sound device opens
    uint64_t Seed = 0;       ///< 0 draws one
    std::string Title = "emberlake";
    /// Builds the game's persistent objects before the first scene starts.
    std::function<void()> Build;
};

/// The whole runtime layer, from its first frame to its end.
class Program {
public:
    /// Throws std::runtime_error, with a text for the player, when it can't draw or finds no data.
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
    void OpenDevices();
    void Close();
    void ReadData();
    void Step(const InputFrame& input);
    void Draw();
    /// False when the player closes the window.
    bool ReadEvents();

    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
