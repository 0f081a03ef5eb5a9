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
    static const Shader* Add(std::string_view name, std::string_view paint);
    /// Every file of "shaders/". Program calls it once the screen is open and the data is mounted.
    static bool AddAll();
    static const Shader* Find(std::string_view name);
    static void Clear();
    ~Shader();

    struct Standard {
        int ToWorldX, ToWorldY, View, Surface, Time, ScreenSize, PixelsPerUnit;
    };
    struct Parameter {
        ParamId Id;
        int Place;
        int Unit;  ///< of a texture; else -1
        uint32_t Type;
    };
    uint32_t Program() const { return m_program; }
    const Standard& Places() const { return m_standard; }
    const std::vector<Parameter>& Parameters() const { return m_parameters; }
    const std::string& Name() const { return m_name; }

private:
    Shader(std::string_view name, uint32_t program);
    std::string m_name;
    uint32_t m_program;
    Standard m_standard;
    std::vector<Parameter> m_parameters;
};
