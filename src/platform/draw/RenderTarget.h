/*
 * Pairs a texture with the framebuffer that draws into it, and tells whether the pair can be
 * reused for a size.
 */
#pragma once

#include <memory>

#include "platform/draw/DrawSurface.h"
#include "platform/draw/Texture.h"

/// A texture that can be drawn into.
class RenderTarget {
public:
    RenderTarget(int width, int height, bool smooth);
    ~RenderTarget();
    RenderTarget(const RenderTarget&) = delete;
    RenderTarget& operator=(const RenderTarget&) = delete;

    const std::shared_ptr<Texture>& Picture() const { return m_picture; }
    uint32_t Frame() const { return m_frame; }
    bool Fits(int width, int height) const { return m_picture->Width() == width && m_picture->Height() == height; }

private:
    // Shared, so a picture handed out outlives a target that gets replaced.
    std::shared_ptr<Texture> m_picture;
    uint32_t m_frame = 0;
};
