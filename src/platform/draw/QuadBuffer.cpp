/*
 * Uploads quads to a GL buffer and later rewrites parts of it, for as long as the context it was
 * made in is open.
 */
#include "platform/draw/QuadBuffer.h"

#include <GLES3/gl3.h>

#include "platform/draw/Screen.h"

QuadBuffer::Quad::Quad(Vec2 low, Vec2 high, const Rect& tex)
    : Corners{{low, {tex.x, tex.y}},
              {{low.x, high.y}, {tex.x, tex.Top()}},
              {high, {tex.Right(), tex.Top()}},
              {{high.x, low.y}, {tex.Right(), tex.y}}} {}

QuadBuffer::QuadBuffer(std::span<const Quad> quads) : m_context(Screen::Context()) {
    if (!m_context) return;
    // The comparison of frames can't see what a buffer holds.
    Screen::RequestDraw();
    glGenBuffers(1, &m_handle);
    glBindBuffer(GL_ARRAY_BUFFER, m_handle);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size_bytes()), quads.data(), GL_STATIC_DRAW);
}

QuadBuffer::~QuadBuffer() {
    // After a new Open the same number may name another buffer.
    if (m_handle && m_context == Screen::Context()) glDeleteBuffers(1, &m_handle);
}

void QuadBuffer::Update(size_t first, std::span<const Quad> quads) {
    if (!m_handle || m_context != Screen::Context()) return;
    Screen::RequestDraw();
    glBindBuffer(GL_ARRAY_BUFFER, m_handle);
    // The position counts in quads, and the range has to lie within the original size.
    glBufferSubData(GL_ARRAY_BUFFER, static_cast<GLintptr>(first * sizeof(Quad)),
                    static_cast<GLsizeiptr>(quads.size_bytes()), quads.data());
}
