/*
 * Attaches a texture to a framebuffer so that drawing goes into it.
 */
#include "platform/draw/RenderTarget.h"

#include <GLES3/gl3.h>

#include "platform/draw/Screen.h"

RenderTarget::RenderTarget(int width, int height, bool smooth)
    : m_picture(std::make_shared<Texture>(width, height, std::span<const uint8_t>(), smooth)) {
    glGenFramebuffers(1, &m_frame);
    // The new framebuffer stays bound afterwards.
    glBindFramebuffer(GL_FRAMEBUFFER, m_frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_picture->Handle(), 0);
}

RenderTarget::~RenderTarget() {
    // A closed context has already freed its framebuffers.
    if (Screen::Context()) glDeleteFramebuffers(1, &m_frame);
}
