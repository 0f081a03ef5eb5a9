/*
 * Compiles and links the shaders and keeps them in one list. Add builds two programs from the same
 * Paint text, one that samples the picture and one in which the picture is constant white; Link
 * joins the pieces, Compile gathers the driver's complaints, and Describe records where the
 * uniforms are. With a context, a shader is registered only if both programs are complete; without
 * one, it is registered with empty programs. The constructor reads the shader's traits from words
 * in its text.
 */
#include "platform/draw/Shader.h"

#include <GLES3/gl3.h>

#include <array>

#include "platform/device/Log.h"
#include "platform/draw/Screen.h"

namespace {

// A software renderer (llvmpipe) fills plain rectangles two to four times as fast if pictures are `highp` and read with
// texture(), not with textureLod(). It takes the first of the `out` values for the colour: Tint has to stay there.
constexpr char VERTEX[] = R"(#version 300 es
layout(location = 0) in vec2 a_pos;
layout(location = 1) in vec2 a_tex;
layout(location = 2) in vec4 a_tint;
uniform vec3 u_ToWorldX, u_ToWorldY;
uniform vec4 u_View;
out highp vec4 Tint;
out highp vec2 TexCoord;
out highp vec2 World;
void main() {
    World = vec2(dot(u_ToWorldX, vec3(a_pos, 1.0)), dot(u_ToWorldY, vec3(a_pos, 1.0)));
    gl_Position = vec4(World * u_View.xy + u_View.zw, 0.0, 1.0);
    TexCoord = a_tex;
    Tint = a_tint;
}
)";

/// What a Paint function may use. Screen positions are window pixels from the lower left, whatever the reduction.
constexpr char FRAGMENT[] = R"(
precision highp float;
in vec4 Tint;                     // the vertex colour with `_Color`
in vec2 TexCoord;                 // 0 to 1, y upward
in vec2 World;
out vec4 Result;
uniform float _Time;              // scaled seconds
uniform vec2 _ScreenSize;
uniform float _PixelsPerUnit;
uniform vec4 u_Surface;
uniform highp sampler2D u_Picture;

#ifdef WHITE
vec4 PictureAt(vec2 at) { return vec4(1.0); }
#else
vec4 PictureAt(vec2 at) { return texture(u_Picture, at); }
#endif
vec4 Picture() { return PictureAt(TexCoord); }
vec2 ScreenPos() { return gl_FragCoord.xy * u_Surface.xy + u_Surface.zw; }
/// Samples the picture with an endless drift and ripple, mirrored at its edges.
vec4 Drifting() {
    vec2 ripple = vec2(sin(TexCoord.y * 18.0 + _Time * 0.9), cos(TexCoord.x * 15.0 + _Time * 0.7)) * 0.008;
    return PictureAt(abs(mod(TexCoord + 1.0 + vec2(0.011, 0.007) * _Time + ripple, 2.0) - 1.0));
}
float Grey(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }
#line 1
)";

// GLSL wants the version before everything else, so FRAGMENT leaves it out and the define follows
// it.
constexpr std::string_view ANY_PICTURE = "#version 300 es\n", WHITE_PICTURE = "#version 300 es\n#define WHITE\n";
// The leading newline keeps main apart from a Paint text that doesn't end its last line.
constexpr char PAINT[] = "\nvoid main() { Result = Paint(); }\n";

// Materials keep plain pointers to shaders, and unique_ptr keeps those valid while the vector
// grows.
std::vector<std::unique_ptr<const Shader>>& Known() {
    static std::vector<std::unique_ptr<const Shader>> all;
    return all;
}

/// Returns the driver's error log for a shader or a program.
template <class Get>
std::string Complaint(uint32_t handle, Get get) {
    std::array<char, 1024> text{};
    get(handle, static_cast<GLsizei>(text.size()), nullptr, text.data());
    return text.data();
}

// Returns the handle even after a failure, which shows only in the log added to the complaint. The
// lengths go along because a string_view need not end with a zero.
uint32_t Compile(uint32_t kind, std::initializer_list<std::string_view> pieces, std::string& complaint) {
    std::vector<const char*> texts;
    std::vector<GLint> lengths;
    for (const std::string_view piece : pieces) {
        texts.push_back(piece.data());
        lengths.push_back(static_cast<GLint>(piece.size()));
    }
    const uint32_t handle = glCreateShader(kind);
    glShaderSource(handle, static_cast<GLsizei>(texts.size()), texts.data(), lengths.data());
    glCompileShader(handle);
    GLint fine = 0;
    glGetShaderiv(handle, GL_COMPILE_STATUS, &fine);
    if (!fine) complaint += Complaint(handle, glGetShaderInfoLog);
    return handle;
}

uint32_t Link(std::string_view kind, std::string_view paint, std::string& complaint) {
    const uint32_t program = glCreateProgram();
    for (const uint32_t part : {Compile(GL_VERTEX_SHADER, {VERTEX}, complaint),
                                Compile(GL_FRAGMENT_SHADER, {kind, FRAGMENT, paint, PAINT}, complaint)}) {
        glAttachShader(program, part);
        // GL keeps an attached shader until its program is deleted, so only the program has to be
        // deleted later.
        glDeleteShader(part);
    }
    glLinkProgram(program);
    GLint fine = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &fine);
    // After a failed compilation linking fails too, and the compiler's message is the one to keep.
    if (!fine && complaint.empty()) complaint = Complaint(program, glGetProgramInfoLog);
    return program;
}

/// Looks up a program's uniform locations and assigns a unit to each of its textures.
Shader::Program Describe(uint32_t program) {
    const auto place = [program](const char* uniform) { return glGetUniformLocation(program, uniform); };
    // A uniform that the program doesn't use has the place -1, which GL ignores when a value is
    // set.
    Shader::Program described{program,
                              place("u_ToWorldX"),
                              place("u_ToWorldY"),
                              place("u_View"),
                              place("u_Surface"),
                              place("_Time"),
                              place("_ScreenSize"),
                              place("_PixelsPerUnit"),
                              {}};
    // glUniform1i below acts on the program in use.
    glUseProgram(program);
    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    int texture = 1;  // the picture has unit 0
    for (GLint i = 0; i < count; ++i) {
        std::array<char, 128> text{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program, static_cast<GLuint>(i), static_cast<GLsizei>(text.size()), nullptr, &size, &type,
                           text.data());
        const std::string_view uniform = text.data();
        const bool standard = uniform == "_Time" || uniform == "_ScreenSize" || uniform == "_PixelsPerUnit";
        // The skipped u_Picture keeps a sampler's initial unit, 0.
        if (standard || uniform.starts_with("u_")) continue;
        const int at = place(text.data());
        // A sampler, a float and a second sampler get the units 1, -1 and 2.
        const int unit = type == GL_SAMPLER_2D ? texture++ : -1;
        if (unit >= 0) glUniform1i(at, unit);
        described.Parameters.push_back({uniform, at, unit, type});
    }
    return described;
}

}  // namespace

const Shader* Shader::Add(std::string_view name, std::string_view paint) {
    // A known name wins: a new text for it is not looked at until Clear has emptied the list.
    if (const Shader* known = Find(name)) return known;
    if (!Screen::Context()) return Known().emplace_back(new Shader(name, paint, {}, {})).get();
    std::string complaint;
    const uint32_t usual = Link(ANY_PICTURE, paint, complaint), white = Link(WHITE_PICTURE, paint, complaint);
    if (complaint.empty()) return Known().emplace_back(new Shader(name, paint, Describe(usual), Describe(white))).get();
    Log::Line("shader " + std::string(name) + ": " + complaint);
    // Nothing is registered, so another Add with this name compiles again.
    for (const uint32_t refused : {usual, white}) glDeleteProgram(refused);
    return nullptr;
}

const Shader* Shader::Find(std::string_view name) {
    for (const auto& shader : Known()) {
        if (shader->m_name == name) return shader.get();
    }
    return nullptr;
}

const std::vector<std::unique_ptr<const Shader>>& Shader::All() { return Known(); }

// Pointers to shaders end here, so materials go first, as in Screen::Close.
void Shader::Clear() { Known().clear(); }

Shader::Shader(std::string_view name, std::string_view paint, Program usual, Program white)
    : m_name(name), m_usual(std::move(usual)), m_white(std::move(white)) {
    // A plain search of the text, so a word in a comment counts as well.
    const auto says = [paint](std::string_view word) { return paint.find(word) != paint.npos; };
    // Using Picture() alone matches none of these three.
    m_is_place_free = !says("TexCoord") && !says("PictureAt") && !says("Drifting");
    m_is_shade = says("#define SHADE");
    // SOFT counts only if its line ends right after it.
    m_is_soft = m_is_shade || says("#define SOFT\n");
    m_keeps_alpha = says("#define KEEPS_ALPHA");
    m_is_plain_in_white = says("#define PLAIN_IN_WHITE");
}

Shader::~Shader() {
    // A closed context has taken its programs along. Handles of 0, from a shader added without a
    // context, are ignored by GL.
    if (!Screen::Context()) return;
    for (const uint32_t program : {m_usual.Handle, m_white.Handle}) glDeleteProgram(program);
}
