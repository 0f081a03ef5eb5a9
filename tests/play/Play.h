#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Program.h"
#include "platform/device/Bridge.h"
#include "platform/input/Input.h"
#include "platform/object/Object.h"

struct PlayOptions {
    Vec2 Window{960, 540};
    std::filesystem::path Save = {}, Server = {};  ///< an empty folder of its own, and the built one, when left out
    std::filesystem::path Data = {};               ///< the game's, when left out
    std::string Language = "ja";
    std::string FirstScene = {};
    bool Pad = false;       ///< a controller is connected
    bool PadAlone = false;  ///< the player has nothing but a controller: a touch throws
    uint64_t Seed = 1;
    bool Game = true;  ///< builds the game's persistent objects
    /// For measurements: every frame is drawn, and loads take their time.
    bool Measured = false;
    std::function<void()> AfterFrame = {};
};

/// Starts the real program inside a test and plays it, offscreen and on simulated time.
/// A path names objects from the top; its beginning may be left out when the rest names one active object.
class Play {
public:
    explicit Play(PlayOptions options = {});
    virtual ~Play();

    void Step(int frames = 1);
    bool Until(std::function<bool()> reached, int most_frames = 3600);
    /// A real touch on the middle of the element, down in one frame and up in the next.
    /// Fails, and names what is in the way, when something else would be hit.
    void Tap(std::string_view path);
    void TapAt(Vec2 window_pos);  ///< whatever lies there
    /// One frame of a finger. It rests there until the next call, unless the touch has ended.
    void Touch(TouchPhase phase, Vec2 window_pos);
    void Drag(std::string_view path, Vec2 by, int frames);
    void DragFrom(Vec2 start, Vec2 by, int frames);
    void Push(int button, int frames = 1);          ///< held for so many frames, then released for one
    void Axis(std::string_view name, float value);  ///< until it is set again
    void Back(int frames = 1);                      ///< the back key, as Push
    void Type(std::u16string_view text);
    /// Returns the input of the next frame, for whoever presses several things at once. Keys stay as they are left.
    InputFrame& NextInput();
    void Picture(const std::filesystem::path& png);  ///< of the present state; no time passes

    Object& Find(std::string_view path);
    bool Shows(std::string_view path);  ///< active, on enabled canvases, alpha above 0, inside the window
    template <class T>
    T& Get(std::string_view path) {
        T* found = Find(path).Get<T>();
        if (!found) throw std::runtime_error(std::string(path) + " has no such component");
        return *found;
    }
    bool IsPadAlone() const;
    const std::vector<std::string>& Log();
    const std::vector<BridgeCall>& Calls();

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
