/*
 * Keeps pictures on the GPU and moves pixels between them, memory and PNG files. Callers hand over
 * and receive RGBA rows from the top; Upload and ReadFrame turn them round, and Upload also swaps
 * colours where ColorOrder chose blue first. Each texture remembers the GL context it was made in,
 * and the methods that use its handle leave GL alone once Screen::Context() gives another number.
 * Coverage exists only while the pixels are those given at creation.
 */
#include "platform/draw/Texture.h"

#include <GLES3/gl3.h>
// after gl3.h, whose types it uses
#include <GLES2/gl2ext.h>
#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <utility>

#include "platform/device/Log.h"
#include "platform/draw/Coverage.h"
#include "platform/draw/Screen.h"

namespace {

constexpr size_t PIXEL = 4;
size_t s_live_bytes = 0;

/// Reverses the order of the rows: the GPU counts them from the bottom, files from the top.
void Flip(std::span<uint8_t> pixels, int width) {
    const auto row = static_cast<ptrdiff_t>(static_cast<size_t>(width) * PIXEL);
    // Swaps rows from both ends towards the middle. With an odd number of rows the middle one
    // stays, as high - low is then exactly one row.
    for (uint8_t *low = pixels.data(), *high = low + pixels.size(); high - low > row; low += row, high -= row) {
        std::swap_ranges(low, low + row, high - row);
    }
}

/// Returns the order in which textures keep their colours. It is blue, green, red where the driver can also draw into
/// such a texture: from those a software renderer (llvmpipe) fills rectangles two to four times as fast.
GLenum ColorOrder() {
    static GLenum order = GL_RGBA;
    static int tested_in = 0;
    // The test runs again only when the context has changed since the last call.
    if (std::exchange(tested_in, Screen::Context()) == Screen::Context()) return order;
    GLuint texture = 0, frame = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_BGRA_EXT, 1, 1, 0, GL_BGRA_EXT, GL_UNSIGNED_BYTE, nullptr);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    order = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE ? GL_BGRA_EXT : GL_RGBA;
    glDeleteFramebuffers(1, &frame);
    glDeleteTextures(1, &texture);
    return order;
}

/// Writes rows into the bound texture, downward from `top`. They go in small bands, since the memory for a flipped
/// copy of a whole sheet can take longer to get than the sheet takes to decode.
void Upload(int x, int top, int width, int height, std::span<const uint8_t> rgba) {
    constexpr int BAND = 16;
    const GLenum order = ColorOrder();
    const size_t row = static_cast<size_t>(width) * PIXEL;
    std::vector<uint8_t> band;
    for (int done = 0; done < height; done += BAND) {
        const int rows = std::min(BAND, height - done);
        const auto from = rgba.subspan(static_cast<size_t>(done) * row, static_cast<size_t>(rows) * row);
        band.resize(from.size());
        // Row 0 of the band goes to its end, since GL takes the lowest row first.
        for (size_t at = 0; at < from.size(); at += row) std::memcpy(&band[from.size() - at - row], &from[at], row);
        for (size_t i = 0; order == GL_BGRA_EXT && i < band.size(); i += PIXEL) std::swap(band[i], band[i + 2]);
        // With height 40 and top 40, the bands start at y = 24, 8 and 0, the last one with 8 rows.
        glTexSubImage2D(GL_TEXTURE_2D, 0, x, top - done - rows, width, rows, order, GL_UNSIGNED_BYTE, band.data());
    }
}

/// Clears the texture on the GPU, which is faster than uploading empty pixels.
void MakeTransparent(uint32_t handle) {
    uint32_t frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    // A scissor rectangle would confine the clear to a part of the texture.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(1, 1, 1, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    // Deleting the bound framebuffer binds the default one again, so a caller that was drawing
    // into another must rebind it.
    glDeleteFramebuffers(1, &frame);
}

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

}  // namespace

Texture::Texture(int width, int height, std::span<const uint8_t> rgba, bool smooth)
    : m_width(width), m_height(height), m_context(Screen::Context()) {
    // Without a context the handle stays 0, on which the other methods give up, and the texture
    // does not count as fixed.
    if (!m_context) return;
    // Ask before binding: the first call in a context deletes a texture of its own, which leaves
    // none bound.
    const GLenum order = ColorOrder();
    glGenTextures(1, &m_handle);
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<GLint>(order), width, height, 0, order, GL_UNSIGNED_BYTE, nullptr);
    rgba.empty() ? MakeTransparent(m_handle) : Upload(0, height, width, height, rgba);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // The default filter needs mipmaps, which are not made here; without this call the texture
    // would be incomplete and sample as black.
    SetSmooth(smooth);
    // Its presence makes IsFixed true, so a texture created empty never counts as fixed.
    if (!rgba.empty()) m_coverage = std::make_unique<Coverage>(width, height, rgba);
    s_live_bytes += static_cast<size_t>(width * height) * PIXEL;
}

Texture::~Texture() {
    // Without a handle the size was never added to the total.
    if (!m_handle) return;
    s_live_bytes -= static_cast<size_t>(m_width * m_height) * PIXEL;
    // In a later context the same number may belong to another texture.
    if (m_context == Screen::Context()) glDeleteTextures(1, &m_handle);
}

const std::shared_ptr<Texture>& Texture::White() {
    static std::shared_ptr<Texture> white;
    // The white pixel is made anew when the context has changed, as its old handle is of no use
    // there.
    if (!white || white->m_context != Screen::Context()) {
        static constexpr uint8_t PIXELS[PIXEL] = {255, 255, 255, 255};
        white = std::make_shared<Texture>(1, 1, PIXELS);
    }
    return white;
}

std::shared_ptr<Texture> Texture::FromPng(std::span<const uint8_t> bytes, bool smooth) {
    Surface read(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1), SDL_FreeSurface);
    if (read && read->format->format != SDL_PIXELFORMAT_RGBA32) {
        read.reset(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    if (!read) {
        Log::Line(std::string("not a picture: ") + SDL_GetError());
        return nullptr;
    }
    // Rows of four bytes a pixel have no padding.
    const std::span pixels(static_cast<const uint8_t*>(read->pixels), static_cast<size_t>(read->pitch * read->h));
    // The constructor passes the pixels to the GPU before the surface is freed.
    return std::make_shared<Texture>(read->w, read->h, pixels, smooth);
}

void Texture::SetSmooth(bool smooth) {
    m_is_smooth = smooth;
    if (!m_handle || m_context != Screen::Context()) return;
    Screen::RequestDraw();
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
}

void Texture::Update(int x, int y, int width, int height, std::span<const uint8_t> rgba) {
    if (!m_handle || m_context != Screen::Context()) return;
    // The coverage describes the old pixels. Dropping it also makes IsFixed false, so
    // SharedSheet::Find returns null for this texture from now on.
    m_coverage = nullptr;
    Screen::RequestDraw();
    glBindTexture(GL_TEXTURE_2D, m_handle);
    // Upload wants the top edge counted from the bottom: y = 10 in a texture 100 high gives 90.
    Upload(x, m_height - y, width, height, rgba);
}

// Returns an empty vector when the texture has no handle or its context is gone.
std::vector<uint8_t> Texture::ReadBack() const {
    if (!m_handle || m_context != Screen::Context()) return {};
    uint32_t frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_handle, 0);
    std::vector<uint8_t> pixels = ReadFrame(frame, m_width, m_height);
    glDeleteFramebuffers(1, &frame);
    return pixels;
}

std::vector<uint8_t> Texture::ReadFrame(uint32_t frame, int width, int height) {
    std::vector<uint8_t> pixels(static_cast<size_t>(width * height) * PIXEL);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    Flip(pixels, width);
    return pixels;
}

bool Texture::Save(const std::filesystem::path& png) const { return SavePng(png, m_width, m_height, ReadBack()); }

bool Texture::SavePng(const std::filesystem::path& png, int width, int height, std::vector<uint8_t> rgba) {
    // The surface only borrows the pixels, so rgba must outlive it.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(rgba.data(), width, height, 32,
                                                             width * static_cast<int>(PIXEL), SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    if (surface && IMG_SavePNG(surface.get(), png.c_str()) == 0) return true;
    Log::Line("can't write " + png.string() + ": " + SDL_GetError());
    return false;
}

size_t Texture::LiveBytes() { return s_live_bytes; }
