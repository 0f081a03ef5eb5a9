#include "platform/draw/QuadBuffer.h"

#include <GLES3/gl3.h>

#include "platform/draw/Screen.h"

QuadBuffer::Quad::Quad(const Rect& place, const Rect& tex)
    : Corners{{{place.x, place.y}, {tex.x, tex.y}},
              {{place.x, place.Top()}, {tex.x, tex.Top()}},
              {{place.Right(), place.Top()}, {tex.Right(), tex.Top()}},
              {{place.Right(), place.y}, {tex.Right(), tex.y}}} {}

QuadBuffer::QuadBuffer(std::span<const Quad> quads) : m_context(Screen::Context()) {
    if (!m_context) return;
    glGenBuffers(1, &m_handle);
    glBindBuffer(GL_ARRAY_BUFFER, m_handle);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size_bytes()), quads.data(), GL_STATIC_DRAW);
}

QuadBuffer::~QuadBuffer() {
    if (m_handle && m_context == Screen::Context()) glDeleteBuffers(1, &m_handle);
}

void QuadBuffer::Update(size_t first, std::span<const Quad> quads) {
    if (!m_handle || m_context != Screen::Context()) return;
    glBindBuffer(GL_ARRAY_BUFFER, m_handle);
    glBufferSubData(GL_ARRAY_BUFFER, static_cast<GLintptr>(first * sizeof(Quad)),
                    static_cast<GLsizeiptr>(quads.size_bytes()), quads.data());
}
