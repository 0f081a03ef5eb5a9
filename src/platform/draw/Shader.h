#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/draw/Material.h"

/// How a material paints. A file of data/shaders holds its parameters and one function:
///
///     uniform float _Range;
///     vec4 Paint() { return Picture() * Tint; }
///
/// Shader.cpp tells what else such a function may use.
class Shader {
public:
    /// Compiles a shader. Logs and returns null if that fails.
    /// Without a GL context only the name is registered, which is enough to create materials.
    static const Shader* Add(std::string_view name, std::string_view paint);
    /// Compiles every file of "shaders/". Program calls it once the screen is open and the data is mounted.
    static bool AddAll();
    static const Shader* Find(std::string_view name);
    static const std::vector<std::unique_ptr<const Shader>>& All();
    static void Clear();
    ~Shader();

    struct Parameter {
        ParamId Id;
        int Place;
        int Unit;  // texture unit, or -1 if this is not a texture
        uint32_t Type;
    };
    /// A linked GL program.
    struct Program {
        uint32_t Handle = 0;
        int ToWorldX = -1, ToWorldY = -1, View = -1, Surface = -1, Time = -1, ScreenSize = -1, PixelsPerUnit = -1;
        std::vector<Parameter> Parameters;
    };
    /// Returns the program for a texture. The white one has a faster variant that does not sample it.
    const Program& For(const Texture& picture) const { return &picture == Texture::White().get() ? m_white : m_usual; }
    const std::string& Name() const { return m_name; }
    /// Returns true if the shader samples its texture only through Picture(), so that it can draw from an atlas.
    bool IsPlaceFree() const { return m_is_place_free; }
    /// Returns true if the file has `#define SOFT`, its promise that the result has no sharp edges, like mist. It is
    /// then painted at a low resolution and scaled up.
    bool IsSoft() const { return m_is_soft; }
    /// Returns true if the file has `#define SHADE`. A shade is soft, and as a camera's filter it does not read the
    /// picture: its output is multiplied over it.
    bool IsShade() const { return m_is_shade; }
    /// Returns true if the file has `#define KEEPS_ALPHA`, its promise that the result's alpha is Picture().a * Tint.a.
    /// Large pictures are then drawn without their transparent parts, or without blending if they are opaque.
    bool KeepsAlpha() const { return m_keeps_alpha; }
    /// Returns true if the file has `#define PLAIN_IN_WHITE`, its promise that it only multiplies the picture by its
    /// colour. In white it is then painted with "Plain".
    bool IsPlainInWhite() const { return m_is_plain_in_white; }

private:
    Shader(std::string_view name, std::string_view paint, Program usual, Program white);
    std::string m_name;
    Program m_usual, m_white;
    bool m_is_place_free, m_is_soft, m_is_shade, m_keeps_alpha, m_is_plain_in_white;
};
