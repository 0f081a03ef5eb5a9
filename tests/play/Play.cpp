/*
 * Runs the whole program inside the test's process, frame by frame, on input that the test makes
 * up. The input methods change one shared InputFrame, and Step hands it to the program, so nothing
 * is noticed until a frame is stepped. Buttons and axes stay as they are left, while ended touches
 * and typed text last for one frame. Taps, drags and pushes are sequences of such changes and
 * steps.
 */
#include "play/Play.h"

#include <stdlib.h>

#include "app/start/GameStart.h"
#include "platform/device/Log.h"
#include "platform/draw/Screen.h"
#include "play/Elements.h"

namespace {

constexpr char PAD[] = "Test pad";

}  // namespace

struct Play::Parts {
    std::filesystem::path OwnFolder;
    std::unique_ptr<Program> Running;
    InputFrame Input;
    long Frames = 0;
    int FramesAPicture = 60;
    bool PadAlone = false;
    std::function<void()> AfterFrame;

    ~Parts() {
        // The program has to end before its save folder is removed; left to the members' own
        // destruction, it would end only after this body. A failed removal is ignored, since a
        // destructor should not throw.
        Running = nullptr;
        std::error_code error;
        if (!OwnFolder.empty()) std::filesystem::remove_all(OwnFolder, error);
    }
};

Play::Play(PlayOptions options) : m_parts(std::make_unique<Parts>()) {
    // These must be set before the program starts SDL and the renderer. The last argument tells
    // whether a value from outside is replaced: the video driver is forced, the other two can be
    // chosen by whoever runs the tests.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    // With threads, the software renderer (llvmpipe) rounds some squares of a picture differently from run to run.
    if (!options.Measured) setenv("LP_NUM_THREADS", "0", 0);
    ::Log::Clear();
    if (options.Save.empty()) {
        std::string name = std::filesystem::temp_directory_path() / "emberlake-play-XXXXXX";
        // mkdtemp writes the final name over the X's in place. Only a folder made here becomes
        // OwnFolder and is deleted at the end; one given by the test is kept.
        if (!mkdtemp(name.data())) throw std::runtime_error("no folder to play in");
        m_parts->OwnFolder = options.Save = name;
    }
    if (options.Measured) m_parts->FramesAPicture = 1;
    m_parts->AfterFrame = options.AfterFrame;
    m_parts->PadAlone = options.PadAlone;
    if (options.Pad || options.PadAlone) m_parts->Input.Controllers = {PAD};

    ProgramOptions program = options.Game ? DescribeGame() : ProgramOptions();
    program.Data = options.Data;
    program.Save = options.Save;
    program.Server = options.Server;
    program.Window = options.Window;
    program.Language = options.Language;
    program.FirstScene = options.FirstScene;
    program.Offscreen = true;
    program.Simulated = !options.Measured;
    program.Seed = options.Seed;
    m_parts->Running = std::make_unique<Program>(program);
}

// Defaulted here and not in the header, because unique_ptr needs the complete Parts to delete it.
Play::~Play() = default;

void Play::Step(int frames) {
    for (int i = 0; i < frames; ++i) {
        InputFrame& input = m_parts->Input;
        // Draws frames 0, 60, 120 and so on, or each frame when measuring.
        m_parts->Running->StepFrame(input, m_parts->Frames++ % m_parts->FramesAPicture == 0);
        if (m_parts->AfterFrame) m_parts->AfterFrame();
        // Ended touches go before the phases are overwritten, or they would come back as resting
        // fingers. Those left are Stationary until the test moves them.
        std::erase_if(input.Touches, [](const ::Touch& touch) {
            return touch.Phase == TouchPhase::Ended || touch.Phase == TouchPhase::Cancelled;
        });
        for (::Touch& touch : input.Touches) touch.Phase = TouchPhase::Stationary;
        input.Typed.clear();
    }
}

// Asks before the first frame, so a condition that already holds costs no time. It asks once more
// for the result, so the condition must give the same answer twice in a row and change nothing.
bool Play::Until(std::function<bool()> reached, int most_frames) {
    for (int i = 0; i < most_frames && !reached(); ++i) Step();
    return reached();
}

void Play::Touch(TouchPhase phase, Vec2 window_pos) {
    if (m_parts->PadAlone) throw std::runtime_error("this player has only a pad");
    // Replaces all touches, so there is one finger at most unless a test fills NextInput itself.
    m_parts->Input.Touches = {{phase, window_pos, 0}};
    Step();
}

void Play::TapAt(Vec2 window_pos) {
    Touch(TouchPhase::Began, window_pos);
    Touch(TouchPhase::Ended, window_pos);
}

void Play::Tap(std::string_view path) {
    const Object& element = Find(path);
    const Vec2 middle = Elements::Middle(element);
    const std::string other = Elements::InTheWay(element, middle);
    if (!other.empty()) throw std::runtime_error("a tap on " + std::string(path) + " reaches " + other);
    TapAt(middle);
}

void Play::Drag(std::string_view path, Vec2 by, int frames) { DragFrom(Elements::Middle(Find(path)), by, frames); }

void Play::DragFrom(Vec2 start, Vec2 by, int frames) {
    Touch(TouchPhase::Began, start);
    // Spreads the way evenly: 100 to the right in 4 frames moves to 25, 50, 75 and 100, and the
    // finger is then lifted at the last point. With the press and the lift that makes frames + 2.
    for (int i = 1; i <= frames; ++i) {
        Touch(TouchPhase::Moved, start + by * (static_cast<float>(i) / static_cast<float>(frames)));
    }
    Touch(TouchPhase::Ended, start + by);
}

void Play::Push(int button, int frames) {
    bool& pushed = m_parts->Input.Buttons.at(static_cast<size_t>(button));
    pushed = true;
    Step(frames);
    pushed = false;
    // The release needs a frame of its own, or a second Push straight after would look like one
    // long press.
    Step();
}

void Play::Axis(std::string_view name, float value) {
    m_parts->Input.Axes.at(static_cast<size_t>(Input::AxisNumber(name))) = value;
}

void Play::Back(int frames) {
    m_parts->Input.Escape = true;
    Step(frames);
    m_parts->Input.Escape = false;
    Step();
}

void Play::Type(std::u16string_view text) {
    m_parts->Input.Typed = text;
    Step();
}

InputFrame& Play::NextInput() { return m_parts->Input; }

void Play::Picture(const std::filesystem::path& png) {
    // Most simulated frames are not drawn, so the present state is drawn before it is saved.
    Screen::DrawFrame();
    if (!png.parent_path().empty()) std::filesystem::create_directories(png.parent_path());
    if (!Screen::SavePicture(png)) throw std::runtime_error("no picture " + png.string());
}

Object& Play::Find(std::string_view path) {
    Object* found = Elements::Find(path);
    if (!found) throw std::runtime_error("there is no " + std::string(path));
    return *found;
}

bool Play::Shows(std::string_view path) {
    const Object* found = Elements::Find(path);
    return found && Elements::IsVisible(*found);
}

bool Play::IsPadAlone() const { return m_parts->PadAlone; }
const std::vector<std::string>& Play::Log() { return ::Log::Lines(); }
const std::vector<BridgeCall>& Play::Calls() { return Bridge::Calls(); }
