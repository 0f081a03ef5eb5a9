#pragma once

#include <string>
#include <vector>

#include "platform/asset/Settings.h"

namespace ShaderBinder {

/// Maps each ShaderBinderID to a shader.
class ShaderBinderProperty : public Settings {
public:
    std::vector<std::string> m_shaders;
    /// Returns a shader's name; empty for an unknown id.
    std::string GetShader(int _shader_id) const;
    FIELDS(m_shaders)
};

}  // namespace ShaderBinder
