#include "platform/Program.h"

#include <SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <ctime>
#include <random>
#include <stdexcept>
#include <thread>

#include "platform/FramePacer.h"
#include "platform/ToastView.h"
#include "platform/asset/AssetGroups.h"
#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/device/Bridge.h"
#include "platform/device/Device.h"
#include "platform/device/Log.h"
#include "platform/device/SessionEnd.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"
#include "platform/draw/Texture.h"
#include "platform/file/Files.h"
#include "platform/input/InputReader.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"
#include "platform/interface/TextField.h"
#include "platform/object/Clock.h"
#include "platform/object/Random.h"
#include "platform/object/World.h"
#include "platform/scene/Scenes.h"
#include "platform/sound/Mixer.h"
#include "platform/sound/SoundDevice.h"

namespace {

using SteadyClock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

// Newer versions of SDL would begin with Wayland, where no program hears that it is minimised: the game would go on.
constexpr char DISPLAYS[] = "x11,wayland,kmsdrm";
constexpr char WINDOW_ICON[] = "Interface/window_icon";
// Slept through, since SDL asks a controller a thousand times a second while it waits for an event.
constexpr int BACKGROUND_WAIT_MS = 100;
constexpr Seconds CLOSING_TIME_MAX(3);
constexpr Seconds INSISTING_TIME(60);  // within it, a second try closes a game that can't save
// A program whose window has just closed may still be busy ending.
constexpr int LOCK_TRIES = 15, LOCK_WAIT_MS = 100;

FrameStats s_stats;

double ThreadMs() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// Writes its own lifetime into one value of the stats.
class Stopwatch {
public:
    explicit Stopwatch(TimeTaken& result) : m_result(result) {}
    ~Stopwatch() { m_result = {Seconds(SteadyClock::now() - m_start).count() * 1000, ThreadMs() - m_thread_start}; }

private:
    TimeTaken& m_result;
    double m_thread_start = ThreadMs();
    SteadyClock::time_point m_start = SteadyClock::now();
};

/// A program may be started without its standard streams. The next connection would take the place of one, and lines of
/// the log would end up in it.
void FillStandardStreams() {
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
        if (fcntl(stream, F_GETFD) < 0) open("/dev/null", O_RDWR);  // gets the lowest free number, which is this one
    }
}

std::filesystem::path BesideProgram(const char* name) {
    const std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    return std::filesystem::path(folder ? folder.get() : ".") / name;
}

/// Returns false if another program uses the same saves.
bool LockSaves() {
    for (int tries = 1; !Files::Lock(); ++tries) {
        if (tries == LOCK_TRIES) return false;
        SDL_Delay(LOCK_WAIT_MS);
    }
    return true;
}

/// Detects that SDL found no display and silently picked a driver that shows nothing. It does so if SDL_VIDEODRIVER is
/// set but empty.
bool HasFallenBackToNoDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    const char* asked = SDL_getenv("SDL_VIDEODRIVER");
    return (driver == "offscreen" || driver == "dummy") && !(asked && driver == asked);
}

}  // namespace

struct Program::Parts {
    ProgramOptions Options;
    std::unique_ptr<InputReader> Reader;
    bool Background = false;
    bool IsSecond = false;  // another program uses the same saves
    std::optional<SteadyClock::time_point> ClosingSince = {};
    std::optional<SteadyClock::time_point> RefusedToCloseAt = {};
};

Program::Program(const ProgramOptions& options) : m_parts(new Parts{options, nullptr}) {
    FillStandardStreams();
    ProgramOptions& o = m_parts->Options;
    if (o.Data.empty()) o.Data = BesideProgram("data");
    if (o.Server.empty()) o.Server = (o.Data / ".." / "server").lexically_normal();
    Clock::Reset();
    Random::Seed(o.Seed ? o.Seed : std::random_device()());
    Files::SetDataFolder(o.Save.empty() ? Files::SystemFolder(o.Name) : o.Save);
    Files::WarnIfReadOnly();
    if (!LockSaves()) {
        Log::Line("the game is already running with the saves in " + Files::DataFolder().string());
        m_parts->IsSecond = true;
    }
    try {
        OpenDevices();
        ReadData();
    } catch (...) {
        Close();
        throw;
    }
}

Program::~Program() { Close(); }

void Program::OpenDevices() {
    const ProgramOptions& o = m_parts->Options;
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, DISPLAYS, SDL_HINT_DEFAULT);
    if (o.Offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER) != 0) {
        throw std::runtime_error(std::string("There is no display: ") + SDL_GetError() +
                                 " (see DISPLAY, WAYLAND_DISPLAY and SDL_VIDEODRIVER)");
    }
    if (!o.Offscreen && HasFallenBackToNoDisplay()) {
        throw std::runtime_error("There is no display: neither DISPLAY nor WAYLAND_DISPLAY names one that answers");
    }
    Device::Settings settings = Device::FromSystem();
    if (o.Window) settings.WindowSize = *o.Window;
    if (!o.Language.empty()) settings.Language = o.Language;
    settings.Version = o.Version;
    if (o.Simulated) {
        settings.OpensAddresses = false;
        settings.Online = true;  // a test must not depend on the machine's network
    }
    if (!Screen::Open(settings.WindowSize, o.Offscreen, o.Name)) {
        throw std::runtime_error(std::string("This display can't be drawn on: ") + SDL_GetError());
    }
    settings.WindowSize = Screen::Size();
    Device::Setup(settings);
    SDL_StopTextInput();  // SDL starts with text input on, and an input method would swallow the keys
    Screen::SetOverlay(Canvas::DrawOverlay);
    m_parts->Reader = std::make_unique<InputReader>(settings.WindowSize);
    m_parts->Reader->SetRealWindow(Screen::RealSize());
}

void Program::ReadData() {
    const ProgramOptions& o = m_parts->Options;
    if (!Assets::Mount(o.Data) || !Assets::Bytes("project.xml")) {
        throw std::runtime_error("The game's data is missing: " + o.Data.string());
    }
    Project::Read();
    DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
    if (!Shader::AddAll()) throw std::runtime_error("A shader does not compile on this graphics driver");
    if (!o.Simulated) {
        // No earlier: closing an output that hangs ends the program, and the messages above would never be read.
        SoundDevice::Open();
        Screen::WarmUpShaders();
    }
    if (const auto icon = o.Offscreen ? nullptr : Assets::Get<Texture>(WINDOW_ICON)) Screen::SetIcon(*icon);
    AssetGroups::SetServer(o.Server);
    ToastView::Make();
    if (o.Build) o.Build();
    std::string first = o.FirstScene.empty() ? Project::FirstScene() : o.FirstScene;
    if (m_parts->IsSecond) first = Project::SecondStart();
    if (!Scenes::Open(first)) throw std::runtime_error("The game's data has no scene " + first);
}

void Program::Close() {
    SessionEnd::Forget();
    World::End();
    Scenes::Clear();
    PointerInput::Reset();
    Text::SetLookup(nullptr);
    Text::SetLanguage(0);
    Bridge::Clear();
    AssetGroups::Close();
    Assets::Close();
    Project::Clear();
    m_parts->Reader = nullptr;
    Screen::Close();
    Files::Unlock();
    SoundDevice::Close();
    SDL_Quit();
}

bool Program::StepFrame(const InputFrame& input, bool draw) {
    const long allocations = AllocationCount::Allocations, bytes = AllocationCount::Bytes;
    s_stats = {};
    Step(input);
    if (draw) Draw();
    s_stats.Allocations = AllocationCount::Allocations - allocations;
    s_stats.AllocatedBytes = AllocationCount::Bytes - bytes;
    s_stats.LiveBytes = AllocationCount::LiveBytes;
    s_stats.PeakBytes = AllocationCount::PeakBytes;
    s_stats.TextureBytes = static_cast<long>(Texture::LiveBytes());
    return !Device::WantsToQuit();
}

void Program::Step(const InputFrame& input) {
    Clock::Advance(static_cast<float>(FramePacer::STEP));
    Input::Take(input);
    {
        const Stopwatch time(s_stats.Loads);
        const bool all = m_parts->Options.Simulated;
        Assets::RunLoads(all);
        AssetGroups::RunLoads();
        Scenes::RunLoads(all);
    }
    {
        const Stopwatch time(s_stats.Steps);
        PointerInput::RunEvents();
        World::RunStarts();
        World::RunSteps();
    }
    {
        const Stopwatch time(s_stats.Tasks);
        World::RunTasks();
    }
    const Stopwatch time(s_stats.LateSteps);
    World::RunLateSteps();
    World::RunDestruction();
}

void Program::Draw() {
    const Stopwatch time(s_stats.Drawing);
    Screen::DrawFrame();
    s_stats.DrawCalls = Screen::DrawCalls();
}

bool Program::ReadEvents() {
    const auto pause = [this](bool background) {
        if (std::exchange(m_parts->Background, background) == background) return;
        Mixer::SetPaused(background);
        World::TellPause(background);
    };
    for (SDL_Event event; SDL_PollEvent(&event);) {
        m_parts->Reader->Feed(event);
        SoundDevice::Feed(event);
        if (event.type == SDL_QUIT && !m_parts->ClosingSince) m_parts->ClosingSince = SteadyClock::now();
        if (event.type < SDL_KEYDOWN) Screen::RequestDraw();  // it concerns the program, a display or the window
        if (event.type == SDL_APP_WILLENTERBACKGROUND) pause(true);
        if (event.type == SDL_APP_DIDENTERFOREGROUND) pause(false);
        if (event.type != SDL_WINDOWEVENT) continue;
        switch (event.window.event) {
            case SDL_WINDOWEVENT_MINIMIZED:
                pause(true);
                break;
            case SDL_WINDOWEVENT_RESTORED:
                pause(false);
                break;
            case SDL_WINDOWEVENT_FOCUS_GAINED:
                World::TellFocus(true);
                break;
            case SDL_WINDOWEVENT_FOCUS_LOST:
                World::TellFocus(false);
                break;
            default:
                break;
        }
    }
    SoundDevice::Recover();
    return !IsClosed();
}

/// The game may need some frames more, but a window must not stay open because something hangs.
bool Program::IsClosed() {
    auto& since = m_parts->ClosingSince;
    const auto& close = m_parts->Options.Close;
    if (!since || !close) return since.has_value();
    const Closing answer = close();
    const SteadyClock::time_point now = SteadyClock::now();
    if (answer == Closing::Wait) return now - *since > CLOSING_TIME_MAX;
    if (answer == Closing::Ready) return true;
    since.reset();
    const auto refused = std::exchange(m_parts->RefusedToCloseAt, now);
    return refused && now - *refused < INSISTING_TIME;
}

void Program::Run() {
    SessionEnd::Watch(m_parts->Options.Close);
    const Seconds step(FramePacer::STEP);
    SteadyClock::time_point last = SteadyClock::now(), last_picture;
    FramePacer pacer;
    while (ReadEvents()) {
        if (m_parts->Background && !m_parts->ClosingSince) {
            SDL_Delay(BACKGROUND_WAIT_MS);
            last = SteadyClock::now();
            continue;
        }
        const SteadyClock::time_point now = SteadyClock::now();
        const int steps = pacer.Advance(Seconds(now - std::exchange(last, now)).count());
        if (steps == 0) {
            std::this_thread::sleep_for(Seconds(pacer.TimeToNextStep()));
            continue;
        }
        const int rate = Device::TargetRate();
        // Allow half a step of slack, or a target of 30 frames a second would give 20.
        const bool draw = rate <= 0 || now - last_picture + step / 2 >= Seconds(1.0 / rate);
        if (draw) last_picture = now;
        for (int i = 1; i <= steps; ++i) {
            const bool is_last = i == steps;
            if (!StepFrame(m_parts->Reader->NextFrame(TextField::IsAnyEditing()), draw && is_last)) return;
        }
    }
}

const FrameStats& Program::Stats() { return s_stats; }
