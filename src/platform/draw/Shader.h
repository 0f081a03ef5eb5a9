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
    /// Compiles it at once. Answers none, and writes a log line, when the device refuses it.
    /// Without a device only the name is known, which is enough for materials.
    static const Shader* Add(std::string_view name, std::string_view paint);
    /// Every file of "shaders/". Program calls it once the screen is open and the data is mounted.
    static bool AddAll();
    static const Shader* Find(std::string_view name);
    static void Clear();
    ~Shader();

    struct Parameter {
        ParamId Id;
        int Place;
        int Unit;  ///< of a texture; else -1
        uint32_t Type;
    };
    /// The shader as the device knows it. Choosing among eight textures costs time, so there is one that does not.
    struct Program {
        uint32_t Handle = 0;
        int ToWorldX = -1, ToWorldY = -1, View = -1, Surface = -1, Time = -1, ScreenSize = -1, PixelsPerUnit = -1;
        std::vector<Parameter> Parameters;
    };
    const Program& For(int textures) const { return textures > 1 ? m_many : m_one; }
    const std::string& Name() const { return m_name; }
    /// Returns true when it reads its texture only through Picture(), so the picture may lie anywhere in a larger one.
    bool IsPlaceFree() const { return m_is_place_free; }
    /// Returns true when its file says `#define SHADE`. As a camera's filter it then reads no picture: what it paints
    /// is multiplied over the picture, and is painted coarsely, so it must be soft.
    bool IsShade() const { return m_is_shade; }

private:
    Shader(std::string_view name, std::string_view paint, Program one, Program many);
    std::string m_name;
    Program m_one, m_many;
    bool m_is_place_free, m_is_shade;
};
