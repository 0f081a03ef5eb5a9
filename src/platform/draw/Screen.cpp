/*
 * Opens the SDL window with an OpenGL ES 3 context, falling back to software painting, and runs
 * each frame. One State holds all of it, so everything here works on a single window. DrawFrame
 * first asks IsShown, which hands Draw to the batch for a comparison, and only then paints:
 * straight into the window if that has the picture's size, otherwise into Unscaled and from there
 * scaled into the window. Open starts by calling Close, which resets the whole state, so the
 * overlay, order record and warm-up have to be set after Open.
 */
#include "platform/draw/Screen.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <array>
#include <cmath>
#include <cstdlib>
#include <memory>

#include "platform/device/Device.h"
#include "platform/device/Log.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawBatch.h"
#include "platform/draw/Material.h"
#include "platform/draw/RenderTarget.h"
#include "platform/draw/Shader.h"

namespace {

// Only the width is compared with this, and a wider picture takes both numbers: 2560 x 1440
// becomes 1920 x 1080.
constexpr Vec2 LARGEST_WITHOUT_CARD{1920, 1080};

struct State {
    SDL_Window* Window = nullptr;
    SDL_GLContext Device = nullptr;
    Vec2 Size;
    bool Offscreen = false;
    // Openings outlives Close, so no context number is used twice. SwapInterval starts at -1, so a
    // first interval of 0 or 1 differs from it and reaches SDL.
    int Context = 0, Openings = 0, SwapInterval = -1;
    bool HasNewContent = true;  // what textures and buffers hold is not part of the comparison
    int Skipped = 0;            // frames in a row
    std::unique_ptr<DrawBatch> Batch;
    std::array<std::unique_ptr<RenderTarget>, 3> Spares;
    std::unique_ptr<RenderTarget> Unscaled;  // holds the frame while the window has another size
    std::function<void(DrawBatch&)> Overlay;
    std::vector<std::string>* OrderRecord = nullptr;
    std::vector<std::pair<const Shader*, bool>> Cold;  // still to be warmed up: with a smooth picture or a hard one
};
State s_state;

/// Returns true if the processor paints every pixel itself.
bool HasNoCard() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view renderer = name ? name : "";
    return renderer.starts_with("llvmpipe") || renderer.starts_with("softpipe");
}

// If the desktop's free area is unknown, the window keeps the size it was created with. The
// picture's size is not touched here, so a smaller window shows it scaled.
void ShowWindow(Vec2 picture) {
    SDL_Window* const window = s_state.Window;
    SDL_Rect free;
    if (SDL_GetDisplayUsableBounds(0, &free) != 0) return SDL_ShowWindow(window);
    const Rect place = Device::FirstPlace(picture, {static_cast<float>(free.x), static_cast<float>(free.y),
                                                    static_cast<float>(free.w), static_cast<float>(free.h)});
    SDL_SetWindowSize(window, static_cast<int>(place.width), static_cast<int>(place.height));
    SDL_ShowWindow(window);
    // Newer versions of SDL take this for the place of the picture, and the height of its title bar is only known now.
    int top = 0, left = 0;
    SDL_GetWindowBordersSize(window, &top, &left, nullptr, nullptr);
    SDL_SetWindowPosition(window, static_cast<int>(place.x) + left, static_cast<int>(place.y) + top);
}

// Creates the hidden window and its context. If only the context fails, the window stays in the
// state until the next Close destroys it.
bool OpenContext(Vec2 size, bool offscreen, const std::string& title) {
    if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::pair<SDL_GLattr, int> wanted[] = {{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
                                                 {SDL_GL_CONTEXT_MAJOR_VERSION, 3},
                                                 {SDL_GL_CONTEXT_MINOR_VERSION, 0},
                                                 {SDL_GL_DEPTH_SIZE, 0}};
    for (const auto& [attribute, value] : wanted) SDL_GL_SetAttribute(attribute, value);
    // Some desktops would end their own effects while the window is open.
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | (offscreen ? 0 : SDL_WINDOW_RESIZABLE);
    s_state.Window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                      static_cast<int>(size.x), static_cast<int>(size.y), flags);
    if (s_state.Window) s_state.Device = SDL_GL_CreateContext(s_state.Window);
    return s_state.Device;
}

/// Lets the processor paint every pixel. The cards of some old computers and small boards know only OpenGL ES 2.
bool OpenWithoutCard(Vec2 size, bool offscreen, const std::string& title) {
    constexpr char PAINT_WITHOUT_CARD[] = "LIBGL_ALWAYS_SOFTWARE";
    // Mesa reads the variable while its driver starts, so the failed attempt has to be taken down
    // first.
    Screen::Close();
    setenv(PAINT_WITHOUT_CARD, "1", true);
    const bool is_open = OpenContext(size, offscreen, title);
    unsetenv(PAINT_WITHOUT_CARD);  // a browser that the game opens has its own needs
    return is_open;
}

/// Draws one pixel with a shader that has not been used yet.
void WarmUpNext() {
    State& s = s_state;
    // Copied, not referenced, because pop_back destroys the entry. Each call takes one entry, so
    // ten shaders need twenty passes of Draw.
    const auto [shader, smooth] = s.Cold.back();
    s.Cold.pop_back();
    const std::shared_ptr<Material> look = Material::CreateShared(shader->Name());
    constexpr uint8_t GREY[] = {128, 128, 128, 128};
    Mesh dot;
    dot.AddQuad({0, 0, 1, 1}, {0, 0, 1, 1});
    if (shader->IsShade()) return s.Batch->Cover(nullptr, look.get(), Blend::Multiply);
    // The texture is a new one, not Texture::White(), so that Shader::For picks the program that
    // samples it.
    s.Batch->Add(dot, {}, {}, std::make_shared<Texture>(1, 1, GREY, smooth), look.get());
    s.Batch->Flush();
}

// Runs one whole pass into a framebuffer, 0 being the window's own. The warm-up pixel comes before
// Clear, which paints over it.
void Draw(uint32_t frame) {
    State& s = s_state;
    s.Batch->BeginFrame();
    // Draw can run twice for one frame, first for the comparison, and names would otherwise be
    // listed twice.
    if (s.OrderRecord) s.OrderRecord->clear();
    const DrawSurface window = DrawSurface::Whole(frame, s.Size);
    s.Batch->Begin(window.Window, window);
    if (!s.Cold.empty()) WarmUpNext();
    s.Batch->Clear({0, 0, 0, 1});
    for (Camera* camera : Camera::ByDepth()) camera->Draw(*s.Batch, window);
    s.Batch->Begin(window.Window, window);
    if (s.Overlay) s.Overlay(*s.Batch);
    s.Batch->Flush();
}

/// Returns true if the window already shows the frame.
bool IsShown() {
    constexpr int MOST_SKIPPED = 300;  // some systems lose a window's picture without a word, as after a standby
    State& s = s_state;
    if (!s.Cold.empty()) return false;
    const bool is_same = s.Batch->IsUnchanged([] { Draw(0); });
    // The exchange stands first, so the request is used up whatever the other conditions say.
    // After 300 skipped frames Skipped < 300 fails, the next frame is drawn and the count starts
    // again at 0.
    const bool is_shown = !std::exchange(s.HasNewContent, false) && is_same && s.Skipped < MOST_SKIPPED;
    s.Skipped = is_shown ? s.Skipped + 1 : 0;
    return is_shown;
}

/// Draws the frame scaled and letterboxed into a resized window. The game keeps the size that it started with.
void DrawFitted(Vec2 window) {
    State& s = s_state;
    const int width = static_cast<int>(s.Size.x), height = static_cast<int>(s.Size.y);
    // Made once and kept until Close, as the picture's size doesn't change while the screen is
    // open.
    if (!s.Unscaled) s.Unscaled = std::make_unique<RenderTarget>(width, height, true);
    Draw(s.Unscaled->Frame());
    const DrawSurface whole = DrawSurface::Whole(0, window);
    s.Batch->Begin(whole.Window, whole);
    s.Batch->Clear({0, 0, 0, 1});
    const Rect to = Device::Fit(s.Size, window);
    s.Batch->Begin(to, {0, to, to});
    s.Batch->Cover(s.Unscaled->Picture(), nullptr, Blend::Replace);
}

}  // namespace

bool Screen::Open(Vec2 size, bool offscreen, const std::string& title) {
    Close();
    if (!OpenContext(size, offscreen, title) && !OpenWithoutCard(size, offscreen, title)) {
        // The message is read before Close, whose SDL calls could replace it.
        Log::Line(std::string("can't draw: ") + SDL_GetError());
        Close();
        return false;
    }
    if (!offscreen) {
        if (HasNoCard() && size.x > LARGEST_WITHOUT_CARD.x) size = LARGEST_WITHOUT_CARD;
        ShowWindow(size);
    }
    s_state.Size = size;
    s_state.Offscreen = offscreen;
    // A new number for each opening lets a QuadBuffer from an earlier one see that its handle is
    // no longer valid.
    s_state.Context = ++s_state.Openings;
    s_state.Batch = std::make_unique<DrawBatch>();
    return true;
}

void Screen::Close() {
    State& s = s_state;
    // Materials go before the shaders they point to, and GPU objects go while Context is still
    // set: the destructors of Shader and RenderTarget delete nothing once it is 0.
    Material::DestroyAll();
    Shader::Clear();
    s.Spares = {};
    s.Unscaled = nullptr;
    s.Batch = nullptr;
    s.Context = 0;
    if (s.Device) SDL_GL_DeleteContext(s.Device);
    if (s.Window) SDL_DestroyWindow(s.Window);
    if (s.Window) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    const int openings = s.Openings;
    s = State();
    s.Openings = openings;
}

void Screen::SetIcon(const Texture& picture) {
    constexpr int PIXEL_BITS = 32, PIXEL_BYTES = 4;
    const int width = picture.Width(), height = picture.Height();
    std::vector<uint8_t> pixels = picture.ReadBack();
    // The surface uses the vector's memory without copying it, so the pixels have to live until
    // the icon is freed. A row of 64 pixels is 256 bytes.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, PIXEL_BITS,
                                                           width * PIXEL_BYTES, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(s_state.Window, icon);
    SDL_FreeSurface(icon);
}

void Screen::DrawFrame() {
    if (!s_state.Context || IsShown()) return;
    if (s_state.Offscreen) return Draw(0);
    if (const Vec2 window = RealSize(); window == s_state.Size) {
        Draw(0);
    } else {
        DrawFitted(window);
    }
    const int interval = Device::Sync();
    if (std::exchange(s_state.SwapInterval, interval) != interval) SDL_GL_SetSwapInterval(interval);
    SDL_GL_SwapWindow(s_state.Window);
}

void Screen::RequestDraw() { s_state.HasNewContent = true; }

// Queues the shaders registered at this moment, each for both kinds of texture filtering, so it
// has to come after they are added.
void Screen::WarmUpShaders() {
    for (const auto& shader : Shader::All()) {
        for (const bool smooth : {false, true}) s_state.Cold.emplace_back(shader.get(), smooth);
    }
}

std::vector<uint8_t> Screen::ReadPicture() {
    const int width = static_cast<int>(s_state.Size.x), height = static_cast<int>(s_state.Size.y);
    if (!s_state.Context) return {};
    // Swapping leaves the back buffer undefined, so the frame is drawn again before it is read.
    Draw(0);
    return Texture::ReadFrame(0, width, height);
}

bool Screen::SavePicture(const std::filesystem::path& png) {
    if (!s_state.Context) return false;
    return Texture::SavePng(png, static_cast<int>(s_state.Size.x), static_cast<int>(s_state.Size.y), ReadPicture());
}

Vec2 Screen::Size() { return s_state.Size; }

Vec2 Screen::RealSize() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(s_state.Window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

int Screen::DrawCalls() { return s_state.Batch ? s_state.Batch->DrawCalls() : 0; }
void Screen::SetOverlay(std::function<void(DrawBatch&)> draw) { s_state.Overlay = std::move(draw); }
void Screen::RecordOrder(std::vector<std::string>* into) { s_state.OrderRecord = into; }
int Screen::Context() { return s_state.Context; }
DrawBatch& Screen::Batch() { return *s_state.Batch; }
std::vector<std::string>* Screen::OrderRecord() { return s_state.OrderRecord; }

// Returns a kept target and replaces it when the size asked for changes. With a reduction of 4,
// 1920 x 1080 becomes 480 x 270. Calls with the same index and size share one texture, so the
// later one paints over the earlier.
Screen::Spare Screen::SpareFor(const DrawSurface& whole, size_t index, float reduction) {
    // At least one pixel: 5 / 8 rounds down to 0 and becomes 1.
    const auto pixels = [reduction](float all) { return std::max(1.0f, std::floor(all / reduction)); };
    const Vec2 size{pixels(whole.Window.width), pixels(whole.Window.height)};
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    std::unique_ptr<RenderTarget>& spare = s_state.Spares[index];
    if (!spare || !spare->Fits(width, height)) spare = std::make_unique<RenderTarget>(width, height, false);
    return {spare->Picture(), {spare->Frame(), {0, 0, size.x, size.y}, whole.Window}};
}
